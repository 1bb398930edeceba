// XML documents as trees of elements.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace orvane {

struct XMLElement {
  std::string Tag;
  std::string Text; // what stands in the element itself
  std::vector<std::pair<std::string, std::string>> Attributes;
  std::vector<XMLElement> Children;
  int32_t Line = 0; // of the document

  const std::string* Attribute(std::string_view name) const; // null when missing
};

class XML {
public:
  // The root element; none for malformed text, or for one nested too deeply.
  static std::optional<XMLElement> Read(std::string_view text);
  // A document with one element a line. The text of an element that has children is left out.
  static std::string Write(const XMLElement& root);
};

} // namespace orvane
