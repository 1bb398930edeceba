// The shop of recipes for the two crafts.
#include "game/tables/crafting_tables.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

template <class Reply> static void SellBook(SamplePlayer& player, const auto* row, auto& books) {
  constexpr int32_t kUnknown = 2, kLearned = 3, kTooDear = 4;
  const auto free = std::ranges::find(books, 0);
  if (!row || free == books.end()) return Tell<Reply>(player, kUnknown, books);
  if (std::ranges::count(books, row->m_nID)) return Tell<Reply>(player, kLearned, books);
  if (!PayMoney(player, static_cast<uint32_t>(row->m_nPrice))) return Tell<Reply>(player, kTooDear, books);
  *free = static_cast<uint8_t>(row->m_nID);
  Tell<Reply>(player, kDone, books);
}

static void SellSmithBook(SamplePlayer& player, const Msg_C_S_Req_Tesk_Buy_Equip_Book& request) {
  SellBook<Msg_S_C_Ack_Buy_Equip_Book>(player, CBook_Equip_wzTable::GetBook_Equip_wzPair(request.ustBookID),
                                       RecordOf(player).Equip_Book);
}

static void SellElixirBook(SamplePlayer& player, const Msg_C_S_Req_Tesk_Buy_Elixir_Book& request) {
  SellBook<Msg_S_C_Ack_Buy_Elixir_Book>(player, CBook_Elixir_wzTable::GetBook_Elixir_wzPair(request.ustBookID),
                                        RecordOf(player).Elixir_Book);
}

SampleFeature RecipesFeature() { return {{Answer(SellSmithBook), Answer(SellElixirBook)}}; }

} // namespace orvane
