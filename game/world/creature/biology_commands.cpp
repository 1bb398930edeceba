// Which commands a creature takes.
#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "game/world/creature/biology.h"
#include "platform/clock.h"

namespace orvane {

static int64_t FrameNumber() { return Clock::GetInstance().Frame(); }

void CBiology::ClearState() {
  if (const ObjectState::Ptr state = std::exchange(m_curState, nullptr)) state->Destroy();
}

void CBiology::PushCommand(StateID stateid) {
  if (!m_bProcessState) return;
  const bool frozen = m_FreezeTimeRecord.IsInFreezeTime(Clock::GetInstance().RealTime()) && IsInState(StateID_Strike);
  if (frozen && stateid != StateID_Die && stateid != StateID_Strike) return;

  // The first one of a frame is not noted down. Behind it a walk or a hit lets no further one through.
  if (std::exchange(m_frameCount, FrameNumber()) != FrameNumber()) {
    m_commands.clear();
  } else {
    if (m_commands.contains(StateID_Move) || m_commands.contains(StateID_Strike)) return;
    m_commands.insert(stateid);
  }
  if (GlobleConfig::m_bLogAllState && IsBaseMonster())
    DebugCustom::Log(FormatText("{0}创建命令{1} Time={2}", {std::to_string(GetClassId()), StateName(stateid),
                                                            std::to_string(Clock::GetInstance().RealTime())}));
  if (CheckCommand(stateid)) TakeCommand(stateid);
}

void CBiology::TakeCommand(StateID stateid) {
  const ObjectState::Ptr pushed = ObjectState::CreateState(*this, stateid);
  if (m_curState) {
    m_curState->m_command = pushed;
  } else {
    m_curState = pushed;
    if (pushed) pushed->InitCommand();
  }
}

// A refusal lets the count begin again; only what was taken already stays refused.
bool CBiology::CheckCommand(StateID state) {
  if (std::exchange(m_iCheckFrameCount, FrameNumber()) != FrameNumber()) {
    m_iPushCommandsCountInSameFrame = 1;
    m_comandsInOnFrame.clear();
    return true;
  }
  m_iPushCommandsCountInSameFrame++;
  if (m_iPushCommandsCountInSameFrame <= g_iMaxPushComandsInSameFrame && m_comandsInOnFrame.insert(state).second)
    return true;
  m_iPushCommandsCountInSameFrame = 0;
  return false;
}

void CBiology::MakeSureStateProcessInOneFrame(float fTime, float fElsp) {
  if (!m_curState) return;
  const ObjectState& newest = m_curState->m_command ? *m_curState->m_command : *m_curState;
  if (!newest.m_bProcessedOnceCommand) ObjectState::ProcessState(*this, fTime, fElsp);
}

void CBiology::AutoExecuteAI(StateID /*fromId*/, float /*fTime*/, float /*fDTime*/) {
  if (!Arn_NowInMap() || Arn_NowTheBattle()) PushCommand(StateID_Stand);
}

} // namespace orvane
