// Reading "XiangQian.xml". Its errors have texts of their own.
#include "game/data/inlay_config.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "game/data/xml_settings.h"
#include "platform/single_instance.h"

namespace orvane {

// Fills the gem settings from one XML text. LoadXML resets the level costs, equipment positions
// and gem types, then walks the elements and hands each entry to a reader, which checks its number
// before using it as an index or a map key. Errors in levels, positions, holes, gem types and
// items end the reading with a text that names the element, while a bad or repeated great-master
// entry is only logged. The results lie in the arrays and ordered maps of one shared object.
static const char* const kFile = "XiangQian.xml";
static constexpr int32_t kMaxLevel = 10;

XiangQianConfig& XiangQianConfig::GetInstrance() { return SingleInstance<XiangQianConfig>(); }

// Copies the arrays from a freshly made object, so the defaults are written only once, in the
// header. The map of items and the great-master map are not touched here: a second LoadXML would
// meet its own items there as repeats, hence one load in a run.
void XiangQianConfig::InitData() {
  const XiangQianConfig fresh;
  std::copy(std::begin(fresh.m_sGemLevelCfg), std::end(fresh.m_sGemLevelCfg), m_sGemLevelCfg);
  std::copy(std::begin(fresh.m_sXPosition), std::end(fresh.m_sXPosition), m_sXPosition);
  m_mapGemCfg.clear();
}

// Levels and positions that the text leaves out keep the defaults of InitData. The readers write
// straight into the members, so what was read before an error stays, except for gem types, which
// arrive together.
void XiangQianConfig::LoadXML(std::string_view text) {
  InitData();
  const int listsNeedEntries = 3;
  XmlSettings::Read(kFile, text, listsNeedEntries, [&](XmlSettings& a) {
    a.Section("Cfg", [&] {
      a.Children([&] {
        a.Section("SysOpenLevel", [&] { a.Attr("value", m_bySysOpenLevel); });
        a.Section("GemLevel", [&] { a.Section("GemL", [&] { ReadGemLevel(a); }); });
        a.Section("Gem", [&] { ReadGemTypes(a); });
        a.Section("XQPosition", [&] { a.Section("XPos", [&] { ReadPosition(a); }); });
        a.Section("COFGem", [&] { a.Section("COFItem", [&] { ReadCOFGem(a); }); });
        a.Section("GemGreatMaster", [&] { a.Section("GemGMaster", [&] { ReadGreatMaster(a); }); });
      });
    });
  });
}

// Ends the reading at a number out of its range.
static void CheckRange(XmlSettings& a, const char* error, int32_t number, int32_t min, int32_t max) {
  // The text receives the file, the number and max as {0} to {2}. The lower bound is spelled out
  // in each text, so a changed min needs a changed text too.
  if (number < min || number > max) a.Stop(FormatText(error, {kFile, number, max}));
}

void XiangQianConfig::ReadGemLevel(XmlSettings& a) {
  uint8_t level;
  a.Attr("Lev", level);
  CheckRange(a, "read {0} error. [GemLevel->GemL->GemLev = {1}  (Correct Range : 1 to {2})]", level, 1, kMaxLevel);
  // Level 1 lies at index 0 and level 10 at index 9. The check has to come first, as level 0 would
  // give index -1. A repeated level is no error here; it writes into the same entry.
  CXQ_GemLevelCfg& costs = m_sGemLevelCfg[level - 1];
  costs.m_byGemLevel = level;
  a.Attr("ConsumeMoney", costs.m_unConsumeMoney);
  a.Attr("ConsumeGold", costs.m_unConsumeGold);
  a.Attr("SuccessRate", costs.m_bySuccessRate);
  a.Attr("COFMoney", costs.m_unCOFMoney);
  a.Attr("COFGold", costs.m_unCOFGold);
  a.Attr("COFSuccessRate", costs.m_byCOFSuccessRate);
  a.Attr("COFNeedLastLevGemCount", costs.m_byCOFNeedLastLevGemCount);
  a.Attr("FDMoney", costs.m_unFlodDownMoney);
  a.Attr("FDGold", costs.m_unFlodDownGold);
  a.Attr("FDSuccessRate", costs.m_byFlodDownSuccessRate);
}

// All types of the element, or none of them.
void XiangQianConfig::ReadGemTypes(XmlSettings& a) {
  OrderedMap<uint8_t, CXQ_GemCfg> gems;
  a.Section("GemCfg", [&] {
    CXQ_GemCfg gem;
    a.Attr("XGemTypeID", gem.m_byGemTypeID);
    a.Attr("GemItemIDStart", gem.m_ustGemStartID);
    a.Attr("GemTypeDesc", gem.m_strGemType, {.needed = true});
    const int32_t type = gem.m_byGemTypeID;
    // The number comes from a uint8_t, so only 0 can fail. In a hole 0 stands for no gems, so no
    // type may use it.
    CheckRange(a, "read {0} error. [Gem->GemCfg->XGemTypeID = {1}  (Correct Range : 1 to {2})]", type, 1, 255);
    if (!gems.Add(gem.m_byGemTypeID, gem))
      a.Stop(FormatText("read {0} error. [Gem->GemCfg->XGemTypeID = {1} is repate.]", {kFile, type}));
  });
  // Reached only when no entry has ended the reading. It replaces the whole map instead of adding
  // to it.
  m_mapGemCfg = std::move(gems);
}

void XiangQianConfig::ReadPosition(XmlSettings& a) {
  uint8_t number;
  a.Attr("Posit", number);
  CheckRange(a, "read {0} error. [XQPosition->XPos->Posit = {1} (Correct Range : 0 to {2})]", number, 0, 15);
  // Positions count from 0, unlike gem levels, so the number is the index itself: 0 to 15 here,
  // and 0 to 4 for the holes below.
  CXQ_XPosition& position = m_sXPosition[number];
  position.m_emPosition = number;
  // A hole without an element of its own keeps open level 99 and gem type 0.
  a.Section("HoleCfg", [&] {
    uint8_t index;
    a.Attr("HoleIndex", index);
    CheckRange(a, "read {0} error. [XQPosition->XPos->HoleCfg->HoleIndex = {1} (Correct Range : 0 to {2})]", index, 0,
               4);
    CXQ_HoleCfg& hole = position.m_sHoleCfg[index];
    hole.m_byHoleLevel = index;
    a.Attr("OpenLev", hole.m_byOpenLevel);
    a.Attr("XGemTypeID", hole.m_byXGemTypeID);
  });
}

void XiangQianConfig::ReadCOFGem(XmlSettings& a) {
  CXQ_CanCOFGemList gem;
  a.Attr("GemItemID", gem.m_ustCanGemItemID);
  a.Attr("GemType", gem.m_byGemType);
  a.Attr("GemLev", gem.m_ustGemLev);
  const int32_t item = gem.m_ustCanGemItemID;
  // 65535 is the default of the item number, so 65534 is the highest one taken, and a number still
  // at its default ends the reading.
  CheckRange(a, "read {0} error. [COFGem->COFItem->GemItemID = {1} (Correct Range : 0 to {2})]", item, 0, 65534);
  CheckRange(a, "read {0} error. [COFGem->COFItem->GemLev = {1} (Correct Range : 1 to {2})]", gem.m_ustGemLev, 1,
             kMaxLevel);
  if (!m_mapCanCOFGemList.Add(gem.m_ustCanGemItemID, gem))
    a.Stop(FormatText("read {0} error. [COFGem->GemLev->GemItemID = {1} is repate.]", {kFile, item}));
}

// "10|20|30", one number for each profession. When one is missing none is stored.
static bool AnalysisGreatMasterValue(CXQ_GemGreatMasterCfg& master, std::string_view text,
                                     uint32_t CXQ_GemGreatMasterValue::*attribute) {
  uint32_t values[3];
  for (int i = 0; i < 3; i++) {
    const size_t end = i < 2 ? text.find('|') : text.size();
    if (end == std::string_view::npos) return false;
    const auto number = ParseNumber<uint32_t>(text.substr(0, end));
    if (!number) {
      DebugCustom::LogError("Unknown Attribute.");
      return false;
    }
    values[i] = *number;
    // Steps past the bar: "10|20|30" becomes "20|30", then "30". The last number has no bar behind
    // it. With "10|20" the second round finds no bar and the function returns false.
    text.remove_prefix(i < 2 ? end + 1 : end);
  }
  // The pointer to member chooses the attribute, so one call fills the same field for all three
  // professions.
  for (int i = 0; i < 3; i++) master.m_sXQValue[i].*attribute = values[i];
  return true;
}

void XiangQianConfig::ReadGreatMaster(XmlSettings& a) {
  using Value = CXQ_GemGreatMasterValue;
  // Ties each XML name to its field; a further attribute needs only a further pair.
  static constexpr std::pair<const char*, uint32_t Value::*> attributes[] = {{"PrtAtt", &Value::m_unPrtAtt},
                                                                             {"PrtHP", &Value::m_unPrtHP},
                                                                             {"PrtPhyDef", &Value::m_unPrtPhyDef},
                                                                             {"PrtMagDef", &Value::m_unPrtMagDef}};
  CXQ_GemGreatMasterCfg master;
  a.Attr("Lev", master.m_ustLev);
  a.Attr("NeedGemTotalLev", master.m_ustNeedGemTotalLev);
  for (const auto& [name, attribute] : attributes) {
    std::string text;
    a.Attr(name, text, {.needed = true});
    // After a failure this attribute stays 0 for all three professions, and the entry is still
    // added below with its other values.
    if (!AnalysisGreatMasterValue(master, text, attribute))
      DebugCustom::LogError(
          FormatText("readin {0} error! [GemGreatMaster->GemGMaster->{2}({1}) Analysis fail.]", {kFile, text, name}));
  }
  if (!m_mapGemGreatMasterCfg.Add(master.m_ustLev, master))
    DebugCustom::LogError(
        FormatText("readion {0} error! [GemGreatMaster->GemGMaster->Lev({1}) is Repeat.]", {kFile, master.m_ustLev}));
}

} // namespace orvane
