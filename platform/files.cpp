// Reading and writing whole files.
#include "platform/files.h"

#include "platform/log.h"
#include "platform/save_trouble.h"

#include <algorithm>
#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace orvane {

namespace fs = std::filesystem;

static std::string Problem(std::string_view what, const std::string& path) {
  return std::string(what) + " " + path + ": " + std::strerror(errno);
}

static std::string ParentOf(const std::string& path) {
  const size_t slash = path.rfind('/');
  return slash == std::string::npos ? "." : path.substr(0, std::max<size_t>(slash, 1));
}

namespace {

// A file descriptor that closes itself.
class OpenFile {
public:
  OpenFile(const std::string& path, int flags, mode_t mode = 0644)
      : m_handle(open(path.c_str(), flags | O_CLOEXEC, mode)) {}
  ~OpenFile() {
    if (m_handle >= 0) close(m_handle);
  }
  OpenFile(const OpenFile&) = delete;
  OpenFile& operator=(const OpenFile&) = delete;
  explicit operator bool() const { return m_handle >= 0; }
  int Handle() const { return m_handle; }

  bool WriteAll(std::string_view data) const {
    while (!data.empty()) {
      const ssize_t written = write(m_handle, data.data(), data.size());
      if (written < 0 && errno == EINTR) continue;
      if (written <= 0) return false;
      data.remove_prefix(static_cast<size_t>(written));
    }
    return true;
  }

private:
  int m_handle;
};

} // namespace

// A name in a folder is only safe once the folder itself is flushed.
static bool FlushFolder(const std::string& path) {
  OpenFile folder(path, O_RDONLY | O_DIRECTORY);
  return folder && (fsync(folder.Handle()) == 0 || errno == EINVAL); // EINVAL: this file system has no need of it
}

static bool MakeFolder(const std::string& path) {
  std::error_code problem;
  if (fs::create_directories(path, problem))
    for (std::string above = path; above.size() > 1;) FlushFolder(above = ParentOf(above)); // up to "/" or "."
  errno = problem.value();
  return !problem;
}

std::string ReadWholeFile(const std::string& path, std::string& data, size_t limit) {
  data.clear();
  OpenFile file(path, O_RDONLY);
  struct stat info;
  if (!file || fstat(file.Handle(), &info) != 0) return Problem("cannot open", path);
  if (!S_ISREG(info.st_mode)) return path + " is no file";
  if (static_cast<uint64_t>(info.st_size) > limit) return path + " is too large";

  data.resize(static_cast<size_t>(info.st_size));
  size_t size = 0;
  while (size < data.size()) {
    const ssize_t got = read(file.Handle(), data.data() + size, data.size() - size);
    if (got < 0 && errno == EINTR) continue;
    if (got < 0) {
      data.clear();
      return Problem("cannot read", path);
    }
    if (got == 0) break; // it became shorter meanwhile
    size += static_cast<size_t>(got);
  }
  data.resize(size);
  return {};
}

std::string WriteFileDurably(const std::string& path, std::string_view data, FileAccess access) {
  const size_t slash = path.rfind('/');
  const std::string folder = ParentOf(path);
  const std::string beside = folder + "/." + path.substr(slash + 1) + ".new";
  if (!MakeFolder(folder)) return Problem("cannot make", folder);

  std::string problem;
  {
    const mode_t mode = access == FileAccess::OwnerOnly ? 0600 : 0644;
    OpenFile file(beside, O_WRONLY | O_CREAT | O_TRUNC, mode);
    if (!file) return Problem("cannot open", beside);
    // One that a crash left behind may have had other rights.
    const bool guarded = access == FileAccess::Normal || fchmod(file.Handle(), mode) == 0;
    if (!guarded || !file.WriteAll(data) || fsync(file.Handle()) != 0) problem = Problem("cannot write", beside);
  }
  if (problem.empty() && rename(beside.c_str(), path.c_str()) != 0) problem = Problem("cannot replace", path);
  if (!problem.empty()) {
    unlink(beside.c_str());
    return problem;
  }
  return FlushFolder(folder) ? std::string() : Problem("cannot flush", folder);
}

// Logs the problem, if there is one.
static bool Succeeded(const std::string& problem) {
  if (!problem.empty()) WriteLog(LogLevel::Error, problem);
  return problem.empty();
}

std::string Folder::Path(std::string_view name) const {
  std::string path = m_root;
  while (!name.empty() && !m_root.empty()) { // a folder that could not be named has nothing in it
    const std::string_view part = name.substr(0, name.find('/'));
    name.remove_prefix(std::min(part.size() + 1, name.size()));
    if (part == ".." || part.find('\0') != std::string_view::npos) return {};
    if (!part.empty() && part != ".") (path += '/') += part;
  }
  return path;
}

