// Clock, random numbers and ids of the network code.
#include "net/unmanaged_helper.h"

#include "platform/clock.h"
#include "platform/random.h"

#include <ctime>
#include <limits>

namespace orvane {

int64_t UnManagedHelper::Fq_TimeGetTime() { return Clock::GetInstance().Milliseconds(); }

int32_t UnManagedHelper::GetTickCount() {
  timespec now{};
  clock_gettime(CLOCK_BOOTTIME, &now);
  return static_cast<int32_t>(static_cast<uint32_t>(int64_t(now.tv_sec) * 1000 + now.tv_nsec / 1000000));
}

int32_t UnManagedHelper::rand(int32_t max) { return rand(0, max ? max : std::numeric_limits<int32_t>::max()); }

int32_t UnManagedHelper::rand(int32_t min, int32_t max) { return Random::Range(min, max); }

int64_t UnManagedHelper::CreateOnlyID() {
  int64_t id;
  CryptoRandomBytes(&id, sizeof id);
  return id & std::numeric_limits<int64_t>::max(); // 0 and below stand for no object
}

} // namespace orvane
