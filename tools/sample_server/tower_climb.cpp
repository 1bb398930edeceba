/*
 * Runs a player's climb through the babel tower on the sample server: what stands on a floor, what
 * counts as cleared, what he finds, and automatic play. Floor, state and counts live in the log of
 * his record, while TowerClimb holds his finds and the target, start and pending defeat of a run.
 * EnterFloor counts what ElementsOfFloor lists, and ClearElement counts kills by the same types. A
 * lost fight changes the state, after which IsClimbing refuses the rest. Runs end through
 * StopPlay, which settles the time that is left.
 */
#include "tools/sample_server/tower_climb.h"

#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "game/tables/map_point_tables.h"
#include "game/tables/spawn_point_table.h"
#include "game/tables/tower_tables.h"
#include "net/messages/mode_replies.h"
#include "net/messages/shop_replies.h"
#include "tools/sample_server/days.h"
#include "tools/sample_server/map_elements.h"
#include "tools/sample_server/quest_monsters.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

using Log = SBabelTowerLog;
using Play = Msg_S_C_Ack_StartAutoHangupData;

static Log& LogOf(SamplePlayer& player) { return RecordOf(player).m_sBabelTowerLog; }
static Log::SBabelTowerProg& ClimbOf(SamplePlayer& player) { return LogOf(player).m_stBabelTowerProg; }
static const CBabelTowerFloorPair* FloorOf(SamplePlayer& player) {
  return CBabelTowerFloorTable::GetBabelTowerFloorPair(ClimbOf(player).m_ustCurFloorNum);
}

// Holds only while the state is Fighting, so after a defeat nothing more is found, fought or
// counted here, even though he still stands on the floor's map.
bool IsClimbing(SamplePlayer& player, int32_t map) {
  const CBabelTowerFloorPair* floor = FloorOf(player);
  return ClimbOf(player).m_ucState == Log::eTowerState_Fighting && floor && floor->m_nMapId == map;
}

// --- What stands there ---

// Who keeps the gate comes behind the guards in the table.
static const CSceneMapPointPair* MonstersOf(const CBabelTowerFloorPair& floor, int32_t type) {
  return CSceneMapPointTable::GetSceneMapPointPair(floor.m_nSceneMapPointId + (type == eMatchType_BOSS ? 1 : 0));
}

// Gives 0 when the row is missing or names no monsters; the element is still listed then, so the
// floor's totals stay the same.
static int32_t LeaderOf(const CBabelTowerFloorPair& floor, int32_t type) {
  const CSceneMapPointPair* point = MonstersOf(floor, type);
  return point && !point->m_lstMonsterID.empty() ? point->m_lstMonsterID.front().ID : 0;
}

// Floors lie on two maps by turns, since nobody can fly to where he is.
static int32_t MapOfNextFloor(int32_t floor) {
  // The top floor has none above it and takes the one below. With 50 floors, 49 looks at 50 and 50
  // looks at 49, which lies on the other map just as well.
  const int32_t beside = floor < Cfg_Data::Instance().m_ustBabelTower_MaxFloor ? floor + 1 : floor - 1;
  const CBabelTowerFloorPair* row = CBabelTowerFloorTable::GetBabelTowerFloorPair(beside);
  return row ? row->m_nMapId : 0;
}

// Built anew from the table at each call, in a fixed order, so an element keeps its tile index as
// long as the floor number stays the same.
std::vector<TESK_SceneItemPoint> ElementsOfFloor(SamplePlayer& player) {
  constexpr int32_t kOre = 1, kHerb = 2, kChest = 4;
  const CBabelTowerFloorPair* floor = FloorOf(player);
  std::vector<TESK_SceneItemPoint> elements;
  const auto add = [&](int32_t type, int32_t id) {
    TESK_SceneItemPoint& element = elements.emplace_back();
    // The element is already in the list when its size is read, so indices begin at 1.
    element.m_iTileIndex = static_cast<int32_t>(elements.size());
    element.m_type = type;
    element.m_iID = id;
  };
  if (!floor) return elements;
  for (const int32_t type : {eMatchType_Monster, eMatchType_Monster, eMatchType_BOSS})
    add(type, LeaderOf(*floor, type));
  add(eMatchType_SpecialNPC, kAltar);
  add(eMatctType_CaiJi, kHerb);
  add(eMatctType_CaiJi, kHerb);
  add(eMatctType_WaKuang, kOre);
  add(eMatchType_TreasureBox, kChest);
  // A transport's id is the map that it leads to.
  add(eMatchType_Transport, MapOfNextFloor(floor->m_nIndex));
  return elements;
}

