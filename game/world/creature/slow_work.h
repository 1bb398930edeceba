// Work on creatures that should be quick: the log tells what took longer than GlobleConfig::FunsProcessDoneTime.
#pragma once
#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "net/unmanaged_helper.h"

#include <string>

namespace orvane {

// Watches the block that it stands in.
class SlowWork {
public:
  explicit SlowWork(const char* what) : m_what(what), m_begin(UnManagedHelper::GetTickCount()) {}
  SlowWork(const SlowWork&) = delete;
  ~SlowWork() {
    const int32_t took = UnManagedHelper::GetTickCount() - m_begin;
    if (took >= GlobleConfig::FunsProcessDoneTime)
      DebugCustom::Log(std::string(m_what) + "--Time:" + std::to_string(took) + "ms");
  }

private:
  const char* m_what;
  int32_t m_begin;
};

} // namespace orvane
