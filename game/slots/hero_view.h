// What settings and local data may ask about the hero. Often there is none; whoever asks has an answer for that too.
#pragma once
#include <cstdint>
#include <optional>
#include <vector>

namespace orvane {

class HeroView {
public:
  // The one in the world, or null. Whoever makes the hero sets it, and clears it with him.
  static const HeroView* Get() { return s_hero; }
  static void Set(const HeroView* hero) { s_hero = hero; }

  struct Quest {
    int8_t chState = 0; // 0 not accepted, -1 done
    bool bDone = false; // its aims are reached
  };
  virtual std::optional<Quest> FindQuestInfoById(int32_t id) const = 0; // none when he has no record of it
  virtual int32_t GetCharVar(int32_t id) const = 0;                     // that record's state, 0 without one
  virtual int32_t GetLevel() const = 0;
  virtual int32_t GetProfession() const = 0;
  virtual int32_t GetMapID() const = 0;
  virtual int32_t GetChrono() const = 0;                 // the double-hour, from 0 to 11
  virtual int64_t GetItemCount(uint32_t item) const = 0; // in his bag
  // The item in each slot of the bag, 65535 in an empty one. Null until the bag has come.
  virtual const std::vector<uint16_t>* GetBagItems() const { return nullptr; }

  virtual ~HeroView() = default;

private:
  static inline const HeroView* s_hero = nullptr;
};

} // namespace orvane
