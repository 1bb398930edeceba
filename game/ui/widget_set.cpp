// Binding the declared widgets to what a layout holds.
#include "game/ui/widget_set.h"

#include "engine/core/text.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/ui_message_manager.h"
#include "platform/ui/button.h"

#include <algorithm>
#include <set>

namespace orvane {

std::string_view WidgetNames::TakeName(std::string_view& names) {
  const size_t comma = names.find(',');
  const std::string_view name = Trim(names.substr(0, comma));
  names.remove_prefix(comma == names.npos ? names.size() : comma + 1);
  return name;
}

std::string_view WidgetNames::Keep(const std::string& name) {
  static std::set<std::string> names;
  return *names.insert(name).first;
}

WidgetSet::WidgetSet(const WidgetSet& other) : m_entries(other.m_entries), m_panel(other.m_panel) {
  for (Entry& entry : m_entries) // the members stand where they did, in this object
    entry.member = reinterpret_cast<char*>(this) +
                   (static_cast<const char*>(entry.member) - reinterpret_cast<const char*>(&other));
}

void WidgetSet::Bind(const std::vector<SceneObject*>& objects, const Press& press) {
  auto& events = UIMessageManager::GetInstance();
  for (SceneObject* object : objects)
    for (const Entry& entry : m_entries) {
      if (entry.name != object->Name()) continue;
      entry.kind->bind(entry.member, object);
      const bool clicks = object->GetComponent<Button>() || object->GetComponent<Toggle>();
      if (clicks && !events.HasPressNotify(object)) events.AddPressNotify(object, press);
    }
}

void WidgetSet::HideTemplates() const {
  for (const Entry& entry : m_entries)
    if (entry.role == Template) static_cast<Bound<SceneObject>*>(entry.member)->SetActive(false);
}

std::string WidgetSet::Mismatch(const std::vector<SceneObject*>& objects) const {
  std::string names;
  const auto knows = [this](const SceneObject* object) {
    return std::ranges::any_of(m_entries, [&](const Entry& entry) { return entry.name == object->Name(); });
  };
  for (const Entry& entry : m_entries)
    if (std::ranges::none_of(objects, [&](const SceneObject* object) { return entry.name == object->Name(); }))
      names.append(" lacks ").append(entry.name);
  for (const SceneObject* object : objects) {
    if (!object->GetComponent<Button>()) continue;
    const SceneObject* known = object;
    while (known && !knows(known)) known = known->Parent(); // rows and the like have widgets of their own
    if (!known) names.append(" has a strange ").append(object->Name());
  }
  return names;
}

void PlayClickSound(SceneObject*, bool down) {
  if (down) GameLogicManager::AutoSound(eRC_SoundClick);
}

void OnWidgetClick(SceneObject* widget, std::function<void()> handler) {
  auto& events = UIMessageManager::GetInstance();
  events.AddClickNotify(widget, [handler = std::move(handler)](SceneObject*) { handler(); });
  if (!events.HasPressNotify(widget)) events.AddPressNotify(widget, PlayClickSound);
}

} // namespace orvane
