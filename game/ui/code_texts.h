// What the result codes of replies say. Often codes and texts count on side by side, so a row holds a run of them:
//
//   static constexpr CodeTexts kRefusals[] = {{2, 4, eEnumType_WZ_WuShiShop_Reset_Condition_Err1}};
#pragma once
#include <cstdint>
#include <span>

namespace orvane {

struct CodeTexts {
  int32_t first, last;
  int32_t text; // of the first code, eString_client_EnumType
};

// `otherwise` for a code that no row has.
constexpr int32_t TextOfCode(int32_t code, std::span<const CodeTexts> rows, int32_t otherwise) {
  for (const CodeTexts& row : rows)
    if (row.first <= code && code <= row.last) return row.text + code - row.first;
  return otherwise;
}

} // namespace orvane
