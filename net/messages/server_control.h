// How the server steers the client at login: edition, resources, features, updates.
#pragma once
#include "net/message.h"

namespace orvane {

// Editions. Work type 0 is the alternate one.

struct Msg_S_C_Control_CDCode : Msg<Msg_S_C_Control_CDCode, 2642, To::Handler> {
  int16_t stWorkType = 0;
  WIRE(stWorkType)
};

struct Msg_S_C_Control_CDCodeEx : Msg<Msg_S_C_Control_CDCodeEx, 2666, To::Handler> {
  int16_t stWorkType = 0;
  WIRE(stWorkType)
};

struct Msg_S_C_Control_CDCodeEx1 : Msg<Msg_S_C_Control_CDCodeEx1, 2674, To::Handler, Msg_S_C_Control_CDCodeEx> {
  int16_t stOpenResServer = 0; // 1: patches may come from the resource server
  int32_t nRand1 = 0, nRand2 = 0;
  std::string strRand;
  WIRE(Base<Msg_S_C_Control_CDCodeEx>{*this}, stOpenResServer, nRand1, nRand2, Rest{strRand})
};

struct Msg_S_C_Control_Version : Msg<Msg_S_C_Control_Version, 2677> {
  int32_t nVersion = 0, nRand1 = 0, nRand2 = 0;
  Utf8<128> szNonch, szRand;
  WIRE(nVersion, nRand1, nRand2, szNonch, szRand)
};

struct Msg_S_C_Control_Model : Msg<Msg_S_C_Control_Model, 2695> {
  int16_t stModelIndex = 0, stWorkType = 0;
  WIRE(stModelIndex, stWorkType)
};

// Settings: a number says whose, and the text is for that feature to read.

struct ControlEX {
  int32_t m_nIndex = 0;
  std::string m_szPerate;
};

struct Msg_S_C_Control_ModelEX : Msg<Msg_S_C_Control_ModelEX, 2696, To::LoginNet> {
  ControlEX m_control;
  WIRE(m_control.m_nIndex, Rest{m_control.m_szPerate})
};

// Notices.

struct Msg_S_C_Update : Msg<Msg_S_C_Update, 2697, To::LoginNet> {
  bool m_bUpdate = false; // an update is required
  Utf8<128> szURL, szText;
  bool bRecomUpdate = false; // or at least recommended
  WIRE(m_bUpdate, szURL, szText, bRecomUpdate)
};

struct Msg_S_C_Ack_TapCert : Msg<Msg_S_C_Ack_TapCert, 3024, To::LoginNet> {
  Utf8<4096> szData;
  WIRE(szData)
};

struct MSG_S_C_ACK_GetItem : Msg<MSG_S_C_ACK_GetItem, 2694, To::GetItemNet> {
  int16_t stGetType = 3, stType = 3;
  uint32_t dwGetItemID = 0;
  WIRE(stGetType, stType, dwGetItemID)
};

// Purchases.

struct Msg_P_C_HWOrder : Msg<Msg_P_C_HWOrder, 3023, To::Handler> {
  Utf8<64> m_szOrderID;
  bool m_bSuee = false;  // the purchase succeeded
  int32_t m_nItemID = 0; // row of the recharge table
  bool m_bBy = false;    // a new purchase; otherwise an older one that was restored
  Utf8<128> m_szToken;
  WIRE(m_szOrderID, m_bSuee, m_nItemID, m_bBy, m_szToken)
};

} // namespace orvane
