// Input frame by frame, and what the device does for the game.
#include "platform/device.h"
#include "platform/input.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folders.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// "HP" for held and pressed, "HR", "R" …
std::string StateOf(const Input& input, Key key) {
  return std::string(input.Held(key) ? "H" : "") + (input.Pressed(key) ? "P" : "") + (input.Released(key) ? "R" : "");
}

std::vector<std::string> Frames(Input& input, Key key, int count) {
  std::vector<std::string> states;
  for (int i = 0; i < count; i++) {
    input.StartFrame();
    states.push_back(StateOf(input, key));
  }
  return states;
}

} // namespace

TEST(Input, APressIsSeenHoweverShort) {
  Input input;
  input.FeedKey(Key::W, true);
  EXPECT_EQ(StateOf(input, Key::W), "");
  EXPECT_THAT(Frames(input, Key::W, 3), ElementsAre("HP", "H", "H"));
  input.FeedKey(Key::W, false);
  input.FeedKey(Key::W, false);
  EXPECT_THAT(Frames(input, Key::W, 2), ElementsAre("R", ""));

  for (const bool down : {true, false, true, false}) input.FeedKey(Key::MouseRight, down); // two clicks in one frame
  EXPECT_THAT(Frames(input, Key::MouseRight, 5), ElementsAre("HP", "R", "HP", "R", ""));

  input.FeedKey(Key::A, true);
  input.FeedKey(Key::LeftShift, true);
  input.StartFrame();
  EXPECT_TRUE(input.AnyHeld());
  input.ReleaseAll();
  EXPECT_THAT(Frames(input, Key::A, 1), ElementsAre("R"));
  EXPECT_FALSE(input.AnyHeld());
}

TEST(Input, TypingKeepsItsOrderHoweverQuickItIs) {
  Input input;
  for (int i = 0; i < 3; i++) {
    input.FeedKey(Key::Backspace, true);
    input.FeedKey(Key::Backspace, false);
  }
  input.FeedText("剑");
  input.FeedKey(Key::Left, true);
  input.FeedKey(Key::Left, true); // held
  input.FeedText("x");
  input.StartFrame();
  const Typed back{Key::Backspace, {}}, left{Key::Left, {}};
  EXPECT_THAT(input.GetTyped(),
              ElementsAre(back, back, back, Typed{Key::None, "剑"}, left, left, Typed{Key::None, "x"}));
  input.StartFrame();
  EXPECT_TRUE(input.GetTyped().empty());
}

TEST(Input, PointerAndWheelMoveByFrame) {
  Input input;
  input.FeedPointer({10, 20});
  input.FeedPointer({13, 24});
  input.FeedWheel(1);
  input.FeedWheel(1);
  input.StartFrame();
  EXPECT_EQ(input.Pointer(), (Vector2{13, 24}));
  EXPECT_EQ(input.PointerMove(), (Vector2{13, 24}));
  EXPECT_FLOAT_EQ(input.WheelAxis(), 0.2f);
  input.StartFrame();
  EXPECT_EQ(input.PointerMove(), Vector2());
  EXPECT_EQ(input.Wheel(), 0);
}

TEST(Input, AClickIsWhereItWasMadeHoweverLateTheFrame) {
  Input input;
  input.FeedPointer({10, 20});
  input.FeedKey(Key::MouseLeft, true);
  input.FeedKey(Key::MouseLeft, false);
  input.FeedPointer({300, 400}); // on to the next button, while the frame still takes its time
  for (const char* state : {"HP", "R"}) {
    input.StartFrame();
    EXPECT_EQ(StateOf(input, Key::MouseLeft), state);
    EXPECT_EQ(input.Pointer(), (Vector2{10, 20}));
  }
  input.StartFrame();
  EXPECT_EQ(input.PointerMove(), (Vector2{290, 380}));
}

TEST(Input, TheFirstFingerIsThePointerToo) {
  Input input;
  input.FeedTouch(7, true, {100, 100});
  input.FeedTouch(9, true, {200, 100});
  input.FeedTouch(9, false, {200, 100}); // a tap within one frame
  input.StartFrame();
  ASSERT_EQ(input.Touches().size(), 2u);
  EXPECT_EQ(input.Touches()[1].phase, Touch::Began);
  EXPECT_EQ(StateOf(input, Key::MouseLeft), "HP");
  EXPECT_EQ(input.Pointer(), (Vector2{100, 100}));

  input.FeedTouch(7, true, {100, 110});
  input.FeedTouch(7, true, {100, 130});
  input.StartFrame();
  EXPECT_EQ(input.Touches()[0].phase, Touch::Moved);
  EXPECT_EQ(input.Touches()[0].move, (Vector2{0, 30}));
  EXPECT_EQ(input.Touches()[1].phase, Touch::Ended);
  EXPECT_EQ(input.Pointer(), (Vector2{100, 130}));

  input.StartFrame();
  ASSERT_EQ(input.Touches().size(), 1u);
  EXPECT_EQ(input.Touches()[0].phase, Touch::Resting);
  input.ReleaseAll();
  input.StartFrame();
  EXPECT_EQ(input.Touches()[0].phase, Touch::Ended);
  EXPECT_EQ(StateOf(input, Key::MouseLeft), "R");
  input.StartFrame();
  EXPECT_THAT(input.Touches(), IsEmpty());
}

TEST(Device, ItsIdentifierIsMadeOnceAndKept) {
  std::string first, other;
  {
    const TempFolders folders;
    first = Device().UniqueId();
    DestroySingleInstances();
    EXPECT_EQ(Device().UniqueId(), first);
  }
  {
    const TempFolders folders;
    other = Device().UniqueId();
  }
  EXPECT_EQ(first.size(), 32u);
  EXPECT_NE(first, other);
}

TEST(Device, OnlyLinksToWebPagesAreOpened) {
  LogCapture log;
  Device device;
  std::vector<std::string> opened;
  EXPECT_TRUE(device.OpenUrl("https://example.com/a?b=c#d")); // without a face
  EXPECT_TRUE(log.Has("https://example.com/a?b=c#d"));
  device.m_openUrl = [&](const std::string& url) { opened.push_back(url); };
  for (const char* url :
       {"", "file:///etc/passwd", "javascript:alert(1)", "httpx://a", "http://a b", "http://a\n--x", " http://a"})
    EXPECT_FALSE(device.OpenUrl(url)) << url;
  EXPECT_TRUE(device.OpenUrl("HTTP://a"));
  EXPECT_THAT(opened, ElementsAre("HTTP://a"));
}
