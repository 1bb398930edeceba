#include "mapgen/authoring/my_map_generator.h"

#include "mapgen/cave_builder.h"
#include "platform/object_template.h"
#include "platform/ui/debug_menu.h"

#include <algorithm>

namespace orvane {

void MyMapGenerator::ReadFields(const TemplateFields& fields) {
  fields.Get("squareSize", squareSize);
  fields.Get("width", width);
  fields.Get("height", height);
}

void MyMapGenerator::OnCreated() {
  constexpr float kSide = 100;
  m_menu = DebugMenu::Create("GenMap", {0, 0, kSide, kSide});
  m_menu->AddButton({0, 0, kSide, kSide}, "GenMap", [self = Ref(this)] {
    if (self) self->GenerateMap();
  });
}

void MyMapGenerator::ShowMenu(bool shown) {
  if (m_menu) m_menu->Object().SetActive(shown);
}

void MyMapGenerator::OnDestroyed() {
  if (m_menu) m_menu->Object().Destroy();
}

void MyMapGenerator::GenerateMap() {
  auto* builder = Object().GetComponent<CaveBuilder>();
  if (!builder) return;
  AutoGenMapInfo info;
  info.m_autoSceneCfgInfo.m_iWidth = std::max(width, height);
  info.m_autoSceneCfgInfo.m_fSquareWidth = squareSize;
  builder->Create(&info, {}, nullptr);
  builder->Show(true);
}

} // namespace orvane
