// Web requests. They run on a thread of their own; the game hears of their end in a later frame, from Step.
#pragma once
#include <atomic>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace orvane {

class WebRequest {
public:
  const std::string& Url() const { return m_url; }
  bool Done() const { return m_done; }
  float Progress() const { return m_progress; }   // 0 to 1; stays 0 while the length is unknown
  int64_t Received() const { return m_received; } // bytes of the body
  // When done:
  const std::string& Error() const { return m_error; } // empty when it went well
  const std::string& Body() const { return m_body; }   // empty after an error
  std::string TakeBody() { return std::move(m_body); }
  bool FromCache() const { return m_fromCache; }

  void Abort(); // done at once, with an error; the callback is not called any more

private:
  friend class Web;
  friend class WebThread;

  std::string m_url, m_cacheFile; // without a file it is not kept
  std::function<void(WebRequest&)> m_whenDone;
  std::string m_error, m_body;
  bool m_done = false, m_fromCache = false;
  std::atomic<float> m_progress = 0; // these three are shared with the thread
  std::atomic<int64_t> m_received = 0;
  std::atomic<bool> m_aborted = false;
};

class Web {
public:
  using Request = std::shared_ptr<WebRequest>;
  using WhenDone = std::function<void(WebRequest&)>;

  static Web& GetInstance();
  Web();
  ~Web(); // breaks off what still runs
  Web(const Web&) = delete;
  Web& operator=(const Web&) = delete;

  // A request goes on without being held. Only http and https.
  Request Get(std::string url, WhenDone whenDone = {});
  // Takes the body from the download cache when that has the file in this version, and puts it there otherwise. The
  // cache knows files by the last part of their address and their version, keeps one version of each, and whole ones
  // only.
  Request GetCached(std::string url, int32_t version, WhenDone whenDone = {});
  bool IsCached(std::string_view url, int32_t version) const;
  void DropCached(std::string_view url, int32_t version); // a body that turned out to be no good
  bool ClearCache();

  void Step(); // once a frame

private:
  Request Start(std::string url, std::string cacheFile, WhenDone whenDone);
  std::unique_ptr<class WebThread> m_thread;
};

} // namespace orvane
