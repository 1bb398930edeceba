// Showing a pet's next step, and asking for it.
#include "game/features/pets/pet_upgrade_panel.h"

#include "engine/core/text.h"
#include "game/data/table_common.h"
#include "game/features/items/costs.h"
#include "game/features/pets/pet_name.h"
#include "game/features/pets/pet_store.h"
#include "game/tables/pet_tables.h"
#include "game/tables/text_ids/heroes.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"

namespace orvane {

// From one row of the table to the next. At the top they are the same; a row that is missing is null.
struct PetStep {
  const PetLevelValues *now = nullptr, *next = nullptr;
  int32_t from = 0, to = 0;
  bool isTop = false;
  explicit operator bool() const { return now && next; }
};

static PetStep NextLevel(const STesk_AttributePetData& pet) {
  using Table = CAttributePet_Level_wzTable;
  const int32_t level = pet.stLevel;
  const bool isTop = level >= Table::GetAPetMaxLevel(pet.byAttPetCsvID);
  const auto next = static_cast<int16_t>(isTop ? level : level + 1);
  return {Table::GetAPetLevelCsv(pet.byAttPetCsvID, pet.stLevel), Table::GetAPetLevelCsv(pet.byAttPetCsvID, next),
          level, next, isTop};
}

static PetStep NextGrade(const STesk_AttributePetData& pet) {
  using Table = CAttributePet_GradeLevel_wzTable;
  const int32_t grade = pet.stGradeLevel;
  const bool isTop = grade >= Table::GetAPetGradeMaxLevel(pet.byAttPetCsvID);
  const auto next = static_cast<int16_t>(isTop ? grade : grade + 1);
  return {Table::GetAPetGradeLevelCsv(pet.byAttPetCsvID, pet.stGradeLevel),
          Table::GetAPetGradeLevelCsv(pet.byAttPetCsvID, next), grade, next, isTop};
}

void PetUpgradePanel::InitData() {
  Button_CloseMask_Upgrade.OnClick([this] { Show(Closed, 0); });
  Button_UpgradeLevel_Submit.OnClick([this] { Submit(); });
  Button_UpgradeGradeLevel_Submit.OnClick([this] { Submit(); });
  Show(Closed, 0);
}

void PetUpgradePanel::Show(Page page, int64_t pet) {
  m_page = page;
  m_pet = pet;
  Refresh();
}

void PetUpgradePanel::Refresh() {
  UgradeLevel_And_GradeLevel_Panel.SetActive(m_page != Closed);
  Upgrade_Level.SetActive(m_page == Level);
  Upgrade_GradeLevel.SetActive(m_page == Grade);
  const Pet* pet = m_page == Closed ? nullptr : WZ_APetMgr::Instance().GetAPetData(m_pet);
  const auto* kind = pet ? CAttributePet_wzTable::GetAttributePet_wzPair(pet->byAttPetCsvID) : nullptr;
  if (!kind) return;
  Label_Upgrade_APetName->SetText(PetName(*kind, pet->byQuality, pet->stGradeLevel));
  UICommon::SetItemBaseIcon(UpgradeItem, kind->m_strIconFile, pet->byQuality, eShowType_Item);
  if (m_page == Level)
    ShowLevel(*pet);
  else
    ShowGrade(*pet);
}

// Calls show with the texts of each attribute that the step raises.
template <class Show> static void ForGains(const PetStep& step, const Show& show) {
  for (const SCommonKeyValue& gain : step.next->fightLV2Att) {
    if (gain.unKey == 0) continue;
    const auto type = static_cast<int32_t>(gain.unKey);
    const std::string title = TableCommon::GetFightAttriTitle(type) + "+";
    show(title + std::to_string(step.now->GetFightLV2Att(type)), title + std::to_string(gain.unValue));
  }
}

static void SetChildText(const SceneObject* row, const char* name, const std::string& text) {
  const SceneObject* child = row ? row->Child(name) : nullptr;
  if (auto* label = child ? child->GetComponent<Label>() : nullptr) label->SetText(text);
}

void PetUpgradePanel::ShowLevel(const Pet& pet) {
  for (const auto& row : UpgradeLevel_BastAtt) row.SetActive(false);
  const PetStep step = NextLevel(pet);
  Button_UpgradeLevel_Submit.SetActive(step && !step.isTop);
  Label_UpgradeLevel_MaxLevel.SetActive(step && step.isTop);
  ShowCost(step);
  if (!step) return;
  Label_UpgradeLevel_NowLevel->SetText(UICommon::GetString(eEnumType_NeedLevel, step.from));
  Label_UpgradeLevel_NextLevel->SetText(UICommon::GetString(eEnumType_NeedLevel, step.to));
  const Bound<SceneObject>* row = UpgradeLevel_BastAtt.begin();
  ForGains(step, [&](const std::string& now, const std::string& next) {
    if (row == UpgradeLevel_BastAtt.end()) return;
    SetChildText(*row, "Label_Now", now);
    SetChildText(*row, "Label_Next", next);
    (row++)->SetActive(true);
  });
}

void PetUpgradePanel::ShowGrade(const Pet& pet) {
  const Bound<Label>* const gains[][2] = {
      {&Label_UpgradeGradeLevel_BastAtt1_Now, &Label_UpgradeGradeLevel_BastAtt1_Next},
      {&Label_UpgradeGradeLevel_BastAtt2_Now, &Label_UpgradeGradeLevel_BastAtt2_Next}};
  for (const auto& row : gains) // else they would tell of the pet before
    for (const Bound<Label>* label : row) (*label)->SetText("");
  const PetStep step = NextGrade(pet);
  Button_UpgradeGradeLevel_Submit.SetActive(step && !step.isTop);
  Label_UpgradeGradeLevel_MaxLevel.SetActive(step && step.isTop);
  ShowCost(step);
  ShowTalents(pet);
  if (!step) return;
  Label_UpgradeGradeLevel_Now->SetText(UICommon::GetString(eEnumType_WZ_Common_Apet_PJ, step.from));
  Label_UpgradeGradeLevel_Next->SetText(UICommon::GetString(eEnumType_WZ_Common_Apet_PJ, step.to));
  size_t used = 0;
  ForGains(step, [&](const std::string& now, const std::string& next) {
    if (used == std::size(gains)) return;
    (*gains[used][0])->SetText(now);
    (*gains[used++][1])->SetText(next);
  });
}

void PetUpgradePanel::ShowTalents(const Pet& pet) {
  const auto* kind = CAttributePet_wzTable::GetAttributePet_wzPair(pet.byAttPetCsvID);
  SCommonKeyValue now, next;
  const bool hasAny = kind && kind->GetNowTianFuNadNextTianFu(pet.stGradeLevel, now, next);
  if (next.unKey == 0) next = now; // it has learned its last one
  const auto show = [&](const Bound<Label>& name, const Bound<Label>& effect, const SCommonKeyValue& talent) {
    const auto* row = CAttributePet_TianFu_wzTable::GetAttributePet_TianFu_wzPair(static_cast<int32_t>(talent.unValue));
    const bool isLocked = pet.stGradeLevel < static_cast<int64_t>(talent.unKey);
    name->SetText(hasAny ? UICommon::GetString(eEnumType_WZ_Common_Apet_PJ, talent.unKey) : "");
    effect->SetText(hasAny && row ? (isLocked ? "[676363]" : "[478C18]") + row->m_strTFDesc + "[-]" : "");
  };
  show(Label_UpgradeGradeLevel_TianFu1_Name, Label_UpgradeGradeLevel_TianFu1_Att, now);
  show(Label_UpgradeGradeLevel_TianFu2_Name, Label_UpgradeGradeLevel_TianFu2_Att, next);
}

void PetUpgradePanel::ShowCost(const PetStep& step) {
  UpgradeNeedItem.SetActive(step && !step.isTop);
  if (!step || step.isTop) return;
  const SCommonKeyValue& cost = step.next->upgradeNeedItem;
  UICommon::SetItemBaseIcon(UpgradeNeedItem, static_cast<uint16_t>(cost.unKey));
  Label_NeedItemCount->SetText(HaveAndNeed(UICommon::GetItemCount(cost.unKey), cost.unValue));
}

void PetUpgradePanel::Submit() {
  const Pet* pet = WZ_APetMgr::Instance().GetAPetData(m_pet);
  if (!pet) return;
  const bool isLevel = m_page == Level;
  const PetStep step = isLevel ? NextLevel(*pet) : NextGrade(*pet);
  if (step.isTop)
    return MessageTipsLogic::Toast(
        UICommon::GetString(isLevel ? eEnumType_MijiIsItMaxLevel : eEnumType_WZ_Common_MaxPJLevel));
  if (!step.next) return;
  const SCommonKeyValue& cost = step.next->upgradeNeedItem;
  if (UICommon::GetItemCount(cost.unKey) < cost.unValue)
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_MarrialConvert_Err12));
  if (isLevel)
    WZ_APetDataNet::Req_WZ_APet_Upgrade_Level(m_pet);
  else
    WZ_APetDataNet::Req_WZ_APet_Upgrade_GradeLevel(m_pet);
}

} // namespace orvane
