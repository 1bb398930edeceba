// Joins the double of the network to the game behind the sample server.
#include "tests/support/sample_network.h"

#include "game/data/cfg_data.h"
#include "platform/clock.h"

namespace orvane {

static const int32_t kGameChannel = 0;

SampleNetwork::SampleNetwork()
    : m_game([this](int connection, std::string frame) {
        if (connection != Connection(kGameChannel)) return; // it was left
        if (frame.empty())
          Cut(kGameChannel);
        else
          Push(kGameChannel, std::move(frame));
      }) {
  SetServerTimeSource(
      [began = std::time(nullptr)] { return began + static_cast<std::time_t>(Clock::GetInstance().ExactRealTime()); });
  m_peer = [this](int32_t channel, std::string_view frame) {
    if (channel == kGameChannel) m_game.Answer(Connection(channel), std::string(frame));
  };
}

void SampleNetwork::EnterWorld() {
  // Heroes have their whole strength, though no settings were read.
  Cfg_Data::Instance().m_dictHeroHealthStatus[0] = 1;
  Cfg_Data::Instance().m_dictHeroHealthCoefficient[0] = 100;
  SocketInit();
  Connect("gate", Player().gatePort, kGameChannel);
  m_game.EnterWorld(Connection(kGameChannel));
}

} // namespace orvane
