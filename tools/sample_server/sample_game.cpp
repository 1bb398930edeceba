// Whether a request may come now, and who answers it.
#include "tools/sample_server/sample_game.h"

#include "net/network_msg.h"
#include "tools/sample_server/frames.h"

#include <algorithm>

namespace orvane {

SampleGame::SampleGame(Line line) : m_line(std::move(line)) {
  for (const SampleFeature& feature : AllSampleFeatures())
    for (const SampleReply& reply : feature.replies)
      if (!m_replies.emplace(reply.request, &reply).second)
        m_faults.push_back("two features answer " + std::to_string(reply.request));
}

void SampleGame::Answer(int connection, const std::string& frame) {
  SpeakOn(connection);
  const std::string fault = FaultOf(frame, m_steps[connection]);
  if (fault.empty()) return;
  const int type = FrameType(frame);
  const MsgInfo* info = NetworkMsg::GetInfo(type);
  m_faults.push_back(std::to_string(type) + " " + (info ? info->name : "?") + ": " + fault);
  m_line(connection, {});
}

// Answers the request when there is none.
std::string SampleGame::FaultOf(const std::string& frame, Step& step) {
  static constexpr const char* kSteps[] = {"connected",   "named",    "logged in",
                                           "at the gate", "choosing", "in the world"};
  const auto found = m_replies.find(FrameType(frame));
  if (found == m_replies.end()) return "no feature answers it";
  const SampleReply& reply = *found->second;
  if (!reply.when.empty() && std::ranges::find(reply.when, step) == reply.when.end())
    return std::string("not while the connection is ") + kSteps[static_cast<int>(step)];
  m_player.m_fault.clear();
  reply.answer(m_player, frame);
  if (!m_player.m_fault.empty()) return m_player.m_fault;
  if (!reply.then) return {};
  step = *reply.then;
  if (step == Step::InWorld) Greet();
  return {};
}

void SampleGame::SpeakOn(int connection) {
  m_player.m_line = [=, this](std::string reply) { m_line(connection, std::move(reply)); };
}

void SampleGame::EnterWorld(int connection) {
  SpeakOn(connection);
  m_steps[connection] = Step::InWorld;
  m_player.SendCharacter();
  Greet();
}

void SampleGame::Beat() {
  const auto inWorld = [](const auto& connection) { return connection.second == Step::InWorld; };
  const auto last = std::find_if(m_steps.rbegin(), m_steps.rend(), inWorld);
  if (last == m_steps.rend()) return;
  SpeakOn(last->first);
  for (const SampleFeature& feature : AllSampleFeatures())
    if (feature.beat) feature.beat(m_player);
}

void SampleGame::Greet() {
  for (const SampleFeature& feature : AllSampleFeatures())
    if (feature.enterWorld) feature.enterWorld(m_player);
}

} // namespace orvane
