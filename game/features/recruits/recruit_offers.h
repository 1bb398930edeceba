// What hangs on the notice board: heroes to be hired, and things. Also who may come there one day.
#pragma once
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CHeroPair;

using PresentHero = std::function<void(const CHeroPair& hero)>;

struct Entry_RecruitItemInfoCtrl : Row {
  SLOTS(ItemBaseIcon, HeroBaseIcon);
  WIDGETS(Label, Label_ItemDesc, Label_MoneyNum);
  WIDGETS(Button, Button_Recruit);
  int32_t Index = 0, RecruitCfgID = 0; // its place on the board, and what hangs there
};
using RecruitOfferRows = RowList<Entry_RecruitItemInfoCtrl>;

void WireRecruitOffers(RecruitOfferRows& rows, PresentHero present);
bool FillRecruitOffers(RecruitOfferRows& rows); // false when nothing is offered
bool HasRareHero();                             // the player may not want to lose him

struct Entry_RecruitHeroPreviewCtrl : Row {
  SLOTS(HeroBaseIcon);
  WIDGETS(SceneObject, Label_Owned);
  int32_t HeroID = 0;
};
using RecruitPreviewRows = RowList<Entry_RecruitHeroPreviewCtrl>;

void WireRecruitPreview(RecruitPreviewRows& rows, PresentHero present);
void FillRecruitPreview(RecruitPreviewRows& rows);

} // namespace orvane
