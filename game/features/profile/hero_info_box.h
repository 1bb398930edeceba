// Presents a hero who can be won: his gifts, his skills and the talent that he is born with.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/heroes.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CHeroPair;

struct SkillIconCtrl : Row {           // the parts of an icon slot stand on the row itself
  WIDGETS(SceneObject, SkillZhuanShu); // only he can learn it
  uint16_t ItemID = 0;                 // the manual that teaches it
};

// What presents him, in whichever window it stands.
struct HeroPreview : WidgetPart {
  explicit HeroPreview(WidgetSet& set);
  SLOTS(HeroIcon);
  WIDGETS(Label, Label_HeroDescript, Label_Bili_Value, Label_Shenfa_Value, Label_Gengu_Value, Label_Neili_Value,
          Label_DaoFa_Value, Label_JianShu_Value, Label_QiangGun_Value, Label_QuanJiaoi_Value, Label_ChunYin_Value,
          Label_ChunYang_Value, Label_QingGong_Value);
  ROWS(SkillIconCtrl, Grid_HeroSkill, SkillIcon);
  PANEL(TianFu);
  WIDGETS(Label, Label_TianFuName, Label_TianFuDescript);

  void Show(const CHeroPair& hero);
};

struct WZ_GeneralHeroInfoBoxUI : WidgetSet {
  WIDGETS(Button, Button_Panel_HeroInfo_CloseMake);
  HeroPreview Hero{*this};
};

class WZ_GeneralHeroInfoBoxLogic
    : public Window<WZ_GeneralHeroInfoBoxLogic, eUI_WZ_GeneralHeroInfoBox, WZ_GeneralHeroInfoBoxUI> {
public:
  void ShowShops_HeroInfo(int32_t ustHeroCsvID); // nothing for an unknown one
  void Open(int32_t heroId) override { ShowShops_HeroInfo(heroId); }

private:
  void InitData() override;
};

} // namespace orvane
