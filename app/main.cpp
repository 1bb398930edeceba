// Starts the client.
#include "platform/application.h"
#include "platform/scene_object.h"
#include "platform/ui/widgets.h"

#include <cstdio>

using namespace orvane;

// Stands in for the game's own first behaviour.
class EmptyGame : public Component {};

int main(int argc, char** argv) {
  ApplicationOptions options;
  const std::string fault = ReadOptions(argc, argv, options);
  if (!fault.empty() || options.help) {
    std::fprintf(fault.empty() ? stdout : stderr, "%s\n", (fault.empty() ? OptionsHelp() : fault).c_str());
    return fault.empty() ? 0 : 2;
  }
  RegisterWidgets();
  Application application;
  application.m_addFirstBehaviour = [](SceneObject& object) { object.AddComponent<EmptyGame>(); };
  application.m_input = [](Vector2 screen) {
    UiRoot::GetInstance().SetScreen(screen);
    UiRoot::GetInstance().Step();
  };
  application.m_draw = [](DrawList& list) { UiRoot::GetInstance().Draw(list); };
  return application.Run(options);
}
