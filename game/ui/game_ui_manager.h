// The windows that are shown, in the order in which they opened, and those that the server opens.
#pragma once
#include "engine/core/singleton.h"

#include <cstdint>
#include <vector>

namespace orvane {

class Logic;

enum Tesk_OpenClientUI : int32_t {
  emWZOpenUI_None = 0,
  emWZOpenUI_Storage = 1,
  emWZOpenUI_MijiConvert = 2,
  emWZOpenUI_BabelTower = 3,
  emWZOpenUI_MijiRecycle = 4,
  emWZOpenUI_MijiOfferReward = 5,
  emWZOpenUI_WuShiShop = 6,
  emWZOpenUI_ShengWangShop = 7,
  emWZOpenUI_Max = 8,
};

class GameUIManager : public Singleton {
public:
  static GameUIManager& GetInstance();

  // Logic::SetVisible calls these two. Both answer whether the list changed.
  bool AddActiveUI(Logic* logicUI);
  bool RemoveActiveUI(Logic* logicUI);
  const std::vector<Logic*>& ActiveUIs() const { return m_curActiveUI; }

  void OpenSpecifiedUI(int32_t nFalg, int32_t nUiEx);

private:
  std::vector<Logic*> m_curActiveUI;
};

} // namespace orvane
