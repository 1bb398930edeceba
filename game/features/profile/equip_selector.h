// The panel in which equipment of the bag is chosen for one part of a hero.
#pragma once
#include "game/features/profile/profile_ui.h"

namespace orvane {

class CHero;

class EquipSelector {
public:
  explicit EquipSelector(WZ_GameMain_ProfileUI& ui) : m_ui(ui) {}
  void InitData();

  void Show(int64_t heroOnlyId, int32_t part);
  void ShowHero(int64_t heroOnlyId); // another one, if the panel is open
  void Refresh();
  void Deselect() { m_selected = 0; }
  void Close();

private:
  void Wear();

  WZ_GameMain_ProfileUI& m_ui;
  int64_t m_hero = 0, m_selected = 0; // only-ids
  int32_t m_part = 0;
};

} // namespace orvane
