// What may be handled before the world is entered.
#include "net/network_helper.h"

#include "net/network_msg.h"
#include "net/network_utility.h"

#include <algorithm>

namespace orvane {

// By game state: first data, login, character select, character creation.
static constexpr int kStateFilter[4][18] = {
    {2642, 2666, 2674, 2677, 2710, 2715, 2805, 2806},
    {1236, 2012, 2091, 2096, 2179, 2180, 2642, 2666, 2674, 2677, 2696, 2697, 2710, 2805, 2806, 2966, 3022},
    {1573, 2012, 2019, 2020, 2021, 2022, 2040, 2049, 2089, 2129, 2148, 2335, 2595, 2598, 2603, 2638, 2966, 3022},
    {2012, 2018, 2020, 2021, 2124, 2966, 3022}};

static constexpr int kPing = 1536; // keeps the connection alive in every state
static constexpr int kCreate = 3, kToGate = 2089, kGateReady = 2049;

void NetworkHelper::RegisterProcessMsg() {
  for (const MsgInfo* info : NetworkMsg::GetAll())
    if (info->registered) NetworkUtility::AddProcessMsg(info->type, info->name);
}

bool NetworkHelper::CanDoProcessMsg(int type) {
  const int state = GameState ? GameState() : -1;
  if (type == kPing || state < 0 || state > 3) return true;
  if (state == kCreate && (type == kToGate || type == kGateReady)) return IsReSelect && IsReSelect();
  const auto& allowed = kStateFilter[state];
  return std::find(std::begin(allowed), std::end(allowed), type) != std::end(allowed);
}

} // namespace orvane
