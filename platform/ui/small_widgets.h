// The small kinds: running sprites, lists of text lines, tooltips, pop-up lists, floating texts, views of a camera.
#pragma once
#include "platform/ui/handlers.h"
#include "platform/ui/label.h"
#include "platform/ui/sprite.h"
#include "platform/ui/ui_camera.h"
#include "platform/ui/widget_events.h"

#include <deque>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

// Shows the atlas's sprites whose names start with the prefix one after the other, in the order of their names.
// Layout fields: prefix, rate (pictures a second), loops.
class SpriteAnimation : public Component {
public:
  const std::string& Prefix() const { return m_prefix; }
  void SetPrefix(std::string_view prefix);
  void SetLoops(bool loops) { m_loops = loops; }
  void Restart();

protected:
  void OnCreated() override { SetSteps(FrameStep); }
  void OnFrame() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  void CollectFrames(Atlas& atlas);

  std::string m_prefix;
  std::vector<std::string> m_frames;
  Ref<Atlas> m_framesOf; // none: collect them anew
  int32_t m_rate = 30;
  bool m_loops = true;
  float m_time = 0;
};

// Paragraphs in a label, the newest last; too many push out the oldest.
// Layout fields: label (its own at first), limit.
class TextList : public Component {
public:
  void Add(std::string_view text);
  void Clear();
  size_t Count() const { return m_texts.size(); }

protected:
  void ReadFields(const TemplateFields& fields) override;

private:
  void Show();

  Ref<Label> m_label;
  std::deque<std::string> m_texts;
  int32_t m_limit = 50;
};

// One for the whole screen, next to the mouse. Layout fields: label, background.
class Tooltip : public Component {
public:
  static void Show(std::string_view text); // an empty text hides it
  static void Hide() { Show({}); }

protected:
  void OnCreated() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  Ref<Label> m_label;
  Ref<Widget> m_background;
};

// A click opens the items below it, a click on one of them chooses it.
// Layout fields: items ("a|b|c"), value, localized, label (shows the value), fontSize.
class PopupList : public WidgetEvents {
public:
  static PopupList* Current(); // the one that is open, also while it reports a choice
  const std::vector<std::string>& Items() const { return m_items; }
  const std::string& Value() const { return m_value; }
  void SetValue(std::string_view value);
  bool Localized() const { return m_localized; } // its items are keys of texts
  bool IsOpen() const { return bool(m_list); }
  void Open();
  void Close();
  Handlers& OnChange() { return m_onChange; }

  void OnClick() override;
  void OnSelect(bool selected) override;

protected:
  bool HearsFirst() const override { return true; }
  void OnDisabled() override { Close(); }
  void ReadFields(const TemplateFields& fields) override;

private:
  void Choose(const std::string& item);

  std::vector<std::string> m_items;
  std::string m_value;
  Ref<Label> m_label;
  Unshared<Ref<SceneObject>> m_list;
  float m_fontSize = 20;
  bool m_localized = false;
  Handlers m_onChange;
};

// Texts that rise from its place and fade. Layout fields: fontSize, rise (units a second).
class FloatingText : public Component {
public:
  void Add(std::string_view text, Color color, float stay); // seconds before it starts to rise

protected:
  void OnFrame() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  struct Entry {
    Ref<Label> label;
    double start = 0;
  };
  Unshared<std::vector<Entry>> m_entries;
  float m_fontSize = 24, m_rise = 40;
};

// What another camera sees, shown inside a window. The picture stays empty until there is a 3D view.
class CameraViewport : public Component {
public:
  UiCamera* Camera() const { return m_camera.Get(); }
  float OrthographicSize() const { return m_size; }
  void SetCamera(UiCamera* camera, float orthographicSize);

private:
  Ref<UiCamera> m_camera;
  float m_size = 0;
};

} // namespace orvane
