// The payment desk: orders, and receipts that outlive whatever happens to the client.
#include "game/account/purchase.h"
#include "game/features/shops/shop_net.h"
#include "game/tables/recharge_tables.h"
#include "net/messages/session_requests.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "platform/files.h"
#include "platform/services.h"
#include "tests/support/client_test.h"
#include "tests/support/log_capture.h"

#include <csignal>
#include <sys/ptrace.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace orvane;

namespace {

struct PurchaseTest : ClientTest {
  PurchaseTest() {
    m_socket.m_peer = nullptr;
    GameMain::GetInstance().SwitchGameState(eGameState::eGame);
  }
  static Purchase& Desk() { return Purchase::GetInstance(); }
};

} // namespace

TEST_F(PurchaseTest, ReceiptsStayUntilTheServerKnowsOfThem) {
  Desk().ProvideContent("4711Seperatorfirst\nreceipt");
  Desk().ProvideContent("390Seperatorsecond");
  Desk().ProvideContent("no receipt");
  EXPECT_THAT(SentTypes(), testing::Not(testing::Contains(MsgC_PM_PalorPay::Type))); // nobody is in the world yet
  Restart();
  Receipts receipts;
  receipts.Read();
  ASSERT_EQ(receipts.All().size(), 2u);
  EXPECT_EQ(receipts.All().begin()->first, "4711"); // the server hears of them in the order of the payments
  EXPECT_EQ(receipts.All().Find("4711")->m_strDetail, "firstreceipt");
  receipts.Remove("4711");
  receipts.Read();
  EXPECT_EQ(receipts.All().size(), 1u);
}

// A client that stores a receipt and is killed at the nth thing that it asks of the system. False when it was done
// before; none where processes may not watch each other.
static std::optional<bool> KillWhileStoring(int step) {
  const pid_t client = fork();
  if (client == 0) {
    if (ptrace(PTRACE_TRACEME, 0, nullptr, nullptr) != 0) _exit(2);
    raise(SIGSTOP);
    Receipts receipts;
    receipts.Read();
    _exit(receipts.Add("2", "second") ? 0 : 1);
  }
  int status = 0;
  for (int stops = 0; waitpid(client, &status, 0) == client && WIFSTOPPED(status); stops++) {
    if (stops > 2 * step) kill(client, SIGKILL);
    ptrace(PTRACE_SYSCALL, client, nullptr, nullptr);
  }
  if (WIFEXITED(status) && WEXITSTATUS(status) == 2) return std::nullopt;
  return WIFSIGNALED(status);
}

TEST_F(PurchaseTest, NoReceiptIsLostWhenTheClientIsKilledAtAnyMoment) {
  Receipts receipts;
  ASSERT_TRUE(receipts.Add("1", "first"));
  bool stored = false;
  for (int step = 0; !stored; step++) {
    const std::optional<bool> killed = KillWhileStoring(step);
    if (!killed) GTEST_SKIP() << "processes cannot be watched here";
    receipts.Read();
    ASSERT_TRUE(receipts.All().Contains("1")) << "killed at step " << step;
    stored = !*killed;
    ASSERT_TRUE(!stored || receipts.All().Contains("2"));
    ASSERT_LT(step, 500);
    receipts.Remove("2");
  }
}

TEST_F(PurchaseTest, ADamagedRecordCostsOnlyItself) {
  PersistentFolder().WriteDurable("Check.ini",
                                  "\xEF\xBB\xBFrubbish\nTransID1ServerID:xPlayerName:Detail:lost\n"
                                  "TransID2ServerID:3PlayerName:沈青Detail:kept\r\n"
                                  "TransID3ServerID:4Detail:no player\nTransID2ServerID:9PlayerName:Detail:again\n");
  Receipts receipts;
  receipts.Read();
  ASSERT_EQ(receipts.All().size(), 1u);
  EXPECT_EQ(receipts.All().Find("2")->m_strDetail, "kept");
  EXPECT_EQ(receipts.All().Find("2")->m_iServerID, 3);
}

