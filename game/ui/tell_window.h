// How replies reach a window that may not be there:
//
//   TellWindow(&WZ_NpcShopLogic::ShowShop, msg.ustNpcID);
#pragma once
#include "game/ui/logic.h"

namespace orvane {

template <class Window, class Operation, class... Values>
void TellWindow(Operation Window::*operation, Values&&... values) {
  Window* window = Window::GetInstance();
  if (window && window->GetRootObj()) (window->*operation)(std::forward<Values>(values)...);
}

} // namespace orvane
