#include "game/world/fight/fight_status.h"

#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "game/data/server_time.h"
#include "game/tables/item_detail.h"

#include <algorithm>

namespace orvane {

static const int32_t kHighestLevel = 10, kMostTypes = 500;
static const int64_t kSecondsPerHour = 3600;

static int64_t ServerTicks() { return CServerTime::Instance().GetServerTime().Ticks; }

static const CItemStatus* RowOf(const SCharacterBodyStatus& status) {
  return status.IsNull() ? nullptr : CItemDetail::GetTheItemDetail().GetStatus(status.StatusID, status.iLevel);
}

void CCharaFightStatus::CreateFromData(std::span<const SCharacterBodyStatus> records) {
  if (records.size() <= kMostStatuses) m_pstBodyStatus.assign(records.begin(), records.end());
}

// --- Placing ---

SCharacterBodyStatus* CCharaFightStatus::FreePlace() {
  const auto free = std::ranges::find_if(m_pstBodyStatus, [](const auto& status) { return status.IsNull(); });
  return free == m_pstBodyStatus.end() ? nullptr : &*free;
}

SCharacterBodyStatus* CCharaFightStatus::PlaceFor(const CItemStatus& row) {
  SCharacterBodyStatus* endsFirst = nullptr;
  SCharacterBodyStatus* lessUrgent = nullptr;
  int32_t count = 0;
  for (SCharacterBodyStatus& status : m_pstBodyStatus) {
    const CItemStatus* other = RowOf(status);
    if (!other || other->stType != row.stType) continue;
    count++;
    if (!endsFirst || status.dwDurationTime < endsFirst->dwDurationTime) endsFirst = &status;
    if (!lessUrgent && other->stPriority <= row.stPriority) lessUrgent = &status;
  }
  if (count == 0 || (row.bIsCanCong && count < row.nSuperpositionCount)) return FreePlace();
  return row.bIsCanCong ? endsFirst : lessUrgent;
}

bool CCharaFightStatus::ApplyStatus(const Cast& cast) {
  const int32_t level = std::clamp(cast.level, 0, kHighestLevel);
  const CItemStatus* row = CItemDetail::GetTheItemDetail().GetStatus(std::max(cast.statusID, 0), level);
  if (!row || (row->iDurationTime <= 0 && row->stActualTime < 1)) return false;
  if (row->stType < 0 || row->stType >= kMostTypes) return false;
  SCharacterBodyStatus* place = PlaceFor(*row);
  if (!place) return false;

  const int64_t realSeconds = std::max<int64_t>(row->stActualTime, 0) * kSecondsPerHour;
  const int64_t usual = realSeconds ? realSeconds * 1000 : row->iDurationTime;
  place->StatusID = static_cast<int16_t>(cast.statusID);
  place->iLevel = static_cast<int16_t>(level);
  place->stMasterID = static_cast<int16_t>(cast.masterID);
  place->bLastEffect = false;
  place->dwStartTime = cast.nowMs;
  place->dwPreDamage = 0;
  place->dwDurationTime = cast.durationMs ? cast.durationMs : Saturate<uint32_t>(usual);
  place->bIsNeedRet = row->IsNeedRet();
  place->dwPlayerDBID = cast.playerDBID;
  if (realSeconds) place->nInt64StartTime = ServerTicks() + realSeconds * TimeSpan::TicksPerSecond; // it ends then
  CheckBodyStatusVal();
  return true;
}

// --- Ending ---

static void Free(SCharacterBodyStatus& status) {
  status.StatusID = status.iLevel = 0;
  status.dwStartTime = 0;
  status.nInt64StartTime = -1;
}

// Counts down; true when its time is over.
static bool Age(SCharacterBodyStatus& status, const CItemStatus& row, uint32_t nowMs) {
  if (row.stActualTime > 0) {
    const int64_t left = status.nInt64StartTime - ServerTicks();
    if (left <= 0) return true;
    status.dwDurationTime = Saturate<uint32_t>(left / TimeSpan::TicksPerSecond * 1000);
    return false;
  }
  const uint32_t passed = nowMs - status.dwStartTime;
  if (status.dwDurationTime <= passed) return true;
  status.dwStartTime = nowMs;
  status.dwDurationTime -= passed;
  return false;
}

bool CCharaFightStatus::CheckStatusClear(float nowSeconds) {
  const auto nowMs = Saturate<uint32_t>(nowSeconds * 1000);
  bool ended = false;
  for (SCharacterBodyStatus& status : m_pstBodyStatus) {
    const CItemStatus* row = RowOf(status);
    if (!row || !Age(status, *row, nowMs)) continue;
    Free(status);
    ended = true;
  }
  if (ended) CheckBodyStatusVal();
  return ended;
}

template <class Which> bool CCharaFightStatus::RemoveIf(Which which) {
  bool removed = false;
  for (SCharacterBodyStatus& status : m_pstBodyStatus) {
    const CItemStatus* row = RowOf(status);
    if (status.IsNull() || !which(status, row)) continue;
    if (row) DebugCustom::Log("清除状态" + std::string(row->strItemName));
    Free(status);
    removed = true;
  }
  if (removed) CheckBodyStatusVal();
  return removed;
}

void CCharaFightStatus::ClearAllStatus() {
  RemoveIf([](const auto&, const CItemStatus*) { return true; });
}

void CCharaFightStatus::ClearStatusByDead() {
  RemoveIf([](const auto&, const CItemStatus* row) { return row && row->bIsClearByDead; });
}

void CCharaFightStatus::ClearStatusFromID(int32_t id) {
  RemoveIf([&](const auto& status, const CItemStatus*) { return status.StatusID == id; });
}

void CCharaFightStatus::ClearStatus(size_t index) {
  RemoveIf([&](const auto& status, const CItemStatus*) { return &status == m_pstBodyStatus.data() + index; });
}

bool CCharaFightStatus::ClearStatusByCharID(uint64_t charID, bool debuffsOnly) {
  return RemoveIf([&](const auto& status, const CItemStatus* row) {
    return status.stMasterID == static_cast<int16_t>(charID) && !(debuffsOnly && row && row->bAvail);
  });
}

// --- What they do ---

int32_t CCharaFightStatus::GetEnableStatusNum() const {
  return static_cast<int32_t>(
      std::ranges::count_if(m_pstBodyStatus, [](const auto& status) { return !status.IsNull(); }));
}

bool CCharaFightStatus::IsHaveStatus(int32_t id) const {
  return std::ranges::any_of(m_pstBodyStatus,
                             [&](const auto& status) { return !status.IsNull() && status.StatusID == id; });
}

void CCharaFightStatus::CheckBodyStatusVal() {
  bUsePhysicsSkillFlag = bUseMagicSkillFlag = true;
  fExpMulAdd = fSkillExpMulAdd = 0;
  for (const SCharacterBodyStatus& status : m_pstBodyStatus) {
    const CItemStatus* row = RowOf(status);
    if (!row) continue;
    if (row->bNotAttack) bUsePhysicsSkillFlag = false;
    if (row->bNotChant) bUseMagicSkillFlag = false;
    fExpMulAdd += std::max(row->fAddExpMul, 0.f);
    fSkillExpMulAdd += std::max(row->fAddSkillExpMul, 0.f);
  }
}

} // namespace orvane
