// Fate stones: drawn, worn by heroes, and fed to each other.
#include "game/data/system_common.h"
#include "game/tables/fate_stone_tables.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hero_requests.h"
#include "net/messages/shop_replies.h"
#include "platform/random.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

static SMingGeBag& StonesOf(SamplePlayer& player) { return RecordOf(player).m_sMingGeBag; }

static void SendStones(SamplePlayer& player) { Tell<Msg_S_C_Ack_Tesk_MingGeBag>(player, StonesOf(player)); }

static bool PutStone(SMingGeBag& bag, uint8_t stone, int32_t count) {
  auto place = std::ranges::find(bag.sMingGeBag, stone, &MingGeBagItem::ustMingGeID);
  if (place == bag.sMingGeBag.end()) place = std::ranges::find_if(bag.sMingGeBag, &MingGeBagItem::IsNull);
  if (place == bag.sMingGeBag.end() || (place->IsNull() ? 0 : place->nCount) + count < 0) return false;
  *place = {stone, (place->IsNull() ? 0 : place->nCount) + count};
  if (place->nCount == 0) *place = {};
  return true;
}

void ReturnStones(SamplePlayer& player, const TESKHeroInfo& hero) {
  for (const SHeroMingGe& worn : hero.sMingGe)
    if (!worn.IsNull()) PutStone(StonesOf(player), static_cast<uint8_t>(worn.ustMingGeID), 1);
  SendStones(player);
}

// A star is not always a stone.
static SRewardItemsData DrawOne(SamplePlayer& player) {
  enum : uint16_t { Stone = 1, Item = 2 };
  constexpr uint16_t kThings[] = {5841, 5755, 5701};
  constexpr int kOneThingIn = 6;
  const auto rows = CMingGe_wzTable::Rows();
  const int drawn = Random::Range(0, static_cast<int>(rows.size()) * kOneThingIn / (kOneThingIn - 1));
  if (drawn >= static_cast<int>(rows.size())) {
    const uint16_t thing = kThings[Random::Range(0, static_cast<int>(std::size(kThings)))];
    GiveThing(player, thing, 3);
    return {Item, thing, 3};
  }
  const auto stone = static_cast<uint8_t>(rows[static_cast<size_t>(drawn)].m_nID);
  PutStone(StonesOf(player), stone, 1);
  return {Stone, stone, 1};
}

static void DrawStones(SamplePlayer& player, const Msg_C_S_Req_Tesk_MingGeRandom& request) {
  using Reply = Msg_S_C_Ack_Tesk_MingGeRandom;
  constexpr int32_t kSilver = 2;
  const SystemCommon& settings = SystemCommon::Instance();
  const int32_t tickets = request.bMulti ? settings.nMingGe_ManyLotteryItem : settings.nMingGe_SingleLotteryItem;
  const int32_t silver = request.bMulti ? settings.nMingGe_ManyLottery : settings.nMingGe_SingleLottery;
  const bool paid =
      request.bItem ? PayThing(player, settings.nMingGe_LotteryItemID, tickets) : PayThing(player, kSilver, silver);
  Reply reply;
  reply.bMulti = request.bMulti;
  reply.emResualt = paid ? Reply::emRE_Success : request.bItem ? Reply::emRE_NotItem : Reply::emRE_NoSilver;
  for (int i = 0; paid && i < (request.bMulti ? eWZ_MingGe_ManyLottery : 1); i++) reply.sReward.Set(i, DrawOne(player));
  SendStones(player);
  player.Send(reply);
}

static bool WearsElsewhere(const TESKHeroInfo& hero, int32_t attribute, size_t place) {
  for (size_t i = 0; i < hero.sMingGe.size(); i++) {
    const auto* worn = CMingGe_wzTable::GetMingGe_wzPair(hero.sMingGe[i].ustMingGeID);
    if (i != place && worn && worn->m_nProid == attribute) return true;
  }
  return false;
}

static int32_t CheckWearing(SamplePlayer& player, const TESKHeroInfo& hero,
                            const Msg_C_S_Req_Tesk_MingGeMosaic& request) {
  using Reply = Msg_S_C_Ack_Tesk_MingGeMosaic;
  const SHeroMingGe& worn = hero.sMingGe[request.byPos];
  if (hero.nLevel < SystemCommon::Instance().GetMingGeUnlockLevelByIndex(request.byPos + 1))
    return Reply::emRE_NoEquipIndex;
  if ((request.bXieXia || request.bTiHuan) && worn.IsNull()) return Reply::emRE_NoEquipMingGe;
  if (request.bXieXia) return Reply::emRE_Success;
  const auto* row = CMingGe_wzTable::GetMingGe_wzPair(request.ustMingGeID);
  if (!row || std::ranges::count(StonesOf(player).sMingGeBag, row->m_nID, &MingGeBagItem::ustMingGeID) == 0)
    return Reply::emRE_NoMingGe;
  if (row->m_nIsWear < 1) return Reply::emRE_NoWear;
  if (worn.ustMingGeID == request.ustMingGeID) return Reply::emRE_DuplicateID;
  if (WearsElsewhere(hero, row->m_nProid, request.byPos))
    return request.bTiHuan ? Reply::emRE_ReplaceDuplicateType : Reply::emRE_DuplicateType;
  return Reply::emRE_Success;
}

