// The pet that a hero wears, and the panel in which the player chooses one for him.
#pragma once
#include "game/features/profile/profile_ui.h"

namespace orvane {

class PetSelector {
public:
  explicit PetSelector(WZ_GameMain_ProfileUI& ui) : m_ui(ui) {}
  void InitData();

  void ShowHero(int64_t heroOnlyId); // whose sheet is redrawn
  void Show();
  void Deselect() { m_selected = 0; }
  void Close();

private:
  void ShowPet();
  void Refresh();
  void Touch();
  void Summon();

  WZ_GameMain_ProfileUI& m_ui;
  int64_t m_hero = 0, m_selected = 0; // only-ids
};

} // namespace orvane
