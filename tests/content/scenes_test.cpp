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

// What the light map says of places that are counted from the middle of the scene.
struct GroundLight {
  Picture map;
  Rect area;
  uint32_t At(float x, float z) const {
    const auto texel = [](float part, int count) { return static_cast<int>(part * static_cast<float>(count)); };
    const int column = texel((x - area.x) / area.width, map.width), row = texel((z - area.y) / area.height, map.height);
    return map.pixels.at(static_cast<size_t>(row * map.width + column));
  }
  uint32_t Sun(float x, float z) const { return At(x, z) & 0xFF; }
  uint32_t Lamps(float x, float z) const { return At(x, z) >> 8 & 0xFF; }
};

GroundLight LightOf(const char* scene) {
  EXPECT_TRUE(LoadScene(scene));
  const SceneLook& look = SceneLook::GetInstance();
  const ImageFile file = FindTexture(look.groundLight);
  return {file ? ReadPicture(*file) : Picture(), look.groundArea};
}
} // namespace

TEST_F(ScenesTest, HousesShadeTheGroundBesideThem) {
  const GroundLight light = LightOf("cfg_village");
  EXPECT_LT(light.Sun(12.5f, 21.5f), 50u) << "below the inn";
  EXPECT_GT(light.Sun(0, -4), 200u) << "on the open path";
  EXPECT_GT(light.Sun(-40, -40), 200u);
}

TEST_F(ScenesTest, LanternsLightTheGroundAtNight) {
  const GroundLight light = LightOf("cfg_canal");
  EXPECT_TRUE(SceneLook::GetInstance().Night());
  EXPECT_GT(light.Lamps(-2, 4.6f), 200u) << "below a lantern";
  EXPECT_EQ(light.Lamps(-20, -20), 0u);
  LightOf("cfg_ferry");
  EXPECT_FALSE(SceneLook::GetInstance().Night()) << "in the rain";
}

TEST_F(ScenesTest, OnlyTheBridgeLeadsOverTheRiver) {
  std::string file;
  ASSERT_EQ(ReadWholeFile(InBuild("loose_content/scenes/nav_village_data.ways"), file), "");
  const auto ways = NavMesh::Read(file);
  ASSERT_TRUE(ways);
  EXPECT_TRUE(ways->FindPath({64, 0, 60}, {64, 0, 88}).complete);
  EXPECT_FALSE(ways->Nearest({72, 0, 76}, 1)) << "in the water";
}
