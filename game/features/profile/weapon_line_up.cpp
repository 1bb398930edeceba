// Showing the player's divine weapons, and asking for another one.
#include "game/features/profile/weapon_line_up.h"

#include "game/features/profile/formation_window.h"
#include "game/features/weapons/weapon_data.h"
#include "game/tables/feature_table.h"
#include "game/tables/weapon_tables.h"
#include "game/ui/message_tips.h"
#include "game/ui/system_unlock.h"
#include "game/ui/ui_common.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

#include <algorithm>
#include <tuple>

namespace orvane {

void WeaponLineUp::InitData() {
  Close();
  m_ui.Weapon.OnClick([this] {
    m_ui.Panel_Weapon.SetActive(true);
    RefreshWeaponList();
  });
  m_ui.Button_WeaponClose.OnClick([this] { Close(); });
  m_ui.Grid_WeaponList.OnCreate([](Item_WeaponInfoCtrl& row) {
    const auto ask = [&row](enumWeaponTemplateType what) {
      const int32_t chosen = GetWeaponData().bySelectID, weapon = row.WeaponID;
      const bool leaves = what == WeaponTemplate_DownBattle;
      if ((chosen == weapon) != leaves) return MessageTipsLogic::Toast(leaves ? "已经不在阵容中！" : "已经上阵中！");
      const bool replaces = what == WeaponTemplate_Exchange;
      SendValues<Msg_C_S_Req_WeaponTemplate>(what, replaces ? chosen : weapon, replaces ? weapon : 0);
    };
    row.Button_UpBattle.OnClick([ask] { ask(WeaponTemplate_UpBattle); });
    row.Button_DownBattle.OnClick([ask] { ask(WeaponTemplate_DownBattle); });
    row.Button_Exchange.OnClick([ask] { ask(WeaponTemplate_Exchange); });
  });
}

void WeaponLineUp::Close() { m_ui.Panel_Weapon.SetActive(false); }

void WeaponLineUp::Refresh() {
  RefreshWeapon();
  const SceneObject* panel = m_ui.Panel_Weapon;
  if (panel && panel->ActiveSelf()) RefreshWeaponList();
}

void WeaponLineUp::RefreshWeapon() {
  const bool isOpen = CheckSystemUnlocked(eOpenType_Weapon);
  m_ui.Weapon.SetActive(isOpen);
  if (!isOpen) return;
  const SWeaponData data = GetWeaponData();
  const SWeaponTemplate weapon = data.GetWeaponTemplateByIndex(data.bySelectID - 1);
  const CWeaponPair* row = data.bySelectID ? CWeaponTable::GetWeaponPair(data.bySelectID) : nullptr;
  m_ui.Weapon_Add.SetActive(data.bySelectID == 0);
  if (const auto* atlases = IconAtlasLogic::GetInstance())
    atlases->SetSpriteInfo(m_ui.Weapon_Icon.Get(), row ? row->m_strIcon : "", eShowType_Item, false);
  m_ui.Weapon_Quality->SetSpriteName("Icon_" + std::to_string(row ? row->m_nQuality : 1));
  m_ui.Label_WeaponLv.SetActive(weapon.IsActivate());
  m_ui.Label_WeaponLv->SetText(std::to_string(weapon.ustLevel));
  m_ui.Grid_WeaponStarlv.SetActive(weapon.IsActivate());
  UICommon::SetWeaponStar(m_ui.Grid_WeaponStarlv, weapon.byStar);
}

void WeaponLineUp::RefreshWeaponList() {
  const SWeaponData data = GetWeaponData();
  std::vector<const CWeaponPair*> rows; // of those that he has: the chosen one first, then the best
  for (const CWeaponPair& row : CWeaponTable::Rows())
    if (data.GetWeaponTemplateByIndex(row.m_nID - 1).IsActivate()) rows.push_back(&row);
  std::ranges::stable_sort(rows, std::greater(), [&](const CWeaponPair* row) {
    return std::tuple(row->m_nID == data.bySelectID, row->m_nQuality, row->m_nID);
  });
  m_ui.Grid_WeaponList.Fill(rows.size(), [&](Item_WeaponInfoCtrl& row, size_t i) {
    const CWeaponPair& kind = *rows[i];
    const SWeaponTemplate weapon = data.GetWeaponTemplateByIndex(kind.m_nID - 1);
    const bool isChosen = kind.m_nID == data.bySelectID;
    row.WeaponID = kind.m_nID;
    UICommon::SetItemBaseIcon(&row.Object(), kind.m_strIcon, kind.m_nQuality, eShowType_Item);
    row.Label_Name->SetText(UICommon::QualityColorString(kind.m_nQuality) + kind.m_strName +
                            "  Lv:" + std::to_string(weapon.ustLevel));
    row.Sprite_UpBattle.SetActive(isChosen);
    row.Grid_WeaponStarlv.SetActive(weapon.byStar != 0);
    UICommon::SetWeaponStar(row.Grid_WeaponStarlv, weapon.byStar);
    row.Button_UpBattle.SetActive(data.bySelectID == 0);
    row.Button_DownBattle.SetActive(isChosen);
    row.Button_Exchange.SetActive(!isChosen && data.bySelectID != 0);
  });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_WeaponList.GetObject());
}

} // namespace orvane
