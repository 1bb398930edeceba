// When windows are redrawn, and what happens once a second.
#include "game/slots/hero_slots.h"
#include "game/slots/screen_slots.h"
#include "game/ui/message_box.h"
#include "game/ui/window_ids/waiting.h"
#include "net/messages/item_requests.h"
#include "platform/files.h"
#include "tests/game/ui/window_fixture.h"

using namespace orvane;

namespace {

class UiUpdateTest : public WindowTest {
protected:
  UiUpdateTest() {
    HeroSlots::Get().save = [this] { return ++m_saved; };
    ScreenSlots::Get().checkGuide = [this] { m_guided++; };
  }
  UIUpdate& m_update = UIUpdate::Instance();
  int m_saved = 0, m_guided = 0;
};

} // namespace

TEST_F(UiUpdateTest, WishesWaitForTheWindowsAndAreServedOnce) {
  m_update.NowUpdateGuide();
  m_update.NowUpdateGuide(false);
  Frame();
  EXPECT_EQ(m_guided, 0);
  MakeWindows();
  m_update.NowUpdateGuide();
  Frame();
  Frame();
  EXPECT_EQ(m_guided, 1);
  ScreenSlots::Get().checkGuide = [&] { m_guided++, m_update.NowUpdateGuide(m_guided < 4); };
  m_update.NowUpdateGuide();
  for (int i = 0; i < 5; i++) Frame();
  EXPECT_EQ(m_guided, 4); // one a frame
}

TEST_F(UiUpdateTest, TheOverlayCoversLateAnswersOnly) {
  MakeWindows();
  const Logic* overlay = FindLogic(eUI_WaitServer);
  m_update.ShowWait(true);
  Frame(1);
  EXPECT_FALSE(overlay->IsShow()); // not in the game yet
  GameMain::GetInstance().SwitchGameState(eGameState::eGame);
  m_update.ShowWait(true);
  Frame(0.3);
  m_update.ShowWait(true);
  EXPECT_FALSE(overlay->IsShow());
  Frame(0.3);
  EXPECT_TRUE(overlay->IsShow());
  MsgChat().ProcessMsg(); // an answer like any other
  Frame();
  EXPECT_FALSE(overlay->IsShow());

  m_update.ShowWait(true);
  Frame(0.6);
  GameMain::GetInstance().SwitchGameState(eGameState::eLogin); // the connection is lost, and with it the answer
  Frame(0.6);
  EXPECT_FALSE(overlay->IsShow());
}

TEST_F(UiUpdateTest, AnUnwritableDiskIsToldUntilThePlayerHasAnswered) {
  MakeWindows();
  auto* box = MessageBoxLogic::GetInstance();
  const auto isTold = [&] { return box->IsShow() && box->GetUI()->Label_MessageInfo->Text().starts_with("存档写不进"); };
  const auto failToWrite = [] { EXPECT_FALSE(Folder("/dev/null").WriteDurable("save", "all that he has")); };
  Frame();
  EXPECT_FALSE(box->IsShow());
  ShowNotice("先看这个");
  failToWrite();
  Frame();
  EXPECT_FALSE(isTold());
  Click(box->GetUI()->Button_Confirm.GetObject());
  EXPECT_TRUE(isTold());
  box->SetVisible(false); // as the login does with all boxes
  Frame();
  EXPECT_TRUE(isTold());
  Frame(1);
  Click(box->GetUI()->Button_Confirm.GetObject());
  failToWrite();
  Frame();
  EXPECT_FALSE(box->IsShow());
}

TEST_F(UiUpdateTest, TheHeroIsSavedOnceAMinute) {
  Frame(59.999);
  m_update.CheckSave();
  EXPECT_EQ(m_saved, 0);
  Frame(0.001);
  m_update.CheckSave();
  m_update.CheckSave();
  EXPECT_EQ(m_saved, 1);
  m_update.ExitSave();
  EXPECT_EQ(m_saved, 2);
}
