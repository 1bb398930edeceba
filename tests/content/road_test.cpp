// The whole way from the start of the client into the world, on the packed content, with a real server and a player who
// presses what there is to press.
#include "net/messages/login.h"
#include "net/messages/session_requests.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folders.h"
#include "tests/support/whole_client.h"
#include "tools/sample_server/sample_server.h"

#include <gtest/gtest.h>

using namespace orvane;

TEST(RoadTest, ANewPlayerMakesHisCharacter) {
  const TempFolders folders;
  const LogCapture log;
  SampleServer server(0, [](const std::string& fault) { ADD_FAILURE() << fault; });
  server.ForgetCharacter();
  Client client(server.Port(), ORVANE_BUILD_DIR "/content", true);
  EXPECT_TRUE(client.Play()) << client.Missing() << "\n" << testing::PrintToString(server.Requests());
}

// All in one process, so each client also starts where another one has ended.
TEST(RoadTest, LeadsIntoTheWorldWhateverTheConnectionDoes) {
  struct Case {
    const char* name;
    SampleServer::Trouble trouble;
  };
  const Case cases[] = {
      {"all is well", {}},
      {"a slow gate", {Msg_G2GW_AllocClient::Type, 300, false}},
      {"cut before the edition is known", {Msg_C_S_Req_ServerInfo::Type, 0, true}},
      {"cut at the login", {MsgLogin3::Type, 0, true}},
      {"cut at the gate", {Msg_G2GW_AllocClient::Type, 0, true}},
      {"cut before the characters", {MsgGetCharacter::Type, 0, true}},
      {"cut on the way into the world", {MsgEnterWorld::Type, 0, true}},
  };
  for (const Case& test : cases) {
    const TempFolders folders;
    const LogCapture log;
    SampleServer server(0, [&](const std::string& fault) { ADD_FAILURE() << test.name << ": " << fault; });
    server.Make(test.trouble);
    Client client(server.Port(), ORVANE_BUILD_DIR "/content");
    EXPECT_TRUE(client.Play()) << test.name << ": " << client.Missing() << "\n"
                               << testing::PrintToString(server.Requests());
  }
}
