// The pieces of the merge board: each cycle of the board has its own.
#pragma once
#include "game/tables/secret_realm_tables.h"

namespace orvane {

enum class PieceState { Unknown, Made, Rewarded };

const CMiJing_ChessboardItemTable::Pieces& PiecesOfCycle(); // of the present one, by level
PieceState StateOf(const CMiJing_ChessboardItemPair& piece);

} // namespace orvane
