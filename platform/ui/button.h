// What the player presses: buttons that change their look, and toggles that keep a value.
#pragma once
#include "platform/ui/sprite.h"
#include "platform/ui/widget_events.h"

#include <string>
#include <string_view>

namespace orvane {

// Its clicks go to every WidgetEvents component on the same object. A disabled button is not hit.
// Layout fields: target (object with the sprite that changes, the button's own at first), normalSprite, hoverSprite,
// pressedSprite, disabledSprite, normalColor, hoverColor, pressedColor, disabledColor.
class Button : public WidgetEvents {
public:
  enum State { Normal, Hover, Pressed, Disabled, StateCount };

  void SetEnabled(bool enabled) override;
  State GetState() const { return m_state; }
  SceneObject* Target() const { return m_target.Get(); }
  void SetTarget(SceneObject* target);

  const std::string& SpriteName(State state) const { return m_sprites[state]; } // empty: the sprite stays
  void SetSpriteName(State state, std::string_view name);
  Color GetColor(State state) const;
  void SetColor(State state, Color color);
  void SetColors(Color color); // of all states

  void OnPress(bool down) override;
  void OnHover(bool over) override;

protected:
  bool HearsFirst() const override { return true; }
  void OnCreated() override;
  void OnDisabled() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  void Show(State state);
  void TakeOwnColor(Color now);

  Ref<SceneObject> m_target;
  Color m_shown; // what the target was given last
  std::string m_sprites[StateCount];
  Color m_colors[StateCount];
  bool m_colorsGiven[StateCount] = {}; // the others follow the colour that the target has by itself
  State m_state = Normal;
  bool m_over = false;
};

// A click flips the value before anybody else hears of the click. Toggles of one group (not 0) exclude each other:
// those that are shown, and hidden ones beside each other. The one that is on stays on when it is clicked.
//
// Layout fields: value, group, mark (widget that is shown while it is on).
class Toggle : public WidgetEvents {
public:
  bool Value() const { return m_value; }
  void SetValue(bool value);
  int Group() const { return m_group; }
  void SetGroup(int group);
  SceneObject* Mark() const { return m_mark.Get(); }
  void SetMark(SceneObject* mark);

  void OnClick() override;

protected:
  bool HearsFirst() const override { return true; }
  void OnCreated() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  void Show();

  Ref<SceneObject> m_mark;
  int32_t m_group = 0;
  bool m_value = false;
};

} // namespace orvane
