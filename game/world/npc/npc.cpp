#include "game/world/npc/npc.h"

#include "engine/core/debug_custom.h"
#include "engine/resources/res_infos_resource.h"
#include "game/core/game_main.h"
#include "game/data/cfg_data.h"
#include "game/data/npc_info_mgr.h"
#include "game/slots/meeting_slots.h"
#include "game/tables/npc_tables.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/world.h"
#include "game/tables/tower_tables.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"
#include "game/world/encounter.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/registry/npc_mgr.h"
#include "net/messages/character_info.h"
#include "platform/animation/animator.h"

#include <algorithm>

namespace orvane {

static const int32_t kNpcLayer = 15;

static int32_t TowerFloor() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero ? hero->m_values.Features().m_sBabelTowerLog.m_stBabelTowerProg.m_ustCurFloorNum : 0;
}
static bool IsBelowTop() { return TowerFloor() < Cfg_Data::Instance().m_ustBabelTower_MaxFloor; }

// --- Its coming and going ---

bool CNpc::InitConfigureAndChangeModel() {
  m_pNpc = CNpcTable::GetNpcPair(m_nNpcID);
  if (!m_pNpc) {
    DebugCustom::LogError("error npcid---" + std::to_string(m_nNpcID));
    return false;
  }
  return ShowBody("cnpc", eBoneEntity, m_pNpc->m_nModelId, m_pNpc->m_fBodyModify);
}

void CNpc::OnEntityLoaded() {
  UpdateTaskState();
  Entity& body = *ModelOf(Body);
  body.SetLayer(kNpcLayer);
  if (!m_bIsTransport && body.GetObject()) body.GetObject()->SetName("npc_" + std::to_string(m_nNpcID));
}

// "skn_smith" does "work_smith", if there is such a clip.
bool CNpc::Works() {
  const ResInfo::Ptr model = m_pNpc ? ResInfosResource::GetResInfo(static_cast<uint32_t>(m_pNpc->m_nModelId)) : nullptr;
  Animator* animator = GetAnimator();
  if (!model || !animator) return false;
  const size_t name = std::min(model->strName.find('_'), model->strName.size());
  return animator->Play(NameHash(std::string(Animator::kBaseLayer) + "work" + model->strName.substr(name)));
}

bool CNpc::SyncStandAction(const Action& stand) { return Works() || CVisibleBiology::SyncStandAction(stand); }
bool CNpc::SyncIdleAction(const Action& idle) { return Works() || CVisibleBiology::SyncIdleAction(idle); }

void CNpc::OnMsgEnterMySight() {
  SetHide(false, true);
  CVisibleBiology::OnMsgEnterMySight();
}

void CNpc::OnMsgExitMySight(bool /*bDie*/) {
  SetHide(true, true);
  LeaveScene();
}

void CNpc::SetCharInfo(const MsgAckCharInfo& charInfo) {
  m_Name = charInfo.szDisplayName;
  ChangeCreatureName();
}

int32_t CNpc::GetServerOnlyID() const { return m_nNpcID < 1 ? 0 : GameNpcMgr::GetInstance().GetNpcServerID(m_nNpcID); }

// A gate is called after where it leads, one word a line.
void CNpc::SetName() {
  const CWorldMapCfgPair* map = m_bIsTransport ? CWorldMapCfgTable::GetWorldMapCfgPair(m_iTransPortMapID) : nullptr;
  if (map && map->IsTongTianTaMap()) {
    m_Name = UICommon::GetString(IsBelowTop() ? eEnumType_WZ_BabelTower_Transport_Name_Next
                                              : eEnumType_WZ_BabelTower_Transport_Name_Exit);
  } else if (map) {
    m_Name = map->m_strMapName;
    std::ranges::replace(m_Name, ' ', '\n');
  } else if (m_pNpc && !m_bIsTransport) {
    m_Name = m_pNpc->m_strNpcName;
  }
}

