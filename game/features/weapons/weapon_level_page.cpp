// Showing a weapon's level, and asking for the next one.
#include "game/features/weapons/weapon_level_page.h"

#include "game/data/system_common.h"
#include "game/features/items/costs.h"
#include "game/features/weapons/weapon_data.h"
#include "game/tables/text_ids/weapons.h"
#include "game/tables/weapon_tables.h"
#include "game/ui/message_tips.h"
#include "game/ui/question.h"
#include "game/ui/ui_common.h"
#include "game/world/update_types.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

namespace orvane {

void WeaponLevelPage::InitData() {
  Panel_UpLevelEnergy.SetActive(false);
  Button_UpLevel.OnClick([this] { SendValues<Msg_C_S_Req_WeaponTemplate>(WeaponTemplate_UpLevel, m_weapon, 0); });
  Button_Reset.OnClick([this] { Rebirth(); });
  Button_HuiNengInfo.OnClick([this] { Refresh_Energy(); });
  Button_CloseUpLevelEnergy.OnClick([this] { Panel_UpLevelEnergy.SetActive(false); });
}

void WeaponLevelPage::Refresh(int32_t weapon) {
  constexpr int32_t kHighest = 200;
  m_weapon = weapon;
  const SWeaponTemplate state = GetWeaponTemplateByID(weapon);
  const CWeaponPair* row = CWeaponTable::GetWeaponPair(weapon);
  const CWeaponLevelPair* level = CWeaponLevelTable::GetWeaponLevelPair(state.ustLevel);
  if (!row || !level) return;
  const int32_t quality = row->m_nQuality;
  Label_UpLevel_WeaponName->SetText(UICommon::QualityColorString(quality) + row->m_strName);
  Label_UpLevel_WeaponLevel->SetText(std::to_string(state.ustLevel) + "级");
  Label_UpLevel_Att->SetText(std::to_string(level->GetBaseProAttByQuality(quality)));
  Label_UpLevel_Def->SetText(std::to_string(level->GetBaseProDefByQuality(quality)));

  const SystemCommon& settings = SystemCommon::Instance();
  const int32_t nextEnergy = settings.GetWeaponLevelNextEnergyByLevel(state.ustLevel);
  const bool canRise = state.ustLevel < kHighest;
  Label_UpLevel_CurHuiNeng->SetText(std::to_string(settings.GetWeaponLevelEnergyByLevel(state.ustLevel)));
  Label_UpLevel_NextHuiNeng.SetActive(canRise && nextEnergy >= 0);
  Label_UpLevel_NextHuiNeng->SetText(std::to_string(nextEnergy));
  Label_UpLevel_JingTie.SetActive(canRise);
  Label_UpLevel_JingTie->SetText(HaveAndNeedInOneColour(HeldMaterial(TYPE_CharAttr_ShenBingJingTie),
                                                        level->GetLevelUpNeedCountByQuality(quality)));
  Button_UpLevel.SetActive(canRise);
  UICommon::SetWeaponStar(Grid_UpLevel_WeaponStarlv, state.byStar);
  Sprite_UpLevel_WeaponIcon->Show(row->m_nResID);
  Skill.Show(*row);
}

// Back to the first level; the iron comes back, too.
void WeaponLevelPage::Rebirth() {
  if (!CWeaponTable::GetWeaponPair(m_weapon)) return;
  if (GetWeaponTemplateByID(m_weapon).ustLevel <= 1)
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_Weapon_Rebirth_Notlevel));
  AskWhether(UICommon::GetString(eEnumType_WZ_Weapon_Rebirth),
             [weapon = m_weapon] { SendValues<Msg_C_S_Req_WeaponTemplate>(WeaponTemplate_Rebirth, weapon, 0); });
}

void WeaponLevelPage::ShowRaised(int32_t weapon) {
  if (weapon == m_weapon && Panel_UpLevel->ActiveInHierarchy()) Texture_Weapon_UpLv->Restart();
}

void WeaponLevelPage::Refresh_Energy() {
  Panel_UpLevelEnergy.SetActive(true);
  const int32_t level = GetWeaponTemplateByID(m_weapon).ustLevel;
  const auto& tiers = SystemCommon::Instance().m_mapWeaponLevelEnergyCfg;
  auto next = tiers.begin();
  Grid_UpLevelEnergyList.Fill(tiers.size(), [&](Entry_UpLevelEnergyCtrl& row, size_t) {
    const SWeaponLevelEnergy& tier = next++->second;
    constexpr Color kPassed{1, 1, 1, 1}, kPresent{0, 1, 0, 1};
    const Color color = tier.nMax < level   ? kPassed
                        : level < tier.nMin ? CColor_Configure::Instance().getColorex(CC_NotMeet_Color)
                                            : kPresent;
    row.base_id->SetText(tier.strTitle);
    row.base_desc->SetText(tier.strDesc);
    row.base_id->SetColor(color);
    row.base_desc->SetColor(color);
  });
  UICommon::ResetPosition_ScrollViewInParent(Grid_UpLevelEnergyList.GetObject());
}

} // namespace orvane
