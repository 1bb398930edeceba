// The babel tower: the way in, from floor to floor, and out again with what was found; and automatic play there.
#include "game/data/cfg_data.h"
#include "game/tables/tower_tables.h"
#include "game/tables/world_map_tables.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "tools/sample_server/days.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"
#include "tools/sample_server/tower_climb.h"

#include <algorithm>

namespace orvane {

using Log = SBabelTowerLog;

static Log& LogOf(SamplePlayer& player) { return RecordOf(player).m_sBabelTowerLog; }
static Log::SBabelTowerProg& ClimbOf(SamplePlayer& player) { return LogOf(player).m_stBabelTowerProg; }
static int32_t MapOf(SamplePlayer& player) {
  return static_cast<int32_t>(player.character.otherdataclient_1.sclient0.pos.dwMapID);
}

static void SendFinds(SamplePlayer& player) {
  const auto& finds = player.Part<TowerClimb>().finds;
  Msg_S_C_Ack_Tesk_BabelPackData pack;
  pack.usItemCnt = static_cast<uint16_t>(finds.size());
  for (const BabelPackItem& find : finds) pack.stPackItems.push_back(find);
  player.Send(pack);
}

// --- From floor to floor ---

// The reply comes before the way there.
template <class Reply> static void ShowFloor(SamplePlayer& player, auto... values) {
  const auto* row = CBabelTowerFloorTable::GetBabelTowerFloorPair(ClimbOf(player).m_ustCurFloorNum);
  EnterFloor(player);
  Tell<Reply>(player, values..., LogOf(player));
  if (row) FlyTo(player, row->m_nMapId, true, true);
}

// He takes them along, and brings back what he has not needed.
static uint8_t PackCharms(SamplePlayer& player) {
  const uint16_t charm = Cfg_Data::Instance().m_ustBabelTower_Escape_Need_ItemId;
  const int packed = ClimbOf(player).m_ucExitItemCnt; // those of an unfinished climb
  const int more = std::min(player.Part<SampleBag>().Count(charm), 255 - packed);
  PayThing(player, charm, more);
  return static_cast<uint8_t>(packed + more);
}

static void UnpackCharms(SamplePlayer& player) {
  if (const int left = ClimbOf(player).m_ucExitItemCnt)
    GiveThing(player, Cfg_Data::Instance().m_ustBabelTower_Escape_Need_ItemId, left, false);
}

// What an unfinished climb has found is lost.
static void Enter(SamplePlayer& player, const Msg_C_S_Req_Tesk_Entry_BabelTower& request) {
  enum { Entered, NotFound = 3, WrongState, Locked, LevelTooLow, NotEnoughEnergy };
  using Reply = Msg_S_C_Ack_Tesk_Entry_BabelTower;
  Log& log = LogOf(player);
  const Cfg_Data& rules = Cfg_Data::Instance();
  const auto refuse = [&](int32_t why) { Tell<Reply>(player, why, request.ustIndex, log); };
  const auto* start = CBabelTowerCheckPointTable::GetBabelTowerCheckPointPair(request.ustIndex);
  if (!start) return refuse(NotFound);
  if (IsClimbing(player, MapOf(player)) || log.m_stBabelTowerProg.m_ucState == Log::eTowerState_Result)
    return refuse(WrongState);
  if (start->m_nUnlockFloorID > log.m_ustTopFloorNum) return refuse(Locked);
  if (player.character.baseinfo.liveinfo.ustLevel < rules.m_ustBabelTower_MinLevel) return refuse(LevelTooLow);
  const uint32_t price =
      NextPrice(rules.m_mapBabelTowerEntryPrice, log.m_ustEntryCountDaily, rules.m_uiBabelTowerEntryPriceMax);
  if (!PayEnergy(player, static_cast<int32_t>(price))) return refuse(NotEnoughEnergy);
  log.m_ustEntryCountDaily++;
  log.m_stBabelTowerEnterMap.m_dwMapID = static_cast<uint32_t>(MapOf(player));
  log.m_stBabelTowerProg = {.m_ustCurFloorNum = static_cast<uint16_t>(start->m_nEnterFloorID),
                            .m_ucState = Log::eTowerState_Fighting,
                            .m_ucExitItemCnt = PackCharms(player)};
  player.Part<TowerClimb>().finds.clear();
  ShowFloor<Reply>(player, Entered, request.ustIndex);
}

void BeginDayOfTower(SamplePlayer& player) {
  LogOf(player).m_ustEntryCountDaily = 0;
  LogOf(player).m_nLastResetTime = ServerNow();
  Tell<Msg_S_C_Ack_Tesk_BabelTower_Log>(player, LogOf(player));
}

static bool IsExplored(SamplePlayer& player) {
  const Log::SBabelTowerProg& climb = ClimbOf(player);
  const auto* floor = CBabelTowerFloorTable::GetBabelTowerFloorPair(climb.m_ustCurFloorNum);
  if (!floor) return false;
  int64_t cleared = 0, all = 0;
  for (int32_t kind = 0; kind < climb.MAX_SCENE_ELEMENT; kind++) {
    cleared += floor->GetElementProbeValue(kind) * climb.m_ucKillElement[static_cast<size_t>(kind)];
    all += floor->GetElementProbeValue(kind) * climb.m_ucTotalElement[static_cast<size_t>(kind)];
  }
  return cleared * 10000 >= all * floor->m_nProbeValue_Passed;
}

static void Climb(SamplePlayer& player, const Msg_C_S_Req_Tesk_NextFloor_BabelTower&) {
  enum { Climbed, WrongState = 4, NotExplored, IsLast = 7 };
  using Reply = Msg_S_C_Ack_Tesk_NextFloor_BabelTower;
  Log::SBabelTowerProg& climb = ClimbOf(player);
  const auto refuse = [&](int32_t why) { Tell<Reply>(player, why, LogOf(player)); };
  if (!IsClimbing(player, MapOf(player))) return refuse(WrongState);
  if (climb.m_ustCurFloorNum >= Cfg_Data::Instance().m_ustBabelTower_MaxFloor) return refuse(IsLast);
  if (!IsExplored(player)) return refuse(NotExplored);
  climb.m_ustCurFloorNum++;
  LogOf(player).m_ustTopFloorNum = std::max(LogOf(player).m_ustTopFloorNum, climb.m_ustCurFloorNum);
  ShowFloor<Reply>(player, Climbed);
}

// --- Out again ---

// Free at the end of the last floor, otherwise for an item.
static void Escape(SamplePlayer& player, const Msg_C_S_Req_Tesk_Escape_BabelTower&) {
  enum { Escaped, WrongState = 4, NotEnoughItem };
  using Reply = Msg_S_C_Ack_Tesk_Escape_BabelTower;
  const Cfg_Data& rules = Cfg_Data::Instance();
  Log::SBabelTowerProg& climb = ClimbOf(player);
  if (climb.m_ucState != Log::eTowerState_Fighting) return Tell<Reply>(player, WrongState, LogOf(player));
  const bool isFree = climb.m_ustCurFloorNum >= rules.m_ustBabelTower_MaxFloor && IsExplored(player);
  const int32_t price = isFree ? 0 : rules.m_ustBabelTower_Escape_Need_ItemNum;
  if (climb.m_ucExitItemCnt < price) return Tell<Reply>(player, NotEnoughItem, LogOf(player));
  climb.m_ucExitItemCnt = static_cast<uint8_t>(climb.m_ucExitItemCnt - price);
  climb.m_ucState = Log::eTowerState_Result;
  climb.m_bIsWin = true;
  Tell<Reply>(player, Escaped, LogOf(player));
  if (RecordOf(player).stAutoHangup.bAutoHangupIng) StopPlay(player, Msg_S_C_Ack_StartAutoHangupData::emRE_Stop);
}

static void SellExitItem(SamplePlayer& player, const Msg_C_S_Req_Tesk_Buy_ExitItem_BabelTower&) {
  enum { Sold, NotEnoughSilver = 5 };
  const bool paid = PaySilver(player, Cfg_Data::Instance().m_uiBabelTower_Escape_Item_SilverPrice);
  if (paid) ClimbOf(player).m_ucExitItemCnt++;
  Tell<Msg_S_C_Ack_Tesk_Buy_ExitItem_BabelTower>(player, paid ? Sold : NotEnoughSilver, LogOf(player));
}

// The first time is free.
static void KeepFinds(SamplePlayer& player, const Msg_C_S_Req_Tesk_Retain_Reward_BabelTower& request) {
  using Request = Msg_C_S_Req_Tesk_Retain_Reward_BabelTower;
  enum { Kept, NothingToKeep = 5, NotEnoughSilver, NotFree };
  const Cfg_Data& rules = Cfg_Data::Instance();
  SampleVariables& variables = player.Part<SampleVariables>();
  const int16_t first = rules.m_stRetainReward_Ads_FirstSkipAds_CharVarID;
  Log::SBabelTowerProg& climb = ClimbOf(player);
  const auto answer = [&](int32_t result) {
    Tell<Msg_S_C_Ack_Tesk_Retain_Reward_BabelTower>(player, result, request.ucRetainType, LogOf(player));
  };
  if (climb.m_ucState != Log::eTowerState_Result) return answer(NothingToKeep);
  if (request.ucRetainType == Request::eRetainType_CharVar) {
    if (variables.values[first] > 0) return answer(NotFree);
    variables.Set(player, first, 1);
  } else if (!PaySilver(player, rules.m_uiBabelTower_RetainRewardPrice)) {
    return answer(NotEnoughSilver);
  }
  climb.m_ucRetainReward = Log::eAskRewardType_Retain;
  answer(Kept);
}

static void Leave(SamplePlayer& player, const Msg_C_S_Req_Tesk_Quit_BabelTower&) {
  constexpr uint32_t kMainCity = 1;
  enum { Left, WrongState = 4 };
  using Reply = Msg_S_C_Ack_Tesk_Quit_BabelTower;
  Log::SBabelTowerProg& climb = ClimbOf(player);
  EndLostPlay(player, true); // he has been quicker
  std::vector<BabelPackItem>& finds = player.Part<TowerClimb>().finds;
  if (climb.m_ucState == Log::eTowerState_Fighting) return Tell<Reply>(player, WrongState, LogOf(player));
  const CWorldMapCfgPair* here = CWorldMapCfgTable::GetWorldMapCfgPair(MapOf(player));
  if (climb.m_ucState == Log::eTowerState_Init && here && !here->IsTongTianTaMap()) // he has left already
    return Tell<Reply>(player, Left, LogOf(player));
  if (climb.m_bIsWin || climb.m_ucRetainReward == Log::eAskRewardType_Retain)
    for (const BabelPackItem& find : finds) GiveThing(player, find.ustItemID, find.ustItemCount, false);
  finds.clear();
  UnpackCharms(player);
  climb = {};
  Tell<Reply>(player, Left, LogOf(player));
  SendFinds(player);
  const uint32_t map = LogOf(player).m_stBabelTowerEnterMap.m_dwMapID;
  FlyTo(player, static_cast<int32_t>(map ? map : kMainCity));
}

// --- Automatic play ---

static void PlayAlone(SamplePlayer& player, const Msg_C_S_AutoHangup& request) {
  using Reply = Msg_S_C_Ack_StartAutoHangupData;
  SAutoHangup& play = RecordOf(player).stAutoHangup;
  TowerClimb& climb = player.Part<TowerClimb>();
  if (!request.bStart) return StopPlay(player, Reply::emRE_Stop);
  const auto refuse = [&](int32_t why) { Tell<Reply>(player, why, 0, play); };
  if (!IsClimbing(player, MapOf(player))) return refuse(Reply::emRE_NotMap);
  if (request.nTargetLayer <= ClimbOf(player).m_ustCurFloorNum) return refuse(Reply::emRE_Fail);
  if (play.nAutoHangupTime <= 0 && ServerNow() >= play.nBuyVipEndTime) return refuse(Reply::emRE_NotTime);
  climb.target = request.nTargetLayer;
  climb.playsSince = ServerNow();
  play.bAutoHangupIng = true;
  Tell<Reply>(player, int32_t{Reply::emRE_Success}, 1, play);
}

SampleFeature TowerFeature() {
  return {{
              Answer(Enter),
              Answer(Climb),
              Answer(Escape),
              Answer(KeepFinds),
              Answer(Leave),
              Answer(SellExitItem),
              Answer(PlayAlone),
              Answer<Msg_C_S_Req_Tesk_BabelPackData>([](SamplePlayer& player, const auto&) { SendFinds(player); }),
              Answer<Msg_C_S_Req_Tesk_GameAdsReward_BabelTower>([](SamplePlayer& player, const auto& request) {
                Tell<Msg_S_C_Ack_Tesk_GameAdsReward_BabelTower>(player, 0, request.nAdsRewardType, request.nRandKey);
              }),
          },
          SendFinds,
          [](SamplePlayer& player) { EndLostPlay(player, false); }};
}

} // namespace orvane
