// A button on the screen that makes another cave, for whoever tries out a generator. Stands on the generator's object.
#pragma once
#include "platform/component.h"

namespace orvane {

class DebugMenu;

// Template fields: squareSize, width, height.
class MyMapGenerator : public Component {
public:
  float squareSize = 1;
  int32_t width = 50, height = 50; // caves are square, so the larger one counts
  void GenerateMap();

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnCreated() override;
  void OnEnabled() override { ShowMenu(true); }
  void OnDisabled() override { ShowMenu(false); }
  void OnDestroyed() override;

private:
  void ShowMenu(bool shown);

  Ref<DebugMenu> m_menu;
};

} // namespace orvane
