// The life of another player as the server tells it: each message goes over the wire.
#include "engine/resources/all_resource_kinds.h"
#include "game/core/game_data.h"
#include "game/data/map_config.h"
#include "game/ui/game_logic_manager.h"
#include "game/world/main_role_player.h"
#include "game/world/player/player_mgr.h"
#include "game/world/update_types.h"
#include "net/messages/character_info.h"
#include "net/messages/combat.h"
#include "net/messages/sight.h"
#include "net/messages/world.h"
#include "net/pos_change_package.h"
#include "platform/ui/widgets.h"
#include "tests/support/creature_test.h"
#include "tools/sample_server/message_frames.h"

namespace orvane {

void InstallSightReplies();
void InstallMovementReplies();
void InstallCombatReplies();
void InstallOtherPlayerReplies();
void InstallHeroReplies();

namespace {

constexpr int16_t kPlayer = 77;

class PlayerLifeTest : public CreatureTest {
protected:
  PlayerLifeTest() {
    for (auto install : {InstallSightReplies, InstallMovementReplies, InstallCombatReplies, InstallOtherPlayerReplies,
                         InstallHeroReplies})
      install();
    SceneObject::Create("first scene object")->AddComponent<ResourceAsync>();
    const uint32_t body = Model(eRT_Bone, "skn_hero",
                                "<object name='hero'> <SkinnedRenderer/> <NavAgent speed='4'/>"
                                " <CharacterController radius='0.4' height='1.8' center='0 0.9 0'/> </object>");
    LoadTable("PlayerConfig", TableRow<CPlayerConfigPair>({{"Bone", std::to_string(body)}}));
    LoadItems();
  }

  template <class T> static void Receive(T msg) {
    msg.m_sMsgHead.SetID(kPlayer);
    T read;
    ASSERT_EQ(ReadFrame(WriteFrame(msg), read), nullptr);
    read.m_sMsgHead.SetID(kPlayer);
    read.ProcessMsg();
  }
  static MsgPlayerEnterMySight Li() {
    MsgPlayerEnterMySight li;
    li.fX = 2000, li.fY = 3000, li.vDirY = 90000;
    li.stCharType = 1;
    li.dwPlayerCharacterID = 900;
    li.nHp = 80, li.nHpMax = 100;
    li.fMoveRate = 5000;
    return li;
  }
  static void Change(BiologyPropID attribute, int64_t value) {
    MsgCharAttrChanged change;
    change.iChangeCount = 1;
    change.pAttrChanged.push_back({.ustWhichAttr = attribute, .data = {0, value}});
    Receive(change);
  }
};

} // namespace

TEST_F(PlayerLifeTest, HeComesIsNamedWalksIsStruckDiesAndLeaves) {
  Receive(Li());
  CPlayer* li = GamePlayerMgr::GetInstance().GetByDBID(900);
  ASSERT_TRUE(li);
  ASSERT_TRUE(FramesUntil([&] { return li->IsBiologyNotified(); }));
  Live(0.2f);
  EXPECT_EQ(li->GetHp(), 80u);
  EXPECT_NEAR((li->GetPos() - Vector3{2, 0, 3}).Length(), 0, 0.1f);
  EXPECT_NEAR(li->GetEularAngle(), 90, 1);

  MsgAckCharInfo info;
  info.stChar = kPlayer;
  info.szDisplayName = std::string("Li");
  Receive(info);
  EXPECT_EQ(FindBiologyByName("li"), li);

  // One packed position, on the ground at 5, 3.
  POSCHANGEINFO walk;
  walk.nID = kPlayer;
  walk.nType = CPosChangePackage::PACK_MSG_PLAYERMOVINGPOS;
  walk.vPos = {5, 3, 0};
  ProcessPosChange(walk);
  Live(0.3f);
  EXPECT_TRUE(li->IsInState(StateID_Move));
  Live(3);
  EXPECT_NEAR((li->GetPos() - Vector3{5, 0, 3}).Length(), 0, 0.4f);
  EXPECT_FALSE(li->IsInState(StateID_Move));

  int shown = 0;
  CreatureSlots::Get().showHit = [&](const CBiology& struck, const SAttTargetResult& hit) {
    shown++;
    EXPECT_EQ(struck.GetHp(), 80u) << "it still has what it had before";
    EXPECT_EQ(hit.stTagNum, 30);
  };
  MsgSeeDamage hit;
  hit.stResultNum = 1;
  hit.results.push_back({.stTargetWho = kPlayer, .stAttackerWho = 5, .stTagNum = 30, .nTagHp = 50});
  Receive(hit);
  Live(0.1f);
  EXPECT_EQ(shown, 1);
  EXPECT_EQ(li->GetHp(), 50u);
  EXPECT_TRUE(li->IsInState(StateID_Strike));

  Change(CharAttr_HP, 500);
  EXPECT_EQ(li->GetHp(), 100u) << "he has no more than that";
  Change(CharAttr_Money, 7); // is the hero's own affair
  Change(CharAttr_HP, 0);
  Live(0.1f);
  EXPECT_TRUE(li->IsInState(StateID_Die));

  const Ref<CPlayer> watched = li;
  Receive(MsgExitMySight());
  Live(0.5f);
  EXPECT_FALSE(watched);
  EXPECT_EQ(m_entities.GetEntitysNum(), 0u);
}

TEST_F(PlayerLifeTest, ARiderWaitsForHisMountAndGoesOnWithoutIt) {
  Receive(Li());
  CPlayer* li = GamePlayerMgr::GetInstance().Get(kPlayer);
  ASSERT_TRUE(FramesUntil([&] { return li->IsInited(); }));
  li->m_PropertyPublic.dwRidePetID = 7;
  li->InitConfigureAndChangeModel();
  Live(0.2f);
  EXPECT_TRUE(li->IsInState(StateID_Riding));
  Live(5);
  EXPECT_FALSE(li->IsInState(StateID_Riding));
}

TEST_F(PlayerLifeTest, InTheBattleOfTheCampsHeBearsTheMarkOfHis) {
  RegisterWidgets();
  SceneObject* layout = SceneObject::Create("main");
  SceneObject* label = SceneObject::Create("BiologyHUD", layout);
  for (const char* part : {"m_nameGO", "m_text_repute"}) {
    SceneObject* text = SceneObject::Create(part, label);
    text->SetTag("UI/BiologyHUD");
    text->AddComponent<Label>();
  }
  GameData::GetInstance().SetGameMainUI(layout);
  GameLogicManager::GetInstance().InitAllLogicsData();
  CMap_Config::Instance().LoadXML("<map> <Battle MapID='90'/> </map>");
  CMainRolePlayer& hero = CMainRolePlayer::EnterWorld({});

  const auto title = [&](int32_t map, uint8_t camp) {
    hero.SetMapID(map);
    MsgPlayerEnterMySight sight = Li();
    sight.ucGodClan = camp;
    Receive(sight);
    CPlayer* li = GamePlayerMgr::GetInstance().GetByDBID(900);
    EXPECT_TRUE(FramesUntil([&] { return li->IsInited(); }));
    const auto& shown = li->GetCreatureTitleModule()->m_ui.m_text_repute;
    const std::string text = shown->Object().ActiveInHierarchy() ? shown->Text() : "";
    GamePlayerMgr::GetInstance().CleanUp(false);
    return text;
  };
  EXPECT_EQ(title(90, 0), "zhenying_a");
  EXPECT_EQ(title(90, 1), "zhenying_b");
  EXPECT_EQ(title(90, 2), "") << "nobody may fight him";
  EXPECT_EQ(title(1, 1), "");
}

} // namespace orvane
