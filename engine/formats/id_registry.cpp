// What the registries complain about.
#include "engine/formats/id_registry.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"

namespace orvane {

void LogRegisteredTwice(std::string_view name) { DebugCustom::LogError(std::string(name) + "重复注册"); }

void LogWrongClass(uint32_t id) {
  DebugCustom::LogError("the configuration object " + std::to_string(id) + " is of another class");
}

bool KeepsFileNames() { return GlobleConfig::IsLoadRawResource(); }

} // namespace orvane
