// The way of resources through their managers: requests, fetches, callbacks, releases.
#include "engine/config/globle_config.h"
#include "engine/config/globle_config_ip.h"
#include "engine/resources/all_resource_kinds.h"
#include "engine/resources/downloader.h"
#include "platform/scene_object.h"
#include "tests/support/content_test.h"
#include "tests/support/web_server.h"

using namespace orvane;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The root is spelled "ui_Login" while the bundle is "ui_login", so the name of an instance shows
// that it comes from the object and not from the file.
const char* const kObject = R"(<object name="ui_Login"><object name="child"/></object>)";

class ResourceTest : public ContentTest {
protected:
  static ResInfo::Ptr PutObject(ResType type, const std::string& name) {
    PutBundle(name + ".vxpak", {{name + ".object", kObject}});
    return Describe(type, name);
  }
  // Writes the name and the state at the time of the call, so m_calls holds the order of the
  // callbacks as well as their results.
  ResourceLoadedCallBack Note(const std::string& name) {
    return [this, name](Resource* resource) { m_calls.push_back(name + " " + resource->StateName()); };
  }
  // Keeps a Ref, which watches a resource without holding it: it does not add to GetRef() and goes
  // empty when the resource is destroyed.
  void Request(const ResInfo::Ptr& info, const std::string& name) {
    m_resources.push_back(ResourceManagerFactory::LoadResource(info, Note(name)));
  }
  // Runs a number of frames. Not to be mixed up with Frame(59), which is one frame in which that
  // much time passes.
  static void Frames(int count) {
    for (int i = 0; i < count; i++) Frame();
  }

  std::vector<std::string> m_calls;
  std::vector<Ref<Resource>> m_resources;
};

} // namespace

TEST_F(ResourceTest, OneFetchServesAllRequestsAndReportsOneAFrame) {
  const ResInfo::Ptr info = PutObject(eRT_UI, "ui_login");
  Request(info, "first");
  Request(info, "second");
  EXPECT_EQ(m_resources[0], m_resources[1]);
  // Two requests count two, although the object is the same; each would need a release of its own.
  EXPECT_EQ(m_resources[0]->GetRef(), 2);
  ASSERT_TRUE(FramesUntil([&] { return !m_calls.empty(); }));
  // Both requests wait for the same fetch, but one callback is made in a frame, in the order of
  // the requests.
  EXPECT_THAT(m_calls, ElementsAre("first eRS_Loaded"));
  Frame();
  EXPECT_THAT(m_calls, ElementsAre("first eRS_Loaded", "second eRS_Loaded"));

  Request(info, "third"); // loaded already: still not within the request
  EXPECT_EQ(m_calls.size(), 2u);
  Frame();
  EXPECT_EQ(m_calls.size(), 3u);
  EXPECT_EQ(ResourceManagerFactory::GetLoadingPercent(info), 1);

  SceneObject* object = m_resources[0]->Instantiate();
  EXPECT_EQ(object->Name(), "ui_Login(Clone)");
  EXPECT_TRUE(object->Child("child"));
}

TEST_F(ResourceTest, AReleasedResourceStaysForItsTime) {
  const ResInfo::Ptr info = PutObject(eRT_UI, "ui_login");
  const Ref<Resource> resource = LoadNow(info);
  ResourceManagerFactory::UnLoadResource(info);
  Frame(59);
  // The rest of its time: 60 - 59 = 1.
  EXPECT_EQ(ResourceManagerFactory::PrintUnLoadResources(), "ui_login:1");
  EXPECT_EQ(resource, ResourceManagerFactory::LoadResource(info)); // taken back, and its time starts anew
  ResourceManagerFactory::UnLoadResource(resource.Get());
  // Without the fresh start 118 would have passed by now, well over 60, and the resource would be
  // gone.
  Frame(59);
  EXPECT_TRUE(resource);
  // 59 + 2 = 61 is past the 60.
  Frame(2);
  EXPECT_FALSE(resource);
  EXPECT_EQ(Resource::ms_uTotalNums, 0u);
}

