// Mail, titles, rank lists, gift codes and activities.
#pragma once
#include "net/message.h"
#include "net/records/activity.h"
#include "net/records/character_state.h"
#include "net/records/fighting.h"
#include "net/records/item.h"
#include "net/records/mail.h"
#include "net/records/ranking.h"

namespace orvane {

// Declares the messages for mail, titles, rankings, gift codes, sign-in and activities as structs
// whose base carries the message id and, for some, a destination. WIRE lists the fields that make
// up the body in the order of the bytes, so that list is the format, and the order of the members
// is not. Fields of a type without WIRE stay out of the frame. The mail replies carry a number of
// this enum as an int32_t.
enum enumMailResults {
  eMailMsg_Init,
  eMailMsg_InitEnd,
  eMailMsg_Fail,
  // This is 3, and zero is eMailMsg_Init, so a test against zero does not tell success from
  // failure. The numbers come from the order and travel in the replies, so an entry put in the
  // middle would change the meaning of those after it.
  eMailMsg_Success,
  eMailMsg_SendMailFail,
  eMailMsg_RecipientDoesDotExist,
  eMailMsg_MoneyNotEnough,
  eMailMsg_EachMailBoxIsFull,
  eMailMsg_CanNotSendMailToYourself,
  eMailMsg_GetAnnexFail,
  eMailMsg_BagSpaceNotEnough,
  eMailMsg_MoneyExceedsTheLimit,
  eMailMsg_DeleteMailFail,
  eMailMsg_GetMailListFail
};

// Mail.

struct Msg_C_S_MailReqSendMail : Msg<Msg_C_S_MailReqSendMail, 1385> {
  std::string szRecipient, szSendName, szMailTitle, szMailContent;
  uint32_t dwMoney = 0xFFFFFFFF;
  int16_t stItemCount = 0;
  Array<SCharItem, 5> sCharItem;
};

struct Msg_S_C_MailAckSendMail : Msg<Msg_S_C_MailAckSendMail, 2292, To::MailNet> {
  int32_t _Results = eMailMsg_Init;
  WIRE(_Results)
};

struct Msg_S_C_MailAckUpdateMail : Msg<Msg_S_C_MailAckUpdateMail, 2293, To::MailNet> {
  SMailData sMailData;
  int32_t _Results = eMailMsg_Init;
  // Of the 1125 bytes in the table, 14 are the header and 4 the result, which leaves 1107 for
  // sMailData. A change to SMailData moves _Results and changes that row.
  WIRE(sMailData, _Results)
};

struct Msg_S_C_MailAckDeleteMail : Msg<Msg_S_C_MailAckDeleteMail, 2294, To::MailNet> {
  int64_t nMailID = 0;
  // Zero equals eMailMsg_Init, the start value of the other mail replies.
  int32_t _Results = 0;
  WIRE(nMailID, _Results)
};

struct Msg_S_C_MailAckMailList : Msg<Msg_S_C_MailAckMailList, 2295, To::MailNet> {
  int16_t sprivMailCount = 0, ssystMailCount = 0, sMailCount = 0, sCurPage = 0;
  List<SMailData, 60> sMail;
  int32_t _Results = 0;
  // sMailCount has to come before sMail, because the list takes its length from it. Over::Clamp is
  // the choice for a count above the 60 places of the list. _Results follows the entries, so its
  // offset moves with their number. The 26 bytes in the table are the case without mail: 14 + 4 *
  // 2 + 4.
  WIRE(sprivMailCount, ssystMailCount, sMailCount, sCurPage, Counted{sMail, sMailCount, Over::Clamp}, _Results)
};

struct Msg_S_C_MailTelReceivedNewMail : Msg<Msg_S_C_MailTelReceivedNewMail, 2296, To::MailNet> {
  int16_t sprivMailCount = 0, ssystMailCount = 0;
  WIRE(sprivMailCount, ssystMailCount)
};

// Titles.

struct Msg_S_C_TitleOpenTitleIndex : Msg<Msg_S_C_TitleOpenTitleIndex, 2360, To::Handler> {
  int16_t shCharID = -1;
  uint8_t chTitleIndex = 0;
  // Takes 18 bytes however short the text is, which keeps bUpdateCurTitle at a fixed offset.
  Utf8<18> szReputeName;
  bool bUpdateCurTitle = false;
  WIRE(shCharID, chTitleIndex, szReputeName, bUpdateCurTitle)
};

struct Msg_S_C_TitleDelTitleIndex : Msg<Msg_S_C_TitleDelTitleIndex, 2361, To::Handler> {
  int16_t shCharID = -1;
  uint8_t chDelTitleIndex = 0, chCurTitleIndex = 0;
  WIRE(shCharID, chDelTitleIndex, chCurTitleIndex)
};

struct MsgDelReputeName : Msg<MsgDelReputeName, 2191> {
  int16_t shCharID = -1;
  uint32_t dwReputeInf = 0, delReputeIndex = 0;
};

struct MsgAckAskForReputeName : Msg<MsgAckAskForReputeName, 1120> {
  int16_t shCharID = -1;
  uint32_t dwReputeInf = 0;
  std::string szReputeName;
};

// Rank lists.

struct Msg_C_S_Req_RankingList_Signle : Msg<Msg_C_S_Req_RankingList_Signle, 1498> {
  uint16_t shRankType = 0xFFFF, shRankingCount = 100;
};

struct Msg_S_C_Ack_RankingList_Signle : Msg<Msg_S_C_Ack_RankingList_Signle, 2502, To::PlayerMgr_Msg> {
  uint16_t shRankType = 0xFFFF, shRanking = 0, shRankingCount = 100;
  // A fixed array: the frame has room for all 100 entries whatever shRankingCount says. At 54
  // bytes each that makes 14 + 3 * 2 + 5400 = 5420.
  Array<CenRankingListToClient2, 100> items;
  WIRE(shRankType, shRanking, shRankingCount, items)
};

struct Msg_S_C_Ack_RankingList : Msg<Msg_S_C_Ack_RankingList, 2362, To::PlayerMgr_Msg> {
  Array<CenRankingListToClient, 100> levelList, moneyList, rmbList;
  Array<CenRankingListToClient, 100> FightPowerList, FightPowerList_Drome, FightPowerList_Pet;
  uint16_t ustCharLevelRanking = 0, ustCharMoneyRanking = 0, ustCharRMBRanking = 0; // the player's own places
  uint16_t ustCharFihgtingPowerRanking = 0, ustCharFihgtingPowerRanking_Drome = 0, ustCharFihgtingPowerRanking_Pet = 0;
  // Six lists of 100 entries at 53 bytes, then six places: 14 + 31800 + 12 = 31826. The lists have
  // the same element type, so two of them swapped here would still compile and fit the size, and
  // would show only as wrong data.
  WIRE(levelList, moneyList, rmbList, FightPowerList, FightPowerList_Drome, FightPowerList_Pet, ustCharLevelRanking,
       ustCharMoneyRanking, ustCharRMBRanking, ustCharFihgtingPowerRanking, ustCharFihgtingPowerRanking_Drome,
       ustCharFihgtingPowerRanking_Pet)
};

// Gift codes.

struct Msg_S_C_AckUsePropsCard : Msg<Msg_S_C_AckUsePropsCard, 2363, To::CDKeyGiftNet> {
  // Unlike in the mail results, zero is success here. The numbers run from 0 to 7 and then jump to
  // 99, so they are no index into a table without a range check.
  enum EPCARD {
    EPCARDTYPE_INIT = -1,
    EPCARDTYPE_Success,
    EPCARDTYPE_AccoutError,
    EPCARDTYPE_PCardError,
    EPCARDTYPE_PCardCanNotUse,
    EPCARDTYPE_PCardHaveUsed,
    EPCARDTYPE_PCardIDError,
    EPCARDTYPE_PCardGameIDError,
    EPCARDTYPE_PCardAccoutHaveUsedCardID,
    EPCARDTYPE_PCardSystemError = 99
  };
  // An int32_t fixes the width at four bytes and can also hold a number that EPCARD does not list.
  int32_t ePCardType = EPCARDTYPE_INIT;
  WIRE(ePCardType)
};

// Sign-in and VIP card.

struct Msg_S_C_UpdateSignIn : Msg<Msg_S_C_UpdateSignIn, 2399> {
  SSignIn data;
  bool bRetLastSignInFlag = false, bOnlySignIn_MakeUp = false;
  WIRE(data, bRetLastSignInFlag, bOnlySignIn_MakeUp)
};

struct Msg_ChangeVipCardInfo : Msg<Msg_ChangeVipCardInfo, 2449> {
  SVipCard sVipCard;
  std::string szName;
};

struct Msg_S_C_Ack_ActiveVip : Msg<Msg_S_C_Ack_ActiveVip, 2471> {
  enum enumActiveVip { eApplyNextLevel_OP, eActiveTopLevel_OP, eActiveAndApply_OP, eMax_OP };
  // shType starts at eMax_OP, which is 3 and no operation, because zero would already mean
  // eApplyNextLevel_OP.
  uint16_t shType = eMax_OP, shVipLevel = 0;
};

struct Msg_S_C_Ack_WonderfulAction_Data : Msg<Msg_S_C_Ack_WonderfulAction_Data, 2448> {
  SWonderfulActionInfo info;
  uint32_t dwLoginDay = 0;
  WIRE(info, dwLoginDay)
};

// Activities.

struct Msg_C_S_Req_SigleActivity : Msg<Msg_C_S_Req_SigleActivity, 1532> {
  int16_t shActivityIndex = -1;
};

struct Msg_S_C_Ack_ActivityData : Msg<Msg_S_C_Ack_ActivityData, 2577> {
  SActivity_Com sData;
  WIRE(sData)
};

// There is no body, so the arrival of the id is all that the message tells.
struct Msg_S_C_Ack_ActivityData_End : Msg<Msg_S_C_Ack_ActivityData_End, 2578> {};

struct Msg_S_Push_Activity_CallRewardLua : Msg<Msg_S_Push_Activity_CallRewardLua, 2579> {
  int32_t nAcIndex = -1, nCriteriaIndex = 0, nIndex = -1;
  bool bSucc = true;
  // bSucc is a bool in memory but four bytes on the wire: 14 + 3 * 4 + 4 = 30. Without the
  // conversion it would take one byte, and the frame would be 27.
  WIRE(nAcIndex, nCriteriaIndex, nIndex, as<int32_t>(bSucc))
};

struct Msg_S_C_Activity_Inited : Msg<Msg_S_C_Activity_Inited, 2580> {};

struct Msg_S_C_UpdateCountNumbers_Activity : Msg<Msg_S_C_UpdateCountNumbers_Activity, 2586> {
  int16_t shActivityIndex = -1, shNeedIndex = -1, shNumbers = 0;
};

struct Msg_S_C_Ack_SigleActivity : Msg<Msg_S_C_Ack_SigleActivity, 2590> {
  SActivity_Com sData;
};

// Robot players.

struct Msg_C_S_Req_Seek_FihgtInfo_PlayerRobot : Msg<Msg_C_S_Req_Seek_FihgtInfo_PlayerRobot, 1529> {
  uint32_t dwRankIndex = 1001;
};

struct Msg_S_C_Ack_Seek_FightInfo_PlayerRobot : Msg<Msg_S_C_Ack_Seek_FightInfo_PlayerRobot, 2581> {
  FightingDataLV2 fightData;
};

} // namespace orvane
