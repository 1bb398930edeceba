// What the windows ask of the server, one operation each. An operation checks what the client can know; what cannot be
// had, the player is told, and nothing is sent. The answers are handled beside the requests, in the `…_net.cpp` of each
// feature.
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
  static void Send_C_S_Req_Tesk_JumpToShop_Buy(int32_t ustIndex, int32_t ustCount);
  static void Send_Msg_C_S_Req_Tesk_Rebates(int32_t ustRebatesID);
  static void Send_Msg_C_S_Req_Tesk_Discount(int32_t ustDiscountID);
  static void Send_Msg_C_S_Req_YueKa_Reward();
  // Orders a product of the recharge table, by the name that it has in orders. 2 is the second way of paying.
  static void SendMsg_C_S_ReqIAppPay(int32_t nPayEnum, const std::string& strSendString);
  // A reset is free when its time has come.
  static void Send_Msg_C_S_Req_Tesk_Lottery_Reset(bool bTimeEnd);
  static void Send_Msg_C_S_Req_Tesk_Lottery_Item(int32_t ustLotteryNum, bool bRepeat, bool bUseTicket);
  static void Send_Msg_C_S_Req_Tesk_RandomShop_Reset(bool bTimeEnd);
  static void Send_Msg_C_S_Req_Tesk_RandomShop_Buy(int32_t ustIndex, int32_t ustRandomShopId);
  static void Send_Msg_C_S_Req_Tesk_WuShiShop_Reset(bool bTimeEnd);
  static void Send_Msg_C_S_Req_Tesk_WuShiShop_Buy(int32_t ustIndex, int32_t ustWuShiShopId, int32_t ustQuantity);
  static void Send_Msg_C_S_Req_Tesk_ShengWangShop_Reset(bool bTimeEnd);
  static void Send_Msg_C_S_Req_Tesk_ShengWangShopBy(int32_t ustIndex, int32_t ustShengWangShopId, int32_t ustQuantity);

  // Welfare: game/features/welfare/welfare_net.cpp
  static void Send_C_S_Tesk_XunBao_Push(int32_t byGridIdx);
  static void Send_C_S_Tesk_XunBao_Refresh();
  static void Send_C_S_Tesk_XunBao_BaoXiang_Get(int32_t byBaoXiangIdx);
  static void Send_C_S_Tesk_XunBao_Get();
  static void Send_C_S_Tesk_ChengZhangJiJin_Claim(int32_t ustCZID);
  static void Send_C_S_Tesk_Monthly_Calendar_Get();
  static void Send_C_S_Tesk_Monthly_Calendar_Sign();
  static void Send_C_S_Tesk_Monthly_Calendar_ReSign();
  static void Send_C_S_Tesk_DailyTasks_Get();
  static void Send_C_S_Tesk_DailyTasks_Claim(int32_t ustDTID);
  static void Send_C_S_Tesk_DailyTasks_ClaimBaoXiang(int32_t ustBaoXiangIndex);
  static void Send_Msg_C_S_Req_FirstCharge_ClaimGift();
  static void Send_Msg_C_S_DyCreateGift(bool bShort);
  static void Send_Msg_C_S_DyGetReward(bool bShort);

  // Items: game/features/items/item_use_net.cpp
  static void Send_C_S_Tesk_UseItem(int32_t ustItemID, int32_t ustCount, int64_t dwOnlyHeroID);

  // Manuals, talents, fate stones, heavenly book: game/features/skills/skill_net.cpp
  static void Send_Msg_C_S_Req_Tesk_Convert_Miji(int32_t ustItemId, int32_t ustMijiId,
                                                 std::span<const uint16_t> arySelectedItemId);
  static void Send_Msg_C_S_Req_Tesk_Hero_MijiUpgrade(int64_t dwHeroOnlyID, int32_t ustMijiID);
  static void Send_Msg_C_S_Req_Tesk_Hero_TianFu_Reset(int64_t dwOnlyHeroID, std::span<const uint16_t> ustLockTianFuID);
  static void Send_Msg_C_S_Req_Tesk_Hero_TianFu_Change(int64_t dwOnlyHeroID, int32_t ustOldTFID, int32_t ustTargetTFID);
  static void Send_Msg_C_S_Req_Tesk_OfferReward_Reset(bool bTimeEnd);
  static void Send_Msg_C_S_Req_Tesk_Miji_OfferReward_Exchange(int32_t ustItemId,
                                                              std::span<const uint16_t> arySelectedItemId);
  static void Send_Msg_C_S_Req_Tesk_Miji_Recycle(std::span<const int64_t> lstItemOnlyID);
  static void Send_Msg_C_S_Req_Tesk_Skill_AutoBreachTime(std::span<const int64_t> lstHeroOnlyID);
  static void SendMingGeRandom(bool bItem, bool bMulti);
  static void Send_Msg_C_S_Req_Tesk_MingGeEquip(int64_t n64HeroOnlyId, int32_t byPos, int32_t ustMingGeID, bool bTiHuan,
                                                bool bXiexia);
  static void Send_Msg_C_S_Req_Tesk_MingGeUpLevel(int64_t n64HeroOnlyId, int32_t byPos,
                                                  std::span<const MingGeBagItem> curItem);
  static void Send_Msg_C_S_Req_TianShu_UpLevel(int64_t n64HeroOnlyID);
  static void Send_Msg_C_S_Req_TianShu_Reset(int64_t n64HeroOnlyID, bool bReset, int32_t byIndex);
  static void Send_Msg_C_S_Req_TianShu_ChangeName(int64_t n64HeroOnlyID, const std::string& strName);

  // Babel tower and automatic play in it: game/features/tower/tower_net.cpp
  static void Send_C_S_Req_Tesk_BabelPackData();
  static void Send_C_S_Req_Tesk_Entry_BabelTower(int32_t ustIndex);
  static void Send_C_S_Req_Tesk_NextFloor_BabelTower();
  static void Send_C_S_Req_Tesk_Escape_BabelTower();
  static void Send_C_S_Req_Tesk_Retain_Reward_BabelTower(int32_t ucRetainType);
  static void Send_C_S_Req_Tesk_Take_Reward_BabelTower();
  static void Send_C_S_Req_Tesk_Quit_BabelTower();
  static void Send_C_S_Req_Tesk_Buy_ExitItem_BabelTower();
  static void Send_Msg_C_S_AutoHangupData(bool bStart, int32_t nTLayer, std::span<const bool> bTask);

  // Escorts: game/features/escort/escort_net.cpp
  static void Send_Msg_C_S_Req_Tesk_YunBiao(bool bYaYun); // starts a run, or claims a finished one
  static void Send_Msg_C_S_Req_Tesk_ChongZhiBiaoChe();
  static void Send_Msg_C_S_Req_Tesk_QiangJie(const TESK_YaBiao& info);
  static void Send_Msg_C_S_Req_Tesk_ChongZhiQiangJieBiaoChe();
  static void SendHighQualityPlayerName();
  static void SendBiaoCheBeiJieLog();

  // Arena, world boss, contested mines: game/features/arena/arena_net.cpp
  static void Send_Msg_C_S_Req_BiWuZhiLu();
  static void Send_Msg_C_S_Req_BiWuDaHui_SignUp();
  static void Send_Msg_C_S_Req_BiWuDaHui_Fight(int64_t n64CharacterID);
  static void Send_Msg_C_S_Req_BiWuDaHui_Log();
  static void Send_Msg_C_S_Req_BiWuDaHui_Reward();
  static void Send_Msg_C_S_Req_BiWuDaHui_Refresh();
  static void Send_Msg_C_S_Req_BiWuDaHui_Top();
  static void Send_Msg_C_S_Req_ChallengeBoss(int32_t byIndex);
  static void Send_Msg_C_S_Req_ContendMines(int32_t nID, int32_t byType, int64_t n64CharacterID);

  // Divine weapons: game/features/weapons/weapon_net.cpp
  static void Send_Msg_C_S_Req_WeaponTemplate(int32_t emType, int32_t byID, int32_t byTargetID);
  static void Send_Msg_C_S_ReqWeapon_Refined(int32_t byID, std::span<const uint8_t> byLockIndex);
  static void Send_Msg_C_S_Req_Weapon_Forge(int32_t byType, int32_t byCount);

  // Guide, battle and account: game/features/account/account_net.cpp
  static void Send_Msg_C_S_Req_DoneGuild(int32_t nGuildIndex, int32_t nGuildState); // -1: the guide is finished
  static void Send_Msg_C_S_Req_Tesk_Event_Monitor_Guide(int32_t stSysVar, int32_t stSysVal);
  static void Send_C_S_Tesk_LotteryQieCuoItem(int32_t nNpcQieCuoId);
  static bool Send_C_S_Req_IDCardCheck(const std::string& strRealName, const std::string& strIDCard);
  static bool Send_C_S_Req_DeleteAccount(const std::string& szConfirmDelKey);
};

} // namespace orvane
