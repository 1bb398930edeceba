// The maps that the player walks on: the server hears where he is, and tells what stands there.
#include "game/tables/gather_tables.h"
#include "game/tables/map_point_tables.h"
#include "game/tables/npc_tables.h"
#include "game/tables/world_map_tables.h"
#include "net/messages/character_info.h"
#include "net/messages/combat_requests.h"
#include "net/messages/item_requests.h"
#include "net/messages/movement.h"
#include "net/messages/session_requests.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "tools/sample_server/daily_tasks.h"
#include "tools/sample_server/days.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/hunt.h"
#include "tools/sample_server/life_skills.h"
#include "tools/sample_server/map_elements.h"
#include "tools/sample_server/quest_monsters.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/strangers.h"
#include "tools/sample_server/tower_climb.h"

#include <algorithm>
#include <map>
#include <optional>
#include <utility>

namespace orvane {

static const int kMostElements = 50;

namespace {
struct Maps {
  std::map<int32_t, std::vector<TESK_SceneItemPoint>> saved; // where the client has put what stands on generated maps
  static constexpr std::string_view kKeptAs = "maps";
  WIRE(saved)
};
struct Others {
  int32_t map = 0; // where strangers and a wolf are about
  int beats = 0;
};
struct Yesterday {
  int32_t map = 0; // where he was as the day began
  static constexpr std::string_view kKeptAs = "yesterday";
  WIRE(map)
};
} // namespace

static int32_t MapOf(SamplePlayer& player) {
  return static_cast<int32_t>(player.character.otherdataclient_1.sclient0.pos.dwMapID);
}

static void HearStep(SamplePlayer& player, const Msg_C_S_CheckMovePos& step) {
  player.PlaceHero({step.vEndPos.x, step.vEndPos.z});
}

static void LetOthersLive(SamplePlayer& player) {
  constexpr int kBeatsPerWay = 4;
  Others& others = player.Passing<Others>();
  if (others.map != MapOf(player)) return;
  GoOnHunting(player);
  if (others.beats++ % kBeatsPerWay == 0) MoveStrangers(player);
}

// --- What stands there ---

static TESK_SceneItemPoint ElementOf(const CMapPointPair& point) {
  TESK_SceneItemPoint element;
  element.m_vTileCenter = {point.m_fX, 0, point.m_fY};
  element.m_iTileIndex = point.m_nID;
  element.m_type = CMapPointTable::GetMatchType(point.m_strMatchType);
  element.m_iID = element.m_type == eMatchType_Transport ? point.m_nTargetMapID : point.m_nNpcID;
  element.m_iRotate = point.m_nFaceDir;
  return element;
}

namespace {
struct Wilds { // who roams there, and what grows
  int32_t map = 0, monsters[3] = {1001, 1002, 1003}, ore = 1, herb = 2;
};
} // namespace
static constexpr Wilds kUsual, kOwn[] = {{14, {1009, 1009, 1010}, 7, 6}, {15, {1012, 1013, 1012}, 1, 8}};

// On a generated map the client finds the places. The table names what stands there besides the usual.
static std::vector<TESK_SceneItemPoint> Unplaced(int32_t map) {
  const auto* own = std::ranges::find(kOwn, map, &Wilds::map);
  const Wilds& wilds = own == std::end(kOwn) ? kUsual : *own;
  std::vector<TESK_SceneItemPoint> elements;
  const auto add = [&](eMapPoint_MatchType type, int32_t id, int count) {
    for (int i = 0; i < count; i++) {
      TESK_SceneItemPoint element;
      element.m_iTileIndex = static_cast<int32_t>(elements.size()) + 1;
      element.m_type = type;
      element.m_iID = id;
      elements.push_back(element);
    }
  };
  for (const int32_t monster : wilds.monsters) add(eMatchType_Monster, monster, 3);
  add(eMatctType_WaKuang, wilds.ore, 2);
  add(eMatctType_CaiJi, wilds.herb, 3);
  add(eMatchType_TreasureBox, 4, 2);
  add(eMatchType_Transport, 1, 1); // back to the city
  for (const CMapPointPair* point : CMapPointTable::GetMapPointCSV(map)) {
    const TESK_SceneItemPoint element = ElementOf(*point);
    add(static_cast<eMapPoint_MatchType>(element.m_type), element.m_iID, 1);
  }
  return elements;
}

static void FillMap(SamplePlayer& player, const Msg_C_S_Req_Tesk_MapLoaded& request) {
  Maps& maps = player.Part<Maps>();
  const CWorldMapCfgPair* map = CWorldMapCfgTable::GetWorldMapCfgPair(request.nMapID);
  const bool isGenerated = map && map->m_fBronPointX <= 0;
  std::vector<TESK_SceneItemPoint> elements;
  std::optional<Vector2> gate;
  for (const CMapPointPair* point : CMapPointTable::GetMapPointCSV(request.nMapID)) {
    if (isGenerated) break;
    if (point->m_strMatchType == "BornPoint")
      gate = Vector2{point->m_fX, point->m_fY};
    else
      elements.push_back(ElementOf(*point));
  }
  Msg_S_C_AckMapElement reply;
  reply.nMapID = request.nMapID;
  reply.bRecover = maps.saved.contains(request.nMapID);
  if (elements.empty())
    elements = reply.bRecover                       ? maps.saved[request.nMapID]
               : IsClimbing(player, request.nMapID) ? ElementsOfFloor(player)
                                                    : Unplaced(request.nMapID);
  reply.nElementMaxCount = std::min<int32_t>(static_cast<int32_t>(elements.size()), kMostElements);
  std::copy_n(elements.begin(), reply.nElementMaxCount, reply.vecElement.begin());
  player.Send(reply);
  if (isGenerated && !reply.bRecover) CountDailyTask(player, eDailyTasks_wz_TaskType::eTaskType_TanSuo);
  TellQuestMonsters(player, request.nMapID);
  if (IsClimbing(player, request.nMapID)) ReachFloor(player);
  player.Passing<Others>().map = gate ? request.nMapID : 0;
  if (!gate) return;
  BeginHunt(player, *gate + Vector2{-1, 5.8f});
  ShowStrangers(player, *gate);
}

static void SaveElements(SamplePlayer& player, const Msg_C_S_Req_Tesk_SaveMapElement& request) {
  if (request.nElementMaxCount < 0 || request.nElementMaxCount > kMostElements) return player.Refuse("too many places");
  auto& saved = player.Part<Maps>().saved[request.nMapID];
  saved.assign(request.vElement.begin(), request.vElement.begin() + request.nElementMaxCount);
  player.Send(Msg_S_C_AckSaveMapElement());
}

const TESK_SceneItemPoint* FindElement(SamplePlayer& player, int32_t map, int32_t element) {
  const auto& saved = player.Part<Maps>().saved;
  const auto points = saved.find(map);
  if (points == saved.end()) return nullptr;
  const auto found = std::ranges::find(points->second, element, &TESK_SceneItemPoint::m_iTileIndex);
  return found == points->second.end() ? nullptr : &*found;
}

void RemoveElement(SamplePlayer& player, int32_t map, int32_t element) {
  auto& saved = player.Part<Maps>().saved;
  const auto points = saved.find(map);
  const auto isIt = [&](const TESK_SceneItemPoint& point) { return point.m_iTileIndex == element; };
  if (points != saved.end()) std::erase_if(points->second, isIt);
}

void ForgetMap(SamplePlayer& player, int32_t map) { player.Part<Maps>().saved.erase(map); }

// What was gathered has grown again, and there is something to explore. Where he is, all stays until he leaves.
void BeginDayOfMaps(SamplePlayer& player) {
  const int32_t here = player.Part<Yesterday>().map = MapOf(player);
  std::erase_if(player.Part<Maps>().saved, [here](const auto& map) { return map.first != here; });
}

static void LeaveOthers(SamplePlayer& player) { player.Passing<Others>() = {}; } // until his next map is there

void LeaveMap(SamplePlayer& player) {
  LeaveOthers(player);
  ForgetMap(player, std::exchange(player.Part<Yesterday>().map, 0));
}

static void Delete(SamplePlayer& player, int32_t point, int64_t creature) {
  ClearElement(player, MapOf(player), point);
  Msg_S_C_AckDelMapElement gone;
  gone.lOnlyID = creature;
  gone.nMapPointID = point;
  gone.bSucceed = true;
  player.Send(gone);
}

// Whoever has lost the line as he gathered may ask again for what he has got already.
static void Gather(SamplePlayer& player, const Msg_C_S_Req_Tesk_Collect& request) {
  constexpr uint16_t kNothingThere = 3;
  const CMapPointPair* point = CMapPointTable::GetMapPointPair(request.nElementID);
  const TESK_SceneItemPoint* element = FindElement(player, MapOf(player), request.nElementID);
  const int32_t resource = element ? element->m_iID : point ? point->m_nNpcID : 0;
  const CCollectRes_wzPair* row = CCollectRes_wzTable::GetCollectRes_wzPair(resource);
  Msg_S_C_Ack_Tesk_Collect reply;
  if (!row) {
    reply.ustResult = kNothingThere;
    return player.Send(reply);
  }
  reply.nCollectCsvID = resource;
  for (size_t i = 0; i < row->m_lstShowItemIDs.size() && i < reply.sGetItem.size(); i++) {
    const uint16_t item = row->m_lstShowItemIDs[i];
    reply.sGetItem[i].SetItem(item, 1);
    const SCharItem found = SampleBag::Make(item);
    if (!KeepFind(player, found)) player.Part<SampleBag>().Give(player, found, false);
  }
  player.Send(reply);
  if (row->m_nAddExp > 0) {
    const bool isOre = CCollectRes_wzTable::GetMatType(row->m_strMatType) == eCollectRes_wz_MatType::eMatType_KuangShi;
    GainLifeSkill(player, isOre ? eWzLiveType_WaKuang : eWzLiveType_CaiJi, row->m_nAddExp);
  }
  CountDailyTask(player, eDailyTasks_wz_TaskType::eTaskType_CaiJi);
  Delete(player, request.nElementID, request.dwOnlyID);
}

// --- Who may be seen ---

static void TellNpcs(SamplePlayer& player) {
  constexpr int32_t kFirstServerID = 100;
  Msg_S_C_AckMapNpcIDInfo ids;
  MSG_S_C_AckMapPointNpcShow shown; // a few at a time
  size_t count = 0;
  for (const CNpcPair& npc : CNpcTable::Rows()) {
    if (count == ids.sData.size()) break;
    const size_t place = count % shown.sData.size();
    if (place == 0 && count > 0) player.Send(std::exchange(shown, {}));
    ids.sData[count++] = {npc.m_nNpcID, kFirstServerID + npc.m_nNpcID};
    shown.sData[place] = {npc.m_nNpcID, true};
  }
  player.Send(ids);
  player.Send(shown);
}

static void Welcome(SamplePlayer& player) {
  LeaveOthers(player);
  TellNpcs(player);
}

static void Describe(SamplePlayer& player, const MsgQueryCharInfo& request) {
  MsgAckCharInfo reply;
  reply.stChar = request.stChar;
  DescribeStranger(request.stChar, reply);
  player.Send(reply);
}

SampleFeature MapsFeature() {
  return {{
              Take<MsgMapLoaded>(),
              Take<MsgLockTarget>(),
              Answer(HearBlow),
              Answer(HearStep),
              Answer(FillMap),
              Answer(SaveElements),
              Answer(Gather),
              Answer(Describe),
              Answer<Msg_C_S_Req_Tesk_DelMapElement>([](SamplePlayer& player, const auto& request) {
                Delete(player, request.nMapPointID, request.lOnlyID);
              }),
              Take<Msg_C_S_Req_ChangeMonsterPos>(),
              Take<MsgPickItem>(),
              Take<Msg_C_S_PlayAnimationEnd>(),
          },
          Welcome,
          LetOthersLive};
}

} // namespace orvane
