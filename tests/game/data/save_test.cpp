// The local save: its bytes, damaged files, changes of account, and processes that are killed while they save.
#include "engine/core/hash_helper.h"
#include "game/data/hero_save.h"
#include "game/data/rw_char_data.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "platform/single_instance.h"
#include "tests/support/killed_process.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folders.h"

#include <gtest/gtest.h>

#include <csignal>
#include <filesystem>
#include <sys/resource.h>

using namespace orvane;
using namespace std::string_literals;

namespace {

const char* const kSave = "save/charinfo.bytes";
const char* const kError = "save/charinfo_error.bytes";
using Maps = AutoSceneDataInfo::Maps;

void AddMap(int32_t mapId, int32_t number) {
  AutoSceneData& record = *AutoSceneDataInfo::CreateNewSceneData(mapId);
  record.m_bHaveSaved = true;
  record.m_nMapID = mapId;
  *record.m_savedMapInfo = {.m_strAutoSceneCfgName = "cave",
                            .m_map = {2, 3, {1, 0, 1, 0, 1, number}},
                            .m_brushNoiseMap = {1, 2, {0.5f, 2}},
                            .m_iBaseBrushBlock = {7, 8, 9},
                            .m_lstBorderGameObjects = {{11, 0, 1.5f, {1, 2, 3}, {0, 1, 0, 0}, 1}},
                            .Recover2DData = {{{1, 2, 3, 4}, {5, 6, 7, 8}}, {0.25f}}};
  SceneItemPoint chest;
  chest.m_vTileCenter = {4, 0, 5};
  chest.m_iTileIndex = 12;
  chest.m_type = 9;
  chest.m_state = e_Removed;
  chest.m_iID = 300;
  chest.m_nCnt = 2;
  chest.m_uOnlyID = 99;
  record.m_DicSceneItemPoint->Add(12, chest);
}

// A save is told from others by a number, which stands in both of its blocks.
void Fill(CharInfo& charInfo, int32_t number) {
  AutoSceneDataInfo::AllAutoSceneData().clear();
  AddMap(5, number);
  charInfo.m_otherinfo.m_dictTaskIDTrack[3001] = true;
  charInfo.m_otherinfo.m_strAccountName = std::to_string(number);
}

constexpr int32_t kWithoutMaps = -2;

// 0 for an empty save, -1 for a mixture.
int32_t NumberOf(const CharInfo& charInfo, const Maps& maps = AutoSceneDataInfo::AllAutoSceneData()) {
  const std::string& name = charInfo.m_otherinfo.m_strAccountName;
  if (name.empty() && maps.empty()) return 0;
  if (maps.empty()) return kWithoutMaps;
  const auto* record = maps.Find(5);
  const bool isOne = record && std::to_string((*record)->m_savedMapInfo->m_map.values.back()) == name;
  return isOne ? std::stoi(name) : -1;
}

int32_t NumberIn(const std::string& file) {
  const DecodedCharInfo decoded = DecodeCharInfo(PersistentFolder().Read(file).value_or(""));
  return decoded.content ? NumberOf(*decoded.content, decoded.content->m_autoSceneinfo.GetReadMaps()) : -1;
}

std::string Encoded(int32_t number) {
  CharInfo charInfo;
  Fill(charInfo, number);
  const std::string file = EncodeCharInfo(charInfo, 1);
  AutoSceneDataInfo::AllAutoSceneData().clear();
  return file;
}

std::string ContainerOf(std::string file) {
  for (char& c : file) c = static_cast<char>(c ^ 1);
  return file.substr(41);
}

std::string Version1(const std::string& container) {
  return "\1\0\0\0\x20\0\0\0"s + HashHelper::GetMD5(container) + container;
}

bool Save(int32_t number) {
  CharInfo charInfo;
  Fill(charInfo, number);
  return RWCharData::Instance().WriteCharData(charInfo, false);
}

class SaveTest : public testing::Test {
protected:
  SaveTest() { Restart(); }
  static void Restart() {
    DestroySingleInstances();
    Clock::GetInstance().SetManual();
  }
  static int32_t NextStartFinds() {
    Restart();
    CharInfo charInfo;
    RWCharData::Instance().ReadCharData(charInfo);
    return NumberOf(charInfo);
  }
  // Answers what the hero has then. The login's own memory of accounts has moved on already.
  static int32_t LogIn(const std::string& account, int32_t server, int32_t thenSaves = 0) {
    Clock::GetInstance().Advance(1000);
    HeroSave hero;
    hero.AckLoginSucc({account, server, account, server});
    const int32_t found = NumberOf(hero.m_charinfo);
    if (thenSaves) {
      Fill(hero.m_charinfo, thenSaves);
      hero.SaveData();
    }
    return found;
  }

