// What the hero table says of a hero.
#include "game/features/profile/hero_info_box.h"

#include "game/core/decimals.h"
#include "game/features/heroes/skill_rules.h"
#include "game/features/items/item_tips.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_table.h"
#include "game/tables/talent_tables.h"
#include "game/ui/ui_common.h"

namespace orvane {

HeroPreview::HeroPreview(WidgetSet& set) : WidgetPart(set) {
  Grid_HeroSkill.OnCreate([](SkillIconCtrl& icon) {
    icon.OnClick([&icon] {
      if (icon.ItemID) ShowItemInfo({.itemId = icon.ItemID});
    });
  });
}

static void ShowPortrait(const HeroPreview& ui, const CHeroPair& hero) {
  UICommon::SetHeroBaseIcon(ui.HeroIcon, static_cast<uint16_t>(hero.m_nID),
                            {.nQuality = hero.m_nQuality, .nHeroLevel = 1});
  const SceneObject* name = ui.HeroIcon ? ui.HeroIcon.GetObject()->Child(UICommon::s_strName) : nullptr;
  if (auto* label = name ? name->GetComponent<Label>() : nullptr) {
    label->Object().SetActive(true);
    label->SetText(hero.m_strName);
    label->SetColor(CColor_Configure::Instance().getColorex(CC_CHATCHN_HYPER_QUALITY_0 + hero.m_nQuality));
  }
  ui.Label_HeroDescript->SetText(hero.m_strDesc);
}

static void ShowGifts(const HeroPreview& ui, const CHeroPair& hero) {
  static constexpr Bound<Label> HeroPreview::*kAttributes[] = {
      &HeroPreview::Label_Bili_Value, &HeroPreview::Label_Shenfa_Value, &HeroPreview::Label_Gengu_Value,
      &HeroPreview::Label_Neili_Value};
  static constexpr Bound<Label> HeroPreview::*kSchools[] = {
      &HeroPreview::Label_DaoFa_Value,     &HeroPreview::Label_JianShu_Value, &HeroPreview::Label_QiangGun_Value,
      &HeroPreview::Label_QuanJiaoi_Value, &HeroPreview::Label_ChunYin_Value, &HeroPreview::Label_ChunYang_Value,
      &HeroPreview::Label_QingGong_Value};
  for (size_t i = 0; i < std::size(kAttributes); i++)
    (ui.*kAttributes[i])->SetText(std::to_string(hero.ustBronPro[i].stAddValue));
  for (size_t i = 0; i < std::size(kSchools); i++)
    (ui.*kSchools[i])->SetText(Decimals(hero.ustBronRepair[i].GetAptitudeProportionalValue(), 2));
}

static void ShowSkills(HeroPreview& ui, const CHeroPair& hero) {
  ui.Grid_HeroSkill.Fill(std::size(hero.ustBronSkill), [&](SkillIconCtrl& icon, size_t i) {
    const int16_t id = hero.ustBronSkill[i];
    const CItemSkill* skill = id ? CItemDetail::GetTheItemDetail().GetSkillByID(id) : nullptr;
    const CMartialCheatsPair* manual = skill ? WZ_SkillTool::GetMijiCfgBySkill(skill->ustItemID) : nullptr;
    UICommon::ClearItemIcon(&icon.Object(), false, false);
    if (skill) UICommon::SetItemBaseIcon(&icon.Object(), skill->ustItemID, {.bShowItemName = true});
    icon.ItemID = manual ? static_cast<uint16_t>(manual->m_nItemId) : 0;
    icon.SkillZhuanShu.SetActive(manual && manual->IsItAExclusiveSkillByHeroCsvID(static_cast<uint16_t>(hero.m_nID)));
  });
}

static void ShowTalent(const HeroPreview& ui, const CHeroPair& hero) {
  const auto* gifts = CHeroTianFu_wzTable::GetHeroTianFu_wzPair(hero.m_nID);
  const auto* talent =
      gifts && gifts->GetFirstTianFuId() > 0 ? CTianFu_wzTable::GetTianFu_wzPair(gifts->GetFirstTianFuId()) : nullptr;
  ui.TianFu.SetActive(talent);
  if (!talent) return;
  ui.Label_TianFuName->SetText("[" + talent->m_strColor + "]" + talent->m_strItemName + "[-]");
  ui.Label_TianFuDescript->SetText(talent->m_strDesc);
}

void HeroPreview::Show(const CHeroPair& hero) {
  ShowPortrait(*this, hero);
  ShowGifts(*this, hero);
  ShowSkills(*this, hero);
  ShowTalent(*this, hero);
}

void WZ_GeneralHeroInfoBoxLogic::InitData() {
  m_ui.Button_Panel_HeroInfo_CloseMake.OnClick([this] { SetVisible(false); });
}

void WZ_GeneralHeroInfoBoxLogic::ShowShops_HeroInfo(int32_t ustHeroCsvID) {
  const CHeroPair* hero = CHeroTable::GetHeroPair(ustHeroCsvID);
  if (!hero) return;
  SetVisible(true);
  m_ui.Hero.Show(*hero);
}

} // namespace orvane
