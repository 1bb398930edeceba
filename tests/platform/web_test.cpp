// Web requests and the download cache, against a web server on loopback.
#include "platform/web.h"

#include "platform/files.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folders.h"
#include "tests/support/web_server.h"

#include <chrono>
#include <gmock/gmock.h>
#include <thread>

using namespace orvane;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class WebTest : public testing::Test {
protected:
  // Frames until the request is done.
  static Web::Request Finish(Web::Request request) {
    for (int i = 0; i < 10000 && !request->Done(); i++) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      Web::GetInstance().Step();
    }
    EXPECT_TRUE(request->Done());
    return request;
  }
  static Web& Net() { return Web::GetInstance(); }

  TempFolders m_folders;
  WebServer m_server;
};

} // namespace

TEST_F(WebTest, TheEndIsToldInALaterFrame) {
  m_server.Put("a", {.body = "hello", .delayMilliseconds = 20});
  std::vector<std::string> calls;
  const Web::Request request = Net().Get(m_server.Url("a?p=7"), [&](WebRequest& first) {
    calls.push_back(first.Body());
    Net().Get(m_server.Url("missing"), [&](WebRequest& second) { calls.push_back(second.Error()); });
    EXPECT_EQ(calls.size(), 1u);
  });
  EXPECT_FALSE(request->Done());
  EXPECT_EQ(Finish(request)->Error(), "");
  EXPECT_EQ(request->Progress(), 1);
  for (int i = 0; i < 10000 && calls.size() < 2; i++) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    Net().Step();
  }
  EXPECT_THAT(calls, ElementsAre("hello", HasSubstr("404")));
  EXPECT_THAT(m_server.Requests(), ElementsAre("a?p=7", "missing"));
}

TEST_F(WebTest, FailuresHaveAnErrorAndNoBody) {
  m_server.Put("cut", {.body = "0123456789", .cutAt = 4});
  m_server.Put("elsewhere", {.status = 302, .location = "file:///etc/passwd"});
  m_server.Put("moved", {.status = 302, .location = "/good"});
  m_server.PutFile("good", "x");
  const std::string bad[] = {
      m_server.Url("cut"), m_server.Url("elsewhere"), "file:///etc/passwd", "http://127.0.0.1:1/", "nonsense:", ""};
  for (const std::string& url : bad) {
    const Web::Request request = Finish(Net().Get(url));
    EXPECT_NE(request->Error(), "") << url;
    EXPECT_EQ(request->Body(), "") << url;
  }
  EXPECT_EQ(Finish(Net().Get(m_server.Url("moved")))->Body(), "x");
}

TEST_F(WebTest, AbortedRequestsStaySilent) {
  m_server.Put("slow", {.body = "x", .delayMilliseconds = 50});
  bool called = false;
  const Web::Request request = Net().Get(m_server.Url("slow"), [&](WebRequest&) { called = true; });
  request->Abort();
  EXPECT_TRUE(request->Done());
  EXPECT_NE(request->Error(), "");
  m_server.Put("next", {.body = "y", .delayMilliseconds = 60});
  EXPECT_EQ(Finish(Net().Get(m_server.Url("next")))->Body(), "y");
  EXPECT_FALSE(called);
  Net().Get(m_server.Url("slow"), [&](WebRequest&) { called = true; });
  DestroySingleInstances(); // breaks off what runs
  EXPECT_FALSE(called);
}

TEST_F(WebTest, TheCacheKeepsWholeFilesByNameAndVersion) {
  m_server.PutFile("v3/ui.vxpak", "old");
  EXPECT_FALSE(Finish(Net().GetCached(m_server.Url("v3/ui.vxpak"), 3005))->FromCache());
  EXPECT_TRUE(Net().IsCached("ui.vxpak", 3005));
  EXPECT_FALSE(Net().IsCached("ui.vxpak", 3006) || Net().IsCached("ui", 3005));
  DestroySingleInstances(); // it outlives the client
  const Web::Request again = Finish(Net().GetCached("http://127.0.0.1:1/other/ui.vxpak?p=1", 3005));
  EXPECT_TRUE(again->FromCache());
  EXPECT_EQ(again->Body(), "old");

  m_server.Put("v3/ui.vxpak", {.body = "newer", .cutAt = 3});
  EXPECT_NE(Finish(Net().GetCached(m_server.Url("v3/ui.vxpak"), 3006))->Error(), "");
  EXPECT_TRUE(Net().IsCached("ui.vxpak", 3005));
  m_server.Put("v3/ui.vxpak", {.body = "newer", .tellsLength = false}); // could be a part
  EXPECT_EQ(Finish(Net().GetCached(m_server.Url("v3/ui.vxpak"), 3006))->Body(), "newer");
  EXPECT_FALSE(Net().IsCached("ui.vxpak", 3006));
  m_server.PutFile("v3/ui.vxpak", "newer");
  Finish(Net().GetCached(m_server.Url("v3/ui.vxpak"), 3006));
  EXPECT_TRUE(Net().IsCached("ui.vxpak", 3006));
  EXPECT_FALSE(Net().IsCached("ui.vxpak", 3005));

  m_server.PutFile("x/..", "z"); // no name to keep it under
  for (const char* path : {"x/", "x/.."}) Finish(Net().GetCached(m_server.Url(path), 1));
  EXPECT_THAT(TemporaryFolder().List("downloads/"), ElementsAre());
  EXPECT_TRUE(Net().ClearCache() && Net().ClearCache());
  EXPECT_FALSE(Net().IsCached("ui.vxpak", 3006));
}

TEST_F(WebTest, AFullDiskCostsTheCacheOnly) {
  LogCapture log;
  TemporaryFolder().WriteDurable("downloads", "a file in the way");
  m_server.PutFile("a", "hello");
  EXPECT_EQ(Finish(Net().GetCached(m_server.Url("a"), 1))->Body(), "hello");
  EXPECT_EQ(log.Count(LogLevel::Warning), 1);
}
