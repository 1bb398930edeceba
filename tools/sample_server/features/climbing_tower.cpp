// The climbing tower: a battle for each layer, and the last one's rewards again for silver.
#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "game/tables/offer_tables.h"
#include "game/tables/spawn_point_table.h"
#include "game/tables/tower_tables.h"
#include "net/messages/hang_up_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/sample_variables.h"

namespace orvane {

static int32_t LayersCleared(SamplePlayer& player) {
  const SystemCommon& settings = SystemCommon::Instance();
  return 100 * TimesTaken(player, settings.m_nMatch_Cur100) + TimesTaken(player, settings.m_nMatch_Cur0);
}

static BattleGains ClearLayer(SamplePlayer& player, const CPaTaPair& layer) {
  const SystemCommon& settings = SystemCommon::Instance();
  SampleVariables& variables = player.Part<SampleVariables>();
  variables.Set(player, settings.m_nMatch_Cur100, layer.m_nID / 100);
  variables.Set(player, settings.m_nMatch_Cur0, layer.m_nID % 100);
  BattleGains gains;
  if (layer.m_pMatch_FirstReward.nItemID > 0)
    gains.things[layer.m_pMatch_FirstReward.nItemID] += layer.m_pMatch_FirstReward.nItemCnt;
  for (const SReward& reward : layer.m_lstMatch_NormalReward) gains.things[reward.nItemID] += reward.nItemCnt;
  return gains;
}

void ClimbLayer(SamplePlayer& player, int32_t map, int32_t layer) {
  const CPaTaPair* row = CPaTaTable::GetPaTaPair(layer);
  const auto* point = row ? CSceneMapPointTable::GetSceneMapPointPair(row->m_nMatchMonsterID) : nullptr;
  if (!point || layer != LayersCleared(player) + 1) return player.Refuse("that is not his next layer");
  std::vector<int32_t> monsters;
  for (const auto& [place, monster] : point->m_lstPaTaMonsters) monsters.push_back(monster);
  FightMonsters(player, map, monsters,
                [&](bool won, int32_t) { return won ? ClearLayer(player, *row) : BattleGains(); });
}

static void Sweep(SamplePlayer& player, const Msg_C_S_REQ_PaTaSaoDang&) {
  const Cfg_Data& settings = Cfg_Data::Instance();
  const CPaTaPair* layer = CPaTaTable::GetPaTaPair(LayersCleared(player));
  const auto* price =
      CRefreshConsumeTable::GetRefreshConsumePairByID(TimesTaken(player, settings.m_nPaTaSaoDang_TaskID));
  if (!layer || layer->m_nID < settings.m_nPaTaSaoDang_Min) return player.Refuse("he has not come far enough");
  if (!price || !PayUnboundSilver(player, static_cast<uint32_t>(price->m_nSDSliver))) return;
  GiveThings(player, layer->m_strMatchDropItemServer);
  CountTaken(player, settings.m_nPaTaSaoDang_TaskID);
}

SampleFeature ClimbingTowerFeature() { return {{Answer(Sweep)}}; }

} // namespace orvane
