/*
 * Turns meshes, motions and figures into the files that the game loads, all below one folder.
 * Object trees are built in memory from names, sizes and a standing pose, and are then written as
 * text. They refer to meshes and motions by name only, so those names must be the ones under which
 * the meshes and motions are added. Adding motions also writes a description of their animator and
 * remembers the name; the package lists the remembered names and so has to be written after the
 * last of them. A file that cannot be written ends the program.
 */
#include "tools/make/figures/model_files.h"

#include "engine/config/anim_state.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>

namespace orvane {

// Both the written files and the fields of the renderer take their names from these functions, so
// a changed suffix stays the same in both.
std::string NearMesh(const std::string& mesh) { return mesh + "_near"; }
std::string CloseMesh(const std::string& mesh) { return mesh + "_close"; }

// --- Files ---

static const std::string kAnimators = "animators/"; // a description bears the name of the motions that it describes

void ModelFiles::Write(const std::string& file, const std::string& bytes) const {
  const std::string path = m_folder + "/" + file;
  // The file's name may hold a folder of its own, such as "animators/", which has to exist before
  // the stream opens.
  std::filesystem::create_directories(std::filesystem::path(path).parent_path());
  // Writing to a stream that did not open fails too, so one test covers both cases. Binary mode
  // keeps line ends as they are on each platform.
  if (std::ofstream(path, std::ios::binary) << bytes) return;
  std::fprintf(stderr, "%s cannot be written\n", path.c_str());
  std::exit(1);
}

void ModelFiles::AddMesh(const std::string& name, const Mesh& mesh) const { Write(name + ".mesh", WriteMesh(mesh)); }
void ModelFiles::AddObject(const std::string& name, const ObjectTemplate& object) const {
  Write(name + ".object", WriteTemplate(object));
}

// --- Object trees ---

static std::string Number(float value, float finest = 0.0001f) {
  std::array<char, 32> text{};
  // Rounds to a multiple of the finest step and then writes at most five significant digits:
  // 0.123456 becomes 0.1235, and 123.456 becomes 123.46.
  const float rounded = std::round(value / finest) * finest;
  // A small negative value such as -0.00002 rounds to minus zero, which also equals 0 and is
  // replaced, so that no "-0" gets into the text.
  std::snprintf(text.data(), text.size(), "%.5g", static_cast<double>(rounded == 0 ? 0 : rounded));
  return text.data();
}
static std::string Text(Vector3 v) { return Number(v.x) + " " + Number(v.y) + " " + Number(v.z); }

// It has no position or turn of its own, because BoneObject hangs it directly on the bone that
// holds it; ShowObject replaces its fields.
ObjectTemplate WeaponObject(const std::string& name) {
  return {{{"name", "am_" + name}, {"layer", "9"}}, {{"MeshRenderer", {{"mesh", name}, {"near", NearMesh(name)}}}}, {}};
}

// The track in ShowMotions and the object in ShowObject must bear the same name, so both take it
// from here.
static const std::string kTurntable = "Turntable";

MotionSet ShowMotions() {
  // 240 steps of 1.5 degrees make 241 rotations. The last one, 360 degrees, faces the same way as
  // the first, so the loop closes without a jump.
  const int frames = 240;
  Motion turn{"stand", 8, true, {{kTurntable, {}, {}}}, {}};
  for (int i = 0; i <= frames; i++)
    turn.tracks.front().rotations.push_back(Quaternion::FromYaw(360 * static_cast<float>(i) / frames));
  return {turn};
}

ObjectTemplate ShowObject(const std::string& name, const Mesh& mesh) {
  // A weapon lies along z, so its size there is its length. It is scaled to 1.5, but by no more
  // than 2.4: a length of 1 gets scale 1.5, while a length of 0.3 would need 5, gets 2.4 and ends
  // at 0.72.
  const float scale = std::min(1.5f / mesh.bounds.size.z, 2.4f), middle = 0.95f;
  ObjectTemplate weapon = WeaponObject(name);
  // The turn by -90 degrees stands z upright, so the mesh's center along z becomes a height, and
  // the position brings it to 0.95. A center at 0.3 with scale 1.5 gives a position of 0.5.
  weapon.fields = {{"name", name},
                   {"position", Text({0, middle - mesh.bounds.center.z * scale, 0})},
                   {"rotation", "-90 0 0"},
                   {"scale", Text(Vector3{1, 1, 1} * scale)}};
  // The tilt stays on the weapon while the motion turns its parent, so the weapon spins about the
  // upright axis.
  const ObjectTemplate turntable{{{"name", kTurntable}}, {}, {weapon}};
  return {{{"name", "skn_" + name}, {"layer", "9"}},
          {{"Animator", {{"motions", kShowMoves}}}},
          {{{{"name", "Root_node"}}, {}, {turntable}}}};
}

// Where a bone is while the figure stands, so that it can be shown without being animated.
static ObjectTemplate BoneObject(const FigureModel& figure, const Skeleton& skeleton, const Motion& rest,
                                 size_t index) {
  const Bone& bone = skeleton[index];
  // The skeleton keeps places in the space of the whole figure, but an object needs its offset
  // from its parent: a bone at height 1.5 under one at 1.44 gets 0.06. The root starts at zero.
  Vector3 place = bone.parent < 0 ? Vector3() : bone.place - skeleton[static_cast<size_t>(bone.parent)].place;
  Quaternion turn = bone.turn;
  // A track of the standing clip overrides the skeleton by its first frame. A track without
  // positions changes only the turn, and the offset stays.
  const auto track = std::ranges::find(rest.tracks, bone.name, &Motion::Track::bone);
  if (track != rest.tracks.end()) {
    turn = track->rotations.front();
    if (!track->positions.empty()) place = track->positions.front();
  }
  ObjectTemplate object{{{"name", bone.name}, {"position", Text(place)}}, {}, {}};
  const Vector3 degrees = turn.Euler();
  if (turn != Quaternion())
    object.fields.emplace_back("rotation",
                               Number(degrees.x, 0.1f) + " " + Number(degrees.y, 0.1f) + " " + Number(degrees.z, 0.1f));
  // Only the root carries the scale; its children inherit it, and repeating it on them would
  // multiply it.
  if (bone.parent < 0 && figure.scale != 1) object.fields.emplace_back("scale", Text(Vector3{1, 1, 1} * figure.scale));
  for (const auto& [node, weapon] : figure.held)
    if (node == bone.name) object.children.push_back(WeaponObject(weapon));
  // Looks only at later bones, so the skeleton must list a parent before its children; a bone
  // listed before its parent would be missing from the tree.
  for (size_t child = index + 1; child < skeleton.size(); child++)
    if (skeleton[child].parent == static_cast<int>(index))
      object.children.push_back(BoneObject(figure, skeleton, rest, child));
  return object;
}

ObjectTemplate FigureObject(const FigureModel& figure, const Skeleton& skeleton, const Motion& rest) {
  // Half the height puts the middle of the controller so that its foot is on the ground: 1.8 gives
  // 0.9. The sizes arrive already scaled.
  const std::string center = Text({0, figure.height / 2, 0}), height = Number(figure.height),
                    radius = Number(figure.radius);
  ObjectTemplate::Fields meshes = {{"mesh", figure.name}, {"near", NearMesh(figure.name)}};
  if (figure.close) meshes.emplace_back("close", CloseMesh(figure.name));
  return {{{"name", "skn_" + figure.name}, {"layer", "9"}},
          {{"SkinnedRenderer", meshes},
           {"Animator", {{"motions", figure.moves}}},
           {"CharacterController", {{"center", center}, {"radius", radius}, {"height", height}}},
           {"NavAgent", {}}},
          {BoneObject(figure, skeleton, rest, 0)}};
}

// --- Descriptions of animators ---

// A state for each motion that the game knows a number for; the blows that can follow each other have a machine of
// their own.
static std::string Describe(const MotionSet& motions) {
  static constexpr std::array<std::array<std::string_view, 2>, 5> parameters = {{{"iState", "Int"},
                                                                                 {"bComBox", "Bool"},
                                                                                 {"bCombTrigger", "Trigger"},
                                                                                 {"OnceTrigger", "Trigger"},
                                                                                 {"iAttackedType", "Int"}}};
  std::string text = "<AnimatorControls>\n  <AnimatorParms>\n";
  for (const auto& [name, type] : parameters)
    text += "    <ControlParam Name=\"" + std::string(name) + "\" Type=\"" + std::string(type) + "\"/>\n";
  text += "  </AnimatorParms>\n  <AnimClips>\n";
  for (const Motion& motion : motions)
    text += "    <AnimParam ClipName=\"" + motion.name + "\" ClipTime=\"" + Number(motion.length) + "\"/>\n";
  text += "  </AnimClips>\n  <States>\n";
  for (const Motion& motion : motions) {
    // "attack01" goes to the combo machine, whereas "attack1" stays in the base layer.
    const bool combo = motion.name.starts_with("attack0");
    text += "    <State StateName=\"" + motion.name + "\" StateMachine=\"" + (combo ? "ComboAttack1" : "Base Layer") +
            "\" PlaySubStateTime=\"" + Number(motion.length) + "\">\n" +
            "      <StateInfo bBlendTree=\"false\" BlendTreeType=\"0\"><AnimClipNames><Clip ClipName=\"" + motion.name +
            "\"/></AnimClipNames></StateInfo>\n    </State>\n";
  }
  return text + "  </States>\n</AnimatorControls>\n";
}

void ModelFiles::AddMotions(const std::string& moves, const MotionSet& motions) {
  Write(moves + ".motions", WriteMotions(motions));
  Write(kAnimators + moves + ".xml", Describe(motions));
  // Each call adds a name, even one that is there already, so callers add a set once.
  m_moves.push_back(moves);
}

void ModelFiles::AddAnimatorPackage() const {
  std::string names;
  // The names are joined by bars with none at the ends, as in
  // "weapon_show|people_calm|beast_snake".
  for (const std::string& name : m_moves) names += (names.empty() ? "" : "|") + name;
  AddObject(kAnimators + "ctr_animatorcfg_package",
            {{{"name", "ctr_animatorcfg_package"}}, {{"AnimatorControllerHolder", {{"m_animatorCtrls", names}}}}, {}});
}

} // namespace orvane