  TempFolders m_folders;
  LogCapture m_log;
};

struct KilledSaveTest : SaveTest {
  void SetUp() override {
    if (!MayKillAtSteps()) GTEST_SKIP() << "no process may be followed on this machine";
  }
};

} // namespace

TEST_F(SaveTest, KeepsEverythingButCreatures) {
  for (const int32_t entered : {6, 7}) AutoSceneDataInfo::CreateNewSceneData(entered); // but never generated
  AddMap(5, 42);
  const SavedMapInfo map = *(*AutoSceneDataInfo::AllAutoSceneData().Find(5))->m_savedMapInfo;
  CharInfo charInfo;
  charInfo.m_otherinfo.m_dictDiscountTime[4] = "1420473598";
  const std::string file = EncodeCharInfo(charInfo, 0x5A);
  EXPECT_EQ(file.substr(0, 8), "\2\0\0\0\x7A\x5A\x5A\x5A"s); // version 2, and 32 under the key
  EXPECT_EQ(file.substr(40, 5), "ZZZZZ");                    // the key, and 0

  const DecodedCharInfo decoded = DecodeCharInfo(file);
  ASSERT_TRUE(decoded.content);
  EXPECT_TRUE(decoded.isIntact);
  EXPECT_EQ(*decoded.content->m_otherinfo.m_dictDiscountTime.Find(4), "1420473598");
  const Maps& maps = decoded.content->m_autoSceneinfo.GetReadMaps();
  ASSERT_EQ(maps.size(), 2u);
  EXPECT_FALSE((*maps.Find(-1))->m_bHaveSaved);
  EXPECT_FALSE(m_log.Has("same key"));
  const AutoSceneData& record = **maps.Find(5);
  EXPECT_EQ(*record.m_savedMapInfo, map);

  const SceneItemPoint* chest = record.m_DicSceneItemPoint->Find(12);
  ASSERT_TRUE(chest);
  EXPECT_EQ(chest->m_vTileCenter, (Vector3{4, 0, 5}));
  EXPECT_EQ(chest->m_iTileIndex, 12);
  EXPECT_EQ(chest->m_type, 9);
  EXPECT_EQ(chest->m_state, e_Removed);
  EXPECT_EQ(chest->m_iID, 300);
  EXPECT_EQ(chest->m_nCnt, 2);
  EXPECT_EQ(chest->m_uOnlyID, 0u);
  EXPECT_TRUE(chest->m_iRotate >= 0 && chest->m_iRotate < 180);
}

TEST_F(SaveTest, OlderFilesAreReadAndWrittenAnew) {
  const std::string container = ContainerOf(Encoded(42));
  std::string withoutOffers = container; // the block "other" of version 1
  const size_t other = withoutOffers.find("other"), scenes = withoutOffers.find("autoscene");
  withoutOffers.erase(scenes - 8, 4);
  withoutOffers[other + 5] = 1;
  for (const std::string& file : {container, Version1(container), Version1(withoutOffers)}) {
    PersistentFolder().WriteDurable(kSave, file);
    EXPECT_EQ(NextStartFinds(), 42);
    EXPECT_TRUE(Save(42));
    EXPECT_EQ(PersistentFolder().Read(kSave)->front(), 2);
    EXPECT_EQ(NextStartFinds(), 42);
    EXPECT_FALSE(PersistentFolder().Exists(kError));
  }
}

TEST_F(SaveTest, DamagedBytesAreNeverReadByHalf) {
  const std::string file = Encoded(42), container = ContainerOf(file);
  for (size_t size = 0; size < file.size() - 4; size++)
    ASSERT_FALSE(DecodeCharInfo(file.substr(0, size)).content) << size;
  // Any four bytes can be the count or the size of something.
  for (const char byte : {'\xFF', '\x7F', '\0'})
    for (size_t at = 0; at + 4 < container.size(); at++) {
      std::string damaged = container;
      damaged.replace(at, 4, 4, byte);
      const DecodedCharInfo decoded = DecodeCharInfo(damaged);
      const size_t maps = decoded.content ? decoded.content->m_autoSceneinfo.GetReadMaps().size() : 0;
      ASSERT_LE(maps, 1u) << at;
    }
}

