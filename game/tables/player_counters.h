// What tables ask about the player: numbers that the server counts for him.
#pragma once
#include <cstdint>

namespace orvane {

// The player in the world announces himself here when he enters, and takes himself off when he leaves.
class PlayerCounters {
public:
  static inline const PlayerCounters* s_player = nullptr; // null while nobody plays

  virtual int32_t GetCharVar(int32_t id) const = 0;   // 0 for an unknown one, as below
  virtual int32_t GetTaskCount(int32_t id) const = 0; // how often he did something today or this week

protected:
  ~PlayerCounters() = default;
};

} // namespace orvane
