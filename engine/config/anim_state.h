// The animation states of creatures: number, the setting that holds the name, and the name.
#pragma once
#include <cstdint>
#include <string>

// In the order in which names are looked up.
#define ORVANE_ANIM_STATES(STATE)                                                                                      \
  STATE(0, eAnimStateType_Born, s_strBorn, "born")                                                                     \
  STATE(1, eAnimStateType_Stand, s_strStand, "stand")                                                                  \
  STATE(2, eAnimStateType_StandBy, s_strIdle, "standby")                                                               \
  STATE(3, eAnimStateType_SpecialStand, s_strSpecialStand, "SpecialStand")                                             \
  STATE(4, eAnimStateType_Move, s_strRun, "move")                                                                      \
  STATE(5, eAnimStateType_Warn, s_strHoldRun, "warn")                                                                  \
  STATE(6, eAnimStateType_Dodge, s_strDodge, "dodge")                                                                  \
  STATE(7, eAnimStateType_Die, s_strDie, "die")                                                                        \
  STATE(8, eAnimStateType_SwordStart, s_strWeaponStart, "start")                                                       \
  STATE(9, eAnimStateType_SwordEnd, s_strWeaponSwarn, "end")                                                           \
  STATE(10, eAnimStateType_Battling, s_strHoldStand, "attackby")                                                       \
  STATE(11, eAnimStateType_Striked, s_strStrike, "attacked")                                                           \
  STATE(12, eAnimStateType_Up, s_strRelive, "up")                                                                      \
  STATE(13, eAnimStateType_Sit, s_strSit, "sit")                                                                       \
  STATE(14, eAnimStateType_Down, s_strDown, "down")                                                                    \
  STATE(15, eAnimStateType_Roll, g_strRoll, "roll")                                                                    \
  STATE(16, eAnimStateType_Assault, g_strAssault, "assault")                                                           \
  STATE(17, eAnimStateType_Attack1, g_strAttack01, "attack01")                                                         \
  STATE(18, eAnimStateType_Attack2, g_strAttack02, "attack02")                                                         \
  STATE(19, eAnimStateType_Attack3, g_strAttack03, "attack03")                                                         \
  STATE(30, eAnimStateType_Skill, g_strSkill, "skill")                                                                 \
  STATE(20, eAnimStateType_Skill1, g_strSkill01, "skill01")                                                            \
  STATE(21, eAnimStateType_Skill2, g_strSkill02, "skill02")                                                            \
  STATE(22, eAnimStateType_Skill3, g_strSkill03, "skill03")                                                            \
  STATE(23, eAnimStateType_Skill4, g_strSkill04, "skill04")                                                            \
  STATE(24, eAnimStateType_Skill5, g_strSkill05, "skill05")                                                            \
  STATE(25, eAnimStateType_Skill6, g_strSkill06, "skill06")                                                            \
  STATE(26, eAnimStateType_Skill7, g_strSkill07, "skill07")                                                            \
  STATE(27, eAnimStateType_Skill8, g_strSkill08, "skill08")                                                            \
  STATE(28, eAnimStateType_Skill9, g_strSkill09, "skill09")                                                            \
  STATE(29, eAnimStateType_Skill10, g_strSkill10, "skill10")                                                           \
  STATE(35, eAnimStateType_SuperSkill, g_strSuperSkill, "superskill")                                                  \
  STATE(31, eAnimStateType_Stun, g_strStun, "stun")                                                                    \
  STATE(32, eAnimStateType_Attack, g_strAttack, "attack")                                                              \
  STATE(33, eAnimStateType_HitAway, g_strHitAway, "hitaway")                                                           \
  STATE(34, eAnimStateType_HitFly, g_strHitFly, "hitfly")

namespace orvane {

// Gives each animation state its number, taken from the one list above, so that numbers, setting
// names and state names cannot drift apart. Whoever needs the list defines STATE for its own
// purpose, expands the list and undefines it again. The rows stand in look-up order, which is not
// the order of the numbers: 30 comes before 20, and 35 before 31. The numbers 0 to 35 are each
// used once, and eAnimStateType_Max is one more than the highest.
enum eAnimStateType : int32_t {
// Takes the first two columns and drops the others: the row of "stand" becomes
// eAnimStateType_Stand = 1, with its comma, so that eAnimStateType_Max can follow the last row. As
// every number is written out, moving a row changes the look-up order but no value. A new state
// needs a free number, and eAnimStateType_Max must stay above it.
#define STATE(number, enumerator, setting, name) enumerator = number,
  ORVANE_ANIM_STATES(STATE)
#undef STATE
      eAnimStateType_Max = 36
};

// Ties a state's number to its full name and the hash by which it is found. A default object has
// type eAnimStateType_Born, which is also a real state with number 0, so the type alone does not
// tell whether the object was filled; the empty name does.
struct stAnimStateInfo {
  eAnimStateType type = eAnimStateType_Born;
  std::string m_strFullStateName; // with its layer, like "Base Layer.stand"
  // Stays 0 until it is set. AnimatorHasID holds hashes of the same int32_t type, made by NameHash
  // from full names with their layer, such as "Base Layer.stand"; the hash of the bare "stand"
  // would be one of another text.
  int32_t m_iStateHashID = 0;
};

} // namespace orvane
