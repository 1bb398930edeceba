// One pet: what it gives its hero, and what it will learn. The hero's own can be raised, changed and sent to rest.
#pragma once
#include "game/features/pets/pet_upgrade_panel.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/growth.h"

namespace orvane {

struct CAttributePet_wzPair;

struct PetLine : Row { // the template is a label itself
  void SetText(const std::string& text);
};

struct WZ_APetUI : WidgetSet {
  WIDGETS(Button, Button_CloseMask, Button_Change, Button_UnWear, Button_Upgrade_Level, Button_Upgrade_GradeLevel);
  SLOTS(PetBaseIcon);
  WIDGETS(Label, Label_APetName);
  ROWS(PetLine, Table_BaseAtt, Label_BaseAtt);
  ROWS(PetLine, Table_TianFuAtt, Label_TFAtt);
  PetUpgradePanel Upgrade{*this};
};

class WZ_APetLogic : public Window<WZ_APetLogic, eUI_WZ_APet, WZ_APetUI> {
public:
  void ShowOrHide(int64_t pet, bool show, bool onlyDisplay); // one that the player owns
  void ShowBaseInfo(int32_t kind, bool show);                // as one of this kind begins, to look only
  void UpdateUI(const FrameTime& time) override;

private:
  void InitData() override;
  STesk_AttributePetData Shown() const;
  void Refresh();
  void ShowButtons(const STesk_AttributePetData& pet);
  void ShowAttributes(const STesk_AttributePetData& pet);
  void ShowTalents(const STesk_AttributePetData& pet, const CAttributePet_wzPair& kind);
  void UnWear();

  bool m_onlyDisplay = false;
  int32_t m_kind = 0;
  int64_t m_pet = 0;                           // only-id; 0 for a kind alone
  uint32_t m_allVersion = 0, m_petVersion = 0; // of the pets, as they were shown last
};

} // namespace orvane
