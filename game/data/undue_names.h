// What no name may contain: characters from "UndueChar.xml", words from "UndueWord.xml". Names must pass both tests.
#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class XmlSettings;

class UndueCharConfig {
public:
  static UndueCharConfig& GetInstrance();
  void InitData() { m_vecUndueCharList.clear(); }
  void LoadXML(std::string_view text);
  void List(XmlSettings& a);
  bool CheckCharInLow(std::string_view text, bool rejectSpaces) const; // without a list, every text passes

private:
  std::vector<std::string> m_vecUndueCharList; // an entry may be several characters long
};

class UndueWordConfig {
public:
  static UndueWordConfig& GetInstrance();
  void InitData() { m_vecUndueStringList.clear(); }
  void LoadXML(std::string_view text);
  void List(XmlSettings& a);
  bool CheckStringInLow(std::string_view text, bool rejectSpaces) const;

private:
  std::vector<std::string> m_vecUndueStringList; // in lower case, or they match nothing
};

} // namespace orvane
