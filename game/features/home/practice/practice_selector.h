// The panel in which the player chooses who practises, or with which elixir.
#pragma once
#include "game/ui/row_list.h"
#include "platform/ui/button.h"
#include "platform/ui/label.h"

#include <functional>

namespace orvane {

struct Entry_PracticeHeroCtrl : Row {
  SLOTS(HeroBaseIcon);
  int64_t OnlyHeroID = 0;
};

struct Entry_PracticeAlchemyCtrl : Row {
  SLOTS(ItemBaseIcon);
  uint16_t ItemID = 0;
};

class PracticeSelector : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  void InitData(std::function<void(int64_t hero)> chooseHero, std::function<void(uint16_t elixir)> chooseElixir);

  void ShowHeroes(int64_t chosen);
  void ShowElixirs(uint16_t chosen);
  void Close() const { Panel_Selector.SetActive(false); }

private:
  void Open(int32_t title, bool choosesHero);
  void RefreshHeroList();
  void RefreshElixirList();

  bool m_choosesHero = false;
  int64_t m_chosenHero = 0, SelOnlyHeroID = 0; // the latter is marked in the list
  uint16_t m_chosenElixir = 0, SelElixirItemID = 0;

  PANEL(Panel_Selector);
  WIDGETS(Label, Label_SelectorTitle, Label_NoElixirTips, Label_MaxLevelTips);
  WIDGETS(Button, Button_Select, Button_CloseSelector);
  RowList<Entry_PracticeHeroCtrl> m_heroes{*this, "Grid_EntryList", "Entry_PracticeHero"};
  RowList<Entry_PracticeAlchemyCtrl> m_elixirs{*this, "Grid_EntryList", "Entry_PracticeAlchemy"}; // the same list
};

} // namespace orvane
