// The player's heroes: what they are, wear, take and learn.
#include "game/features/heroes/hero.h"
#include "game/tables/equipment_tables.h"
#include "game/tables/gather_tables.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_table.h"
#include "game/tables/meridian_tables.h"
#include "game/tables/talent_tables.h"
#include "net/messages/character_updates.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "net/messages/item_requests.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "platform/random.h"
#include "tools/sample_server/daily_tasks.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/hero_strength.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"

#include <algorithm>
#include <map>
#include <utility>

namespace orvane {

namespace {

// One for each hero table row that the player begins with.
struct Recruit {
  uint16_t id, level, quality, sect, aptitude;
  Array<int32_t, enumBase_Max> attributes; // strength, agility, constitution, inner force
  uint16_t school;                         // in which he is best
  uint16_t skill;
  uint16_t weapon, armour;
};

constexpr uint16_t kResetCharm = 60053;

struct Heroes {
  std::vector<TESKHeroInfo> roster;
  Array<int64_t, eCI_Battle_Max> lineUp;
  std::map<int64_t, TESKHeroItemUseInfo> elixirs;
  int64_t lastId = 200; // of one who came later
  static constexpr std::string_view kKeptAs = "heroes";
  WIRE(roster, lineUp, elixirs, lastId)

  Heroes();
  TESKHeroInfo* Find(int64_t onlyId) {
    const auto found = std::ranges::find(roster, onlyId, &TESKHeroInfo::nOnlyHeroID);
    return onlyId == 0 || found == roster.end() ? nullptr : &*found;
  }
};

} // namespace

Heroes::Heroes() {
  const Recruit recruits[] = {
      {1, 31, 3, 1, 290, {34, 30, 28, 26}, eProficient_JianShu, 1240, 7713, 10703},
      {5, 30, 5, 6, 380, {46, 30, 34, 22}, eProficient_DaoFa, 1220, 7709, 10702},
      {4, 28, 4, 7, 300, {16, 32, 20, 48}, eProficient_ChunYin, 1240, 7712, 10702},
      {3, 25, 3, 4, 190, {36, 14, 32, 12}, eProficient_QiangGun, 1260, 7718, 10703},
      {8, 22, 4, 5, 230, {20, 44, 14, 20}, eProficient_QingGong, 1320, 7707, 10702},
      {7, 18, 3, 4, 170, {38, 8, 40, 10}, eProficient_QiangGun, 1260, 7717, 10702},
      {2, 12, 2, 2, 120, {16, 26, 14, 18}, eProficient_JianShu, 1240, 7711, 10701},
      {6, 5, 1, 1, 80, {12, 14, 11, 10}, eProficient_QuanJiao, 1280, 7701, 10701},
  };
  for (const Recruit& recruit : recruits) {
    TESKHeroInfo& hero = roster.emplace_back();
    hero.bMain = roster.size() == 1;
    hero.ustHeroCsvID = recruit.id;
    hero.nOnlyHeroID = 100 + recruit.id;
    hero.nLevel = recruit.level;
    hero.nQuality = recruit.quality;
    hero.nExp = recruit.level * recruit.level * 60;
    hero.ustCamp = recruit.sect;
    hero.ustHealthState = static_cast<uint16_t>(100 - roster.size() * 3);
    hero.ustZiZhi = recruit.aptitude;
    hero.ustAssignPoint = 10;
    hero.ustAssignPointToal = recruit.level * 5;
    for (uint16_t& school : hero.ustKungFuRepair) school = static_cast<uint16_t>(recruit.level * 2);
    hero.ustKungFuRepair[recruit.school] = static_cast<uint16_t>(recruit.level * 15);
    for (size_t i = 0; i < std::size(kBaseAttributes); i++)
      (hero.m_FightLV2.*kBaseAttributes[i]).nbase = recruit.attributes[i];
    hero.vCharSkill[0] = {recruit.skill, 1, 1, 3};
    if (hero.bMain) {
      hero.vJingMai[0] = {.nCeng = 2, .nXueWei = 3};
      for (uint16_t stone : {2, 3, 4}) hero.sMingGe[stone - 2u] = {stone, 5}; // they open a place for a skill
    }
    GiveTalents(hero);
    if (recruit.quality >= 5) hero.sTianShu.byLevel = 12; // a heavenly book
    if (hero.bMain) hero.sTianShu = {.byLevel = 9, .ustAtt = 28, .ustDef = 20, .ustHp = 240, .bySkillID = {1}};
    hero.vEquip[eWeaponPart] = SampleBag::Make(recruit.weapon);
    hero.vEquip[eArmorPart] = SampleBag::Make(recruit.armour);
    CountAttributes(hero);
    if (roster.size() <= 3) {
      hero.bBattle = eHS_Fight;
      lineUp[roster.size() - 1] = hero.nOnlyHeroID;
    }
  }
}

static void Count(SamplePlayer& player, TESKHeroInfo& hero) {
  CountAttributes(hero, PetOf(player, hero.nOnlyHeroID),
                  hero.bBattle == eHS_Fight ? &RecordOf(player).sTreasureData : nullptr);
}

void CountAnew(SamplePlayer& player, TESKHeroInfo& hero) {
  Count(player, hero);
  Msg_S_C_Ack_Tesk_FightingLv2 fight;
  fight.lnHeroOnlyID = hero.nOnlyHeroID;
  fight.sFightLV2 = hero.m_FightLV2;
  player.Send(fight);
}

void CountLineUpAnew(SamplePlayer& player) {
  for (TESKHeroInfo& hero : player.Part<Heroes>().roster)
    if (hero.bBattle == eHS_Fight) CountAnew(player, hero);
}

void SendHero(SamplePlayer& player, const TESKHeroInfo& hero) {
  Msg_S_C_Ack_Tesk_HeroData_Single one;
  one.info = hero;
  player.Send(one);
}

static void SendLineUp(SamplePlayer& player) {
  Msg_S_C_Ack_Tesk_HeroData_Battle lineUp;
  lineUp.nOnlyHeroID = player.Part<Heroes>().lineUp;
  player.Send(lineUp);
}

static void SendManuals(SamplePlayer& player) {
  Msg_S_C_Tell_Tesk_Unlock_Miji manuals;
  manuals.cMartialCheats = player.character.otherdataclient_9.cMartialCheats;
  player.Send(manuals);
}

static void SendRoster(SamplePlayer& player) {
  Msg_S_C_Ack_Tesk_HeroData all;
  std::ranges::copy(player.Part<Heroes>().roster, all.lstHeroData.begin());
  player.Send(all);
  MsgUpdateVisualEquip seen;
  std::ranges::copy(player.Part<Heroes>().roster[0].vEquip, seen.items.begin());
  player.character.visual.equipitem = seen.items;
  player.Send(seen);
  SendLineUp(player);
  SendManuals(player);
}

static void AskHero(SamplePlayer& player, const Msg_C_S_Req_Tesk_Hero_Info& request) {
  TESKHeroInfo* hero = player.Part<Heroes>().Find(request.dwOnlyHeroID);
  if (!hero) return player.Refuse("the player has no such hero");
  SendHero(player, *hero);
}

static void AskElixirs(SamplePlayer& player, const Msg_C_S_Req_Tesk_Hero_ItemUseInfo& request) {
  Heroes& heroes = player.Part<Heroes>();
  if (request.lnHeroOnlyID != 0) {
    MSG_S_C_Tell_Tesk_Single_Hero_ItemUseInfo one;
    one.lnHeroOnlyID = request.lnHeroOnlyID;
    one.HeroItemUseInfo = heroes.elixirs[request.lnHeroOnlyID];
    return player.Send(one);
  }
  MSG_S_C_Tell_Tesk_Hero_ItemUseInfo all;
  for (size_t i = 0; i < heroes.roster.size(); i++) {
    all.lntHeroOnlyID[i] = heroes.roster[i].nOnlyHeroID;
    all.lstHeroItemUseInfo[i] = heroes.elixirs[heroes.roster[i].nOnlyHeroID];
  }
  player.Send(all);
}

// The line-up of the request holds for the server, unless somebody stands in it twice.
static void SetLineUp(SamplePlayer& player, const Msg_C_S_Req_Tesk_Hero_Battle& request) {
  Heroes& heroes = player.Part<Heroes>();
  bool isGood = false;
  for (size_t i = 0; i < request.dwOnlyHeroID.size(); i++) {
    const int64_t id = request.dwOnlyHeroID[i];
    if (id == 0) continue;
    if (!heroes.Find(id) || std::ranges::count(request.dwOnlyHeroID, id) != 1)
      return player.Refuse("such a line-up cannot be");
    isGood = true;
  }
  if (isGood) heroes.lineUp = request.dwOnlyHeroID;
  for (TESKHeroInfo& hero : heroes.roster) {
    const uint8_t state = std::ranges::count(heroes.lineUp, hero.nOnlyHeroID) ? eHS_Fight : eHS_Normal;
    if (std::exchange(hero.bBattle, state) != state) CountAnew(player, hero); // treasures strengthen the line-up
  }
  SendLineUp(player);
}

// Equipment: for each part the item that is to be worn, which may be the one that is worn already.

// Everybody sees what the main hero wears.
static void ShowWorn(SamplePlayer& player, const TESKHeroInfo& hero, size_t part) {
  if (!hero.bMain) return;
  const SCharItem& item = player.character.visual.equipitem[part] = hero.vEquip[part];
  Tell<Msg_S_C_Update_PackIndex>(player, Msg_S_C_Update_PackIndex::eEquipment, part, item);
  MsgEquipChanged2 changed;
  changed.m_sMsgHead.SetID(SamplePlayer::kCreature);
  changed.cWhere = static_cast<uint8_t>(part);
  changed.equip = item;
  player.Send(changed);
}

static void PutOn(SamplePlayer& player, TESKHeroInfo& hero, size_t part, SCharItem& itemInBag) {
  const SCharItem takenOff = std::exchange(hero.vEquip[part], itemInBag);
  player.Part<SampleBag>().Put(player, itemInBag, takenOff);
  ShowWorn(player, hero, part);
}

static void WearEquip(SamplePlayer& player, const Msg_C_S_Req_Tesk_Hero_WearEquip& request) {
  TESKHeroInfo* hero = player.Part<Heroes>().Find(request.dwOnlyHeroID);
  SampleBag& bag = player.Part<SampleBag>();
  if (!hero) return player.Refuse("the player has no such hero");
  for (size_t part = 0; part < hero->vEquip.size(); part++) {
    SCharItem& worn = hero->vEquip[part];
    const int64_t wanted = request.dwOnlyEquipID[part];
    if (wanted == worn.itembaseinfo.nOnlyInt) continue;
    if (wanted == 0) {
      if (worn.IsNull() || !bag.HasRoom()) continue;
      bag.Give(player, std::exchange(worn, SCharItem()), false);
      ShowWorn(player, *hero, part);
      continue;
    }
    if (SCharItem* item = bag.Find(wanted)) PutOn(player, *hero, part, *item); // or another hero has just got it
  }
  Count(player, *hero);
  SendHero(player, *hero);
}

// Straight from the bag; without a hero it is the main one.
static void WearAt(SamplePlayer& player, const MsgEquipToWhere& request) {
  Heroes& heroes = player.Part<Heroes>();
  SampleBag& bag = player.Part<SampleBag>();
  TESKHeroInfo* hero = request.nOnlyHeroID ? heroes.Find(request.nOnlyHeroID) : &heroes.roster[0];
  if (!hero || request.ustWhere >= hero->vEquip.size() || request.ustPackIndex >= bag.slots.size() ||
      bag.slots[request.ustPackIndex].IsNull())
    return player.Refuse("it wears what is not in the bag");
  PutOn(player, *hero, request.ustWhere, bag.slots[request.ustPackIndex]);
  Count(player, *hero);
  SendHero(player, *hero);
}

static void Refine(SamplePlayer& player, const Msg_C_S_Req_Tesk_Equip_Refine& request) {
  Heroes& heroes = player.Part<Heroes>();
  SampleBag& bag = player.Part<SampleBag>();
  TESKHeroInfo* hero = heroes.Find(request.dwHeroOnlyID);
  Msg_S_C_Ack_Tesk_Equip_Refine reply;
  reply.dwHeroOnlyID = request.dwHeroOnlyID;
  SCharItem* item = bag.Find(request.dwItemOnlyID);
  if (hero)
    for (SCharItem& worn : hero->vEquip)
      if (worn.itembaseinfo.nOnlyInt == request.dwItemOnlyID) item = &worn;
  if (!item) return player.Refuse("it refines what the player has not");
  uint8_t& level = item->equipdata.m_nIntensifyLevelES;
  const CJingLian_wzPair* step = CJingLian_wzTable::GetJingLian_wzPair(level);
  const auto has = [&](const auto& material) { return bag.Count(material.first) >= material.second; };
  if (!step || !std::ranges::all_of(step->m_dictAffixCount, has) ||
      !PayMoney(player, static_cast<uint32_t>(step->m_nMoney)))
    return player.Send(reply);
  for (const auto& [material, count] : step->m_dictAffixCount) bag.Take(player, material, count);
  level++;
  if (bag.Find(request.dwItemOnlyID)) bag.Put(player, *item, SCharItem(*item));
  reply.m_emResualt = 0;
  reply.item = *item;
  player.Send(reply);
  if (!hero) return;
  CountAnew(player, *hero);
}

// Elixirs

// The player's own level is that of his main hero.
static void TellLevel(SamplePlayer& player, const TESKHeroInfo& hero) {
  uint16_t& level = player.character.baseinfo.liveinfo.ustLevel;
  if (!hero.bMain || level == hero.nLevel) return;
  MsgCharacterLevelup risen;
  risen.m_sMsgHead.SetID(SamplePlayer::kCreature);
  risen.ustNewLevel = level = hero.nLevel;
  player.Send(risen);
}

static constexpr int kHighestLevel = 100, kBestHealth = 100;

// Each level takes as much as the table says.
static void Learn(SamplePlayer& player, TESKHeroInfo& hero, int64_t exp) {
  hero.nExp += exp;
  while (hero.nLevel < kHighestLevel) {
    const CExpAndLevelPair* row = CExpAndLevelTable::GetExpAndLevelPair(hero.nLevel);
    if (!row || row->m_lLvexp <= 0 || hero.nExp < row->m_lLvexp) break;
    hero.nExp -= row->m_lLvexp;
    hero.nLevel++;
    hero.ustAssignPoint += 5;
    hero.ustAssignPointToal += 5;
  }
  TellLevel(player, hero);
}

void TeachHero(SamplePlayer& player, TESKHeroInfo& hero, int64_t exp) {
  Learn(player, hero, exp);
  Count(player, hero);
  SendHero(player, hero);
}

void BearMainHero(SamplePlayer& player, int32_t gifts) {
  constexpr int32_t kGrown = 14; // each of them since then
  const CHeroBronPro_wzPair* born = CHeroBronPro_wzTable::GetHeroBronPro_wzPair(gifts);
  TESKHeroInfo& hero = player.Part<Heroes>().roster.front();
  if (!born) return;
  const int32_t values[] = {born->m_nBiLi, born->m_nShenFa, born->m_nGengGu, born->m_nNeiLi};
  for (size_t i = 0; i < std::size(kBaseAttributes); i++)
    (hero.m_FightLV2.*kBaseAttributes[i]).nbase = values[i] + kGrown;
  Count(player, hero);
}

void TrainLineUp(SamplePlayer& player, int64_t exp) {
  Heroes& heroes = player.Part<Heroes>();
  for (const int64_t id : heroes.lineUp)
    if (TESKHeroInfo* hero = heroes.Find(id)) {
      Learn(player, *hero, exp);
      Count(player, *hero);
    }
}

// By chance, between the two numbers of the elixir. New places for talents open with it.
static void RaiseAptitude(SamplePlayer& player, TESKHeroInfo& hero, const CItemCommon& elixir, int count) {
  const auto* row = CHeroTianFu_wzTable::GetHeroTianFu_wzPair(hero.ustHeroCsvID);
  int aptitude = hero.ustZiZhi;
  for (int i = 0; i < count; i++) aptitude += Random::Range(elixir.nAddResult_VarType, elixir.nAddResult_Var + 1);
  hero.ustZiZhi = static_cast<uint16_t>(row ? std::min(aptitude, row->m_nzizhiMax) : aptitude);
  GiveTalents(hero);
  Tell<Msg_S_C_Ack_Tesk_ZiZhi>(player, hero.nOnlyHeroID, hero.ustZiZhi, 0);
}

// More of it would be lost.
static bool HasAll(const TESKHeroInfo& hero, const CItemCommon& elixir) {
  switch (static_cast<emDanYaoShowType>(elixir.nAddResult_Type)) {
  case emDanYaoShowType::eType_Exp: return hero.nLevel >= kHighestLevel;
  case emDanYaoShowType::eType_Health: return hero.ustHealthState >= kBestHealth;
  default: return false;
  }
}

static void Drink(SamplePlayer& player, TESKHeroInfo& hero, const CItemCommon& elixir, int count) {
  const int value = elixir.nAddResult_Var * count, kind = elixir.nAddResult_VarType;
  const auto raise = [&](uint16_t& number, int most = 0xFFFF) {
    number = static_cast<uint16_t>(std::clamp(number + value, 0, most));
  };
  switch (static_cast<emDanYaoShowType>(elixir.nAddResult_Type)) {
  case emDanYaoShowType::eType_Exp: return Learn(player, hero, value);
  case emDanYaoShowType::eType_Health: return raise(hero.ustHealthState, kBestHealth);
  case emDanYaoShowType::eType_Energy: return GiveEnergy(player, value);
  case emDanYaoShowType::eTypeDanYao_ZiZhi: return RaiseAptitude(player, hero, elixir, count);
  case emDanYaoShowType::eType_BaseAtt:
    if (kind >= 0 && kind < enumBase_Max) (hero.m_FightLV2.*kBaseAttributes[kind]).nbase += value;
    return;
  case emDanYaoShowType::eType_XiuWeiSkill:
    if (kind >= 0 && kind < eProficient_Max) raise(hero.ustKungFuRepair[static_cast<size_t>(kind)]);
    return;
  case emDanYaoShowType::eType_FightAtt:
    if (DataWeight::SStoreIntData* store = StoreOf(hero.m_FightLV2, kind)) store->auras_extra += value;
    return;
  case emDanYaoShowType::eType_Justice: {
    uint16_t& justice = player.character.baseinfo.liveinfo.ustTransfer;
    raise(justice);
    return Tell<Msg_S_C_Ack_Tesk_Justice>(player, value, justice);
  }
  case emDanYaoShowType::eType_TuPo: hero.lnBreachStartTime -= value; return; // as if he had begun earlier
  default: return;
  }
}

static void UseElixir(SamplePlayer& player, const Msg_C_S_Req_Tesk_UseItem& request) {
  constexpr int kOftenEnough = 4, kFull = 5;
  Heroes& heroes = player.Part<Heroes>();
  TESKHeroInfo* hero = heroes.Find(request.dwOnlyHeroID);
  const CItemCommon* elixir = CItemDetail::GetTheItemDetail().GetItemByID(request.ustItemID);
  if (!hero || request.ustCount < 1) return player.Refuse("there is nobody to take it");
  Msg_S_C_Ack_Tesk_UseItem reply;
  reply.dwOnlyHeroID = request.dwOnlyHeroID;
  reply.ustItemID = request.ustItemID;
  reply.ustCount = request.ustCount;
  const bool givesRobbery =
      elixir && elixir->nAddResult_Type == static_cast<int32_t>(emDanYaoShowType::eTypeDanYao_YaBiao);
  if (givesRobbery && player.Part<SampleCounts>().values[kRobberies] < request.ustCount)
    reply.ustResult = kOftenEnough;
  else if (elixir && HasAll(*hero, *elixir))
    reply.ustResult = kFull;
  else
    reply.ustResult = !player.Part<SampleBag>().Take(player, request.ustItemID, request.ustCount);
  if (reply.ustResult == 0 && givesRobbery) {
    player.Part<SampleCounts>().Add(player, kRobberies, -request.ustCount);
  } else if (reply.ustResult == 0) {
    for (int i = 0; i < request.ustCount; i++)
      heroes.elixirs[hero->nOnlyHeroID].IncrementDanYaoUseCount(request.ustItemID);
    if (elixir) Drink(player, *hero, *elixir, request.ustCount);
    Count(player, *hero);
    SendHero(player, *hero);
  }
  player.Send(reply);
}

// Medicines have requests of their own, too.
template <class T> static void TakeMedicine(SamplePlayer& player, const T& request) {
  Msg_C_S_Req_Tesk_UseItem use;
  use.dwOnlyHeroID = request.dwOnlyHeroID;
  use.ustItemID = request.ustItemID;
  use.ustCount = 1;
  UseElixir(player, use);
}

// Meridians

static void OpenMeridian(SamplePlayer& player, const Msg_C_S_Req_Tesk_Hero_JingMai_Grasp& request) {
  TESKHeroInfo* hero = player.Part<Heroes>().Find(request.dwOnlyHeroID);
  const auto* row = CHeroJingMai_wzTable::GetHeroJingMai_wzPair(request.ustJingMaiID);
  if (!hero || !row || request.ustJingMaiID > eCI_JingMai_Max) return player.Refuse("there is no such meridian");
  constexpr int kKnown = 4, kTooLittle = 11;
  TESKCharJingMai& vein = hero->vJingMai[request.ustJingMaiID - 1u];
  Msg_S_C_Ack_Tesk_JingMai_Grasp reply;
  if (vein.nCeng > 0)
    reply.m_emResualt = kKnown;
  else if (!player.Part<SampleBag>().Take(player, row->sNeedItem.stItemID, row->sNeedItem.stItemCount))
    reply.m_emResualt = kTooLittle;
  else
    reply.m_emResualt = 0, vein.nCeng = 1;
  Count(player, *hero);
  reply.info = *hero;
  player.Send(reply);
}

static void PractiseAcupoint(SamplePlayer& player, const Msg_C_S_Req_Tesk_Hero_JingMai_Practice& request) {
  TESKHeroInfo* hero = player.Part<Heroes>().Find(request.dwOnlyHeroID);
  if (!hero || request.ustJingMaiID < 1 || request.ustJingMaiID > eCI_JingMai_Max)
    return player.Refuse("there is no such meridian");
  TESKCharJingMai& vein = hero->vJingMai[request.ustJingMaiID - 1u];
  const auto* point = CHeroXueWei_wzTable::GetXueWei(request.ustJingMaiID, vein.nCeng, request.ustXueWei);
  if (!point || request.ustXueWei != vein.nXueWei + 1) return player.Refuse("it practises out of order");
  constexpr int kTooLittle = 8;
  Msg_S_C_Ack_Tesk_JingMai_Practice reply;
  reply.m_emResualt = player.Part<SampleBag>().Take(player, point->m_nItemID, point->m_nItemCount) ? 0 : kTooLittle;
  if (reply.m_emResualt == 0 && ++vein.nXueWei == eCI_JingMai_XueWei && vein.nCeng < eCI_JingMai_Ceng)
    vein = {.nCeng = static_cast<uint16_t>(vein.nCeng + 1)};
  Count(player, *hero);
  reply.info = *hero;
  player.Send(reply);
  if (reply.m_emResualt == 0) CountDailyTask(player, eDailyTasks_wz_TaskType::eTaskType_JingMai);
}

// Points, manuals, parting

static void AddPoints(SamplePlayer& player, const Msg_C_S_Req_Tesk_Hero_AddBit& request) {
  TESKHeroInfo* hero = player.Part<Heroes>().Find(request.dwOnlyHeroID);
  int sum = 0;
  for (int points : request.vBaseAttr) sum += points;
  if (!hero || sum > hero->ustAssignPoint ||
      std::ranges::any_of(request.vBaseAttr, [](int points) { return points < 0; }))
    return player.Refuse("so many points there are not");
  for (size_t i = 0; i < request.vBaseAttr.size(); i++)
    hero->ustBaseAttrAddPoint[i] = static_cast<uint16_t>(hero->ustBaseAttrAddPoint[i] + request.vBaseAttr[i]);
  hero->ustAssignPoint = static_cast<uint16_t>(hero->ustAssignPoint - sum);
  Count(player, *hero);
  SendHero(player, *hero);
}

static void ResetPoints(SamplePlayer& player, const Msg_C_S_Req_Tesk_Hero_ResetBit& request) {
  TESKHeroInfo* hero = player.Part<Heroes>().Find(request.dwOnlyHeroID);
  if (!hero) return player.Refuse("the player has no such hero");
  if (hero->nLevel > 30 && !player.Part<SampleBag>().Take(player, kResetCharm, 1)) return;
  for (uint16_t& points : hero->ustBaseAttrAddPoint) hero->ustAssignPoint += std::exchange(points, 0);
  Count(player, *hero);
  SendHero(player, *hero);
}

static void UnlockManual(SamplePlayer& player, const Msg_C_S_Req_Tesk_Miji_Unlock& request) {
  SampleBag& bag = player.Part<SampleBag>();
  SCharItem* item = bag.Find(request.lnItemOnlyID);
  if (!item) return SendManuals(player); // learned a moment ago, by the same book
  const auto manuals = RowsWhere(CMartialCheatsTable::Rows(), [&](const CMartialCheatsPair& row) {
    return row.m_nItemId == item->itembaseinfo.ustItemID;
  });
  if (manuals.empty()) return player.Refuse("that is no manual");
  bag.TakeOut(player, *item, 1);
  auto& known = player.character.otherdataclient_9.cMartialCheats;
  const auto id = static_cast<uint8_t>(manuals.front()->m_nMijiId);
  if (!std::ranges::count(known, id)) *std::ranges::find(known, 0) = id;
  SendManuals(player);
}

static void Dissolve(SamplePlayer& player, const Msg_C_S_Req_Tesk_Dissolve_Hero& request) {
  Heroes& heroes = player.Part<Heroes>();
  const TESKHeroInfo* hero = heroes.Find(request.dwDelHeroOnlyID);
  if (!hero || hero->bMain) return player.Refuse("nobody parts from that one");
  FreePet(player, request.dwDelHeroOnlyID);
  ReturnStones(player, *hero);
  RefundSkills(player, *hero);
  std::erase_if(heroes.roster, [&](const TESKHeroInfo& one) { return one.nOnlyHeroID == request.dwDelHeroOnlyID; });
  std::ranges::replace(heroes.lineUp, request.dwDelHeroOnlyID, 0);
  Msg_S_C_Ack_Tesk_Dissolve_Hero reply;
  reply.ustResult = 0;
  reply.dwDelHeroOnlyID = request.dwDelHeroOnlyID;
  player.Send(reply);
}

static void ChangeHeadIcon(SamplePlayer& player, const Msg_C_S_Req_Tesk_Change_HeadIcon& request) {
  Msg_S_C_Ack_Tesk_Change_HeadIcon reply;
  reply.m_emResualt = 0;
  reply.ucHeroId = player.character.baseinfo.aptotic.ucHeadPic = request.ucHeroId;
  player.Send(reply);
}

TESKHeroInfo* HeroOf(SamplePlayer& player, int64_t onlyId) {
  TESKHeroInfo* hero = player.Part<Heroes>().Find(onlyId);
  if (!hero) player.Refuse("the player has no such hero");
  return hero;
}

// As he is born, by his row of the table.
static TESKHeroInfo NewHero(const CHeroPair& row) {
  TESKHeroInfo hero;
  hero.ustHeroCsvID = static_cast<uint16_t>(row.m_nID);
  hero.nLevel = static_cast<uint16_t>(row.m_nLevel);
  hero.nQuality = static_cast<uint16_t>(row.m_nQuality);
  hero.ustCamp = static_cast<uint16_t>(row.m_nBronCamp);
  hero.ustHealthState = 100;
  hero.ustZiZhi = static_cast<uint16_t>(60 * row.m_nQuality);
  for (const SSkillGrowValue& value : row.ustBronPro)
    if (value.stProIndex >= 0 && value.stProIndex < enumBase_Max)
      (hero.m_FightLV2.*kBaseAttributes[value.stProIndex]).nbase = value.stAddValue;
  for (const SBronRepairData& school : row.ustBronRepair)
    if (school.stIndex >= 0 && school.stIndex < eProficient_Max)
      hero.ustKungFuRepair[static_cast<size_t>(school.stIndex)] = static_cast<uint16_t>(school.stVar);
  for (size_t i = 0; i < std::size(row.ustBronSkill); i++)
    if (row.ustBronSkill[i] > 0) hero.vCharSkill[i] = {static_cast<uint16_t>(row.ustBronSkill[i]), 1, 1, 1};
  if (row.m_nQuality > 5) hero.sTianShu.byLevel = 1; // a heavenly book
  GiveTalents(hero);
  return hero;
}

void AddHero(SamplePlayer& player, int32_t id) {
  Heroes& heroes = player.Part<Heroes>();
  const CHeroPair* row = CHeroTable::GetHeroPair(id);
  if (!row || heroes.roster.size() >= Msg_S_C_Ack_Tesk_HeroData().lstHeroData.size()) return;
  TESKHeroInfo& hero = heroes.roster.emplace_back(NewHero(*row));
  hero.bBattle = eHS_Normal;
  hero.nOnlyHeroID = ++heroes.lastId;
  CountAttributes(hero);
  SendHero(player, hero);
}

bool HasHero(SamplePlayer& player, int32_t id) {
  return std::ranges::count(player.Part<Heroes>().roster, id, &TESKHeroInfo::ustHeroCsvID) > 0;
}

std::vector<TESKHeroInfo> MakeRivals(int level) {
  constexpr size_t kRivals = 3;
  // What they wear is the same each time, so that they are as strong as was shown, and never comes into a bag.
  const int64_t lastMade = std::exchange(SampleBag::lastMade, 0);
  std::vector<TESKHeroInfo> rivals = Heroes().roster; // the strongest first
  SampleBag::lastMade = lastMade;
  while (rivals.size() > kRivals && rivals.front().nLevel > level) rivals.erase(rivals.begin());
  rivals.resize(kRivals);
  for (TESKHeroInfo& hero : rivals) {
    hero.nOnlyHeroID += 900000;
    hero.bMain = false;
    hero.nLevel = static_cast<uint16_t>(level);
    CountAttributes(hero);
  }
  return rivals;
}

std::vector<TESKHeroInfo> HeroesInLineUp(SamplePlayer& player) {
  std::vector<TESKHeroInfo> fighters;
  for (const int64_t id : player.Part<Heroes>().lineUp)
    if (const TESKHeroInfo* hero = player.Part<Heroes>().Find(id)) fighters.push_back(*hero);
  return fighters;
}

int64_t PowerOf(const std::vector<TESKHeroInfo>& heroes) {
  int64_t power = 0;
  for (const TESKHeroInfo& hero : heroes) power += CHero(hero).GetFighting();
  return power;
}

int64_t PowerOfLineUp(SamplePlayer& player) { return PowerOf(HeroesInLineUp(player)); }

SampleFeature HeroesFeature() {
  return {{
              Answer(AskHero),
              Answer(AskElixirs),
              Answer(SetLineUp),
              Answer(WearEquip),
              Answer(WearAt),
              Answer(Refine),
              Answer(UseElixir),
              Answer(TakeMedicine<Msg_C_S_Req_Tesk_Hero_Medicine_HealthState>),
              Answer(TakeMedicine<Msg_C_S_Req_Tesk_Hero_Medicine_Exp>),
              Answer(OpenMeridian),
              Answer(PractiseAcupoint),
              Answer(AddPoints),
              Answer(ResetPoints),
              Answer(UnlockManual),
              Answer(Dissolve),
              Answer(ChangeHeadIcon),
          },
          SendRoster};
}

} // namespace orvane
