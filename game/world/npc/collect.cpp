#include "game/world/npc/collect.h"

#include "engine/core/debug_custom.h"
#include "game/data/system_common.h"
#include "game/slots/battle_slots.h"
#include "game/slots/meeting_slots.h"
#include "game/tables/gather_tables.h"
#include "game/tables/world_map_tables.h"
#include "game/world/main_role_player.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "platform/collision/collider.h"

#include <algorithm>
#include <cmath>

namespace orvane {

bool CCollect::InitConfigureAndChangeModel() {
  m_pCollectPair = CCollectRes_wzTable::GetCollectRes_wzPair(m_nCollectID);
  if (!m_pCollectPair) {
    DebugCustom::LogError("error npcid---" + std::to_string(m_nCollectID));
    return false;
  }
  return ShowBody("CCollect", eBoneEntity, m_pCollectPair->m_nResID);
}

// It can be pressed like a person; a herb has no shape for that yet. As a trigger it is not climbed by whoever walks
// over it: ways know nothing of it.
void CCollect::OnEntityLoaded() {
  constexpr int32_t kLayer = 15;
  SceneObject* body = ModelOf(Body)->GetObject();
  if (!body) return;
  ModelOf(Body)->SetLayer(kLayer);
  if (body->GetComponentsBelow<Collider>(true).empty()) body->GetOrAddComponent<WorldBoxCollider>();
  for (Collider* part : body->GetComponentsBelow<Collider>(true)) part->SetTrigger(true);
}

void CCollect::SetName() {
  if (m_pCollectPair) m_Name = m_pCollectPair->m_strName;
}

bool CCollect::SyncDieAction(const Action& ani, bool bRestore) {
  return !bRestore && CVisibleBiology::SyncDieAction(ani, bRestore);
}

void CCollect::Update(float fTime, float fElsp) {
  SetUpdateTime(fTime, fElsp);
  CVisibleBiology::Update(fTime, fElsp);
  const float range =
      std::min(static_cast<float>(SystemCommon::Instance().m_nNpcDialogRadius), std::sqrt(kReachSquared));
  if (BattleSlots::Get().isFight()) return; // he sees it afterwards
  if (m_meeting.HasBegun(*this, range) && MeetingSlots::Get().isOnFightTab()) Gather();
}

void CCollect::OnPressed() {
  if (!m_isOpened) RestoreCheckCollectDistance();
}

void CCollect::Gather() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero || !m_pCollectPair) return;
  if (CWorldMapCfgTable::IsTower(hero->GetMapID()) && !IsClimbingTower(*hero)) return;
  const auto uid = static_cast<int64_t>(GetUid());
  switch (CCollectRes_wzTable::GetMatType(m_pCollectPair->m_strMatType)) {
  case eCollectRes_wz_MatType::eMatType_KuangShi:
  case eCollectRes_wz_MatType::eMatType_CaoYao: return MeetingSlots::Get().gather(m_nPointIndex, m_nCollectID, uid);
  case eCollectRes_wz_MatType::eMatType_PingGuan:
    m_isOpened = true;
    SendValues<Msg_C_S_Req_Tesk_Collect>(m_nPointIndex, uid);
    return;
  default: return;
  }
}

} // namespace orvane
