// Light maps: the ground of a scene from above. Red and blue are full in the sun and 0 where something stands in its
// way; green is what lamps give there at night.
#include "engine/world/scene_manager.h"
#include "engine/world/terrain_entity.h"
#include "mapgen/look/map_light.h"
#include "platform/drawing/light.h"
#include "platform/drawing/mesh.h"
#include "platform/drawing/renderer.h"
#include "platform/object_template.h"
#include "tools/pack/kinds.h"
#include "tools/pack/scenes.h"

#include <SDL_image.h>
#include <algorithm>
#include <array>
#include <cmath>

namespace orvane {

namespace {

constexpr int kSide = 512; // texels

Vector2 PlaceOf(int x, int z, const Rect& ground) { // the middle of this texel
  return {ground.x + (static_cast<float>(x) + 0.5f) * ground.width / kSide,
          ground.y + (static_cast<float>(z) + 0.5f) * ground.height / kSide};
}

// The highest thing over each texel, looked at along the light. Places are moved along it to the height 0.
class ShadeMap {
public:
  ShadeMap(const Rect& ground, Vector3 toSun)
      : m_corner{ground.x, ground.y}, m_texels{kSide / ground.width, kSide / ground.height}, m_lean{toSun.x / toSun.y,
                                                                                                    toSun.z / toSun.y},
        m_highest(size_t{kSide} * kSide, kNothing) {}

  void Add(std::array<Vector3, 3> corners) {
    for (Vector3& corner : corners) corner = Seen(corner);
    const auto [a, b, c] = corners;
    const float area = (b.x - a.x) * (c.z - a.z) - (c.x - a.x) * (b.z - a.z);
    if (std::fabs(area) < 1e-6f) return;
    const auto [left, right] = std::minmax({a.x, b.x, c.x});
    const auto [low, high] = std::minmax({a.z, b.z, c.z});
    for (int z = Texel(low); z <= Texel(high); z++)
      for (int x = Texel(left); x <= Texel(right); x++) {
        const float px = static_cast<float>(x) + 0.5f, pz = static_cast<float>(z) + 0.5f;
        const float ofB = ((px - a.x) * (c.z - a.z) - (c.x - a.x) * (pz - a.z)) / area;
        const float ofC = ((b.x - a.x) * (pz - a.z) - (px - a.x) * (b.z - a.z)) / area;
        if (ofB < 0 || ofC < 0 || ofB + ofC > 1) continue;
        float& highest = m_highest[Index(x, z)];
        highest = std::max(highest, a.y + (b.y - a.y) * ofB + (c.y - a.y) * ofC);
      }
  }
  bool Shades(Vector3 point) const {
    constexpr float kAbove = 0.2f; // what lies flat on the ground shades nothing
    const Vector3 seen = Seen(point);
    return m_highest[Index(Texel(seen.x), Texel(seen.z))] > point.y + kAbove;
  }

private:
  static constexpr float kNothing = -1000;

  Vector3 Seen(Vector3 p) const {
    return {(p.x - p.y * m_lean.x - m_corner.x) * m_texels.x, p.y, (p.z - p.y * m_lean.y - m_corner.y) * m_texels.y};
  }
  static int Texel(float at) { return static_cast<int>(std::clamp(at, 0.f, kSide - 1.f)); }
  static size_t Index(int x, int z) { return static_cast<size_t>(z * kSide + x); }

