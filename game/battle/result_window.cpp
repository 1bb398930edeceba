#include "game/battle/result_window.h"

#include "game/battle/battle.h"
#include "game/core/logic_common.h"
#include "game/features/arena/arena_data.h"
#include "game/features/arena/mines_window.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/heroes/line_up.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_tips.h"
#include "game/features/main_screens/main_menu.h"
#include "game/tables/item_detail.h"
#include "game/tables/npc_tables.h"
#include "game/tables/text_ids/battle.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/captions.h"
#include "game/ui/door.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/ui/window_ids/home.h"
#include "game/ui/window_ids/tower.h"
#include "net/messages/world_requests.h"

#include <algorithm>
#include <tuple>

namespace orvane {

static const CItemCommon* Known(const SCharItem& item) {
  return item.IsNull() ? nullptr : CItemDetail::GetTheItemDetail().GetItemByID(item.itembaseinfo.ustItemID);
}
static void Tell(const std::string& text) { MessageTipsLogic::Toast(text); }

// --- Rows ---

void ResultItemCtrl::OnCreated() {
  Row::OnCreated();
  OnClick([this] {
    if (!stItem.IsNull()) ShowItemInfo(stItem);
  });
}

// How good it is: what is worn by its affixes, all else by its quality.
static int32_t GradeOf(const SCharItem& item, const CItemCommon& kind) {
  return kind.IsEquip() ? item.CountAffixNum() : kind.ustLevel;
}

void ResultItemCtrl::InitData(const SCharItem& data) {
  const CItemCommon* item = Known(data);
  stItem = item ? CCharItem(data) : CCharItem();
  if (!item) return;
  UICommon::SetUISpriteIcon(Item_Icon, item->ustItemID, true);
  Item_Quality->SetSpriteName("Icon_" + std::to_string(GradeOf(data, *item)));
  Label_Count->SetText(std::to_string(data.itembaseinfo.ustItemCount));
}

std::vector<CCharItem> ResultRewardLogic::FilterShowItems(std::span<const CCharItem> arrCCharItems) {
  std::vector<CCharItem> items;
  std::ranges::copy_if(arrCCharItems, std::back_inserter(items), [](const CCharItem& item) { return Known(item); });
  const auto rank = [](const CCharItem& item) {
    const CItemCommon& kind = *Known(item);
    return std::tuple(GradeOf(item, kind), kind.ucItemType, kind.ustItemID);
  };
  std::ranges::stable_sort(items, std::greater(), rank);
  return items;
}

// --- What is told when the player goes on ---

void ResultRewardLogic::TellItems(std::span<const CCharItem> items) {
  for (const CCharItem& item : FilterShowItems(items)) {
    const CItemCommon& kind = *Known(item);
    const std::string color =
        CItemDetail::GetTheItemDetail().GetQualityColor(kind.ustItemID, kind.IsArmour() ? item.CountAffixNum() : -1);
    Tell(UICommon::GetString(eEnumType_WZ_ResultReward_Item, color, kind.strItemName, item.itembaseinfo.ustItemCount));
  }
}

void ResultRewardLogic::TellReward() {
  const MainBattleData& battle = Battle();
  if (battle.RewardExp > 0) {
    GameHeroMgr::GetInstance().BattleHeroAddExp(battle.RewardExp);
    Tell(UICommon::GetString(eEnumType_WZ_ResultReward_AddExp, battle.RewardExp));
  }
  if (battle.RewardMoney > 0) Tell(UICommon::GetString(eEnumType_WZ_ResultReward_AddMoney, battle.RewardMoney));
  if (battle.RewardPotential > 0)
    Tell(UICommon::GetString(eEnumType_WZ_ResultReward_AddPotential, battle.RewardPotential));
  TellItems(battle.m_cRewardItemsData2);
  if (battle.NeedBagFullTips) Tell(UICommon::GetString(eEnumType_WZ_Battle_BagFullTipsToMail));
}

void ResultRewardLogic::TellRealmReward() {
  const MainBattleData& battle = Battle();
  if (battle.RewardExp > 0) Tell(UICommon::GetString(eEnumType_MiJingGetRewrd_JiFen, battle.RewardExp));
  if (battle.RewardMoney > 0) Tell(UICommon::GetString(eEnumType_MiJingGetRewrd_JingYan, battle.RewardMoney));
  for (const CCharItem& item : FilterShowItems(battle.m_cRewardItemsData2))
    Tell(UICommon::GetString(eEnumType_GetItemInfo, Known(item)->strItemName, item.itembaseinfo.ustItemCount));
}

// --- The window ---

void ResultRewardLogic::InitData() {
  for (const Bound<Button>* button :
       {&m_ui.Button_ResultRewardSucc, &m_ui.Button_ResultRewardFail, &m_ui.Button_ResultRewardBw,
        &m_ui.Button_ResultRewardMJ, &m_ui.Button_ChallengeBoss_Close, &m_ui.Button_ContendMines_Close})
    button->OnClick([this] { Confirm(); });
  m_ui.Button_ResultRewardLottery.OnClick([this] { DrawPrize(); });
  m_ui.Button_Team.OnClick([this] { LeaveFor(WZ_GameMainLogic::eType_Team); });
  m_ui.Button_Profile.OnClick([this] { LeaveFor(WZ_GameMainLogic::eType_Profile); });
  m_ui.Button_LianDan.OnClick([this] {
    constexpr int32_t kAlchemy = 2;
    LeaveFor(WZ_GameMainLogic::eType_Home);
    Door{eUI_WZ_Home_Alchemy, 0, {kAlchemy}}.Enter();
  });
  m_ui.Button_TongTianTa.OnClick([this] {
    constexpr int32_t kTowerLevel = 25, kTowerTask = 26;
    Confirm();
    Door{eUI_WZ_Fight_BabelTower, 0, {kTowerLevel, kTowerTask}}.Enter();
  });
  m_ui.Grid_LotteryItem.OnCreate(
      [](Entry_LotteryItemCtrl& row) { row.OnClick([&row] { ShowItemInfo({.itemId = row.ItemID}); }); });
  m_ui.Label_PackageFull.SetActive(false);
  m_ui.Label_PackageFullBw.SetActive(false);
  ShowPanel(nullptr);
}

void ResultRewardLogic::ReftResult(bool bWin) {
  const BattleModeRow& mode = Battle().Mode();
  (this->*(bWin ? mode.won : mode.lost))();
}

void ResultRewardLogic::Confirm() {
  Battle().TellGains();
  Battle().OnBattleResult(true);
}

void ResultRewardLogic::LeaveFor(int32_t tab) {
  Confirm();
  if (auto* menu = WZ_GameMainLogic::GetInstance()) menu->Open(tab);
}

void ResultRewardLogic::UpdateUI(const FrameTime& time) {
  if (m_prizeDueBy && Clock::GetInstance().RealTime() >= *m_prizeDueBy) OfferPrize(false);
  if (m_automatic.IsDue(IsShow(), time.fDTime)) Confirm();
}

// --- What it shows ---

void ResultRewardLogic::ShowPanel(const SceneObject* panel) {
  for (const Bound<SceneObject>* one :
       {&m_ui.Panel_Shengli, &m_ui.Panel_Shibai, &m_ui.Panel_QieCuo, &m_ui.Panel_BiWuDaHui, &m_ui.Panel_MiJing,
        &m_ui.Panel_ChallengeBoss, &m_ui.Panel_ContendMines})
    one->SetActive(panel && one->GetObject() == panel);
  m_ui.Sprite_ShengLiBw.SetActive(false);
  m_ui.Sprite_ShiBaiBw.SetActive(false);
}

void ResultRewardLogic::Open(const SceneObject* panel) {
  SetVisible(true);
  LogicCommon::Instance().PlayFrontBgSound(false, Battle().m_bWin ? eRC_Sound_BattleWin : eRC_Sound_BattleLose);
  m_ui.Sprite_MessageBoxBg.SetActive(true);
  ShowPanel(panel);
}

void ResultRewardLogic::FillItems(RowList<ResultItemCtrl>& rows) {
  const std::vector<CCharItem> items = FilterShowItems(Battle().m_cRewardItemsData2);
  rows.Fill(items.size(), [&](ResultItemCtrl& row, size_t i) { row.InitData(items[i]); });
}

void ResultRewardLogic::ShowWin() {
  if (Battle().NpcQieCuoId > 0) return ShowDuel();
  Open(m_ui.Panel_Shengli);
  m_ui.Label_MessageInfo->SetText(UICommon::GetString(eEnumType_Reward));
  FillItems(m_ui.Grid_RewardItem);
  m_ui.Label_ExpCount->SetText(std::to_string(Battle().RewardExp));
  m_ui.Label_MoneyCount->SetText(std::to_string(Battle().RewardMoney));
  m_ui.Label_PotentialCount->SetText(std::to_string(Battle().RewardPotential));
  m_ui.Label_PackageFull.SetActive(FilterShowItems(Battle().m_cRewardItemsData2).empty() &&
                                   CItemBag2::GetInstance().GetNullItemCount() < 1);
}

void ResultRewardLogic::ShowLoss() {
  Open(m_ui.Panel_Shibai);
  std::vector<const CHero*> heroes;
  for (const int64_t id : WZ_HeroBattleData::GetInstance().GetBattleHeroIDsList())
    if (const CHero* hero = id ? GameHeroMgr::GetInstance().FindHero(id) : nullptr) heroes.push_back(hero);
  m_ui.Grid_HeroHealth.Fill(heroes.size(), [&](HeroHealthCtrl& row, size_t i) {
    const CHero& hero = *heroes[i];
    UICommon::SetHeroBaseIcon(row.HeroBaseIcon, hero.HeroID(),
                              {.nQuality = hero.GetQuality(), .nHeroLevel = hero.GetLevel()});
    row.Label_Health->SetText(UICommon::GetString(eEnumType_WZ_Profile_StatusVar1, hero.GetHealth(), 100));
  });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_HeroHealth.GetObject());
}

