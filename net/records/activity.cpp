// What activities ask for and give.
#include "net/records/activity.h"

namespace orvane {

// Stores a reward in one of a criterion's 28 slots, and counts an activity's leading used
// criteria, at most seven.
void SAc_CriteriaData::AddReward(int index, uint16_t itemId, int32_t count, int32_t profession, int32_t quality) {
  if (index < 0 || index >= 28 || itemId == 0xFFFF) return;
  // The struct holds quality before profession, the parameters the reverse.
  sReward[index] = {itemId, count, quality, profession};
}

int SActivity_Com::GetCriteriaCount() const {
  int count = 0;
  while (count < 7 && sCriteria[count].nRepeatCount != -1) count++;
  return count;
}

} // namespace orvane
