// The map of the hero's place: one for places that the tables know, one for those that were generated. Both are small
// when they open; a large one stays until the player closes it.
#pragma once
#include "game/features/main_screens/map_panel.h"
#include "game/ui/logic.h"

namespace orvane {

struct MiniMapUI : WidgetSet {
  MapPanel Map{*this, "ScrollView_Worldmap", "Sprite_MapBg"};
  WIDGETS(Label, Label_LoadTips);
  WIDGETS(SceneObject, Sprite_Compass);
};

class MiniMapLogic : public Window<MiniMapLogic, eUI_MiniMap, MiniMapUI> {
public:
  void SetVisible(bool show) override;
  void UpdateUI(const FrameTime& time) override;
  void ColseSubWidget() override { Refresh(false); } // the large form
  void InitWeightInfo();                             // what is marked on it

private:
  void InitData() override;
  std::string WidgetTag() const override { return "UI/Map"; }
  void Refresh(bool big);
};

struct BorderPiece : Row {};

struct BigMinimapUI : WidgetSet {
  MapPanel Map{*this, "ScrollView_BigMinimap", "Sprite_BigMinimap"};
  ROWS(BorderPiece, Sprite_Bian, Sprite_Line);
};

class BigMinimapLogic : public Window<BigMinimapLogic, eUI_BigMinimap, BigMinimapUI> {
public:
  void SetVisible(bool show) override;
  void UpdateUI(const FrameTime& time) override;
  void ColseSubWidget() override { Refresh(false); }
  void InitWeightInfo();
  void BuildBorder(); // round what can be walked on

private:
  void InitData() override;
  void Refresh(bool big);
};

void ShowMapOfPlace();   // the one that fits the hero's place, if any
void CloseMapsOfPlace(); // the large one, too

} // namespace orvane
