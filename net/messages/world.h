// Map changes, batched positions, NPC dialogs, quests and texts of the server.
#pragma once
#include "net/message.h"

namespace orvane {

// Declares the messages about maps, positions, NPC dialogs, quests and texts, and the records
// inside them. A message derives from Msg with its own type and number, and its WIRE line names
// the fields that make up the frame, packed in that order. A record can have a WIRE line too and
// then nests, as two of them do in MsgChangeMap. Parts of varying length come last: Rest takes the
// bytes that remain, Counted as many entries as the count in front of it says.
struct SMsgChangeMap {
  uint32_t dwMapId = 0;
  int16_t new_map_x = 0, new_map_y = 0;
  uint8_t byDir = 0; // in eighths of a turn
  WIRE(dwMapId, new_map_x, new_map_y, byDir)
};
// 4 + 2 + 2 + 1 without padding; sizeof would give 12, so don't use one for the other.
static_assert(WireSize<SMsgChangeMap> == 9);

struct SMsgChangeMap1 {
  // A value of 12500 stands for 12.5, so scale before mixing these with the plain coordinates of
  // SMsgChangeMap.
  int32_t nGameMapId = 0, fX = 0, fY = 0, fZ = 0; // the position in thousandths
  WIRE(nGameMapId, fX, fY, fZ)
};
static_assert(WireSize<SMsgChangeMap1> == 16);

struct Msg_Intonate_unionTarget {
  struct SPos {
    int16_t x = 0, y = 0;
  };
  int16_t ustTargetID = -1;
  SPos pos;
};

enum enumAllNpcOnTheMap { eMaxNpc = 256, eMaxNpcName = 33, eMaxAnimName = 33 };

struct MsgAllNpcOnTheMap_SNpcInfo {
  int16_t stNpcId = 0;
  uint8_t byNpcType = 0;
  int16_t x = 0, y = 0;
  Utf8<eMaxNpcName> szName;
  Utf8<eMaxAnimName> szAnimName;
  WIRE(stNpcId, byNpcType, x, y, szName, szAnimName)
};
// 2 + 1 + 2 + 2 + 33 + 33. A change to either name length stops the build here, before frames
// cease to match.
static_assert(WireSize<MsgAllNpcOnTheMap_SNpcInfo> == 73);

struct MsgTellMapNpcQuest_Info {
  int16_t stQuestId = 0, stNpcId = 0;
  int8_t chState = 0;
  WIRE(stQuestId, stNpcId, chState)
};
static_assert(WireSize<MsgTellMapNpcQuest_Info> == 5);

struct SEMSMrg {
  uint32_t dwplayerdbid = 0;
  std::string szplayername;
  int32_t ntaskvar = 0, nplayerlevel = 0, nguildinfuence = 0;
  std::string szguildname;
  int32_t nVarValue = 0;
};

// Maps and positions.

struct MsgChangeMap : Msg<MsgChangeMap, 2015, To::Handler> {
  // Both forms of the destination travel in every frame: 9 and 16 bytes behind the header make 39.
  SMsgChangeMap m_sMap;
  SMsgChangeMap1 m_sMap1;
  WIRE(m_sMap, m_sMap1)
};

// Positions of many creatures at once; CPosChangePackage takes them apart.
struct MsgPosChange : Msg<MsgPosChange, 2127> {
  enum MaxCharacter { MAX_CHARACTER = 200 };
  uint8_t nIsCompress = 0, nCharNum = 0;
  // Has to stay last in WIRE, since Rest takes whatever follows the first two bytes. The 16 bytes
  // of the row count the header and those two, not the buffer.
  List<uint8_t, 8000> szBuff;
  WIRE(nIsCompress, nCharNum, Rest{szBuff})

