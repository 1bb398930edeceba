// Goods by their shelves.
#include "game/tables/shop_tables.h"

namespace orvane {

void CShopCenterTable::LoadPair(const CShopCenterPair& row) {
  constexpr int32_t shelves = 23, unadvertised = 19, showTypes = 13;
  if (row.m_nShelf >= 0 && row.m_nShelf < shelves) m_mapItemShelfData.Add(row.m_nShelf, row);
  if (row.m_bHot && row.m_nShelf != unadvertised) m_mapItemHotData.Add(0, row);
  if (row.m_bNew && row.m_nShelf != unadvertised) m_mapItemHotData.Add(1, row);
  if (row.m_nShowType >= 0 && row.m_nShowType < showTypes) m_mapItemShowHotData.Add(row.m_nShowType, row);
}

const CShopCenterTable::Goods& CShopCenterTable::GetShopListBySelf(int32_t nSelf) {
  return Instance()->m_mapItemShelfData.Find(nSelf);
}

const CShopCenterPair* CShopCenterTable::GetShopItemByItemID(uint16_t ustItemID) {
  for (int32_t index = 1; index <= GetItemSize(); index++)
    if (const CShopCenterPair* row = GetShopCenterPair(index); row && row->m_nid == ustItemID) return row;
  return nullptr;
}

void CShops_wzTable::LoadPair(const CShops_wzPair& row) {
  if (row.m_nGoodsShelf > eShopsGoodsShelf_None && row.m_nGoodsShelf < eShopsGoodsShelf_Max)
    m_dcGoodsShelfFilter[row.m_nGoodsShelf].push_back(&row);
}

CShops_wzTable::Goods& CShops_wzTable::GetGoodsShelfFilter(int32_t eShelf) {
  if (eShelf > eShopsGoodsShelf_None && eShelf < eShopsGoodsShelf_Max) return Instance()->m_dcGoodsShelfFilter[eShelf];
  static Goods none;
  none.clear();
  return none;
}

std::vector<const CNpcShopListPair*> CNpcShopListTable::GetNpcShopItems(int32_t nNpcID) {
  return RowsWhere(Rows(), [&](const CNpcShopListPair& row) { return row.m_nNpcID == nNpcID; });
}

std::vector<int32_t> CNpcShopListTable::GetNpcShopItemIDs(int32_t nNpcID) {
  std::vector<int32_t> goods;
  for (const CNpcShopListPair* row : GetNpcShopItems(nNpcID)) goods.push_back(row->m_nNpcShopID);
  return goods;
}

} // namespace orvane
