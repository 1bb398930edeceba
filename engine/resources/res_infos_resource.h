// The catalogue: the descriptors of all content, by id and by name.
#pragma once
#include "engine/resources/resource.h"

namespace orvane {

class ResInfosResource : public TextResource {
public:
  using TextResource::TextResource;

  // None, with a line in the log, for what the catalogue does not know. A file that the patcher fetched is switched to
  // the file server.
  static ResInfo::Ptr GetResInfo(std::string_view name, bool ignoreMissing = false);
  static ResInfo::Ptr GetResInfo(uint32_t id, bool ignoreMissing = false);

  // A bundle that only others need. An entry of the same name stands for it.
  static void AddDependResInfo(const ResInfo::Ptr& info);

  bool LoadResourceWhenDownloaded() override;

  static std::string Write(const std::vector<ResInfo>& infos); // the bytes of a catalogue
};

} // namespace orvane
