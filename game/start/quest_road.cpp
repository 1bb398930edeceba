#include "game/start/quest_road.h"

#include "game/data/npc_info_mgr.h"
#include "game/features/tasks/task_data.h"
#include "game/tables/task_tables.h"
#include "game/world/main_role_player.h"
#include "game/world/registry/npc_mgr.h"

#include <algorithm>

namespace orvane {

// The tutorial has quests, too, but nobody is told of them.
int CountQuestsHandedIn() {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  if (!player) return 0;
  return static_cast<int>(std::ranges::count_if(player->m_quests.GetDoneQuestList(), [](int32_t quest) {
    return CTaskHelpTable::GetTaskHelpById(quest) != nullptr;
  }));
}

std::optional<Vector3> NextPlaceOfQuests() {
  std::optional<Vector3> place;
  GameNpcMgr::GetInstance().ForEach([&](const CBiology& creature) {
    const auto* npc = dynamic_cast<const CNpc*>(&creature);
    if (npc && npc->GetTaskState() == eNpcTips_QuestDone) place = npc->GetPos();
  });
  return place ? place : WZ_GameMain_TaskData::GetInstance().InitGuildArrow();
}

} // namespace orvane
