// The local hero goes to a place to do something there, and around what gets into his way.
#include "engine/world/scene_manager.h"
#include "game/world/hero/hero_body.h"
#include "game/world/hero/soul.h"
#include "platform/clock.h"
#include "platform/navigation/navigation.h"

namespace orvane {

HeroBody::HeroBody(uint64_t id) : CPlayer(tEntity_Class_Player, id) { s_hero = this; }
HeroBody::~HeroBody() {
  if (s_hero == this) s_hero = nullptr;
}

void HeroBody::NavigateTo(float x, float z, uint32_t mapId, uint32_t useId) {
  if (bHasLockBuffTime > 0) return;
  const auto* goal = dynamic_cast<const CSoul*>(Target());
  if (IsInState(StateID_Move) && goal && goal->useId == useId && goal->mapId == mapId) return; // he is on his way
  m_goal = std::make_unique<CSoul>(Vector2{x, z}, mapId, useId);
  navigateNode = {};
  if (mapId != SceneManager::GetInstance().GetCurSceneID()) return LeaveFor(*m_goal);
  SetTarget(useId == kNone ? nullptr : m_goal.get());
  if (useId == kNone)
    MoveToPos(x, z, eCM_mouse);
  else
    PushCommand(StateID_Dialog);
}

void HeroBody::LeaveFor(CSoul& goal) {
  const SceneManager& scenes = SceneManager::GetInstance();
  GraphNode *from = scenes.GetMapNode(scenes.GetCurSceneID()), *to = scenes.GetMapNode(goal.mapId);
  if (from && to) AStar::FindGraphPath(*from, *to, navigateNode);
  const auto place = Navigation::GetInstance().Nearest(goal.GetPos());
  if (!place) return;
  MoveToPos(place->x, place->z, eCM_mouse);
  if (findStyle == eFR_Block) return;
  MakeSureStateProcessInOneFrame(Clock::GetInstance().RealTime(), 0); // setting out, he forgets his target
  SetTarget(&goal);
}

void HeroBody::SetSought(CBiology& creature) {
  m_sought = &creature;
  m_soughtAt = aimPoint;
}

bool HeroBody::SeeksAnother(const CBiology& than) const {
  return m_sought && m_sought.Get() != &than && aimPoint == m_soughtAt;
}

void HeroBody::NotifyGridBlock() {
  if (IsInState(StateID_Move)) MoveToPos(aimPoint.x, aimPoint.y, eCM_mouse);
}

} // namespace orvane
