// System parameters of battles: fight power, line-up size, double speed.
#include "engine/core/debug_custom.h"
#include "engine/core/lookups.h"
#include "game/data/system_common.h"
#include "game/data/xml_settings.h"

namespace orvane {

// A level without a score of its own has that of the level before.
static void FillGaps(std::array<int32_t, 10>& scores) {
  // Walks upwards and carries the last positive score in last, which starts at 0, so gaps before
  // the first positive score become 0. For example -1, 5, -1, 0, -1 turns into 0, 5, 5, 0, 5.
  int32_t last = 0;
  for (int32_t& score : scores) {
    if (score < 0) score = last;
    // Only a positive score is carried on. A score of 0 stays as it is at its own level, but the
    // gaps behind it still take the positive score from further down.
    if (score > 0) last = score;
  }
}

// Turns the Jingyan rows of one manual into a table indexed by level. The rows go through a local
// list that is dropped on return; what lasts is what the row callback writes into scores.
static void ListManualScores(XmlSettings& a, std::array<int32_t, 10>& scores) {
  struct Score {
    int32_t level = 0, value = 0;
  };
  std::vector<Score> list;
  // -1 marks a level that no row has set. The mark must be in place before the rows write, because
  // FillGaps treats only negative scores as gaps and could not tell a preset 0 from a real score
  // of 0.
  a.AtStart([&] { scores.fill(-1); });
  a.List("Jingyan", list, [&](Score& score) {
    a.Attr("Level", score.level);
    a.Attr("Value", score.value);
    // The array has ten places, so only levels 0 to 9 are stored, and a row for level 10 leaves
    // the scores untouched. If two rows give the same level, the one handled later overwrites the
    // other.
    if (0 <= score.level && score.level < 10) scores[score.level] = score.value;
  });
  FillGaps(scores);
}

void SystemCommon::ListBattles(XmlSettings& a) {
  a.Section("Hero_ResetBit", [&] {
    a.Attr("NeedSilver", m_nTesk_Hero_ResetBit_NeedSilver);
    a.Attr("NextResetDay", m_nTesk_Hero_RestBit_Day);
  });
  a.Section("FightingLV2", [&] {
    // The quality is the key of the table, and GetFightingLV2CfgByQuality looks the weights up by
    // it.
    a.Map("FightingLV2_Coefficient", m_mapTesk_FightingLV2Cfg, Repeat::Error,
          [&](int32_t& quality, SFightingLV2Cfg& weights) {
            a.Attr("Quality", quality);
            a.Attr("Attack", weights.nTesk_Coefficient_Attack);
            a.Attr("Def", weights.nTesk_Coefficient_Def);
            a.Attr("HPMax", weights.nTesk_Coefficient_HPMax);
            a.Attr("DamCut", weights.nTesk_Coefficient_DamCut);
            a.Attr("Hit", weights.nTesk_Coefficient_Hit);
            a.Attr("Dodge", weights.nTesk_Coefficient_Dodge);
            a.Attr("Speed", weights.nTesk_Coefficient_Speed);
            a.Attr("Ward", weights.nTesk_Coefficient_Ward);
          });
  });
  a.Section("BaseAttr", [&] {
    a.Attr("Max", m_nTesk_BaseAttr_Max);
    a.Attr("Rate", m_nTesk_BaseAttr_Rate);
  });
  a.Section("FightingPer", [&] {
    a.Attr("Att", m_nFightPer_Attack);
    a.Attr("Def", m_nFightPer_Def);
    a.Attr("HP", m_nFightPer_HPMax);
    a.Attr("Dam", m_nFightPer_DamCut);
    a.Attr("Hit", m_nFightPer_Hit);
    a.Attr("Dodge", m_nFightPer_Dodge);
    a.Attr("Speed", m_nFightPer_Speed);
    a.Attr("Ward", m_nFightPer_Ward);
    a.Attr("RestoreHPPer", m_nFightPer_RestoreHPPer, 1);
    a.Attr("IgnoreDefPer", m_nFightPer_IgnoreDefPer, 1);
    a.Attr("DamDeepenPer", m_nFightPer_DamDeepenPer, 1);
    a.Attr("DamCutPer", m_nFightPer_DamCutPer, 1);
    a.Attr("WardCutPer", m_nFightPer_WardCutPer, 1);
    a.Attr("ToxicCutPer", m_nFightPer_ToxicCutPer, 1);
    a.Attr("ToxicDeepenPer", m_nFightPer_ToxicDeepenPer, 1);
    a.Attr("Ts_DaoMian", m_nFightPer_Ts_DaoMian, 1);
    a.Attr("Ts_JianMian", m_nFightPer_Ts_JianMian, 1);
    a.Attr("Ts_GunMian", m_nFightPer_Ts_GunMian, 1);
    a.Attr("Ts_QuanMian", m_nFightPer_Ts_QuanMian, 1);
    a.Attr("Ts_DaoShang", m_nFightPer_Ts_DaoShang, 1);
    a.Attr("Ts_JianShang", m_nFightPer_Ts_JianShang, 1);
    a.Attr("Ts_GunShang", m_nFightPer_Ts_GunShang, 1);
    a.Attr("Ts_QuanShang", m_nFightPer_Ts_QuanShang, 1);
    a.Attr("BaseAtt_BiLi", m_nFightPre_BaseAtt_BiLi, 1);
    a.Attr("BaseAtt_ShenFa", m_nFightPre_BaseAtt_ShenFa, 1);
    a.Attr("BaseAtt_GenGu", m_nFightPre_BaseAtt_GenGu, 1);
    a.Attr("BaseAtt_NeLi", m_nFightPre_BaseAtt_NeiLi, 1);
  });
}

// Fills the tables behind the getters below: the scores per manual for GetFightSpeedUpScore, and
// the line-up sizes for GetMaxFightHero and GetFightLevelByIndex.
void SystemCommon::ListLineUp(XmlSettings& a) {
  a.Section("MainBattle", [&] {
    a.Attr("OpenLevel", m_SpeedUpFight_OpenLevel, 40);
    a.Attr("ShowLevel", m_SpeedUpFight_ShowLevel, 15);
    a.Children([&] {
      a.Section("SpeedUp_VIP_MonthlyCard", [&] {
        a.Attr("FightTimeX1", m_nFightTimeX1);
        a.Attr("FightTimeX2", m_nFightTimeX2);
        a.Attr("FightTimeX3", m_nFightTimeX3);
      });
      // Maps a manual's id to its ten scores. This table uses Repeat::Replace for an id that comes
      // again, while the line-up sizes below use Repeat::Error.
      a.Map("SpeedUp_Miji", m_dictSpeedUpFightByMiji, Repeat::Replace,
            [&](int32_t& manual, std::array<int32_t, 10>& scores) {
              a.Attr("id", manual);
              ListManualScores(a, scores);
            });
    });
  });
  a.Section("Tesk_MaxFightHero", [&] {
    // The key is the number of heroes, not the level. A row with level 20 and value 3 is stored
    // under 3 and holds both numbers, so the table can be searched from either side.
    a.Map("Element", m_dicMaxFightHero, Repeat::Error, [&](int32_t& heroes, SMaxFightHero& size) {
      a.Attr("level", size.nLevel);
      // Key and nValue come from the same attribute and so cannot drift apart.
      heroes = a.Attr("value", size.nValue);
    });
  });
  a.Section("Tesk_Skill_Version", [&] { a.Attr("Single", SignleSkillVersion, {.otherwise = 0}); });
  a.Section("Tesk_AutoBattle", [&] { a.Attr("ShowLevel", m_AutoIntoBattle_ShowLevel, 15); });
}

// The file lists the sizes by rising level, so the first one out of reach ends the search.
int32_t SystemCommon::GetMaxFightHero(int32_t level) const {
  // One hero is the least, and it stands when the table is empty or the level lies below the first
  // row.
  int32_t heroes = 1;
  for (const auto& [key, size] : m_dicMaxFightHero) {
    // A level equal to nLevel has reached that size. With the sizes 2 from level 1, 3 from level
    // 10 and 4 from level 20, level 15 takes 2, then 3, and stops at the third row, which gives 3.
    if (level < size.nLevel) break;
    heroes = size.nValue;
  }
  return heroes;
}

// The reverse of GetMaxFightHero: index is a number of heroes, and the result is the level stored
// with it. An empty table gives 1 without a log entry; an unknown number is logged and then still
// goes through ValueOr.
int32_t SystemCommon::GetFightLevelByIndex(int32_t index) const {
  if (m_dicMaxFightHero.empty()) return 1;
  if (!m_dicMaxFightHero.Contains(index)) DebugCustom::Log("GetFightLevelByIndex  No nIndex");
  return ValueOr(m_dicMaxFightHero, index).nLevel;
}

SFightingLV2Cfg SystemCommon::GetFightingLV2CfgByQuality(int32_t quality) const {
  // Logs a missing quality only when the table has rows, so a call on an empty table stays silent.
  // The result comes from ValueOr in both cases.
  if (!m_mapTesk_FightingLV2Cfg.empty() && !m_mapTesk_FightingLV2Cfg.Contains(quality))
    DebugCustom::Log("GetFightingLV2CfgByQuality  No nQuality");
  return ValueOr(m_mapTesk_FightingLV2Cfg, quality);
}

int32_t SystemCommon::GetFightSpeedUpScore(int32_t mijiId, int32_t jingYanLevel) const {
  const auto* scores = m_dictSpeedUpFightByMiji.Find(mijiId);
  // The whole chain of && is the condition, and its order matters: the pointer is tested before it
  // is followed, and the level before it is used as an index. An unknown manual or a level outside
  // 0 to 9 gives 0.
  return scores && 0 <= jingYanLevel && jingYanLevel < 10 ? (*scores)[jingYanLevel] : 0;
}

std::vector<int32_t> SystemCommon::GetFightSpeedUpMijiID() const {
  std::vector<int32_t> manuals;
  for (const auto& [manual, scores] : m_dictSpeedUpFightByMiji) manuals.push_back(manual);
  return manuals;
}

} // namespace orvane
