// Reading manuals.
#include "game/tables/manual_table.h"

#include "engine/core/debug_custom.h"
#include "game/tables/cell_reader.h"

namespace orvane {

// Parses the text cells of a manual into skill slots, lists and a map by breakthrough, from which
// the lookups then answer. Init sets the order: skills, occupations, refinement, heroes, and line
// breaks at the end. A bad cell is logged with the manual's id, and what was read before it stays.
// A failure in skills or occupations also skips refinement and heroes, while one in refinement
// does not hold up the heroes.
static bool Contains(const std::vector<uint16_t>& numbers, uint16_t number) {
  return std::ranges::count(numbers, number) > 0;
}

void CMartialCheatsPair::LogBadCell(std::string_view problem) const {
  DebugCustom::LogError(FormatText("MartialCheats {0} MijiID={1}", {problem, m_nMijiId}));
}

void CMartialCheatsPair::Init() {
  if (ReadSkills() && ReadOccupations()) {
    ReadRefinement();
    // The second list is read only if the first one was good.
    if (ReadHeroes(m_strOnlyTheyCanLearn, "OnlyTheyCanLearn", m_lustOnlyTheyCanLearn_HeroCsvID))
      ReadHeroes(m_strOnlyTheyCanNotLearn, "OnlyTheyCanNotLearn", m_lustOnlyTheyCanNotLearn_HeroCsvID);
  }
  // Last, so that the texts cut out of these keep their "\n".
  for (std::string* text : {&m_strUpgradeHelpDescript, &m_strSkillDesc, &m_strUpgradeSkillDesc})
    *text = ReplaceAll(*text, "\\n", "\n");
}

bool CMartialCheatsPair::ReadSkills() {
  // The position in the cell is the slot in the array. Conditions and descriptions are matched by
  // the same position, so the third text belongs to the third skill.
  CellReader skills(m_strUnlockSkills, WrongCount::Stop, emMaxBreakSkillCount);
  uint16_t skill;
  for (uint16_t breach; skills.Next(skill, breach);) {
    m_pArrBreachSkills[skills.Index()].ustSkillID = skill;
    m_pArrBreachSkills[skills.Index()].ustUnlockBreach = breach;
  }
  if (skills.Stopped()) return LogBadCell("is ERROR!!!"), false;

  // Neither text reader is checked for a stop, so missing texts leave empty strings and do not
  // fail the manual.
  CellReader conditions(m_strUnlockDesc, WrongCount::Skip, emMaxBreakSkillCount);
  for (std::string_view text; conditions.Next(text);) m_pArrBreachSkills[conditions.Index()].strUnlockDesc = text;
  CellReader descriptions(m_strSkillDesc, WrongCount::Skip, emMaxBreakSkillCount);
  for (std::string_view text; descriptions.Next(text);) m_pArrBreachSkills[descriptions.Index()].strSkillDesc = text;
  return true;
}

bool CMartialCheatsPair::ReadOccupations() {
  // The list stays empty, which IsRecommendOccupation takes as a recommendation for every camp.
  if (m_strRecommendedOccupation.empty()) return true;
  for (std::string_view text : Split(m_strRecommendedOccupation, '|')) {
    const std::optional<uint16_t> camp = ParseNumber<uint16_t>(text);
    if (!camp) return LogBadCell(" RecommendedOccupation is ERROR!!!"), false;
    m_lustRecommendedOccupation.push_back(*camp);
  }
  return true;
}

// "breakthrough#text*text|…". False at an entry of a wrong size, or for a breakthrough that refining does not know.
static bool ReadTexts(std::string_view cell, FlatMap<uint16_t, CMartialCheatsPair::CMijiUpgradeSkillCfg>& configs,
                      std::vector<std::string> CMartialCheatsPair::CMijiUpgradeSkillCfg::*list) {
  CellReader entries(cell, WrongCount::Stop, SIZE_MAX, '|', '#');
  uint16_t breach;
  for (std::string_view texts; entries.Next(breach, texts);) {
    // Texts join only a config that ReadRefinement has already stored, so the skills must be read
    // before them.
    auto* config = configs.Find(breach);
    if (!config) return false;
    for (std::string_view text : Split(texts, '*')) (config->*list).emplace_back(text);
  }
  return !entries.Stopped();
}

// "breakthrough#skill*skill|…", with a skill for each level.
void CMartialCheatsPair::ReadRefinement() {
  CellReader entries(m_strUpgradeMijiCfg, WrongCount::Stop, SIZE_MAX, '|', '#');
  uint16_t breach;
  for (std::string_view skills; entries.Next(breach, skills);) {
    CMijiUpgradeSkillCfg config;
    config.ustBreach = breach;
    // The element is added before it is read, so the number of parts sets MaxLevel:
    // "2#301*302*303" gives breakthrough 2 three levels, with 301 for level 1.
    for (std::string_view skill : Split(skills, '*')) ReadValue(skill, config.ulstUpgradeSkill.emplace_back());
    // A maximum over the entries, because a later breakthrough need not have more levels than an
    // earlier one.
    MijiMaxJingYanLevel = std::max(MijiMaxJingYanLevel, config.MaxLevel());
    m_dcUpgradeSkillCfg[breach] = std::move(config);
  }
  // Returns before the texts, which would have no complete set of configs to join.
  if (entries.Stopped()) return LogBadCell("UpgradeMijiCfg is ERROR!!!");

  using Config = CMijiUpgradeSkillCfg;
  // The pointer to member lets one reader fill four different lists, and the column name serves
  // the log.
  const struct {
    std::string_view column;
    const std::string& cell;
    std::vector<std::string> Config::*list;
  } texts[] = {{"UpgradeSkillDesc", m_strUpgradeSkillDesc, &Config::ulstUpgradeSkillDesc},
               {"UpgradeSkillDesc1", m_strUpgradeSkillDesc1, &Config::ulstUpgradeSkillDesc1},
               {"UpgradeSkillDesc2", m_strUpgradeSkillDesc2, &Config::ulstUpgradeSkillDesc2},
               {"UpgradeSkillDesc3", m_strUpgradeSkillDesc3, &Config::ulstUpgradeSkillDesc3}};
  // The first bad column ends the loop, so the columns after it are not read.
  for (const auto& [column, cell, list] : texts)
    if (!ReadTexts(cell, m_dcUpgradeSkillCfg, list)) return LogBadCell(std::string(column) + " is ERROR!!!");
}

// Both "|" and "#" stand between heroes.
bool CMartialCheatsPair::ReadHeroes(std::string_view cell, std::string_view column, HeroList& heroes) const {
  if (cell.empty()) return true;
  // With "12#15|18" turned into "12|15|18", a single split finds all three heroes.
  const std::string list = ReplaceAll(cell, "#", "|");
  for (std::string_view text : Split(list, '|')) {
    const std::optional<uint16_t> hero = ParseNumber<uint16_t>(text);
    if (!hero) return LogBadCell(FormatText("{0} is ERROR!!! 非数值类型", {column})), false;
    // A hero named twice fails the cell, though the heroes before the repeat stay in the list.
    if (Contains(heroes, *hero)) return LogBadCell(FormatText("{0} is ERROR!!! 内容重复 ", {column})), false;
    heroes.push_back(*hero);
  }
  return true;
}

const CMartialCheatsPair::CMijiBreachSkill* CMartialCheatsPair::GetMijiBreachInfo(uint16_t breach) const {
  for (const CMijiBreachSkill& skill : m_pArrBreachSkills)
    if (skill.ustUnlockBreach == breach) return &skill;
  return nullptr;
}

// Takes the first match in slot order, which is the nearest breakthrough only if the cell lists
// them rising. With skills at 0, 3 and 6, breach 3 gives the one at 6, and breach 6 gives null.
const CMartialCheatsPair::CMijiBreachSkill* CMartialCheatsPair::GetMijiNextBreachInfo(uint16_t breach) const {
  for (const CMijiBreachSkill& skill : m_pArrBreachSkills)
    if (skill.ustSkillID != 0 && skill.ustUnlockBreach > breach) return &skill;
  return nullptr;
}

const CMartialCheatsPair::CMijiBreachSkill* CMartialCheatsPair::GetMijiBreachInfoBySkillID(uint16_t skill) const {
  for (const CMijiBreachSkill& known : m_pArrBreachSkills)
    if (known.ustSkillID == skill) return &known;
  // A refined skill has no slot of its own. One listed under breakthrough 3 leads to the slot
  // unlocked at 3, or to null if there is none.
  for (const auto& [breach, config] : m_dcUpgradeSkillCfg)
    if (Contains(config.ulstUpgradeSkill, skill)) return GetMijiBreachInfo(breach);
  return nullptr;
}

const CMartialCheatsPair::CMijiUpgradeSkillCfg*
CMartialCheatsPair::GetMijiUpgradeSkillCfgByJingYanLevel(int32_t level, int32_t maxBreach) const {
  // With 3 levels at breakthrough 1 and 5 levels at both 3 and 5, level 4 under a limit of 4 gives
  // 3: the first has too few levels and the last is over the limit. If nothing fits, 0 is looked
  // up.
  uint16_t best = 0;
  for (const auto& [breach, config] : m_dcUpgradeSkillCfg)
    if (config.MaxLevel() >= level && breach > best && breach <= maxBreach) best = breach;
  return GetMijiUpgradeSkillCfg(best);
}

uint16_t CMartialCheatsPair::GetJingYanLevelNeedBreach(int32_t level, int32_t minBreach) const {
  // The first fit in the order of the map wins, without a comparison between several that fit.
  for (const auto& [breach, config] : m_dcUpgradeSkillCfg)
    if (config.MaxLevel() >= level && breach >= minBreach) return breach;
  return 10;
}

bool CMartialCheatsPair::OnlyICanLearn(uint16_t hero) const { return Contains(m_lustOnlyTheyCanLearn_HeroCsvID, hero); }

bool CMartialCheatsPair::OnlyICanNotLearn(uint16_t hero) const {
  return Contains(m_lustOnlyTheyCanNotLearn_HeroCsvID, hero);
}

// A manual without recommended camps suits all of them.
bool CMartialCheatsPair::IsRecommendOccupation(uint16_t camp) const {
  return m_lustRecommendedOccupation.empty() || Contains(m_lustRecommendedOccupation, camp);
}

// The result is empty when no manual has the type, and its pointers lead to the table's own rows.
std::vector<const CMartialCheatsPair*> CMartialCheatsTable::GetMijiByType(int32_t type) {
  return RowsWhere(Rows(), [&](const CMartialCheatsPair& row) { return row.m_nMartialTyp == type; });
}

} // namespace orvane
