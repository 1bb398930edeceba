// What each tier shows, and how long they are sold.
#include "game/features/welfare/vip_window.h"

#include "game/core/logic_common.h"
#include "game/data/server_time.h"
#include "game/data/time_text.h"
#include "game/features/reply_row.h"
#include "game/features/welfare/vip_data.h"
#include "game/tables/recharge_tables.h"
#include "game/tables/text_ids/welfare.h"
#include "game/ui/captions.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"

namespace orvane {

void WZ_VipLogic::InitData() {
  for (const Bound<Button>* button : {&m_ui.Button_Close, &m_ui.Button_MaskClose})
    button->OnClick([this] { SetVisible(false); });
  for (int32_t i = 0; i < 3; i++) {
    const int32_t tier = WZ_VipData::c_tiers[static_cast<size_t>(i)];
    m_ui.Button_Vip[i].OnClick([tier] { WZ_VipData::GetInstance().ByVip(tier); });
    m_ui.Button_Draw[i].OnClick([tier] { WZ_VipData::ReqVIPReward(tier); });
    m_ui.Button_Receiving[i].OnClick([] { Say(UICommon::GetString(eEnumType_AlreadyReward)); });
  }
}

void WZ_VipLogic::Refeash() {
  SetVisible(true);
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  m_ui.Label_YuanBao->SetText(LogicCommon::FormatCommonNumString(hero ? hero->m_values.GetAllSliver() : 0));
  RefeashTime();
  for (int32_t i = 0; i < 3; i++) RefeashTier(i);
}

void WZ_VipLogic::RefeashTime() {
  const CServerTime& clock = CServerTime::Instance();
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const int64_t end = hero ? hero->m_welfare.GetTime(eType_LastSaveTime_ByVipTime) : 0;
  const TimeSpan left = clock.secondToDataTime(end) - clock.GetServerTime();
  m_bShow = clock.IsInitedTime() && left > TimeSpan();
  const std::string time =
      m_bShow ? FormatTimeSpan(left, UICommon::GetString(eEnumType_WZ_JiJin_DateFormat)) : std::string();
  m_ui.Label_ByTime->SetText(m_bShow ? UICommon::GetString(eEnumType_WZ_JiJin_ForTheRrestOf, time) : time);
}

void WZ_VipLogic::RefeashTier(int32_t place) {
  const int32_t level = WZ_VipData::c_tiers[static_cast<size_t>(place)];
  const CDiamondPair* tier = CDiamondTable::GetDiamondByVIPLevel(level);
  if (!tier) return;
  const bool isOwned = WZ_VipData::IsHaveVip(level), isClaimable = WZ_VipData::IsCanGetReward(level);
  m_ui.Entry_Vip[place].SetActive(m_bShow || isOwned);
  m_ui.Label_Name[place]->SetText(tier->m_strNameES);
  m_ui.Label_Desc[place]->SetText(tier->m_strDesc);
  m_ui.Label_Tips[place]->SetText(tier->m_strFirstReche_UITips);
  m_ui.Label_Tips[place].SetActive(!tier->m_strFirstReche_UITips.empty());
  m_ui.Label_Tips_xian[place].SetActive(!tier->m_strFirstReche_UITips.empty());
  SetButtonText(m_ui.Button_Vip[place], tier->m_strRMB);
  m_ui.Button_Vip[place].SetActive(!isOwned);
  m_ui.Button_Draw[place].SetActive(isOwned && isClaimable);
  m_ui.Button_Receiving[place].SetActive(isOwned && !isClaimable);
}

} // namespace orvane
