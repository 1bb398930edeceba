// Frames and bundles for tests of content.
#include "tests/support/content_test.h"

#include "engine/config/globle_config.h"
#include "engine/config/globle_config_ip.h"
#include "engine/core/singleton_manager.h"
#include "engine/resources/all_resource_kinds.h"
#include "engine/resources/downloader.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "platform/scene.h"
#include "platform/single_instance.h"

#include <chrono>
#include <thread>

namespace orvane {

// The load settings are in place before Start registers the resource managers.
ContentTest::ContentTest() {
  GlobleConfig::SetPlatformLoadPath("file://application/");
  GlobleConfig::SetLoadResourceFromLocalBundle(true);
  Start();
}

// Shared by the constructor and Restart, because DestroySingleInstances ends the instances that
// were set up here. With the clock set to manual, time moves on through Frame.
void ContentTest::Start() {
  Clock::GetInstance().SetManual();
  SingletonManager::GetInstance().AddSingleton("DownLoadHelperManager", &DownLoadHelperManager::GetInstance());
  RegisterAllResourceInstance();
}

// Resources are unloaded while the single instances still exist. The settings are static and
// outlive the test, so they are put back for the next one.
ContentTest::~ContentTest() {
  ResourceManagerFactory::UnLoadAll();
  DestroySingleInstances();
  GlobleConfig::SetPlatformLoadPath("");
  GlobleConfig_IP::m_bUseFakeURL = false;
  GlobleConfig_IP::s_FileServerBasePath.clear();
  ResourceManagerFactory::m_showDownloadWarning = nullptr;
}

// The three settings are read before the teardown and written back before Start, so that the new
// client begins with them.
void ContentTest::Restart() {
  const bool local = GlobleConfig::IsLoadResourceFromLocalBundle(), raw = GlobleConfig::IsLoadRawResource();
  const bool starting = GlobleConfig::m_bLauncher;
  ResourceManagerFactory::UnLoadAll();
  DestroySingleInstances();
  GlobleConfig::SetLoadResourceFromLocalBundle(local);
  GlobleConfig::SetLoadRawResource(raw);
  GlobleConfig::m_bLauncher = starting;
  Start();
}

// The clock goes first, so that the singletons get the time of this frame; web and scene follow
// once their three phases are through.
void ContentTest::Frame(double seconds) {
  Clock& clock = Clock::GetInstance();
  clock.StartFrame(seconds);
  const FrameTime time{clock.RealTime(), clock.RealDelta()};
  SingletonManager& singletons = SingletonManager::GetInstance();
  singletons.SingletonsBeforeUpdate(time);
  singletons.SingletonsUpdate(time);
  singletons.SingletonAfterUpdate(time);
  Web::GetInstance().Step();
  Scene::GetInstance().StepFrame();
  Scene::GetInstance().EndFrame();
  clock.EndFrame();
}

// The condition is asked before a frame is run, so one that already holds costs none. 5000 frames
// are 100 seconds on the game's clock, but only about five real ones through the sleeps.
bool ContentTest::FramesUntil(const std::function<bool()>& condition) {
  for (int i = 0; i < 5000; i++) {
    if (condition()) return true;
    Frame();
    if (i > 50) std::this_thread::sleep_for(std::chrono::milliseconds(1)); // for a server
  }
  return false;
}

void ContentTest::PutBundle(const std::string& path, const Files& files) {
  ASSERT_TRUE(ApplicationFolder().WriteDurable(path, PackArchive(files)));
}

// The counter is static, so ids stay distinct across the tests of one process; the first is 1.
ResInfo::Ptr ContentTest::Describe(ResType type, std::string_view name) {
  static uint32_t lastId = 0;
  auto info = std::make_shared<ResInfo>();
  info->iType = type;
  info->nResID = ++lastId;
  info->strName = name;
  info->strUrl = std::string(name) + std::string(kBundleExtension);
  return info;
}

// A callback that comes within LoadResource itself needs no frame; otherwise up to 20 are run.
Resource* ContentTest::LoadNow(const ResInfo::Ptr& info) {
  Resource* loaded = nullptr;
  ResourceManagerFactory::LoadResource(info, [&](Resource* resource) { loaded = resource; });
  for (int i = 0; i < 20 && !loaded; i++) Frame();
  return loaded;
}

} // namespace orvane
