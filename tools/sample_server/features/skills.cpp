// Manuals: learning, raising, refining and forgetting the skills that they teach.
#include "game/core/tesk_module_cfg_mgr.h"
#include "game/data/cfg_data.h"
#include "game/features/heroes/hero.h"
#include "game/features/heroes/skill_rules.h"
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

static const CMartialCheatsPair& PaidWith(const CMartialCheatsPair& manual) {
  const auto* other = CMartialCheatsTable::GetMartialCheatsPair(manual.m_nJingYanConsumeMijiID);
  return other ? *other : manual;
}

static void SendSkills(SamplePlayer& player, const TESKHeroInfo& hero) {
  Tell<Msg_S_C_Tell_Tesk_Hero_MijiSkillData>(player, hero.nOnlyHeroID, hero.vCharSkill);
}

static void SendChange(SamplePlayer& player, TESKHeroInfo& hero) {
  SendSkills(player, hero);
  CountAnew(player, hero); // skills add to his attributes
}

static void SendBreakthrough(SamplePlayer& player, const TESKHeroInfo& hero) {
  Tell<Msg_S_C_Ack_Tesk_HeroBreachTime>(player, hero.nOnlyHeroID, hero.ustBreachMiJiID, hero.lnBreachStartTime);
}

static void EndBreakthrough(SamplePlayer& player, TESKHeroInfo& hero) {
  hero.ustBreachMiJiID = 0;
  hero.lnBreachStartTime = 0;
  SendBreakthrough(player, hero);
}

// Fate stones open a place for each class behind the others.
static TESKHeroSkillData* FreePlace(TESKHeroInfo& hero, const CMartialCheatsPair& manual, bool isOfFate) {
  const auto end = hero.vCharSkill.begin() + CHero::c_firstFateSlot;
  if (isOfFate) {
    TESKHeroSkillData& place = *(end + (manual.m_nMartialTyp - 1));
    return place.IsNull() ? &place : nullptr;
  }
  const auto place = std::find_if(hero.vCharSkill.begin(), end, [](const auto& skill) { return skill.IsNull(); });
  return place == end ? nullptr : &*place;
}

// A manual that is unlocked for all heroes stays; another one is used up.
static void Learn(SamplePlayer& player, const Msg_C_S_Req_Tesk_Miji_Learn& request) {
  const auto [hero, manual, known] = Find(player, request.dwOnlyHeroID, request.ustMijiID);
  if (!hero || !manual) return player.Refuse("there is no such manual");
  TESKHeroSkillData* place = known ? nullptr : FreePlace(*hero, *manual, request.bMingGe);
  const bool isShared = TeskModuleCfgMgr::GetInstance().MijiUnlockShare() &&
                        std::ranges::count(RecordOf(player).cMartialCheats, request.ustMijiID) != 0;
  if (!place || (!isShared && !PayThing(player, manual->m_nItemId, 1))) return SendSkills(player, *hero);
  *place = {manual->GetMijiBaseSkill().ustSkillID, 1, 1, 1};
  SendChange(player, *hero);
  Tell<Msg_S_C_Tell_Tesk_Hero_LearnNewSkill>(player, hero->nOnlyHeroID, place->ustSkillID);
}

// What raising and refining it has cost comes back in part.
static void Refund(SamplePlayer& player, const CMartialCheatsPair& manual, const TESKHeroSkillData& skill) {
  const auto* level = CSkill_TuPo_wzTable::GetSkill_TuPo_wzPair(skill.NowBaseLevel());
  if (const auto* things = level ? level->GetMijiLevelupRefund(manual.m_nSkillQuality) : nullptr)
    for (const auto& thing : *things)
      if (!thing.IsNull()) GiveThing(player, thing.m_ustItemID, thing.m_nCount);
  const auto* refined = CMartialCheats_UpgradeTable::GetMartialCheats_UpgradePair(skill.ustSkillLevel - 1);
  if (refined) GiveThing(player, PaidWith(manual).m_nItemId, refined->RefundValue(manual.m_nSkillQuality));
}

void RefundSkills(SamplePlayer& player, const TESKHeroInfo& hero) {
  for (const TESKHeroSkillData& skill : hero.vCharSkill)
    if (const auto* manual = skill.IsNull() ? nullptr : WZ_SkillTool::GetMijiCfgBySkill(skill.ustSkillID))
      Refund(player, *manual, skill);
}

