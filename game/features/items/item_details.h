// Two plain windows about a single thing: an item with its description, and a piece of equipment with its values.
#pragma once
#include "game/features/items/shown_equip.h"
#include "game/ui/logic.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct SCharItem;

struct WZ_ItemDetailUI : WidgetSet {
  SLOTS(ItemInfo);
  WIDGETS(Label, Label_Name, Label_Desc);
  WIDGETS(Button, Button_Close);
};

class WZ_ItemDetailLogic : public Window<WZ_ItemDetailLogic, eUI_WZ_ItemDetail, WZ_ItemDetailUI> {
public:
  void ShowItemDetail(int32_t nItemID, int32_t nItemCount); // closes for an unknown one
  void Open(int32_t itemId) override { ShowItemDetail(itemId, 0); }

private:
  void InitData() override;
};

struct WZ_Common_EquipInfoUI : WidgetSet {
  SLOTS(ItemBaseIcon);
  WIDGETS(Label, Label_EquipType, Label_EquipRank, Label_Condition, Label_BaseAttribute, Label_AffixAttribute);
  WIDGETS(Button, Button_Close, Button_Exchange, Button_TakeOff, Button_Upgrade);
};

class WZ_Common_EquipInfoLogic
    : public Window<WZ_Common_EquipInfoLogic, eUI_WZ_Common_EquipInfo, WZ_Common_EquipInfoUI> {
public:
  void ShowEquipInfo(const ShownEquip& equip);
  void Open(int32_t part) override; // what the main hero wears there
  void OnDataChanged() override { Refresh(); }

private:
  void InitData() override;
  void Refresh();

  ShownEquip m_equip;
};

} // namespace orvane
