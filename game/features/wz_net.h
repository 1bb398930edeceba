// Requests that a rule precedes: an operation checks what the client can know; what cannot be had, the player is told,
// and nothing is sent. All others are sent from where they are made, see net/send_request.h. The answers are handled in
// the `…_net.cpp` of each feature.
#pragma once
#include <cstdint>
#include <span>
#include <string>

namespace orvane {

struct TESK_YaBiao;
struct MingGeBagItem;

struct WZ_Net {
  // Travel: game/features/main_screens/travel.cpp
  static void Send_C_S_ReqFlyToMap(int32_t nMapID, bool bNewExploreMap);

  // Shops: game/features/shops/shop_net.cpp
  static void Send_C_S_Tesk_ShowNpcShopItem(int32_t ustNpcID);
  static void Send_C_S_Tesk_BuyNpcShopItem(int32_t ustIndex, int32_t ustID, int32_t ustNum);
  static void Send_C_S_Tesk_Shops_Buy(int32_t ustGoodsIdx, int32_t ustBuyGroup);
  static void Send_C_S_Tesk_Shops_MonthlyCardDayReceive(int32_t emMCard);
  // Orders a product of the recharge table, by the name that it has in orders. 2 is the second way of paying.
  static void SendMsg_C_S_ReqIAppPay(int32_t nPayEnum, const std::string& strSendString);
  // A reset is free when its time has come.
  static void Send_Msg_C_S_Req_Tesk_Lottery_Reset(bool bTimeEnd);
  static void Send_Msg_C_S_Req_Tesk_RandomShop_Reset(bool bTimeEnd);
  static void Send_Msg_C_S_Req_Tesk_WuShiShop_Reset(bool bTimeEnd);
  static void Send_Msg_C_S_Req_Tesk_WuShiShop_Buy(int32_t ustIndex, int32_t ustWuShiShopId, int32_t ustQuantity);
  static void Send_Msg_C_S_Req_Tesk_ShengWangShop_Reset(bool bTimeEnd);
  static void Send_Msg_C_S_Req_Tesk_ShengWangShopBy(int32_t ustIndex, int32_t ustShengWangShopId, int32_t ustQuantity);

  // Welfare: game/features/welfare/welfare_net.cpp
  static void Send_C_S_Tesk_XunBao_BaoXiang_Get(int32_t byBaoXiangIdx);

  // Items: game/features/items/item_use_net.cpp
  static void Send_C_S_Tesk_UseItem(int32_t ustItemID, int32_t ustCount, int64_t dwOnlyHeroID);

  // Manuals: game/features/manuals/manual_net.cpp
  static void Send_Msg_C_S_Req_Tesk_Convert_Miji(int32_t ustItemId, int32_t ustMijiId,
                                                 std::span<const uint16_t> arySelectedItemId);
  static void Send_Msg_C_S_Req_Tesk_Miji_OfferReward_Exchange(int32_t ustItemId,
                                                              std::span<const uint16_t> arySelectedItemId);
  static void Send_Msg_C_S_Req_Tesk_Miji_Recycle(std::span<const int64_t> lstItemOnlyID);

  // Skills: game/features/skills/skill_net.cpp
  static void Send_Msg_C_S_Req_Tesk_Skill_AutoBreachTime(std::span<const int64_t> lstHeroOnlyID);

  // Talents, heavenly books: game/features/talents/talent_net.cpp
  static void Send_Msg_C_S_Req_Tesk_Hero_TianFu_Reset(int64_t dwOnlyHeroID, std::span<const uint16_t> ustLockTianFuID);
  static void Send_Msg_C_S_Req_Tesk_Hero_TianFu_Change(int64_t dwOnlyHeroID, int32_t ustOldTFID, int32_t ustTargetTFID);
  static void Send_Msg_C_S_Req_TianShu_Reset(int64_t n64HeroOnlyID, bool bReset, int32_t byIndex);

  // Fate stones: game/features/stones/stone_net.cpp
  static void Send_Msg_C_S_Req_Tesk_MingGeUpLevel(int64_t n64HeroOnlyId, int32_t byPos,
                                                  std::span<const MingGeBagItem> curItem);

  // Babel tower and automatic play in it: game/features/tower/tower_net.cpp
  static void Send_Msg_C_S_AutoHangupData(bool bStart, int32_t nTLayer, std::span<const bool> bTask);

  // Escorts: game/features/escort/escort_net.cpp
  static void Send_Msg_C_S_Req_Tesk_YunBiao(bool bYaYun); // starts a run, or claims a finished one
  static void Send_Msg_C_S_Req_Tesk_ChongZhiBiaoChe();
  static void Send_Msg_C_S_Req_Tesk_QiangJie(const TESK_YaBiao& info);
  static void Send_Msg_C_S_Req_Tesk_ChongZhiQiangJieBiaoChe();

  // Arena, world boss, contested mines: game/features/arena/arena_net.cpp
  static void Send_Msg_C_S_Req_BiWuDaHui_Fight(int64_t n64CharacterID);

  // Divine weapons: game/features/weapons/weapon_net.cpp
  static void Send_Msg_C_S_ReqWeapon_Refined(int32_t byID, std::span<const uint8_t> byLockIndex);

  // Guide, battle and account: game/features/account/account_net.cpp
  static bool Send_C_S_Req_IDCardCheck(const std::string& strRealName, const std::string& strIDCard);
};

} // namespace orvane
