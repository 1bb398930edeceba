// Smithing and alchemy.
#include "game/data/live_skill_rate.h"
#include "game/tables/item_detail.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "platform/random.h"
#include "tools/sample_server/daily_tasks.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/life_skills.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

namespace {
struct Smithy {
  std::vector<SCharItem> pieces; // of the job that is settled; the player gets these very ones
  static constexpr std::string_view kKeptAs = "smithy";
  WIRE(pieces)
};
} // namespace

static constexpr int32_t kNotLearned = 4, kBusy = 6, kNotEnoughMoney = 8, kNotEnoughMaterial = 9;

static auto* SmithBook(int32_t id) { return CBook_Equip_wzTable::GetBook_Equip_wzPair(id); }
static auto* ElixirBook(int32_t id) { return CBook_Elixir_wzTable::GetBook_Elixir_wzPair(id); }

// Both crafts work alike: begun with materials and money, settled when the time is up, and then taken.
template <class Reply>
static void Begin(SamplePlayer& player, const auto* book, const auto& learned, auto& job, uint16_t material,
                  uint16_t count) {
  if (!job.IsIdle()) return Tell<Reply>(player, kBusy, job);
  if (!book || !std::ranges::count(learned, book->m_nID)) return Tell<Reply>(player, kNotLearned, job);
  if (count < 1 || !std::ranges::count(book->m_lstMaterialItemIDs, material)) return Tell<Reply>(player, kFailed, job);
  if (CountThing(player, material) < int64_t{book->m_nNeedItemNum} * count)
    return Tell<Reply>(player, kNotEnoughMaterial, job);
  if (!PayMoney(player, static_cast<uint32_t>(book->m_nNeedMoney) * count))
    return Tell<Reply>(player, kNotEnoughMoney, job);
  PayThing(player, material, int64_t{book->m_nNeedItemNum} * count);
  job.ustBookID = static_cast<uint16_t>(book->m_nID);
  job.ustItemID[0] = material;
  job.ustNum = count;
  job.nStartTime = ServerNow();
  Tell<Reply>(player, kDone, job);
}

// By the chances that the client shows: 0 for nothing at all, 5 for the best.
static size_t RollGrade(const CLiveSkillRate& rates, uint16_t material, int32_t rank) {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(material);
  const auto* chances = item ? rates.GetQualityRate(item->ustLevel, rank) : nullptr;
  int32_t roll = Random::Range(0, 10000);
  for (size_t grade = 0; chances && grade < chances->size(); grade++)
    if ((roll -= (*chances)[grade]) < 0) return grade;
  return 1;
}

// False while its time is not over. Once settled, it stays so.
static bool Settle(const auto* book, auto& job, const CLiveSkillRate& rates, int32_t rank) {
  if (job.IsEnding()) return true;
  if (!book || !job.IsProducing() || ServerNow() < job.nStartTime + int64_t{book->m_nNeedTime} * job.ustNum)
    return false;
  job.ustCurNum = job.ustNum;
  for (int i = 0; i < job.ustNum; i++) job.ustProductItemCount[RollGrade(rates, job.ustItemID[0], rank)]++;
  return true;
}

template <class Reply>
static void Take(SamplePlayer& player, auto& job, const auto* book, enumTesk_LiveSkillType skill, bool taken) {
  if (taken) {
    GainLifeSkill(player, skill, int64_t{book->m_nRewardExp} * job.ustNum);
    job.Clear();
    using enum eDailyTasks_wz_TaskType;
    CountDailyTask(player, skill == eWzLiveType_ZhuZao ? eTaskType_ZhuZao : eTaskType_LianDan);
  }
  Tell<Reply>(player, taken ? kDone : kFailed, job);
}

// --- Smithing ---

static void BeginSmithing(SamplePlayer& player, const Msg_C_S_Req_Tesk_Start_Smith& request) {
  SCharOtherDataClient_9& record = RecordOf(player);
  Begin<Msg_S_C_Ack_Tesk_Start_Smith>(player, SmithBook(request.ustSmithID), record.Equip_Book, record.sSmithPro,
                                      request.ustItemID, request.ustMakeNum);
}

