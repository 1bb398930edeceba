// Finds the sources and tells what is wrong with them.
#include "tools/pack/sources.h"

#include "engine/core/source_line.h"
#include "platform/log.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <utility>

namespace orvane {

namespace fs = std::filesystem;

// Hands out paths relative to `root` and with forward slashes, because the prefixes and the
// searches for '/' in this class rely on that form.
static void ForEachFile(const std::string& root, const std::function<void(const std::string& file)>& take) {
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(root))
    if (entry.is_regular_file()) take(fs::relative(entry.path(), root).generic_string());
}

int LineOf(std::string_view text, size_t at) {
  return static_cast<int>(std::ranges::count(text.substr(0, at), '\n')) + 1;
}

Sources::Sources(const std::string& content, const std::string& made) {
  ForEachFile(content, [&](const std::string& file) { m_files.emplace(file, content + "/" + file); });
  ForEachFile(made, [&](const std::string& file) {
    const size_t slash = file.rfind('/');
    if (slash == file.npos) return; // marks of the build
    // The sources went in first and emplace does not overwrite, so the file in content/ is the one
    // that Read returns, besides the fault.
    if (!m_files.emplace(file, made + "/" + file).second) Fail(file, 0, "a program makes a file of this name, too");
    // In "ui/bg.png" the slash is at 2 and the dot at 5, so 5 - 2 - 1 = 2 characters give the key
    // "bg".
    if (!file.ends_with(kSpriteList)) m_made.emplace(file.substr(slash + 1, file.rfind('.') - slash - 1), file);
  });
}

std::vector<std::string> Sources::Below(std::string_view folder) const {
  std::vector<std::string> files;
  // In a sorted map the paths with a common beginning lie together, so the first that differs ends
  // the walk. Any beginning will do, not just a folder: FindHeld passes one that ends in a dot.
  for (auto file = m_files.lower_bound(std::string(folder)); file != m_files.end() && file->first.starts_with(folder);
       ++file)
    files.push_back(file->first);
  return files;
}

std::string Sources::Read(const std::string& file) {
  m_used.insert(file);
  const auto found = m_files.find(file);
  std::string bytes;
  const std::string problem = found == m_files.end() ? "is missing" : ReadWholeFile(found->second, bytes);
  if (!problem.empty()) Fail(file, 0, problem);
  if (problem.empty() && bytes.empty()) Fail(file, 0, "is empty");
  return bytes;
}

std::set<std::string> Sources::Watch(const std::function<void()>& work) {
  // The files noted so far are set aside and `work` fills an empty set. They come back afterwards
  // and the new ones join them, so that a watch around this one sees both.
  std::set<std::string> before = std::exchange(m_used, {});
  work();
  std::set<std::string> used = std::exchange(m_used, std::move(before));
  Use(used);
  return used;
}

std::string Sources::FindHeld(const std::string& file, std::string_view name) const {
  // The dot at the end keeps "bg" from finding "bg_old.png".
  const std::string beside = file.substr(0, file.rfind('/') + 1) + std::string(name) + ".";
  for (const std::string& found : Below(beside))
    if (!found.ends_with(kSpriteList)) return found;
  const auto made = m_made.find(std::string(name));
  return made == m_made.end() ? std::string() : made->second;
}

void Sources::Note(std::string_view file, int line, std::string_view what) const {
  m_notes++;
  const std::string place = line > 0 ? std::string(file) + ":" + std::to_string(line) : std::string(file);
  // A string_view need not end in a null character, so its length goes along with it.
  std::fprintf(stderr, "content/%s: %.*s\n", place.c_str(), static_cast<int>(what.size()), what.data());
}

void Sources::Fail(std::string_view file, int line, std::string_view why) {
  Note(file, line, why);
  m_good = false;
}

void Sources::Try(std::string_view file, const std::function<void()>& asTheClientDoes) {
  // The line is looked up when a message arrives, so it is the one that g_sourceLine holds at that
  // moment. Messages of level Info are no faults.
  const LogSink before = SetLogSink([&](LogLevel level, std::string_view text) {
    if (level != LogLevel::Info) Fail(file, g_sourceLine, text);
  });
  asTheClientDoes();
  SetLogSink(before);
}

} // namespace orvane
