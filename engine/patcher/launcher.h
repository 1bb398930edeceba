// The patcher. It runs once, at a start with content from the file server: compares versions, fetches what changed,
// loads the catalogue and the config packs, and hands the start back to the game.
#pragma once
#include "engine/patcher/launcher_log.h"
#include "engine/resources/resource.h"

#include <deque>

namespace orvane {

class Launcher {
public:
  static Launcher& Instance();

  // What the game does for it. Each may be empty.
  struct Game {
    std::function<void(eResLoadStage stage)> SetLoadInfo;          // on the loading screen
    std::function<void(bool show)> SetLauncherInfoVisable;         // the picture behind a patch
    std::function<void(size_t done, size_t all)> SetPatchInfo;     // files of the patch
    std::function<void()> NoNetwork;                               // a patch is under way and cannot go on
    std::function<std::string(const std::string& name)> GetFileEx; // the text of an XML file, once their pack is read
    std::function<void()> LoadOthers;                              // the start goes on after the config packs
    std::function<void()> RunGame;                                 // all that the first window needs has arrived
  };
  static Game m_game;

  void OnLaunch();
  void OnFinished(); // the start tells that it has loaded everything
  void Retry();      // the player asks for another try after a file was lost

  // Descriptors of the files that no catalogue lists.
  static ResInfo::Ptr GetConfigResEx(std::string_view strName, ResType type, std::string_view strURL, int32_t nVersion,
                                     bool bRandCacheNumber);
  static uint32_t GetConfigResIDByType(int32_t type);
  static std::string GetRandCacheNumber(); // an address with it is in no cache

  int32_t LocalMainVersion() const { return m_nLocalMainVersion; }
  int32_t LocalPatchVersion() const { return m_nLocalPatchVersion; }

private:
  using Step = void (Launcher::*)(Resource* resource);

  // The steps, each the completion of the load before it. A null resource means that nothing had to be loaded.
  void StartLoadData_MainVersion();
  void OnMainVersionFileLoaded_First(Resource* resource);
  void OnVersionFileLoaded(Resource* resource);
  void OnPatchFileListLoad(Resource* resource);
  void OnFileCfgLoaded(Resource* resource);
  void OnResInfoLoaded(Resource* resource);
  void AutoPatchResource(Resource* resource);
  void UpdateDownLoadStaute(Resource* resource);
  void StartLoadNecessaryRes();
  void OnCsvLoaded(Resource* resource);
  void OnIniLoaded(Resource* resource);
  void OnQuestLoaded(Resource* resource);
  void OnuLuaLoaded(Resource* resource);

  void Load(const ResInfo::Ptr& info, Step next);
  void LoadPack(std::string_view name, ResType type, int32_t version, eResLoadStage stage, Step next);
  void LoadIni(bool fromPackage);
  bool Lost(Resource* resource, Step step);
  void RetryDownload(Resource* resource, Step step);
  void Show(eResLoadStage stage) const;
  void LoadResDepend() const;

  void UpdateVersionInfo();
  static void CleanCache();
  void ReadLocalVersion();
  void WriteLocalVersion() const;
  void ShowPatch() const;

  int64_t GenerateDownloadFileList();
  void UpdateDownload();

  std::deque<std::string> m_downloadFileList; // names of what is still to be fetched
  size_t m_iDownloadedFileNum = 0;
  size_t m_iRequestDownloadedFileNum = 0;
  int64_t m_totalPatchSize = 0; // bytes
  int64_t m_patchedFileSize = 0;
  int32_t m_nLocalMainVersion = 0; // how far this device is patched
  int32_t m_nLocalPatchVersion = 0;
  bool m_bPatchFinished = true; // false while a patch is under way, also over a restart
  bool m_bDownload = false;     // may talk to the file server
  int32_t m_nReLoadCnt = 0;     // loads of the main-version file
  bool m_hasFileList = false;   // there is a list of what was fetched
  std::function<void()> m_retry;
  bool bHasDownloadFailed = false;
};

} // namespace orvane
