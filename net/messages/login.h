// Login replies, the way to a gate, and the character list.
#pragma once
#include "net/message.h"
#include "net/records/character.h"

namespace orvane {

// Answers to a login.

struct MsgAckLogin : Msg<MsgAckLogin, 2012, To::LoginNet> {
  // Success is not zero here: ret_succ is 6. The numbers come from the position, so a new code in
  // the middle would shift those after it.
  enum enumErrorCode {
    error_invaliduserorpass,
    error_invalidversion,
    ret_invalidusername,
    ret_invalidpassword,
    ret_alreadyaloginthisaccount,
    ret_loginfail,
    ret_succ,
    ret_MakeTime_TooEarly,
    ret_BeanFun_WrongOTP,
    ret_BeanFun_WrongEventOTP,
    ret_kill_members,
    ret_Del_Account,
    ret_Mini_fail,
    ret_OPENIDERR,
    ret_VERSIONERROR,
    ret_DATA_NOT
  };
  // Starts at 0, which is error_invaliduserorpass, so a reply that was never filled in reads as a
  // failure. Compare with ret_succ instead of testing for zero.
  int16_t stErrorCode = 0;
  Utf8<33> szJabberServerName;
  uint32_t dwJabberServerIP = 0;
  uint16_t uiJabberServerPort = 0;
  uint32_t dwAccountID = 0;
  int64_t dwSessionKey = 0;
  Utf8<128> strBornTime;
  int32_t iCurYear = 0, iCurMonth = 0, iCurDay = 0;
  WIRE(stErrorCode, szJabberServerName, dwJabberServerIP, uiJabberServerPort, dwAccountID, dwSessionKey, strBornTime,
       iCurYear, iCurMonth, iCurDay)
};

// Extends MsgAckLogin, so code that handles the shorter reply can read the same fields in this
// one, including stErrorCode.
struct MsgAckLogin2 : Msg<MsgAckLogin2, 3022, To::LoginNet, MsgAckLogin> {
  bool m_bNew = false;
  Utf8<64> m_szIP, m_szOpenID;
  Utf8<64> m_szAccountName, m_szPass; // stay in here: nothing logs, shows or stores them
  bool bFindLastServerID = false;
  int32_t nLastServerID = 0;
  bool bTmp1 = false;
  int16_t stTmp1 = 0;
  int64_t nTmp2 = 0, nTmp3 = 0;
  // The fields of the base go first, 193 bytes, then the 281 of this type. A field added to
  // MsgAckLogin therefore moves everything after it in this message as well.
  WIRE(Base<MsgAckLogin>{*this}, m_bNew, m_szIP, m_szOpenID, m_szAccountName, m_szPass, bFindLastServerID,
       nLastServerID, bTmp1, stTmp1, nTmp2, nTmp3)
};

struct MsgAckBindAccountID : Msg<MsgAckBindAccountID, 2638, To::BindAccountNet> {
  int32_t nRes = 0;
  Utf8<33> szBindUserName;
  WIRE(nRes, szBindUserName)
};

struct Msg_S_C_UnAdult_Exit : Msg<Msg_S_C_UnAdult_Exit, 2392> {};

// Gates.

struct MsgSwitchGate : Msg<MsgSwitchGate, 2089, To::SelectNet> {
  enum MsgSwitchGate_E_SERVERTYPE { LOGINTYPE, QUEUETYPE };
  uint16_t uGatePort = 0;
  Utf8<64> szGateIP;
  // Kept as an int32_t so that it takes 4 bytes on the wire. The default is LOGINTYPE, and the
  // whole message is 14 + 2 + 64 + 4 + 2 + 4 = 90.
  int32_t eType = LOGINTYPE;
  int16_t m_stPortIndex = 0;
  uint32_t m_dwServerID = 0;
  WIRE(uGatePort, szGateIP, eType, m_stPortIndex, m_dwServerID)
};

struct Msg_ServerAllocSuc : Msg<Msg_ServerAllocSuc, 2049, To::SelectNet> {};

struct Msg_GW2G_RetAllocClient : Msg<Msg_GW2G_RetAllocClient, 2390> {
  int64_t dwTheOnlyVerification = -1;
  int16_t stIDGW = 0;
  WIRE(dwTheOnlyVerification, stIDGW)
};

struct MsgGameServer_Client_SessionKey : Msg<MsgGameServer_Client_SessionKey, 2317> {
  // Not named in a WIRE list, so it adds nothing to the size of 14 and keeps its start value
  // unless code sets it.
  int64_t m_n64SessionKey = 0;
};

struct Msg_GWDC_GWorldInfo : Msg<Msg_GWDC_GWorldInfo, 1234> {
  // A std::string has no fixed width, unlike Utf8. This type and the two after it have no WIRE
  // list either, so their members stay out of the listed size.
  std::string szGWorldServerName;
  int32_t iOnlineNum = 0, iOnlineMax = 0;
};

struct Msg_GWDC_GateInfo : Msg<Msg_GWDC_GateInfo, 1235> {
  std::string szGWorldServerName;
  uint32_t dwGateIP = 0;
  int32_t iOnlineNum = 0, iOnlineMax = 0;
};

struct Msg_GWDC2C_GWorldInfo : Msg<Msg_GWDC2C_GWorldInfo, 1236> {
  std::string szServerName;
  uint32_t dwGateIP = 0;
  int32_t iOnlineNum = 0, iOnlineMax = 0;
};

// Characters of the account.

struct MsgAckChar2 : Msg<MsgAckChar2, 2021, To::SelectNet> {
  int16_t stWhichSlot = 0;
  // A byte and not a bool, so it can hold more than 0 and 1. Test it for being nonzero.
  uint8_t bIsDel = 0; // it waits for its deletion
  SCharBaseInfo baseinfo;
  SCharVisual visual;
  uint32_t dwCharacterID = 0;
  // The two records make up nearly all of the message: 3488 - 14 - 2 - 1 - 4 = 3467 bytes. A
  // change in either one changes this size.
  WIRE(stWhichSlot, bIsDel, baseinfo, visual, dwCharacterID)
};

struct MsgEndAckChar : Msg<MsgEndAckChar, 2020, To::SelectNet> {};

struct MsgAckCreateCheckName : Msg<MsgAckCreateCheckName, 2124, To::CreateNet> {
  // Starts as false, so the name counts as refused until a reply says otherwise.
  bool bResult = false;
  WIRE(bResult)
};

struct MsgAckCreateChar : Msg<MsgAckCreateChar, 2018> {
  bool bCreateSucc = false;
};

struct MsgAckDeleteChar : Msg<MsgAckDeleteChar, 2019> {
  // 65536 is one more than 16 bits can hold, so dwReason must not be narrowed before it is
  // compared with this.
  enum enumDeleteChar { eYouAreGuildMaster = 65536 };
  uint32_t dwReason = 0;
  bool bDeleteSucc = false;
};

struct MsgAckCancelDelChar : Msg<MsgAckCancelDelChar, 2148> {
  bool bSucc = false;
  int16_t stWhichSlot = 0;
};

struct MsgDeleteChar : Msg<MsgDeleteChar, 1543> {
  int16_t stWhichSlot = 0;
};

struct MsgCancelDelChar : Msg<MsgCancelDelChar, 1544> {
  // Starts at -1, while the slot in MsgDeleteChar starts at 0.
  int16_t stWhichSlot = -1;
};

struct MsgAckEnterWorldPack : Msg<MsgAckEnterWorldPack, 2129> {
  std::string szBuff;
};

struct Msg_CONSOLE_MSG_LoginGame : Msg<Msg_CONSOLE_MSG_LoginGame, 6500> {
  Utf8<64> m_szTimeKey, m_szKey;
  Utf8<33> szAccountName;
  int64_t m_n64AcceptID = 0;
  // The one message in this header with a list for sending alone: 64 + 64 + 33 + 8 = 169 bytes of
  // fields, 183 in all.
  WIRE_SENT(m_szTimeKey, m_szKey, szAccountName, m_n64AcceptID)
};

} // namespace orvane
