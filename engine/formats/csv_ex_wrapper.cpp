// Loading and saving that all tables share.
#include "engine/formats/csv_ex_wrapper.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/formats/csv_ex.h"

#include <cstdlib>
#include <cxxabi.h>
#include <typeinfo>

namespace orvane {

CsvExWrapper::CsvExWrapper() : m_csv(std::make_unique<CsvEx>()) {}
CsvExWrapper::~CsvExWrapper() = default;

std::string CsvExWrapper::ClassName() const {
  char* text = abi::__cxa_demangle(typeid(*this).name(), nullptr, nullptr, nullptr);
  const std::string name = text ? text : typeid(*this).name();
  std::free(text);
  return name.substr(name.rfind(':') + 1);
}

bool CsvExWrapper::Load(std::string_view bytes, std::string_view name) {
  m_strName = ToLower(name);
  return Load(bytes);
}

bool CsvExWrapper::Load(std::string_view bytes) {
  if (m_bLoaded) return true;
  Clear();
  m_bLoaded = m_csv->Load(bytes);
  if (!m_bLoaded) {
    DebugCustom::LogError("csv: load error!,type = " + ClassName());
    return false;
  }
  LoadRows();
  m_csv->Clear();
  if (m_bLoaded) DebugCustom::Log("csv: load succeed,type = " + ClassName());
  return m_bLoaded;
}

bool CsvExWrapper::LoadFile(const std::string& path) {
  m_strOpenPath = path;
  Clear();
  const bool loaded = m_csv->LoadFile(path);
  LoadRows(); // whatever could be read is better than nothing
  return loaded;
}

bool CsvExWrapper::Save(std::string& bytes) {
  SaveRows();
  m_csv->Save(bytes);
  return true;
}

bool CsvExWrapper::SaveFile(std::string path, bool bNewCreate) {
  if (path.empty()) path = m_strOpenPath;
  SaveRows();
  return m_csv->SaveFile(path, bNewCreate);
}

void CsvExWrapper::SetTitle(std::vector<std::string> displayNames, std::vector<std::string> fieldNames,
                            const std::vector<std::string_view>& types) {
  std::vector<CsvEx::eTypes> declared;
  for (std::string_view type : types) declared.push_back(CsvEx::String2Type(type));
  m_csv->SetCNameENameType(std::move(displayNames), std::move(fieldNames), std::move(declared));
}

int32_t CsvExWrapper::GetFileNums() const { return m_csv->GetRows(); }

std::string CsvExWrapper::LoadStringWithComma(std::string_view text) {
  return ReplaceAll(ReplaceAll(text, ";", ","), "；", ",");
}

std::string CsvExWrapper::SaveStringWithComma(std::string_view text) { return ReplaceAll(text, ",", ";"); }

void CsvExWrapper::SaveRows() { m_csv->Clear(); }
void CsvExWrapper::Clear() { m_csv->Clear(); }

} // namespace orvane
