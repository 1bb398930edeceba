// The forge: ore becomes fragments of weapons, and things.
#pragma once
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/count_picker.h"
#include "game/ui/row_list.h"
#include "net/records/battle.h"
#include "net/records/divine_weapon.h"
#include "platform/ui/widgets.h"

#include <optional>
#include <span>

namespace orvane {

struct Entry_MakeResultItemCtrl : Row {
  SLOTS(ItemBaseIcon);
  WIDGETS(SceneObject, Texture_Effect_Select); // marks what is rare

  void UpdateInfo(const SRewardItemsData& reward);
};

class WeaponForgePage : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  PANEL(Panel_Forge);
  WIDGETS(Toggle, Button_Forge_Weapon, Button_Forge_Forge);
  WIDGETS(Label, Label_KuangShi, Label_GaoJiKuangShi, Label_ExperienceRate, Label_ExchangeCount, Label_ForgeLevel);
  WIDGETS(ProgressBar, Slider_Experience);
  WIDGETS(SceneObject, Label_KuangShi_Need, Label_GaoJiKuangShi_Need, Texture_Weapon_tip);
  WIDGETS(UIEffectCtrl, Texture_Weapon_make, Texture_Weapon_lvup);
  WIDGETS(Button, Button_Ordinary, Button_Advanced, Button_Exchange, Button_KuangDong, Button_Forge_Help);
  WIDGETS(Button, Button_Forge_Help1, Button_Forge_BgMark);

  PANEL(Panel_MakeNum); // how many at once
  WIDGETS(Label, Label_MakeKuangShi, Label_MakeTitleNum);
  WIDGETS(Sprite, Sprite_MakeIcon);
  WIDGETS(TextInput, Input_SelNum);
  WIDGETS(Button, Button_DecMakeNum, Button_AddMakeNum, Button_MaxMakeNum, Button_SelMakeNum, Button_CloseMakeNum);

  PANEL(Panel_MakeDesc); // what each level of the forge brings forth
  WIDGETS(Label, Label_TitleNum, Label_MakeDesc, Label_MakeDesc2, Label_MakeDesc3);
  WIDGETS(Button, Button_MakeDesc_Left, Button_MakeDesc_Right, Button_CloseMakeDesc);

  PANEL(Panel_MakeResult);
  ROWS(Entry_MakeResultItemCtrl, Grid_MakeResult, Entry_MakeResultItem);
  WIDGETS(Label, Label_RepeatMulti, Label_RepeatMulti_Ordinary, Label_RepeatMulti_Advanced);
  WIDGETS(Button, Button_RepeatMulti, Button_CloseResult);

  void InitData();
  void Refresh();
  void Update(); // each frame while the window is shown
  void RefreshMakeResult(std::span<const SRewardItemsData> rewards);
  void Forget();

private:
  struct Order { // that waits for the effect
    int32_t type, count;
    double deadline; // when it is sent even if the effect does not end
  };

  void CloseBoxes();
  void OpenForgeType(enumWeaponForgeType type);
  void Start();
  void MakeCallBack();
  void StopWaiting();
  void ShowWaiting();
  void RefreshMakeLevelDesc(int32_t level);

  enumWeaponForgeType m_type = ForgeType_Ordinary;
  int32_t m_most = 0;
  CountPicker m_count;
  int32_t m_described = 1; // the level that the description speaks of
  std::optional<Order> m_waiting;
};

} // namespace orvane
