// Resource descriptors as rows of a table.
#include "engine/formats/csv_all_res_info.h"

#include "engine/core/text.h"
#include "engine/formats/csv_ex.h"

namespace orvane {

// Turns each row into one shared descriptor and writes the descriptors back as rows. The list
// keeps all rows in their order, while the two maps find the same objects by name and id, so a
// change made through one is seen through the others. Loading adds to what is there, so Clear has
// to come first where old entries should go. Saving goes by the list alone: a descriptor that is
// only in a map is not written.
void CsvAllResInfo::LoadRows() {
  for (int32_t row = 0; row < m_csv->GetRows(); row++) {
    auto info = std::make_shared<ResInfo>();
    info->nResID = m_csv->GetUintData(row, 0);
    info->strName = m_csv->GetData(row, 1);
    info->iSize = m_csv->GetIntData(row, 2);
    info->iVersion = m_csv->GetIntData(row, 3);
    info->strUrl = ToLower(m_csv->GetData(row, 4));
    info->iType = ResInfo::String2Type(m_csv->GetData(row, 5));
    info->nCacheflags = m_csv->GetUintData(row, 6);
    info->nResExr = m_csv->GetUintData(row, 7);
    info->strFakeUrl = ToLower(m_csv->GetData(row, 8));
    m_lstResinfo.push_back(info);
    // Rows with the same name all stay in the list, but the map keeps the last one.
    m_mapNameResInfo[info->strName] = info;
    m_mapIDResInfo[info->nResID] = info;
  }
}

void CsvAllResInfo::SaveRows() {
  CsvExWrapper::SaveRows();
  for (const ResInfo::Ptr& info : m_lstResinfo) {
    // The order must match the column numbers in LoadRows, from the id in 0 to the second address
    // in 8.
    const std::string cells[] = {std::to_string(info->nResID),
                                 info->strName,
                                 std::to_string(info->iSize),
                                 std::to_string(info->iVersion),
                                 info->strUrl,
                                 ResInfo::Type2String(info->iType),
                                 std::to_string(info->nCacheflags),
                                 std::to_string(info->nResExr),
                                 info->strFakeUrl};
    const int32_t row = m_csv->AddRow();
    for (int32_t col = 0; const std::string& cell : cells) m_csv->SetData(row, col++, cell);
  }
}

// Descriptors that someone else still holds live on, since the containers only share them.
void CsvAllResInfo::Clear() {
  CsvExWrapper::Clear();
  m_lstResinfo.clear();
  m_mapNameResInfo.clear();
  m_mapIDResInfo.clear();
}

} // namespace orvane
