// The way of a resource through its manager.
#include "engine/resources/resource_manager.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/string_helper.h"
#include "engine/core/text.h"
#include "engine/resources/asset_dependence.h"
#include "engine/resources/downloader.h"
#include "engine/resources/resource_manager_factory.h"
#include "platform/clock.h"

namespace orvane {

static void Trace(std::string_view what, const Resource& resource) {
  if (GlobleConfig::m_bLogResource) DebugCustom::Log(std::string(what) + resource.GetFullUrl());
}

// --- Requests ---

std::shared_ptr<Resource> ResourceManager::Find(uint32_t id) const {
  for (const Resources* resources : {&m_mapResource, &m_mapUnLoad})
    if (const auto* found = resources->Find(id); found && !(*found)->IsDestroyed()) return *found;
  return nullptr;
}

// Takes it back from the released ones.
std::shared_ptr<Resource> ResourceManager::Hold(uint32_t id) {
  auto resource = Find(id);
  Forget(id);
  if (!resource) return nullptr;
  m_mapResource[id] = resource;
  resource->m_iRef++;
  return resource;
}

Resource* ResourceManager::GetResource(const ResInfo& info) { return Hold(info.nResID).get(); }

Resource* ResourceManager::GetResourceRef(const ResInfo& info) const { return Find(info.nResID).get(); }

std::shared_ptr<Resource> ResourceManager::Create(const ResInfo::Ptr& info) {
  auto resource = m_kind.create(info);
  resource->m_ResLoadPriority = m_kind.priority == eRLP_Max ? info->resLoadPriority : m_kind.priority;
  resource->m_iRef = 1;
  m_mapResource[info->nResID] = resource;
  return resource;
}

Resource* ResourceManager::LoadResource(const ResInfo::Ptr& info, ResourceLoadedCallBack callback) {
  if (!info) return nullptr;
  info->strName = ToLower(info->strName);
  info->strUrl = StringHelper::ConvFileName(info->strUrl);
  if (info->iType != eRT_Dependence && GlobleConfig::m_bLogResDepend)
    DebugCustom::LogWarning("try request load resource " + GlobleConfig::GetPlatformLoadPath() + info->strUrl);
  const bool waits = AssetDependenceResource::LoadBundleDependence_Local(info->strUrl);
  if (GlobleConfig::m_bLogResource) DebugCustom::Log("Request LoadResource " + info->strUrl);

  auto resource = Hold(info->nResID);
  if (!resource) resource = Create(info);
  resource->m_bWaitingDependResource = waits;
  if (resource->IsLoaded()) {
    m_resDownLoadFinished.push_back({std::move(callback), resource});
    return resource.get();
  }
  if (resource->m_eCurState == eRS_Failed) resource->m_resInfo = info;
  if (callback) resource->OnResLoadedCallBackInvoker.push_back(std::move(callback));
  if (std::exchange(resource->m_bQueued, true)) return resource.get();
  m_RequireDownLoader.push_back(resource); // also when its last fetch brought nothing
  resource->m_eCurState = eRS_Loading;
  return resource.get();
}

// --- Releases ---

bool ResourceManager::UnLoadResource(Resource* resource) {
  if (!resource) return false;
  Trace("Try UnLoadResource ", *resource);
  if (resource->m_iRef-- != 1 || !m_kind.canUnload) return true;
  const uint32_t id = resource->GetResInfo()->nResID;
  const auto* held = m_mapResource.Find(id);
  if (!held || held->get() != resource) return true;
  m_mapUnLoad[id] = *held;
  m_mapResource.Remove(id);
  Trace("Push to Resource UnLoad queue ", *resource);
  Age(*resource);
  return true;
}

bool ResourceManager::UnLoadResource(uint32_t id) {
  const auto* held = m_mapResource.Find(id);
  return held && UnLoadResource(held->get());
}

void ResourceManager::DestroyResource(const ResInfo& info) {
  const auto* held = m_mapResource.Find(info.nResID);
  if (!held) return;
  const auto resource = *held;
  if (resource->m_iRef-- != 1 || !m_kind.canUnload) return;
  m_mapResource.Remove(info.nResID);
  resource->DestroyResource();
}

// The time runs from the moment when the resource is both loaded and released.
void ResourceManager::Age(Resource& resource) {
  const uint32_t id = resource.GetResInfo()->nResID;
  if (!resource.IsLoaded() || !m_mapUnLoad.Contains(id)) return;
  resource.m_dueTime = Clock::GetInstance().ExactTime() + m_kind.cacheTime;
  m_aging.emplace(resource.m_dueTime, id);
}

void ResourceManager::Forget(uint32_t id) {
  const auto* released = m_mapUnLoad.Find(id);
  if (!released) return;
  m_aging.erase({(*released)->m_dueTime, id});
  m_mapUnLoad.Remove(id);
}

void ResourceManager::DestroyUnloaded(uint32_t id) {
  const auto resource = *m_mapUnLoad.Find(id);
  if (GlobleConfig::m_bLogResource) DebugCustom::LogError("do resource unload " + resource->GetFullUrl());
  Forget(id);
  resource->DestroyResource();
}

void ResourceManager::DestroyAged() {
  const double now = Clock::GetInstance().ExactTime();
  while (!m_aging.empty() && m_aging.begin()->first < now) DestroyUnloaded(m_aging.begin()->second);
}

bool ResourceManager::DestroyAllUnloadedResource() {
  if (m_mapUnLoad.empty()) return false;
  std::vector<uint32_t> loaded;
  for (const auto& [id, resource] : m_mapUnLoad) {
    if (resource->IsLoaded())
      loaded.push_back(id);
    else
      DebugCustom::Log(resource->GetFullUrl() + " " + resource->StateName());
  }
  for (uint32_t id : loaded) DestroyUnloaded(id);
  return true;
}

void ResourceManager::UnLoadAll() {
  for (Resources* resources : {&m_mapResource, &m_mapUnLoad})
    for (const auto all = std::exchange(*resources, {}); const auto& [id, resource] : all) resource->DestroyResource();
  m_aging.clear();
  m_RequireDownLoader.clear();
  m_resDownLoadFinished.clear();
  DebugCustom::Log(std::string(m_kind.manager) + "---剩余资源数量---:" + std::to_string(m_mapResource.size()));
}

// --- Each frame ---

void ResourceManager::OfferDownload() {
  while (!m_RequireDownLoader.empty() && m_RequireDownLoader.front()->IsDestroyed()) m_RequireDownLoader.pop_front();
  if (m_RequireDownLoader.empty() || m_RequireDownLoader.front()->m_bWaitingDependResource) return;
  const auto finished = [this](const std::shared_ptr<Resource>& resource) { OnDownLoadFinished(resource); };
  if (DownLoadHelperManager::GetInstance().HelpMe(m_RequireDownLoader.front(), finished))
    m_RequireDownLoader.pop_front();
}

void ResourceManager::Update() {
  OfferDownload();
  if (!m_kind.loadAsync) GameObjectCallBack();
  if (m_kind.canUnload) DestroyAged();
}

bool ResourceManager::GameObjectCallBack() {
  std::erase_if(m_resDownLoadFinished, [](const DelegateResPair& pair) { return pair.m_resInfo->IsDestroyed(); });
  if (!m_resDownLoadFinished.empty()) AssetDependenceResource::SetFlagWhenDependResourceLoaded();
  for (size_t i = 0; i < m_resDownLoadFinished.size(); i++) {
    const Resource& resource = *m_resDownLoadFinished[i].m_resInfo;
    if (resource.m_bDownloadSucceed && resource.m_bWaitingDependResource) continue; // others may go first
    const DelegateResPair pair = std::move(m_resDownLoadFinished[i]);
    m_resDownLoadFinished.erase(m_resDownLoadFinished.begin() + static_cast<ptrdiff_t>(i));
    if (!pair.m_callBackFun) return true;
    if (GlobleConfig::m_bLogResDepend) DebugCustom::LogError("Res Loaded Callback " + pair.m_resInfo->GetFullUrl());
    pair.m_callBackFun(pair.m_resInfo.get());
    return true;
  }
  return false;
}

// --- The end of a fetch ---

// Sets the state and queues the callbacks of this load.
void ResourceManager::Report(const std::shared_ptr<Resource>& resource) {
  const bool valid = resource->IsValildResource();
  const bool fetchOnly = resource->GetResInfo()->bOnlyDownload;
  const bool notGiven = GlobleConfig::IsLoadResourceFromHttp() && !resource->m_bDownloadSucceed;
  resource->m_eCurState = valid && !fetchOnly ? eRS_Loaded : eRS_Failed;
  Age(*resource);
  auto& waiting = resource->OnResLoadedCallBackInvoker;
  if (waiting.empty() || !(valid || fetchOnly || notGiven))
    return DebugCustom::LogError(resource->GetFullUrl() + " failed to load State:" + resource->StateName());
  for (auto& callback : std::exchange(waiting, {})) m_resDownLoadFinished.push_back({std::move(callback), resource});
}

void ResourceManager::OnDownLoadFinished(const std::shared_ptr<Resource>& resource) {
  if (resource->IsDestroyed()) return;
  const bool fetchOnly = resource->GetResInfo()->bOnlyDownload;
  const bool fromServer = GlobleConfig::IsLoadResourceFromHttp();
  const bool read = resource->LoadResourceWhenDownloaded();
  const bool lost = !fetchOnly && !(read && resource->IsValildResource());
  const bool isNeeded = resource->GetResInfo()->iType != eRT_Sound; // the game can be silent
  const bool stopsStart = lost && isNeeded && GlobleConfig::m_bLauncher;
  if (lost) resource->DropContent();
  if (lost && fromServer) Web::GetInstance().DropCached(resource->GetFullUrl(), resource->GetResInfo()->iVersion);
  if (stopsStart) resource->m_bDownloadSucceed = false; // what cannot be read counts as not given

  if (read || fetchOnly || (fromServer && !resource->m_bDownloadSucceed))
    Report(resource);
  else
    resource->m_eCurState = eRS_Failed;
  if (lost && GlobleConfig::m_bLogResource)
    DebugCustom::LogError("OnDownLoadFinished failed load " + resource->GetFullUrl());
  if (stopsStart && !fromServer) ResourceManagerFactory::ShowDownloadWarning(*resource);
}

// --- For the log ---

static std::string Print(const OrderedMap<uint32_t, std::shared_ptr<Resource>>& resources) {
  OrderedMap<std::string, int> counts;
  for (const auto& [id, resource] : resources)
    if (const std::string& name = resource->GetResInfo()->strName; !name.empty()) counts[name]++;
  std::string text;
  for (const auto& [name, count] : counts) text += (text.empty() ? "" : ",") + name + ":" + std::to_string(count);
  return text;
}

std::string ResourceManager::PrintUnloadResources() const { return Print(m_mapUnLoad); }
std::string ResourceManager::PrintResources() const { return Print(m_mapResource); }

int32_t ResourceManager::GetRef(uint32_t id) const {
  const auto resource = Find(id);
  return resource ? resource->m_iRef : 0;
}

float ResourceManager::GetLoadingPercent(uint32_t id) const {
  const auto resource = Find(id);
  return resource ? resource->GetDownLoadProcess() : 0;
}

bool ResourceManager::IsLoaded(uint32_t id) const {
  const auto resource = Find(id);
  return resource && resource->IsLoaded();
}

} // namespace orvane
