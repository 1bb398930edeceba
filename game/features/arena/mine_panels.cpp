#include "game/features/arena/mine_panels.h"

#include "game/core/logic_common.h"
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/data/time_text.h"
#include "game/features/arena/arena_data.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/reply_row.h"
#include "game/slots/battle_slots.h"
#include "game/tables/boss_and_mine_tables.h"
#include "game/tables/text_ids/arena.h"
#include "game/ui/closes_panel.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

namespace orvane {

int32_t ContestsLeft() {
  constexpr int32_t kContests = 10;
  return std::max(kContests - Mines().GetMyContendMines().byContendCount, 0);
}

static std::string IncomeText(const CContendMinesPair& row, bool withVip) {
  return withVip ? FormatText("[583B28]{0}[11A41A](+{1})[-]/分钟[-]", {row.m_nBaseVar, row.m_nVipVar})
                 : FormatText("[583B28]{0}/分钟[-]", {row.m_nBaseVar});
}

static std::string HolderText(const std::string& name, bool isOwn) {
  return (isOwn ? "[208a3c]" : "[c43e23]") + BiWuDaHuiData::GetCharName(name);
}

int64_t MinutesSince(int64_t start) {
  return std::max<int64_t>(CServerTime::Instance().GetNowTime() - EndOfTime(start, 0), 0) / 60;
}

// --- A layer ---

void KD_ItemCtrl::InitData(int32_t id, int32_t ownMine) {
  const CContendMinesPair* row = CContendMinesTable::GetContendMinesPair(id);
  mine = id;
  holder = Mines().GetContendMinesSimplifyByIndex(id);
  if (!row) return;
  base_bg2->SetSpriteName(row->m_strIcon);
  Label_Not.SetActive(holder.IsNull());
  Label_EnemyName->SetText(holder.IsNull() ? "" : HolderText(holder.charName, id == ownMine));
  Label_BattleNum->SetText(LogicCommon::FormatCommonNumString(holder.n64Fight));
  Label_BattleNum.SetActive(!holder.IsNull());
  UpdateTime();
}

void KD_ItemCtrl::UpdateTime() {
  const CContendMinesPair* row = CContendMinesTable::GetContendMinesPair(mine);
  const auto show = [&](const Bound<Label>& label, int64_t end) {
    const int64_t left = end - CServerTime::Instance().GetNowTime();
    label.SetActive(!holder.IsNull() && left >= 0);
    label->SetText(FormatTimeSpan(TimeSpan::FromSeconds(left), "hh:mm:ss"));
  };
  show(Label_Time, EndOfTime(holder.n64EndTime, 0));
  show(Label_SaveTime, EndOfTime(holder.n64CreateTime, row ? row->m_nSaveTime * 60 : 0));
}

void MineLayerPanel::InitData(std::function<void(int32_t mine)> openMine) {
  ClosesPanel(Button_MinesPro_Close, Panel_MinesPro);
  for (int i = 0; i < 4; i++) m_pages.Add(Button_Page[i], i + 1);
  m_pages.OnChoose([this](int32_t) { RefreshShowMinesProInfo(); });
  KD_Grid.OnCreate(
      [openMine = std::move(openMine)](KD_ItemCtrl& row) { row.OnClick([openMine, &row] { openMine(row.mine); }); });
}

void MineLayerPanel::Open(int32_t layer) {
  Panel_MinesPro.SetActive(true);
  m_layer = layer;
  m_pages.Show(1);
  Refresh();
}

void MineLayerPanel::Refresh() {
  if (!Panel_MinesPro || !Panel_MinesPro->ActiveSelf()) return;
  constexpr int32_t kMinesForPage[] = {0, 8, 12, 16};
  const int32_t mines = CContendMinesTable::GetHierarchyCount(m_layer);
  for (int i = 0; i < 4; i++) Button_Page[i].SetActive(mines >= kMinesForPage[i]);
  const CContendMinesPair* row = CContendMinesTable::GetContendMinesExPair(m_layer, m_pages.Shown(), 1);
  if (!row) return;
  Sprite_MinesIcon->SetSpriteName(row->m_strIcon);
  Label_EstimatedRevenue->SetText(IncomeText(*row, Mines().IsBuyContendMinesVip()));
  RefreshShowMinesProInfo();
}

void MineLayerPanel::RefreshShowMinesProInfo() {
  for (int i = 0; i < 4; i++) Sprite_Full[i].SetActive(Mines().GetOccupyCount(m_layer, i + 1) > 3);
  m_pages.Show(m_pages.Shown());
  const std::vector<int32_t> mines = Mines().GetLablePageID(m_layer, m_pages.Shown());
  const int32_t own = Mines().GetMyContendMines().ustPos;
  KD_Grid.Fill(mines.size(), [&](KD_ItemCtrl& row, size_t i) { row.InitData(mines[i], own); });
  UICommon::ResetPosition_ScrollViewInParent(KD_Grid.GetObject());
}

void MineLayerPanel::UpdateTime() {
  if (!KD_Grid.GetObject() || !Panel_MinesPro || !Panel_MinesPro->ActiveSelf()) return;
  for (KD_ItemCtrl* row : KD_Grid.GetObject()->GetComponentsBelow<KD_ItemCtrl>()) row->UpdateTime();
}

// --- A mine ---

struct MinePanel::Facts {
  std::string icon, title, income, holder;
  int64_t power = 0, gathered = 0;
  bool isHeld = false, isOwn = false; // by the player
  bool hasContests = true;
};

MinePanel::Facts MinePanel::FactsOf(int32_t mine) {
  const CContendMinesPair* row = CContendMinesTable::GetContendMinesPair(mine);
  if (!row) return {};
  const SContendMinesSimplify holder = Mines().GetContendMinesSimplifyByIndex(mine);
  const bool isHeld = !holder.IsNull(), isOwn = mine == Mines().GetMyContendMines().ustPos;
  const bool hasVip = isHeld ? holder.byVip != 0 : Mines().IsBuyContendMinesVip();
  return {.icon = row->m_strIcon,
          .title = row->m_strName,
          .income = IncomeText(*row, hasVip),
          .holder = HolderText(holder.charName, isOwn),
          .power = holder.n64Fight,
          .gathered = MinutesSince(holder.n64CreateTime) * (row->m_nBaseVar + (hasVip ? row->m_nVipVar : 0)),
          .isHeld = isHeld,
          .isOwn = isOwn};
}

MinePanel::Facts MinePanel::FactsOfOwnMine() {
  const SystemCommon& settings = SystemCommon::Instance();
  const SMyContendMines record = Mines().GetMyContendMines();
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const bool isHeld = record.ustPos == WZ_ContendMinesData::c_ownMine;
  return {.icon = settings.m_strContendMines_YmIcon,
          .title = settings.m_strContendMines_YmName,
          .income = FormatText("[583B28]{0}/分钟", {settings.m_strContendMines_YmAddVar}),
          .holder = HolderText(hero ? hero->m_values.m_charinfo.baseinfo.aptotic.szCharacterName : "", true),
          .power = isHeld ? GameHeroMgr::GetInstance().GetBattleFightPower() : 0,
          .gathered = MinutesSince(record.n64CollectStartTime) * settings.m_strContendMines_YmAddVar,
          .isHeld = isHeld,
          .isOwn = isHeld,
          .hasContests = !isHeld};
}

void MinePanel::Show(const Facts& facts) {
  Panel_KDItemsInfo.SetActive(true);
  Sprite_KDMinesIcon->SetSpriteName(facts.icon);
  Label_KDItemsTitle->SetText(facts.title);
  Label_KDEstimatedRevenue->SetText(facts.income);
  Label_KDEnemyName->SetText(facts.holder);
  Label_KDBattleNum->SetText(LogicCommon::FormatCommonNumString(facts.power));
  Label_KDCumulativeReturn->SetText(std::to_string(facts.gathered));
  for (const Bound<Label>* label : {&Label_KDEnemyName, &Label_KDBattleNum, &Label_KDCumulativeReturn})
    label->SetActive(facts.isHeld);
  Label_KDChallengeCount->SetText(std::to_string(ContestsLeft()));
  Label_KDChallengeCount.SetActive(facts.hasContests);
  Label_KDSaveTime.SetActive(false);
  Button_KDOccupy.SetActive(!facts.isHeld);
  Button_KDReward.SetActive(facts.isHeld && facts.isOwn);
  Button_KDPlunder.SetActive(facts.isHeld && !facts.isOwn);
  Button_KDLockBattle.SetActive(facts.isHeld && !facts.isOwn);
}

static bool HasVipRunOut() {
  return CServerTime::Instance().GetNowTime() >= WZ_ContendMinesData::GetMyContendMines().n64ByVipEndTime;
}

void MinePanel::Open(int32_t mine) {
  if (mine == WZ_ContendMinesData::c_ownMine && HasVipRunOut())
    return Say(UICommon::GetString(eEnumType_WZ_ContendMines_VipTips));
  m_mine = mine;
  Panel_KDItemsInfo.SetActive(true);
  Refresh();
}

void MinePanel::Refresh() {
  if (!Panel_KDItemsInfo || !Panel_KDItemsInfo->ActiveSelf()) return;
  if (m_mine == WZ_ContendMinesData::c_ownMine) {
    if (!HasVipRunOut()) Show(FactsOfOwnMine());
    return;
  }
  if (!CContendMinesTable::GetContendMinesPair(m_mine)) return;
  const SContendMinesSimplify holder = Mines().GetContendMinesSimplifyByIndex(m_mine);
  m_holder = holder.n64CharacterID;
  m_holderName = BiWuDaHuiData::GetCharName(holder.charName);
  Show(FactsOf(m_mine));
}

std::string MinePanel::ShowKDName() const {
  const CContendMinesPair* row = CContendMinesTable::GetContendMinesPair(m_contended);
  return row ? row->m_strName : "";
}

void MinePanel::Request(enumContendMinesType type, int64_t holder) {
  const bool isContest = type == ContendMinesType_Plunder || type == ContendMinesType_Occupy;
  if (isContest && ContestsLeft() == 0) return Say(UICommon::GetString(eEnumType_WZ_ContendMines_Tips1));
  if (isContest) {
    if (BattleSlots::Get().isDue()) return;
    m_contended = m_mine;
    m_rivalName = m_holderName;
  }
  SendValues<Msg_C_S_Req_ContendMines>(m_mine, type, holder);
  if (type != ContendMinesType_LockInfo) Panel_KDItemsInfo.SetActive(false);
}

void MinePanel::InitData() {
  ClosesPanel(Button_CloseUpStarTotalPro, Panel_KDItemsInfo);
  Button_KDPlunder.OnClick(
      [this] { Request(ContendMinesType_Plunder, Mines().GetContendMinesSimplifyByIndex(m_mine).n64CharacterID); });
  Button_KDOccupy.OnClick([this] { Request(ContendMinesType_Occupy, 0); });
  Button_KDReward.OnClick([this] { Request(ContendMinesType_Reward, 0); });
  Button_KDLockBattle.OnClick([this] { Request(ContendMinesType_LockInfo, m_holder); });
}

} // namespace orvane
