// How heroes grow beside their skills: talents, fate stones and the heavenly book.
#include "game/data/system_common.h"
#include "game/tables/fate_stone_tables.h"
#include "game/tables/heavenly_book_tables.h"
#include "game/tables/talent_tables.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hero_requests.h"
#include "net/messages/shop_replies.h"
#include "platform/random.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

// --- Talents ---

void DrawTalents(TESKHeroInfo& hero, std::span<const uint16_t> kept) {
  std::vector<uint16_t> left = CTianFu_wzTable::GetTianFuListByTianFuType(emTF_ChengZhang);
  std::erase_if(left, [&](uint16_t talent) { return std::ranges::count(kept, talent) > 0; });
  const auto& places = SystemCommon::Instance().m_dicUnlockTianFu;
  for (const auto& [place, aptitude] : places) {
    const uint8_t talent = hero.ubyTianFu.Get(place - 1);
    const CTianFu_wzPair* row = CTianFu_wzTable::GetTianFu_wzPair(talent);
    if ((row && row->IsXianTian()) || (talent != 0 && std::ranges::count(kept, talent))) continue;
    if (hero.ustZiZhi < aptitude.nMin || left.empty()) continue;
    const auto drawn = left.begin() + Random::Range(0, static_cast<int>(left.size()));
    hero.ubyTianFu.Set(place - 1, static_cast<uint8_t>(*drawn));
    left.erase(drawn);
  }
}

// The price grows with what is kept.
static void ResetTalents(SamplePlayer& player, const Msg_C_S_Req_Tesk_Hero_TianFu_Reset& request) {
  const SystemCommon& settings = SystemCommon::Instance();
  TESKHeroInfo* hero = HeroOf(player, request.dwOnlyHeroID);
  if (!hero) return;
  const auto locks = std::ranges::count_if(request.ustLockTianFuID, [](uint16_t talent) { return talent != 0; });
  if (PayThing(player, settings.m_nTianFu_ChongSu_ItemID, settings.GetResetTianFuItemCount(static_cast<int>(locks))))
    DrawTalents(*hero, request.ustLockTianFuID);
  Msg_S_C_Ack_Tesk_TianFu reply;
  reply.dwOnlyHeroID = hero->nOnlyHeroID;
  std::ranges::copy(hero->ubyTianFu, reply.ustTianFu.begin());
  player.Send(reply);
}

// The first time it costs nothing.
static void ChangeTalent(SamplePlayer& player, const Msg_C_S_Req_Tesk_Hero_TianFu_Change& request) {
  constexpr int16_t kExchanges = 1101;
  enum { Changed, Failed, NotEnoughItem = 4 };
  const SystemCommon& settings = SystemCommon::Instance();
  SampleVariables& variables = player.Part<SampleVariables>();
  TESKHeroInfo* hero = HeroOf(player, request.dwOnlyHeroID);
  const CTianFu_wzPair* wanted = CTianFu_wzTable::GetTianFu_wzPair(request.ustTargetID);
  if (!hero) return;
  const auto talent = std::ranges::find(hero->ubyTianFu, request.ustSelID);
  int32_t result = Failed;
  if (request.ustSelID != 0 && talent != hero->ubyTianFu.end() && wanted && wanted->IsMainXianTian())
    result = variables.values[kExchanges] < 1 ||
                     PayThing(player, settings.m_nTianFu_GengGai_ItemID, settings.m_nTianFu_ChangeNeedItemCount)
                 ? Changed
                 : NotEnoughItem;
  if (result == Changed) {
    *talent = static_cast<uint8_t>(request.ustTargetID);
    variables.Set(player, kExchanges, 1);
  }
  Tell<Msg_S_C_Ack_Tesk_TianFu_Change>(player, hero->nOnlyHeroID, hero->ubyTianFu, result);
}

// --- Fate stones ---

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

// --- The heavenly book ---

// A gain, and now and then a much better one, with its picture.
static int32_t DrawGain(int32_t most, Msg_S_C_Ack_TianShu_Data& reply) {
  constexpr int kCritical = 5; // one in so many
  const auto pictures = CTianShu_BlTable::Rows();
  const int32_t gain = (most + 7) / 8;
  if (pictures.empty() || Random::Range(0, kCritical) != 0) return gain;
  const auto drawn = static_cast<size_t>(Random::Range(0, static_cast<int>(pictures.size())));
  reply.ustBlCsvID = static_cast<uint16_t>(pictures[drawn].m_nID);
  return gain * 2 * (static_cast<int32_t>(drawn) + 1);
}