// What floats over somebody who has a quest to give, to take back, or to wait for.
static std::string_view MarkOf(int32_t tip) {
  switch (tip) {
  case eNpcTips_HaveQuest: return "vfx_tanhao01";
  case eNpcTips_QuestDone: return "vfx_wenhao01";
  case eNpcTips_QuestNotDone: return "vfx_wenhao02";
  default: return {};
  }
}

void CNpc::UpdateTaskState() {
  if (!ModelOf(Body)) return;
  const int32_t tip = CNpcInfoMgr::Instance().UpdateNpcTipsType(GetServerOnlyID());
  if (BiologyHUD* label = GetCreatureTitleModule()) label->CreateTaskTitle(tip == eNpcTips_QuestDone);
  if (std::exchange(m_taskstate, tip) == tip) return;
  ShowQuestMark(MarkOf(tip));
}

// --- The hero comes near ---

void CNpc::Update(float fTime, float fElsp) {
  SetUpdateTime(fTime, fElsp);
  CVisibleBiology::Update(fTime, fElsp);
  const eGameState state = GameMain::GetInstance().GetGameState();
  if (state != eGameState::eGame && state != eGameState::eProbe) return;
  if (m_bIsTransport)
    CheckTransport();
  else
    CheckDialog();
}

void CNpc::CheckDialog() {
  if (m_pNpc && m_pNpc->m_nbCityStatue > 0) return;
  if (!m_meeting.HasBegun(*this, Cfg_Data::Instance().NPCCommonCheckRange)) return;
  if (MeetingSlots::Get().isOnFightTab()) MeetingSlots::Get().talk(*this);
}

void CNpc::CheckTransport() {
  const HeroBody* hero = HeroBody::Get();
  if (m_TransportType != eMatchType_Transport || !hero) return;
  const Vector3 place = GetPos(), his = hero->GetPos();
  if (his.x == place.x && his.z == place.z) m_meeting.Disarm(); // he has come through it
  const auto* box = MessageBoxLogic::GetInstance();
  if (box && box->IsShow() && !MeetingSlots::Get().climbsByItself()) return; // one question after the other
  if (!m_meeting.HasBegun(*this, Cfg_Data::Instance().NPCCommonCheckRange)) return;
  if (MeetingSlots::Get().isOnFightTab()) AskToTravel();
}

static void Ask(const std::string& question, std::function<void()> agreed) {
  auto* box = MessageBoxLogic::GetInstance();
  if (!box) return;
  const auto answer = [agreed = std::move(agreed)](bool yes) {
    if (yes) agreed();
  };
  box->Show(UICommon::GetString(eEnumType_WarmAlarm), question, answer, eTypeYesNo);
}

void CNpc::AskToTravel() {
  const CWorldMapCfgPair* map = CWorldMapCfgTable::GetWorldMapCfgPair(m_iTransPortMapID);
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!map) return;
  if (!map->IsTongTianTaMap())
    return Ask(UICommon::GetString(eEnumType_GotoMap, map->m_strMapName),
               [to = m_iTransPortMapID] { MeetingSlots::Get().travel(to); });
  if (!hero || !IsClimbingTower(*hero)) return;
  if (IsBelowTop())
    AskToClimb(map->m_strMapName);
  else
    AskToLeaveTower();
}

void CNpc::AskToClimb(const std::string& map) {
  const auto climb = [to = m_iTransPortMapID] {
    if (!Encounter::Get().creature) MeetingSlots::Get().climbTower(to); // else a monster is in the way
  };
  if (MeetingSlots::Get().climbsByItself()) return climb();
  Ask(UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Ask_GoToMap, map, TowerFloor() + 1), climb);
}

void CNpc::AskToLeaveTower() {
  const CBabelTowerFloorPair* floor = CBabelTowerFloorTable::GetBabelTowerFloorPair(TowerFloor());
  if (!floor) return;
  if (MeetingSlots::Get().climbsByItself()) return MeetingSlots::Get().endClimb();
  const std::string percent = std::to_string((floor->m_nProbeValue_Passed + 50) / 100) + "%"; // of ten thousand parts
  Ask(UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Ask_ExitMap, percent),
      [to = m_iTransPortMapID] { MeetingSlots::Get().leaveTower(to); });
}

} // namespace orvane
