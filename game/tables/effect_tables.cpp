// Reading auras and effects.
#include "game/tables/effect_tables.h"

#include "engine/core/debug_custom.h"
#include "game/tables/cell_reader.h"

#include <algorithm>

namespace orvane {

// Turns the text of auras and effects into the enums, maps and records that the look-ups hand out.
// Init does this once for each row that is kept; later calls only find the row and point into it.
// A cast target is the place of its word in a list, so the list must keep the order of the enum.
// The assertion guards only its length.
static enumCastTarget CastTarget(std::string_view name) {
  static constexpr std::string_view names[] = {
      "casttarget_me",           "casttarget_friendlive",  "casttarget_enemylive", "casttarget_live", "casttarget_pos",
      "casttarget_friendcorpse", "casttarget_enemycorpse", "casttarget_corpse",    "casttarget_herb", "casttarget_mine",
      "casttarget_wood",         "casttarget_treasure",    "casttarget_pet",       "casttarget_team",
  };
  static_assert(std::size(names) == casttarget_max);
  const auto found = std::find(std::begin(names), std::end(names), name);
  if (found == std::end(names) && !name.empty())
    DebugCustom::LogError(DescribeCell(name) + " has no cast target where it says \"" + std::string(name) + "\"");
  // A word that is not found gives the length of the list, which equals casttarget_max, the value
  // for no target.
  return static_cast<enumCastTarget>(found - std::begin(names));
}

void CAurasPair::Init() {
  // "name|what it means"; any other form is no target.
  std::string_view name, meaning;
  // The name is a view into the very field that is assigned, so it is copied to a string first.
  m_strCastTargetType = ReadValues(m_strCastTargetType, '|', name, meaning) ? std::string(name) : "";
  // Passing the field itself lets DescribeCell recognise the column if the word is unknown.
  m_eCastTargetType = CastTarget(m_strCastTargetType);

  int32_t attribute;
  CellReader base(m_strAddFightLV1, WrongCount::Skip, SIZE_MAX, '|', '#');
  for (int16_t change; base.Next(attribute, change);) m_FightLV1.Add(static_cast<enumBaseAttr>(attribute), change);

  CellReader fight(m_strAddFightLV2, WrongCount::Skip, SIZE_MAX, '|', '#');
  // The change is taken as text first, because its type depends on the attribute: a float for the
  // move rate, a 64-bit integer otherwise.
  for (std::string_view text; fight.Next(attribute, text);) {
    SCharAttrChangeUnionData change;
    if (attribute == efightAttr_MoveRate ? ReadValue(text, change.fValue) : ReadValue(text, change.i64Value))
      m_FightLV2.Add(static_cast<enumFightLV2Attr>(attribute), change);
  }
}

// The id 131077 is 2 * 65536 + 5 and so finds row 5.
const CAurasPair* CAurasTable::GetAuras(uint32_t shId, uint32_t /*shLevel*/) { return GetAurasPair(shId & 0xFFFF); }

void CEffectPair::Init() {
  m_data = {.nEffectID = m_uEffectID,
            .nResID = m_uResID,
            .strDesc = m_strEffectDesc,
            .eLiveType = static_cast<eEffectLiveType>(m_nLiveType),
            .fLiveTime = m_fLiveTime,
            .strBindBone1 = m_strBindBone1,
            .strBindBone2 = m_strBindBone2,
            .uSoundID = static_cast<uint32_t>(m_nsoundID),
            .listMoodSound = {}};
  CellReader sounds(m_strmoodsoundid, WrongCount::Stop);
  for (EffectData::SMoodSoundInfo sound; sounds.Next(sound.uMoodSoundID, sound.nMoodSoundRate);)
    m_data.listMoodSound.push_back(sound);
}

const EffectData* CEffectTable::GetEffect(uint32_t uID) {
  const CEffectPair* row = GetEffectPair(static_cast<int32_t>(uID));
  // The data is part of the row, so the pointer holds only as long as the table.
  return row ? &row->m_data : nullptr;
}

} // namespace orvane
