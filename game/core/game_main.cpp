// The states of the game, and the way into the world.
#include "game/core/game_main.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "game/core/game_data.h"
#include "game/core/logic_common.h"
#include "game/data/game_xml_mgr.h"
#include "game/slots/hero_view.h"
#include "game/slots/window_slots.h"
#include "game/slots/world_slots.h"
#include "game/tables/world_map_tables.h"
#include "net/messages/character_info.h"
#include "net/messages/session_requests.h"
#include "net/msg_mgr.h"
#include "net/network_utility.h"
#include "net/unmanaged_helper.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"
#include "platform/ui/widgets.h"

namespace orvane {

static const int64_t kEnterWorldTimeout = 5000; // milliseconds
static const float kLoadingTimeout = 10;        // seconds, counted from -1

GameMain& GameMain::GetInstance() { return SingleInstance<GameMain>(); }

void GameMain::SwitchGameState(eGameState state) {
  if (state == m_eGameState) return;
  m_eGameState = state;
  m_fEnterMap = -1;
  if (state == eGameState::eLogin) ForgetReconnect();
  WindowSlots::Get().show(state);
}

void GameMain::SetChangeLandInfo(const stChangeLandInfo& info) {
  m_stChangeLandInfo = info;
  GlobleConfig::SetLoadRawResource(info.m_bLoadRawResource);
  GlobleConfig::SetLoadResourceFromLocalBundle(info.m_bLoadLocalBundle);
  GlobleConfig::SetPlatformLoadPath(info.m_strPlatformLoadPath);
}

void GameMain::CloseLogo() {
  if (SceneObject* logo = SceneObject::Find("GameLogo")) logo->SetActive(false);
}

void GameMain::SetGameDownLoadWarm(bool bVisable) {
  SceneObject* notice = SceneObject::Find("GameDownLoadWarm");
  if (UiRect* panel = notice ? notice->GetComponent<UiRect>() : nullptr) panel->SetAlpha(bVisable ? 1 : 0);
}

void GameMain::OnDataLoaded() {
  DebugCustom::Log("InitAllXml");
  GameXMLMgr::Instance().InitAllXml();
  DebugCustom::Log("SwitchGameState Login ");
  SwitchGameState(eGameState::eLogin);
  CloseLogo();
  DebugCustom::Log("InitCompleted");
  GameData::GetInstance().InitCompleted();
  if (GlobleConfig::LocalVersion) WorldSlots::Get().enterAlone();
}

void GameMain::SingletonBeforeUpdate(const FrameTime& time) {
  if (GlobleConfig::LocalVersion || WatchConnection(time)) WorldSlots::Get().pick();
}

void GameMain::SingletonUpdate(const FrameTime& time) {
  switch (m_eGameState) {
  case eGameState::eLoadGameFirstData:
  case eGameState::eArena:
  case eGameState::eEditor: return;
  case eGameState::eLoading: return UpdateLoading(time);
  case eGameState::eSelect: CheckReqEnterWorldTimeout(); [[fallthrough]];
  default: Update(time);
  }
}

void GameMain::SingletonAfterUpdate(const FrameTime& time) { WatchServer(time, NetworkUtility::RecvMessage(0)); }

void GameMain::Update(const FrameTime& time) {
  if (HeroView::Get()) WorldSlots::Get().updateCreatures(time);
  LogicCommon::Instance().Update(time);
}

static eGameState StateOfMap() {
  const HeroView* hero = HeroView::Get();
  const CWorldMapCfgPair* map = hero ? CWorldMapCfgTable::GetWorldMapCfgPair(hero->GetMapID()) : nullptr;
  switch (map ? map->GetMapShowType() : eMapType_ZhuCheng) {
  case eMapType_ZhanDou: return eGameState::eFight;
  case eMapType_TanSuo: return eGameState::eProbe;
  default: return eGameState::eGame;
  }
}

void GameMain::UpdateLoading(const FrameTime& time) {
  if (m_bIsLoadMap) {
    CloseLogo();
    m_bIsLoadMap = false;
    return SwitchGameState(StateOfMap());
  }
  if (!WindowSlots::Get().showLoading(m_sceneProcessInfo.strCurInfo, m_sceneProcessInfo.fPercent)) return;
  m_fEnterMap += time.fDTime;
  if (m_fEnterMap < kLoadingTimeout) return;
  m_fEnterMap = -1;
  if (HeroView::Get()) return WorldSlots::Get().leaveStuckMap();
  SwitchGameState(eGameState::eLogin); // nobody is there who could go anywhere else
}

// The way into the world

void GameMain::ReqEnterWorld(int16_t shWhichSlot, uint32_t ulCharacterID, ReqEnterWorldTimeoutCheck callback) {
  if (m_bClickReqEnterWorld) return;
  m_FunCallReqEnterWorldTimeoutCheckInvoker = std::move(callback);
  auto msg = NetworkUtility::CreateMsg<MsgEnterWorld>();
  if (!msg) return DebugCustom::LogError("CreateMsg Fail.");
  const int64_t now = UnManagedHelper::Fq_TimeGetTime();
  msg->stWhichSlot = shWhichSlot;
  msg->dwCharacterID = ulCharacterID;
  msg->dwEnterWorldTime = static_cast<uint32_t>(now);
  if (!MsgMgr::InsertMsg(std::move(msg))) return DebugCustom::LogError("Send Message Fail:EnterWorld");
  m_bClickReqEnterWorld = true;
  m_lnClickReqEnterWorldTime = now;
  DebugCustom::Log("Send ReqEnterWorld Msg.");
}

void GameMain::CheckReqEnterWorldTimeout() {
  const int64_t waited = UnManagedHelper::Fq_TimeGetTime() - m_lnClickReqEnterWorldTime;
  if (!m_bClickReqEnterWorld || waited <= kEnterWorldTimeout) return;
  RefEnterWorldInfo();
  if (auto callback = std::exchange(m_FunCallReqEnterWorldTimeoutCheckInvoker, nullptr)) callback();
}

void GameMain::RefEnterWorldInfo() {
  m_bClickReqEnterWorld = false;
  m_lnClickReqEnterWorldTime = 0;
}

void GameMain::AckEnterWorld(MsgAckEnterWorld2& pAckCharData) {
  DebugCustom::Log("Ack Char Data . /n Start Enter World");
  m_bEnterWorld = true;
  WorldSlots::Get().enter(pAckCharData);
  if (m_bIsSendReLoginMsg) WindowSlots::Get().show(m_eGameState);
  m_bIsSendReLoginMsg = m_bIsReSelect = bCanConnect = false; // a line that broke meanwhile is one of the world's
}

bool GameMain::NeedIDCardCheck() const { return m_bNeedIDCardCheck && !WindowSlots::Get().needNoAge(); }

void GameMain::CallBackOnTestInUserInfo(const std::string& strUserInfo) {
  if (m_CallBackTestInUserInfo) m_CallBackTestInUserInfo(strUserInfo);
}

} // namespace orvane
