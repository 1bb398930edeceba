// The list of servers and the ways to find one in it.
#include "game/account/server_list.h"

#include "platform/device.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

std::string Server(int id, const std::string& name, const std::string& port = "1", int isNew = 0) {
  return "<server id='" + std::to_string(id) + "' name='" + name + "' ip='a' port='" + port +
         "' Backip='b' Backport='2' IsNew='" + std::to_string(isNew) + "' ShowName='S' defsel='-1'/>";
}

struct ServerListTest : testing::Test {
  ~ServerListTest() override { DestroySingleInstances(); }
  ServerListXML& m_list = ServerListXML::Instance();
  LogCapture m_log;
};

} // namespace

TEST_F(ServerListTest, WhatIsMalformedEndsTheFile) {
  for (const std::string bad : {"", "x", "1.5"}) {
    m_list = {};
    m_log.m_lines.clear();
    m_list.LoadXML("<s>" + Server(1, "a") + "<other/>" + Server(2, "b", "65535") + Server(1, "again") +
                   Server(4, "c", bad) + Server(5, "d") + "</s>");
    EXPECT_EQ(m_list.GetNodeCount(), 2) << bad;
    EXPECT_EQ(m_log.Count(LogLevel::Error), 1) << bad;
    EXPECT_EQ(m_list.GetNode(0)->strServerName, "a");
    EXPECT_FALSE(m_list.GetNode(0)->bDefaultSelect);
  }
  m_list.LoadXML("<s>" + Server(1, "a") + Server(3, "e") + "</s>"); // read once more, with a new one
  EXPECT_EQ(m_list.GetNodeCount(), 3);
}

TEST_F(ServerListTest, AServerMayLackABackUpPort) {
  std::string lone = Server(2, "b");
  lone.replace(lone.find("Backport='2'"), 12, "Backport='0'");
  m_list.LoadXML("<s>" + Server(1, "a") + lone + Server(3, "c") + "</s>");
  EXPECT_EQ(m_list.GetNodeCount(), 3);
  EXPECT_EQ(m_list.GetNode("b")->nBackPort, 0);
}

TEST_F(ServerListTest, NamesakesAreSharedOutByTheClientsVersion) {
  m_list.LoadXML("<s>" + Server(9, "one") + Server(5, "two") + Server(6, "two", "1", 1) + "</s>");
  Device::GetInstance().m_applicationVersion = "1.0";
  EXPECT_EQ(m_list.GetNode("two")->nServerID, 5);
  Device::GetInstance().m_applicationVersion = "1.1";
  EXPECT_EQ(m_list.GetNode("two")->nServerID, 6);
  EXPECT_EQ(m_list.GetNode("one")->nServerID, 9);
  EXPECT_EQ(m_list.GetNode(""), nullptr);
  EXPECT_EQ(m_list.GetSeverIndexbyName("two"), 1);
  EXPECT_EQ(m_list.GetNewServer(), 2);
  EXPECT_EQ(m_list.GetServerInfo(5)->nServerID, 5);
  EXPECT_EQ(m_list.GetServerInfo(0)->nServerID, 9);
}

TEST_F(ServerListTest, AnEmptyListHasNoServer) {
  m_list.LoadXML("<s");
  EXPECT_EQ(m_log.Count(LogLevel::Error), 1);
  EXPECT_EQ(m_list.GetServerInfo(1), nullptr);
  EXPECT_EQ(m_list.GetNewServer(), 0);
  EXPECT_EQ(m_list.GetSeverIndexbyName("a"), -1);
  EXPECT_EQ(m_list.GetNode(-1), nullptr);
}
