// Fight attributes in their layers, and what statuses and auras do to them.
#include "game/tables/effect_tables.h"
#include "game/world/fight/auras_mgr.h"
#include "game/world/fight/creature_fight.h"
#include "game/world/registry/creature_registry.h"
#include "platform/clock.h"
#include "tests/support/table_rows.h"

using namespace orvane;

namespace {

class Fighter : public CBiology {
public:
  Fighter(uint64_t id, Vector3 place) : CBiology(id), m_place(place) { m_classId = tEntity_Class_Monster; }
  bool IsDied() const override { return false; }
  Vector3 GetPos() const override { return m_place; }
  CreatureFight* Fight() override { return &m_fight; }
  int32_t Attack() { return m_fight.m_FightInfo.m_sFightLV2.sAtt.GetFinalVal(); }
  Vector3 m_place;
  CreatureFight m_fight;
};

struct Fighters : CreatureRegistry {
  Fighters() : CreatureRegistry(Monsters) {}
  ~Fighters() override { CleanUp(false); }
  Fighter& Create(uint64_t id, Vector3 place) { return *Make<Fighter>(id, id, place); }
};

class FightTest : public testing::Test {
protected:
  FightTest() {
    Clock::GetInstance().SetManual();
    LoadTable("Auras",
              TableRow<CAurasColumns>({{"ID", "7"},
                                       {"CircleRadius", "5"},
                                       {"AddFightLV1", "2#10|6#1"},
                                       {"AddFightLV2", "0#30|5#4|16#0.5|17#9"}}) +
                  TableRow<CAurasColumns>(
                      {{"ID", "8"}, {"RectWidth", "4"}, {"RectHeight", "2"}, {"AddFightLV2", "0#30|16#0.25"}}));
  }
  ~FightTest() override { DestroySingleInstances(); }

  // A status of the item file; its levels are records of one id.
  static CItemStatus Status(uint16_t id, int16_t type, int16_t priority, int32_t duration) {
    CItemStatus status;
    status.ustItemID = id;
    status.ucItemType = ITEMTYPE_STATUS;
    status.stType = type;
    status.stPriority = priority;
    status.iDurationTime = duration;
    return status;
  }
};

} // namespace

TEST_F(FightTest, TheServersValueTakesTheBonusesAway) {
  FightingDataLV2 data;
  data.sAtt = {.nbase = 100, .auras_extra = 20};
  data.sHitRate = {.nbase = 5};
  SetAttribute(data, efightAttr_Att, {.i64Value = 150});
  SetAttribute(data, efightAttr_MoveRate, {.fValue = 5.5f});
  SetAttribute(data, efightAttr_Exact, {.i64Value = 9});
  SetAttribute(data, FindLV2AttrByProID(CharAttr_Money), {.i64Value = 9});
  EXPECT_EQ(data.sAtt.GetFinalVal(), 150);
  EXPECT_FLOAT_EQ(data.sMoveRate.GetFinalVal(), 5.5f);
  EXPECT_EQ(data.sHitRate.GetFinalVal(), 5) << "rates come with the whole record only";

  FightingDataLV1 base;
  SetAttribute(base, FindLV1AttrByProID(CharAttr_Agility), {.i64Value = 12});
  SetAttribute(base, BATTR_MAX, {.i64Value = 12});
  EXPECT_EQ(base.sBaseAttr[BATTR_AGILITY].GetFinalVal(), 12);
}

