// Reading the achievements.
#include "game/data/achieve_config.h"

#include "engine/config/globle_config.h"
#include "game/data/xml_settings.h"
#include "game/tables/cell_reader.h"
#include "platform/single_instance.h"

namespace orvane {

void CAchCfg::SetLevelInterval(std::string_view text) {
  ReadValues(text, GlobleConfig::SplitSymbol_VarLink, nMinLevel, nMaxLevel);
}

void CAchCfg::AddItemInfo(std::string_view text) {
  ReadValues(text, GlobleConfig::SplitSymbol_VarLink, ustItemID, nItemCnt);
}

CAchieveConfig& CAchieveConfig::Instance() { return SingleInstance<CAchieveConfig>(); }

void CAchieveConfig::LoadXML(std::string_view text) {
  m_mapAchieveList.clear();
  ReadXml(*this, "achieve.xml", text);
}

static void ListAchievement(XmlSettings& a, CAchCfg& achievement) {
  std::string levels = FormatText("{0}*{1}", {achievement.nMinLevel, achievement.nMaxLevel}), item;
  if (achievement.nItemCnt) item = FormatText("{0}*{1}", {achievement.ustItemID, achievement.nItemCnt});
  a.Attr("id", achievement.nTaskID);
  a.Attr("count", achievement.nTaskCount);
  a.Attr("premiseid", achievement.nPremiseID, {.optional = true});
  achievement.SetLevelInterval(a.Attr("levelinter", levels));
  a.Attr("gold", achievement.nGold);
  a.Attr("money", achievement.nMoney);
  achievement.AddItemInfo(a.Attr("item", item));
  a.Attr("icon", achievement.strIconPath);
  a.Attr("name", achievement.strName);
  a.Attr("intro", achievement.strIntro);
  a.Attr("hyber", achievement.strHyber);
}

// One that is broken is left out, and the others are read.
void CAchieveConfig::List(XmlSettings& a) {
  a.Section("Open", [&] {
    a.Tolerate([&] {
      a.Attr("on", m_bOpen);
      a.Attr("openlevel", m_nOpenLevel);
    });
  });
  a.Section("data", [&] {
    a.Children([&] {
      a.Tolerate([&] {
        a.Map(a.Any, m_mapAchieveList, Repeat::Error, [&](int32_t& quest, CAchCfg& achievement) {
          ListAchievement(a, achievement);
          quest = achievement.nTaskID;
        });
      });
    });
  });
}

} // namespace orvane
