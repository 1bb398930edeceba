// Requests from the login to the world, those that keep the session alive, and payments.
#pragma once
#include "net/message.h"
#include "net/records/character.h"
#include "net/records/login_check.h"

namespace orvane {

// Login.

struct MsgRightCheck2 : Msg<MsgRightCheck2, 1538> {
  // The version travels twice, as four numbers and as text. Neither is derived from the other, and
  // MsgLogin2 holds its own pair with the same starting values, so a change belongs in both
  // messages.
  Array<uint32_t, 4> dwGameVerSion = {1, 0, 0, 1};
  Utf8<12> szGameVersion = "1.0.0.0";
  Utf8<33> szUserName;
  // Takes 88 of the row's 163 bytes: 14 + 16 + 12 + 33 + 88. MsgLogin2 embeds the same record.
  MsgCheckPlayerEnterWorld checkplayer;
  WIRE_SENT(dwGameVerSion, szGameVersion, szUserName, checkplayer)
};

struct MsgLogin2 : Msg<MsgLogin2, 1540> {
  // Each Utf8 field fills its full width on the wire, here 33 bytes, however short the text is.
  Utf8<33> szUserName, szPassword;
  int16_t stModelID = 0;
  Utf8<12> szGameVersion = "1.0.0.0";
  Utf8<64> szIP;
  int32_t isSoftKeboardChar = 0;
  Array<uint32_t, 4> dwGameVerSion = {1, 0, 0, 1};
  Utf8<64> checkkey;
  Utf8<20> m_szMac;
  MsgCheckPlayerEnterWorld checkplayer;
  Utf8<64> m_szBundleId;
  WIRE_SENT(szUserName, szPassword, stModelID, szGameVersion, szIP, isSoftKeboardChar, dwGameVerSion, checkkey, m_szMac,
            checkplayer, m_szBundleId)
};

// Inherits the fields of MsgLogin2 but has its own number, 980, and names no receiver.
struct MsgLogin3 : Msg<MsgLogin3, 980, To::Nobody, MsgLogin2> {
  int32_t nPlatLogin = 0;
  Utf8<256> szCode;
  Utf8<64> szOpenID;
  bool bAnonymous = false;
  Utf8<256> szDid;
  int32_t nLoginType = 0;
  Utf8<64> szCountry;
  bool bCurReLogin = false;
  Utf8<512> szCodeEx;
  bool bSkipReal = false, bReLogin = false, bNewAccount = false, bFindLastServerID = false, bTmp1 = false;
  int16_t stTmp1 = 0;
  int32_t nTmp1 = 0;
  int64_t nTmp2 = 0, nTmp3 = 0;
  // The base goes first, so the 1189 new bytes follow the 400 bytes of MsgLogin2's fields: 414 +
  // 1189 = 1603. A field added to MsgLogin2 moves everything here.
  WIRE(Base<MsgLogin2>{*this}, nPlatLogin, szCode, szOpenID, bAnonymous, szDid, nLoginType, szCountry, bCurReLogin,
       szCodeEx, bSkipReal, bReLogin, bNewAccount, bFindLastServerID, bTmp1, stTmp1, nTmp1, nTmp2, nTmp3)
};

// Gate and session.

struct Msg_G2GW_AllocClient : Msg<Msg_G2GW_AllocClient, 1238> {
  int64_t dwTheOnlyVerification = 0;
  Utf8<33> szUserName;
  WIRE(dwTheOnlyVerification, szUserName)
};

struct MsgGetCharacter : Msg<MsgGetCharacter, 1082> {
  int64_t nSessionKey = 0;
  uint32_t nAccountID = 0;
  Utf8<33> szAccount;
  uint32_t dwEnterWorldTime = 0;
  WIRE_SENT(nSessionKey, nAccountID, szAccount, dwEnterWorldTime)
};

// Carries all of MsgGetCharacter's fields, so session key, account and entry time must be filled
// in here as well.
struct MsgReLogin : Msg<MsgReLogin, 1573, To::SelectNet, MsgGetCharacter> {
  Utf8<33> m_strMD5;
  // The digest comes after the base fields: 63 + 33 = 96. Its 33 bytes hold the 32 hex digits of
  // an MD5 and one more.
  WIRE(Base<MsgGetCharacter>{*this}, m_strMD5)
};

struct MsgPing : Msg<MsgPing, 1536, To::Handler> {
  int32_t m_nTime = 0;
  WIRE_SENT(m_nTime)
};

struct MsgExit : Msg<MsgExit, 1006, To::Handler> {
  bool m_bIsSendConsle = true;
  WIRE_SENT(m_bIsSendConsle)
};

// New characters.

struct MsgReqCreateCheckName : Msg<MsgReqCreateCheckName, 1545> {
  Utf8<33> szName;
  Utf8<64> szAccountName;
  WIRE_SENT(szName, szAccountName)
};

struct MsgCreateChar2 : Msg<MsgCreateChar2, 1542> {
  int16_t stWhichSlot = 0, shModelId = 0;
  uint32_t m_dwAccountID = 0;
  SCreateChar2 create;
  // Starts at -1 rather than 0, so an unset server differs from server 0.
  int32_t m_nServerID = -1;
  WIRE(stWhichSlot, shModelId, m_dwAccountID, create, m_nServerID)
};

// World entry.

struct MsgEnterWorld : Msg<MsgEnterWorld, 1541> {
  int16_t stWhichSlot = 0;
  // MsgGetCharacter has a dwEnterWorldTime too; the two are separate fields, and each message
  // needs its own filled in.
  uint32_t dwCharacterID = 0, dwEnterWorldTime = 0;
  WIRE_SENT(stWhichSlot, dwCharacterID, dwEnterWorldTime)
};

// Has no fields, so the number alone is the news and the size is the bare 14 byte header.
struct MsgMapLoaded : Msg<MsgMapLoaded, 1005> {};

// Time, server and device.

struct Msg_C_S_Req_ServerTime : Msg<Msg_C_S_Req_ServerTime, 1488> {};

struct Msg_C_S_Req_ServerInfo : Msg<Msg_C_S_Req_ServerInfo, 1627> {
  Utf8<64> m_szGameName;
  int32_t m_nVersion = 0;
  WIRE(m_szGameName, m_nVersion)
};

struct MsgSendIDFA : Msg<MsgSendIDFA, 1628> {
  Utf8<33> szUserName;
  Utf8<64> szIDFA;
  WIRE(szUserName, szIDFA)
};

struct MsgBindAccountID : Msg<MsgBindAccountID, 1587> {
  // Two accounts are named: the first two fields are the name and password to bind, the third is a
  // separate user name. All are 33 bytes wide, so a mix-up would not show in the size.
  Utf8<33> szBindUserName, szBindPassword, szUserName;
  uint32_t dwAccountID = 0;
  WIRE(szBindUserName, szBindPassword, szUserName, dwAccountID)
};

// Payment.

struct MsgC_PM_PalorPay : Msg<MsgC_PM_PalorPay, 1584> {
  // Makes up nearly the whole message: 8192 of 8317 bytes, sent at full width even when the text
  // is short.
  Utf8<8192> m_szPalorPay;
  uint32_t m_dwAccountID = 0;
  Utf8<33> m_szOnlyID;
  Utf8<64> m_szOriginalTransactionID;
  // Separate from m_bBuy, and m_n64Order lies between the two on the wire, so their order in WIRE
  // matters.
  bool m_bSucc = false;
  int64_t m_n64Order = 0;
  bool m_bBuy = false;
  WIRE(m_szPalorPay, m_dwAccountID, m_szOnlyID, m_szOriginalTransactionID, m_bSucc, m_n64Order, m_bBuy)
};

struct Msg_P_C_OrderEnd : Msg<Msg_P_C_OrderEnd, 1588> {
  // The same width as m_n64Order in the payment message; a narrower type would cut off large order
  // numbers.
  int64_t m_n64OrderID = 0;
  WIRE(m_n64OrderID)
};

} // namespace orvane
