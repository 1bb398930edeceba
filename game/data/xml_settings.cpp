// The two ways through a model's list: setting defaults and reading a file.
#include "game/data/xml_settings.h"

#include "engine/core/debug_custom.h"
#include "engine/core/source_line.h"
#include "engine/core/text.h"

namespace orvane {

// --- The text of an attribute and the value of its field ---

template <class T> static bool FromText(std::string_view text, T& value, const Form& form) {
  // Reads the number in 32 bits first and then cuts it down: 300 in a uint8_t field becomes 44,
  // and -1 becomes 255.
  if (form.lowBits) {
    const auto wide = ParseNumber<int32_t>(text);
    value = static_cast<T>(wide.value_or(0));
    return wide.has_value();
  }
  const auto number = ParseNumber<T>(text);
  value = number.value_or(T());
  return number.has_value();
}

static bool FromText(std::string_view text, bool& value, const Form& form) {
  if (form.flag == Form::OneText) {
    value = text == "1";
    // Only an empty text is bad here; "0" or "no" reads well and clears the flag.
    return !text.empty();
  }
  if (form.flag == Form::Word) {
    const std::string word = ToLower(Trim(text));
    value = word == "true";
    return value || word == "false";
  }
  if (form.flag == Form::One) {
    const auto number = ParseNumber<uint32_t>(text);
    value = number == 1;
    return number.has_value();
  }
  const auto number = ParseNumber<int32_t>(text);
  // A number that did not read compares as not above 0, so both ways give false for it.
  value = form.flag == Form::Positive ? number > 0 : number.value_or(0) != 0;
  return number.has_value();
}

// Each part counts modulo its unit and keeps its sign; missing ones are 0.
static bool FromText(std::string_view text, TimeSpan& value, const Form&) {
  static constexpr int32_t units[][2] = {{24, 3600}, {60, 60}, {60, 1}};
  const auto parts = Split(text, ':');
  int64_t seconds = 0;
  // "25:61:5" becomes 1 hour, 1 minute and 5 seconds, 3665 seconds in all. Parts behind the third
  // are ignored.
  for (size_t i = 0; i < parts.size() && i < 3; i++) {
    const auto number = ParseNumber<int32_t>(parts[i]);
    // Leaves before the field is written, so a bad part changes nothing in it.
    if (!number) return false;
    seconds += int64_t{*number % units[i][0]} * units[i][1];
  }
  value = TimeSpan::FromSeconds(seconds);
  return true;
}

// --- One attribute ---

template <class T> T& XmlSettings::Attr(const char* name, T& field, std::type_identity_t<T> initial, const Form& form) {
  // The default is used only when defaults are being set. A file that lacks a required attribute
  // does not bring it back.
  if (m_reading)
    ReadAttr(name, field, form);
  else
    field = std::move(initial);
  return field;
}

template <> void XmlSettings::ReadAttr(const char* name, std::string& field, const Form& form) const {
  const std::string* text = m_place.element->Attribute(name);
  // An optional text that is present but empty counts as missing, too.
  if (form.optional && (!text || text->empty())) return;
  if (form.needed && !text) StopAt(name, text);
  field = text ? *text : std::string();
  if (form.lines) field = ReplaceAll(field, "\\n", "\n");
}

template <class T> void XmlSettings::ReadAttr(const char* name, T& field, const Form& form) const {
  const std::string* text = m_place.element->Attribute(name);
  if (form.optional && (!text || text->empty())) return;
  // Read into a value of its own, so that a bad text cannot spoil the field before the form has
  // decided what happens.
  T value{};
  if (text && FromText(*text, value, form)) {
    field = value;
    return;
  }
  if constexpr (std::is_arithmetic_v<T>) {
    // Goes before the error, so a form with both never stops here.
    if (form.otherwise) {
      field = static_cast<T>(*form.otherwise);
      return;
    }
  }
  if (!form.error) StopAt(name, text);
  // A flag keeps its value when the form has its own error, while other types are cleared before
  // the reading stops.
  if constexpr (!std::is_same_v<T, bool>) field = T();
  Stop(form.error);
}

// The body of Attr stands in this file, so each field type needs its row here; a new type without
// one does not link.
#define ATTRIBUTE(T) template T& XmlSettings::Attr(const char*, T&, std::type_identity_t<T>, const Form&);
ATTRIBUTE(bool)
ATTRIBUTE(uint8_t)
ATTRIBUTE(int16_t)
ATTRIBUTE(uint16_t)
ATTRIBUTE(int32_t)
ATTRIBUTE(uint32_t)
ATTRIBUTE(float)
ATTRIBUTE(std::string)
ATTRIBUTE(TimeSpan)
#undef ATTRIBUTE

void XmlSettings::Parse(const char* name, const std::function<bool(const std::string& text)>& read, const Form& form) {
  if (!m_reading) return;
  std::string text;
  ReadAttr(name, text, form);
  // A missing attribute arrives at the reader as an empty text, and the reader decides whether
  // that is an error.
  if (!read(text)) StopAt(name, &text);
}

void XmlSettings::ResetCycle(const char* name, TimeSpan& time, int32_t& weekday) {
  Parse(name, [&](const std::string& text) {
    if (text.empty()) return true;
    const auto parts = Split(text, ',');
    // Without a second part the day is 0. A day of 7 or more wraps, so "5:00,8" means day 1.
    const auto day = parts.size() > 1 ? ParseNumber<int32_t>(parts[1]) : 0;
    if (!FromText(parts[0], time, {}) || !day) return false;
    weekday = *day % 7;
    return true;
  });
}

// --- The way through the file ---

bool XmlSettings::Open(const char* tag) {
  // When defaults are set there is no child; the section is opened all the same, so that its
  // content runs once.
  XMLElement* next = m_place.child;
  if (m_reading) {
    if (tag && next->Tag != tag) return false;
    g_sourceLine = next->Line;
    // Remembered for LogUnread, which reports the elements that no section opened.
    m_read.insert(next);
  }
  // The new place starts without a child, so that Children inside it begins a loop of its own.
  // Section puts the old place back.
  m_place = {next, nullptr, m_place.depth + 1};
  return true;
}

std::vector<XMLElement>& XmlSettings::ChildElements() const {
  // The root has depth 0 and its sections depth 1, so a limit of 1 checks both, and the usual -1
  // checks nothing.
  if (m_place.depth <= m_listsNeedEntries && m_place.element->Children.empty())
    Stop(FormatText("{0}: {1} has no entries", {m_file, m_place.element->Tag}));
  return m_place.element->Children;
}

void XmlSettings::StopAt(const char* name, const std::string* text) const {
  // Stop throws, so the line below is reached only with a text to show.
  if (!text) Stop(FormatText("{0}: {1} has no {2}", {m_file, m_place.element->Tag, name}));
  Stop(FormatText("{0}: {1} has a bad {2}: {3}", {m_file, m_place.element->Tag, name, *text}));
}

void XmlSettings::StopAtRepeat(int64_t key) const {
  Stop(FormatText("{0}: {1} {2} comes twice", {m_file, m_place.element->Tag, key}));
}

void XmlSettings::LogStopped(const Stopped& stopped) { DebugCustom::LogError(stopped.error); }

void XmlSettings::LogUnread(const XMLElement& element) const {
  for (const XMLElement& child : element.Children) {
    g_sourceLine = child.Line;
    // Goes down only into elements that were read; an unread one is reported once, without its
    // children.
    if (m_read.contains(&child))
      LogUnread(child);
    else
      DebugCustom::LogError(FormatText("{0}: nothing reads {1} in {2}", {m_file, child.Tag, element.Tag}));
  }
}

void XmlSettings::Defaults(const Model& model) {
  XmlSettings settings;
  model(settings);
}

void XmlSettings::Read(const char* file, std::string_view text, int listsNeedEntries, const Model& model) {
  auto root = XML::Read(text);
  // The model has not run yet, so its fields stay as they were.
  if (!root) return DebugCustom::LogError(FormatText("{0} does not read", {file}));
  XmlSettings settings;
  settings.m_reading = true;
  settings.m_file = file;
  settings.m_listsNeedEntries = listsNeedEntries;
  settings.m_place.element = &*root;
  settings.Tolerate([&] {
    // Runs the model once for each child of the root. Section then finds a child already set and
    // only compares its tag, which lets sections come in the order of the file.
    settings.Children([&] { model(settings); });
    // An error above jumps out of Tolerate's content, so unread elements are listed only after a
    // reading that went through.
    if (s_logUnread) settings.LogUnread(*root);
  });
  // Reached after an error as well, so no line number of this file stays behind.
  g_sourceLine = 0;
}

} // namespace orvane
