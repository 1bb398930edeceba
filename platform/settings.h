// Small values that the game keeps between runs, by their key. Reading costs a look-up in memory.
#pragma once
#include <cstdint>
#include <future>
#include <map>
#include <string>
#include <string_view>
#include <variant>

namespace orvane {

class Settings {
public:
  static Settings& GetInstance();
  Settings(); // reads the persistent folder
  ~Settings();
  Settings(const Settings&) = delete;
  Settings& operator=(const Settings&) = delete;

  // A key that is missing, or holds a value of another kind, reads as the one given.
  int32_t GetInt(std::string_view key, int32_t otherwise = 0) const;
  float GetFloat(std::string_view key, float otherwise = 0) const;
  std::string GetText(std::string_view key, std::string_view otherwise = {}) const;
  bool HasKey(std::string_view key) const { return m_values.contains(key); }

  void SetInt(std::string_view key, int32_t value) { Set(key, value); }
  void SetFloat(std::string_view key, float value) { Set(key, value); }
  void SetText(std::string_view key, std::string_view value) { Set(key, std::string(value)); }

  // Writes the file in the background when something changed. The frame loop calls it once a frame, so that several
  // changes cost one write; what comes during a write waits for its end.
  void Save();
  void Finish(); // waits until all is written, as the end of the client does

private:
  using Value = std::variant<int32_t, float, std::string>;
  void Set(std::string_view key, Value value);
  void Read();
  std::string Text() const;
  bool TakeResult(); // of the write that runs; logs what went wrong

  std::map<std::string, Value, std::less<>> m_values;
  bool m_changed = false;             // since the last attempt to write
  bool m_unsaved = false;             // that attempt failed
  std::future<std::string> m_writing; // answers what went wrong
};

} // namespace orvane
