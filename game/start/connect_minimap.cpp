#include "game/start/connect_minimap.h"

#include "game/features/minimap/minimap_window.h"
#include "game/slots/hero_view.h"
#include "game/slots/screen_slots.h"
#include "game/tables/world_map_tables.h"

namespace orvane {

static void ShowMapOfPlace() {
  const HeroView* hero = HeroView::Get();
  const CWorldMapCfgPair* map = hero ? CWorldMapCfgTable::GetWorldMapCfgPair(hero->GetMapID()) : nullptr;
  if (!map) return;
  const eAllUIs window = map->IsGuanQiaMap()                             ? eUI_MiniMap
                         : map->IsExploreMap() || map->IsTongTianTaMap() ? eUI_BigMinimap
                                                                         : eUI_None;
  if (Logic* shown = FindLogic(window)) shown->SetVisible(true);
}

void ConnectMinimap() {
  ScreenSlots::Get().showMapOfPlace = ShowMapOfPlace;
  ScreenSlots::Get().markMiniMap = [] {
    if (auto* map = MiniMapLogic::GetInstance()) map->InitWeightInfo();
  };
}

} // namespace orvane
