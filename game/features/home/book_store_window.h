// The shop where recipes for both crafts are learned: each kind has four shelves, one for each rank.
#pragma once
#include "game/features/home/recipe.h"
#include "game/ui/logic.h"
#include "game/ui/page_tabs.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/home.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct Entry_BookItemCtrl : Row {
  SLOTS(ItemBaseIcon);
  WIDGETS(Label, Label_MoneyNum, Label_Unlock);
  WIDGETS(Button, Button_Info, Button_Buy);
  WIDGETS(SceneObject, Sprite_Learned);
  int32_t BookID = 0;
};

struct WZ_Home_BookStoreUI : WidgetSet {
  WIDGETS(Button, Button_Close);
  WIDGETS(Toggle, RadioButton_Smith, RadioButton_Alchemy);
  Numbered<Toggle, 4> RadioButton_Page{*this, "RadioButton_Page"};
  ROWS(Entry_BookItemCtrl, Grid_BookList, Entry_BookItem);

  PANEL(Panel_SmithInfo);
  WIDGETS(Button, Button_CloseSmithInfo);
  SLOTS(SmithItemBaseIcon);
  WIDGETS(Label, Label_SmithType, Label_SmithEquipReq, Label_SmithBaseAttribut, Label_SmithAffixAttribut);
  RecipeNeeds SmithNeeds{*this, "Smith"};

  PANEL(Panel_AlchemyInfo);
  WIDGETS(Button, Button_CloseAlchemyInfo);
  SLOTS(AlchemyItemBaseIcon);
  WIDGETS(Label, Label_AlchemyDesc, Label_AlchemyEffect);
  RecipeNeeds AlchemyNeeds{*this, "Alchemy"};
};

class WZ_Home_BookStoreLogic : public Window<WZ_Home_BookStoreLogic, eUI_WZ_Home_BookStore, WZ_Home_BookStoreUI> {
public:
  void Open(int32_t) override { ShowBookStore(CurShowType, CurShowRank); }
  void ShowBookStore(CraftKind type, int32_t rank); // a rank that there is not leaves it at the present one
  void ShowBook(const Recipe& recipe);              // where it stands
  void OnDataChanged() override;
  void Clear(); // the character has left

private:
  void InitData() override;
  void Refresh(bool resetScroll);
  void ShowLockedRanks() const;
  void ShowRow(Entry_BookItemCtrl& row, const Recipe& book) const;
  void ScrollToTarget(int32_t bookId);
  const Bound<SceneObject>& InfoOf(CraftKind type) const;
  void ShowInfo(CraftKind type, int32_t bookId);
  void Buy(int32_t bookId) const;

  CraftKind CurShowType = CraftKind::Smith;
  int32_t CurShowRank = 1;
  CraftKind m_infoType = CraftKind::Smith; // of the book that was looked at last
  int32_t m_infoBook = 0;
  PageTabs<CraftKind> m_kinds;
  PageTabs<int32_t> m_ranks;
};

} // namespace orvane
