// Trained attributes.
#include "net/records/equipment_growth.h"

namespace orvane {

// Searches the trained attributes: a lookup returns the first match, and one negative pending
// value is enough to rule out saving.
S_TrainData S_TotalTrain::GetTrainAttrData(int attribute) const {
  for (const S_TrainData& train : sTrain)
    if (train.stAttrIndex == attribute) return train;
  return {};
}

bool S_TotalTrain::IsNeedSaveTrain() const {
  for (const S_TrainData& train : sTrain)
    if (train.stUnSaveValue < 0) return false;
  return bHaveUnSaveValue;
}

} // namespace orvane
