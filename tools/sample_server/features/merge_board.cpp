// The merge board: chests put pieces on it, two alike become a better one.
#include "game/data/system_common.h"
#include "game/tables/secret_realm_tables.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "tools/sample_server/days.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_treasures.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/show_text.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

static constexpr int32_t kBronzeKey = 115, kIronKey = 116;
static constexpr int32_t kMergesAll = 2655; // a variable, as the states of the pieces are
enum PieceState : int8_t { Unknown, Made, Rewarded };

static SChessboard& BoardOf(SamplePlayer& player) { return RecordOf(player).sChessboardData; }
static void TellBoard(SamplePlayer& player) { Tell<Msg_S_C_Ack_Chessboard>(player, BoardOf(player)); }

static const CMiJing_ChessboardItemTable::Pieces& PiecesOf(SamplePlayer& player) {
  return CMiJing_ChessboardItemTable::GetChessboardItemList(
      TimesTaken(player, SystemCommon::Instance().m_nChessboardTaskID));
}

static const CMiJing_ChessboardItemPair* PieceOfLevel(SamplePlayer& player, int32_t level) {
  const auto& pieces = PiecesOf(player);
  const auto found = std::ranges::find(pieces, level, &CMiJing_ChessboardItemPair::m_nIndex);
  return found == pieces.end() ? nullptr : *found;
}

static void Put(SamplePlayer& player, uint8_t& cell, const CMiJing_ChessboardItemPair& piece) {
  constexpr int32_t kBest = 5;
  cell = static_cast<uint8_t>(piece.m_nID);
  SampleVariables& variables = player.Part<SampleVariables>();
  if (TimesTaken(player, piece.m_nTaskID) == Unknown) variables.Set(player, piece.m_nTaskID, Made);
  if (piece.m_nIndex >= kBest && !TimesTaken(player, kMergesAll)) variables.Set(player, kMergesAll, 1);
}

// Bronze brings the first piece, iron the second one.
static void OpenChest(SamplePlayer& player, const Msg_C_S_Req_OpenTreasurEchest&) {
  SChessboard& board = BoardOf(player);
  const auto free = std::ranges::find(board.byGrid, 0);
  const bool isBronze = CountThing(player, kBronzeKey) > 0;
  const auto* piece = PieceOfLevel(player, isBronze ? 1 : 2);
  if (free == board.byGrid.end()) return ShowText(player, "聚宝盘已满");
  if (!piece || !PayThing(player, isBronze ? kBronzeKey : kIronKey, 1)) return ShowText(player, "没有钥匙");
  Put(player, *free, *piece);
  Tell<Msg_S_C_Ack_SingleChessboard>(player, free - board.byGrid.begin(), *free, board.ustTotalVar);
}

// Puts the second one in place of the first; false when they do not fit together.
static bool Join(SamplePlayer& player, uint8_t& from, uint8_t& to) {
  const auto* piece = CMiJing_ChessboardItemTable::GetMiJing_ChessboardItemPair(from);
  const auto* next = piece && from == to ? PieceOfLevel(player, piece->m_nIndex + 1) : nullptr;
  if (!next) return false;
  from = 0;
  Put(player, to, *next);
  BoardOf(player).ustTotalVar++;
  return true;
}

static void JoinAll(SamplePlayer& player) {
  auto& cells = BoardOf(player).byGrid;
  Msg_S_C_Ack_Onekeysynthesis joined;
  if (!TimesTaken(player, kMergesAll)) return player.Refuse("he cannot do that yet");
  for (size_t to = 0; to < cells.size(); to++)
    for (size_t from = to + 1; from < cells.size(); from++)
      if (cells[to] != 0 && Join(player, cells[from], cells[to])) {
        joined.byGrid[to] = 1;
        from = to; // the better one may have its like, too
      }
  TellBoard(player);
  player.Send(joined);
}

