// How far a new player is with the tutorial.
#include "tools/sample_server/guides.h"

#include "game/data/system_common.h"
#include "game/tables/guide_tables.h"
#include "net/messages/hang_up_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_variables.h"

#include <utility>

namespace orvane {

namespace {
struct GuidedTalk { // that goes on, and where it leads
  const CGuidePair* guide = nullptr;
  int32_t state = 0;
};
} // namespace

static constexpr int8_t kGuideDone = -1;

// The state of a guide's quest is its next step. With the last guide the tutorial is over for good.
static void Reach(SamplePlayer& player, const CGuidePair& guide, int32_t state) {
  SampleVariables& variables = player.Part<SampleVariables>();
  variables.Set(player, guide.m_nQuestId, state);
  const auto isLeft = [&](const CGuidePair& each) {
    return variables.values[static_cast<int16_t>(each.m_nQuestId)] != kGuideDone;
  };
  if (RowsWhere(CGuideTable::Rows(), isLeft).empty())
    variables.Set(player, SystemCommon::Instance().m_nGuildQuestID, kGuideDone);
}

static bool IsTalk(SamplePlayer& player, const CGuidePair& guide) {
  const int8_t now = player.Part<SampleVariables>().values[static_cast<int16_t>(guide.m_nQuestId)];
  const CGuideStepCfgPair* step = CGuideStepCfgTable::GetGuideStepCfgPair(guide.GetGuideStep(now));
  return step && step->m_nNpcID != 0;
}

static void HearGuideStep(SamplePlayer& player, const Msg_C_S_REQ_DoneGuild& request) {
  const CGuidePair* guide = CGuideTable::GetGuidePair(request.nGuildIndex);
  if (!guide || request.nGuildState < kGuideDone || request.nGuildState >= guide->GetTotalSteps())
    return player.Refuse("the tutorial has no such step");
  if (IsTalk(player, *guide))
    player.Passing<GuidedTalk>() = {guide, request.nGuildState};
  else
    Reach(player, *guide, request.nGuildState);
}

void EndGuidedTalk(SamplePlayer& player) {
  const GuidedTalk talk = std::exchange(player.Passing<GuidedTalk>(), {});
  if (talk.guide) Reach(player, *talk.guide, talk.state);
}

static void BeginAgain(SamplePlayer& player) { player.Passing<GuidedTalk>() = {}; }

SampleFeature GuidesFeature() { return {{Answer(HearGuideStep)}, BeginAgain}; }

} // namespace orvane
