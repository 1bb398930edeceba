// Keeps the texts of all XML files from the moment that their pack arrives until their readers have had them.
#pragma once
#include "engine/core/ordered_map.h"
#include "engine/formats/xml_manager.h"

#include <string>
#include <string_view>

namespace orvane {

class GameXMLMgr : public XMLWrapper {
public:
  static GameXMLMgr& Instance();

  // Names count without case, and with either slash. The first text of a name stays.
  void AddFile(const std::string& name, std::string_view text) override;
  const std::string* GetFile(const std::string& name) const;   // null when there is none
  const std::string* GetFileEx(const std::string& name) const; // which this one logs

  // Hands each file to its reader, in a fixed order, and forgets them all. A missing file reads as an empty text.
  void InitAllXml();
  static void Read(std::string_view file, std::string_view text); // hands one to its reader, if it has one

  // The readers that belong to other modules, which set them at start-up. Without one, its file is passed over.
  using LoadXML = void (*)(std::string_view text);
  static inline LoadXML s_loadServerList = nullptr;   // "serverlist.xml"
  static inline LoadXML s_loadSystemConfig = nullptr; // "SystemConfig.xml"

private:
  OrderedMap<std::string, std::string> m_mapAllFileMgr;
};

} // namespace orvane
