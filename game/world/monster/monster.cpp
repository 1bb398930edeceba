#include "game/world/monster/monster.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/world/sound_manager.h"
#include "game/data/cfg_data.h"
#include "game/data/fight_config.h"
#include "game/data/system_common.h"
#include "game/slots/meeting_slots.h"
#include "game/tables/creature_tables.h"
#include "game/tables/text_ids/world.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/world/effects/creature_effects.h"
#include "game/world/encounter.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/monster/monster_ai.h"
#include "game/world/npc/meeting.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/monster_mgr.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "platform/navigation/nav_agent.h"

#include <algorithm>

namespace orvane {

static const float kTowerRange = 2.5f;
static const int32_t kMonsterLayer = 15, kMostHp = 2000000000;

CMonster::CMonster(tEntity_Class type, tEntity_Class childtype, uint64_t id) : CVisibleBiology(id) {
  m_classId = type;
  m_childId = childtype;
}

CMonster::~CMonster() = default;

void CMonster::ThinkAlone(Vector2 home) { m_ai = std::make_unique<MonsterAI>(*this, home); }

// --- Its coming and going ---

// The model skn_wolf sounds like mus_wolf_dead and so on.
static std::string VoiceOf(uint32_t model) {
  const ResInfo::Ptr info = ResInfosResource::GetResInfo(model);
  const size_t name = info ? info->strName.find('_') : std::string::npos;
  return name == std::string::npos ? std::string() : "mus" + info->strName.substr(name);
}

bool CMonster::InitConfigureAndChangeModel() {
  m_MonsterInfo = CMonsterTable::GetMonsterByIndex(m_PropertyPublic.nNpcID);
  if (!m_MonsterInfo) {
    DebugCustom::LogError("error monsterid---" + std::to_string(m_PropertyPublic.nNpcID));
    return false;
  }
  if (ModelOf(Body)) {
    SetActive(true);
    return true;
  }
  CreateBody(eBoneEntity, static_cast<uint32_t>(m_MonsterInfo->m_nResID), m_MonsterInfo->m_fBodyModify);
  s_fAutoIdleIntervalMin = GlobleConfig::MonsterThinkIntervalMin;
  s_fAutoIdleIntervalMax = GlobleConfig::MonsterThinkIntervalMax;
  if (m_PropertyPublic.nHPMaxCur < 1) { // the server has not said how it fares
    SetMaxHp(m_MonsterInfo->m_nHp);
    SetHp(m_MonsterInfo->m_nHp);
  }
  if (!m_PropertyPublic.nLevel) m_PropertyPublic.nLevel = Saturate<uint16_t>(m_MonsterInfo->m_nLevel);
  SetName();
  m_strCreateSound = VoiceOf(static_cast<uint32_t>(m_MonsterInfo->m_nResID));
  ShowFootShadow(true);
  return true;
}

void CMonster::OnEntityLoaded() {
  Entity& body = *ModelOf(Body);
  if (SceneObject* object = body.GetObject()) {
    m_bIsBrokenObject = object->Tag() == "BrokenMonster";
    object->SetName("monster_" + std::to_string(m_PropertyPublic.nNpcID));
  }
  body.SetLayer(kMonsterLayer);
  if (m_PropertyPublic.nMoveSpeedLevel) SetMoveSpeed(m_PropertyPublic.nMoveSpeedLevel);
  if (m_bFristEnterScene && !m_bIsBrokenObject) GameMonsterMgr::GetInstance().CreateRef++;
}

uint32_t CMonster::GetPhotoResource() const {
  return m_MonsterInfo ? static_cast<uint32_t>(m_MonsterInfo->m_nResID) : 0;
}

void CMonster::ShowFootShadow(bool /*b*/) {
  if (ModelOf(FootShadow) || IsDied())
    m_models[FootShadow].Reset();
  else if (m_MonsterInfo)
    CreateFootShadow(static_cast<uint32_t>(m_MonsterInfo->m_nShadowResId));
}

void CMonster::SetHide(bool bNeedHide, bool bNative) {
  if (bNeedHide || !IsDied()) CVisibleBiology::SetHide(bNeedHide, bNative);
}

void CMonster::OnMsgEnterMySight() {
  SetHide(false, true);
  CVisibleBiology::OnMsgEnterMySight();
}

// It stays where it is until it is seen again. A dead one has its own way to go.
void CMonster::OnMsgExitMySight(bool bDie) {
  if (!bDie) SetHide(true, true);
}

void CMonster::OnDead() {
  if (m_MonsterInfo && !m_bIsBrokenObject) {
    GameMonsterMgr::GetInstance().DeadRef++;
    GameMonsterMgr::GetInstance().MonsterIDByDead = m_MonsterInfo->m_nMonsterID;
  }
  PlayCreatureSound(CreatureSound_Dead);
  HeroBody* hero = HeroBody::Get();
  if (CEnmity* enmity = hero ? hero->Enmity() : nullptr) enmity->RemoveEnmity(GetUid());
  CVisibleBiology::OnDead();
}

void CMonster::PlayCreatureSound(eCreatureSound kind) const {
  static constexpr const char* kWords[] = {"_idle", "_attack", "_behit", "_dead"};
  if (m_strCreateSound.empty()) return;
  const ResInfo::Ptr sound = ResInfosResource::GetResInfo(m_strCreateSound + kWords[kind], true);
  if (sound) SoundManager::GetInstance().PlaySound(sound->nResID, eSG_Effect);
}

void CMonster::Update(float fTime, float fElsp) {
  CheckMainRoleDistance();
  if (m_ai) m_ai->Update(fElsp);
  CVisibleBiology::Update(fTime, fElsp);
}

// --- How it fares ---

void CMonster::SetHp(int64_t hp) {
  m_PropertyPublic.nHPCur = static_cast<int32_t>(std::clamp<int64_t>(hp, INT32_MIN, kMostHp)); // also above its maximum
  UpdateHp();
}

void CMonster::SetMaxHp(int64_t hp) {
  m_PropertyPublic.nHPMaxCur = Saturate<int32_t>(hp);
  UpdateHp();
}

void CMonster::Knife(float lifeTime, float mod) {
  if (IsDied()) return;
  m_fKnife_LiveTime = lifeTime;
  m_fKnife_Mod = mod;
  m_fight.AddStatus(*this, CSkillConfig::Instance().m_nCutStateID, 1, *this);
}

bool CMonster::HasCutState() const {
  return m_fight.m_cFightStatus.IsHaveStatus(CSkillConfig::Instance().m_nCutStateID);
}

void CMonster::ClearCutState() {
  m_fight.m_cFightStatus.ClearStatusFromID(CSkillConfig::Instance().m_nCutStateID);
  if (const uint32_t mark = std::exchange(m_uKnifeEffectID, 0)) CreatureEffects::Delete(mark, true);
}

void CMonster::SetMoveSpeed(float fMoveSpeed) {
  m_PropertyPublic.nMoveSpeedLevel = Saturate<uint16_t>(fMoveSpeed);
  if (NavAgent* agent = GetNav()) agent->m_speed = 0.5f / CalcTimePerTile();
}

void CMonster::SetName() {
  if (m_MonsterInfo) m_Name = m_MonsterInfo->GetName();
}

float CMonster::GetNameOffset() const {
  if (IsBoss() || !m_MonsterInfo) return 0;
  return m_MonsterInfo->m_nNameHight < 1 ? 10 : static_cast<float>(m_MonsterInfo->m_nNameHight);
}

int32_t CMonster::GetTextColor() const {
  const std::string_view type = m_MonsterInfo ? std::string_view(m_MonsterInfo->m_strMonsterType) : std::string_view();
  return GetMonsterNameColor(m_PropertyPublic.nLevel, CMonsterTable::GetMonsterType(type));
}

// --- The hero comes near ---

void CMonster::CheckMainRoleDistance() {
  const HeroBody* body = HeroBody::Get();
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!body || !hero || !IsInited() || !IsMonster() || Killed() || !hero->CanReqBattle() || !IsMapSeen()) return;
  const CWorldMapCfgPair* map = CWorldMapCfgTable::GetWorldMapCfgPair(hero->GetMapID());
  if (!map || HasGoneHome()) return;
  const Vector3 place = GetPos();
  const float range = map->IsTongTianTaMap() ? kTowerRange : Cfg_Data::Instance().CommonCheckRange;
  if (body->IsInValidRadius(place.x, place.z, range)) {
    if (!std::exchange(m_bCheckMessage, true)) AskForBattle(map->IsTongTianTaMap());
    return;
  }
  m_bCheckMessage = false;
  if (Encounter::Get().creature == GetUid()) Encounter::Get().creature = 0;
}

