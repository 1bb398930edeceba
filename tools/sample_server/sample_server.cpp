// The sample server on its port.
#include "tools/sample_server/sample_server.h"

#include "tools/sample_server/frames.h"

#include <utility>

namespace orvane {

SampleServer::SampleServer(int port, std::function<void(const std::string&)> onFault)
    : m_onFault(std::move(onFault)), m_game([this](int connection, std::string frame) {
        if (!m_isCut) m_server.Send(connection, std::move(frame), std::exchange(m_delay, 0));
      }),
      m_server(
          [this](LoopbackServer&, int connection, std::string_view frame) { Answer(connection, std::string(frame)); },
          port) {
  m_game.OpenGate(static_cast<uint16_t>(m_server.Port()));
}

void SampleServer::ForgetCharacter() {
  const std::lock_guard lock(m_lock);
  m_game.Accounts().ForgetCharacters();
}

void SampleServer::TrustAges() {
  const std::lock_guard lock(m_lock);
  m_game.Accounts().areAdults = true;
}

void SampleServer::KeepIn(const Folder& folder) {
  const std::lock_guard lock(m_lock);
  m_game.KeepIn(folder);
}

void SampleServer::Save() {
  const std::lock_guard lock(m_lock);
  m_game.Accounts().Save();
}

void SampleServer::Beat() {
  const std::lock_guard lock(m_lock);
  m_game.Forget([this](int connection) { return !m_server.IsOpen(connection); });
  m_game.Beat();
}

void SampleServer::Make(Trouble trouble) {
  const std::lock_guard lock(m_lock);
  m_trouble = trouble;
}

void SampleServer::Answer(int connection, const std::string& frame) {
  const std::lock_guard lock(m_lock);
  Trouble trouble;
  if (m_trouble.request == FrameType(frame)) trouble = std::exchange(m_trouble, {});
  if (trouble.cut && !trouble.isHeard) return m_server.Cut(connection);
  m_isCut = trouble.cut;
  m_delay = trouble.delay;
  const size_t known = m_game.Faults().size();
  m_game.Answer(connection, frame);
  if (std::exchange(m_isCut, false)) m_server.Cut(connection);
  if (m_onFault && m_game.Faults().size() > known) m_onFault(m_game.Faults().back());
}

std::vector<int> SampleServer::Requests() const {
  std::vector<int> types;
  for (const auto& received : m_server.Frames()) types.push_back(FrameType(received.frame));
  return types;
}

} // namespace orvane
