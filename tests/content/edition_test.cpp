// The other edition: the same windows in gold on a dark sheet.
#include "engine/resources/resource_manager_factory.h"
#include "game/core/game_main.h"
#include "game/features/developer/chat_command.h"
#include "platform/texture.h"
#include "platform/ui/window_look.h"
#include "tests/support/log_capture.h"
#include "tests/support/places.h"
#include "tests/support/sample_network.h"
#include "tests/support/temp_folders.h"
#include "tests/support/whole_client.h"
#include "tools/sample_server/sample_edition.h"

#include <gtest/gtest.h>

#include <optional>
#include <set>

using namespace orvane;

namespace {

struct EditionTest : testing::Test {
  void Start() {
    m_client.reset();
    m_client.emplace(1, InBuild("content")); // the port is any
    ASSERT_TRUE(m_client->Play()) << m_client->Missing();
  }
  void SayAndWait() {
    EXPECT_TRUE(ChatCommand::CheckCommand("#edition"));
    for (int i = 0; i < 120; i++) m_client->Frame();
  }
  static bool IsDark() { return WindowLook::GetInstance().m_dark; }
  // What is drawn now: the pictures, without their folders.
  static std::set<std::string> Pictures() {
    DrawList list;
    UiRoot::GetInstance().Draw(list);
    std::set<std::string> names;
    for (const DrawCommand& command : list)
      if (command.kind == DrawCommand::Sprite) names.insert(command.name.substr(command.name.rfind('/') + 1));
    return names;
  }

  const TempFolders m_folders;
  const LogCapture m_log;
  SampleNetwork m_network;
  std::optional<Client> m_client;
};

float BrightnessOf(Color color) { return 0.3f * color.r + 0.59f * color.g + 0.11f * color.b; }

} // namespace

TEST_F(EditionTest, ItIsSwitchedToAndFroAndKeptAtTheNextStart) {
  Start();
  const std::set<std::string> before = Pictures();
  EXPECT_FALSE(IsDark());
  EXPECT_TRUE(before.contains("ink") && !before.contains("gold_ink"));
  SayAndWait();
  EXPECT_TRUE(IsDark());
  EXPECT_TRUE(Pictures().contains("gold_ink") && !Pictures().contains("ink"));
  SayAndWait();
  EXPECT_FALSE(IsDark());
  EXPECT_EQ(Pictures(), before);
  ResourceManagerFactory::DestroyAllUnloadedResourceAndGC(); // as on the way to another map
  EXPECT_FALSE(FindTexture("ui_gold/gold_ink")) << "nobody needs it any more";

  SayAndWait();
  Start();
  EXPECT_TRUE(IsDark());
  EXPECT_TRUE(m_network.Faults().empty());
}

TEST_F(EditionTest, ItComesWithTheAccount) {
  m_client.emplace(1, InBuild("content"));
  while (m_client->Playing() && GameMain::GetInstance().GetGameState() != eGameState::eLogin) m_client->Frame();
  EXPECT_FALSE(IsDark());
  m_network.Player().Part<SampleEdition>().workType = 0;
  EXPECT_TRUE(m_client->Play()) << m_client->Missing();
  for (int i = 0; i < 120; i++) m_client->Frame();
  EXPECT_TRUE(IsDark());
}

// Whatever the layouts and the code put on paper or on ink can be read on the dark sheet.
TEST(WindowLookTest, LettersAreBrightAndWhatTheyLieOnIsDark) {
  WindowLook look;
  look.m_dark = true;
  constexpr uint32_t kColors[] = {0x3A302A, 0x6B5440, 0x857866, 0x9A5A14, 0x3A7450, 0xF9F3E6, 0xCDBFA6,
                                  0xE3B66A, 0xB23A2B, 0x2F62A0, 0x7A489E, 0x43418F, 0x6F675B, 0x1F7378,
                                  0xF4ECDB, 0xFBF6E9, 0x2B2624, 0x4A413B, 0xDFB366, 0xE6D9BF, 0x94897A};
  for (const uint32_t rgb : kColors) {
    const auto part = [=](int shift) { return static_cast<float>(rgb >> shift & 0xFF) / 255; };
    const Color color{part(16), part(8), part(0), 0.5f};
    EXPECT_GT(BrightnessOf(look.Letters(color)), 0.54f) << std::hex << rgb;
    EXPECT_LT(BrightnessOf(look.Surface(color)), 0.38f) << std::hex << rgb;
    EXPECT_EQ(look.Letters(color).a, 0.5f);
  }
  look.m_dark = false;
  EXPECT_EQ(look.Letters({0, 0, 0, 1}), (Color{0, 0, 0, 1}));
}
