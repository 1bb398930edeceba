// What stands on the map changes while the hero is there.
#include "game/world/main_role_player.h"
#include "game/world/map_net.h"
#include "game/world/map_state.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/npc_mgr.h"
#include "game/world/registry/scene_points.h"
#include "game/world/registry/task_monsters.h"
#include "net/messages/world_replies.h"
#include "net/on_message.h"

#include <algorithm>
#include <map>

namespace orvane {

// --- Elements that are gone ---

static void OnDeleted(const Msg_S_C_AckDelMapElement& msg) {
  // A refused deletion changes nothing, neither the creature nor the saved point.
  if (!msg.bSucceed) return;
  CBiology* creature = FindBiology(static_cast<uint64_t>(msg.lOnlyID));
  // The message names its element in two ways. The uid is tried first, and the number of the map
  // point only when no creature has that uid; isByPoint remembers that the second one was used.
  const bool isByPoint = !creature;
  if (!creature) creature = FindBiology(static_cast<uint64_t>(msg.nMapPointID));
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (creature && (creature->IsDropItem() || creature->IsCollection())) creature->SetKilled(true);
  if (creature && hero && isByPoint && creature->IsBaseMonster()) {
    const auto uid = static_cast<int64_t>(creature->GetUid());
    // A task monster leaves the hero's list only if it was found by its point number and its uid
    // is in that list.
    if (IsTaskMonster(uid)) ClearTaskMonsterByID(*hero, hero->GetMapID(), uid);
  }
  // This runs even if no creature was found, since a point can be on record without one standing
  // there.
  ScenePoints::GetInstance().RemoveScenePoint(msg.nMapPointID);
}

// --- NPCs that may be seen ---

// An entry without an id is free. What finds no room is lost.
static void NoteShown(Array<SCommonData, 200>& list, const SCommonData& shown) {
  // An entry with the same id is overwritten before a free one is looked for, so an NPC does not
  // take up two entries.
  auto entry = std::ranges::find(list, shown.m_nID, &SCommonData::m_nID);
  if (entry == list.end()) entry = std::ranges::find_if(list, [](const SCommonData& free) { return free.m_nID < 1; });
  if (entry != list.end()) *entry = shown;
}

static void OnShown(const MSG_S_C_AckMapPointNpcShow& msg) {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  std::map<int32_t, bool> shown; // the last word on an NPC counts
  for (const SCommonData& npc : msg.sData)
    if (npc.m_nID > 0) shown[npc.m_nID] = npc.m_bValue;
  for (const auto& [id, isShown] : shown) {
    // Both answers are noted, as IsCanShowNpc reads the flag and not just the presence of an id.
    NoteShown(hero->m_values.Features().masterInfo.mapTaskNpc, {id, isShown});
    if (msg.bCreate && !isShown) GameNpcMgr::GetInstance().HideNow(id);
  }
}

static void OnCreated(const MSG_S_C_CreateNpcShow& msg) {
  SceneItemPoint point;
  point.SetServerData(msg.sMpcInfo);
  if (point.m_iID < 1) return;
  // A place of 0, 0 leaves the choice to the client: it takes a free tile and reports it, so that
  // the server can save it. A point at 0, 5 has half a place, is not given a tile and is turned
  // away below.
  const bool isOurs = point.m_vTileCenter.x == 0 && point.m_vTileCenter.z == 0;
  if (isOurs) {
    const std::optional<Vector3> place = ScenePoints::GetInstance().TakePlace();
    if (!place) return;
    point.m_vTileCenter.x = place->x;
    point.m_vTileCenter.z = place->z;
    MapNet::ReqSaveMapElement({point});
  }
  const Vector2 place{point.m_vTileCenter.x, point.m_vTileCenter.z};
  if (place.x == 0 || place.y == 0) return; // half a place is none
  // An NPC that already stands at this point is moved there instead of being made a second time.
  if (CNpc* npc = GameNpcMgr::GetInstance().FindMapPointNpc(point.m_iTileIndex))
    return npc->SetPos(place.x, place.y, 0);
  CreateNpc(point.m_iID,
            {.place = place, .dir = static_cast<float>(point.m_iRotate), .pointIndex = point.m_iTileIndex});
}

void InstallElementReplies() {
  OnMessage<Msg_S_C_AckDelMapElement>(OnDeleted);
  OnMessage<MSG_S_C_AckMapPointNpcShow>(OnShown);
  OnMessage<MSG_S_C_CreateNpcShow>(OnCreated);
  OnMessage<Msg_S_C_AckMapNpcIDInfo>([](const Msg_S_C_AckMapNpcIDInfo& msg) {
    for (const SCommonDataEx& npc : msg.sData)
      if (npc.m_nID > 0) GameNpcMgr::GetInstance().SetNpcServerID(npc.m_nID, npc.m_nValue);
  });
  OnMessage<Msg_S_C_Ack_Tesk_TaskMonster>([](const Msg_S_C_Ack_Tesk_TaskMonster& msg) {
    // The hero is looked up anew for each message, because it can arrive while there is none.
    if (CMainRolePlayer* hero = CMainRolePlayer::Get()) SetTaskMonsters(*hero, msg.sMonsterItem);
  });
  OnMessage<Msg_S_C_Ack_Tesk_UpdateTaskMonsterPos>([](const Msg_S_C_Ack_Tesk_UpdateTaskMonsterPos& msg) {
    if (CMainRolePlayer* hero = CMainRolePlayer::Get()) MoveTaskMonsters(*hero, msg.sMonsterItem);
  });
}

} // namespace orvane
