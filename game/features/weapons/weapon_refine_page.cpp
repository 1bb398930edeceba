// Showing and locking a weapon's entries, and asking for new ones.
#include "game/features/weapons/weapon_refine_page.h"

#include "game/core/decimals.h"
#include "game/data/system_common.h"
#include "game/data/table_common.h"
#include "game/features/items/costs.h"
#include "game/features/weapons/weapon_data.h"
#include "game/features/weapons/weapon_net.h"
#include "game/tables/text_ids/weapons.h"
#include "game/tables/weapon_tables.h"
#include "game/ui/message_tips.h"
#include "game/ui/question.h"
#include "game/ui/ui_common.h"
#include "game/world/update_types.h"

#include <algorithm>

namespace orvane {

static int32_t GradeOf(const SWeaponPro& entry) {
  return SystemCommon::Instance().GetWeaponEntryRandHp(entry.nAddProHp);
}

void WeaponRefinePage::InitData() {
  Grid_EntryList.OnCreate([this](Entry_ProItemCtrl& row) {
    row.Button_Lock.OnClick([this, &row] { SetEntryLock(row, true); });
    row.Button_Unlock.OnClick([this, &row] { SetEntryLock(row, false); });
  });
  Button_WeaponEntry.OnClick([this] { Refine(); });
}

int32_t WeaponRefinePage::EntryCount() const {
  const CWeaponPair* weapon = CWeaponTable::GetWeaponPair(m_weapon);
  return weapon ? SystemCommon::Instance().GetWeaponEntryByQuality(weapon->m_nQuality) : 0;
}

void WeaponRefinePage::Refresh(int32_t weapon) {
  m_weapon = weapon;
  if (!CWeaponTable::GetWeaponPair(weapon)) return;
  Label_Entry_Material->SetText(HaveAndNeedInOneColour(HeldMaterial(TYPE_CharAttr_ShenBingXiLianShi),
                                                       SystemCommon::Instance().m_nWeaponRefinedNeedCount));
  ShowLockCount();
  UICommon::ResetPosition_ScrollViewInParent(Grid_Material);

  const SWeaponTemplate state = GetWeaponTemplateByID(weapon);
  std::vector<size_t> drawn;
  for (size_t i = 0; i < state.sWeaponPro.size(); i++)
    if (!state.sWeaponPro[i].IsNull()) drawn.push_back(i);
  Grid_EntryList.Fill(drawn.size(), [&](Entry_ProItemCtrl& row, size_t i) {
    row.Index = drawn[i];
    row.ShowProInfo(state.sWeaponPro[row.Index], m_locks[row.Index] != 0);
  });
  Label_NoEntries.SetActive(drawn.empty());
}

void Entry_ProItemCtrl::ShowProInfo(const SWeaponPro& entry, bool isLocked) {
  const Color color = CColor_Configure::Instance().getColorex(CC_CHATCHN_HYPER_QUALITY_0 + GradeOf(entry));
  const auto show = [&](const Bound<Label>& label, const std::string& text) {
    label->SetText("+" + text);
    label->SetColor(color);
  };
  const auto percentage = [](int32_t value) { return Decimals(static_cast<float>(value) / 100, 2) + "%"; };
  show(Label_HpVar, std::to_string(entry.nAddProHp));
  Label_Type1->SetText(TableCommon::GetFightAttriTitle(entry.byAddProType1));
  show(Label_Type1Var, percentage(entry.nAddPro1));
  Label_Type2->SetText(TableCommon::GetFightAttriTitle(entry.byAddProType2));
  show(Label_Type2Var, percentage(entry.nAddPro2));
  ShowLock(isLocked);
}

void Entry_ProItemCtrl::ShowLock(bool isLocked) {
  Button_Lock.SetActive(!isLocked);
  Button_Unlock.SetActive(isLocked);
}

void WeaponRefinePage::SetEntryLock(Entry_ProItemCtrl& row, bool locks) {
  const int64_t most = std::max(EntryCount() - 2, 0); // two are always drawn anew
  if (locks && std::ranges::count(m_locks, 1) >= most)
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_Weapon_Lock_Title, most));
  m_locks[row.Index] = locks;
  row.ShowLock(locks);
  ShowLockCount();
}

void WeaponRefinePage::ShowLockCount() {
  const int64_t locked = std::ranges::count(m_locks, 1);
  Label_Entry_LockMaterial.SetActive(locked > 0);
  Label_Entry_LockMaterial->SetText(HaveAndNeedInOneColour(HeldMaterial(TYPE_CharAttr_ShenBingLianJing), locked));
  Label_EntryLockCount->SetText(std::to_string(locked) + "/" + std::to_string(EntryCount()));
  RepositionRows(Grid_Material);
}

void WeaponRefinePage::Refine() {
  if (!CWeaponTable::GetWeaponPair(m_weapon)) return;
  if (HeldMaterial(TYPE_CharAttr_ShenBingXiLianShi) < SystemCommon::Instance().m_nWeaponRefinedNeedCount ||
      HeldMaterial(TYPE_CharAttr_ShenBingLianJing) < std::ranges::count(m_locks, 1))
    return MessageTipsLogic::Toast("消耗道具不足！");
  const auto send = [this] { WZ_Net::Send_Msg_C_S_ReqWeapon_Refined(m_weapon, m_locks); };

  constexpr int32_t kLastCommonGrade = 5;
  const SWeaponTemplate state = GetWeaponTemplateByID(m_weapon);
  bool losesRare = false;
  for (size_t i = 0; i < m_locks.size(); i++)
    losesRare |= !state.sWeaponPro[i].IsNull() && GradeOf(state.sWeaponPro[i]) > kLastCommonGrade && !m_locks[i];
  if (!losesRare) return send();
  AskWhether(UICommon::GetString(eEnumType_WZ_Weapon_ResetEntry), send);
}

} // namespace orvane