// The floor number in the log has to be set before this call, since both the totals and the map
// are looked up by it.
void EnterFloor(SamplePlayer& player) {
  Log::SBabelTowerProg& climb = ClimbOf(player);
  // Totals are counted upwards below, so those of the floor before have to go first. A floor then
  // has two for monsters, one for the boss and two for gathering.
  climb.m_ucKillElement = climb.m_ucTotalElement = {};
  for (const TESK_SceneItemPoint& element : ElementsOfFloor(player))
    climb.m_ucTotalElement[static_cast<size_t>(element.m_type)]++;
  // Floors share two maps by turns, so this map may still hold what was left of an earlier floor.
  if (const CBabelTowerFloorPair* floor = FloorOf(player)) ForgetMap(player, floor->m_nMapId);
}

// --- What he does there ---

const CSceneMapPointPair* FindTowerMonsters(SamplePlayer& player, int32_t map, int32_t element) {
  const TESK_SceneItemPoint* standing = IsClimbing(player, map) ? FindElement(player, map, element) : nullptr;
  // IsClimbing has found the floor's row already, so FloorOf gives no null here.
  return standing ? MonstersOf(*FloorOf(player), standing->m_type) : nullptr;
}

// The player may be told at any time that it goes on no longer.
static void CheckPlay(SamplePlayer& player) {
  const TowerClimb& climb = player.Part<TowerClimb>();
  const SAutoHangup& play = RecordOf(player).stAutoHangup;
  if (!play.bAutoHangupIng) return;
  const int64_t now = ServerNow();
  // Time runs out only once membership has ended too. With 100 left and a run begun 120 ago, a
  // member plays on. This is looked at only after an element is cleared, so a run may last a
  // little beyond its time.
  if (now >= play.nBuyVipEndTime && now - climb.playsSince >= play.nAutoHangupTime)
    StopPlay(player, Play::emRE_Stop_NotTime);
  else if (!player.Part<SampleBag>().HasRoom())
    StopPlay(player, Play::emRE_Stop_NotBag);
}

void ClearElement(SamplePlayer& player, int32_t map, int32_t element) {
  const TESK_SceneItemPoint* standing = FindElement(player, map, element);
  if (!standing) return;
  // Read before the removal, since `standing` points to the element that is about to go.
  const auto type = static_cast<size_t>(standing->m_type);
  RemoveElement(player, map, element);
  // Elements of other maps are removed as well but count for nothing. The type becomes an index
  // into the counts, and as an unsigned number a negative one also fails this check.
  if (!IsClimbing(player, map) || type >= Log::SBabelTowerProg::MAX_SCENE_ELEMENT) return;
  ClimbOf(player).m_ucKillElement[type]++;
  Tell<Msg_S_C_Ack_Tesk_BabelTower_Log>(player, LogOf(player));
  CheckPlay(player);
}

void EndTowerFight(SamplePlayer& player, int32_t map, int32_t element, bool won) {
  if (!IsClimbing(player, map)) return;
  if (won) {
    const TESK_SceneItemPoint* standing = FindElement(player, map, element);
    // Only a victory over the gatekeeper has a consequence here; one over the guards changes
    // nothing in the log.
    if (standing && standing->m_type == eMatchType_BOSS) EndGatekeeperFight(player);
    return;
  }
  ClimbOf(player).m_ucState = Log::eTowerState_Result;
  Tell<Msg_S_C_Ack_Tesk_BabelTower_Log>(player, LogOf(player));
  // The run isn't stopped at once, because the player has yet to watch the battle. EndLostPlay
  // stops it when he has seen it or when this time has come.
  if (RecordOf(player).stAutoHangup.bAutoHangupIng) player.Part<TowerClimb>().lostUntil = EndOfBattle(player);
}

