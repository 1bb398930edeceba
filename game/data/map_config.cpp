// Reading "map.xml".
#include "game/data/map_config.h"

#include "engine/core/lookups.h"
#include "game/data/number_text.h"
#include "platform/single_instance.h"

namespace orvane {

// Reads the settings of several features from one XML text into the public fields of a shared
// object. List ties element and attribute names to those fields, and small static helpers take
// apart values that are packed into one string. LoadXML calls InitData before ReadXml, so the two
// switches and the tables of star levels and wings start afresh.
CMap_Config& CMap_Config::Instance() { return SingleInstance<CMap_Config>(); }

// Many numbers, such as m_nWingsOpenLevel, have no initial value in the header and rely on
// SetDefaults for it.
CMap_Config::CMap_Config() { SetDefaults(*this); }

void CMap_Config::InitData() {
  m_bUseOneObject = true;
  m_bCanDelChar = false;
  m_mapProStarLevel.clear();
  m_mapWingsInfo.clear();
}

void CMap_Config::LoadXML(std::string_view text) {
  InitData();
  ReadXml(*this, "map.xml", text);
}

// An unknown level gives an empty entry, whose usQualityLev of 0 means no effect.
S_QualityEff CMap_Config::GetQualityEffbyLev(uint16_t level) const { return ValueOr(m_mapQualityEff, level); }

// A bad list leaves the one before it.
static void ListIds(XmlSettings& a, const char* name, std::vector<int32_t>& ids) {
  // The numbers are read into a copy, and the move below is reached only when ListNumbers returns.
  std::vector<int32_t> listed = ids;
  ListNumbers(a, name, listed, ',');
  ids = std::move(listed);
}

static void ListColor(XmlSettings& a, uint32_t& color) {
  std::vector<int32_t> numbers;
  ListNumbers(a, "color", numbers, ',');
  if (numbers.size() < 4) a.Stop("map.xml: a color has four numbers");
  color = 0;
  // The first number ends up in the highest byte, then the fourth, third and second:
  // "255,16,32,48" gives 0xFF302010. Only the low 8 bits of each count, so 256 acts as 0. Numbers
  // after the fourth are ignored.
  for (int i : {0, 3, 2, 1}) color = color << 8 | (static_cast<uint32_t>(numbers[i]) & 0xFF);
}

static void ListEquipParts(XmlSettings& a, uint8_t (&parts)[8]) {
  std::vector<uint8_t> numbers;
  ListNumbers(a, "value", numbers, ',');
  // Must come before the copy, as there is room for eight only. A shorter list leaves the
  // remaining places as they were.
  if (numbers.size() > std::size(parts)) a.Stop("map.xml: PartsEquipInfo has more than 8 numbers");
  std::copy(numbers.begin(), numbers.end(), parts);
}

// "5*1001*7|…"; an entry without three parts is left out.
static void ListLivenessRewards(XmlSettings& a, std::vector<SLivenessReward>& rewards) {
  a.Parse("reward", [&](const std::string& text) {
    for (std::string_view entry : Split(text, GlobleConfig::SplitSymbol_Part)) {
      const auto parts = Split(entry, GlobleConfig::SplitSymbol_VarLink);
      SLivenessReward reward;
      // A wrong number of parts skips just this entry, whereas a part that cannot be read as a
      // number fails the whole attribute. Entries before it are in the list by then. "5*1001*7"
      // gives value 5, item 1001 and task 7.
      if (parts.size() != 3) continue;
      if (!ReadNumber(parts[0], reward.stValue) || !ReadNumber(parts[1], reward.ustItemID) ||
          !ReadNumber(parts[2], reward.nTaskID))
        return false;
      rewards.push_back(reward);
    }
    return true;
  });
}

bool TeamEctypeEnterInfo::AddVIPEnterCount(std::string_view text) {
  // Cleared before reading, so after a failure the earlier counts are gone too.
  m_mapVIPEnterCount.clear();
  return ReadPairs(text, m_mapVIPEnterCount, Repeat::Error);
}

static void ListTeamInstances(XmlSettings& a, TeamEctypeEnterInfo& info) {
  a.Attr("entercnt", info.m_nFreeCount);
  // The -1 and 5 used here are also the initial values in the header; change them together.
  a.Attr("entercountid", info.m_nFreeCountTaskID, -1);
  a.Attr("buycountid", info.m_nVIPCountTaskID, -1);
  a.Attr("buygold", info.m_ustBuyGold, 5);
  a.Parse("buymax", [&](const std::string& text) { return info.AddVIPEnterCount(text); });
}

void CMap_Config::List(XmlSettings& a) {
  a.Section("UseOneObject", [&] {
    a.Attr("value", m_bUseOneObject, true, {.flag = Form::Positive});
    a.Attr("CanDelChar", m_bCanDelChar, {.flag = Form::Positive});
  });
  a.Section("recasting", [&] {
    a.Attr("lockmuch", m_bRecastingLockMuch, {.flag = Form::Positive});
    // In these maps the key is taken from the same attribute that fills the entry, so key and
    // entry agree.
    a.Map("pro", m_mapProStarLevel, Repeat::Error, [&](int32_t& level, S_ProStarData& star) {
      level = a.Attr("starlevel", star.nStarLevel);
      ListColor(a, star.dwColorInfo);
      a.Attr("text", star.wstrText);
    });
  });
  a.Section("PartsEquipInfo", [&] { ListEquipParts(a, m_bEquipParts); });
  a.Section("liveness", [&] { ListLivenessRewards(a, m_vecLivenessReward); });
  a.Section("WingsProperty", [&] {
    a.Attr("OpenLevel", m_nWingsOpenLevel);
    a.Attr("OpenTrainLevel", m_nWingsTrainOpenLevel);
    a.Attr("startID", m_nWingsStartID, {.lowBits = true});
    a.Map("WingsUpgrade", m_mapWingsInfo, Repeat::Error, [&](int32_t& index, S_WingsDate& wings) {
      index = a.Attr("index", wings.nIndex);
      a.Attr("dromeid1", wings.usWingsID1, {.lowBits = true});
      a.Attr("dromeid2", wings.usWingsID2, {.lowBits = true});
      a.Attr("dromeid3", wings.usWingsID3, {.lowBits = true});
    });
  });
  a.Section("Sort", [&] {
    a.Attr("shownum", m_nSortShowNum);
    a.Attr("OpenLevel", m_nSortOpenLevel);
  });
  a.Section("Register", [&] {
    a.Attr("quest", m_nRegisterQuestID);
    a.Attr("OpenLevel", m_nRegisterOpenLevel);
  });
  a.Section("Pandorica", [&] { a.Attr("OpenLevel", m_nPandoricaOpenLevel); });
  a.Section("QualityEff", [&] {
    a.Map("eff", m_mapQualityEff, Repeat::Error, [&](uint16_t& level, S_QualityEff& effect) {
      level = a.Attr("lev", effect.usQualityLev, {.lowBits = true});
      a.Attr("text", effect.wstrText);
    });
  });
  // In spite of its general name, this element holds only the entry rules for team instances.
  a.Section("common", [&] { ListTeamInstances(a, m_TeamEctypeEnterInfo); });
  a.Section("Battle", [&] { a.Attr("MapID", m_nBattleMapID); });
  // Plain vectors despite the m_map in their names; IsMapScriptFile and IsMapScriptFileMonsterID
  // search them from end to end, so order does not matter.
  a.Section("MapScriptFile", [&] { ListIds(a, "MapID", m_mapMapScriptFile); });
  a.Section("MapScriptFileMonsterID", [&] { ListIds(a, "MonsterID", m_mapMapScriptFileMonsterID); });
  a.Section("YaDianNa", [&] { a.Attr("MapID", m_nYaDianNaMapID); });
  a.Section("Actype", [&] { a.Attr("OpenLevel", m_nActypeOpenLevel); });
  a.Section("Arena", [&] { a.Attr("OpenLevel", m_nArenaOpenLevel); });
  // Both text lists have the same form: Info elements, each with its text in the attribute
  // "value".
  const auto texts = [&](const char* tag, std::vector<std::string>& list) {
    a.Section(tag, [&] { a.List("Info", list, [&](std::string& text) { a.Attr("value", text); }); });
  };
  texts("Description", m_lstDescription);
  texts("Notice", m_lstNotice);
}

} // namespace orvane
