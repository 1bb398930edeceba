// The load chain of the start.
#include "game/core/game_launch.h"

#include "engine/config/globle_config.h"
#include "engine/config/globle_config_ip.h"
#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/core/xml.h"
#include "engine/patcher/launcher.h"
#include "engine/patcher/version_files.h"
#include "engine/resources/asset_dependence.h"
#include "engine/resources/content_catalogues.h"
#include "engine/resources/downloader.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/resources/resource_manager_factory.h"
#include "engine/resources/shader_manager.h"
#include "engine/world/game_scene_animation_mgr.h"
#include "game/core/game_data.h"
#include "game/core/game_main.h"
#include "game/core/logic_common.h"
#include "game/core/start_trouble.h"
#include "game/data/game_xml_mgr.h"
#include "game/slots/edition.h"
#include "game/slots/login_slots.h"
#include "game/tables/start_tables.h"
#include "net/network_utility.h"
#include "platform/single_instance.h"
#include "platform/ui/widgets.h"

#include <algorithm>

namespace orvane {

using IP = GlobleConfig_IP;

static const float kAskInterval = 10, kAfterRefusal = 1, kPatience = 15; // seconds

namespace {
struct Step {
  ResType type;
  std::string_view file;
  std::optional<eResLoadStage> stage;
};
} // namespace

static const Step kChain[] = {
    {eRT_MainVersionInfo, IP::m_strMainVerInfo, std::nullopt}, {eRT_ResInfos, IP::s_ResInfoFile, eResLoadStage_ResInfo},
    {eRT_CsvList, IP::s_CsvPackFile, eResLoadStage_Csv},       {eRT_IniRes, IP::s_IniPackFile, eResLoadStage_Ini},
    {eRT_XMLRes, IP::s_XMLPackFile, eResLoadStage_XML},        {eRT_QuestRes, IP::s_QuestPackFile, eResLoadStage_Quest},
    {eRT_uLuaRes, IP::s_uLuaPackFile, std::nullopt},
};

static Label* FindLabel(std::string_view name) {
  SceneObject* object = SceneObject::Find(name);
  return object ? object->GetComponent<Label>() : nullptr;
}

GameLaunch& GameLaunch::Instance() { return SingleInstance<GameLaunch>(); }

void GameLaunch::OnStartLauncher() {
  DebugCustom::Log("orvane: start launcher");
  if (!GlobleConfig::IsLoadRawResource() && !LogicCommon::Instance().m_bVerifyResource)
    GlobleConfig::SetLoadResourceFromLocalBundle(true);
  GlobleConfig::m_bLauncher = true;
  ResourceManagerFactory::m_showDownloadWarning = [](const std::string& name) { Instance().OnLost(name); };
  Launcher::m_game = {
      .SetLoadInfo = [](eResLoadStage stage) { Instance().SetLoadInfo(stage); },
      .SetLauncherInfoVisable = [](bool show) { Instance().SetLauncherInfoVisable(show); },
      .SetPatchInfo = [](size_t done, size_t all) { Instance().SetPatchInfo(done, all); },
      .NoNetwork = [] { ShowStartTrouble(StartTrouble::NoNetwork, [] { Launcher::Instance().Retry(); }); },
      .GetFileEx =
          [](const std::string& name) {
            const std::string* text = GameXMLMgr::Instance().GetFileEx(name);
            return text ? *text : std::string();
          },
      .LoadOthers = [] { Instance().LoadOthers(); },
      .RunGame = [] { Instance().RunGame(); },
  };
  if (GlobleConfig::IsLoadResourceFromHttp()) return Launcher::Instance().OnLaunch();
  LoadStep(GlobleConfig::IsLoadRawResource() ? 1 : 0); // loose files have no version
}

// The config packs

static ResInfo::Ptr LocalFile(const Step& step) {
  const std::string name(step.file);
  auto info = std::make_shared<ResInfo>();
  info->nResID = Launcher::GetConfigResIDByType(step.type);
  info->iType = step.type;
  info->iVersion = VersionResource::m_iCsvVersion;
  info->strName = name;
  if (GlobleConfig::IsLoadRawResource())
    info->strUrl = std::string(IP::s_ConfigPath) + name;
  else if (!IP::m_bUseFakeURL)
    info->strUrl = name;
  else if (step.type == eRT_MainVersionInfo)
    info->strUrl = IP::m_strFakeMainVerURL;
  else
    info->strUrl = MainVersionResource::GetCfgFakeURL(name);
  return info;
}

void GameLaunch::LoadStep(size_t index) {
  if (index == std::size(kChain)) {
    SetLoadInfo(eResLoadStage_Other);
    LoadOthers();
    GlobleConfig::m_bInitCsvOk = GlobleConfig::m_bInitResOk = true;
    return;
  }
  const Step& step = kChain[index];
  m_awaited = index;
  ResourceManagerFactory::LoadResource(LocalFile(step), [index](Resource*) { Instance().OnStepLoaded(index); });
  if (step.stage) SetLoadInfo(*step.stage);
}

// Nobody calls back for a file that is not there. Without a pack its readers find nothing, and the chain goes on.
void GameLaunch::OnLost(const std::string& name) {
  if (GlobleConfig::IsLoadResourceFromHttp())
    ShowStartTrouble(StartTrouble::FileLost, [] { Launcher::Instance().Retry(); });
  else
    ShowStartTrouble(StartTrouble::Damaged);
  Label* file = FindLabel("Label_LostFile");
  if (file && file->Text().empty()) file->SetText(name); // others may be lost because of the first
  if (m_awaited && kChain[*m_awaited].file == name) OnStepLoaded(*m_awaited);
}

void GameLaunch::OnStepLoaded(size_t index) {
  m_awaited.reset();
  if (kChain[index].type == eRT_CsvList) GlobleConfig::m_bInitCsvOk = true;
  if (kChain[index].type == eRT_QuestRes)
    if (const std::string* text = GameXMLMgr::Instance().GetFileEx("ResDepend.xml"))
      AssetDependenceResource::LoadResDepend(*text);
  LoadStep(index + 1);
}

void GameLaunch::LoadOthers() {
  GameData::ReadAllScenesData();
  LoadNecessaryResources();
  CPreloadResourceTable::ParseData();
}

// The resources without which nothing starts

void GameLaunch::LoadNecessaryResources() {
  if (!CsvManager::GetInstance().GetCsv<CNecessaryResTable>(eTable_NecessaryRes)) {
    DebugCustom::LogError("failed to load necessary table");
    return ShowStartTrouble(StartTrouble::Damaged);
  }
  std::vector<std::string> names;
  for (const CNecessaryResPair& row : CNecessaryResTable::Rows()) // some may be listed twice
    if (!std::ranges::count(names, row.m_strName)) names.push_back(row.m_strName);
  m_iNecessaryCount = m_iNecessaryTotalCount = static_cast<int32_t>(names.size());
  if (names.empty()) return OnFinishedLoadNecessaryRes();
  for (const std::string& name : names) RequestNecessary(name);
}

void GameLaunch::RequestNecessary(const std::string& name) {
  const ResInfo::Ptr info = ResInfosResource::GetResInfo(name);
  if (info && info->bOnlyDownload) {
    info->bOnlyDownload = false;
    info->nCacheflags = 2;
  }
  const auto loaded = [](Resource* resource) {
    if (resource) Instance().OnNecessaryLoaded(*resource);
  };
  if (info && ResourceManagerFactory::LoadResource(info, loaded)) return;
  DebugCustom::LogError("必备资源不存在，名字：" + name);
  OnFirstResLoaded(name);
}

void GameLaunch::OnNecessaryLoaded(Resource& resource) {
  using Take = void (*)(Resource*);
  static const std::pair<std::string_view, Take> catalogues[] = {
      {GlobleConfig::s_strMaterialsResName, [](Resource* res) { ShaderManager::GetInstance().OnMaterialsLoaded(res); }},
      {GlobleConfig::s_strSceneAnimationResName,
       [](Resource* res) { GameSceneAnimationMgr::Instance().OnResourceLoaded(res); }},
      {"ctr_animatorcfg_package",
       [](Resource* res) { AnimatorControllerHelperManager::GetInstance().OnAnimatorCtrlCfgResLoaded(res); }},
      {"statemachines_package",
       [](Resource* res) { StateMachinesResouceManager::GetInstance().OnStateMachinesResLoaded(res); }},
  };
  const std::string name = resource.GetResInfo()->strName;
  if (name == "ui_game_main" && GlobleConfig::IsLoadUI && resource.IsLoaded()) return ShowMainUI(resource);
  if (name == "ui_game_main" && !resource.IsLoaded()) ShowStartTrouble(StartTrouble::Damaged);
  for (const auto& [known, take] : catalogues)
    if (name == known) take(&resource);
  OnFirstResLoaded(name);
}

// It counts as arrived when all layouts that belong to it have, too.
void GameLaunch::ShowMainUI(Resource& resource) {
  SetLoadInfo(eResLoadStage_UI);
  GameData& data = GameData::GetInstance();
  if (!data.GetGameMainUI()) {
    data.SetGameMainUI(resource.Instantiate());
    ResourceManagerFactory::UnLoadResource(&resource);
  }
  SceneObject* ui = data.GetGameMainUI();
  if (!ui) {
    ShowStartTrouble(StartTrouble::Damaged);
    return OnFirstResLoaded("ui_game_main");
  }
  ui->SetActive(true);
  if (!data.m_GameMainUICamera) return;
  ui->SetParent(data.m_GameMainUICamera->Parent(), false);
  ui->SetLocalPosition({});
  ui->SetLocalScale({1, 1, 1});
}

void GameLaunch::OnUIInstantiateComplete() { OnFirstResLoaded("ui_game_main"); }

void GameLaunch::OnFirstResLoaded(const std::string& name) {
  DebugCustom::Log("Load Game Necessary Data " + name);
  if (--m_iNecessaryCount != 0) return;
  OnFinishedLoadNecessaryRes();
  SetLoadInfo(eResLoadStage_Succeed);
}

void GameLaunch::OnFinishedLoadNecessaryRes() {
  if (GlobleConfig::IsLoadResourceFromHttp())
    Launcher::Instance().OnFinished();
  else
    RunGame();
}

// On to the login

void GameLaunch::RunGame() {
  bRunToGameRun = true;
  ContinueRunGame();
}

bool GameLaunch::ContinueRunGame() {
  const bool editionKnown = Edition::m_bRecvedLoginInfo || GlobleConfig::LocalVersion;
  if (!bRunToGameRun || !editionKnown || m_handedOver) return m_handedOver;
  m_handedOver = true;
  for (const auto& prepareSkin : m_CallbackSkins) prepareSkin();
  GlobleConfig::m_bLauncher = false;
  if (m_onDataLoaded) m_onDataLoaded();
  DebugCustom::Log("Succeeded Load Game Necessary Data");
  return true;
}

void GameLaunch::Update(const FrameTime& time) {
  if (m_handedOver) return;
  TellSilence();
  if (bRunToGameRun) AskForEdition(time);
}

// Of the file server. It is still asked, and with its next byte the screen says again what it said before.
void GameLaunch::TellSilence() {
  static const char* const text = "文件服务器没有回应，仍在尝试连接";
  const bool isSilent = DownLoadHelperManager::GetInstance().Silence() >= kPatience;
  Label* line = FindLabel("Label_LoadInfo");
  if (!line || isSilent != m_beforeSilence.empty()) return;
  if (isSilent) m_beforeSilence = line->Text();
  if (isSilent || line->Text() == text) line->SetText(isSilent ? text : m_beforeSilence);
  if (!isSilent) m_beforeSilence.clear();
}

// Nobody but the server knows the edition, and nobody but the login knows the servers. So the list of servers is read
// ahead of its time.
void GameLaunch::AskForEdition(const FrameTime& time) {
  if (m_askedAt && time.fTime - *m_askedAt < (NetworkUtility::IsClosed(0) ? kAfterRefusal : kAskInterval)) return;
  m_askedAt = time.fTime;
  if (!m_firstAskedAt) m_firstAskedAt = m_askedAt;
  const std::string* servers = GameXMLMgr::Instance().GetFileEx("serverlist.xml");
  if (!servers || !XML::Read(*servers)) return ShowStartTrouble(StartTrouble::Damaged);
  if (GameXMLMgr::s_loadServerList) GameXMLMgr::s_loadServerList(*servers);
  const bool isSilent = time.fTime - *m_firstAskedAt >= kPatience;
  DrawResLoadeInfo(1, isSilent ? "服务器没有回应，仍在尝试连接" : "正在连接服务器");
  LoginSlots::Get().requestServerInfo();
}

// The loading screen

void GameLaunch::SetLoadInfo(eResLoadStage stage) {
  const auto& stages = LauncherLog::Instance().m_ResLoadStage;
  const auto found = stages.find(stage);
  if (found != stages.end()) DrawResLoadeInfo(found->second.m_fPercent, found->second.m_Info);
}

void GameLaunch::DrawResLoadeInfo(float fraction, const std::string& text) {
  GameMain::GetInstance().SceneProcess().strCurInfo = text;
  if (SceneObject* bar = SceneObject::Find("Slider_Logo"))
    if (Slider* slider = bar->GetComponent<Slider>()) slider->SetValue(fraction);
  if (Label* line = FindLabel("Label_LoadInfo")) line->SetText(text);
}

void GameLaunch::SetLauncherInfoVisable(bool show) {
  SceneObject* picture = SceneObject::Find("Texture_Launcher");
  if (UiRect* rect = picture ? picture->GetComponent<UiRect>() : nullptr) rect->SetAlpha(show ? 1 : 0);
}

void GameLaunch::SetPatchInfo(size_t done, size_t all) {
  SceneObject* bar = SceneObject::Find("Slider_Patch");
  if (Slider* slider = bar ? bar->GetComponent<Slider>() : nullptr)
    slider->SetValue(static_cast<float>(done) / static_cast<float>(std::max<size_t>(all, 1)));
  if (Label* line = FindLabel("Label_PatchInfo"))
    line->SetText(FormatText("正在更新游戏，已完成 {0} / {1}", {done, all}));
}

} // namespace orvane