  static constexpr int Size() { return 8002; }
  // The 8002 above is the largest body, two leading bytes and a full szBuff, so it has to change
  // together with that capacity.
  void ProcessMsg() override; // each entry as the movement message of its kind
};

struct Msg_S_C_Ack_PickItem : Msg<Msg_S_C_Ack_PickItem, 2599> {
  int32_t fx = 0, fy = 0;
  int16_t stItemCharID = 0;
  uint16_t ustItemID = 0;
  WIRE(fx, fy, stItemCharID, ustItemID)
};

struct MsgS_C_SaveMapPos : Msg<MsgS_C_SaveMapPos, 2246> {
  int32_t iEnergy = 0;
};

struct Msg_S_C_Toy_TellEvent : Msg<Msg_S_C_Toy_TellEvent, 2604> {
  enum emEvType { emEV_Door, emEV_Broken, emEV_Elevator, emEV_MonsterDead, emEV_Max };
  enum emMsgType { emMGT_Me, emMGT_Area, emMGT_Team, emMGT_Map, emMGT_Max };
  // The default lies one past the last kind, so an unfilled event matches none of the four.
  uint8_t m_byEVType = emEV_Max;
  uint16_t m_ustEventID = 0;
  Utf8<32> m_strObjName;
  Utf8<16> m_strParam;
  WIRE(m_byEVType, m_ustEventID, m_strObjName, m_strParam)
};

// Special skills, which nothing uses.

struct MsgReadytoUseSpecialSkill : Msg<MsgReadytoUseSpecialSkill, 1066> {};
struct MsgUseSpecialSkill : Msg<MsgUseSpecialSkill, 1067> {};
struct MsgDisableUseSpecialSkill : Msg<MsgDisableUseSpecialSkill, 2087> {};

struct MsgAckQueryAttack2 : Msg<MsgAckQueryAttack2, 2011> {
  enum enumQueryAttack2 { AckQueryAttack2Ok, AckQueryAttack2Fail };
  int16_t Msgid = 1;
};

// NPC dialogs.

struct MsgAckScript : Msg<MsgAckScript, 2025, To::WZ_NpcChatDialogNet> {
  enum EType { eNpcDialog, eAskQuestion, eCloseDlg, eAskDialog };
  uint8_t byType = 0;
  bool bShowNext = false;
  int16_t stNpcId = -1;
  uint32_t dwTime = 0;
  // Has no length field of its own: the length of the frame tells where the text ends. Assigning
  // to it directly leaves that length as it was, so go through SetString.
  std::string szString;
  WIRE(byType, bShowNext, stNpcId, dwTime, Rest{szString})

