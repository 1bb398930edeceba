// The post as the player uses it, answered by the sample server.
#include "game/features/home/mail/letter_window.h"
#include "game/features/home/mail/mail_net.h"
#include "game/features/home/mail/mail_window.h"
#include "game/features/items/item_bag.h"
#include "game/ui/window_ids/tabs.h"
#include "net/messages/item_requests.h"
#include "net/messages/mail_and_activities.h"
#include "tests/support/content_play_test.h"
#include "tests/support/server_clock.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_mail.h"

using namespace orvane;

namespace {

constexpr eAllUIs kPost = eUI_WZ_Home_Mail;
constexpr int32_t kAnyMail = 8;

struct MailTest : ContentPlayTest {
  static std::vector<Entry_MailItemInfoCtrl*> Rows() {
    std::vector<Entry_MailItemInfoCtrl*> shown;
    for (auto* row : Find(kPost, "Grid_MailList")->GetComponentsBelow<Entry_MailItemInfoCtrl>())
      if (row->Object().ActiveSelf()) shown.push_back(row);
    return shown;
  }
  void Press(SceneObject* button) {
    ASSERT_TRUE(button->ActiveInHierarchy());
    Frame();
    WindowTest::Click(button);
    Frames(0.2);
  }
  void Open(int32_t type = kAnyMail) {
    FindLogic(kPost)->Open(type);
    Frames(0.2);
  }
  std::vector<int64_t> Taken() const { // asked for, in their order
    std::vector<int64_t> ids;
    for (const auto& sent : m_socket.m_sent) {
      Msg_C_S_MailReqUpdateMail request;
      if (FrameType(sent.frame) == request.Type && !ReadRequest(sent.frame, request) &&
          request.sOperatorType == eMail_Update_GetAnnex)
        ids.push_back(request.nMailID);
    }
    return ids;
  }
  // Mails of a server that answers nothing by itself.
  void Tell(const SMailData& mail, int32_t result = eMailMsg_Success) {
    Msg_S_C_MailAckUpdateMail reply;
    reply.sMailData = mail;
    reply._Results = result;
    Receive(reply);
    Frame();
  }
  static SMailData Mail(int64_t id, int16_t type, bool isRead, bool hasItems = false) {
    SMailData mail;
    mail.n64MailID = id;
    mail.sMailType = type;
    mail.szMailContent = std::to_string(id);
    mail.bIsRead = isRead;
    mail.stAnnexItemCount = hasItems;
    return mail;
  }
  static std::string Shown() {
    std::string texts;
    for (const auto* row : Rows()) texts += row->Label_MailName->Text() + " ";
    return texts;
  }
};

} // namespace

TEST_F(MailTest, TheListIsAskedForOnceAndOpensWhereNewMailIs) {
  EXPECT_TRUE(FindLogic(kPost)->HasAlert(kAnyMail)); // told at the entry
  Open();
  EXPECT_TRUE(Find(kPost, "Toggle_NoticeMail")->GetComponent<Toggle>()->Value());
  EXPECT_EQ(Rows().size(), 4u);
  Open();
  EXPECT_EQ(std::ranges::count(SentTypes(), Msg_C_S_MailReqMailList::Type), 1);

  m_socket.EnterWorld(); // after a lost connection, with the window open
  Frames(0.2);
  EXPECT_EQ(std::ranges::count(SentTypes(), Msg_C_S_MailReqMailList::Type), 2);
  EXPECT_EQ(Rows().size(), 4u);
}

TEST_F(MailTest, UnreadMailComesFirst) {
  m_socket.m_peer = {};
  MailMgr::Instance() = {};
  int64_t id = 1;
  for (const bool isRead : {true, false, true, false}) Tell(Mail(id++, eMialType_SystemMail, isRead), eMailMsg_Init);
  Open(eMialType_SystemMail);
  EXPECT_EQ(Shown(), "");
  EXPECT_TRUE(IsSeen(kPost, "Label_NoMailWarm"));
  Tell({}, eMailMsg_InitEnd);
  EXPECT_EQ(Shown(), "2 4 1 3 ");
  EXPECT_EQ(MailMgr::Instance().New_SysMailCnt, 2);
  Tell(Mail(2, eMialType_SystemMail, true, true)); // read, but not emptied
  EXPECT_EQ(MailMgr::Instance().New_SysMailCnt, 2);
  Tell(Mail(2, eMialType_SystemMail, true), eMailMsg_DeleteMailFail);
  EXPECT_EQ(Shown(), "4 1 3 ");
}

TEST_F(MailTest, TheTimeThatAMailHasLeftRunsWhileThePlayerStays) {
  SetServerClock(0);
  Open(eMialType_SystemMail); // the first one came three hours ago
  EXPECT_THAT(Rows()[0]->Label_MailRemainTime->Text(), testing::StartsWith("6天"));
  MovedServerClock clock;
  clock.Move(6 * kDay);
  SetServerClock(0);
  Open(eMialType_SystemMail);
  EXPECT_THAT(Rows()[0]->Label_MailRemainTime->Text(), testing::AnyOf("20小时", "21小时"));
}

