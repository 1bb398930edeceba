// The managers of all resource types.
#include "engine/resources/resource_manager_factory.h"

#include "engine/core/debug_custom.h"
#include "engine/resources/res_infos_resource.h"
#include "platform/single_instance.h"

namespace orvane {

using Managers = std::vector<std::shared_ptr<ResourceManager>>; // in the order of registration

// Empty until the game sets it, so ShowDownloadWarning tests it before the call; the log line is
// written either way.
std::function<void(const std::string& name)> ResourceManagerFactory::m_showDownloadWarning;

// Walked over a copy wherever a callback may run, as that may end the client.
static Managers& Registered() { return SingleInstance<Managers>(); }

// GetManager stops at the first match, so a second manager of a type could not be reached and is
// not added. The order of these calls is also the order in which managers are updated and asked
// for finished resources.
void ResourceManagerFactory::RegManager(const ResourceKind& kind) {
  if (!GetManager(kind.type)) Registered().push_back(std::make_shared<ResourceManager>(kind));
}

ResourceManager* ResourceManagerFactory::GetManager(int32_t type) {
  for (const auto& manager : Registered())
    if (manager->GetType() == type) return manager.get();
  return nullptr;
}

Resource* ResourceManagerFactory::LoadResource(const ResInfo::Ptr& info, ResourceLoadedCallBack callback) {
  if (!info) return nullptr;
  if (ResourceManager* manager = GetManager(info->iType)) return manager->LoadResource(info, std::move(callback));
  // The entry exists but its type has no manager, as is also the case after UnLoadAll. The
  // callback is dropped uncalled.
  DebugCustom::LogError("not found right res type " + ResTypeName(info->iType));
  return nullptr;
}

Resource* ResourceManagerFactory::LoadResource(uint32_t id, ResourceLoadedCallBack callback) {
  return LoadResource(ResInfosResource::GetResInfo(id), std::move(callback));
}

Resource* ResourceManagerFactory::LoadResource(std::string_view name, ResourceLoadedCallBack callback) {
  return LoadResource(ResInfosResource::GetResInfo(name), std::move(callback));
}

void ResourceManagerFactory::UnLoadResource(Resource* resource) {
  // Found by the type in the resource's own entry. A null resource, or one whose manager UnLoadAll
  // has already dropped, is passed over.
  ResourceManager* manager = resource ? GetManager(resource->GetResInfo()->iType) : nullptr;
  if (manager) manager->UnLoadResource(resource);
}

void ResourceManagerFactory::UnLoadResource(const ResInfo::Ptr& info) {
  ResourceManager* manager = info ? GetManager(info->iType) : nullptr;
  if (manager) manager->UnLoadResource(info->nResID);
}

bool ResourceManagerFactory::IsLoaded(const ResInfo::Ptr& info) {
  const ResourceManager* manager = info ? GetManager(info->iType) : nullptr;
  return manager && manager->IsLoaded(info->nResID);
}

float ResourceManagerFactory::GetLoadingPercent(const ResInfo::Ptr& info) {
  const ResourceManager* manager = info ? GetManager(info->iType) : nullptr;
  if (!manager) return 0;
  // IsLoaded is asked first, so a loaded resource gives exactly 1 whatever its manager would say
  // of the download.
  return manager->IsLoaded(info->nResID) ? 1 : manager->GetLoadingPercent(info->nResID);
}

void ResourceManagerFactory::ShowDownloadWarning(const Resource& resource) {
  const std::string& name = resource.GetResInfo()->strName;
  DebugCustom::LogError("the start needs " + name);
  if (m_showDownloadWarning) m_showDownloadWarning(name);
}

void ResourceManagerFactory::SingletonUpdate(const FrameTime&) {
  // The copy shares ownership, so each manager outlives the loop even when a callback clears the
  // registered list.
  for (const Managers managers = Registered(); const auto& manager : managers) manager->Update();
}

void ResourceManagerFactory::AfterResLoadeAsyc() {
  // Stops at the first manager that reported something, so one call reports one resource at most.
  // Managers registered later wait while an earlier one still has finished resources.
  for (const Managers managers = Registered(); const auto& manager : managers)
    if (manager->IsLoadAsync() && manager->GameObjectCallBack()) return;
}

void ResourceManagerFactory::DestroyAllUnloadedResourceAndGC() {
  bool any = false;
  // The |= calls every manager even after one has answered true; a short-circuiting || would leave
  // the rest uncleared.
  for (const Managers managers = Registered(); const auto& manager : managers)
    any |= manager->DestroyAllUnloadedResource();
  if (any) GC();
}

void ResourceManagerFactory::GC() {
  // Nothing is left to collect: what nobody holds was freed with its last holder.
  DebugCustom::Log("Res GC");
}

void ResourceManagerFactory::UnLoadAll() {
  // The managers let go of their resources while they are still registered, so GetManager finds
  // them until the list is cleared.
  for (const auto& manager : Registered()) manager->UnLoadAll();
  Registered().clear();
}

std::string ResourceManagerFactory::PrintUnLoadResources() {
  std::string text;
  for (const auto& manager : Registered()) text += manager->PrintUnloadResources();
  return text;
}

} // namespace orvane
