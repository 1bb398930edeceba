// What depends on the hero: the markers of NPCs, obstacles, and what his bag is enough for.
#include "engine/core/text.h"
#include "game/data/npc_info_mgr.h"
#include "game/data/synthesis.h"
#include "game/data/table_common.h"
#include "game/slots/quest_facts.h"
#include "game/tables/task_tables.h"
#include "tests/game/tables/table_test.h"
#include "tests/support/fake_hero.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

struct NpcTipsTest : TableTest {
  NpcTipsTest() {
    QuestFacts::s_find = [](int32_t id) -> const QuestFacts* {
      const auto quest = s_quests.find(id);
      return quest == s_quests.end() ? nullptr : &quest->second;
    };
    LoadTable("TaskHelp", TableRow<CTaskHelpPair>({{"Id", "1"}, {"TaskType", "2"}}) +
                              TableRow<CTaskHelpPair>({{"Id", "3"}, {"TaskType", "1"}}));
    s_quests.clear();
  }
  ~NpcTipsTest() override { QuestFacts::s_find = nullptr; }
  // The marker of an NPC with these quests.
  static int32_t TipFor(const std::vector<SQuestInfo>& quests) {
    CNpcInfoMgr& npcs = CNpcInfoMgr::Instance();
    npcs.CleaNpcInfos();
    npcs.AddData({.stNpcId = 9, .strName = {}, .vectorRelateQuestInfo = quests});
    const int32_t tip = npcs.UpdateNpcTipsType(9);
    EXPECT_EQ(npcs.FindNpcInfo(9)->nNpcTip, tip);
    return tip;
  }
  static inline std::map<int32_t, QuestFacts> s_quests;
};

using CollidersTest = TableTest;

} // namespace

TEST_F(NpcTipsTest, MarkersByTheStateOfQuests) {
  s_quests = {{1, {}}, {2, {}}, {3, {}}, {4, {}}, {5, {}}};
  EXPECT_EQ(TipFor({{1, 0}}), eNpcTips_None); // nobody is in the world
  FakeHero hero;
  hero.quests = {{1, {0, false}}, {2, {3, false}}, {3, {3, true}}, {4, {-1, false}}};
  const struct {
    std::vector<SQuestInfo> quests;
    eNPCTipsType tip;
  } cases[] = {
      {{}, eNpcTips_None},
      {{{1, 0}}, eNpcTips_HaveQuest},
      {{{1, 2}}, eNpcTips_None}, // of another step
      {{{2, 3}}, eNpcTips_QuestNotDone},
      {{{2, 3}, {1, 0}}, eNpcTips_HaveQuest},
      {{{1, 0}, {2, 3}, {3, 3}}, eNpcTips_QuestDone},
      {{{4, -1}}, eNpcTips_None},        // done
      {{{5, 0}, {6, 0}}, eNpcTips_None}, // without a record, and unknown
  };
  for (size_t i = 0; i < std::size(cases); i++) EXPECT_EQ(TipFor(cases[i].quests), cases[i].tip) << i;
  TipFor({{4, -1}, {1, 0}});
  EXPECT_EQ(CNpcInfoMgr::Instance().FindNpcInfo(9)->vectorRelateQuestInfo.size(), 1u); // the one done is forgotten
  EXPECT_EQ(CNpcInfoMgr::Instance().UpdateNpcTipsType(8), eNpcTips_None);
}

TEST_F(NpcTipsTest, WhoIsOfferedAQuest) {
  const struct {
    const char* name;
    QuestFacts quest;
    eNPCTipsType tip;
    bool isNext;
  } cases[] = {
      {"anybody", {}, eNpcTips_HaveQuest, true},
      {"at a higher level", {.byPlayerLevel = 20}, eNpcTips_HaveQuestNotNow, false},
      {"above its levels", {.byPlayerLevelMax = 14}, eNpcTips_None, true},
      {"another profession", {.byProfession = 3}, eNpcTips_None, true},
      {"after one that is done", {.sQuest = {-1, 10, -1, -1}}, eNpcTips_HaveQuest, true},
      {"after one that is not", {.sQuest = {11, 10, -1, -1}}, eNpcTips_None, false},
      {"after one that was dropped", {.sQuest = {12, 10, -1, -1}}, eNpcTips_None, true},
      {"the first that is done decides a talk", {.sQuest = {10, 11, -1, -1}}, eNpcTips_None, true},
      {"with a variable", {.sCharVar = 7, .sCharVarValue = 2}, eNpcTips_HaveQuest, true},
      {"with another value", {.sCharVar = 7, .sCharVarValue = 3}, eNpcTips_None, false},
  };
  FakeHero hero;
  hero.level = 15;
  hero.quests = {{1, {0, false}}, {3, {0, false}}, {10, {-1, false}}, {11, {4, false}}, {12, {-2, false}}};
  hero.variables = {{7, 2}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    s_quests = {{1, c.quest}, {3, {.byProfession = 9}}};
    EXPECT_EQ(TipFor({{3, 0}, {1, 0}}), c.tip);
    EXPECT_EQ(CNpcInfoMgr::Instance().GetNpcNextQuest(9), c.isNext ? std::optional(1) : std::nullopt);
  }
}

