// The thread that talks to web servers, and the cache of downloads.
#include "platform/web.h"

#include "platform/files.h"
#include "platform/log.h"
#include "platform/scene.h"
#include "platform/single_instance.h"

#include <csignal>
#include <curl/curl.h>
#include <filesystem>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

namespace orvane {

namespace fs = std::filesystem;

static constexpr const char* kCacheFolder = "downloads";
static constexpr curl_off_t kBodyLimit = kFileLimit;
static constexpr long kConnectSeconds = 15, kSilentSeconds = 60; // then a request has failed

namespace {
// What the thread hands back. Only the game's side writes it into the request.
struct WebResult {
  Web::Request request;
  std::string error, body;
  std::string warning; // the body is good, but could not be kept
  bool fromCache = false;
};
} // namespace

class WebThread {
public:
  WebThread();
  ~WebThread();
  void Add(Web::Request request);
  std::vector<WebResult> TakeFinished();

private:
  struct Transfer {
    WebResult result;
    CURL* handle = nullptr;
    char error[CURL_ERROR_SIZE] = "";
  };
  void Run();
  void Begin(Web::Request request);
  void SetOptions(Transfer& transfer);
  void CollectEnded();
  void End(Transfer& transfer, CURLcode code);
  void Finish(WebResult result);
  static size_t OnBody(char* data, size_t, size_t size, void* transfer);
  static int OnProgress(void* transfer, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t);

  CURLM* m_multi;
  std::vector<std::unique_ptr<Transfer>> m_transfers; // the thread's own
  std::mutex m_lock;                                  // for what follows
  std::vector<Web::Request> m_fresh;
  std::vector<WebResult> m_finished;
  bool m_stop = false;
  std::thread m_thread;
};

WebThread::WebThread() {
  static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
  (void)ready;
  m_multi = curl_multi_init();
  m_thread = std::thread([this] { Run(); });
}

WebThread::~WebThread() {
  {
    const std::lock_guard guard(m_lock);
    m_stop = true;
  }
  curl_multi_wakeup(m_multi);
  m_thread.join();
  curl_multi_cleanup(m_multi);
}

void WebThread::Add(Web::Request request) {
  {
    const std::lock_guard guard(m_lock);
    m_fresh.push_back(std::move(request));
  }
  curl_multi_wakeup(m_multi);
}

std::vector<WebResult> WebThread::TakeFinished() {
  const std::lock_guard guard(m_lock);
  return std::exchange(m_finished, {});
}

void WebThread::Finish(WebResult result) {
  const std::lock_guard guard(m_lock);
  m_finished.push_back(std::move(result));
}

void WebThread::Run() {
  sigset_t broken; // a server that hangs up must not end the program
  sigemptyset(&broken);
  sigaddset(&broken, SIGPIPE);
  pthread_sigmask(SIG_BLOCK, &broken, nullptr);

  for (;;) {
    std::vector<Web::Request> fresh;
    {
      const std::lock_guard guard(m_lock);
      if (m_stop) break;
      fresh.swap(m_fresh);
    }
    for (Web::Request& request : fresh) Begin(std::move(request));
    int running = 0;
    curl_multi_perform(m_multi, &running);
    CollectEnded();
    curl_multi_poll(m_multi, nullptr, 0, 1000, nullptr);
  }
  for (const auto& transfer : m_transfers) {
    curl_multi_remove_handle(m_multi, transfer->handle);
    curl_easy_cleanup(transfer->handle);
  }
}

void WebThread::Begin(Web::Request request) {
  auto transfer = std::make_unique<Transfer>();
  transfer->result.request = std::move(request);
  WebResult& result = transfer->result;
  const std::string& cacheFile = result.request->m_cacheFile;
  std::error_code ignored;
  if (!cacheFile.empty() && fs::exists(cacheFile, ignored))
    result.fromCache = ReadWholeFile(cacheFile, result.body, kBodyLimit).empty();
  if (!result.fromCache && !(transfer->handle = curl_easy_init())) result.error = "no memory";
  if (!transfer->handle) return Finish(std::move(result));

  SetOptions(*transfer);
  curl_multi_add_handle(m_multi, transfer->handle);
  m_transfers.push_back(std::move(transfer));
}

void WebThread::SetOptions(Transfer& transfer) {
  CURL* handle = transfer.handle;
  const std::string& url = transfer.result.request->m_url;
  curl_easy_setopt(handle, CURLOPT_URL, url.c_str());
  curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
  curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 5L);
  curl_easy_setopt(handle, CURLOPT_FAILONERROR, 1L);
  curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L); // the end of the program does not wait for a name look-up
  curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT, kConnectSeconds);
  curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, 1L);
  curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, kSilentSeconds);
  curl_easy_setopt(handle, CURLOPT_MAXFILESIZE_LARGE, kBodyLimit);
  curl_easy_setopt(handle, CURLOPT_ERRORBUFFER, transfer.error);
  curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, OnBody);
  curl_easy_setopt(handle, CURLOPT_WRITEDATA, &transfer);
  curl_easy_setopt(handle, CURLOPT_NOPROGRESS, 0L);
  curl_easy_setopt(handle, CURLOPT_XFERINFOFUNCTION, OnProgress);
  curl_easy_setopt(handle, CURLOPT_XFERINFODATA, &transfer);
  curl_easy_setopt(handle, CURLOPT_PRIVATE, &transfer);
  // A server on this machine is never behind a proxy, whatever the environment says of others.
  if (url.starts_with("http://127.0.0.1") || url.starts_with("http://localhost"))
    curl_easy_setopt(handle, CURLOPT_PROXY, "");
}

