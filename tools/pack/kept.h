// What takes long to make of the sources, such as the light maps of a scene. It is kept beside the packed files and
// serves until the packer or something that it was made of has changed.
#pragma once
#include "tools/pack/kinds.h"

#include <map>
#include <set>

namespace orvane {

class Kept {
public:
  Kept(Sources& sources, const std::string& folder) : m_sources(sources), m_folder(folder) {}
  std::vector<PackedFile> Read(const ResourceKind& kind, const std::string& file);

private:
  std::vector<PackedFile> Find(const std::string& name); // nothing when it has to be made anew
  std::string StateOf(const std::set<std::string>& files);
  const std::string& DigestOf(const std::string& file);

  Sources& m_sources;
  const Folder m_folder;
  std::string m_common; // what all depend on
  std::map<std::string, std::string> m_digests;
};

} // namespace orvane
