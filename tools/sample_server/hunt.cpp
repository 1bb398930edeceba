#include "tools/sample_server/hunt.h"

#include "game/tables/spawn_point_table.h"
#include "net/messages/combat.h"
#include "net/messages/combat_requests.h"
#include "net/messages/sight.h"
#include "net/messages/world.h"
#include "net/pos_change_package.h"
#include "tools/sample_server/sample_player.h"
#include "tools/sample_server/strangers.h"

#include <utility>

namespace orvane {

static const int16_t kWolf = 900, kWolfRow = 1002; // its creature, and its row of the monsters
static const int32_t kWolfHealth = 140;

namespace {
struct Hunt {
  Vector2 den; // where the wolf lives
  int beats = 0;
  int32_t health = 0;
  bool isMet = false;  // the player has met it, and thinks about it
  Vector2 metAt;       // where he stood then
  bool isOver = false; // he has decided
};
} // namespace

static void ShowWolf(SamplePlayer& player, bool isBorn) {
  Hunt& hunt = player.Passing<Hunt>();
  if (hunt.isOver) return;
  hunt.health = kWolfHealth;
  MsgNPCEnterMySight wolf;
  wolf.m_sMsgHead.SetID(kWolf);
  wolf.m_npcSight = {.fX = hunt.den.x,
                     .fY = hunt.den.y,
                     .vDir = {0, 120, 0},
                     .stModelID = kWolfRow,
                     .stCharType = 4,
                     .fMoveRate = 3,
                     .stLevel = 3};
  wolf.m_npcSight1.nHp = wolf.m_npcSight1.nHpMax = kWolfHealth;
  wolf.m_npcSight1.bBornStatus = isBorn;
  player.Send(wolf);
}

static void Run(SamplePlayer& player, Vector2 from, Vector2 to) {
  const auto ground = [](Vector2 place) { return Vector3{place.x * 1000, place.y * 1000, 0}; }; // in thousandths
  MsgPosChange move;
  move.nCharNum = 1;
  move.szBuff.resize(27); // a head of 3 bytes, and two places
  WireWriter writer(move.szBuff.data(), static_cast<int>(move.szBuff.size()));
  writer(kWolf, static_cast<uint8_t>(CPosChangePackage::PACK_MSG_UNPLAYERMOVINGTOPOS), ground(from), ground(to));
  player.Send(move);
}

static void Strike(SamplePlayer& player, int16_t attacker, uint16_t skill, uint16_t level) {
  constexpr int32_t kStrength = 50;
  Hunt& hunt = player.Passing<Hunt>();
  const int32_t damage = std::min(kStrength, hunt.health);
  if (damage <= 0) return; // it is dead
  hunt.health -= damage;
  MsgSeeAttack3 attack;
  attack.m_sMsgHead.SetID(attacker);
  attack.ustSkillID = skill;
  attack.ustSkillLevel = level;
  attack.bIsCharTarget = 1;
  attack.target.x = kWolf;
  attack.stResultNum = 1;
  attack.results.push_back(
      {.stTargetWho = kWolf, .stAttackerWho = attacker, .stTagNum = damage, .nTagHp = hunt.health, .nSrcHp = 500});
  player.Send(attack);
}

// By the player's hero, in a battle of its own: nobody here sees him strike.
static void Kill(SamplePlayer& player) {
  const int32_t health = std::exchange(player.Passing<Hunt>().health, 0);
  if (health <= 0) return;
  MsgSeeDamage death;
  death.stResultNum = 1;
  death.results.push_back({.stTargetWho = kWolf, .stAttackerWho = SamplePlayer::kCreature, .stTagNum = health});
  player.Send(death);
}

void HearBlow(SamplePlayer& player, const MsgQueryAttack2& blow) {
  if (blow.bCharTarget && blow.stWho == kWolf)
    Strike(player, SamplePlayer::kCreature, static_cast<uint16_t>(blow.stSkill),
           static_cast<uint16_t>(blow.stSkillLevel));
}

static const CSceneMapPointPair* LoneWolf() { return CSceneMapPointTable::GetSceneMapPointPair(15); }

const CSceneMapPointPair* MeetHunted(SamplePlayer& player, int32_t element) {
  constexpr int32_t kNoPoint = -1;
  Hunt& hunt = player.Passing<Hunt>();
  hunt.isMet = element == kNoPoint;
  hunt.metAt = player.HerosPlace();
  return hunt.isMet ? LoneWolf() : nullptr;
}

void EndHunt(SamplePlayer& player, const CSceneMapPointPair* met, bool won) {
  if (!met || met != LoneWolf()) return;
  Hunt& hunt = player.Passing<Hunt>();
  hunt.isMet = false;
  hunt.isOver = true;
  if (won) return Kill(player);
  hunt.health = 0;
  MsgExitMySight gone;
  gone.m_sMsgHead.SetID(kWolf);
  player.Send(gone);
}

void BeginHunt(SamplePlayer& player, Vector2 place) {
  player.Passing<Hunt>() = {.den = place};
  ShowWolf(player, false);
}

void GoOnHunting(SamplePlayer& player) {
  constexpr float kFarAway = 2;
  Hunt& hunt = player.Passing<Hunt>();
  if ((player.HerosPlace() - hunt.metAt).Length() > kFarAway) hunt.isMet = false; // he has gone without a word
  if (hunt.isMet) return; // it neither runs from a fight that is being offered, nor dies meanwhile
  const Vector2 far = hunt.den + Vector2{3.2f, 0}, beside = hunt.den + Vector2{1.2f, 0};
  switch (hunt.beats++ % 12) {
  case 0: return Run(player, hunt.den, far);
  case 2: return Run(player, far, hunt.den);
  case 4: return SendStranger(player, kHunter, beside);
  case 6:
  case 7:
  case 8: return Strike(player, kHunter, 1001, 1);
  case 9: return SendStranger(player, kHunter, beside + Vector2{3, 0});
  case 11: return ShowWolf(player, true); // another one
  default: return;
  }
}

} // namespace orvane
