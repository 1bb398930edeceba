// Tells of an item, and offers what can be done with it where it lies. Every icon of an item opens this.
//
//   ShowItemInfo({.itemId = id});                                                          only what it is
//   ShowItemInfo({.itemId = id, .itemOnlyId = onlyId, .place = ItemTips::InBag});
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "net/records/item.h"
#include "platform/ui/widgets.h"

#include <optional>

namespace orvane {

struct CItemCommon;

struct ItemTips {
  enum Place {
    Elsewhere, // nothing can be done with it
    InBag,
    Worn,       // by the hero
    ForStorage, // in the bag beside the open warehouse
    InStorage,
  };
  uint16_t itemId = 0;
  int64_t itemOnlyId = 0; // of the very item, 0 for its kind alone
  int64_t heroOnlyId = 0; // who wears it; of an elixir, who takes it
  Place place = Elsewhere;
};

void ShowItemInfo(const ItemTips& item);
void ShowItemInfo(const SCharItem& item); // one that may belong to anybody
void CloseItemInfo(uint16_t itemId);      // of items of this kind, since there are fewer now
void CloseWornItemInfo();                 // of what a hero wears
void MarkItemOfInfo(SceneObject* slot);   // whose item the tips show; until they close
bool IsItemInfoShown(int64_t itemOnlyId);

struct ItemTipsRow : Row {
  WIDGETS(Label, Label_Text);
};

struct ItemTipsUI : WidgetSet {
  SLOTS(ItemBaseInfo);
  WIDGETS(Label, Label_ItemSubtitle, Label_EquipItem_TypePos);
  ROWS(ItemTipsRow, Table, Label_RowDescript);
  WIDGETS(Button, Button_CloseMake, Button_Use, Button_Del, Button_Equip_Change, Button_Equip_Takeoff,
          Button_Equip_Uplevel, Button_StorePack_Change, Button_Equip_RongLian, Button_Restore_Use, Button_Reel_Reclaim,
          Button_Material_BatchDel);
};

// There are two: one for equipment and manuals, one for elixirs, materials and the like.
class ItemTipsBox : public Logic {
public:
  using Logic::Logic;
  void Open(int32_t itemId) override; // the first one in the bag, if there is any
  void SetVisible(bool bShow) override;
  void UpdateUI(const FrameTime& time) override;
  void Show(const ItemTips& tips, const SCharItem* held);
  const ItemTips& Shown() const { return m_tips; }
  // Filled in by the heroes' profile, where equipment for a part is chosen.
  static inline std::function<void(int32_t part)> s_chooseEquipment = [](int32_t) {};

private:
  void InitData() override;
  WidgetSet* Widgets() override { return &m_ui; }
  void ShowButtons(const CItemCommon& item, const SCharItem* held);
  const CCharItem* InBag() const; // as it is now
  void ThrowAway();
  void TakeOff();
  void GoTo(eAllUIs window, int32_t argument = 0);

  ItemTipsUI m_ui;
  ItemTips m_tips;
  eAllUIs m_asker = eUI_None; // the window in which the item was pressed; the tips go with it
};

} // namespace orvane
