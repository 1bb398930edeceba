// Which levels have paid, and buying the fund.
#include "game/features/welfare/growth_fund.h"

#include "game/features/heroes/hero_roster.h"
#include "game/features/reply_row.h"
#include "game/features/shops/buy_vip_item.h"
#include "game/tables/recharge_tables.h"
#include "game/tables/text_ids/welfare.h"
#include "game/ui/captions.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

namespace orvane {

static constexpr int32_t kFundProduct = 9;

static bool IsBought() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero && hero->m_welfare.Vq_IsChengZhangJiJinVip();
}

static int32_t MainLevel() {
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  return hero ? hero->GetLevel() : 0;
}

static bool IsClaimed(const CChengZhangJiJin_wzPair& row) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero && hero->GetCharVar(row.m_nCharVarID) > 0;
}

void GrowthFundPage::InitData() {
  Button_JiJin_Buy.OnClick([] {
    if (!IsBought()) BuyVIPItem(CDiamondTable::GetDiamondPair(kFundProduct));
  });
  JiJin_Grid.OnCreate([](JiJin_ItemCtrl& row) {
    row.Button_Get.OnClick([&row] {
      if (!IsBought()) return Say(UICommon::GetString(eEnumType_WZ_JiJin_NotActivect));
      SendValues<Msg_C_S_Req_Tesk_ChengZhang_JiJin_Claim>(row.CZID);
    });
  });
}

void GrowthFundPage::Refresh() {
  NotVip.SetActive(!IsBought());
  IsVip.SetActive(IsBought());
  if (const CDiamondPair* product = CDiamondTable::GetDiamondPair(kFundProduct))
    SetButtonText(Button_JiJin_Buy, product->m_strRMB);
  const auto rows = CChengZhangJiJin_wzTable::Rows();
  JiJin_Grid.Fill(rows.size(), [&, level = MainLevel()](JiJin_ItemCtrl& row, size_t i) {
    const CChengZhangJiJin_wzPair& pay = rows[i];
    const bool isClaimed = IsClaimed(pay), isReached = level >= pay.m_nMainLevel;
    row.CZID = pay.m_nCZID;
    SetSlotName(row.Item, UICommon::GetString(eEnumType_WZ_xxYuanBao, pay.m_nGiveYuanBao));
    row.Label_ItemDescripts->SetText(UICommon::GetString(eEnumType_WZ_JiJin_NeedLevelClaim, pay.m_nMainLevel));
    row.Sprite_HasGet.SetActive(isClaimed);
    row.Button_Get.SetActive(!isClaimed && isReached);
    row.Button_NotDone.SetActive(!isClaimed && !isReached);
  });
}

bool GrowthFundPage::HasAlert() {
  const int32_t level = MainLevel();
  if (level == 0 || !IsBought()) return false;
  for (const CChengZhangJiJin_wzPair& row : CChengZhangJiJin_wzTable::Rows())
    if (row.m_nMainLevel <= level && !IsClaimed(row)) return true;
  return false;
}

} // namespace orvane
