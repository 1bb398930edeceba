// What developers type.
#include "game/features/developer/chat_command.h"

#include "engine/config/globle_config.h"
#include "game/world/hero/hero_body.h"
#include "game/world/registry/biologies.h"
#include "net/network_msg.h"
#include "net/network_utility.h"
#include "tests/support/world_test.h"

using namespace orvane;

namespace {

struct Hero : HeroBody {
  Hero() : HeroBody(1) {}
  void SetMoveSpeed(float fMoveSpeed) override { speed = fMoveSpeed; }
  float speed = 0;
};

struct ChatCommandTest : WorldTest {
  ChatCommandTest() { NetworkUtility::SetGetMsgByTypeCallBack(NetworkMsg::GetMsgByType); }
  ~ChatCommandTest() override { CleanBiologyManager(false); }
  std::optional<Hero> m_hero{std::in_place};
};

} // namespace

TEST_F(ChatCommandTest, OnlyCommandsWhoseWordsFitAreTaken) {
  struct Case {
    const char* text;
    bool taken;
  };
  for (const Case& test : {Case{"", false},
                           {"hello", false},
                           {"/nonsense 1 2 3", true},
                           {"/SetSpeed 4.5", true},
                           {"/setspeed", false},
                           {"/ShowFight", false},
                           {"/setspeed 1 2", false},
                           {"/setspeed fast", false},
                           {"/addplayer 5", false},
                           {"/addplayer 5 many", false},
                           {"/guide", false},
                           {"/guide 3", true},
                           {"/guide 3 first", false},
                           {"#addmoney 100", true}})
    EXPECT_EQ(ChatCommand::CheckCommand(test.text), test.taken) << test.text;
  EXPECT_EQ(m_hero->speed, 4.5f);
  m_hero.reset();
  EXPECT_FALSE(ChatCommand::CheckCommand("#addmoney 100")) << "nobody is there to say it";
}

TEST_F(ChatCommandTest, PlayersAreAddedOnce) {
  GlobleConfig::DefaultCommond = "/addplayer 100 2";
  ChatCommand::SendCommand();
  ASSERT_TRUE(FindBiology(101) && FindBiology(102));
  EXPECT_EQ(FindBiology(102)->GetDBid(), 1102);
  EXPECT_FALSE(FindBiology(100) || FindBiology(103));
  CleanBiologyManager(false);
  ChatCommand::SendCommand();
  EXPECT_FALSE(FindBiology(101));
}
