// The list of all resource types, and the frame's way into their managers.
#pragma once
#include "platform/component.h"

namespace orvane {

void RegisterAllResourceInstance();

// Reports, one every 0.05 s, the resources whose completion is heavy. Sits on the first scene object.
class ResourceAsync : public Component {
public:
  float waitSecond = 0.05f;

protected:
  void OnStarted() override;
};

} // namespace orvane
