// The generated map being played.
#include "engine/scenes/saved_map_info.h"

#include "platform/single_instance.h"

namespace orvane {

std::shared_ptr<SavedMapInfo>& SavedMapInfo::Current() {
  struct Holder {
    std::shared_ptr<SavedMapInfo> m_savedMapInfo = std::make_shared<SavedMapInfo>();
  };
  return SingleInstance<Holder>().m_savedMapInfo;
}

} // namespace orvane
