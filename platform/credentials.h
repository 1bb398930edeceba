// The protected store for what must not lie about in clear: remembered account names and passwords. Its file is
// encrypted with a key of this installation. Nothing of it ever goes to the log.
//
// The store before the last change is kept and serves when the newest is damaged, and the key lies there twice. What is
// damaged is set aside, and what cannot be opened is never replaced: a guest's account exists nowhere else.
#pragma once
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class Credentials {
public:
  static Credentials& GetInstance();
  Credentials();
  ~Credentials();
  Credentials(const Credentials&) = delete;
  Credentials& operator=(const Credentials&) = delete;

  std::optional<std::string> Get(std::string_view name) const;
  bool IsReadable() const { return !m_locked; } // otherwise nobody knows what it holds
  // Both write the store at once and answer whether it is on the disk.
  bool Set(std::string_view name, std::string_view value);
  // The frame loop saves what was remembered in a frame, so that a name and its password are written together. An empty
  // value forgets the name.
  void Remember(std::string_view name, std::string_view value);
  void Save();

private:
  using Values = std::map<std::string, std::string, std::less<>>;

  void Read();
  std::optional<Values> ReadStore(const char* name, std::vector<std::string>& keys);
  bool WriteKey();
  bool Write();
  bool Change(std::string_view name, std::string_view value); // in memory only; false when it is so already

  std::string m_key;
  Values m_values;
  bool m_keyIsSafe = false; // both files hold it
  bool m_saved = true;      // the file holds these values
  bool m_unsaved = false;   // something is to be written at the end of the frame
  bool m_locked = false;    // a file could not be opened
};

} // namespace orvane
