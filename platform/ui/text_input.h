// A field that the player types into.
#pragma once
#include "platform/input.h"
#include "platform/ui/handlers.h"
#include "platform/ui/label.h"
#include "platform/ui/widget_events.h"

#include <string>
#include <string_view>

namespace orvane {

// Each change by the player reaches OnInput of the object's components and the change handlers.
// Layout fields: label (that shows the text; the nearest below at first), value, masked, limit (characters), byteLimit,
// selectOnTab (the field that the Tab key leads to), room (for the shown text; a longer one moves along with the
// caret).
class TextInput : public WidgetEvents {
public:
  const std::string& Value() const { return m_value; }
  void SetValue(std::string_view value); // cut to the limits; the caret goes to its end
  void Insert(std::string_view text);    // at the caret
  void Clear() { SetValue({}); }

  bool Selected() const; // takes what is typed
  void SetSelected(bool selected);

  // Each press marks all that it holds, so that the next key takes its place: for fields whose value is changed whole.
  void SetMarkedByPress(bool marked) { m_markedByPress = marked; }

  bool Masked() const { return m_masked; } // shows a star for each character
  void SetMasked(bool masked);
  void SetLimit(int characters) { m_limit = characters; } // 0 for none
  void SetByteLimit(int bytes) { m_byteLimit = bytes; }   // never cuts a character in half; 0 for none
  Label* GetLabel() const { return m_label.Get(); }
  void SetLabel(Label* label);

  Handlers& OnChange() { return m_onChange; }
  Handlers& OnSubmit() { return m_onSubmit; } // the player pressed Enter

  void Type(const std::vector<Typed>& typed); // what the player did in a frame
  void OnPress(bool down) override;
  void OnSelect(bool selected) override;

protected:
  bool HearsFirst() const override { return true; }
  void OnCreated() override;
  void OnDisabled() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  void Press(Key key);
  bool DeleteMarked();
  void Put(std::string_view text);
  void Report();
  void Show();

  Ref<Label> m_label;
  Ref<TextInput> m_selectOnTab;
  std::string m_value;
  size_t m_caret = 0;
  int32_t m_limit = 0, m_byteLimit = 0;
  float m_room = 0;
  bool m_masked = false, m_markedByPress = false, m_marked = false;
  Handlers m_onChange, m_onSubmit;
};

} // namespace orvane
