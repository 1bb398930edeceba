// Speech bubbles over creatures, and the input of chat windows.
#pragma once
#include "game/ui/common/chat_layout.h"
#include "platform/component.h"
#include "platform/scene_object.h"
#include "platform/ui/text_input.h"

#include <string>
#include <string_view>

namespace orvane {

class ScrollView;
class SpriteAnimation;

// Layout fields: m_chatTrans (the bubbles hang below it), chatItem (the template of a bubble, with the children
// "content" and "bg"), chatText (of a line) and eIcon (of an icon), maxWidth, offset_x, offset_y.
class UISceneCreatureChatCtrl : public Component {
public:
  void CreatureSceneChat(std::string_view text); // in place of an older one, for five seconds
  void Reuse();                                  // hides it
  void SetChatPos(Vector3 position);

protected:
  void ReadFields(const TemplateFields& fields) override;

private:
  void FillBubble(SceneObject& bubble, const ChatLayout& layout) const;

  Ref<SceneObject> m_chatTrans, chatItem, chatText, eIcon;
  Unshared<Ref<SceneObject>> lastItem;
  int32_t maxWidth = kBubbleRules.width, offset_x = 20, offset_y = 15;
};

class UIBaseInput : public TextInput {
public:
  void SetText(std::string_view text) { SetValue(text); }
  const std::string& GetText() const { return Value(); }
  void InsertText(std::string_view text) { Insert(text); }
  void SetCurrentSelection(); // takes over what was chosen in the pop-up list that is open
};

// The base of chat windows. Layout fields: m_chatInput, m_chatArea (object with a scroll view), m_offsetX.
class UIBaseChat : public Component {
public:
  virtual void OnSubmit() {}
  virtual void ShowExpression(std::string_view /*str*/) {}
  virtual void ShowExpression(std::string_view /*name*/, std::string_view /*time*/, std::string_view /*content*/) {}
  virtual void SetOffset() {}

  void ClearInput();
  void SetSelect(); // not at once after the input was cleared
  // The lines of an input, which becomes the text with gaps for its icons.
  ChatLayout CalculateExpressionPos(std::string& text) const;
  void UpdateBounds(); // soon: the newest line comes into view

protected:
  void OnStarted() override { SetOffset(); }
  void ReadFields(const TemplateFields& fields) override;

  Ref<UIBaseInput> m_chatInput;
  Ref<ScrollView> m_chatArea;
  int32_t m_offsetX = 0;
  double lastFrame = -1; // when the input was cleared
};

} // namespace orvane
