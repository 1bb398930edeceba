// A weapon's entries: refining draws all of them anew but those that the player locks.
#pragma once
#include "game/ui/row_list.h"
#include "net/records/divine_weapon.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct Entry_ProItemCtrl : Row {
  WIDGETS(Label, Label_HpVar, Label_Type1, Label_Type1Var, Label_Type2, Label_Type2Var);
  WIDGETS(Button, Button_Lock, Button_Unlock);
  size_t Index = 0; // of its entry

  void ShowProInfo(const SWeaponPro& entry, bool isLocked);
  void ShowLock(bool isLocked);
};

class WeaponRefinePage : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  static constexpr int kFirstLevel = 50;

  PANEL(Panel_Entry);
  ROWS(Entry_ProItemCtrl, Grid_EntryList, Entry_ProItem);
  WIDGETS(Label, Label_EntryLockCount, Label_Entry_Material, Label_Entry_LockMaterial);
  WIDGETS(SceneObject, Grid_Material, Label_NoEntries);
  WIDGETS(Button, Button_WeaponEntry);

  void InitData();
  void Refresh(int32_t weapon);
  void Unlock() { m_locks = {}; } // whenever the player enters the page

private:
  void SetEntryLock(Entry_ProItemCtrl& row, bool locks);
  void ShowLockCount();
  void Refine();
  int32_t EntryCount() const; // of the weapon's quality

  int32_t m_weapon = 0;
  Array<uint8_t, eHDCfg_WeaponTemplate_Pro_Max> m_locks; // 1: stays as it is
};

} // namespace orvane
