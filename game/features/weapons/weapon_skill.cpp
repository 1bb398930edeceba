// Filling in a weapon's skill.
#include "game/features/weapons/weapon_skill.h"

#include "game/data/system_common.h"
#include "game/features/weapons/weapon_data.h"
#include "game/tables/item_detail.h"
#include "game/tables/weapon_tables.h"
#include "game/ui/ui_common.h"

namespace orvane {

static std::string_view NameOf(const char* widget, const std::string& kind, const char* part) {
  return WidgetNames::Keep(widget + kind + part);
}

WeaponSkillCard::WeaponSkillCard(WidgetSet& set, const std::string& kind)
    : m_name(set, NameOf("Label_", kind, "SkillName")), m_level(set, NameOf("Label_", kind, "SkillLevel")),
      m_desc(set, NameOf("Label_", kind, "SkillDesc")), m_icon(set, NameOf("Sprite_", kind, "SkillIcon")),
      m_frame(set, NameOf("Sprite_", kind, "SkillQualityIcon")) {}

int32_t WeaponSkillCard::Show(const CWeaponPair& weapon) {
  const CItemSkill* skill = CItemDetail::GetTheItemDetail().GetSkillByID(weapon.m_nSkill);
  if (!skill) return 0;
  const int32_t level =
      SystemCommon::Instance().GetWeaponSkillLevelByStar(GetWeaponTemplateByID(weapon.m_nID).byStar).nLv;
  m_name->SetText(skill->strItemName);
  m_level.SetActive(level > 0);
  m_level->SetText(std::to_string(level));
  m_desc->SetText(weapon.GetSkillDesc(level));
  if (const auto* atlases = IconAtlasLogic::GetInstance())
    atlases->SetSpriteInfo(m_icon.Get(), skill->strIconInItemBag, eShowType_SkillBook, false);
  m_frame->SetSpriteName("Icon_" + std::to_string(weapon.m_nQuality));
  return level;
}

void WeaponSkillInfo::InitData() {
  Close();
  Button_CloseShowSkillInfo.OnClick([this] { Close(); });
}

void WeaponSkillInfo::Show(int32_t weapon) {
  const CWeaponPair* row = CWeaponTable::GetWeaponPair(weapon);
  if (!row) return;
  Panel_ShowSkillInfo.SetActive(true);
  const int32_t level = Card.Show(*row);
  const SWeaponSkillStarCfg next = SystemCommon::Instance().GetWeaponSkillLevelByLv(level + 1);
  constexpr int32_t kStepsOfStar = 10;
  Panel_NextSkill.SetActive(next.nLv > 0);
  Label_SkillInfo_NextDesc->SetText(row->GetSkillDesc(next.nLv));
  Label_SkillInfo_NextStar->SetText(std::to_string(next.nMin / kStepsOfStar));
}

} // namespace orvane
