// How the local hero uses his skills. One cast runs, and one more may wait for its end:
//
//   GameSkillMgr::CastSkill   he may use it: it is the present cast, or the next
//   StateID_BattleIng         there the present one begins, and the server hears of it
//   StateID_Attack            its motion and hits; behind them the next one follows
#pragma once
#include "game/world/hero/game_skill_mgr.h"
#include "game/world/hero/skill_bag.h"

#include <memory>
#include <vector>

namespace orvane {

struct SCharSkills;

class HeroSkills {
public:
  static constexpr uint32_t kNone = 0xFFFF;

  explicit HeroSkills(HeroBody& hero) : m_hero(hero) {}
  void TakeRecord(const SCharSkills& record); // what the server keeps of them, in the place of those known before

  // --- What he can do ---
  std::vector<uint32_t> m_lstMainRoleActiveSkills; // in the order of their slots
  std::vector<uint32_t> GetActiveSkillsUnLock() const;
  bool IsActive(uint32_t skill) const;
  bool IsNormalAttack(uint32_t skill) const;         // of his profession; in another shape all are
  uint32_t NextNormalAttack(uint32_t current) const; // of his profession; 0 for none
  uint32_t GetUltraSkill() const;                    // of his profession; 0 in another shape
  bool UpdateSkillAvailable() const;                 // no other skill is in the way
  bool CurSkillCanOpertor(uint32_t skill) const;

  // --- Orders ---
  bool TryUseSkill(uint32_t skill); // at once; a normal attack gives way
  void SetNormalAttackParam(bool bCheckAssaultSkill);
  bool SkillCanCast(SkillCastInfo cast, const GameSkillMgr::Skills& skills);
  bool IsLockedAttack() const;
  bool HasNext() const { return m_NextSkillCastInfo != nullptr; }
  uint32_t m_uWantToUseSkillID = kNone; // he is on his way to use it

  // --- What his states say ---
  void DoBattle();                            // the present cast begins
  void GoOn(float fTime);                     // a blow of its row has hit, and the next one follows
  void RestoreBattling();                     // it is over
  void ClearMasterCastSkill(bool bMustClear); // else one that is still seen stays

  CSkillBag m_SkillBag;

private:
  void PushSkill(SkillCastInfo cast);
  void InterruptNormalSkill();
  void SendSkill(uint32_t skill, uint32_t level);

  HeroBody& m_hero;
  std::shared_ptr<SkillCastInfo> m_NextSkillCastInfo;
  uint32_t uLastSkillID = 0;
};

} // namespace orvane
