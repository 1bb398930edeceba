// Pets on a hero's sheet.
#include "game/features/profile/pet_selector.h"

#include "game/core/tesk_module_cfg_mgr.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/pets/pet_name.h"
#include "game/features/pets/pet_store.h"
#include "game/features/pets/pet_window.h"
#include "game/tables/feature_table.h"
#include "game/tables/pet_tables.h"
#include "game/tables/text_ids/profile.h"
#include "game/ui/system_unlock.h"
#include "game/ui/ui_common.h"

namespace orvane {

using Pet = WZ_APetMgr::Pet;

static WZ_APetMgr& Pets() { return WZ_APetMgr::Instance(); }
static const CAttributePet_wzPair* KindOf(const Pet* pet) {
  return pet ? CAttributePet_wzTable::GetAttributePet_wzPair(pet->byAttPetCsvID) : nullptr;
}

static void TellOf(int64_t pet, bool onlyDisplay) {
  if (auto* window = WZ_APetLogic::GetInstance()) window->ShowOrHide(pet, true, onlyDisplay);
}

void PetSelector::InitData() {
  m_ui.Panel_SelectorAPet.SetActive(false);
  m_ui.Button_CloseSelectorAPet.OnClick([this] { Close(); });
  m_ui.Button_APet.OnClick([this] { Touch(); });
  m_ui.Button_Summon.OnClick([this] { Summon(); });
  m_ui.Button_APet_Show.OnClick([this] {
    const Pet* pet = Pets().GetAPetDataByMasterHeroOnlyID(m_hero);
    if (pet && pet->n64APetOnlyID != Pets().NowShowAPetOnlyID()) WZ_APetDataNet::Req_WZ_APet_Show(pet->n64APetOnlyID);
  });
  m_ui.Button_APet_Hide.OnClick([] {
    if (Pets().NowShowAPetOnlyID() != 0) WZ_APetDataNet::Req_WZ_APet_Show(0);
  });
  m_ui.Grid_APetList.OnCreate([this](ProfilePetRow& row) {
    row.OnClick([this, &row] {
      m_selected = row.APetOnlyID;
      Refresh();
    });
    row.ItemBaseIcon.OnClick([&row] { TellOf(row.APetOnlyID, true); });
  });
}

void PetSelector::ShowHero(int64_t heroOnlyId) {
  m_hero = heroOnlyId;
  const bool isClosed = TeskModuleCfgMgr::GetInstance().APet_ForceClose();
  m_ui.Button_APet.SetActive(!isClosed && (CheckSystemUnlocked(eOpenType_Apet, heroOnlyId) || Pets().HaAnyAPet()));
  const SceneObject* panel = m_ui.Panel_SelectorAPet;
  if (isClosed) Close();
  if (panel && panel->ActiveSelf()) Refresh();
  ShowPet();
}

void PetSelector::ShowPet() {
  const Pet* pet =
      TeskModuleCfgMgr::GetInstance().APet_ForceClose() ? nullptr : Pets().GetAPetDataByMasterHeroOnlyID(m_hero);
  const CAttributePet_wzPair* kind = KindOf(pet);
  const bool isShown = kind && pet->n64APetOnlyID == Pets().NowShowAPetOnlyID();
  UICommon::ClearItemIcon(m_ui.Button_APet, true, false);
  m_ui.Button_APet_Show.SetActive(kind && !isShown);
  m_ui.Button_APet_Hide.SetActive(isShown);
  m_ui.Sprite_APetPicBg->Show(kind ? kind->m_nResID : 0, kind ? kind->UIResScale : 1);
  if (kind) UICommon::SetItemBaseIcon(m_ui.Button_APet, kind->m_strIconFile, pet->byQuality, eShowType_Item);
}

void PetSelector::Touch() {
  if (!Pets().HaAnyAPet() && !CheckSystemUnlocked(eOpenType_Apet, m_hero, true)) return;
  const Pet* pet = Pets().GetAPetDataByMasterHeroOnlyID(m_hero);
  if (pet)
    TellOf(pet->n64APetOnlyID, false);
  else
    Show();
}

void PetSelector::Show() {
  m_selected = 0;
  m_ui.Panel_SelectorAPet.SetActive(true);
  Refresh();
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_APetList.GetObject());
}

void PetSelector::Close() {
  m_selected = 0;
  m_ui.Panel_SelectorAPet.SetActive(false);
}

void PetSelector::Refresh() {
  const auto pets = Pets().GetSortedAPetDatas(m_hero);
  if (m_selected == 0 && !pets.empty()) m_selected = pets.front().n64APetOnlyID;
  m_ui.Grid_APetList.Fill(pets.size(), [&](ProfilePetRow& row, size_t i) {
    const Pet& pet = pets[i];
    const CAttributePet_wzPair* kind = KindOf(&pet);
    const bool isWorn = pet.n64MasterHeroOnlyID == m_hero;
    const CHero* owner =
        pet.n64MasterHeroOnlyID > 0 && !isWorn ? GameHeroMgr::GetInstance().FindHero(pet.n64MasterHeroOnlyID) : nullptr;
    row.APetOnlyID = pet.n64APetOnlyID;
    row.Chosen.SetActive(pet.n64APetOnlyID == m_selected);
    row.base_name->SetText(kind ? PetName(*kind, pet.byQuality, pet.stGradeLevel) : "");
    row.base_owner.SetActive(owner);
    row.base_owner->SetText(owner ? owner->GetHeroName() : "");
    row.base_idle.SetActive(!isWorn && !owner);
    if (kind)
      UICommon::SetItemBaseIcon(row.ItemBaseIcon, kind->m_strIconFile, pet.byQuality, eShowType_Item,
                                {.nCount = pet.stLevel, .bIsShowCount = true});
    UICommon::SetItemActive(row.ItemBaseIcon, isWorn);
  });
  const Pet* chosen = Pets().GetAPetData(m_selected);
  m_ui.Button_Summon.SetActive(chosen && chosen->n64MasterHeroOnlyID != m_hero); // else it is with him already
  m_ui.Label_NoAPetTips.SetActive(pets.empty());
  m_ui.Label_NoAPetTips->SetText(UICommon::GetString(eEnumType_WZ_UseItem_NoAPet));
}

void PetSelector::Summon() {
  const Pet* pet = Pets().GetAPetData(m_selected);
  if (!pet || pet->n64MasterHeroOnlyID == m_hero) return;
  const Pet* before = Pets().GetAPetDataByMasterHeroOnlyID(m_hero);
  if (before && before->n64APetOnlyID == Pets().NowShowAPetOnlyID()) WZ_APetDataNet::Req_WZ_APet_Show(0);
  WZ_APetDataNet::Req_WZ_APet_Wear(m_selected, m_hero);
}

} // namespace orvane
