// The boxes with what was won: by one draw, and by ten, which come to light one after the other.
#pragma once
#include "game/ui/row_list.h"
#include "net/records/item.h"
#include "platform/ui/widgets.h"

namespace orvane {

// What a number of draws costs: in tickets when there are enough of them, otherwise in silver.
struct DrawCost {
  int32_t draws = 1;
  bool isRepeat = false;
  bool InTickets() const;
  uint32_t Amount() const;
  void Show(const Bound<Label>& silver, const Bound<Label>& tickets) const;
};

struct Entry_LotteryResultItemCtrl : Row {
  SLOTS(ItemBaseIcon);
  WIDGETS(SceneObject, Texture_Effect_Select);
  SCharItem stItem;
};

// Calls then() when the effect of a cell is over; at once when there is none that ends.
void PlayCellEffect(const SceneObject* cell, std::function<void()> then = {});
void StopCellEffect(const SceneObject* cell);

struct TurnplateResults : WidgetPart {
  using WidgetPart::WidgetPart;
  PANEL(Panel_Result_Once);
  SLOTS(LotteryItemBaseIcon);
  WIDGETS(Button, Button_ResultOnce, Button_RepeatOnce, Button_CloseResultOnce);
  WIDGETS(Label, Label_RepeatOncePrice, Label_RepeatOnceTicket);
  PANEL(Panel_Result_Multi);
  ROWS(Entry_LotteryResultItemCtrl, Grid_ResultMultiItems, Entry_LotteryResultItem);
  WIDGETS(Button, Button_ResultMulti, Button_RepeatMulti, Button_CloseResultMulti);
  WIDGETS(Label, Label_RepeatMultiPrice, Label_RepeatMultiTicket);

  void InitData(std::function<void(int32_t draws)> repeat, std::function<void()> closed);
  void ShowOne(const SCharItem& won);
  void ShowAll(std::vector<SCharItem> won, bool oneByOne);
  void Update(double seconds);
  void ShowPrices() const;
  void Close();
  bool IsRevealing() const { return m_isRevealing; }

private:
  void Fill(size_t count);
  void StopEffects();
  bool Skip(); // false when all can be seen already

  std::vector<SCharItem> m_won;
  bool m_isRevealing = false;
  size_t m_revealed = 0;
  double m_sinceLast = 0;
};

} // namespace orvane
