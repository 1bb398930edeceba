// The painted map of the world on the fight tab: a button for each city, the hero's marker, and what his city earns.
#pragma once
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CWorldMapCfgPair;

struct CityTile : Row {};
struct WayDot : Row {};

struct CityCellCtrl : Row {
  WIDGETS(Sprite, Sprite_BtnBg);
  WIDGETS(Label, Label_title);
  WIDGETS(SceneObject, BtnLock, Sprite_Home);
  int32_t m_nCityID = 0;

  void UpdateData(const CWorldMapCfgPair& city);
};

class WorldMap : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  WIDGETS(SceneObject, Panel_BigMap);
  WIDGETS(ClipPanel, ScrollView_BigMap);
  WIDGETS(Sprite, Sprite_CityBgCollider);
  ROWS(CityTile, Grid_CityBg, Sprite_CityBg);
  ROWS(WayDot, Panel_Way, Sprite_Way);
  ROWS(CityCellCtrl, Panel_CityBtn, CityCell);
  WIDGETS(SceneObject, Sprite_MainRolePhoto);
  WIDGETS(Sprite, Sprite_MainRolePic);
  WIDGETS(Label, Label_CityName, Label_RewardMoney, Label_RewardPotential);

  void InitData();
  void Refresh();
  void RefresheMapInfo();
  void UpdateRoleMovePos(); // each frame while the map is shown
  float RoomBeside() const; // how much further than on a narrow screen it is seen to each side

private:
  void InitBigMapBg();
  void ShowMarker();
  void ShowWay();
  void UpdateRolePos(); // scrolls to the marker

  bool m_bInitBigMapBg = false;
  size_t m_wayShown = 0; // how many points of the way lay before him then
  Vector2 m_viewShown;   // how much of the screen the map had when it was last scrolled to him
};

} // namespace orvane