  void SetString(const std::string& text); // refuses one that is too long
};

struct MsgScriptShow : Msg<MsgScriptShow, 2027> {
  uint8_t byFlag = 0;
  int16_t stImageId = -1, x = 0, y = 0, stLife = 0, stFadeTime = 0;
};

struct MsgAllNpcOnTheMap : Msg<MsgAllNpcOnTheMap, 2053, To::WZ_NpcChatDialogNet> {
  uint16_t wNpcCount = 0;
  // Three NPCs take 16 + 3 * 73 = 235 bytes. The 16-bit count can exceed the 256 places, so
  // Counted has to be told how to meet an excess.
  List<MsgAllNpcOnTheMap_SNpcInfo, eMaxNpc> infos;
  WIRE(wNpcCount, Counted{infos, wNpcCount, Over::Clamp})
};

struct MsgTellMapNpcQuest : Msg<MsgTellMapNpcQuest, 2071, To::WZ_NpcChatDialogNet> {
  enum enumTellMapNpcQuest { eMaxQuest = 512 };
  // A single byte, so one message names at most 255 quests, though infos has room for 512. A full
  // one takes 15 + 255 * 5 = 1290 bytes.
  uint8_t byQuestCount = 0;
  List<MsgTellMapNpcQuest_Info, eMaxQuest> infos;
  WIRE(byQuestCount, Counted{infos, byQuestCount, Over::Clamp})
};

struct MsgScriptReqShowQuestDlg : Msg<MsgScriptReqShowQuestDlg, 2081, To::WZ_NpcChatDialogNet> {
  enum { eInfoLengthMax = 1024 };
  int16_t stNpcId = 0;
  // Fills 1024 bytes of the frame at any length, unlike the text of MsgAckScript, which takes only
  // what it needs.
  Utf8<eInfoLengthMax> szInfo;
  WIRE(stNpcId, szInfo)
};

struct MsgSetDialogName : Msg<MsgSetDialogName, 2101, To::WZ_NpcChatDialogNet> {
  enum { NAME_MAXLENGTH = 32 };
  Utf8<NAME_MAXLENGTH> szName;
  WIRE(szName)
};

// Quests.

struct MsgDoneQuest : Msg<MsgDoneQuest, 2132> {
  int16_t playerId = 0;
  int32_t nQuestId = 0;
  WIRE(playerId, nQuestId)
};

struct Msg_Accept_Quest : Msg<Msg_Accept_Quest, 2605, To::WZ_Net> {
  int32_t nTaskID = -1;
  WIRE(nTaskID)
};

struct MsgSC_SetAskRewardQuest : Msg<MsgSC_SetAskRewardQuest, 2308> {
  int16_t sQuestID = -1;
  bool bIsNeedSel = false;
  WIRE(sQuestID, bIsNeedSel)
};

struct Msg_Req_Call_LuaScript : Msg<Msg_Req_Call_LuaScript, 1397> {
  enum LuaScript { eNpcQuest, eNpcTK, ePlayerChar, eUseItem, eUnknown };
  // The type is kept as a 16-bit number, not as the enum; its default, eUnknown, is 4.
  int16_t eScriptType = eUnknown, stScriptID = -1, stEnterID = -1, stTargetPlayer = -1, stReqPlayer = -1;
};

struct Msg_C_S_ChancelState : Msg<Msg_C_S_ChancelState, 1409> {
  int32_t iStateID = -1;
};

// Texts and windows that the server opens.

struct MsgShowText : Msg<MsgShowText, 2091, To::ComProcessNet> {
  // Runs row by row from the left top: 0 to 2 above, 3 to 5 in the middle, 6 to 8 below. byAlign
  // carries the number, so the order is part of the protocol.
  enum enumAlignTypt {
    eAlignLeftTop,
    eAlignTop,
    eAlignRightTop,
    eAlignLeft,
    eAlignMiddle,
    eAlignRight,
    eAlignLeftBottom,
    eAlignBottom,
    eAlignRightBottom,
    eAlignMax
  };
  enum enumStringLegth { STRING_LEGTH = 256 };
  bool bTile = false; // in a message box
  uint32_t dwTime = 0, dwColor = 0;
  uint8_t byAlign = 0;
  Utf8<STRING_LEGTH> szText;
  WIRE(bTile, dwTime, dwColor, byAlign, szText)
};

struct MsgClientShowMsg : Msg<MsgClientShowMsg, 2165, To::ComProcessNet> {
  Utf8<256> szMsg;
  WIRE(szMsg)
};

struct MsgOpenUI : Msg<MsgOpenUI, 2172, To::Handler> {
  int32_t uiFlag = 0; // which window, from 1 to 7
  int32_t uiEx = 0;   // what it shall show
  WIRE(uiFlag, uiEx)
};

struct MsgReqFirstTip : Msg<MsgReqFirstTip, 1343> {
  uint16_t usFirstInfo = 0;
};

struct MsgAckShowEmsmrg : Msg<MsgAckShowEmsmrg, 1155> {
  enum enumShowEmsmrg { e_ByVar, e_All, e_max };
  int32_t nIndex = e_All, nValue = -1;
};

struct MsgReqEmsmrg : Msg<MsgReqEmsmrg, 2206> {
  // AddMrg raises it with each record; filling ems directly leaves it behind.
  int32_t nCount = 0;
  List<SEMSMrg, 2000> ems;

  bool AddMrg(const SEMSMrg& mrg); // false when the list is full
};

struct MsgShowTimeTop : Msg<MsgShowTimeTop, 2208> {
  uint32_t showtime = 0;
};

struct MsgShutDownTimeTop : Msg<MsgShutDownTimeTop, 2209> {};

} // namespace orvane
