/*
 * Turns a glTF model into packed files: an object, a mesh and, when there are animations, a set of
 * motions. ReadGltf hands the source to a GltfModel, which parses it, works out where the nodes of
 * the first scene stand, gathers the shapes into one mesh and samples the animations. These steps
 * share m_model, m_frames and m_mesh and must keep their order: shapes need the frames, and the
 * object depends on the bones found along with the shapes. Places and turns are mirrored in x as
 * they come in, and the corners of triangles are reordered to match.
 */
#include "tools/pack/gltf.h"

#include "engine/core/text.h"
#include "platform/animation/motion.h"
#include "platform/archive.h"
#include "platform/drawing/mesh.h"
#include "platform/object_template.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <tiny_gltf.h>

namespace orvane {

bool IsGltf(std::string_view file) { return file.ends_with(".glb") || file.ends_with(".gltf"); }

// --- Numbers; there x points to the left, here to the right ---

static Vector3 ToPlace(const std::vector<float>& v) { return {-v[0], v[1], v[2]}; }
// The parts are x, y, z, w. A mirror across x keeps a turn about x and reverses those about y and
// z: a quarter turn about y, {0, .707, 0, .707}, becomes {0, -.707, 0, .707}.
static Quaternion ToTurn(const std::vector<float>& v) { return {v[0], -v[1], -v[2], v[3]}; }

namespace {

// A place in space: first scaled, then turned, then moved.
struct Frame {
  Vector3 place;
  Quaternion turn;
  Vector3 scale{1, 1, 1};

  // The place has to be turned back and shrunk as well, because it is applied last. With no turn,
  // place 4,0,0 and scale 2 on all axes, the inverse has place -2,0,0 and scale 0.5, so 6,0,0 goes
  // back to 1,0,0. No part of the scale may be 0.
  Frame Inverse() const {
    const Quaternion back = turn.Inverse();
    const Vector3 smaller{1 / scale.x, 1 / scale.y, 1 / scale.z};
    return {-Scaled(back * place, smaller), back, smaller};
  }
  Vector3 operator*(Vector3 at) const { return place + turn * Scaled(at, scale); }
  // The inner frame is applied first, so a parent stands on the left and its child on the right.
  Frame operator*(const Frame& inner) const {
    return {*this * inner.place, turn * inner.turn, Scaled(scale, inner.scale)};
  }
};

} // namespace

// From a matrix by columns, without shear.
static Frame ToFrame(const std::vector<float>& m) {
  const auto column = [&](size_t i) { return Vector3{m[i * 4], m[i * 4 + 1], m[i * 4 + 2]}; };
  const Vector3 x = column(0), y = column(1), z = column(2);
  // The mirrored z and y columns serve as forward and up, and the x column follows from these two.
  // It is needed just for its length, which is the scale along x and which a mirror does not
  // change.
  const Quaternion turn = Quaternion::LookRotation({-z.x, z.y, z.z}, {-y.x, y.y, y.z});
  return {{-m[12], m[13], m[14]}, turn, {x.Length(), y.Length(), z.Length()}};
}

namespace {

// Serves for one file and one call of Read, since the mesh and the part number grow as shapes are
// added and are not reset.
class GltfModel {
public:
  GltfModel(Sources& sources, const std::string& file) : m_sources(sources), m_file(file) {}
  std::vector<PackedFile> Read();

private:
  bool Load();
  std::vector<std::vector<float>> Values(int accessor) const; // each with its parts
  std::string NodeName(size_t node) const;
  Frame LocalFrame(size_t node) const;
  void PlaceNodes(int node, const Frame& parent);

  void AddShape(size_t node);
  void AddPart(const tinygltf::Primitive& part, size_t node, const std::vector<uint8_t>& joints);
  std::vector<uint8_t> AddBones(size_t node);
  uint8_t AddBone(size_t node, const Frame& bound);

  Motion ReadMotion(const tinygltf::Animation& animation) const;
  ObjectTemplate NodeObject(int node) const;
  ObjectTemplate Object(const std::string& name, bool moves) const;