TEST_F(ResourceTest, AReleasedResourceLoadsToItsEndBeforeItsTimeRuns) {
  const ResInfo::Ptr info = PutObject(eRT_UI, "ui_login");
  Request(info, "released");
  ResourceManagerFactory::UnLoadResource(info);
  // Far more than its time, but a resource that is still being fetched must not be removed, and
  // its callback is still owed.
  Frame(1000); // its fetch is under way
  ASSERT_TRUE(FramesUntil([&] { return !m_calls.empty(); }));
  // The time counts from the end of the load: after 59 it is there, after 61 it is not.
  Frame(59);
  EXPECT_TRUE(m_resources[0]);
  Frame(2);
  EXPECT_FALSE(m_resources[0]);
}

TEST_F(ResourceTest, SomeTypesStayForTheWholeRun) {
  const ResInfo::Ptr info = PutObject(eRT_SceneAnim, "san_package");
  const Ref<Resource> resource = LoadNow(info);
  // One request and three releases give 1 - 3 = -2. The count is not held at zero, and for this
  // type it does not lead to removal either.
  for (int i = 0; i < 3; i++) ResourceManagerFactory::UnLoadResource(resource.Get());
  Frame(1000);
  // Even the explicit clearing passes over such a type.
  ResourceManagerFactory::DestroyAllUnloadedResourceAndGC();
  EXPECT_TRUE(resource);
  EXPECT_EQ(resource->GetRef(), -2);
}

TEST_F(ResourceTest, DestroyedResourcesLeaveTheQueues) {
  std::vector<ResInfo::Ptr> infos;
  for (const char* name : {"a", "b", "c"}) infos.push_back(PutObject(eRT_UI, name));
  for (const ResInfo::Ptr& info : infos) Request(info, info->strName);
  Frame(); // "a" is being fetched, the others wait
  // The copies are Refs too and go empty with their resource, whether it was being fetched or
  // still waiting.
  for (const Ref<Resource>& resource : std::vector(m_resources)) {
    resource->DestroyResource();
    EXPECT_FALSE(resource);
  }
  // Time enough for the fetch under way to end; its result must find no one to report to.
  Frames(20);
  EXPECT_THAT(m_calls, IsEmpty());
  Request(infos[0], "again"); // a new one takes the place
  EXPECT_TRUE(FramesUntil([&] { return m_calls == std::vector<std::string>{"again eRS_Loaded"}; }));

  Resource* last = m_resources.back().Get();
  // The resource is loaded already, so this gives the same object, and just the callback is
  // outstanding.
  Request(infos[0], "reported"); // waits to be reported
  last->DestroyResource();
  // The second call must change nothing. If it took the size off again, the unsigned total checked
  // below would not be 0.
  last->DestroyResource();
  Frames(5);
  EXPECT_EQ(m_calls.size(), 1u);
  EXPECT_EQ(Resource::ms_uTotalSize, 0u);
}

TEST_F(ResourceTest, ACallbackMayEndEverything) {
  const ResInfo::Ptr info = PutObject(eRT_UI, "ui_login"), other = PutObject(eRT_Model, "mdl_a");
  bool called = false;
  ResourceManagerFactory::LoadResource(info, [&](Resource*) {
    // Called from within the reporting itself, so the managers must not touch their queues
    // afterwards as if they were still there.
    ResourceManagerFactory::UnLoadAll();
    called = true;
  });
  ResourceManagerFactory::LoadResource(other);
  ASSERT_TRUE(FramesUntil([&] { return called; }));
  Frames(5); // the other one was being fetched
  // With the managers gone there is none for the type: the request gives null and a log entry.
  EXPECT_EQ(ResourceManagerFactory::LoadResource(info), nullptr);
  EXPECT_TRUE(m_log.Has("not found right res type eRT_UI"));
}

TEST_F(ResourceTest, AfterAFinalFailureALaterRequestFetchesAgain) {
  // No bundle is written, so the fetch has to fail.
  const ResInfo::Ptr info = Describe(eRT_UI, "ui_late");
  Request(info, "first");
  ASSERT_TRUE(FramesUntil([] { return GlobleConfig::m_bDownLoadFailed; }));
  EXPECT_TRUE(m_log.Has("please try 0times, www is down loss data file://application/ui_late.vxpak"));
  EXPECT_TRUE(m_log.Has("down fail : file://application/ui_late.vxpak"));
  Frames(5);
  // A final failure does not call back. The request stays open, which is why three calls are
  // expected below after two more requests.
  EXPECT_THAT(m_calls, IsEmpty());

  PutObject(eRT_UI, "ui_late");
  Request(info, "second");
  Request(info, "third");
  EXPECT_TRUE(FramesUntil([&] { return m_calls.size() == 3; }));
}

