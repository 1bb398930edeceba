// Building objects from data. Their form as text is in object_text.cpp.
#include "platform/object_template.h"

#include "platform/log.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <set>

namespace orvane {

// --- Fields ---

// Reads up to `count` numbers parted by blanks or commas; answers how many there were.
static int ReadNumbers(std::string_view text, float* numbers, int count) {
  int read = 0;
  const char* at = text.data();
  const char* const end = at + text.size();
  while (read < count) {
    while (at != end && (*at == ' ' || *at == ',' || *at == '+')) at++;
    auto [next, error] = std::from_chars(at, end, numbers[read]);
    if (error != std::errc()) break;
    at = next;
    read++;
  }
  return read;
}

const std::string* TemplateFields::Text(std::string_view name) const {
  for (const auto& [known, value] : m_fields)
    if (known == name) return &value;
  return nullptr;
}

bool TemplateFields::Get(std::string_view name, std::string& value) const {
  const std::string* text = Text(name);
  if (text) value = *text;
  return text != nullptr;
}

bool TemplateFields::Get(std::string_view name, bool& value) const {
  const std::string* text = Text(name);
  if (text) value = *text == "true" || *text == "1";
  return text != nullptr;
}

bool TemplateFields::Get(std::string_view name, int32_t& value) const {
  const std::string* text = Text(name);
  return text && std::from_chars(text->data(), text->data() + text->size(), value).ec == std::errc();
}

bool TemplateFields::Get(std::string_view name, float& value) const {
  const std::string* text = Text(name);
  return text && ReadNumbers(*text, &value, 1) == 1;
}

bool TemplateFields::Get(std::string_view name, Vector2& value) const {
  const std::string* text = Text(name);
  float numbers[2];
  if (!text || ReadNumbers(*text, numbers, 2) != 2) return false;
  value = {numbers[0], numbers[1]};
  return true;
}

bool TemplateFields::Get(std::string_view name, Vector3& value) const {
  const std::string* text = Text(name);
  float numbers[3] = {0, 0, value.z};
  if (!text || ReadNumbers(*text, numbers, 3) < 2) return false;
  value = {numbers[0], numbers[1], numbers[2]};
  return true;
}

bool TemplateFields::Get(std::string_view name, Color& value) const {
  const std::string* text = Text(name);
  if (!text || (text->size() != 6 && text->size() != 8)) return false;
  uint32_t bits = 0;
  auto [end, error] = std::from_chars(text->data(), text->data() + text->size(), bits, 16);
  if (error != std::errc() || end != text->data() + text->size()) return false;
  if (text->size() == 6) bits = bits << 8 | 0xFF;
  const auto part = [&](int shift) { return static_cast<float>(bits >> shift & 0xFF) / 255.0f; };
  value = {part(24), part(16), part(8), part(0)};
  return true;
}

SceneObject* TemplateFields::Target(std::string_view name) const {
  const std::string* text = Text(name);
  if (!text || text->empty()) return nullptr;
  if (text->front() == '/') return text->substr(1) == m_root.Name() ? &m_root : m_root.FindBelow(text->substr(1));
  SceneObject* at = &m_object;
  std::string_view path = *text;
  while (at && !path.empty()) {
    const std::string_view step = path.substr(0, path.find('/'));
    path.remove_prefix(std::min(path.size(), step.size() + 1));
    if (step == "..")
      at = at == &m_root ? nullptr : at->Parent();
    else if (step != ".")
      at = at->Child(step);
  }
  return at;
}

bool TemplateFields::Get(std::string_view name, Ref<SceneObject>& value) const {
  SceneObject* target = Target(name);
  if (target) value = target;
  return target != nullptr;
}

// --- Building ---

static std::map<std::string, Component* (*)(SceneObject&), std::less<>>& ComponentTypes() {
  static std::map<std::string, Component* (*)(SceneObject&), std::less<>> types;
  return types;
}

void RegisterComponentType(std::string_view name, Component* (*add)(SceneObject&)) {
  ComponentTypes()[std::string(name)] = add;
}

bool IsComponentType(std::string_view name) { return ComponentTypes().contains(name); }

static void LogUnknownType(const std::string& type) {
  static std::set<std::string> logged;
  if (logged.insert(type).second) WriteLog(LogLevel::Warning, "object template: unknown component " + type);
}

struct TemplateBuilder {
  struct Waiting {
    Component* component;
    const ObjectTemplate::Part* part;
  };
  std::vector<Waiting> waiting;

  SceneObject* Build(const ObjectTemplate& data, SceneObject* parent) {
    SceneObject* object = SceneObject::Create(data.Field("name"), parent);
    for (const auto& part : data.components) {
      auto type = ComponentTypes().find(part.type);
      if (type == ComponentTypes().end())
        LogUnknownType(part.type);
      else
        waiting.push_back({type->second(*object), &part});
    }
    for (const auto& child : data.children) Build(child, object);
    Place(data, *object);
    return object;
  }

  static void Place(const ObjectTemplate& data, SceneObject& object) {
    const TemplateFields fields(data.fields, object, object);
    Vector3 position, turn, scale{1, 1, 1};
    std::string tag;
    fields.Get("position", position);
    fields.Get("rotation", turn);
    fields.Get("scale", scale);
    fields.Get("layer", object.m_layer);
    fields.Get("active", object.m_active);
    if (fields.Get("tag", tag)) object.SetTag(tag);
    object.SetLocalPosition(position);
    object.SetLocalScale(scale);
    if (turn != Vector3()) object.SetLocalRotation(Quaternion::FromEuler(turn));
  }

  void Wake(SceneObject& root) {
    for (const Waiting& entry : waiting) {
      const TemplateFields fields(entry.part->fields, entry.component->Object(), root);
      fields.Get("enabled", entry.component->m_enabled);
      entry.component->ReadFields(fields);
    }
    root.CreateComponents();
  }
};

SceneObject* BuildTemplate(const ObjectTemplate& data, SceneObject* parent) {
  TemplateBuilder builder;
  SceneObject* root = builder.Build(data, parent);
  builder.Wake(*root);
  return root;
}

} // namespace orvane
