// The pass of the secret realm: a track with two paid rows of rewards beside the free one.
#pragma once
#include "game/features/arena/track.h"
#include "net/records/secret_realm.h"

namespace orvane {

class RealmPass : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  PANEL(Panel_PassLevel);
  TrackUI Levels{*this};
  WIDGETS(Label, Label_RefreshTime);
  WIDGETS(Button, Button_Intermediate, Button_Advanced, Button_Receive, Button_BgMark);

  PANEL(Panel_BuyPass);
  WIDGETS(Label, Label_BuyMemberSilver, Label_ButTips1, Label_ButTips2);
  WIDGETS(Button, Button_BuyMember, Button_CloseBuyVipInfo);

  void InitData();
  void Refresh(bool reset);
  void ShowTimeLeft() const;
  void CloseOffer() const { Panel_BuyPass.SetActive(false); }
  static bool HasAlert(); // levels that were reached and not claimed

private:
  void Offer(emPassLevelType track);
  void Buy() const;

  emPassLevelType m_offered = emPassLevelType_Intermediate;
};

} // namespace orvane
