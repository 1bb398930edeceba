/*
 * Puts the bones of a figure where one or more motions have them at a given moment. Bind finds the
 * object for each track and keeps the answer; ShowOne writes a single motion straight to the
 * objects, while several are summed up bone by bone in AddLayer, highest layer first, and written
 * by Show at the end. m_bones holds one entry for a bone name, shared by the motions, which is why
 * their weights can be added.
 */
#include "platform/animation/pose.h"

#include "platform/animation/local_motion.h"
#include "platform/scene_object.h"

#include <algorithm>

namespace orvane {

// Every object below the root by its name, in one walk. The first of a name wins.
static void CollectBones(SceneObject& object, std::unordered_map<std::string_view, SceneObject*>& bones) {
  for (SceneObject* child : object.Children()) {
    bones.try_emplace(child->Name(), child);
    CollectBones(*child, bones);
  }
}

// Gives for each track of the motion an index into m_bones, or -1 where no object fits. The result
// is kept for each pair of motion and mixing bone, the -1 included, so an object that comes later
// is not found by it.
const Pose::Binding& Pose::Bind(SceneObject& root, const Part& part) {
  static const std::string everything;
  const std::string& from = part.from ? *part.from : everything;
  auto [known, fresh] = m_bindings[part.motion].try_emplace(from);
  if (!fresh) return known->second;

  std::unordered_map<std::string_view, SceneObject*> objects{{"", &root}}; // a motion may move the root itself
  CollectBones(root, objects);
  const auto top = objects.find(from);
  for (const Motion::Track& track : part.motion->tracks) {
    const auto object = objects.find(track.bone);
    int32_t bone = -1;
    // If the mixing bone itself is not found, it limits nothing and the whole figure moves.
    if (object != objects.end() && (top == objects.end() || object->second->IsBelow(top->second))) {
      const auto [place, isNew] = m_names.try_emplace(track.bone, static_cast<int32_t>(m_bones.size()));
      if (isNew) m_bones.push_back({.object = object->second});
      bone = place->second;
    }
    known->second.push_back(bone);
  }
  return known->second;
}

// --- One moment of a track ---

namespace {
// With 11 frames over 2 seconds, a time of 0.5 lies at 2.5, half way between frames 2 and 3. There
// must be at least one frame, or last would wrap around.
struct Moment {
  size_t frame, next;
  float share; // of the next frame

