// Reading the tables of the content.
#include "tools/make/recipe_table.h"

#include <algorithm>
#include <fstream>

namespace orvane {

// Turns a comma-separated file into rows of text whose cells are looked up by column name. Cells
// splits one line, flipping its state at each double quote so that a,"b,c" gives a and b,c; an
// empty line still gives one empty cell.
static RecipeTable::Row Cells(const std::string& line) {
  RecipeTable::Row cells(1);
  bool quoted = false;
  for (char c : line) {
    if (c == '"')
      quoted = !quoted;
    else if (c == ',' && !quoted)
      cells.emplace_back();
    else if (c != '\r')
      cells.back() += c;
  }
  return cells;
}

std::optional<RecipeTable> RecipeTable::Read(const std::string& file) {
  std::ifstream lines(file);
  std::string notes, names, types;
  // Three heading lines must be there. The first and third are read past, the second names the
  // columns.
  if (!std::getline(lines, notes) || !std::getline(lines, names) || !std::getline(lines, types)) return std::nullopt;
  RecipeTable table;
  table.m_names = Cells(names);
  for (std::string line; std::getline(lines, line);) table.m_rows.push_back(Cells(line));
  return table;
}

std::optional<size_t> RecipeTable::Column(const std::string& name) const {
  const auto found = std::ranges::find(m_names, name);
  return found == m_names.end() ? std::nullopt : std::optional(static_cast<size_t>(found - m_names.begin()));
}

const std::string& RecipeTable::Cell(const Row& row, const std::string& column) const {
  static const std::string none;
  const std::optional<size_t> place = Column(column);
  // The result points into row, so row must outlive it.
  return place && *place < row.size() ? row[*place] : none;
}

} // namespace orvane
