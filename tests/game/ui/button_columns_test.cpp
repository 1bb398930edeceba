// Names behind the round buttons at the sides of the screen.
#include "game/ui/common/button_columns.h"
#include "game/ui/register_ui.h"
#include "platform/object_template.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"
#include "platform/ui/widgets.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {
struct ButtonColumnsTest : testing::Test {
  ButtonColumnsTest() { // two buttons at the right side, one below the other
    m_column->SetPosition({306, 100, 0});
    m_column->AddComponent<ButtonColumn>();
    for (const float y : {0.f, -116.f}) {
      SceneObject* button = SceneObject::Create("button");
      button->SetParent(m_column, false);
      button->SetLocalPosition({0, y, 0});
    }
  }
  ~ButtonColumnsTest() override {
    for (SceneObject* root : std::vector(Scene::GetInstance().Roots())) root->DestroyNow();
    DestroySingleInstances();
  }
  float WayOf(Vector2 place) {
    m_name->SetPosition({place.x, place.y, 0});
    return StepAside(*m_name, 0, {50, 18});
  }
  SceneObject* m_column = SceneObject::Create("column");
  SceneObject* m_name = SceneObject::Create("name");
};
} // namespace

TEST_F(ButtonColumnsTest, NamesStepOutFromBehindThem) {
  EXPECT_EQ(WayOf({0, 60}), 0);
  EXPECT_LT(250 + WayOf({250, 60}) + 50, 306 - 40) << "its right end is clear of the buttons";
  EXPECT_EQ(WayOf({250, 300}), 0) << "above all buttons";
  EXPECT_GT(600 + WayOf({600, 60}), 306 + 40) << "who has left the picture takes his name along";

  m_column->SetActive(false);
  EXPECT_EQ(WayOf({250, 60}), 0);
}

TEST_F(ButtonColumnsTest, APlaceBehindThemIsNeitherSeenNorTouched) {
  RegisterWidgets();
  RegisterUiComponents();
  SceneObject* place = BuildTemplate(*ParseTemplate(
      R"(<object><Widget/> <FadesAside width="140" height="36"/> <BoxCollider size="140 150 1"/></object>)"));
  const auto alphaAt = [&](float x) {
    place->SetPosition({x, 60, 0});
    Scene::GetInstance().StepFrame();
    EXPECT_EQ(place->GetComponent<BoxCollider>()->Enabled(), place->GetComponent<Widget>()->Alpha() > 0) << x;
    return place->GetComponent<Widget>()->Alpha();
  };
  EXPECT_EQ(alphaAt(100), 1);
  EXPECT_GT(alphaAt(240), alphaAt(250));
  EXPECT_EQ(alphaAt(306), 0);
}
