#include "game/features/escort/other_carts.h"

#include "game/core/logic_common.h"
#include "game/data/system_common.h"
#include "game/data/task_count.h"
#include "game/features/escort/escort_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/reply_row.h"
#include "game/tables/event_tables.h"
#include "game/tables/text_ids/escort.h"
#include "game/ui/ui_common.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

#include <algorithm>
#include <ranges>

namespace orvane {

void OtherCarts::InitData() {
  EnemyInfo.SetActive(false);
  Item_JieBiao_BiaoChe8.SetActive(false);
  for (int i = 0; i < eWZ_YaBiao_Max; i++) {
    SceneObject* place = Item_JieBiao_BiaoChe[i];
    if (!place) continue;
    auto* cart = place->AddComponent<Item_JieBiaoInfoCtrl>();
    cart->Button_JieBiao.OnClick([this, cart] { JieBiaoCtrlClick(cart->m_BiaoCheInfo); });
    m_carts[static_cast<size_t>(i)] = cart;
  }
  Button_Refresh_BiaoChe.OnClick([] { WZ_Net::Send_Msg_C_S_Req_Tesk_ChongZhiQiangJieBiaoChe(); });
  Button_JieQuInfo.OnClick([this] {
    SendValues<Msg_C_S_Req_Tesk_BiaoChePlayerName>();
    const SceneObject* names = Label_BiaoCheHighQualityName;
    Label_BiaoCheHighQualityName.SetActive(names && !names->ActiveSelf());
  });
  Button_OK.OnClick([this] { Rob(); });
  Button_Escape.OnClick([this] { EnemyInfo.SetActive(false); });
  RefreshOtherBiaoChe();
}

void OtherCarts::Refresh() {
  const SystemCommon& rules = SystemCommon::Instance();
  Label_RefectCount->SetText(UICommon::GetString(
      eEnumType_WZ_YaBiao_Err19, CTaskCount::Instance().GetTaskCount(rules.m_nTaskid_jbsx), rules.m_nCount_jbsx));
  Label_JieBiao_FightPower->SetText(UICommon::GetString(
      eEnumType_WZ_YaBiao_Err18, LogicCommon::FormatCommonNumString(GameHeroMgr::GetInstance().GetBattleFightPower())));
}

void OtherCarts::RefreshOtherBiaoChe() {
  const auto& carts = Tesk_YaBiaoDataMgr::GetInstance().OtherBiaoChe;
  for (size_t i = 0; i < m_carts.size(); i++)
    if (m_carts[i]) m_carts[i]->InitInfo(carts[i]);
  Label_Nothing.SetActive(std::ranges::all_of(carts, &TESK_YaBiao::IsNull));
  Label_BiaoCheHighQualityName.SetActive(false);
  ShowNames();
}

// All who have one of the best carts, the latest first; beside the road only the first of them.
void OtherCarts::ShowNames() {
  std::string first, all;
  for (const std::string& name : Tesk_YaBiaoDataMgr::GetInstance().HighQualityNames | std::views::reverse) {
    if (name.empty()) continue;
    const std::string line = UICommon::GetString(eEnumType_WZ_YaBiao_Err23, name);
    if (first.empty()) first = line;
    all += line + "\n";
  }
  Label_JieQuInfo->SetText(first);
  Label_BiaoCheHighQualityName->SetText(all);
}

void Item_JieBiaoInfoCtrl::InitInfo(const TESK_YaBiao& info) {
  const CYaBiao_wzPair* cart = info.IsNull() ? nullptr : CYaBiao_wzTable::GetYaBiao_wzPair(info.nEscortQuality);
  m_BiaoCheInfo = info;
  Object().SetActive(cart != nullptr);
  BiaoChe_Texture_Effect.SetActive(false);
  Label_NameStatus->SetText(cart ? OwnerName(info.szCharName) : "");
  Label_NameQuality->SetText(cart ? CartName(*cart) : "");
  if (cart) Icon->SetSpriteName(cart->m_strIcon);
}

// --- Robbing one ---

void OtherCarts::JieBiaoCtrlClick(const TESK_YaBiao& cart) {
  const CYaBiao_wzPair* row = CYaBiao_wzTable::GetYaBiao_wzPair(cart.nEscortQuality);
  if (!row) return;
  m_target = cart;
  EnemyInfo.SetActive(true);
  int64_t power = 0;
  for (int place = 0; place < eCI_Battle_Max; place++) {
    CHero hero(cart.stHeroInfo.HeroInfo.Get(place));
    hero.ReCalculateFighting();
    power += hero.GetFight();
    Guards.ShowHero(place, {hero.HeroID(), hero.GetQuality(), hero.m_HeroInfo.sTianShu.byLevel});
  }
  Guards.ShowWeapon({cart.stHeroInfo.byWeaponID, cart.stHeroInfo.ustWeaponLevel, cart.stHeroInfo.byWeaponStar});
  Label_Name->SetText(OwnerName(cart.szCharName));
  Label_BJ_BiaoCheName->SetText(row->m_strName);
  Label_BJ_BiaoCheInfo->SetText(row->m_strQualityDesc);
  Label_BattleNum->SetText(LogicCommon::FormatCommonNumString(power));
}

void OtherCarts::Rob() {
  const SystemCommon& rules = SystemCommon::Instance();
  if (CTaskCount::Instance().GetTaskCount(rules.m_nTaskid_jb) >= rules.m_nCount_jb)
    return Say(UICommon::GetString(eEnumType_WZ_YaBiao_Err10));
  EnemyInfo.SetActive(false);
  WZ_Net::Send_Msg_C_S_Req_Tesk_QiangJie(m_target);
}

} // namespace orvane
