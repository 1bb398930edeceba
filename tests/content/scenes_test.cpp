// The scenes of the sample content, as the packer made them.
#include "game/ui/register_ui.h"
#include "platform/drawing/scene_look.h"
#include "platform/files.h"
#include "platform/navigation/nav_mesh.h"
#include "platform/picture.h"
#include "platform/texture.h"
#include "platform/ui/widgets.h"
#include "tests/content/packed_content.h"
#include "tests/support/content_scene.h"
#include "tests/support/places.h"

using namespace orvane;

namespace {
class ScenesTest : public PackedContentTest {
protected:
  ScenesTest() {
    RegisterWidgets();
    RegisterUiComponents();
  }
};
} // namespace

TEST_F(ScenesTest, HousesShadeTheGroundBesideThem) {
  ASSERT_TRUE(LoadScene("cfg_village"));
  const SceneLook& look = SceneLook::GetInstance();
  const ImageFile file = FindTexture(look.groundLight);
  const Picture light = file ? ReadPicture(*file) : Picture();
  ASSERT_FALSE(light.pixels.empty());
  const auto at = [&](float x, float z) {
    const Rect& area = look.groundArea;
    const auto texel = [](float place, float size, int count) {
      return static_cast<int>(place / size * static_cast<float>(count));
    };
    const int column = texel(x - area.x, area.width, light.width), row = texel(z - area.y, area.height, light.height);
    return light.pixels.at(static_cast<size_t>(row * light.width + column)) & 0xFF;
  };
  EXPECT_LT(at(12.5f, 21.5f), 50u) << "below the inn";
  EXPECT_GT(at(0, -4), 200u) << "on the open path";
  EXPECT_GT(at(-40, -40), 200u);
}

TEST_F(ScenesTest, OnlyTheBridgeLeadsOverTheRiver) {
  std::string file;
  ASSERT_EQ(ReadWholeFile(InBuild("loose_content/scenes/nav_village_data.ways"), file), "");
  const auto ways = NavMesh::Read(file);
  ASSERT_TRUE(ways);
  EXPECT_TRUE(ways->FindPath({64, 0, 60}, {64, 0, 88}).complete);
  EXPECT_FALSE(ways->Nearest({72, 0, 76}, 1)) << "in the water";
}
