// Heroes who join the player as a friend, once he has given them enough presents.
#pragma once
#include "game/features/recruits/recruit_offers.h"

namespace orvane {

struct Entry_RelationshipHeroInfoCtrl : Row {
  SLOTS(HeroBaseIcon);
  WIDGETS(SceneObject, Label_SelectorRelationship, Label_SelectorRelationshipVar, Sprite_Learned);
  WIDGETS(Label, Label_ItemDesc);
  WIDGETS(Slider, Slider_SelectorRelationship);
  WIDGETS(Button, Button_GiveGift, Button_Recruit);
  int32_t RelationshipID = 0;
};

struct Entry_RelationshipHeroGiftCtrl : Row {
  SLOTS(ItemBaseIcon);
  WIDGETS(Label, Label_Value);
  WIDGETS(Button, Button_UseItem);
  uint16_t ItemID = 0;
};

struct Relationships : WidgetPart {
  using WidgetPart::WidgetPart;
  PANEL(Panel_RelationshipList);
  ROWS(Entry_RelationshipHeroInfoCtrl, Grid_RelationshipList, Entry_RelationshipHeroInfo);
  PANEL(Panel_SelectorGift);
  WIDGETS(Button, Button_CloseSelectorGift);
  WIDGETS(Label, Label_SelectorGiftTitle, Label_SelectorRelationshipVar, Label_NoGiftTips);
  WIDGETS(Slider, Slider_SelectorRelationship);
  ROWS(Entry_RelationshipHeroGiftCtrl, Grid_GiftList, Entry_RelationshipHeroGift);

  void InitData(PresentHero present);
  void Refresh(bool toStart);
  void CloseGifts();

private:
  void ChooseGift(int32_t relation);
  void RefreshGifts(bool toStart);
  void Give(uint16_t itemId);

  int32_t m_receiver = 0; // of the presents, by his relation; 0 while none are chosen
};

} // namespace orvane
