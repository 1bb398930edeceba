// Global parameters of draws, shops, the sign-in and gifts.
#include "engine/core/debug_custom.h"
#include "engine/core/lookups.h"
#include "game/data/cfg_data.h"
#include "game/data/number_text.h"
#include "game/data/shop_resets.h"

#include <algorithm>

namespace orvane {

// Loads the tables for gifts, draws and shops and answers lookups by type, number of draws or
// number of digs. Each List method describes one group of sections, and small helpers take over
// the parts that come up twice or need sorting out, such as the gifts by camp and the item types
// that raise an alert. Sections that can be read again first clear their maps, and the shops also
// reset the maxima that go with them. The getters work on the stored tables alone. Item types from
// this number on are dropped, so 21 is the highest one kept.
static constexpr uint16_t s_itemTypes = 22;

void Cfg_Data::ListGifts(XmlSettings& a) {
  a.Section("GameAdsReward", [&] {
    a.Attr("taskid", m_nAdsTaskID);
    // The position in this list matters: GetAdsTaskID takes the type as a place counted from 1, so
    // reordering the ids in the file gives the types other tasks.
    ListNumbers(a, "adstaskid", m_lstAdsTaskID, GlobleConfig::SplitSymbol_Part);
    a.Attr("rewardCnt", m_nAdsRewardCnt);
    a.Attr("maxCount", m_nAdsMaxCount);
    a.Attr("additemid", m_nAdsAddItemID);
    a.Attr("additemcount", m_nAdsAddItemCnt);
  });
  a.Section("Tesk_XunBao", [&] {
    a.Children([&] {
      a.Section("reset", [&] {
        a.Attr("yuanBao", m_ustTesk_XunBao_ResetYuanBao,
               {.error = "readin common.xml error! Tesk_XunBao->reset->yuanBao"});
      });
      a.Section("digCfg", [&] {
        a.Map(a.Any, m_mapTesk_XunBao_DigCfg, Repeat::Replace, [&](uint8_t& count, CXunbao_DigCfg& price) {
          // All three attributes have to be present before any is read, so a missing one is
          // reported with a message that names them together, while the single reads below carry a
          // message for their own attribute.
          if (!a.Has("digCount") || !a.Has("yuanBao") || !a.Has("yinLiang"))
            a.Stop("readin common.xml error! Tesk_XunBao->digCfg->item->digCount|yuanBao|yinLiang");
          a.Attr("digCount", count, {.error = "readin common.xml error! Tesk_XunBao->digCfg->item->digCount"});
          a.Attr("yuanBao", price.ustYuanBao, {.error = "readin common.xml error! Tesk_XunBao->digCfg->item->yuanBao"});
          a.Attr("yinLiang", price.ustYinLiang,
                 {.error = "readin common.xml error! Tesk_XunBao->digCfg->item->yinLiang"});
        });
      });
    });
  });
  a.Section("Tesk_MonthlyCalendarSign", [&] {
    a.Attr("buQianYuanBao", m_unTesk_MonthlyCalendarSign, {.otherwise = 100});
    a.Attr("ClaimCharVarID", m_usTesk_MonthlyCalendarSign_IsClaimCharVar, {.otherwise = 2000});
  });
  a.Section("Tesk_FirstChargeGiftBag", [&] { ListFirstCharge(a); });
}

// One gift a camp: the first one stays.
static void ListCampGifts(XmlSettings& a, const char* kind, const char* what, OrderedMap<int32_t, uint16_t>& gifts) {
  a.Section(kind, [&] {
    a.Map(a.Any, gifts, Repeat::KeepFirst, [&](int32_t& camp, uint16_t& gift) {
      a.Attr("profession", camp);
      a.Attr(what, gift);
      // The entry is not in the map yet at this point, so a hit means an earlier one for the same
      // camp. The repeat is only logged and reading goes on; KeepFirst then leaves the earlier
      // gift in place.
      if (gifts.Contains(camp))
        DebugCustom::LogError(FormatText("readin {0} error! Tesk_FirstChargeGiftBag->{1}->profession {2} Repeat!!!",
                                         {"common.xml", kind, camp}));
    });
  });
}

void Cfg_Data::ListFirstCharge(XmlSettings& a) {
  std::vector<uint16_t> items; // of this section; a later one begins at the first place again
  a.Children([&] {
    // The two arrays have ten places each and items.size() is the index for writing, so a full
    // list has to stop the reading before an eleventh item gets its turn.
    if (items.size() == m_arrnFirstCharge_ItemID.size())
      a.Stop(FormatText("readin {0} error! Tesk_FirstChargeGiftBag->item Count > {1}", {"common.xml", items.size()}));
    ListCampGifts(a, "miji", "itemid", m_mapFirstCharge_Miji);
    ListCampGifts(a, "hero", "heroid", m_mapFirstCharge_GiveHero);
    a.List("item", items, [&](uint16_t& item) {
      uint16_t count;
      // The size before this item joins the list is its place: the first item goes to 0, the
      // second to 1. Item and count share the index, so both lines have to use it before the list
      // grows. Both values are read as 16-bit numbers and stored in wider fields.
      m_arrnFirstCharge_ItemID[items.size()] = a.Attr("itemid", item);
      m_arrnFirstCharge_Count[items.size()] = a.Attr("count", count);
    });
  });
}

void Cfg_Data::ListLottery(XmlSettings& a) {
  a.Section("Tesk_LotteryItemCfg", [&] {
    a.Clear(m_dictLotteryItemPrice, m_dictLotteryItemRepeatPrice, m_dictLotteryItemTicket,
            m_dictLotteryItemRepeatTicket, m_mapLotteryGuarantee);
    a.Children([&] {
      a.Section("reset", [&] {
        a.Attr("price", m_uiLotteryResetItemsPrice, 100);
        a.Attr("span_time", m_uiLotteryResetSpanTime, 86400);
      });
      a.Section("prices", [&] {
        // One row feeds four maps under the same number of draws, which lets GetLotteryPrice and
        // GetLotteryTicket pick a map first and then use the same key.
        a.Pairs("price", "num", Repeat::Replace, XmlColumn("price", m_dictLotteryItemPrice),
                XmlColumn("repeat_price", m_dictLotteryItemRepeatPrice), XmlColumn("ticket", m_dictLotteryItemTicket),
                XmlColumn("repeat_ticket", m_dictLotteryItemRepeatTicket));
      });
      a.Section("guarantees",
                [&] { a.Pairs("guarantee", "rank", Repeat::Replace, XmlColumn("value", m_mapLotteryGuarantee)); });
    });
  });
}

// Each type once, and none that items cannot have.
static void ListAlertTypes(XmlSettings& a, std::vector<uint16_t>& types) {
  // The numbers are read into a copy, so the result can be built up afresh while the loop checks
  // it for repeats. Numbers 3, 5, 3 and 30 leave 3 and 5, in the order in which they first came.
  // The count searches the whole result each time, which stays cheap because it can never hold
  // more than 22 types.
  std::vector<uint16_t> listed = types;
  ListNumbers(a, "alert_item_type_reset", listed, GlobleConfig::SplitSymbol_Part);
  types.clear();
  for (uint16_t type : listed)
    if (type < s_itemTypes && std::ranges::count(types, type) == 0) types.push_back(type);
}

void Cfg_Data::ListShops(XmlSettings& a) {
  a.Section("Tesk_RecruitHeroCfg", [&] {
    a.Clear(m_mapRecruitShopResetCoolDown, m_dictRecruitHeroResetPrice);
    // The maxima belong to the maps cleared above and are passed on by reference below. Resetting
    // them here keeps a maximum of an earlier reading from outliving its list.
    m_uiRecruitShopCoolDownMax = m_uiRecruitHeroResetPriceMax = 0;
    a.Children([&] {
      a.Section("cool_down", [&] {
        a.Attr("reset_daily", m_hrRecruitHeroResetCoolDownDaily, {.optional = true});
        ListCoolDowns(a, m_mapRecruitShopResetCoolDown, m_uiRecruitShopCoolDownMax);
      });
      a.Section("reset_prices", [&] { ListPrices(a, m_dictRecruitHeroResetPrice, m_uiRecruitHeroResetPriceMax); });
      a.Section("alert_switch", [&] {
        a.Attr("alert_hero_quality_reset", m_ustRecruitHeroAlertHeroQuality_Reset, 6);
        a.Attr("show_price_reset", m_bRecruitHeroShowPrice_Reset, {.flag = Form::Word});
      });
    });
  });
  a.Section("Tesk_RandomShopCfg", [&] {
    a.Clear(m_mapRandomShopTypeItemCount, m_mapRandomShopResetCoolDown, m_mapRandomShopResetPrice);
    m_uiRandomShopCoolDownMax = m_uiRandomShopResetPriceMax = 0;
    a.Children([&] {
      a.Section("random_types",
                [&] { a.Pairs("rand_type", "type", Repeat::Replace, XmlColumn("num", m_mapRandomShopTypeItemCount)); });
      a.Section("cool_down", [&] {
        a.Attr("reset_daily", m_hrRandomShopResetCoolDownDaily, {.optional = true});
        ListCoolDowns(a, m_mapRandomShopResetCoolDown, m_uiRandomShopCoolDownMax);
      });
      a.Section("reset_prices", [&] { ListPrices(a, m_mapRandomShopResetPrice, m_uiRandomShopResetPriceMax); });
      a.Section("alert_switch", [&] {
        // This list is cleared here and not with the maps above, so it keeps its types when the
        // section has no alert_switch.
        a.Clear(m_listRanRandomShopAlertItemType_Reset);
        a.Attr("alert_item_quality_reset", m_ustRandomShopAlertItemQuality_Reset, 6);
        a.Attr("show_price_reset", m_bRandomShopShowPrice_Reset, {.flag = Form::Word});
        ListAlertTypes(a, m_listRanRandomShopAlertItemType_Reset);
      });
    });
  });
}

int32_t Cfg_Data::GetAdsTaskID(int32_t type) const {
  // The test for a positive type comes first, because a negative one would turn into a huge number
  // in the cast. With three ids, type 3 reads place 2, while types 0 and 4 give 0.
  return type > 0 && static_cast<size_t>(type) <= m_lstAdsTaskID.size() ? m_lstAdsTaskID[type - 1] : 0;
}

uint32_t Cfg_Data::GetLotteryPrice(uint16_t count, bool repeat) const {
  // Only a listed number of draws has a price. With rows for 1 and 10, five draws give 0, which a
  // caller cannot tell from a row whose price is 0.
  return ValueOr(repeat ? m_dictLotteryItemRepeatPrice : m_dictLotteryItemPrice, count);
}

uint32_t Cfg_Data::GetLotteryTicket(uint16_t count, bool repeat) const {
  return ValueOr(repeat ? m_dictLotteryItemRepeatTicket : m_dictLotteryItemTicket, count);
}

// The file lists the digs by rising number; the last one reached counts. Number 0 stands for beyond the last.
const CXunbao_DigCfg* Cfg_Data::GetTeskXunBaoDigCfg(uint16_t digNumber) const {
  const CXunbao_DigCfg* reached = nullptr;
  for (const auto& [from, price] : m_mapTesk_XunBao_DigCfg) {
    // Stopping at the first row beyond the dig is right only while the rows rise. With rows from
    // 1, 5 and 10, dig 7 ends on the row from 5. Number 0 never stops the loop and so ends on the
    // row from 10. If the first row is from 2, dig 1 stops at once and the result is null.
    if (digNumber != 0 && from > digNumber) break;
    reached = &price;
  }
  return reached;
}

} // namespace orvane
