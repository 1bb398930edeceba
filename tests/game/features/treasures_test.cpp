// Treasures: their stars, and what they give to those who fight.
#include "game/core/server_controls.h"
#include "game/data/equip_values.h"
#include "game/features/heroes/line_up.h"
#include "game/features/heroes/treasures.h"
#include "game/features/reply_row.h"
#include "game/tables/text_ids/realm.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"
#include "tests/support/client_test.h"
#include "tools/sample_server/tell.h"

using namespace orvane;
using testing::ElementsAre;

namespace {

struct TreasuresTest : PlayTest {
  static constexpr int32_t kFist = 3, kSword = 1; // schools; the first treasure and the second one are for them

  TreasuresTest() {
    LoadContentTable("Treasure");
    WZ_HeroBattleData::GetInstance().UpdateBattleHeroPos();
  }
  void Raise(int32_t id) {
    SendValues<Msg_C_S_Req_Treasure_UpStar>(id);
    Frames(0.2);
  }
  static SingleTreasureInfo Treasure(int32_t id) { return Treasures::GetSinglTreasureByIndex(id); }
  static CHero& Main() { return *GameHeroMgr::GetInstance().GetMainHero(); }
};

} // namespace

TEST_F(TreasuresTest, FragmentsMakeOneHisAndRaiseIt) {
  Raise(1);
  EXPECT_EQ(Treasure(1).byStarLevel, 1);
  EXPECT_EQ(Treasure(1).ustFragment, 0);
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_Treasure_UpStar_Success));
  Raise(2);
  EXPECT_EQ(Treasure(2).byStarLevel, 8);

  Raise(1);
  EXPECT_EQ(Treasure(1).byStarLevel, 1) << "without fragments";
  Msg_S_C_Ack_AddTreasureFragment won;
  won.byIndex = 1;
  won.nCount = 5;
  won.sData = {.byID = 1, .byStarLevel = 1, .ustFragment = 5};
  Receive(won);
  EXPECT_EQ(Treasure(1).ustFragment, 5);
  won.byIndex = 200; // is none
  Receive(won);
  EXPECT_EQ(Treasure(200).ustFragment, 0);
}

TEST_F(TreasuresTest, LayersStrengthenTheLineUp) {
  TreasureData& treasures = FeaturesOfHero()->sTreasureData = {};
  treasures.sTreasure[1] = {.byID = 1, .byStarLevel = 1, .nTotalExp = 299};     // no layer yet
  treasures.sTreasure[2] = {.byID = 2, .byStarLevel = 1, .nTotalExp = 1000000}; // more than six layers have room for
  EXPECT_THAT(Treasures::GetTreasureAddProID(), ElementsAre(2));
  EXPECT_FLOAT_EQ(Treasures::GetTreasureAddFlair(Main(), kSword), 6 * 9 / 10000.0f);
  EXPECT_EQ(Treasures::GetTreasureAddFlair(Main(), kFist), 0);

  CHero other(Main().m_HeroInfo);
  other.m_HeroInfo.bMain = false;
  EXPECT_FLOAT_EQ(Treasures::GetTreasureAddFlair(other, kSword), 6 * 4 / 10000.0f);
  other.m_HeroInfo.nOnlyHeroID = 999999; // stays at home
  EXPECT_EQ(Treasures::GetTreasureAddFlair(other, kSword), 0);
  ServerControls::Instance().m_bControl_TreasureClose = true;
  EXPECT_EQ(Treasures::GetTreasureAddFlair(Main(), kSword), 0);
}

TEST_F(TreasuresTest, AStarStrengthensWhoStandsInTheLineUp) {
  constexpr int32_t kShell = 3, kLayers = 3; // it gives defence, and had no table until now
  constexpr int64_t kMain = 101, kFriend = 104, kAtHome = 102;
  const auto defenceOf = [](int64_t hero) {
    return GameHeroMgr::GetInstance().FindHero(hero)->GetFightAttribute(eFightingLV2_sDef);
  };
  const int32_t main = defenceOf(kMain), other = defenceOf(kFriend), atHome = defenceOf(kAtHome);
  RecordOf(m_socket.Player()).sTreasureData.sTreasure[kShell].ustFragment = 100;
  Raise(kShell);
  EXPECT_EQ(defenceOf(kMain), main + 14 * kLayers);
  EXPECT_EQ(defenceOf(kFriend), other + 7 * kLayers);
  EXPECT_EQ(defenceOf(kAtHome), atHome);
}
