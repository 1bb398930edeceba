// The patcher's road from the main-version file to the last config pack.
#include "engine/patcher/launcher.h"

#include "engine/config/globle_config.h"
#include "engine/config/globle_config_ip.h"
#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/patcher/file_cfg.h"
#include "engine/patcher/version_files.h"
#include "engine/resources/asset_dependence.h"
#include "engine/resources/download_file_list.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/resources/resource_manager_factory.h"
#include "platform/device.h"
#include "platform/files.h"
#include "platform/random.h"
#include "platform/settings.h"
#include "platform/single_instance.h"
#include "platform/web.h"

#include <algorithm>
#include <set>

namespace orvane {

using IP = GlobleConfig_IP;

static const int32_t kMaxMainVersionLoads = 5;
static const char* const kPackVersion = "VerConfig"; // the setting that keeps the config packs' version

Launcher::Game Launcher::m_game;

Launcher& Launcher::Instance() { return SingleInstance<Launcher>(); }

// --- Descriptors ---

uint32_t Launcher::GetConfigResIDByType(int32_t type) {
  static const std::pair<int32_t, int32_t> ids[] = {
      {eRT_MainVersionInfo, -1}, {eRT_VersionInfo, -2}, {eRT_PatchVersionFileList, -3},
      {eRT_CsvList, -5},         {eRT_IniRes, -6},      {eRT_XMLRes, -7},
      {eRT_QuestRes, -8},        {eRT_uLuaRes, -9},     {eRT_SingleFileCfg, -21}};
  for (const auto& [known, id] : ids)
    if (known == type) return static_cast<uint32_t>(id);
  return static_cast<uint32_t>(-1);
}

std::string Launcher::GetRandCacheNumber() { return "?p=" + std::to_string(Random::Range(1000000, 8000000)); }

ResInfo::Ptr Launcher::GetConfigResEx(std::string_view strName, ResType type, std::string_view strURL, int32_t nVersion,
                                      bool bRandCacheNumber) {
  if (ResInfo::Ptr known = ResInfosResource::GetResInfo(strName, true)) return known;
  auto info = std::make_shared<ResInfo>();
  info->nResID = GetConfigResIDByType(type);
  info->iType = type;
  info->strUrl = ToLower(strURL);
  if (IP::m_bUseFakeURL)
    info->strUrl =
        strName == IP::m_strMainVerInfo ? IP::m_strFakeMainVerURL : MainVersionResource::GetCfgFakeURL(strName);
  if (bRandCacheNumber) info->strUrl += GetRandCacheNumber();
  info->strName = strName;
  info->iVersion = nVersion;
  if (DownLoadFileList::Instance().HasFile(strName)) {
    info->SetLoadFromLocal(false);
    info->nCacheflags = 2;
  }
  return info;
}

static ResInfo::Ptr ConfigFile(std::string_view name, ResType type, int32_t version, bool randCacheNumber = false) {
  return Launcher::GetConfigResEx(name, type, std::string(IP::s_ConfigPath) + std::string(name), version,
                                  randCacheNumber);
}

// Always the newest one that the file server has.
static ResInfo::Ptr FreshConfigFile(std::string_view name, ResType type, int32_t version) {
  ResInfo::Ptr info = ConfigFile(name, type, version, true);
  info->nCacheflags = 0;
  info->SetLoadFromLocal(false);
  return info;
}

static int32_t ServerVersion() {
  return ResInfo::CaclVersion(VersionResource::m_iMainVersion, VersionResource::m_iPatchVersion);
}

// --- Loading, and what to do when a file does not arrive ---

void Launcher::Load(const ResInfo::Ptr& info, Step next) {
  ResourceManagerFactory::LoadResource(info, [this, next](Resource* resource) { (this->*next)(resource); });
}

void Launcher::LoadPack(std::string_view name, ResType type, int32_t version, eResLoadStage stage, Step next) {
  Load(ConfigFile(name, type, version), next);
  Show(stage);
}

bool Launcher::Lost(Resource* resource, Step step) {
  if (!resource || resource->m_bDownloadSucceed) return false;
  RetryDownload(resource, step);
  return true;
}

// Every file gets a second chance, from the file server's other address.
void Launcher::RetryDownload(Resource* resource, Step step) {
  bHasDownloadFailed = true;
  const ResInfo::Ptr info = resource->GetResInfo();
  const std::string name = info->strName.substr(0, info->strName.rfind('.'));
  DebugCustom::LogError(name + " Download Failed，Retry ? OR Check you network state ");
  if (resource->IsChangeBaseServer()) {
    m_retry = [this, info, step, lost = Ref(resource)] {
      if (lost) lost->DestroyResource(); // a new one begins at the first address again
      Load(info, step);
    };
    return ResourceManagerFactory::ShowDownloadWarning(*resource);
  }
  resource->ChangeServerBase();
  DebugCustom::LogError(name + " retry download ");
  Load(info, step);
  ResourceManagerFactory::UnLoadResource(resource); // the new request holds it
}

void Launcher::Retry() {
  if (const auto retry = std::exchange(m_retry, nullptr)) retry();
}

void Launcher::Show(eResLoadStage stage) const {
  if (m_game.SetLoadInfo) m_game.SetLoadInfo(stage);
}

void Launcher::LoadResDepend() const {
  if (m_game.GetFileEx) AssetDependenceResource::LoadResDepend(m_game.GetFileEx("ResDepend.xml"));
}

// --- Versions ---

void Launcher::OnLaunch() {
  DebugCustom::Log("dqlauncher: launcher version = 2");
  m_bDownload = Device::GetInstance().m_reachability == Reachability::Lan;
  m_hasFileList = DownLoadFileList::Instance().ReadFileList();
  StartLoadData_MainVersion();
}

void Launcher::StartLoadData_MainVersion() {
  if (m_nReLoadCnt >= kMaxMainVersionLoads) return;
  m_nReLoadCnt++;
  DebugCustom::Log("dqlauncher: start load mainversion");
  const ResInfo::Ptr info = ConfigFile(IP::m_strMainVerInfo, eRT_MainVersionInfo, IP::s_iVersion);
  info->SetLoadFromLocal(true);
  Load(info, &Launcher::OnMainVersionFileLoaded_First);
}

void Launcher::OnMainVersionFileLoaded_First(Resource* resource) {
  if (Lost(resource, &Launcher::OnMainVersionFileLoaded_First)) return;
  ReadLocalVersion();
  InitGameCfg::AddFileServerBasePathVersion(MainVersionResource::GetPackMainVersion());
  if (Settings::GetInstance().GetInt("VerPatch") != 0) { // a tester's switch
    IP::s_FileServerBasePath.pop_back();
    IP::s_FileServerBasePath += "Test/";
  }

  if (m_bDownload) {
    Load(FreshConfigFile(IP::m_strVersionsFile, eRT_VersionInfo, IP::s_iVersion), &Launcher::OnVersionFileLoaded);
    Show(eResLoadStage_Version);
  } else if (m_bPatchFinished) {
    OnVersionFileLoaded(nullptr);
  } else if (Device::GetInstance().m_reachability != Reachability::None) {
    DebugCustom::LogError("patch: 强制移动网络继续上次未完成的更新");
    m_bDownload = true;
    StartLoadData_MainVersion();
  } else {
    DebugCustom::LogError("patch: 提示网络不可用，必须完成上次的完整更新");
    m_retry = [this] {
      m_nReLoadCnt = 0;
      OnLaunch();
    };
    if (m_game.NoNetwork) m_game.NoNetwork();
  }
}

void Launcher::OnVersionFileLoaded(Resource* resource) {
  if (Lost(resource, &Launcher::OnVersionFileLoaded)) return;
  UpdateVersionInfo();
  DebugCustom::Log("patch: local version " + std::to_string(m_nLocalMainVersion) + "." +
                   std::to_string(m_nLocalPatchVersion) + ", server version " + std::to_string(ServerVersion()));
  LoadPack(IP::m_strPathchFileList, eRT_PatchVersionFileList, ServerVersion(), eResLoadStage_Patch,
           &Launcher::OnPatchFileListLoad);
}

void Launcher::UpdateVersionInfo() {
  const int32_t packMain = MainVersionResource::GetPackMainVersion();
  const int32_t packPatch = MainVersionResource::GetPackPatchVersion();
  if (m_nLocalMainVersion == 0 && m_nLocalPatchVersion == 0) {
    DebugCustom::Log("patch:本地没有版本号， 设置本地版本号");
    m_nLocalMainVersion = packMain;
    m_nLocalPatchVersion = packPatch;
  }
  if (!m_hasFileList && std::pair(m_nLocalMainVersion, m_nLocalPatchVersion) > std::pair(packMain, packPatch)) {
    DebugCustom::LogError("patch: the list of fetched files is gone, so they are fetched again");
    m_nLocalMainVersion = packMain;
    m_nLocalPatchVersion = packPatch;
  }
  if (std::pair(m_nLocalMainVersion, m_nLocalPatchVersion) < std::pair(packMain, packPatch)) {
    DebugCustom::Log("patch:小版本更新，删除之前的一些下载的文件记录，重新设置本地版本号");
    CleanCache();
    m_nLocalMainVersion = packMain;
    m_nLocalPatchVersion = packPatch;
  }
  if (!m_bDownload) { // what was fetched lies in the cache under the versions of that time
    VersionResource::m_iCsvVersion = Settings::GetInstance().GetInt(kPackVersion, IP::s_iVersion);
    VersionResource::m_iMainVersion = m_nLocalMainVersion;
    VersionResource::m_iPatchVersion = m_nLocalPatchVersion;
    return;
  }
  if (ResInfo::CaclVersion(m_nLocalMainVersion, m_nLocalPatchVersion) >= ServerVersion()) return;
  for (std::string_view file : {IP::s_IniPackFile, IP::s_ResInfoFile, IP::s_CsvPackFile, IP::s_XMLPackFile,
                                IP::s_uLuaPackFile, IP::m_strPathchFileList})
    DownLoadFileList::Instance().AddFile(file);
}

void Launcher::CleanCache() {
  DebugCustom::Log("launcher CleanCache");
  DebugCustom::Log(Web::GetInstance().ClearCache() ? "Succeed to Clean Cache" : "Failed to Clean Cache");
  DownLoadFileList::Instance().ClearFileList();
  DownLoadFileList::ClearPatchVersionFile();
}

void Launcher::ReadLocalVersion() {
  const auto text = PersistentFolder().Read(IP::m_strPersistVersionInfo);
  if (!text) return;
  for (std::string_view line : Split(*text, '\n')) {
    if (Trim(line).empty()) continue;
    const auto parts = Split(line, '=');
    const auto number = parts.size() == 2 ? ParseNumber<int32_t>(parts[1]) : std::nullopt;
    if (!number) {
      DebugCustom::LogError(std::string(IP::m_strPersistVersionInfo) + " read error");
      continue;
    }
    const std::string key = ToLower(Trim(parts[0]));
    if (key == "mainversion") m_nLocalMainVersion = *number;
    if (key == "patchversion") m_nLocalPatchVersion = *number;
    if (key == "patchfinished") m_bPatchFinished = *number != 0;
  }
}

// The version relies on the list of fetched files, so that gets onto the disk first.
void Launcher::WriteLocalVersion() const {
  if (!DownLoadFileList::Instance().Save()) return;
  PersistentFolder().WriteDurable(IP::m_strPersistVersionInfo,
                                  "MainVersion=" + std::to_string(m_nLocalMainVersion) +
                                      "\nPatchVersion=" + std::to_string(m_nLocalPatchVersion) +
                                      "\nPatchFinished=" + (m_bPatchFinished ? "1\n" : "0\n"));
}

// --- Lists and the catalogue ---

void Launcher::OnPatchFileListLoad(Resource* resource) {
  // Without downloads there is nothing to patch, and an older application may have no list at all.
  if (m_bDownload && Lost(resource, &Launcher::OnPatchFileListLoad)) return;
  if (m_bDownload)
    Load(FreshConfigFile(IP::s_strSingleFileCfgFile, eRT_SingleFileCfg, ServerVersion()), &Launcher::OnFileCfgLoaded);
  else if (SingleFileCfg::ReadFileCfg())
    OnFileCfgLoaded(nullptr);
  else
    Load(ConfigFile(IP::s_strSingleFileCfgFile, eRT_SingleFileCfg, IP::s_iVersion), &Launcher::OnFileCfgLoaded);
}

void Launcher::OnFileCfgLoaded(Resource* resource) {
  if (m_bDownload && Lost(resource, &Launcher::OnFileCfgLoaded)) return;
  LoadPack(IP::s_ResInfoFile, eRT_ResInfos, ServerVersion(), eResLoadStage_ResInfo, &Launcher::OnResInfoLoaded);
}

void Launcher::OnResInfoLoaded(Resource* resource) {
  if (Lost(resource, &Launcher::OnResInfoLoaded)) return;
  LoadPack(IP::s_XMLPackFile, eRT_XMLRes, ServerVersion(), eResLoadStage_XML, &Launcher::AutoPatchResource);
}

// --- The patch ---

void Launcher::AutoPatchResource(Resource* resource) {
  if (Lost(resource, &Launcher::AutoPatchResource)) return;
  LoadResDepend();
  DebugCustom::Log("launcher:start Patching...");
  m_totalPatchSize = GenerateDownloadFileList();
  m_bPatchFinished = !m_bDownload || m_downloadFileList.empty();
  if (m_bPatchFinished) return StartLoadNecessaryRes();

  if (m_game.SetLauncherInfoVisable) m_game.SetLauncherInfoVisable(true);
  WriteLocalVersion();
  m_iRequestDownloadedFileNum = m_downloadFileList.size();
  ShowPatch();
  UpdateDownload();
}

static std::string ResourceName(std::string_view path) {
  path.remove_prefix(path.find_last_of("/\\") + 1); // nothing when there is none: npos + 1 is 0
  return ToLower(path.substr(0, path.rfind('.')));
}

int64_t Launcher::GenerateDownloadFileList() {
  const int32_t packMain = MainVersionResource::GetPackMainVersion();
  const int32_t packPatch = MainVersionResource::GetPackPatchVersion();
  std::set<std::string> listed;
  int64_t total = 0;
  for (const VersionFileList& patch : PathchFileList::GetFileDictionary()) {
    if (patch.m_nMainVersion != packMain) continue;
    const int32_t version = ResInfo::CaclVersion(packMain, patch.m_nPatchVersion);
    for (const FileDetail& file : patch.m_listFileList) {
      const ResInfo::Ptr info = ResInfosResource::GetResInfo(ResourceName(file.strPath), true);
      if (!info || !ResourceManagerFactory::GetManager(info->iType)) {
        DebugCustom::Log(file.strPath + "not found download file in res records.");
        continue;
      }
      if (info->iType == eRT_Dependence) info->iVersion = std::max(info->iVersion, version);
      if (patch.m_nPatchVersion <= m_nLocalPatchVersion || patch.m_nPatchVersion <= packPatch) continue;
      info->nCacheflags = 2;
      info->SetLoadFromLocal(false);
      if (!listed.insert(info->strName).second) continue;
      m_downloadFileList.push_back(info->strName);
      if (!Web::GetInstance().IsCached(info->strUrl, info->iVersion)) total += info->iSize;
    }
  }
  return total;
}

void Launcher::ShowPatch() const {
  if (m_game.SetPatchInfo) m_game.SetPatchInfo(m_iDownloadedFileNum, m_iRequestDownloadedFileNum);
}

void Launcher::UpdateDownload() {
  const std::string name = m_downloadFileList.front();
  m_downloadFileList.pop_front();
  Load(ResInfosResource::GetResInfo(name), &Launcher::UpdateDownLoadStaute);
}

void Launcher::UpdateDownLoadStaute(Resource* resource) {
  if (Lost(resource, &Launcher::UpdateDownLoadStaute)) return;
  if (!m_downloadFileList.empty()) UpdateDownload();
  const ResInfo& info = *resource->GetResInfo();
  DebugCustom::Log("Patching Resource:" + resource->GetFullUrl());
  DownLoadFileList::Instance().AddFile(info.strName);
  DebugCustom::Log(info.strName + " FileSize " + std::to_string(info.iSize));
  m_patchedFileSize += info.iSize;
  if (m_totalPatchSize > 0)
    DebugCustom::Log("PatchPercent %" + std::to_string(m_patchedFileSize * 100 / m_totalPatchSize));
  ResourceManagerFactory::UnLoadResource(resource); // from now on it lies in the cache of downloads

  m_iDownloadedFileNum++;
  ShowPatch();
  if (m_iDownloadedFileNum < m_iRequestDownloadedFileNum) return;
  DebugCustom::Log("Patching Finished...");
  m_bPatchFinished = true;
  if (m_game.SetLauncherInfoVisable) m_game.SetLauncherInfoVisable(false);
  ResourceManagerFactory::DestroyAllUnloadedResourceAndGC();
  StartLoadNecessaryRes();
}

// --- The config packs ---

void Launcher::StartLoadNecessaryRes() {
  DebugCustom::Log("launcher: start Res Loading...");
  m_nLocalMainVersion = VersionResource::m_iMainVersion;
  m_nLocalPatchVersion = VersionResource::m_iPatchVersion;
  WriteLocalVersion();
  Settings::GetInstance().SetInt(kPackVersion, VersionResource::m_iCsvVersion);
  LoadPack(IP::s_CsvPackFile, eRT_CsvList, VersionResource::m_iCsvVersion, eResLoadStage_Csv, &Launcher::OnCsvLoaded);
}

void Launcher::LoadIni(bool fromPackage) {
  const ResInfo::Ptr info = ConfigFile(IP::s_IniPackFile, eRT_IniRes, VersionResource::m_iCsvVersion);
  info->SetLoadFromLocal(fromPackage);
  if (fromPackage) info->nCacheflags = 0;
  Load(info, &Launcher::OnIniLoaded);
}

void Launcher::OnCsvLoaded(Resource* resource) {
  if (Lost(resource, &Launcher::OnCsvLoaded)) return;
  GlobleConfig::m_bInitCsvOk = true;
  LoadIni(false); // the server's, even when nothing was patched
  Show(eResLoadStage_Ini);
}

void Launcher::OnIniLoaded(Resource* resource) {
  const bool fromPackage = resource->GetResInfo()->IsLoadFromLocal();
  if (!resource->m_bDownloadSucceed && resource->IsChangeBaseServer() && !fromPackage) {
    resource->DestroyResource(); // a new one takes its place, with the other address
    return LoadIni(true);
  }
  if (Lost(resource, &Launcher::OnIniLoaded)) return;
  LoadPack(IP::s_QuestPackFile, eRT_QuestRes, VersionResource::m_iCsvVersion, eResLoadStage_Quest,
           &Launcher::OnQuestLoaded);
}

void Launcher::OnQuestLoaded(Resource* resource) {
  if (Lost(resource, &Launcher::OnQuestLoaded)) return;
  LoadResDepend();
  LoadPack(IP::s_uLuaPackFile, eRT_uLuaRes, VersionResource::m_iCsvVersion, eResLoadStage_Cfg, &Launcher::OnuLuaLoaded);
}

void Launcher::OnuLuaLoaded(Resource* resource) {
  if (Lost(resource, &Launcher::OnuLuaLoaded)) return;
  GlobleConfig::m_bInitCsvOk = GlobleConfig::m_bInitResOk = true;
  Show(eResLoadStage_Other);
  if (m_game.LoadOthers) m_game.LoadOthers();
  if (bHasDownloadFailed) DebugCustom::LogError("下载失败后纠正成功进入游戏");
}

void Launcher::OnFinished() {
  DebugCustom::Log("Dqlauncher: Res Loading Finished");
  if (m_game.RunGame) m_game.RunGame();
}

} // namespace orvane
