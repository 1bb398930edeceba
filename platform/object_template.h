// Object trees as data. Layouts, models and scenes are all written in this one form:
//
//   <object name="ui_Login" tag="ui" layer="5" active="true" position="0 0 0" rotation="0 0 0" scale="1 1 1">
//     <Label text="登录" size="20"/>
//     <object name="btn_ok"> <Button target="../icon"/> </object>
//   </object>
//
// Every element but <object> is a component; the registry knows how to make one by its name.
#pragma once
#include "platform/scene_object.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace orvane {

struct ObjectTemplate {
  using Fields = std::vector<std::pair<std::string, std::string>>;
  struct Part {
    std::string type;
    Fields fields;
  };

  Fields fields; // name, tag, layer, active, position, rotation, scale
  std::vector<Part> components;
  std::vector<ObjectTemplate> children;

  std::string_view Field(std::string_view name) const; // empty when not given
};

// Broken text, or a tree deeper than any real one, gives none and a line in the log.
std::optional<ObjectTemplate> ParseTemplate(std::string_view text);
std::string WriteTemplate(const ObjectTemplate& object);

// Makes the objects. A component type that nobody registered is logged once and left out.
SceneObject* BuildTemplate(const ObjectTemplate& object, SceneObject* parent = nullptr);

// The fields that a template gives to one component. Each read leaves the value alone when the field is not there or
// not readable, and answers whether it was.
class TemplateFields {
public:
  bool Get(std::string_view name, std::string& value) const;
  bool Get(std::string_view name, bool& value) const; // "true" or "1"
  bool Get(std::string_view name, int32_t& value) const;
  bool Get(std::string_view name, float& value) const;
  bool Get(std::string_view name, Vector2& value) const; // numbers parted by blanks or commas
  bool Get(std::string_view name, Vector3& value) const; // the third may be left out
  bool Get(std::string_view name, Color& value) const; // "rrggbb" or "rrggbbaa"
  // An object by its path from this one: ".", "..", "child/grandchild", or "/name" for the first of that name in the
  // whole template.
  bool Get(std::string_view name, Ref<SceneObject>& value) const;
  template <class T> bool Get(std::string_view name, Ref<T>& value) const;

private:
  friend struct TemplateBuilder;
  TemplateFields(const ObjectTemplate::Fields& fields, SceneObject& object, SceneObject& root)
      : m_fields(fields), m_object(object), m_root(root) {}
  const std::string* Text(std::string_view name) const;
  SceneObject* Target(std::string_view name) const;

  const ObjectTemplate::Fields& m_fields;
  SceneObject& m_object;
  SceneObject& m_root;
};

template <class T> bool TemplateFields::Get(std::string_view name, Ref<T>& value) const {
  SceneObject* target = Target(name);
  T* component = target ? target->GetComponent<T>() : nullptr;
  if (component) value = component;
  return component != nullptr;
}

// The component types that a template can name. Call these from the start-up, not from a static object.
void RegisterComponentType(std::string_view name, Component* (*add)(SceneObject&));
bool IsComponentType(std::string_view name);
template <class T> void RegisterComponent(std::string_view name) {
  RegisterComponentType(name, [](SceneObject& object) -> Component* { return object.AddComponentAsleep<T>(); });
}

} // namespace orvane
