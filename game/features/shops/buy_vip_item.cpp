// Reports the purchase, covers the screen until it is paid, and places the order.
#include "game/features/shops/buy_vip_item.h"

#include "game/account/login_logic.h"
#include "game/core/data_analyst.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/shops/shop_net.h"
#include "game/tables/recharge_tables.h"
#include "game/tables/text_ids/shops.h"
#include "game/ui/common/waiting_reche.h"
#include "game/ui/ui_common.h"
#include "platform/device.h"

namespace orvane {

static void ReportPurchaseBegun(const std::string& product) {
  constexpr int32_t kNoValue = -10000;
  DataAnalyst& reports = DataAnalyst::GetInstance();
  reports.GAOnGameEventAttribute(DataAnalyst::e_ClickedPay, {{"ItemID", product}});
  std::map<std::string, std::string> order = {{"item", product}};
  if (const CHero* hero = GameHeroMgr::GetInstance().GetMainHero()) order["level"] = std::to_string(hero->GetLevel());
  if (const LoginLogic* login = LoginLogic::GetInstance()) order["useID"] = login->GetAccountID();
  reports.GAOnGameEventAttributeValue(DataAnalyst::e_PrePurchase, order, kNoValue);
}

static bool CanPay() {
  constexpr int32_t kPhone = 11, kEditor = 7;
  const int32_t device = Device::GetInstance().m_platform;
  return device == kPhone || device == kEditor;
}

void BuyVIPItem(const CDiamondPair* product) {
  if (!product || product->m_strSendString.empty()) return;
  ReportPurchaseBegun(product->m_strSendString);
  if (auto* cover = WaitingRecheLogic::GetInstance())
    cover->ShowWaitInfo(true, UICommon::GetString(eEnumType_WaitOpenDiamond));
  if (CanPay()) WZ_Net::SendMsg_C_S_ReqIAppPay(0, product->m_strSendString);
}

} // namespace orvane