TEST_F(CollidersTest, WhenTheHeroMayPass) {
  const struct {
    const char *variable, *time; // the conditions as they stand in the table
    int32_t value, doubleHour;
    bool canPass;
  } cases[] = {
      {"", "", 0, 0, true},          {"", "3*9", 0, 3, true},       {"", "3*9", 0, 9, false},
      {"", "10*2", 0, 11, true},     {"", "10*2", 0, 1, true},      {"", "10*2", 0, 5, false},
      {"1*7*2", "", 1, 0, false},    {"1*7*2", "", 2, 0, true},     {"1*7*2", "", -1, 0, true},
      {"1*7*0", "", 0, 0, false},    {"1*7*2", "3*9", 2, 1, false}, {"1*0*2", "3*9", 0, 1, true},
      {"3*7*2", "", 2, 0, false},    {"3*7*2", "", 1, 0, true},     {"3*7*2", "3*9", 2, 4, true},
      {"3*7*2", "3*9", 2, 1, false}, {"3*7*2", "3*9", 1, 1, true},  {"2*7*2", "3*9", 2, 1, true},
      {"1*7", "3*9*5", 0, 0, true}, // conditions of a wrong size are none
  };
  std::string rows;
  for (size_t i = 0; i < std::size(cases); i++)
    rows += FormatText("{0},{1},{2},closed\n", {i, cases[i].variable, cases[i].time});
  LoadTable("MapCollider", rows);
  FakeHero hero;
  for (size_t i = 0; i < std::size(cases); i++) {
    const auto& c = cases[i];
    hero.variables[7] = c.value;
    hero.doubleHour = c.doubleHour;
    std::string why;
    EXPECT_EQ(TableCommon::IsCanPassCollider(static_cast<int32_t>(i), why), c.canPass) << i;
    EXPECT_EQ(why, c.canPass ? "" : "closed") << i;
  }
  std::string why;
  EXPECT_TRUE(TableCommon::IsCanPassCollider(99, why)); // an unknown one
}

TEST(Synthesis, MaterialsOfARecipe) {
  CHeChengMgr recipes;
  const struct {
    uint16_t item;
    const char* text;
    bool isGood;
    uint16_t materials;
  } cases[] = {
      {1, "101*2|102*3", true, 2},          {2, "101*1|", true, 1}, {3, "", true, 0}, {4, "103*x|a*2", true, 2},
      {5, "1*1|2*1|3*1|4*1|5*1", false, 5},
  };
  for (const auto& c : cases) {
    CHC_Item recipe;
    recipe.m_ustItemID = c.item;
    EXPECT_EQ(recipes.AnalysusMaterials(c.text, recipe), c.isGood) << c.text;
    EXPECT_EQ(recipe.m_ustNeedMaterialCount, c.materials) << c.text;
    EXPECT_TRUE(recipes.AddHCItemCfg(recipe));
    EXPECT_FALSE(recipes.AddHCItemCfg(recipe));
  }
  EXPECT_EQ(recipes.GetHCItemCfg(1)->m_ustArrHCMaterialCount[1], 3);
  EXPECT_TRUE(recipes.CheckMaterialCanHeCheng(101, 2));
  EXPECT_FALSE(recipes.CheckMaterialCanHeCheng(102, 2));
  for (uint16_t item = 10; item < 14; item++) EXPECT_EQ(recipes.AddHCItemToMaterial(101, item), item < 13) << item;
}

TEST(Synthesis, WhatTheBagIsEnoughFor) {
  CHeChengMgr recipes;
  const auto add = [&](uint16_t item, emHeCheng kind, uint32_t sortIndex, const char* materials) {
    CHC_Item recipe;
    recipe.m_ustItemID = item;
    recipe.m_emHCType = kind;
    recipe.m_unSortIndex = sortIndex;
    recipes.AnalysusMaterials(materials, recipe);
    recipes.AddHCItemCfg(recipe);
  };
  add(1, emHC_Gem, 5, "101*2|102*1");
  add(2, emHC_Other, 4, "101*1");
  EXPECT_TRUE(recipes.CheckIsCanHeCheng(9)); // nobody is in the world
  EXPECT_TRUE(recipes.GetNowCanCOFItemList(emHC_MAX).empty());

  FakeHero hero;
  hero.bag = {101, 0xFFFF, 102, 7};
  EXPECT_FALSE(recipes.CheckIsCanHeCheng(1));
  EXPECT_TRUE(recipes.CheckIsCanHeCheng(2));
  EXPECT_FALSE(recipes.CheckIsCanHeCheng(9));
  EXPECT_EQ(recipes.GetNowCanCOFItemList(emHC_MAX),
            (std::vector<const CHC_Item*>{recipes.GetHCItemCfg(2), recipes.GetHCItemCfg(1)}));
  EXPECT_EQ(recipes.GetNowCanCOFItemList(emHC_Gem).size(), 1u);
  hero.bag.push_back(101);
  EXPECT_TRUE(recipes.CheckIsCanHeCheng(1));
  EXPECT_EQ(recipes.GetHCItemCfgbyMaterialsID(101)->m_ustItemID, 1);
}