// The server closes the window when it gives the prize. Where it gives none, the button only leads away.
void ResultRewardLogic::DrawPrize() {
  constexpr double kPatience = 8; // seconds
  if (!m_hasPrize) return Confirm();
  if (m_prizeDueBy) return;
  SendValues<Msg_C_S_Req_Tesk_LotteryQieCuoItem>(Battle().NpcQieCuoId);
  m_prizeDueBy = Clock::GetInstance().RealTime() + kPatience;
}

void ResultRewardLogic::OfferPrize(bool isThere) {
  m_prizeDueBy.reset();
  m_hasPrize = isThere;
  SetButtonText(m_ui.Button_ResultRewardLottery.GetObject(), isThere ? "领取" : "离开");
}

void ResultRewardLogic::ShowDuel() {
  Open(m_ui.Panel_QieCuo);
  const CNpcQieCuoPair* duel = CNpcQieCuoTable::GetNpcQieCuoPair(Battle().NpcQieCuoId);
  OfferPrize(duel != nullptr);
  const CNpcPair* npc = duel ? CNpcTable::GetNpcPair(duel->m_nNpcID) : nullptr;
  if (!npc) return;
  m_ui.Label_NpcName->SetText(npc->m_strNpcName);
  m_ui.Label_NpcLevel->SetText(std::to_string(npc->m_nLevel));
  m_ui.Sprite_NPCBg->SetSpriteName(npc->m_strImgPath);
  m_ui.Label_ChatInfo->SetText(duel->m_strChatTest);
  if (duel->m_lstShowItemIDs.empty()) return;
  m_ui.Grid_LotteryItem.Fill(duel->m_lstShowItemIDs.size(), [&](Entry_LotteryItemCtrl& row, size_t i) {
    row.ItemID = duel->m_lstShowItemIDs[i];
    UICommon::ClearItemIcon(row.ItemBaseIcon, true, false);
    UICommon::SetItemBaseIcon(row.ItemBaseIcon, row.ItemID, {.eMeetColor = eType_MeetSet1});
  });
}

