// An archive for each file: first the state of the sources that it was made of, then what was made.
#include "tools/pack/kept.h"

#include "engine/core/hash_helper.h"
#include "engine/core/text.h"
#include "platform/archive.h"

namespace orvane {

static const char* const kState = "state.txt";

const std::string& Kept::DigestOf(const std::string& file) {
  std::string& digest = m_digests[file];
  if (digest.empty()) digest = HashHelper::GetMD5(m_sources.Read(file));
  return digest;
}

// All depend on the names of all sources, for each could take the place of another, and on the parts of layouts, which
// are read only once.
std::string Kept::StateOf(const std::set<std::string>& files) {
  if (m_common.empty()) {
    std::string names;
    for (const std::string& file : m_sources.Below("")) names += file + "\n";
    m_common = HashHelper::ComputeMD5("/proc/self/exe").value_or("") + HashHelper::GetMD5(names) +
               DigestOf("ui/parts.xml") + "\n";
  }
  std::string state = m_common;
  for (const std::string& file : files) state += file + "\t" + DigestOf(file) + "\n";
  return state;
}

static std::set<std::string> FilesIn(std::string_view state) {
  std::set<std::string> files;
  for (const std::string_view line : Split(state, '\n'))
    if (const size_t end = line.find('\t'); end != line.npos) files.emplace(line.substr(0, end));
  return files;
}

std::vector<PackedFile> Kept::Find(const std::string& name) {
  const Archive::Ptr kept = m_folder.Exists(name) ? Archive::OpenFile(m_folder.Path(name)) : nullptr;
  if (!kept || !kept->IsWhole() || !kept->Has(kState)) return {};
  const std::string& state = kept->Load(kState)->data;
  std::set<std::string> files = FilesIn(state);
  std::erase_if(files, [&](const std::string& file) { return !m_sources.Has(file); });
  if (StateOf(files) != state) return {};
  std::vector<PackedFile> made;
  for (const std::string& part : kept->FileNames())
    if (part != kState) made.emplace_back(part, kept->Load(part)->data);
  return made;
}

std::vector<PackedFile> Kept::Read(const ResourceKind& kind, const std::string& file) {
  const std::string name = file.substr(file.rfind('/') + 1);
  std::vector<PackedFile> made = Find(name);
  if (!made.empty()) return made;
  const int notes = m_sources.Notes();
  const std::set<std::string> used = m_sources.Watch([&] { made = kind.read(m_sources, file); });
  if (m_sources.Notes() != notes) return made; // which are to be told each time

  std::vector<PackedFile> files = {{kState, StateOf(used)}};
  files.insert(files.end(), made.begin(), made.end());
  m_folder.WriteDurable(name, PackArchive(files));
  return made;
}

} // namespace orvane
