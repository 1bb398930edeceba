#include "game/data/quests/quest_mgr.h"

#include "game/data/quests/quest_script.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

CQuestMgr& CQuestMgr::Instance() { return SingleInstance<CQuestMgr>(); }

const CQuestMgr::QuestState* CQuestMgr::Quest::GetQuestState(int32_t nState) const {
  const auto found = std::ranges::find(stState, nState, &QuestState::stId);
  return found == stState.end() ? nullptr : &*found;
}

void CQuestMgr::SetQuestRawByte(uint32_t questId, std::string_view bytes) {
  m_rawBytes.try_emplace(static_cast<int32_t>(questId), bytes);
}

void CQuestMgr::ParseQuest(std::string_view text, uint32_t questId) {
  if (auto quest = CreateQuestFromScript(text, static_cast<int32_t>(questId))) SetQuest(std::move(*quest));
}

bool CQuestMgr::SetQuest(Quest quest) {
  if (!QuestFacts::IsQuest(quest.stId)) return false;
  Watch(quest);
  m_ParsedQuests[static_cast<size_t>(quest.stId - QuestFacts::c_firstId)] = std::make_unique<Quest>(std::move(quest));
  return true;
}

const CQuestMgr::Quest* CQuestMgr::GetQuest(int32_t nQuestId) {
  if (!QuestFacts::IsQuest(nQuestId)) return nullptr;
  const auto& quest = m_ParsedQuests[static_cast<size_t>(nQuestId - QuestFacts::c_firstId)];
  if (quest) return quest.get();
  if (const auto raw = m_rawBytes.extract(nQuestId)) // gone, so that a broken one is read only once
    ParseQuestFromBytes(raw.mapped(), static_cast<uint32_t>(nQuestId));
  return quest.get();
}

// --- Who waits for what ---

void CQuestMgr::Watch(const Quest& quest) {
  for (const QuestState& state : quest.stState)
    for (const Reward& need : state.stNextState) {
      if (need.byType == eReward_Var && need.wVar != 0)
        m_mulmapTaskVar[static_cast<int32_t>(need.wVar)].push_back(quest.stId);
      if (need.byType == eReward_Item && need.ustItemID != 0xFFFF)
        m_mulmapTaskItem[need.ustItemID].push_back(quest.stId);
    }
}

const std::vector<int32_t>& CQuestMgr::Watching(const Watchers& watchers, int32_t id) {
  static const std::vector<int32_t> nobody;
  const auto found = watchers.find(id);
  return found == watchers.end() ? nobody : found->second;
}

} // namespace orvane