void ResultRewardLogic::ShowArena() {
  const MainBattleData& battle = Battle();
  Open(m_ui.Panel_BiWuDaHui);
  m_ui.Sprite_ShengLiBw.SetActive(battle.m_bWin);
  m_ui.Sprite_ShiBaiBw.SetActive(!battle.m_bWin);
  m_ui.Label_BiWuJiFenCont->SetText(std::to_string(battle.RewardExp));
  m_ui.Label_TongXingZhengCount->SetText(std::to_string(battle.RewardMoney));
  FillItems(m_ui.Grid_RewardItemBw);
}

void ResultRewardLogic::ShowMines() {
  const bool won = Battle().m_bWin;
  Open(m_ui.Panel_ContendMines);
  m_ui.Sprite_MessageBoxBg.SetActive(false);
  m_ui.Sprite_CM_ShengLi.SetActive(won);
  m_ui.Sprite_CM_ShiBai.SetActive(!won);
  const bool timeIsUp = won && WZ_ContendMinesData::GetMyContendMines().ustSurplusTime == 0;
  const auto [opponent, mine] = WZ_Fight_ContendMinesLogic::LastFight();
  m_ui.Label_ContendMinesInfo->SetText(
      timeIsUp ? UICommon::GetString(eEnumType_WZ_ContendMines_Tips4)
               : UICommon::GetString(won ? eEnumType_WZ_ContendMines_Tips2 : eEnumType_WZ_ContendMines_Tips3, opponent,
                                     mine));
}

void ResultRewardLogic::ShowBoss() {
  Open(m_ui.Panel_ChallengeBoss);
  m_ui.Sprite_ShengLiBw.SetActive(true);
  m_ui.Sprite_MessageBoxBg.SetActive(false);
  m_ui.Sprite_NewHarm.SetActive(Battle().RewardExp > 0);
  m_ui.Label_ChallengeBoss->SetText(LogicCommon::FormatCommonNumString(Battle().RewardMoney));
}

void ResultRewardLogic::ShowRealm() {
  Open(m_ui.Panel_MiJing);
  m_ui.Label_MiJingJiFenCont->SetText(std::to_string(Battle().RewardExp));
  m_ui.Label_TongXingZhengMJCount->SetText(std::to_string(Battle().RewardMoney));
  FillItems(m_ui.Grid_RewardItemMJ);
}

void ResultRewardLogic::TellLostRealm() {
  Tell(UICommon::GetString(eEnumType_MiJing_Fight_Fail));
  Battle().OnBattleResult(true);
}

} // namespace orvane