  Vector2 m_corner, m_texels, m_lean; // the second for one unit; along the ground for one unit up
  std::vector<float> m_highest;
};

} // namespace

static bool CastsShade(Surface surface) {
  return surface != Surface::Ground && surface != Surface::Water && surface != Surface::Card &&
         surface != Surface::Mist;
}

static void AddThings(const SceneObject& scene, ShadeMap& shade) {
  for (const MeshRenderer* renderer : scene.GetComponentsBelow<MeshRenderer>()) {
    const std::shared_ptr<const Mesh> mesh = renderer->GetMesh();
    const Matrix& place = renderer->Object().WorldMatrix();
    for (size_t i = 0; mesh && i + 2 < mesh->indices.size(); i += 3) {
      const auto corner = [&](size_t k) -> const MeshVertex& { return mesh->vertices[mesh->indices[i + k]]; };
      if (CastsShade(corner(0).surface))
        shade.Add({place * corner(0).position, place * corner(1).position, place * corner(2).position});
    }
  }
}

// The mean of so many texels to both sides, first along the rows, then along the columns.
static void Soften(std::vector<float>& light, int reach) {
  std::vector<float> row(kSide);
  for (const int step : {1, kSide})
    for (int line = 0; line < kSide; line++) {
      float* first = light.data() + line * (step == 1 ? kSide : 1);
      for (int i = 0; i < kSide; i++) row[static_cast<size_t>(i)] = first[i * step];
      for (int i = 0; i < kSide; i++) {
        float sum = 0;
        for (int k = i - reach; k <= i + reach; k++) sum += row[static_cast<size_t>(std::clamp(k, 0, kSide - 1))];
        first[i * step] = sum / static_cast<float>(2 * reach + 1);
      }
    }
}

static std::vector<float> LightOn(const SceneObject& scene, const Rect& ground) {
  const auto* sun = scene.GetComponentBelow<Light>();
  const Quaternion turn = sun ? sun->Object().Rotation() : Quaternion::FromEuler(kUsualSun);
  const Vector3 toSun = -(turn * Vector3{0, 0, 1});
  constexpr float kLowest = 0.3f; // from further down, all would lie in the shade
  ShadeMap shade(ground, {toSun.x, std::max(toSun.y, kLowest), toSun.z});
  AddThings(scene, shade);
  constexpr int kAlike = 4; // texels to a side whose ground is as high as that of the first
  std::vector<float> heights(kSide / kAlike), light;
  for (int z = 0; z < kSide; z++)
    for (int x = 0; x < kSide; x++) {
      const Vector2 at = PlaceOf(x, z, ground);
      float& height = heights[static_cast<size_t>(x / kAlike)];
      if (x % kAlike == 0 && z % kAlike == 0) height = SceneManager::GetTerrainHeight(at.x, at.y);
      light.push_back(shade.Shades({at.x, height, at.y}) ? 0.f : 1.f);
    }
  for (int i = 0; i < 2; i++) Soften(light, 1);
  return light;
}

static std::vector<float> LampsOn(const SceneObject& scene, const Rect& ground) {
  std::vector<float> light(size_t{kSide} * kSide);
  for (const MapLamp* lamp : scene.GetComponentsBelow<MapLamp>()) {
    const Vector3 place = lamp->Object().Position();
    for (int i = 0; i < kSide * kSide; i++) {
      const Vector2 at = PlaceOf(i % kSide, i / kSide, ground);
      float& lit = light[static_cast<size_t>(i)];
      lit = std::max(lit, 1 - std::hypot(at.x - place.x, at.y - place.z) / lamp->Reach());
    }
  }
  return light;
}

static std::string WritePicture(const std::vector<float>& sun, const std::vector<float>& lamps) {
  std::vector<uint8_t> pixels;
  for (size_t i = 0; i < sun.size(); i++)
    for (const float light : {sun[i], lamps[i], sun[i]}) pixels.push_back(static_cast<uint8_t>(light * 255));
  std::string file(pixels.size() * 2, '\0');
  SDL_Surface* picture =
      SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), kSide, kSide, 24, 3 * kSide, SDL_PIXELFORMAT_RGB24);
  SDL_RWops* out = SDL_RWFromMem(file.data(), static_cast<int>(file.size()));
  const bool written = IMG_SavePNG_RW(picture, out, 0) == 0;
  file.resize(written ? static_cast<size_t>(SDL_RWtell(out)) : 0);
  SDL_RWclose(out);
  SDL_FreeSurface(picture);
  return file;
}

std::vector<PackedFile> ReadLightMap(Sources& sources, const std::string& file) {
  const auto object = ParseTemplate(sources.Read(file));
  if (!object || object->Field("scene").empty()) return ReadObject(sources, file);
  SceneObject* scene = BuildSceneOf(sources, file, *object);
  if (!scene) return {};
  const SceneObject* ground = nullptr;
  for (const SceneObject* place : scene->Children())
    if (place->Name().starts_with(ResTypeString::g_TerrainlPrefix)) ground = place;
  const Rect area = ground ? TerrainEntity::AreaOf(*ground) : Rect();
  const bool lies = area.width > 0 && area.height > 0;
  if (!lies) sources.Fail(file, 0, "its scene has no ground");
  const std::string name(object->Field("name")),
      picture = lies ? WritePicture(LightOn(*scene, area), LampsOn(*scene, area)) : "";
  EndScene(*scene);
  const std::string map = name + "_map"; // other light maps lie in the same folder
  return {{name + ".object", "<object name=\"" + name + "\"><Texture2DHolder texs=\"" + map + "\"/></object>"},
          {map + ".png", picture}};
}

} // namespace orvane
