#include "game/features/talk/quest_list.h"

#include "game/core/logic_common.h"
#include "game/data/npc_info_mgr.h"
#include "game/data/quests/quest_mgr.h"
#include "game/slots/hero_view.h"
#include "game/tables/task_tables.h"

#include <algorithm>

namespace orvane {

static const size_t kMostShown = 2; // m_uShowTaskCount; as many can be handed in at once

namespace {
// Quests that read alike share a row, which stands for one that can go on.
struct Rows {
  size_t most, count = 0;
  std::vector<TaskTextData> rows = {};

  void Add(int32_t quest, const std::string& text, bool canGoOn) {
    if (count >= most) return;
    count++;
    const auto same = std::ranges::find(rows, text, &TaskTextData::m_strText);
    if (same == rows.end())
      rows.push_back({quest, text});
    else if (canGoOn)
      same->m_nID = quest;
  }
  void Sort() {
    std::ranges::stable_sort(rows, {},
                             [](const TaskTextData& row) { return CTaskHelpTable::GetTaskTypeByID(row.m_nID); });
  }
};
} // namespace

// All that its last step asks for is there.
static bool CanHandIn(const CQuestMgr::Quest& quest, const HeroView::Quest& record) {
  return record.bDone && record.chState == quest.GetQRealStateCount();
}

NpcQuests ListQuests(const SNpcInfo& npc) {
  const HeroView* hero = HeroView::Get();
  if (!hero) return {};
  Rows handIn{kMostShown}, toTake{32}, underWay{32}, functional{2};
  std::optional<int32_t> met, free;
  for (const SQuestInfo& related : npc.vectorRelateQuestInfo) {
    const int32_t id = related.nQuestId;
    const CQuestMgr::Quest* quest = CQuestMgr::Instance().GetQuest(id);
    const auto record = hero->FindQuestInfoById(id);
    if (!quest || !record || record->chState == QuestFacts::c_done || record->chState != related.chState) continue;
    const int16_t type = CTaskHelpTable::GetTaskTypeByID(id);
    const std::string text = LogicCommon::GetTaskTypeNameByType(type) + quest->wszName;
    if (record->chState == 0) {
      if (!IsOpenTo(*hero, *quest) || hero->GetLevel() < quest->byPlayerLevel) continue;
      free = id;
      (quest->bIsFunctional ? functional : toTake).Add(id, text, false);
    } else if (type != -1) {
      const bool isLast = CanHandIn(*quest, *record);
      (isLast ? handIn : underWay).Add(id, text, record->bDone);
      if (record->bDone) met = id;
      if (handIn.count >= kMostShown) break;
    }
  }

  NpcQuests quests;
  for (Rows* list : {&handIn, &toTake, &underWay}) list->Sort();
  for (const Rows* list : {&handIn, &toTake, &underWay, &functional}) {
    quests.count += list->count;
    for (const TaskTextData& row : list->rows)
      if (std::ranges::find(quests.rows, row.m_strText, &TaskTextData::m_strText) == quests.rows.end())
        quests.rows.push_back(row);
  }
  quests.rows.resize(std::min(quests.rows.size(), kMostShown));
  if (quests.count == 1) quests.only = met ? met : free;
  return quests;
}

} // namespace orvane
