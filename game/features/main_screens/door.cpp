// Locks, red dots, and the way through.
#include "game/features/main_screens/door.h"

#include "game/slots/hero_view.h"
#include "game/tables/client_texts.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/logic.h"
#include "game/ui/message_tips.h"
#include "game/ui/system_unlock.h"
#include "game/ui/ui_common.h"

#include <algorithm>
#include <typeinfo>

namespace orvane {

bool Door::IsOpen(bool tips) const {
  return std::ranges::all_of(locks, [&](int32_t lock) { return lock == 0 || CheckSystemUnlocked(lock, 0, tips); });
}

void Door::Enter() const {
  if (!IsOpen(true)) return;
  Logic* feature = FindLogic(window);
  const bool isBuilt = feature && typeid(*feature) != typeid(Logic);
  if (!isBuilt || (closed && closed()))
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_TemporarilyNotOpened));
  GameLogicManager::GetInstance().SetUIVisable(window, true);
  feature->Open(page);
}

bool Door::HasAlert() const {
  const Logic* feature = FindLogic(window);
  return HeroView::Get() && feature && IsOpen() && !(closed && closed()) && feature->HasAlert(page);
}

bool Door::Mark(SceneObject* button) const {
  const bool open = IsOpen(), alert = HasAlert();
  const float shade = open ? 1 : 0.5f;
  UICommon::ShowBtnLock(button, !open);
  UICommon::ShowBtnColor(button, shade, shade, shade, 1);
  UICommon::ShowAlert(button, alert);
  return alert;
}

} // namespace orvane
