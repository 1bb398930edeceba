// Parts of names, and random texts.
#include "game/data/random_names.h"

#include "engine/config/game_set.h"
#include "game/data/xml_settings.h"
#include "platform/random.h"
#include "platform/single_instance.h"

namespace orvane {

BaiJiaXingConfig& BaiJiaXingConfig::GetInstrance() { return SingleInstance<BaiJiaXingConfig>(); }

void BaiJiaXingConfig::LoadXML(std::string_view text) { ReadXml(*this, "baijiaxing.xml", text); }

void BaiJiaXingConfig::List(XmlSettings& a) {
  const auto names = [&](const char* tag, std::vector<std::string>& list) {
    a.Section(tag, [&] { a.List(a.Any, list, [&](std::string& name) { a.Attr("str", name); }); });
  };
  names("root_Xing", m_vecString_Xing);
  names("root_Ming_Boy", m_vecString_Ming);
  names("root_Ming_Gril", m_vecString_Ming_Gril);
}

static std::string Entry(const std::vector<std::string>& list, size_t index) {
  return index < list.size() ? list[index] : std::string();
}

std::string BaiJiaXingConfig::GetXingString(size_t index) const { return Entry(m_vecString_Xing, index); }
std::string BaiJiaXingConfig::GetMaleMingString(size_t index) const { return Entry(m_vecString_Ming, index); }
std::string BaiJiaXingConfig::GetFemaleMingString(size_t index) const { return Entry(m_vecString_Ming_Gril, index); }

RandomString& RandomString::Instance() { return SingleInstance<RandomString>(); }

std::string RandomString::GetRandomString(size_t length, bool useNum, bool useLow, bool useUpp, bool useSpe,
                                          std::string_view custom) const {
  std::string alphabet;
  if (useNum) alphabet += "0123456789";
  if (useLow) alphabet += "abcdefghijklmnopqrstuvwxyz";
  if (useUpp) alphabet += "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
  if (useSpe) alphabet += "!\"#$%&'()*+,-./:;<=>?@[\\]^_`{|}~";
  std::string text(custom);
  if (alphabet.empty()) return text;
  int32_t seed;
  CryptoRandomBytes(&seed, sizeof seed);
  SeededRandom random(seed);
  while (text.size() < length) text += alphabet[random.Next(static_cast<int32_t>(alphabet.size()))];
  return text;
}

} // namespace orvane
