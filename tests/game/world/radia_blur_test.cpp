// A picture that somebody in the scene has asked for.
#include "game/world/camera/radia_blur.h"
#include "platform/device.h"
#include "platform/drawing/camera.h"
#include "platform/drawing/mesh.h"
#include "platform/face.h"
#include "platform/files.h"
#include "tests/support/world_test.h"

using namespace orvane;

using RadiaBlurTest = WorldTest;

// A red wall that only the camera beside it sees.
static Mesh RedWall() {
  Mesh mesh;
  // The corners span 18 by 18 units, and the normals point along -z, back towards a camera that
  // looks along +z.
  for (const Vector2 corner : {Vector2{-9, -9}, {-9, 9}, {9, 9}, {9, -9}})
    mesh.vertices.push_back({.position = {corner.x, corner.y, 0}, .normal = {0, 0, -1}, .color = {160, 20, 20, 0}});
  // Two triangles share the diagonal from corner 0 to corner 2; the single part covers all six
  // indices. The bounds are worked out last, from the finished vertices.
  mesh.indices = {0, 1, 2, 0, 2, 3};
  mesh.parts = {{0, 6}};
  mesh.UpdateBounds();
  return mesh;
}

TEST_F(RadiaBlurTest, ShowsASecondLaterWhatItsCameraSees) {
  const std::unique_ptr<Face> face = OpenHeadless(90, 160);
  Device::GetInstance().m_takePicture = [&](const DrawList& list, int width, int height) {
    return face->Capture(list, width, height);
  };
  SceneObject::Create("main")->AddComponent<Camera>();
  SceneObject* photographer = SceneObject::Create("photographer");
  // Far from the main camera, so the wall eight units in front of this one can only come from the
  // right camera.
  photographer->SetPosition({500, 0, 0});
  photographer->AddComponent<Camera>();
  photographer->AddComponent<RadiaBlur>();
  SceneObject* wall = SceneObject::Create("wall");
  wall->SetPosition({500, 0, 8});
  wall->AddComponent<MeshRenderer>()->SetMesh(std::make_shared<const Mesh>(RedWall()));
  Camera::SetScreen({90, 160});

  photographer->Send({.operation = "GetCapture"});
  // Half a second is too early for the file. The next 0.6 seconds bring the total to 1.1, past the
  // second, and one more frame follows before it is read.
  Frame(0.5);
  EXPECT_FALSE(PersistentFolder().Exists("Screenshot.png"));
  Frame(0.6);
  Frame();
  const Picture picture = ReadPicture(PersistentFolder().Read("Screenshot.png").value_or(""));
  ASSERT_EQ(picture.width, 1024);
  ASSERT_EQ(picture.height, 1024);
  // Row 512, column 512 of a picture 1024 wide. The wall's red of 160 against 20 leaves ample room
  // for the factor of two, whatever the light does to it.
  const uint32_t middle = picture.pixels[512 * 1024 + 512];
  EXPECT_GT(middle >> 16 & 0xFF, (middle & 0xFF) * 2);
  EXPECT_EQ(Camera::Screen().x, 90) << "the game's own picture stays as it is";
}
