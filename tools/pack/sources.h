// What the packer reads: the sources in content/ and the assets that programs have made. All that is wrong with them is
// told with its file and line.
#pragma once
#include "engine/formats/layout_parts.h"
#include "platform/files.h"

#include <functional>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

// Beside a picture with sprites: where these lie on it, as an Atlas reads it.
inline constexpr std::string_view kSpriteList = ".sprites";

using PackedFile = std::pair<std::string, std::string>; // its name and its bytes

int LineOf(std::string_view text, size_t at);

class Sources {
public:
  Sources(const std::string& content, const std::string& made);

  // By their paths below content/, or below the folder of made assets, sorted.
  std::vector<std::string> Below(std::string_view folder) const;
  bool Has(const std::string& file) const { return m_files.contains(file); }
  std::string Read(const std::string& file); // a missing or empty one is a fault
  // Which files `work` reads. Who remembers what he has read uses it again for the next one.
  std::set<std::string> Watch(const std::function<void()>& work);
  void Use(const std::set<std::string>& files) { m_used.insert(files.begin(), files.end()); }

  // "bg" beside "ui/ui_login.object" is "ui/bg.png"; otherwise a made file of that name serves. Empty without one.
  std::string FindHeld(const std::string& file, std::string_view name) const;

  // The packing goes on after a fault, so that all of them are told at once.
  void Fail(std::string_view file, int line, std::string_view why);
  void Note(std::string_view file, int line, std::string_view what) const; // worth knowing, but no fault
  int Notes() const { return m_notes; }                                    // so far, with the faults
  // Reads a file as the client does. What the client then complains about is a fault of the file.
  void Try(std::string_view file, const std::function<void()>& asTheClientDoes);
  bool Good() const { return m_good; }

  // Sources refer to resources by name, the packed tables by number.
  using Numbers = std::map<std::string, uint32_t>;
  Numbers m_numbers;
  std::optional<LayoutParts> m_parts; // that layouts are written with

private:
  void Add(const std::string& file, const std::string& path);

  std::map<std::string, std::string> m_files; // to where they lie
  std::map<std::string, std::string> m_made;  // made ones by their names without folder and ending
  std::set<std::string> m_used;               // read since the last watch began
  mutable int m_notes = 0;
  bool m_good = true;
};

} // namespace orvane
