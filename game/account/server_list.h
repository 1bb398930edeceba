// The game servers that the player can choose, from "serverlist.xml".
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class XmlSettings;

struct ServerInfo {
  int32_t nServerID = 0;
  std::string strServerName; // it is remembered and found by this one
  std::string strServerIP;
  int32_t nServerPort = 0;
  std::string strBackIP;
  int32_t nBackPort = 0;
  bool IsNew = false;
  std::string strShowServerName; // the player reads this one
  bool bDefaultSelect = false;
};

class ServerListXML {
public:
  static ServerListXML& Instance();
  static inline int32_t s_port = 0;    // that all servers have in this run, unless it is 0
  void LoadXML(std::string_view text); // adds to the list; a server of a known id stays as it is
  void List(XmlSettings& a);

  const std::vector<ServerInfo>& GetServerList() const { return m_lstServerInfo; } // in the order of the file
  int32_t GetNodeCount() const { return static_cast<int32_t>(m_lstServerInfo.size()); }

  // All of these answer null when there is none.
  const ServerInfo* GetNode(int32_t index) const;
  const ServerInfo* GetNode(std::string_view name) const; // of two namesakes, clients of an odd version take the second
  const ServerInfo* GetServerInfo(int32_t id) const;      // the highest id for one that is not listed

  int32_t GetSeverIndexbyName(std::string_view name) const; // the first of that name, or -1
  int32_t GetNewServer() const;                             // place of the first one marked new, else 0

private:
  std::vector<ServerInfo> m_lstServerInfo;
};

} // namespace orvane
