// Starts the client.
#include "engine/config/globle_config.h"
#include "game/account/platform_login.h"
#include "game/account/server_list.h"
#include "game/core/first_scene.h"
#include "game/core/game_main.h"
#include "game/features/developer/chat_command.h"
#include "game/start/auto_player.h"
#include "game/start/qy_m_game.h"
#include "game/ui/register_ui.h"
#include "game/world/hero/hero_body.h"
#include "game/world/scene_triggers.h"
#include "platform/application.h"
#include "platform/device.h"
#include "platform/drawing/world.h"
#include "platform/files.h"
#include "platform/notice.h"
#include "platform/object_template.h"
#include "platform/terminal.h"
#include "platform/ui/widgets.h"

#include <cstdio>
#include <utility>

using namespace orvane;

int main(int argc, char** argv) {
  ApplicationOptions options;
  const std::string fault = ReadOptions(argc, argv, options);
  if (!fault.empty() || options.help) {
    std::fprintf(fault.empty() ? stdout : stderr, "%s\n", (fault.empty() ? OptionsHelp() : fault).c_str());
    return fault.empty() ? 0 : 2;
  }
  if (!options.data.empty()) {
    PersistentFolder().SetRoot(options.data);
    TemporaryFolder().SetRoot(options.data + "/cache");
  }
  const FolderLock home(PersistentFolder());
  if (home.IsTaken()) {
    TellPlayer("另一个客户端正在使用这里的存档。请先关闭它。\nAnother client is using the saves in " +
                   PersistentFolder().Root() + ". End it, or start this one with --data and a folder of its own.",
               options.IsWatched());
    return 1;
  }
  constexpr int32_t kEditor = 7;
  if (options.isEditor) Device::GetInstance().m_platform = kEditor;
  ServerListXML::s_port = options.port;
  GlobleConfig::DefaultCommond = options.command;
  if (options.isLocal) GlobleConfig::LocalVersion = true;
  RegisterWidgets();
  RegisterUiComponents();
  RegisterSceneTriggers();
  RegisterPlatformLogin();
  RegisterComponent<QyMGame>("QyMGame");
  Application application;
  bool damaged = false;
  application.m_addFirstBehaviour = [&](SceneObject&) {
    damaged = !OpenFirstScene();
    if (damaged) Device::GetInstance().RequestQuit();
  };
  AutoPlayer player(90, options.newAccount ? AutoPlayer::Quests : AutoPlayer::Battles);
  application.m_input = [&](Vector2 screen) {
    UiRoot::GetInstance().SetScreen(screen);
    if (options.automatic && !player.Step()) Device::GetInstance().RequestQuit();
    UiRoot::GetInstance().Step();
    if (std::string typed = ReadTerminalLine(); !typed.empty()) GlobleConfig::DefaultCommond = std::move(typed);
    if (HeroBody::Get() && GameMain::GetInstance().GetGameState() != eGameState::eLoading) ChatCommand::SendCommand();
  };
  application.m_draw = [](DrawList& list) {
    DrawWorld(UiRoot::GetInstance().ScreenSize(), list);
    UiRoot::GetInstance().Draw(list);
  };
  const int code = application.Run(options);
  if (damaged) {
    TellPlayer(
        "游戏的文件缺失或损坏。请重新安装游戏。\nThe game's files are missing or damaged. Install the game again.",
        options.IsWatched());
    return 1;
  }
  if (!options.automatic || player.Arrived()) return code;
  std::fprintf(stderr, "Not entered: %s\n", player.Missing().empty() ? "ended before" : player.Missing().c_str());
  return 1;
}
