// Tables of the content, as makers read them: the text of each cell, found by the name of its column.
#pragma once
#include <optional>
#include <string>
#include <vector>

namespace orvane {

class RecipeTable {
public:
  static std::optional<RecipeTable> Read(const std::string& file);

  using Row = std::vector<std::string>;
  std::optional<size_t> Column(const std::string& name) const;
  const std::vector<Row>& Rows() const { return m_rows; }
  const std::string& Cell(const Row& row, const std::string& column) const; // empty where there is none

private:
  Row m_names;
  std::vector<Row> m_rows;
};

} // namespace orvane
