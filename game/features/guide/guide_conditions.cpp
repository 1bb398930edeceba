#include "game/features/guide/guide_conditions.h"

#include "game/data/system_common.h"
#include "game/features/guide/guide_data.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/heroes/learned_skill.h"
#include "game/features/heroes/skill_rules.h"
#include "game/features/profile/attribute_window.h"
#include "game/features/profile/profile_window.h"
#include "game/features/skills/level_up_window.h"
#include "game/world/main_role_player.h"

#include <algorithm>

namespace orvane {

using Start = CGuideCondition;
using Finish = CGuideFinishCondition;
using enum EGuideCondOperate;

static bool Compare(int32_t value, EGuideCondOperate how, int32_t threshold) {
  switch (how) {
  case eType_LT: return value < threshold;
  case eType_LE: return value <= threshold;
  case eType_GT: return value > threshold;
  case eType_GE: return value >= threshold;
  case eType_EQ: return value == threshold;
  case eType_UE: return value != threshold;
  default: return false;
  }
}

// A quest that nobody has told of is in no state.
static bool IsQuestIn(const CMainRolePlayer& player, int32_t quest, int32_t state) {
  const QuestInfo* record = player.m_quests.FindQuestInfoById(quest);
  return record && record->chState == state;
}

// --- For the start ---

static bool Holds(const CMainRolePlayer& player, const Start::CCondKeyValues& quest) {
  return std::ranges::any_of(quest.ListValues, [&](int32_t state) { return IsQuestIn(player, quest.NKeyId, state); });
}

static bool Holds(const CMainRolePlayer& player, const Start::CCondPart_TaskFight& fight) {
  const GuideData::LastFight& last = GuideData::GetInstance().m_lastFight;
  return IsQuestIn(player, fight.NQuestId, fight.NState) && fight.BResult == last.won &&
         std::ranges::count(last.monsters, fight.NMonsterId) != 0;
}

static bool IsEditionOf(const Start::CCondKeyValues& variable) {
  return variable.NKeyId == Start::eType_SkillVer && !variable.ListValues.empty() &&
         (variable.ListValues[0] != 0) == SystemCommon::Instance().SignleSkillVersion;
}

bool IsGuideMeetConditions(const CGuidePair& guide) {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  const auto holds = [player](const auto& entry) { return Holds(*player, entry); };
  return player && std::ranges::all_of(guide.GetStepConditions(), [&](const Start& condition) {
           switch (condition.m_enCondType) {
           case Start::eCondType_Task: return std::ranges::any_of(condition.ListQuestState, holds);
           case Start::eCondType_TaskFight: return std::ranges::any_of(condition.ListTaskFights, holds);
           case Start::eCondType_Variable: return std::ranges::any_of(condition.ListVariables, IsEditionOf);
           default: return true;
           }
         });
}

// --- For the end ---

// One hero, or each of the player's. None when that one is not among them: then no condition holds.
static std::optional<std::vector<CHero*>> ChooseHeroes(int32_t selector) {
  GameHeroMgr& heroes = GameHeroMgr::GetInstance();
  if (selector == Finish::ALL_HERO) return heroes.GetHeroList();
  CHero* hero =
      selector == Finish::MAIN_HERO ? heroes.GetMainHero() : heroes.FindHeroByCsvID(static_cast<uint16_t>(selector));
  return hero ? std::optional(std::vector{hero}) : std::nullopt;
}

// Kinds up to 6 are schools of manuals, 10 to 12 the classes of skills; any other means all.
static constexpr int32_t kFirstClass = 10, kLastClass = 12;

static WZ_SkillTool::Skills SkillsOf(const CHero& hero, int32_t kind) {
  const bool isClass = kind >= kFirstClass && kind <= kLastClass;
  return isClass ? WZ_SkillTool::FilterShowSkills(kind - kFirstClass + 1, hero)
                 : WZ_SkillTool::FilterShowSkillsByChildType(kind, hero);
}

static int32_t SkillLevel(const CHero& hero, const Finish& condition) {
  if (condition.NCheckType == Finish::eLearned_SkillId) {
    const TESKHeroSkillData skill = hero.GetSkill(condition.NIdOrType);
    return skill.IsNull() ? 0 : skill.NowBaseLevel();
  }
  int32_t highest = 0;
  if (condition.NCheckType == Finish::eLearned_SkillType)
    for (const TESKHeroSkillData& skill : SkillsOf(hero, condition.NIdOrType))
      highest = std::max(highest, skill.NowBaseLevel());
  return highest;
}

static int32_t CountEquipment(const CHero& hero) {
  constexpr int32_t kParts = 6;
  int32_t worn = 0;
  for (int32_t part = 0; part < kParts; part++) worn += hero.GetEquipIDByPart(part) != 0;
  return worn;
}

// By the manuals that the heroes have activated; empty places are among them.
static bool IsSkillUsed(const Finish& condition) {
  const auto heroes = ChooseHeroes(condition.NHeroId);
  if (!heroes) return false;
  std::vector<int32_t> manuals;
  for (const CHero* hero : *heroes) {
    const auto& activated = hero->m_HeroInfo.ustJifaMijiID;
    const int32_t place = condition.NSkillType - kFirstClass;
    if (place >= 0 && place <= kLastClass - kFirstClass)
      manuals.push_back(activated[static_cast<size_t>(place)]);
    else
      manuals.insert(manuals.end(), activated.begin(), activated.end());
  }
  if (condition.NCheckType == Finish::eUsed_SkillCount)
    return !condition.LstValue.empty() &&
           Compare(static_cast<int32_t>(manuals.size()), condition.enGuideCondOperate, condition.LstValue[0]);
  if (condition.NCheckType != Finish::eUsed_SkillType) return false;
  const bool isAnyThere =
      std::ranges::any_of(manuals, [&](int32_t manual) { return std::ranges::count(condition.LstValue, manual) != 0; });
  return (condition.enGuideCondOperate == eType_EQ && isAnyThere) ||
         (condition.enGuideCondOperate == eType_UE && !isAnyThere);
}

// The best of the chosen heroes counts.
template <class Measure> static bool IsReached(const Finish& condition, Measure measure) {
  const auto heroes = ChooseHeroes(condition.NHeroId);
  if (!heroes) return false;
  int32_t best = 0;
  for (const CHero* hero : *heroes) best = std::max(best, measure(*hero));
  return Compare(best, condition.enGuideCondOperate, condition.NValue);
}

bool CheckGuideFinishedConditions(const CGuidePair& guide) {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  const Finish* condition = guide.GetFinishCondition();
  if (!player || !condition) return false;
  const auto heroesAre = [&](int32_t state) {
    const int32_t count = GameHeroMgr::GetInstance().GetHeroListCount(state);
    return Compare(count, condition->enGuideCondOperate, condition->NValue);
  };
  switch (guide.m_enFinishType) {
  case eGuide_FinishType::eFinishType_Task_State: return IsQuestIn(*player, condition->NQuestId, condition->NState);
  case eGuide_FinishType::eFinishType_Skill_Count:
    return IsReached(*condition, [&](const CHero& hero) {
      return static_cast<int32_t>(SkillsOf(hero, condition->NSkillType).size());
    });
  case eGuide_FinishType::eFinishType_Equip_Count: // of one hero only
    return condition->NHeroId != Finish::ALL_HERO && IsReached(*condition, CountEquipment);
  case eGuide_FinishType::eFinishType_Hero_Count: return heroesAre(-1);
  case eGuide_FinishType::eFinishType_Battle_Count: return heroesAre(eHS_Fight);
  case eGuide_FinishType::eFinishType_Skill_Learned:
    return IsReached(*condition, [&](const CHero& hero) { return SkillLevel(hero, *condition); });
  case eGuide_FinishType::eFinishType_Skill_Used: return IsSkillUsed(*condition);
  default: return false;
  }
}

// --- Of a step ---

// Points that the hero of the profile has left.
static int32_t FreePoints() {
  const auto* profile = WZ_GameMain_ProfileLogic::GetInstance();
  const auto* window = WZ_Profile_AttributeLogic::GetInstance();
  const CHero* hero = profile ? GameHeroMgr::GetInstance().FindHero(profile->CurOnlyHeroID()) : nullptr;
  return hero && window ? window->GetCurCanAddPoint(*hero) : 0;
}

bool IsGuideStepFinish(const CGuideStepCfgPair& step) {
  using enum eGuideStepCfg_FinishType;
  const auto reaches = [&](int32_t value) {
    const CGuideStepCondition* condition = step.GetCondition();
    return condition && Compare(value, condition->EGuideStepOperate, condition->NLevel);
  };
  const auto* trainer = WZ_Profile_SkillLevelUpLogic::GetInstance();
  const LearnedSkill trained = trainer ? FindLearnedSkill(trainer->HeroOnlyID(), trainer->MijiID()) : LearnedSkill();
  switch (step.m_enFinishType) {
  case eFinishType_BaseAttriPoint: return reaches(FreePoints());
  case eFinishType_SkillAdvancedLv: return trained && reaches(trained.Level());
  case eFinishType_SkillBreakLv: return trained && reaches(trained.skill.Breach());
  default: return true;
  }
}

} // namespace orvane
