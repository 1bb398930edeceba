// NPCs and the markers over their heads.
#include "game/data/npc_info_mgr.h"

#include "game/slots/hero_view.h"
#include "game/slots/quest_facts.h"
#include "game/tables/task_tables.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

// Decides which marker an NPC shows and which quest he can hand out in a talk. Both answers
// compare his related quests with the hero's records and the quest facts. UpdateNpcTipsType first
// drops the done quests and then stores the marker in the NPC, while GetNpcNextQuest changes
// nothing. Without a hero no quest is dropped or offered.
CNpcInfoMgr& CNpcInfoMgr::Instance() { return SingleInstance<CNpcInfoMgr>(); }

// Ids travel with 16 bits.
static auto HasId(int32_t npcId) {
  // The number is cut to 16 bits before the comparison, so 65537 finds the NPC with id 1.
  return [id = static_cast<int16_t>(npcId)](const SNpcInfo& npc) { return npc.stNpcId == id; };
}

SNpcInfo* CNpcInfoMgr::FindNpcInfo(int32_t npcId) {
  const auto found = std::ranges::find_if(m_vectorNpcInfo, HasId(npcId));
  return found == m_vectorNpcInfo.end() ? nullptr : &*found;
}

bool CNpcInfoMgr::CleaNpcInfo(int32_t npcId) {
  const auto found = std::ranges::find_if(m_vectorNpcInfo, HasId(npcId));
  if (found == m_vectorNpcInfo.end()) return false;
  // Removes the first match only. As AddData accepts doubles, another NPC with this id may be
  // found afterwards.
  m_vectorNpcInfo.erase(found);
  return true;
}

void CNpcInfoMgr::SetNpcTaskState(int32_t npcId, int32_t tip) {
  if (SNpcInfo* npc = FindNpcInfo(npcId)) npc->nNpcTip = tip;
}

static void ForgetDoneQuests(SNpcInfo& npc) {
  const HeroView* hero = HeroView::Get();
  std::erase_if(npc.vectorRelateQuestInfo, [&](const SQuestInfo& quest) {
    // Without a hero or a record nothing says that the quest is done, so it stays.
    const auto record = hero ? hero->FindQuestInfoById(quest.nQuestId) : std::nullopt;
    return record && record->chState == QuestFacts::c_done;
  });
}

void CNpcInfoMgr::CheckDelDoneQuest(int32_t npcId) {
  if (SNpcInfo* npc = FindNpcInfo(npcId)) ForgetDoneQuests(*npc);
}

static bool HasVariable(const HeroView& hero, const QuestFacts& quest) {
  // A variable or a wanted value of 0 or less means that there is no such condition.
  return quest.sCharVar <= 0 || quest.sCharVarValue <= 0 || hero.GetCharVar(quest.sCharVar) == quest.sCharVarValue;
}

bool IsOpenTo(const HeroView& hero, const QuestFacts& quest) {
  for (int16_t before : quest.sQuest) {
    // -1 is an empty place. Every other quest listed must be done, and one without a record counts
    // as not done.
    if (before == -1) continue;
    const auto record = hero.FindQuestInfoById(before);
    if (!record || record->chState != QuestFacts::c_done) return false;
  }
  // 255 admits every profession.
  return HasVariable(hero, quest) && (quest.byProfession == 255 || quest.byProfession == hero.GetProfession());
}

static bool IsOffered(const HeroView& hero, const QuestFacts& quest) {
  const int32_t level = hero.GetLevel();
  // Both limits are included. Within them byPlayerLevel separates now from later: with limits 10
  // to 20 and byPlayerLevel 15, a hero of level 12 sees the marker for later, one of level 15 that
  // for now.
  return IsOpenTo(hero, quest) && level >= quest.byPlayerLevelMin && level <= quest.byPlayerLevelMax;
}

static eNPCTipsType TipOf(const SNpcInfo& npc, const HeroView& hero) {
  bool canAccept = false, later = false, inProgress = false;
  for (const SQuestInfo& related : npc.vectorRelateQuestInfo) {
    const QuestFacts* quest = QuestFacts::Find(related.nQuestId);
    const auto record = quest ? hero.FindQuestInfoById(related.nQuestId) : std::nullopt;
    // The NPC has a part in the quest only in the state listed for him. A quest without facts has
    // no record here either, so the pointer can be used below.
    if (!record || record->chState != related.chState) continue;
    if (record->chState != 0) {
      // Ranks above all other markers, so the search can end. The others need the whole list:
      // acceptable first, then in progress, then later.
      if (record->bDone) return eNpcTips_QuestDone;
      inProgress = true;
    } else if (IsOffered(hero, *quest)) {
      (hero.GetLevel() >= quest->byPlayerLevel ? canAccept : later) = true;
    }
  }
  if (canAccept) return eNpcTips_HaveQuest;
  if (inProgress) return eNpcTips_QuestNotDone;
  return later ? eNpcTips_HaveQuestNotNow : eNpcTips_None;
}

int32_t CNpcInfoMgr::UpdateNpcTipsType(int32_t npcId) {
  SNpcInfo* npc = FindNpcInfo(npcId);
  if (!npc) return eNpcTips_None;
  ForgetDoneQuests(*npc);
  const HeroView* hero = HeroView::Get();
  return npc->nNpcTip = hero ? TipOf(*npc, *hero) : eNpcTips_None;
}

// For a talk, the first quest before that says anything decides. One that was dropped does not.
static bool FollowsOnOthers(const HeroView& hero, const QuestFacts& quest) {
  for (int16_t before : quest.sQuest) {
    const auto record = before == -1 ? std::nullopt : hero.FindQuestInfoById(before);
    // Quests without a record are passed over. If the first has none, the second is done and the
    // third is in progress, the second decides and the answer is true, where IsOpenTo would
    // refuse.
    if (record && record->chState != -2) return record->chState == QuestFacts::c_done;
  }
  return true;
}

std::optional<int32_t> CNpcInfoMgr::GetNpcNextQuest(int32_t npcId) {
  const SNpcInfo* npc = FindNpcInfo(npcId);
  const HeroView* hero = HeroView::Get();
  if (!npc || !hero) return {};
  // The first match in the NPC's order wins. The conditions differ from those of the marker: the
  // quest must be a talk, and neither profession nor the level limits are looked at, only
  // byPlayerLevel.
  for (const SQuestInfo& related : npc->vectorRelateQuestInfo) {
    const auto record = hero->FindQuestInfoById(related.nQuestId);
    const QuestFacts* quest = QuestFacts::Find(related.nQuestId);
    const CTaskHelpPair* help = CTaskHelpTable::GetTaskHelpById(related.nQuestId);
    if (record && record->chState == 0 && quest && help && help->IsTalk() && FollowsOnOthers(*hero, *quest) &&
        HasVariable(*hero, *quest) && hero->GetLevel() >= quest->byPlayerLevel)
      return related.nQuestId;
  }
  return {};
}

} // namespace orvane
