// The heavenly books of heroes: training, breakthroughs, moves, and names.
#include "game/data/system_common.h"
#include "game/tables/heavenly_book_tables.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hero_requests.h"
#include "platform/random.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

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
  CountAnew(player, *hero);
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
    if (PayThing(player, SystemCommon::Instance().nTianShu_ResetItemID,
                 SystemCommon::Instance().nTianShu_ResetItemCount))
      std::ranges::transform(book.bySkillID, book.byReserveID.begin(),
                             [&](uint8_t move) { return move ? draw() : uint8_t{0}; });
    else
      result = Reply::emRE_NotItem;
  } else if (std::ranges::any_of(book.byReserveID, [](uint8_t move) { return move != 0; })) {
    for (size_t i = 0; i < book.bySkillID.size(); i++) // a place may have been filled since then
      if (book.byReserveID[i] != 0) book.bySkillID[i] = book.byReserveID[i];
    book.byReserveID = {};
  } else {
    result = Reply::emRE_Fail; // there are no others yet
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
  Tell<Reply>(player, paid ? Reply::emRE_Success : Reply::emRE_NotItem, hero->nOnlyHeroID, 0, 0, 0, hero->sTianShu);
}

SampleFeature HeavenlyBookFeature() { return {{Answer(StudyBook), Answer(ChangeMoves), Answer(NameBook)}}; }

} // namespace orvane
