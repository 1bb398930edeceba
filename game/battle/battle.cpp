// The course of a battle, from top to bottom: it is asked for, the server says who fights, how it ends and by which
// turns; they are shown, then what it has brought, and the player is back where it began.
#include "game/battle/battle.h"

#include "engine/world/map_scene.h"
#include "engine/world/scene_manager.h"
#include "game/battle/battle_window.h"
#include "game/battle/encounter_window.h"
#include "game/battle/fight_mgr.h"
#include "game/battle/result_window.h"
#include "game/core/game_main.h"
#include "game/core/logic_common.h"
#include "game/data/server_time.h"
#include "game/features/guide/guide_data.h"
#include "game/features/main_screens/fight_tab.h"
#include "game/features/player/char_var.h"
#include "game/features/reply_row.h"
#include "game/features/tower/auto_hangup_window.h"
#include "game/features/tower/tower_result_window.h"
#include "game/tables/text_ids/battle.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/message_tips.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_update.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/encounter.h"
#include "game/world/hero/hero_body.h"
#include "game/world/hud/biology_hud.h"
#include "game/world/main_role_player.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/scene_points.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/mode_replies.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "net/on_message.h"

#include <algorithm>
#include <utility>

namespace orvane {

static void SetHerosStage(eBattleStage stage) {
  if (CMainRolePlayer* hero = CMainRolePlayer::Get()) hero->SetBattleStage(stage);
}

static Logic* WindowOf(const BattleModeRow& mode) { return mode.window == eUI_None ? nullptr : FindLogic(mode.window); }

void MainBattleData::HideWindow() const {
  if (Logic* window = WindowOf(Mode())) window->SetVisible(false);
}

void MainBattleData::WaitAt(Stage stage) {
  m_stage = stage;
  m_waitsSince = Clock::GetInstance().ExactRealTime();
}

// --- It is asked for ---

void MainBattleData::Ask(BattleMode mode) {
  Interrupt();
  m_mode = mode;
  WaitAt(Asked);
  ClearTurnDatas();
  SetHerosStage(eBattleStage_Req);
  HeroBody::StopWalking();
  HideWindow();
}

// --- The server says who fights ---

// They also come without having been asked for, twice, or after the player has given them up.
BattleMode MainBattleData::ModeOfMonsters() const {
  if (Mode().window != eUI_None && (m_stage == Asked || !IsPVP())) return m_mode;
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero && CWorldMapCfgTable::IsTower(hero->GetMapID()) ? BattleMode::TowerFloor : BattleMode::Monster;
}

static void TakeMonsters(const Msg_S_C_Ack_Tesk_BattleMonster& msg) {
  constexpr int32_t kNone = 1; // there is none, after all
  if (msg.sMonsterID.nFightType == kNone) return Battle().OnBattleResult(false);
  MainBattleData::Opponents monsters;
  std::ranges::copy(msg.sMonsterID.lstMonster, monsters.monsters.begin());
  auto& met = GuideData::GetInstance().m_lastFight.monsters;
  met.clear();
  for (const SMonsterInfo& monster : msg.sMonsterID.lstMonster) met.push_back(monster.nMonsterID);
  Battle().Begin(Battle().ModeOfMonsters(), monsters);
}

template <class Heroes> static void TakeHeroes(BattleMode mode, const Heroes& heroes, uint8_t weapon) {
  MainBattleData::Opponents rivals{.weapon = weapon};
  std::ranges::copy(heroes, rivals.heroes.begin());
  Battle().Begin(mode, rivals);
}

static void TakeContest(const Msg_S_C_Ack_BiWuDaHui_Pvp& msg) {
  constexpr uint8_t kMines = 1;
  HeroBody::StopWalking();
  TakeHeroes(msg.byType == kMines ? BattleMode::Mines : BattleMode::Arena, msg.stData, msg.byWeapon);
}

void MainBattleData::Begin(BattleMode mode, const Opponents& opponents) {
  if (m_stage > Announced) Interrupt();
  if (mode != BattleMode::Monster && mode != BattleMode::TowerFloor) Encounter::Get().fought = 0;
  m_mode = mode;
  WaitAt(Announced);
  m_opponents = opponents;
  ClearTurnDatas();
  HideWindow();
  ShowFightIcon(true);
  if (auto* screen = MainBattleLogic::GetInstance()) screen->InitOpenUI();
}

// --- How it ends, and by which turns ---

void MainBattleData::GetSendMainBattleInfo(const MSG_S_C_ACK_CheckpointChallenge& verdict) {
  IsFightCD = true;
  NeedBagFullTips = verdict.byNeedBagFullTips != 0;
  GuideData::GetInstance().m_lastFight.won = m_bWin = verdict.bWin;
  RewardMoney = verdict.nTotalMoney;
  RewardExp = verdict.nTotalExp;
  RewardPotential = verdict.nTotalPotential;
  NpcQieCuoId = verdict.nNpcQieCuoId;
  if (NpcQieCuoId > 0) ForgetMode(); // a friendly match belongs to none
  FightRestKey = verdict.n64Key;
  if (!m_bWin) LogicCommon::Instance().m_bAutoGoIntoBattle = false;
  ShowScreen();
}

void MainBattleData::ShowScreen() {
  GameFightMgr::GetInstance().EndFight(); // the clock of one that was decided twice
  m_rest = -1;
  m_stage = Decided;
  SetHerosStage(eBattleStage_Ing);
  HideWindow();
  m_isDue = GameMain::GetInstance().IsLoginingMap(); // a change of maps closes all windows
  auto* screen = MainBattleLogic::GetInstance();
  if (screen && !m_isDue) screen->SetVisible(true);
}

void MainBattleData::AddTurnDatas(std::span<const AttackData> records) {
  std::ranges::copy_if(records, std::back_inserter(TurnDatas),
                       [](const AttackData& turn) { return turn.AttackerID > 0; });
}

void MainBattleData::TestShowFight() {
  m_bWin = true;
  ShowScreen();
}

// --- GameFightMgr has shown them, or the player skips them ---

// At once, or after a look at the field. False: there is nobody to show it.
static bool ShowTowerLoss(bool skipped) {
  auto* result = WZ_Fight_BabelTower_ResultLogic::GetInstance();
  if (result) result->ShowLoss(skipped);
  return result != nullptr;
}

void MainBattleData::EndTurns(bool skipped) {
  constexpr float kRest = 2; // seconds of the game
  GameFightMgr::GetInstance().EndFight();
  auto* screen = MainBattleLogic::GetInstance();
  if (skipped && screen) screen->ClearInfo();
  m_rest = -1;
  if (m_mode == BattleMode::TowerFloor && !m_bWin && ShowTowerLoss(skipped)) return;
  if (skipped)
    AskForResult();
  else
    m_rest = kRest;
}

// Whoever presses skip twice, or just as the last turn is over, would ask again for what the server gives only once.
void MainBattleData::AskForResult() {
  auto* result = ResultRewardLogic::GetInstance();
  if (!m_bWin && !Mode().loserGets) {
    if (result) result->ReftResult(false);
  } else if (m_stage == Decided) {
    WaitAt(Rewarded);
    m_cRewardItemsData2 = {};
    SendValues<Msg_C_S_Req_Tesk_FightResult>(FightRestKey);
  }
}

void MainBattleData::GetSendMainBattleInfoEx(const Msg_S_C_Ack_Tesk_FightItem& items) {
  if (std::exchange(m_wasCutOff, false)) { // the next battle's come after them, also if he has skipped it already
    const std::vector<CCharItem> found(items.stItems.begin(), items.stItems.end());
    return ResultRewardLogic::TellItems(found);
  }
  if (m_stage != Rewarded) return;
  for (size_t i = 0; i < m_cRewardItemsData2.size(); i++)
    m_cRewardItemsData2[i] = i < items.stItems.size() ? CCharItem(items.stItems[i]) : CCharItem();
  if (auto* result = ResultRewardLogic::GetInstance()) result->ReftResult(m_bWin);
}

// --- It is over ---

void MainBattleData::TellGains() const {
  if (m_bWin && Mode().told) Mode().told();
}

void MainBattleData::OnBattleResult(bool bRemovePt) {
  Logic* window = m_stage == None ? nullptr : WindowOf(Mode());
  Close(bRemovePt && m_bWin);
  if (window) window->Open(0);
  TellWindow(&WZ_AutoHangupLogic::ShowWaitingReward);
}

// What it brings is his all the same, and he is told so.
void MainBattleData::Interrupt() {
  if (m_stage == Asked && WindowOf(Mode())) return; // it is of no map, and begins where he comes to
  auto* result = ResultRewardLogic::GetInstance();
  if (result && result->IsShow()) return result->Confirm();
  if (m_stage == Decided && (m_bWin || Mode().loserGets)) AskForResult();
  if (m_stage == Rewarded) {
    m_wasCutOff = true;
    TellGains();
  }
  if (m_stage != None) Close(m_bWin && m_stage >= Decided);
  Encounter::Get().fought = 0; // also with whom he has given up to fight
}

void MainBattleData::Leave() {
  const auto* result = ResultRewardLogic::GetInstance();
  if (m_stage != None) Close(m_bWin && result && result->IsShow());
  ForgetMode();
  m_wasCutOff = false; // the server tells when he is back
  if (auto* dialog = WZ_Fight_MonsterInfoLogic::GetInstance()) dialog->SetVisible(false);
  Encounter::Get() = {};
}

void MainBattleData::ForgetMode() {
  m_mode = BattleMode::Monster;
  Encounter::Get().fought = 0;
}

static void CloseWindows() {
  if (auto* result = ResultRewardLogic::GetInstance()) result->SetVisible(false);
  if (auto* screen = MainBattleLogic::GetInstance()) {
    screen->ClearInfo();
    screen->SetVisible(false);
  }
  if (auto* tab = WZ_GameMain_FightLogic::GetInstance()) tab->SetOperateVisible(true);
}

void MainBattleData::Close(bool beaten) {
  GiveUp();
  const Encounter& met = Encounter::Get();
  if (beaten && met.fought) {
    ScenePoints::GetInstance().RemoveScenePoint(met.foughtAt);
    DeleteBiology(met.fought);
  }
  ForgetMode();
}

// It may begin after all: the server's answer still finds the mode, the opponents, and who must go from the map.
void MainBattleData::GiveUp() {
  if (std::exchange(m_stage, None) != None) {
    CharVar::Instance().CharVar_UpdateTaskUI = true;
    UIUpdate::Instance().NeedUpdateUI();
  }
  m_rest = -1;
  m_isDue = NeedBagFullTips = false;
  ClearTurnDatas();
  GameFightMgr::GetInstance().EndFight();
  CloseWindows();
  MainBattleLogic::CheckTimeScale(false);
  if (MapScene* scene = SceneManager::GetInstance().GetCurScene()) scene->StopMapSound(false, true);
  LogicCommon::Instance().PlayFrontBgSound(true, eRC_SoundNone);
  SetHerosStage(eBattleStage_Max);
  if (!IsFightCD) ShowFightIcon(false);
  Encounter& met = Encounter::Get();
  if (met.creature == met.fought) met.creature = 0; // another one still waits for his answer
  UIUpdate::Instance().NowUpdateGuide();
}

// --- What time brings ---

void MainBattleData::Update() {
  FollowCoolDown();
  CheckSilence();
  if (m_isDue && !GameMain::GetInstance().IsLoginingMap()) ShowScreen();
  if (m_rest < 0 || (m_rest -= Clock::GetInstance().Delta()) > 0) return;
  m_rest = -1;
  AskForResult();
}

// What the server does not answer must not hold the player for ever.
void MainBattleData::CheckSilence() {
  constexpr double kPatience = 8; // seconds
  if (Clock::GetInstance().ExactRealTime() - m_waitsSince < kPatience) return;
  auto* result = ResultRewardLogic::GetInstance();
  if (m_stage == Asked || m_stage == Announced) {
    GiveUp();
    if (Logic* window = WindowOf(Mode())) window->Open(0);
    MessageTipsLogic::Toast("服务器没有回应，请稍后再试");
  } else if (m_stage == Rewarded && result && !result->IsShow()) {
    result->ReftResult(m_bWin);
  }
}

// Whoever was told of no end, or has lost his line before, rests only until the battle is over.
void MainBattleData::FollowCoolDown() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const int64_t end = hero ? hero->m_welfare.GetTime(eType_LastSaveTime_MianFeiChouQu) : 0;
  const bool rests = CServerTime::Instance().GetNowTime() < end;
  if ((end == 0 && IsFight()) || rests == IsFightCD) return;
  IsFightCD = rests;
  ShowFightIcon(rests);
}

