// The start, each frame and the end of the client.
#include "game/start/qy_m_game.h"

#include "engine/config/globle_config.h"
#include "engine/config/globle_config_ip.h"
#include "engine/core/debug_custom.h"
#include "engine/resources/all_resource_kinds.h"
#include "engine/resources/downloader.h"
#include "engine/resources/resource_manager_factory.h"
#include "game/account/purchase.h"
#include "game/core/game_data.h"
#include "game/core/game_launch.h"
#include "game/core/game_main.h"
#include "game/core/global_flags.h"
#include "game/core/logic_common.h"
#include "game/features/heroes/line_up.h"
#include "game/features/profile/formation_window.h"
#include "game/slots/edition.h"
#include "game/slots/world_slots.h"
#include "game/start/game_frame.h"
#include "game/start/modules.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/ui_update.h"
#include "net/messages/session_requests.h"
#include "net/msg_mgr.h"
#include "net/msg_mgr_instance.h"
#include "net/network_utility.h"
#include "platform/device.h"
#include "platform/log.h"
#include "platform/object_template.h"

namespace orvane {

void QyMGame::ReadFields(const TemplateFields& fields) {
  const std::pair<const char*, std::string*> texts[] = {
      {"FileServerDomain", &FileServerDomain},      {"FilerServerIP", &FilerServerIP},
      {"FileServerPort", &FileServerPort},          {"strProjectName", &strProjectName},
      {"MainVersionFakeURL", &MainVersionFakeURL},  {"SecondaryIP", &SecondaryIP},
      {"SecondaryDomainName", &SecondaryDomainName}};
  const std::pair<const char*, bool*> switches[] = {{"m_bResServerUseURL", &m_bResServerUseURL},
                                                    {"m_bLoadRawResource", &m_bLoadRawResource},
                                                    {"m_bLoadFromLocalBundle", &m_bLoadFromLocalBundle},
                                                    {"UseFakeURL", &UseFakeURL},
                                                    {"m_bLocalVersion", &m_bLocalVersion},
                                                    {"m_bAlwaysSkin", &m_bAlwaysSkin},
                                                    {"bOpenDebugLog", &bOpenDebugLog},
                                                    {"bOpenDebugWarn", &bOpenDebugWarn},
                                                    {"bOpenDebugError", &bOpenDebugError},
                                                    {"m_bWinEditorIgnoreIDCheck", &m_bWinEditorIgnoreIDCheck},
                                                    {"m_bLogState", &m_start.m_bLogState},
                                                    {"m_bLogAction", &m_start.m_bLogAction}};
  const std::pair<const char*, int32_t*> numbers[] = {{"PlatformType", &PlatformType},
                                                      {"AdvPlatform", &AdvPlatform},
                                                      {"m_uSceneID", &m_start.m_uSceneID},
                                                      {"m_x", &m_start.m_x},
                                                      {"m_y", &m_start.m_y},
                                                      {"m_iProfessional", &m_start.m_iProfessional},
                                                      {"m_iSex", &m_start.m_iSex},
                                                      {"m_iHP", &m_start.m_iHP},
                                                      {"m_iMP", &m_start.m_iMP},
                                                      {"m_iLV", &m_start.m_iLV},
                                                      {"m_iMaxHP", &m_start.m_iMaxHP},
                                                      {"m_iMaxMP", &m_start.m_iMaxMP},
                                                      {"m_iMoveSpeed", &m_start.m_iMoveSpeed},
                                                      {"m_singlePlayerMonsterId", &m_start.m_singlePlayerMonsterId},
                                                      {"m_singlePlayerSkill1", &m_start.m_singlePlayerSkill1},
                                                      {"m_singlePlayerSkill2", &m_start.m_singlePlayerSkill2},
                                                      {"m_singlePlayerSkill3", &m_start.m_singlePlayerSkill3},
                                                      {"m_singlePlayerSkill4", &m_start.m_singlePlayerSkill4},
                                                      {"m_singlePlayerSkill5", &m_start.m_singlePlayerSkill5},
                                                      {"m_singlePlayerSkill6", &m_start.m_singlePlayerSkill6},
                                                      {"m_singlePlayerSkill7", &m_start.m_singlePlayerSkill7},
                                                      {"m_singlePlayerSkill8", &m_start.m_singlePlayerSkill8},
                                                      {"m_singlePlayerSkill9", &m_start.m_singlePlayerSkill9}};
  const std::pair<const char*, PerRun<bool>*> logs[] = {
      {"m_bLogKeyAction", &GlobleConfig::m_bLogKeyAction},  {"m_bLogAllState", &GlobleConfig::m_bLogAllState},
      {"m_bLogOtherInfo", &GlobleConfig::m_bLogOtherInfo},  {"m_bLogMoveInfo", &GlobleConfig::m_bLogMoveInfo},
      {"m_bLogResource", &GlobleConfig::m_bLogResource},    {"m_bLogResDepend", &GlobleConfig::m_bLogResDepend},
      {"m_bLogAttackInfo", &GlobleConfig::m_bLogAttackInfo}};
  for (const auto& [name, value] : texts) fields.Get(name, *value);
  for (const auto& [name, value] : switches) fields.Get(name, *value);
  for (const auto& [name, value] : numbers) fields.Get(name, *value);
  fields.Get("m_dir", m_start.m_dir);
  for (const auto& [name, value] : logs)
    if (bool on = false; fields.Get(name, on)) *value = on;
}

void QyMGame::OnCreated() {
  SetSteps(FrameStep);
  ResetGlobalFlags();
  Edition::m_bPalor = Edition::m_bRecvedLoginInfo = false;
  GlobleConfig::m_bInitCsvOk = GlobleConfig::m_bInitResOk = false;
  ApplySettings();

  LogicCommon::Instance().m_CallbackCheckMsg = [] { return GameLaunch::Instance().ContinueRunGame(); };
  GameLaunch::Instance().SetCallBackWhenDataLoaded([] { GameMain::GetInstance().OnDataLoaded(); });
  Device::GetInstance().SetKeepAwake(true);
  Purchase::GetInstance().HearPublisher();
  Object().GetOrAddComponent<ResourceAsync>();
}

void QyMGame::ApplySettings() {
  MsgMgrInstance& secondary = MsgMgrInstance::GetInstance();
  secondary.SecondaryIP = SecondaryIP;
  secondary.SecondaryDomainName = SecondaryDomainName;
  Edition::bAlwaysSkin = m_bAlwaysSkin;
  GlobleConfig::LocalVersion = m_bLocalVersion;
  GlobleConfig::s_bXRayEnabled = false;
  DownLoadHelper::nMaxTry = 5;

  PublisherSettings::g_platform = PlatformType;
  PublisherSettings::AdvtisePlatform = AdvPlatform;

  using IP = GlobleConfig_IP;
  IP::s_FileServer = FileServerDomain;
  IP::s_FileServerIP = FilerServerIP;
  IP::s_FileServerPort = FileServerPort;
  IP::m_strProjectName = strProjectName;
  IP::m_bResServerUseURL = m_bResServerUseURL;
  IP::m_curPlatform = Device::GetInstance().m_platform;
  IP::m_bUseFakeURL = UseFakeURL && !m_bLoadRawResource;
  IP::m_strFakeMainVerURL = MainVersionFakeURL;

  m_start.m_bLoadRawResource = m_bLoadRawResource;
  m_start.m_bLoadLocalBundle = m_bLoadFromLocalBundle;
  m_start.m_strPlatformLoadPath = "file://application/";
  GameMain::GetInstance().SetChangeLandInfo(m_start);
  GameLogicManager::GetInstance().SetWindowsEditorIgnoreIDCheck(m_bWinEditorIgnoreIDCheck);
  DebugCustom::EnableLog = bOpenDebugLog;
  DebugCustom::EnableLogWarn = bOpenDebugWarn;
  DebugCustom::EnableLogError = bOpenDebugError;
}

void QyMGame::OnStarted() {
  GameData::GetInstance().FindGamePersistObject();
  RegisterModules();
  GameLaunch::Instance().OnStartLauncher();
}

void QyMGame::OnFrame() { StepGame(); }

void QyMGame::OnPause(bool paused) { WriteLog(LogLevel::Info, paused ? "Paused: true" : "Paused: false"); }

void QyMGame::OnQuit() {
  DebugCustom::LogWarning("The game exits");
  if (!GlobleConfig::LocalVersion && NetworkUtility::IsConnected(0)) {
    const auto* formation = WZ_HeroBattleLogic::GetInstance();
    if (formation && formation->IsShow()) WZ_HeroBattleData::GetInstance().Save();
    MsgMgrInstance::GetInstance().SendAll();
    const auto msg = NetworkUtility::CreateMsg<MsgExit>();
    if (!msg || !NetworkUtility::SendMessage(*msg, 0)) DebugCustom::LogError("退出消息发送失败");
  }
  UIUpdate::Instance().ExitSave();
  MsgMgr::GetInstance().CloseNetwork();
  WorldSlots::Get().leave();
  ResourceManagerFactory::UnLoadAll();
  DebugCustom::LogWarning("Res Unloaded :" + ResourceManagerFactory::PrintUnLoadResources());
}

} // namespace orvane
