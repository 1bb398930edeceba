// Point shops, manuals, battles, escorts, fate stones and the heavenly book.
#pragma once
#include "net/message.h"
#include "net/records/battle.h"
#include "net/records/escort.h"
#include "net/records/hero.h"
#include "net/records/item.h"
#include "net/records/shops.h"

namespace orvane {

// Items and point shops.

struct Msg_S_C_Send_AdsDataInfo : Msg<Msg_S_C_Send_AdsDataInfo, 2990, To::WZ_Net> {};

// Entry i of both arrays describes one kind of item. The arrays travel at their full length of 50,
// however few kinds were deleted, so the count tells where the meaningful entries end.
struct Msg_S_C_Ack_Batch_Del_Items : Msg<Msg_S_C_Ack_Batch_Del_Items, 2991, To::WZ_Net> {
  uint16_t ustDelItemsTypeCount_Success = 0;
  Array<int64_t, 50> n64ItemOnlyIDs_Success;
  Array<uint16_t, 50> ustItemCounts_Success; // of the item at the same place
  WIRE(ustDelItemsTypeCount_Success, n64ItemOnlyIDs_Success, ustItemCounts_Success)
};

struct Msg_S_C_Ack_Tesk_WuShiShop_Reset : Msg<Msg_S_C_Ack_Tesk_WuShiShop_Reset, 2992, To::WZ_Net> {
  enum emResult { e_Succeed, e_Faid, e_LogNotFound, e_Colddown, e_SilverNotEnough, e_Other };
  // Starts as e_Faid, so a reply that was never filled in does not pass for e_Succeed, which is 0.
  uint16_t ustResult = 1;
  SWuShiShopLog stLog;
  WIRE(ustResult, stLog)
};

struct Msg_S_C_Ack_Tesk_WuShiShop_Buy : Msg<Msg_S_C_Ack_Tesk_WuShiShop_Buy, 2993, To::WZ_Net> {
  // The wire carries only the position of a name, for example 7 for e_ItemSellOut. A new name in
  // the middle would shift the meaning of all that follow it.
  enum emResult {
    e_Success,
    e_Fail,
    e_LogNotFound,
    e_CfgNotFound,
    e_IndexIncorrect,
    e_ItemNoInSale,
    e_WuShiNotEnough,
    e_ItemSellOut,
    e_ItemNotEnough,
    e_ItemNotFound,
    e_ItemBagFull,
    e_FailAddItem,
    e_BuyNumIncorrect,
    e_Other
  };
  // The result starts as e_Fail; index, shop id and quantity come before the log, and that order
  // is the byte layout.
  uint16_t ustResult = 1, ustIndex = 0, ustWuShiShopId = 0, ustQuantity = 0;
  SWuShiShopLog stLog;
  WIRE(ustResult, ustIndex, ustWuShiShopId, ustQuantity, stLog)
};

// The log without a result: 48 bytes less the header of 14 leave 34 for SWuShiShopLog, the same 34
// that end the two replies above.
struct Msg_S_C_Ack_Tesk_WuShiShop_Log : Msg<Msg_S_C_Ack_Tesk_WuShiShop_Log, 2994, To::WZ_Net> {
  SWuShiShopLog stLog;
  WIRE(stLog)
};

// Same shape as the WuShi reset, but the log is another record of 42 bytes instead of 34, so the
// two cannot be read as each other.
struct Msg_S_C_Ack_Tesk_ShengWangShop_Reset : Msg<Msg_S_C_Ack_Tesk_ShengWangShop_Reset, 2974, To::WZ_Net> {
  enum emResult { e_Succeed, e_Faid, e_LogNotFound, e_Colddown, e_SilverNotEnough, e_Other };
  uint16_t ustResult = 1;
  SShengWangShopLog stLog;
  WIRE(ustResult, stLog)
};

struct Msg_S_C_Ack_Tesk_ShengWangShop_By : Msg<Msg_S_C_Ack_Tesk_ShengWangShop_By, 2975, To::WZ_Net> {
  // Runs parallel to the codes of the WuShi purchase: 6 is the lack of points and 13 is e_Other in
  // both. Code that handles both shops by number relies on this.
  enum emResult {
    e_Success,
    e_Fail,
    e_LogNotFound,
    e_CfgNotFound,
    e_IndexIncorrect,
    e_ItemNoInSale,
    e_ShengWangNotEnough,
    e_ItemSellOut,
    e_ItemNotEnough,
    e_ItemNotFound,
    e_ItemBagFull,
    e_FailAddItem,
    e_ByNumIncorrect,
    e_Other
  };
  uint16_t ustResult = 1, ustIndex = 0, ustShengWangShopId = 0, ustQuantity = 0;
  SShengWangShopLog stLog;
  WIRE(ustResult, ustIndex, ustShengWangShopId, ustQuantity, stLog)
};

struct Msg_S_C_Ack_Tesk_ShengWangShop_Log : Msg<Msg_S_C_Ack_Tesk_ShengWangShop_Log, 2976, To::WZ_Net> {
  SShengWangShopLog stLog;
  WIRE(stLog)
};

// Manuals.

struct Msg_S_C_Ack_Tesk_Miji_OfferReward_Reset : Msg<Msg_S_C_Ack_Tesk_Miji_OfferReward_Reset, 2995, To::WZ_Net> {
  enum emResult { e_Succeed, e_Faid, e_LogNotFound, e_Colddown, e_SilverNotEnough, e_Other };
  uint16_t ustResult = 1;
  MijiOfferRewardTaskLog stLog;
  WIRE(ustResult, stLog)
};

struct Msg_S_C_Ack_Tesk_Miji_OfferReward_Exchange : Msg<Msg_S_C_Ack_Tesk_Miji_OfferReward_Exchange, 2996, To::WZ_Net> {
  // Sent as a position in two bytes, so the order is part of the protocol; emRE_Other is 11.
  enum emResult {
    emRE_Success,
    emRE_Fail,
    emRE_LogNotFound,
    emRE_IncorrectCfg,
    emRE_InactiveCfg,
    emRE_AlradyMaxNum,
    emRE_ErrorMartialNum,
    emRE_MartialNotEnough,
    emRE_ErrorMartial,
    emRE_NoItem,
    emRE_NotEnough,
    emRE_Other
  };
  uint16_t ustResult = 1, ustOfferRewardID = 0;
  int32_t nRewardWuShiPoint = 0;
  // Fixed length: of the 68 bytes, 14 are header, 8 the fields before and 34 the log, which leaves
  // 12, or six ids of two bytes.
  Array<uint16_t, eCI_OfferReward_Material_Miji_Max> aryItemID;
  MijiOfferRewardTaskLog stLog;
  WIRE(ustResult, ustOfferRewardID, nRewardWuShiPoint, aryItemID, stLog)
};

struct Msg_S_C_Ack_Tesk_Miji_OfferReward_Log : Msg<Msg_S_C_Ack_Tesk_Miji_OfferReward_Log, 2997, To::WZ_Net> {
  MijiOfferRewardTaskLog stLog;
  WIRE(stLog)
};

struct Msg_S_C_Ack_Tesk_Miji_Recycle : Msg<Msg_S_C_Ack_Tesk_Miji_Recycle, 2998, To::WZ_Net> {
  enum emResult { emRE_Success, emRE_Fail, emRE_Other };
  uint16_t ustResult = 1;
  int32_t nRewardWuShiPoint = 0;
  // Ids of single items, eight bytes each, not item kinds. The size of 84 leaves 64 bytes for
  // them, so eight places travel even when fewer are used.
  Array<int64_t, eCI_Recycle_Material_Miji_Max> lstItemOnlyID;
  WIRE(ustResult, nRewardWuShiPoint, lstItemOnlyID)
};

// Battles.

struct Msg_S_C_Ack_FightSpeed : Msg<Msg_S_C_Ack_FightSpeed, 2972, To::WZ_Net> {
  int32_t nFightSpeed = 0;
  WIRE(nFightSpeed)
};

struct Msg_S_C_Ack_Tesk_FightItem : Msg<Msg_S_C_Ack_Tesk_FightItem, 2999, To::KestrunNet> {
  enum { e_RewardItemMax = 32 };
  uint8_t ucItemCnt = 0;
  List<SCharItem, e_RewardItemMax> stItems;
  // The count has to be read before the list, whose length it gives. One byte can say up to 255,
  // so a count above 32 is clamped, not a reason to reject the message.
  WIRE(ucItemCnt, Counted{stItems, ucItemCnt, Over::Clamp})
};

struct Msg_S_C_Ack_Tesk_HeroBreachTime : Msg<Msg_S_C_Ack_Tesk_HeroBreachTime, 3000, To::WZ_Net> {
  int64_t dwOnlyHeroID = 0;
  uint16_t ustMiJiID = 0; // the manual whose breakthrough is under way
  int64_t dwBreachStartTime = 0;
  WIRE(dwOnlyHeroID, ustMiJiID, dwBreachStartTime)
};

struct Msg_S_C_Ack_CombatFlow : Msg<Msg_S_C_Ack_CombatFlow, 3001, To::WZ_Net> {
  enum { enumDataMax = 100 };
  bool bComplete = false;
  // All 100 places travel, used or not: 18615 less 14 and the one byte of bComplete is 18600, or
  // 186 bytes for each turn.
  Array<AttackData, enumDataMax> TurnsData;
  WIRE(bComplete, TurnsData)
};

struct Msg_S_C_Ack_Tesk_PVPHeroInfo : Msg<Msg_S_C_Ack_Tesk_PVPHeroInfo, 2973, To::WZ_Net> {
  TESK_HeroData_PVP info;
  WIRE(info)
};

// Escorts.

struct Msg_S_C_ACK_TESK_YunBiao : Msg<Msg_S_C_ACK_TESK_YunBiao, 2977, To::WZ_Net> {
  enum emResult { emRE_Success, emRE_Fail, emRE_NotTime, emRE_NotQuality, emRE_NotCount, emRE_InProgress, emRE_Other };
  // 6 is emRE_Other, so an unfilled reply reads as a failure. The number is written out and must
  // be changed along with the enum.
  int32_t emResualt = 6;
  TESK_YaBiao stYB;
  WIRE(emResualt, stYB)
};

struct Msg_S_C_ACK_TESK_WanChengYaBiao : Msg<Msg_S_C_ACK_TESK_WanChengYaBiao, 2978, To::WZ_Net> {
  // The order differs from the reply above: 2 is emRE_NotQuality here but emRE_NotTime there. A
  // result must be compared with the enum of its own message.
  enum emResult { emRE_Success, emRE_Fail, emRE_NotQuality, emRE_NotTime, emRE_Other };
  int32_t emResualt = 4, nNewBc = 0;
  WIRE(emResualt, nNewBc)
};

struct Msg_S_C_ACK_TESK_ChongZhiBiaoChe : Msg<Msg_S_C_ACK_TESK_ChongZhiBiaoChe, 2979, To::WZ_Net> {
  enum emResult { emRE_Success, emRE_Fail, emRE_MoneyNotEnough, emRE_QualityMax, emRE_Other };
  // 4 is emRE_Other in this enum.
  int32_t emResualt = 4, nQuality = 0;
  WIRE(emResualt, nQuality)
};

struct Msg_S_C_ACK_TESK_QiangJie : Msg<Msg_S_C_ACK_TESK_QiangJie, 2980, To::WZ_Net> {
  enum emResult { emRE_Success, emRE_Fail, emRE_NotBiaoChe, emRE_NotCount, emRE_BiaoCheCount, emRE_Other };
  // 5 is emRE_Other. The reply has no further fields, so its body is just these four bytes.
  int32_t emResualt = 5;
  WIRE(emResualt)
};

struct Msg_S_C_ACK_TESK_ChongZhiQiangJieBiaoChe : Msg<Msg_S_C_ACK_TESK_ChongZhiQiangJieBiaoChe, 2981, To::WZ_Net> {
  enum emResult { emRE_Success, emRE_Fail, emRE_NotCount, emRE_Other };
  // 3 is emRE_Other here, while the reply above has emRE_NotCount at 3.
  int32_t emResualt = 3;
  Tesk_OtherYaBiao stOtherBiaoChe;
  WIRE(emResualt, stOtherBiaoChe)
};

struct Msg_S_C_ACK_TESK_BiaoChePlayerName : Msg<Msg_S_C_ACK_TESK_BiaoChePlayerName, 2987, To::WZ_Net> {
  enum { enumDataMax = eWZ_JieBiao_HighQualityNameMax };
  // Ten places of 33 bytes each, 330 in all, which with the header make the 344 of the table.
  Array<Utf8<33>, enumDataMax> szInfo; // who has a cart of the best quality
  WIRE(szInfo)
};

struct Msg_S_C_ACK_TESK_BiaoCheBeiJieLog : Msg<Msg_S_C_ACK_TESK_BiaoCheBeiJieLog, 2988, To::WZ_Net> {
  uint8_t nRobbingEscort = 0; // how often the player's cart was robbed
  Array<TESK_QiangJieLog, eWZ_QiangJieLog_Max> log;
  WIRE(nRobbingEscort, log)
};

// Store review.

struct Msg_S_C_ShowReviews : Msg<Msg_S_C_ShowReviews, 2989, To::WZ_Net> {
  int32_t nShowType = 0;
  Utf8<64> szShowText;
  WIRE(nShowType, szShowText)
};

// Fate stones and heavenly book.

struct Msg_S_C_Ack_Tesk_MingGeRandom : Msg<Msg_S_C_Ack_Tesk_MingGeRandom, 2851, To::WZ_Net> {
  enum emResult { emRE_Success, emRE_Fail, emRE_NoSilver, emRE_NotItem, emRE_Other };
  bool bMulti = false; // ten draws in one
  // 4 is emRE_Other, so a fresh object does not look like a successful draw.
  int32_t emResualt = 4;
  // The length is that of a multiple draw, and a single draw is sent with the same 80 bytes.
  // bMulti tells the two apart, not the size.
  Array<SRewardItemsData, eWZ_MingGe_ManyLottery> sReward;
  WIRE(bMulti, emResualt, sReward)
};

struct Msg_S_C_Ack_Tesk_MingGeUpLevel : Msg<Msg_S_C_Ack_Tesk_MingGeUpLevel, 2852, To::WZ_Net> {
  enum emResult {
    emRE_Success,
    emRE_Fail,
    emRE_ErrorIndex,
    emRE_LevelMax,
    emRE_NoMingGe,
    emRE_ErrorCsv,
    emRE_ErrorExpCsv,
    emRE_NoCount,
    emRE_NoSelMingGe,
    emRE_Other
  };
  // 9 is emRE_Other, the last name of the enum above.
  int32_t emResualt = 9;
  int64_t nHeroOnlyId = 0;
  uint8_t byPos = 0;
  // Sent in full after a level gain, 96 bytes, and not only the stone at byPos.
  Array<SHeroMingGe, eWZ_MingGeMax> sMingGe;
  WIRE(emResualt, nHeroOnlyId, byPos, sMingGe)
};

struct Msg_S_C_Ack_Tesk_MingGeMosaic : Msg<Msg_S_C_Ack_Tesk_MingGeMosaic, 2853, To::WZ_Net> {
  enum emResult {
    emRE_Success,
    emRE_Fail,
    emRE_NoEquipIndex,
    emRE_NoMingGe,
    emRE_NoEquipMingGe,
    emRE_DuplicateType,
    emRE_ReplaceDuplicateType,
    emRE_DuplicateID,
    emRE_NoWear,
    emRE_Other
  };
  // Also 9 for emRE_Other, but the codes between differ from those of the level reply: 3 is
  // emRE_NoMingGe here and emRE_LevelMax there.
  int32_t emResualt = 9;
  int64_t nHeroOnlyId = 0;
  uint8_t byPos = 0;
  uint16_t ustMingGeID = 0;
  Array<SHeroMingGe, eWZ_MingGeMax> sMingGe;
  WIRE(emResualt, nHeroOnlyId, byPos, ustMingGeID, sMingGe)
};

struct Msg_S_C_Ack_Tesk_MingGeBag : Msg<Msg_S_C_Ack_Tesk_MingGeBag, 2854, To::WZ_Net> {
  SMingGeBag stBag;
  WIRE(stBag)
};

struct Msg_S_C_Ack_TianShu_Data : Msg<Msg_S_C_Ack_TianShu_Data, 2855, To::WZ_Net> {
  enum emResult { emRE_Success, emRE_Fail, emRE_NotItem, emRE_TuPo, emRE_Other }; // TuPo: success, and a breakthrough
  // One byte, unlike the two or four of the other results here. A test for emRE_Success alone
  // misses emRE_TuPo, 3, which is a success too.
  uint8_t byResult = 0;
  int64_t n64HeroOnlyID = 0;
  uint8_t byIndex = 0; // which value has grown, from 1
  uint16_t ustAddVar = 0;
  uint16_t ustBlCsvID = 0; // row of the critical growth, 0 without one
  STianShuData sData;
  WIRE(byResult, n64HeroOnlyID, byIndex, ustAddVar, ustBlCsvID, sData)
};

} // namespace orvane
