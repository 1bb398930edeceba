// Starts the client.
#include "game/core/first_scene.h"
#include "game/start/auto_player.h"
#include "game/start/qy_m_game.h"
#include "game/ui/register_ui.h"
#include "platform/application.h"
#include "platform/device.h"
#include "platform/drawing/world.h"
#include "platform/object_template.h"
#include "platform/ui/widgets.h"

#include <cstdio>

using namespace orvane;

int main(int argc, char** argv) {
  ApplicationOptions options;
  const std::string fault = ReadOptions(argc, argv, options);
  if (!fault.empty() || options.help) {
    std::fprintf(fault.empty() ? stdout : stderr, "%s\n", (fault.empty() ? OptionsHelp() : fault).c_str());
    return fault.empty() ? 0 : 2;
  }
  RegisterWidgets();
  RegisterUiComponents();
  RegisterComponent<QyMGame>("QyMGame");
  Application application;
  application.m_addFirstBehaviour = [](SceneObject&) { OpenFirstScene(); };
  AutoPlayer player;
  application.m_input = [&](Vector2 screen) {
    UiRoot::GetInstance().SetScreen(screen);
    if (options.automatic && !player.Step()) Device::GetInstance().RequestQuit();
    UiRoot::GetInstance().Step();
  };
  application.m_draw = [](DrawList& list) {
    DrawWorld(UiRoot::GetInstance().ScreenSize(), list);
    UiRoot::GetInstance().Draw(list);
  };
  const int code = application.Run(options);
  if (!options.automatic || player.Entered()) return code;
  std::fprintf(stderr, "Not entered: %s\n", player.Missing().empty() ? "ended before" : player.Missing().c_str());
  return 1;
}
