// As PlayTest, but the server begins with all of the game's content: its heroes have their talents, its people what
// they offer.
#pragma once
#include "game/data/system_common.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"

namespace orvane {

class ContentPlayTest : public ClientTest {
protected:
  ContentPlayTest() : ClientTest(AsPlayersSee) {
    const Folder config(InBuild("loose_content/config"));
    LoadContentTables();
    CItemDetail::GetTheItemDetail().Load(*config.Read("ini/item.pak"));
    SystemCommon::Instance().LoadXML(*config.Read("config/SystemCommon.xml"));
    GameMain::GetInstance().SwitchGameState(eGameState::eGame);
    m_socket.EnterWorld();
    Frame();
  }
  ~ContentPlayTest() override { EXPECT_THAT(m_socket.Faults(), testing::IsEmpty()); }

  static SceneObject* Find(eAllUIs window, std::string_view widget) {
    return FindLogic(window)->GetRootObj()->FindBelow(widget);
  }
  static std::string Text(eAllUIs window, std::string_view label) {
    return Find(window, label)->GetComponent<Label>()->Text();
  }
  static bool IsSeen(eAllUIs window, std::string_view widget) { return Find(window, widget)->ActiveInHierarchy(); }
};

} // namespace orvane