void ShowFightIcon(bool show) {
  const HeroBody* hero = HeroBody::Get();
  if (BiologyHUD* label = hero ? hero->GetCreatureTitleModule() : nullptr) label->SetShowFightIcon(show);
}

void InstallBattleReplies() {
  OnMessage<Msg_S_C_Ack_Tesk_BattleMonster>(TakeMonsters);
  OnMessage<Msg_S_C_Ack_Tesk_PVPHeroInfo>(
      [](const auto& msg) { TakeHeroes(BattleMode::Robbery, msg.info.HeroInfo, msg.info.byWeaponID); });
  OnMessage<Msg_S_C_Ack_BiWuDaHui_Pvp>(TakeContest);
  OnMessage<MSG_S_C_ACK_CheckpointChallenge>([](const auto& msg) { Battle().GetSendMainBattleInfo(msg); });
  OnMessage<Msg_S_C_Ack_CombatFlow>([](const auto& msg) { Battle().AddTurnDatas(msg.TurnsData); });
  OnMessage<Msg_S_C_Ack_Tesk_FightItem>([](const auto& msg) { Battle().GetSendMainBattleInfoEx(msg); });
  using Duel = Msg_S_C_Ack_Tesk_LotteryQieCuoItem;
  OnReply<Duel>({.code = &Duel::ustResult,
                 .then = [](const Duel&) { Battle().OnBattleResult(false); },
                 .refused = [] { TellWindow(&ResultRewardLogic::OfferPrize, false); },
                 .refusals = {{1, 7, eEnumType_WZ_ResultReward_Condition_Err1}}});
}

} // namespace orvane
