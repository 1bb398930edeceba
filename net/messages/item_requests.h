// Requests of the bag, the older shops and crafts, chat, NPC scripts and mail.
#pragma once
#include "net/message.h"
#include "net/records/bag_sort.h"
#include "net/records/item.h"

namespace orvane {

// Bag and storage.

struct MsgMoveGoods : Msg<MsgMoveGoods, 1030> {
  // All three have the same width, so their order in WIRE is the only thing that keeps source,
  // target and count apart.
  uint16_t ustSrcIndex = 0, ustDstIndex = 0, ustCount = 0;
  WIRE(ustSrcIndex, ustDstIndex, ustCount)
};

struct MsgMoveStorageItem : Msg<MsgMoveStorageItem, 1071> {
  enum E_MoveType { Type_StorageToPack, Type_PackToStorage, Type_StorageToStorage };
  // The enum value is kept in an int32_t, which fixes its width at 4 bytes. Left alone it is 0,
  // which means Type_StorageToPack.
  int32_t enMoveType = 0, nNpcID = 0;
  uint16_t ustSrcIndex = 0, ustDstIndex = 0, ustCount = 0;
  uint32_t dwMoney = 0;
  WIRE(enMoveType, nNpcID, ustSrcIndex, ustDstIndex, ustCount, dwMoney)
};

struct MsgTelOverlapItemEnd : Msg<MsgTelOverlapItemEnd, 1485> {
  enum EOverlapType { E_PACK, E_STORAGE, E_MAX };
  // Starts at E_MAX, one past the real kinds, because 0 would already mean E_PACK. The sender has
  // to choose one.
  int32_t enumOverlapType = E_MAX;
  bool bCallSortItem = true;
  WIRE(enumOverlapType, bCallSortItem)
};

struct MsgReqSortItem : Msg<MsgReqSortItem, 1430> {
  // The record makes up the rest of the message, 238 - 14 = 224 bytes, so a change to
  // SExchangeLink changes this request too.
  SExchangeLink sExLink;
  WIRE(sExLink)
};

struct Msg_C_S_Req_ChangePackSize : Msg<Msg_C_S_Req_ChangePackSize, 1591> {
  int16_t stCurChangSize = 0;
  WIRE(stCurChangSize)
};

struct Msg_C_S_Req_BatchReduce : Msg<Msg_C_S_Req_BatchReduce, 1475> {
  enum enumBatchReduce { eReduce_Type, eSmelt_Type, eMax_Type };
  // Starts at eMax_Type, which is 2, so a forgotten type is not taken for eReduce_Type, which is
  // 0.
  uint16_t shType = eMax_Type;
  // Fifteen entries share 136 - 14 - 2 = 120 bytes, so each S_AdvanceInfo takes 8.
  Array<S_AdvanceInfo, 15> sReduce;
  WIRE(shType, sReduce)
};

// Items.

struct MsgEquip : Msg<MsgEquip, 1027> {
  uint16_t ustPackIndex = 0;
  WIRE(ustPackIndex)
};

struct MsgEquipToWhere : Msg<MsgEquipToWhere, 1028> {
  uint16_t ustPackIndex = 0, ustWhere = 0;
  // This id is 32 bits wide, while the hero requests use 64 for theirs. The size of 22 counts it
  // as 4 bytes.
  uint32_t nOnlyHeroID = 0;
  WIRE(ustPackIndex, ustWhere, nOnlyHeroID)
};

struct MsgUnEquip : Msg<MsgUnEquip, 1029> {
  uint16_t ustWhere = 0;
  // Signed, unlike ustWhere, so that it can start at -1, which no index has.
  int16_t stPackIndex = -1;
  bool bFashion = false, bDrome = false;
  WIRE(ustWhere, stPackIndex, bFashion, bDrome)
};

// Listed as RECEIVED and given To::PackNet, with a single WIRE line instead of the separate lists
// that MsgChat has for each direction.
struct MsgUseGoods : Msg<MsgUseGoods, 1032, To::PackNet> {
  uint16_t ustItemIndex = 0, stItemCount = 0;
  int16_t stDstChar = -1, stSrcChar = -1;
  // Starts at -1 so that a remaining value of 0 can be told from one that was never filled in.
  int32_t nRemainValue = -1;
  bool bAutoRelive = false;
  Utf8<33> persue_Name;
  WIRE(ustItemIndex, stItemCount, stDstChar, stSrcChar, nRemainValue, bAutoRelive, persue_Name)
};

struct MsgPickItem : Msg<MsgPickItem, 1013> {
  int16_t x = 0, y = 0, stItemCharID = 0;
  int32_t nMasterID = 0;
  WIRE(x, y, stItemCharID, nMasterID)
};

struct MsgPickItemEx : Msg<MsgPickItemEx, 1399> {
  int16_t x = 0, y = 0, stItemCharID = 0;
  // The two start values differ: 255 for the index, though it has 16 bits, and 0xFFFF for the
  // item. A test for an unset index has to compare with 255.
  uint16_t usIndex = 255, usItemID = 0xFFFF;
  bool bAllPick = false;
  WIRE(x, y, stItemCharID, usIndex, usItemID, bAllPick)
};

struct Msg_C_S_TBowl_ReqFetchItem : Msg<Msg_C_S_TBowl_ReqFetchItem, 1494> {
  // Signed in spite of its prefix, which lets it start at -1.
  int16_t ustItemID = -1;
  int32_t nItemCnt = 0;
  WIRE(ustItemID, nItemCnt)
};

struct Msg_C_S_ReqUsePropsCard : Msg<Msg_C_S_ReqUsePropsCard, 1417> {
  // One byte wider than the Utf8<33> names elsewhere, which gives 14 + 34 = 48.
  Utf8<34> m_szItemCard;
  WIRE(m_szItemCard)
};

// Shops and crafts.

struct MsgBuyOrSellGoods : Msg<MsgBuyOrSellGoods, 1003> {
  uint16_t ustItemId = 0, ustPackIndex = 0, ustCount = 0;
  // Left alone, the request is a sale, and bUseBindMoney is already set. A sender has to clear
  // that flag when it is not wanted.
  bool bIsBuy = false, bUseBindMoney = true;
  WIRE(ustItemId, ustPackIndex, ustCount, bIsBuy, bUseBindMoney)
};

struct MsgGetShopCenter : Msg<MsgGetShopCenter, 1140> {};

struct MsgShopCenterBuy : Msg<MsgShopCenterBuy, 1123> {
  uint16_t ustItemId = 0, ustCount = 0;
  // Starts as false, the opposite of bUseBindMoney in MsgBuyOrSellGoods, so the two shops can't
  // share an assumption about the default.
  bool bUseBindSilver = false;
  int16_t shShopCenterFlag = -1;
  WIRE(ustItemId, ustCount, bUseBindSilver, shShopCenterFlag)
};

struct Msg_C_S_Req_ShopCenterRefresh : Msg<Msg_C_S_Req_ShopCenterRefresh, 1592> {
  bool bReset = false;
  WIRE(bReset)
};

struct Msg_C_S_ReqEmsShopBuy : Msg<Msg_C_S_ReqEmsShopBuy, 1640> {
  uint16_t ustItemId = 0, ustCount = 0;
  int16_t shShopFlag = -1;
  WIRE(ustItemId, ustCount, shShopFlag)
};

struct Msg_C_S_Req_QHOP : Msg<Msg_C_S_Req_QHOP, 1547> {
  // Starts at 255, as usIndex in MsgPickItemEx does, and not at the largest value of its type.
  uint16_t m_ustQHXPosition = 255;
  bool m_bIntensifyMax = false;
  uint32_t nOnlyHeroId = 0;
  WIRE(m_ustQHXPosition, m_bIntensifyMax, nOnlyHeroId)
};

struct Msg_C_S_Req_HeCheng : Msg<Msg_C_S_Req_HeCheng, 1549> {
  // The item starts at 0xFFFF and has to be set, while the number already starts at 1.
  uint16_t m_ustHCItem = 0xFFFF, m_ustNum = 1;
  WIRE(m_ustHCItem, m_ustNum)
};

struct Msg_C_S_Req_Smelt : Msg<Msg_C_S_Req_Smelt, 1577> {
  // Each slot gets its -1 by hand, because 0 would look like an index. The list has to grow along
  // with the array.
  Array<int16_t, 6> ustBagIndex = {-1, -1, -1, -1, -1, -1};
  WIRE(ustBagIndex)
};

struct Msg_C_S_Req_Forge : Msg<Msg_C_S_Req_Forge, 1578> {
  enum eForgeType { ef_normal, ef_normal_refresh, ef_god, ef_god_refresh };
  // Holds an eForgeType in 2 bytes. The start value 0 is ef_normal, so this type, unlike that of
  // Msg_C_S_Req_BatchReduce, has a usable default.
  int16_t stType = 0;
  WIRE(stType)
};

// Chat.

struct MsgChat_ChatHeader {
  // Carries a CHAT_TYPE, narrowed to 16 bits by the constructor of MsgChat.
  int16_t stType = 0;
  Utf8<33> szToName;
  int16_t stExpressionId = -1, stVipLevel = 0;
  WIRE(stType, szToName, stExpressionId, stVipLevel)
};
// The wire size is the packed sum, 2 + 33 + 2 + 2 = 39, which sizeof need not equal. A field that
// changes width stops the build here.
static_assert(WireSize<MsgChat_ChatHeader> == 39);

// The text fills a field of fixed width on its way out, but comes in as long as it is.
struct MsgChat : Msg<MsgChat, 1008, To::Handler> {
  // These values go out in stType, so a new entry in the middle would renumber those after it up
  // to the next explicit value.
  enum CHAT_TYPE {
    CHAT_TYPE_NORMAL,
    CHAT_TYPE_GUILD,
    CHAT_TYPE_TERM,
    CHAT_TYPE_PRIVATE,
    CHANNEL_SYSTEM,
    CHAT_TYPE_BULL,
    CHAT_TYPE_SHOUT,
    CHAT_TYPE_HIGHSHOUT,
    CHAT_TYPE_GM,
    CHAT_TYPE_SHOUT_VIP,
    CHAT_TYPE_HIGHSHOUT_VIP,
    CHAT_TYPE_BULL_VIP,
    CHAT_TYPE_PARTICAL1_VIP,
    // The jump leaves 13 to 20 without names. Counting goes on from here, so CHAT_TYPE_LEAGUE is
    // 22, CHAT_TYPE_TEAM 23 and CHAT_MAX 24.
    CHAT_TYPE_PARTICAL10_VIP = 21,
    CHAT_TYPE_LEAGUE,
    CHAT_TYPE_TEAM,
    CHAT_MAX
  };
  enum enumItemHyberType {
    Item_HyberType_Item,
    Item_HyberType_Pet,
    Item_HyberType_Achievement,
    Item_HyberType_Pos,
    Item_HyberType_Url,
    Item_HyberType_UI,
    Item_HyberType_Max
  };
  // Sizes the three link arrays together. Raising it by one adds 8 + 4 + 2 = 14 bytes to the
  // message and changes its size in the table.
  static constexpr int Item_Hyber_Cnt_Max = 3;
  MsgChat_ChatHeader chatHeader;
  // nHyberItemCnt tells how many link entries count, since the arrays go out whole. nStringLen is
  // in bytes and has to match szString, which is why SetString sets both.
  int32_t nHyberItemCnt = 0, nStringLen = 0;
  bool bShowTips = true;
  Array<int64_t, Item_Hyber_Cnt_Max> onlyId;
  Array<int32_t, Item_Hyber_Cnt_Max> itemId;
  Array<uint16_t, Item_Hyber_Cnt_Max> itemType;
  Utf8<1024> szString;
  // The length has to stay ahead of the text, because the received form uses it to size szString.
  // The fields sent add up to 39 + 4 + 4 + 1 + 24 + 12 + 6 + 1024 = 1114.
  WIRE_SENT(chatHeader, nHyberItemCnt, nStringLen, bShowTips, onlyId, itemId, itemType, szString)
  WIRE_RECEIVED(chatHeader, nHyberItemCnt, nStringLen, bShowTips, onlyId, itemId, itemType, Sized{szString, nStringLen})

