// Numbers by which the login server knows a genuine client.
#pragma once
#include "net/wire/wire.h"

namespace orvane {

struct MsgCheckPlayerEnterWorld {
  static constexpr int kMaxNum = 20;
  using Numbers = Array<int32_t, kMaxNum>;
  int32_t nInstead = 2, nNum = 2;
  Numbers fCheckNum;
  WIRE(nInstead, nNum, fCheckNum)

  // Fills the first `nSum` numbers by the rule; false, and nothing changed, for more than there are or less than none.
  bool AddResult(int32_t nSum, int32_t nRe);

  // What the server verifies. A server with a rule of its own needs the same one here.
  using CheckRule = void (*)(Numbers& numbers, int32_t sum, int32_t re);
  static CheckRule Rule;

  // The rule of our own servers: number i is 7 * (i + 1)^2 + 3. With re above 0, the numbers at 0, re, 2 * re and so on
  // change places with their right neighbours, and the one that moved left is doubled. A sum of 0 sets number 0 to 3.
  static void DefaultRule(Numbers& numbers, int32_t sum, int32_t re);
};
static_assert(WireSize<MsgCheckPlayerEnterWorld> == 88);

} // namespace orvane
