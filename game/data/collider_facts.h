// When an obstacle of a map lets the hero pass. The table of colliders fills the place in; without it all do.
#pragma once
#include <cstdint>
#include <optional>
#include <string>

namespace orvane {

struct ColliderFacts {
  struct Condition {
    int32_t m_nType = 0, nValue1 = 0, nValue2 = 0;
  };
  std::optional<Condition> m_pConTask; // 1: a variable of the hero has reached a value; 3: it does not have that value
  std::optional<Condition> m_pConTime; // from one double-hour to another
  std::string m_strDesc;

  static inline const ColliderFacts* (*s_find)(int32_t colliderId) = nullptr;
  static const ColliderFacts* Find(int32_t colliderId) { return s_find ? s_find(colliderId) : nullptr; }
};

} // namespace orvane
