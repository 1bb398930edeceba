// Both lists of the panel.
#include "game/features/home/practice/practice_selector.h"

#include "game/features/heroes/hero.h"
#include "game/features/home/practice/practice.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_tips.h"
#include "game/tables/text_ids/home.h"
#include "game/tables/text_ids/profile.h"
#include "game/ui/captions.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

void PracticeSelector::InitData(std::function<void(int64_t)> chooseHero, std::function<void(uint16_t)> chooseElixir) {
  Close();
  Button_CloseSelector.OnClick([this] { Close(); });
  Button_Select.OnClick([this, chooseHero = std::move(chooseHero), chooseElixir = std::move(chooseElixir)] {
    Close();
    m_choosesHero ? chooseHero(SelOnlyHeroID) : chooseElixir(SelElixirItemID);
  });
  m_heroes.OnCreate([this](Entry_PracticeHeroCtrl& row) {
    row.OnClick([this, &row] {
      SelOnlyHeroID = row.OnlyHeroID;
      RefreshHeroList();
    });
  });
  m_elixirs.OnCreate([this](Entry_PracticeAlchemyCtrl& row) {
    row.OnClick([this, &row] {
      SelElixirItemID = row.ItemID;
      RefreshElixirList();
    });
    row.ItemBaseIcon.OnClick([&row] { ShowItemInfo({.itemId = row.ItemID}); });
  });
}

void PracticeSelector::Open(int32_t title, bool choosesHero) {
  m_choosesHero = choosesHero;
  Panel_Selector.SetActive(true);
  Label_SelectorTitle->SetText(UICommon::GetString(title));
  Label_MaxLevelTips.SetActive(choosesHero);
  Label_NoElixirTips.SetActive(false);
}

void PracticeSelector::ShowHeroes(int64_t chosen) {
  Open(eEnumType_Practice_Select_Hero, true);
  m_chosenHero = SelOnlyHeroID = chosen;
  RefreshHeroList();
  UICommon::ResetPosition_ScrollViewInParent(m_heroes.GetObject());
}

void PracticeSelector::RefreshHeroList() {
  const std::vector<const CHero*> heroes = PracticeHeroes();
  if (!heroes.empty() && std::ranges::count(heroes, SelOnlyHeroID, &CHero::OnlyID) == 0)
    SelOnlyHeroID = heroes.front()->OnlyID();
  m_heroes.Fill(heroes.size(), [&](Entry_PracticeHeroCtrl& row, size_t i) {
    const CHero& hero = *heroes[i];
    row.OnlyHeroID = hero.OnlyID();
    UICommon::SetHeroBaseIcon(row.HeroBaseIcon, hero.HeroID(),
                              {.nQuality = hero.GetQuality(),
                               .nHeroLevel = hero.GetLevel(),
                               .bSelected = hero.OnlyID() == m_chosenHero,
                               .bActived = hero.OnlyID() == SelOnlyHeroID});
    SetSlotName(row.HeroBaseIcon, hero.GetHeroName());
  });
}

void PracticeSelector::ShowElixirs(uint16_t chosen) {
  Open(eEnumType_Practice_Select_Alchemy, false);
  m_chosenElixir = SelElixirItemID = chosen;
  RefreshElixirList();
  UICommon::ResetPosition_ScrollViewInParent(m_elixirs.GetObject());
}

void PracticeSelector::RefreshElixirList() {
  const std::vector<uint16_t> elixirs = PracticeElixirs();
  if (std::ranges::count(elixirs, SelElixirItemID) == 0)
    SelElixirItemID = elixirs.empty() ? uint16_t{0} : elixirs.front();
  m_elixirs.Fill(elixirs.size(), [&](Entry_PracticeAlchemyCtrl& row, size_t i) {
    row.ItemID = elixirs[i];
    UICommon::ClearItemIcon(row.ItemBaseIcon, true, false);
    UICommon::SetItemBaseIcon(row.ItemBaseIcon, row.ItemID,
                              {.nCount = CItemBag2::GetInstance().GetItemCount(row.ItemID),
                               .bIsShowCount = true,
                               .bSelected = row.ItemID == m_chosenElixir,
                               .bActive = row.ItemID == SelElixirItemID,
                               .bShowItemName = true});
  });
  Label_NoElixirTips.SetActive(elixirs.empty());
  Label_NoElixirTips->SetText(UICommon::GetString(eEnumType_WZ_UseItem_NoElixir));
}

} // namespace orvane
