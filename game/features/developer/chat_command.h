// Commands of the developers, written like lines of chat. The client carries out "/word …", the server "#word …".
//
//   ./run --command "/addplayer 100 20"
#pragma once
#include <string>

namespace orvane {

class ChatCommand {
public:
  // False for a line that is none, or whose words do not fit. An unknown word after "/" is taken and does nothing.
  static bool CheckCommand(const std::string& text);
  static void SendCommand(); // GlobleConfig::DefaultCommond, once

  static inline std::string platformLoginToken; // of the developers' build

private:
  static bool ClientCommand(const std::string& text);
  static bool ServerCommand(const std::string& text);
};

} // namespace orvane
