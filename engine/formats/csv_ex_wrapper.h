// The base of every configuration table: loads the text once, lets the table build its records, drops the text.
#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class CsvEx;

class CsvExWrapper {
public:
  CsvExWrapper();
  virtual ~CsvExWrapper();
  CsvExWrapper(const CsvExWrapper&) = delete;
  CsvExWrapper& operator=(const CsvExWrapper&) = delete;

  bool Load(std::string_view bytes, std::string_view name); // an entry of a pack
  bool Load(std::string_view bytes);                        // a table that is loaded stays as it is
  bool LoadFile(const std::string& path);                   // a loose file; the text stays
  bool Save(std::string& bytes);
  bool SaveFile(std::string path, bool bNewCreate); // an empty path is that of the last loose file

  void SetTitle(std::vector<std::string> displayNames, std::vector<std::string> fieldNames,
                const std::vector<std::string_view>& types);
  int32_t GetFileNums() const; // rows of text
  bool IsLoaded() const { return m_bLoaded; }
  void SetLoad(bool loaded) { m_bLoaded = loaded; }

  // Free text in cells writes ";" for ",".
  static std::string LoadStringWithComma(std::string_view text);
  static std::string SaveStringWithComma(std::string_view text);

  virtual void SaveRows(); // records to text; the base drops the text
  virtual void Clear();    // before a load; the base drops the text
  virtual void ClearData() {}
  virtual void LoadRows() {} // text to records; may refuse the text with SetLoad(false)

protected:
  std::string ClassName() const; // for the log

  std::unique_ptr<CsvEx> m_csv;
  bool m_bLoaded = false;
  std::string m_strOpenPath;
  std::string m_strName; // of the pack entry, in lower case
};

} // namespace orvane
