// Packs at a discount: how often and how long one can be had, and the row that offers it. The mall, the window of packs
// and the secret realm list them alike.
//
//   m_ui.Grid_GiftPack.OnCreate(SellPack);
//   ShowPacks(m_ui.Grid_GiftPack, CDiscount_wzTable::GetMapDiscountCSV(WeekPack));
#pragma once
#include "game/tables/recharge_tables.h"
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

enum PackType : int32_t { DayPack, WeekPack, LevelPack, RealmPack };

int64_t PackSecondsLeft(const CDiscount_wzPair& pack); // one for a level begins when this is asked for the first time
bool HasFreePack();
bool HasFreePack(PackType type);

struct Discount_BerItemCtrl : Row {
  explicit Discount_BerItemCtrl(std::string_view buyButton = "Button_Buy") : Button_Buy(*this, buyButton) {}
  SLOTS(Item, Item1, Item2, Item3);
  WIDGETS(Label, ShowName, Label_FirstBerDoubleTag, Label_EndTime);
  WIDGETS(SceneObject, Sprite_ShouQin);
  Bound<Button> Button_Buy;
  int32_t DiscountCsvID = 0;
  uint16_t contents[3] = {};

  void SetDiscountItemInfo(const CDiscount_wzPair& pack);
  void ShowTimeLeft(int64_t seconds);
};

void SellPack(Discount_BerItemCtrl& row); // what its buttons do

template <class T> void ShowPacks(RowList<T>& list, std::span<const CDiscount_wzPair* const> packs) {
  list.Fill(packs.size(), [&](T& row, size_t i) { row.SetDiscountItemInfo(*packs[i]); });
}

} // namespace orvane
