// The one list of the home windows that remember something.
#include "game/features/home/home_memory.h"

#include "game/features/home/book_store_window.h"
#include "game/features/home/craft_window.h"
#include "game/features/home/smelt_window.h"

namespace orvane {

static constexpr eAllUIs kCrafts[] = {eUI_WZ_Home_Alchemy, eUI_WZ_Home_Smith};

void ForgetHome() {
  ForgetForgedPieces();
  for (eAllUIs id : kCrafts)
    if (auto* window = dynamic_cast<CraftWindow*>(FindLogic(id))) window->Clear();
  if (auto* smelting = WZ_Home_SmeltLogic::GetInstance()) smelting->Clear();
  if (auto* store = WZ_Home_BookStoreLogic::GetInstance()) store->Clear();
}

void ForgetHomeRequests() {
  for (eAllUIs id : kCrafts)
    if (auto* window = dynamic_cast<CraftWindow*>(FindLogic(id))) window->AllowRequests();
}

} // namespace orvane
