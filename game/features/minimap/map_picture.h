// What the two small maps have in common: a picture of the ground with marks on it, small in a corner, where it follows
// the hero, or large in the middle until the player closes it.
#pragma once
#include "game/data/npc_info_mgr.h"
#include "game/tables/map_point_tables.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "platform/ui/button.h"
#include "platform/ui/label.h"
#include "platform/ui/scroll_view.h"
#include "platform/ui/sprite.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

struct CWorldMapCfgPair;

struct CMapPointElement {
  eMapPoint_MatchType m_eType = eMatchType_None; // that is the hero
  Vector2 world;                                 // x and z
  std::string m_strName;                         // of the map that a way leads to
  int32_t m_eNpcTipsType = eNpcTips_None;
};

struct MapPointWeight : Row {
  Bound<Sprite> m_sprite{*this, "Sprite"};
  Bound<Label> m_label{*this, "Label"};
};

struct MapPictureUI : WidgetSet {
  MapPictureUI(std::string_view view, std::string_view picture)
      : m_view(*this, view), m_picture(*this, picture), m_marks(*this, picture, "MapPointWeight") {}

  WIDGETS(Button, Button_Close, Button_Minimap); // the second one is the small map itself
  WIDGETS(Button, Sprite_Bg);                    // the large one; a tap closes it
  WIDGETS(Label, Label_MapName);
  WIDGETS(SceneObject, Label_CloseTips);
  Bound<ScrollView> m_view;
  Bound<orvane::Widget> m_picture;
  RowList<MapPointWeight> m_marks;
};

class MapPictureLogic : public Logic {
public:
  MapPictureLogic(eAllUIs id, std::string_view view, std::string_view picture) : Logic(id), m_ui(view, picture) {}

  // Whoever shows or hides it means the small one: the large one goes by its own button, or with its map.
  void SetVisible(bool show) override;
  void Enlarge();
  void Shrink();
  bool IsEnlarged() const { return m_enlarged; }
  void InitWeightInfo(); // marks what is on the map now
  void UpdateUI(const FrameTime& time) override;
  void OnBtnPress(SceneObject* obj, bool bIsPressDown) override;

protected:
  struct Scales {
    float picture = 1, marks = 1;
  };
  virtual Scales GetScales(bool big) const = 0;
  virtual std::vector<CMapPointElement> CollectPoints() const = 0;   // all but the hero
  virtual std::optional<Vector2> ToPicture(Vector2 world) const = 0; // none while there is no ground
  static int32_t TipOf(int32_t nNpcID);                              // what the villager has for the hero
  virtual void Refresh(const CWorldMapCfgPair& /*map*/) {}           // its picture, and more
  WidgetSet* Widgets() override { return &m_ui; }
  void InitData() override;

  MapPictureUI m_ui;

private:
  void LayOut();
  const SceneObject* Frame() const;
  void FitView();
  void ShowPoint(MapPointWeight& mark, const CMapPointElement& point);
  void PartLabels() const;
  void FollowHero();
  void CenterOn(Vector2 place);

  Ref<MapPointWeight> m_heroMark;
  std::vector<Ref<MapPointWeight>> m_named; // the marks of the large map: the hero's, then those with a name
  Vector3 m_framePlace;
  bool m_enlarged = false;
  int32_t m_enlargedOn = 0; // a map
  bool m_centers = false;   // the next look at the hero brings him into the middle
};

} // namespace orvane
