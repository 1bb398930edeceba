// The input of the world.
#include "game/ui/input_mgr.h"

#include "engine/config/globle_config.h"
#include "game/core/global_flags.h"
#include "game/ui/hot_key_manager.h"
#include "game/ui/mouse_state_manager.h"

namespace orvane {

bool InputMgr::Update(const FrameTime& time) {
  if (!GlobleConfig::m_bInitCsvOk || !GlobleConfig::m_bInitResOk || CDqGlobalCfg::bHeadoffInput) return true;
  MouseStateManager::GetInstance().SingletonBeforeUpdate(time);
  HotKeyManager::GetInstance().SingletonBeforeUpdate(time);
  return true;
}

} // namespace orvane
