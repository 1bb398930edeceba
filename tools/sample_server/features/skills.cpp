// Manuals: learning, raising, refining and forgetting the skills that they teach.
#include "game/tables/manual_cost_tables.h"
#include "game/tables/manual_table.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

namespace {

// What a request is about. Without a skill he has not learned it.
struct Lesson {
  TESKHeroInfo* hero = nullptr;
  const CMartialCheatsPair* manual = nullptr;
  TESKHeroSkillData* skill = nullptr;
};

} // namespace

static Lesson Find(SamplePlayer& player, int64_t onlyId, int32_t manual) {
  Lesson lesson{HeroOf(player, onlyId), CMartialCheatsTable::GetMartialCheatsPair(manual)};
  if (lesson.hero && lesson.manual)
    for (TESKHeroSkillData& skill : lesson.hero->vCharSkill)
      if (!skill.IsNull() && lesson.manual->GetMijiBreachInfoBySkillID(skill.ustSkillID)) lesson.skill = &skill;
  return lesson;
}

static Lesson FindLearned(SamplePlayer& player, int64_t onlyId, int32_t manual) {
  const Lesson lesson = Find(player, onlyId, manual);
  if (!lesson.skill) player.Refuse("he has not learned that");
  return lesson;
}

static void SendSkills(SamplePlayer& player, const TESKHeroInfo& hero) {
  Tell<Msg_S_C_Tell_Tesk_Hero_MijiSkillData>(player, hero.nOnlyHeroID, hero.vCharSkill);
}

// A manual that is unlocked for all heroes stays; another one is used up.
static void Learn(SamplePlayer& player, const Msg_C_S_Req_Tesk_Miji_Learn& request) {
  constexpr int kFateSlots = 3; // the last ones
  const auto [hero, manual, known] = Find(player, request.dwOnlyHeroID, request.ustMijiID);
  if (!hero || !manual || known) return player.Refuse("he cannot learn that");
  const auto first = hero->vCharSkill.begin() + (request.bMingGe ? eCI_SkillCountMax - kFateSlots : 0);
  const auto slot = std::find_if(first, hero->vCharSkill.end(), [](const auto& skill) { return skill.IsNull(); });
  const bool isShared = std::ranges::count(RecordOf(player).cMartialCheats, request.ustMijiID) != 0;
  if (slot == hero->vCharSkill.end() || (!isShared && !PayThing(player, manual->m_nItemId, 1)))
    return player.Refuse("he has no room for it, or no manual");
  *slot = {manual->GetMijiBaseSkill().ustSkillID, 1, 1, 1};
  SendSkills(player, *hero);
  Tell<Msg_S_C_Tell_Tesk_Hero_LearnNewSkill>(player, hero->nOnlyHeroID, slot->ustSkillID);
}

static void Forget(SamplePlayer& player, const Msg_C_S_Req_Tesk_Miji_Delete& request) {
  constexpr int32_t kMartialPoints = 107, kFee = 100;
  const auto [hero, manual, skill] = FindLearned(player, request.dwOnlyHeroID, request.ustMijiID);
  if (!skill) return;
  if (PayThing(player, kMartialPoints, kFee)) *skill = {};
  SendSkills(player, *hero);
}

// One step up. The tenth one leads into the next stage.
static void Raise(TESKHeroSkillData& skill) {
  if (!skill.IsAdvancedMax())
    skill.ustAdvanced++;
  else if (!skill.IsBreachMax())
    skill = {skill.ustSkillID, skill.ustSkillLevel, static_cast<uint16_t>(skill.ustBreach + 1), 1};
}

static bool PayStep(SamplePlayer& player, const TESKHeroSkillData& skill, int32_t grade) {
  const auto* row = CSkill_TuPo_wzTable::GetSkill_TuPo_wzPair(skill.NowBaseLevel() + 1);
  const auto* price = row ? row->GetMijiLevelupCossume(grade) : nullptr;
  const auto has = [&](const auto& part) { return CountThing(player, part.m_ustItemID) >= part.m_nCount; };
  if (!price || !std::ranges::all_of(*price, has)) return false;
  for (const auto& part : *price)
    if (!part.IsNull()) PayThing(player, part.m_ustItemID, part.m_nCount);
  return true;
}

static void SendBreakthrough(SamplePlayer& player, const TESKHeroInfo& hero) {
  Tell<Msg_S_C_Ack_Tesk_HeroBreachTime>(player, hero.nOnlyHeroID, hero.ustBreachMiJiID, hero.lnBreachStartTime);
}

static void Practise(SamplePlayer& player, int64_t onlyId, uint16_t manualId, bool takesTime) {
  const auto [hero, manual, skill] = FindLearned(player, onlyId, manualId);
  if (!skill) return;
  const bool paid = PayStep(player, *skill, manual->m_nSkillQuality);
  if (paid && takesTime) {
    hero->ustBreachMiJiID = manualId;
    hero->lnBreachStartTime = ServerNow();
  } else if (paid) {
    Raise(*skill);
  }
  if (takesTime) return SendBreakthrough(player, *hero);
  SendSkills(player, *hero);
}

