// How settings files are read and written. A model states each parameter once, in its List:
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
// SetDefaults, ReadXml and WriteXml run that list. Reading takes attributes in the order of the list and sections in
// the order of the file. The first thing wrong is logged and ends it: what was read before stays, the rest keeps its
// defaults.
#pragma once
#include "engine/core/ordered_map.h"
#include "engine/core/xml.h"
#include "game/data/date_time.h"

#include <functional>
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
  // A child element that is known by its tag, or any one at all, for which a written file takes the name given.
  struct Tag {
    Tag(const char* tag, bool anyTag = false) : name(tag), any(anyTag) {}
    const char* name;
    bool any;
  };
  static Tag Any(const char* name) { return {name, true}; }

  // Answers the field. Its type is bool, an integer, float, std::string or TimeSpan ("5", "5:30" or "5:30:00").
  template <class T> T& Attr(const char* name, T& field, std::type_identity_t<T> initial, const Form& form = {});
  template <class T> T& Attr(const char* name, T& field, const Form& form = {}) { return Attr(name, field, T(), form); }
  // A time and a day of the week from 0, Sunday, like "5:00,1". Missing or empty leaves both as they are.
  void ResetCycle(const char* name, TimeSpan& time, int32_t& weekday);

  // Each child element with the tag.
  template <class F> void Section(Tag tag, F&& content) {
    Children([&] {
      const Place parent = m_place;
      if (!Open(tag)) return;
      content();
      Close(parent);
    });
  }

  // Several kinds of child elements in one parent: they are taken as they come in the file.
  template <class F> void Children(F&& kinds) {
    m_place.isList = true;
    if (m_pass != Pass::Read || m_place.child) return kinds();
    for (XMLElement& child : ChildElements()) {
      m_place.child = &child;
      kinds();
    }
    m_place.child = nullptr;
  }

  // Child elements that each give one entry. The item states the attributes, and may Skip the entry at its end.
  template <class K, class V, class F> void Map(Tag tag, OrderedMap<K, V>& map, Repeat repeat, F&& item) {
    m_place.isList = true;
    if (m_pass == Pass::Read)
      Section(tag, [&] {
        K key{};
        V value{};
        m_skip = false;
        item(key, value);
        if (!m_skip) Store(map, key, std::move(value), repeat);
      });
    if (m_pass != Pass::Write) return;
    for (const auto& entry : map)
      Section(tag, [&, key = entry.first, value = entry.second]() mutable { item(key, value); });
  }
  template <class T, class F> void List(Tag tag, std::vector<T>& list, F&& item) {
    m_place.isList = true;
    if (m_pass == Pass::Read)
      Section(tag, [&] {
        T value{};
        m_skip = false;
        item(value);
        if (!m_skip) list.push_back(std::move(value));
      });
    if (m_pass != Pass::Write) return;
    for (T value : list) Section(tag, [&] { item(value); });
  }

  // Maps that share their key: Pairs("price", "num", Repeat::Replace, XmlColumn("price", m_price), XmlColumn(…)).
  template <class K, class V, class... More>
  void Pairs(Tag tag, const char* keyName, Repeat repeat, XmlColumn<K, V> first, XmlColumn<K, More>... more) {
    const auto attribute = [&](auto& column, const K& key) {
      if (m_pass == Pass::Write && column.map.Contains(key)) column.value = *column.map.Find(key);
      Attr(column.name, column.value);
    };
    Map(tag, first.map, repeat, [&](K& key, V& value) {
      Attr(keyName, key);
      attribute(first, key);
      (attribute(more, key), ...);
      value = first.value;
      if (Reading()) (Store(more.map, key, more.value, repeat), ...);
    });
  }

  // For what a file does in its own way.
  bool Reading() const { return m_pass == Pass::Read; }
  template <class... T> void Clear(T&... lists) { // at the start of a section
    if (Reading()) (lists.clear(), ...);
  }
  void Skip() { m_skip = true; }
  bool Has(const char* name) const { return !Reading() || m_place.element->Attribute(name); }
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

  using Model = std::function<void(XmlSettings&)>; // runs a model's list
  static void Defaults(const Model& model);
  static void Read(const char* file, std::string_view text, bool listsNeedEntries, const Model& model);
  static std::string Write(bool listsNeedEntries, const Model& model);

private:
  enum class Pass { Defaults, Read, Write };
  struct Place {
    XMLElement* element = nullptr; // that is being read or written
    XMLElement* child = nullptr;   // of that element, whose turn it is to be read
    int depth = 0;                 // 1 in a section of the file
    bool isList = false;           // has child elements, or could have
  };
  struct Stopped {
    std::string error;
  };

  explicit XmlSettings(Pass pass) : m_pass(pass) {}
  bool Open(Tag tag);
  void Close(const Place& parent);
  bool LacksEntries() const;
  std::vector<XMLElement>& ChildElements() const;
  template <class T> void ReadAttr(const char* name, T& field, const Form& form) const;
  template <class K, class V> void Store(OrderedMap<K, V>& map, const K& key, V value, Repeat repeat) const {
    if (repeat == Repeat::Replace)
      map[key] = std::move(value);
    else if (!map.Add(key, std::move(value)) && repeat == Repeat::Error)
      StopAtRepeat(key);
  }
  [[noreturn]] void StopAtRepeat(int64_t key) const;
  static void LogStopped(const Stopped& stopped);

  Pass m_pass;
  Place m_place;
  const char* m_file = "";
  bool m_listsNeedEntries = false;
  bool m_skip = false;
};

template <class T> void SetDefaults(T& model) {
  XmlSettings::Defaults([&](XmlSettings& a) { model.List(a); });
}
// A model with a member c_listsNeedEntries takes a section that lists nothing for an error.
template <class T> void ReadXml(T& model, const char* file, std::string_view text) {
  XmlSettings::Read(
      file, text, requires { T::c_listsNeedEntries; }, [&](XmlSettings& a) { model.List(a); });
}
template <class T> std::string WriteXml(T model) {
  return XmlSettings::Write(
      requires { T::c_listsNeedEntries; }, [&](XmlSettings& a) { model.List(a); });
}

} // namespace orvane
