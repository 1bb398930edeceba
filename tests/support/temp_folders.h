// Gives a test its own persistent, application and temporary folder, empty. At its end the process-wide objects go
// first, since they may still write, and then the folders.
#pragma once
#include <string>

namespace orvane {

class TempFolders {
public:
  TempFolders();
  ~TempFolders();
  TempFolders(const TempFolders&) = delete;
  TempFolders& operator=(const TempFolders&) = delete;

private:
  std::string m_root, m_before[3];
};

} // namespace orvane