static void Forget(SamplePlayer& player, const Msg_C_S_Req_Tesk_Miji_Delete& request) {
  const Cfg_Data& settings = Cfg_Data::Instance();
  const auto [hero, manual, skill] = FindLearned(player, request.dwOnlyHeroID, request.ustMijiID);
  if (!skill) return;
  const uint32_t fee = settings.m_unTesk_Wuxue_ForgetFee_Value;
  if (fee != 0 && !PayThing(player, settings.m_ustTesk_Wuxue_ForgetFee_Itemid, fee)) return SendSkills(player, *hero);
  Refund(player, *manual, *skill);
  *skill = {};
  if (hero->ustBreachMiJiID == request.ustMijiID) EndBreakthrough(player, *hero);
  std::ranges::replace(hero->ustJifaMijiID, request.ustMijiID, uint16_t{0});
  Tell<Msg_S_C_Ack_Tesk_JifaMiji>(player, hero->nOnlyHeroID, hero->ustJifaMijiID);
  SendChange(player, *hero);
}

// What a manual gives at the stage and the refinement that a hero has reached.
static uint16_t SkillAt(const CMartialCheatsPair& manual, const TESKHeroSkillData& skill) {
  uint16_t id = skill.ustSkillID;
  if (const int32_t refined = skill.ustSkillLevel - 1; refined > 0) {
    const auto* stage = manual.GetMijiUpgradeSkillCfgByJingYanLevel(refined, skill.ustBreach);
    return stage ? stage->ulstUpgradeSkill[static_cast<size_t>(refined) - 1] : id;
  }
  for (const auto& stage : manual.m_pArrBreachSkills)
    if (stage.ustSkillID != 0 && stage.ustUnlockBreach <= skill.ustBreach) id = stage.ustSkillID;
  return id;
}

// One step up. The tenth one leads into the next stage.
static void Raise(const CMartialCheatsPair& manual, TESKHeroSkillData& skill) {
  if (!skill.IsAdvancedMax()) {
    skill.ustAdvanced++;
  } else if (!skill.IsBreachMax()) {
    skill.ustBreach++;
    skill.ustAdvanced = 1;
    skill.ustSkillID = SkillAt(manual, skill);
  }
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

// A breakthrough is paid for, or it takes its time.
static void Practise(SamplePlayer& player, int64_t onlyId, uint16_t manualId, bool takesTime) {
  const auto [hero, manual, skill] = FindLearned(player, onlyId, manualId);
  if (!skill) return;
  if (takesTime) {
    if (!skill->IsAdvancedMax() || hero->ustBreachMiJiID != 0) return SendSkills(player, *hero);
    hero->ustBreachMiJiID = manualId;
    hero->lnBreachStartTime = ServerNow();
    return SendBreakthrough(player, *hero);
  }
  if (!PayStep(player, *skill, manual->m_nSkillQuality)) return SendSkills(player, *hero);
  Raise(*manual, *skill);
  SendChange(player, *hero);
}

// It is over when its time has passed, or when the player hurries it.
static void CheckBreakthrough(SamplePlayer& player, int64_t onlyId, bool hurries) {
  TESKHeroInfo* hero = HeroOf(player, onlyId);
  if (!hero) return;
  if (hero->ustBreachMiJiID == 0) return SendBreakthrough(player, *hero);
  const auto [who, manual, skill] = FindLearned(player, onlyId, hero->ustBreachMiJiID);
  if (!skill) return;
  const auto* row = CSkill_TuPo_wzTable::GetSkill_TuPo_wzPair(skill->NowBaseLevel() + 1);
  const int32_t seconds = row ? row->GetMijiBreachTime(manual->m_nSkillQuality) : 0;
  if (!hurries && ServerNow() < hero->lnBreachStartTime + seconds) return SendBreakthrough(player, *hero);
  Raise(*manual, *skill);
  EndBreakthrough(player, *hero);
  SendChange(player, *hero);
}

static void CheckBreakthroughs(SamplePlayer& player, const Msg_C_S_Req_Tesk_Skill_AutoBreachTime& request) {
  for (const int64_t hero : request.dwOnlyHeroID)
    if (hero != 0) CheckBreakthrough(player, hero, false);
}

// Refining costs copies of the manual, or of another one, and puts a stronger skill in the place of the old one.
static void Refine(SamplePlayer& player, const Msg_C_S_Req_Tesk_Hero_Miji_Upgrade& request) {
  const auto [hero, manual, skill] = FindLearned(player, request.dwOnlyHeroID, request.ustMijiID);
  if (!skill) return;
  const uint16_t next = skill->ustSkillLevel; // counted from 0
  const auto* price = CMartialCheats_UpgradeTable::GetMartialCheats_UpgradePair(next);
  if (!price || !manual->GetMijiUpgradeSkillCfgByJingYanLevel(next, skill->ustBreach) ||
      !PayThing(player, PaidWith(*manual).m_nItemId, price->CmeValue(manual->m_nSkillQuality)))
    return SendSkills(player, *hero);
  skill->ustSkillLevel++;
  skill->ustSkillID = SkillAt(*manual, *skill);
  SendChange(player, *hero);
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
