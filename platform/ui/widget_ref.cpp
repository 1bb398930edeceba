// What a missing widget answers with.
#include "platform/ui/widget_ref.h"

namespace orvane {

SceneObject* MissingObject() {
  SceneObject* object = SceneObject::Create({});
  object->SetActive(false);
  object->Destroy();
  return object;
}

} // namespace orvane
