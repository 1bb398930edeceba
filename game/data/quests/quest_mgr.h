// The quests as their scripts tell them: texts, who may take them, steps and rewards. How far the player is with each
// stands in his record, see game/world/quest_states.h.
#pragma once
#include "engine/formats/quest_manager.h"
#include "game/slots/quest_facts.h"

#include <map>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

namespace orvane {

class CQuestMgr : public QuestWrapper {
public:
  enum eRewardType : uint8_t {
    eReward_Money,
    eReward_Exp,
    eReward_SkillExp,
    eReward_Item,
    eReward_Var, // a character variable
    eReward_NoBindMoney,
    eReward_Honor,
    eReward_QianNeng,
    eReward_Max
  };
  enum eLinkType : uint8_t { eLevelUp_OpenUI, eLevelUp_NPC, eLevelUp_MonsterPos, eLevelUpOpen_Max };

  // What a quest gives, or what one of its steps asks for.
  struct Reward {
    uint8_t byType = eReward_Max;
    int64_t wVar = 0;                                                 // the variable
    int32_t nValue = 0;                                               // how much or how many
    uint16_t ustItemID = 0xFFFF;                                      // none
    std::string wszItem;                                              // its name, or how the variable is called
    int16_t usProfession = -1, stQuality = -1, stIntensifyLevel = -1; // of an item; -1 for any
    bool bBind = true;
  };
  struct RewardEx {
    Reward sReward;
    std::string wszDeliverNpc; // who takes it
  };
  struct LevelUpNeedInfo { // how the player gets on with a step
    uint8_t byOpenType = 0;
    int32_t nValue = 0;
    std::string szTitle;
  };

  static constexpr size_t QUEST_MAX = 4; // needs of a step, of each kind

  struct QuestState {
    std::string wszState, wszDeliverNpc, wszOpenUI, wszOpenUIInfo;
    std::string wszStateInfo, wszStateDoneInfo; // while it lasts, and once all is there
    int16_t stId = 255;                         // the number that the player's record holds
    std::vector<Reward> stNextState;            // all of them are needed
    std::vector<RewardEx> sNextStateEX;         // one of them is enough
    std::vector<LevelUpNeedInfo> sLevelUpNeedTips;
    std::map<int32_t, bool> dicNpcShow; // who is seen or hidden meanwhile
    int32_t m_nTime = 0;                // above 0 it has to be done in time
    std::string wszEndTimeInfo;
  };

  struct Quest : QuestFacts {
    static constexpr size_t c_mostStates = 20, c_mostRewards = 64;

    int16_t stId = -1;
    std::string wszName, wszIntro, wszTalkInfo;
    std::vector<QuestState> stState = {QuestState()}; // the first holds what stands before any step
    std::vector<Reward> stReward, stShow;             // given, and listed for the player
    bool bRepeate = false;
    int16_t stRepeateCount = 0;
    uint8_t byLevel = 0;
    int32_t wReputation = 0;
    bool bIsFunctional = false; // opens something, rather than tells a story
    bool bCanCancel = true;
    int16_t shCounterTask = -1;

    // The number of the last step, when there are one before taking it and one after.
    int32_t GetQRealStateCount() const { return stState.size() < 3 ? 0 : static_cast<int32_t>(stState.size()) - 3; }
    const QuestState* GetQuestState(int32_t nState) const; // null for none
  };

  static CQuestMgr& Instance();

  const Quest* GetQuest(int32_t nQuestId); // parses it when it is first asked for; null for an unknown or a broken one
  bool SetQuest(Quest quest);

  // The quests that wait for a character variable or for an item, one for each need.
  const std::vector<int32_t>& GetTaskVarList(int32_t nVarID) const { return Watching(m_mulmapTaskVar, nVarID); }
  const std::vector<int32_t>& GetTaskItemList(int32_t nItemID) const { return Watching(m_mulmapTaskItem, nItemID); }

  // --- QuestWrapper ---
  void SetQuestRawByte(uint32_t questId, std::string_view bytes) override;
  void ParseQuest(std::string_view text, uint32_t questId) override;

private:
  using Watchers = std::unordered_map<int32_t, std::vector<int32_t>>;

  static const std::vector<int32_t>& Watching(const Watchers& watchers, int32_t id);
  void Watch(const Quest& quest);

  std::vector<std::unique_ptr<Quest>> m_ParsedQuests{QuestFacts::c_lastId - QuestFacts::c_firstId + 1};
  std::unordered_map<int32_t, std::string> m_rawBytes; // of those that nobody has asked for
  Watchers m_mulmapTaskVar, m_mulmapTaskItem;
};

} // namespace orvane
