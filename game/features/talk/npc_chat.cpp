#include "game/features/talk/npc_chat.h"

#include "game/data/cfg_data.h"
#include "game/data/npc_info_mgr.h"
#include "game/features/talk/npc_chat_window.h"
#include "game/features/talk/quest_list.h"
#include "game/slots/battle_slots.h"
#include "game/slots/hero_view.h"
#include "game/slots/meeting_slots.h"
#include "game/tables/npc_tables.h"
#include "game/ui/window_ids/account.h"
#include "game/ui/window_ids/battle.h"
#include "game/world/hero/hero_body.h"
#include "game/world/npc/meeting.h"
#include "game/world/registry/npc_mgr.h"
#include "net/messages/item_requests.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "platform/clock.h"

#include <utility>

namespace orvane {

// --- Whom he talks to ---

bool IsHeroBeside(const CBiology& speaker) {
  const HeroBody* hero = HeroBody::Get();
  const Vector3 place = speaker.GetPos();
  return hero && hero->IsInValidRadius(place.x, place.z, Cfg_Data::Instance().NPCCommonCheckRange);
}

static bool IsBeside(int32_t npcId) {
  const CNpc* speaker = GameNpcMgr::GetInstance().GetByNpcID(npcId);
  return speaker && IsHeroBeside(*speaker);
}

void WZ_NpcChatDialogData::Begin(int32_t nId, int64_t lOnlyId) {
  if (m_lOnlyId > 0 && m_lOnlyId != lOnlyId) CancelScript();
  if (m_lOnlyId != lOnlyId) m_isAsked = false;
  m_nNpcId = nId;
  m_lOnlyId = lOnlyId;
  m_isBeside = IsBeside(nId);
}

void WZ_NpcChatDialogData::SetNpc(int32_t nId, int64_t lOnlyId) {
  constexpr int8_t kSpeaksFirst = 12; // a kind that the server lets begin
  Begin(nId, lOnlyId);
  if (lOnlyId < 0) return;
  const SNpcInfo* npc = CNpcInfoMgr::Instance().FindNpcInfo(static_cast<int32_t>(lOnlyId));
  m_strNpcName = npc ? npc->strName : "";
  if (!npc || npc->byNpcType != kSpeaksFirst) Ask();
  GuideMonitorStep(10);
}

void WZ_NpcChatDialogData::SetTalkNpc(int32_t nId, int64_t lOnlyId) {
  Begin(nId, lOnlyId);
  if (nId < 0) return;
  m_strNpcName = CNpcTable::GetNpcName(nId);
  Ask();
}

// Whoever asks again begins the talk anew. What he then answered to a former page, also to one that is on its way,
// would be taken for an answer to another one, and on a slow line he would never get on.
void WZ_NpcChatDialogData::Ask() {
  constexpr double kSlowestAnswer = 8;
  if (m_isAsked && Clock::GetInstance().RealTime() - m_askedAt < kSlowestAnswer) return;
  CloseDialog();
  ReqScript();
  WaitForPage();
}

void WZ_NpcChatDialogData::AskAbout(int32_t quest) {
  SendValues<MsgScriptAckShowQuestDlg>(quest);
  WaitForPage();
}

void WZ_NpcChatDialogData::WaitForPage() {
  m_isAsked = true;
  m_askedAt = Clock::GetInstance().RealTime();
}

const std::string& WZ_NpcChatDialogData::GetNpcName() {
  if (m_strNpcName.empty() && m_lOnlyId > 0)
    if (const SNpcInfo* npc = CNpcInfoMgr::Instance().FindNpcInfo(static_cast<int32_t>(m_lOnlyId)))
      m_strNpcName = npc->strName;
  return m_strNpcName;
}

bool WZ_NpcChatDialogData::HasLeft() {
  const bool isBeside = IsBeside(m_nNpcId);
  return std::exchange(m_isBeside, isBeside) && !isBeside;
}

void WZ_NpcChatDialogData::TryTalkWithNpc(const CNpc& npc) {
  const int32_t id = npc.GetServerOnlyID();
  if (id > 0) SetNpc(npc.m_nNpcID, id);
}

void WZ_NpcChatDialogData::CheckTryTalkWithNpc() {
  const CNpc* speaker = m_nNpcId < 0 ? nullptr : GameNpcMgr::GetInstance().GetByNpcID(m_nNpcId);
  if (BattleSlots::Get().isFight() || HasGoneHome() || !speaker || !IsHeroBeside(*speaker)) return;
  if (!MeetingSlots::Get().isOnFightTab()) return; // also when he has set out for another map
  CNpcInfoMgr& npcs = CNpcInfoMgr::Instance();
  const int32_t id = speaker->GetServerOnlyID(), tip = npcs.UpdateNpcTipsType(id);
  if (tip == eNpcTips_QuestDone || (tip == eNpcTips_HaveQuest && npcs.GetNpcNextQuest(id))) TryTalkWithNpc(*speaker);
}

// --- Pages ---

static bool IsTalkCovered() {
  if (!MeetingSlots::Get().isOnFightTab()) return true; // the answer came late
  for (const eAllUIs id : {eUI_Story, eUI_Guide, eUI_WZ_Fight_MonsterInfo})
    if (const Logic* window = FindLogic(id); window && window->IsShow()) return true;
  return false;
}

void WZ_NpcChatDialogData::BeginPage(int64_t speaker) {
  m_lOnlyId = speaker;
  m_isAsked = false;
}

void WZ_NpcChatDialogData::ShowDialog(NpcChatPage page, std::function<void(int32_t row)> choose) {
  if (IsTalkCovered()) return CancelScript();
  m_choose = std::move(choose);
  if (auto* window = WZ_NpcChatDialogLogic::GetInstance()) window->ShowDialog(page);
}

// With one quest there is nothing to choose, and the server goes on with it; without one he just talks.
void WZ_NpcChatDialogData::ShowQuestInfo(int32_t npcId, const std::string& greeting) {
  constexpr size_t kMostRelated = 319;
  constexpr int32_t kNone = -1;
  m_isAsked = false;
  if (IsTalkCovered()) return CancelScript();
  const SNpcInfo* npc = CNpcInfoMgr::Instance().FindNpcInfo(npcId);
  if (!npc || npc->vectorRelateQuestInfo.size() > kMostRelated) return;
  NpcQuests quests = ListQuests(*npc);
  if (quests.only || quests.count == 0) {
    AskAbout(quests.only.value_or(kNone));
  } else if (quests.count > 1 && !greeting.empty()) {
    const auto choose = [this, rows = quests.rows](int32_t row) { ChooseQuest(rows[static_cast<size_t>(row)].m_nID); };
    ShowDialog({.text = greeting, .rows = std::move(quests.rows), .isQuestList = true}, choose);
  }
}

void WZ_NpcChatDialogData::ChooseQuest(int32_t quest) {
  const HeroView* hero = HeroView::Get();
  if (hero && hero->FindQuestInfoById(quest)) AskAbout(quest);
}

void WZ_NpcChatDialogData::CloseDialog() const {
  if (auto* window = WZ_NpcChatDialogLogic::GetInstance()) window->SetVisible(false);
}

// --- Answers ---

// Each answer closes the page; the server sends the next one.
void WZ_NpcChatDialogData::SetCurSelItemIndex(int32_t row) {
  GuideMonitorStep(20 + row);
  CloseDialog();
  if (m_choose) std::exchange(m_choose, nullptr)(row);
}

void WZ_NpcChatDialogData::ReqScript(int32_t row) const {
  constexpr int32_t kNoReward = 1;
  SendValues<MsgReqScript>(static_cast<int16_t>(m_lOnlyId), row, kNoReward);
}

void WZ_NpcChatDialogData::CancelScript() {
  m_isAsked = false;
  if (m_lOnlyId >= 0) SendRequest<MsgScriptCancel>([](auto&) {});
}

void WZ_NpcChatDialogData::Leave() {
  const auto* window = WZ_NpcChatDialogLogic::GetInstance();
  if (!window || !window->IsShow()) return;
  CloseDialog();
  CancelScript();
}

// The server watches how new players get on with one talk.
void WZ_NpcChatDialogData::GuideMonitorStep(int32_t step) const {
  const Cfg_Data& settings = Cfg_Data::Instance();
  const int32_t variable = settings.m_stEventMonitor_GuideVar1;
  if (variable <= 0 || m_nNpcId != settings.m_stEventMonitor_GuideNpcId1) return;
  const HeroView* hero = HeroView::Get();
  const auto record = hero ? hero->FindQuestInfoById(variable) : std::nullopt;
  if (record && record->chState == 1)
    SendValues<Msg_C_S_Req_Tesk_Event_Monitor_Guide>(settings.m_stEventMonitor_GuideSysVar1, step);
}

} // namespace orvane
