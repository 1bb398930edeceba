// Names for the rows of lists that stand in the order of their names: by group, then by number.
#pragma once
#include <cstdint>
#include <cstdio>
#include <string>

namespace orvane {

inline std::string OrderName(char group, int32_t number) { // "a012"
  char name[16];
  std::snprintf(name, sizeof name, "%c%03d", group, number);
  return name;
}

} // namespace orvane
