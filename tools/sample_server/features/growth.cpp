// Fate stones: drawn, worn by heroes, and fed to each other.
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

static void DrawStones(SamplePlayer& player, const Msg_C_S_Req_Tesk_MingGeRandom& request) {
  using Reply = Msg_S_C_Ack_Tesk_MingGeRandom;
  constexpr int32_t kTicket = 5746, kSilver = 2, kPrice = 30;
  constexpr uint16_t kStone = 1; // among the kinds of rewards
  const auto rows = CMingGe_wzTable::Rows();
  const int draws = request.bMulti ? eWZ_MingGe_ManyLottery : 1;
  Reply reply;
  reply.bMulti = request.bMulti;
  const bool paid = request.bItem ? PayThing(player, kTicket, draws) : PayThing(player, kSilver, draws * kPrice);
  reply.emResualt = paid ? Reply::emRE_Success : request.bItem ? Reply::emRE_NotItem : Reply::emRE_NoSilver;
  for (int i = 0; i < draws && paid && !rows.empty(); i++) {
    const auto drawn = static_cast<size_t>(Random::Range(0, static_cast<int>(rows.size())));
    const auto stone = static_cast<uint8_t>(rows[drawn].m_nID);
    PutStone(StonesOf(player), stone, 1);
    reply.sReward.Set(i, {kStone, stone, 1});
  }
  player.Send(reply);
  SendStones(player);
}

static void SetStone(SamplePlayer& player, const Msg_C_S_Req_Tesk_MingGeMosaic& request) {
  using Reply = Msg_S_C_Ack_Tesk_MingGeMosaic;
  TESKHeroInfo* hero = HeroOf(player, request.n64HeroOnlyId);
  if (!hero || request.byPos >= hero->sMingGe.size()) return player.Refuse("there is no such place");
  SHeroMingGe& place = hero->sMingGe[request.byPos];
  int32_t result = Reply::emRE_Success;
  if (!request.bXieXia && !PutStone(StonesOf(player), static_cast<uint8_t>(request.ustMingGeID), -1))
    result = Reply::emRE_NoMingGe;
  if (result == Reply::emRE_Success) {
    if (!place.IsNull()) PutStone(StonesOf(player), static_cast<uint8_t>(place.ustMingGeID), 1);
    place = request.bXieXia ? SHeroMingGe() : SHeroMingGe{.ustMingGeID = request.ustMingGeID, .ustLevel = 1};
  }
  Tell<Reply>(player, result, hero->nOnlyHeroID, request.byPos, request.ustMingGeID, hero->sMingGe);
  SendStones(player);
}

// Other stones feed the one that is worn.
static void FeedStone(SamplePlayer& player, const Msg_C_S_Req_Tesk_MingGeUpLevel& request) {
  using Reply = Msg_S_C_Ack_Tesk_MingGeUpLevel;
  constexpr int64_t kPerLevel = 1000;
  TESKHeroInfo* hero = HeroOf(player, request.n64HeroOnlyId);
  if (!hero || request.byPos >= hero->sMingGe.size()) return player.Refuse("there is no such place");
  SHeroMingGe& place = hero->sMingGe[request.byPos];
  const int32_t result = place.IsNull() ? Reply::emRE_NoMingGe : Reply::emRE_Success;
  for (const MingGeBagItem& eaten : request.curItem) {
    const auto* row = CMingGe_wzTable::GetMingGe_wzPair(eaten.ustMingGeID);
    if (place.IsNull() || eaten.nCount < 1 || !row || !PutStone(StonesOf(player), eaten.ustMingGeID, -eaten.nCount))
      continue;
    place.n64Exp += int64_t{row->m_nExchangeExp} * eaten.nCount;
  }
  for (; place.n64Exp >= kPerLevel * place.ustLevel && !place.IsNull() && place.ustLevel < eWZ_MingGeLevelMax;
       place.ustLevel++)
    place.n64Exp -= kPerLevel * place.ustLevel;
  Tell<Reply>(player, result, hero->nOnlyHeroID, request.byPos, hero->sMingGe);
  SendStones(player);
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
