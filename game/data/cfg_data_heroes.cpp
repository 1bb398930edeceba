// Global parameters of the heroes: quality, health, practice, models, recipes.
#include "engine/core/lookups.h"
#include "game/data/cfg_data.h"
#include "game/data/xml_settings.h"
#include "game/slots/hero_view.h"

#include <algorithm>

namespace orvane {

// Fills the hero tables and practice limits of Cfg_Data from the settings and answers lookups from
// them. ListHeroes and ListPractice describe each section to XmlSettings, which hands over the
// attributes; the getters only read what was stored, so loading has to come first. Lookups by
// quality or camp need an exact key. Health works by range instead: GetHealthStatus picks a state
// and GetHeroHealthCoefficient turns that state into a factor. The practice time also depends on
// the hero's current quest. Camps from this number on are skipped, so 16 is the highest one kept.
static constexpr uint16_t s_camps = 17; // 0 is none

// The prestige, forge and chongmai tables treat a repeated key as an error, while the health,
// camp, icon and equipment tables let the later entry win. A section that clears its maps first
// starts anew when it is read again; the others add to what is already there.
void Cfg_Data::ListHeroes(XmlSettings& a) {
  a.Section("HeroPrestige", [&] {
    a.Pairs(a.Any, "pro", Repeat::Error, XmlColumn("var", m_mapHeroPrestige), XmlColumn("UpPower", m_mapHeroUpPower));
  });
  a.Section("Forge", [&] { a.Pairs(a.Any, "ID", Repeat::Error, XmlColumn("var", m_mapForge)); });
  a.Section("HeroChongmai", [&] {
    // One entry fills two maps under the same quality, so GetSkillTuPobyQuality depends on this
    // section and has none of its own.
    a.Pairs(a.Any, "pro", Repeat::Error, XmlColumn("var", m_mapHeroChongmai), XmlColumn("skillvar", m_mapSkillTuPo));
  });
  a.Section("Tesk_HeroStatus_Health", [&] {
    a.Clear(m_dictHeroHealthStatus, m_dictHeroHealthCoefficient);
    a.Pairs(a.Any, "index", Repeat::Replace, XmlColumn("value", m_dictHeroHealthStatus),
            XmlColumn("Coefficient", m_dictHeroHealthCoefficient));
  });
  a.Section("Tesk_Hero_Level_Limit", [&] {
    a.Attr("main_hero_use_elixir_exp", HeroLevel_MainHeroUseElixirExp);
    a.Attr("main_hero_use_practice", HeroLevel_MainHeroUsepractice);
    a.Attr("difference_value", HeroLevel_Difference_Value, 2);
  });
  a.Section("Tesk_HeroResIdByProfession", [&] {
    a.Clear(_mDictHeroResIdByProfession);
    a.Map(a.Any, _mDictHeroResIdByProfession, Repeat::Replace, [&](uint16_t& camp, int32_t& model) {
      a.Attr("value", camp);
      a.Attr("res_id", model);
      // The camp is known only after its attribute has been read, so the check has to stand behind
      // it.
      if (camp >= s_camps) a.Skip();
    });
  });
  a.Section("Tesk_HeroWeaponTypeByProfession", [&] {
    a.Map(a.Any, _mDictHeroWeaponTypeByProfession, Repeat::Replace, [&](uint16_t& camp, uint16_t& weapon) {
      a.Attr("value", camp);
      a.Attr("weapon_type", weapon);
      // Weapon kinds run from 0 to 4; a 5 drops the pair even when its camp is in range.
      if (camp >= s_camps || weapon >= eZvWeapon_max) a.Skip();
    });
  });
  a.Section("HeroIcon_Effect", [&] {
    a.Clear(m_dcHeroIconEffect);
    a.Pairs("item", "quality", Repeat::Replace, XmlColumn("resname", m_dcHeroIconEffect));
  });
  a.Section("Tesk_Dissolve_Hero", [&] {
    a.Attr("client_check", m_bDissolve_Hero_Client_Check, true);
    a.Attr("check_break_skill", m_bDissolve_Hero_Check_Break_Skill, true);
  });
  a.Section("Tesk_Equip_AdddAttri_JingLiang", [&] {
    a.Map("element", m_mapTesk_Equip_AdddAttri_JingLiangCfg, Repeat::Replace, [&](int32_t& quality, float& factor) {
      // The key is read as a 16-bit number and then widened to the key type of the map.
      uint16_t index = static_cast<uint16_t>(quality);
      quality = a.Attr("index", index);
      a.Attr("var", factor);
    });
  });
}

void Cfg_Data::ListPractice(XmlSettings& a) {
  a.Section("Tesk_Blueprint_Equip",
            [&] { a.Pairs(a.Any, "value", Repeat::Replace, XmlColumn("unlock_level", m_dictUnlock_Blueprint_Equip)); });
  a.Section("Tesk_Blueprint_Elixir", [&] {
    a.Pairs(a.Any, "value", Repeat::Replace, XmlColumn("unlock_level", m_dictUnlock_Blueprint_Elixir));
  });
  a.Section("Tesk_Profile_UseItemList", [&] {
    a.Clear(m_lstProfile_UseItem_Exp, m_lstProfile_UseItem_Health);
    a.Children([&] {
      // Two passes sort the entries by their use: 1 goes to the experience items and 2 to the
      // health items. The first pass skips an entry with use 2 and the second picks it up; an
      // entry with use 3 ends up in neither list.
      for (const int32_t use : {1, 2})
        a.List(a.Any, use == 1 ? m_lstProfile_UseItem_Exp : m_lstProfile_UseItem_Health, [&](uint16_t& item) {
          int32_t value = use;
          a.Attr("value", value);
          a.Attr("id", item);
          if (value != use) a.Skip();
        });
    });
  });
  a.Section("Tesk_Practice_UseItemList", [&] {
    a.Clear(m_lstPractice_UseItem);
    a.List(a.Any, m_lstPractice_UseItem, [&](uint16_t& item) { a.Attr("id", item); });
  });
  a.Section("Tesk_Practice_Cfg", [&] {
    a.Attr("Time", m_nPractice_Time, 3600);
    a.Attr("MaxNum", m_nPractice_MaxNum, 3);
    a.Attr("ExpFactor", m_nPractice_ExpFactor, 50000);
    a.Attr("CostItemNum", m_nPractice_CostItemNum, 1);
  });
  a.Section("Tesk_Practice_Beginner_Cfg", [&] {
    a.Attr("Time", m_nPractice_Beginner_Time, 10);
    a.Attr("TaskID", m_nPractice_Beginner_TaskID, 3124);
    a.Attr("TaskState", m_nPractice_Beginner_TaskState, 3);
  });
}

int32_t Cfg_Data::GetHeroPrestigebyQuality(int32_t quality) const { return ValueOr(m_mapHeroPrestige, quality); }

int32_t Cfg_Data::GetHeroUpPowerbyQuality(int32_t quality) const { return ValueOr(m_mapHeroUpPower, quality); }

int32_t Cfg_Data::GetHeroChongmaibyQuality(int32_t quality) const { return ValueOr(m_mapHeroChongmai, quality); }

int32_t Cfg_Data::GetSkillTuPobyQuality(int32_t quality) const { return ValueOr(m_mapSkillTuPo, quality); }

// The short time holds only while the beginner's quest is in exactly the configured state. With
// the defaults, quest 3124 in state 3 gives 10 seconds, and any other state gives 3600. Without a
// hero or without the quest the normal time applies.
int32_t Cfg_Data::GetHeroPracticeTime() const {
  const HeroView* hero = HeroView::Get();
  const auto quest = hero ? hero->FindQuestInfoById(m_nPractice_Beginner_TaskID) : std::nullopt;
  return quest && quest->chState == m_nPractice_Beginner_TaskState ? m_nPractice_Beginner_Time : m_nPractice_Time;
}

// The state that begins nearest below the health.
uint16_t Cfg_Data::GetHealthStatus(uint16_t health) const {
  // State 4 is the answer when no entry fits. An entry has to begin above the best so far and not
  // above the health, so the order in the file does not matter and the first of two equal starts
  // stays. With state 1 from 80 and state 2 from 50, a health of 60 gives 2 and a health of 30
  // gives 4. An entry that begins at 0 is never chosen.
  uint16_t status = 4, best = 0;
  for (const auto& [index, from] : m_dictHeroHealthStatus) {
    if (from <= best || from > health) continue;
    status = index;
    best = from;
  }
  return status;
}

float Cfg_Data::GetHeroHealthCoefficient(uint16_t health) const {
  // The 25 inside stands in for a state without an entry, and the outer one lifts entries that are
  // lower. An entry of 60 gives 0.6, while one of 10 gives 0.25. There is no upper limit.
  return std::max<int>(ValueOr(m_dictHeroHealthCoefficient, GetHealthStatus(health), 25), 25) / 100.0f;
}

int32_t Cfg_Data::GetHeroResIdByProfession(uint16_t camp) const { return ValueOr(_mDictHeroResIdByProfession, camp); }

uint16_t Cfg_Data::GetHeroWeaponTypeByProfession(uint16_t camp) const {
  return ValueOr(_mDictHeroWeaponTypeByProfession, camp);
}

std::string Cfg_Data::GetHeroIconEffectResname(uint16_t quality) const { return ValueOr(m_dcHeroIconEffect, quality); }

float Cfg_Data::GeTesk_Equip_AdddAttri_JingLiangCfgByIndex(int32_t qualityLevel) const {
  // The fallback is 1 and not 0, so multiplying by the factor of an unlisted level changes
  // nothing.
  return ValueOr(m_mapTesk_Equip_AdddAttri_JingLiangCfg, qualityLevel, 1.0f);
}

} // namespace orvane
