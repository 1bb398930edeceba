// The home base: recipes, smithing, alchemy, practice, and who can be recruited.
#include "game/tables/crafting_tables.h"
#include "game/tables/hero_tables.h"
#include "game/tables/offer_tables.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/tell.h"

#include <algorithm>
#include <ctime>

namespace orvane {

// Each handler here checks a request, changes the player's record and bag, and answers with a
// result code, mostly together with the state as it now stands. Smithing and alchemy run through
// the same templates, Begin, End and Take, each on its own job record; practice takes the same
// three steps on a record of its own. No timer runs: whether a job is over is worked out from its
// start time when the client asks. HomeFeature ties the handlers to their messages, and ShowJobs
// sends the recruits' shop, filling it first if need be.
static constexpr int32_t kDone = 0, kFailed = 1;
static constexpr int32_t kBusy = 6, kNotEnoughMoney = 8, kNotEnoughMaterial = 9; // of both crafts

// --- Recipes and smelting ---

template <class Reply> static void SellBook(SamplePlayer& player, const auto* row, auto& books) {
  // The shelf has a fixed number of places, and 0 marks a free one. The reply carries the whole
  // shelf, whether or not the sale went through.
  int32_t result = kFailed;
  const auto free = std::ranges::find(books, 0);
  // Payment stands last in the chain, so an unknown book, a full shelf or a book already owned
  // costs nothing.
  if (row && free != books.end() && !std::ranges::count(books, row->m_nID) &&
      PayMoney(player, static_cast<uint32_t>(row->m_nPrice))) {
    *free = static_cast<uint8_t>(row->m_nID);
    result = kDone;
  }
  Tell<Reply>(player, result, books);
}

static void Smelt(SamplePlayer& player, const Msg_C_S_Req_Tesk_Smelt& request) {
  constexpr uint16_t kIron = 5801;
  SampleBag& bag = player.Part<SampleBag>();
  int pieces = 0;
  // Ids that the bag doesn't hold are passed over, and the request fails only if none of them
  // yields a piece.
  for (const int64_t id : request.lstItemOnlyID)
    if (SCharItem* item = bag.Find(id)) {
      // An item with three affixes gives five pieces. They are counted before TakeOut, as the item
      // may be gone after it.
      pieces += 2 + item->CountAffixNum();
      bag.TakeOut(player, *item, 1);
    }
  if (pieces > 0) GiveThing(player, kIron, pieces);
  Tell<Msg_S_C_Ack_Tesk_Smelt>(player, pieces > 0 ? kDone : kFailed, request.lstItemOnlyID);
}

// --- Jobs ---

// Both crafts work alike: begun with materials and money, ended when the time is up, and then taken.
template <class Reply>
static void Begin(SamplePlayer& player, const auto* book, auto& job, uint16_t material, uint16_t count) {
  // The checks run from the cheapest to the one with an effect, and each refusal sends the job
  // back unchanged.
  if (!job.IsIdle()) return Tell<Reply>(player, kBusy, job);
  if (!book || count < 1 || !std::ranges::count(book->m_lstMaterialItemIDs, material))
    return Tell<Reply>(player, kFailed, job);
  // The need is for one piece, so four pieces of a book that needs 3 take 12. The product is made
  // in 64 bits so that a large count can't wrap and pass as a small need.
  if (CountThing(player, material) < int64_t{book->m_nNeedItemNum} * count)
    return Tell<Reply>(player, kNotEnoughMaterial, job);
  // This both checks and takes the money. The material is therefore only counted above and paid
  // below, so that a player short of money keeps it.
  if (!PayMoney(player, static_cast<uint32_t>(book->m_nNeedMoney) * count))
    return Tell<Reply>(player, kNotEnoughMoney, job);
  PayThing(player, material, int64_t{book->m_nNeedItemNum} * count);
  // Only the id of the book is kept. The later steps look the book up again by it, to learn the
  // time needed and the product.
  job.ustBookID = static_cast<uint16_t>(book->m_nID);
  job.ustItemID[0] = material;
  job.ustNum = count;
  job.nStartTime = std::time(nullptr);
  Tell<Reply>(player, kDone, job);
}

// The book's time is for one piece: at 60 seconds each, a job of five ends 300 seconds after its
// start. Until then the job stays untouched and the caller answers kFailed.
static bool End(const auto* book, auto& job) {
  if (!book || !job.IsProducing() || std::time(nullptr) < job.nStartTime + int64_t{book->m_nNeedTime} * job.ustNum)
    return false;
  job.ustCurNum = job.ustNum;
  // The whole batch is counted at index 1, the same index at which TakeElixirs picks the product
  // from the book.
  job.ustProductItemCount = {0, job.ustNum};
  return true;
}

// The callers must find the product before this call, because they do so by the job's book id and
// Clear comes in here.
template <class Reply> static void Take(SamplePlayer& player, auto& job, int32_t product) {
  const bool isDone = job.IsEnding();
  if (isDone) {
    for (int i = 0; i < job.ustNum; i++) GiveThing(player, product, 1);
    // The loop above reads ustNum from the job, so clearing has to wait for its end. The reply
    // then shows the emptied job.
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
  // End has to run before the job is copied into the reply, or the client would get the counts
  // from before the finish. It refuses a null book, so the book can be used below once the result
  // is kDone.
  reply.m_emResualt = End(book, job) ? kDone : kFailed;
  reply.stInfo = job;
  // These items are made for the reply alone, ten at most, and don't enter the bag. The goods
  // themselves come from TakeSmithing, which hands out the full number even for a larger batch.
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

// --- Practice ---

static constexpr int32_t kPracticeSeconds = 600, kPracticeGain = 5;

static void BeginPractice(SamplePlayer& player, const Msg_C_S_Req_Tesk_Start_Practice& request) {
  Practice_Hero& practice = RecordOf(player).sPracticeHero;
  TESKHeroInfo* hero = HeroOf(player, request.dwOnlyHeroID);
  // An unknown hero gets no reply at all, while the other failures below are answered with
  // kFailed.
  if (!hero) return;
  // The item is paid only if nobody is practising, so a request made during a practice doesn't use
  // one up.
  const bool begins = practice.IsIdle() && PayThing(player, request.ustItemID, 1);
  if (begins) {
    practice = {hero->nOnlyHeroID, request.ustItemID, std::time(nullptr), hero->nLevel, 0};
    // The hero stays in this state even when the time is up, until TakePractice sets him back to
    // normal.
    hero->bBattle = eHS_Experience;
    SendHero(player, *hero);
  }
  Tell<Msg_S_C_Ack_Tesk_Start_Practice>(player, begins ? kDone : kFailed, practice);
}

static void EndPractice(SamplePlayer& player, const Msg_C_S_Req_Tesk_Result_Practice&) {
  Practice_Hero& practice = RecordOf(player).sPracticeHero;
  const bool ends = !practice.IsIdle() && std::time(nullptr) >= practice.nStartTime + kPracticeSeconds;
  // The gain is set and not added, so asking again after the end doesn't raise it. A value above 0
  // is also what tells TakePractice that the practice was ended.
  if (ends) practice.nSumXiuWei = kPracticeGain;
  Tell<Msg_S_C_Ack_Tesk_Result_Practice>(player, ends ? kDone : kFailed, practice);
}

static void TakePractice(SamplePlayer& player, const Msg_C_S_Req_Tesk_Take_Practice&) {
  Practice_Hero& practice = RecordOf(player).sPracticeHero;
  // Before EndPractice has succeeded no hero is looked up, and the request fails. If the hero
  // can't be found, the record is kept as it is.
  TESKHeroInfo* hero = practice.nSumXiuWei > 0 ? HeroOf(player, practice.nOnlyHeroID) : nullptr;
  if (hero) {
    hero->ustKungFuRepair[eProficient_QuanJiao] += kPracticeGain;
    hero->bBattle = eHS_Normal;
    practice = {};
    SendHero(player, *hero);
  }
  Tell<Msg_S_C_Ack_Tesk_Take_Practice>(player, hero ? kDone : kFailed, practice);
}

// --- Recruits ---

static void Fill(RecruitHeroShop_Log& shop) {
  const auto rows = CRecruitShops_wzTable::Rows();
  // The offers are the first rows of the table in their order, so a refill brings back those
  // already hired. If the table is shorter than the shop, the places beyond it keep what they had.
  for (size_t i = 0; i < std::min(rows.size(), shop.ustRecruitID.size()); i++)
    shop.ustRecruitID[i] = static_cast<uint16_t>(rows[i].m_nID);
  shop.nLastResetTime = std::time(nullptr);
}

static void ResetRecruits(SamplePlayer& player, const Msg_C_S_Req_Tesk_RecruitHero_Reset& request) {
  constexpr uint32_t kPrice = 50;
  constexpr int32_t kNotEnoughSilver = 4;
  RecruitHeroShop_Log& shop = RecordOf(player).m_sRecruitHeroShopLog;
  const bool paid = request.bTimeEnd || PaySilver(player, kPrice);
  // Without payment the offers and their reset time stay as they were, and the reply still shows
  // them.
  if (paid) Fill(shop);
  Tell<Msg_S_C_Ack_Tesk_RecruitHero_Reset>(player, paid ? kDone : kNotEnoughSilver, shop);
}

static void Hire(SamplePlayer& player, const Msg_C_S_Req_Tesk_RecruitHero_Buy& request) {
  RecruitHeroShop_Log& shop = RecordOf(player).m_sRecruitHeroShopLog;
  const auto* row = CRecruitShops_wzTable::GetRecruitShops_wzPair(request.ustRecruitId);
  // The place must still hold the id that the client names. Hiring sets it to 0, so the same offer
  // can't be taken twice before a refill.
  if (!row || shop.ustRecruitID.Get(request.ustIndex) != request.ustRecruitId)
    return player.Refuse("nobody offers that");
  // A silver price goes first: a row with both prices costs silver only, and money counts just
  // where the silver price is not above 0.
  const bool paid = row->m_nSilverPrice > 0 ? PaySilver(player, static_cast<uint32_t>(row->m_nSilverPrice))
                                            : PayMoney(player, static_cast<uint32_t>(row->m_nMoneyPrice));
  if (paid) {
    shop.ustRecruitID[request.ustIndex] = 0;
    // A hero joins once, whatever count the row has; the count matters for things only.
    if (row->m_nItemType == eItemType_Hero)
      AddHero(player, row->m_nItemID);
    else
      GiveThing(player, row->m_nItemID, row->m_nItemCount);
  }
  Tell<Msg_S_C_Ack_Tesk_RecruitHero_Buy>(player, paid ? kDone : kFailed, request.ustIndex, request.ustRecruitId, shop);
}

static void TakeGift(SamplePlayer& player, const Msg_C_S_Req_Tesk_RelationHero_GiveGift& request) {
  constexpr uint16_t kPerGift = 20;
  auto& relations = RecordOf(player).m_sRelationshipHeroLog.stRelationshipLog;
  auto relation =
      std::ranges::find(relations, request.ustRelationId, &RelationshipHero_Log::Relationship_Log::ustRelationshipID);
  // A first gift takes over an entry whose id is 0. If there is none, the gift fails before the
  // things are paid.
  if (relation == relations.end())
    relation = std::ranges::find(relations, 0, &RelationshipHero_Log::Relationship_Log::ustRelationshipID);
  const bool taken = relation != relations.end() && PayThing(player, request.ustItemId, request.ustItemCount);
  // Each piece is worth 20, so three of them raise a value of 45 to 105. The old value is read
  // before the entry is overwritten.
  if (taken)
    *relation = {request.ustRelationId, static_cast<uint16_t>(relation->ustValue + kPerGift * request.ustItemCount)};
  Tell<Msg_S_C_Ack_Tesk_RelationHero_GiveGift>(player, taken ? kDone : kFailed, request.ustRelationId,
                                               request.ustHeroId, request.ustItemId, request.ustItemCount,
                                               RecordOf(player).m_sRelationshipHeroLog);
}

static void Befriend(SamplePlayer& player, const Msg_C_S_Req_Tesk_RelationHero_Recruit& request) {
  const RelationshipHero_Log& log = RecordOf(player).m_sRelationshipHeroLog;
  const auto* row = CRelationshipHero_wzTable::GetRelationshipHero_wzPairByRelationId(request.ustRelationId);
  // The value is compared and not spent. With 100 required, five pieces given through TakeGift are
  // enough.
  const bool comes = row && log.GetValue(request.ustRelationId) >= row->m_nRelationValue;
  if (comes) AddHero(player, row->m_nHeroID);
  Tell<Msg_S_C_Ack_Tesk_RelationHero_Recruit>(player, comes ? kDone : kFailed, request.ustRelationId, request.ustHeroId,
                                              log);
}

static void ShowJobs(SamplePlayer& player) {
  RecruitHeroShop_Log& shop = RecordOf(player).m_sRecruitHeroShopLog;
  // A reset time of 0 means that the shop was never filled. Fill sets the time, so later calls
  // leave the offers alone.
  if (shop.nLastResetTime == 0) Fill(shop);
  Tell<Msg_S_C_Ack_Tesk_RecruitHero_Log>(player, shop);
}

SampleFeature HomeFeature() {
  // Plain handlers name their message in their own signature. The lambdas serve the shared
  // templates, for which they choose the reply type, the book table and the record to work on.
  return {
      {
          Answer<Msg_C_S_Req_Tesk_Buy_Equip_Book>([](SamplePlayer& player, const auto& request) {
            SellBook<Msg_S_C_Ack_Buy_Equip_Book>(player, SmithBook(request.ustBookID), RecordOf(player).Equip_Book);
          }),
          Answer<Msg_C_S_Req_Tesk_Buy_Elixir_Book>([](SamplePlayer& player, const auto& request) {
            SellBook<Msg_S_C_Ack_Buy_Elixir_Book>(player, ElixirBook(request.ustBookID), RecordOf(player).Elixir_Book);
          }),
          Answer(Smelt),
          Answer<Msg_C_S_Req_Tesk_Start_Smith>([](SamplePlayer& player, const auto& request) {
            Begin<Msg_S_C_Ack_Tesk_Start_Smith>(player, SmithBook(request.ustSmithID), RecordOf(player).sSmithPro,
                                                request.ustItemID, request.ustMakeNum);
          }),
          Answer(EndSmithing),
          Answer(TakeSmithing),
          Answer<Msg_C_S_Req_Tesk_Start_Alchemy>([](SamplePlayer& player, const auto& request) {
            Begin<Msg_S_C_Ack_Tesk_Start_Alchemy>(player, ElixirBook(request.ustAlchemyID),
                                                  RecordOf(player).sAlchemyPro, request.ustItemID, request.ustMakeNum);
          }),
          Answer<Msg_C_S_Req_Tesk_Result_Alchemy>([](SamplePlayer& player, const auto&) {
            // Alchemy has no list of items to show, so it needs no handler like EndSmithing. End
            // still comes before Tell, for the reply to carry the finished counts.
            Product_Alchemy& job = RecordOf(player).sAlchemyPro;
            const int32_t result = End(ElixirBook(job.ustBookID), job) ? kDone : kFailed;
            Tell<Msg_S_C_Ack_Tesk_Result_Alchemy>(player, result, job);
          }),
          Answer(TakeElixirs),
          Answer(BeginPractice),
          Answer(EndPractice),
          Answer(TakePractice),
          Answer(ResetRecruits),
          Answer(Hire),
          Answer(TakeGift),
          Answer(Befriend),
      },
      ShowJobs};
}

} // namespace orvane
