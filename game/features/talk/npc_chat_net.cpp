// What the server says through the people of the world, and which quests it ties to them.
#include "engine/core/debug_custom.h"
#include "game/data/npc_info_mgr.h"
#include "game/data/quests/script_words.h"
#include "game/features/talk/npc_chat.h"
#include "game/world/registry/npc_mgr.h"
#include "net/messages/world.h"
#include "net/on_message.h"

namespace orvane {

// The first word is what is said, the others are the answers to choose from. One that is there twice makes one row, but
// the server counts them all.
static void TakeChoices(const MsgAckScript& msg) {
  const CScriptWords2 words(msg.szString);
  if (words.GetWordCount() == 0) return DebugCustom::LogError("npc choise count is 0");
  if (words.GetWordCount() == 1) return;
  WZ_NpcChatDialogData& talk = WZ_NpcChatDialogData::GetInstance();
  talk.GuideMonitorStep(11);
  NpcChatPage page{.text = words.GetWord(0), .rows = {}, .showsHead = msg.byType == MsgAckScript::eAskQuestion};
  std::vector<int32_t> places;
  for (size_t i = 1; i < words.GetWordCount(); i++) {
    if (std::ranges::find(page.rows, words.GetWord(i), &TaskTextData::m_strText) != page.rows.end()) continue;
    page.rows.push_back({-1, words.GetWord(i)});
    places.push_back(static_cast<int32_t>(i) - 1);
  }
  talk.ShowDialog(std::move(page), [&talk, places](int32_t row) { talk.ReqScript(places[static_cast<size_t>(row)]); });
}

static void TakePage(const MsgAckScript& msg) {
  WZ_NpcChatDialogData& talk = WZ_NpcChatDialogData::GetInstance();
  talk.BeginPage(msg.stNpcId);
  switch (msg.byType) {
  case MsgAckScript::eNpcDialog:
    return talk.ShowDialog({.text = msg.szString, .rows = {}, .showsNext = msg.bShowNext, .seconds = msg.dwTime}, {});
  case MsgAckScript::eAskQuestion:
  case MsgAckScript::eAskDialog: return TakeChoices(msg);
  case MsgAckScript::eCloseDlg: return talk.CloseDialog();
  default: return;
  }
}

static void TakeNpcs(const MsgAllNpcOnTheMap& msg) {
  CNpcInfoMgr& npcs = CNpcInfoMgr::Instance();
  for (const auto& npc : msg.infos) {
    if (npc.stNpcId <= 0 || npcs.IsInNpcList(npc.stNpcId)) continue;
    npcs.AddData({.stNpcId = npc.stNpcId,
                  .x = npc.x,
                  .y = npc.y,
                  .byNpcType = static_cast<int8_t>(npc.byNpcType),
                  .strName = npc.szName,
                  .vectorRelateQuestInfo = {}});
  }
}

// All of them belong to the first one's NPC, and are told once.
static void TakeQuests(const MsgTellMapNpcQuest& msg) {
  SNpcInfo* npc = msg.infos.empty() ? nullptr : CNpcInfoMgr::Instance().FindNpcInfo(msg.infos[0].stNpcId);
  if (npc && npc->vectorRelateQuestInfo.empty())
    for (const auto& quest : msg.infos) npc->vectorRelateQuestInfo.push_back({quest.stQuestId, quest.chState});
  GameNpcMgr::GetInstance().OnChangeTaskState();
}

void InstallTalkReplies() {
  OnMessage<MsgAckScript>(TakePage);
  OnMessage<MsgAllNpcOnTheMap>(TakeNpcs);
  OnMessage<MsgTellMapNpcQuest>(TakeQuests);
  OnMessage<MsgScriptReqShowQuestDlg>(
      [](const auto& msg) { WZ_NpcChatDialogData::GetInstance().ShowQuestInfo(msg.stNpcId, msg.szInfo); });
  OnMessage<MsgSetDialogName>([](const auto& msg) { WZ_NpcChatDialogData::GetInstance().SetDialogName(msg.szName); });
}

} // namespace orvane
