// Which of a recipe's materials to use, of those that the player has.
#pragma once
#include "game/features/home/craft.h"
#include "game/ui/row_list.h"
#include "platform/ui/button.h"

#include <functional>

namespace orvane {

struct MaterialRow : Row {
  SLOTS(ItemBaseIcon);
  uint16_t MaterialID = 0;
};

class MaterialSelector : public WidgetPart {
public:
  MaterialSelector(WidgetSet& set, const Craft& craft);
  void InitData(std::function<void(uint16_t material)> choose);

  void Show(const Recipe& recipe, uint16_t material); // the one that is used now
  void Refresh();                                     // while it is open, for what he holds now
  void Close() const { Panel_SelectorMaterial.SetActive(false); }

private:
  std::vector<uint16_t> m_materials;
  uint16_t m_used = 0, m_marked = 0;

  PANEL(Panel_SelectorMaterial);
  RowList<MaterialRow> m_list;
  WIDGETS(Label, Label_NoMaterialTips);
  WIDGETS(Button, Button_SelectMaterial, Button_CloseSelectorMaterial);
};

} // namespace orvane
