// The three levels of the log.
#include "engine/core/debug_custom.h"
#include "platform/scene_object.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

using namespace orvane;

// Checks which calls reach the log: an info with its switch off and an empty warning leave no
// line, while an error arrives with the name of its object in brackets behind the text.
TEST(DebugCustom, EachLevelHasItsSwitch) {
  LogCapture log;
  DebugCustom::EnableLog = false;
  DebugCustom::Log("info");
  DebugCustom::EnableLog = true;
  DebugCustom::LogWarning({}); // no message at all
  SceneObject* object = SceneObject::Create("gate");
  DebugCustom::LogError("no way in", object);
  object->DestroyNow();
  ASSERT_EQ(log.m_lines.size(), 1u);
  EXPECT_EQ(log.m_lines[0].level, LogLevel::Error);
  EXPECT_EQ(log.m_lines[0].text, "no way in [gate]");
}
