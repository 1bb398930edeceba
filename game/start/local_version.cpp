#include "game/start/local_version.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "game/core/game_main.h"
#include "game/data/server_time.h"
#include "game/slots/creature_slots.h"
#include "game/slots/hero_slots.h"
#include "game/slots/world_slots.h"
#include "game/tables/creature_tables.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/message_tips.h"
#include "game/ui/window_ids/waiting.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/map_state.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/monster_mgr.h"
#include "net/messages/character_info.h"
#include "platform/random.h"
#include "platform/single_instance.h"

#include <array>
#include <ctime>
#include <utility>

namespace orvane {

static const stChangeLandInfo& Start() { return GameMain::GetInstance().ChangeLandInfo(); }

// --- The way in ---

static std::array<int32_t, 9> Skills(const stChangeLandInfo& start) {
  return {start.m_singlePlayerSkill1, start.m_singlePlayerSkill2, start.m_singlePlayerSkill3,
          start.m_singlePlayerSkill4, start.m_singlePlayerSkill5, start.m_singlePlayerSkill6,
          start.m_singlePlayerSkill7, start.m_singlePlayerSkill8, start.m_singlePlayerSkill9};
}

// What a server would have sent of him.
static MsgAckEnterWorld2 Character() {
  constexpr int64_t kHero = 1; // monsters do not mind a creature without a number
  const stChangeLandInfo& start = Start();
  MsgAckEnterWorld2 msg;
  msg.m_sMsgHead.SetID(kHero);
  SCharBaseInfo& base = msg.charinfo.baseinfo;
  if (const CPlayerConfigPair* trade = CPlayerConfigTable::GetPlayerCSV(0))
    base.aptotic.szCharacterName = trade->m_strProfessionName;
  base.aptotic.usProfession = Saturate<uint16_t>(start.m_iProfessional);
  base.aptotic.ucSex = Saturate<uint8_t>(start.m_iSex);
  base.liveinfo.ustLevel = Saturate<uint16_t>(start.m_iLV);
  base.TemporaryInfo.nHp = start.m_iHP;
  base.TemporaryInfo.nMp = start.m_iMP;
  base.fight.sHPMax.final = start.m_iMaxHP;
  base.fight.sMPMax.final = start.m_iMaxMP;
  SCharPosData& pos = msg.charinfo.otherdataclient_1.sclient0.pos;
  pos.dwMapID = static_cast<uint32_t>(start.m_uSceneID);
  pos.nMapX = start.m_x * 1000;
  pos.nMapY = start.m_y * 1000;
  const std::array skills = Skills(start);
  auto& slots = msg.charinfo.otherdataclient_1.skills.skill;
  for (size_t i = 0; i < std::min(slots.size(), skills.size()); i++)
    slots[i] = {.bAvailable = 1, .stSkillLevel = 1, .ustSkillID = static_cast<uint16_t>(skills[i])};
  return msg;
}

static void PlaceMonster() {
  constexpr int32_t kHealth = 10000;
  const stChangeLandInfo& start = Start();
  const float aside = static_cast<float>(Random::Range(2, 10)) / 2;
  const Vector2 place{static_cast<float>(start.m_x) + aside, static_cast<float>(start.m_y) + aside};
  CBiology* monster = FindBiology(CreateMonster(start.m_singlePlayerMonsterId, place, 0));
  if (!monster) return DebugCustom::LogError("No monster to fight: " + std::to_string(start.m_singlePlayerMonsterId));
  monster->SetMaxHp(kHealth);
  monster->SetHp(kHealth);
}

// This machine's clock takes the place of the server's, which sets going what happens each second.
static void StartClock() {
  const std::time_t now = std::time(nullptr);
  char text[32];
  std::strftime(text, sizeof text, "%a %b %d %H:%M:%S %Y", std::localtime(&now));
  CServerTime::Instance().SetServerTime(text);
}

// The hero and what he knows.
static void SetPlayerInfo() {
  MsgAckEnterWorld2 character = Character();
  GameMain::GetInstance().AckEnterWorld(character);
  if (const int32_t speed = Start().m_iMoveSpeed; speed > 0) HeroBody::Get()->SetMoveSpeed(static_cast<float>(speed));
}

static void LocalVersionPlayerEnterWorld() {
  constexpr int16_t kPower = 100;
  const int32_t id = Start().m_uSceneID;
  const CWorldMapCfgPair* map = MapState::GetMapPair(id);
  if (!map) return DebugCustom::LogError("No Find The WorldMapCfgPair! MapID=" + std::to_string(id));
  if (map->IsMainCity() || MapState::IsAutoGenMap(id)) // a city of pages, and what only a server says how to make
    return DebugCustom::LogError("Without a server, map " + std::to_string(id) + " cannot be played");
  StartClock();
  SetPlayerInfo();
  const std::array always{SkillElement{.ustSkillID = 1300},
                          SkillElement{.ustSkillID = 1310, .bAvailable = true, .bLocked = false}};
  GameSkillMgr::GetInstance().UpdateSkills(always);
  CMainRolePlayer::Get()->m_values.ChangePower(kPower, kPower);

  AutoBattle& fight = HeroBody::Get()->m_autoBattle;
  fight.m_bIsExtypeMap = true;
  fight.m_WantToPartDamge = CPartDamge{.fRadius = 2.5f, .fRadiusSearchDelta = 0, .fAngle = 120};
  GlobleConfig::SetDqOperationMode(eDqOperation_Touch); // he strikes by himself whom he faces
}

// --- Each second ---

namespace {
struct Fights {
  int32_t deadFor = 0, aloneFor = 0; // seconds
  bool begun = false;
};
} // namespace

static void TellHowToFight() {
  MessageTipsLogic::Toast("点地面行走，点敌人出手");
  MessageTipsLogic::Toast("划一道线、画一个圈，或按数字键：施展武功");
  MessageTipsLogic::Toast("按 B 键：自动战斗");
}

// The hero lives again, and another monster comes. Each fight begins with whole health.
static void GoOnFighting() {
  constexpr int32_t kPause = 5;
  HeroBody* hero = HeroBody::Get();
  const CPlayerConfigPair* rules = hero ? hero->GetBaseConfigure() : nullptr;
  const Logic* cover = FindLogic(eUI_LoadingMap);
  if (!rules || !cover || cover->IsShow()) return;
  Fights& fights = SingleInstance<Fights>();
  fights.deadFor = hero->IsDied() ? fights.deadFor + 1 : 0;
  fights.aloneFor = GameMonsterMgr::GetInstance().Count() ? 0 : fights.aloneFor + 1;
  const bool isFirst = !std::exchange(fights.begun, true), comesNext = isFirst || fights.aloneFor > kPause;
  if (isFirst) {
    hero->SetDirection({0, Start().m_dir, 0});
    TellHowToFight();
  }
  if (comesNext) PlaceMonster();
  if (fights.deadFor > rules->m_nreviveTime || (comesNext && !hero->IsDied())) hero->SetHp(hero->GetMaxHp());
}

void ConnectLocalVersion() {
  WorldSlots::Get().enterAlone = LocalVersionPlayerEnterWorld;
  HeroSlots::Get().second = [] {
    CMainRolePlayer::Get()->m_values.CheckAddPower();
    GoOnFighting();
  };
  CreatureSlots::Get().inSingleRoleFB = [] { return true; };
}

} // namespace orvane
