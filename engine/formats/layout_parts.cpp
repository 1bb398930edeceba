// Parts of layouts.
#include "engine/formats/layout_parts.h"

#include "platform/object_template.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdio>
#include <sstream>

namespace orvane {

static constexpr int kMaxDepth = 100; // of parts within parts

using Values = std::vector<std::pair<std::string, std::string>>;

static const std::string* Find(const Values& values, std::string_view name) {
  const auto found = std::ranges::find(values, name, &Values::value_type::first);
  return found == values.end() ? nullptr : &found->second;
}

static void Set(Values& values, std::string_view name, std::string value) {
  const auto found = std::ranges::find(values, name, &Values::value_type::first);
  if (found != values.end())
    found->second = std::move(value);
  else
    values.emplace_back(name, std::move(value));
}

// --- What stands in braces ---

namespace {

// A sum of numbers and values.
class Sum {
public:
  Sum(std::string_view text, const Values& values) : m_text(text), m_values(values) {}
  bool Read(float& result) {
    result = ReadTerms();
    return m_good && Peek() == '\0';
  }

private:
  char Peek() {
    while (!m_text.empty() && m_text.front() == ' ') m_text.remove_prefix(1);
    return m_text.empty() ? '\0' : m_text.front();
  }
  bool Take(char sign) {
    if (Peek() != sign) return false;
    m_text.remove_prefix(1);
    return true;
  }
  void Expect(char sign) { m_good = Take(sign) && m_good; }

  float ReadTerms() {
    float sum = ReadFactors();
    while (m_good) {
      if (Take('+'))
        sum += ReadFactors();
      else if (Take('-'))
        sum -= ReadFactors();
      else
        break;
    }
    return sum;
  }
  float ReadFactors() {
    float product = ReadNumber();
    while (m_good) {
      if (Take('*'))
        product *= ReadNumber();
      else if (Take('/'))
        product /= ReadNumber();
      else
        break;
    }
    return product;
  }
  float ReadNumber() {
    if (Take('-')) return -ReadNumber();
    if (Take('(')) {
      const float inner = ReadTerms();
      Expect(')');
      return inner;
    }
    const bool isName = std::isalpha(static_cast<unsigned char>(Peek()));
    size_t length = 0;
    while (length < m_text.size() &&
           (std::isalnum(static_cast<unsigned char>(m_text[length])) || m_text[length] == '.'))
      length++;
    const std::string_view word = m_text.substr(0, length);
    m_text.remove_prefix(length);
    if (!isName) return ToNumber(word);
    if (word == "min" || word == "max") return ReadBound(word == "max");
    const std::string* value = Find(m_values, word);
    return ToNumber(value ? *value : "");
  }
  float ReadBound(bool highest) {
    Expect('(');
    const float first = ReadTerms();
    Expect(',');
    const float second = ReadTerms();
    Expect(')');
    return highest ? std::max(first, second) : std::min(first, second);
  }
  float ToNumber(std::string_view text) {
    float number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    m_good = m_good && error == std::errc() && end == text.data() + text.size();
    return number;
  }

  std::string_view m_text;
  const Values& m_values;
  bool m_good = true;
};

} // namespace

// --- Replacing the parts of one layout ---

namespace {

// What the names in braces mean at some place, and what the user of the part has put inside it.
struct Scope {
  Values values;
  std::string tag; // of the objects that are written here
  pugi::xml_node inside;
  const Scope* insideScope = nullptr;
};

class Expander {
public:
  Expander(const std::vector<pugi::xml_document>& files, std::string_view text, pugi::xml_node root,
           LayoutParts::Errors& errors)
      : m_files(files), m_text(text), m_root(root), m_errors(errors) {}

  void Add(pugi::xml_node element, const Scope& scope, pugi::xml_node parent);

private:
  struct Use {
    pugi::xml_node element;
    const Scope& scope;
  };
  pugi::xml_node FindPart(std::string_view name) const;
  std::string Fill(pugi::xml_node element, std::string_view text, const Scope& scope);
  Values FillAttributes(pugi::xml_node element, const Scope& scope);
  bool LeftOut(pugi::xml_node element, const Scope& scope);
  void AddObject(pugi::xml_node element, const Scope& scope, const Values& fields, pugi::xml_node parent);
  void AddPart(std::string_view name, const Values& given, const Use& use, pugi::xml_node parent);
  Scope ScopeOf(pugi::xml_node part, const Values& given, const Use& use);
  void AddChildren(pugi::xml_node element, const Scope& scope, pugi::xml_node parent);
  void Fail(pugi::xml_node element, const std::string& why);

