// The shine has a host of its own in the slot.
#include "game/features/shops/hireling_icon.h"

#include "game/data/cfg_data.h"
#include "game/tables/hero_tables.h"
#include "game/ui/captions.h"
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/ui_common.h"

namespace orvane {

void SetShine(const SceneObject* slot, const std::string& effect) {
  const SceneObject* object = slot ? slot->Child(UICommon::s_strTextureEffect) : nullptr;
  auto* host = object ? object->GetComponent<UIEffectCtrl>() : nullptr;
  if (!host) return;
  host->TurnOff();
  host->strResName = effect;
  host->SetEnabled(!effect.empty());
}

void ShowHireling(SceneObject* slot, const CHeroPair& hero) {
  UICommon::ClearItemIcon(slot, false, false); // the count of what stood here
  UICommon::SetHeroBaseIcon(slot, static_cast<uint16_t>(hero.m_nID), {.nQuality = hero.m_nQuality, .nHeroLevel = 1});
  SetSlotName(slot, hero.m_strName);
  SetShine(slot, Cfg_Data::Instance().GetHeroIconEffectResname(static_cast<uint16_t>(hero.m_nQuality)));
}

} // namespace orvane
