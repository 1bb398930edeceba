// Locks, red dots, and the way through.
#include "game/ui/door.h"

#include "game/slots/hero_view.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/logic.h"
#include "game/ui/message_tips.h"
#include "game/ui/system_unlock.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

bool Door::ArePassed(bool tips) const {
  return std::ranges::all_of(locks, [&](int32_t lock) { return lock == 0 || CheckSystemUnlocked(lock, 0, tips); });
}

bool Door::IsOpen() const { return ArePassed(false) && (!opened || opened(false)); }

void Door::Enter() const {
  if (!ArePassed(true)) return;
  const auto refuse = [] { MessageTipsLogic::Toast(UICommon::GetString(eEnumType_TemporarilyNotOpened)); };
  if (closed && closed()) return refuse();
  if (opened && !opened(true)) return;
  if (!IsBuilt(window)) return refuse();
  GameLogicManager::GetInstance().SetUIVisable(window, true);
  FindLogic(window)->Open(page);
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
