// Whether a request may come now, and who answers it.
#include "tools/sample_server/sample_game.h"

#include "net/messages/login.h"
#include "net/network_msg.h"
#include "tools/sample_server/days.h"
#include "tools/sample_server/frames.h"
#include "tools/sample_server/sample_mail.h"

#include <algorithm>
#include <utility>

namespace orvane {

SampleGame::SampleGame(Line line) : m_line(std::move(line)) {
  for (const SampleFeature& feature : AllSampleFeatures())
    for (const SampleReply& reply : feature.replies)
      if (!m_replies.emplace(reply.request, &reply).second)
        m_faults.push_back("two features answer " + std::to_string(reply.request));
}

void SampleGame::Answer(int connection, const std::string& frame) {
  const std::string fault = FaultOf(frame, connection);
  if (fault.empty()) return;
  const int type = FrameType(frame);
  const MsgInfo* info = NetworkMsg::GetInfo(type);
  m_faults.push_back(std::to_string(type) + " " + (info ? info->name : "?") + ": " + fault);
  m_line(connection, {});
}

// Answers the request when there is none.
std::string SampleGame::FaultOf(const std::string& frame, int number) {
  static constexpr const char* kSteps[] = {"connected", "named",        "logged in", "at the gate",
                                           "choosing",  "in the world", "sent away"};
  const auto found = m_replies.find(FrameType(frame));
  if (found == m_replies.end()) return "no feature answers it";
  const SampleReply& reply = *found->second;
  const auto mayComeAt = [&](Step step) { return reply.when.empty() || std::ranges::count(reply.when, step) > 0; };
  Connection& connection = m_connections[number];
  if (connection.step == Step::SentAway) {
    if (reply.when.empty() || !mayComeAt(Step::Connected)) return {}; // its client does not know yet
    connection = {};
  }
  if (!mayComeAt(connection.step))
    return std::string("not while the connection is ") + kSteps[static_cast<int>(connection.step)];
  if (reply.then == connection.step) return {}; // asked twice; the answer is on its way
  if (reply.whose) connection.player = reply.whose(m_accounts, frame);
  if (reply.whose && !connection.player) return "who is that?";
  SamplePlayer& player = SpeakOn(number);
  player.m_fault.clear();
  player.m_declined.reset();
  if (connection.step == Step::InWorld) BeginWhatIsDue(player);
  reply.answer(player, frame);
  if (!player.m_fault.empty()) return player.m_fault;
  if (player.m_declined) SendAway(number, *player.m_declined);
  if (player.m_declined || !reply.then) return {};
  connection.step = *reply.then;
  if (connection.step == Step::InWorld) Greet(number);
  return {};
}

SamplePlayer& SampleGame::SpeakOn(int connection) {
  SamplePlayer* known = m_connections[connection].player;
  SamplePlayer& player = known ? *known : m_accounts.Newcomer();
  player.m_line = [=, this](std::string reply) { m_line(connection, std::move(reply)); };
  player.gatePort = m_gatePort;
  return player;
}

// The players that the connections know are gone with it.
void SampleGame::KeepIn(const Folder& folder) {
  for (const auto& [number, connection] : std::exchange(m_connections, {})) m_line(number, {});
  m_accounts.KeepIn(folder);
}

void SampleGame::EnterWorld(int connection, const std::string& account) {
  m_connections[connection] = {Step::InWorld, &m_accounts.Named(account)};
  SamplePlayer& player = SpeakOn(connection);
  player.RenewToken();
  player.SendCharacter();
  Greet(connection);
}

void SampleGame::Forget(const std::function<bool(int connection)>& isClosed) {
  std::erase_if(m_connections, [&](const auto& known) { return isClosed(known.first); });
}

void SampleGame::Beat() {
  for (const auto& [number, connection] : m_connections) {
    if (connection.step != Step::InWorld) continue;
    SamplePlayer& player = SpeakOn(number);
    BeginWhatIsDue(player);
    for (const SampleFeature& feature : AllSampleFeatures())
      if (feature.beat) feature.beat(player);
  }
}

void SampleGame::SendAway(int connection, int16_t code) {
  MsgAckLogin refusal;
  refusal.stErrorCode = code;
  SpeakOn(connection).Send(refusal);
  m_connections[connection].step = Step::SentAway;
}

void SampleGame::Greet(int connection) {
  const SamplePlayer* who = m_connections[connection].player;
  for (const auto& [number, other] : m_connections) // he plays at one place at a time
    if (number != connection && other.player == who && other.step == Step::InWorld)
      SendAway(number, MsgAckLogin::ret_alreadyaloginthisaccount);
  SamplePlayer& player = SpeakOn(connection);
  BeginWhatIsDue(player);
  for (const SampleFeature& feature : AllSampleFeatures())
    if (feature.enterWorld) feature.enterWorld(player);
  for (const std::string& file : std::exchange(m_accounts.damaged, {}))
    SendMail(player, "旧事难追", "有一份存档已经损坏，无法读取，另存为" + file + "。", {});
}

} // namespace orvane
