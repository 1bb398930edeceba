// The protected store for what must not lie about in clear: remembered account names and passwords. Its file is
// encrypted with a key of this installation. Nothing of it ever goes to the log.
#pragma once
#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace orvane {

class Credentials {
public:
  static Credentials& GetInstance();
  Credentials(); // a store that is broken, or was written with another key, reads as empty
  ~Credentials();
  Credentials(const Credentials&) = delete;
  Credentials& operator=(const Credentials&) = delete;

  std::optional<std::string> Get(std::string_view name) const;
  // Both write the store at once and answer whether it is on the disk.
  bool Set(std::string_view name, std::string_view value);
  bool Erase(std::string_view name);

private:
  void Read();
  bool Write();

  std::string m_key;
  std::map<std::string, std::string, std::less<>> m_values;
  bool m_saved = true; // the file holds these values
};

} // namespace orvane
