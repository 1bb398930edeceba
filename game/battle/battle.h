// The one battle that there can be: what it belongs to, who fights, who wins, what it brings, and the turns that are
// still to be shown. The server decides all of it; the windows only draw it.
#pragma once
#include "game/battle/battle_modes.h"
#include "net/records/battle.h"
#include "net/records/hero.h"
#include "net/records/item.h"
#include "net/records/map_elements.h"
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

  // Who fights against the player, by place: monsters, or heroes with their divine weapon.
  struct Opponents {
    std::array<SMonsterInfo, MaxPlayer> monsters;
    std::array<TESKHeroInfo, MaxPlayer> heroes;
    uint8_t weapon = 0;
  };

  // How far it is.
  enum Stage {
    None,
    Asked,     // the server has not answered yet
    Announced, // the opponents are known
    Decided,   // and how it ends: it is shown
    Rewarded   // the server was asked what it brings
  };
  bool IsFight() const { return m_stage != None; } // the rest of the game keeps quiet
  bool IsFightCD = false;                          // the hero rests after it
  const BattleModeRow& Mode() const { return BattleModeRow::Of(m_mode); }
  bool IsPVP() const { return Mode().against == BattleModeRow::Heroes; }

  Opponents m_opponents;
  bool m_bWin = true;
  bool NeedBagFullTips = false;
  int32_t RewardMoney = 0, RewardExp = 0, RewardPotential = 0;
  int32_t NpcQieCuoId = 0;  // row of the friendly fight, 0 for none
  int64_t FightRestKey = 0; // for the question what it brought
  std::array<CCharItem, 32> m_cRewardItemsData2;
  std::vector<AttackData> TurnDatas; // in the order in which they came

  // From the request to the last word.
  void Ask(BattleMode mode);
  BattleMode ModeOfMonsters() const; // that come now
  void Begin(BattleMode mode, const Opponents& opponents);
  void GetSendMainBattleInfo(const MSG_S_C_ACK_CheckpointChallenge& verdict);
  void AddTurnDatas(std::span<const AttackData> records);
  void ClearTurnDatas() { TurnDatas.clear(); }
  void EndTurns(bool skipped); // none is left, or nobody wants to see them
  void GetSendMainBattleInfoEx(const Msg_S_C_Ack_Tesk_FightItem& items);
  void TellGains() const;
  void OnBattleResult(bool bRemovePt); // back to where it began; the beaten may go from the map

  void Interrupt(); // something else comes before its end was seen
  void Leave();     // nothing follows it
  void Update();    // each frame

  void TestShowFight(); // a won battle without turns, for developers

private:
  void ShowScreen();
  void AskForResult();
  void WaitAt(Stage stage);
  void CheckSilence();
  void Close(bool beaten);
  void GiveUp();
  void ForgetMode();
  void HideWindow() const; // of the mode: it makes room
  void FollowCoolDown();

  Stage m_stage = None;
  BattleMode m_mode = BattleMode::Monster;
  double m_waitsSince = 0;  // for the server, in real time
  float m_rest = -1;        // seconds until the result shows; below 0 for none
  bool m_wasCutOff = false; // the items of a battle that was left are still to come, and to be told
  bool m_isDue = false;     // the screen opens as soon as the map is there
};

inline MainBattleData& Battle() { return MainBattleData::GetInstance(); }

void ShowFightIcon(bool show); // over the hero, in place of his name

} // namespace orvane
