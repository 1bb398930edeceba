// The bytes of a config pack: a record count, then the records of one kind of configuration, enciphered and packed.
#pragma once
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace orvane {

// How the records of one kind are written: id, name, body, each only where the kind has it.
struct ConfigPackForm {
  enum Name { NoName, PlainName, EncipheredName };
  enum Body { PlainBody, EncipheredText, PackedBody }; // a packed one is compressed, then enciphered
  bool hasId;
  Name name;
  Body body;
  uint32_t plainId = 0; // the one record whose body lies in the pack as it is
};

inline constexpr uint32_t kItemFileIni = 2;

inline constexpr ConfigPackForm kCsvPack{true, ConfigPackForm::EncipheredName, ConfigPackForm::PackedBody};
inline constexpr ConfigPackForm kIniPack{true, ConfigPackForm::NoName, ConfigPackForm::PackedBody, kItemFileIni};
inline constexpr ConfigPackForm kXmlPack{false, ConfigPackForm::EncipheredName, ConfigPackForm::PackedBody};
inline constexpr ConfigPackForm kQuestPack{true, ConfigPackForm::NoName, ConfigPackForm::PackedBody};
inline constexpr ConfigPackForm kuLuaPack{false, ConfigPackForm::EncipheredName, ConfigPackForm::EncipheredText};
inline constexpr ConfigPackForm kLuaPack{false, ConfigPackForm::PlainName, ConfigPackForm::PlainBody};

struct ConfigRecord {
  uint32_t id = 0;
  std::string name;
  std::string_view body; // as it lies in the pack
  ConfigPackForm::Body form = ConfigPackForm::PlainBody;

  std::optional<std::string> Content() const; // none, with a line in the log, when it is damaged
};

// Hands over record after record. One with a damaged name is logged and left out; a pack that ends before its count is
// reached answers false.
bool ReadConfigPack(std::string_view bytes, const ConfigPackForm& form,
                    const std::function<void(const ConfigRecord&)>& take);

class ConfigPackWriter {
public:
  explicit ConfigPackWriter(const ConfigPackForm& form) : m_form(form) {}
  void Add(uint32_t id, std::string_view name, std::string_view content);
  std::string Bytes() const;

private:
  ConfigPackForm m_form;
  int32_t m_count = 0;
  std::string m_records;
};

} // namespace orvane
