// The bag and the warehouse as the player uses them, answered by the sample server.
#include "game/features/items/item_bag.h"
#include "game/features/items/item_tips.h"
#include "game/features/items/pack_window.h"
#include "game/features/items/storage_window.h"
#include "tests/support/client_test.h"

using namespace orvane;

namespace {

struct BagWindowTest : WorldTest {
  BagWindowTest() {
    Frame();
    WZ_GameMain_PackLogic::GetInstance()->SetVisible(true);
    Frame();
  }
  static std::string Text(eAllUIs window, std::string_view label) {
    const SceneObject* object = FindLogic(window)->GetRootObj()->FindBelow(label);
    const Label* found = object ? object->GetComponent<Label>() : nullptr;
    return found ? found->Text() : "no label";
  }
};

} // namespace

TEST_F(BagWindowTest, Shows) {
  EXPECT_EQ(Text(eUI_WZ_GameMain_Pack, "Label_PackCellNum"), "32");
  EXPECT_EQ(Text(eUI_WZ_GameMain_Pack, "Label_PackCellMax"), "40");
}
