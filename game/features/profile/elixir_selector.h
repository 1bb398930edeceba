// The panel in which elixirs of one kind are given to a hero.
#pragma once
#include "game/features/profile/profile_ui.h"
#include "game/tables/item_records.h"

namespace orvane {

class CHero;

class ElixirSelector {
public:
  explicit ElixirSelector(WZ_GameMain_ProfileUI& ui) : m_ui(ui) {}
  void InitData();

  void Show(int64_t heroOnlyId, emDanYaoShowType type);
  void ShowHero(int64_t heroOnlyId); // another one, if the panel is open
  void Refresh();
  void ShowTimeLeft(); // of the breakthrough that elixirs shorten
  void Close() { m_ui.Panel_SelectorElixir.SetActive(false); }
  bool IsOpen() const;

private:
  void ShowState(const CHero& hero);
  void Use(uint16_t itemId);

  WZ_GameMain_ProfileUI& m_ui;
  int64_t m_hero = 0;
  emDanYaoShowType m_type = emDanYaoShowType::eType_Exp;
};

// The elixirs of a kind that the bag holds, the best first, and what one of them does.
std::vector<uint16_t> ElixirsInBag(emDanYaoShowType type);
std::string ElixirEffect(const CItemCommon& item, emDanYaoShowType type);
// Whether he may learn from elixirs; the player is told why not.
bool CanAddExperience(const CHero& hero);

} // namespace orvane
