#include "game/features/minimap/big_minimap_window.h"

#include "engine/world/generated_maps.h"
#include "engine/world/scene_manager.h"
#include "game/data/auto_scene_data.h"
#include "game/data/cfg_data.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/common/icon_atlas.h"
#include "game/world/creature/biology.h"
#include "game/world/hero/hero_body.h"
#include "mapgen/behaviours/fog_of_war.h"

#include <algorithm>

namespace orvane {

static Rect GroundOfMap() {
  const MapBuilder* builder = GeneratedMaps::GetInstance().Builder();
  if (SceneManager::GetInstance().IsAutoGenMap()) return builder ? builder->Area() : Rect();
  if (const Rect area = CAdjustSceneInfo::Current().Area(); area.width > 0) return area;
  int32_t side = 0, height = 0;
  SceneManager::GetInstance().GetCurMapSize(side, height);
  return {0, 0, static_cast<float>(side), static_cast<float>(side)};
}

std::optional<Vector2> BigMinimapLogic::ToPicture(Vector2 world) const {
  constexpr float kPicture = 2048;
  const Rect ground = GroundOfMap();
  if (ground.width <= 0 || ground.height <= 0) return std::nullopt;
  const auto along = [](float part) { return std::clamp((part - 0.5f) * kPicture, -kPicture / 2, kPicture / 2); };
  return Vector2{along((world.x - ground.x) / ground.width), along((world.y - ground.y) / ground.height)};
}

MapPictureLogic::Scales BigMinimapLogic::GetScales(bool big) const {
  const Cfg_Data& settings = Cfg_Data::Instance();
  return big ? Scales{settings.BigMiniMapScale, settings.BigMapIconScale}
             : Scales{settings.SmallMiniMapScale, settings.SmallMapIconScale};
}

void BigMinimapLogic::Refresh(const CWorldMapCfgPair& map) {
  const size_t blank = map.m_strMapName.find(' '); // before it stands the name of the city
  m_ui.Label_MapName->SetText(blank == std::string::npos ? map.m_strMapName : map.m_strMapName.substr(blank + 1));
  DrawMap();
}

// Of a map that is always the same there is a picture.
void BigMinimapLogic::DrawMap() {
  auto* picture = m_ui.m_picture ? m_ui.m_picture->Object().GetComponent<TextureWidget>() : nullptr;
  auto* icons = IconAtlasLogic::GetInstance();
  if (SceneManager::GetInstance().IsAutoGenMap()) {
    GeneratedMaps::GetInstance().DrawMap();
    if (picture) picture->SetTexture(GeneratedMaps::kMapPicture);
  } else if (icons && picture) {
    icons->GetTexAtlas(picture, std::to_string(SceneManager::GetInstance().GetCurSceneID()));
  }
  if (const HeroBody* hero = HeroBody::Get()) m_drawnAt = {hero->GetPos().x, hero->GetPos().z};
}

// It grows with what he sees on his way.
void BigMinimapLogic::UpdateUI(const FrameTime& time) {
  constexpr float kStep = 8;
  MapPictureLogic::UpdateUI(time);
  const HeroBody* hero = IsShow() ? HeroBody::Get() : nullptr;
  if (hero && (Vector2{hero->GetPos().x, hero->GetPos().z} - m_drawnAt).Length() > kStep) DrawMap();
}

std::vector<CMapPointElement> BigMinimapLogic::CollectPoints() const {
  std::vector<CMapPointElement> points;
  if (!CurSceneItemPoints()) return points;
  for (const auto& [tile, point] : *CurSceneItemPoints()) {
    const auto type = static_cast<eMapPoint_MatchType>(point.m_type);
    CMapPointElement shown{type, {point.m_vTileCenter.x, point.m_vTileCenter.z}, {}, {}};
    if (type == eMatchType_NPC) { // only those who wait for the hero
      shown.m_eNpcTipsType = TipOf(point.m_iID);
      if (shown.m_eNpcTipsType == eNpcTips_QuestDone) points.push_back(shown);
      continue;
    }
    const CWorldMapCfgPair* target =
        type == eMatchType_Transport ? CWorldMapCfgTable::GetWorldMapCfgPair(point.m_iID) : nullptr;
    if (target) shown.m_strName = target->m_strMapName;
    if (type == eMatchType_Transport || type == eMatchType_TreasureBox || type == eMatchType_BOSS ||
        type == eMatctType_CaiJi || type == eMatctType_WaKuang)
      points.push_back(shown);
  }
  return points;
}

} // namespace orvane
