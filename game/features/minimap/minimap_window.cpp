#include "game/features/minimap/minimap_window.h"

#include "engine/world/scene_manager.h"
#include "game/data/cfg_data.h"
#include "game/features/minimap/big_minimap_window.h"
#include "game/slots/hero_view.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/common/icon_atlas.h"
#include "game/ui/window_ids/tower.h"
#include "platform/ui/sprite.h"

#include <algorithm>

namespace orvane {

// The picture of a map is square and shows all of its ground.
std::optional<Vector2> MiniMapLogic::ToPicture(Vector2 world) const {
  constexpr float kPicture = 1024;
  int32_t width = 0, height = 0;
  if (!SceneManager::GetInstance().GetCurMapSize(width, height) || width <= 0) return std::nullopt;
  const auto along = [&](float at) {
    return std::clamp((at / static_cast<float>(width) - 0.5f) * kPicture, -kPicture / 2, kPicture / 2);
  };
  return Vector2{along(world.x), along(world.y)};
}

MapPictureLogic::Scales MiniMapLogic::GetScales(bool big) const {
  const Cfg_Data& settings = Cfg_Data::Instance();
  return big ? Scales{settings.Normal_BigMiniMapScale, settings.Normal_BigMapIconScale}
             : Scales{settings.Normal_SmallMiniMapScale, settings.Normal_SmallMapIconScale};
}

void MiniMapLogic::Refresh(const CWorldMapCfgPair& map) {
  Sprite_Compass.SetActive(IsEnlarged());
  auto* icons = IconAtlasLogic::GetInstance();
  auto* picture = m_ui.m_picture ? m_ui.m_picture->Object().GetComponent<TextureWidget>() : nullptr;
  if (icons && picture) icons->GetTexAtlas(picture, std::to_string(map.m_nSceneID));
}

// There is one map at a time: the door that leads here has shown this one, too.
void MiniMapLogic::Open(int32_t) {
  MapPictureLogic* explored = BigMinimapLogic::GetInstance();
  const bool isExplored = explored && explored->IsShow();
  SetVisible(!isExplored);
  MapPictureLogic* shown = isExplored ? explored : this;
  if (shown->IsShow()) shown->Enlarge();
}

void MiniMapLogic::UpdateUI(const FrameTime& time) {
  MapPictureLogic::UpdateUI(time);
  if (!IsShow()) return;
  const auto* icons = IconAtlasLogic::GetInstance();
  Label_LoadTips.SetActive(icons && !icons->IsHaveMapTexHolder());
  const auto isOpen = [](eAllUIs window) { return FindLogic(window) && FindLogic(window)->IsShow(); };
  m_ui.m_view.SetActive(!isOpen(eUI_WZ_YaBiao) && !isOpen(eUI_WZ_Fight_MiJing));
}

std::vector<CMapPointElement> MiniMapLogic::CollectPoints() const {
  const HeroView* hero = HeroView::Get();
  const CWorldMapCfgPair* map = hero ? CWorldMapCfgTable::GetWorldMapCfgPair(hero->GetMapID()) : nullptr;
  if (!map || !map->IsGuanQiaMap()) return {};

  std::vector<CMapPointElement> points = {{eMatchType_BornPoint, {map->m_fBronPointX, map->m_fBronPointY}}};
  const auto add = [&](const CMapPointPair& point) {
    CMapPointElement& added = points.emplace_back();
    added.m_eType = CMapPointTable::GetMatchType(point.m_strMatchType);
    added.world = {point.m_fX, point.m_fY};
    if (added.m_eType == eMatchType_NPC) added.m_eNpcTipsType = TipOf(point.m_nNpcID);
    if (added.m_eType != eMatchType_Transport) return;
    const CWorldMapCfgPair* target = CWorldMapCfgTable::GetWorldMapCfgPair(point.m_nTargetMapID);
    added.m_strName = target ? target->m_strMapName : "传送点";
  };
  for (const int32_t next : map->GetNextMaps())
    if (const CMapPointPair* way = CMapPointTable::GetMapPointPair(map->m_nMapId, next)) add(*way);
  for (const CMapPointPair* point : CMapPointTable::GetMapPointCSV(map->m_nMapId)) {
    const eMapPoint_MatchType type = CMapPointTable::GetMatchType(point->m_strMatchType);
    if (type == eMatchType_NPC || type == eMatctType_CaiJi || type == eMatctType_WaKuang ||
        type == eMatchType_TreasureBox)
      add(*point);
  }
  return points;
}

} // namespace orvane