TEST_F(PurchaseTest, AProductIsOrderedByItsNameInOrders) {
  LoadTable("Diamond", TableRow<CDiamondPair>({{"ID", "7"}, {"SendString", "gold_6"}}));
  m_socket.Connect("127.0.0.1", 1, 0);
  Frame();
  constexpr int32_t kOwn = PublisherSettings::kOwnPayment, kOther = 1;
  const struct {
    int32_t platform, way;
    const char *product, *orderPart, *platformText;
  } cases[] = {{kOwn, 2, "gold_6", "&PayType=1&", "tap"},
               {kOther, 2, "gold_6", "&PayType=0&", ""},
               {kOther, 1, "gold_6", "&PayType=1&", ""},
               {kOwn, 1, "gold_7", "", ""},
               {kOwn, 1, "", "", ""}};
  for (const auto& [platform, way, product, orderPart, platformText] : cases) {
    PublisherSettings::g_platform = platform;
    m_socket.m_sent.clear();
    WZ_Net::SendMsg_C_S_ReqIAppPay(way, product);
    Frame();
    const bool isSent = std::ranges::count(SentTypes(), int{MsgReqAliOrder::Type}) != 0;
    EXPECT_EQ(isSent, *orderPart != 0) << product;
    EXPECT_THAT(std::string(Sent<MsgReqAliOrder>().m_szOrderInfo), testing::HasSubstr(orderPart));
    EXPECT_EQ(Sent<MsgReqAliOrder>().m_szPlatform, platformText);
  }
  PublisherSettings::g_platform = kOwn;
}

TEST_F(PurchaseTest, AnOrderGoesToThePaymentThatTheServerNames) {
  struct Java : JavaLayer {
    std::vector<std::string> calls;
    Listener listener;
    std::string CallStatic(std::string_view, std::string_view method, const std::vector<Argument>& arguments) override {
      if (method == "SetListenerCB") return listener = arguments.at(0).listener, "";
      calls.push_back(std::string(method));
      for (const Argument& argument : arguments)
        if (!argument.text.empty()) calls.back() += " " + argument.text;
      return {};
    }
  };
  auto java = std::make_unique<Java>();
  Java& phone = *java;
  PhoneServices::GetInstance().m_java = std::move(java);
  CDiamondPair row;
  row.m_strSendString = "gold_6";
  m_socket.Connect("127.0.0.1", 1, 0);
  Frame();
  EXPECT_TRUE(Desk().StartPay(row, false));
  Frame();
  EXPECT_THAT(std::string(Sent<MsgReqAliOrder>().m_szOrderInfo), testing::HasSubstr("&ItemName=gold_6&Money=0.01&"));
  row.m_strSendString = std::string(1024, 'x');
  EXPECT_FALSE(Desk().StartPay(row, false));

  Desk().HearPublisher();
  ASSERT_TRUE(phone.listener);
  const LogCapture log;
  phone.listener("OnSyncCharge", {"card 4711", "1", "true"});
  EXPECT_TRUE(log.Has("OnSyncCharge"));
  EXPECT_FALSE(log.Has("4711"));

  Desk().RecvOrder("info", 0, "");
  Desk().RecvOrder("info", 0, "17");
  Desk().RecvOrder("info", 5, "18");
  EXPECT_THAT(phone.calls, testing::ElementsAre("StartAliPayWithOrder info", "StartWXPay info"));

  LoadTable("Diamond", TableRow<CDiamondPair>({{"ID", "7"}, {"Name", "purse"}, {"RMB", "￥6.5"}}));
  Msg_S_C_Ack_Tesk_Shops_Buy bought;
  bought.ustIdx = 7;
  Receive(bought);
  EXPECT_EQ(phone.calls.back(), "TTADS_Purchase iap purse 7 1 wx 6");
}
