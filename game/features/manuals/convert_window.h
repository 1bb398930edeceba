// Several manuals become another one. The server opens it on a row of its table, when somebody offers that.
#pragma once
#include "game/features/manuals/manual_choice.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/skills.h"

namespace orvane {

struct CMartialConvertPair;

struct WZ_MijiConvertUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_Convert);
  SLOTS(ItemBaseIcon); // what comes of it
  WIDGETS(Label, Label_MijiRank, Label_MijiDesc);
  WIDGETS(SceneObject, Panel_ConvertMaterial, Panel_ConvertMaxTips);
  ManualChoice Choice{*this, "Entry_MaterialMiji"};
};

class WZ_MijiConvertLogic : public Window<WZ_MijiConvertLogic, eUI_WZ_MijiConvert, WZ_MijiConvertUI> {
public:
  void Open(int32_t row) override;
  void OnDataChanged() override { Refresh(); }

private:
  void InitData() override;
  void Refresh();
  void RefreshMijiInfo(const CMartialConvertPair& row);
  void Convert();

  int32_t m_row = 0;
};

} // namespace orvane