  const std::vector<pugi::xml_document>& m_files;
  std::string_view m_text;
  pugi::xml_node m_root; // of the layout
  LayoutParts::Errors& m_errors;
  pugi::xml_node m_written; // the element of the layout itself that is being replaced
  int m_depth = 0;
};

} // namespace

static int LineOf(std::string_view text, std::ptrdiff_t offset) {
  const size_t end = std::min(text.size(), static_cast<size_t>(std::max<std::ptrdiff_t>(offset, 0)));
  return static_cast<int>(std::ranges::count(text.substr(0, end), '\n')) + 1;
}

static bool IsObjectField(std::string_view name) {
  static constexpr std::string_view fields[] = {"name", "tag", "layer", "active", "position", "rotation", "scale"};
  return std::ranges::find(fields, name) != std::end(fields);
}

static bool IsComponent(std::string_view name) { return !name.empty() && name[0] >= 'A' && name[0] <= 'Z'; }

void Expander::Fail(pugi::xml_node element, const std::string& why) {
  m_errors.push_back({LineOf(m_text, m_written.offset_debug()), "<" + std::string(element.name()) + "> " + why});
}

pugi::xml_node Expander::FindPart(std::string_view name) const {
  for (pugi::xml_node part : m_root.children("part"))
    if (part.attribute("name").value() == name) return part;
  for (const pugi::xml_document& file : m_files)
    for (pugi::xml_node part : file.first_child().children("part"))
      if (part.attribute("name").value() == name) return part;
  return {};
}

std::string Expander::Fill(pugi::xml_node element, std::string_view text, const Scope& scope) {
  if (!scope.insideScope) return std::string(text); // a layout's own text, which may hold "{0}"
  std::string filled;
  for (size_t open = text.find('{'); open != text.npos; open = text.find('{')) {
    const size_t close = text.find('}', open);
    if (close == text.npos) break;
    const std::string_view inner = text.substr(open + 1, close - open - 1);
    filled += text.substr(0, open);
    text.remove_prefix(close + 1);
    if (const std::string* value = Find(scope.values, inner)) {
      filled += *value;
      continue;
    }
    float sum = 0;
    if (!Sum(inner, scope.values).Read(sum)) Fail(element, "cannot work out {" + std::string(inner) + "}");
    char number[32];
    std::snprintf(number, sizeof number, "%g", static_cast<double>(std::round(sum * 100) / 100));
    filled += number;
  }
  return filled.append(text);
}

Values Expander::FillAttributes(pugi::xml_node element, const Scope& scope) {
  Values filled;
  for (pugi::xml_attribute attribute : element.attributes())
    if (std::string_view(attribute.name()) != "if")
      filled.emplace_back(attribute.name(), Fill(element, attribute.value(), scope));
  return filled;
}

bool Expander::LeftOut(pugi::xml_node element, const Scope& scope) {
  const std::string_view name = element.attribute("if").value();
  const std::string* value = Find(scope.values, name);
  return !name.empty() && (!value || value->empty() || *value == "false" || *value == "0");
}

void Expander::AddChildren(pugi::xml_node element, const Scope& scope, pugi::xml_node parent) {
  for (pugi::xml_node child : element.children())
    if (child.type() == pugi::node_element && std::string_view(child.name()) != "part") Add(child, scope, parent);
}

void Expander::Add(pugi::xml_node element, const Scope& scope, pugi::xml_node parent) {
  if (LeftOut(element, scope)) return;
  if (!scope.insideScope) m_written = element;
  const std::string_view name = element.name();
  if (name == "inside") {
    if (scope.insideScope) AddChildren(scope.inside, *scope.insideScope, parent);
    return;
  }
  Values attributes = FillAttributes(element, scope);
  if (name == "object") return AddObject(element, scope, attributes, parent);
  if (name == "template") {
    Scope row = scope;
    row.tag.clear();
    if (!Find(attributes, "tag")) Set(attributes, "tag", scope.tag);
    if (!Find(attributes, "active")) Set(attributes, "active", "false");
    return AddObject(element, row, attributes, parent);
  }
  if (IsComponent(name)) {
    if (!IsComponentType(name) && !name.ends_with("Holder")) return Fail(element, "is no component");
    pugi::xml_node component = parent.append_child(element.name());
    for (const auto& [field, value] : attributes) component.append_attribute(field.c_str()) = value.c_str();
    return;
  }
  AddPart(name, attributes, {element, scope}, parent);
}

void Expander::AddObject(pugi::xml_node element, const Scope& scope, const Values& fields, pugi::xml_node parent) {
  pugi::xml_node object = parent.append_child("object");
  for (const auto& [field, value] : fields) object.append_attribute(field.c_str()) = value.c_str();
  if (!scope.tag.empty() && Find(fields, "name") && !Find(fields, "tag"))
    object.append_attribute("tag") = scope.tag.c_str();
  AddChildren(element, scope, object);
}

// A default may be worked out from the values before it.
Scope Expander::ScopeOf(pugi::xml_node part, const Values& given, const Use& use) {
  Scope scope;
  scope.inside = use.element;
  scope.insideScope = &use.scope;
  const std::string* name = Find(given, "name");
  scope.values.emplace_back("name", name ? *name : "");
  const std::string* tag = Find(given, "tag"); // parts within parts hand it on
  scope.values.emplace_back("tag", tag ? *tag : use.scope.tag);
  for (pugi::xml_attribute attribute : part.attributes()) {
    if (std::string_view(attribute.name()) == "name") continue; // which is the part's own
    const std::string* value = Find(given, attribute.name());
    scope.values.emplace_back(attribute.name(), value ? *value : Fill(part, attribute.value(), scope));
  }
  return scope;
}

static bool IsInside(pugi::xml_node node) { return std::string_view(node.name()) == "inside"; }

void Expander::AddPart(std::string_view name, const Values& given, const Use& use, pugi::xml_node parent) {
  const pugi::xml_node part = FindPart(name);
  if (!part || m_depth == kMaxDepth) return Fail(use.element, part ? "contains itself" : "is no part");
  m_depth++;
  const Scope scope = ScopeOf(part, given, use);
  const pugi::xml_node body = part.find_child([](pugi::xml_node node) { return node.type() == pugi::node_element; });
  Values fields = FillAttributes(body, scope);
  for (const auto& [field, value] : given) {
    if (IsObjectField(field))
      Set(fields, field, value);
    else if (!part.attribute(field.c_str()))
      Fail(use.element, "has no " + field);
  }
  if (!use.scope.tag.empty() && Find(fields, "name") && !Find(fields, "tag")) Set(fields, "tag", use.scope.tag);

  const bool isObject = std::string_view(body.name()) == "object";
  const bool passesOn = !isObject && !body.first_child(); // the inner part knows where things go
  if (isObject)
    AddObject(body, scope, fields, parent);
  else
    AddPart(body.name(), fields, passesOn ? use : Use{body, scope}, parent);
  if (!passesOn && !body.find_node(IsInside)) AddChildren(use.element, use.scope, parent.last_child());
  m_depth--;
}

// --- Files ---

LayoutParts::Errors LayoutParts::Read(std::string_view text) {
  pugi::xml_document& file = m_files.emplace_back();
  const pugi::xml_parse_result result = file.load_buffer(text.data(), text.size());
  if (!result) return {{LineOf(text, result.offset), result.description()}};
  Errors errors;
  for (pugi::xml_node part : file.first_child().children()) {
    if (part.type() != pugi::node_element) continue;
    const auto bodies = std::ranges::count_if(part, [](pugi::xml_node n) { return n.type() == pugi::node_element; });
    if (bodies != 1 || !part.attribute("name"))
      errors.push_back({LineOf(text, part.offset_debug()), "a part has a name and one object"});
  }
  return errors;
}

std::string LayoutParts::Expand(std::string_view layout, Errors& errors) const {
  pugi::xml_document source, target;
  const pugi::xml_parse_result result = source.load_buffer(layout.data(), layout.size());
  if (!result) {
    errors.push_back({LineOf(layout, result.offset), result.description()});
    return {};
  }
  const pugi::xml_node root = source.document_element();
  Scope scope;
  scope.tag = root.attribute("tag").value();
  const std::string_view name = root.attribute("name").value();
  if (scope.tag.empty() && name.starts_with("ui_")) scope.tag = "UI/" + std::string(name.substr(3));
  Expander(m_files, layout, root, errors).Add(root, scope, target);
  std::ostringstream out;
  target.save(out, "  ", pugi::format_default | pugi::format_no_declaration);
  return out.str();
}

} // namespace orvane
