// What the maps of a place show.
#include "game/features/main_screens/mini_map.h"

#include "engine/formats/scene_info.h"
#include "game/data/auto_scene_data.h"
#include "game/data/cfg_data.h"
#include "game/data/npc_info_mgr.h"
#include "game/slots/hero_view.h"
#include "game/slots/world_slots.h"
#include "game/tables/all_table_defines.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

static const CWorldMapCfgPair* PresentMap() {
  const HeroView* hero = HeroView::Get();
  return hero ? CWorldMapCfgTable::GetWorldMapCfgPair(hero->GetMapID()) : nullptr;
}

static std::string NameOf(int32_t map) { return CWorldMapCfgTable::GetMapPageNameByID(map); }

void ShowMapOfPlace() {
  const CWorldMapCfgPair* map = PresentMap();
  if (!map) return;
  const bool generated = map->IsExploreMap() || map->IsTongTianTaMap();
  if (generated || map->IsGuanQiaMap())
    GameLogicManager::GetInstance().SetUIVisable(generated ? eUI_BigMinimap : eUI_MiniMap, true);
}

void CloseMapsOfPlace() {
  for (const eAllUIs id : {eUI_MiniMap, eUI_BigMinimap}) {
    Logic* map = FindLogic(id);
    if (!map || !map->IsShow()) continue;
    map->ColseSubWidget();
    map->SetVisible(false);
  }
}

static bool HasQuest(int32_t npc) {
  const int32_t tips = CNpcInfoMgr::Instance().UpdateNpcTipsType(npc);
  return tips >= eNpcTips_HaveQuest && tips <= eNpcTips_QuestNotDone;
}

// --- Places of the tables ---

void MiniMapLogic::InitData() {
  m_ui.Map.InitData([this](bool big) { Refresh(big); });
}

void MiniMapLogic::SetVisible(bool show) {
  if (m_ui.Map.IsBig()) return;
  Window::SetVisible(show && PresentMap());
  if (IsShow()) Refresh(false);
}

void MiniMapLogic::UpdateUI(const FrameTime&) {
  if (!IsShow()) return;
  const auto* pictures = IconAtlasLogic::GetInstance();
  m_ui.Label_LoadTips.SetActive(pictures && !pictures->IsHaveMapTexHolder());
  m_ui.Map.Follow(true);
}

void MiniMapLogic::Refresh(bool big) {
  const CWorldMapCfgPair* map = PresentMap();
  if (!map) return;
  const Cfg_Data& cfg = Cfg_Data::Instance();
  m_ui.Map.Label_MapName->SetText(map->m_strMapName);
  m_ui.Sprite_Compass.SetActive(big);
  m_ui.Map.SetBig(big, {cfg.Normal_SmallMiniMapScale, cfg.Normal_BigMiniMapScale, cfg.Normal_SmallMapIconScale,
                        cfg.Normal_BigMapIconScale});
  if (auto* pictures = IconAtlasLogic::GetInstance()) {
    SceneObject* picture = m_ui.Map.Picture.GetObject();
    pictures->GetTexAtlas(picture ? picture->GetComponent<TextureWidget>() : nullptr, std::to_string(map->m_nSceneID));
  }
  InitWeightInfo();
}

// The scene's ground fills the picture; it is as deep as it is wide.
static Vector2 OnMiniMap(Vector2 world, float width) {
  constexpr float kHalf = 512;
  const auto place = [&](float at) { return std::clamp(at / width * 2 * kHalf - kHalf, -kHalf, kHalf); };
  return {place(world.x), place(world.y)};
}

