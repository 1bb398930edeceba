// Global parameters of the game modes and the tower.
#include "game/data/cfg_data.h"
#include "game/data/number_text.h"
#include "game/data/shop_resets.h"

namespace orvane {

// Fills the limits, prices and variable ids of the game modes and the tower, and finds a tower
// page by its number. The mode sections are flat lists of attributes, except that the ranking
// challenge passes its two reward texts through PVPWinData and PVPFailData, which rebuild their
// maps by way of ReadAnew. The tower section is nested: its children hold the common limits, the
// escape, the prices, the cool-downs and the pages that GetBabelTowerCfg searches later.
void Cfg_Data::ListModes(XmlSettings& a) {
  a.Section("speedfight", [&] {
    a.Attr("taskid", m_nSpeedFightTaskID);
    a.Attr("maxtime", m_nSpeedFightTime);
  });
  a.Section("boss", [&] {
    a.Attr("taskid", m_nBossFightTaskID);
    a.Attr("buytaskid", m_nBossFightBuyTaskID);
    a.Attr("freecnt", m_nBossFightFreeCnt);
    a.Attr("buy", m_nBossFightBuyNeedSilver);
    a.Attr("sweepitemid", m_nBossSweepNeedItemID);
    a.Attr("fightitemid", m_nBossFightNeedItemID);
  });
  a.Section("WineHouse", [&] {
    a.Attr("BuyMoneyid", m_nWineHouseBuyMoneyTaskID);
    a.Attr("BuySilverid", m_nWineHouseBuySilverTaskID);
  });
  a.Section("BaoZangReset", [&] {
    a.Attr("NeedSilver", m_nNeedSilver);
    a.Attr("EachAddSilver", m_nEachAddSilver);
  });
  a.Section("RandEvent", [&] {
    a.Attr("rate", m_fRandEventRate);
    a.Attr("time", m_nRandEventTime);
    a.Attr("mapLimiteID", m_nRandEventOpenMapID);
  });
  a.Section("TianXiaBang", [&] {
    a.Attr("ChallengeTime", m_nChallengeTime);
    a.Attr("ChallengeCount", m_nChallengeCount);
    a.Attr("ClearCD", m_nClearCDSilver);
    a.Parse("win", [&](const std::string& text) { return PVPWinData(text); });
    a.Parse("fail", [&](const std::string& text) { return PVPFailData(text); });
  });
  a.Section("Amazing", [&] {
    a.Attr("TaskTime", m_nTaskTime);
    a.Attr("RestoreTime", m_nRestoreTime);
  });
  a.Section("PaTa", [&] {
    a.Attr("min", m_nPaTaSaoDang_Min);
    a.Attr("taskid", m_nPaTaSaoDang_TaskID);
  });
}

// The pages and both maps are emptied once for the whole section, before its children are visited,
// so the children can come in any order without wiping out each other's entries.
void Cfg_Data::ListTower(XmlSettings& a) {
  a.Section("Tesk_BabelTowerCfg", [&] {
    a.Clear(m_lstBabelTowerCfgs, m_mapBabelTowerEntryPrice, m_mapBabelTowerResetCoolDown);
    a.Children([&] {
      a.Section("UICommon", [&] { a.Attr("ui_effect_level_max", m_ustBabelTower_MaxUIEffectLevel, 15); });
      a.Section("Common", [&] {
        a.Attr("max_floor", m_ustBabelTower_MaxFloor, 200);
        a.Attr("level_min", m_ustBabelTower_MinLevel, 25);
        a.Attr("retain_reward_price", m_uiBabelTower_RetainRewardPrice, 50);
        a.Attr("retain_first_skip_ads_var", m_stRetainReward_Ads_FirstSkipAds_CharVarID, 1104);
      });
      a.Section("Escape", [&] {
        a.Attr("probability", m_uiBabelTower_Escape_Item_Prob, 500);
        a.Attr("need_item_id", m_ustBabelTower_Escape_Need_ItemId);
        a.Attr("need_item_num", m_ustBabelTower_Escape_Need_ItemNum);
        a.Attr("silver_price", m_uiBabelTower_Escape_Item_SilverPrice, 5);
      });
      // Unlike the maxima of the shops, the two of the tower are not set to 0 before reading. They
      // enter ListPrices and ListCoolDowns with their declared 200 and 86400, or with what an
      // earlier reading left.
      a.Section("Entry_Prices",
                [&] { ListPrices(a, m_mapBabelTowerEntryPrice, m_uiBabelTowerEntryPriceMax, Repeat::Error); });
      a.Section("cool_down", [&] {
        a.Attr("reset_daily", m_hrBabelTowerResetCoolDownDaily, {.optional = true});
        ListCoolDowns(a, m_mapBabelTowerResetCoolDown, m_uiBabelTowerCoolDownMax);
      });
      a.Section("TabPage", [&] {
        a.List("page", m_lstBabelTowerCfgs, [&](BabelTowerPageCfg& page) {
          a.Attr("page_num", page.PageNum);
          a.Attr("begin_id", page.Begin_Id);
          a.Attr("end_id", page.End_Id);
        });
      });
    });
  });
}

static bool ReadAnew(std::string_view text, OrderedMap<int32_t, int32_t>& pairs) {
  // The map has to be empty first, or keys left from an earlier text could count as repeated. The
  // old rewards are therefore gone even when the new text does not read. A text of "1*100|2*200"
  // leaves 1 with 100 and 2 with 200.
  pairs.clear();
  return ReadPairs(text, pairs, Repeat::Error);
}

bool Cfg_Data::PVPWinData(std::string_view text) { return ReadAnew(text, m_mapPVPWin); }

bool Cfg_Data::PVPFailData(std::string_view text) { return ReadAnew(text, m_mapPVPFail); }

// The first page with the number wins, as nothing here keeps numbers from being listed twice. The
// pointer leads into the list itself, so it must not be kept across another load; callers have to
// expect null for an unknown number.
const BabelTowerPageCfg* Cfg_Data::GetBabelTowerCfg(int32_t pageNum) const {
  for (const BabelTowerPageCfg& page : m_lstBabelTowerCfgs)
    if (page.PageNum == pageNum) return &page;
  return nullptr;
}

} // namespace orvane
