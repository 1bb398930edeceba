// Puts motions onto the bones of a figure, the scene objects below its root that bear their names.
#pragma once
#include "platform/animation/motion.h"
#include "platform/ref.h"

#include <unordered_map>

namespace orvane {

class SceneObject;

class Pose {
public:
  struct Part {
    const Motion* motion = nullptr;
    float moment = 0;                  // seconds within the recording
    float weight = 1;                  // among the parts of its layer
    int32_t layer = 0;                 // a higher one covers those below it
    const std::string* from = nullptr; // only this bone and everything below it
  };
  void Show(SceneObject& root, std::vector<Part>& parts);
  void Forget() { m_bones.clear(), m_names.clear(), m_bindings.clear(); } // the figure has other bones now

private:
  struct Bone {
    Ref<SceneObject> object;
    Quaternion rotation; // sums over the parts
    Vector3 position;
    float turned = 0, placed = 0; // how much of each there is
    float open = 1, layer = 0;    // what higher layers left, what this one takes
  };
  using Binding = std::vector<int32_t>; // the bone of each track, -1 for none

  const Binding& Bind(SceneObject& root, const Part& part);
  void ShowOne(SceneObject& root, const Part& part);
  void AddLayer(SceneObject& root, const Part* first, const Part* end);

  std::vector<Bone> m_bones;
  std::unordered_map<std::string, int32_t> m_names;
  std::unordered_map<const Motion*, std::unordered_map<std::string, Binding>> m_bindings; // by `from`
};

} // namespace orvane
