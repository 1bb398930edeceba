// What a pack shows and asks for.
#include "game/features/shops/discount_pack.h"

#include "engine/core/number.h"
#include "game/data/server_time.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_tips.h"
#include "game/features/shops/buy_vip_item.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/shops.h"
#include "game/ui/captions.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

// The end is kept with the hero's save, so that each offer lasts only once.
int64_t PackSecondsLeft(const CDiscount_wzPair& pack) {
  CMainRolePlayer* player = CMainRolePlayer::Get();
  if (!player || !CServerTime::Instance().IsInitedTime()) return 0;
  const int64_t now = CServerTime::Instance().GetNowTime();
  std::string& saved = player->m_save->GetCharInfo().m_otherinfo.m_dictDiscountTime[pack.m_nID];
  const auto end = ParseNumber<int64_t>(saved);
  if (!end) saved = std::to_string(now + pack.m_nEffectiveTime);
  return end.value_or(now + pack.m_nEffectiveTime) - now;
}

static bool HasFreePackIf(const std::function<bool(const CDiscount_wzPair&)>& fits) {
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  return hero && std::ranges::any_of(CDiscount_wzTable::GetBuckshee(), [&](const CDiscount_wzPair* pack) {
           return fits(*pack) && pack->IsUnlockLv(hero->GetLevel()) && !pack->IsBuy();
         });
}

bool HasFreePack() {
  return HasFreePackIf([](const CDiscount_wzPair&) { return true; });
}
bool HasFreePack(PackType type) {
  return HasFreePackIf([type](const CDiscount_wzPair& pack) { return pack.m_nShowType == type; });
}

// The third thing in it may be another one for each sect.
static ProfessionItem ContentOf(const CDiscount_wzPair& pack, size_t place) {
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  if (place < 2 || pack.ustItemIDs[place] != 0 || !hero || pack.m_mapProfessionItem.empty())
    return {pack.ustItemIDs[place], Saturate<int32_t>(pack.ustItemCounts[place])};
  const ProfessionItem* ofSect = pack.m_mapProfessionItem.Find(hero->m_HeroInfo.ustCamp);
  return ofSect ? *ofSect : ProfessionItem();
}

static std::string PriceOf(const CDiscount_wzPair& pack) {
  if (const CDiamondPair* product = CDiamondTable::GetDiamondPair(pack.m_nDiamondID)) return product->m_strRMB;
  if (pack.m_nSilver > 0) return std::to_string(pack.m_nSilver) + UICommon::GetString(eEnumType_Silver);
  return UICommon::GetString(eEnumType_GetReward);
}

void Discount_BerItemCtrl::SetDiscountItemInfo(const CDiscount_wzPair& pack) {
  const CItemDetail& items = CItemDetail::GetTheItemDetail();
  DiscountCsvID = pack.m_nID;
  if (items.GetItemByID(pack.m_nGetIten))
    UICommon::SetItemBaseIcon(Item, static_cast<uint16_t>(pack.m_nGetIten),
                              {.eMeetColor = eType_MeetSet1, .bShowItemName = true});
  else
    UICommon::ClearItemIcon(Item, false, false);
  size_t place = 0;
  for (const Bound<SceneObject>* slot : {&Item1, &Item2, &Item3}) {
    const ProfessionItem content = ContentOf(pack, place);
    const CItemCommon* item = items.GetItemByID(content.nItemID);
    contents[place++] = item ? item->ustItemID : 0;
    slot->SetActive(item);
    if (item)
      UICommon::SetItemBaseIcon(*slot, item->ustItemID,
                                {.nQuality = item->ustLevel,
                                 .nCount = content.nItemCount,
                                 .bIsShowCount = true,
                                 .eMeetColor = eType_MeetSet1});
  }

  const bool isOnSale = !pack.IsBuy(), isForLevel = pack.m_nShowType == LevelPack;
  Label_FirstBerDoubleTag.SetActive(!isForLevel && isOnSale);
  Label_FirstBerDoubleTag->SetText(
      UICommon::GetString(eEnumType_WZ_Discount_Tips1, pack.m_nCount - pack.TimesBought()));
  Label_EndTime.SetActive(isForLevel);
  Sprite_ShouQin.SetActive(!isOnSale);
  Button_Buy.SetActive(isOnSale);
  ShowName.SetActive(isOnSale);
  ShowName->SetText(pack.m_strShowName);
  SetButtonText(Button_Buy, PriceOf(pack));
  if (isForLevel) ShowTimeLeft(PackSecondsLeft(pack));
}

void Discount_BerItemCtrl::ShowTimeLeft(int64_t seconds) {
  Object().SetActive(seconds > 0);
  const int64_t hours = seconds / 3600, minutes = seconds / 60 % 60;
  Label_EndTime->SetText(hours > 0     ? UICommon::GetString(eEnumType_WZ_Time_Hour, hours, minutes, seconds % 60)
                         : minutes > 0 ? UICommon::GetString(eEnumType_WZ_Time_Minute, minutes, seconds % 60)
                                       : UICommon::GetString(eEnumType_WZ_Time_Second, seconds));
}

static void BuyPack(int32_t id) {
  const CDiscount_wzPair* pack = CDiscount_wzTable::GetDiscount_wzPair(id);
  if (!pack) return;
  if (pack->IsBuy()) return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_Discount_Tips3));
  SendValues<Msg_C_S_Req_Tesk_Discount>(id);
  BuyVIPItem(CDiamondTable::GetDiamondPair(pack->m_nDiamondID));
}

void SellPack(Discount_BerItemCtrl& row) {
  row.Button_Buy.OnClick([&row] { BuyPack(row.DiscountCsvID); });
  size_t place = 0;
  for (const Bound<SceneObject>* slot : {&row.Item1, &row.Item2, &row.Item3}) {
    slot->OnClick([&row, place] { ShowItemInfo({.itemId = row.contents[place]}); });
    place++;
  }
}

} // namespace orvane
