// Asked for every hero whenever anything changes, so the answers are kept until something changes that they depend on.
#include "game/features/heroes/learnable.h"

#include "game/core/tesk_module_cfg_mgr.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/heroes/skill_rules.h"
#include "game/slots/bag_slots.h"
#include "game/tables/manual_table.h"
#include "game/world/main_role_player.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <array>
#include <optional>
#include <unordered_map>
#include <unordered_set>

namespace orvane {

namespace {

constexpr int32_t kClasses[] = {eWzSKillClass_WaiGong, eWzSkillClass_NeiGong, eWzSkillClass_QingGong};

// All that a hero himself brings to the question.
struct Standing {
  uint16_t id = 0;
  std::array<uint16_t, eCI_SkillCountMax> skills{};
  std::array<int32_t, enumBase_Max> attributes{};
  std::array<uint16_t, eProficient_Max> schools{};
  std::array<uint16_t, eWZ_MingGeMax * 2> stones{};

  explicit Standing(const CHero& hero);
  bool operator==(const Standing&) const = default;
};

class Learnable {
public:
  static Learnable& Get() { return SingleInstance<Learnable>(); }
  bool Ask(int32_t skillClass, const CHero& hero);

private:
  void CheckManuals();

  // What the player has; the manuals that follow from it, by class
  std::vector<uint16_t> m_bag;
  std::vector<uint8_t> m_activated;
  bool m_isShared = false;
  std::array<std::vector<int32_t>, std::size(kClasses)> m_manuals;

  struct Answers {
    Standing standing;
    std::array<std::optional<bool>, std::size(kClasses)> canLearn;
  };
  std::unordered_map<int64_t, Answers> m_heroes;
};

} // namespace

Standing::Standing(const CHero& hero) : id(hero.HeroID()) {
  const TESKHeroInfo& info = hero.m_HeroInfo;
  std::ranges::transform(info.vCharSkill, skills.begin(), &TESKHeroSkillData::ustSkillID);
  for (int32_t i = 0; i < enumBase_Max; i++) attributes[static_cast<size_t>(i)] = hero.GetBaseAttribute(i);
  for (int32_t i = 0; i < eProficient_Max; i++) schools[static_cast<size_t>(i)] = info.GetKungFunRepairAll(i);
  for (size_t i = 0; i < info.sMingGe.size(); i++) {
    stones[2 * i] = info.sMingGe[i].ustMingGeID;
    stones[2 * i + 1] = info.sMingGe[i].ustLevel;
  }
}

void Learnable::CheckManuals() {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  const bool isShared = TeskModuleCfgMgr::GetInstance().MijiUnlockShare();
  static const std::vector<uint16_t> none;
  const std::vector<uint16_t>* items = BagSlots::Get().items();
  const std::vector<uint16_t>& bag = items ? *items : none;
  const auto isActivated = [&] {
    return player && std::ranges::equal(m_activated, player->m_values.Features().cMartialCheats);
  };
  if (isShared == m_isShared && isActivated() && bag == m_bag) return;
  m_isShared = isShared;
  m_bag = bag;
  m_activated.clear();
  if (player) std::ranges::copy(player->m_values.Features().cMartialCheats, std::back_inserter(m_activated));
  m_heroes.clear();

  const std::unordered_set<int32_t> held(bag.begin(), bag.end());
  for (size_t i = 0; i < std::size(kClasses); i++) {
    m_manuals[i].clear();
    for (const CMartialCheatsPair* manual : CMartialCheatsTable::GetMijiByType(kClasses[i]))
      if ((isShared || held.contains(manual->m_nItemId)) && WZ_SkillTool::HasManual(*manual, isShared))
        m_manuals[i].push_back(manual->m_nMijiId);
  }
}

bool Learnable::Ask(int32_t skillClass, const CHero& hero) {
  const auto index = static_cast<size_t>(std::ranges::find(kClasses, skillClass) - std::begin(kClasses));
  if (index >= std::size(kClasses)) return false;
  CheckManuals();
  const Standing now(hero);
  Answers& answers = m_heroes.try_emplace(hero.OnlyID(), Answers{now, {}}).first->second;
  if (answers.standing != now) answers = {now, {}};
  std::optional<bool>& answer = answers.canLearn[index];
  if (!answer)
    answer = WZ_SkillTool::HasRoomFor(hero, skillClass) && std::ranges::any_of(m_manuals[index], [&](int32_t id) {
               const CMartialCheatsPair* manual = CMartialCheatsTable::GetMartialCheatsPair(id);
               return manual && WZ_SkillTool::IsOpenTo(*manual, hero) && WZ_SkillTool::IsReadyFor(*manual, hero);
             });
  return *answer;
}

bool CanLearnSkill(int32_t skillClass, const CHero& hero) { return Learnable::Get().Ask(skillClass, hero); }

bool CanLearnSkill_AnySkillClass(const CHero& hero) {
  return std::ranges::any_of(kClasses, [&](int32_t skillClass) { return CanLearnSkill(skillClass, hero); });
}

bool CanLearnAnySkill() {
  return std::ranges::any_of(GameHeroMgr::GetInstance().GetHeroList(),
                             [](const CHero* hero) { return CanLearnSkill_AnySkillClass(*hero); });
}

} // namespace orvane