TEST_F(SaveTest, AFileThatIsNotUnderstoodIsKept) {
  const std::string good = Encoded(42);
  std::string newer = good, flipped = good, newerMaps = ContainerOf(good);
  newer[0] = 3;
  flipped[good.size() - 30] ^= 1; // in the last room
  newerMaps[newerMaps.find("autoscene") + 9] = 8;
  const struct {
    const char* name;
    std::string file;
    int32_t found;
    bool isMovedAtOnce = false;
  } cases[] = {
      {"newer client", newer, 0},
      {"newer maps", newerMaps, kWithoutMaps},
      {"cut off", good.substr(0, good.size() - 20), 0},
      {"nothing but zeros", std::string(500, '\0'), 0},
      {"too short", "\2", 0},
      {"wrong digest, but readable", flipped, 42},
      {"wrong digest in version 1", Version1(ContainerOf(good)).replace(10, 1, "x"), 0, true},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    PersistentFolder().WriteDurable(kSave, c.file);
    EXPECT_EQ(NextStartFinds(), c.found);
    EXPECT_EQ(PersistentFolder().Exists(kSave), !c.isMovedAtOnce);
    EXPECT_TRUE(Save(43));
    EXPECT_TRUE(Save(44));
    EXPECT_EQ(PersistentFolder().Read(kError), c.file);
    EXPECT_EQ(PersistentFolder().List("save/charinfo_error").size(), 1u);
    EXPECT_EQ(NextStartFinds(), 44);
    PersistentFolder().Delete(kError);
  }
}

TEST_F(SaveTest, AFileThatIsNotUnderstoodMayVanish) {
  PersistentFolder().WriteDurable(kSave, "\2");
  EXPECT_EQ(NextStartFinds(), 0);
  RWCharData::Instance().DeleteCharDataEx();
  EXPECT_TRUE(Save(1));
  EXPECT_EQ(NextStartFinds(), 1);
}

TEST_F(SaveTest, AFullDiskKeepsTheOldSave) {
  EXPECT_TRUE(Save(1));
  rlimit before;
  getrlimit(RLIMIT_FSIZE, &before);
  const auto signalBefore = std::signal(SIGXFSZ, SIG_IGN);
  const rlimit full{100, before.rlim_max};
  setrlimit(RLIMIT_FSIZE, &full);
  EXPECT_FALSE(Save(2));
  setrlimit(RLIMIT_FSIZE, &before);
  std::signal(SIGXFSZ, signalBefore);
  EXPECT_TRUE(m_log.Has("save/tempfile.bytes save error!"));
  EXPECT_EQ(NumberIn(kSave), 1);
  EXPECT_TRUE(Save(3));
  EXPECT_EQ(NextStartFinds(), 3);
}

TEST_F(SaveTest, DataOfTheServerReplacesRegularSaves) {
  EXPECT_TRUE(Save(1));
  EXPECT_TRUE(RWCharData::Instance().ChangeAccount());
  EXPECT_EQ(NumberIn(kSave), 0);
  EXPECT_FALSE(Save(2));
  EXPECT_EQ(NextStartFinds(), 0);
  EXPECT_TRUE(Save(3));
}

TEST_F(SaveTest, EveryAccountAndServerHasItsOwnSave) {
  struct Visit {
    std::string account;
    int32_t server, finds, saves;
  };
  const std::vector<Visit> cases[] = {
      {{"a", 1, 0, 1}, {"a", 1, 1, 2}, {"b", 1, 0, 3}, {"a", 1, 2, 4}, {"c", 1, 0, 5}, {"b", 1, 3, 6}, {"a", 1, 4, 7}},
      {{"a", 3, 0, 1}, {"a", 4, 0, 2}, {"a", 3, 1, 3}, {"a", 0, 3, 4}, {"a", 4, 2, 5}},
      {{"ab_1", 2, 0, 1}, {"ab", 1, 0, 2}, {"ab", 12, 0, 3}, {"ab_1", 2, 1, 4}, {"ab", 1, 2, 5}},
      {{"../../x", 1, 0, 1}, {"..%2F..%2Fx", 1, 0, 2}, {"../../x", 1, 1, 3}, {"..%2F..%2Fx", 1, 2, 4}},
  };
  for (const bool isNewRun : {false, true})
    for (const auto& visits : cases) {
      const TempFolders folders;
      Restart();
      for (const Visit& visit : visits) {
        SCOPED_TRACE(visit.account + " saves " + std::to_string(visit.saves));
        EXPECT_EQ(LogIn(visit.account, visit.server, visit.saves), visit.finds);
        if (isNewRun) Restart();
      }
    }
}

TEST_F(SaveTest, TheLoginKnowsTheOwnerOfAnOldSave) {
  EXPECT_TRUE(Save(1));
  HeroSave hero;
  EXPECT_TRUE(hero.AckLoginSucc({.FirstAccountID = "old", .LastServerID = 3, .AccountID = "new", .ServerID = 3}));
  EXPECT_EQ(PersistentFolder().List("save/charinfo_old_old_3_").size(), 1u);
  EXPECT_FALSE(hero.AckLoginSucc({.FirstAccountID = "old", .LastServerID = 3, .AccountID = "new", .ServerID = 3}));
  EXPECT_EQ(LogIn("old", 3), 1);
}

