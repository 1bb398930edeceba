// What the tower asks of the server, and its answers. Nearly all of them bring the whole log of the climb.
#include "game/features/tower/tower_net.h"

#include "game/data/cfg_data.h"
#include "game/data/server_time.h"
#include "game/features/reply_row.h"
#include "game/features/tower/auto_hangup.h"
#include "game/features/tower/auto_hangup_window.h"
#include "game/features/tower/tower_bag.h"
#include "game/features/tower/tower_floor.h"
#include "game/features/tower/tower_result_window.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/tower.h"
#include "game/tables/tower_tables.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "game/ui/window_ids/everywhere.h"
#include "game/ui/window_ids/tower.h"
#include "game/ui/window_ids/world.h"
#include "game/world/hero/hero_body.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

#include <algorithm>
#include <cmath>

namespace orvane {

// Requests

void WZ_Net::Send_Msg_C_S_AutoHangupData(bool bStart, int32_t nTLayer, std::span<const bool> bTask) {
  SendRequest<Msg_C_S_AutoHangup>([&](Msg_C_S_AutoHangup& msg) {
    msg.bStart = bStart;
    msg.nTargetLayer = nTLayer;
    std::copy_n(bTask.begin(), std::min<size_t>(bTask.size(), msg.bFilterChecked.size()), msg.bFilterChecked.begin());
  });
}

// Replies

static std::string MinimumLevel() { return std::to_string(Cfg_Data::Instance().m_ustBabelTower_MinLevel); }

// How much of the present floor must be cleared before the next one opens.
static std::string PassShare() {
  constexpr double kRate = 10000, kWithoutRow = 0.5;
  const HeroFeatures* features = FeaturesOfHero();
  const int32_t floor = features ? features->m_sBabelTowerLog.m_stBabelTowerProg.m_ustCurFloorNum : 0;
  const CBabelTowerFloorPair* row = CBabelTowerFloorTable::GetBabelTowerFloorPair(floor);
  const double share = row ? row->m_nProbeValue_Passed / kRate : kWithoutRow;
  return std::to_string(std::lround(share * 100)) + "%";
}

static std::string EscapeItem() {
  const CItemCommon* item =
      CItemDetail::GetTheItemDetail().GetItemByID(Cfg_Data::Instance().m_ustBabelTower_Escape_Need_ItemId);
  return item ? item->strItemName : "";
}

// A wish to leave that came to nothing must not end the climb later.
static void StayInTower() { TowerFloor::IsEscapeBabelByUseItemManual = false; }

static void ShowResultAfterEscape(const Msg_S_C_Ack_Tesk_Escape_BabelTower& msg) {
  if (msg.stLog.m_stBabelTowerProg.m_ucState == SBabelTowerLog::eTowerState_Result)
    TellWindow(&WZ_Fight_BabelTower_ResultLogic::ShowReward);
  else
    StayInTower();
}

static void EndWait() { AutoHangupData::GetInstance().IsLoadingMap = false; }

// Whatever he pressed it on, he wants to see the floor.
static void ShowFloor(const Msg_S_C_Ack_Tesk_Entry_BabelTower&) {
  constexpr int32_t kFightTab = 1;
  GameLogicManager::GetInstance().SetUIVisable(eUI_WZ_Fight_BabelTower, false);
  if (Logic* hub = FindLogic(eUI_WZ_GameMain)) hub->Open(kFightTab);
}

// What all rows of the climb have in common: the log, and the first reasons of a refusal.
template <class T> static ReplyRow<T> LogRow(std::vector<CodeTexts> refusals = {}) {
  refusals.push_back({2, 4, eEnumType_WZ_Fight_BabelTower_Err_LogNotFound});
  return {.code = &T::ustResult,
          .take = Take(&T::stLog, &HeroFeatures::m_sBabelTowerLog),
          .refusals = std::move(refusals),
          .otherwise = eEnumType_Fail,
          .redraw = Redraw::Always};
}

static void InstallClimbReplies() {
  using Entry = Msg_S_C_Ack_Tesk_Entry_BabelTower;
  ReplyRow entry = LogRow<Entry>({{5, 9, eEnumType_WZ_Fight_BabelTower_Enter_Err_IsLocked}});
  entry.argument = MinimumLevel;
  entry.tell = EndWait;
  entry.then = ShowFloor;
  OnReply(std::move(entry));

  using Next = Msg_S_C_Ack_Tesk_NextFloor_BabelTower;
  ReplyRow next = LogRow<Next>({{5, 7, eEnumType_WZ_Fight_BabelTower_Next_Err_ProbeNoPassed}});
  next.argument = PassShare;
  next.tell = EndWait;
  OnReply(std::move(next));

  using Escape = Msg_S_C_Ack_Tesk_Escape_BabelTower;
  ReplyRow escape = LogRow<Escape>({{5, 5, eEnumType_WZ_Fight_BabelTower_Escape_Err_ItemNotEnough}});
  escape.argument = EscapeItem;
  escape.then = ShowResultAfterEscape;
  escape.refused = StayInTower;
  OnReply(std::move(escape));

  OnReply(LogRow<Msg_S_C_Ack_Tesk_Quit_BabelTower>({{5, 5, eEnumType_WZ_Fight_BabelTower_Quit_Err_NotEixtMap}}));
  OnReply(LogRow<Msg_S_C_Ack_Tesk_Buy_ExitItem_BabelTower>(
      {{5, 5, eEnumType_WZ_Fight_BabelTower_BuyItem_Err_SilverNotEnough}}));
}

static void InstallRewardReplies() {
  using Retain = Msg_S_C_Ack_Tesk_Retain_Reward_BabelTower;
  OnReply<Retain>({.code = &Retain::ustResult,
                   .lastGood = 1, // it was kept before
                   .take = Take(&Retain::stLog, &HeroFeatures::m_sBabelTowerLog),
                   .refusals = {{3, 4, eEnumType_WZ_Fight_BabelTower_Err_LogNotFound},
                                {5, 7, eEnumType_WZ_Fight_BabelTower_Retain_Err_NotWaitSelect}},
                   .otherwise = eEnumType_Fail,
                   .redraw = Redraw::Always});
  using Rewards = Msg_S_C_Ack_Tesk_Take_Reward_BabelTower; // its code says nothing
  OnReply<Rewards>({.take = Take(&Rewards::stLog, &HeroFeatures::m_sBabelTowerLog)});
  using Log = Msg_S_C_Ack_Tesk_BabelTower_Log;
  OnReply<Log>({.take = Take(&Log::stLog, &HeroFeatures::m_sBabelTowerLog)});
  using Ads = Msg_S_C_Ack_Tesk_GameAdsReward_BabelTower;
  OnReply<Ads>({.code = &Ads::ustResult,
                .refusals = {{2, 4, eEnumType_WZ_Fight_BabelTower_Err_LogNotFound}},
                .otherwise = eEnumType_Fail});
  OnMessage<Msg_S_C_Ack_Tesk_BabelPackData>(
      [](const auto& msg) { TowerBag::GetInstance().InitBabelBagData(msg.stPackItems); });
  OnMessage<Msg_S_C_Ack_Tesk_AddItem_BabelPackData>([](const auto& msg) {
    for (const BabelPackItem& item : msg.stBabel) TowerBag::GetInstance().AddBabelBagDate(item);
  });
}

// Automatic play

static void StartAutomaticPlay(const Msg_S_C_Ack_StartAutoHangupData& msg) {
  AutoHangupData& data = AutoHangupData::GetInstance();
  data.SetAutoHangupData(msg.sData, msg.n64VrifyKey);
  data.IsLoadingMap = false;
  for (const eAllUIs window : {eUI_WZ_AutoHangup, eUI_WZ_NpcCollect}) // whatever waits for the player
    GameLogicManager::GetInstance().SetUIVisable(window, false);
  data.LookAgain(); // at what the window was for, when he has pressed the start twice
  data.BeginFights();
  data.StarTime = CServerTime::Instance().GetServerTime();
}

static void StopAutomaticPlay(const Msg_S_C_Ack_StartAutoHangupData& msg) {
  HeroBody::StopWalking();
  AutoHangupData& data = AutoHangupData::GetInstance();
  data.SetAutoHangupData(msg.sData, 0);
  data.EndFights(msg.byResult == Msg_S_C_Ack_StartAutoHangupData::emRE_Stop_FightFail);
  RedrawAll();
}

static void InstallAutomaticPlayReplies() {
  OnMessage<Msg_S_C_Ack_StartAutoHangupData>([](const Msg_S_C_Ack_StartAutoHangupData& msg) {
    using Ack = Msg_S_C_Ack_StartAutoHangupData;
    if (msg.byResult > Ack::emRE_Stop_FightFail) return;
    const bool stops = msg.byResult == Ack::emRE_Stop || msg.byResult >= Ack::emRE_Stop_NotTime;
    if (msg.byResult == Ack::emRE_Success) StartAutomaticPlay(msg);
    if (stops) StopAutomaticPlay(msg);
    Say(UICommon::GetString(eEnumType_AutoHangup_Start + msg.byResult));
    if (stops && msg.byResult != Ack::emRE_Stop_FightFail) TellWindow(&WZ_AutoHangupLogic::ShowAutoHangupReward);
  });
  OnMessage<Msg_S_C_Ack_AutoHangupData>([](const auto& msg) {
    AutoHangupData& data = AutoHangupData::GetInstance();
    data.SetAutoHangupData(msg.sData, data.VrifyKey);
    RedrawAll();
  });
}

void InstallTowerReplies() {
  InstallClimbReplies();
  InstallRewardReplies();
  InstallAutomaticPlayReplies();
}

} // namespace orvane
