// Choosing a weapon, composing it from fragments, and taking it into battle or out.
#include "game/features/weapons/weapon_list_page.h"

#include "game/data/system_common.h"
#include "game/data/table_common.h"
#include "game/features/weapons/weapon_data.h"
#include "game/tables/weapon_tables.h"
#include "game/ui/message_tips.h"
#include "game/ui/order_name.h"
#include "game/ui/ui_common.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

namespace orvane {

static int32_t NeededFragments(const CWeaponPair& weapon) {
  return SystemCommon::Instance().GetWeaponNeedDebris(weapon.m_nQuality);
}

void WeaponListPage::InitData() {
  Panel_TotalPro.SetActive(false);
  Grid_WeaponList.OnCreate([this](Entry_WeaponIemCtrl& row) {
    row.OnClick([this, &row] {
      m_selected = row.WeaponID;
      RefreshSelWeapon();
    });
  });
  Button_UnLock.OnClick([this] { Compose(); });
  Button_UpBattle.OnClick([this] { ChangeBattle(true); });
  Button_DownBattle.OnClick([this] { ChangeBattle(false); });
  Button_WeaponTotalPro.OnClick([this] { RefreshTotalPro(); });
  Button_CloseTotalPro.OnClick([this] { Panel_TotalPro.SetActive(false); });
}

int32_t WeaponListPage::Selected() const {
  if (m_selected > 0) return m_selected;
  const int32_t inBattle = GetWeaponData().bySelectID;
  return inBattle > 0 ? inBattle : 1;
}

void WeaponListPage::Refresh(bool resetScroll) {
  const int32_t inBattle = GetWeaponData().bySelectID;
  const auto weapons = CWeaponTable::Rows();
  Grid_WeaponList.Fill(weapons.size(),
                       [&](Entry_WeaponIemCtrl& row, size_t i) { row.UpdateInfo(weapons[i], inBattle); });
  if (resetScroll) UICommon::ResetPosition_ScrollViewInParent(Grid_WeaponList.GetObject());
  RefreshSelWeapon();
}

// The grid stands in the order of the names: those that can be composed, the one in battle, the others that he owns,
// the rest; among them the best first.
static std::string SortName(const CWeaponPair& weapon, const SWeaponTemplate& state, bool isInBattle) {
  const bool canCompose = state.IsNull() && state.nDebris >= NeededFragments(weapon);
  const char group = canCompose ? 'a' : isInBattle ? 'b' : state.IsActivate() ? 'c' : 'd';
  return OrderName(group, 1000 - weapon.m_nID - 100 * weapon.m_nQuality);
}

void Entry_WeaponIemCtrl::UpdateInfo(const CWeaponPair& weapon, int32_t inBattle) {
  const SWeaponTemplate state = GetWeaponTemplateByID(weapon.m_nID);
  const bool isInBattle = weapon.m_nID == inBattle;
  WeaponID = weapon.m_nID;
  Object().SetName(SortName(weapon, state, isInBattle));
  base_icon->SetSpriteName(weapon.m_strIcon);
  base_qa->SetSpriteName("Icon_" + std::to_string(weapon.m_nQuality));
  Sprite_UpBattle.SetActive(isInBattle);
  grid_starlv.SetActive(state.byStar != 0);
  UICommon::SetWeaponStar(grid_starlv, state.byStar);
  base_lv.SetActive(state.IsActivate());
  base_lv->SetText(std::to_string(state.ustLevel));
  base_lock.SetActive(state.IsNull());
}

void WeaponListPage::RefreshSelWeapon() {
  const CWeaponPair* weapon = CWeaponTable::GetWeaponPair(Selected());
  if (!weapon) return;
  const SWeaponTemplate state = GetWeaponTemplateByID(weapon->m_nID);
  const bool isOwned = state.IsActivate(), isInBattle = GetWeaponData().bySelectID == weapon->m_nID;
  Label_WeaponName->SetText(UICommon::QualityColorString(weapon->m_nQuality) + weapon->m_strName);
  Label_CompositeNeedDebris.SetActive(!isOwned);
  Label_CompositeNeedDebris->SetText(std::to_string(state.nDebris) + "/" + std::to_string(NeededFragments(*weapon)));
  Sprite_DebrisBg.SetActive(!isOwned);
  Sprite_DebrisBg->SetSpriteName(weapon->m_strIcon + "a");
  Grid_WeaponStarlv.SetActive(isOwned);
  UICommon::SetWeaponStar(Grid_WeaponStarlv, state.byStar);
  Button_UpBattle.SetActive(isOwned && !isInBattle);
  Button_DownBattle.SetActive(isOwned && isInBattle);
  Button_UnLock.SetActive(!isOwned);
  Button_WeaponInfo.SetActive(isOwned);
  for (const Entry_WeaponIemCtrl* row : Panel_Info->GetComponentsBelow<Entry_WeaponIemCtrl>())
    row->base_Sel.SetActive(row->WeaponID == weapon->m_nID);
  Sprite_WeaponIcon->Show(weapon->m_nResID);
  Skill.Show(*weapon);
}

void WeaponListPage::ShowUnlocked(int32_t weapon) {
  if (!Panel_Info->ActiveInHierarchy()) return;
  for (const Entry_WeaponIemCtrl* row : Panel_Info->GetComponentsBelow<Entry_WeaponIemCtrl>())
    if (row->WeaponID == weapon) row->Texture_UnLock->Restart();
}

void WeaponListPage::RefreshTotalPro() {
  Panel_TotalPro.SetActive(true);
  std::string text;
  for (const auto& [type, value] : GetWeaponFightPro(GetWeaponData(), false))
    if (value > 0) text += TableCommon::GetFightAttriTitle(type) + " " + std::to_string(value) + " \n";
  Label_TotalProInfo->SetText(text);
}

void WeaponListPage::Compose() {
  const CWeaponPair* weapon = CWeaponTable::GetWeaponPair(Selected());
  const SWeaponTemplate state = GetWeaponTemplateByID(Selected());
  if (!weapon || state.IsActivate()) return;
  if (state.nDebris < NeededFragments(*weapon)) return MessageTipsLogic::Toast("碎片不足！");
  SendValues<Msg_C_S_Req_WeaponTemplate>(WeaponTemplate_Composite, weapon->m_nID, 0);
}

void WeaponListPage::ChangeBattle(bool joins) {
  const int32_t weapon = Selected();
  if (!CWeaponTable::GetWeaponPair(weapon) || GetWeaponTemplateByID(weapon).IsNull()) return;
  if ((GetWeaponData().bySelectID == weapon) == joins)
    return MessageTipsLogic::Toast(joins ? "已经上阵中！" : "已经不在阵容中！");
  SendValues<Msg_C_S_Req_WeaponTemplate>(joins ? WeaponTemplate_UpBattle : WeaponTemplate_DownBattle, weapon, 0);
}

} // namespace orvane
