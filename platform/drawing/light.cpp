#include "platform/drawing/light.h"

#include "platform/object_template.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <vector>

namespace orvane {

namespace {
struct Lights : std::vector<Light*> {};
} // namespace

Light* Light::Sun() {
  for (Light* light : SingleInstance<Lights>())
    if (light->Live() && light->directional) return light;
  return nullptr;
}

void Light::OnCreated() { SingleInstance<Lights>().push_back(this); }
void Light::OnDestroyed() { std::erase(SingleInstance<Lights>(), this); }

void Light::ReadFields(const TemplateFields& fields) {
  fields.Get("color", color);
  fields.Get("intensity", intensity);
  fields.Get("shadowStrength", shadowStrength);
}

} // namespace orvane
