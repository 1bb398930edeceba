// The one player that the sample server knows: what he has, and the connection that he speaks on.
#pragma once
#include "net/message.h"
#include "net/records/enter_world.h"
#include "platform/math.h"

#include <any>
#include <functional>
#include <string>
#include <typeindex>
#include <unordered_map>

namespace orvane {

class SamplePlayer {
public:
  SamplePlayer();
  static constexpr uint32_t kCharacter = 77;            // its id in the server's books
  static constexpr int16_t kCreature = 1;               // its id in the world
  static constexpr const char* kToken = "the way back"; // for a client that was cut off

  // What the client gets when it enters the world. Features change it in place, so that it is still so at the next
  // entry.
  SCharInfoClient2 character;

  // What a feature remembers beside that. The type belongs to the feature's own file.
  template <class T> T& Part() {
    std::any& part = m_parts[typeid(T)];
    if (!part.has_value()) part = T();
    return *std::any_cast<T>(&part);
  }

  bool hasCharacter = true;      // a new account makes one first
  void PlaceHero(Vector2 place); // on his map; there he stands when he comes back

  // Within a reply
  void Send(MsgBase& msg);
  void Send(MsgBase&& msg) { Send(msg); }
  void Refuse(const std::string& why) { m_fault = why; } // the request is a fault of the client
  void SendChoice();                                     // the character, to be chosen
  void SendCharacter();                                  // into the world

  std::string account;       // whoever logged in last
  uint16_t gatePort = 10000; // where the server itself is the gate

private:
  friend class SampleGame;
  std::unordered_map<std::type_index, std::any> m_parts;
  std::function<void(std::string frame)> m_line; // of the request that is being answered
  std::string m_fault;
};

} // namespace orvane
