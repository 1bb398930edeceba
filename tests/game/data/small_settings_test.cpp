// Forbidden names, name parts, achievements, ways between maps, and the filters of the batch-delete window.
#include "game/data/achieve_config.h"
#include "game/data/across_map_config.h"
#include "game/data/batch_delete.h"
#include "game/data/move.h"
#include "game/data/random_names.h"
#include "game/data/undue_names.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {
// GoogleTest builds a new fixture for each test, so the log starts empty and a count of errors
// covers one test only.
struct SmallSettings : testing::Test {
  LogCapture m_log;
};
} // namespace

// The list is loaded late on purpose here: before that CheckCharInLow lets everything pass, and
// after it quotes, ampersands and, on request, spaces are refused besides the entries.
TEST_F(SmallSettings, ForbiddenCharactersAndSpacesAreRefused) {
  UndueCharConfig characters;
  EXPECT_TRUE(characters.CheckCharInLow("a \"&", true)); // without a list
  // The entry without str and the element with another name are skipped without a log, which is
  // why "x" still passes below.
  characters.LoadXML("<r><word/><word str='#'/><word str='::'/><other str='x'/></r>");
  // An entry matches only as a whole, so with "::" in the list "a:b" passes and "a::b" does not.
  // The wide space U+3000 counts as a space and is refused only while rejectSpaces is set.
  const struct {
    const char* text;
    bool rejectSpaces, passes;
  } cases[] = {{"ab", true, true},        {"a b", true, false},  {"a b", false, true}, {"a\u3000b", true, false},
               {"a\u3000b", false, true}, {"a\"", true, false},  {"a&b", true, false}, {"a#", true, false},
               {"a:b", true, true},       {"a::b", true, false}, {"x", true, true},    {"", true, true}};
  for (const auto& test : cases)
    EXPECT_EQ(characters.CheckCharInLow(test.text, test.rejectSpaces), test.passes) << test.text;
  EXPECT_TRUE(m_log.m_lines.empty());
  characters.LoadXML({}); // empties the list
  EXPECT_TRUE(characters.CheckCharInLow("#", true));
  // An empty text is reported as an error, yet the old entries are gone all the same: "#" was
  // refused before and passes now.
  EXPECT_EQ(m_log.Count(LogLevel::Error), 1);
}

TEST_F(SmallSettings, ForbiddenWordsAreFoundInAnyCase) {
  UndueWordConfig words;
  // Unlike the check of characters, this one refuses these five signs before any list has been
  // loaded.
  for (const char* text : {"a b", "a:b", "a%b", "a\\b", "a/b"})
    EXPECT_FALSE(words.CheckStringInLow(text, true)) << text;
  // The second argument decides about the space, just as rejectSpaces does above.
  EXPECT_TRUE(words.CheckStringInLow("a b", false));
  words.LoadXML("<r><word/><word str='abc'/><word str='XYZ'/></r>");
  // The text is lowered before the search and the entries are not: "1ABC2" becomes "1abc2" and
  // contains "abc", while "XYZ" becomes "xyz" and misses the entry "XYZ".
  EXPECT_FALSE(words.CheckStringInLow("1ABC2", true));
  EXPECT_TRUE(words.CheckStringInLow("XYZ", true)); // entries in capitals match nothing
  // The wide space is no space for this class, in contrast to CheckCharInLow.
  EXPECT_TRUE(words.CheckStringInLow("a\u3000b", true));
  // An empty str is kept as an entry and is found in every text, so even "a" is refused. An entry
  // without str, as in the list before, has no such effect.
  words.LoadXML("<r><word str=''/></r>");
  EXPECT_FALSE(words.CheckStringInLow("a", true));
}

TEST_F(SmallSettings, PartsOfNamesKeepTheirPlaces) {
  BaiJiaXingConfig names;
  // The second root_Xing adds to the first, and the <b/> takes up a place with an empty text,
  // which gives 李, "", 王. Dropping it would move 王 from index 2 to 1.
  names.LoadXML("<r><root_Xing><a str='李'/><b/></root_Xing><root_Ming_Boy><a str='白'/></root_Ming_Boy>"
                "<root_Xing><a str='王'/></root_Xing></r>");
  EXPECT_EQ(names.GetXingCount(), 3u);
  EXPECT_EQ(names.GetXingString(2), "王");
  EXPECT_EQ(names.GetXingString(1), "");
  // An index behind the end gives an empty text, the same answer as the empty place at index 1.
  EXPECT_EQ(names.GetXingString(3), "");
  EXPECT_EQ(names.GetMaleMingString(0), "白");
  EXPECT_EQ(names.GetFemaleMingCount(), 0u);
}

