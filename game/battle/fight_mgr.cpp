#include "game/battle/fight_mgr.h"

#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "game/battle/battle.h"
#include "game/battle/fight_numbers.h"
#include "game/data/server_time.h"
#include "game/tables/heavenly_book_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/skill_tables.h"
#include "game/tables/world_map_tables.h"
#include "game/world/effects/creature_effects.h"
#include "game/world/main_role_player.h"
#include "net/messages/combat_requests.h"
#include "net/send_request.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const uint16_t kPlainAttack = 1000, kBeastAttack = 1001;
static const float kMarkTime = 99;    // seconds: until an action ends it
static const int32_t kTicks = 800;    // of the turns' clock in a second
static const uint32_t kHealed = 2131; // effect

static const CItemDetail& Items() { return CItemDetail::GetTheItemDetail(); }
static GameHUDMgr& Numbers() { return GameHUDMgr::GetInstance(); }

// Marks. Those of the first kind count only in the step that sets them, the second go with the next action, the last
// with the action that their count says.
enum MarkEnd { AtStep, AtAction, ByCount };

struct GameFightMgr::Effect {
  int32_t code;
  FightNumberType word;
  enum Side { Nobody, Target, Attacker } announced; // on whose side the move's name rises
  int32_t status, count;
  MarkEnd end;
};

const GameFightMgr::Effect* GameFightMgr::FindEffect(int32_t code) {
  static constexpr Effect kEffects[] = {
      {1, FNT_TianShu_XuMing, Effect::Target, 0, 0, AtStep},
      {2, FNT_TianShu_DanHun, Effect::Attacker, 2601, 2, AtStep},
      {3, FNT_TianShu_FengXue, Effect::Attacker, 2602, 3, AtStep},
      {4, FNT_TianShu_XuRuo, Effect::Attacker, 2603, 2, AtStep},
      {100, FNT_Weapon_QingXin, Effect::Nobody, 2607, 2, ByCount},
      {102, FNT_Weapon_XuanYun, Effect::Nobody, 2604, 2, AtAction},
      {104, FNT_Weapon_KuiShang, Effect::Nobody, 2605, 2, ByCount},
      {106, FNT_Weapon_HuTi, Effect::Nobody, 2606, 2, ByCount},
  };
  const auto found = std::ranges::find(kEffects, code, &Effect::code);
  return found == std::end(kEffects) ? nullptr : found;
}

static MarkEnd EndOf(int32_t status) { return status <= 2603 ? AtStep : status == 2604 ? AtAction : ByCount; }

// --- The clock ---

void GameFightMgr::SingletonUpdate(const FrameTime&) {
  if (!CMainRolePlayer::Get()) return;
  const Clock& clock = Clock::GetInstance();
  GameHeroPhotoMgr::GetInstance().Update(clock.Time(), clock.Delta());
  GameMonsterPhotoMgr::GetInstance().Update(clock.Time(), clock.Delta());
}

void GameFightMgr::SingletonAfterUpdate(const FrameTime&) {
  if (!CMainRolePlayer::Get()) return;
  Battle().Update();
  if (IsFight() && StartClock()) ProcessFight();
}

bool GameFightMgr::StartClock() {
  const MainBattleLogic* screen = MainBattleLogic::GetInstance();
  if (Inited || (screen && !screen->IsReady())) return Inited;
  FightStartTime = Clock::GetInstance().ExactTime();
  m_marks.clear();
  return Inited = true;
}

void GameFightMgr::EndFight() {
  m_eState = eFight_CDTime;
  Inited = false;
}

void GameFightMgr::ProcessFight() {
  m_screen = MainBattleLogic::GetInstance();
  for (auto& [fighter, marks] : m_marks)
    std::erase_if(marks, [](const Mark& mark) { return EndOf(mark.status) == AtStep; });
  const auto elapsed = Saturate<int32_t>((Clock::GetInstance().ExactTime() - FightStartTime) * kTicks);
  std::vector<AttackData>& turns = Battle().TurnDatas;
  std::vector<AttackData> due;
  std::ranges::copy_if(turns, std::back_inserter(due),
                       [&](const AttackData& turn) { return turn.StartTime <= elapsed; });
  std::erase_if(turns, [&](const AttackData& turn) { return turn.StartTime <= elapsed; });
  for (const AttackData& turn : due)
    if (m_screen) Play(turn);
  if (m_screen) m_screen->GetUI()->ForBars([](FightInfo& bar) { bar.DropExpired(); });
  if (turns.empty()) Battle().EndTurns(false);
}