TEST_F(MailTest, ALetterIsReadAndBurned) {
  Open();
  const int64_t id = Rows()[0]->MailID;
  Press(Rows()[0]->Button_read.GetObject());
  EXPECT_EQ(Text(eUI_WZ_Home_MailDetail, "Label_MailTitle"), "柳如烟");
  EXPECT_THAT(Text(eUI_WZ_Home_MailDetail, "Label_MailContent"), testing::HasSubstr("断剑"));
  EXPECT_NE(Rows()[0]->MailID, id); // it stands among the read ones now
  Click(eUI_WZ_Home_MailDetail, "Button_Delete");
  Frames(0.2);
  EXPECT_FALSE(FindLogic(eUI_WZ_Home_MailDetail)->IsShow());
  EXPECT_EQ(MailMgr::Instance().GetMail(id), nullptr);
  EXPECT_EQ(Rows().size(), 3u);
}

TEST_F(MailTest, AMailAboutATaskLeadsToTheTasks) {
  Open(eMailType_NoticeMail);
  const auto rows = Rows();
  const auto row =
      std::ranges::find_if(rows, [](const auto* mail) { return mail->Button_goGet->Object().ActiveSelf(); });
  ASSERT_NE(row, rows.end());
  const int64_t id = (*row)->MailID;
  Press((*row)->Button_goGet.GetObject());
  EXPECT_TRUE(MailMgr::Instance().GetMail(id)->bIsRead);
  EXPECT_FALSE(FindLogic(kPost)->IsShow());
  EXPECT_TRUE(FindLogic(eUI_WZ_GameMain_Task)->IsShow());
}

TEST_F(MailTest, EverythingOfATabIsTakenAtOnce) {
  Open(eMialType_SystemMail);
  const int64_t pills = CItemBag2::GetInstance().GetItemCount(5711);
  const uint32_t money = m_socket.Player().character.baseinfo.liveinfo.dwMoney;
  std::vector<int64_t> ids;
  for (const auto* row : Rows()) ids.push_back(row->MailID);
  Press(Find(kPost, "Button_GetAll"));
  EXPECT_EQ(Taken(), ids);
  EXPECT_EQ(CItemBag2::GetInstance().GetItemCount(5711), pills + 3);
  EXPECT_EQ(m_socket.Player().character.baseinfo.liveinfo.dwMoney, money + 5000);
  EXPECT_EQ(MailMgr::Instance().New_SysMailCnt, 0);
  EXPECT_TRUE(Rows()[0]->Sprite_Read->ActiveSelf());
  Frame();
  for (int i = 0; i < 2; i++) { // the second press hits the next mail
    WindowTest::Click(Rows()[0]->Button_delete.GetObject());
    Frames(0.1);
    EXPECT_EQ(Rows().size(), 2u);
  }
  Frames(0.5);
  Press(Rows()[0]->Button_delete.GetObject());
  EXPECT_EQ(Rows().size(), 1u);
}

TEST_F(MailTest, AFullBagLeavesNoMoneyBehind) {
  for (SCharItem& slot : m_socket.Player().Part<SampleBag>().slots)
    if (slot.IsNull()) slot = SampleBag::Make(7701);
  Open(eMialType_SystemMail);
  const uint32_t money = m_socket.Player().character.baseinfo.liveinfo.dwMoney;
  Press(Find(kPost, "Button_GetAll"));
  EXPECT_EQ(Taken().size(), 3u);
  EXPECT_EQ(m_socket.Player().character.baseinfo.liveinfo.dwMoney, money + 5000);
  EXPECT_EQ(MailMgr::Instance().New_SysMailCnt, 2);
  SendMail(m_socket.Player(), "", "更多", {});
  Frames(0.2);
  EXPECT_EQ(Rows().size(), 4u); // other answers show at once
  EXPECT_EQ(Taken().size(), 3u);
}

TEST_F(MailTest, ABatchAsksForEachMailOnceAndStaysOnItsTab) {
  Open(eMialType_SystemMail);
  m_socket.m_peer = {};
  Press(Find(kPost, "Button_GetAll"));
  ASSERT_EQ(Taken().size(), 1u);
  Open(eMailType_NoticeMail);
  const SMailData first = *MailMgr::Instance().GetMail(Taken()[0]);
  Tell(first); // as if nothing had been taken
  ASSERT_EQ(Taken().size(), 2u);
  EXPECT_EQ(MailMgr::Instance().GetMail(Taken()[1])->sMailType, eMialType_SystemMail);
  EXPECT_NE(Taken()[1], Taken()[0]);
  Tell(first); // of another mail than the one that is awaited
  EXPECT_EQ(Taken().size(), 2u);
}

TEST_F(MailTest, HoursLeftAreCountedInDaysFromTheFirstOn) {
  EXPECT_EQ(RemainingHoursText(30), "1天6小时");
  EXPECT_EQ(RemainingHoursText(23), "23小时");
  EXPECT_EQ(RemainingHoursText(-1), "0小时");
}
