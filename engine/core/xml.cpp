// XML documents as trees of elements.
#include "engine/core/xml.h"

#include <pugixml.hpp>

#include <sstream>

namespace orvane {

const std::string* XMLElement::Attribute(std::string_view name) const {
  for (const auto& [key, value] : Attributes)
    if (key == name) return &value;
  return nullptr;
}

// Answers false when the tree is deeper than the levels allowed.
static bool Copy(const pugi::xml_node& node, XMLElement& element, int levels) {
  if (levels == 0) return false;
  element.Tag = node.name();
  for (const pugi::xml_attribute& attribute : node.attributes())
    element.Attributes.emplace_back(attribute.name(), attribute.value());
  for (const pugi::xml_node& child : node.children()) {
    if (child.type() == pugi::node_element) {
      if (!Copy(child, element.Children.emplace_back(), levels - 1)) return false;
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
  if (!Copy(document.document_element(), root, 100)) return std::nullopt;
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