// --- A turn ---

static std::string BookOf(const CPhotoFighter& fighter) {
  const auto* hero = dynamic_cast<const CPhotoPlayer*>(&fighter);
  return hero ? hero->TianShuName : "";
}

void GameFightMgr::Play(const AttackData& turn) {
  const Found actor = m_screen->FindActor(turn.AttackerID);
  if (!actor) return DebugCustom::LogWarning("fight: nobody is " + std::to_string(turn.AttackerID));
  CPhotoFighter& striker = *actor.fighter;
  striker.PushNewSkill(turn.SkillID);
  striker.PushCommand(StateID_Attack);
  std::string move = striker.Red || Battle().IsPVP() ? BookOf(striker) : "";
  Announce(turn, actor);
  if (actor.place < MainBattleLogic::MaxPlayer) ShowOwnEffects(turn, actor);
  PassMarks(actor);
  striker.m_Targets.clear();
  for (const AttackTargetInfo& hit : turn.Targets)
    if (hit.TargetID != 0) Hit(turn, hit, actor, move);
}

void GameFightMgr::Announce(const AttackData& turn, const Found& actor) {
  MainBattleUI& ui = *m_screen->GetUI();
  const bool own = actor.fighter->Red, weapon = actor.place >= MainBattleLogic::MaxPlayer;
  const CskillPair* skill = CskillTable::GetskillPair(turn.SkillID);
  const auto* hero = dynamic_cast<const CPhotoPlayer*>(actor.fighter);
  const bool plain = turn.SkillID == kPlainAttack || turn.SkillID == kBeastAttack;
  if (skill && (own || weapon || !plain)) ui.AddSkillInfo(*skill, own, hero && !weapon ? hero->HeroCamp : 0);
  if (!own) return;
  PlayerIcon* icon = weapon ? ui.WeaponIcon() : ui.Icon(actor.place);
  if (icon && !weapon)
    turn.SkillID == kPlainAttack ? icon->ShowHero(hero ? hero->HeroID() : 0, false)
                                 : icon->ShowSkill(turn.SkillID, actor.place);
  if (icon) icon->Play();
  if (PlayerIcon* energy = ui.WeaponIcon(); energy && !weapon) energy->ShowEnergy(turn.byWeaponEnergy);
}

template <class Statuses, class Use> static void ForStatuses(const Statuses& slots, const Use& use) {
  constexpr int kSlots = 5;
  for (int i = 0; i < kSlots; i++) {
    const CItemStatus* status = slots[i].ustSkillLevel ? Items().GetStatus(slots[i].ustStatusID[0], 1) : nullptr;
    if (status && !use(*status)) return;
  }
}

static void Heal(CPhotoFighter& fighter, int64_t amount) { fighter.Hp += amount; }

static int64_t Healed(const CPhotoFighter& fighter, const CItemStatus& status) {
  return fighter.MaxHp * status.nHuiFu / 100;
}

// What inner force and lightness do to him who acts, and what he drains from others.
void GameFightMgr::ShowOwnEffects(const AttackData& turn, const Found& actor) {
  FightInfo* bar = m_screen->BarOf(actor);
  const auto mark = [&](const CItemStatus& status) {
    if (bar) bar->AddStatu(status.ustItemID, static_cast<float>(status.iDurationTime));
  };
  constexpr int16_t kHealing = 5;
  if (const CItemSkill* force = turn.NeiGong ? Items().GetSkillByID(turn.NeiGong) : nullptr)
    ForStatuses(force->ustMeAddStatusID, [&](const CItemStatus& status) {
      mark(status);
      ShowFightStatusInfo(status, actor);
      if (status.stType == kHealing) Heal(*actor.fighter, Healed(*actor.fighter, status));
      return false; // only the first
    });
  if (const CItemSkill* lightness = turn.QingGong ? Items().GetSkillByID(turn.QingGong) : nullptr)
    ForStatuses(lightness->ustMeAddStatusID, [&](const CItemStatus& status) {
      mark(status);
      ShowFightStatusInfo(status, actor);
      return true;
    });
  const Vector3 place = m_screen->NumberPlace(actor);
  const uint64_t uid = actor.fighter->GetUid();
  if (turn.XiXue > 0) {
    if (const CskillPair* skill = CskillTable::GetskillPair(turn.SkillID))
      ForStatuses(skill->ustMeAddStatusID, [&](const CItemStatus& status) {
        mark(status);
        return true;
      });
    Numbers().ShowFightNumberEx(uid, FNT_Tesk_XiXue, turn.XiXue, place);
    Heal(*actor.fighter, turn.XiXue);
  }
  m_screen->ShowHp(actor);
  constexpr uint8_t kSudden = 5, kReversed = 6;
  if (turn.byTianShu != kSudden && turn.byTianShu != kReversed) return;
  m_screen->GetUI()->AddTianShuInfo(actor.fighter->Red, BookOf(*actor.fighter));
  Numbers().ShowFightNumberEx(uid, turn.byTianShu == kSudden ? FNT_TianShu_ShunJi : FNT_TianShu_NiFan, 1, place, true);
}

