// A deck of numbers that deals each one once, in random order, before it is shuffled again.
#pragma once
#include <cstdint>
#include <vector>

namespace orvane {

class CRandom {
public:
  explicit CRandom(int32_t n) { Create(n); }

  void Init(int32_t n);   // an empty deck for n numbers
  void Create(int32_t n); // the shuffled numbers 0 to n - 1
  void Reset();           // shuffles all of them
  int32_t GetRandom();    // -1 for an empty deck

private:
  std::vector<int32_t> listRandom;
  int32_t m_nCurr = 0; // the next card
  int32_t m_nSize = 0;
};

} // namespace orvane
