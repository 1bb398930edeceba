// Refines a piece of equipment: what the next level gives, and what it costs.
#pragma once
#include "game/features/items/shown_equip.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct SCharItem;
struct CJingLian_wzPair;

struct Entry_EqupUpAttributeCtrl : Row {
  WIDGETS(Label, Label_CurValue, Label_NextNext);
};

struct WZ_Common_EquipUpgradeUI : WidgetSet {
  SLOTS(ItemBaseIcon);
  ROWS(Entry_EqupUpAttributeCtrl, Table_BaseAttribute, Entry_EqupUpAttribute);
  WIDGETS(Button, Button_Close);
  WIDGETS(SceneObject, Panel_MaxLevel);
  PANEL(Panel_Materials);
  SLOTS(ItemIcon1, ItemIcon2);
  WIDGETS(Label, Label_Money);
  PANEL(Panel_Operate);
  WIDGETS(Button, Button_EquipUpgrade);
};

class WZ_Common_EquipUpgradeLogic
    : public Window<WZ_Common_EquipUpgradeLogic, eUI_WZ_Common_EquipUpgrade, WZ_Common_EquipUpgradeUI> {
public:
  void ShowEquipUpgrade(const ShownEquip& equip);
  void Open(int32_t part) override; // what the main hero wears there
  void OnDataChanged() override { Refresh(); }

private:
  void InitData() override;
  void Refresh();
  void ShowMaterials(const SCharItem& item);
  void ShowAttributes(const SCharItem& item);
  void Refine();

  ShownEquip m_equip;
  uint16_t m_materials[2] = {}; // that are shown
};

} // namespace orvane
