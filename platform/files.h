// The game's files: three folders that no name can lead out of. A written file is either the old one or the new one,
// whatever happens in between.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

constexpr size_t kFileLimit = 512u << 20; // bytes; anything larger is no file of ours

enum class FileAccess { Normal, OwnerOnly };

// Names are relative to the folder, "save/charinfo.bytes" or "/save/charinfo.bytes"; one with ".." in it names nothing.
class Folder {
public:
  explicit Folder(std::string root) : m_root(std::move(root)) {}
  const std::string& Root() const { return m_root; }
  void SetRoot(std::string root) { m_root = std::move(root); }
  Folder Below(std::string_view name) const { return Folder(Path(name)); }

  std::string Path(std::string_view name) const; // for those who open a file themselves; empty for a name that leaves
  bool Exists(std::string_view name) const;
  // The files whose names begin so, sorted: "save/old_" answers "save/old_1.bytes", "save/old_2.bytes".
  std::vector<std::string> List(std::string_view prefix) const;
  std::optional<std::string> Read(std::string_view name, size_t limit = kFileLimit) const; // none when missing

  // These make the folders they need, and answer whether it was done; what went wrong is in the log.
  bool WriteDurable(std::string_view name, std::string_view data, FileAccess access = FileAccess::Normal) const;
  bool Append(std::string_view name, std::string_view data) const;
  bool RenameReplace(std::string_view from, std::string_view to) const;
  bool Copy(std::string_view from, std::string_view to) const;
  std::string FreeName(const std::string& name) const; // the name itself, or with a number behind it if it is taken
  std::string SetAside(std::string_view name) const; // what is damaged; answers its new name, which is in the log, too
  bool Delete(std::string_view name) const;          // also true when there was none

private:
  std::string m_root;
};

// Keeps a folder for one process, for as long as it lives or until this object goes.
class FolderLock {
public:
  explicit FolderLock(const Folder& folder);
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;
  bool IsTaken() const { return m_taken; } // by another process

private:
  int m_handle = -1;
  bool m_taken = false;
};

// Where they lie is set once at the start, before anything reads from them. Without that they are the user's own data
// and cache folders, and "content" beside the program.
Folder& PersistentFolder();
Folder& ApplicationFolder(); // the game's content, never written to
Folder& TemporaryFolder();   // what can be fetched or made again

// The same work for other threads, which must not log: an empty answer, or what went wrong.
std::string ReadWholeFile(const std::string& path, std::string& data, size_t limit = kFileLimit);
std::string WriteFileDurably(const std::string& path, std::string_view data, FileAccess access = FileAccess::Normal);

} // namespace orvane
