// What a new state changes.
#include "game/world/quest_states.h"

#include "game/slots/quest_facts.h"

#include <algorithm>
#include <utility>

namespace orvane {

// Entries that exist keep their state; only the gaps are filled, so this may be called again at
// any time.
void QuestStates::AddMissingQuests() {
  for (int32_t id = QuestFacts::c_firstId; id <= QuestFacts::c_lastId; id++)
    m_questInfos.try_emplace(id, QuestInfo{id});
}

bool QuestStates::ChangeQuestState(int32_t nQuestId, int32_t chState) {
  // An unknown quest is entered on the spot. The old state has to be read before it is
  // overwritten, because the caller learns from it whether the quest was inactive.
  QuestInfo& quest = m_questInfos.try_emplace(nQuestId, QuestInfo{nQuestId}).first->second;
  const bool wasZero = quest.chState == eQuestNotActiveState;
  quest.chState = static_cast<int8_t>(chState);
  // Numbers outside the quests are plain variables: their state is stored, but they appear in
  // neither list.
  if (QuestFacts::IsQuest(nQuestId)) UpdateActiveQuestState(quest);
  return wasZero;
}

// Keeps each quest in at most one of the two lists, the active or the done ones, however often the
// same state arrives. The state that cannot be cast leaves lists and marks as they are.
void QuestStates::UpdateActiveQuestState(QuestInfo& quest) {
  const int32_t id = quest.nQuestId;
  const auto listed = std::ranges::find(m_vectorActiveQuestID, id);
  const bool isListed = listed != m_vectorActiveQuestID.end();
  switch (quest.chState) {
  case eQuestCantCast: return;
  case eQuestDoneState:
    quest.bDone = true;
    m_vectorDoneQuestID.insert(id);
    if (isListed) m_vectorActiveQuestID.erase(listed);
    return;
  case eQuestNotActiveState:
    m_vectorDoneQuestID.erase(id);
    if (isListed) m_vectorActiveQuestID.erase(listed);
    return;
  default: // under way, or failed
    // Added to the mark and not assigned: a failure noted earlier survives here until
    // CheckTaskIsDone works it out again.
    quest.bFail |= quest.chState == eQuestFailState;
    quest.bDone = false;
    if (!isListed) m_vectorActiveQuestID.push_back(id);
    m_vectorDoneQuestID.erase(id);
  }
}

// The states themselves stay in m_questInfos; just the two lists are emptied.
void QuestStates::ClearQuestList() {
  m_vectorActiveQuestID.clear();
  m_vectorDoneQuestID.clear();
}

const QuestInfo* QuestStates::FindQuestInfoById(int32_t nQuestId) const {
  const auto found = m_questInfos.find(nQuestId);
  return found == m_questInfos.end() ? nullptr : &found->second;
}

QuestInfo* QuestStates::FindQuestInfoById(int32_t nQuestId) {
  // Taking the const away is allowed, because this overload is called on an object that can be
  // changed.
  return const_cast<QuestInfo*>(std::as_const(*this).FindQuestInfoById(nQuestId));
}

int16_t QuestStates::QuestState(int32_t nQuestId) const {
  const QuestInfo* quest = FindQuestInfoById(nQuestId);
  // An unknown quest cannot be told from one whose state is 0.
  return quest ? quest->chState : 0;
}

void QuestStates::SetCharVar(int32_t nQuestId, int32_t chState) {
  // Writes the bare state, without creating an entry and without touching the lists or marks;
  // ChangeQuestState does that.
  if (QuestInfo* quest = FindQuestInfoById(nQuestId)) quest->chState = static_cast<int8_t>(chState);
}

} // namespace orvane
