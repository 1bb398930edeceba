// Showing a pet, and what can be done with the one that a hero wears.
#include "game/features/pets/pet_window.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "game/data/table_common.h"
#include "game/features/pets/pet_name.h"
#include "game/features/pets/pet_store.h"
#include "game/slots/hero_view.h"
#include "game/slots/screen_slots.h"
#include "game/tables/pet_tables.h"
#include "game/tables/text_ids/heroes.h"
#include "game/ui/ui_common.h"

namespace orvane {

using Pet = STesk_AttributePetData;

static WZ_APetMgr& OwnedPets() { return WZ_APetMgr::Instance(); }

void PetLine::SetText(const std::string& text) {
  if (auto* label = Object().GetComponent<Label>()) label->SetText(text);
}

void WZ_APetLogic::InitData() {
  m_ui.Upgrade.InitData();
  m_ui.Button_CloseMask.OnClick([this] { ShowOrHide(0, false, false); });
  m_ui.Button_Change.OnClick([this] {
    ShowOrHide(0, false, false);
    ScreenSlots::Get().choosePet();
  });
  m_ui.Button_UnWear.OnClick([this] { UnWear(); });
  m_ui.Button_Upgrade_Level.OnClick([this] { m_ui.Upgrade.Show(PetUpgradePanel::Level, m_pet); });
  m_ui.Button_Upgrade_GradeLevel.OnClick([this] { m_ui.Upgrade.Show(PetUpgradePanel::Grade, m_pet); });
}

void WZ_APetLogic::ShowOrHide(int64_t pet, bool show, bool onlyDisplay) {
  const Pet* owned = OwnedPets().GetAPetData(pet);
  m_onlyDisplay = onlyDisplay;
  m_kind = show && owned ? owned->byAttPetCsvID : 0;
  m_pet = show && owned ? pet : 0;
  m_ui.Upgrade.Show(PetUpgradePanel::Closed, 0);
  SetVisible(show && owned);
  Refresh();
}

void WZ_APetLogic::ShowBaseInfo(int32_t kind, bool show) {
  m_onlyDisplay = true;
  m_kind = kind;
  m_pet = 0;
  m_ui.Upgrade.Show(PetUpgradePanel::Closed, 0);
  SetVisible(show);
  Refresh();
}

void WZ_APetLogic::UpdateUI(const FrameTime&) {
  if (!IsShow() || !HeroView::Get()) return;
  if (m_allVersion != OwnedPets().Ver_AllAPetData() || m_petVersion != OwnedPets().VerSingleSuperSoldiers(m_pet))
    Refresh();
}

// One that he does not own, or not any more, is shown as it begins.
Pet WZ_APetLogic::Shown() const {
  if (const Pet* owned = OwnedPets().GetAPetData(m_pet)) return *owned;
  const auto* kind = CAttributePet_wzTable::GetAttributePet_wzPair(m_kind);
  return {.byAttPetCsvID = static_cast<uint8_t>(m_kind),
          .byQuality = static_cast<uint8_t>(kind ? kind->m_nQuality : 0),
          .stLevel = 1};
}

void WZ_APetLogic::Refresh() {
  if (!IsShow()) return;
  m_allVersion = OwnedPets().Ver_AllAPetData();
  m_petVersion = OwnedPets().VerSingleSuperSoldiers(m_pet);
  const Pet pet = Shown();
  ShowButtons(pet);
  m_ui.Upgrade.Refresh();
  const auto* kind = CAttributePet_wzTable::GetAttributePet_wzPair(m_kind);
  if (!kind) return DebugCustom::LogError(FormatText("Not Found APetCsvID:{0} CSV Data.", {m_kind}));
  m_ui.Label_APetName->SetText(PetName(*kind, pet.byQuality, pet.stGradeLevel));
  UICommon::SetItemBaseIcon(m_ui.PetBaseIcon, kind->m_strIconFile, pet.byQuality, eShowType_Item,
                            {.nCount = pet.stLevel, .bIsShowCount = true});
  ShowAttributes(pet);
  ShowTalents(pet, *kind);
}

void WZ_APetLogic::ShowButtons(const Pet& pet) {
  for (const Bound<Button>* button : {&m_ui.Button_Change, &m_ui.Button_Upgrade_Level, &m_ui.Button_Upgrade_GradeLevel})
    button->SetActive(!m_onlyDisplay);
  m_ui.Button_UnWear.SetActive(!m_onlyDisplay && pet.n64MasterHeroOnlyID > 0); // else it rests already
  const bool isChoice = OwnedPets().GetAPetDatas().size() >= 2;
  const float light = isChoice ? 1 : 0;
  m_ui.Button_Change->SetEnabled(isChoice);
  UICommon::ShowBtnColor(m_ui.Button_Change, light, light, light, 1);
  UICommon::SetButtonColor(m_ui.Button_Change, isChoice, eType_GrayBtn);
}

void WZ_APetLogic::ShowAttributes(const Pet& pet) {
  const auto* level = CAttributePet_Level_wzTable::GetAPetLevelCsv(pet.byAttPetCsvID, pet.stLevel);
  const auto* grade = CAttributePet_GradeLevel_wzTable::GetAPetGradeLevelCsv(pet.byAttPetCsvID, pet.stGradeLevel);
  std::vector<std::string> lines;
  if (!level)
    DebugCustom::LogError(FormatText("Not Found APetCsvID:{0} Level:{1} CSV Data.", {m_kind, pet.stLevel}));
  else
    for (const SCommonKeyValue& gain : level->fightLV2Att) {
      if (gain.unKey == 0) continue;
      const auto type = static_cast<int32_t>(gain.unKey);
      const int64_t sum = int64_t{gain.unValue} + (grade ? grade->GetFightLV2Att(type) : 0);
      lines.push_back(FormatText("{0}+{1} ", {TableCommon::GetFightAttriTitle(type), sum}));
    }
  m_ui.Table_BaseAtt.Fill(lines.size(), [&](PetLine& line, size_t i) { line.SetText(lines[i]); });
}

void WZ_APetLogic::ShowTalents(const Pet& pet, const CAttributePet_wzPair& kind) {
  std::vector<std::string> lines;
  for (const SCommonKeyValue& talent : kind.unlockTF) {
    const auto* row = CAttributePet_TianFu_wzTable::GetAttributePet_TianFu_wzPair(static_cast<int32_t>(talent.unValue));
    if (talent.unKey == 0 || !row) continue;
    const bool isLocked = pet.stGradeLevel < static_cast<int64_t>(talent.unKey);
    lines.push_back((isLocked ? "[797979]" : "[444072]") +
                    UICommon::GetString(eEnumType_WZ_APet_GradeLevel_Unlock, talent.unKey) + " " +
                    FormatText(row->m_strTFDesc, {talent.unKey}) + "[-]");
  }
  m_ui.Table_TianFuAtt.Fill(lines.size(), [&](PetLine& line, size_t i) { line.SetText(lines[i]); });
}

void WZ_APetLogic::UnWear() {
  const Pet* pet = OwnedPets().GetAPetData(m_pet);
  if (!pet || pet->n64MasterHeroOnlyID < 1) return;
  if (OwnedPets().NowShowAPetOnlyID() == m_pet) WZ_APetDataNet::Req_WZ_APet_Show(0);
  WZ_APetDataNet::Req_WZ_APet_Wear(m_pet, 0);
}

} // namespace orvane
