// Which files this device has fetched from the file server. They are loaded from there, no longer from the
// application's own files.
#pragma once
#include <set>
#include <string>
#include <string_view>

namespace orvane {

class DownLoadFileList {
public:
  static DownLoadFileList& Instance();

  bool ReadFileList();                          // false when there is no list yet
  bool AddFile(std::string_view strName);       // false when the name was known
  bool HasFile(std::string_view strName) const; // never while content comes from elsewhere
  bool Save() const;                            // whole and durably, before anything relies on it
  void ClearFileList();
  static void ClearPatchVersionFile(); // forgets how far the device is patched

private:
  std::set<std::string, std::less<>> m_dicFileList;
  bool m_lineCut = false; // the last line was not written to its end
};

} // namespace orvane
