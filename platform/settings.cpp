// The settings and their file.
#include "platform/settings.h"

#include "platform/files.h"
#include "platform/log.h"
#include "platform/single_instance.h"

#include <pugixml.hpp>
#include <sstream>

namespace orvane {

// Keeps typed values in a map in memory, filled once from an XML file at construction, so the
// getters never touch the disk. A setter only marks a change; Save then hands the whole text to a
// background task, and Finish waits for that task and writes what is still missing. Each write
// holds the complete map, so a later success also makes up for an earlier failure.
static const char* const kFile = "settings.xml";
static const char* const kKinds[] = {"int", "float", "text"}; // in the order of Value

Settings& Settings::GetInstance() { return SingleInstance<Settings>(); }

Settings::Settings() { Read(); }

Settings::~Settings() { Finish(); }

// Null both for a missing key and for a value of another kind, which is how the getters come to
// their fallback.
template <class T, class Map> static const T* FindValue(const Map& values, std::string_view key) {
  const auto found = values.find(key);
  return found == values.end() ? nullptr : std::get_if<T>(&found->second);
}

int32_t Settings::GetInt(std::string_view key, int32_t otherwise) const {
  const int32_t* value = FindValue<int32_t>(m_values, key);
  return value ? *value : otherwise;
}

float Settings::GetFloat(std::string_view key, float otherwise) const {
  const float* value = FindValue<float>(m_values, key);
  return value ? *value : otherwise;
}

std::string Settings::GetText(std::string_view key, std::string_view otherwise) const {
  const std::string* value = FindValue<std::string>(m_values, key);
  return value ? *value : std::string(otherwise);
}

void Settings::Set(std::string_view key, Value value) {
  const auto found = m_values.find(key);
  // Variants compare by kind first: integer 1 over float 1 counts as a change and replaces the
  // kind.
  if (found != m_values.end() && found->second == value) return;
  m_values.insert_or_assign(std::string(key), std::move(value));
  m_changed = true;
}

void Settings::Save() {
  // A future without a task must not be waited on, so valid() comes first. The wait of zero
  // seconds only asks and never holds up the frame.
  const bool busy = m_writing.valid() && m_writing.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
  if (busy) return;
  if (m_writing.valid()) m_unsaved = !TakeResult();
  if (!m_changed) return;
  m_changed = false; // a full disk is tried again at the next change, not in every frame
  // Path and text are made here, on the caller's thread, so the task works on its own copies and
  // never reads m_values while the game changes it.
  m_writing = std::async(std::launch::async, [path = PersistentFolder().Path(kFile), text = Text()] {
    return WriteFileDurably(path, text);
  });
}

void Settings::Finish() {
  if (m_writing.valid()) m_unsaved = !TakeResult();
  // m_unsaved covers a failed write with no change since: Save leaves that alone, but here it gets
  // one more attempt, on the calling thread.
  if (m_changed || m_unsaved) m_unsaved = !PersistentFolder().WriteDurable(kFile, Text());
  m_changed = false;
}

bool Settings::TakeResult() {
  // Blocks until the task ends and leaves the future invalid, so callers check valid() first and
  // each result is taken once.
  const std::string problem = m_writing.get();
  if (!problem.empty()) WriteLog(LogLevel::Error, problem);
  return problem.empty();
}

void Settings::Read() {
  const auto text = PersistentFolder().Read(kFile);
  if (!text) return;
  pugi::xml_document document;
  if (const auto result = document.load_buffer(text->data(), text->size()); !result)
    WriteLog(LogLevel::Error, std::string(kFile) + ": " + result.description());
  // Runs even after a parse error, over whatever nodes the parser kept. For a key that occurs
  // twice the last node wins; a node of unknown kind is skipped and so is gone from the next file
  // written.
  for (const pugi::xml_node node : document.child("settings")) {
    const std::string_view kind = node.name();
    const pugi::xml_attribute value = node.attribute("value");
    const std::string key = node.attribute("key").value();
    if (kind == kKinds[0]) m_values[key] = value.as_int();
    if (kind == kKinds[1]) m_values[key] = value.as_float();
    if (kind == kKinds[2]) m_values[key] = std::string(value.value());
  }
}

std::string Settings::Text() const {
  pugi::xml_document document;
  pugi::xml_node root = document.append_child("settings");
  for (const auto& [key, value] : m_values) {
    // The variant's index picks the node name: a float has index 1 and becomes "float", which Read
    // turns back into a float.
    pugi::xml_node node = root.append_child(kKinds[value.index()]);
    node.append_attribute("key").set_value(key.c_str());
    std::visit(
        [&](const auto& plain) {
          if constexpr (std::is_same_v<std::decay_t<decltype(plain)>, std::string>)
            node.append_attribute("value").set_value(plain.c_str());
          else
            node.append_attribute("value").set_value(plain);
        },
        value);
  }
  std::ostringstream text;
  document.save(text);
  return text.str();
}

} // namespace orvane
