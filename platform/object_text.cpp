// Object trees as text.
#include "platform/log.h"
#include "platform/object_template.h"

#include <pugixml.hpp>
#include <sstream>

namespace orvane {

static const int kMaxDepth = 200;

std::string_view ObjectTemplate::Field(std::string_view name) const {
  for (const auto& [known, value] : fields)
    if (known == name) return value;
  return {};
}

static ObjectTemplate::Fields ReadAttributes(const pugi::xml_node& node) {
  ObjectTemplate::Fields fields;
  for (const auto& attribute : node.attributes()) fields.emplace_back(attribute.name(), attribute.value());
  return fields;
}

static bool ReadObject(const pugi::xml_node& node, ObjectTemplate& object, int depth) {
  if (depth > kMaxDepth) return false;
  object.fields = ReadAttributes(node);
  for (const auto& child : node.children()) {
    if (child.type() != pugi::node_element) continue;
    if (std::string_view(child.name()) != "object") {
      object.components.push_back({child.name(), ReadAttributes(child)});
    } else if (!ReadObject(child, object.children.emplace_back(), depth + 1)) {
      return false;
    }
  }
  return true;
}

std::optional<ObjectTemplate> ParseTemplate(std::string_view text) {
  pugi::xml_document document;
  const pugi::xml_parse_result result = document.load_buffer(text.data(), text.size());
  ObjectTemplate object;
  if (!result || !document.child("object") || !ReadObject(document.child("object"), object, 0)) {
    WriteLog(LogLevel::Error,
             std::string("object template: ") + (result ? "no object, or too deep" : result.description()));
    return std::nullopt;
  }
  return object;
}

static void WriteAttributes(pugi::xml_node node, const ObjectTemplate::Fields& fields) {
  for (const auto& [name, value] : fields) node.append_attribute(name.c_str()) = value.c_str();
}

static void WriteObject(pugi::xml_node& parent, const ObjectTemplate& object) {
  pugi::xml_node node = parent.append_child("object");
  WriteAttributes(node, object.fields);
  for (const auto& component : object.components)
    WriteAttributes(node.append_child(component.type.c_str()), component.fields);
  for (const auto& child : object.children) WriteObject(node, child);
}

std::string WriteTemplate(const ObjectTemplate& object) {
  pugi::xml_document document;
  WriteObject(document, object);
  std::ostringstream out;
  document.save(out, "  ", pugi::format_default | pugi::format_no_declaration);
  return out.str();
}

} // namespace orvane