void CMonster::AskForBattle(bool inTower) {
  const MeetingSlots& meeting = MeetingSlots::Get();
  const CMainRolePlayer& hero = *CMainRolePlayer::Get();
  const auto refuse = [](int32_t why) { MessageTipsLogic::Toast(UICommon::GetString(why)); };
  const MeetingSlots::LineUp lineUp = meeting.lineUp();
  if (lineUp == MeetingSlots::Nobody) return refuse(eEnumType_NoBattleHero);
  if (lineUp == MeetingSlots::WithoutMainHero) return refuse(eEnumType_NoBattleHeroMain);
  if (!inTower && hero.Purse().energy < SystemCommon::Instance().m_nXiaoHaoJingli)
    return refuse(eEnumType_WZ_NeedJingLi);
  if (meeting.isOnFightTab()) {
    if ((inTower && !IsClimbingTower(hero)) || Encounter::Get().creature) return;
    Encounter::Get().creature = GetUid();
    if (NavAgent* agent = GetNav()) agent->ClearPath(); // it waits for his answer and does not run on
    SendValues<Msg_C_S_Req_Tesk_FightFront>(hero.GetMapID(), m_nPointIndex, false);
  }
  HeroBody::StopWalking();
}

// --- What it does ---

void CMonster::AutoExecuteAI(StateID /*fromId*/, float fTime, float fDTime) {
  if (Arn_NowInMap() && !Arn_NowTheBattle()) return;
  if (m_MonsterInfo && m_bFristEnterScene && IsInited()) {
    m_bFristEnterScene = false;
    PushCommand(StateID_Born);
  } else if (!IsInState(StateID_Stand)) {
    PushCommand(StateID_Stand);
    MakeSureStateProcessInOneFrame(fTime, fDTime);
  }
  if (m_ai && !IsHide() && IsInited()) m_ai->Thinking(fTime);
}

bool CMonster::CheckMove(StateID fromstateid, float fDTime) {
  return (m_ai && m_ai->HasArrived()) || CVisibleBiology::CheckMove(fromstateid, fDTime);
}

void CMonster::RestoreBattling(float fTime, float fDelayTime) {
  if (!m_ai || !m_ai->GoHome()) CVisibleBiology::RestoreBattling(fTime, fDelayTime);
}

bool CMonster::SyncDieAction(const Action& ani, bool bRestore) {
  if (bRestore) return false;
  const bool played = SyncAction(ani);
  SyncHoldFlag(true);
  return played;
}

void CMonster::DoStrike(CBiology& striker) {
  PlayCreatureSound(CreatureSound_BeHit);
  if (!IsBoss()) CVisibleBiology::DoStrike(striker); // a boss does not flinch
}

void CMonster::FillTargets(int32_t /*iHitPointIndex*/) {
  m_Targets.clear();
  if (Target()) m_Targets.emplace_back(Target());
}

float CMonster::GetCasterRange() const { return fInteractiveRadius + (Target() ? Target()->fInteractiveRadius : 0); }

} // namespace orvane