// Training fills its three values up to the limits of the level; then comes the next level.
static void StudyBook(SamplePlayer& player, const Msg_C_S_Req_TianShu_UpLevel& request) {
  using Reply = Msg_S_C_Ack_TianShu_Data;
  TESKHeroInfo* hero = HeroOf(player, request.n64HeroOnlyID);
  if (!hero) return;
  STianShuData& book = hero->sTianShu;
  if (book.byLevel == 0) book.byLevel = 1;
  const CTianShu_LvPair* row = CTianShu_LvTable::GetTianShu_LvPair(book.byLevel);
  if (!row) return player.Refuse("the book has no such level");
  Reply reply;
  reply.n64HeroOnlyID = hero->nOnlyHeroID;
  const std::pair<uint16_t*, int32_t> values[] = {
      {&book.ustAtt, row->m_nAttMax}, {&book.ustDef, row->m_nDefMax}, {&book.ustHp, row->m_nHpMax}};
  const auto open = std::ranges::find_if(values, [](const auto& value) { return *value.first < value.second; });
  if (open == std::end(values)) {
    const bool rises = book.byLevel < CTianShu_LvTable::GetLevelMax() &&
                       PayThing(player, row->m_nThroughItemID, row->m_nThroughItemCount);
    reply.byResult = rises ? Reply::emRE_TuPo : Reply::emRE_NotItem;
    if (rises) book.byLevel++, book.ustAtt = book.ustDef = book.ustHp = 0;
  } else if (PayThing(player, row->m_nConsumeItemID, row->m_nConsumeItemCount)) {
    const int32_t gain = std::min(open->second - *open->first, DrawGain(open->second, reply));
    *open->first = static_cast<uint16_t>(*open->first + gain);
    reply.byIndex = static_cast<uint8_t>(open - std::begin(values) + 1);
    reply.ustAddVar = static_cast<uint16_t>(gain);
  } else {
    reply.byResult = Reply::emRE_NotItem;
  }
  reply.sData = book;
  player.Send(reply);
  (void)0;
}

// A place that is empty gets a move; all together get others, which wait until the player wants them.
static void ChangeMoves(SamplePlayer& player, const Msg_C_S_Req_TianShu_Reset& request) {
  using Reply = Msg_S_C_Ack_TianShu_Data;
  TESKHeroInfo* hero = HeroOf(player, request.n64HeroOnlyID);
  const auto moves = CTianShu_ZSTable::Rows();
  if (!hero || moves.empty()) return;
  STianShuData& book = hero->sTianShu;
  const auto draw = [&] {
    return static_cast<uint8_t>(moves[static_cast<size_t>(Random::Range(0, static_cast<int>(moves.size())))].m_nID);
  };
  const bool isOne = request.byIndex < book.bySkillID.size();
  uint8_t result = Reply::emRE_Success;
  if (request.bReset && isOne) {
    if (book.bySkillID[request.byIndex] == 0) book.bySkillID[request.byIndex] = draw();
  } else if (request.bReset) {
    if (PayThing(player, SystemCommon::Instance().nTianShu_ResetItemID, SystemCommon::Instance().nTianShu_ResetItemCount))
      std::ranges::transform(book.bySkillID, book.byReserveID.begin(),
                             [&](uint8_t move) { return move ? draw() : uint8_t{0}; });
    else
      result = Reply::emRE_NotItem;
  } else if (std::ranges::any_of(book.byReserveID, [](uint8_t move) { return move != 0; })) {
    book.bySkillID = book.byReserveID;
    book.byReserveID = {};
  }
  Tell<Reply>(player, result, hero->nOnlyHeroID, 0, 0, 0, book);
}

static void NameBook(SamplePlayer& player, const Msg_C_S_Req_TianShu_ChangeName& request) {
  using Reply = Msg_S_C_Ack_TianShu_Data;
  const auto price = static_cast<uint32_t>(SystemCommon::Instance().nTianShu_ResetNameNeedSilver);
  TESKHeroInfo* hero = HeroOf(player, request.n64HeroOnlyID);
  if (!hero) return;
  const bool paid = hero->sTianShu.szName.empty() || PaySilver(player, price); // the first name is free
  if (paid) hero->sTianShu.szName = request.szName;
  Tell<Reply>(player, paid ? Reply::emRE_Success : Reply::emRE_Fail, hero->nOnlyHeroID, 0, 0, 0, hero->sTianShu);
}

SampleFeature GrowthFeature() {
  return {{
              Answer(ResetTalents),
              Answer(ChangeTalent),
              Answer(DrawStones),
              Answer(SetStone),
              Answer(FeedStone),
              Answer(StudyBook),
              Answer(ChangeMoves),
              Answer(NameBook),
          },
          SendStones};
}

} // namespace orvane
