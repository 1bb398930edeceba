// What each card shows and gives.
#include "game/features/shops/monthly_cards.h"

#include "game/data/system_common.h"
#include "game/features/reply_row.h"
#include "game/features/shops/buy_vip_item.h"
#include "game/features/shops/shop_net.h"
#include "game/tables/recharge_tables.h"
#include "game/tables/text_ids/shops.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

namespace orvane {

enum class CardReward { Ready, NeedsBothCards, Claimed };

static CardReward RewardOfCards(const CMainRolePlayer& hero) {
  const int32_t claims = hero.GetCharVar(SystemCommon::Instance().nYueKaRewardTask);
  const bool hasBoth = hero.m_welfare.Vq_IsMonthlyCard(1) && hero.m_welfare.Vq_IsMonthlyCard(2);
  if (claims > 1) return CardReward::Claimed;
  return claims == 1 && !hasBoth ? CardReward::NeedsBothCards : CardReward::Ready;
}

static bool HasGift(const CMainRolePlayer& hero, int32_t card) {
  return hero.m_welfare.Vq_IsMonthlyCard(card) && !hero.m_welfare.Vq_ReceivedGiveBySameDay(card);
}

bool MonthlyCards::HasAlert() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero && (HasGift(*hero, 1) || HasGift(*hero, 2) || RewardOfCards(*hero) == CardReward::Ready);
}

static void UseCard(int32_t card) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  if (!hero->m_welfare.Vq_IsMonthlyCard(card)) return BuyVIPItem(CDiamondTable::GetDiamondPair(card));
  if (HasGift(*hero, card)) WZ_Net::Send_C_S_Tesk_Shops_MonthlyCardDayReceive(card);
}

static void ClaimRewardOfCards() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  switch (RewardOfCards(*hero)) {
  case CardReward::Ready: return void(SendValues<Msg_C_S_Req_YueKa_Reward>());
  case CardReward::NeedsBothCards: return Say(UICommon::GetString(eEnumType_YueKaRewar_NoVip));
  case CardReward::Claimed: return Say(UICommon::GetString(eEnumType_YueKaRewar_Claimed));
  }
}

void MonthlyCards::InitData() {
  for (int32_t i = 0; i < 2; i++) Button_MonthlyCard[i].OnClick([card = i + 1] { UseCard(card); });
  Button_VipReward.OnClick(ClaimRewardOfCards);
}

void MonthlyCards::Refresh() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  const Bound<Label>* const timesLeft[] = {&Label_Content_Card_1TimeLeft, &Label_Content_Card2_TimeLeft};
  for (int32_t i = 0; i < 2; i++) {
    const int32_t card = i + 1;
    const bool isActive = hero->m_welfare.Vq_IsMonthlyCard(card), canPress = !isActive || HasGift(*hero, card);
    Label_MonthlyCard[i]->SetText(UICommon::GetString(!isActive  ? eEnumType_WZ_MonthlyCard_1_ActivaNeed + i
                                                      : canPress ? eEnumType_GetReward
                                                                 : eEnumType_AlreadyGet));
    const int32_t days = hero->m_welfare.Vq_GetMonthlyCardRemainingDays(card);
    (*timesLeft[i])->SetText(isActive ? UICommon::GetString(eEnumType_WZ_MonthlyCard_LastDays, days) : "");
    const SceneObject* button = Button_MonthlyCard[i];
    if (SceneObject* ground = button ? button->Child("Sprite_BtnBg") : nullptr) ground->SetActive(canPress);
    UICommon::ShowAlert(Button_MonthlyCard[i], HasGift(*hero, card));
  }
  Sprite_VipRewardbg->SetSpriteName(RewardOfCards(*hero) == CardReward::Ready ? "VIP_Box1" : "VIP_Box2");
  Label_VipReward.SetActive(hero->GetCharVar(SystemCommon::Instance().nYueKaRewardTask) == 0);
}

} // namespace orvane
