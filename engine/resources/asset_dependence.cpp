// Which bundles need which others, and who waits for them.
#include "engine/resources/asset_dependence.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/core/xml.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/resources/resource_manager_factory.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <unordered_map>

namespace orvane {

namespace {
// Keeps a graph of which bundle needs which others and holds a bundle back until those have come.
// LoadResDepend fills the graph once from XML, registers a descriptor for each needed bundle and
// has Settle cut circles. After that, a bundle's direct needs are requested and its path is noted
// when something is missing; a later pass over the noted paths clears the waiting flag of those
// that are complete. The functions share one Dependences object, whose keys are lower-case paths
// without "assets/".
struct Dependences {
  std::unordered_map<std::string, std::vector<std::string>> m_resDepRecord; // bundle path to names of resources
  std::vector<std::string> m_lstRequest;                                    // paths of the bundles that wait
};
} // namespace

static const int kDeepest = 32; // bundles that need each other in a row

static Dependences& AllBundles() { return SingleInstance<Dependences>(); }

// Looks up with find, since operator[] would add an empty entry and LoadResDepend takes a map with
// entries as already read. The empty list is static because a reference to it is returned.
static const std::vector<std::string>& NeededBy(const std::string& path) {
  static const std::vector<std::string> nothing;
  const auto found = AllBundles().m_resDepRecord.find(path);
  return found == AllBundles().m_resDepRecord.end() ? nothing : found->second;
}

// "model/hero.big.ab" gives "hero.big": only the last dot counts, and a name without one stays
// whole.
static std::string BaseName(std::string_view path) {
  path.remove_prefix(path.rfind('/') + 1); // nothing when there is none: npos + 1 is 0
  return std::string(path.substr(0, path.rfind('.')));
}

// --- Reading ---

static std::optional<std::string> BundlePath(const XMLElement& element) {
  const std::string* path = element.Attribute("Path");
  if (!path) return std::nullopt;
  return ReplaceAll(ToLower(*path), "assets/", "");
}

static bool ReadDependence(const XMLElement& element, std::vector<std::string>& names) {
  const auto path = BundlePath(element);
  const std::string* fakePath = element.Attribute("FakePath");
  const std::string* size = element.Attribute("Size");
  // Size must be a number but is not stored. Checking before anything is registered means a
  // damaged entry leaves nothing behind.
  if (!path || !size || !ParseNumber<int32_t>(*size)) return false;

  auto info = std::make_shared<ResInfo>();
  info->iType = eRT_Dependence;
  info->strUrl = *path;
  info->strName = BaseName(*path);
  if (fakePath) info->strFakeUrl = *fakePath;
  ResInfosResource::AddDependResInfo(info);
  names.push_back(info->strName);
  return true;
}

// How many bundles hang below this one in a row. A dependence that leads back to a bundle above it, or too deep, would
// never be done loading and is left out.
static int Settle(const std::string& path, int level, std::unordered_map<std::string, int>& depths) {
  const auto bundle = AllBundles().m_resDepRecord.find(path);
  if (bundle == AllBundles().m_resDepRecord.end()) return 0;
  if (level == kDeepest) return kDeepest;
  // The placeholder catches circles. If A needs B and B needs A, settling A meets B, which finds A
  // at 32; 1 + 32 = 33 is too deep, so B loses A and gets depth 0, while A keeps B and gets depth
  // 1.
  const auto [depth, isNew] = depths.emplace(path, kDeepest); // until it is known
  if (!isNew) return depth->second;

  int deepest = 0;
  // A circle back to this path returns at the placeholder, so no nested call changes this list
  // while it is being walked.
  std::erase_if(bundle->second, [&](const std::string& name) {
    const ResInfo::Ptr info = ResInfosResource::GetResInfo(name);
    const int below = info ? 1 + Settle(info->strUrl, level + 1, depths) : 0;
    if (below > kDeepest) DebugCustom::LogError("bundles need each other in a circle: " + path + " " + name);
    if (below <= kDeepest) deepest = std::max(deepest, below);
    return below > kDeepest;
  });
  // Written by key, because the nested calls may have added to depths, and a rehash makes the
  // iterator from emplace invalid.
  return depths[path] = deepest;
}

void AssetDependenceResource::LoadResDepend(std::string_view text) {
  auto& bundles = AllBundles().m_resDepRecord;
  if (Resource::IsLoadLocalRes() || !bundles.empty()) return;
  const auto root = XML::Read(text);
  if (!root || root->Tag != "ResDependence") return;

  for (const XMLElement& bundle : root->Children) {
    const auto path = BundlePath(bundle);
    if (!path || bundles.contains(*path)) {
      DebugCustom::LogError("ResDepend.xml: bundle without a path, or listed twice: " + path.value_or(""));
      continue;
    }
    std::vector<std::string>& names = bundles[*path];
    for (const XMLElement& dependence : bundle.Children) {
      // A damaged entry ends the list of this bundle only; names read before it stay, and the next
      // bundle is read as usual.
      if (ReadDependence(dependence, names)) continue;
      DebugCustom::LogError("ResDepend.xml: damaged entry of " + *path);
      break;
    }
  }
  // Settling waits until all bundles are read, since a bundle may need one listed further down. It
  // changes the lists but adds no keys, so the loop over the map stays valid.
  std::unordered_map<std::string, int> depths;
  for (const auto& [path, names] : bundles) Settle(path, 0, depths);
}

// --- Loading ---

void AssetDependenceResource::OnDependResourceLoaded(Resource* resource) {
  if (GlobleConfig::m_bLogResDepend) DebugCustom::Log(resource->GetFullUrl() + " depend res loaded ");
  // Those that need it would wait for ever, without a word.
  if (!resource->IsLoaded() && GlobleConfig::m_bLauncher) ResourceManagerFactory::ShowDownloadWarning(*resource);
}

bool AssetDependenceResource::LoadBundleDependence_Local(const std::string& path) {
  bool waits = false;
  // Goes on after the first missing one, so that all needs are requested at once.
  for (const std::string& name : NeededBy(path)) {
    const Resource* needed = ResourceManagerFactory::LoadResource(name, OnDependResourceLoaded);
    if (needed && GlobleConfig::m_bLogResDepend)
      DebugCustom::LogWarning("    request load depend " + needed->GetFullUrl() + " => " + path);
    if (!needed || !needed->IsLoaded()) waits = true;
  }
  if (waits) AllBundles().m_lstRequest.push_back(path);
  return waits;
}

static Resource* Find(const ResInfo::Ptr& info) {
  ResourceManager* manager = info ? ResourceManagerFactory::GetManager(info->iType) : nullptr;
  return manager ? manager->GetResourceRef(*info) : nullptr;
}

// After the start, a bundle that is lost holds nobody up: without its pictures a thing is still there.
static bool HasCome(const Resource* needed) {
  return needed && (needed->IsLoaded() || (needed->m_eCurState == eRS_Failed && !GlobleConfig::m_bLauncher));
}

bool AssetDependenceResource::CheckAllDependResLoaded(const std::string& path) {
  for (const std::string& name : NeededBy(path)) {
    const Resource* needed = Find(ResInfosResource::GetResInfo(name));
    if (HasCome(needed)) continue;
    if (GlobleConfig::m_bLogResDepend)
      DebugCustom::LogWarning("    depend resource not loaded" + (needed ? needed->GetFullUrl() : "") + " => " + path +
                              (needed ? needed->StateName() : "Res not exist"));
    return false;
  }
  return true;
}

void AssetDependenceResource::SetFlagWhenDependResourceLoaded() {
  // A path leaves the list only if its resource is found and released; one without a resource
  // stays for the next call.
  std::erase_if(AllBundles().m_lstRequest, [](const std::string& path) {
    if (!CheckAllDependResLoaded(path)) return false;
    Resource* waiting = Find(ResInfosResource::GetResInfo(BaseName(path), true));
    if (waiting) waiting->m_bWaitingDependResource = false;
    return waiting != nullptr;
  });
}

void AssetDependenceResource::DestroyResource(const Resource& resource) {
  // Walks the same list as LoadBundleDependence_Local, so what was requested once for a bundle is
  // given back once.
  for (const std::string& name : NeededBy(resource.GetResInfo()->strUrl)) {
    const ResInfo::Ptr info = ResInfosResource::GetResInfo(name);
    ResourceManager* manager = info ? ResourceManagerFactory::GetManager(info->iType) : nullptr;
    if (manager) manager->DestroyResource(*info);
  }
}

} // namespace orvane
