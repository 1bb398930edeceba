// A player as the sample server knows him: what he has, and the connection that he speaks on.
#pragma once
#include "net/message.h"
#include "net/records/enter_world.h"
#include "platform/math.h"
#include "platform/random.h"
#include "tools/sample_server/kept_bytes.h"

#include <any>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <typeindex>
#include <unordered_map>

namespace orvane {

class SampleAccounts;

class SamplePlayer {
public:
  SamplePlayer();
  static constexpr uint32_t kCharacter = 77; // its id in the server's books
  static constexpr int16_t kCreature = 1;    // its id in the world

  // What the client gets when it enters the world. Features change it in place, so that it is still so at the next
  // entry.
  SCharInfoClient2 character;

  // What a feature remembers beside that, made on first use. The type belongs to the feature's own file, and says what
  // is kept of it from game to game, and under which name:
  //
  //   struct Mail {
  //     int32_t unread = 2;
  //     static constexpr std::string_view kKeptAs = "mail";
  //     WIRE(unread)
  //   };
  template <class T> T& Part() {
    const auto known = m_parts.find(T::kKeptAs);
    KeptPart& part = known == m_parts.end() ? m_parts[std::string(T::kKeptAs)] : known->second;
    if (!part.value.has_value()) {
      part.value.emplace<T>();
      part.keep = [](std::any& value) { return KeptBytes(*std::any_cast<T>(&value)); };
      ReadKept(part.bytes, *std::any_cast<T>(&part.value));
    }
    return *std::any_cast<T>(&part.value);
  }
  // What ends with the game, like a talk.
  template <class T> T& Passing() {
    std::any& part = m_passing[typeid(T)];
    if (!part.has_value()) part = T();
    return *std::any_cast<T>(&part);
  }

  // All that lasts, for the file that he is kept in.
  std::string Keep();
  bool Restore(std::string_view bytes); // false when they are no player's

  bool hasCharacter = true;      // a new account makes one first
  void PlaceHero(Vector2 place); // on his map; there he stands when he comes back
  Vector2 HerosPlace() const;

  // Within a reply
  void Send(MsgBase& msg);
  void Send(MsgBase&& msg) { Send(msg); }
  void Refuse(const std::string& why) { m_fault = why; } // the request is a fault of the client
  void Decline(int16_t code) { m_declined = code; }      // he may not play on: a code of MsgAckLogin
  void SendChoice();                                     // the character, to be chosen
  void SendCharacter();                                  // into the world

  uint32_t id = 0;                    // of his account
  std::string account;                // his name there; empty before somebody has logged in
  SampleAccounts* accounts = nullptr; // where he and the others are
  uint16_t gatePort = 10000;          // where the server itself is the gate
  // For a client that was cut off. Whoever enters the world gets a new one, so nobody comes back who was replaced; who
  // comes back keeps his, as he may be cut off again before he hears of another.
  void RenewToken() { CryptoRandomBytes(&m_token, sizeof m_token); }
  bool HasEntered() const { return m_token != 0; } // since the server has started
  std::string Token() const { return "the way back " + std::to_string(m_token); }

private:
  friend class SampleGame;
  struct KeptPart {
    std::string bytes; // as they were read; a feature that is not in use leaves them so
    std::any value;
    std::string (*keep)(std::any& value) = nullptr;
  };
  std::map<std::string, KeptPart, std::less<>> m_parts;
  std::unordered_map<std::type_index, std::any> m_passing;
  std::function<void(std::string frame)> m_line; // of the request that is being answered
  std::string m_fault;
  std::optional<int16_t> m_declined;
  uint64_t m_token = 0;
};

} // namespace orvane
