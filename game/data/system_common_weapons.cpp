// System parameters of divine weapons.
#include "engine/core/lookups.h"
#include "game/data/system_common.h"
#include "game/data/xml_settings.h"

namespace orvane {

// Ties the XML settings for divine weapons to fields of SystemCommon and answers lookups by
// quality, level, star or value. ListWeapons binds the general forge numbers first and then one
// table for each child section. Some tables are plain pairs that the getters read by exact key;
// others hold ranges, which are searched for the first one that fits. The getters change nothing
// and depend on the tables being loaded.
void SystemCommon::ListWeapons(XmlSettings& a) {
  a.Section("Weapon", [&] {
    a.Attr("ForgeExchange", m_nForgeExchange);
    a.Attr("ForgeExp", m_nForgeExp);
    a.Attr("ForgeVipExp", m_nForgeVipExp);
    a.Children([&] {
      a.Section("Compound",
                [&] { a.Pairs("element", "Quality", Repeat::Error, XmlColumn("Debris", m_mapWeaponNeedDebris)); });
      a.Section("SkillLevel", [&] {
        // Despite its name the target is a map, keyed by level. It is searched in two ways:
        // GetWeaponSkillLevelByLv takes the key, and GetWeaponSkillLevelByStar takes the range
        // from Min to Max.
        a.Map("element", m_vectorWeaponSkillStarCfg, Repeat::Error, [&](int32_t& level, SWeaponSkillStarCfg& stars) {
          level = a.Attr("Lv", stars.nLv);
          a.Attr("Min", stars.nMin);
          a.Attr("Max", stars.nMax);
        });
      });
      a.Section("WeaponEntry", [&] {
        a.Clear(m_mapWeaponEntry);
        a.Attr("OpenLv", m_nWeaponEntryOpenLv);
        a.Attr("RefinedNeedCount", m_nWeaponRefinedNeedCount);
        // The rows share their element with the two single attributes above.
        // GetWeaponEntryByQuality reads the counts by quality.
        a.Pairs("element", "Quality", Repeat::Error, XmlColumn("Count", m_mapWeaponEntry));
      });
      a.Section("RefinedLock",
                [&] { a.Pairs("element", "Index", Repeat::Error, XmlColumn("Count", m_mapRefinedLock)); });
      a.Section("WeaponEntryRandHp", [&] {
        a.Map("element", m_mapWeaponEntryRateCfg, Repeat::Error, [&](int32_t& quality, SRateAndValue& range) {
          quality = a.Attr("Quality", range.nQuality);
          a.Attr("Min", range.nMinVar);
          a.Attr("Max", range.nMaxVar);
        });
      });
      a.Section("WeaponLevelEnergy", [&] {
        // The index gives the tiers their rank. GetWeaponLevelNextEnergyByLevel compares it to
        // find the following tier, so a higher tier needs a higher index.
        a.Map("element", m_mapWeaponLevelEnergyCfg, Repeat::Error, [&](int32_t& index, SWeaponLevelEnergy& tier) {
          index = a.Attr("index", tier.nIndex);
          a.Attr("addVar", tier.nAddVar);
          a.Attr("Min", tier.nMin);
          a.Attr("Max", tier.nMax);
          a.Attr("title", tier.strTitle);
          a.Attr("desc", tier.strDesc);
        });
      });
    });
  });
}

int32_t SystemCommon::GetWeaponNeedDebris(int32_t quality) const { return ValueOr(m_mapWeaponNeedDebris, quality); }

int32_t SystemCommon::GetWeaponEntryByQuality(int32_t quality) const { return ValueOr(m_mapWeaponEntry, quality); }

SWeaponSkillStarCfg SystemCommon::GetWeaponSkillLevelByLv(int32_t lv) const {
  return ValueOr(m_vectorWeaponSkillStarCfg, lv);
}

SWeaponSkillStarCfg SystemCommon::GetWeaponSkillLevelByStar(uint8_t star) const {
  return FirstInRange(m_vectorWeaponSkillStarCfg, star);
}

int32_t SystemCommon::GetWeaponEntryRandHp(int32_t value) const {
  // Gives the quality whose range holds the value, not a number of hit points. The bounds are
  // named nMinVar and nMaxVar in this struct, so they are passed along explicitly.
  return FirstInRange(m_mapWeaponEntryRateCfg, value, &SRateAndValue::nMinVar, &SRateAndValue::nMaxVar).nQuality;
}

int32_t SystemCommon::GetWeaponLevelEnergyByLevel(int32_t level) const {
  return FirstInRange(m_mapWeaponLevelEnergyCfg, level).nAddVar;
}

// The next tier is the first one behind the level's own that has a higher index.
int32_t SystemCommon::GetWeaponLevelNextEnergyByLevel(int32_t level) const {
  // -1 means that no tier has matched yet, and rows seen until then are passed over.
  int32_t matched = -1;
  for (const auto& [index, tier] : m_mapWeaponLevelEnergyCfg) {
    // With tier 1 for levels 1 to 10 and tier 2 for 11 to 20, level 7 matches tier 1, and the next
    // row returns the nAddVar of tier 2. The range is tested first, so a later tier that also
    // holds the level becomes the matched one instead of being returned.
    if (tier.nMin <= level && level <= tier.nMax)
      matched = index;
    else if (matched != -1 && index > matched)
      return tier.nAddVar;
  }
  // Reached both when the level is in the last tier and when no tier holds it; callers cannot tell
  // the two apart.
  return -1;
}

} // namespace orvane
