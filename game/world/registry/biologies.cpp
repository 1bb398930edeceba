#include "game/world/registry/biologies.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "game/slots/creature_slots.h"
#include "game/slots/hero_view.h"
#include "game/slots/meeting_slots.h"
#include "game/world/player/player_mgr.h"
#include "game/world/registry/item_mgr.h"
#include "game/world/registry/monster_mgr.h"
#include "game/world/registry/npc_mgr.h"
#include "game/world/registry/task_monsters.h"
#include "net/unmanaged_helper.h"

namespace orvane {

static uint64_t NewID() { return static_cast<uint64_t>(UnManagedHelper::CreateOnlyID()); }

// Monsters of the client count from the number of their map on, past those of quests.
static uint64_t NewMonsterID() {
  const HeroView* hero = HeroView::Get();
  const int32_t first = hero ? hero->GetMapID() * 100 : 300;
  int32_t id = first + GlobleConfig::m_nMonsterOnlyIDStart;
  do {
    id = IsTaskMonster(id + 1) ? kLastTaskMonster + 1 : id + 1;
  } while (FindBiology(static_cast<uint64_t>(id)));
  GlobleConfig::m_nMonsterOnlyIDStart = id - first;
  return static_cast<uint64_t>(id);
}

// --- By the server ---

// The local hero, other players and their servants.
static CBiology* CreatePlayer(tEntity_Class type, uint64_t uID, bool /*bMainRole*/, uint32_t uDBID) {
  return GamePlayerMgr::GetInstance().Create(type, uID, uDBID);
}

static CBiology* Create(tEntity_Class type, uint64_t uID, bool bMainRole, uint32_t uDBID) {
  if (type == tEntity_Class_None) DebugCustom::LogError("没有对应的实体对象,创建失败");
  if (type == tEntity_Class_Player || type == tEntity_Class_SlavePerson)
    return CreatePlayer(type, uID, bMainRole, uDBID);
  const bool isMonster =
      type == tEntity_Class_Monster || (type >= tEntity_Class_Soul && type <= tEntity_Class_BlockItem);
  return isMonster ? GameMonsterMgr::GetInstance().Create(type, type, uID) : nullptr;
}

CBiology* CreateBiology(tEntity_Class type, uint64_t uID, bool bMainRole, uint32_t uDBID) {
  CBiology* creature = Create(type, uID, bMainRole, uDBID);
  if (!creature) DebugCustom::LogError("创建角色失败");
  return creature;
}

bool EnterScene(CVisibleBiology& creature, float fx, float fy, float dir) {
  if (!creature.InitConfigureAndChangeModel()) return false;
  creature.SetPos(fx, fy, 0);
  if (!creature.IsPet()) creature.SetDirection({0, dir, 0}); // a pet turns to where it goes
  creature.EnterScene();
  return true;
}

uint16_t GetChangeClientMove(float fServerMoveSpeed) { return Saturate<uint16_t>(fServerMoveSpeed * 200 * 300 / 500); }

// --- On points of the map ---

uint64_t CreateMonster(int32_t nMonsterID, Vector2 place, float dir, int32_t nPointIndex) {
  CMonster* monster =
      GameMonsterMgr::GetInstance().Create(tEntity_Class_Monster, tEntity_Class_Monster, NewMonsterID());
  monster->m_PropertyPublic.nNpcID = nMonsterID;
  monster->m_nPointIndex = nPointIndex;
  EnterScene(*monster, place.x, place.y, dir);
  return monster->GetUid();
}

uint64_t CreateCollect(int32_t nCollectID, Vector2 place, int32_t nPointIndex) {
  CCollect* point = GameCollectMgr::GetInstance().Create(NewID());
  point->m_nCollectID = nCollectID;
  point->m_nPointIndex = nPointIndex;
  EnterScene(*point, place.x, place.y, 0);
  return point->GetUid();
}

uint64_t CreateItem(const Drop& drop, Vector2 place, int32_t nPointIndex) {
  CItem* item = GameItemMgr::GetInstance().Create(NewID(), drop, place);
  item->m_nPointIndex = nPointIndex;
  return item->GetUid();
}

uint64_t CreateNpc(int32_t nNpcID, const NpcPlace& where) {
  GameNpcMgr& npcs = GameNpcMgr::GetInstance();
  const bool isGate = where.type == eMatchType_BornPoint || where.type == eMatchType_Transport;
  if (!isGate && !npcs.IsCanShowNpc(nNpcID)) return 0;
  CNpc* npc = npcs.Create(NewID());
  npc->m_nNpcID = nNpcID;
  npc->m_nPointIndex = where.pointIndex;
  npc->m_bIsTransport = isGate;
  npc->m_TransportType = where.type;
  npc->m_iTransPortMapID = where.leadsTo;
  EnterScene(*npc, where.place.x, where.place.y, where.dir);
  npcs.AddMapPointNpc(*npc, where.pointIndex);
  return npc->GetUid();
}

uint64_t CreateMonster(int32_t nMonsterID, Vector2 place, float dir) {
  const CMonsterPair* row = CMonsterTable::GetMonsterByIndex(nMonsterID);
  if (!row || (!GlobleConfig::LocalVersion && !CreatureSlots::Get().inSingleRoleFB())) return 0;
  CMonster* monster =
      GameMonsterMgr::GetInstance().Create(tEntity_Class_Monster, tEntity_Class_Monster, NewMonsterID());
  monster->m_PropertyPublic.nNpcID = nMonsterID;
  monster->m_PropertyPublic.nMoveSpeedLevel = static_cast<uint16_t>(monster->GetBaseSpeed());
  monster->m_bFristEnterScene = true;
  monster->ThinkAlone(place);
  if (nMonsterID == GameMonsterMgr::GetInstance().m_nFBMonsterID) GameMonsterMgr::GetInstance().m_FBcbiology = monster;
  EnterScene(*monster, place.x, place.y, dir);
  return monster->GetUid();
}

// --- Those that are there ---

CBiology* FindBiology(uint64_t uID) { return CreatureRegistry::FindBiology(uID); }
CBiology* FindBiologyByName(std::string_view wszName) { return CreatureRegistry::FindBiologyByName(wszName); }

void DeleteBiology(uint64_t uID) {
  for (CreatureRegistry::Kind kind : {CreatureRegistry::Players, CreatureRegistry::Monsters})
    if (CBiology* creature = CreatureRegistry::FindBiology(kind, uID)) return creature->SetKilled(true);
}

void CleanBiologyManager(bool bNative) { CreatureRegistry::CleanUpAll(bNative); }

// --- How they are looked at ---

int32_t GetBiologySelectPrority(const CBiology* pick) {
  if (!pick || pick->IsMonster()) return 0;
  if (pick->IsDropItem()) return 1;
  if (pick->IsPlayer()) return pick->IsMainRole() ? 4 : 2;
  return pick->IsPet() ? 3 : 0;
}

bool IsTargetCanBeAttacked(const CBiology& target) {
  if (target.IsMonster() || target.IsBoss() || target.IsUnique() || target.IsBreakItem() || target.IsTruck())
    return true;
  const bool isPeaceful = target.IsSlavePerson() || target.IsCollection() || target.IsTrap() || target.IsBox() ||
                          target.IsDropItem() || target.IsSceneItem() || target.IsChunnel() || target.IsNpc() ||
                          target.IsFamilyGuard() || target.IsSoul() || target.IsBlockItem();
  return !isPeaceful && !target.IsNative();
}

int32_t GetMonsterNameColor(int32_t monsterLevel, eMonster_MonsterType type) {
  if (type == eMonster_MonsterType::eMonsterType_Boss) return CC_BIOLOGY_NPC_BOSS;
  const int32_t heroLevel = MeetingSlots::Get().mainHeroLevel();
  if (!heroLevel) return CC_CHAT_NORMAL;
  const int32_t above = monsterLevel - heroLevel;
  if (above > 15) return CC_BIOLOGY_MonsterNameColor_Red;
  if (above > 10) return CC_BIOLOGY_MonsterNameColor_Yellow;
  return above < -50 ? CC_BIOLOGY_MonsterNameColor_Gray : CC_BIOLOGY_MonsterNameColor_White;
}

} // namespace orvane