size_t WebThread::OnBody(char* data, size_t, size_t size, void* transfer) {
  std::string& body = static_cast<Transfer*>(transfer)->result.body;
  if (body.size() + size > static_cast<size_t>(kBodyLimit)) return 0;
  body.append(data, size);
  return size;
}

int WebThread::OnProgress(void* transfer, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) {
  WebRequest& request = *static_cast<Transfer*>(transfer)->result.request;
  request.m_received = now;
  if (total > 0) request.m_progress = static_cast<float>(static_cast<double>(now) / static_cast<double>(total));
  return request.m_aborted; // anything but 0 breaks it off
}

void WebThread::CollectEnded() {
  int left;
  while (const CURLMsg* message = curl_multi_info_read(m_multi, &left)) {
    if (message->msg != CURLMSG_DONE) continue;
    const CURLcode code = message->data.result;
    Transfer* transfer = nullptr;
    curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
    End(*transfer, code);
    std::erase_if(m_transfers, [&](const auto& other) { return other.get() == transfer; });
  }
}

// Some bodies end with their connection and nothing else: a part of one looks like the whole.
static bool MayBeCut(CURL* handle) {
  long version = 0;
  curl_off_t length = -1;
  curl_header* encoding = nullptr;
  curl_easy_getinfo(handle, CURLINFO_HTTP_VERSION, &version);
  curl_easy_getinfo(handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
  return version < CURL_HTTP_VERSION_2_0 && length < 0 &&
         curl_easy_header(handle, "Transfer-Encoding", 0, CURLH_HEADER, -1, &encoding) != CURLHE_OK;
}

void WebThread::End(Transfer& transfer, CURLcode code) {
  WebResult& result = transfer.result;
  const std::string& cacheFile = result.request->m_cacheFile;
  if (code != CURLE_OK) {
    result.error = transfer.error[0] ? transfer.error : curl_easy_strerror(code);
    result.body = {};
  } else if (!cacheFile.empty() && !MayBeCut(transfer.handle)) {
    std::error_code ignored;
    fs::remove_all(fs::path(cacheFile).parent_path(), ignored); // other versions
    result.warning = WriteFileDurably(cacheFile, result.body);
  }
  curl_multi_remove_handle(m_multi, transfer.handle);
  curl_easy_cleanup(transfer.handle);
  Finish(std::move(result));
}

void WebRequest::Abort() {
  if (m_done) return;
  m_aborted = true;
  m_done = true;
  m_error = "aborted";
}

Web& Web::GetInstance() { return SingleInstance<Web>(); }

Web::Web() : m_thread(std::make_unique<WebThread>()) {}

Web::~Web() = default;

Web::Request Web::Start(std::string url, std::string cacheFile, WhenDone whenDone) {
  auto request = std::make_shared<WebRequest>();
  request->m_url = std::move(url);
  request->m_cacheFile = std::move(cacheFile);
  request->m_whenDone = std::move(whenDone);
  m_thread->Add(request);
  return request;
}

// Where the cache has the file, or would have it. Empty for an address without a name in it.
static std::string CacheFile(std::string_view url, int32_t version) {
  url = url.substr(0, url.find_first_of("?#"));
  url.remove_prefix(url.rfind('/') + 1);
  if (url.empty() || url == "." || url == "..") return {};
  return TemporaryFolder().Below(kCacheFolder).Below(url).Path(std::to_string(version));
}

Web::Request Web::Get(std::string url, WhenDone whenDone) { return Start(std::move(url), {}, std::move(whenDone)); }

Web::Request Web::GetCached(std::string url, int32_t version, WhenDone whenDone) {
  std::string cacheFile = CacheFile(url, version);
  return Start(std::move(url), std::move(cacheFile), std::move(whenDone));
}

bool Web::IsCached(std::string_view url, int32_t version) const {
  std::error_code ignored;
  const std::string file = CacheFile(url, version);
  return !file.empty() && fs::exists(file, ignored);
}

void Web::DropCached(std::string_view url, int32_t version) {
  std::error_code ignored;
  if (const std::string file = CacheFile(url, version); !file.empty()) fs::remove(file, ignored);
}

bool Web::ClearCache() {
  std::error_code problem;
  fs::remove_all(TemporaryFolder().Path(kCacheFolder), problem);
  return !problem;
}

void Web::Step() {
  for (WebResult& result : m_thread->TakeFinished()) {
    if (!result.warning.empty()) WriteLog(LogLevel::Warning, result.warning);
    WebRequest& request = *result.request;
    if (request.m_aborted) continue;
    request.m_error = std::move(result.error);
    request.m_body = std::move(result.body);
    request.m_fromCache = result.fromCache;
    if (request.m_error.empty()) request.m_progress = 1;
    request.m_done = true;
    if (request.m_whenDone) Guarded("web request", [&] { request.m_whenDone(request); });
  }
}

} // namespace orvane
