// The local hero: who he is, and what he does by himself.
#include "game/world/hero/hero_body.h"

#include "engine/config/globle_config.h"
#include "engine/core/number.h"
#include "engine/world/scene_manager.h"
#include "engine/world/sound_manager.h"
#include "game/data/cfg_data.h"
#include "game/ui/game_logic_manager.h"
#include "game/world/main_role_player.h"
#include "game/world/registry/biologies.h"
#include "net/messages/character_info.h"
#include "platform/clock.h"
#include "platform/navigation/nav_agent.h"

namespace orvane {

static const float kForcedStop = 1; // seconds

int32_t HeroBody::GetLevel() const {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero ? hero->GetLevel() : 0;
}

void HeroBody::TakeRecord(const MsgAckEnterWorld2& msg) {
  constexpr float kServerSpeed = 5;
  const SCharBaseInfo& base = msg.charinfo.baseinfo;
  SMsgZS_PropertyPublic& record = m_PropertyPublic;
  record.nOccupation = static_cast<uint8_t>(base.aptotic.usProfession);
  record.nSex = base.aptotic.ucSex;
  record.nHPCur = base.TemporaryInfo.nHp;
  record.nMPCur = base.TemporaryInfo.nMp;
  const float most = static_cast<float>(base.fight.sHPMax.final);
  const float more = static_cast<float>(base.fight.sHPMaxPer.final) / GlobleConfig::RatePer_10000;
  record.nHPMaxCur = Saturate<int32_t>(most * (1 + more));
  record.nMaxMP = base.fight.sMPMax.final;
  record.dwHeTiID = record.dwRidePetID = kNoId;
  record.nMoveSpeedLevel = GetChangeClientMove(kServerSpeed);
  record.nPDBID = static_cast<int32_t>(msg.dwPlayerCharacterID);
  m_skills.TakeRecord(msg.charinfo.otherdataclient_1.skills);
  record.szActorName = base.aptotic.szCharacterName;
  SetName();
  if (CMainRolePlayer* hero = CMainRolePlayer::Get()) {
    ReputeListMgr& titles = hero->m_titles;
    SetTitle(titles.set_repute_ex(titles.get_cur_titleindex(), true), titles.IsShown()); // what he bears is his
  }
}

void HeroBody::OnEntityLoaded() {
  CPlayer::OnEntityLoaded();
  if (SceneObject* model = GetEntity() ? GetEntity()->GetObject() : nullptr) model->SetTag(kTag);
  if (NavAgent* agent = GetNav()) agent->m_speed = Cfg_Data::Instance().m_fRoleMoveSpeed;
  if (m_bNeedSceneLoaded) SetActive(false);
}

void HeroBody::Update(float fTime, float fElsp) {
  m_autoBattle.Update(fElsp);
  CPlayer::Update(fTime, fElsp);
  if (m_bNeedSceneLoaded && SceneManager::GetInstance().IsLoaded()) {
    SetActive(true);
    m_bNeedSceneLoaded = false;
  }
  ReportPlace(fTime);
  m_skills.m_SkillBag.Update();
  if (m_autoBattle.m_bIsExtypeMap) m_Enmity.UpdateEnmity(fElsp);
  if (m_FroceStopMove && Clock::GetInstance().Time() - fLastStopTime > kForcedStop) SetForcedToStopMoving(false);
}

void HeroBody::ClearState() {
  CPlayer::ClearState();
  m_discreteDir = -1;
  movePaths = {};
  if (NavAgent* agent = GetNav()) agent->ClearPath(); // else he goes on with it on the next map, through its mountains
}

// After a fight he keeps his weapon in hand for a while.
void HeroBody::AutoExecuteAI(StateID fromId, float /*fTime*/, float fDTime) {
  m_discreteDir = -1;
  m_skills.ClearMasterCastSkill(false);
  if (m_autoBattle.Process(fromId, fDTime)) return;
  if (fromId != StateID_BattleIng && !m_bHoldWeapon) return PushCommand(StateID_Stand);
  if (!m_autoBattle.Leads()) fWarnTime -= fDTime;
  if (fWarnTime < 0 || fromId == StateID_Move) return PushCommand(StateID_Stand);
  if (fromId == StateID_Strike) PushCommand(StateID_BattleIng);
}

bool HeroBody::ShowDance(bool bStart) {
  if (!bStart || GetDanceId() < 1) return false;
  DownRide();
  return true;
}

// Clothes and gear; his feet are heard by themselves. Each of three groups of trades has its own, men and women, too.
uint32_t HeroBody::SoundRun(bool bStop) {
  constexpr int32_t kFirstSounds = 54, kWomen = 3;
  if (bStop) {
    if (m_uCurRunSoundHandler != kNone) SoundManager::GetInstance().StopSound(m_uCurRunSoundHandler);
    return m_uCurRunSoundHandler = kNone;
  }
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const int32_t profession = hero ? hero->GetProfession() : 0;
  if (profession < 1 || profession > 9) return m_uCurRunSoundHandler;
  if (m_uCurRunSoundHandler != kNone && SoundManager::GetInstance().IsPlaying(m_uCurRunSoundHandler))
    return m_uCurRunSoundHandler;
  const bool woman = hero->m_values.m_charinfo.baseinfo.aptotic.ucSex != 0;
  const int32_t sound = kFirstSounds + (profession - 1) / 3 - (woman ? kWomen : 0);
  return m_uCurRunSoundHandler = GameLogicManager::AutoSound(static_cast<eSound_Type>(sound));
}

} // namespace orvane