TEST_F(ResourceTest, DuringStartUpTheLossOfAFileIsShown) {
  std::vector<std::string> shown;
  ResourceManagerFactory::m_showDownloadWarning = [&](const std::string& name) { shown.push_back(name); };
  GlobleConfig::m_bLauncher = true;
  // This one arrives, but holds no object of its own name. It counts as lost just like the file
  // that is missing altogether.
  PutBundle("empty.vxpak", {{"other.object", kObject}});
  Request(Describe(eRT_UI, "missing"), "missing");
  Request(Describe(eRT_UI, "empty"), "empty");
  ASSERT_TRUE(FramesUntil([&] { return shown.size() == 2; }));
  EXPECT_THAT(shown, ElementsAre("missing", "empty"));
  EXPECT_THAT(m_calls, IsEmpty());
}

TEST_F(ResourceTest, InstancesComeFromThePoolWhereThereIsOne) {
  class Pool : public CachInfo {
  public:
    explicit Pool(bool shared) : m_shared(shared) {}
    SceneObject* Instantiate(const ObjectTemplate&) override { return SceneObject::Create("pooled"); }
    // The answer tells whether the pool is gone. After false the descriptor keeps its m_CacheInfo
    // for the next resource.
    bool DestroyPool() override { return !m_shared; }
    bool m_shared;
  };
  CachInfo::m_build = [](std::string_view, SceneObject* persistParent, SceneObject*, const PrefabPoolSetting*) {
    return std::make_shared<Pool>(persistParent != nullptr);
  };
  // The first round gives a shared pool, the second one of its own. The cast is needed because
  // both entries of the list must have the same type.
  for (SceneObject* persistParent : {SceneObject::Create("pools"), static_cast<SceneObject*>(nullptr)}) {
    const ResInfo::Ptr info = PutObject(eRT_Effect, "vfx_a");
    info->BuildCacheInfo(persistParent, nullptr, nullptr);
    // Refused with a log entry. The first pool stays, otherwise the null parent here would turn
    // the shared one into a private one.
    info->BuildCacheInfo(nullptr, nullptr, nullptr);
    EXPECT_TRUE(m_log.Has("already created cache info "));
    Resource* resource = LoadNow(info);
    EXPECT_EQ(resource->Instantiate()->Name(), "pooled");
    resource->DestroyResource();
    EXPECT_EQ(info->m_CacheInfo != nullptr, persistParent != nullptr); // a shared pool outlives its resources
  }
  CachInfo::m_build = nullptr;
}

TEST_F(ResourceTest, WhatIsFetchedOnlyIsReportedAsFailed) {
  const ResInfo::Ptr info = PutObject(eRT_UI, "ui_login");
  info->bOnlyDownload = true;
  Request(info, "fetched");
  // There is no object to hand out, so the state is not eRS_Loaded, but the caller still learns
  // that the fetch has ended.
  EXPECT_TRUE(FramesUntil([&] { return m_calls == std::vector<std::string>{"fetched eRS_Failed"}; }));
}

TEST_F(ResourceTest, AnAssetMayComeAFrameAfterItsBundle) {
  const ResInfo::Ptr info = PutObject(eRT_Bone, "skn_hero");
  // The object is taken out of the bundle in a step of its own; the callback must wait for it, or
  // Instantiate would have no template.
  info->m_bAsyncLoadAsset = true;
  SceneObject::Create("first scene object")->AddComponent<ResourceAsync>(); // bones are reported by it alone
  Request(info, "bone");
  ASSERT_TRUE(FramesUntil([&] { return !m_calls.empty(); }));
  EXPECT_TRUE(m_resources[0]->Instantiate());
}

