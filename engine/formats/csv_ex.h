// One configuration table as text: three header lines (display names, field names, types) and the data rows.
//
// A cell may stand in double quotes, and then hold ",". A quoted empty cell ends its row; leave an empty cell bare.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class CsvEx {
public:
  // What header line 3 declares. It is kept for saving; readers choose by themselves how they read a column.
  enum eTypes {
    TypeUnknown,
    Typedouble,
    Typefloat,
    TypeInt,
    TypeUint,
    TypeBool,
    TypeString,
    TypeInt64,
    TypeVector3,
  };

  CsvEx() = default;
  CsvEx(const CsvEx&) = delete;
  CsvEx& operator=(const CsvEx&) = delete;

  bool Load(std::string_view bytes);
  bool LoadFile(const std::string& path);
  void Save(std::string& bytes) const;
  // Writes a new file, with its folder, or else into one that exists.
  bool SaveFile(const std::string& path, bool bNewCreate) const;

  int32_t GetRows() const { return static_cast<int32_t>(m_dt.size()); }
  int32_t GetCols() const { return static_cast<int32_t>(m_strArrEName.size()); }

  // For those who check a file: its text, of which all cells are parts, and what a row has of it.
  const std::string& GetText() const { return m_text; }
  int32_t GetWidth(int32_t row) const { return static_cast<int32_t>(m_dt[static_cast<size_t>(row)].count); }
  int32_t GetLine(int32_t row) const { return m_dt[static_cast<size_t>(row)].line; } // in the file; 0 for an added row

  // A cell that is missing or does not read as asked gives "", 0 or false.
  std::string_view GetData(int32_t row, int32_t col) const;
  int32_t GetIntData(int32_t row, int32_t col) const;
  uint32_t GetUintData(int32_t row, int32_t col) const; // a negative number keeps its bits
  int64_t GetInt64Data(int32_t row, int32_t col) const;
  float GetFloatData(int32_t row, int32_t col) const;
  bool GetBoolData(int32_t row, int32_t col) const; // "true" in any letter case

  eTypes GetType(int32_t) const { return TypeUnknown; }
  void GetColInfo(int32_t col, std::string& displayName, std::string& fieldName, eTypes& type) const;
  const std::vector<std::string>& GetArrCName() const { return m_strArrCName; }
  const std::vector<std::string>& GetArrEName() const { return m_strArrEName; }
  const std::vector<eTypes>& GetIndexType() const { return m_IndexType; }
  void SetCNameENameType(std::vector<std::string> displayNames, std::vector<std::string> fieldNames,
                         std::vector<eTypes> types);

  int32_t AddRow(); // one empty cell for each field name; answers its index
  void SetData(int32_t row, int32_t col, std::string_view text);
  void Clear(); // the rows; the header stays

  static bool IsEmptyOrSpace(std::string_view text);
  static eTypes String2Type(std::string_view name);
  static std::string_view Type2String(eTypes type);

private:
  // The cells of a row lie side by side in m_cells. Tables are large, so both are small.
  struct Row {
    uint32_t first = 0, count = 0;
    int32_t line = 0;
  };
  struct Cell {
    uint32_t at = 0, size = 0; // in m_text
  };
  bool ReadHeader(std::string_view names, std::vector<std::string>& header, const char* complaint);
  void ReadRow(std::string_view line, int32_t number);
  bool CheckCSV() const;
  void LogRow(int32_t row) const;

  std::vector<Row> m_dt;
  std::vector<Cell> m_cells;
  std::string m_text; // of the file, then those of cells that were set
  std::vector<std::string> m_strArrCName, m_strArrEName;
  std::vector<eTypes> m_IndexType;
};

} // namespace orvane