TEST_F(SmallSettings, ARandomTextKeepsItsLengthStartAndAlphabet) {
  const RandomString& random = RandomString::Instance();
  // The length includes the start: of 10 characters "qy" takes two and eight digits are drawn. The
  // first flag alone allows digits only.
  const std::string account = random.GetRandomString(10, true, false, false, false, "qy");
  EXPECT_EQ(account.size(), 10u);
  EXPECT_EQ(account.substr(0, 2), "qy");
  EXPECT_EQ(account.find_first_not_of("0123456789", 2), std::string::npos);
  // Two draws of 40 characters from the full alphabet are practically never equal, so equal texts
  // would mean that the generator repeats itself.
  EXPECT_NE(random.GetRandomString(40, true, true, true, true, ""),
            random.GetRandomString(40, true, true, true, true, ""));
  // A start longer than the wanted length is returned whole and is not cut to 3.
  EXPECT_EQ(random.GetRandomString(3, true, true, true, true, "abcde"), "abcde");
  EXPECT_EQ(random.GetRandomString(9, false, false, false, false, "ab"), "ab"); // no alphabet to draw from
}

TEST_F(SmallSettings, TheFirstStepOfASwipeTurnsThePage) {
  // Static, so that the lambda can reach it without a capture.
  static std::string pages;
  Move::s_changePage = [](bool left) { pages += left ? "left " : "right "; };
  // Only the first step counts: -4 turns left and the following 9 is ignored, 4 turns right, and 3
  // turns right although -9 comes after it. A step with no sideways part and a press without a
  // drag turn nothing.
  for (const std::vector<Vector2>& steps :
       std::vector<std::vector<Vector2>>{{{-4, 0}, {9, 0}}, {{4, 0}}, {{3, -3}, {-9, 0}}, {{0, 5}}, {}}) {
    Move move;
    move.OnPress(true);
    for (Vector2 step : steps) move.OnDrag(step);
    move.OnPress(false);
    // A second release without a new press must not turn the page again.
    move.OnPress(false);
  }
  EXPECT_EQ(pages, "left right right ");
  // The callback is shared by all Move objects and would otherwise stay set for the tests that
  // follow.
  Move::s_changePage = nullptr;
}

TEST_F(SmallSettings, ABrokenAchievementIsLeftOut) {
  CAchieveConfig achievements;
  // Entry 2 lacks money and the second entry 1 repeats an id, so both are left out; the entries
  // around them are still read, and the second data section adds to the first. That leaves the ids
  // 1, 3 and 4.
  achievements.LoadXML(
      "<r><data><a id='1' count='2' gold='3' money='4' levelinter='10*20' item='1001*3' name='n'/>"
      "<a id='2' count='2' gold='3'/><a id='1' count='5' gold='3' money='4'/>"
      "<a id='3' count='2' gold='3' money='4' item='1001'/></data><Open on='x'/>"
      "<data><a id='4' count='2' gold='3' money='4' premiseid='3'/></data><Open on='2' openlevel='9'/></r>");
  const auto& list = achievements.GetAchieveList();
  EXPECT_EQ(list.size(), 3u);
  EXPECT_EQ(m_log.Count(LogLevel::Error), 3);
  const CAchCfg& first = *list.Find(1);
  // The first entry with an id stays: 2 comes from it, while the repeated one has 5.
  EXPECT_EQ(first.nTaskCount, 2);
  // The upper end of levelinter '10*20'.
  EXPECT_EQ(first.nMaxLevel, 20);
  EXPECT_EQ(first.ustItemID, 1001);
  EXPECT_EQ(first.nItemCnt, 3);
  // An item without a count, '1001' instead of '1001*3', costs the entry its item but not its
  // place in the list.
  EXPECT_EQ(list.Find(3)->ustItemID, 0xFFFF);
  EXPECT_EQ(list.Find(4)->nPremiseID, 3);
  // The Open with 'x' does not end the reading; the later one with '2' still switches on and sets
  // the level.
  EXPECT_TRUE(achievements.m_bOpen);
  EXPECT_EQ(achievements.m_nOpenLevel, 9);
  achievements.LoadXML("<r/>");
  // The reference taken before the second load sees the emptied list, so loading clears the list
  // in place. Entries such as first must not be used after it.
  EXPECT_TRUE(list.empty());
}