// The level stays with the place, since the bag knows only kinds of stones.
static void SetStone(SamplePlayer& player, const Msg_C_S_Req_Tesk_MingGeMosaic& request) {
  using Reply = Msg_S_C_Ack_Tesk_MingGeMosaic;
  TESKHeroInfo* hero = HeroOf(player, request.n64HeroOnlyId);
  if (!hero || request.byPos >= hero->sMingGe.size()) return player.Refuse("there is no such place");
  SHeroMingGe& place = hero->sMingGe[request.byPos];
  const int32_t result = CheckWearing(player, *hero, request);
  if (result == Reply::emRE_Success) {
    if (!place.IsNull()) PutStone(StonesOf(player), static_cast<uint8_t>(place.ustMingGeID), 1);
    if (!request.bXieXia) PutStone(StonesOf(player), static_cast<uint8_t>(request.ustMingGeID), -1);
    place.ustMingGeID = request.bXieXia ? uint16_t{0} : request.ustMingGeID;
    place.ustLevel = std::max<uint16_t>(place.ustLevel, 1);
    SendStones(player);
  }
  Tell<Reply>(player, result, hero->nOnlyHeroID, request.byPos, request.ustMingGeID, hero->sMingGe);
  if (result == Reply::emRE_Success) CountAnew(player, *hero);
}

static int32_t CheckFeeding(SamplePlayer& player, const SHeroMingGe& fed,
                            const Msg_C_S_Req_Tesk_MingGeUpLevel& request) {
  using Reply = Msg_S_C_Ack_Tesk_MingGeUpLevel;
  if (fed.IsNull()) return Reply::emRE_NoMingGe;
  if (fed.ustLevel >= eWZ_MingGeLevelMax) return Reply::emRE_LevelMax;
  if (!CMingGe_Exp_wzTable::GetMingGe_Exp_wzPair(fed.ustLevel)) return Reply::emRE_ErrorExpCsv;
  bool hasAny = false;
  for (const MingGeBagItem& eaten : request.curItem) {
    if (eaten.IsNull()) continue;
    hasAny = true;
    if (!CMingGe_wzTable::GetMingGe_wzPair(eaten.ustMingGeID)) return Reply::emRE_ErrorCsv;
    const auto& bag = StonesOf(player).sMingGeBag;
    const auto owned = std::ranges::find(bag, eaten.ustMingGeID, &MingGeBagItem::ustMingGeID);
    if (owned == bag.end() || owned->nCount < eaten.nCount) return Reply::emRE_NoCount;
  }
  return hasAny ? Reply::emRE_Success : Reply::emRE_NoSelMingGe;
}

static void Grow(SHeroMingGe& stone, int64_t exp) {
  stone.n64Exp += exp;
  while (stone.ustLevel < eWZ_MingGeLevelMax) {
    const auto* level = CMingGe_Exp_wzTable::GetMingGe_Exp_wzPair(stone.ustLevel);
    if (!level || stone.n64Exp < level->m_lExp) return;
    stone.n64Exp -= level->m_lExp;
    stone.ustLevel++;
  }
  stone.n64Exp = 0;
}

// Other stones feed the one that is worn.
static void FeedStone(SamplePlayer& player, const Msg_C_S_Req_Tesk_MingGeUpLevel& request) {
  using Reply = Msg_S_C_Ack_Tesk_MingGeUpLevel;
  TESKHeroInfo* hero = HeroOf(player, request.n64HeroOnlyId);
  if (!hero || request.byPos >= hero->sMingGe.size()) return player.Refuse("there is no such place");
  SHeroMingGe& fed = hero->sMingGe[request.byPos];
  const int32_t result = CheckFeeding(player, fed, request);
  if (result == Reply::emRE_Success) {
    int64_t exp = 0;
    for (const MingGeBagItem& eaten : request.curItem)
      if (!eaten.IsNull() && PutStone(StonesOf(player), eaten.ustMingGeID, -eaten.nCount))
        exp += int64_t{CMingGe_wzTable::GetMingGe_wzPair(eaten.ustMingGeID)->m_nExchangeExp} * eaten.nCount;
    Grow(fed, exp);
    SendStones(player);
  }
  Tell<Reply>(player, result, hero->nOnlyHeroID, request.byPos, hero->sMingGe);
  if (result == Reply::emRE_Success) CountAnew(player, *hero);
}

SampleFeature GrowthFeature() {
  return {{
              Answer(DrawStones),
              Answer(SetStone),
              Answer(FeedStone),
          },
          SendStones};
}

} // namespace orvane
