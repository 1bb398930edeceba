/*
 * Switches the objects, the light and the navigation mesh of a painted map on and off together.
 * ShowWays compares m_shown with m_ways, so Show and SetWays may come in either order.
 */
#include "mapgen/painted_map_builder.h"

#include "mapgen/look/map_light.h"
#include "platform/navigation/navigation.h"
#include "platform/object_template.h"

namespace orvane {

void PaintedMapBuilder::ReadFields(const TemplateFields& fields) {
  Vector3 noise;
  if (fields.Get("noise", noise))
    m_paint.noise = {static_cast<int32_t>(noise.x), static_cast<int32_t>(noise.y), static_cast<int32_t>(noise.z)};
}

void PaintedMapBuilder::Show(bool shown) {
  m_shown = shown;
  if (m_objects) m_objects->SetActive(shown);
  MapLight::GetInstance().Show(shown);
  ShowWays();
}

void PaintedMapBuilder::MoveHeroTo(Vector3 place) { MapLight::GetInstance().MoveHeroTo(place); }

Rect PaintedMapBuilder::Area() const {
  const Vector3 corner = m_ground.tiles.Corner({});
  // Takes the map to be centred on the origin: a corner at -40, -30 gives 80 by 60.
  return {corner.x, corner.z, -2 * corner.x, -2 * corner.z};
}

void PaintedMapBuilder::SetWays(std::string ways) {
  // The exchange clears the number as well; otherwise ShowWays would take the old mesh for the new
  // one and add nothing.
  Navigation::GetInstance().Remove(std::exchange(m_navigation, 0));
  m_ways = std::move(ways);
  ShowWays();
}

void PaintedMapBuilder::ShowWays() {
  Navigation& navigation = Navigation::GetInstance();
  if (!m_shown) navigation.Remove(std::exchange(m_navigation, 0));
  // Checking m_navigation keeps a repeated Show from adding the mesh twice.
  if (m_shown && !m_navigation && !m_ways.empty()) m_navigation = navigation.Add(m_ways);
}

} // namespace orvane
