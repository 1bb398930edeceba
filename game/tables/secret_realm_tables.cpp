// Reading the secret realm.
#include "game/tables/secret_realm_tables.h"

#include "engine/core/debug_custom.h"
#include "engine/core/lookups.h"
#include "game/tables/reward_track.h"

namespace orvane {

void CMiJing_DifficultyPair::Init() {
  const std::string* rewards[] = {&m_strReward1, &m_strReward2, &m_strReward3,
                                  &m_strReward4, &m_strReward5, &m_strReward6};
  for (size_t i = 0; i < std::size(rewards); i++) dicReward[i] = ReadItemCounts(*rewards[i]);
  dicIntegral = ReadItemCounts(m_strIntegral);
  dicJiFen = ReadItemCounts(m_strJiFen);
}

ItemCounts CMiJing_DifficultyPair::GetRewardCfg(int32_t nLevel) const {
  constexpr int32_t integral = 60165, points = 117; // items
  ItemCounts rewards;
  if (nLevel >= 1 && nLevel <= static_cast<int32_t>(std::size(dicReward))) rewards = dicReward[nLevel - 1];
  for (const auto& [item, amounts] : {std::pair(integral, &dicIntegral), {points, &dicJiFen}})
    if (!rewards.Add(item, ValueOr(*amounts, nLevel)))
      DebugCustom::LogError(FormatText("csv: MiJing_Difficulty {0} has item {1} in Reward{2}", {m_nID, item, nLevel}));
  return rewards;
}

void CMiJing_ChessboardItemPair::Init() { ReadValues(m_strReward, '*', m_nType, m_ustRewardID, m_nRewardCount); }

const CMiJing_ChessboardItemTable::Pieces& CMiJing_ChessboardItemTable::GetChessboardItemList(int32_t nType) {
  return Instance()->m_mapChessboardItem.Find(nType);
}

void CMiJing_ConsumePair::Init() {
  if (!ReadItemSlots(m_strReward, ustItemIDs, ustItemCounts))
    DebugCustom::LogError(FormatText("MiJing_Consume is ERROR!!! ID ={0}", {m_nID}));
}

static SRefundMaterial FirstItem(std::string_view cell) {
  SRefundMaterial item;
  item.DefInit();
  CellReader(cell, WrongCount::Skip).Next(item.ustItemId, item.nItemCount);
  return item;
}

void CMiJing_PassLevelPair::Init() {
  m_sFreeReward = FirstItem(m_strFreeReward);
  m_sIntermediateReward = FirstItem(m_strIntermediateReward);
  m_sAdvancedReward = FirstItem(m_strAdvancedReward);
}

void CMiJing_PassLevelTable::LoadPair(const CMiJing_PassLevelPair& row) {
  AddItem(m_lstIntermediateReward, row.m_sIntermediateReward);
  AddItem(m_lstAdvancedReward, row.m_sAdvancedReward);
}

ItemCounts CMiJing_PassLevelTable::GetPassLevelTotalReward(int32_t emType) {
  return emType == emPassLevelType_Intermediate ? Instance()->m_lstIntermediateReward : Instance()->m_lstAdvancedReward;
}

ItemCounts CMiJing_PassLevelTable::GetBuyVipGetReward(int32_t nLevel, int32_t nDrawLevel, bool bInt, bool bAdv) {
  ItemCounts rewards;
  for (const CMiJing_PassLevelPair& row : Rows()) {
    if (row.m_nLevel > nLevel) break;
    if (row.m_nLevel > nDrawLevel) AddItem(rewards, row.m_sFreeReward);
    if (bInt) AddItem(rewards, row.m_sIntermediateReward);
    if (bAdv) AddItem(rewards, row.m_sAdvancedReward);
  }
  return rewards;
}

int32_t CMiJing_PassLevelTable::GetAddExpAfterLevel(int32_t nCurLv, int32_t nIntegral, int32_t nAddVar) {
  return LevelAfterGain(GetMiJing_PassLevelPair, nCurLv, nIntegral, nAddVar);
}

} // namespace orvane
