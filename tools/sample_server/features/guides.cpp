// How far a new player is with the tutorial.
#include "game/data/system_common.h"
#include "game/tables/guide_tables.h"
#include "net/messages/hang_up_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_variables.h"

namespace orvane {

// The state of a guide's quest is its next step. With the last guide the tutorial is over for good.
static void HearGuideStep(SamplePlayer& player, const Msg_C_S_REQ_DoneGuild& request) {
  constexpr int8_t kGuideDone = -1;
  const CGuidePair* guide = CGuideTable::GetGuidePair(request.nGuildIndex);
  if (!guide || request.nGuildState < kGuideDone || request.nGuildState >= guide->GetTotalSteps())
    return player.Refuse("the tutorial has no such step");
  SampleVariables& variables = player.Part<SampleVariables>();
  variables.Set(player, guide->m_nQuestId, request.nGuildState);
  const auto isLeft = [&](const CGuidePair& each) {
    return variables.values[static_cast<int16_t>(each.m_nQuestId)] != kGuideDone;
  };
  if (RowsWhere(CGuideTable::Rows(), isLeft).empty())
    variables.Set(player, SystemCommon::Instance().m_nGuildQuestID, kGuideDone);
}

SampleFeature GuidesFeature() { return {{Answer(HearGuideStep)}}; }

} // namespace orvane
