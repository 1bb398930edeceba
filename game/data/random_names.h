// Names and passwords that the client proposes: the parts of character names from "baijiaxing.xml", and random texts.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class XmlSettings;

class BaiJiaXingConfig {
public:
  static BaiJiaXingConfig& GetInstrance();
  void LoadXML(std::string_view text); // adds to what is there
  void List(XmlSettings& a);

  size_t GetXingCount() const { return m_vecString_Xing.size(); }
  size_t GetMaleMingCount() const { return m_vecString_Ming.size(); }
  size_t GetFemaleMingCount() const { return m_vecString_Ming_Gril.size(); }
  // Empty past the end.
  std::string GetXingString(size_t index) const;
  std::string GetMaleMingString(size_t index) const;
  std::string GetFemaleMingString(size_t index) const;

private:
  std::vector<std::string> m_vecString_Xing;                        // surnames
  std::vector<std::string> m_vecString_Ming, m_vecString_Ming_Gril; // given names of men and of women
};

class RandomString {
public:
  static RandomString& Instance();
  // `custom`, filled up to the length from digits, lower-case and upper-case letters and punctuation, as asked for.
  std::string GetRandomString(size_t length, bool useNum, bool useLow, bool useUpp, bool useSpe,
                              std::string_view custom) const;
};

} // namespace orvane
