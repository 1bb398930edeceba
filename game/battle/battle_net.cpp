// What the server says of battles: whom the hero has met, who fights against him, how it ends, turn by turn.
#include "game/battle/battle_data.h"
#include "game/battle/battle_window.h"
#include "game/battle/encounter_window.h"
#include "game/battle/result_window.h"
#include "game/features/guide/guide_data.h"
#include "game/features/main_screens/main_menu.h"
#include "game/features/reply_row.h"
#include "game/slots/hero_slots.h"
#include "game/world/main_role_player.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/mode_replies.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

// Fights begin on the fight tab. Whoever has left it meanwhile has got away.
static void TakeEncounter(const Msg_S_C_Ack_Tesk_FightFront& msg) {
  const auto* menu = WZ_GameMainLogic::GetInstance();
  auto* dialog = WZ_Fight_MonsterInfoLogic::GetInstance();
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!dialog || !hero) return;
  if (menu && menu->CurShowType != WZ_GameMainLogic::eType_Fight) {
    HeroSlots::Get().stopWalking();
    SendValues<Msg_C_S_Req_Tesk_FightFront>(hero->GetMapID(), 1, true);
    return;
  }
  WZ_Fight_MonsterInfoLogic::Encounter encounter{{}, msg.nMainMonsterID, msg.nMonsterHardLv, msg.nElementID};
  std::ranges::copy(msg.nMonster, encounter.monsters.begin());
  dialog->SetMonster(encounter);
}

static void BeginBattle(bool againstHeroes) {
  ShowFightIcon(true);
  Battle().IsFight = true;
  Battle().IsPVP = againstHeroes;
  if (auto* screen = MainBattleLogic::GetInstance()) screen->InitOpenUI();
}

static void TakeMonsters(const Msg_S_C_Ack_Tesk_BattleMonster& msg) {
  constexpr int32_t kNone = 1; // there is none, after all
  auto* screen = MainBattleLogic::GetInstance();
  auto* result = ResultRewardLogic::GetInstance();
  if (msg.sMonsterID.nFightType == kNone) {
    if (result) result->HideResult(false);
    return;
  }
  if (screen) std::ranges::copy(msg.sMonsterID.lstMonster, screen->m_dicFMonsterID.begin());
  auto& met = GuideData::GetInstance().m_lastFight.monsters;
  met.clear();
  for (const SMonsterInfo& monster : msg.sMonsterID.lstMonster) met.push_back(monster.nMonsterID);
  BeginBattle(false);
}

template <class Heroes> static void TakeRivals(const Heroes& heroes, uint8_t weapon, uint16_t level, uint8_t star) {
  if (auto* screen = MainBattleLogic::GetInstance()) {
    std::ranges::copy(heroes, screen->m_dicRivalHeroInfo.begin());
    screen->SetMonsterWeapon(weapon, level, star);
  }
  BeginBattle(true);
}

static void TakeContest(const Msg_S_C_Ack_BiWuDaHui_Pvp& msg) {
  constexpr uint8_t kMines = 1;
  const bool mines = msg.byType == kMines;
  if (Logic* window = FindLogic(mines ? eUI_WZ_Fight_ContendMines : eUI_WZ_Fight_BiWuDaHui)) window->SetVisible(false);
  HeroSlots::Get().stopWalking();
  Battle().ClearTurnDatas();
  TakeRivals(msg.stData, msg.byWeapon, 1, 1);
  (mines ? Battle().IsKD : Battle().IsBiWuDaHui) = true;
}

static void TakeIdleIncome(const MSG_S_C_ACK_AddHangUpOnline& msg) {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  hero->m_values.UpdateData(TYPE_AUTOMATICEXP, msg.dwExp);
  hero->m_values.UpdateData(TYPE_MONEY, msg.dwMoney);
  hero->m_values.UpdateData(TYPE_AUTOMATICPOTENTIAL, msg.dwPotential);
  RedrawShown(std::array{eUI_WZ_GameMain});
}

void InstallBattleReplies() {
  OnMessage<Msg_S_C_Ack_Tesk_FightFront>(TakeEncounter);
  OnMessage<Msg_S_C_Ack_Tesk_BattleMonster>(TakeMonsters);
  OnMessage<Msg_S_C_Ack_Tesk_PVPHeroInfo>([](const auto& msg) {
    TakeRivals(msg.info.HeroInfo, msg.info.byWeaponID, msg.info.ustWeaponLevel, msg.info.byWeaponStar);
  });
  OnMessage<Msg_S_C_Ack_BiWuDaHui_Pvp>(TakeContest);
  OnMessage<MSG_S_C_ACK_CheckpointChallenge>([](const auto& msg) { Battle().GetSendMainBattleInfo(msg); });
  OnMessage<Msg_S_C_Ack_CombatFlow>([](const auto& msg) { Battle().AddTurnDatas(msg.TurnsData); });
  OnMessage<Msg_S_C_Ack_Tesk_FightItem>([](const auto& msg) { Battle().GetSendMainBattleInfoEx(msg); });
  OnMessage<MSG_S_C_ACK_AddHangUpOnline>(TakeIdleIncome);
}

} // namespace orvane
