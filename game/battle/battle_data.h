// The one battle that there can be: what mode it belongs to, who won, what it brought, and the turns that are still to
// be shown. The server decides all of it; the messages come in battle_net.cpp.
#pragma once
#include "net/records/battle.h"
#include "net/records/item.h"
#include "platform/single_instance.h"

#include <array>
#include <span>
#include <vector>

namespace orvane {

struct MSG_S_C_ACK_CheckpointChallenge;
struct Msg_S_C_Ack_Tesk_FightItem;

class MainBattleData {
public:
  static MainBattleData& GetInstance() { return SingleInstance<MainBattleData>(); }
  static constexpr int32_t MaxPlayer = 5; // fighters on a side

  bool IsFight = false;   // one was asked for, or runs: the rest of the game keeps quiet
  bool IsFightCD = false; // the hero rests after it

  // Its mode. None: the monster of a map.
  bool IsPVP = false; // against heroes
  bool IsPaTa = false, IsBiWuDaHui = false, IsMiJing = false, IsChallengeBoss = false, IsKD = false;

  bool m_bWin = true;
  bool NeedBagFullTips = false;
  int32_t RewardMoney = 0, RewardExp = 0, RewardPotential = 0;
  int32_t NpcQieCuoId = 0;  // row of the friendly fight, 0 for none
  int64_t FightRestKey = 0; // for the question what it brought
  std::array<CCharItem, 32> m_cRewardItemsData2;
  std::vector<AttackData> TurnDatas; // in the order in which they came

  void SendMainBattle(int32_t nMapID, int32_t nElementID, int32_t nPaTa);
  void GetSendMainBattleInfo(const MSG_S_C_ACK_CheckpointChallenge& verdict);
  void GetSendMainBattleInfoEx(const Msg_S_C_Ack_Tesk_FightItem& items);
  void AddTurnDatas(std::span<const AttackData> records);
  void ClearTurnDatas() { TurnDatas.clear(); }
  void SendFightResult(); // asks what the battle brought, once

  void TestShowFight();  // a won battle without turns, for developers
  void EndFight();       // it is over: whoever kept quiet goes on
  void FollowCoolDown(); // each frame: the server says until when the hero rests

private:
  bool m_isResultAsked = false;
};

inline MainBattleData& Battle() { return MainBattleData::GetInstance(); }

void ShowFightIcon(bool show); // over the hero, in place of his name

} // namespace orvane
