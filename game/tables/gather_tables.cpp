// Reading what can be gathered.
#include "game/tables/gather_tables.h"

#include "game/tables/cell_reader.h"

namespace orvane {

void CCollectRes_wzPair::Init() { m_lstShowItemIDs = ReadDistinctNumbers<uint16_t>(m_strShowIDs); }

void CCollectRes_wzTable::LoadEnumType() {
  static constexpr EnumTexts::Entry types[] = {{"KuangShi", 1}, {"CaoYao", 2}, {"PingGuan", 3}};
  m_dicMatType.Load(types);
}

} // namespace orvane