  MsgChat() = default;
  // The cast loses nothing, since the largest value is 24. The text and its length stay unset
  // until SetString.
  explicit MsgChat(CHAT_TYPE type) { chatHeader.stType = static_cast<int16_t>(type); }

  void SetString(const std::string& text); // an empty or too long one changes nothing
  void SetExpressionId(int16_t id) { chatHeader.stExpressionId = id; }
};

// NPC dialogs.

struct MsgReqScript : Msg<MsgReqScript, 1010> {
  int16_t stNpcId = -1;
  // A signed byte, so choices end at 127, and -1 means that none has been set. The request is 14 +
  // 2 + 1 + 2 = 19 bytes.
  int8_t chSelItem = -1;
  int16_t stCanChooseRewardIndex = -1;
  WIRE(stNpcId, chSelItem, stCanChooseRewardIndex)
};

struct MsgScriptCancel : Msg<MsgScriptCancel, 1011> {};

struct MsgScriptAckShowQuestDlg : Msg<MsgScriptAckShowQuestDlg, 1061> {
  int16_t stQuestId = -1;
  WIRE(stQuestId)
};

struct MsgControlScript : Msg<MsgControlScript, 1185> {
  // Six values of 4 bytes are sent each time, used or not: 14 + 24 = 38.
  int32_t index = 0, nParam1 = 0, nParam2 = 0, nParam3 = 0, nParam4 = 0, nParam5 = 0;
  WIRE(index, nParam1, nParam2, nParam3, nParam4, nParam5)
};

struct Msg_C_S_MailReqUpdateMail : Msg<Msg_C_S_MailReqUpdateMail, 1386> {
  int64_t nMailID = 0;
  // The page starts at 0 here but at -1 in Msg_C_S_MailReqDeleteMail, so a sender should set it in
  // both.
  int16_t sOperatorType = 0, shCurpage = 0;
  WIRE(nMailID, sOperatorType, shCurpage)
};

struct Msg_C_S_MailReqDeleteMail : Msg<Msg_C_S_MailReqDeleteMail, 1387> {
  int64_t nMailID = 0;
  int16_t sCurPage = -1;
  WIRE(nMailID, sCurPage)
};

struct Msg_C_S_MailReqMailList : Msg<Msg_C_S_MailReqMailList, 1388> {
  // Both start at -1, so neither the page nor the type has a usable default.
  int16_t stReqPage = -1, stMailType = -1;
  WIRE(stReqPage, stMailType)
};

// Activities, titles, friends.

struct Msg_C_S_Req_ActivityList : Msg<Msg_C_S_Req_ActivityList, 1527> {};

struct Msg_C_S_Req_ActivityReward : Msg<Msg_C_S_Req_ActivityReward, 1528> {
  // Two indexes are needed to name a reward, and 0 may be a real one, so both start at -1.
  int32_t nIndex = -1, nRewardIndex = -1;
  WIRE(nIndex, nRewardIndex)
};

struct Msg_C_S_Req_OnlineTime : Msg<Msg_C_S_Req_OnlineTime, 1571> {};

struct Msg_C_S_Req_OnlineState : Msg<Msg_C_S_Req_OnlineState, 1572> {
  int32_t nOnlineRewardID = 0;
  WIRE(nOnlineRewardID)
};

struct MsgOnlineReward : Msg<MsgOnlineReward, 1181> {
  enum ReceiveType { ENUM_NORECEIVE, ENUM_YESRECEIVE, ENUM_NEWREWARD, ENUM_MAX };
  uint16_t stRewardItemID = 0xFFFF;
  int16_t stItemNum = 0;
  uint32_t dwNextRewardTime = 0;
  int32_t stCanReceive = 0;
  // Starts at ENUM_MAX, which is 3, because 0 already means ENUM_NORECEIVE.
  int16_t stType = ENUM_MAX;
  WIRE_SENT(stRewardItemID, stItemNum, dwNextRewardTime, stCanReceive, stType)
};

struct Msg_C_S_TitleReqSetCurTitleIndex : Msg<Msg_C_S_TitleReqSetCurTitleIndex, 1414> {
  uint8_t chTitleIndex = 0;
  WIRE(chTitleIndex)
};

struct MsgReqChangeOwnAttribute : Msg<MsgReqChangeOwnAttribute, 1151, To::Handler> {
  int32_t type = 0;
  WIRE_SENT(type)
};

struct MsgReqAddFriend : Msg<MsgReqAddFriend, 1077> {
  enum eSocialityType {
    eSTP_NULL,
    eSTP_Marriage,
    eSTP_Brother,
    eSTP_Teacher,
    eSTP_Student,
    eSTP_BlackList,
    eSTP_Enemy,
    eSTP_PLAYER_SIZE
  };
  // Holds an eSocialityType in 4 bytes. It starts at eSTP_NULL, so the sender has to pick a
  // relation.
  int32_t eSType = 0;
  Utf8<33> szName;
  // Set unless the sender clears it. With the type and the name it makes 4 + 33 + 1 = 38 bytes of
  // fields.
  bool bSendAddFriend = true;
  WIRE_SENT(eSType, szName, bSendAddFriend)
};

struct MsgReferInviteResult_UnionInfo {
  Utf8<33> szBuffer;
  // Four bytes wide in spite of its prefix, which the 37 in the assertion below depends on.
  int32_t cAlsoAddInviter = 0;
  WIRE(szBuffer, cAlsoAddInviter)
};
static_assert(WireSize<MsgReferInviteResult_UnionInfo> == 37);

struct MsgReferInviteResult : Msg<MsgReferInviteResult, 1144> {
  int32_t nInviteId = 0, nSn = 0, cResult = 0, cInviteType = 0;
  Utf8<33> szMasterName;
  // Nested, but its fields are packed like the others: 16 + 33 + 37 = 86, and 14 more make 100.
  MsgReferInviteResult_UnionInfo UnionInfo;
  WIRE_SENT(nInviteId, nSn, cResult, cInviteType, szMasterName, UnionInfo)
};

} // namespace orvane
