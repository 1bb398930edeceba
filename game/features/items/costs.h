// Whether the player can pay what something costs. If not, he is told how much he lacks. Silver alone, as shops ask for
// it: SayNotSilver in reply_row.h.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace orvane {

int64_t HeldSilver(); // the hero's

bool HaveThisMoney(int64_t nNeed);
bool HaveThisSilver(int64_t nNeed);
bool HaveThisItem(uint16_t ustItemID, int64_t nCnt);

// "3/5" with the first number in the colour of what is enough, or of what is not. Large numbers can be shortened.
std::string HaveAndNeed(int64_t held, int64_t needed, bool isShort = false);
std::string HaveAndNeedInOneColour(int64_t held, int64_t needed);

// Materials as the player chooses among them: what he has most of first, or, for a count that is needed, what he has
// enough of; then the best.
void SortItemByNumWithQuality(std::vector<uint16_t>& ids, int32_t nNeedNum = 0);

} // namespace orvane
