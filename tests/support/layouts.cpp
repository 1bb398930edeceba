// Reads the layouts once for all tests of a program.
#include "tests/support/layouts.h"

#include "engine/formats/layout_parts.h"
#include "game/ui/register_ui.h"
#include "game/ui/window_table.h"
#include "platform/files.h"
#include "platform/object_template.h"
#include "tests/support/places.h"

#include <gtest/gtest.h>

namespace orvane {

// Windows without a file are passed over. One that doesn't parse, or whose parts give errors,
// fails the running test by its root name.
static std::vector<ObjectTemplate> ReadLayouts() {
  const Folder folder(InSource("content/ui"));
  LayoutParts parts;
  parts.Read(folder.Read("parts.xml").value_or(""));
  std::vector<ObjectTemplate> layouts;
  for (const WindowEntry& window : kWindowTable) {
    const auto text = folder.Read("ui_" + std::string(window.rootName) + ".object");
    if (!text) continue;
    LayoutParts::Errors errors;
    auto layout = ParseTemplate(parts.Expand(*text, errors));
    EXPECT_TRUE(layout && errors.empty()) << window.rootName;
    if (layout) layouts.push_back(std::move(*layout));
  }
  return layouts;
}

void AddLayouts(SceneObject& mainUI) {
  RegisterUiComponents();
  // Read at the first call, after the components are registered, and kept for the later ones. A
  // faulty layout is therefore reported once, in the test that came first.
  static const std::vector<ObjectTemplate> layouts = ReadLayouts();
  for (const ObjectTemplate& layout : layouts)
    BuildTemplate(layout, &mainUI)
        ->SetName(std::string(layout.Field("name").substr(3))); // "ui_Login" stands there as "Login"
}

} // namespace orvane