// The better a make, the more affixes of those that the blueprint allows.
static void Forge(const CBook_Equip_wzPair& book, const Product_Smith& job, std::vector<SCharItem>& pieces) {
  for (int grade = 1; grade < 6; grade++)
    for (int i = 0; i < job.ustProductItemCount.Get(grade); i++) {
      const int span = book.ustMaxAffixNum - book.ustMinAffixNum;
      pieces.push_back(SampleBag::MakeWorn(static_cast<uint16_t>(book.m_nProductItemID),
                                           book.ustMinAffixNum + (span * (grade - 1) + 2) / 4));
    }
}

static void EndSmithing(SamplePlayer& player, const Msg_C_S_Req_Tesk_Result_Smith&) {
  Product_Smith& job = RecordOf(player).sSmithPro;
  const auto* book = SmithBook(job.ustBookID);
  std::vector<SCharItem>& pieces = player.Part<Smithy>().pieces;
  const bool settled =
      Settle(book, job, CLiveSkillRate::Equip_Quality_Rate(), LifeSkillRank(player, eWzLiveType_ZhuZao));
  if (settled && book && pieces.empty()) Forge(*book, job, pieces);
  Msg_S_C_Ack_Tesk_Result_Smith reply;
  reply.m_emResualt = settled ? kDone : kFailed;
  reply.stInfo = job;
  reply.ucItemCnt = static_cast<uint8_t>(pieces.size());
  for (const SCharItem& piece : pieces) reply.stItems.push_back(piece);
  player.Send(reply);
}

static void TakeSmithing(SamplePlayer& player, const Msg_C_S_Req_Tesk_Take_Smith&) {
  Product_Smith& job = RecordOf(player).sSmithPro;
  const auto* book = SmithBook(job.ustBookID);
  std::vector<SCharItem>& pieces = player.Part<Smithy>().pieces;
  const bool taken = book && job.IsEnding() && FindRoom(player, std::ssize(pieces));
  if (taken)
    for (const SCharItem& piece : std::exchange(pieces, {})) player.Part<SampleBag>().Give(player, piece);
  Take<Msg_S_C_Ack_Tesk_Take_Smith>(player, job, book, eWzLiveType_ZhuZao, taken);
}

// --- Alchemy ---

static void BeginBrewing(SamplePlayer& player, const Msg_C_S_Req_Tesk_Start_Alchemy& request) {
  SCharOtherDataClient_9& record = RecordOf(player);
  Begin<Msg_S_C_Ack_Tesk_Start_Alchemy>(player, ElixirBook(request.ustAlchemyID), record.Elixir_Book,
                                        record.sAlchemyPro, request.ustItemID, request.ustMakeNum);
}

static void EndBrewing(SamplePlayer& player, const Msg_C_S_Req_Tesk_Result_Alchemy&) {
  Product_Alchemy& job = RecordOf(player).sAlchemyPro;
  const bool settled = Settle(ElixirBook(job.ustBookID), job, CLiveSkillRate::Elixir_Quality_Rate(),
                              LifeSkillRank(player, eWzLiveType_LianDan));
  Tell<Msg_S_C_Ack_Tesk_Result_Alchemy>(player, settled ? kDone : kFailed, job);
}

static void TakeElixirs(SamplePlayer& player, const Msg_C_S_Req_Tesk_Take_Alchemy&) {
  Product_Alchemy& job = RecordOf(player).sAlchemyPro;
  const auto* book = ElixirBook(job.ustBookID);
  const auto kinds = std::count_if(job.ustProductItemCount.begin() + 1, job.ustProductItemCount.end(),
                                   [](uint16_t makes) { return makes > 0; });
  const bool taken = book && job.IsEnding() && FindRoom(player, kinds);
  for (int grade = 1; taken && grade < 6; grade++)
    if (const int makes = job.ustProductItemCount.Get(grade))
      GiveThing(player, book->m_aryQualityItemID[grade], int64_t{makes} * book->MadeAtOnce(grade));
  Take<Msg_S_C_Ack_Tesk_Take_Alchemy>(player, job, book, eWzLiveType_LianDan, taken);
}

SampleFeature CraftsFeature() {
  return {{Answer(BeginSmithing), Answer(EndSmithing), Answer(TakeSmithing), Answer(BeginBrewing), Answer(EndBrewing),
           Answer(TakeElixirs)}};
}

} // namespace orvane
