// Which packs are listed, and the time that is left for those of a level.
#include "game/features/shops/discount_window.h"

#include "game/features/heroes/hero_roster.h"
#include "game/ui/ui_common.h"

namespace orvane {

void WZ_DiscountLogic::InitData() {
  m_tabs.Add(m_ui.Button_Day, DayPack);
  m_tabs.Add(m_ui.Button_Week, WeekPack);
  m_tabs.Add(m_ui.Button_Level, LevelPack);
  m_tabs.OnChoose([this](PackType) { Refresh(); });
  m_tabs.Show(LevelPack);
  m_ui.Grid_BerItem.OnCreate(SellPack);
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
}

void WZ_DiscountLogic::ShowDiscount(PackType type) {
  m_tabs.Show(type);
  SetVisible(true);
  Refresh();
}

static std::vector<const CDiscount_wzPair*> LevelPacksOnOffer() {
  std::vector<const CDiscount_wzPair*> packs;
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  for (const CDiscount_wzPair* pack : CDiscount_wzTable::GetMapDiscountCSV(LevelPack))
    if (hero && pack->IsUnlockLv(hero->GetLevel()) && !pack->IsBuy() && PackSecondsLeft(*pack) > 0)
      packs.push_back(pack);
  return packs;
}

void WZ_DiscountLogic::Refresh() {
  const PackType type = m_tabs.Shown();
  m_ui.Ob_DayBg.SetActive(type == DayPack);
  m_ui.Ob_WeekBg.SetActive(type == WeekPack);
  m_ui.Ob_LevelBg.SetActive(type == LevelPack);
  if (type == LevelPack)
    ShowPacks(m_ui.Grid_BerItem, LevelPacksOnOffer());
  else
    ShowPacks(m_ui.Grid_BerItem, CDiscount_wzTable::GetMapDiscountCSV(type));
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_BerItem.GetObject());
  m_ui.Label_Nothing.SetActive(ShownPacks().empty());
}

std::vector<Discount_BerItemCtrl*> WZ_DiscountLogic::ShownPacks() const {
  const SceneObject* list = m_ui.Grid_BerItem.GetObject();
  return list ? list->GetComponentsBelow<Discount_BerItemCtrl>() : std::vector<Discount_BerItemCtrl*>();
}

void WZ_DiscountLogic::OnSecond() {
  if (m_tabs.Shown() != LevelPack) return;
  for (Discount_BerItemCtrl* row : ShownPacks())
    if (const CDiscount_wzPair* pack = CDiscount_wzTable::GetDiscount_wzPair(row->DiscountCsvID))
      row->ShowTimeLeft(PackSecondsLeft(*pack));
  RepositionRows(m_ui.Grid_BerItem.GetObject()); // those whose time is over are gone
  m_ui.Label_Nothing.SetActive(ShownPacks().empty());
}

} // namespace orvane
