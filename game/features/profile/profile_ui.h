// The widgets of the heroes' tab: the roster, the sheet of one hero, and two panels in which something is chosen for
// him.
#pragma once
#include "game/ui/common/model_view.h"
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct ProfileHeroRow : Row {
  SLOTS(HeroBaseIcon);
  int64_t OnlyHeroID = 0;
};

struct ProfileEquipRow : Row {
  SLOTS(ItemBaseIcon);
  WIDGETS(Label, Label_Name, Label_Need);
  WIDGETS(SceneObject, Chosen);
  int64_t ItemOnlyId = 0;
};

struct ProfileElixirRow : Row {
  SLOTS(ItemBaseIcon);
  WIDGETS(Label, Label_Name, Label_Value);
  WIDGETS(Button, Button_UseItem);
  uint16_t ItemID = 0;
};

struct ProfilePetRow : Row {
  SLOTS(ItemBaseIcon);
  WIDGETS(Label, base_name, base_owner);
  WIDGETS(SceneObject, base_idle, Chosen); // nobody wears it
  int64_t APetOnlyID = 0;
};

struct WZ_GameMain_ProfileUI : WidgetSet {
  ROWS(ProfileHeroRow, Grid_HeroList, Entry_ProfileHeroIcon);
  WIDGETS(Label, Label_HeroName, Label_Level, Label_Group, Label_FightPower, Label_Attack, Label_Defense, Label_HP,
          Label_Status, Label_HeroStatusVar, Label_ExperienceVar, Label_RoleJustice);
  WIDGETS(ProgressBar, Slider_HeroStatus, Slider_Experience);
  WIDGETS(ModelView, Sprite_HeroPicBg);
  WIDGETS(Button, Button_AddExperience, Button_CureHero, Button_AddRoleJustice, Button_DissolveHero, Button_RecruitHero,
          Button_AutoEquip, Button_HelpTips);
  SLOTS(Button_Weapon, Button_Armor, Button_Glove, Button_Shoe, Button_HiddenWeapon, Button_Treasure, Button_APet);
  WIDGETS(ModelView, Sprite_APetPicBg);
  WIDGETS(Button, Button_APet_Show, Button_APet_Hide); // in the world

  PANEL(Panel_LeftButton); // the ways into his other sheets
  WIDGETS(Button, Button_HeroSkill, Button_HeroVein, Button_Attribute, Button_HeroTianFu, Button_MingGe,
          Button_TianShu);

  PANEL(Panel_Selector); // equipment
  WIDGETS(Label, Label_SelectorTitle, Label_NoEquipsTips);
  ROWS(ProfileEquipRow, Grid_EquipList, Entry_ProfileEquip);
  WIDGETS(Button, Button_Equip, Button_CloseSelector);

  PANEL(Panel_SelectorElixir);
  WIDGETS(Label, Label_SelectorElixirTitle, Label_SelectorExperience, Label_SelectorExperienceVar, Label_SelectorStatus,
          Label_SelectorStatusVar, Label_NoElixirTips);
  WIDGETS(ProgressBar, Slider_SelectorExperience, Slider_SelectorStatus);
  PANEL(Panel_SelectorBreak); // a breakthrough that elixirs shorten
  WIDGETS(Label, Label_SelectorBreak, Label_SelectorBreakVar, Label_SelectorBreak5Minutes);
  WIDGETS(ProgressBar, Slider_SelectorBreak);
  ROWS(ProfileElixirRow, Grid_ElixirList, Entry_ProfileElixir);
  WIDGETS(Button, Button_CloseSelectorElixir);

  PANEL(Panel_SelectorAPet);
  WIDGETS(Label, Label_NoAPetTips);
  ROWS(ProfilePetRow, Grid_APetList, Entry_ProfileAPet);
  WIDGETS(Button, Button_Summon, Button_CloseSelectorAPet);

  PANEL(Panel_HelpBox);
  WIDGETS(Label, Label_HelpInfoDesc);
  WIDGETS(Button, Button_CloseHelpBox);
};

} // namespace orvane
