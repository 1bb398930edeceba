// Reading the list of servers, and finding one in it.
#include "game/account/server_list.h"

#include "engine/core/text.h"
#include "game/data/xml_settings.h"
#include "net/msg_mgr_instance.h"
#include "platform/device.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

ServerListXML& ServerListXML::Instance() { return SingleInstance<ServerListXML>(); }

void ServerListXML::LoadXML(std::string_view text) {
  ReadXml(*this, "serverlist.xml", text);
  if (s_port == 0) return;
  for (ServerInfo& server : m_lstServerInfo) server.nServerPort = server.nBackPort = s_port;
}

void ServerListXML::List(XmlSettings& a) {
  a.List("server", m_lstServerInfo, [&](ServerInfo& server) {
    a.Attr("id", server.nServerID);
    a.Attr("name", server.strServerName);
    a.Attr("ip", server.strServerIP);
    a.Attr("port", server.nServerPort);
    a.Attr("Backip", server.strBackIP);
    a.Attr("Backport", server.nBackPort); // 0 where there is none
    a.Attr("IsNew", server.IsNew);
    a.Attr("ShowName", server.strShowServerName);
    a.Attr("defsel", server.bDefaultSelect, {.flag = Form::Positive});
    const auto sameId = [&](const ServerInfo& known) { return known.nServerID == server.nServerID; };
    if (std::ranges::any_of(m_lstServerInfo, sameId)) a.Skip();
  });
}

const ServerInfo* ServerListXML::GetNode(int32_t index) const {
  return index >= 0 && index < GetNodeCount() ? &m_lstServerInfo[static_cast<size_t>(index)] : nullptr;
}

const ServerInfo* ServerListXML::GetNode(std::string_view name) const {
  const bool odd = MsgMgrInstance::ParseVersion(Device::GetInstance().m_applicationVersion) % 2 != 0;
  const ServerInfo* first = nullptr;
  for (const ServerInfo& server : m_lstServerInfo) {
    if (name.empty() || server.strServerName != name) continue;
    if (first || !odd) return &server;
    first = &server;
  }
  return first;
}

const ServerInfo* ServerListXML::GetServerInfo(int32_t id) const {
  const ServerInfo* highest = nullptr;
  for (const ServerInfo& server : m_lstServerInfo) {
    if (server.nServerID <= 0) continue;
    if (server.nServerID == id) return &server;
    if (!highest || server.nServerID > highest->nServerID) highest = &server;
  }
  return highest;
}

int32_t ServerListXML::GetSeverIndexbyName(std::string_view name) const {
  const auto found = std::ranges::find(m_lstServerInfo, name, &ServerInfo::strServerName);
  return name.empty() || found == m_lstServerInfo.end() ? -1 : static_cast<int32_t>(found - m_lstServerInfo.begin());
}

int32_t ServerListXML::GetNewServer() const {
  const auto found = std::ranges::find(m_lstServerInfo, true, &ServerInfo::IsNew);
  return found == m_lstServerInfo.end() ? 0 : static_cast<int32_t>(found - m_lstServerInfo.begin());
}

} // namespace orvane
