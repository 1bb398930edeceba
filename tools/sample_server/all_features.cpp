// The one list of what the sample server can do.
#include "tools/sample_server/feature.h"

namespace orvane {

SampleFeature BagFeature(), CompanionsFeature(), HeroesFeature(), LoginFeature(), MapsFeature(), SessionFeature();

const std::vector<SampleFeature>& AllSampleFeatures() {
  static const std::vector<SampleFeature> features = {
      LoginFeature(),
      SessionFeature(),
      BagFeature(),
      CompanionsFeature(),
      HeroesFeature(),
      MapsFeature(),
  };
  return features;
}

} // namespace orvane
