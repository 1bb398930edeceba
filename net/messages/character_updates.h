// What keeps the local character in step with the server: money, bag, equipment, level, quest states.
#pragma once
#include "net/message.h"
#include "net/records/bag_sort.h"
#include "net/records/item.h"
#include "net/records/skill.h"

namespace orvane {

// Describes the changes the server makes to the local character after world entry, from money and
// bag to quest states. Each message derives from Msg, which ties it to a number and often to a
// receiver: bag changes go to PackNet, money to BasePropertyNet. The WIRE list picks the fields
// that travel and their order; a field left out of it keeps its default. Several defaults mean
// "none" or "unchanged" instead of a real value, so they have to be tested before use.
struct UpdateBodyStatus {
  int16_t stStatusID = 0;
  uint16_t cStatusLevel = 0;
  bool bIsLast = false;
  uint32_t dwDurationTime = 0;
};

// Money. An amount of silver of 0xFFFFFFFF has not changed.

struct MsgMoneyChange : Msg<MsgMoneyChange, 2031, To::BasePropertyNet> {
  uint32_t dwNumber = 0xFFFFFFFF, dwNumberBind = 0xFFFFFFFF;
  int32_t nChangeNum = 0;
  WIRE(dwNumber, dwNumberBind, nChangeNum)
};

struct MsgRMBGoldChange : Msg<MsgRMBGoldChange, 2159, To::BasePropertyNet> {
  uint32_t dwNumber = 0xFFFFFFFF, dwNumberBind = 0xFFFFFFFF, dwRMBGold = 0xFFFFFFFF;
  // Two bytes after three amounts of four: 14 + 12 + 2 is the 28 in the table.
  uint16_t shVIPLevel = 0;
  WIRE(dwNumber, dwNumberBind, dwRMBGold, shVIPLevel)
};

struct MsgAckGlodCovSilver : Msg<MsgAckGlodCovSilver, 2160> {
  uint16_t ustCount = 0, ustSilver = 0;
};

struct MsgGlodCovSilver : Msg<MsgGlodCovSilver, 1124> {
  uint16_t ustCount = 0;
};

// Items in the bag and worn.

struct MsgGetItem2 : Msg<MsgGetItem2, 2029, To::PackNet> {
  enum EResult { RESULT_SUCCESS, RESULT_NOSPACE, RESULT_ITEMLOCKED, RESULT_UNKNOW };
  SCharItem item;
  int32_t enResult = RESULT_SUCCESS; // only then there is an item
  int32_t stPacketIdx = -1;          // its place in the bag
  bool bInfo = true;                 // tell the player
  WIRE(item, enResult, stPacketIdx, bInfo)
};

struct MsgRemoveItem : Msg<MsgRemoveItem, 2076, To::PackNet> {
  uint16_t ustItemID = 0, ustCount = 0;
  uint16_t ustPackIndex = 0xFFFF; // 0xFFFF: wherever such an item lies
  WIRE(ustItemID, ustCount, ustPackIndex)
};

struct MsgEquipChanged2 : Msg<MsgEquipChanged2, 1024, To::PackNet> {
  uint8_t cWhere = 0; // equipment slot
  SCharItem equip;
  // The default is 0xFFFF in a signed field of 32 bits, so it is 65535 and not -1. Compare with
  // 0xFFFF.
  int32_t nRealSkinID = 0xFFFF;
  WIRE(cWhere, equip, nRealSkinID)
};

struct Msg_S_C_Update_PackIndex : Msg<Msg_S_C_Update_PackIndex, 2328, To::PackNet> {
  // Sent as four bytes by position. It decides which container ustPackIndex counts in, so the
  // index means nothing without it.
  enum EContainerType { ePack, eStorage, eEquipment, eDromeBar, eInfyBag, eMax };
  int32_t eContainerType = ePack;
  uint16_t ustPackIndex = 0;
  SCharItem item;
  WIRE(eContainerType, ustPackIndex, item)
};

struct MsgChangeBagSize : Msg<MsgChangeBagSize, 2175, To::PackNet> {
  uint16_t ustCurSize = 0;
  WIRE(ustCurSize)
};

struct Msg_S_C_bCanNotBeTraded : Msg<Msg_S_C_bCanNotBeTraded, 2509> {
  bool bCanNotBeTraded = true;
};

struct MsgAckEquip : Msg<MsgAckEquip, 2045> {
  enum enumAckEquip { Result_Success, Result_Failed };
  int16_t stResult = 0;
  uint16_t ustWhere = 0, ustPackIndex = 0;
  bool bDrome = false;
};

struct MsgChangeItemPos : Msg<MsgChangeItemPos, 1031> {
  uint16_t ustSrcIndex = 0, ustDstIndex = 0;
  int32_t nWhichIs = 0;
};

struct MsgAckStorageMoveItem2 : Msg<MsgAckStorageMoveItem2, 2380> {
  enum E_MoveType { Type_StorageToPack, Type_PackToStorage, Type_StorageToStorage, Type_Max };
  bool bMoveResult = false;
  // Type_Max is 3 and names no move, so an unfilled message matches none of the three kinds.
  int32_t enMoveType = Type_Max;
  uint16_t ustDstIndex = 0xFFFF, ustSrcIndex = 0xFFFF;
  SCharItem stDstItem, stSrcItem; // stay here
  // The two items are left out, so the size is 14 + 1 + 4 + 2 + 2 = 23; with them it would grow by
  // 69 bytes each.
  WIRE(bMoveResult, enMoveType, ustDstIndex, ustSrcIndex)
};

struct MsgUpdateStorage : Msg<MsgUpdateStorage, 2094> {
  enum enumUpadteStorage { NPCSTRING_LEGTH = 256 };
  uint32_t dwCharacterId = 0;
  int32_t nNpcId = 0;
  SCharStorageData stStorage;
  bool bIfApp_ClearPwd = false;
  Array<float, 90> fCostOfFetchItem;
  std::string szItem_Pwd;
  Array<std::string, 90> sCityName;
};

// Sorted bags.

struct MsgAckSortItem : Msg<MsgAckSortItem, 2394, To::PackNet> {
  SExchangeLink sExLink;
  WIRE(sExLink.MAX_EXCHANGELINK, sExLink) // the limit comes first, and holds for all chains from now on
};

struct MsgConfirmSortedPack : Msg<MsgConfirmSortedPack, 2397, To::PackNet> {
  int32_t nCount = 0;
  // All 108 places of 16 bytes travel, 1728 in all, and nCount does not shorten the message: 14 +
  // 4 + 1728 = 1746.
  Array<SConfirmInfo, 108> items;
  WIRE(nCount, items)
};

struct MsgConfirmSortedStorage : Msg<MsgConfirmSortedStorage, 2398> {
  int32_t nCount = 0;
  // Shorter than the list of the bag, 90 places against 108, so the two messages are not
  // interchangeable.
  Array<SConfirmInfo, 90> items;
  WIRE(nCount, items)
};

struct MsgUpdateSortedPack : Msg<MsgUpdateSortedPack, 2395> {
  SCharItemBagData stPack;
};

struct MsgUpdateSortedStorage : Msg<MsgUpdateSortedStorage, 2396> {
  SCharStorageData stStorage;
};

struct MsgSyncOverlapItemEnd : Msg<MsgSyncOverlapItemEnd, 2483, To::PackNet> {
  enum EOverlapType { E_PACK, E_STORAGE, E_MAX };
  // E_MAX stands for neither container until a message has been read.
  int32_t enumOverlapType = E_MAX;
  bool bCallSortItem = true;
  WIRE(enumOverlapType, bCallSortItem)
};

// What others see.

struct MsgUpdateVisualEquip : Msg<MsgUpdateVisualEquip, 2058, To::PlayerMgr_Msg> {
  // Twelve items of 69 bytes, 828 in all. Empty places are sent too, so the position in the array
  // is kept.
  Array<SCharItem, 12> items;
  WIRE(items)
};

struct MsgUpdateVisualDrome : Msg<MsgUpdateVisualDrome, 2313> {
  SCharItem dromeitem;
};

// Skills.

struct MsgAddSkill : Msg<MsgAddSkill, 2064> {
  SCharSkill skill;
  bool bShow = true;
  WIRE(skill, bShow)
};

struct MsgSkillExpUp : Msg<MsgSkillExpUp, 2144> {
  // Eight bytes on the wire despite the prefix, and ahead of the id.
  int64_t dwSkillExp = 0;
  uint16_t ustSkillID = 0;
  int16_t stSkilllevel = 0;
  WIRE(dwSkillExp, ustSkillID, stSkilllevel)
};

struct Msg_S_C_ChangeFightSkill : Msg<Msg_S_C_ChangeFightSkill, 2643> {
  Array<uint16_t, 5> ustCurUseSkillID;
  int16_t stCurUseElement = 0;
  WIRE(ustCurUseSkillID, stCurUseElement)
};

// Level, points, quest states.

struct MsgCharacterLevelup : Msg<MsgCharacterLevelup, 2024, To::PlayerMgr_Msg> {
  uint16_t ustNewLevel = 0;
  WIRE(ustNewLevel)
};

struct MsgTellExploit : Msg<MsgTellExploit, 2068, To::Handler> {
  // -1 until read, since 0 could be taken for an id.
  int16_t stCharId = -1;
  uint32_t dwExploit = 0;
  WIRE(stCharId, dwExploit)
};

struct Msg_S_C_Update_CharLifeToViewClient : Msg<Msg_S_C_Update_CharLifeToViewClient, 2366> {
  int32_t nHp = 0, nHpMax = 0, nMp = 0, nMpMax = 0;
  WIRE(nHp, nHpMax, nMp, nMpMax)
};

struct MsgUpdateVipLevel : Msg<MsgUpdateVipLevel, 2419> {
  int32_t nVipLevel = 0;
  WIRE(nVipLevel)
};

struct MsgUpInfo : Msg<MsgUpInfo, 2113> {
  // BATTR_MAX is 6, the length of nInfo below; the two have to grow together.
  enum enumUpInfo { BATTR_STRENGTH, BATTR_CONSTITUTION, BATTR_AGILITY, BATTR_APP, BATTR_MAGIC, BATTR_LUCK, BATTR_MAX };
  Array<int32_t, 6> nInfo;
};

struct MsgChangePower : Msg<MsgChangePower, 2154, To::CharVarNet> {
  int16_t stPower = 0, stPowerMax = 0;
  WIRE(stPower, stPowerMax)
};

struct MsgChangePowerPoint : Msg<MsgChangePowerPoint, 2155, To::CharVarNet> {
  int16_t stPoint = 0, stPointMax = 0;
  WIRE(stPoint, stPointMax)
};

struct MsgUpdateBodyStatus : Msg<MsgUpdateBodyStatus, 2060> {
  int16_t npc_id = 0, num = 0;
  Array<UpdateBodyStatus, 32> data;
};

struct MsgTellCharVar : Msg<MsgTellCharVar, 2072, To::CharVarNet> {
  enum enumTellCharVarMax { eStateChange, eGetNewQuest, eQuestDone };
  // One quest in four bytes: two for the id, one for the state and one for the action.
  struct State {
    int16_t stQuestId = 0;
    int8_t chState = 0;
    // Holds a value of enumTellCharVarMax, narrowed to one byte.
    uint8_t byAction = eStateChange;
    WIRE(stQuestId, chState, byAction)
  };
  bool m_bFristEnterTheWorld = false;
  int32_t nStateCount = 0;
  // At four bytes a state, a full list adds 24000 bytes to the 19 of an empty message.
  List<State, 6000> states;
  // The count precedes the list because it sets how many states are read. Above 6000 it is
  // clamped, so a long message still delivers its first states, whereas Over::Reject would lose
  // them all.
  WIRE(m_bFristEnterTheWorld, nStateCount, Counted{states, nStateCount, Over::Clamp})
};

// Speed and control.

struct MsgUpdateMoveSpeed : Msg<MsgUpdateMoveSpeed, 2059, To::WZ_Net> {
  float fMoveSpeed = 0;
  WIRE(fMoveSpeed)
};

struct MsgPKStateChange : Msg<MsgPKStateChange, 2147> {
  int16_t shCharID = -1, shState = 0, shPKValue = 0;
};

struct MsgChangePKFlag : Msg<MsgChangePKFlag, 1112> {
  int16_t shFlag = 0;
};

struct MsgCanControlMoving : Msg<MsgCanControlMoving, 2157> {
  bool bCanControlMoving = false;
};

} // namespace orvane
