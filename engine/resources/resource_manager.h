// Owns the resources of one type: makes them on the first request, counts who holds them, feeds them to the downloader,
// reports them when they are done, and keeps released ones for a while.
#pragma once
#include "engine/core/ordered_map.h"
#include "engine/resources/resource.h"

#include <deque>
#include <set>
#include <utility>

namespace orvane {

// All that one type's manager does in its own way.
struct ResourceKind {
  ResType type;
  const char* manager;  // its name, for the log
  float cacheTime = 30; // seconds that a released resource is kept
  bool canUnload = true;
  bool loadAsync = false;              // reported by ResourceAsync
  ResLoadPriority priority = eRLP_Max; // eRLP_Max takes that of the descriptor
  std::shared_ptr<Resource> (*create)(ResInfo::Ptr info);
};

template <class T> std::shared_ptr<Resource> CreateResource(ResInfo::Ptr info) {
  return std::make_shared<T>(std::move(info));
}

class ResourceManager {
public:
  explicit ResourceManager(const ResourceKind& kind) : m_kind(kind) {}

  // The resource, held once more. The callback comes in a later frame.
  Resource* LoadResource(const ResInfo::Ptr& info, ResourceLoadedCallBack callback);
  Resource* GetResource(const ResInfo& info);          // held once more; null when there is none
  Resource* GetResourceRef(const ResInfo& info) const; // not held
  bool UnLoadResource(Resource* resource);             // one hold less
  bool UnLoadResource(uint32_t id);
  void DestroyResource(const ResInfo& info); // one hold less, of a bundle that needed it; the last one ends it at once

  int32_t GetRef(uint32_t id) const;
  float GetLoadingPercent(uint32_t id) const;
  bool IsLoaded(uint32_t id) const;
  ResType GetType() const { return m_kind.type; }
  bool IsLoadAsync() const { return m_kind.loadAsync; }
  void SetCacheTime(float seconds) { m_kind.cacheTime = seconds; }

  void Update();
  bool GameObjectCallBack(); // reports one finished resource; false when there was none
  void OnDownLoadFinished(const std::shared_ptr<Resource>& resource);

  void UnLoadAll();
  bool DestroyAllUnloadedResource(); // false when there were none
  std::string PrintUnloadResources() const;
  std::string PrintResources() const;

private:
  using Resources = OrderedMap<uint32_t, std::shared_ptr<Resource>>;

  std::shared_ptr<Resource> Find(uint32_t id) const;
  std::shared_ptr<Resource> Hold(uint32_t id);
  std::shared_ptr<Resource> Create(const ResInfo::Ptr& info);
  void OfferDownload();
  void Report(const std::shared_ptr<Resource>& resource);
  void Age(Resource& resource);
  void Forget(uint32_t id);
  void DestroyAged();
  void DestroyUnloaded(uint32_t id);

  ResourceKind m_kind;
  Resources m_mapResource;                       // held or loading
  Resources m_mapUnLoad;                         // released
  std::set<std::pair<double, uint32_t>> m_aging; // when each loaded one among them goes, the next first
  std::deque<std::shared_ptr<Resource>> m_RequireDownLoader;
  std::deque<DelegateResPair> m_resDownLoadFinished;
};

} // namespace orvane
