// Where quests are read, who talks with the hero about them, and who guides a new player.
#include "game/start/connect_talk.h"

#include "game/data/quests/quest_mgr.h"
#include "game/features/guide/guide_data.h"
#include "game/features/player/char_var.h"
#include "game/features/talk/npc_chat.h"
#include "game/slots/guide_slots.h"
#include "game/slots/meeting_slots.h"
#include "game/slots/quest_slots.h"
#include "game/slots/screen_slots.h"
#include "game/tables/all_table_defines.h"
#include "game/world/npc/npc.h"

namespace orvane {

void ConnectTalk() {
  AllQuestDefines::s_createQuests = [] { return NotOwned<QuestWrapper>(CQuestMgr::Instance()); };
  QuestFacts::s_find = [](int32_t id) -> const QuestFacts* { return CQuestMgr::Instance().GetQuest(id); };
  MeetingSlots::Get().talk = [](CBiology& creature) {
    if (const auto* npc = dynamic_cast<const CNpc*>(&creature))
      WZ_NpcChatDialogData::GetInstance().TryTalkWithNpc(*npc);
  };
  QuestSlots::Get().talkAgain = [] { WZ_NpcChatDialogData::GetInstance().CheckTryTalkWithNpc(); };
  QuestSlots::Get().talkAnswered = [] { WZ_NpcChatDialogData::GetInstance().EndWaiting(); };
  ScreenSlots::Get().checkGuide = [] { GuideData::GetInstance().CheckGuide(); };
  GuideSlots::Get().isGuiding = [](eAllUIs window) { return GuideData::GetInstance().IsGuiding(window); };
  GuideSlots::Get().goesOn = [](eAllUIs window) { return GuideData::GetInstance().ContinueGuide(window); };
  QuestSlots::Get().itemCame = [](int32_t item) { CharVar::Instance().CheckTaskItem(item); };
}

} // namespace orvane
