// Using and throwing away items, gathering, and what becomes of a hero by that.
#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "engine/core/text.h"
#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/data/table_common.h"
#include "game/features/gathering/gather_window.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/profile/profile_window.h"
#include "game/features/reply_row.h"
#include "game/features/wz_net.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/ui/message_tips.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

namespace orvane {

// Requests

static const CItemCommon* FindItem(int32_t id) { return CItemDetail::GetTheItemDetail().GetItemByID(id); }

void WZ_Net::Send_C_S_Tesk_UseItem(int32_t ustItemID, int32_t ustCount, int64_t dwOnlyHeroID) {
  const CItemCommon* item = FindItem(ustItemID);
  if (!item) return;
  const int64_t missing = ustCount - CItemBag2::GetInstance().GetItemCount(static_cast<uint32_t>(ustItemID));
  if (missing > 0)
    return Say(UICommon::GetString(eEnumType_Missing) + std::string(item->strItemName) + "*" + std::to_string(missing));
  if (!GameHeroMgr::GetInstance().FindHero(dwOnlyHeroID))
    return DebugCustom::Log("Send_C_S_Tesk_UseItem dwOnlyHeroID not found");
  SendValues<Msg_C_S_Req_Tesk_UseItem>(dwOnlyHeroID, ustItemID, ustCount);
}

// What an elixir has given

// Kinds of results that an item's row names
enum { eResult_CountsTimes3 = 3, eResult_CountsTimes4 = 4, eResult_CountsTimes6 = 6, eResult_Silent = 8 };
enum { eResult_Breakthrough = 10, eResult_Escort = 11 };

static std::string ValueOf(const CItemCommon& item, uint16_t count) {
  switch (item.nAddResult_Type) {
  case eResult_CountsTimes3:
  case eResult_CountsTimes4:
  case eResult_CountsTimes6:
    return SignedAmount(Saturate<int32_t>(int64_t{item.nAddResult_Var} * count), item.nAddResult_VarType >= 100);
  case eResult_Breakthrough: return UICommon::GetString(Cfg_Data::Instance().GetBreachStringClientID(item.ustItemID));
  default: return SignedAmount(item.nAddResult_Var, item.nAddResult_VarType != 0);
  }
}

static std::string NameOf(const CItemCommon& item) {
  return item.nAddResult_Type == eResult_Breakthrough
             ? LogicCommon::GetItemColorName(item.ustItemID, item.ustLevel) + "[-]"
             : std::string(item.strItemName);
}

static void TellUse(const Msg_S_C_Ack_Tesk_UseItem& msg) {
  enum { Used, Fail, NoItem, NoHero, OftenEnough, Full, NotMainHero, LevelTooHigh };
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(msg.dwOnlyHeroID);
  const CItemCommon* item = FindItem(msg.ustItemID);
  if (!hero)
    return DebugCustom::Log(FormatText("Msg_S_C_Ack_Tesk_UseItem dwOnlyHeroID[{0}] not found", {msg.dwOnlyHeroID}));
  if (!item) return DebugCustom::Log(FormatText("Msg_S_C_Ack_Tesk_UseItem ItemID[{0}] not found", {msg.ustItemID}));
  if (!CHeroTable::GetHeroPair(hero->HeroID()))
    return DebugCustom::Log(FormatText("Msg_S_C_Ack_Tesk_UseItem CsvHeroID[{0}] not found", {hero->HeroID()}));
  if (item->nAddResult_Type == eResult_Silent) return;
  if (item->nAddResult_Type == eResult_Breakthrough && hero->m_HeroInfo.ustBreachMiJiID == 0)
    TellWindow(&WZ_GameMain_ProfileLogic::CloseElixirSelector);

  const bool escort = item->nAddResult_Type == eResult_Escort;
  const std::string heroName = hero->GetHeroName(), itemName = NameOf(*item);
  const std::string attribute(
      TableCommon::GetDanYaoArrName(static_cast<emDanYaoShowType>(item->nAddResult_Type), item->nAddResult_VarType));
  switch (msg.ustResult) {
  case Used:
    return Say(escort ? UICommon::GetString(eEnumType_WZ_YaBiao_Err21)
                      : UICommon::GetString(eEnumType_WZ_HeroUseDanYao_Tips, heroName, itemName, attribute,
                                            ValueOf(*item, msg.ustCount)));
  case OftenEnough:
    return Say(escort ? UICommon::GetString(eEnumType_WZ_YaBiao_Err20)
                      : UICommon::GetString(eEnumType_WZ_HeroUseDanYao_CountMax, heroName, itemName));
  case Full: return Say(UICommon::GetString(eEnumType_WZ_HeroUseDanYao_ValueFull, heroName, attribute));
  case NotMainHero: return Say(UICommon::GetString(eEnumType_WZ_Profile_AddEXP_Condition_Err1));
  case LevelTooHigh:
    return Say(UICommon::GetString(eEnumType_WZ_Profile_AddEXP_Condition_Err2,
                                   Cfg_Data::Instance().HeroLevel_Difference_Value));
  }
}

// Heroes

static void TakeHealth(const Msg_S_C_Ack_Tesk_HealthState& msg) {
  CHero* hero = GameHeroMgr::GetInstance().FindHero(msg.nOnlyHeroID);
  if (!hero) return DebugCustom::Log("Msg_S_C_Ack_Tesk_HealthState dwOnlyHeroID not found");
  const int64_t before = hero->GetFight();
  hero->m_HeroInfo.ustHealthState = msg.ustHealthState;
  hero->ReCalculateFighting();
  const int64_t gain = hero->GetFight() - before;
  if (hero->IsState(eHS_Fight) && gain != 0)
    MessageTipsLogic::Toast(UICommon::GetString(
        gain > 0 ? eEnumType_WZ_Fight_CalculateFighting_3 : eEnumType_WZ_Fight_CalculateFighting_4, std::abs(gain)));
  RedrawAll();
}

static void TakeFightValues(const Msg_S_C_Ack_Tesk_FightingLv2& msg) {
  CHero* hero = GameHeroMgr::GetInstance().FindHero(msg.lnHeroOnlyID);
  if (!hero) return;
  hero->m_HeroInfo.m_FightLV2 = msg.sFightLV2;
  hero->ReCalculateFighting();
  RedrawAll();
}

// Gathering and deleting

static void TakeGathered(const Msg_S_C_Ack_Tesk_Collect& msg) {
  static constexpr int32_t kWhyNot[] = {eEnumType_WZ_Collect_Faid, eEnumType_WZ_Collect_Faid_Pos,
                                        eEnumType_WZ_Collect_NoIndex};
  if (msg.ustResult != 0) {
    Say(UICommon::GetString(kWhyNot[msg.ustResult <= std::size(kWhyNot) ? msg.ustResult - 1 : 0]));
    return TellWindow(&WZ_NpcCollectLogic::CloseShowCollect);
  }
  OrderedMap<int32_t, int64_t> counts;
  for (const CCharItemOverview& item : msg.sGetItem)
    if (item.GetItemID() != 0 && item.GetItemCount() != 0) counts[item.GetItemID()] += item.GetItemCount();
  TellWindow(&WZ_NpcCollectLogic::ShowResult, msg.nCollectCsvID, counts);
}

static void DeleteItems(const Msg_S_C_Ack_Batch_Del_Items& msg) {
  CItemBag2& bag = CItemBag2::GetInstance();
  for (size_t i = 0; i < msg.n64ItemOnlyIDs_Success.size(); i++)
    if (msg.n64ItemOnlyIDs_Success[i] != 0 && msg.ustItemCounts_Success[i] != 0)
      bag.PopItem(bag.GetItemIndexByOnGUID(msg.n64ItemOnlyIDs_Success[i]), msg.ustItemCounts_Success[i]);
  RedrawShown(std::array{eUI_WZ_GameMain_Pack, eUI_WZ_GameMain_StoragePack});
  RedrawAll();
  Say(UICommon::GetString(eEnumType_BatchDelItemsTypeCount, msg.ustDelItemsTypeCount_Success));
}

void InstallItemUseReplies() {
  OnMessage<Msg_S_C_Ack_Tesk_UseItem>(TellUse);
  OnMessage<Msg_S_C_Ack_Tesk_HealthState>(TakeHealth);
  OnMessage<Msg_S_C_Ack_Tesk_FightingLv2>(TakeFightValues);
  OnMessage<Msg_S_C_Ack_Batch_Del_Items>(DeleteItems);
  OnMessage<Msg_S_C_Ack_Tesk_Collect>(TakeGathered);
}

} // namespace orvane
