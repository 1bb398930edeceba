// The rules of skills and manuals that several screens share: what a hero may learn, what a skill gives him at his
// level, which of his skills a list shows.
#pragma once
#include "game/features/heroes/hero.h"

namespace orvane {

struct CItemSkill;
struct CMartialCheatsPair;

class WZ_SkillTool {
public:
  using Manuals = std::vector<const CMartialCheatsPair*>;
  using Skills = std::vector<TESKHeroSkillData>;
  static constexpr int32_t c_anyUse = -1; // of the kinds of use of a skill

  static bool IsItMaxMijiLevel(int32_t level) { return level >= 100; }

  // Manuals. The activated ones belong to the account, not to a hero.
  static const CMartialCheatsPair* GetMijiCfgBySkill(int32_t skillId);
  static TESKHeroSkillData GetHeroMijiSkill_byMijiID(const CHero& hero, int32_t mijiId); // empty for none
  static bool Miji_IsActivated(int32_t mijiId);
  static bool CanActivatedMiji(const CMartialCheatsPair& manual);
  static bool CanLearnMijiSkill(const CMartialCheatsPair& manual, const CHero& hero, bool isShared);
  // The four sides of that: the player has the manual, the hero may learn from it at all, he has a free place for such
  // a skill, he is good enough and does not know it yet.
  static bool HasManual(const CMartialCheatsPair& manual, bool isShared);
  static bool IsOpenTo(const CMartialCheatsPair& manual, const CHero& hero);
  static bool HasRoomFor(const CHero& hero, int32_t skillClass);
  static bool IsReadyFor(const CMartialCheatsPair& manual, const CHero& hero);

  // How many skills of a class a hero has room for.
  static int32_t GetTeskWuxueUnlockSlots(const CHero& hero, int32_t skillClass, bool withFateStones = true);
  static uint16_t GetTeskWuxueUnlockSlotsNeedXiuWei(uint16_t slots);

  // What the attribute entry of a skill gives at the hero's level, and at the next one.
  static int32_t GetMijiArrValue(const TESKHeroSkillData& skill, const CItemSkill& row, int32_t entry);
  static int32_t GetMijiArrValue_NextPinjie(const TESKHeroSkillData& skill, const CItemSkill& row, int32_t entry);

  // The hero's skills in the order of their places: of a class (1 to 3, any other for all) or of a kind of manual (0 to
  // 6, any other for all).
  static Skills FilterShowSkills(int32_t skillClass, const CHero& hero, int32_t use = c_anyUse);
  static Skills FilterShowSkillsByChildType(int32_t childType, const CHero& hero, int32_t use = c_anyUse);
  static Manuals FilterCanLearnMijis(int32_t skillClass, const CHero& hero); // activated, and he lacks them
  static Manuals FilterAllMijisExcludeExclusive(int32_t skillClass, const CHero& hero);

  // Cultivation makes the attributes of a skill stronger.
  static int32_t GetFightLV2Arrt_XiuweiSkillClass(int32_t fightType);
  static float GetWuxue_XiuweiAdd(const CHero& hero, int32_t skillClass, uint16_t index);
  static int32_t GetXiuWeiAddOfSkillArrt(const CHero& hero, int32_t fightType, int32_t value, uint16_t index);

  // What the player has of a thing that skills cost; 0 of all others.
  static constexpr int32_t emConsumBindItemID_Sliver = 2, emConsumeBindItemID_Qianneng = 4;
  static constexpr int32_t emCussumeBindItemID_Shiquandabuwan = 5892;
  static int64_t GetCmeCurrencyBalance(int32_t id);
  static std::string GetCmeCurrencyBalanceToString(int32_t id);
};

} // namespace orvane
