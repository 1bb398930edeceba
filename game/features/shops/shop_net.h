// What the shops ask of the server.
#pragma once
#include <cstdint>
#include <string>

namespace orvane::WZ_Net {

void Send_C_S_Tesk_ShowNpcShopItem(int32_t ustNpcID);
void Send_C_S_Tesk_BuyNpcShopItem(int32_t ustIndex, int32_t ustID, int32_t ustNum);
void Send_C_S_Tesk_Shops_Buy(int32_t ustGoodsIdx, int32_t ustBuyGroup);
void Send_C_S_Tesk_Shops_MonthlyCardDayReceive(int32_t emMCard);
// Orders a product of the recharge table, by the name that it has in orders. 2 is the second way of paying.
void SendMsg_C_S_ReqIAppPay(int32_t nPayEnum, const std::string& strSendString);
// A reset is free when its time has come.
void Send_Msg_C_S_Req_Tesk_Lottery_Reset(bool bTimeEnd);
void Send_Msg_C_S_Req_Tesk_RandomShop_Reset(bool bTimeEnd);
void Send_Msg_C_S_Req_Tesk_WuShiShop_Reset(bool bTimeEnd);
void Send_Msg_C_S_Req_Tesk_WuShiShop_Buy(int32_t ustIndex, int32_t ustWuShiShopId, int32_t ustQuantity);
void Send_Msg_C_S_Req_Tesk_ShengWangShop_Reset(bool bTimeEnd);
void Send_Msg_C_S_Req_Tesk_ShengWangShopBy(int32_t ustIndex, int32_t ustShengWangShopId, int32_t ustQuantity);

} // namespace orvane::WZ_Net
