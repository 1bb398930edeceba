// Battles: whom the hero meets, and how they end. Everybody strikes in the order of his speed until one side lies.
#include "game/data/equip_values.h"
#include "game/data/system_common.h"
#include "game/features/heroes/skill_rules.h"
#include "game/features/weapons/weapon_data.h"
#include "game/tables/creature_tables.h"
#include "game/tables/map_point_tables.h"
#include "game/tables/spawn_point_table.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/combat_requests.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/time_and_old_shops.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "platform/random.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/hunt.h"
#include "tools/sample_server/map_elements.h"
#include "tools/sample_server/quest_monsters.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/sample_mail.h"
#include "tools/sample_server/tell.h"
#include "tools/sample_server/tower_climb.h"

#include <algorithm>
#include <utility>

namespace orvane {

namespace {

struct Fighter {
  int64_t id = 0;
  bool own = false;
  int32_t hp = 0, attack = 0, defence = 0, speed = 0;
  uint16_t skill = 1000; // its own; the plain one comes in between
  int32_t heals = 0;     // what he can give back to a friend
  int32_t whole = hp;    // with how much he came
  bool Stands() const { return hp > 0; }
};

// What the client may ask for, also when the next battle has begun meanwhile.
struct Result {
  int64_t key = 0;
  int32_t exp = 0, money = 0, potential = 0;
  int32_t point = 0;                                    // whose monsters drop something; 0: nobody's
  std::vector<std::pair<int32_t, int64_t>> things = {}; // that the battle's mode gives
  WIRE(key, exp, money, potential, point, things)
};

struct Spoils {
  std::vector<Result> results;
  std::vector<int64_t> sentAfter; // their keys: the client may still ask for them
  static constexpr std::string_view kKeptAs = "spoils";
  WIRE(results, sentAfter)
};

// The one that is under way.
struct Battle {
  const CSceneMapPointPair* point = nullptr;
  std::vector<const CMonsterPair*> monsters; // by their places
  int64_t lastId = 500000;                   // that a monster got
  int64_t end = 0;                           // server time
};

} // namespace

static constexpr size_t kSide = 5;
static constexpr int32_t kChief = 12; // a point of monsters who beat him, and quickly

// Who stands there, on generated maps where the client has put him.
static const CMonsterPair* MonsterAt(SamplePlayer& player, int32_t map, int32_t element) {
  const auto find = [](int32_t type, int32_t monster) {
    const bool isMonster = type == eMatchType_Monster || type == eMatchType_BOSS;
    return isMonster ? CMonsterTable::GetMonsterPair(monster) : nullptr;
  };
  if (const TESK_SceneItemPoint* point = FindElement(player, map, element)) return find(point->m_type, point->m_iID);
  const CMapPointPair* place = CMapPointTable::GetMapPointPair(element);
  if (!place || place->m_nSceneID != map) return nullptr;
  return find(CMapPointTable::GetMatchType(place->m_strMatchType), place->m_nNpcID);
}

static constexpr int32_t kPatrol = 11;

static int32_t FollowersOf(const CMonsterPair* leader) {
  constexpr int32_t kWolfKing = 1011, kPack = 17;
  constexpr int32_t kStrong = 31; // a level
  if (leader && leader->m_nMonsterID == kWolfKing) return kPack;
  return leader && leader->m_nLevel >= kStrong ? kChief : kPatrol;
}

// Whom he sees on the map leads the others: his like, a patrol if he is weak, or, if he is stronger, those whom the
// hero may come to regret.
static void Meet(SamplePlayer& player, int32_t map, int32_t element) {
  constexpr int32_t kGrown = 20; // a level
  const CMonsterPair* leader = MonsterAt(player, map, element);
  Battle& battle = player.Passing<Battle>();
  battle.point = FindQuestMonster(player, map, element);
  if (!battle.point) battle.point = FindTowerMonsters(player, map, element);
  if (!battle.point) battle.point = MeetHunted(player, element);
  if (!battle.point) battle.point = CSceneMapPointTable::GetSceneMapPointPair(FollowersOf(leader));
  battle.monsters.clear();
  if (!battle.point) return;
  for (const auto& pick : battle.point->m_lstMonsterID)
    for (int32_t i = 0; i < pick.Count && battle.monsters.size() < kSide; i++)
      if (const CMonsterPair* monster = CMonsterTable::GetMonsterPair(pick.ID)) battle.monsters.push_back(monster);
  if (!leader || battle.monsters.empty()) return;
  const bool isAmongHisLike = battle.point->m_nID == kPatrol && leader->m_nLevel >= kGrown;
  std::fill_n(battle.monsters.begin(), isAmongHisLike ? battle.monsters.size() : 1, leader);
}

static void AnswerEncounter(SamplePlayer& player, const Msg_C_S_Req_Tesk_FightFront& request) {
  Battle& battle = player.Passing<Battle>();
  if (request.bEscape) {
    if (!battle.monsters.empty()) EndHunt(player, battle.point, false);
    return battle.monsters.clear();
  }
  Meet(player, request.nMapID, request.nElementID);
  if (battle.monsters.empty()) return player.Refuse("nobody is there");
  Msg_S_C_Ack_Tesk_FightFront front;
  for (size_t i = 0; i < battle.monsters.size(); i++) front.nMonster[i] = battle.monsters[i]->m_nMonsterID;
  front.nMainMonsterID = front.nMonster[0];
  front.nMonsterHardLv = battle.point->m_nID;
  front.nElementID = request.nElementID;
  player.Send(front);
}

// --- The fight ---

// He strikes with his first skill for battle.
static Fighter OfHero(const TESKHeroInfo& info) {
  constexpr int32_t kForBattle = 0;
  const CHero hero(info);
  const auto skills = WZ_SkillTool::FilterShowSkills(eWzSkillClass_None, hero, kForBattle);
  FightingHeroDataLV2 values = info.m_FightLV2;
  const int32_t inner = values.sNeiLi.GetFinalVal();
  Fighter fighter{hero.OnlyID(),
                  true,
                  hero.GetFightAttribute(eFightingLV2_sHPMax),
                  hero.GetFightAttribute(eFightingLV2_sAttack),
                  hero.GetFightAttribute(eFightingLV2_sDef),
                  hero.GetFightAttribute(eFightingLV2_sSpeed)};
  if (!skills.empty()) fighter.skill = skills.front().ustSkillID;
  if (inner >= 2 * values.sBiLi.GetFinalVal()) fighter.heals = inner * 8;
  return fighter;
}

static Fighter OfMonster(const CMonsterPair& monster, int64_t id) {
  constexpr uint16_t kBeastAttack = 1001;
  return {id,
          false,
          monster.m_nHp,
          60 + monster.m_nLevel * monster.m_nLevel / 5,
          monster.m_nLevel * 3,
          20 + monster.m_nLevel,
          monster.iSkillID[1] ? static_cast<uint16_t>(monster.iSkillID[1]) : kBeastAttack};
}

static std::vector<Fighter> OfTeam(SamplePlayer& player, const HeroLives& team) {
  std::vector<Fighter> fighters;
  for (const auto& [id, life] : team)
    if (const TESKHeroInfo* hero = life > 0 ? HeroOf(player, id) : nullptr)
      fighters.emplace_back(OfHero(*hero)).hp = life;
  return fighters;
}

static std::vector<Fighter> OfLineUp(SamplePlayer& player) {
  std::vector<Fighter> fighters;
  for (const TESKHeroInfo& hero : HeroesInLineUp(player)) fighters.push_back(OfHero(hero));
  return fighters;
}

// The player's heroes, strengthened by all his divine weapons: they share what these give.
static std::vector<Fighter> OwnSide(SamplePlayer& player, const HeroLives* team = nullptr) {
  constexpr auto kShares = static_cast<int32_t>(kSide);
  std::vector<Fighter> fighters = team ? OfTeam(player, *team) : OfLineUp(player);
  auto gains = GetWeaponFightPro(RecordOf(player).sWeaponData, false);
  for (Fighter& fighter : fighters) {
    fighter.attack += gains[eFightingLV2_sAttack] / kShares;
    fighter.defence += gains[eFightingLV2_sDef] / kShares;
    fighter.speed += gains[eFightingLV2_sSpeed] / kShares;
  }
  return fighters;
}

// Whom he strikes: the weakest of those who still stand.
static Fighter* Choose(std::vector<Fighter>& fighters, bool own) {
  Fighter* chosen = nullptr;
  for (Fighter& other : fighters)
    if (other.own != own && other.Stands() && (!chosen || other.hp < chosen->hp)) chosen = &other;
  return chosen;
}

// A friend of his who has lost half of his life.
static Fighter* ChooseFriend(std::vector<Fighter>& fighters, bool own) {
  Fighter* hurt = Choose(fighters, !own);
  return hurt && hurt->hp < hurt->whole / 2 ? hurt : nullptr;
}

static void Heal(AttackData& turn, const Fighter& healer, Fighter& hurt) {
  constexpr uint16_t kSpring = 1014;
  turn.SkillID = kSpring;
  AttackTargetInfo& help = turn.Targets[turn.TargetCount++];
  help.TargetID = hurt.id;
  help.HuiFu = std::min(healer.heals, hurt.whole - hurt.hp);
  hurt.hp += help.HuiFu;
}

static AttackTargetInfo Strike(const Fighter& striker, Fighter& target, bool skilled) {
  const int32_t power = striker.attack * (skilled ? 15 : 10) / 10;
  AttackTargetInfo hit;
  hit.TargetID = target.id;
  hit.bZhaoJia = Random::Range(0, 100) < 8;
  const int32_t chance = Random::Range(85, 116);
  hit.Damage =
      std::max(1, power * power / std::max(power + target.defence * 2, 1) * chance / 100 / (hit.bZhaoJia ? 3 : 1));
  hit.HP = target.hp = std::max(0, target.hp - hit.Damage);
  return hit;
}

// A divine weapon strikes harder with each level and star, and its skill adds to that.
static Fighter OfWeapon(const SWeaponTemplate& weapon) {
  const int32_t skill = std::max(SystemCommon::Instance().GetWeaponSkillLevelByStar(weapon.byStar).nLv, 1);
  const int32_t attack = 150 + weapon.ustLevel * 2 + weapon.byStar * 2;
  return {.own = true, .attack = attack * (4 + skill) / 5};
}

// It draws itself once its master's side has fought for long enough.
static AttackData StrikeWithWeapon(const SWeaponTemplate& weapon, int32_t time, Fighter& target) {
  constexpr int64_t kOwnWeapon = 999999;
  constexpr uint16_t kFirstSkill = 1101;
  AttackData turn;
  turn.StartTime = time;
  turn.AttackerID = kOwnWeapon;
  turn.SkillID = static_cast<uint16_t>(kFirstSkill + weapon.byID - 1);
  turn.Targets[turn.TargetCount++] = Strike(OfWeapon(weapon), target, true);
  return turn;
}

// `weapon`: the divine one at the player's side, an empty one for none.
static std::vector<AttackData> Fight(std::vector<Fighter> fighters, const SWeaponTemplate& weapon, int rounds,
                                     bool& won) {
  constexpr int32_t kBetweenTurns = 850, kTicksOfSkill = 560;
  std::ranges::stable_sort(fighters, std::greater(), &Fighter::speed);
  std::vector<AttackData> turns;
  int32_t time = 0;
  const int32_t gained = std::max(SystemCommon::Instance().GetWeaponLevelEnergyByLevel(weapon.ustLevel), 10);
  uint8_t energy = 0;
  won = false;
  for (int round = 0; round < rounds; round++)
    for (size_t i = 0; i < fighters.size(); i++) {
      Fighter& striker = fighters[i];
      Fighter* target = striker.Stands() ? Choose(fighters, striker.own) : nullptr;
      if (!target) continue;
      const bool skilled = (round + static_cast<int>(i)) % 3 == 1;
      AttackData& turn = turns.emplace_back();
      turn.StartTime = time;
      turn.AttackerID = striker.id;
      turn.SkillID = skilled ? striker.skill : uint16_t{1000};
      Fighter* hurt = striker.heals ? ChooseFriend(fighters, striker.own) : nullptr;
      if (hurt)
        Heal(turn, striker, *hurt);
      else
        turn.Targets[turn.TargetCount++] = Strike(striker, *target, skilled);
      if (striker.own && weapon.IsActivate())
        turn.byWeaponEnergy = energy = static_cast<uint8_t>(std::min(energy + gained, 100));
      time += kBetweenTurns + (skilled ? kTicksOfSkill : 0);
      if (Fighter* next = Choose(fighters, true); next && energy == 100) {
        turns.push_back(StrikeWithWeapon(weapon, time, *next));
        time += kBetweenTurns;
        energy = 0;
      }
      won = !Choose(fighters, true);
      if (won || !Choose(fighters, false)) return turns;
    }
  return turns;
}

static constexpr int32_t kTicks = 800; // a second

int64_t EndOfBattle(SamplePlayer& player) { return player.Passing<Battle>().end; }

static void SendTurns(SamplePlayer& player, const std::vector<AttackData>& turns) {
  for (size_t sent = 0; sent < turns.size();) {
    Msg_S_C_Ack_CombatFlow flow;
    for (size_t i = 0; i < flow.TurnsData.size() && sent < turns.size(); i++) flow.TurnsData[i] = turns[sent++];
    flow.bComplete = sent == turns.size();
    player.Send(flow);
  }
}

// The hero need not rest after a battle.
static void EndRest(SamplePlayer& player) {
  constexpr uint16_t kCoolDown = 13;
  Msg_S_C_Ack_UpdateLastSaveTime rest;
  rest.shType = kCoolDown;
  rest.nTime = 1; // long past
  player.Send(rest);
}

static int32_t HarmOf(const std::vector<AttackData>& turns, const std::vector<Fighter>& fighters) {
  int32_t harm = 0;
  for (const AttackData& turn : turns)
    for (const AttackTargetInfo& hit : turn.Targets) {
      const auto target = std::ranges::find(fighters, hit.TargetID, &Fighter::id);
      if (target != fighters.end() && !target->own) harm += hit.Damage;
    }
  return harm;
}

static void CountWounds(const std::vector<AttackData>& turns, HeroLives& team) {
  for (const AttackData& turn : turns)
    for (const AttackTargetInfo& hit : turn.Targets)
      for (auto& [id, life] : team)
        if (id == hit.TargetID) life = hit.HuiFu > 0 ? life + hit.HuiFu : hit.HP;
}

// Tells who has won, and the turns that have led there.
static bool Decide(SamplePlayer& player, const std::vector<Fighter>& fighters, int32_t levels,
                   const BattleJudge& judge = {}, HeroLives* team = nullptr, int rounds = kFoughtOut) {
  Battle& battle = player.Passing<Battle>();
  MSG_S_C_ACK_CheckpointChallenge verdict;
  const SWeaponData& weapons = RecordOf(player).sWeaponData;
  const std::vector<AttackData> turns =
      Fight(fighters, weapons.GetWeaponTemplateByIndex(weapons.bySelectID - 1), rounds, verdict.bWin);
  if (team) CountWounds(turns, *team);
  const bool isContest = !battle.point; // of heroes: the loser, too, asks how it ended
  verdict.n64Key = battle.lastId;
  if (verdict.bWin) {
    verdict.nTotalExp = levels * 12;
    verdict.nTotalMoney = levels * 30;
    verdict.nTotalPotential = levels * 4;
    verdict.byNeedBagFullTips = battle.point && !player.Part<SampleBag>().HasRoom();
  }
  Result result{battle.lastId, verdict.nTotalExp, verdict.nTotalMoney, verdict.nTotalPotential,
                battle.point ? battle.point->m_nID : 0};
  if (judge) {
    const BattleGains gains = judge(verdict.bWin, HarmOf(turns, fighters));
    verdict.nTotalExp = gains.exp;
    verdict.nTotalMoney = gains.money;
    result = {.key = battle.lastId, .things = {gains.things.begin(), gains.things.end()}};
  }
  if (verdict.bWin || isContest) player.Part<Spoils>().results.push_back(result);
  battle.end = ServerNow() + (turns.empty() ? 0 : turns.back().StartTime / kTicks + 1);
  player.Send(verdict);
  SendTurns(player, turns);
  if (!verdict.bWin) EndRest(player); // the client asks for nothing more
  return verdict.bWin;
}

static bool FightThem(SamplePlayer& player, int32_t map, int32_t element, const BattleJudge& judge = {},
                      HeroLives* team = nullptr, int rounds = kFoughtOut) {
  Battle& battle = player.Passing<Battle>();
  std::vector<Fighter> fighters = OwnSide(player, team);
  Msg_S_C_Ack_Tesk_BattleMonster enemies;
  enemies.sMonsterID.nElementID = element;
  enemies.sMonsterID.nMapID = map;
  int32_t levels = 0;
  for (size_t i = 0; i < battle.monsters.size(); i++) {
    const CMonsterPair& monster = *battle.monsters[i];
    enemies.sMonsterID.lstMonster[i] = {++battle.lastId, monster.m_nMonsterID, static_cast<int32_t>(i)};
    fighters.push_back(OfMonster(monster, battle.lastId));
    if (battle.point && battle.point->m_nID == kChief) fighters.back().attack *= 3;
    levels += monster.m_nLevel;
  }
  player.Send(enemies);
  battle.monsters.clear();
  return Decide(player, fighters, levels, judge, team, rounds);
}

static void BeginBattle(SamplePlayer& player, const Msg_C_S_Req_CheckpointChallenge& request) {
  Battle& battle = player.Passing<Battle>();
  if (HeroesInLineUp(player).empty()) return player.Refuse("nobody fights for it");
  if (request.nPaTa > 0) return ClimbLayer(player, request.nMapID, request.nPaTa);
  if (battle.monsters.empty()) Meet(player, request.nMapID, request.nElementID);
  const bool won = FightThem(player, request.nMapID, request.nElementID);
  EndQuestFight(player, request.nMapID, request.nElementID, won);
  EndTowerFight(player, request.nMapID, request.nElementID, won);
  if (won) ClearElement(player, request.nMapID, request.nElementID); // also if the player does not see the end
  EndHunt(player, battle.point, won);
}

bool FightMonsters(SamplePlayer& player, int32_t map, std::span<const int32_t> monsters, const BattleJudge& judge,
                   HeroLives* team, int rounds) {
  Battle& battle = player.Passing<Battle>();
  battle.point = nullptr;
  battle.monsters.clear();
  for (const int32_t id : monsters)
    if (const CMonsterPair* monster = CMonsterTable::GetMonsterPair(id); monster && battle.monsters.size() < kSide)
      battle.monsters.push_back(monster);
  return FightThem(player, map, 0, judge, team, rounds);
}

bool FightHeroes(SamplePlayer& player, const std::vector<TESKHeroInfo>& rivals, const BattleJudge& judge) {
  Battle& battle = player.Passing<Battle>();
  std::vector<Fighter> fighters = OwnSide(player);
  int32_t levels = 0;
  for (const TESKHeroInfo& hero : rivals) {
    if (hero.nOnlyHeroID < 1) continue;
    fighters.push_back(OfHero(hero));
    fighters.back().own = false;
    levels += hero.nLevel;
  }
  const auto* met = std::exchange(battle.point, nullptr); // nothing drops; whom he has met waits for him
  battle.lastId++;
  const bool won = Decide(player, fighters, levels, judge);
  battle.point = met;
  return won;
}

// Answers what the client shows of it.
static Msg_S_C_Ack_Tesk_FightItem Give(SamplePlayer& player, const Result& result, bool tell) {
  constexpr int32_t kMoney = 1, kPotential = 4; // as items
  TrainLineUp(player, result.exp);
  if (tell && result.money > 0)
    GiveThing(player, kMoney, result.money);
  else
    GiveMoney(player, static_cast<uint32_t>(result.money));
  GiveThing(player, kPotential, result.potential);
  Msg_S_C_Ack_Tesk_FightItem items;
  SampleBag& bag = player.Part<SampleBag>();
  std::vector<SCharItem> tooMuch;
  const auto give = [&](const SCharItem& item) {
    if (bag.HasRoom())
      bag.Give(player, item, tell);
    else
      tooMuch.push_back(item);
  };
  const auto* point = CSceneMapPointTable::GetSceneMapPointPair(result.point);
  for (const int32_t id : point ? point->m_lstDropInfo : std::vector<int32_t>()) {
    if (items.stItems.size() >= 3) break;
    const SCharItem item = SampleBag::Make(static_cast<uint16_t>(id), Random::Range(1, 4));
    if (!KeepFind(player, item)) give(item);
    items.stItems.push_back(item);
  }
  for (const auto& [id, count] : result.things) {
    constexpr int32_t kFirstItem = 1000; // what stands below are currencies
    const SCharItem item = SampleBag::Make(static_cast<uint16_t>(id), static_cast<int>(count));
    if (id < kFirstItem)
      GiveThing(player, id, count, tell);
    else
      give(item);
    if (items.stItems.size() < 5) items.stItems.push_back(item);
  }
  if (!tooMuch.empty()) SendMail(player, "战利品", "背包已满，余下的战利品代为寄来，请少侠查收。", tooMuch);
  items.ucItemCnt = static_cast<uint8_t>(items.stItems.size());
  return items;
}

static void GiveReward(SamplePlayer& player, const Msg_C_S_Req_Tesk_FightResult& request) {
  Spoils& spoils = player.Part<Spoils>();
  const auto found = std::ranges::find(spoils.results, request.n64Key, &Result::key);
  if (found != spoils.results.end()) {
    const Result result = *found;
    spoils.results.erase(found);
    player.Send(Give(player, result, false)); // the client names it
  } else if (std::ranges::count(spoils.sentAfter, request.n64Key)) {
    player.Send(Msg_S_C_Ack_Tesk_FightItem()); // he has all of it
  } else {
    return player.Refuse("it has won no such battle");
  }
  EndRest(player);
}

// What he had won when the connection was lost, or the game was ended.
static void SendSpoilsAfter(SamplePlayer& player) {
  Spoils& spoils = player.Part<Spoils>();
  spoils.sentAfter.clear();
  for (const Result& result : std::exchange(spoils.results, {})) {
    Give(player, result, true);
    spoils.sentAfter.push_back(result.key);
  }
}

SampleFeature BattlesFeature() {
  return {{
              Answer(AnswerEncounter),
              Answer(BeginBattle),
              Answer(GiveReward),
              Take<Msg_C_S_Req_ChangeMapLevelsData>(),
          },
          SendSpoilsAfter};
}

} // namespace orvane
