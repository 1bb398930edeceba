// How often the player has done each limited thing today or this week. The server counts; features only compare.
#pragma once
#include <array>
#include <cstdint>
#include <functional>

namespace orvane {

class CTaskCount {
public:
  static CTaskCount& Instance();
  CTaskCount();                            // answers what tables ask, too
  using Counts = std::array<int8_t, 8000>; // by task id
  using OtherCounts = std::array<int32_t, 10>;

  // An unknown id counts 0 and cannot be set.
  int32_t GetTaskCount(int32_t taskId) const { return IsIn(m_cTaskCount, taskId) ? m_cTaskCount[taskId] : 0; }
  void SetTaskCount(const Counts& counts);
  void SetTaskCount(int32_t taskId, int32_t count); // of which the low 8 bits are kept

  // Counts of the weekday.
  int32_t GetOtherCountByIndex(int32_t index) const { return IsIn(m_nOtherCount, index) ? m_nOtherCount[index] : 0; }
  void SetOtherCount(const OtherCounts& counts);
  void SetOtherCount(int32_t index, int32_t count);
  int32_t GetDromeBless() const { return m_nOtherCount[0]; }
  int32_t GetTBolwValue() const { return m_nOtherCount[1]; }
  int32_t GetWingBless() const { return m_nOtherCount[2]; }
  int32_t GetFashionBless() const { return m_nOtherCount[3]; }
  int32_t GetLiveness() const { return m_nOtherCount[4]; }

  // What windows do about it; they fill these in at start-up.
  struct Slots {
    std::function<void()> checkAdsTaskCount = [] {}; // the home screen's count of rewarded ads
    std::function<void()> needUpdateUI = [] {};
  };
  Slots m_slots;

private:
  static bool IsIn(const auto& counts, int32_t index) {
    return index >= 0 && index < static_cast<int32_t>(counts.size());
  }

  Counts m_cTaskCount{};
  OtherCounts m_nOtherCount{};
};

} // namespace orvane