bool Folder::Exists(std::string_view name) const {
  std::error_code ignored;
  const std::string path = Path(name);
  return !path.empty() && fs::exists(path, ignored);
}

std::vector<std::string> Folder::List(std::string_view prefix) const {
  std::vector<std::string> names;
  const size_t slash = prefix.rfind('/');
  const std::string_view folder = prefix.substr(0, slash == std::string_view::npos ? 0 : slash + 1);
  const std::string_view begin = prefix.substr(folder.size());
  const std::string path = Path(folder);
  if (path.empty()) return names;

  std::error_code ignored;
  for (fs::directory_iterator entry(path, ignored), end; entry != end; entry.increment(ignored)) {
    const std::string name = entry->path().filename();
    // Names with a dot in front are files that are just being written.
    if (name.starts_with(begin) && name[0] != '.' && entry->is_regular_file(ignored))
      names.push_back(std::string(folder) + name);
  }
  std::sort(names.begin(), names.end());
  return names;
}

std::optional<std::string> Folder::Read(std::string_view name, size_t limit) const {
  std::string data;
  if (!Exists(name) || !Succeeded(ReadWholeFile(Path(name), data, limit))) return {};
  return data;
}

bool Folder::WriteDurable(std::string_view name, std::string_view data, FileAccess access) const {
  const std::string path = Path(name);
  if (path.empty() || path == m_root) return Succeeded("no name for a file: " + std::string(name));
  const bool isWritten = Succeeded(WriteFileDurably(path, data, access));
  if (!isWritten) SaveTrouble::GetInstance().m_met = true;
  return isWritten;
}

bool Folder::Append(std::string_view name, std::string_view data) const {
  const std::string path = Path(name);
  if (path.empty() || path == m_root) return Succeeded("no name for a file: " + std::string(name));
  if (!MakeFolder(ParentOf(path))) return Succeeded(Problem("cannot make", ParentOf(path)));
  OpenFile file(path, O_WRONLY | O_CREAT | O_APPEND);
  return (file && file.WriteAll(data)) || Succeeded(Problem("cannot write", path));
}

bool Folder::RenameReplace(std::string_view from, std::string_view to) const {
  const std::string source = Path(from), target = Path(to);
  if (source.empty() || target.empty()) return Succeeded("no name for a file: " + std::string(from));
  if (!MakeFolder(ParentOf(target)) || rename(source.c_str(), target.c_str()) != 0 || !FlushFolder(ParentOf(target)))
    return Succeeded(Problem("cannot rename " + source + " to", target));
  return true;
}

bool Folder::Copy(std::string_view from, std::string_view to) const {
  std::string data;
  return Succeeded(ReadWholeFile(Path(from), data)) && WriteDurable(to, data);
}

std::string Folder::FreeName(const std::string& name) const {
  std::string free = name;
  for (int n = 1; Exists(free); n++) free = name + std::to_string(n);
  return free;
}

std::string Folder::SetAside(std::string_view name) const {
  const std::string aside = FreeName(std::string(name) + ".damaged");
  WriteLog(LogLevel::Error, std::string(name) + " is damaged, and was set aside as " + aside);
  RenameReplace(name, aside);
  return aside;
}

bool Folder::Delete(std::string_view name) const {
  const std::string path = Path(name);
  if (path.empty()) return Succeeded("no name for a file: " + std::string(name));
  return unlink(path.c_str()) == 0 || errno == ENOENT || Succeeded(Problem("cannot delete", path));
}

// A folder that cannot be written has nothing to be guarded, so the client goes on.
FolderLock::FolderLock(const Folder& folder) {
  if (MakeFolder(folder.Root())) m_handle = open(folder.Path("lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
  m_taken = m_handle >= 0 && flock(m_handle, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

FolderLock::~FolderLock() {
  if (m_handle >= 0) close(m_handle);
}

// A folder of the user's own, as the desktop names it, or the usual place below the home folder.
static std::string UserFolder(const char* variable, const char* usual) {
  const char* given = std::getenv(variable);
  if (given && *given == '/') return std::string(given) + "/orvane";
  const char* home = std::getenv("HOME");
  return std::string(home && *home ? home : ".") + usual + "/orvane";
}

Folder& PersistentFolder() {
  static Folder folder(UserFolder("XDG_DATA_HOME", "/.local/share"));
  return folder;
}

Folder& ApplicationFolder() {
  std::error_code ignored;
  static Folder folder(fs::read_symlink("/proc/self/exe", ignored).parent_path() / "content");
  return folder;
}

Folder& TemporaryFolder() {
  static Folder folder(UserFolder("XDG_CACHE_HOME", "/.cache"));
  return folder;
}

} // namespace orvane
