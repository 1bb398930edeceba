// XML documents as trees of elements.
#include "engine/core/xml.h"

#include <pugixml.hpp>

#include <algorithm>
#include <sstream>

namespace orvane {

const std::string* XMLElement::Attribute(std::string_view name) const {
  for (const auto& [key, value] : Attributes)
    if (key == name) return &value;
  return nullptr;
}

namespace {
// Counts the lines up to each element; these come in their order.
struct Lines {
  std::string_view text;
  size_t counted = 0;
  int32_t line = 1;

  int32_t Of(const pugi::xml_node& node) {
    const size_t at = std::min(text.size(), static_cast<size_t>(std::max<ptrdiff_t>(node.offset_debug(), 0)));
    for (; counted < at; counted++) line += text[counted] == '\n';
    return line;
  }
};
} // namespace

// Answers false when the tree is deeper than the levels allowed.
static bool Copy(const pugi::xml_node& node, Lines& lines, XMLElement& element, int levels) {
  if (levels == 0) return false;
  element.Tag = node.name();
  element.Line = lines.Of(node);
  for (const pugi::xml_attribute& attribute : node.attributes())
    element.Attributes.emplace_back(attribute.name(), attribute.value());
  for (const pugi::xml_node& child : node.children()) {
    if (child.type() == pugi::node_element) {
      if (!Copy(child, lines, element.Children.emplace_back(), levels - 1)) return false;
    } else {
      element.Text += child.value(); // only text is left: comments and declarations are not parsed
    }
  }
  return true;
}

std::optional<XMLElement> XML::Read(std::string_view text) {
  // The parser reads no document type, so no entity of a document's own can name a file or grow.
  pugi::xml_document document;
  if (!document.load_buffer(text.data(), text.size(), pugi::parse_default, pugi::encoding_utf8)) return std::nullopt;
  XMLElement root;
  Lines lines{text};
  if (!Copy(document.document_element(), lines, root, 100)) return std::nullopt;
  return root;
}

static void Append(pugi::xml_node& parent, const XMLElement& element) {
  pugi::xml_node node = parent.append_child(element.Tag.c_str());
  for (const auto& [key, value] : element.Attributes) node.append_attribute(key.c_str()).set_value(value.c_str());
  for (const XMLElement& child : element.Children) Append(node, child);
  if (element.Children.empty() && !element.Text.empty()) node.text().set(element.Text.c_str());
}

std::string XML::Write(const XMLElement& root) {
  pugi::xml_document document;
  Append(document, root);
  std::ostringstream text;
  document.save(text, "  ", pugi::format_default, pugi::encoding_utf8);
  return text.str();
}

} // namespace orvane
