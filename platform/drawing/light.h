// The sun. The drawing takes its direction, colour and strength; the other numbers are kept for those who ask.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

#include <cstdint>

namespace orvane {

// Template fields: color, intensity, shadowStrength. The object's forward direction is that of the light.
class Light : public Component {
public:
  static Light* Sun(); // the first enabled directional one, or null

  bool directional = true;
  Color color;
  float intensity = 1;
  int32_t renderMode = 0, shadowType = 0;
  float shadowStrength = 1, shadowBias = 0.05f;
  int32_t cullingMask = -1;

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnCreated() override;
  void OnDestroyed() override;
};

} // namespace orvane
