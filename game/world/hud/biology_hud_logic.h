// The pool of what stands over heads. Each one is a copy of the window's layout, made when the pool has none left.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/hud.h"

#include <deque>

namespace orvane {

class BiologyHUD;

class BiologyHUDLogic : public Window<BiologyHUDLogic, eUI_BiologyHUD> {
public:
  static BiologyHUD* CreateBiologyHUD(); // null when there is no layout for it
  static void Remove(BiologyHUD* title); // gives it back; null is none

  void UnInitLogic() override;

protected:
  WidgetSet* Widgets() override; // of the layout that is copied

private:
  void InitData() override;
  BiologyHUD* Make();
  BiologyHUD* Take();

  int32_t s_handle = 0;                // numbers the copies
  std::deque<Ref<BiologyHUD>> lnkPool; // the first one in comes out first
};

} // namespace orvane
