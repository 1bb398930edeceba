// Smithing and alchemy.
#include "game/tables/crafting_tables.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/tell.h"

#include <algorithm>
#include <ctime>

namespace orvane {

static constexpr int32_t kBusy = 6, kNotEnoughMoney = 8, kNotEnoughMaterial = 9;

// Both crafts work alike: begun with materials and money, ended when the time is up, and then taken.
template <class Reply>
static void Begin(SamplePlayer& player, const auto* book, auto& job, uint16_t material, uint16_t count) {
  if (!job.IsIdle()) return Tell<Reply>(player, kBusy, job);
  if (!book || count < 1 || !std::ranges::count(book->m_lstMaterialItemIDs, material))
    return Tell<Reply>(player, kFailed, job);
  if (CountThing(player, material) < int64_t{book->m_nNeedItemNum} * count)
    return Tell<Reply>(player, kNotEnoughMaterial, job);
  if (!PayMoney(player, static_cast<uint32_t>(book->m_nNeedMoney) * count))
    return Tell<Reply>(player, kNotEnoughMoney, job);
  PayThing(player, material, int64_t{book->m_nNeedItemNum} * count);
  job.ustBookID = static_cast<uint16_t>(book->m_nID);
  job.ustItemID[0] = material;
  job.ustNum = count;
  job.nStartTime = std::time(nullptr);
  Tell<Reply>(player, kDone, job);
}

static bool End(const auto* book, auto& job) {
  if (!book || !job.IsProducing() || std::time(nullptr) < job.nStartTime + int64_t{book->m_nNeedTime} * job.ustNum)
    return false;
  job.ustCurNum = job.ustNum;
  job.ustProductItemCount = {0, job.ustNum};
  return true;
}

template <class Reply> static void Take(SamplePlayer& player, auto& job, int32_t product) {
  const bool isDone = job.IsEnding();
  if (isDone) {
    for (int i = 0; i < job.ustNum; i++) GiveThing(player, product, 1);
    job.Clear();
  }
  Tell<Reply>(player, isDone ? kDone : kFailed, job);
}

static auto* SmithBook(int32_t id) { return CBook_Equip_wzTable::GetBook_Equip_wzPair(id); }
static auto* ElixirBook(int32_t id) { return CBook_Elixir_wzTable::GetBook_Elixir_wzPair(id); }

static void EndSmithing(SamplePlayer& player, const Msg_C_S_Req_Tesk_Result_Smith&) {
  Product_Smith& job = RecordOf(player).sSmithPro;
  const auto* book = SmithBook(job.ustBookID);
  Msg_S_C_Ack_Tesk_Result_Smith reply;
  reply.m_emResualt = End(book, job) ? kDone : kFailed;
  reply.stInfo = job;
  if (reply.m_emResualt == kDone)
    for (; reply.ucItemCnt < job.ustNum && reply.ucItemCnt < 10; reply.ucItemCnt++)
      reply.stItems.push_back(SampleBag::Make(static_cast<uint16_t>(book->m_nProductItemID)));
  player.Send(reply);
}

static void TakeSmithing(SamplePlayer& player, const Msg_C_S_Req_Tesk_Take_Smith&) {
  Product_Smith& job = RecordOf(player).sSmithPro;
  const auto* book = SmithBook(job.ustBookID);
  Take<Msg_S_C_Ack_Tesk_Take_Smith>(player, job, book ? book->m_nProductItemID : 0);
}

static void TakeElixirs(SamplePlayer& player, const Msg_C_S_Req_Tesk_Take_Alchemy&) {
  Product_Alchemy& job = RecordOf(player).sAlchemyPro;
  const auto* book = ElixirBook(job.ustBookID);
  Take<Msg_S_C_Ack_Tesk_Take_Alchemy>(player, job, book ? book->m_aryQualityItemID[1] : 0);
}

SampleFeature CraftsFeature() {
  return {{
      Answer<Msg_C_S_Req_Tesk_Start_Smith>([](SamplePlayer& player, const auto& request) {
        Begin<Msg_S_C_Ack_Tesk_Start_Smith>(player, SmithBook(request.ustSmithID), RecordOf(player).sSmithPro,
                                            request.ustItemID, request.ustMakeNum);
      }),
      Answer(EndSmithing),
      Answer(TakeSmithing),
      Answer<Msg_C_S_Req_Tesk_Start_Alchemy>([](SamplePlayer& player, const auto& request) {
        Begin<Msg_S_C_Ack_Tesk_Start_Alchemy>(player, ElixirBook(request.ustAlchemyID), RecordOf(player).sAlchemyPro,
                                              request.ustItemID, request.ustMakeNum);
      }),
      Answer<Msg_C_S_Req_Tesk_Result_Alchemy>([](SamplePlayer& player, const auto&) {
        Product_Alchemy& job = RecordOf(player).sAlchemyPro;
        const int32_t result = End(ElixirBook(job.ustBookID), job) ? kDone : kFailed;
        Tell<Msg_S_C_Ack_Tesk_Result_Alchemy>(player, result, job);
      }),
      Answer(TakeElixirs),
  }};
}

} // namespace orvane
