// Titles, experience and chances.
#include "game/features/home/craft_rank.h"

#include "engine/config/globle_config.h"
#include "game/core/decimals.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"

#include <algorithm>

namespace orvane {

CraftRank::CraftRank(WidgetSet& set, const Craft& craft)
    : WidgetPart(set), m_craft(craft),
      m_tips(set, WidgetNames::Keep(std::string("Label_") + craft.word + "Tips_Desc")) {}

void CraftRank::InitData() {
  Panel_Tips.SetActive(false);
  Button_RankInfo.OnClick([this] {
    Panel_Tips.SetActive(true);
    m_tips->SetText(UICommon::GetString(m_craft.rankText));
  });
  Button_CloseTips.OnClick([this] { Panel_Tips.SetActive(false); });
}

static int32_t RankIn(const Craft& craft) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero ? hero->m_features.GetLiveSkillLevel(static_cast<int32_t>(craft.skill)) : 0;
}

void CraftRank::RefreshSkillRankTitle() const {
  constexpr Color kWhite{1, 1, 1, 1};
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const auto id = static_cast<int32_t>(m_craft.skill);
  const auto levelRow = CLiveSkillExp_wzTable::GetLiveSkillExp_wzPair;
  const int32_t rank = RankIn(m_craft);
  const CLiveSkill_wzPair* skill = CLiveSkill_wzTable::GetLiveSkill_wzPair(id);
  const CLiveSkillExp_wzPair* level = levelRow(rank);
  if (!skill || !level || !hero) {
    const CLiveSkillExp_wzPair* first = levelRow(1);
    Slider_Experience->SetValue(0);
    if (first) Label_RankTitle->SetText(first->GetLiveSkillTitle(m_craft.skill));
    return Label_ExperienceRate->SetText("");
  }
  const eLiveSkill_wz_Type type = CLiveSkill_wzTable::GetType(skill->m_strType);
  Label_RankTitle->SetText(level->GetLiveSkillTitle(type));
  const bool isTop = rank > skill->m_nMaxLevel || !levelRow(rank + 1);
  const int64_t need = level->GetLiveSkillExp(type), have = hero->m_features.GetLiveSkillExp(id);
  Label_ExperienceRate->SetText(isTop ? UICommon::GetString(eEnumType_SkillLevelUp1)
                                      : std::to_string(have) + "/" + std::to_string(need));
  Label_ExperienceRate->SetColor(isTop ? CColor_Configure::Instance().getColorex(CC_Meet_Color) : kWhite);
  Slider_Experience->SetValue(isTop ? 1 : need < 1 ? 0 : static_cast<float>(have) / static_cast<float>(need));
}

void CraftRank::RefreshRateEffect(uint16_t material) const {
  CLiveSkillRate::Rates base{}, bonus{};
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(material);
  const CLiveSkillRate& rates = m_craft.rates();
  const int32_t rank = RankIn(m_craft);
  const auto* ofMaterial = item ? rates.GetQualityRate(item->ustLevel, 0) : nullptr;
  const auto* ofRank = ofMaterial && m_craft.hasRates(rank) ? rates.GetQualityRate(item->ustLevel, rank) : nullptr;
  if (ofMaterial && (ofRank || m_craft.showsBaseRates)) base = *ofMaterial;
  for (size_t i = 0; ofRank && i < bonus.size(); i++) bonus[i] = std::max((*ofRank)[i] - base[i], 0);
  for (int i = 0; i < 6; i++) {
    const auto text = [i](const CLiveSkillRate::Rates& row) {
      return ShortDecimals(static_cast<float>(row[static_cast<size_t>(i)]) / GlobleConfig::RatePer_100);
    };
    Label_MateRate[i]->SetText(text(base));
    Label_RankRate[i]->SetText(text(bonus));
  }
}

} // namespace orvane
