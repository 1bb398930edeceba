// Taps into the world.
#include "game/world/hero/finger_mgr.h"

#include "engine/config/globle_config.h"
#include "engine/core/math_ex.h"
#include "engine/world/scene_manager.h"
#include "game/core/game_main.h"
#include "game/ui/common/joy_stick.h"
#include "game/world/effects/game_effect_mgr.h"
#include "game/world/game_slow_mgr.h"
#include "game/world/hero/game_point_mgr.h"
#include "game/world/hero/hero_body.h"
#include "game/world/hero/world_pick.h"
#include "platform/input.h"
#include "platform/single_instance.h"

namespace orvane {

static const uint32_t kGoalMark = 1000; // an effect

CFingerMgr& CFingerMgr::Instance() { return SingleInstance<CFingerMgr>(); }

bool CFingerMgr::CheckClick() {
  const eGameState state = GameMain::GetInstance().GetGameState();
  HeroBody* hero = HeroBody::Get();
  const bool isInWorld = state == eGameState::eGame || state == eGameState::eProbe;
  if (!hero || !isInWorld || !GameMain::GetInstance().CanProcessInput || WorldPick::IsFocusInUI()) return false;
  OnSingleTap(*hero);
  return true;
}

void CFingerMgr::OnSingleTap(HeroBody& hero) {
  if (hero.InUnContorl()) return;
  const PickResult& pick = WorldPick::GetInstance().GetRayCheckResult();
  if (pick.CurPickCreature) return GamePointMgr::GetInstance().OnProcess_PickTarget(hero, *pick.CurPickCreature);
  if (!pick.bPickTerrain) return MissGround(hero);
  if (GameSlowMgr::IsPause()) return;
  if (JoyStickLogic* stick = JoyStickLogic::GetInstance(); stick && stick->UseJoyStick) {
    stick->SetVisible(true);
    stick->OnDown(Input::GetInstance().Pointer().x, Input::GetInstance().Pointer().y);
    return;
  }
  WalkTo(hero, pick.CurPickPos);
}

void CFingerMgr::WalkTo(HeroBody& hero, Vector3 point) {
  int32_t x = 0, y = 0;
  SceneManager::WorldSpaceToBlock(point.x, point.z, x, y);
  const Vector2 goal = SceneManager::BlockToWorldSpace(x, y);
  if (hero.IsInValidRadius(goal.x, goal.y, hero.fInteractiveRadius)) return; // he stands there
  GamePointMgr::GetInstance().SetTarget(nullptr);
  ShowMoveEffect({goal.x, SceneManager::GetTerrainHeight(goal.x, goal.y), goal.y});
  hero.SetMoveTo(goal.x, goal.y, true);
}

// Who plays by touch alone sees that there is no way.
void CFingerMgr::MissGround(HeroBody& hero) {
  if (GlobleConfig::DqOperationMode() != eDqOperation_Touch) return;
  const auto place = WorldPick::PointAtHeight(hero.GetPos().y);
  if (!place) return;
  hero.FaceTo(*place);
  ShowMoveEffect(*place);
}

void CFingerMgr::ShowMoveEffect(Vector3 place) {
  GameEffectMgr& effects = GameEffectMgr::GetInstance();
  if (m_moveTargetShowID) effects.DeleteEffect(m_moveTargetShowID);
  m_moveTargetShowID = effects.CreateEffect(kGoalMark, place, Quaternion(), 0);
}

} // namespace orvane
