/*
 * Makes a generated map in one go: a seeded random source, models loaded under numbers of their
 * own, and the builder found in the scene. The constructor creates the ground; Plant then sets
 * copies of the loaded models around a place.
 */
#include "tests/support/generated_map.h"

#include "mapgen/cave_builder.h"
#include "platform/random.h"
#include "tests/support/content_scene.h"

#include <algorithm>
#include <random>

namespace orvane {

bool GeneratedMap::Exists(const std::string& settings) {
  return GeneratedMaps::GetInstance().GetAutoGenMapInfo(settings);
}

// The settings are dereferenced at once, so ask Exists first. The random source is seeded before
// anything is built, so that the seed decides the map; it is global and the destructor takes it
// away.
GeneratedMap::GeneratedMap(const std::string& settings, int seed)
    : m_info(*GeneratedMaps::GetInstance().GetAutoGenMapInfo(settings)) {
  Random::SetSource([random = std::mt19937(static_cast<uint32_t>(seed))]() mutable { return random(); });
  m_info.FindResources([this](const std::string& name) {
    SceneObject* model = LoadModel(name);
    if (!model) return -1;
    // Ids count from 1 in the order of loading. The loaded model stays inactive as a pattern, and
    // Plant copies it.
    const auto id = static_cast<int32_t>(m_models.size()) + 1;
    ResBounds::SetResBounds(*model, id);
    model->SetActive(false);
    m_models[id] = model;
    return id;
  });
  std::vector<std::string> layers;
  // A layers name "ab_forest" yields "forest_ground", "forest_band" and so on.
  for (const char* layer : {"_ground", "_band", "_patch", "_trail", "_rock", "_top"})
    layers.push_back(m_info.m_names.layers.substr(m_info.m_names.layers.find('_') + 1) + layer);
  const bool dungeon = m_info.m_autoSceneCfgInfo.Is2DDungeon;
  m_builder = SceneObject::Find(dungeon ? "MapGenerator2D" : "ProducalMapGenerator")->GetComponent<MapBuilder>();
  if (auto* caves = dynamic_cast<CaveBuilder*>(m_builder)) { // else it asks the clock, which stands still here
    caves->m_generator.useRandomSeed = false;
    caves->m_generator.seed = std::to_string(seed);
  }
  m_builder->Show(true);
  m_builder->Create(&m_info, layers, nullptr);
}

GeneratedMap::~GeneratedMap() { Random::SetSource({}); }

// Sorts 300 random walkable tiles by z and picks by rank, so 0.5 takes index 149. Values outside 0
// to 1 are clamped.
Vector3 GeneratedMap::Spot(float part) const {
  std::vector<Vector3> places;
  while (places.size() < 300)
    if (const auto tile = m_builder->RandomGetWalkableTile()) places.push_back(tile->reference);
  std::ranges::sort(places, {}, &Vector3::z);
  return places[static_cast<size_t>(std::clamp(part, 0.f, 1.f) * static_cast<float>(places.size() - 1))];
}

void GeneratedMap::Plant(Vector3 hero) {
  constexpr float kReach = 40;
  m_info.m_autoSceneCfgInfo.SortBorderRes();
  for (const BorderObject& border : m_builder->LayOutBorder(m_info.m_autoSceneCfgInfo)) {
    const auto model = m_models.find(border.m_iResID);
    // Skips borders whose model wasn't loaded, and those more than 40 away from the hero.
    if (model == m_models.end() || (border.m_vPos - hero).Length() > kReach) continue;
    SceneObject* copy = SceneObject::Instantiate(*model->second);
    copy->SetActive(true);
    GeneratedMaps::Place(*copy, border, m_builder->SquareSize());
  }
}

} // namespace orvane