bool KeepFind(SamplePlayer& player, const SCharItem& item) {
  if (!IsClimbing(player, static_cast<int32_t>(player.character.otherdataclient_1.sclient0.pos.dwMapID))) return false;
  const SItemBaseInfo& base = item.itembaseinfo;
  const BabelPackItem find{base.ustItemID, base.nOnlyInt, static_cast<uint16_t>(base.ustItemCount)};
  std::vector<BabelPackItem>& finds = player.Part<TowerClimb>().finds;
  const auto same = std::ranges::find(finds, find.ustItemID, &BabelPackItem::ustItemID);
  // Things that don't stack get an entry each, even with the same item id, and so keep their own
  // nOnlyInt.
  if (same != finds.end() && SampleBag::Stacks(find.ustItemID))
    same->ustItemCount = static_cast<uint16_t>(same->ustItemCount + find.ustItemCount);
  else
    finds.push_back(find);
  Msg_S_C_Ack_Tesk_AddItem_BabelPackData added;
  added.ucItemCnt = 1;
  // The message carries the find alone and not the new total: 3 more on a stack of 5 are sent as
  // 3.
  added.stBabel.push_back(find);
  player.Send(added);
  return true;
}

void Pray(SamplePlayer& player) {
  player.Part<SampleVariables>().Set(player, SystemCommon::Instance().m_nTesk_JiTan_CharVarID, 1);
}

// --- Automatic play ---

void StopPlay(SamplePlayer& player, uint8_t why) {
  TowerClimb& climb = player.Part<TowerClimb>();
  SAutoHangup& play = RecordOf(player).stAutoHangup;
  const int64_t now = ServerNow();
  // Worked out before the flag is cleared below. A run that stops during membership costs nothing;
  // one that stops later is charged from its start.
  const int64_t played = play.bAutoHangupIng && now >= play.nBuyVipEndTime ? now - climb.playsSince : 0;
  const int64_t ofADay = SystemCommon::Instance().m_nAutoHangupBaseTime; // a member's run may have been given more
  // The upper bound matters for members: with 100 a day and 30 used at the change of day, a run
  // was given 130, and as nothing is charged, 100 remain instead of 130.
  play.nAutoHangupTime = std::clamp<int64_t>(play.nAutoHangupTime - played, 0, ofADay);
  play.bAutoHangupIng = false;
  // Otherwise EndLostPlay would stop play a second time for the same defeat.
  climb.lostUntil = 0;
  Tell<Play>(player, why, 0, play);
}

void EndLostPlay(SamplePlayer& player, bool seen) {
  const int64_t end = player.Part<TowerClimb>().lostUntil;
  if (end != 0 && (seen || ServerNow() >= end)) StopPlay(player, Play::emRE_Stop_FightFail);
}

// The hours of a run count from its start, so one that goes on gets those of the new day on top of what it has used.
void BeginDayOfAutomaticPlay(SamplePlayer& player) {
  SAutoHangup& play = RecordOf(player).stAutoHangup;
  const int64_t used = play.bAutoHangupIng ? ServerNow() - player.Part<TowerClimb>().playsSince : 0;
  // With 100 a day and 30 used, this gives 130. If the run stops after 50, StopPlay leaves 80, so
  // only the 20 of the new day are charged.
  play.nAutoHangupTime = SystemCommon::Instance().m_nAutoHangupBaseTime + used;
  Tell<Msg_S_C_Ack_AutoHangupData>(player, 0, play);
}

void ExtendPlayMembership(SamplePlayer& player) {
  const SystemCommon& rules = SystemCommon::Instance();
  SAutoHangup& play = RecordOf(player).stAutoHangup;
  // Days are added to the later of the old end and now: with 30 days bought, 10 left become 40,
  // while a membership that ended long ago gives 30 from today.
  play.nBuyVipEndTime = std::max<int64_t>(play.nBuyVipEndTime, ServerNow()) + rules.m_nVipValidity * kDay;
  const auto bagSize = static_cast<int32_t>(player.Part<SampleBag>().slots.size());
  for (const auto& [item, count] : rules.GetAutoHangupVipItemByBagSize(bagSize)) GiveThing(player, item, count);
  Tell<Msg_S_C_Ack_AutoHangupData>(player, 0, play);
}

void ReachFloor(SamplePlayer& player) {
  const bool plays = RecordOf(player).stAutoHangup.bAutoHangupIng;
  // A floor above the target ends the run too. Without a run nothing is done, since StopPlay would
  // send its reply all the same.
  if (plays && ClimbOf(player).m_ustCurFloorNum >= player.Part<TowerClimb>().target)
    StopPlay(player, Play::emRE_Stop_TargetLayber);
}

} // namespace orvane
