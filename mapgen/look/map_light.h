// What the present generated map looks like where the hero is: its colours, its lamps, and what he has seen of it.
#pragma once
#include "engine/world/auto_scene_cfg.h"
#include "mapgen/look/lamp_map.h"
#include "mapgen/look/map_drawing.h"
#include "platform/drawing/lamplight.h"

namespace orvane {

class MapLight {
public:
  static MapLight& GetInstance();

  // A new map, of which nothing has been seen. The layers are names of textures: ground, band, patches, trail, rock and
  // what lies on the rock.
  void Begin(const AutoGenMapInfo* info, const std::vector<std::string>& layers, Picture floor, LampMap lamps);
  void ChangeFloor(Picture floor); // of the same map
  void Show(bool shown);
  bool IsShown() const { return m_shown; }

  void AddLamp(Vector3 place, float reach, LampMap::Channel channel);
  void MoveHeroTo(Vector3 place); // once a frame
  bool IsSeen(Vector3 place) const { return m_lamps.SeenAt(place) > 0.5f; }
  float HowSeen(Vector3 place) const { return m_shown ? m_lamps.SeenAt(place) : 1; } // from 0 to 1, also elsewhere
  MapDrawing StartDrawing() const;                                                   // with what is known here

private:
  void Publish();

  Lamplight m_look;
  LampMap m_lamps;
  bool m_shown = false, m_changed = false;
};

// A lamp on a model; maps under the sky have its light in their light map. Template fields: reach, glimmers (with cold
// light, in place of a fire's).
class MapLamp : public Component {
public:
  float Reach() const { return m_reach; }

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnCreated() override { WatchPlace(); }
  void OnMoved() override;

private:
  float m_reach = 6;
  bool m_glimmers = false;
};

} // namespace orvane
