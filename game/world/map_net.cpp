// What the world tells the server and asks of it.
#include "game/world/map_net.h"

#include "engine/core/math_ex.h"
#include "engine/core/number.h"
#include "game/core/game_main.h"
#include "game/data/auto_scene_data.h"
#include "game/data/server_time.h"
#include "game/slots/battle_slots.h"
#include "game/slots/quest_slots.h"
#include "game/tables/client_text_id.h"
#include "game/tables/gather_tables.h"
#include "game/tables/map_point_tables.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/world/creature/biology.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/map_state.h"
#include "game/world/npc/collect.h"
#include "game/world/registry/biologies.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "net/unmanaged_helper.h"
#include "platform/navigation/nav_agent.h"

namespace orvane {

static const int64_t kReportPause = 500;    // milliseconds
static const int32_t kGeneratedPoints = 50; // the elements of a generated map have numbers up to this one
static const int32_t kTablePoints = 10000;  // and those of the table from this one on

MapNet& MapNet::GetInstance() { return SingleInstance<MapNet>(); }

// --- The hero's place ---

void MapNet::SendReqMovePosEx(bool bCheck) {
  const HeroBody* hero = HeroBody::Get();
  if (GameMain::GetInstance().IsLoginingMap() || !hero) return;
  const Vector3 pos = hero->GetPos();
  if (pos.x == m_vLastSavePos.x && pos.z == m_vLastSavePos.z) return;
  const int64_t now = UnManagedHelper::Fq_TimeGetTime();
  if (bCheck && now - m_lLastSaveTime < kReportPause) return;
  Report(m_vLastSavePos, pos);
}

void MapNet::Report(Vector3 from, Vector3 to) {
  CServerTime& clock = CServerTime::Instance();
  clock.CheckSendTime(false);
  const NavAgent* agent = HeroBody::Get()->GetNav();
  const bool sent = SendRequest<Msg_C_S_CheckMovePos>([&](auto& msg) {
    msg.vStartPos = from;
    msg.vEndPos = to;
    msg.lServerTime = clock.GetSendServerTime();
    msg.lClientTime = clock.GetSendClientTime();
    msg.bMove = true;
    msg.nSpeed = agent ? Saturate<int32_t>(agent->m_speed * 1000) : 0;
  });
  if (!sent) return; // the next report covers this way, too
  m_vLastSavePos = to;
  m_lLastSaveTime = UnManagedHelper::Fq_TimeGetTime();
}

// --- Maps ---

static void ShowTips(int32_t text) {
  if (auto* tips = MessageTipsLogic::GetInstance()) tips->ShowTips(UICommon::GetString(text));
}

void MapNet::ReqSendMapLoader(int32_t nMapID) {
  SendValues<Msg_C_S_Req_Tesk_MapLoaded>(nMapID);
  if (BattleSlots::Get().isCoolingDown()) BattleSlots::Get().setCoolDown(false);
}

void MapNet::Send_C_S_Tesk_FightFront(int32_t nMapID, int32_t nElementID, bool bEscape) {
  SendValues<Msg_C_S_Req_Tesk_FightFront>(nMapID, nElementID, bEscape);
}

void MapNet::Send_C_S_Tesk_Zone(int32_t ustZoneID) {
  if (ustZoneID > 0) SendValues<Msg_C_S_Req_Tesk_Zone>(ustZoneID);
}

void MapNet::SendTaskMonsterPos(int32_t nMapID) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  for (const S_MapMonsterInfo& map : hero->m_values.Features().masterInfo.mapMonsterData) {
    if (map.m_nMapID != nMapID) continue;
    SendValues<Msg_C_S_Req_Tesk_UpdateTaskMonsterPos>(map);
    return;
  }
}

// --- What stands on the map ---

void MapNet::ReqSaveMapElement(const std::vector<SceneItemPoint>& lstElement) {
  if (lstElement.empty()) return;
  SendRequest<Msg_C_S_Req_Tesk_SaveMapElement>([&](auto& msg) {
    const size_t count = std::min(lstElement.size(), msg.vElement.size());
    std::copy_n(lstElement.begin(), count, msg.vElement.begin());
    msg.nElementMaxCount = static_cast<int32_t>(count);
    msg.nMapID = MapState::GetInstance().CurMapID;
  });
}

void MapNet::ReqDelElement(int64_t lOnlyID, int32_t nElementPoint, bool bCancel) {
  if (nElementPoint < 0) return;
  CBiology* creature = FindBiology(static_cast<uint64_t>(lOnlyID));
  if (creature && (creature->IsDropItem() || creature->IsNpc() || creature->IsBaseMonster())) creature->SetKilled(true);
  SendRequest<Msg_C_S_Req_Tesk_DelMapElement>([&](auto& msg) {
    msg.lOnlyID = lOnlyID;
    msg.nMapPointID = nElementPoint;
    msg.bCancel = bCancel;
  });
}

namespace {
struct GatherPlace {
  int32_t resource = 0;
  Vector2 ground;
  int32_t refusal = 0; // a text
};
} // namespace

static GatherPlace PlaceToGather(int32_t element) {
  if (element <= 0) return {.refusal = eEnumType_WZ_Collect_ID};
  if (element <= kGeneratedPoints) {
    const CMainRolePlayer* hero = CMainRolePlayer::Get();
    if (!hero || !hero->m_save->m_charinfo.m_autoSceneinfo.CurAutoSceneData) return {}; // he is on no such map
    const SceneItemPoint* point = CurSceneItemPoints()->Find(element);
    if (!point) return {.refusal = eEnumType_WZ_Collect_NoIndex};
    return {.resource = point->m_iID, .ground = {point->m_vTileCenter.x, point->m_vTileCenter.z}};
  }
  if (element < kTablePoints) return {};
  const CMapPointPair* point = CMapPointTable::GetMapPointPair(element);
  if (!point) return {.refusal = eEnumType_WZ_Collect_MapPoint_NoIndex};
  return {.resource = point->m_nNpcID, .ground = {point->m_fX, point->m_fY}};
}

void MapNet::Send_C_S_Tesk_Collect(int32_t nElementID, int64_t dwOnlyID) {
  const HeroBody* hero = HeroBody::Get();
  GatherPlace place = PlaceToGather(nElementID);
  if (!place.refusal && hero && CCollectRes_wzTable::GetCollectRes_wzPair(place.resource)) {
    const Vector3 pos = hero->GetPos();
    if (MathEx::FastDistance(pos.x, pos.z, place.ground.x, place.ground.y) <= CCollect::kReachSquared) {
      SendValues<Msg_C_S_Req_Tesk_Collect>(nElementID, dwOnlyID);
      return;
    }
    place.refusal = eEnumType_WZ_Collect_Faid_Pos;
  }
  if (place.refusal) ShowTips(place.refusal);
  QuestSlots::Get().closeGathering();
}

} // namespace orvane
