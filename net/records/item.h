// One item: as the server sends it, as the bag and the windows hold it, and in short.
#pragma once
#include "net/records/feature_limits.h"
#include "net/wire/wire.h"
#include "platform/ref.h"

namespace orvane {

struct SAffixAttribute {
  uint16_t ustAttriID = 0, ustAttriValue = 0;
  WIRE(ustAttriID, ustAttriValue)

  bool IsNull() const { return ustAttriID == 0 || ustAttriValue == 0; }
};
static_assert(WireSize<SAffixAttribute> == 4);

struct SItemBaseInfo {
  uint16_t ustItemID = 0xFFFF;
  int64_t nOnlyInt = 0; // tells this very item from all others
  int16_t stPacketIdx = 0;
  uint16_t ustItemCount = 0;
  uint32_t dwMoneyValue = 0;
  int64_t n64UseTime = -1;
  uint32_t dwValue = 0;
  int8_t bIsCanTrade = -1, bIsCanSellShop = -1;
  WIRE(ustItemID, nOnlyInt, stPacketIdx, ustItemCount, dwMoneyValue, n64UseTime, dwValue, bIsCanTrade, bIsCanSellShop)
};
static_assert(WireSize<SItemBaseInfo> == 32);

struct SEquipData {
  int32_t usHP = -1, usHpMax = 0; // durability
  bool bIsSoulBounded = false;
  uint8_t m_nIntensifyLevelES = 0, m_nIntensifyHedgeLevel = 0, m_szQualityES = 0;
  Array<SAffixAttribute, 5> sEquipAffixAttribute;
  WIRE(usHP, usHpMax, bIsSoulBounded, m_nIntensifyLevelES, m_nIntensifyHedgeLevel, m_szQualityES, sEquipAffixAttribute)
};
static_assert(WireSize<SEquipData> == 32);

struct StorageInfo {
  bool bIsLocked = false;
  WIRE(bIsLocked)
};

class CCharItem;

struct SCharItem {
  bool bCanUse = true;
  SItemBaseInfo itembaseinfo;
  SEquipData equipdata;
  StorageInfo storageinfo;
  WIRE(as<int32_t>(bCanUse), itembaseinfo, equipdata, storageinfo)

  bool IsNull() const;                         // an empty slot
  bool Included(const SCharItem& other) const; // the same kind of item, and at least as many
  int CountAffixNum() const;
  CCharItem ToClass() const;
};
static_assert(WireSize<SCharItem> == 69);

// An item that the client holds. Its owner is the bag, the storage or the hero that it lies in; everybody else keeps
// a Ref to it. A copy is an item of its own.
class CCharItem : public SCharItem, public Referable {
public:
  CCharItem() = default;
  explicit CCharItem(const SCharItem& item) : SCharItem(item) {}

  void Clear(); // empties the slot; affixes, place, values and levels stay
};

struct CCharItemOverview {
  uint16_t m_ustItemID = 0xFFFF, m_ustItemCount = 0;
  WIRE(m_ustItemID, m_ustItemCount)

  void Clear() { *this = {}; }
  void Empty() { m_ustItemCount = 0; }
  bool SetItem(uint16_t id, uint16_t count); // refuses the id of "no item"
  bool SetItemID(uint16_t id) { return SetItem(id, m_ustItemCount); }
  bool SetItemCount(uint16_t count);
  void AddItem(int64_t count); // the count stays within its type
  void DelItem(int64_t count) { AddItem(-count); }
  uint16_t GetItemID() const { return m_ustItemID; }
  uint16_t GetItemCount() const { return m_ustItemCount; }
};
static_assert(WireSize<CCharItemOverview> == 4);

// An item of the tower's own bag.
struct BabelPackItem {
  uint16_t ustItemID = 0xFFFF;
  int64_t nOnlyInt = 0;
  uint16_t ustItemCount = 0;
  WIRE(ustItemID, nOnlyInt, ustItemCount)

  bool IsNull() const { return ustItemID == 0 || ustItemID == 0xFFFF || nOnlyInt == 0 || ustItemCount == 0; }
};
static_assert(WireSize<BabelPackItem> == 12);

// A dropped item in sight, with who may take it.
struct SDropItem_ItemCharEx {
  bool m_bHaveMaster = false, m_bMasterIsMe = false;
  int16_t m_MasterID = 0;
  int32_t m_AdscriptionPlayerId = 0, m_AdscriptionGroupId = 0;
  bool m_bAdscription_teamHeader = false, m_bHold_GroupId = false;
  uint16_t m_usIndex = 0, m_usItemID = 0;
  uint8_t m_szQualityES = 0, m_nIntensifyLevelES = 0;
  bool m_bBindAfterPicked = false;
  WIRE(as<int32_t>(m_bHaveMaster), as<int32_t>(m_bMasterIsMe), m_MasterID, m_AdscriptionPlayerId, m_AdscriptionGroupId,
       m_bAdscription_teamHeader, m_bHold_GroupId, m_usIndex, m_usItemID, m_szQualityES, m_nIntensifyLevelES,
       m_bBindAfterPicked)
};
static_assert(WireSize<SDropItem_ItemCharEx> == 27);

struct SEnchaseHole {
  uint8_t ucHoleType = 0, ucHoleStatus = 0;
  bool bPerfectEnchase = false;
  uint16_t ustGemID = 0xFFFF;
  WIRE(ucHoleType, ucHoleStatus, bPerfectEnchase, ustGemID)
};
static_assert(WireSize<SEnchaseHole> == 5);

// An item that an enhancement uses up or changes, and where it lies.
struct S_AdvanceInfo {
  uint16_t ustItemID = 0xFFFF;
  int32_t nPackIndex = -1;
  int16_t stSrcType = 0;
  WIRE(ustItemID, nPackIndex, stSrcType)
};
static_assert(WireSize<S_AdvanceInfo> == 8);

struct SCharItemBagData {
  Array<SCharItem, 108> stPackItems;
  WIRE(stPackItems)
};
static_assert(WireSize<SCharItemBagData> == 7452);

struct SCharStorageData {
  Array<SCharItem, 90> stStorageItems;
  WIRE(stStorageItems)
};
static_assert(WireSize<SCharStorageData> == 6210);

// Everything that a player carries.
struct SCharItemBagData_jh {
  Array<SCharItem, New_Item_BagMax> stPackItems;
  Array<SCharItem, New_Item_OtherMax> stOtherPack;
  Array<BabelPackItem, New_Item_BagMax> stBabel;
  WIRE(stPackItems, stOtherPack, stBabel)
};
static_assert(WireSize<SCharItemBagData_jh> == 57540);

} // namespace orvane
