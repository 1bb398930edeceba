// Speech bubbles and chat inputs.
#include "game/ui/common/chat.h"

#include "game/tables/ui_texts.h"
#include "game/ui/common/small_behaviours.h"
#include "platform/clock.h"
#include "platform/object_template.h"
#include "platform/ui/widgets.h"

#include <algorithm>
#include <cstdio>

namespace orvane {

// --- Bubbles ---

void UISceneCreatureChatCtrl::ReadFields(const TemplateFields& fields) {
  fields.Get("m_chatTrans", m_chatTrans);
  fields.Get("chatItem", chatItem);
  fields.Get("chatText", chatText);
  fields.Get("eIcon", eIcon);
  fields.Get("maxWidth", maxWidth);
  fields.Get("offset_x", offset_x);
  fields.Get("offset_y", offset_y);
}

void UISceneCreatureChatCtrl::Reuse() {
  if (m_chatTrans) m_chatTrans->SetActive(false);
}

void UISceneCreatureChatCtrl::SetChatPos(Vector3 position) {
  if (m_chatTrans) m_chatTrans->SetLocalPosition(position);
}

void UISceneCreatureChatCtrl::CreatureSceneChat(std::string_view text) {
  constexpr float kStays = 5;
  if (text.empty() || !m_chatTrans) return;
  if (lastItem) lastItem->Destroy();
  m_chatTrans->SetActive(true);
  const auto* font = chatText ? chatText->GetComponent<Label>() : nullptr;
  if (!chatItem || !font) return;

  ChatRules rules = kBubbleRules;
  rules.width = maxWidth;
  const auto layout = LayOutChat(text, rules, [&](std::string_view part) { return font->PrintedSize(part).x; });
  SceneObject* bubble = AddChild(*m_chatTrans, *chatItem);
  bubble->SetActive(true);
  FillBubble(*bubble, layout);
  bubble->AddComponent<UIAutoDestroyByTime>()->m_autoDestroyTime = kStays;
  lastItem = Ref(bubble);
}

void UISceneCreatureChatCtrl::FillBubble(SceneObject& bubble, const ChatLayout& layout) const {
  constexpr int kLine = 18, kExpressionLine = 32, kEdge = 14, kSmallest = 30;
  SceneObject* content = bubble.Child("content");
  if (!content) return;
  std::vector<float> heights;
  int height = 0;
  for (const ChatLayout::Line& line : layout.lines) {
    height += line.hasExpression ? kExpressionLine : kLine;
    heights.push_back(static_cast<float>(height));
    SceneObject* row = AddChild(*content, *chatText);
    row->SetActive(true);
    row->SetLocalPosition({0, -heights.back(), 0});
    row->GetComponent<Label>()->SetText(line.text);
  }
  for (const ChatLayout::Icon& icon : layout.icons) {
    SceneObject* picture = eIcon ? AddChild(*content, *eIcon) : nullptr;
    if (!picture) break;
    char prefix[16];
    std::snprintf(prefix, sizeof prefix, "%03d", icon.code);
    picture->SetActive(true);
    picture->SetLocalPosition({static_cast<float>(icon.x), -heights[static_cast<size_t>(icon.line)], 0});
    if (auto* animation = picture->GetComponent<SpriteAnimation>()) animation->SetPrefix(prefix);
  }
  height += kEdge;
  content->SetLocalPosition({content->LocalPosition().x, static_cast<float>((height + offset_y) / 2), 0});
  SceneObject* background = bubble.Child("bg");
  auto* sprite = background ? background->GetComponent<Sprite>() : nullptr;
  if (!sprite) return;
  sprite->SetSize(std::clamp(layout.width, kSmallest, std::max(kSmallest, maxWidth)) + 2 * offset_x,
                  height + 2 * offset_y);
  background->SetActive(true);
}

// --- Inputs ---

void UIBaseInput::SetCurrentSelection() {
  const PopupList* list = PopupList::Current();
  if (!list) return;
  const CString_UIPair* text = list->Localized() ? CString_UITable::GetString_UIPair(list->Value()) : nullptr;
  SetValue(text ? text->strInfo() : list->Value());
}

void UIBaseChat::ReadFields(const TemplateFields& fields) {
  fields.Get("m_chatInput", m_chatInput);
  fields.Get("m_chatArea", m_chatArea);
  fields.Get("m_offsetX", m_offsetX);
}

void UIBaseChat::ClearInput() {
  if (!m_chatInput) return;
  m_chatInput->Clear();
  m_chatInput->SetSelected(false);
  lastFrame = Clock::GetInstance().ExactRealTime();
}

void UIBaseChat::SetSelect() {
  constexpr double kPause = 0.2;
  if (m_chatInput && Clock::GetInstance().ExactRealTime() - lastFrame > kPause) m_chatInput->SetSelected(true);
}

ChatLayout UIBaseChat::CalculateExpressionPos(std::string& text) const {
  const Label* label = m_chatInput ? m_chatInput->GetLabel() : nullptr;
  if (text.empty() || !label) return {};
  ChatLayout layout = LayOutChat(text, kInputRules, [&](std::string_view part) { return label->PrintedSize(part).x; });
  std::erase_if(layout.icons, [](const ChatLayout::Icon& icon) { return icon.code == 0; });
  for (ChatLayout::Icon& icon : layout.icons) icon.x -= m_offsetX;
  text = layout.text;
  return layout;
}

static Routine ShowEnd(Ref<ScrollView> area) {
  co_await Seconds(0.1f);
  if (!area) co_return;
  area->UpdateBars();
  if (area->ContentBounds().height > area->Panel()->ViewSize().y) area->SetBarValue(true, 1);
}

void UIBaseChat::UpdateBounds() { StartRoutine(ShowEnd(m_chatArea)); }

} // namespace orvane
