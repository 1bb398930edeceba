// The one list of the home windows that remember something.
#include "game/features/home/home_memory.h"

#include "game/features/home/book_store_window.h"
#include "game/features/home/craft_window.h"
#include "game/features/home/mail/mail_window.h"
#include "game/features/home/practice/practice_window.h"
#include "game/features/home/smelt_window.h"

namespace orvane {

static constexpr eAllUIs kCrafts[] = {eUI_WZ_Home_Alchemy, eUI_WZ_Home_Smith};

void ForgetHome() {
  ForgetForgedPieces();
  for (eAllUIs id : kCrafts)
    if (auto* window = CraftWindow::Find(id)) window->Clear();
  if (auto* smelting = WZ_Home_SmeltLogic::GetInstance()) smelting->Clear();
  if (auto* store = WZ_Home_BookStoreLogic::GetInstance()) store->Clear();
  if (auto* room = WZ_Home_PracticeLogic::GetInstance()) room->Clear();
  if (auto* post = WZ_Home_MailLogic::GetInstance()) post->Clear();
}

void EmptyMailbox() {
  MailMgr::Instance() = {};
  if (auto* post = WZ_Home_MailLogic::GetInstance()) post->EnterWorld();
}

} // namespace orvane
