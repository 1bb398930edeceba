// Taps into the world.
#include "game/world/hero/finger_mgr.h"

#include "engine/config/globle_config.h"
#include "engine/core/math_ex.h"
#include "engine/world/scene_manager.h"
#include "game/core/game_main.h"
#include "game/data/fight_config.h"
#include "game/tables/skill_tables.h"
#include "game/ui/common/joy_stick.h"
#include "game/world/effects/game_effect_mgr.h"
#include "game/world/game_slow_mgr.h"
#include "game/world/hero/auto_find_path.h"
#include "game/world/hero/game_point_mgr.h"
#include "game/world/hero/hero_body.h"
#include "game/world/hero/world_pick.h"
#include "platform/clock.h"
#include "platform/input.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <utility>

namespace orvane {

static const uint32_t kGoalMark = 1000; // an effect

CFingerMgr& CFingerMgr::Instance() { return SingleInstance<CFingerMgr>(); }

bool CFingerMgr::CheckClick() {
  const eGameState state = GameMain::GetInstance().GetGameState();
  HeroBody* hero = HeroBody::Get();
  const bool isInWorld = state == eGameState::eGame || state == eGameState::eProbe;
  if (!hero || !isInWorld || !GameMain::GetInstance().CanProcessInput || WorldPick::IsFocusInUI()) return false;
  const std::string drawn = hero->m_autoBattle.m_bIsExtypeMap ? Drawn() : std::string();
  if (!drawn.empty()) return CheckFingerCustom(drawn);
  const bool rolls = hero->m_autoBattle.m_bIsExtypeMap && IsDoubleTap();
  const auto aim = rolls ? WorldPick::PointAtHeight(hero->GetPos().y) : std::nullopt;
  if (!aim || !FingerGestureRoll(*aim)) OnSingleTap(*hero);
  return true;
}

bool CFingerMgr::IsDoubleTap() {
  constexpr float kSeconds = 0.3f, kPixels = 30;
  const float now = Clock::GetInstance().RealTime();
  const Vector2 before = std::exchange(m_vClickPos, Input::GetInstance().Pointer());
  return now - std::exchange(m_fCheckTime_interior, now) < kSeconds && (m_vClickPos - before).Length() < kPixels;
}

void CFingerMgr::OnSingleTap(HeroBody& hero) {
  CAutoFindPath::Instance().Clear();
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

// --- Gestures ---

void CFingerMgr::Follow() {
  const Input& input = Input::GetInstance();
  if (input.Pressed(Key::MouseLeft)) {
    m_strokeBegin = input.Pointer();
    m_strokeReach = 0;
  }
  if (input.Held(Key::MouseLeft)) m_strokeReach = std::max(m_strokeReach, (input.Pointer() - m_strokeBegin).Length());
}

std::string CFingerMgr::Drawn() const {
  constexpr float kShortest = 80; // pixels
  if (m_strokeReach < kShortest) return "";
  const float end = (Input::GetInstance().Pointer() - m_strokeBegin).Length();
  return end < m_strokeReach / 2 ? "circle" : "line";
}

bool CFingerMgr::CheckFingerCustom(const std::string& gesture) {
  HeroBody* hero = HeroBody::Get();
  if (!hero || hero->IsDied() || !hero->m_autoBattle.m_bIsExtypeMap) return false;
  const std::vector<uint32_t>& skills = CClientSkillTable::GetFingerSkill(gesture);
  const auto known = std::find_if(skills.rbegin(), skills.rend(),
                                  [](uint32_t skill) { return GameSkillMgr::GetInstance().GetSkill(skill); });
  if (known == skills.rend() || hero->m_autoBattle.m_bDoneClientAIFB || !hero->m_skills.TryUseSkill(*known))
    return false;
  hero->SetAttackStage(eAttackStage_WaitGestureSkillEnd);
  return true;
}

bool CFingerMgr::FingerGestureRoll(Vector3 point) {
  const CSkillConfig& rules = CSkillConfig::Instance();
  HeroBody* hero = HeroBody::Get();
  if (!hero || rules.m_strRollName.empty() || !hero->m_autoBattle.m_bIsExtypeMap) return false;
  if (hero->GetLevel() < rules.m_nXPOpenLv && !GlobleConfig::LocalVersion) return false;
  if (hero->IsInState(StateID_Move)) hero->PushCommand(StateID_Idle);
  hero->FaceTo(point);
  return CheckFingerCustom(rules.m_strRollName);
}

// --- Walking ---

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
