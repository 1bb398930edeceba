// What caves and dungeons have in common: a painted ground, the light on it, and the ways of creatures.
#pragma once
#include "engine/world/generated_maps.h"
#include "mapgen/painted_ground.h"

namespace orvane {

// Template field: noise (offsets and scale of the patches).
class PaintedMapBuilder : public MapBuilder {
public:
  bool IsRecovered() const override { return m_recovered; }
  void Save(SavedMapInfo& into) const override { m_ground.Save(into); }
  void Show(bool shown) override;
  void MoveHeroTo(Vector3 place) override;
  float SquareSize() const override { return m_cfg.m_fSquareWidth; }
  Rect Area() const override;

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnDestroyed() override { SetWays({}); }
  void SetWays(std::string ways); // a navigation mesh as a file; it counts while the map is shown
  bool HasWays() const { return m_navigation != 0; }

  AutoSceneCfgInfo m_cfg; // of the present map
  PaintedGround m_ground;
  PaintedGround::Paint m_paint;
  Ref<SceneObject> m_objects; // all that belongs to the present map
  bool m_recovered = false;

private:
  void ShowWays();

  std::string m_ways;
  int32_t m_navigation = 0;
  bool m_shown = false;
};

} // namespace orvane
