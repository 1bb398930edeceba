// The files that say which version the application and the file server have, and what changed with each patch.
#pragma once
#include "engine/resources/resource.h"

#include <array>

namespace orvane {

// Lies in the application's own files: its version, and where each config file lies while substitute addresses are on.
class MainVersionResource : public TextResource {
public:
  static const size_t kEntries = 10;

  explicit MainVersionResource(ResInfo::Ptr info) : TextResource(std::move(info)) { m_iPackMainVersion = -1; }
  static int32_t GetPackMainVersion() { return m_iPackMainVersion; }
  static int32_t GetPackPatchVersion() { return m_iPackPatchVersion; }
  static std::string GetCfgFakeURL(std::string_view strName); // "" and a line in the log when there is none
  static void ParseCfgFakeURL(std::string_view entry);        // "name:address"; the first of a name counts

  bool LoadResourceWhenDownloaded() override;
  static std::string Write(int32_t mainVersion, int32_t patchVersion, const std::array<std::string, kEntries>& entries);

private:
  static inline int32_t m_iPackMainVersion = -1;
  static inline int32_t m_iPackPatchVersion = 0;
};

// What the file server offers.
class VersionResource : public TextResource {
public:
  static inline int32_t m_iCsvVersion = -1; // of the config packs
  static inline int32_t m_iResVersion = -1;
  static inline int32_t m_iMainVersion = 0;
  static inline int32_t m_iPatchVersion = 0;
  static std::string m_strComCoreAndroid; // where a new application can be had
  static std::string m_strComCoreIOS;

  explicit VersionResource(ResInfo::Ptr info) : TextResource(std::move(info)) {
    m_iCsvVersion = m_iResVersion = -1;
    m_iMainVersion = 0;
  }
  bool LoadResourceWhenDownloaded() override;
  static std::string Write(); // the bytes of a versions file with these values
};

struct FileDetail {
  std::string strPath;
  int32_t m_iFileSize = 0;
};

struct VersionFileList {
  int32_t m_nMainVersion = 0;
  int32_t m_nPatchVersion = 0;
  std::vector<FileDetail> m_listFileList;
};

// Which files each patch changed, in the order in which the patches were first listed.
class PathchFileList : public TextResource {
public:
  using TextResource::TextResource;
  static const std::vector<VersionFileList>& GetFileDictionary();
  static void ParseFileList(std::string_view text);

  bool LoadResourceWhenDownloaded() override;

protected:
  std::string_view LooseExtension() const override { return ".xml"; }
};

} // namespace orvane
