// The life of one resource: where it comes from, what is taken out of its bundle, and its end.
#include "engine/resources/resource.h"

#include "engine/config/globle_config.h"
#include "engine/config/globle_config_ip.h"
#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "engine/core/string_helper.h"
#include "engine/core/text.h"
#include "engine/resources/asset_dependence.h"
#include "platform/scene_object.h"

namespace orvane {

Resource::ReadSetLocalResource Resource::m_ReadSetLocalResource;

// --- Where it comes from ---

static std::string FullUrl(const ResInfo& info) {
  if (Resource::IsLoadLocalRes()) return ReplaceAll(info.strUrl, kBundleExtension, kTemplateExtension);
  if (info.m_bLoadFromLcoal && info.nCacheflags == 0) return GlobleConfig::GetPlatformLoadPath() + info.Path();
  if (!info.bNeedAppendURL) return info.strUrl;
  return GlobleConfig_IP::s_FileServerBasePath + info.Path();
}

Resource::Resource(ResInfo::Ptr resInfo) : m_resInfo(std::move(resInfo)) {
  ms_uTotalNums++;
  m_resInfo->strUrl = StringHelper::ConvFileName(m_resInfo->strUrl);
  m_strFullUrl = FullUrl(*m_resInfo);
}

void Resource::ChangeServerBase() {
  bChangedServerBase = true;
  const std::string& first = GlobleConfig_IP::s_FileServer; // empty when the server has only one
  if (!first.empty() && m_strFullUrl.starts_with(first))
    m_strFullUrl.replace(0, first.size(), GlobleConfig_IP::s_FileServerIP);
}

const char* Resource::StateName() const {
  static const char* const names[] = {"eRS_Loading", "eRS_Loaded", "eRS_Failed"};
  return names[m_eCurState];
}

// --- What is taken out of it ---

void Resource::CountSize(int64_t bytes) {
  const uint32_t size = Saturate<uint32_t>(bytes);
  m_countedSize += size;
  ms_uTotalSize += size;
}

void Resource::ReadSetResource(const Archive::Ptr& bundle) {
  m_AssertBundle = bundle;
  if (m_resInfo->iType != eRT_Dependence) m_LoadedAsset = bundle->Load(m_resInfo->strName);
  CountSize(m_resInfo->iSize);
}

void Resource::ReadSetAsyncResource(const Archive::Ptr& bundle, const AssetPtr& asset) {
  if (asset && asset->kind == AssetKind::Template) m_LoadedAsset = asset;
  if (m_resInfo->iType != eRT_Dependence) bundle->Close(true);
  CountSize(m_resInfo->iSize);
}

bool Resource::LoadResourceWhenDownloaded() {
  const bool there = IsLoadLocalRes() ? m_ObjectNoPack != nullptr : m_AssertBundle || m_LoadedAsset;
  if (m_resInfo->iType != eRT_Dependence) UnloadAssetBundle();
  return there;
}

bool Resource::IsValildResource() const {
  if (m_bParesedResource) return true;
  return IsLoadLocalRes() ? m_ObjectNoPack != nullptr : !m_byte.empty() || m_AssertBundle || m_LoadedAsset;
}

void Resource::UnloadAssetBundle() {
  if (m_AssertBundle) m_AssertBundle->Close(true);
  m_AssertBundle = nullptr;
}

void Resource::UnloadParesedResource() {
  if (!m_bUnloadABAfterLoaded) return;
  UnloadAssetBundle();
  m_bParesedResource = true;
  m_LoadedAsset = nullptr;
  m_byte = std::string(); // "= {}" would keep the memory
}

// --- Loose files ---

bool Resource::IsLoadLocalRes() { return GlobleConfig::IsLoadRawResource(); }

AssetPtr Resource::LoadAssetAtPath(std::string_view path, AssetKind kind) {
  return m_ReadSetLocalResource ? m_ReadSetLocalResource(path, kind) : nullptr;
}

void Resource::TakeLooseAsset(std::string_view extension, AssetKind kind) {
  const std::string path = "Assets/" + ReplaceAll(m_strFullUrl, kTemplateExtension, extension);
  m_ObjectNoPack = LoadAssetAtPath(path, kind);
  if (!m_ObjectNoPack) DebugCustom::LogError("failed to load " + path);
}

void Resource::ReadSetResourceLocalRaw() {
  TakeLooseAsset(kTemplateExtension, AssetKind::Template);
  CountSize(m_resInfo->iSize);
}

// --- Objects made of it ---

AssetPtr Resource::GetAsset() const {
  if (IsLoadLocalRes()) return m_ObjectNoPack;
  if (m_AssertBundle && !m_AssertBundle->FileNames().empty())
    return m_AssertBundle->Load(m_AssertBundle->FileNames().front());
  return m_LoadedAsset;
}

const ObjectTemplate* Resource::GetTemplate() {
  const AssetPtr asset = GetAsset();
  if (!asset || asset->kind != AssetKind::Template) return nullptr;
  if (asset != m_templateAsset) {
    m_template = ParseTemplate(asset->data);
    if (m_template) OnTemplateRead(*m_template);
    m_templateAsset = asset;
  }
  return m_template ? &*m_template : nullptr;
}

SceneObject* Resource::Instantiate() {
  const ObjectTemplate* object = GetTemplate();
  if (!object) {
    if (IsLoadLocalRes()) DebugCustom::LogWarning("failed to  instantiate " + m_resInfo->strUrl);
    return nullptr;
  }
  if (m_resInfo->m_CacheInfo && (!IsLoadLocalRes() || GlobleConfig::m_bOptimzieLoad))
    return m_resInfo->m_CacheInfo->Instantiate(*object);
  SceneObject* copy = BuildTemplate(*object);
  copy->SetName(copy->Name() + "(Clone)");
  return copy;
}

// --- Its end ---

void Resource::DropPool() {
  std::shared_ptr<CachInfo>& pool = m_resInfo->m_CacheInfo;
  if (pool && pool->DestroyPool()) pool = nullptr;
}

void Resource::DropContent() {
  if (m_AssertBundle || m_LoadedAsset || m_ObjectNoPack) DropPool();
  if (m_AssertBundle) m_AssertBundle->Close(false);
  m_AssertBundle = nullptr;
  m_LoadedAsset = m_ObjectNoPack = m_templateAsset = nullptr;
  m_template.reset();
  m_byte = std::string(); // "= {}" would keep the memory
  m_bParesedResource = false;
}

void Resource::DestroyResource() {
  if (m_bDestroyed) return;
  m_bDestroyed = true;
  DropRefs();
  if (GlobleConfig::m_bLogResource) DebugCustom::LogError("DestroyResource  " + m_resInfo->strUrl);
  ms_uTotalSize -= m_countedSize;
  if (const auto cookData = std::move(m_resInfo->m_cookData)) cookData->UnloadResource();
  if (!IsLoadLocalRes()) AssetDependenceResource::DestroyResource(*this);
  DropContent();
  OnResLoadedCallBackInvoker.clear();
}

// --- Texts ---

void TextResource::TakeText(const AssetPtr& asset) {
  if (!asset || asset->kind != AssetKind::Text) return;
  m_byte = asset->data;
  CountSize(static_cast<int64_t>(m_byte.size()));
}

void TextResource::ReadSetResource(const Archive::Ptr& bundle) {
  m_AssertBundle = bundle;
  if (bundle->FileNames().size() == 1) TakeText(bundle->Load(bundle->FileNames().front()));
}

void TextResource::ReadSetResourceLocalRaw() {
  TakeLooseAsset(LooseExtension(), AssetKind::Text);
  TakeText(m_ObjectNoPack);
}

} // namespace orvane
