// Bundles that need other bundles: these are requested first, held as long as anyone needs them, and let go with the
// last one.
#pragma once
#include <string>
#include <string_view>

namespace orvane {

class Resource;

class AssetDependenceResource {
public:
  // Reads "ResDepend.xml". The first text with entries counts.
  static void LoadResDepend(std::string_view text);

  // Requests what the bundle at this path needs; true when it has to wait for some of it.
  static bool LoadBundleDependence_Local(const std::string& path);
  static bool CheckAllDependResLoaded(const std::string& path);
  static void SetFlagWhenDependResourceLoaded(); // lets go the bundles that have all they need by now
  static void DestroyResource(const Resource& resource);

private:
  static void OnDependResourceLoaded(Resource* resource);
};

} // namespace orvane
