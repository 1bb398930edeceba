// Folders of one test.
#include "tests/support/temp_folders.h"

#include "platform/files.h"
#include "platform/single_instance.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>

namespace orvane {

// This list, s_names and m_before go by the same index.
static Folder* const s_folders[] = {&PersistentFolder(), &ApplicationFolder(), &TemporaryFolder()};
static const char* const s_names[] = {"/persistent", "/application", "/temporary"};

TempFolders::TempFolders() {
  m_root = std::filesystem::temp_directory_path() / "orvane-test-XXXXXX";
  // mkdtemp writes the real name over the X's in m_root itself.
  if (!mkdtemp(m_root.data())) {
    std::perror(m_root.c_str());
    std::abort(); // rather than write into the user's own folders
  }
  for (int i = 0; i < 3; i++) {
    m_before[i] = s_folders[i]->Root();
    s_folders[i]->SetRoot(m_root + s_names[i]);
    std::filesystem::create_directory(s_folders[i]->Root());
  }
}

TempFolders::~TempFolders() {
  // Must come before the old roots return, or late writes would land in the user's own folders.
  DestroySingleInstances();
  for (int i = 0; i < 3; i++) s_folders[i]->SetRoot(m_before[i]);
  // With an error code remove_all reports a failure there instead of throwing out of the
  // destructor.
  std::error_code ignored;
  std::filesystem::remove_all(m_root, ignored);
}

} // namespace orvane