TEST_F(SmallSettings, ABrokenWayBetweenMapsEndsTheReading) {
  CAcrossMapFindConfig maps;
  const std::string one = "<Map mapid='1' FatherMap='9'><MapConveyPos posx='1.5' posy='2' targetMapID='2' special='1'/>"
                          "<x/></Map>";
  // Map 3 names target 2 twice, which is the one error. Map 1 was complete before it and stays;
  // the <x/> within it is skipped silently.
  maps.LoadXML("<r>" + one +
               "<Map mapid='3' FatherMap='1'><MapConveyPos posx='1' posy='2' targetMapID='2' special='0'/>"
               "<MapConveyPos posx='1' posy='2' targetMapID='2' special='0'/></Map><Map mapid='4' FatherMap='1'/></r>");
  EXPECT_EQ(m_log.Count(LogLevel::Error), 1);
  EXPECT_EQ(maps.GetAcrossMap(3), nullptr); // two ways to one map
  EXPECT_EQ(maps.GetAcrossMap(4), nullptr); // behind the error
  ASSERT_NE(maps.GetAcrossMap(1), nullptr);
  EXPECT_EQ(maps.GetAcrossMap(1)->GetTargetMapCfg(2)->fSendPosX, 1.5f);
  EXPECT_EQ(maps.GetAcrossMap(1)->GetTargetMapCfg(3), nullptr);
  // 1 is the map that was read, 2 the target of its way and 9 its FatherMap. Map 3 was dropped
  // with its error, and nothing that was kept leads to it.
  const std::pair<int32_t, bool> targets[] = {{1, true}, {2, true}, {9, true}, {3, false}};
  for (const auto& [map, reachable] : targets) EXPECT_EQ(maps.CheckTargetMapCanAutoFindPath(map), reachable) << map;
}

TEST_F(SmallSettings, BatchDeleteKeepsItsOptionsAsText) {
  // Two text ids stand before the '#'. Each group after it ends with '|' and holds a key, a text
  // id, the selection and the lowest and highest level.
  const std::string text = "20*21#1*30*True*1*10|2*31*False*11*20|";
  const auto levels = BatchDel_ZhuZao::ToObject(text);
  ASSERT_TRUE(levels);
  // The text must come back unchanged, including the capital letter of True and the last '|'.
  EXPECT_EQ(levels->ToString(), text);
  EXPECT_EQ(levels->Child_Title_String_csv_id, 21);
  EXPECT_EQ(levels->NowSelCount(), 1);
  // Both ends of a range belong to it: 10 lies in the selected group 1 to 10, 11 in the unselected
  // group 11 to 20.
  EXPECT_TRUE(levels->IsSelLev(10));
  EXPECT_FALSE(levels->IsSelLev(11));
  // The selection is read in any case of letters, though ToString writes it as True and False.
  EXPECT_TRUE(BatchDel_DanYao::ToObject("1*2#3*4*TRUE*5|")->IsSelType(5));
  EXPECT_FALSE(BatchDel_CommonQuality::ToObject("1*2#3*4*false*5")->IsSelQuality(5));
  // No groups after the '#' is a valid text with nothing in it, whereas a missing '#' is refused
  // below.
  EXPECT_TRUE(BatchDel_ZhuZao::ToObject("20*21#")->m_dcZhuZao.empty());
  // One fault refuses the whole text: a missing part, an empty or short group, a selection other
  // than true or false, a word for a number, a level of 70000, which is too large for 16 bits, or
  // a key used twice.
  for (const char* broken : {"", "20*21", "20#", "20*21##", "20*21#1*30*True*1|", "20*21#1*30*Yes*1*2|", "20*x#",
                             "20*21#1*30*True*1*70000|", "20*21#1*30*True*1*2|1*30*True*1*2|"})
    EXPECT_FALSE(BatchDel_ZhuZao::ToObject(broken)) << broken;
  // One field more than the five of a group is refused as well.
  EXPECT_FALSE(BatchDel_DanYao::ToObject("1*2#3*4*True*5*6|"));
}
