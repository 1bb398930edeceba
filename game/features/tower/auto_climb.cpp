// Where automatic play walks.
#include "game/data/auto_scene_data.h"
#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "game/features/gathering/gather_window.h"
#include "game/features/tower/auto_hangup.h"
#include "game/features/tower/auto_hangup_window.h"
#include "game/features/tower/tower_result_window.h"
#include "game/slots/battle_slots.h"
#include "game/slots/hero_view.h"
#include "game/slots/meeting_slots.h"
#include "game/tables/map_point_tables.h"
#include "game/world/hero/hero_body.h"
#include "game/world/monster/monster.h"
#include "game/world/npc/collect.h"
#include "game/world/npc/npc.h"
#include "game/world/registry/biologies.h"
#include "platform/clock.h"

#include <utility>

namespace orvane {

AutoTarget FindAutoTarget(const OrderedMap<int32_t, SceneItemPoint>& points, Vector2 from,
                          const std::function<bool(const SceneItemPoint&)>& counts) {
  constexpr float kNotOnIt = 0.1f; // who stands exactly on a gate has just come through it
  float nearest = 9999;            // squared: what is farther away is left alone
  AutoTarget target, gate;
  bool found = false;
  for (const auto& [index, point] : points) {
    if (point.m_state != e_Avaliable) continue;
    const Vector2 place{point.m_vTileCenter.x, point.m_vTileCenter.z}, way = place - from;
    if (point.m_type == eMatchType_Transport) gate = {place + Vector2{kNotOnIt, -kNotOnIt}, point.m_uOnlyID};
    const float distance = way.x * way.x + way.y * way.y;
    if (!counts(point) || distance >= nearest) continue;
    nearest = distance;
    target = {place, point.m_uOnlyID};
    found = true;
  }
  return found ? target : gate;
}

static bool HasPrayedToday() {
  const HeroView* hero = HeroView::Get();
  return hero && hero->GetCharVar(SystemCommon::Instance().m_nTesk_JiTan_CharVarID) > 0;
}

// Who may not be seen yet is not there.
static bool IsWanted(const SceneItemPoint& point) {
  const auto* window = WZ_AutoHangupLogic::GetInstance();
  const auto isChosen = [&](eAutoHangupTask task) { return window && window->IsSelectType(task); };
  if (!point.m_uOnlyID) return false;
  switch (point.m_type) {
  case eMatchType_Monster:
  case eMatchType_BOSS: return true;
  case eMatchType_SpecialNPC: return isChosen(eAutoHangupTask_Altar) && !HasPrayedToday();
  case eMatctType_CaiJi: return isChosen(eAutoHangupTask_Collect);
  case eMatctType_WaKuang: return isChosen(eAutoHangupTask_Mining);
  default: return false;
  }
}

// The window answers and closes by itself.
static bool Gathers() {
  const auto* window = WZ_NpcCollectLogic::GetInstance();
  return window && (window->IsShow() || window->IsCollecting());
}

// While he does, no next floor may take the question away.
static bool ThinksOfLeaving() {
  const auto* panel = WZ_Fight_BabelTower_ResultLogic::GetInstance();
  return panel && panel->IsShow();
}

// Whatever he stood near for the sake of something else has noticed him then, and would not do so at his next stop.
static void MeetAgain(uint64_t creature) {
  CBiology* target = FindBiology(creature);
  HeroBody* hero = HeroBody::Get();
  if (hero && target) hero->SetSought(*target);
  if (auto* monster = dynamic_cast<CMonster*>(target)) monster->RestoreCheckMainRoleDistance();
  if (auto* npc = dynamic_cast<CNpc*>(target)) npc->RestoreMeeting();
  if (auto* plant = dynamic_cast<CCollect*>(target)) plant->RestoreCheckCollectDistance();
}

// Whoever waits for a floor meets nobody, so he must not wait for ever.
void AutoHangupData::CheckSilence() {
  constexpr int kPatience = 8;
  m_waited = IsLoadingMap ? m_waited + 1 : 0;
  if (m_waited > kPatience) IsLoadingMap = false;
}

void AutoHangupData::CheckMove() {
  CheckSilence();
  const HeroBody* hero = HeroBody::Get();
  const BattleSlots& battle = BattleSlots::Get();
  const bool isBusy = Gathers() || battle.isFight();
  if (isBusy) LookAgain();
  if (!hero || VrifyKey <= 0 || !IsAutoHangupIng() || hero->IsInState(StateID_Move) || IsLoadingMap ||
      battle.isCoolingDown() || isBusy || ThinksOfLeaving())
    return;
  const Vector3 place = hero->GetPos();
  const AutoTarget target = FindAutoTarget(*CurSceneItemPoints(), {place.x, place.z}, IsWanted);
  if (hero->IsInValidRadius(target.place.x, target.place.y, Cfg_Data::Instance().CommonCheckRange))
    CheckAutoMove(target.creature);
  else
    WalkToTarget(target);
  if (std::exchange(m_goal, target.creature) != target.creature) MeetAgain(target.creature); // on this way
}

void AutoHangupData::WalkToTarget(const AutoTarget& target) {
  const auto arrived = [](float, float, uint32_t) {
    HeroBody* hero = HeroBody::Get();
    if (!hero) return;
    hero->PushCommand(StateID_Stand);
    GetInstance().m_lLastSaveTime = Clock::GetInstance().Milliseconds();
  };
  HeroBody::Get()->MoveToPos(target.place.x, target.place.y, eCM_auto, -1, arrived, true);
}

// He stands there and nothing has come of it: once a minute, whatever is there may notice him again.
void AutoHangupData::CheckAutoMove(uint64_t creature) {
  constexpr int64_t kPatience = 60000;
  if (!MeetingSlots::Get().isOnFightTab()) { // nothing notices him, but it will once the player is back
    m_lLastSaveTime = 0;
    return;
  }
  const int64_t now = Clock::GetInstance().Milliseconds();
  if (now - m_lLastSaveTime < kPatience) return;
  m_lLastSaveTime = now;
  MeetAgain(creature);
}

} // namespace orvane
