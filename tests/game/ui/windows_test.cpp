// The registry of windows, and what every window does.
#include "game/ui/game_logic_manager.h"
#include "game/ui/logic.h"
#include "game/ui/message_box.h"
#include "game/ui/window_table.h"
#include "platform/scene_object.h"
#include "tests/game/ui/window_fixture.h"

using namespace orvane;

class WindowsTest : public WindowTest {};

TEST_F(WindowsTest, AllWindowsStandHiddenUnderTheirIds) {
  MakeWindows();
  for (int id = 1; id <= kWindowCount; id++) {
    const WindowEntry& entry = kWindowTable[id - 1];
    EXPECT_EQ(entry.id, id);
    Logic* logic = FindLogic(entry.id);
    ASSERT_TRUE(logic) << entry.rootName;
    EXPECT_EQ(logic->GetLogicType(), id);
    EXPECT_FALSE(logic->IsShow());
  }
  MessageBoxLogic* box = MessageBoxLogic::GetInstance();
  ASSERT_TRUE(box);
  int answers = 0;
  box->Show(
      "title", "text", [&](bool yes) { answers += yes ? 1 : 100; }, eTypeYesNo);
  Frame();
  Click(box->GetObjByName("Button_Yes"));
  EXPECT_EQ(answers, 1);
  EXPECT_FALSE(box->IsShow());
}
