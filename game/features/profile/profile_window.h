// The heroes' tab of the main screen.
#pragma once
#include "game/features/profile/elixir_selector.h"
#include "game/features/profile/equip_selector.h"
#include "game/features/profile/pet_selector.h"
#include "game/ui/logic.h"

namespace orvane {

class WZ_GameMain_ProfileLogic
    : public Window<WZ_GameMain_ProfileLogic, eUI_WZ_GameMain_Profile, WZ_GameMain_ProfileUI> {
public:
  void SetVisible(bool bShow) override;
  void OnDataChanged() override { Refresh(); }
  void OnSecond() override { m_elixirs.ShowTimeLeft(); }
  bool HasAlert(int32_t) const override; // a hero has many points to spend

  int64_t CurOnlyHeroID() const { return m_hero; } // whose sheet is shown; windows that belong to him read it
  void ShowElixirSelector(emDanYaoShowType type) { m_elixirs.Show(m_hero, type); }
  void CloseElixirSelector() { m_elixirs.Close(); }
  void ShowEquipSelector(int32_t part) { m_equips.Show(m_hero, part); }
  void ShowAPetSelector() { m_pets.Show(); }
  // The ways into his other sheets go while a window that leaves no room for them is shown.
  void ProcessUIDisplayerConflict() const;

private:
  void InitData() override;
  void Refresh();
  void SelectHero(int64_t onlyId);
  void ShowRoster();
  void ShowSheet(const CHero& hero);
  void ShowEquipment(const CHero& hero);
  void ShowAlerts(const CHero& hero);
  void Enter(eAllUIs window, int32_t lock); // of the hero's other sheets
  void TouchEquip(int32_t part);
  void Dissolve();

  EquipSelector m_equips{m_ui};
  ElixirSelector m_elixirs{m_ui};
  PetSelector m_pets{m_ui};
  int64_t m_hero = 0;
};

bool CanDissolveHero(int64_t heroOnlyId); // the player is told why not

} // namespace orvane