  Sources& m_sources;
  std::string m_file;
  tinygltf::Model m_model;
  std::vector<Frame> m_frames; // of the nodes, in the model
  Mesh m_mesh;
  // Number of the next part; it runs on through the shapes of all nodes, so that corners from
  // different primitives can be told apart in the one mesh.
  uint8_t m_part = 0;
};

} // namespace

// The game paints by colours.
static bool SkipPicture(tinygltf::Image*, int, std::string*, std::string*, int, int, const unsigned char*, int, void*) {
  // Answering true lets the loader go on as if the picture had been decoded. It has to be set
  // before loading starts.
  return true;
}

bool GltfModel::Load() {
  const std::string bytes = m_sources.Read(m_file);
  tinygltf::TinyGLTF loader;
  loader.SetImageLoader(SkipPicture, nullptr);
  std::string problem, warning;
  const unsigned size = static_cast<unsigned>(bytes.size());
  const bool read = m_file.ends_with(".glb")
                        ? loader.LoadBinaryFromMemory(&m_model, &problem, &warning,
                                                      reinterpret_cast<const unsigned char*>(bytes.data()), size)
                        : loader.LoadASCIIFromString(&m_model, &problem, &warning, bytes.data(), size, "");
  if (!read) m_sources.Fail(m_file, 0, "cannot be read: " + problem);
  return read;
}

// Gives one inner list for each element, with integers turned into floats. An accessor without a
// buffer view gives the right count of empty lists. A wrong index, even a negative one, which
// becomes huge as size_t, makes at() throw, and ReadGltf catches that.
std::vector<std::vector<float>> GltfModel::Values(int accessor) const {
  const tinygltf::Accessor& list = m_model.accessors.at(static_cast<size_t>(accessor));
  std::vector<std::vector<float>> values(list.count);
  if (list.bufferView < 0) return values;
  const tinygltf::BufferView& view = m_model.bufferViews.at(static_cast<size_t>(list.bufferView));
  const std::vector<unsigned char>& bytes = m_model.buffers.at(static_cast<size_t>(view.buffer)).data;
  const size_t parts = static_cast<size_t>(tinygltf::GetNumComponentsInType(static_cast<uint32_t>(list.type)));
  const size_t size = static_cast<size_t>(tinygltf::GetComponentSizeInBytes(static_cast<uint32_t>(list.componentType)));
  // ByteStride answers -1 for a layout that does not fit; without the limit at 0 this would become
  // an enormous size_t.
  const size_t step = static_cast<size_t>(std::max(0, list.ByteStride(view)));

  const auto number = [&](size_t at) -> float {
    const auto as = [&](auto value, float whole) {
      // A number that would reach past the end of the buffer keeps the 0 it was passed in with.
      // The bytes are copied because they need not be aligned for their type.
      if (at + size <= bytes.size()) std::memcpy(&value, bytes.data() + at, size);
      // Normalized integers stand for fractions: an unsigned byte of 51 gives 51 / 255 = 0.2.
      // Others keep their value, as indices and joints must.
      return static_cast<float>(value) / (list.normalized ? whole : 1);
    };
    switch (list.componentType) {
    case TINYGLTF_COMPONENT_TYPE_FLOAT: return as(0.f, 1);
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE: return as(uint8_t(), 255);
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT: return as(uint16_t(), 65535);
    case TINYGLTF_COMPONENT_TYPE_BYTE: return as(int8_t(), 127);
    case TINYGLTF_COMPONENT_TYPE_SHORT: return as(int16_t(), 32767);
    default: return as(uint32_t(), 1);
    }
  };
  // For tightly packed triples of floats the step is 12 bytes, so part 1 of element 2 lies 2 * 12
  // + 1 * 4 = 28 bytes after the two offsets.
  for (size_t i = 0; i < list.count; i++)
    for (size_t part = 0; part < parts; part++)
      values[i].push_back(number(view.byteOffset + list.byteOffset + i * step + part * size));
  return values;
}

// --- Nodes ---

std::string GltfModel::NodeName(size_t node) const {
  // Bones, tracks and child objects all take their names from here, which is what makes them
  // agree. A nameless node 3 is "Node3". Nodes that bear the same name share one bone and one
  // track.
  const std::string& name = m_model.nodes[node].name;
  return name.empty() ? "Node" + std::to_string(node) : name;
}

// A matrix takes precedence over separate parts; a part that is absent keeps the default of Frame.
Frame GltfModel::LocalFrame(size_t node) const {
  const tinygltf::Node& data = m_model.nodes[node];
  const auto floats = [](const std::vector<double>& list) { return std::vector<float>(list.begin(), list.end()); };
  if (data.matrix.size() == 16) return ToFrame(floats(data.matrix));
  Frame frame;
  if (data.translation.size() == 3) frame.place = ToPlace(floats(data.translation));
  if (data.rotation.size() == 4) frame.turn = ToTurn(floats(data.rotation));
  // A scale must not be mirrored, so the sign that ToPlace changes is put right again: 2,3,4
  // becomes -2,3,4, then 2,-3,-4, and at last 2,3,4.
  if (data.scale.size() == 3)
    frame.scale = -ToPlace(floats(data.scale)), frame.scale = {frame.scale.x, -frame.scale.y, -frame.scale.z};
  return frame;
}

// Needs m_frames at its full size. A node is placed before its children, as they build on its
// frame in the model.
void GltfModel::PlaceNodes(int node, const Frame& parent) {
  const size_t index = static_cast<size_t>(node);
  m_frames[index] = parent * LocalFrame(index);
  for (int child : m_model.nodes[index].children) PlaceNodes(child, m_frames[index]);
}

// --- Shape ---

uint8_t GltfModel::AddBone(size_t node, const Frame& bound) {
  // A bone that is already known keeps the place and turn it was first added with, so several
  // skins can share it.
  const std::string name = NodeName(node);
  const auto known = std::ranges::find(m_mesh.bones, name, &Mesh::Bone::name);
  if (known != m_mesh.bones.end()) return static_cast<uint8_t>(known - m_mesh.bones.begin());
  // Corners store bone numbers as uint8_t, so 0 to 255 can be told apart. The test runs before
  // adding and therefore reports the 257th bone.
  if (m_mesh.bones.size() > 255) m_sources.Fail(m_file, 0, "has more than 256 bones");
  m_mesh.bones.push_back({name, bound.place, bound.turn});
  return static_cast<uint8_t>(m_mesh.bones.size() - 1);
}

// The bones that bend a node's shape, in the order in which its corners number them.
std::vector<uint8_t> GltfModel::AddBones(size_t node) {
  std::vector<uint8_t> bones;
  const int skin = m_model.nodes[node].skin;
  // In a file with animations, a shape without a skin hangs on a single bone, its own node, so
  // that a motion of the node can carry it. In a file without animations it gets none, and the
  // object can do with a plain MeshRenderer.
  if (skin < 0) return m_model.animations.empty() ? bones : std::vector{AddBone(node, m_frames[node])};
  const tinygltf::Skin& data = m_model.skins.at(static_cast<size_t>(skin));
  const auto unbound =
      data.inverseBindMatrices < 0 ? std::vector<std::vector<float>>() : Values(data.inverseBindMatrices);
  for (size_t i = 0; i < data.joints.size(); i++) {
    const size_t joint = static_cast<size_t>(data.joints[i]);
    // The inverse bind matrix leads from the model to the joint, so its inverse tells where the
    // joint stood when the skin was bound. Where there is none, the joint's place in the scene is
    // used. A bone is pushed even if the mesh already has it, since the position in this list is
    // the number that corners use.
    bones.push_back(AddBone(joint, i < unbound.size() ? ToFrame(unbound[i]).Inverse() : m_frames.at(joint)));
  }
  return bones;
}

static uint8_t ToByte(float value) { return static_cast<uint8_t>(std::lround(std::clamp(value, 0.f, 1.f) * 255)); }
// This is the sRGB curve, with a straight piece near black. Linear 0.5 gives about 0.735 and so
// byte 188.
static uint8_t ToPigment(float light) { // from linear light
  return ToByte(light <= 0.0031308f ? light * 12.92f : 1.055f * std::pow(light, 1 / 2.4f) - 0.055f);
}

// By the name of the material: "cloth_red" is cloth.
static Surface SurfaceOf(const std::string& material) {
  // Just the beginning of the name counts, in small or capital letters: "Wood_dark" is wood, while
  // "dark_wood" is plain.
  static constexpr std::pair<std::string_view, Surface> names[] = {
      {"rock", Surface::Rock}, {"roof", Surface::Roof}, {"wood", Surface::Wood},   {"cloth", Surface::Cloth},
      {"skin", Surface::Skin}, {"hair", Surface::Hair}, {"metal", Surface::Metal}, {"leaves", Surface::Leaves}};
  for (const auto& [name, surface] : names)
    if (ToLower(material).starts_with(name)) return surface;
  return Surface::Plain;
}

// Appends one primitive to the shared mesh. The places decide how many corners there are; an
// attribute that is absent comes as an empty list, which the tests of i against its size pass
// over.
void GltfModel::AddPart(const tinygltf::Primitive& part, size_t node, const std::vector<uint8_t>& bones) {
  const auto list = [&](const char* name) {
    const auto found = part.attributes.find(name);
    return found == part.attributes.end() ? std::vector<std::vector<float>>() : Values(found->second);
  };
  const auto places = list("POSITION"), normals = list("NORMAL"), colors = list("COLOR_0"), uvs = list("TEXCOORD_0"),
             joints = list("JOINTS_0"), weights = list("WEIGHTS_0");
  std::vector<float> paint = {1, 1, 1, 1};
  Surface surface = Surface::Plain;
  if (part.material >= 0) {
    const tinygltf::Material& material = m_model.materials.at(static_cast<size_t>(part.material));
    paint.assign(material.pbrMetallicRoughness.baseColorFactor.begin(),
                 material.pbrMetallicRoughness.baseColorFactor.end());
    surface = SurfaceOf(material.name);
  }

  // The indices of a primitive count from its own first corner. If the mesh already has 24
  // vertices, index 0 has to become 24.
  const size_t first = m_mesh.vertices.size();
  for (size_t i = 0; i < places.size(); i++) {
    MeshVertex corner;
    corner.position = m_frames[node] * ToPlace(places[i]);
    if (i < normals.size()) corner.normal = m_frames[node].turn * ToPlace(normals[i]);
    if (i < uvs.size()) corner.uv = {uvs[i][0], uvs[i][1]};
    // Material and corner colours are multiplied while both are still linear; the curve is applied
    // to the product.
    for (size_t k = 0; k < 3; k++) corner.color[k] = ToPigment(paint[k] * (i < colors.size() ? colors[i][k] : 1));
    corner.color[3] = 128;
    corner.surface = surface;
    corner.part = m_part;
    // A part without joints of its own follows the first bone; the joints below replace this.
    if (!bones.empty()) corner.bones = {bones[0], 0, 0, 0};
    if (i < joints.size() && i < weights.size()) {
      int left = 255;
      for (size_t k = 0; k < 4; k++) {
        // A joint number that is too high falls back to the last bone. If there are no bones at
        // all, the subtraction wraps round, at() throws, and the file is refused.
        corner.bones[k] = bones.at(std::min(static_cast<size_t>(joints[i][k]), bones.size() - 1));
        corner.weights[k] = ToByte(weights[i][k]);
        left -= corner.weights[k];
      }
      // Rounding can make the bytes miss a sum of 255, so the first weight takes the difference:
      // 0.5 and 0.5 become 128 and 128, left is -1, and the first ends as 127.
      corner.weights[0] = static_cast<uint8_t>(std::clamp(corner.weights[0] + left, 0, 255));
    }
    m_mesh.vertices.push_back(corner);
  }
  // Without indices the corners are taken in the order they are listed. Indices pass through
  // float, which is exact for whole numbers up to 16,777,216.
  std::vector<size_t> order;
  if (part.indices >= 0)
    for (const auto& index : Values(part.indices)) order.push_back(static_cast<size_t>(index[0]));
  else
    for (size_t i = 0; i < places.size(); i++) order.push_back(i);
  // Mirroring x reverses the way round a triangle, so corners 0, 1, 2 are stored as 0, 2, 1 to
  // keep its front in front. One or two corners left over at the end are dropped.
  for (size_t i = 0; i + 2 < order.size(); i += 3)
    for (size_t corner : {order[i], order[i + 2], order[i + 1]}) // seen in a mirror
      m_mesh.indices.push_back(static_cast<uint32_t>(first + corner));
  m_part++;
}

void GltfModel::AddShape(size_t node) {
  if (m_model.nodes[node].mesh < 0) return;
  const std::vector<uint8_t> bones = AddBones(node);
  // Done after AddBones, which may still read the frame. With an empty frame the corners stay in
  // the space in which the skin was bound.
  if (m_model.nodes[node].skin >= 0) m_frames[node] = {}; // the bones place it
  for (const tinygltf::Primitive& part : m_model.meshes.at(static_cast<size_t>(m_model.nodes[node].mesh)).primitives)
    if (part.mode == TINYGLTF_MODE_TRIANGLES || part.mode == -1) AddPart(part, node, bones);
}

// --- Motions ---

// "walk_loop" goes on for ever under the name "walk". The property "events" of an animation tells what happens on the
// way, like ".43 HitPoint|.62 ComboPoint".
static std::vector<Motion::Event> ReadEvents(const tinygltf::Value& extras) {
  std::vector<Motion::Event> events;
  if (!extras.IsObject() || !extras.Has("events") || !extras.Get("events").IsString()) return events;
  for (std::string_view event : Split(extras.Get("events").Get<std::string>(), '|')) {
    const std::vector<std::string_view> words = Split(Trim(event), ' ');
    // An entry needs a time and a name, and further words are ignored. A time that is no number
    // counts as 0.
    if (words.size() < 2) continue;
    const std::string operation(words[1]);
    events.push_back({ParseNumber<float>(words[0]).value_or(0), operation, operation});
  }
  return events;
}

// Resamples the curves at even steps, about 30 a second, so that all filled tracks of a motion
// have frames + 1 entries, whatever keys the animation had.
Motion GltfModel::ReadMotion(const tinygltf::Animation& animation) const {
  constexpr float kFramesASecond = 30;
  constexpr std::string_view kLoop = "_loop";
  Motion motion{animation.name, 0, animation.name.ends_with(kLoop), {}, ReadEvents(animation.extras)};
  if (motion.loops) motion.name.resize(motion.name.size() - kLoop.size());
  std::vector<std::vector<std::vector<float>>> times;
  for (const tinygltf::AnimationSampler& sampler : animation.samplers) {
    times.push_back(Values(sampler.input));
    // The motion lasts as long as its longest sampler, whose last key is taken to be its latest.
    if (!times.back().empty()) motion.length = std::max(motion.length, times.back().back()[0]);
  }

  // A length of 0.5 gives 15 frames and thus 16 samples. At least one frame is needed, as the time
  // below is divided by this number.
  const int frames = std::max(1, static_cast<int>(std::lround(motion.length * kFramesASecond)));
  for (const tinygltf::AnimationChannel& channel : animation.channels) {
    const bool turns = channel.target_path == "rotation";
    if (channel.target_node < 0 || (!turns && channel.target_path != "translation")) continue;
    const size_t node = static_cast<size_t>(channel.target_node), sampler = static_cast<size_t>(channel.sampler);
    const std::string bone = NodeName(node);
    // Rotation and translation of a node arrive as separate channels and meet in one track. It
    // starts with the node's resting turn in all samples, so a node that is merely moved keeps its
    // turn; positions stay empty until a translation comes.
    auto track = std::ranges::find(motion.tracks, bone, &Motion::Track::bone);
    if (track == motion.tracks.end())
      track =
          motion.tracks.insert(track, {bone, std::vector(static_cast<size_t>(frames + 1), LocalFrame(node).turn), {}});

    const auto& keys = times.at(sampler);
    const auto values = Values(animation.samplers.at(sampler).output);
    // A cubic spline stores three entries for a key: slope in, value, slope out. each / 2 picks
    // the middle one, so the value of key 2 is at 2 * 3 + 1 = 7; otherwise each is 1 and the
    // offset is 0.
    const size_t each = animation.samplers[sampler].interpolation == "CUBICSPLINE" ? 3 : 1; // with its slopes
    if (keys.empty() || values.size() < keys.size() * each) continue;
    if (!turns) track->positions.resize(static_cast<size_t>(frames + 1));
    for (int i = 0; i <= frames; i++) {
      const float time = motion.length * static_cast<float>(i) / static_cast<float>(frames);
      size_t next = 0;
      while (next + 1 < keys.size() && keys[next][0] < time) next++;
      // With keys at 0, 0.5 and 1 and time 0.6, next is 2, before is 1 and share is 0.2. Ahead of
      // the first key both are 0, the span is 0 and the first value holds; past the last key share
      // stops at 1.
      const size_t before = next > 0 ? next - 1 : 0;
      const float span = keys[next][0] - keys[before][0];
      const float share = span > 0 ? std::clamp((time - keys[before][0]) / span, 0.f, 1.f) : 0;
      const std::vector<float>&a = values[before * each + each / 2], &b = values[next * each + each / 2];
      float sign = 1;
      // A quaternion and its negative are the same turn. A negative product means that the blend
      // would go the long way round, so the second is negated.
      if (turns && a[0] * b[0] + a[1] * b[1] + a[2] * b[2] + a[3] * b[3] < 0) sign = -1;
      std::vector<float> mixed(a.size());
      for (size_t k = 0; k < a.size(); k++) mixed[k] = a[k] + (b[k] * sign - a[k]) * share;
      if (turns)
        track->rotations[static_cast<size_t>(i)] = ToTurn(mixed).Inverse().Inverse(); // which gives it length 1
      else
        track->positions[static_cast<size_t>(i)] = ToPlace(mixed);
    }
  }
  return motion;
}

// --- The object ---

static std::string Text(Vector3 v) { return FormatText("{0} {1} {2}", {v.x, v.y, v.z}); }

// Uses the frame within the parent, not m_frames, because the objects are nested just as the nodes
// are.
ObjectTemplate GltfModel::NodeObject(int node) const {
  const size_t index = static_cast<size_t>(node);
  const Frame frame = LocalFrame(index);
  ObjectTemplate object{{{"name", NodeName(index)},
                         {"position", Text(frame.place)},
                         {"rotation", Text(frame.turn.Euler())},
                         {"scale", Text(frame.scale)}},
                        {},
                        {}};
  for (int child : m_model.nodes[index].children) object.children.push_back(NodeObject(child));
  return object;
}

// Has to run after the shapes are added, since the bones decide on the renderer. Without bones the
// nodes are left out: their frames are already worked into the corners.
ObjectTemplate GltfModel::Object(const std::string& name, bool moves) const {
  ObjectTemplate object{{{"name", name}, {"layer", moves ? "9" : "8"}}, {}, {}};
  object.components.push_back({m_mesh.bones.empty() ? "MeshRenderer" : "SkinnedRenderer", {{"mesh", name}}});
  if (moves) object.components.push_back({"MotionPlayer", {{"motions", name}, {"automatic", "true"}}});
  if (!m_mesh.bones.empty())
    for (int node : m_model.scenes.front().nodes) object.children.push_back(NodeObject(node));
  return object;
}

std::vector<PackedFile> GltfModel::Read() {
  if (!Load()) return {};
  if (m_model.scenes.empty()) return m_sources.Fail(m_file, 0, "has no scene"), std::vector<PackedFile>();
  m_frames.resize(m_model.nodes.size());
  for (int node : m_model.scenes.front().nodes) PlaceNodes(node, {});
  for (size_t node = 0; node < m_model.nodes.size(); node++) AddShape(node);
  // A single range covers all indices, as colour and surface are stored in the corners and need no
  // separate parts.
  m_mesh.parts = {{0, static_cast<uint32_t>(m_mesh.indices.size())}};
  m_mesh.UpdateBounds();
  MotionSet motions;
  for (const tinygltf::Animation& animation : m_model.animations) motions.push_back(ReadMotion(animation));

  const std::string name(AssetName(m_file));
  // The object goes first, as the resource itself does in the answer of a reader.
  std::vector<PackedFile> files = {{name + ".object", WriteTemplate(Object(name, !motions.empty()))},
                                   {name + ".mesh", WriteMesh(m_mesh)}};
  if (!motions.empty()) files.emplace_back(name + ".motions", WriteMotions(motions));
  return files;
}

std::vector<PackedFile> ReadGltf(Sources& sources, const std::string& file) {
  try { // the indices in it may lead anywhere
    return GltfModel(sources, file).Read();
  } catch (const std::out_of_range&) {
    sources.Fail(file, 0, "refers to something that is not in it");
    return {};
  }
}

} // namespace orvane
