// Fetches all content, one resource at a time. The managers offer what they need in every frame; the most urgent offer
// is next.
#pragma once
#include "engine/core/singleton.h"
#include "engine/resources/resource.h"
#include "platform/component.h"
#include "platform/web.h"

namespace orvane {

// Does one fetch, over several frames and attempts.
class DownLoadHelper : public Component {
public:
  static inline int32_t nMaxTry = 3; // attempts after the first

  enum Outcome { Running, Retry, Read, Failed };

  void InitNewDownLoad(Resource* resource);
  void RestartDownLoad();
  Outcome GetOutcome() const { return m_outcome; }
  float Silence() const { return m_silence; } // seconds since a server sent anything, over all attempts

protected:
  void OnCreated() override { SetSteps(FrameStep); }
  void OnFrame() override;

private:
  Routine DownLoad();
  Web::Request StartRequest() const;
  Archive::Ptr OpenBody();
  void Lose();

  Resource* m_res = nullptr; // held by the manager below as long as its fetch runs
  Web::Request m_www;
  Outcome m_outcome = Running;
  int32_t failedCount = 0;
  float m_fCountTime = 0; // since the last look at a silent server
  float m_silence = 0;
  int64_t m_received = 0; // bytes of this attempt
};

class DownLoadHelperManager : public Singleton {
public:
  using HelpEnd = std::function<void(const std::shared_ptr<Resource>& resource)>;

  static DownLoadHelperManager& GetInstance();
  DownLoadHelperManager();

  // Offers a resource; true when its fetch starts now. Its end is told in a later frame.
  bool HelpMe(const std::shared_ptr<Resource>& resource, HelpEnd whenFinished);
  float Silence() const { return dh ? dh->Silence() : 0; }
  void SingletonBeforeUpdate(const FrameTime& time) override;

private:
  void Finish(bool tell);

  Ref<SceneObject> m_helperGO; // active while a fetch runs
  Ref<DownLoadHelper> dh;
  std::shared_ptr<Resource> m_curDownLoadRes;
  std::shared_ptr<Resource> m_nextDownLoadRes; // reserved
  bool m_bNextOffered = false;                 // in the last frame
  HelpEnd m_WhenDownLoadFinished;
};

} // namespace orvane
