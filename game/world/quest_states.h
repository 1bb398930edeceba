// The state of each quest, and the character variables: one store of small numbers that the server pushes. Its id
// tells what a number is, see QuestFacts::IsQuest.
#pragma once
#include <cstdint>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <vector>

namespace orvane {

// From 1 up a state is the step of a quest that is under way.
enum eStateType : int8_t {
  eQuestFailState = -3,
  eQuestCantCast = -2,
  eQuestDoneState = -1,
  eQuestNotActiveState = 0,
  eQuestCasterState = 1,
};

struct QuestInfo {
  int32_t nQuestId = 0;
  int8_t chState = eQuestNotActiveState;
  bool bDone = false; // all that the step asks for is there
  bool bFail = false;
};

class QuestStates {
public:
  static bool IsActive(int8_t chState) { return chState > 0 || chState < eQuestFailState; }

  void AddMissingQuests();                               // as not taken
  bool IsTold() const { return m_isTold; }               // until then, what is there may be wrong
  bool Tell() { return !std::exchange(m_isTold, true); } // the server's states come; true for the first ones

  // Stores what the server says, and keeps both lists right. True when the state was 0 before.
  bool ChangeQuestState(int32_t nQuestId, int32_t chState);
  void ClearQuestList(); // the states stay

  // Whether all is there that the step of a quest asks for: in the bag, and in other states. bDone keeps the answer.
  bool CheckTaskIsDone(int32_t nTaskID);
  enum What { Variable, Item };
  std::vector<int32_t> CheckTaskPress(int32_t nID, What what) const; // quests under way that wait for it

  const QuestInfo* FindQuestInfoById(int32_t nQuestId) const;
  QuestInfo* FindQuestInfoById(int32_t nQuestId);
  int16_t QuestState(int32_t nQuestId) const; // 0 for one that was never heard of
  int16_t GetCharVar(int32_t nID) const { return QuestState(nID); }
  void SetCharVar(int32_t nQuestId, int32_t chState); // only of one that is known
  bool QuestIsDone(int32_t nQuestId) const { return QuestState(nQuestId) == eQuestDoneState; }
  bool QuestIsActive(int32_t nQuestId) const { return IsActive(static_cast<int8_t>(QuestState(nQuestId))); }

  const std::vector<int32_t>& GetActiveQuestList() const { return m_vectorActiveQuestID; } // in the order of beginning
  const std::unordered_set<int32_t>& GetDoneQuestList() const { return m_vectorDoneQuestID; }
  bool IsDoneQuest(int32_t nQuestId) const { return m_vectorDoneQuestID.contains(nQuestId); }

private:
  void UpdateActiveQuestState(QuestInfo& quest);

  bool m_isTold = false;
  std::unordered_map<int32_t, QuestInfo> m_questInfos;
  std::vector<int32_t> m_vectorActiveQuestID;
  std::unordered_set<int32_t> m_vectorDoneQuestID;
};

} // namespace orvane
