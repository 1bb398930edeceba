// How settings files are read. A model states each parameter once, in its List:
//
//   void SystemCommon::List(XmlSettings& a) {
//     a.Section("MainBattle", [&] {
//       a.Attr("OpenLevel", m_SpeedUpFight_OpenLevel, 40); // attribute, field, default
//       a.Attr("ShowLevel", m_SpeedUpFight_ShowLevel, 15);
//     });
//     a.Section("Tesk_MaxFightHero", [&] {
//       a.Map("Element", m_dicMaxFightHero, Repeat::Error, [&](int32_t& heroes, SMaxFightHero& size) {
//         a.Attr("level", size.nLevel);
//         heroes = a.Attr("value", size.nValue);
//       });
//     });
//   }
//
// SetDefaults and ReadXml run that list. What stands in a Map, a List or a Parse runs only for a file. Reading takes
// attributes in the order of the list and sections in the order of the file. The first thing wrong is logged and ends
// it: what was read before stays, the rest keeps its defaults.
#pragma once
#include "engine/core/ordered_map.h"
#include "engine/core/xml.h"
#include "game/data/date_time.h"

#include <functional>
#include <set>
#include <type_traits>

namespace orvane {

// Where an attribute departs from the usual: a number that must be there and fit its field, a flag that any number but
// 0 sets, or a text that may be missing.
struct Form {
  enum Flag { NotZero, Positive, One, Word, OneText }; // Word: True or False. OneText: "1", and any other text clears
  Flag flag = NotZero;
  bool optional = false; // missing or empty leaves the field as it is
  bool needed = false;   // a text that must be there
  bool lines = false;    // "\n" in the text starts a new line
  bool lowBits = false;  // of a larger or negative number, the field takes the bits that it holds
  std::optional<int32_t> otherwise = std::nullopt; // what a missing or bad number counts as
  const char* error = nullptr;                     // logged at a missing or bad value, which also sets a number to 0
};

enum class Repeat { Error, Replace, KeepFirst }; // a key that is known already; a replaced value keeps its place

// A map whose values all come from one attribute.
template <class K, class V> struct XmlColumn {
  XmlColumn(const char* attribute, OrderedMap<K, V>& target) : name(attribute), map(target) {}
  const char* name;
  OrderedMap<K, V>& map;
  V value{};
};

class XmlSettings {
public:
  static constexpr const char* Any = nullptr; // in place of a tag: each child element

  // Answers the field. Its type is bool, an integer, float, std::string or TimeSpan ("5", "5:30" or "5:30:00").
  template <class T> T& Attr(const char* name, T& field, std::type_identity_t<T> initial, const Form& form = {});
  template <class T> T& Attr(const char* name, T& field, const Form& form = {}) { return Attr(name, field, T(), form); }
  // A text that the model reads in its own way. It answers false for one that does not read, which is an error.
  void Parse(const char* name, const std::function<bool(const std::string& text)>& read, const Form& form = {});
  // A time and a day of the week from 0, Sunday, like "5:00,1". Missing or empty leaves both as they are.
  void ResetCycle(const char* name, TimeSpan& time, int32_t& weekday);

  // Each child element with the tag.
  template <class F> void Section(const char* tag, F&& content) {
    Children([&] {
      const Place parent = m_place;
      if (!Open(tag)) return;
      content();
      m_place = parent;
    });
  }

  // Several kinds of child elements in one parent: they are taken as they come in the file.
  template <class F> void Children(F&& kinds) {
    if (!m_reading || m_place.child) return kinds();
    for (XMLElement& child : ChildElements()) {
      m_place.child = &child;
      kinds();
    }
    m_place.child = nullptr;
  }

  // Child elements that each give one entry. The item states the attributes, and may Skip the entry at its end.
  template <class K, class V, class F> void Map(const char* tag, OrderedMap<K, V>& map, Repeat repeat, F&& item) {
    Entries<std::pair<K, V>>(
        tag, [&](auto& entry) { item(entry.first, entry.second); },
        [&](auto& entry) { Store(map, entry.first, std::move(entry.second), repeat); });
  }
  template <class T, class F> void List(const char* tag, std::vector<T>& list, F&& item) {
    Entries<T>(tag, item, [&](T& entry) { list.push_back(std::move(entry)); });
  }

