// The whole client, from its first scene on, with a player who presses what there is to press.
#pragma once
#include "engine/core/debug_custom.h"
#include "game/account/server_list.h"
#include "game/core/first_scene.h"
#include "game/start/auto_player.h"
#include "game/start/qy_m_game.h"
#include "game/ui/register_ui.h"
#include "game/world/scene_triggers.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "platform/input.h"
#include "platform/object_template.h"
#include "platform/scene.h"
#include "platform/single_instance.h"
#include "platform/ui/widgets.h"
#include "platform/web.h"
#include "platform/world_components.h"

#include <chrono>
#include <thread>

namespace orvane {

class Client {
public:
  Client(int serverPort, const std::string& content, AutoPlayer::Goal goal = AutoPlayer::World) : m_player(60, goal) {
    ServerListXML::s_port = serverPort;
    ApplicationFolder().SetRoot(content);
    Clock::GetInstance().SetManual();
    RegisterWidgets();
    RegisterWorldComponents();
    RegisterUiComponents();
    RegisterSceneTriggers();
    RegisterComponent<QyMGame>("QyMGame");
    OpenFirstScene();
    DebugCustom::EnableLog = true; // tests look for its lines
    Frame();
  }
  ~Client() {
    ServerListXML::s_port = 0;
    Scene::GetInstance().Quit();
    for (SceneObject* root : std::vector(Scene::GetInstance().Roots())) root->DestroyNow();
    Scene::GetInstance().EndFrame();
    DestroySingleInstances();
  }

  // Sixteen times as fast as a player would see it.
  void Frame() {
    Clock& clock = Clock::GetInstance();
    clock.StartFrame(0.016);
    Input::GetInstance().StartFrame();
    m_playing = m_player.Step();
    UiRoot::GetInstance().Step();
    Web::GetInstance().Step();
    Scene::GetInstance().StepFrame();
    Scene::GetInstance().EndFrame();
    clock.EndFrame();
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  bool Playing() const { return m_playing; } // until the world is entered, or nothing leads there
  bool Play() {
    while (m_playing) Frame();
    return m_player.Arrived();
  }
  const std::string& Missing() const { return m_player.Missing(); }

private:
  AutoPlayer m_player;
  bool m_playing = true;
};

} // namespace orvane