TEST_F(SaveTest, ASaveWithoutAnOwnerIsForNobody) {
  LogIn("a", 1, 1);
  RWCharData::Instance().SetAsideUnowned(); // he is known
  EXPECT_EQ(LogIn("a", 1), 1);

  // As long as nobody can tell, it stays where it is, and a stranger neither reads it nor writes over it.
  const std::string store = PersistentFolder().Path("credentials.bin");
  std::filesystem::rename(store, store + ".away");
  std::filesystem::create_directory(store);
  PersistentFolder().Delete("credentials.old");
  Restart();
  RWCharData::Instance().SetAsideUnowned();
  HeroSave hero;
  hero.AckLoginSucc({.AccountID = "b", .ServerID = 1});
  EXPECT_EQ(NumberOf(hero.m_charinfo), 0);
  EXPECT_FALSE(hero.SaveData());
  EXPECT_EQ(NumberIn(kSave), 1);

  std::filesystem::remove(store); // and with it all that was known
  Restart();
  RWCharData::Instance().SetAsideUnowned();
  EXPECT_EQ(NumberIn(kError), 1);
  EXPECT_EQ(LogIn("b", 1), 0);
}

TEST_F(SaveTest, WhatCannotBeArchivedIsNotWrittenOver) {
  LogIn("a", 1, 1);
  const std::string longName(300, 'x');
  Restart();
  LogIn(longName, 1, 2); // whose save no archive can hold
  EXPECT_EQ(LogIn("a", 1, 3), 0);
  EXPECT_TRUE(m_log.Has("ChangOldDataName, copy fail"));
  EXPECT_EQ(LogIn(longName, 1), 2);
}

TEST_F(SaveTest, AnOldSaveThatCannotBeArchivedKeepsItsOwner) {
  const std::string longName(300, 'x');
  EXPECT_TRUE(Save(1));
  HeroSave().AckLoginSucc({.FirstAccountID = longName, .AccountID = "a", .ServerID = 1});
  Restart(); // the login remembers "a" now
  EXPECT_EQ(LogIn("a", 1), 0);
  EXPECT_EQ(LogIn(longName, 1), 1);
}

TEST_F(SaveTest, TheOldestArchiveGoesFirst) {
  const auto archive = [](int time) {
    return "save/charinfo_old_a_" + std::to_string(time % 3) + "_" + std::to_string(time);
  };
  for (int time = 95; time < 195; time++) PersistentFolder().WriteDurable(archive(time) + ".bytes", "x");
  PersistentFolder().WriteDurable("save/charinfo_old_a_1_x.bytes", "x");
  for (int i = 0; i < 2; i++) RWCharData::Instance().CheckFileCount(100);
  EXPECT_EQ(PersistentFolder().List("save/charinfo_old_").size(), 100u);
  EXPECT_FALSE(PersistentFolder().Exists(archive(95) + ".bytes"));
}

TEST_F(KilledSaveTest, WhileItSaves) {
  int killed = 0;
  while (true) {
    EXPECT_TRUE(Save(1));
    if (!KillAtStep(killed, [] { Save(2); })) break;
    killed++;
    const int32_t found = NextStartFinds();
    ASSERT_TRUE(found == 1 || found == 2) << "killed at step " << killed << ", found " << found;
  }
  EXPECT_GT(killed, 20);
  EXPECT_EQ(NextStartFinds(), 2);
}

TEST_F(KilledSaveTest, WhileTheAccountChanges) {
  for (int step = 0;; step++) {
    const TempFolders folders;
    Restart();
    LogIn("a", 1, 1);
    LogIn("b", 1, 2);
    Restart();
    const bool wasKilled = KillAtStep(step, [] { LogIn("a", 1); });
    Restart();
    const bool isAFirst = step % 2;
    ASSERT_EQ(LogIn(isAFirst ? "a" : "b", 1), isAFirst ? 1 : 2) << step;
    ASSERT_EQ(LogIn(isAFirst ? "b" : "a", 1), isAFirst ? 2 : 1) << step;
    if (!wasKilled) break;
  }
}

TEST_F(KilledSaveTest, WhileItReplacesADamagedFile) {
  const std::string damaged = Encoded(1).replace(60, 1, "x");
  for (int step = 0;; step++) {
    const TempFolders folders;
    PersistentFolder().WriteDurable(kSave, damaged);
    NextStartFinds();
    const bool wasKilled = KillAtStep(step, [] { Save(2); });
    const bool isKept = PersistentFolder().Read(kSave) == damaged || PersistentFolder().Read(kError) == damaged;
    ASSERT_TRUE(isKept && PersistentFolder().Exists(kSave)) << step;
    if (!wasKilled) break;
  }
}
