// The rule behind the login check.
#include "net/records/login_check.h"

#include <utility>

namespace orvane {

// Checks the range first, then hands the numbers to a replaceable rule that starts as the default
// one.
MsgCheckPlayerEnterWorld::CheckRule MsgCheckPlayerEnterWorld::Rule = MsgCheckPlayerEnterWorld::DefaultRule;

bool MsgCheckPlayerEnterWorld::AddResult(int32_t nSum, int32_t nRe) {
  if (nSum < 0 || nSum > kMaxNum) return false;
  Rule(fCheckNum, nSum, nRe);
  return true;
}

void MsgCheckPlayerEnterWorld::DefaultRule(Numbers& numbers, int32_t sum, int32_t re) {
  if (sum == 0) numbers[0] = 3;
  for (int32_t i = 0; i < sum; i++) numbers[i] = 7 * (i + 1) * (i + 1) + 3;
  if (re <= 0) return;
  // For sum 4 and re 2, 10, 31, 66, 115 becomes 62, 10, 230, 66; a last number without a neighbour
  // stays.
  for (int32_t i = 0; i + 1 < sum; i += re) {
    std::swap(numbers[i], numbers[i + 1]);
    numbers[i] *= 2;
  }
}

} // namespace orvane
