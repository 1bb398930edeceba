// Feeds elixirs to a hero: those that do him some good for good, each only so many times.
#pragma once
#include "game/tables/item_records.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

class CHero;

struct Item_DanYao_InfoCtrl : Row {
  SLOTS(ItemBaseIcon);
  uint16_t DanYaoItemID = 0;
};

struct WZ_Profile_DanYaoUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_ShowAllDanYao, Button_UseAll);
  ROWS(Item_DanYao_InfoCtrl, Grid, Item_DanYao_Info);
  WIDGETS(Label, Label_EmptyTips);
  PANEL(Panel_Info); // of the elixir that is chosen
  WIDGETS(Label, Label_DanYaoName, Label_DanYaoDesc, Label_NowHaveCount, Label_UseCount, Label_CanUseFull);
  WIDGETS(Button, Button_Use);
};

class WZ_Profile_DanYaoLogic : public Window<WZ_Profile_DanYaoLogic, eUI_WZ_Profile_DanYao, WZ_Profile_DanYaoUI> {
public:
  void ShowDanYao(int64_t onlyHeroId, emDanYaoShowType showType);
  void UpdateUI(const FrameTime& time) override;
  int32_t GetUseAllDanYaoCount() const; // how many are taken at once
  void OnUsed();                        // the server has told how often the hero has taken each

private:
  void InitData() override;
  void Refresh();
  void RefreshList();
  void RefreshChosen();

  emDanYaoShowType m_type = emDanYaoShowType::eType_FightAtt;
  int64_t m_hero = 0;
  uint16_t m_chosen = 0;                            // kept for the next time, as are the two switches
  bool _ShowAllDanYao = true, _UseAllDanYao = true; // also what he lacks or may take no more; as many as he may
  float m_pause = 0;                                // seconds until the next one can be taken
};

} // namespace orvane
