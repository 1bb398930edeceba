// The list of fetched files, one name a line.
#include "engine/resources/download_file_list.h"

#include "engine/config/globle_config.h"
#include "engine/config/globle_config_ip.h"
#include "engine/core/text.h"
#include "platform/files.h"
#include "platform/single_instance.h"

namespace orvane {

// Keeps the names of fetched files in a set and mirrors them in a file of the persistent folder.
// AddFile appends a line for a new name, while Save rewrites the whole file if it differs from the
// set. m_lineCut carries from one call to the next whether the file may end inside a line.
DownLoadFileList& DownLoadFileList::Instance() { return SingleInstance<DownLoadFileList>(); }

bool DownLoadFileList::ReadFileList() {
  const auto text = PersistentFolder().Read(GlobleConfig_IP::s_strDownFileList);
  if (!text) return false;
  // After "a\nb" the next name "c" is appended as "\nc\n", so it does not run into "b".
  m_lineCut = !text->empty() && text->back() != '\n';
  for (std::string_view line : Split(*text, '\n'))
    if (line = Trim(line); !line.empty()) m_dicFileList.emplace(line);
  return true;
}

bool DownLoadFileList::AddFile(std::string_view strName) {
  if (!m_dicFileList.emplace(strName).second) return false;
  if (strName.empty()) return true;
  const std::string line = (m_lineCut ? "\n" : "") + std::string(strName) + "\n";
  // A failed append may have left part of a line, so the next one starts with a line break.
  // Reading skips the blank line this can leave.
  m_lineCut = !PersistentFolder().Append(GlobleConfig_IP::s_strDownFileList, line);
  return true;
}

bool DownLoadFileList::Save() const {
  std::string text;
  for (const std::string& name : m_dicFileList) text += name + "\n";
  const std::string_view file = GlobleConfig_IP::s_strDownFileList;
  return PersistentFolder().Read(file).value_or("") == text || PersistentFolder().WriteDurable(file, text);
}

bool DownLoadFileList::HasFile(std::string_view strName) const {
  return GlobleConfig::IsLoadResourceFromHttp() && m_dicFileList.contains(strName);
}

void DownLoadFileList::ClearFileList() {
  m_dicFileList.clear();
  m_lineCut = false;
  PersistentFolder().Delete(GlobleConfig_IP::s_strDownFileList);
}

void DownLoadFileList::ClearPatchVersionFile() { PersistentFolder().Delete(GlobleConfig_IP::m_strPersistVersionInfo); }

} // namespace orvane
