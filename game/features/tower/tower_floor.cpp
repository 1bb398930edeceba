// Reckoning up a floor, and leaving it.
#include "game/features/tower/tower_floor.h"

#include "game/data/cfg_data.h"
#include "game/features/reply_row.h"
#include "game/features/tower/tower_result_window.h"
#include "game/features/wz_net.h"
#include "game/tables/client_texts.h"
#include "game/tables/item_detail.h"
#include "game/tables/tower_tables.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"

#include <cmath>

namespace orvane {

using Log = SBabelTowerLog;

static const Log::SBabelTowerProg* Climb() {
  const HeroFeatures* features = FeaturesOfHero();
  return features ? &features->m_sBabelTowerLog.m_stBabelTowerProg : nullptr;
}

// The share that opens the next floor.
static double NeededRate(const CBabelTowerFloorPair& floor) { return floor.m_nProbeValue_Passed / 10000.0; }

float TowerFloor::CalcBabelTowerCurProbeRate(int32_t nFloor) {
  const auto* climb = Climb();
  const CBabelTowerFloorPair* floor = CBabelTowerFloorTable::GetBabelTowerFloorPair(nFloor);
  if (!climb || !floor) return 0;
  int32_t total = 0, done = 0;
  for (int32_t kind = 0; kind < climb->MAX_SCENE_ELEMENT; kind++) {
    const auto place = static_cast<size_t>(kind);
    total += floor->GetElementProbeValue(kind) * climb->m_ucTotalElement[place];
    done += floor->GetElementProbeValue(kind) * climb->m_ucKillElement[place];
  }
  return total < 1 ? 1 : static_cast<float>(done) / static_cast<float>(total);
}

bool TowerFloor::CalcBabelTowerIsPassedFloor(int32_t nFloor) {
  const CBabelTowerFloorPair* floor = CBabelTowerFloorTable::GetBabelTowerFloorPair(nFloor);
  return floor && NeededRate(*floor) - CalcBabelTowerCurProbeRate(nFloor) < 0.001;
}

bool TowerFloor::IsBabelTowerEnoughExitItemCount() {
  return Climb() && Climb()->m_ucExitItemCnt >= Cfg_Data::Instance().m_ustBabelTower_Escape_Need_ItemNum;
}

static void Escape(bool useItem) {
  const Cfg_Data& rules = Cfg_Data::Instance();
  const int32_t floor = Climb()->m_ustCurFloorNum;
  const CBabelTowerFloorPair* row = CBabelTowerFloorTable::GetBabelTowerFloorPair(floor);
  if (useItem && !TowerFloor::IsBabelTowerEnoughExitItemCount()) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(rules.m_ustBabelTower_Escape_Need_ItemId);
    return Say(
        UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Escape_Err_ItemNotEnough, item ? item->strItemName : ""));
  }
  if (!useItem && floor >= rules.m_ustBabelTower_MaxFloor && !TowerFloor::CalcBabelTowerIsPassedFloor(floor)) {
    if (!row) return;
    const std::string share = std::to_string(std::lround(NeededRate(*row) * 100)) + "%";
    return Say(UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Escape_Err_ProbeNoPassed, share));
  }
  TowerFloor::IsEscapeBabelByUseItemManual = useItem;
  WZ_Net::Send_C_S_Req_Tesk_Escape_BabelTower();
}

void TowerFloor::RequestEscapeBabelTower(bool bUseItem) {
  if (!Climb()) return;
  switch (Climb()->m_ucState) {
  case Log::eTowerState_Result: return TellWindow(&WZ_Fight_BabelTower_ResultLogic::ShowReward);
  case Log::eTowerState_Fighting: return Escape(bUseItem);
  default: WZ_Net::Send_C_S_Req_Tesk_Quit_BabelTower();
  }
}

} // namespace orvane
