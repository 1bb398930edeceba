// Loads all that the login needs: the config packs one after another, then the resources without which nothing starts.
// With content from the file server the patcher does the first half.
#pragma once
#include "engine/core/singleton.h"
#include "engine/patcher/launcher_log.h"
#include "engine/resources/resource.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace orvane {

class GameLaunch {
public:
  static GameLaunch& Instance();

  void OnStartLauncher();
  // The data are complete, and the server has said which edition this is: the login opens, once. False until then.
  bool ContinueRunGame();
  void SetCallBackWhenDataLoaded(std::function<void()> callback) { m_onDataLoaded = std::move(callback); }
  std::vector<std::function<void()>> m_CallbackSkins; // each skin's, called before that one

  void Update(const FrameTime& time); // asks the server again until it has said so, and tells of silent ones

  void OnUIInstantiateComplete(); // the windows stand

  // The loading screen
  void SetLoadInfo(eResLoadStage stage);
  void SetLauncherInfoVisable(bool show); // the picture behind a patch
  void SetPatchInfo(size_t done, size_t all);

  int32_t GetCurNecessaryFileCount() const { return m_iNecessaryCount; } // still to come
  int32_t GetTotalNecessaryFileCount() const { return m_iNecessaryTotalCount; }

private:
  void LoadStep(size_t index);
  void OnStepLoaded(size_t index);
  void OnLost(const std::string& name);
  void LoadOthers();
  void LoadNecessaryResources();
  void RequestNecessary(const std::string& name);
  void OnNecessaryLoaded(Resource& resource);
  void ShowMainUI(Resource& resource);
  void OnFirstResLoaded(const std::string& name);
  void OnFinishedLoadNecessaryRes();
  void RunGame();
  void AskForEdition(const FrameTime& time);
  void TellSilence();
  void DrawResLoadeInfo(float fraction, const std::string& text);

  std::function<void()> m_onDataLoaded;
  std::optional<size_t> m_awaited; // the config pack that the chain waits for
  int32_t m_iNecessaryCount = 0, m_iNecessaryTotalCount = 0;
  bool bRunToGameRun = false; // the data are complete
  bool m_handedOver = false;
  std::string m_beforeSilence;                    // what the screen said; empty while the file server answers
  std::optional<float> m_firstAskedAt, m_askedAt; // seconds since the start
};

} // namespace orvane