// A breakthrough that takes time is over when that has passed, or when the player hurries it.
static void CheckBreakthrough(SamplePlayer& player, int64_t onlyId, bool hurries) {
  TESKHeroInfo* hero = HeroOf(player, onlyId);
  if (!hero) return;
  if (hero->ustBreachMiJiID != 0) {
    const auto [who, manual, skill] = FindLearned(player, onlyId, hero->ustBreachMiJiID);
    if (!skill) return;
    const auto* row = CSkill_TuPo_wzTable::GetSkill_TuPo_wzPair(skill->NowBaseLevel() + 1);
    const int32_t seconds = row ? row->GetMijiBreachTime(manual->m_nSkillQuality) : 0;
    if (hurries || ServerNow() >= hero->lnBreachStartTime + seconds) {
      Raise(*skill);
      hero->ustBreachMiJiID = 0;
      hero->lnBreachStartTime = 0;
      SendSkills(player, *hero);
    }
  }
  SendBreakthrough(player, *hero);
}

static void CheckBreakthroughs(SamplePlayer& player, const Msg_C_S_Req_Tesk_Skill_AutoBreachTime& request) {
  for (const int64_t hero : request.dwOnlyHeroID)
    if (hero != 0) CheckBreakthrough(player, hero, false);
}

// Refining costs copies of the manual, or of another one, and puts a stronger skill in the place of the old one.
static void Refine(SamplePlayer& player, const Msg_C_S_Req_Tesk_Hero_Miji_Upgrade& request) {
  const auto [hero, manual, skill] = FindLearned(player, request.dwOnlyHeroID, request.ustMijiID);
  if (!skill) return;
  const auto* other = CMartialCheatsTable::GetMartialCheatsPair(manual->m_nJingYanConsumeMijiID);
  const auto* price = CMartialCheats_UpgradeTable::GetMartialCheats_UpgradePair(skill->ustSkillLevel);
  const auto* refined = manual->GetMijiUpgradeSkillCfgByJingYanLevel(skill->ustSkillLevel, skill->ustBreach);
  if (price && refined &&
      PayThing(player, (other ? other : manual)->m_nItemId, price->CmeValue(manual->m_nSkillQuality))) {
    skill->ustSkillID = refined->ulstUpgradeSkill[skill->ustSkillLevel - 1u];
    skill->ustSkillLevel++;
  }
  SendSkills(player, *hero);
}

static void Reorder(SamplePlayer& player, const Msg_C_S_Req_Tesk_Miji_Queue& request) {
  TESKHeroInfo* hero = HeroOf(player, request.dwOnlyHeroID);
  if (!hero) return;
  const auto old = hero->vCharSkill;
  if (!std::ranges::is_permutation(request.lstSkillID, old, {}, {}, &TESKHeroSkillData::ustSkillID))
    return player.Refuse("those are other skills");
  for (size_t i = 0; i < old.size(); i++)
    hero->vCharSkill[i] = *std::ranges::find(old, request.lstSkillID[i], &TESKHeroSkillData::ustSkillID);
  SendSkills(player, *hero);
}

// One manual of each class acts for a hero.
static void Activate(SamplePlayer& player, const Msg_C_S_Req_Tesk_JifaMiji& request) {
  const auto [hero, manual, skill] = FindLearned(player, request.dwOnlyHeroID, request.ustJifaMijiID);
  if (!skill) return;
  hero->ustJifaMijiID.Set(manual->m_nMartialTyp - 1, request.ustJifaMijiID);
  Tell<Msg_S_C_Ack_Tesk_JifaMiji>(player, hero->nOnlyHeroID, hero->ustJifaMijiID);
}

SampleFeature SkillsFeature() {
  return {{
      Answer(Learn),
      Answer(Forget),
      Answer<Msg_C_S_Req_Tesk_MIJI_UpLevel>([](SamplePlayer& player, const auto& request) {
        Practise(player, request.dwOnlyHeroID, request.ustMijiID, request.bTime);
      }),
      Answer<Msg_C_S_Req_Tesk_Miji_Breach>([](SamplePlayer& player, const auto& request) {
        Practise(player, request.dwOnlyHeroID, request.ustSkillID, false);
      }),
      Answer<Msg_C_S_Req_Tesk_MIJI_UpLevel_OverTime>(
          [](SamplePlayer& player, const auto& request) { CheckBreakthrough(player, request.dwOnlyHeroID, true); }),
      Answer(CheckBreakthroughs),
      Answer(Refine),
      Answer(Reorder),
      Answer(Activate),
  }};
}

} // namespace orvane
