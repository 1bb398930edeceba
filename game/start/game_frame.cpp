#include "game/start/game_frame.h"

#include "engine/core/singleton_manager.h"
#include "engine/resources/downloader.h"
#include "engine/world/game_scene_animation_mgr.h"
#include "engine/world/generated_maps.h"
#include "engine/world/scene_manager.h"
#include "engine/world/sound_manager.h"
#include "game/battle/fight_mgr.h"
#include "game/core/game_launch.h"
#include "game/core/game_main.h"
#include "game/core/singleton_name.h"
#include "game/data/server_time.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/hot_key_manager.h"
#include "game/ui/input_mgr.h"
#include "game/ui/mouse_state_manager.h"
#include "game/ui/ui_update.h"
#include "game/world/effects/game_effect_mgr.h"
#include "game/world/hero/game_point_mgr.h"
#include "game/world/hero/game_skill_mgr.h"
#include "game/world/photo_stage.h"
#include "net/msg_mgr.h"
#include "platform/clock.h"

namespace orvane {

void RegisterAllUpdateSingletons() {
  SingletonManager& frame = SingletonManager::GetInstance();
  frame.AddSingleton(SingletonName::s_MouseMgr, &MouseStateManager::GetInstance());
  frame.AddSingleton(SingletonName::s_KeyMgr, &HotKeyManager::GetInstance());
  frame.AddSingleton(SingletonName::s_GamePointMgr, &GamePointMgr::GetInstance());
  frame.AddSingleton(SingletonName::s_SceneMgr, &SceneManager::GetInstance());
  frame.AddSingleton("GeneratedMaps", &GeneratedMaps::GetInstance());
  frame.AddSingleton("GameMain", &GameMain::GetInstance());
  frame.AddSingleton("DownLoadHelperManager", &DownLoadHelperManager::GetInstance());
  frame.AddSingleton(SingletonName::s_SoundMgr, &SoundManager::GetInstance());
  frame.AddSingleton(SingletonName::s_LogicMgr, &GameLogicManager::GetInstance());
  frame.AddSingleton(SingletonName::s_SkillMgr, &GameSkillMgr::GetInstance());
  frame.AddSingleton(SingletonName::s_EffectManager, &GameEffectMgr::GetInstance());
  frame.AddSingleton(SingletonName::s_PhotoManager, &PhotoStageManager::GetInstance());
  frame.AddSingleton(SingletonName::s_SceneAnimationMgr, &GameSceneAnimationMgr::Instance());
  frame.AddSingleton(SingletonName::s_FightMgr, &GameFightMgr::GetInstance());
  frame.AddSingleton(SingletonName::s_MsgMgr, &MsgMgr::GetInstance());
}

void StepGame() {
  const Clock& clock = Clock::GetInstance();
  const FrameTime time{clock.RealTime(), clock.RealDelta()};
  SingletonManager& managers = SingletonManager::GetInstance();
  managers.SingletonsBeforeUpdate(time);
  InputMgr::Update(time);
  managers.SingletonsUpdate(time);
  GameLaunch::Instance().Update(time);
  CServerTime::Instance().UpdateUI(time.fDTime);
  UIUpdate::Instance().Update(time);
  managers.SingletonAfterUpdate(time);
}

} // namespace orvane
