// The babel tower: a climb from floor to floor, with what it brings kept in a bag of its own, and automatic play there.
#include "game/tables/tower_tables.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

namespace {
struct Loot {
  std::vector<BabelPackItem> items; // of the climb that is under way
};
} // namespace

static SBabelTowerLog& LogOf(SamplePlayer& player) { return RecordOf(player).m_sBabelTowerLog; }
static SBabelTowerLog::SBabelTowerProg& ClimbOf(SamplePlayer& player) { return LogOf(player).m_stBabelTowerProg; }

static void SendLoot(SamplePlayer& player) {
  const auto& items = player.Part<Loot>().items;
  Msg_S_C_Ack_Tesk_BabelPackData pack;
  pack.usItemCnt = static_cast<uint16_t>(items.size());
  for (const BabelPackItem& item : items) pack.stPackItems.push_back(item);
  player.Send(pack);
}

// The reply comes before the way there.
template <class Reply> static void ShowFloor(SamplePlayer& player, auto... values) {
  const auto* row = CBabelTowerFloorTable::GetBabelTowerFloorPair(ClimbOf(player).m_ustCurFloorNum);
  Tell<Reply>(player, values..., LogOf(player));
  if (row) FlyTo(player, row->m_nMapId, true);
}

static void Enter(SamplePlayer& player, const Msg_C_S_Req_Tesk_Entry_BabelTower& request) {
  constexpr uint32_t kPrices[] = {0, 50, 100, 200};
  enum { Entered, Failed, Locked = 5, NotEnoughSilver };
  using Reply = Msg_S_C_Ack_Tesk_Entry_BabelTower;
  SBabelTowerLog& log = LogOf(player);
  const auto* start = CBabelTowerCheckPointTable::GetBabelTowerCheckPointPair(request.ustIndex);
  if (!start || start->m_nUnlockFloorID > log.m_ustTopFloorNum)
    return Tell<Reply>(player, Locked, request.ustIndex, log);
  if (!PaySilver(player, kPrices[std::min<size_t>(log.m_ustEntryCountDaily, 3)]))
    return Tell<Reply>(player, NotEnoughSilver, request.ustIndex, log);
  log.m_ustEntryCountDaily++;
  log.m_stBabelTowerEnterMap.m_dwMapID = player.character.otherdataclient_1.sclient0.pos.dwMapID;
  log.m_stBabelTowerProg = {.m_ustCurFloorNum = static_cast<uint16_t>(start->m_nEnterFloorID),
                            .m_ucState = SBabelTowerLog::eTowerState_Fighting};
  player.Part<Loot>().items.clear();
  ShowFloor<Reply>(player, 0, request.ustIndex);
}

static void Climb(SamplePlayer& player, const Msg_C_S_Req_Tesk_NextFloor_BabelTower&) {
  constexpr uint16_t kPill = 5701;
  SBabelTowerLog::SBabelTowerProg& climb = ClimbOf(player);
  if (climb.m_ucState != SBabelTowerLog::eTowerState_Fighting) return player.Refuse("he is not in the tower");
  if (!CBabelTowerFloorTable::GetBabelTowerFloorPair(climb.m_ustCurFloorNum + 1)) {
    climb.m_ucState = SBabelTowerLog::eTowerState_Result; // that was the last one
    climb.m_bIsWin = true;
    return Tell<Msg_S_C_Ack_Tesk_NextFloor_BabelTower>(player, 0, LogOf(player));
  }
  climb.m_ustCurFloorNum++;
  LogOf(player).m_ustTopFloorNum = std::max(LogOf(player).m_ustTopFloorNum, climb.m_ustCurFloorNum);
  const BabelPackItem found{kPill, SampleBag::Make(kPill).itembaseinfo.nOnlyInt, climb.m_ustCurFloorNum};
  player.Part<Loot>().items.push_back(found);
  Msg_S_C_Ack_Tesk_AddItem_BabelPackData added;
  added.ucItemCnt = 1;
  added.stBabel.push_back(found);
  player.Send(added);
  ShowFloor<Msg_S_C_Ack_Tesk_NextFloor_BabelTower>(player, 0);
}

