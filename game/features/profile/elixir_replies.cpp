// What an elixir has given.
#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "engine/core/text.h"
#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/profile/profile_window.h"
#include "game/features/reply_row.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/escort.h"
#include "game/tables/text_ids/items.h"
#include "game/tables/text_ids/profile.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/world_replies.h"

namespace orvane {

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
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(msg.ustItemID);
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

void InstallElixirReplies() { OnMessage<Msg_S_C_Ack_Tesk_UseItem>(TellUse); }

} // namespace orvane
