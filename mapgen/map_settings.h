// The settings of the generated maps, as the first scene has them: one component a map.
#pragma once
#include "engine/world/auto_scene_cfg.h"
#include "platform/component.h"

namespace orvane {

class MapSettings : public Component {
protected:
  void ReadFields(const TemplateFields& fields) override;
};

void RegisterMapComponents(); // all that templates can name of this folder

} // namespace orvane
