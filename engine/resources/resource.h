// One piece of content while it is in memory: fetched for one descriptor, read by its kind, held by its requesters.
#pragma once
#include "engine/resources/res_info.h"
#include "platform/archive.h"
#include "platform/object_template.h"
#include "platform/ref.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class Resource;

enum eResourceState : int32_t { eRS_Loading, eRS_Loaded, eRS_Failed };

// Called with the finished resource in whatever state it is.
using ResourceLoadedCallBack = std::function<void(Resource* resource)>;
using AssetPtr = std::shared_ptr<const Asset>;

// A completion that waits to be delivered.
struct DelegateResPair {
  ResourceLoadedCallBack m_callBackFun; // may be empty
  std::shared_ptr<Resource> m_resInfo;
};

// The resource layer shares it while it is queued, fetched or reported. Others keep a Ref: it reads as null once the
// resource was destroyed.
class Resource : public Referable {
public:
  explicit Resource(ResInfo::Ptr resInfo);
  ~Resource() override { ms_uTotalNums--; }
  Resource(const Resource&) = delete;
  Resource& operator=(const Resource&) = delete;

  const std::string& GetFullUrl() const { return m_strFullUrl; }
  const ResInfo::Ptr& GetResInfo() const { return m_resInfo; }
  bool IsLoaded() const { return m_eCurState == eRS_Loaded; }
  const char* StateName() const; // for the log
  int32_t GetRef() const { return m_iRef; }
  float GetDownLoadProcess() const { return m_fDownLoadProcess; }
  void SetDownLoadProcess(float part) { m_fDownLoadProcess = part; }
  ResLoadPriority GetResLoadPriority() const { return m_ResLoadPriority; }

  // What was loaded: the bundle's first asset while that is open, else the one taken out of it.
  AssetPtr GetAsset() const;
  const ObjectTemplate* GetTemplate(); // the same, read as an object; null when it is none
  SceneObject* Instantiate();          // a new object named "<name>(Clone)", or null

  void UnloadAssetBundle();     // what was taken out of it stays
  void UnloadParesedResource(); // the content lives on elsewhere: drops bundle and bytes

  // The file server has a second address, for when the first one fails.
  void ChangeServerBase();
  bool IsChangeBaseServer() const { return bChangedServerBase; }

  // The steps of a load. First the fetched content is taken...
  virtual void ReadSetResourceLocalRaw(); // from loose files
  virtual void ReadSetResource(const Archive::Ptr& bundle);
  virtual void ReadSetAsyncResource(const Archive::Ptr& bundle, const AssetPtr& asset);
  // ... then it is read; false when that cannot be done.
  virtual bool LoadResourceWhenDownloaded();
  virtual bool IsValildResource() const;
  virtual void DestroyResource(); // more than once does no harm
  bool IsDestroyed() const { return m_bDestroyed; }

  // Loose files take the place of bundles, read through a hook.
  static bool IsLoadLocalRes();
  using ReadSetLocalResource = std::function<AssetPtr(std::string_view path, AssetKind kind)>;
  static void SetReadSetLocalResourceCallBack(ReadSetLocalResource hook) { m_ReadSetLocalResource = std::move(hook); }
  static AssetPtr LoadAssetAtPath(std::string_view path, AssetKind kind);

  static inline uint32_t ms_uTotalNums = 0; // resources in memory
  static inline uint32_t ms_uTotalSize = 0; // bytes that they loaded

  // What the manager and the downloader note down.
  std::vector<ResourceLoadedCallBack> OnResLoadedCallBackInvoker; // for the end of this load
  eResourceState m_eCurState = eRS_Loading;
  int32_t m_iRef = 0;
  bool m_bQueued = false;                // waits for its fetch, or is being fetched
  bool m_bDownloadSucceed = false;       // the last fetch brought a bundle
  bool m_bWaitingDependResource = false; // for other bundles: neither fetched nor reported
  ResLoadPriority m_ResLoadPriority = eRLP_Normal;

protected:
  friend class ResourceManager;

  void DropContent(); // as if nothing had been fetched
  void CountSize(int64_t bytes);
  void TakeLooseAsset(std::string_view extension, AssetKind kind);
  virtual void OnTemplateRead(ObjectTemplate&) {} // may change it before objects are made of it

  ResInfo::Ptr m_resInfo;
  std::string m_strFullUrl;
  Archive::Ptr m_AssertBundle;
  AssetPtr m_LoadedAsset;
  AssetPtr m_ObjectNoPack;
  std::string m_byte; // of the single text in the bundle, for kinds that parse it
  bool m_bUnloadABAfterLoaded = true;
  bool m_bParesedResource = false;

private:
  void DropPool();

  static ReadSetLocalResource m_ReadSetLocalResource;

  std::optional<ObjectTemplate> m_template;
  AssetPtr m_templateAsset; // what it was read from
  float m_fDownLoadProcess = 0;
  double m_dueTime = 0; // when it goes, once it is loaded and released
  uint32_t m_countedSize = 0;
  bool bChangedServerBase = false;
  bool m_bDestroyed = false;
};

// A resource whose bundle holds one text and nothing else; it is read from the bytes.
class TextResource : public Resource {
public:
  using Resource::Resource;
  void ReadSetResourceLocalRaw() override;
  void ReadSetResource(const Archive::Ptr& bundle) override;

protected:
  virtual std::string_view LooseExtension() const { return ".bytes"; }

private:
  void TakeText(const AssetPtr& asset);
};

} // namespace orvane
