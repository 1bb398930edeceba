// What can be done with the run as it stands, and asking for it.
#include "game/features/realm/realm_stages.h"

#include "game/data/cfg_data.h"
#include "game/data/equip_values.h"
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/features/arena/track.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_lists.h"
#include "game/features/realm/realm_data.h"
#include "game/features/reply_row.h"
#include "game/slots/battle_mode.h"
#include "game/tables/creature_tables.h"
#include "game/tables/feature_table.h"
#include "game/tables/hero_tables.h"
#include "game/tables/secret_realm_tables.h"
#include "game/tables/text_ids/realm.h"
#include "game/ui/closes_panel.h"
#include "game/ui/common/help_tips.h"
#include "game/ui/system_unlock.h"
#include "game/ui/ui_common.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

static const SAncientSecretAreaData& Run() { return MiJingData::GetAncientSecretAreaData(); }
static bool IsDone() { return Run().byCurrentLevel >= eWZ_MiJing_BarrierMax; }
static bool IsLost() { return Run().byBattleLost == 1; }
static bool IsStuck() { return IsLost() && Run().byHasRevivedToday != 0; } // nobody can be revived any more

bool RealmStages::HasAlert() { return !IsDone() && !IsLost(); }

static std::string NameOfDifficulty(int32_t id) {
  const CMiJing_DifficultyPair* row = CMiJing_DifficultyTable::GetMiJing_DifficultyPair(id);
  return row ? row->m_strName : "";
}

static int32_t TopFloor() {
  const HeroFeatures* features = FeaturesOfHero();
  return features ? features->m_sBabelTowerLog.m_ustTopFloorNum : 0;
}

static void ShowIcon(const Bound<Sprite>& sprite, std::string_view icon, eAtlasShowType kind) {
  if (const auto* atlases = IconAtlasLogic::GetInstance()) atlases->SetSpriteInfo(sprite.Get(), icon, kind, false);
}

// Closes the panel, too.
static void AskOnClick(const Bound<Button>& button, const Bound<SceneObject>& panel, enumTreasure_MiJing action) {
  button.OnClick([&panel, action] {
    SendValues<Msg_C_S_Req_Treasure_MiJing>(int32_t{action});
    panel.SetActive(false);
  });
}

void RealmStages::InitData() {
  ClosesPanel(Button_BattleInfo_Close, BattleInfo);
  ClosesPanel(Button_Resurrection_Close, Panel_Resurrection);
  ClosesPanel(Button_UpDiff_Close, Panel_UpDiff);
  ClosesPanel(Button_CloseMonsterInfo, Panel_MonsterInfo);
  ClosesPanel(Button_CloseBuffInfo, Panel_BuffInfo);
  Rewards.InitData();
  Button_MiJing_Resurrection.OnClick([this] { Panel_Resurrection.SetActive(true); });
  AskOnClick(Button_Resurrection, Panel_Resurrection, eMiJing_Resurrection);
  AskOnClick(Button_Resurrection_Down, Panel_Resurrection, eMiJing_DownResurrection);
  AskOnClick(Button_UpLevel, Panel_UpDiff, eMiJing_UpLevel);
  Button_MiJing_Fight.OnClick(Fight);
  Button_MiJing_Reset.OnClick([] { SendValues<Msg_C_S_Req_Treasure_MiJing>(int32_t{eMiJing_Reset}); });
  Button_MiJing_UpDiff.OnClick([this] { ShowNextDifficulty(); });
  Button_MiJing_Battle.OnClick([this] { ShowLineUp(); });
  Button_Buff.OnClick([this] { ShowBuffInfo(); });
  ShowHelpOnClick(Button_MiJingHelp, eEnumType_WZ_Fight_MiJing_Help);
  Grid_MonsterList.OnCreate(
      [this](Entry_MonsterIemCtrl& row) { row.OnClick([this, &row] { ShowMonsterInfo(row._nMonsterID); }); });
  int32_t number = 1;
  for (const Bound<Button>* stage : Stages()) stage->OnClick([stage = number++] { ShowChest(stage); });
}

std::array<const Bound<Button>*, eWZ_MiJing_BarrierMax> RealmStages::Stages() const {
  return {&Entry_Gk_Info, &Entry_Gk_Info2, &Entry_Gk_Info3, &Entry_Gk_Info4, &Entry_Gk_Info5, &Entry_Gk_Info6};
}

