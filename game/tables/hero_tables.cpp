// Reading heroes.
#include "game/tables/hero_tables.h"

#include "game/slots/hero_view.h"
#include "game/slots/item_facts.h"
#include "game/tables/color_configure.h"
#include "platform/random.h"

#include <algorithm>

namespace orvane {

// An entry of a wrong size ends the row. Entries for which there is no place are passed over.
void CHeroPair::Init() {
  CellReader attributes(m_strBronPro, WrongCount::Stop);
  for (SSkillGrowValue value; attributes.Next(value.stProIndex, value.stAddValue);)
    if (attributes.Index() < std::size(ustBronPro)) ustBronPro[attributes.Index()] = value;
  // Attributes stored before the bad entry remain, while schools and skills keep their defaults.
  if (attributes.Stopped()) return;

  CellReader schools(m_strBronRepair, WrongCount::Stop);
  for (SBronRepairData value; schools.Next(value.stIndex, value.stVar, value.ftAptitude);)
    if (schools.Index() < std::size(ustBronRepair)) ustBronRepair[schools.Index()] = value;
  if (schools.Stopped()) return;

  CellReader skills(m_strBronSkill, WrongCount::Skip, std::size(ustBronSkill));
  // There is no index check here as in the loops above; the limit of 3 handed to the reader stands
  // in for it.
  for (int16_t skill; skills.Next(skill);) ustBronSkill[skills.Index()] = skill;
}

SBronRepairData CHeroPair::GetBronRepair(int32_t type) const {
  const auto isOf = [&](const SBronRepairData& data) {
    const bool filled = data.stVar != 0 || data.ftAptitude != 0; // an empty place looks like one of school 0
    return filled && data.stIndex == type;
  };
  // If a school is listed twice, the first filled place wins. A school that is not found gives an
  // empty record, not an error.
  const auto* found = std::ranges::find_if(ustBronRepair, isOf);
  return found == std::end(ustBronRepair) ? SBronRepairData() : *found;
}

void CHeroQualityPair::Init() {
  for (const auto& [item, count] : ReadItemCounts(m_strNeedItem))
    if (item > 0) m_dicNeedItem.Add(item, count);
}

std::string CHeroQualityPair::GetNeedItemInfo(bool& canUpgrade, int32_t& item, int32_t& missing) const {
  const HeroView* hero = HeroView::Get();
  // Without a hero or a bag the text is empty and the three outputs stay as they were.
  if (!hero || !hero->GetBagItems()) return {};
  const CColor_Configure& colors = CColor_Configure::Instance();
  std::string text;
  size_t number = 0;
  for (const auto& [needed, count] : m_dicNeedItem) {
    number++;
    const int64_t owned = hero->GetItemCount(static_cast<uint32_t>(needed));
    if (owned < count) {
      // The flag is never set to true here, so the caller must do that beforehand. When several
      // items lack, the numbers describe the last of them: needing 5 and owning 3 gives missing 2.
      canUpgrade = false;
      item = needed;
      missing = Saturate<int32_t>(count - owned);
    }
    const std::optional<ItemFacts> facts = ItemFacts::Find(Saturate<uint16_t>(needed));
    // The shortage is already noted above, so an item without facts still clears the flag and is
    // left out of the text only.
    if (!facts) continue;
    text += FormatText("{0}{1}*{2}[-]",
                       {colors.getColorString(owned < count ? CC_NotMeet_Color : CC_Meet_Color), facts->name, count});
    if (number < m_dicNeedItem.size()) text += "  ";
  }
  return text;
}

void CHeroQualityPair::GetNeedCount(int32_t& item, int32_t& count) const {
  if (m_dicNeedItem.empty()) return;
  item = m_dicNeedItem.begin()->first;
  count = Saturate<int32_t>(m_dicNeedItem.begin()->second);
}

int32_t CHeroBronPro_wzTable::RandomProId() {
  // Picks by position and not by id, so gaps between ids do no harm. A position without a row
  // gives null, which becomes 0.
  const CHeroBronPro_wzPair* row = Rows().At(Random::Range(0, static_cast<int32_t>(Rows().size())));
  return row ? row->m_nID : 0;
}

// Scans in row order and returns null when nothing matches. The status is not looked at, so hidden
// heroes are found too.
const CRelationshipHero_wzPair* CRelationshipHero_wzTable::GetRelationshipHero_wzPairByRelationId(int32_t id) {
  for (const CRelationshipHero_wzPair& row : Rows())
    if (row.m_nRelationID == id) return &row;
  return nullptr;
}

} // namespace orvane
