// The entry of every load request and release, and the managers behind it.
#pragma once
#include "engine/core/singleton.h"
#include "engine/resources/resource_manager.h"

namespace orvane {

class ResourceManagerFactory {
public:
  static void RegManager(const ResourceKind& kind); // the first one of a type stays
  static ResourceManager* GetManager(int32_t type);

  // Null when there is no such entry in the catalogue, or nobody serves its type. Whoever requests a resource holds it
  // until it is released here; the callback comes in a later frame.
  static Resource* LoadResource(const ResInfo::Ptr& info, ResourceLoadedCallBack callback = {});
  static Resource* LoadResource(uint32_t id, ResourceLoadedCallBack callback = {});
  static Resource* LoadResource(std::string_view name, ResourceLoadedCallBack callback = {});
  static void UnLoadResource(Resource* resource);
  static void UnLoadResource(const ResInfo::Ptr& info);

  static bool IsLoaded(const ResInfo::Ptr& info);
  static float GetLoadingPercent(const ResInfo::Ptr& info); // 0 to 1

  static void SingletonUpdate(const FrameTime& time);
  static void AfterResLoadeAsyc(); // reports one resource of the types that ResourceAsync serves

  static void DestroyAllUnloadedResourceAndGC();
  static void GC();
  static void UnLoadAll(); // at the end: nothing is served any more
  static std::string PrintUnLoadResources();

  // The start cannot go on without this file. How the player is told is the game's.
  static void ShowDownloadWarning(const Resource& resource);
  static std::function<void(const std::string& name)> m_showDownloadWarning;
};

} // namespace orvane
