// A server that hangs while its machine still acknowledges all that is sent.
#include "game/ui/window_ids/waiting.h"
#include "tests/support/client_test.h"

using namespace orvane;

namespace {

struct SilentServerTest : PlayTest {
  static bool IsTold() { return FindLogic(eUI_ProgressBar)->GetRootObj()->FindBelow("Panel_Silent")->ActiveSelf(); }
};

} // namespace

TEST_F(SilentServerTest, WhoeverWaitsIsToldUntilItAnswers) {
  Frames(20);
  EXPECT_FALSE(IsTold()) << "it answers, though nothing happens";
  m_socket.m_loseFrames = true;
  Frames(10);
  EXPECT_TRUE(IsTold());
  m_socket.m_loseFrames = false;
  Frames(6);
  EXPECT_FALSE(IsTold());
}

TEST_F(SilentServerTest, AServerThatNeverSendsPingsBackIsWell) {
  m_socket.m_loseFrames = true;
  Frames(20);
  EXPECT_FALSE(IsTold());
}
