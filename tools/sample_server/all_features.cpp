// The one list of what the sample server can do.
#include "tools/sample_server/feature.h"

namespace orvane {

SampleFeature BagFeature(), CompanionsFeature(), HeroesFeature(), LoginFeature(), MainScreensFeature(), MapsFeature(),
    SessionFeature(), TravelFeature();

const std::vector<SampleFeature>& AllSampleFeatures() {
  static const std::vector<SampleFeature> features = {
      LoginFeature(),  SessionFeature(),     BagFeature(),  CompanionsFeature(),
      HeroesFeature(), MainScreensFeature(), MapsFeature(), TravelFeature(),
  };
  return features;
}

} // namespace orvane
