// Quest scripts as they are read, and who waits for what they ask.
#include "game/data/quests/quest_mgr.h"
#include "game/data/quests/script_words.h"
#include "game/tables/item_detail.h"
#include "tests/game/tables/table_test.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

struct QuestTest : TableTest {
  CQuestMgr& m_quests = CQuestMgr::Instance();

  const CQuestMgr::Quest* Read(std::string_view script, int32_t id = 3000) {
    m_quests.SetQuestRawByte(static_cast<uint32_t>(id), script);
    return m_quests.GetQuest(id);
  }
  LogCapture m_log;
};

} // namespace

TEST(ScriptWordsTest, CaretsAndControlCharactersPartWords) {
  const CScriptWords2 words("^one two\t^^three\x01 ");
  ASSERT_EQ(words.GetWordCount(), 3u);
  EXPECT_EQ(words.Joined(1), "twothree");
  EXPECT_TRUE(words.Compare(0, "ONE"));
  EXPECT_FALSE(words.Compare(3, ""));
  EXPECT_EQ(words.GetWord(3), "");
  EXPECT_EQ(CScriptWords2(std::string(99, 'a') + std::string(99, ' ')).GetWordCount(), 1u);
  std::string many;
  for (int i = 0; i < 40; i++) many += "w ";
  EXPECT_EQ(CScriptWords2(many).GetWordCount(), CScriptWords2::eMaxWord);
  for (const char* number : {"", "-", ".", "12", "+1.5", "-.5"}) EXPECT_TRUE(CScriptWords2::IsNumber(number)) << number;
  for (const char* text : {"1.2.3", "1-", "a", "--1"}) EXPECT_FALSE(CScriptWords2::IsNumber(text)) << text;
}

TEST_F(QuestTest, AScriptTellsStepsNeedsAndRewards) {
  const auto* quest =
      Read("[Name] Mist\r\n[Intro] a b\n[intro] c\n[DeliverNpc] nobody\n"
           "[Quest] 3001 3002 3003 3004 3005\n[Reward] Money 90\n[Reward] Item unknown 0\n"
           "[State] 0 open\n[state]^1^go^there\n[NextStateNeed] 5702 Wolves 3\n[ShowNpc] 4|5|0\n"
           "[HideNpc] 5\n[Time] 60 late\n[State] 2 back\n[NextStateNeedEx] Honor x 0 Ann\n[State] -1 done\n");
  ASSERT_TRUE(quest);
  EXPECT_EQ(quest->wszIntro, "abc");
  EXPECT_EQ(quest->stState[0].wszDeliverNpc, "nobody");
  EXPECT_EQ(quest->sQuest[3], 3004);
  EXPECT_EQ(quest->stReward[0].nValue, 90);
  EXPECT_EQ(quest->stReward[1].nValue, 1);
  EXPECT_EQ(quest->stReward[1].ustItemID, 0xFFFF);
  EXPECT_EQ(quest->GetQRealStateCount(), 2);
  const auto& step = *quest->GetQuestState(1);
  EXPECT_EQ(step.wszState, "gothere");
  EXPECT_EQ(step.dicNpcShow, (std::map<int32_t, bool>{{4, true}, {5, false}}));
  EXPECT_EQ(step.m_nTime, 60);
  EXPECT_EQ(quest->GetQuestState(2)->sNextStateEX[0].wszDeliverNpc, "Ann");
  EXPECT_EQ(m_quests.GetTaskVarList(5702), std::vector<int32_t>{3000});
  EXPECT_TRUE(m_quests.GetTaskItemList(5702).empty());
}

TEST_F(QuestTest, WhatAScriptGetsWrong) {
  const struct {
    const char *line, *log; // null: nothing of the quest is kept
  } cases[] = {
      {"[Level] 256", nullptr},
      {"[Level] high", nullptr},
      {"[CharVar] 7", nullptr},
      {"[Colour] red", "Error:3001row:[Colour]"},
      {"[Reward] Gold 5", "Error:3001can`t find type Gold"},
      {"[NextStateNeed] Item x", "Error:3001[NextStateNeed]"},
      {"[CanCancel] no", "Error:3001can`t find typeno"},
      {"[NextStateNeed] 1 a 1\n[NextStateNeed] 2 a 1\n[NextStateNeed] 3 a 1\n[NextStateNeed] 4 a 1\n"
       "[NextStateNeed] 5 e 1",
       "Error:3001add quest state:ethe max quest state count:4"},
  };
  int32_t id = 3001;
  for (const auto& [line, log] : cases) {
    DestroySingleInstances();
    m_log.m_lines.clear();
    CQuestMgr::Instance().SetQuestRawByte(static_cast<uint32_t>(id), line);
    EXPECT_EQ(CQuestMgr::Instance().GetQuest(id) != nullptr, log != nullptr) << line;
    EXPECT_TRUE(!log || m_log.Has(log)) << line;
    m_log.m_lines.clear();
    CQuestMgr::Instance().GetQuest(id);
    EXPECT_TRUE(m_log.m_lines.empty()) << "it is told once: " << line;
  }
  for (int32_t unknown : {2999, 3002, 6000, -1}) EXPECT_EQ(CQuestMgr::Instance().GetQuest(unknown), nullptr);
}

TEST_F(QuestTest, TwentyStepsAreTheMost) {
  std::string script;
  for (int i = 0; i < 22; i++)
    script += "[State] " + std::to_string(i) + " step\n[Time] " + std::to_string(i) + " late\n";
  const auto* quest = Read(script);
  ASSERT_EQ(quest->stState.size(), 20u);
  EXPECT_EQ(quest->stState.back().m_nTime, 18) << "what is said of a dropped step goes with it";
  EXPECT_TRUE(m_log.Has("Error:3000add quest state:stepthe max quest state count:20"));
}
