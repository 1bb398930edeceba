// What the server tells the player himself: texts, money, level, power, character variables.
#include "engine/config/globle_config.h"
#include "engine/core/number.h"
#include "engine/core/text.h"
#include "game/data/system_common.h"
#include "game/features/guide/guide_data.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_lists.h"
#include "game/features/player/char_var.h"
#include "game/features/reply_row.h"
#include "game/features/talk/npc_chat.h"
#include "game/slots/battle_slots.h"
#include "game/slots/quest_facts.h"
#include "game/tables/guide_tables.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/world.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/message_box.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_update.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/registry/npc_mgr.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/character_updates.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/mail_and_activities.h"
#include "net/messages/mode_replies.h"
#include "net/messages/time_and_old_shops.h"
#include "net/messages/world.h"
#include "net/messages/world_replies.h"

#include <algorithm>
#include <cstdlib>

namespace orvane {

// Texts. The server writes colours in a way of its own: {#FF00cc00=words#}.

static std::string ReadMarkup(std::string text) {
  for (const auto& [theirs, ours] : {std::pair("{#FF", "["), {"{#ff", "["}, {"=", "]"}, {"#}", "[-]"}, {"\\n", "\n"}})
    text = ReplaceAll(text, theirs, ours);
  return text;
}

static void InstallTextReplies() {
  OnMessage<MsgShowText>([](const auto& msg) {
    if (msg.szText.empty()) return;
    msg.bTile ? TellWindow(&MessageBoxLogic::AddNotice, msg.szText) : Say(ReadMarkup(msg.szText));
  });
  OnMessage<MsgClientShowMsg>([](const auto& msg) { Say(msg.szMsg); });
}

// Money

static void SetSilver(CMainRolePlayer& hero, enUpdataType type, uint32_t amount) {
  constexpr uint32_t kUnchanged = 0xFFFFFFFF;
  constexpr uint16_t kSilverItem = 2;
  const int64_t before = hero.m_values.GetData(type);
  if (amount == kUnchanged || amount == before) return;
  const int64_t gain = amount - before;
  if (gain > 0 && !BattleSlots::Get().isTowerFight()) {
    TellWindow(&GeneralGetItemTipsBoxLogic::AddGetItem, kSilverItem, Saturate<uint32_t>(gain));
    Say(UICommon::GetString(eEnumType_Silver) + " +" + std::to_string(gain));
  }
  hero.m_values.UpdateData(type, amount);
  RedrawAll();
}

static void InstallMoneyReplies() {
  OnMessage<MsgMoneyChange>([](const auto& msg) {
    const int64_t change = msg.nChangeNum;
    if (change != 0)
      Say(UICommon::GetString(eEnumType_Money) + (change > 0 ? " +" : " -") + std::to_string(std::abs(change)));
  });
  OnMessage<MsgRMBGoldChange>([](const auto& msg) {
    CMainRolePlayer* hero = CMainRolePlayer::Get();
    if (!hero) return;
    SetSilver(*hero, TYPE_Silver, msg.dwNumber);
    SetSilver(*hero, TYPE_BINDSILVER, msg.dwNumberBind);
    hero->m_values.UpdateData(TYPE_GLOD, msg.dwRMBGold);
    hero->m_values.UpdateData(TYPE_VIPLEVEL, msg.shVIPLevel);
  });
  using Currency = Msg_S_C_Ack_OtherCurrency;
  OnReply<Currency>({.take = Take(&Currency::stCurrency, &HeroFeatures::stCurrency)});
}

// The hero

static void TakeJustice(const Msg_S_C_Ack_Tesk_Justice& msg) {
  const int64_t change = msg.nAddVar;
  Say(UICommon::GetString(change > 0 ? eEnumType_WZ_Justice_add : eEnumType_WZ_Justice_dec, std::abs(change)));
  if (CMainRolePlayer* hero = CMainRolePlayer::Get())
    hero->m_values.Live().ustTransfer = Saturate<uint16_t>(msg.nJustice);
  RedrawAll();
}

static void TakeIdleIncome(const MSG_S_C_ACK_AddHangUpOnline& msg) {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  hero->m_values.UpdateData(TYPE_AUTOMATICEXP, msg.dwExp);
  hero->m_values.UpdateData(TYPE_MONEY, msg.dwMoney);
  hero->m_values.UpdateData(TYPE_AUTOMATICPOTENTIAL, msg.dwPotential);
  RedrawAll();
}

static void TakeEquipment(const MsgUpdateVisualEquip& msg) {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  hero->m_values.m_charinfo.visual.equipitem = msg.items;
  hero->UpdateSuits();
  if (HeroBody* body = HeroBody::Get()) body->CheckOnceNewEquip();
  RedrawAll();
  UIUpdate::Instance().NowUpdateAlert();
}

static void InstallHeroStateReplies() {
  OnMessage<MsgChangePower>([](const auto& msg) {
    CMainRolePlayer* hero = CMainRolePlayer::Get();
    if (!hero) return;
    hero->m_values.ChangePower(msg.stPower, msg.stPowerMax);
    RedrawAll();
  });
  OnMessage<MsgChangePowerPoint>([](const auto& msg) {
    if (CMainRolePlayer* hero = CMainRolePlayer::Get()) hero->m_values.ChangePowerPoint(msg.stPoint, msg.stPointMax);
  });
  OnMessage<MsgCharacterLevelup>([](const auto& msg) {
    CMainRolePlayer* hero = CMainRolePlayer::Get();
    if (!hero || hero->ID() != msg.m_sMsgHead.ID()) return;
    GameLogicManager::AutoSound(eRC_Sound_LevelUp);
    hero->m_values.UpdateData(TYPE_LEVEL, msg.ustNewLevel);
  });
  OnMessage<MsgUpdateVisualEquip>(TakeEquipment);
  OnMessage<MSG_S_C_ACK_AddHangUpOnline>(TakeIdleIncome);
  OnMessage<Msg_S_C_Ack_UpdateLastSaveTime>([](const auto& msg) {
    if (CMainRolePlayer* hero = CMainRolePlayer::Get()) hero->m_welfare.SetTime(msg.shType, msg.nTime);
    RedrawAll();
  });
  OnMessage<Msg_S_C_Ack_Tesk_Justice>(TakeJustice);
  OnMessage<Msg_S_C_Ack_FightSpeed>([](const auto& msg) {
    if (CMainRolePlayer::Get()) BattleSlots::Get().setSpeed(msg.nFightSpeed);
  });
  OnMessage<Msg_S_C_Tell_ShowGetItemTipsBox>(
      [](const auto& msg) { TellWindow(&GeneralGetItemTipsBoxLogic::AddGetItem, msg.ustItemID, msg.unItemCount); });
}

// Character variables, which also hold the states of the quests

void CharVar::AddNeedRefTasks(const std::vector<int32_t>& tasks) {
  for (const int32_t task : tasks)
    if (std::ranges::find(NeedRefTaskIDList, task) == NeedRefTaskIDList.end()) NeedRefTaskIDList.push_back(task);
}

void CharVar::CheckTaskItem(int32_t nItemID) {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  const std::vector<int32_t> tasks = hero->m_quests.CheckTaskPress(nItemID, QuestStates::Item);
  if (tasks.empty()) return;
  CharVar_UpdateTaskUI = true;
  for (const int32_t task : tasks) hero->m_quests.CheckTaskIsDone(task);
  WZ_NpcChatDialogData::GetInstance().CheckTryTalkWithNpc();
  AddNeedRefTasks(tasks);
}

// Whether a guide may begin with it.
static bool ConcernsGuide(const MsgTellCharVar::State& state) {
  const SystemCommon& settings = SystemCommon::Instance();
  return state.stQuestId < settings.m_nGuideQuestId_Begin || state.stQuestId > settings.m_nGuideQuestId_End ||
         CGuideTable::IsNeedCheckTaskState(state.stQuestId);
}

static void TakeCharVars(const MsgTellCharVar& msg) {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  const bool first = hero->m_quests.Tell();
  UIUpdate::Instance().NowUpdateGuide(first || std::ranges::any_of(msg.states, ConcernsGuide));
  if (msg.states.empty()) return;
  GuideData::GetInstance().CheckAllGuideFinished();
  CharVar& vars = CharVar::Instance();
  if (msg.m_bFristEnterTheWorld) hero->m_quests.ClearQuestList();
  vars.FirstEnterWorld = msg.m_bFristEnterTheWorld;
  vars.CharVar_UpdateTaskUI = true;
  vars.m_bNeedRebuild |= std::ranges::any_of(msg.states, QuestFacts::IsQuest, &MsgTellCharVar::State::stQuestId);
  RedrawAll();

  std::vector<int32_t> watching;
  for (const MsgTellCharVar::State& state : msg.states) {
    if (msg.states.size() == 1) watching = hero->m_quests.CheckTaskPress(state.stQuestId, QuestStates::Variable);
    hero->ChangeQuestState(state.stQuestId, state.chState);
    if (state.stQuestId == GlobleConfig::FBLayerAndDfficultyVar) GlobleConfig::FBLayerAndDfficulty = state.chState;
  }
  if (watching.empty()) {
    vars.NeedRefTaskIDList.clear();
  } else {
    vars.AddNeedRefTasks(watching);
    for (const int32_t task : vars.NeedRefTaskIDList) hero->m_quests.CheckTaskIsDone(task);
  }
  GameNpcMgr::GetInstance().OnChangeTaskState();
  RedrawAll();
}

static void InstallVariableReplies() {
  OnMessage<MsgTellCharVar>(TakeCharVars);
  using Times = Msg_S_C_AckTaskTimeInfo;
  OnReply<Times>({.take = Take(&Times::sQuestTimeData, &HeroFeatures::sQuestTimeData)});
  OnMessage<Msg_S_C_FirstOpenServerTime>(
      [](const auto& msg) { CharVar::Instance().Time_OpenTheServer = msg.m_nTime_OpenTheServer; });
}

void InstallPlayerReplies() {
  InstallTextReplies();
  InstallMoneyReplies();
  InstallHeroStateReplies();
  InstallVariableReplies();
  // They answer nothing but the wait.
  OnMessage<Msg_S_C_Ack_RankingList_Signle>([](const auto&) {});
  OnMessage<Msg_S_C_Ack_RankingList>([](const auto&) {});
  OnMessage<Msg_Accept_Quest>([](const auto&) {});
}

} // namespace orvane
