#include "game/world/hud/biology_hud_logic.h"

#include "engine/config/globle_config.h"
#include "game/world/hud/biology_hud.h"

#include <string>

namespace orvane {

WidgetSet* BiologyHUDLogic::Widgets() {
  return m_RootObj ? &m_RootObj->GetOrAddComponent<BiologyHUD>()->m_ui : nullptr;
}

// Those of most maps, ahead of their creatures.
void BiologyHUDLogic::InitData() {
  for (int32_t i = 0; i < GlobleConfig::m_iPrefHUDNameNum; i++) lnkPool.push_back(Make());
}

BiologyHUD* BiologyHUDLogic::Make() {
  SceneObject* copy = SceneObject::Instantiate(*m_RootObj, m_RootObj->Parent());
  copy->SetName("scene_creature" + std::to_string(s_handle++));
  auto* title = copy->GetComponent<BiologyHUD>();
  title->Reuse();
  return title;
}

BiologyHUD* BiologyHUDLogic::CreateBiologyHUD() {
  BiologyHUDLogic* window = GetInstance();
  return window && window->m_RootObj ? window->Take() : nullptr;
}

BiologyHUD* BiologyHUDLogic::Take() {
  BiologyHUD* title = nullptr;
  while (!title && !lnkPool.empty()) {
    title = lnkPool.front().Get();
    lnkPool.pop_front();
  }
  if (!title) title = Make();
  title->SetNameVisible(true);
  return title;
}

void BiologyHUDLogic::Remove(BiologyHUD* title) {
  if (!title) return;
  title->Reuse();
  if (BiologyHUDLogic* window = GetInstance()) window->lnkPool.push_back(title);
}

void BiologyHUDLogic::UnInitLogic() {
  for (const Ref<BiologyHUD>& title : lnkPool)
    if (title) title->Object().DestroyNow();
  lnkPool.clear();
}

} // namespace orvane
