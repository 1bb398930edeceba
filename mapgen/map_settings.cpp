/*
 * Turns the template fields of a map into an AutoGenMapInfo and files it by name in GeneratedMaps.
 * ReadFields starts from a record with its defaults, lets ReadGenerator and ReadLook fill in the
 * numbers and the look, and adds the names of things itself. RegisterMapComponents ties the
 * component classes to the names by which templates ask for them.
 */
#include "mapgen/map_settings.h"

#include "engine/core/text.h"
#include "engine/world/generated_maps.h"
#include "mapgen/authoring/map_generate_cfg.h"
#include "mapgen/authoring/my_map_generator.h"
#include "mapgen/behaviours/fog_of_war.h"
#include "mapgen/behaviours/small_effects.h"
#include "mapgen/cave_builder.h"
#include "mapgen/dungeon_builder.h"
#include "mapgen/look/map_light.h"
#include "platform/object_template.h"

#include <algorithm>
#include <charconv>

namespace orvane {

// Parts are divided by '|' and trimmed, so "a | b" gives "a" and "b"; a missing field gives an
// empty list.
static std::vector<std::string> ReadNames(const TemplateFields& fields, std::string_view name) {
  std::string text;
  std::vector<std::string> names;
  if (fields.Get(name, text))
    for (const std::string_view part : Split(text, '|')) names.emplace_back(Trim(part));
  return names;
}

static std::vector<float> ReadNumbers(const TemplateFields& fields, std::string_view name) {
  std::vector<float> numbers;
  for (const std::string& text : ReadNames(fields, name)) {
    float number = 0;
    // Text that is no number leaves the 0 in place, so the later numbers keep their positions.
    std::from_chars(text.data(), text.data() + text.size(), number);
    numbers.push_back(number);
  }
  return numbers;
}

static void ReadGenerator(const TemplateFields& fields, AutoSceneCfgInfo& cfg) {
  fields.Get("side", cfg.m_iWidth);
  fields.Get("border", cfg.m_iBorderWidth);
  fields.Get("margin", cfg.WalkableGridExpandWidth);
  fields.Get("square", cfg.m_fSquareWidth);
  fields.Get("dungeon", cfg.Is2DDungeon);
  // The pair is filled with the present values first, which stand if the field is missing. The way
  // back cuts off fractions: 4.9 becomes 4.
  Vector2 rooms{static_cast<float>(cfg.MapSizeX), static_cast<float>(cfg.MapSizeY)};
  fields.Get("mapSize", rooms);
  cfg.MapSizeX = static_cast<int32_t>(rooms.x);
  cfg.MapSizeY = static_cast<int32_t>(rooms.y);
  fields.Get("rooms", cfg.RoomCount);
  fields.Get("halls", cfg.HallwaysRate);
  fields.Get("pieces", cfg.DungeonMapCfgIndex);
  // Assigned in any case: without the field the list is empty.
  cfg.m_lstHeightCmp = ReadNumbers(fields, "layerHeights");
  cfg.m_iWidth = std::clamp(cfg.m_iWidth, 3, 400);
  cfg.m_iBorderWidth = std::clamp(cfg.m_iBorderWidth, 1, 50);
  // Comes after the border's own clamp, as it is bounded by the result: a border of 80 and a
  // margin of 70 both end as 50.
  cfg.WalkableGridExpandWidth = std::clamp(cfg.WalkableGridExpandWidth, 0, cfg.m_iBorderWidth);
  cfg.m_fSquareWidth = std::max(cfg.m_fSquareWidth, 0.1f);
}

static void ReadLook(const TemplateFields& fields, AutoGenMapInfo& info) {
  // The position in this list is stored as a number, which MapLight::Begin casts to
  // Lamplight::Patches, so the order has to agree with that enumeration. "ice" becomes 2; an
  // unknown word leaves the default.
  static constexpr std::string_view kPatches[] = {"water", "moss", "ice", "slabs"};
  std::string patches;
  fields.Get("patches", patches);
  const auto kind = std::ranges::find(kPatches, patches);
  if (kind != std::end(kPatches)) info.m_style.patches = static_cast<int32_t>(kind - kPatches);
  fields.Get("trail", info.m_style.trail);
  fields.Get("daylight", info.m_style.daylight);
  Vector3 rock{info.m_style.rockHeight, info.m_style.rockRise, info.m_style.rockRoughness};
  fields.Get("rock", rock);
  info.m_style.rockHeight = rock.x;
  // Only the rise has a lower bound; height and roughness are taken as they are.
  info.m_style.rockRise = std::max(rock.y, 0.1f);
  info.m_style.rockRoughness = rock.z;
  RenderSettingData& render = info.m_RenderInfo;
  fields.Get("unseen", render.m_FogColor);
  fields.Get("dim", render.m_colorAmbientLight);
  render.m_bFog = true; // where nobody has been, not in the distance
  render.m_fFogStartDistance = 500;
  render.m_fFogEndDistance = 600;
}

void MapSettings::ReadFields(const TemplateFields& fields) {
  AutoGenMapInfo info;
  fields.Get("name", info.name);
  ReadGenerator(fields, info.m_autoSceneCfgInfo);
  ReadLook(fields, info);
  fields.Get("layers", info.m_names.layers);
  info.m_names.border = ReadNames(fields, "things");
  info.m_names.ground = ReadNames(fields, "groundThings");
  for (const std::string& group : {std::string("group1"), std::string("group2"), std::string("group3")})
    if (auto names = ReadNames(fields, group); !names.empty()) info.m_names.groups.push_back(std::move(names));
  GeneratedMaps& maps = GeneratedMaps::GetInstance();
  // A map of the same name is overwritten where it stands, so the last template read wins and the
  // order of the list stays.
  if (AutoGenMapInfo* known = maps.GetAutoGenMapInfo(info.name))
    *known = std::move(info);
  else
    maps.m_AutoGenMapInfo.push_back(std::move(info));
}

// The strings are what templates are matched against, so they have to keep their spelling even
// where a class is renamed.
void RegisterMapComponents() {
  RegisterComponent<MapSettings>("MapSettings");
  RegisterComponent<CaveBuilder>("CaveBuilder");
  RegisterComponent<DungeonBuilder>("DungeonBuilder");
  RegisterComponent<DungeonPieces>("DungeonPieces");
  RegisterComponent<MapLamp>("MapLamp");
  RegisterComponent<MapGenerateCfg>("MapGenerateCfg");
  RegisterComponent<MyMapGenerator>("MyMapGenerator");

  RegisterComponent<Delay>("Delay");
  RegisterComponent<MyBillBoard>("MyBillBoard");
  RegisterComponent<UVAnimCtrl>("UVAnimCtrl");
  RegisterComponent<AdjusFogOfWar>("AdjusFogOfWar");
  RegisterComponent<FogOfWarCamera>("FogOfWarCamera");
  RegisterComponent<FogOfWarPlayer>("FogOfWarPlayer");
  RegisterComponent<AutoClearRT>("AutoClearRT");
  RegisterComponent<UIMiniMapHolder>("UIMiniMapHolder");
}

} // namespace orvane
