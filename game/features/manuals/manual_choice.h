// Six places for manuals that are handed in, one for each need of whoever asks for them. A window has it among its
// widgets and says what is needed now:
//
//   ManualChoice Choice{*this, "Entry_MaterialMiji"};
//
//   m_ui.Choice.InitData([this] { return Needs(); }, eEnumType_WZ_UseItem_NoMaterial, [this] { Refresh(); });
//   if (const auto fault = m_ui.Choice.FindFault()) Toast(GetString(kFirstFault + *fault));
#pragma once
#include "game/features/manuals/manual_selector.h"
#include "game/tables/shared_records.h"

#include <array>
#include <optional>
#include <span>

namespace orvane {

class ManualChoice : public WidgetPart {
public:
  static constexpr int32_t kPlaces = 6;
  using Needs = std::span<const SNeedMiji>; // of the tables; empty while nothing is asked for

  ManualChoice(WidgetSet& set, std::string_view row) : WidgetPart(set), m_selector(set, row) {}
  Numbered<Button, kPlaces> Button_MaterialItem{*this, "Button_MaterialItem"};

  void InitData(std::function<Needs()> needs, int32_t noneText, std::function<void()> changed);
  void Clear();                                 // for others who ask; closes the selector, too
  void RefreshSelectedItemIcon(bool withCount); // and the selector, if it is open

  const std::array<uint16_t, kPlaces>& Chosen() const { return m_chosen; } // by their items, 0 in an empty place

  // In the order of the texts that refuse them.
  enum Fault { Incomplete, NotInBag, WrongManual, NoManual };
  std::optional<int32_t> FindFault() const;

private:
  void ClickMaterialMijiItem(int32_t place);
  std::vector<const CCharItem*> SortItemForSelectItem(int32_t place) const;
  int64_t CountChosen(uint16_t item) const;
  void ShowNeed(SceneObject* place, const SNeedMiji& need) const;

  ManualSelector m_selector;
  std::function<Needs()> m_needs;
  int32_t m_noneText = 0;
  std::array<uint16_t, kPlaces> m_chosen = {};
  int32_t m_open = 0; // the place that the selector fills
};

} // namespace orvane