TEST_F(FightTest, AurasAddUpAndGoWithWhoeverLeavesThem) {
  Fighters crowd;
  Fighter& owner = crowd.Create(1, {0, 0, 0});
  Fighter& near = crowd.Create(2, {1, 0, 0.5f});
  Fighter& far = crowd.Create(3, {3, 0, 4.1f});
  GameAurasMgr& auras = GameAurasMgr::GetInstance();
  EXPECT_FALSE(auras.AddElement(owner, 0, 1));
  EXPECT_TRUE(auras.AddElement(owner, 7, 1));
  EXPECT_TRUE(auras.AddElement(owner, 8, 1));
  EXPECT_EQ(near.Attack(), 60);
  EXPECT_EQ(far.Attack(), 0);
  const CBaseFightInfo& info = near.m_fight.m_FightInfo;
  EXPECT_FLOAT_EQ(info.m_sFightLV2.sMoveRate.fFinal, 0.75f);
  EXPECT_EQ(info.m_sFightLV2.sHitRate.final, 4) << "auras reach the rates, too";
  EXPECT_EQ(info.m_sFightLV1.sBaseAttr[BATTR_AGILITY].auras_extra, 10);

  far.m_place = {3, 0, 4};
  auras.CheckTargetsByMove(far);
  EXPECT_EQ(far.Attack(), 30) << "only the circle reaches so far";
  near.m_place = {2.1f, 0, 0};
  far.m_place = {9, 0, 9};
  auras.Update(0.5f);
  EXPECT_EQ(far.Attack(), 30) << "once a second";
  auras.Update(1.1f);
  EXPECT_EQ(far.Attack(), 0);
  EXPECT_EQ(near.Attack(), 30);
  EXPECT_TRUE(auras.DelElement(owner, 7));
  EXPECT_FALSE(auras.DelElement(owner, 7));
  EXPECT_EQ(near.Attack(), 0);
}

TEST_F(FightTest, StatusesStackAreReplacedAndEnd) {
  CItemStatus stacks = Status(2400, 3, 1, 3000);
  stacks.bIsCanCong = true;
  stacks.nSuperpositionCount = 2;
  CItemStatus urgent = Status(2401, 4, 6, 5000), lesser = Status(2402, 4, 5, 5000);
  urgent.bNotAttack = true;
  LoadItems(stacks, urgent, lesser);

  CCharaFightStatus status;
  EXPECT_FALSE(status.ApplyStatus({.statusID = 2400, .level = 1})) << "it has no place";
  status.CreateFromData(std::vector<SCharacterBodyStatus>(CCharaFightStatus::kMostStatuses));
  EXPECT_FALSE(status.ApplyStatus({.statusID = 2400, .level = 0}));
  EXPECT_TRUE(status.ApplyStatus({.statusID = 2400, .level = 1, .nowMs = 10000}));
  EXPECT_TRUE(status.ApplyStatus({.statusID = 2400, .level = 1, .nowMs = 10000, .durationMs = 2000}));
  EXPECT_TRUE(status.ApplyStatus({.statusID = 2400, .level = 1, .nowMs = 10000, .durationMs = 9000}));
  EXPECT_EQ(status.GetEnableStatusNum(), 2);
  EXPECT_EQ(status.Statuses()[1].dwDurationTime, 9000u) << "in place of the one that would have ended first";

  EXPECT_TRUE(status.ApplyStatus({.statusID = 2401, .level = 1, .nowMs = 10000}));
  EXPECT_FALSE(status.ApplyStatus({.statusID = 2402, .level = 1, .nowMs = 10000})) << "it is less urgent";
  EXPECT_FALSE(status.IsCanUsePhysicsSkill());
  EXPECT_TRUE(status.IsCanUseMagicSkill());

  EXPECT_FALSE(status.CheckStatusClear(11));
  EXPECT_EQ(status.Statuses()[0].dwDurationTime, 2000u);
  EXPECT_TRUE(status.CheckStatusClear(13));
  EXPECT_FALSE(status.Statuses()[0].StatusID);
  status.ClearStatusFromID(2401);
  EXPECT_TRUE(status.IsCanUsePhysicsSkill());
  EXPECT_EQ(status.GetEnableStatusNum(), 1);
  status.ClearAllStatus();
  EXPECT_EQ(status.GetEnableStatusNum(), 0);
}
