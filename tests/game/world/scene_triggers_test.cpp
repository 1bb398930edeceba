// Markers, gates, zones and bridges of a scene, as the hero comes and goes.
#include "game/tables/map_point_tables.h"
#include "game/ui/window_ids/world.h"
#include "game/world/main_role_player.h"
#include "game/world/scene_triggers.h"
#include "net/messages/world_requests.h"
#include "platform/collision/character_controller.h"
#include "platform/object_template.h"
#include "platform/world_components.h"
#include "tests/support/client_test.h"

using namespace orvane;

namespace {

struct SceneTriggersTest : PlayTest {
  SceneTriggersTest() {
    RegisterWorldComponents();
    RegisterSceneTriggers();
    m_hero = SceneObject::Create("hero");
    m_hero->SetTag("Player");
    m_hero->AddComponent<CharacterController>();
  }
  // A thing with a volume of 2 paces, far from where he stands.
  SceneObject* Add(const std::string& inside) {
    SceneObject* thing = BuildTemplate(*ParseTemplate(
        "<object name=\"thing\"> <WorldBoxCollider trigger=\"true\" size=\"2 9 2\"/> " + inside + "</object>"));
    thing->SetPosition({20, 0, 0});
    return thing;
  }
  void Walk(float x) {
    m_hero->SetPosition({x, 0, 0});
    Frames(0.2);
  }
  void Enter() { Walk(20); }
  void Leave() { Walk(0); }

  SceneObject* m_hero;
};

} // namespace

TEST_F(SceneTriggersTest, AMarkerIsGoneOnceHeHasPassed) {
  SceneObject* marker = Add("<GuideColliderCtrl effect=\"arrow\"/> <object name=\"arrow\"/>");
  SceneObject* stranger = SceneObject::Create("stranger");
  stranger->AddComponent<CharacterController>();
  stranger->SetPosition({20, 0, 0});
  Frames(0.2);
  EXPECT_TRUE(marker->Child("arrow")->ActiveSelf());
  Enter();
  EXPECT_FALSE(marker->Child("arrow")->ActiveSelf());
  EXPECT_TRUE(marker->ActiveSelf());
  Leave();
  EXPECT_FALSE(marker->ActiveSelf());
}

TEST_F(SceneTriggersTest, AGateWarnsOncePerVisitAndOpensWithTheQuest) {
  LoadTable("MapCollider", "4,1*3012*1,,closed\n");
  CMainRolePlayer::Get()->ChangeQuestState(3012, 0);
  const SceneObject* gate = Add("<TriggerController barrier=\"bar\" row=\"4\"/> <object name=\"bar\"/>");
  const SceneObject* bar = gate->Child("bar");
  Enter();
  EXPECT_EQ(Toast(), "closed");
  EXPECT_TRUE(bar->ActiveSelf());
  CMainRolePlayer::Get()->ChangeQuestState(3012, 1);
  Frames(0.1);
  EXPECT_FALSE(bar->ActiveSelf());
  Leave();
  EXPECT_FALSE(bar->ActiveSelf());
  CMainRolePlayer::Get()->ChangeQuestState(3012, 0);
  Enter();
  EXPECT_TRUE(bar->ActiveSelf());
}

TEST_F(SceneTriggersTest, TheServerHearsOfZones) {
  Add("<ZoneColliderCtrl enter=\"7\" leave=\"8\"/>");
  Enter();
  EXPECT_EQ(Sent<Msg_C_S_Req_Tesk_Zone>().ustZoneID, 7);
  m_socket.m_sent.clear();
  FindLogic(eUI_WZ_NpcChatDialog)->SetVisible(true);
  Leave();
  EXPECT_EQ(Sent<Msg_C_S_Req_Tesk_Zone>().ustZoneID, 0) << "not during a talk";
}

TEST_F(SceneTriggersTest, ABridgeIsLoweredAndRaised) {
  const SceneObject* banks = Add("<TriggerCall target=\"deck\" enter=\"IsOn\" leave=\"IsOff\"/> "
                                 "<object name=\"deck\"> <BridgeController/> </object>");
  Enter();
  EXPECT_EQ(banks->Child("deck")->LocalPosition(), Vector3(1, 0, 0));
  Leave();
  EXPECT_EQ(banks->Child("deck")->LocalPosition(), Vector3(1.98f, -0.83f, 0));
}