void RealmStages::Refresh(bool reset) {
  ShowSituation();
  int32_t index = 0;
  for (const Bound<Button>* button : Stages()) {
    const int32_t stage = index++;
    if (!*button) continue;
    const auto* marks = button->GetObject()->GetOrAddComponent<Entry_Gk_InfoCtrl>();
    marks->Sprite_Fight.SetActive(stage == Run().byCurrentLevel);
    marks->Sprite_Lock.SetActive(stage > Run().byCurrentLevel);
  }
  ShowMonsters(reset);
  ShowWeapon();
}

void RealmStages::ShowSituation() {
  const SAncientSecretAreaData& run = Run();
  const bool isDone = IsDone(), isLost = IsLost(), isStuck = IsStuck(), hasRevived = run.byHasRevivedToday != 0;
  Button_MiJing_UpDiff.SetActive(isDone);
  Button_MiJing_Battle.SetActive(!isDone && !isLost);
  Button_MiJing_Fight.SetActive(!isDone && !isLost);
  Button_MiJing_Resurrection.SetActive(isLost && !hasRevived);
  Button_MiJing_Reset.SetActive(isDone || isStuck);
  MoveToX(Button_MiJing_Reset, isDone ? 160 : 0);
  Label_ChapterName->SetText(NameOfDifficulty(run.byCurrentLayer));
  Label_GKName->SetText(FormatText("第{0}关", {std::min<int32_t>(run.byCurrentLevel + 1, eWZ_MiJing_BarrierMax)}));
  Label_ResetCount.SetActive(!isDone && !isStuck);
  Label_ResetCount->SetText(hasRevived ? "0" : "1");
  Label_MaxLevel.SetActive(isDone);
  Label_MaxLevel->SetText(NameOfDifficulty(run.byLayerMax));
  Label_ResetScroll->SetText(
      std::to_string(UICommon::GetItemCount(static_cast<uint32_t>(SystemCommon::Instance().m_nMiJing_ResetMj))));
  Label_ResetTimeDiff.SetActive(isDone || isStuck);
  const CMiJing_BuffPair* buff = CMiJing_BuffTable::GetMiJing_BuffPair(run.byDebuffEffect);
  Button_Buff_icon->SetSpriteName(buff ? buff->m_strIcon : "");
  ShowTimeLeft();
}

void RealmStages::ShowTimeLeft() const {
  if (!IsDone() && !IsStuck()) return;
  const DateTime now = CServerTime::Instance().GetServerTime();
  DateTime reset = now.Date() + Cfg_Data::Instance().m_hrRandomShopResetCoolDownDaily;
  if (now >= reset) reset = reset + TimeSpan::FromDays(1);
  Label_ResetTimeDiff->SetText(SeasonTimeLeft(ConvertDataTimeHelper::ConvertDataTimeLong(reset)));
}

// --- Those who guard the stage ---

void RealmStages::ShowMonsters(bool reset) {
  Grid_MonsterList.Fill(Run().nMonster.size(), [](Entry_MonsterIemCtrl& row, size_t i) {
    row._nMonsterID = Run().nMonster[i];
    const CMonsterPair* monster = CMonsterTable::GetMonsterPair(row._nMonsterID);
    ShowIcon(row.base_icon, monster ? monster->m_strIconId : "", eShowType_Hero);
  });
  if (reset) UICommon::ResetPosition_ScrollViewInParent(Grid_MonsterList.GetObject());
}

void RealmStages::ShowMonsterInfo(int32_t id) const {
  const CMonsterPair* monster = CMonsterTable::GetMonsterPair(id);
  if (!monster) return;
  Panel_MonsterInfo.SetActive(true);
  ShowIcon(Base_MonsterIcon, monster->m_strIconId, eShowType_Hero);
  Base_MonsterName->SetText(monster->m_strMonsterName);
  Label_MonsterLevel->SetText(FormatText("{0}级", {monster->m_nLevel}));
  Label_MonsterDesc->SetText(monster->m_strDesc);
}

void RealmStages::ShowBuffInfo() const {
  const CMiJing_BuffPair* buff = CMiJing_BuffTable::GetMiJing_BuffPair(Run().byDebuffEffect);
  if (!buff) return;
  Panel_BuffInfo.SetActive(true);
  Base_BuffName->SetText(buff->m_strName);
  Label_BuffDesc->SetText(buff->m_strDesc);
  Sprite_BuffIcon->SetSpriteName(buff->m_strIcon);
}

