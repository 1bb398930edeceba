// All recipes of a craft: what each of them makes and needs, and the way to the shop for one that is not learned yet.
#pragma once
#include "game/features/home/craft.h"
#include "game/ui/row_list.h"
#include "platform/ui/button.h"

#include <functional>

namespace orvane {

struct RecipeRow : Row {
  SLOTS(ItemBaseIcon);
  int32_t RecipeID = 0;
};

class RecipeSelector : public WidgetPart {
public:
  RecipeSelector(WidgetSet& set, const Craft& craft);
  void InitData(std::function<void(int32_t recipe)> choose, std::function<void(const Recipe& recipe)> goToShop);

  void Show(uint16_t material);                   // the one that is chosen outside
  void Refresh();                                 // while it is open, for what he holds now
  void Mark(int32_t recipe) { m_shown = recipe; } // where it opens next; 0: at the first one
  void Close() const { m_panel.SetActive(false); }

private:
  void Browse(int32_t recipe, bool resetScroll);
  void ShowRow(RecipeRow& row, const Recipe& recipe, const BagCounts& bag) const;
  void ShowRecipe(const Recipe& recipe) const;
  bool ShowProduct(const Recipe& recipe) const;

  const Craft& m_craft;
  int32_t m_shown = 0;
  uint16_t m_material = 0;

  Bound<SceneObject> m_panel;
  PanelStart m_start;
  Bound<Button> m_close;
  RowList<RecipeRow> m_list;
  Bound<Label> Label_ItemName, Label_ItemDesc, Label_ItemEffect;                        // of elixirs
  Bound<Label> Label_ItemType, Label_EquipReq, Label_BaseAttribut, Label_AffixAttribut; // of equipment
  RecipeNeeds m_needs;
  Bound<Button> m_source, m_select;
};

} // namespace orvane