void GameFightMgr::PassMarks(const Found& actor) {
  const auto found = m_marks.find(actor.fighter->GetUid());
  if (found == m_marks.end()) return;
  FightInfo* bar = m_screen->BarOf(actor);
  std::erase_if(found->second, [&](Mark& mark) {
    if (EndOf(mark.status) == ByCount && mark.count-- > 1) return false;
    if (bar) bar->RemoveStatu(mark.status);
    return true;
  });
}

// --- Its targets ---

void GameFightMgr::Hit(const AttackData& turn, const AttackTargetInfo& hit, const Found& actor, std::string& move) {
  const Found target = m_screen->FindMonster(hit.TargetID);
  if (!target) return;
  CPhotoFighter &striker = *actor.fighter, &struck = *target.fighter;
  const Vector3 place = m_screen->NumberPlace(target);
  const auto say = [&](FightNumberType kind, int32_t number) {
    Numbers().ShowFightNumberEx(struck.GetUid(), kind, number, place);
  };
  const auto suffer = [this, skill = turn.SkillID, hit, target] { Suffer(skill, hit, target); };
  if (striker.m_Targets.empty() && striker.Red != struck.Red) m_screen->Lunge(actor, target);
  striker.AddElementToTarget(struck);
  static constexpr uint16_t kHarmless[] = {2386, 2387, 2390, 2391};
  if (hit.HuiFu >= 1) {
    Numbers().ShowFightNumberEx(striker.GetUid(), FNT_Tesk_HuiFu, hit.HuiFu, place);
    Heal(struck, hit.HuiFu);
    m_screen->ShowHp(target);
    CreatureEffects::Bind(kHealed, struck);
    suffer();
  } else if (std::ranges::find(kHarmless, turn.SkillID) == std::end(kHarmless)) {
    SAttTargetResult result;
    result.stTargetWho = hit.TargetID;
    result.stAttackerWho = turn.AttackerID;
    result.stTagNum = hit.Damage;
    result.nTagHp = hit.HP;
    result.cBalanceType = hit.bZhaoJia ? balancetype_eDefence : balancetype_phydamage;
    struck.AddDamageResult(result, turn.SkillID, suffer);
  } else {
    suffer();
  }
  if (hit.bZhaoJia) say(FNT_ParryAttack, 1);
  if (hit.byTianShu == 0) return;
  const CTianShu_ZSPair* row = move.empty() ? CTianShu_ZSTable::GetTianShu_ZSPair(hit.byTianShu) : nullptr;
  if (row) move = row->m_strName;
  ShowMove(hit.byTianShu, target, actor, move);
}

// The blow has landed. What poison and wounds take from him is read after it, one number at a time.
void GameFightMgr::Suffer(uint16_t skill, const AttackTargetInfo& hit, const Found& target) const {
  constexpr float kRead = 0.5f;
  ShowTargetStatuses(skill, hit, target);
  float wait = 0;
  for (const auto& [kind, number] : {std::pair(FNT_Tesk_ZhongDu, hit.ZhongDu), {FNT_Tesk_LiuXue, hit.LiuXue}})
    if (number > 0)
      target.fighter->After(wait += kRead, [this, target, kind, number] {
        Numbers().ShowFightNumberEx(target.fighter->GetUid(), kind, number, m_screen->NumberPlace(target));
      });
}

void GameFightMgr::ShowTargetStatuses(uint16_t skillId, const AttackTargetInfo& hit, const Found& target) const {
  const CItemSkill* skill = Items().GetSkillByID(skillId);
  FightInfo* bar = m_screen->BarOf(target);
  if (!skill || !bar) return;
  constexpr int16_t kPoison = 2, kBleeding = 3;
  ForStatuses(skill->ustDstAddStatusID, [&](const CItemStatus& status) {
    const bool missed = (status.stType == kBleeding && hit.LiuXue < 1) || (status.stType == kPoison && hit.ZhongDu < 1);
    if (!missed) bar->AddStatu(status.ustItemID, static_cast<float>(status.iDurationTime));
    return true;
  });
}

