#include "game/features/realm/merge_pieces.h"

#include "game/data/system_common.h"
#include "game/slots/hero_view.h"

#include <algorithm>

namespace orvane {

static int32_t Variable(int32_t id) {
  const HeroView* hero = HeroView::Get();
  return hero ? hero->GetCharVar(id) : 0;
}

const CMiJing_ChessboardItemTable::Pieces& PiecesOfCycle() {
  return CMiJing_ChessboardItemTable::GetChessboardItemList(Variable(SystemCommon::Instance().m_nChessboardTaskID));
}

PieceState StateOf(const CMiJing_ChessboardItemPair& piece) {
  return static_cast<PieceState>(std::clamp(Variable(piece.m_nTaskID), 0, 2));
}

} // namespace orvane
