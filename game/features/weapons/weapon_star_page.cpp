// Showing a weapon's stars, and asking for the next step.
#include "game/features/weapons/weapon_star_page.h"

#include "game/data/table_common.h"
#include "game/features/items/costs.h"
#include "game/features/weapons/weapon_data.h"
#include "game/tables/weapon_tables.h"
#include "game/ui/ui_common.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

static const CWeaponStarPair* FindStep(int32_t weapon, int32_t step) {
  return CWeaponStarTable::GetWeaponStarByIDAndStar(static_cast<uint8_t>(weapon), static_cast<uint8_t>(step));
}

static std::string TotalEffects(const CWeaponStarPair* step) {
  std::string text;
  if (step)
    for (const AttributeEffect& effect : step->m_lstTotalEffect) text += TableCommon::GetEffectTextFmt1(effect) + "\n";
  return text;
}

void WeaponStarPage::InitData() {
  Panel_UpStarTotalPro.SetActive(false);
  Button_UpStarLevel.OnClick([this] { SendValues<Msg_C_S_Req_WeaponTemplate>(WeaponTemplate_UpStar, m_weapon, 0); });
  Button_UpStarTotalPro.OnClick([this] { RefreshUpStarTotalPro(); });
  Button_CloseUpStarTotalPro.OnClick([this] { Panel_UpStarTotalPro.SetActive(false); });
}

void WeaponStarPage::Refresh(int32_t weapon) {
  m_weapon = weapon;
  const SWeaponTemplate state = GetWeaponTemplateByID(weapon);
  const CWeaponPair* row = CWeaponTable::GetWeaponPair(weapon);
  const bool canRise = state.byStar < kHighest;
  const CWeaponStarPair* next = row ? FindStep(weapon, std::min(state.byStar + 1, kHighest)) : nullptr;
  if (!next) return;
  for (const Bound<Label>* label : {&Label_UpStar_Debris, &Label_UpStar_ShowPro, &Label_UpStar_ShowNextPro})
    label->SetActive(canRise);
  Button_UpStarLevel.SetActive(canRise);
  Label_UpStar_Debris->SetText(HaveAndNeedInOneColour(state.nDebris, next->m_nStarNeedDebris));
  Label_UpStar_ShowPro->SetText(next->m_strDesc);
  Label_UpStar_ShowNextPro->SetText(next->m_strNextDesc);
  Label_ShowUpStarTotalProInfo.SetActive(!canRise);
  Label_ShowUpStarTotalProInfo->SetText(canRise ? "" : TotalEffects(next));
  Sprite_UpStarDebrisBg->SetSpriteName(row->m_strIcon + "a");
  Sprite_UpStar_WeaponIcon->Show(row->m_nResID);
  RefreshStar_Icon(state.byStar);
}

// The steps towards the next star. Some are larger, and all have another colour where the stars change theirs, too.
void WeaponStarPage::RefreshStar_Icon(int32_t steps) {
  constexpr int32_t kSecondColour = 50;
  Panel_StarIcon.SetActive(steps < kHighest);
  UICommon::SetWeaponStar(Grid_UpStarl_WeaponStarlv, steps);
  for (int i = 0; i < kStepsOfStar; i++) {
    const bool isLit = i < steps % kStepsOfStar, isLarge = i == 2 || i == 5 || i == 7 || i == 9;
    Sprite_Starbg[i].SetActive(isLit);
    if (isLit)
      Sprite_Starbg[i]->SetSpriteName(std::string("SWeapon_Star") + (isLarge ? "2" : "1") +
                                      (steps < kSecondColour ? "1" : "2"));
  }
}

void WeaponStarPage::ShowRaised(int32_t weapon) {
  if (weapon != m_weapon || !Panel_UpStar->ActiveInHierarchy()) return;
  const int32_t lit = GetWeaponTemplateByID(weapon).byStar % kStepsOfStar;
  if (lit == 0) return Texture_Weapon_StarUpLv->Restart();
  if (!Sprite_Starbg[lit - 1]) return;
  Texture_Weapon_StarUp->Object().SetPosition(Sprite_Starbg[lit - 1]->Object().Position());
  Texture_Weapon_StarUp->Restart();
}

void WeaponStarPage::RefreshUpStarTotalPro() {
  Panel_UpStarTotalPro.SetActive(true);
  if (!CWeaponTable::GetWeaponPair(m_weapon)) return;
  Label_UpStarTotalProInfo->SetText(TotalEffects(FindStep(m_weapon, GetWeaponTemplateByID(m_weapon).byStar)));
}

} // namespace orvane