static void Escape(SamplePlayer& player, const Msg_C_S_Req_Tesk_Escape_BabelTower&) {
  constexpr int32_t kCharm = 5743;
  enum { Escaped, NotEnoughItem = 5 };
  const bool paid = PayThing(player, kCharm, 1);
  if (paid) ClimbOf(player).m_ucState = SBabelTowerLog::eTowerState_Result;
  Tell<Msg_S_C_Ack_Tesk_Escape_BabelTower>(player, paid ? Escaped : NotEnoughItem, LogOf(player));
}

static void KeepLoot(SamplePlayer& player, const Msg_C_S_Req_Tesk_Retain_Reward_BabelTower& request) {
  using Request = Msg_C_S_Req_Tesk_Retain_Reward_BabelTower;
  constexpr uint32_t kPrice = 50;
  enum { Kept, NotEnoughSilver = 6 };
  const bool paid = request.ucRetainType != Request::eRetainType_Silver || PaySilver(player, kPrice);
  if (paid) ClimbOf(player).m_ucRetainReward = SBabelTowerLog::eAskRewardType_Retain;
  Tell<Msg_S_C_Ack_Tesk_Retain_Reward_BabelTower>(player, paid ? Kept : NotEnoughSilver, request.ucRetainType,
                                                  LogOf(player));
}

static void TakeLoot(SamplePlayer& player, const Msg_C_S_Req_Tesk_Take_Reward_BabelTower&) {
  std::vector<BabelPackItem>& items = player.Part<Loot>().items;
  for (const BabelPackItem& item : items) GiveThing(player, item.ustItemID, item.ustItemCount);
  items.clear();
  ClimbOf(player).m_ucState = SBabelTowerLog::eTowerState_Rewarded;
  Tell<Msg_S_C_Ack_Tesk_Take_Reward_BabelTower>(player, 0, LogOf(player));
  SendLoot(player);
}

static void Leave(SamplePlayer& player, const Msg_C_S_Req_Tesk_Quit_BabelTower&) {
  constexpr uint32_t kMainCity = 1;
  const uint32_t map = LogOf(player).m_stBabelTowerEnterMap.m_dwMapID;
  ClimbOf(player) = {};
  Tell<Msg_S_C_Ack_Tesk_Quit_BabelTower>(player, 0, LogOf(player));
  FlyTo(player, static_cast<int32_t>(map ? map : kMainCity));
}

static void SellCharm(SamplePlayer& player, const Msg_C_S_Req_Tesk_Buy_ExitItem_BabelTower&) {
  constexpr int32_t kCharm = 5743;
  constexpr uint32_t kPrice = 5;
  enum { Sold, NotEnoughSilver = 5 };
  const bool paid = PaySilver(player, kPrice);
  if (paid) {
    ClimbOf(player).m_ucExitItemCnt++;
    GiveThing(player, kCharm, 1);
  }
  Tell<Msg_S_C_Ack_Tesk_Buy_ExitItem_BabelTower>(player, paid ? Sold : NotEnoughSilver, LogOf(player));
}

static void PlayAlone(SamplePlayer& player, const Msg_C_S_AutoHangup& request) {
  using Reply = Msg_S_C_Ack_StartAutoHangupData;
  SAutoHangup& play = RecordOf(player).stAutoHangup;
  play.bAutoHangupIng = request.bStart;
  play.nAutoHangupTime = request.bStart ? ServerNow() : 0;
  Tell<Reply>(player, request.bStart ? Reply::emRE_Success : Reply::emRE_Stop, request.bStart ? 1 : 0, play);
}

SampleFeature TowerFeature() {
  return {{
      Answer(Enter),
      Answer(Climb),
      Answer(Escape),
      Answer(KeepLoot),
      Answer(TakeLoot),
      Answer(Leave),
      Answer(SellCharm),
      Answer(PlayAlone),
      Answer<Msg_C_S_Req_Tesk_BabelPackData>([](SamplePlayer& player, const auto&) { SendLoot(player); }),
      Answer<Msg_C_S_Req_Tesk_GameAdsReward_BabelTower>([](SamplePlayer& player, const auto& request) {
        Tell<Msg_S_C_Ack_Tesk_GameAdsReward_BabelTower>(player, 0, request.nAdsRewardType, request.nRandKey);
      }),
  }};
}

} // namespace orvane
