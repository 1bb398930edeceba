// Orders, payments and receipts. None of their texts are logged.
#include "game/account/purchase.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "game/account/account_session.h"
#include "game/account/account_slots.h"
#include "game/account/login_logic.h"
#include "game/core/logic_common.h"
#include "game/slots/hero_view.h"
#include "game/slots/screen_slots.h"
#include "game/tables/recharge_tables.h"
#include "game/ui/ui_update.h"
#include "net/messages/server_control.h"
#include "net/messages/session_requests.h"
#include "net/messages/time_and_old_shops.h"
#include "net/messages/world_requests.h"
#include "net/on_message.h"
#include "net/send_request.h"
#include "platform/device.h"
#include "platform/log.h"
#include "platform/services.h"

#include <utility>

namespace orvane {

using Java = JavaLayer::Argument;

static void CallPublisher(std::string_view method, const std::vector<Java>& arguments) {
  PhoneServices::GetInstance().m_java->CallStatic("com.yq.yqsdk.YqSDK", method, arguments);
}

static std::string AccountName() {
  const LoginLogic* login = LoginLogic::GetInstance();
  return login ? login->GetAccountID() : "";
}

// --- Orders ---

bool Purchase::StartPay(const CDiamondPair& row, bool secondWay) {
  const bool own = PublisherSettings::g_platform == PublisherSettings::kOwnPayment;
  const LogicCommon& client = LogicCommon::Instance();
  // The server knows the price; the amount here is the same for all.
  const std::string order = FormatText(
      "APPId={0}&UserID={1}&UItemID=0&ItemName={2}&Money=0.01&Subject={3}&PayType={4}&CustomData={5}&ForSDK=0",
      {client.GetIDFA(), AccountName(), row.m_strSendString, row.m_strNameES, secondWay && !own ? 0 : 1,
       client.GetBundleID()});
  constexpr size_t kLongest = 1024;
  if (order.size() > kLongest) {
    DebugCustom::LogError("An order is too long");
    return false;
  }
  return SendRequest<MsgReqAliOrder>([&](MsgReqAliOrder& msg) {
    msg.m_szOrderInfo = order;
    msg.m_szPlatform = own ? "tap" : "";
  });
}

void Purchase::RecvOrder(const std::string& orderInfo, int32_t nPayType, const std::string& OrderID) {
  if (OrderID.empty() || PublisherSettings::g_platform != PublisherSettings::kOwnPayment) return;
  CallPublisher(nPayType ? "StartWXPay" : "StartAliPayWithOrder", {{Java::Text, orderInfo}, {Java::Activity}});
}

void Purchase::UpdateReceiptInfo(int64_t n64OrderID, int32_t nItemID, bool bSucceed, bool bRestoreProduct) {
  SendRequest<Msg_P_C_OrderEnd>([&](Msg_P_C_OrderEnd& msg) { msg.m_n64OrderID = n64OrderID; });
  const std::string order = std::to_string(n64OrderID);
  if (bSucceed && !bRestoreProduct) m_AppPaySucceedCallBack(order, nItemID);
  m_receipts.Remove(order);
}

void Purchase::UpdateReceiptInfoHW(const std::string& strOrderID) {
  SendRequest<Msg_C_P_HWOrderEnd>([&](Msg_C_P_HWOrderEnd& msg) { msg.m_szHWOrderID = strOrderID; });
  m_receipts.Remove(strOrderID);
}

// --- Receipts ---

void Purchase::TakeReceipt(const std::string& text, bool isBuy) {
  constexpr std::string_view kBetween = "Seperator";
  const size_t end = text.find(kBetween);
  if (end == text.npos)
    return DebugCustom::LogError("A receipt of " + std::to_string(text.size()) + " bytes cannot be read");
  const std::string transaction = text.substr(0, end), receipt = text.substr(end + kBetween.size());
  m_receipts.Add(transaction, receipt);
  SendReceiptVerifyMsg(transaction, receipt, 0, isBuy);
}

void Purchase::SendReceiptVerifyMsg(const std::string& transaction, const std::string& receipt, int32_t server,
                                    bool isBuy) {
  if (!HeroView::Get()) return; // it is sent when he enters the world
  const auto order = ParseNumber<int64_t>(transaction);
  if (!order) return DebugCustom::LogError(" Error OrderID " + transaction);
  SendRequest<MsgC_PM_PalorPay>([&](MsgC_PM_PalorPay& msg) {
    msg.m_sMsgHead.m_nServerID = server;
    msg.m_szPalorPay = receipt;
    msg.m_dwAccountID = AccountSession::GetInstance().AccountID;
    msg.m_szOnlyID = AccountName();
    msg.m_szOriginalTransactionID = transaction;
    msg.m_n64Order = *order;
    msg.m_bBuy = isBuy;
  });
}

void Purchase::EnterWorld() {
  DoAllInitCallBack();
  for (const auto& [transaction, info] : m_receipts.All())
    SendReceiptVerifyMsg(transaction, info.m_strDetail, info.m_iServerID, true);
}

// --- Outside services ---

// Perhaps on another thread, so it touches nothing of the game. An order is complete only when the server says so.
static void OnPublisherCall(std::string_view method, const std::vector<std::string>& arguments) {
  const bool isCharge = method == "OnSyncCharge"; // whose texts are nobody's business
  WriteLog(LogLevel::Info, "The publisher calls " + std::string(method) +
                               (isCharge || arguments.empty() ? "" : " " + arguments.back()));
}

void Purchase::HearPublisher() { CallPublisher("SetListenerCB", {{Java::Callback, "", OnPublisherCall}}); }

void Purchase::DoAllInitCallBack() {
  if (std::exchange(bInited, true)) return;
  PhoneServices& phone = PhoneServices::GetInstance();
  if (PublisherSettings::ReportsAttribution())
    CallPublisher("TTADS_Init", {{Java::Activity}, {Java::Context}, {Java::Text, "0"}});
  phone.m_crashReports->Start();
  AccountSlots::Get().startStore();
  LogicCommon::Instance().m_strIDFA = Device::GetInstance().UniqueId();
}

void Purchase::ReportRole() {
  if (PublisherSettings::ReportsAttribution()) CallPublisher("TTADS_Register", {{Java::Activity}, {Java::Text, "wx"}});
}

void Purchase::ReportPurchase(int32_t product) {
  const CDiamondPair* row = CDiamondTable::GetDiamondPair(product);
  if (!row || !PublisherSettings::ReportsAttribution()) return;
  std::vector<Java> arguments = {{Java::Activity}};
  for (const std::string& text : {std::string("iap"), row->m_strName, std::to_string(row->m_nID), std::string("1"),
                                  std::string("wx"), std::to_string(static_cast<int32_t>(row->RMB()))})
    arguments.push_back({Java::Text, text});
  CallPublisher("TTADS_Purchase", arguments);
}

void Purchase::AtrData(const std::string& data) {
  SendRequest<Msg_C_S_Send_AdsDataInfo>([&](Msg_C_S_Send_AdsDataInfo& msg) {
    msg.szGameName = LogicCommon::Instance().GetBundleID();
    msg.szInfo = data;
  });
}

void InstallPurchaseReplies() {
  const auto desk = []() -> Purchase& { return Purchase::GetInstance(); };
  OnMessage<Msg_P_C_Order>([=](const Msg_P_C_Order& msg) {
    desk().UpdateReceiptInfo(msg.m_n64OrderID, msg.m_nItemID, msg.m_bSuee, msg.m_bBuy);
    UIUpdate::Instance().NeedUpdateUI();
  });
  OnMessage<Msg_P_C_HWOrder>([=](const Msg_P_C_HWOrder& msg) {
    desk().UpdateReceiptInfoHW(msg.m_szOrderID);
    UIUpdate::Instance().NeedUpdateUI();
  });
  ScreenSlots::Get().readPurchaseInfo = [=] { desk().ReadPurchaseInfo(); };
  AccountSlots& account = AccountSlots::Get();
  account.doAllInitCallBack = [=] { desk().DoAllInitCallBack(); };
  account.regionCode = [=] { return desk().RegionCode; };
  account.receiveOrder = [=](const std::string& info, int32_t payType, const std::string& orderId) {
    desk().RecvOrder(info, payType, orderId);
  };
  account.roleCreated = [=] { desk().ReportRole(); };
}

} // namespace orvane
