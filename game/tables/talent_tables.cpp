// Reading talents.
#include "game/tables/talent_tables.h"

#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "game/tables/cell_reader.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/talents.h"

namespace orvane {

void CTianFu_wzPair::Init() {
  CellReader bonuses(m_strFightAttribute, WrongCount::Stop, 2);
  int32_t attribute;
  for (int32_t value; bonuses.Next(attribute, value);) {
    int32_t& sum = arrFightAttribute[WrapSub(attribute, 100)];
    sum = WrapAdd(sum, value);
  }
  if (bonuses.Stopped()) DebugCustom::LogError(FormatText("TianFu_wz is ERROR!!! ID={0}", {m_nID}));
}

const std::string& CTianFu_wzPair::GetTianFuTypeStr() const {
  return CString_clientTable::GetString(IsXianTian() ? eEnumType_WZ_HeroTianFu_Tips1 : eEnumType_WZ_HeroTianFu_Tips2);
}

std::vector<uint16_t> CTianFu_wzTable::GetTianFuListByTianFuType(int32_t emType) {
  std::vector<uint16_t> talents;
  for (const CTianFu_wzPair& row : Rows())
    if (row.m_nTianFuType == emType) talents.push_back(row.GetTFID());
  return talents;
}

void CTianFu_wzTable::LoadEnumType() {
  m_dicRandType.LoadNumbers(29);
  m_dicTianFuType.LoadNumbers(3);
}

static std::vector<int32_t> ReadTalents(std::string_view cell) {
  std::vector<int32_t> talents = ReadNumbers<int32_t>(cell);
  std::erase_if(talents, [](int32_t id) { return id < 1; });
  return talents;
}

void CHeroTianFu_wzPair::Init() {
  m_lstXianTian = ReadTalents(m_strXainTian);
  m_lstMainTF = ReadTalents(m_strMainTFID);
}

bool CHeroTianFu_wzPair::IsMainTFByID(uint16_t id) const { return std::ranges::count(m_lstMainTF, id) > 0; }

} // namespace orvane
