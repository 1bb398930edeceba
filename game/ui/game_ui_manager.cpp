// The windows that are shown, and those that the server opens.
#include "game/ui/game_ui_manager.h"

#include "game/ui/logic.h"
#include "game/ui/window_ids/items.h"
#include "game/ui/window_ids/shops.h"
#include "game/ui/window_ids/skills.h"
#include "game/ui/window_ids/tower.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

GameUIManager& GameUIManager::GetInstance() { return SingleInstance<GameUIManager>(); }

bool GameUIManager::AddActiveUI(Logic* logicUI) {
  if (std::find(m_curActiveUI.begin(), m_curActiveUI.end(), logicUI) != m_curActiveUI.end()) return false;
  m_curActiveUI.push_back(logicUI);
  return true;
}

bool GameUIManager::RemoveActiveUI(Logic* logicUI) { return std::erase(m_curActiveUI, logicUI) != 0; }

void GameUIManager::OpenSpecifiedUI(int32_t nFalg, int32_t nUiEx) {
  static constexpr eAllUIs kWindows[emWZOpenUI_Max] = {
      eUI_None,           eUI_WZ_GameMain_StoragePack, eUI_WZ_MijiConvert, eUI_WZ_Fight_BabelTower,
      eUI_WZ_MijiRecycle, eUI_WZ_MijiOfferReward,      eUI_WZ_WuShiShop,   eUI_WZ_ShengWangShop,
  };
  if (nFalg <= emWZOpenUI_None || nFalg >= emWZOpenUI_Max) return;
  if (Logic* logic = FindLogic(kWindows[nFalg])) logic->Open(nUiEx);
}

} // namespace orvane
