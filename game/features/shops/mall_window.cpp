// Which page and shelf is shown, and which of them wait for the player.
#include "game/features/shops/mall_window.h"

#include "game/core/logic_common.h"
#include "game/ui/door.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"

namespace orvane {

void WZ_ShopsLogic::InitData() {
  m_tabs.Add(m_ui.Button_Shop, emShop);
  m_tabs.Add(m_ui.Button_VipCard, emCard);
  m_tabs.Add(m_ui.Button_Ber, emBer);
  m_tabs.Add(m_ui.Button_Rebates, emRebates);
  m_tabs.Add(m_ui.Button_Lottery, emLottery);
  m_tabs.OnChoose([this](emShopPage page) { ChoosePage(page); });
  for (int32_t i = 0; i < 5; i++)
    m_ui.Button_SkillType[i].OnClick([this, shelf = i + 1] {
      m_shelf = shelf;
      Refresh(true);
    });
  m_ui.Button_Close.OnClick([this] {
    SetVisible(false);
    constexpr int32_t kFightTab = 1;
    if (Logic* hub = m_fromFightTab ? FindLogic(eUI_WZ_GameMain) : nullptr) hub->Open(kFightTab);
  });
  m_ui.Button_YuanBao.OnClick([] { Door{eUI_WZ_ChongZhi}.Enter(); });
  m_ui.Button_Panel_HeroInfo_CloseMake.OnClick([this] { m_ui.Panel_HeroInfo.SetActive(false); });
  SellMallGoods(m_ui.Grid_ShopItem, [this](const CHeroPair& hero) {
    m_ui.Panel_HeroInfo.SetActive(true);
    m_ui.Hero.Show(hero);
  });
  m_ui.Grid_GiftPack.OnCreate(SellPack);
  m_ui.Grid_BerItem.OnCreate(SellSilver);
  m_ui.Grid_RebatesItem.OnCreate(GiveRebates);
  m_ui.Cards.InitData();
  m_ui.Button_Ber.SetActive(false); // only DirectJumpToBerUI leads there
}

void WZ_ShopsLogic::SetVisible(bool show) {
  Window::SetVisible(show);
  if (!show) GameLogicManager::GetInstance().SetUIVisable(eUI_WZ_Home_Lottery, false);
}

// Whoever comes back is not shown that he has hired all heroes.
void WZ_ShopsLogic::LeaveEmptyShelf() {
  if (m_shelf == eShopsGoodsShelf_Hero && GoodsOnShelf(m_shelf).empty()) m_shelf = eShopsGoodsShelf_Restore;
}

void WZ_ShopsLogic::ShowShops(emShopPage page, bool fromFightTab) {
  const bool isAnother = page != m_tabs.Shown();
  m_fromFightTab = fromFightTab;
  m_tabs.Show(page);
  SetVisible(true);
  if (page == emShop) LeaveEmptyShelf();
  Refresh(isAnother);
}

void WZ_ShopsLogic::DirectJumpToBerUI() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (hero && hero->GetBattleStage() == eBattleStage_Max) ShowShops(emBer);
}

void WZ_ShopsLogic::ChoosePage(emShopPage page) {
  if (page == emShop) LeaveEmptyShelf();
  Refresh(true);
  if (page == emLottery)
    Door{eUI_WZ_Home_Lottery}.Enter();
  else
    GameLogicManager::GetInstance().SetUIVisable(eUI_WZ_Home_Lottery, false);
}

static void MarkShelf(const SceneObject* button, bool isChosen) {
  if (!button) return;
  if (SceneObject* plain = button->Child("Sprite_Btn")) plain->SetActive(!isChosen);
  if (SceneObject* chosen = button->Child("Sprite_BtnAct")) chosen->SetActive(isChosen);
}

void WZ_ShopsLogic::Refresh(bool toStart) {
  const emShopPage page = m_tabs.Shown();
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  m_ui.ShopAndBer.SetActive(page != emCard);
  m_ui.MonthlyCard.SetActive(page == emCard);
  m_ui.RightBtn.SetActive(page == emShop);
  m_ui.Panel_BerItems.SetActive(page == emBer);
  m_ui.Rebates.SetActive(page == emRebates);
  m_ui.YuanBao.SetActive(page == emShop || page == emBer); // where silver counts
  m_ui.Label_YuanBao->SetText(LogicCommon::FormatCommonNumString(hero ? hero->m_values.GetAllSliver() : 0));
  m_ui.Panel_HeroInfo.SetActive(false);
  for (int32_t i = 0; i < 5; i++) MarkShelf(m_ui.Button_SkillType[i], i + 1 == m_shelf);
  CheckAlert();

  const bool hasPacks = page == emShop && m_shelf >= eShopsGoodsShelf_Day;
  m_ui.Panel_GiftPack.SetActive(hasPacks);
  m_ui.Panel_ShopItems.SetActive(page == emShop && !hasPacks);
  m_ui.Label_ShopSoldout.SetActive(false);
  switch (page) {
  case emShop: return RefreshShelf(toStart);
  case emCard: return m_ui.Cards.Refresh();
  case emBer:
    FillSilverRows(m_ui.Grid_BerItem, SilverTips::OfSilver);
    return UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_BerItem.GetObject());
  case emRebates: return FillRebates(m_ui.Grid_RebatesItem);
  case emLottery: return;
  }
}

void WZ_ShopsLogic::RefreshShelf(bool toStart) {
  if (m_shelf >= eShopsGoodsShelf_Day) {
    ShowPacks(m_ui.Grid_GiftPack, CDiscount_wzTable::GetMapDiscountCSV(m_shelf - eShopsGoodsShelf_Day));
    return UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_GiftPack.GetObject());
  }
  const auto goods = GoodsOnShelf(m_shelf);
  FillMallGoods(m_ui.Grid_ShopItem, goods);
  m_ui.Label_ShopSoldout.SetActive(goods.empty());
  if (toStart) UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_ShopItem.GetObject());
}

static bool HasTickets() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero && hero->m_values.Features().m_sLotteryLog.nLotteryTicket > 0;
}

void WZ_ShopsLogic::CheckAlert() {
  UICommon::ShowAlert(m_ui.Button_Shop, HasFreePack());
  UICommon::ShowAlert(m_ui.Button_VipCard, MonthlyCards::HasAlert());
  UICommon::ShowAlert(m_ui.Button_Rebates, HasRebate());
  UICommon::ShowAlert(m_ui.Button_Lottery, HasTickets());
  UICommon::ShowAlert(m_ui.Button_SkillType[eShopsGoodsShelf_Day - 1], HasFreePack(DayPack));
  UICommon::ShowAlert(m_ui.Button_SkillType[eShopsGoodsShelf_Week - 1], HasFreePack(WeekPack));
}

bool WZ_ShopsLogic::HasAlert(int32_t page) const {
  return MonthlyCards::HasAlert() || (page != emCard && (HasTickets() || HasRebate() || HasFreePack()));
}

} // namespace orvane