TEST_F(ResourceTest, TheDescriptorSaysWhereAFileComesFrom) {
  GlobleConfig::SetLoadResourceFromLocalBundle(false);
  GlobleConfig_IP::s_FileServerBasePath = "http://server/";
  struct Case {
    bool raw, useFake, local, append;
    uint32_t cacheFlags;
    const char* fakeUrl;
    const char* fullUrl;
  };
  // From the top: the local file; the fake address; an empty fake address, which is ignored; cache
  // flags of 2, which lead to the server although local loading is on; the fake address on the
  // server; no base in front; and raw loading, which wins over the fake address and changes the
  // ending.
  const Case cases[] = {
      {false, false, true, true, 0, "fake", "file://application/a/b.vxpak"},
      {false, true, true, true, 0, "fake", "file://application/fake"},
      {false, true, true, true, 0, "", "file://application/a/b.vxpak"},
      {false, false, true, true, 2, "fake", "http://server/a/b.vxpak"},
      {false, true, false, true, 0, "fake", "http://server/fake"},
      {false, true, false, false, 0, "fake", "a/b.vxpak"},
      {true, true, true, true, 0, "fake", "a/b.object"},
  };
  for (const Case& c : cases) {
    GlobleConfig::SetLoadRawResource(c.raw);
    GlobleConfig_IP::m_bUseFakeURL = c.useFake;
    const ResInfo::Ptr info = Describe(eRT_UI, "b");
    // Backslash and capital are deliberate: the expected addresses have "a/b", so the path is put
    // in order on the way.
    info->strUrl = "A\\b.vxpak";
    info->strFakeUrl = c.fakeUrl;
    info->nCacheflags = c.cacheFlags;
    info->m_bLoadFromLcoal = c.local;
    info->bNeedAppendURL = c.append;
    // Made without a manager, so nothing is fetched and just the address is worked out.
    EXPECT_EQ(Resource(info).GetFullUrl(), c.fullUrl);
  }
}

// --- The downloader ---

TEST_F(ResourceTest, TheMostUrgentOfferIsNext) {
  DownLoadHelperManager& downloader = DownLoadHelperManager::GetInstance();
  std::vector<std::shared_ptr<Resource>> offers;
  for (int priority : {3, 2, 4, 4, 3}) {
    offers.push_back(std::make_shared<Resource>(PutObject(eRT_Model, "m" + std::to_string(offers.size()))));
    offers.back()->m_ResLoadPriority = static_cast<ResLoadPriority>(priority);
  }
  int ended = 0;
  const auto end = [&](const std::shared_ptr<Resource>&) { ended++; };
  // The first offer is taken since nothing is running. The others are refused for now but
  // remembered by their priority.
  for (const auto& offer : offers) EXPECT_EQ(downloader.HelpMe(offer, end), offer == offers[0]);
  while (ended == 0) {
    Frame();
    // An offer holds for a short while only, so whoever was refused has to repeat it in each
    // frame.
    downloader.HelpMe(offers[2], end);
  }
  // It has the lowest number of the five, 2, so the place is kept for a more urgent one.
  EXPECT_FALSE(downloader.HelpMe(offers[1], end)); // idle, but the next one is reserved

  // The reserved one is not offered any more and gives way.
  Frames(2);
  EXPECT_TRUE(downloader.HelpMe(offers[1], end));
}

TEST_F(ResourceTest, ContentFromTheServerIsKeptByItsVersion) {
  WebServer server;
  GlobleConfig::SetLoadResourceFromLocalBundle(false);
  GlobleConfig_IP::s_FileServerBasePath = server.Url("");
  // What a network with a sign-in page would send: an answer without an error, but not an archive.
  // It must not be kept under version 7.
  server.PutFile("ui_login.vxpak", "<html>sign in to this network</html>");
  const ResInfo::Ptr info = Describe(eRT_UI, "ui_login");
  info->nCacheflags = 2;
  info->iVersion = 7;
  Request(info, "wrong");
  ASSERT_TRUE(FramesUntil([] { return GlobleConfig::m_bDownLoadFailed; }));

  server.PutFile("ui_login.vxpak", PackArchive({{"ui_login.object", kObject}}));
  Request(info, "right"); // the page is not in the way
  // Two calls, since "wrong" was still waiting and is served by the same fetch.
  ASSERT_TRUE(FramesUntil([&] { return m_calls.size() == 2; }));
  const size_t requests = server.Requests().size();
  // Otherwise the next request would be served by the loaded resource and say nothing about the
  // kept file.
  m_resources[0]->DestroyResource();
  Request(info, "kept");
  ASSERT_TRUE(FramesUntil([&] { return m_calls.size() == 3; }));
  // No new request reached the server, so the content came from the copy kept for version 7.
  EXPECT_EQ(server.Requests().size(), requests);
}
