// The payment desk: asks the server for an order, hands it to the publisher's payment, and keeps the receipts of a
// store until the server has confirmed them. It also starts the outside services, once the player has agreed to them.
#pragma once
#include "game/account/receipts.h"
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>
#include <string>

namespace orvane {

struct CDiamondPair;

// Of the build, not of the game: the first scene sets them.
struct PublisherSettings {
  static constexpr int32_t kOwnPayment = 3;
  static inline int32_t g_platform = kOwnPayment; // others have no payment of the publisher's
  static inline int32_t AdvtisePlatform = 0;      // others than 0 hear of no player and no purchase

  static bool ReportsAttribution() { return AdvtisePlatform == 0; }
};

class Purchase {
public:
  static Purchase& GetInstance() { return SingleInstance<Purchase>(); }

  // For a row of the recharge table, by the second way of paying if that is asked for.
  bool StartPay(const CDiamondPair& row, bool secondWay);
  void RecvOrder(const std::string& orderInfo, int32_t nPayType, const std::string& OrderID);
  // The server knows of the payment.
  void UpdateReceiptInfo(int64_t n64OrderID, int32_t nItemID, bool bSucceed, bool bRestoreProduct);
  void UpdateReceiptInfoHW(const std::string& strOrderID);

  // What the store tells: "transaction Seperator receipt".
  void ProvideContent(const std::string& s) { TakeReceipt(s, true); }
  void RestoreContent(const std::string& s) { TakeReceipt(s, false); }
  std::string RegionCode; // of the store's country

  void HearPublisher(); // whose payments and logins go to the log
  void ReadPurchaseInfo() { m_receipts.Read(); }
  void DoAllInitCallBack();              // starts the outside services, once
  void EnterWorld();                     // and sends all receipts again
  void ReportRole();                     // the account has its first character
  void ReportPurchase(int32_t product);  // a row of the recharge table
  void AtrData(const std::string& data); // which advertisement has brought the player

  std::function<void(const std::string& order, int32_t item)> m_AppPaySucceedCallBack = [](const std::string&,
                                                                                           int32_t) {};

private:
  void TakeReceipt(const std::string& text, bool isBuy);
  void SendReceiptVerifyMsg(const std::string& transaction, const std::string& receipt, int32_t server, bool isBuy);

  Receipts m_receipts;
  bool bInited = false;
};

} // namespace orvane
