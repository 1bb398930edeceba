// The managers that the frame drives, the registries of configuration files, and the network.
#include "game/start/modules.h"

#include "engine/config/animator_has_id.h"
#include "engine/config/globle_config.h"
#include "engine/config/globle_config_ip.h"
#include "engine/resources/all_resource_kinds.h"
#include "engine/resources/content_catalogues.h"
#include "engine/world/animator_controller_helper.h"
#include "engine/world/generated_maps.h"
#include "engine/world/scene_anim_cmd.h"
#include "engine/world/scene_manager.h"
#include "engine/world/spawn_pool.h"
#include "game/core/game_main.h"
#include "game/data/game_xml_mgr.h"
#include "game/slots/hero_slots.h"
#include "game/start/connect_battles.h"
#include "game/start/connect_camera.h"
#include "game/start/connect_clock.h"
#include "game/start/connect_creatures.h"
#include "game/start/connect_hero.h"
#include "game/start/connect_login.h"
#include "game/start/connect_screens.h"
#include "game/start/connect_sound.h"
#include "game/start/connect_talk.h"
#include "game/start/connect_world.h"
#include "game/start/game_frame.h"
#include "game/start/local_version.h"
#include "game/start/replies.h"
#include "game/tables/all_table_defines.h"
#include "game/world/camera/radia_blur.h"
#include "game/world/creature/biology.h"
#include "game/world/hero/hero_body.h"
#include "game/world/map_state.h"
#include "game/world/registry/scene_points.h"
#include "game/world/roaming/roaming.h"
#include "game/world/state/object_state.h"
#include "net/network_helper.h"
#include "net/network_msg.h"
#include "net/network_utility.h"
#include "platform/object_template.h"

namespace orvane {

static void RegisterConfiguration() {
  AllTableDefines::RegisteAllTables();
  AllIniDefines::RegisteAllTables();
  AllXMLDefines::s_holder = &GameXMLMgr::Instance();
  AllXMLDefines::RegisteAllTables();
  AllQuestDefines::RegisteAllTables();
}

static std::optional<Vector3> PlaceOfExplorer() {
  const HeroBody* hero = HeroBody::Get();
  const eGameState state = GameMain::GetInstance().GetGameState();
  const bool explores = (state == eGameState::eProbe || state == eGameState::eGame) &&
                        ScenePoints::GetInstance().IsFilled() &&
                        MapState::IsAutoGenMap(MapState::GetInstance().CurMapID);
  return hero && explores ? std::optional(hero->GetPos()) : std::nullopt;
}

static void SetUpNetwork() {
  NetworkHelper::GameState = [] { return static_cast<int>(GameMain::GetInstance().GetGameState()); };
  NetworkUtility::SetCanDoProcessCallBack(NetworkHelper::CanDoProcessMsg);
  NetworkUtility::SetRegisterProcessMsgCallBack(NetworkHelper::RegisterProcessMsg);
  NetworkUtility::SetGetMsgByTypeCallBack(NetworkMsg::GetMsgByType);
  if (!GlobleConfig::LocalVersion) NetworkUtility::InitSocket();
}

void ConnectModules() {
  InstallReplies();
  ConnectLogin();
  ConnectScreens();
  ConnectCamera();
  ConnectClock();
  ConnectHero();
  ConnectWorld();
  ConnectBattles();
  ConnectCreatures();
  ConnectSound();
  ConnectTalk();
  if (GlobleConfig::LocalVersion) ConnectLocalVersion();
  AnimatorControllerHelperManager::m_parse = AnimatorControllerHelper::Read;
  RegisterSceneAnimCmds();
  SceneManager::GetInstance().InitModule();
  GeneratedMaps::GetInstance().Install();
  GeneratedMaps::GetInstance().m_heroPlace = PlaceOfExplorer;
  GeneratedMaps::GetInstance().m_recordChanged = [] { // a map that is still to be filled is saved then
    if (ScenePoints::GetInstance().IsFilled()) HeroSlots::Get().save();
  };
  ObjectState::RegisterAllStateFunc();
  SetUpNetwork();
}

void RegisterModules() {
  RegisterRoaming();
  RegisterComponent<RadiaBlur>("RadiaBlur");
  AnimatorHasID::Init();
  InitGameCfg::s_InigGameCfg = std::make_unique<InitGameCfg>();
  RegisterAllResourceInstance();
  UseSpawnPools();
  RegisterAllUpdateSingletons();
  ConnectModules();
  RegisterConfiguration();
}

} // namespace orvane
