// The one fetch that runs, and the one that comes next.
#include "engine/resources/downloader.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/resources/asset_dependence.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"

namespace orvane {

static const float kSilence = 3; // seconds without a byte before a line in the log

// --- One fetch ---

void DownLoadHelper::InitNewDownLoad(Resource* resource) {
  m_res = resource;
  m_outcome = Running;
  failedCount = 0;
  if (Resource::IsLoadLocalRes()) {
    m_res->ReadSetResourceLocalRaw();
    m_outcome = Read;
    return;
  }
  if (GlobleConfig::m_bLogResource) DebugCustom::Log("do real Res Load  " + m_res->GetFullUrl());
  StartRoutine(DownLoad());
}

void DownLoadHelper::RestartDownLoad() {
  m_outcome = Running;
  StartRoutine(DownLoad());
}

Web::Request DownLoadHelper::StartRequest() const {
  const ResInfo& info = *m_res->GetResInfo();
  const bool kept = info.nCacheflags != 0 || info.iType == eRT_Dependence;
  Web& web = Web::GetInstance();
  return kept ? web.GetCached(m_res->GetFullUrl(), info.iVersion) : web.Get(m_res->GetFullUrl());
}

Archive::Ptr DownLoadHelper::OpenBody() {
  const std::string& url = m_res->GetFullUrl();
  if (!m_www->Error().empty()) {
    DebugCustom::LogError(m_www->Error() + " " + url);
    return nullptr;
  }
  const int32_t version = m_res->GetResInfo()->iVersion;
  const auto bundle = Archive::OpenBytes(url + " " + std::to_string(version), m_www->TakeBody());
  if (bundle && bundle->IsWhole()) return bundle;
  Web::GetInstance().DropCached(url, version); // or it would come back from there for ever
  return nullptr;
}

Routine DownLoadHelper::DownLoad() {
  m_fCountTime = 0;
  Archive::Ptr bundle;
  if (m_res->GetFullUrl().find("file://") != std::string::npos) {
    co_await NextFrame();
    // The application's own files lie in its folder, whatever the address in front of the path says.
    bundle = Archive::OpenFile(ApplicationFolder().Path(m_res->GetResInfo()->Path()));
  } else {
    m_www = StartRequest();
    m_received = 0;
    co_await Until([this] { return m_www->Done(); });
    bundle = OpenBody();
    m_www = nullptr;
  }
  if (!bundle) {
    Lose();
    co_return;
  }

  m_silence = 0;
  m_res->m_bDownloadSucceed = true;
  const ResInfo& info = *m_res->GetResInfo();
  if (info.m_bAsyncLoadAsset) co_await NextFrame();
  if (m_res->IsDestroyed())
    bundle->Close(true);
  else if (info.m_bAsyncLoadAsset)
    m_res->ReadSetAsyncResource(bundle, bundle->Load(info.strName));
  else
    m_res->ReadSetResource(bundle);
  m_outcome = Read;
}

void DownLoadHelper::Lose() {
  const std::string& url = m_res->GetFullUrl();
  if (failedCount < nMaxTry) {
    const std::string count = std::to_string(failedCount++);
    DebugCustom::LogWarning("please try " + count + "times, www is down loss data " + url);
    m_outcome = Retry;
    return;
  }
  DebugCustom::LogError("down fail : " + url);
  m_res->m_bDownloadSucceed = false;
  m_outcome = Failed;
}

void DownLoadHelper::OnFrame() {
  if (!m_www || m_www->Done()) return;
  m_res->SetDownLoadProcess(m_www->Progress());
  const int64_t received = m_www->Received();
  m_silence = received > m_received ? 0 : m_silence + Clock::GetInstance().RealDelta();
  m_received = received;
  m_fCountTime += Clock::GetInstance().Delta();
  if (m_fCountTime <= kSilence) return;
  m_fCountTime = 0;
  if (m_www->Progress() <= 0) DebugCustom::Log("www Download Timeout " + m_res->GetFullUrl());
}

// --- Whose turn it is ---

DownLoadHelperManager& DownLoadHelperManager::GetInstance() { return SingleInstance<DownLoadHelperManager>(); }

DownLoadHelperManager::DownLoadHelperManager() : Singleton(true) {
  SceneObject* object = SceneObject::Create("DuneQuillHelper");
  dh = object->AddComponent<DownLoadHelper>();
  object->SetActive(false);
  m_helperGO = object;
}

bool DownLoadHelperManager::HelpMe(const std::shared_ptr<Resource>& resource, HelpEnd whenFinished) {
  if (m_curDownLoadRes) {
    if (!m_nextDownLoadRes || m_nextDownLoadRes->GetResLoadPriority() < resource->GetResLoadPriority())
      m_nextDownLoadRes = resource;
    m_bNextOffered |= m_nextDownLoadRes == resource;
    return false;
  }
  if (m_nextDownLoadRes && m_nextDownLoadRes != resource) return false;

  m_curDownLoadRes = resource;
  m_nextDownLoadRes = nullptr;
  m_WhenDownLoadFinished = std::move(whenFinished);
  m_helperGO->SetActive(true);
  dh->InitNewDownLoad(resource.get());
  return true;
}

void DownLoadHelperManager::Finish(bool tell) {
  const auto resource = std::exchange(m_curDownLoadRes, nullptr);
  const auto whenFinished = std::exchange(m_WhenDownLoadFinished, nullptr);
  resource->m_bQueued = false;
  if (resource->IsDestroyed()) return; // and its manager maybe too
  if (tell) return whenFinished(resource);
  GlobleConfig::DownLoadFailed(true);
  resource->m_eCurState = eRS_Failed; // whoever waits for it can see that, and goes on without it
  AssetDependenceResource::SetFlagWhenDependResourceLoaded();
}

void DownLoadHelperManager::SingletonBeforeUpdate(const FrameTime&) {
  // Its manager may have stopped offering it: it waits for other bundles again, or is gone.
  if (!m_bNextOffered) m_nextDownLoadRes = nullptr;
  m_bNextOffered = false;
  if (!m_curDownLoadRes) return m_helperGO->SetActive(false);

  switch (dh->GetOutcome()) {
  case DownLoadHelper::Running: break;
  case DownLoadHelper::Retry: dh->RestartDownLoad(); break;
  case DownLoadHelper::Read: Finish(true); break;
  // During start-up whoever asked hears of it and can act; later only a flag says so.
  case DownLoadHelper::Failed: Finish(GlobleConfig::m_bLauncher); break;
  }
}

} // namespace orvane