  Moment(const Motion& motion, float time) {
    const size_t last = motion.Frames() - 1;
    const float at = motion.length > 0 ? std::clamp(time / motion.length, 0.f, 1.f) * static_cast<float>(last) : 0;
    frame = static_cast<size_t>(at);
    next = std::min(frame + 1, last);
    share = at - static_cast<float>(frame);
  }
  Quaternion Rotation(const Motion::Track& track) const {
    const Quaternion &a = track.rotations[frame], &b = track.rotations[next];
    // q and -q are the same turn, so changing the sign of b takes the shorter way. The result need
    // not have unit length, so Unit follows later.
    const float near = a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
    const float ofA = 1 - share, ofB = near < 0 ? -share : share;
    return {a.x * ofA + b.x * ofB, a.y * ofA + b.y * ofB, a.z * ofA + b.z * ofB, a.w * ofA + b.w * ofB};
  }
  Vector3 Position(const Motion::Track& track) const {
    return Lerp(track.positions[frame], track.positions[next], share);
  }
};
} // namespace

static Quaternion Unit(Quaternion q) {
  const float scale = 1 / std::sqrt(std::max(1e-12f, q.x * q.x + q.y * q.y + q.z * q.z + q.w * q.w));
  return {q.x * scale, q.y * scale, q.z * scale, q.w * scale};
}

// A whole figure may want to be moved only about its place.
static void Turn(SceneObject& object, bool whole, Quaternion rotation) {
  auto* helper = whole ? object.GetComponent<CLocalAnimationHelperRotation>() : nullptr;
  if (helper)
    helper->qRotation = rotation;
  else
    object.SetLocalRotation(rotation);
}

static void Put(SceneObject& object, bool whole, Vector3 position) {
  auto* helper = whole ? object.GetComponent<CLocalAnimationHelperPosition>() : nullptr;
  if (helper)
    helper->vOffset = position;
  else
    object.SetLocalPosition(position);
}

// The weight plays no part here: a motion that is alone is shown in full.
void Pose::ShowOne(SceneObject& root, const Part& part) {
  const Binding& binding = Bind(root, part);
  const Moment moment(*part.motion, part.moment);
  for (size_t i = 0; i < binding.size(); i++) {
    SceneObject* object = binding[i] < 0 ? nullptr : m_bones[static_cast<size_t>(binding[i])].object.Get();
    if (!object) continue;
    const Motion::Track& track = part.motion->tracks[i];
    Turn(*object, object == &root, Unit(moment.Rotation(track)));
    if (!track.positions.empty()) Put(*object, object == &root, moment.Position(track));
  }
}

// --- Several at once ---

void Pose::AddLayer(SceneObject& root, const Part* first, const Part* end) {
  const auto forEach = [&](auto call) {
    for (const Part* part = first; part != end; part++) {
      const Binding& binding = Bind(root, *part);
      for (size_t i = 0; i < binding.size(); i++)
        if (binding[i] >= 0) call(*part, part->motion->tracks[i], m_bones[static_cast<size_t>(binding[i])]);
    }
  };
  for (Bone& bone : m_bones) bone.layer = 0;
  forEach([](const Part& part, const Motion::Track&, Bone& bone) { bone.layer += part.weight; });
  forEach([](const Part& part, const Motion::Track& track, Bone& bone) {
    // Weights above 1 in a layer are scaled down: 1 and 0.6 become 0.625 and 0.375 of what is
    // open. Below 1 they count as they are.
    const float weight = bone.open * part.weight / std::max(1.f, bone.layer);
    const Moment moment(*part.motion, part.moment);
    const Quaternion turn = moment.Rotation(track), &sum = bone.rotation;
    const float near = sum.x * turn.x + sum.y * turn.y + sum.z * turn.z + sum.w * turn.w;
    const float signedWeight = near < 0 ? -weight : weight;
    bone.rotation = {sum.x + turn.x * signedWeight, sum.y + turn.y * signedWeight, sum.z + turn.z * signedWeight,
                     sum.w + turn.w * signedWeight};
    bone.turned += weight;
    if (track.positions.empty()) return;
    bone.position += moment.Position(track) * weight;
    bone.placed += weight;
  });
  // Weights of 0.75 in this layer leave a quarter of what was open to the layers below.
  for (Bone& bone : m_bones) bone.open *= std::max(0.f, 1 - bone.layer);
}

void Pose::Show(SceneObject& root, std::vector<Part>& parts) {
  std::erase_if(parts, [](const Part& part) { return part.weight <= 0 || part.motion->tracks.empty(); });
  if (parts.size() == 1) return ShowOne(root, parts.front());

  std::stable_sort(parts.begin(), parts.end(), [](const Part& a, const Part& b) { return a.layer > b.layer; });
  // Binding may add bones, so it is done for all parts before the sums are reset; a bone added
  // later would miss the reset.
  for (const Part& part : parts) Bind(root, part);
  for (Bone& bone : m_bones) bone = {.object = bone.object, .rotation = {0, 0, 0, 0}};
  for (size_t first = 0, end = 0; first < parts.size(); first = end) {
    while (end < parts.size() && parts[end].layer == parts[first].layer) end++;
    AddLayer(root, parts.data() + first, parts.data() + end);
  }
  for (const Bone& bone : m_bones) {
    SceneObject* object = bone.turned > 0 ? bone.object.Get() : nullptr;
    if (!object) continue;
    Turn(*object, object == &root, Unit(bone.rotation));
    // Not all tracks need have places, so the sum is divided by the weight of those that do: 0.25
    // of a place at 4 gives 1, and 1 / 0.25 gives 4 again.
    if (bone.placed > 0) Put(*object, object == &root, bone.position * (1 / bone.placed));
  }
}

} // namespace orvane
