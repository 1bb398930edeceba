// Finds the lines of XML elements and errors.
#include "tools/pack/xml_lines.h"

#include <algorithm>
#include <pugixml.hpp>

namespace orvane {

static int LineAt(std::string_view text, ptrdiff_t offset) {
  const std::string_view before = text.substr(0, static_cast<size_t>(std::max<ptrdiff_t>(offset, 0)));
  return static_cast<int>(std::ranges::count(before, '\n')) + 1;
}

bool CheckXml(Sources& sources, const std::string& file, std::string_view text,
              const std::function<void(std::string_view element, int line)>& show) {
  struct Walker : pugi::xml_tree_walker {
    std::function<void(const pugi::xml_node&)> take;
    bool for_each(pugi::xml_node& node) override {
      if (node.type() == pugi::node_element) take(node);
      // Returning false would end the walk at this node.
      return true;
    }
  };
  pugi::xml_document document;
  // As the text is declared to be UTF-8, pugixml does not convert it, and its offsets are
  // positions in `text`. It parses a copy and leaves `text` as it is.
  const pugi::xml_parse_result result =
      document.load_buffer(text.data(), text.size(), pugi::parse_default, pugi::encoding_utf8);
  if (!result) sources.Fail(file, LineAt(text, result.offset), result.description());
  // Without `show` the parsing alone is the check.
  if (!result || !show) return bool(result);
  Walker walker;
  walker.take = [&](const pugi::xml_node& node) { show(node.name(), LineAt(text, node.offset_debug())); };
  document.traverse(walker);
  return true;
}

} // namespace orvane
