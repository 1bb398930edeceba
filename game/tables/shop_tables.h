// Shops with fixed goods: the mall, the pages of the shop window, and what NPCs sell.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/enum_texts.h"

namespace orvane {

CSV_COLUMNS(CShopCenterPair, INT(m_nIndex), INT(m_nid), TEXT(m_strItemName), TEXT(m_strItemNameES),
            TEXT(m_strDescription), TEXT(m_strDescriptionES), INT(m_nQuality), INT(m_nShelf), INT(m_nPrice),
            INT(m_nVIPPrice), INT(m_nShowPrice), INT(m_nPrice2), INT(m_nVIPPrice2), FLOAT(m_fAgio),
            TEXT(m_strImagePath), INT(m_nNumber), INT(m_nRefurbish), BOOL(m_bHot), BOOL(m_bNew), INT(m_nShowType),
            INT(m_nHasStock), INT(m_nIsShow), INT(m_nProfession), INT(m_nIsUseSilver), INT(m_nGuaJi), INT(m_nTaskID),
            INT(m_nTaskCout))

enum class eShopCenter_ShowType : int32_t { eShowType_None, eShowType_0, eShowType_1, eShowType_Max };

class CShopCenterTable : public CsvTable {
  CSV_TABLE_BODY(ShopCenter)
public:
  using Goods = GroupBy<CShopCenterPair>::List;
  static const Goods& GetShopListBySelf(int32_t nSelf);
  static const CShopCenterPair* GetShopItemByID(uint16_t ustItemID) { return GetShopCenterPair(ustItemID); }
  static const CShopCenterPair* GetShopItemByItemID(uint16_t ustItemID); // counts on indexes from 1 without a gap
  static CsvRows<CShopCenterPair> GetAllShopItem() { return Rows(); }
  static int32_t GetItemSize() { return static_cast<int32_t>(Rows().size()); }
  ENUM_TEXTS(ShowType, eShopCenter_ShowType) // finds nothing: the types have no words

  void LoadPair(const CShopCenterPair& row);
  GroupBy<CShopCenterPair> m_mapItemShelfData;
  GroupBy<CShopCenterPair> m_mapItemHotData; // 0: what sells well, 1: what is new
  GroupBy<CShopCenterPair> m_mapItemShowHotData;
};

enum emTESK_Shops_GoodsShelf : int32_t {
  eShopsGoodsShelf_None,
  eShopsGoodsShelf_Material,
  eShopsGoodsShelf_Restore,
  eShopsGoodsShelf_Hero, // an item's number is also that of the hero who is sold
  eShopsGoodsShelf_Day,
  eShopsGoodsShelf_Week,
  eShopsGoodsShelf_Max,
};

CSV_COLUMNS(CShops_wzPair, INT(m_nIndex), INT(m_nGoodsID), INT(m_nGoodsShelf), INT(m_nGroupCount), INT(m_nGroupPrice),
            INT(m_nSingleBuyMaxGroup))

class CShops_wzTable : public CsvTable {
  CSV_TABLE_BODY(Shops_wz)
public:
  using Goods = std::vector<const CShops_wzPair*>;
  // The table's own list: what is sorted or taken out stays so. Copy it to leave out what one player has.
  static Goods& GetGoodsShelfFilter(int32_t eShelf);
  void LoadPair(const CShops_wzPair& row);

private:
  Goods m_dcGoodsShelfFilter[eShopsGoodsShelf_Max];
};

// Which NPC sells what, and how often by a task counter, if that is above 0.
CSV_COLUMNS(CNpcShopListPair, INT(m_nIndex), INT(m_nNpcID), INT(m_nNpcShopID), INT(m_nTaskID), INT(m_nTaskCount),
            TEXT(m_strcomment))

class CNpcShopListTable : public CsvTable {
  CSV_TABLE_BODY(NpcShopList)
public:
  static std::vector<const CNpcShopListPair*> GetNpcShopItems(int32_t nNpcID);
  static std::vector<int32_t> GetNpcShopItemIDs(int32_t nNpcID); // the same as rows of NpcShopItem
};

CSV_COLUMNS(CNpcShopItemColumns, INT(m_nID), INT(m_nItemId), INT(m_nGoldPrice), INT(m_nSilverPrice), INT(m_nNumber),
            INT(m_nWeight), TEXT(m_strcomment))

struct CNpcShopItemPair : CNpcShopItemColumns {
  bool IsProfiteerShop() const { return m_nWeight > 0; } // sold only m_nNumber at a time
};
CSV_TABLE(NpcShopItem)

} // namespace orvane