  // Maps that share their key: Pairs("price", "num", Repeat::Replace, XmlColumn("price", m_price), XmlColumn(…)).
  template <class K, class V, class... More>
  void Pairs(const char* tag, const char* keyName, Repeat repeat, XmlColumn<K, V> first, XmlColumn<K, More>... more) {
    Map(tag, first.map, repeat, [&](K& key, V& value) {
      Attr(keyName, key);
      Attr(first.name, value);
      (Attr(more.name, more.value), ...);
      (Store(more.map, key, more.value, repeat), ...);
    });
  }

  // For what a file does in its own way.
  template <class F> void AtStart(F&& reset) { // of a section, before anything in it is read
    if (m_reading) reset();
  }
  template <class... T> void Clear(T&... lists) {
    AtStart([&] { (lists.clear(), ...); });
  }
  void Skip() { m_skip = true; }
  bool Has(const char* name) const { return !m_reading || m_place.element->Attribute(name); }
  [[noreturn]] void Stop(const std::string& error) const { throw Stopped{error}; }
  [[noreturn]] void StopAt(const char* name, const std::string* text) const; // at a missing or bad attribute
  // What goes wrong in here is logged, and the reading goes on behind it.
  template <class F> void Tolerate(F&& content) {
    const Place place = m_place;
    try {
      content();
    } catch (const Stopped& stopped) {
      LogStopped(stopped);
      m_place = place;
    }
  }

  // For the packer of content, which takes an element that nothing reads for a mistake.
  static inline bool s_logUnread = false;

  using Model = std::function<void(XmlSettings&)>; // runs a model's list
  static void Defaults(const Model& model);
  static void Read(const char* file, std::string_view text, int listsNeedEntries, const Model& model);

private:
  struct Place {
    XMLElement* element = nullptr; // that is being read
    XMLElement* child = nullptr;   // of that element, whose turn it is
    int depth = 0;                 // 1 in a section of the file
  };
  struct Stopped {
    std::string error;
  };

  bool Open(const char* tag);
  std::vector<XMLElement>& ChildElements() const;
  template <class T, class F, class Keep> void Entries(const char* tag, F&& item, Keep&& keep) {
    if (!m_reading) return;
    Section(tag, [&] {
      T entry{};
      m_skip = false;
      item(entry);
      if (!m_skip) keep(entry);
    });
  }
  template <class T> void ReadAttr(const char* name, T& field, const Form& form) const;
  template <class K, class V> void Store(OrderedMap<K, V>& map, const K& key, V value, Repeat repeat) const {
    if (repeat == Repeat::Replace)
      map[key] = std::move(value);
    else if (!map.Add(key, std::move(value)) && repeat == Repeat::Error)
      StopAtRepeat(key);
  }
  [[noreturn]] void StopAtRepeat(int64_t key) const;
  static void LogStopped(const Stopped& stopped);
  void LogUnread(const XMLElement& element) const;

  bool m_reading = false; // or else setting defaults
  Place m_place;
  const char* m_file = "";
  int m_listsNeedEntries = -1; // down to this depth
  bool m_skip = false;
  std::set<const XMLElement*> m_read;
};

template <class T> void SetDefaults(T& model) {
  XmlSettings::Defaults([&](XmlSettings& a) { model.List(a); });
}
// Where it is an error to list nothing, a model has a member c_listsNeedEntries: how deep, 1 for the file's sections.
template <class T> constexpr int ListsNeedEntries() {
  if constexpr (requires { T::c_listsNeedEntries; }) return T::c_listsNeedEntries;
  return -1;
}
template <class T> void ReadXml(T& model, const char* file, std::string_view text) {
  XmlSettings::Read(file, text, ListsNeedEntries<T>(), [&](XmlSettings& a) { model.List(a); });
}

} // namespace orvane