void GameFightMgr::ShowMove(int32_t code, const Found& target, const Found& actor, const std::string& move) {
  const Effect* effect = FindEffect(code);
  if (!effect) return;
  constexpr float kHigher = 30;
  Vector3 place = m_screen->NumberPlace(target);
  if (effect->word == FNT_Weapon_HuTi) place.y += kHigher;
  const uint64_t uid = target.fighter->GetUid();
  Numbers().ShowFightNumberEx(uid, effect->word, 1, place, true);
  if (effect->announced == Effect::Target)
    m_screen->GetUI()->AddTianShuInfo(target.fighter->Red, BookOf(*target.fighter));
  else if (effect->announced == Effect::Attacker)
    m_screen->GetUI()->AddTianShuInfo(actor.fighter->Red, move);
  if (effect->status == 0) return;

  FightInfo* bar = m_screen->BarOf(target);
  std::vector<Mark>& marks = m_marks[uid];
  constexpr int32_t kFirstHarm = 2601, kLastHarm = 2605;
  if (effect->word == FNT_Weapon_QingXin)
    for (int32_t harm = kFirstHarm; harm <= kLastHarm; harm++) {
      std::erase_if(marks, [harm](const Mark& mark) { return mark.status == harm; });
      if (bar) bar->RemoveStatu(harm);
    }
  if (bar) bar->AddStatu(effect->status, kMarkTime);
  std::erase_if(marks, [&](const Mark& mark) { return mark.status == effect->status; });
  marks.push_back({effect->status, effect->count});
}

// The word for what a status does, with its value.
void GameFightMgr::ShowFightStatusInfo(const CItemStatus& status, const Found& who) const {
  static constexpr FightNumberType kRaised[] = {FNT_NULL,         FNT_Tesk_GongJi, FNT_Tesk_FangYu,
                                                FNT_NULL,         FNT_NULL,        FNT_Tesk_MingZhong,
                                                FNT_Tesk_DuoShan, FNT_Tesk_SuDu,   FNT_Tesk_ZhaoJia};
  const int32_t raised = status.nChangeAttrIndex[0];
  const auto word = [&]() -> std::pair<FightNumberType, int64_t> {
    switch (status.stType) {
    case 1: return {FNT_Tesk_ShangHaiJiaShen, status.nToxicDeepenPer};
    case 2: return {FNT_Tesk_ZhongDu, status.nZhongDu};
    case 3: return {FNT_Tesk_LiuXue, status.nLiuXue};
    case 5: return {FNT_Tesk_HuiFu, Healed(*who.fighter, status)};
    case 6: return {FNT_Tesk_XiXue, status.nXiXue};
    case 10: return {raised > 0 && raised < 9 ? kRaised[raised] : FNT_NULL, status.nChangeAttrValue[0]};
    case 15: return {FNT_Tesk_BiZhong, 1};
    case 16: return {FNT_Tesk_BiPo, 1};
    default: return {FNT_NULL, 0};
    }
  }();
  const uint64_t uid = who.fighter->GetUid();
  Numbers().DeleteHUDEffect(uid);
  if (word.second > 0)
    Numbers().ShowFightNumberEx(uid, word.first, Saturate<int32_t>(word.second), m_screen->NumberPlace(who));
}

// --- While the player was away ---

void GameFightMgr::CheckOutLineFightReward() const {
  constexpr int64_t kLongest = 24 * 60 * 60;
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  const int32_t map = hero->GetMapID();
  const SMapLevelsData record = hero->m_features.GetMapData(map);
  const int64_t left = hero->m_welfare.GetTime(eRT_OutLine);
  if (record.stMapID == 0 || !CWorldMapCfgTable::GetWorldMapCfgPair(map) || left == 0) return;
  const auto away = static_cast<int32_t>(std::clamp<int64_t>(CServerTime::Instance().GetNowTime() - left, 0, kLongest));
  const int32_t timeOfWin = record.nWinCnt ? record.nTime / record.nWinCnt : 0;
  const int32_t fights = timeOfWin ? away / timeOfWin : 0;
  const double share = record.nFightCnt ? static_cast<double>(record.nWinCnt) / record.nFightCnt : 0;
  DebugCustom::Log("fight time = " + std::to_string(away));
  SendValues<Msg_C_S_Req_ChangeMapLevelsData>(map, fights, Saturate<int32_t>(std::ceil(share * fights)), away, 0, true,
                                              false, false);
}

} // namespace orvane
