#include "game/features/minimap/big_minimap_window.h"

#include "engine/scenes/saved_map_info.h"
#include "game/data/auto_scene_data.h"
#include "game/data/cfg_data.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/game_logic_manager.h"

#include <algorithm>

namespace orvane {

// The picture shows the part of the ground that the map was generated on.
std::optional<Vector2> BigMinimapLogic::ToPicture(Vector2 world) const {
  constexpr float kPicture = 2048;
  const CAdjustSceneInfo& ground = GameLogicManager::GetInstance().m_curAdjustSceneInfo;
  if (ground.m_vecSceneSize.x <= 0 || ground.m_vecSceneSize.z <= 0) return std::nullopt;
  const auto along = [](float part) { return std::clamp((part - 0.5f) * kPicture, -kPicture / 2, kPicture / 2); };
  return Vector2{along((world.x - ground.m_vecSceneMin.x) / ground.m_vecSceneSize.x),
                 along((world.y - ground.m_vecSceneMin.z) / ground.m_vecSceneSize.z)};
}

MapPictureLogic::Scales BigMinimapLogic::GetScales(bool big) const {
  const Cfg_Data& settings = Cfg_Data::Instance();
  return big ? Scales{settings.BigMiniMapScale, settings.BigMapIconScale}
             : Scales{settings.SmallMiniMapScale, settings.SmallMapIconScale};
}

void BigMinimapLogic::Refresh(const CWorldMapCfgPair& map) {
  const size_t blank = map.m_strMapName.find(' '); // before it stands the name of the city
  m_ui.Label_MapName->SetText(blank == std::string::npos ? map.m_strMapName : map.m_strMapName.substr(blank + 1));
  BuildBorder();
}

void BigMinimapLogic::BuildBorder() {
  constexpr int32_t kOnTheGround = 1;
  std::vector<Vector2> places;
  for (const MapGameObjeInfo& object : SavedMapInfo::Current()->m_lstBorderGameObjects)
    if (const auto place = ToPicture({object.m_vPos.x, object.m_vPos.z}); place && object.m_GameObjType != kOnTheGround)
      places.push_back(*place);
  m_border.Fill(places.size(), [&](MapBorderPiece& piece, size_t i) {
    piece.Object().SetLocalPosition({places[i].x, places[i].y, 0});
  });
}

std::vector<CMapPointElement> BigMinimapLogic::CollectPoints() const {
  std::vector<CMapPointElement> points;
  if (!CurSceneItemPoints()) return points;
  for (const auto& [tile, point] : *CurSceneItemPoints()) {
    const auto type = static_cast<eMapPoint_MatchType>(point.m_type);
    CMapPointElement shown{type, {point.m_vTileCenter.x, point.m_vTileCenter.z}, {}, {}};
    if (type == eMatchType_NPC) { // only those who wait for the hero
      shown.m_eNpcTipsType = CNpcInfoMgr::Instance().UpdateNpcTipsType(point.m_iID);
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
