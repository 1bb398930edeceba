// What the states of the game ask of the layers above them: the account's windows, and the world with its creatures.
// Until its owner, named above each group, fills a slot in, it does nothing and answers that there is nothing.
#pragma once
#include "engine/core/singleton.h"

#include <functional>

namespace orvane {

struct MsgAckEnterWorld2;

struct CoreSlots {
  // GameConnection
  std::function<void()> connectGateAgain = [] {}; // to the gate that the server named last

  // LoginLogic
  std::function<void()> onReLogin = [] {};         // log in again with the remembered account
  std::function<void()> requestServerInfo = [] {}; // connects, and asks the server which edition this is

  // Purchase
  std::function<void()> readPurchaseInfo = [] {}; // the receipts of earlier runs

  // The creatures' registries, while there is a hero
  std::function<void(const FrameTime&)> updateCreatures = [](const FrameTime&) {};
  std::function<void()> pickInWorld = [] {}; // what hides the hero, and what the pointer is on
  std::function<void()> leaveWorld = [] {};  // the hero, all creatures and the scene are gone

  // The world: the character that the server let in, and a map that never finishes loading
  std::function<void(MsgAckEnterWorld2&)> enterWorld = [](MsgAckEnterWorld2&) {};
  std::function<void()> leaveStuckMap = [] {};

  // The battle and the windows of the main screen: all that a new login must not find open
  std::function<void()> closeTransientWindows = [] {};
  std::function<void()> askOfflineReward = [] {};
};

CoreSlots& GameSlots(); // one for the client's run

} // namespace orvane