static void Merge(SamplePlayer& player, const Msg_C_S_Req_Onekeysynthesis& request) {
  if (request.bAll) return JoinAll(player);
  auto& cells = BoardOf(player).byGrid;
  if (request.byIndex >= cells.size() || request.byTargetIndex >= cells.size() ||
      request.byIndex == request.byTargetIndex)
    return player.Refuse("there is nothing to merge");
  uint8_t &from = cells[request.byIndex], &to = cells[request.byTargetIndex];
  const bool isJoined = Join(player, from, to);
  if (!isJoined && from != 0) std::swap(from, to);
  TellBoard(player);
  if (isJoined) Tell<Msg_S_C_Ack_SingleChessboard>(player, request.byTargetIndex, to, BoardOf(player).ustTotalVar);
}

static void RewardPiece(SamplePlayer& player, const Msg_C_S_Req_ClaimSynthesisReward& request) {
  const auto* piece = PieceOfLevel(player, request.byIndex);
  if (!piece) return player.Refuse("there is no such piece");
  if (TimesTaken(player, piece->m_nTaskID) != Made) return; // he pressed twice
  player.Part<SampleVariables>().Set(player, piece->m_nTaskID, Rewarded);
  if (piece->m_nType)
    GiveFragments(player, piece->m_ustRewardID, piece->m_nRewardCount);
  else
    GiveThing(player, piece->m_ustRewardID, piece->m_nRewardCount);
  TellBoard(player);
}

static void RewardTotal(SamplePlayer& player, const Msg_C_S_Req_AccumulAteconsumption&) {
  SChessboard& board = BoardOf(player);
  const auto* tier = CMiJing_ConsumeTable::GetMiJing_ConsumePair(board.byReceivedRewardID + 1);
  if (!tier || board.ustTotalVar < tier->m_nNeedVar) return; // he pressed twice
  board.byReceivedRewardID++;
  GiveThings(player, tier->m_strReward);
  TellBoard(player);
}

static void GiveKeys(SamplePlayer& player, const Msg_C_S_Req_Claimkeys&) {
  const SystemCommon& settings = SystemCommon::Instance();
  SChessboard& board = BoardOf(player);
  const int64_t restored = (ServerNow() - board.n64CollectionTime) / std::max(settings.m_nClaimkeysTime, 1);
  if (restored < 1) return ShowText(player, "钥匙尚未恢复");
  GiveThing(player, kBronzeKey, std::min<int64_t>(restored, settings.m_nClaimkeysTimeMax));
  board.n64CollectionTime = ServerNow();
  TellBoard(player);
}

// With the pieces of the next cycle. Keys go on to be restored.
void BeginSeasonOfMergeBoard(SamplePlayer& player) {
  constexpr int32_t kCycles = 2;
  const int32_t cycle = SystemCommon::Instance().m_nChessboardTaskID;
  SampleVariables& variables = player.Part<SampleVariables>();
  variables.Set(player, cycle, TimesTaken(player, cycle) % kCycles + 1);
  for (const CMiJing_ChessboardItemPair* piece : PiecesOf(player)) variables.Set(player, piece->m_nTaskID, Unknown);
  SChessboard& board = BoardOf(player);
  board = {.n64CollectionTime = board.n64CollectionTime};
  TellBoard(player);
}

// He has merged a little already, and some keys wait for him.
static void EnterBoard(SamplePlayer& player) {
  constexpr int64_t kAway = 3 * 3600;
  SChessboard& board = BoardOf(player);
  if (board.n64CollectionTime == 0) {
    player.Part<SampleVariables>().Set(player, SystemCommon::Instance().m_nChessboardTaskID, 1); // the first cycle
    board.n64CollectionTime = ServerNow() - kAway;
    board.ustTotalVar = 6;
    int32_t cell = 0;
    for (const int32_t level : {1, 2, 1, 0, 3, 1, 0, 0, 2, 1, 4, 0, 1, 3, 1, 2}) {
      const auto* piece = PieceOfLevel(player, level);
      if (piece) Put(player, board.byGrid[cell], *piece);
      cell++;
    }
  }
  TellBoard(player);
}

SampleFeature MergeBoardFeature() {
  return {{Answer(OpenChest), Answer(Merge), Answer(RewardPiece), Answer(RewardTotal), Answer(GiveKeys)}, EnterBoard};
}

} // namespace orvane
