// The lives of those who are no players, as the server tells them: each message goes over the wire.
#include "engine/core/debug_custom.h"
#include "game/world/registry/item_mgr.h"
#include "game/world/registry/monster_mgr.h"
#include "net/messages/movement.h"
#include "net/messages/sight.h"
#include "net/network_msg.h"
#include "net/network_utility.h"
#include "tests/support/creature_test.h"
#include "tools/sample_server/message_frames.h"

namespace orvane {

// Takes monsters and items through their lives by server messages alone: coming into sight,
// walking, being lost, returning, dying and being picked up. The fixture installs the sight and
// movement handlers. Receive writes a message as a frame, reads it back and lets the copy act, on
// the wolf's number unless another is given. The handlers work on the managers, and the tests then
// run Live until the effect can be seen.
void InstallSightReplies();
void InstallMovementReplies();

namespace {

constexpr uint64_t kWolf = 77;

class LifeTest : public CreatureTest {
protected:
  LifeTest() {
    InstallSightReplies();
    InstallMovementReplies();
  }

  // The number is set again on the copy, so the handler finds it whatever the reading did to the
  // head. ReadFrame gives nullptr on success. A failed ASSERT leaves only this function, not the
  // test that called it.
  template <class T> static void Receive(T msg, uint64_t id = kWolf) {
    msg.m_sMsgHead.SetID(static_cast<int64_t>(id));
    T read;
    ASSERT_EQ(ReadFrame(WriteFrame(msg), read), nullptr);
    read.m_sMsgHead.SetID(static_cast<int64_t>(id));
    read.ProcessMsg();
  }
  static MsgNPCEnterMySight Wolf() {
    MsgNPCEnterMySight wolf;
    // fX and fY are places on the ground: fY of 3 becomes z 3 in the world, and the 90 in vDir
    // becomes the angle faced.
    wolf.m_npcSight = {
        .fX = 2, .fY = 3, .vDir = {0, 90, 0}, .stModelID = 1001, .stCharType = 4, .fMoveRate = 5, .stLevel = 9};
    wolf.m_npcSight1.nHp = 80;
    wolf.m_npcSight1.nHpMax = 100;
    return wolf;
  }
};

} // namespace

TEST_F(LifeTest, AMonsterComesWalksIsLostFromSightAndDies) {
  Receive(Wolf());
  CMonster* wolf = GameMonsterMgr::GetInstance().Get(kWolf);
  ASSERT_TRUE(wolf);
  ASSERT_TRUE(FramesUntil([&] { return wolf->IsBiologyNotified(); }));
  Live(0.2f);
  EXPECT_EQ(wolf->GetName(), "Wolf");
  EXPECT_EQ(wolf->GetHp(), 80u);
  EXPECT_EQ(wolf->GetLevel(), 9);
  EXPECT_NEAR((wolf->GetPos() - Vector3{2, 0, 3}).Length(), 0, 0.1f);
  EXPECT_NEAR(wolf->GetEularAngle(), 90, 1);

  // The movement messages have no body of their own; they come in a MsgPosChange.
  MsgUnPlayerMovingToPos walk;
  walk.m_sMsgHead.SetID(kWolf);
  // Here places are in thousandths, unlike in the sight message: 2000 and 3000 are the {2, 3}
  // where the wolf stands, and the walk ends at x 6.
  walk.fX = 2000, walk.fY = 3000, walk.fX_End = 6000, walk.fY_End = 3000;
  walk.ProcessMsg();
  Live(0.5f);
  EXPECT_TRUE(wolf->IsInState(StateID_Move));
  const float after = wolf->GetPos().x;
  // Half a second divided by the time for one tile gives the tiles walked, and each tile is half a
  // unit long.
  EXPECT_NEAR(after, 2 + 0.5f * 0.5f / wolf->CalcTimePerTile(), 0.4f) << "as fast as the server says";
  Live(3);
  EXPECT_NEAR(wolf->GetPos().x, 6, 0.3f);
  EXPECT_FALSE(wolf->IsInState(StateID_Move));

  Receive(MsgExitMySight());
  // Lost from sight means hidden, not removed, so the same pointer is good when the wolf comes
  // back.
  EXPECT_TRUE(wolf->IsHide());
  EXPECT_FALSE(wolf->CanBalance());
  Receive(Wolf());
  EXPECT_FALSE(wolf->IsHide());

  // The wolf is deleted during the ten seconds below, after which the plain pointer must not be
  // used. The Ref tells that it is gone.
  const Ref<CMonster> watched = wolf;
  wolf->SetHp(0);
  Live(0.05f);
  EXPECT_TRUE(wolf->IsInState(StateID_Die));
  Live(10);
  EXPECT_FALSE(watched);
  EXPECT_EQ(m_entities.GetEntitysNum(), 0u);
  EXPECT_EQ(GameMonsterMgr::GetInstance().DeadRef, 1);
}

TEST_F(LifeTest, TheServersItemsAreAskedForOnceTheHeroMayHaveThem) {
  StandingHero hero;
  NetworkUtility::SetGetMsgByTypeCallBack(NetworkMsg::GetMsgByType);
  LoadItems(CItemCommon{.ustItemID = 111, .strItemName = "powder", .ucItemType = ITEMTYPE_TASK});
  // The requests are counted by their lines in the log, so logging has to be on.
  DebugCustom::EnableLog = true;
  MsgItemEnterMySight item;
  item.ustItemId = 111;
  item.nMasterID = -1;
  Receive(item, 8);
  item.nMasterID = 501; // somebody else's
  Receive(item, 9);
  EXPECT_EQ(GameItemMgr::GetInstance().Get(8)->GetName(), "powder");

  const auto asked = [&] {
    return std::ranges::count(m_log.m_lines, "SendMessage Success. [MsgPickItem]", &LogCapture::Line::text);
  };
  // At 2.9 seconds it is too early. With the hero dead nothing is asked at 3.9 either, and once he
  // lives one request goes out within a second. A request for the other's item would make it two.
  Live(2.9f);
  EXPECT_EQ(asked(), 0);
  hero.isDead = true;
  Live(1);
  EXPECT_EQ(asked(), 0);
  hero.isDead = false;
  Live(1);
  EXPECT_EQ(asked(), 1);
  Receive(MsgExitMySight(), 8);
  Live(0.1f);
  // An item out of sight is removed, unlike a monster; only number 9 is left.
  EXPECT_EQ(GameItemMgr::GetInstance().Count(), 1u);
}

} // namespace orvane