void RealmStages::ShowChest(int32_t stage) {
  const CMiJing_DifficultyPair* row = CMiJing_DifficultyTable::GetMiJing_DifficultyPair(Run().byCurrentLayer);
  auto* box = WZ_Common_ItemsShowLogic::GetInstance();
  if (row && box && Run().byCurrentLevel < stage) box->ShowItems("通关宝箱", row->GetRewardCfg(stage));
}

// --- Those who fight for the player ---

void RealmStages::Fight() {
  if (MiJingData::IsCloseTime(true)) return Say(UICommon::GetString(eEnumType_ResetTimeTips_MiJing_Tz));
  AskForBattle<Msg_C_S_Req_Treasure_MiJing>(BattleMode::SecretRealm, int32_t{eMiJing_Fight});
}

// While the run has no line-up of its own, whoever would go now, unhurt.
void RealmStages::ShowLineUp() {
  BattleInfo.SetActive(true);
  const SAncientSecretAreaData& run = Run();
  GameHeroMgr& roster = GameHeroMgr::GetInstance();
  for (int32_t place = 0; place < eCI_Battle_Max; place++) {
    const SAncientSecretAreaHeroHp& held = run.sHero[place];
    const CHero* hero = !run.bFightHero     ? roster.FindHero(roster.GetBattleHeroIDByIndex(place))
                        : held.ustHeroCsvID ? roster.FindHeroByCsvID(held.ustHeroCsvID)
                                            : nullptr;
    const int32_t id = run.bFightHero ? held.ustHeroCsvID : hero ? hero->HeroID() : 0;
    const CHeroPair* row = CHeroTable::GetHeroPair(id);
    LineUp.ShowHero(place, {id, row ? row->m_nQuality : 0, hero ? hero->m_HeroInfo.sTianShu.byLevel : uint8_t{0}});
    const int32_t whole = hero ? hero->GetFightAttribute(eFightingLV2_sHPMax) : 0;
    const int32_t left = run.bFightHero ? held.nHPMax : whole;
    Slider_PlayerHP[place].SetActive(hero && left > 0);
    Slider_PlayerHP[place]->SetValue(whole > 0 ? static_cast<float>(left) / static_cast<float>(whole) : 1);
    Sprite_die[place].SetActive(id != 0 && left < 1);
  }
}

void RealmStages::ShowWeapon() {
  const HeroFeatures* features = FeaturesOfHero();
  const uint8_t chosen = features ? features->sWeaponData.bySelectID : 0;
  const SWeaponTemplate weapon =
      features ? features->sWeaponData.GetWeaponTemplateByIndex(chosen - 1) : SWeaponTemplate();
  LineUp.ShowWeapon({chosen, weapon.ustLevel, weapon.byStar});
  LineUp.Weapon.SetActive(CheckSystemUnlocked(eOpenType_Weapon));
  Grid_WeaponStarlvbg.SetActive(weapon.ustLevel != 0);
}

// --- The next difficulty ---

static void ShowCondition(const Bound<Label>& label, const std::string& text, bool isMet) {
  label->SetText(text);
  UICommon::SetTextColor(label, eType_MeetSet1, isMet);
}

void RealmStages::ShowNextDifficulty() {
  const SAncientSecretAreaData& run = Run();
  if (run.byLayerMax >= CMiJing_DifficultyTable::GetMax()) return Say("已达上限！");
  Panel_UpDiff.SetActive(true);
  const CMiJing_DifficultyPair* next = CMiJing_DifficultyTable::GetMiJing_DifficultyPair(run.byLayerMax + 1);
  const int32_t floor = next ? next->m_nCondition : 0;
  const std::string highest = NameOfDifficulty(run.byLayerMax);
  Label_CurDifficulty->SetText(highest);
  Label_NextDifficulty->SetText(next ? next->m_strName : "");
  ShowCondition(Label_Condition1, FormatText("通天塔{0}关", {floor}), TopFloor() >= floor);
  ShowCondition(Label_Condition2, FormatText("通关{0}第6关", {highest}), run.byThroughLayer >= run.byLayerMax);
}

} // namespace orvane