void MiniMapLogic::InitWeightInfo() {
  const CWorldMapCfgPair* map = PresentMap();
  if (!map) return;
  std::vector<CMapPointElement> points{{}};
  const auto addExit = [&](const CMapPointPair& exit) {
    const std::string name = NameOf(exit.m_nTargetMapID);
    points.push_back({eMatchType_Transport, name.empty() ? "传送点" : name, {exit.m_fX, exit.m_fY}});
  };
  if (map->IsGuanQiaMap()) {
    points.push_back({eMatchType_BornPoint, "出生点", {map->m_fBronPointX, map->m_fBronPointY}});
    for (const int32_t next : map->GetNextMaps())
      if (const CMapPointPair* exit = CMapPointTable::GetMapPointPair(map->m_nMapId, next)) addExit(*exit);
    for (const CMapPointPair* point : CMapPointTable::GetMapPointCSV(map->m_nMapId)) {
      const eMapPoint_MatchType type = CMapPointTable::GetMatchType(point->m_strMatchType);
      const bool isMarked = type == eMatchType_NPC || type == eMatctType_CaiJi || type == eMatctType_WaKuang ||
                            type == eMatchType_TreasureBox;
      if (isMarked)
        points.push_back({type, "", {point->m_fX, point->m_fY}, type == eMatchType_NPC && HasQuest(point->m_nNpcID)});
    }
  }
  const auto* scenes = CsvManager::GetInstance().GetCsv<SceneInfo>(eTable_Scene);
  const SceneData* scene = scenes ? scenes->GetSceneData(map->m_nSceneID) : nullptr;
  const float width = scene ? static_cast<float>(scene->iSize_W) : 0;
  if (width > 0) m_ui.Map.ShowPoints(std::move(points), [width](Vector2 world) { return OnMiniMap(world, width); });
}

// --- Generated places ---

void BigMinimapLogic::InitData() {
  m_ui.Map.InitData([this](bool big) { Refresh(big); });
}

void BigMinimapLogic::SetVisible(bool show) {
  if (m_ui.Map.IsBig()) return;
  Window::SetVisible(show);
  if (show) Refresh(false);
}

void BigMinimapLogic::UpdateUI(const FrameTime&) {
  if (IsShow()) m_ui.Map.Follow(false);
}

void BigMinimapLogic::Refresh(bool big) {
  const CWorldMapCfgPair* map = PresentMap();
  const Cfg_Data& cfg = Cfg_Data::Instance();
  std::string name = map ? map->m_strMapName : "";
  if (map && (map->IsExploreMap() || map->IsTongTianTaMap())) name.erase(0, name.find(' ') + 1); // only the place
  m_ui.Map.Label_MapName->SetText(name);
  m_ui.Map.SetBig(big, {cfg.SmallMiniMapScale, cfg.BigMiniMapScale, cfg.SmallMapIconScale, cfg.BigMapIconScale});
  InitWeightInfo();
  BuildBorder();
}

// What can be walked on fills the picture.
static Vector2 OnBigMap(Vector2 world) {
  static constexpr float kHalf = 1024;
  const CAdjustSceneInfo& scene = GameLogicManager::GetInstance().m_curAdjustSceneInfo;
  const auto place = [](float at, float from, float size) {
    return size > 0 ? std::clamp((at - from) / size * 2 * kHalf - kHalf, -kHalf, kHalf) : 0;
  };
  return {place(world.x, scene.m_vecSceneMin.x, scene.m_vecSceneSize.x),
          place(world.y, scene.m_vecSceneMin.z, scene.m_vecSceneSize.z)};
}

void BigMinimapLogic::InitWeightInfo() {
  std::vector<CMapPointElement> points{{}};
  const std::shared_ptr<SceneItemPoints> known = CurSceneItemPoints();
  if (known)
    for (const auto& [tile, point] : *known) {
      const auto type = static_cast<eMapPoint_MatchType>(point.m_type);
      const bool isMarked = type == eMatchType_Transport || type == eMatchType_TreasureBox || type == eMatchType_BOSS ||
                            type == eMatctType_CaiJi || type == eMatctType_WaKuang;
      const bool waits =
          type == eMatchType_NPC && CNpcInfoMgr::Instance().UpdateNpcTipsType(point.m_iID) == eNpcTips_QuestDone;
      if (isMarked || waits)
        points.push_back({type, NameOf(point.m_iID), {point.m_vTileCenter.x, point.m_vTileCenter.z}, waits});
    }
  m_ui.Map.ShowPoints(std::move(points), OnBigMap);
}

void BigMinimapLogic::BuildBorder() {
  const std::vector<Vector2> border = WorldSlots::Get().mapBorder();
  m_ui.Sprite_Bian.Fill(border.size(), [&](BorderPiece& piece, size_t i) {
    const Vector2 at = OnBigMap(border[i]);
    piece.Object().SetLocalPosition({at.x, at.y, 0});
  });
}

} // namespace orvane
