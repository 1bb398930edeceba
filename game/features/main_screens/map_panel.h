// What both maps of a place share: a picture with markers behind a clip panel, small in a corner of the screen, where
// it follows the hero, or large before him.
#pragma once
#include "game/tables/map_point_tables.h"
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

#include <string>
#include <vector>

namespace orvane {

// One marker. Its place on the picture counts from the middle.
struct CMapPointElement {
  eMapPoint_MatchType m_eType = eMatchType_None; // none: the hero
  std::string m_strName;
  Vector2 WorldPos; // x and z
  bool hasQuest = false;
};

struct MapPointRow : Row {
  Bound<Sprite> m_Sprite{*this, "Sprite"};
  Bound<Label> m_Label{*this, "Label"};
};

class MapPanel : public WidgetPart {
public:
  MapPanel(WidgetSet& set, std::string_view view, std::string_view picture)
      : WidgetPart(set), View(set, view), Picture(set, picture) {}
  Bound<ClipPanel> View;
  Bound<Widget> Picture;
  WIDGETS(Button, Button_Minimap, Button_Close);
  WIDGETS(Label, Label_MapName);
  WIDGETS(SceneObject, Label_CloseTips, Sprite_Bg);
  ROWS(MapPointRow, Panel_Points, MapPointWeight);

  struct Scales {
    float small = 0.5f, big = 1, smallIcon = 1, bigIcon = 1;
  };
  void InitData(std::function<void(bool big)> change);
  void SetBig(bool big, const Scales& scales);
  bool IsBig() const { return m_big; }

  // The first one is the hero. `place` says where on the picture a place of the world lies.
  using Transform = std::function<Vector2(Vector2 world)>;
  void ShowPoints(std::vector<CMapPointElement> points, Transform place);
  // Each frame: the hero's marker, and, while the map is small, the view. `keepInside`: of the picture.
  void Follow(bool keepInside);

private:
  void Centre(bool keepInside);

  std::vector<CMapPointElement> m_points;
  Transform m_transform;
  Ref<SceneObject> m_hero;
  bool m_big = false, m_isCentred = false;
};

} // namespace orvane
