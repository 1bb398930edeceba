#include "game/world/hud/ui_hud_effect.h"

#include "game/core/game_data.h"
#include "game/world/creature/biology.h"
#include "platform/clock.h"
#include "platform/drawing/camera.h"
#include "platform/scene_object.h"
#include "platform/ui/clip_panel.h"
#include "platform/ui/sprite.h"
#include "platform/ui/tween.h"
#include "platform/ui/ui_camera.h"

#include <algorithm>

namespace orvane {

float HUDCurve::At(float time) const {
  if (m_keys.empty()) return 0;
  const auto next = std::ranges::find_if(m_keys, [=](Key key) { return key.time > time; });
  if (next == m_keys.begin()) return next->value;
  if (next == m_keys.end()) return m_keys.back().value;
  const Key before = next[-1];
  return before.value +
         (next->value - before.value) * EaseValue(Ease::InOut, (time - before.time) / (next->time - before.time));
}

// --- What it shows ---

void UIHUDEffect::Follow(CBiology* creature) {
  m_target = creature;
  m_bUsePlayerPos = true;
}

UIHUDEffect::Entry& UIHUDEffect::Add(const HUDStyle& style, float stay, float size) {
  auto* panel = SceneObject::Create("entry", &Object())->AddComponent<ClipPanel>();
  panel->SetDepth(style->depth);
  panel->Object().SetActive(m_IsVisible);
  Entry& entry = m_LstEntry.emplace_back();
  entry.widgetPanel = panel;
  entry.style = style;
  entry.time = Clock::GetInstance().ExactRealTime();
  entry.stay = stay;
  entry.nDisplaySize = size;
  Show(entry);
  return entry;
}

void UIHUDEffect::AddText(std::string_view strText, Color c, float stayDuration, const HUDStyle& style) {
  if (!Live()) return;
  auto* label = Add(style, stayDuration, 1).widgetPanel->Object().AddComponent<Label>();
  label->SetFontSize(static_cast<float>(style->nSize));
  label->SetOutline(style->effect, {2, 2});
  label->SetColor(c);
  label->SetText(strText);
}

void UIHUDEffect::AddTexture(std::string_view tex2D, float stayDuration, const HUDStyle& style) {
  if (!Live()) return;
  auto* picture = Add(style, stayDuration, 1).widgetPanel->Object().AddComponent<TextureWidget>();
  picture->SetTexture(tex2D);
  picture->SetSize(style->nSize, style->nSize);
}

void UIHUDEffect::AddSprite(std::string_view spriteName, float stayDuration, const HUDStyle& style) {
  const AtlasSprite* known = Live() && style->spriteAltas ? style->spriteAltas->Sprite(spriteName) : nullptr;
  if (!known) return;
  auto* sprite = Add(style, stayDuration, 1).widgetPanel->Object().AddComponent<Sprite>();
  sprite->SetAtlas(style->spriteAltas.Get());
  sprite->SetSpriteName(spriteName);
  sprite->SetSize(known->width, known->height);
}

// One number at a time: the next one begins in the place of the last.
UIHUDEffect::Entry& UIHUDEffect::TakeNumber(const HUDStyle& style, float stay, float size) {
  const auto known = std::ranges::find_if(m_LstEntry, &Entry::isNumber);
  if (known == m_LstEntry.end()) {
    Entry& made = Add(style, stay, size);
    made.isNumber = true;
    return made;
  }
  *known = {known->widgetPanel, style, true, Clock::GetInstance().ExactRealTime(), stay, size};
  known->widgetPanel->SetDepth(style->depth);
  known->widgetPanel->Object().SetActive(m_IsVisible);
  Show(*known);
  return *known;
}

void UIHUDEffect::AddSprite(const std::vector<std::string>& spritesName, float stayDuration, const HUDStyle& style,
                            bool bCritAttack) {
  Atlas* atlas = style->spriteAltas.Get();
  if (!Live() || !atlas) return;
  Entry& entry = TakeNumber(style, stayDuration, bCritAttack ? style->m_ScaleCrit : 1);
  SceneObject& row = entry.widgetPanel->Object();
  while (row.Children().size() < spritesName.size()) SceneObject::Create("sprite", &row)->AddComponent<Sprite>();
  int x = 0;
  for (size_t i = 0; i < row.Children().size(); i++) {
    SceneObject& place = *row.Children()[i];
    const AtlasSprite* known = i < spritesName.size() ? atlas->Sprite(spritesName[i]) : nullptr;
    place.SetActive(known != nullptr);
    if (!known) continue;
    auto* sprite = place.GetComponent<Sprite>();
    sprite->SetAtlas(atlas);
    sprite->SetSpriteName(known->name);
    sprite->SetPivot(Pivot::BottomLeft);
    sprite->SetSize(known->width, known->height);
    place.SetLocalPosition({static_cast<float>(x), 0, 0});
    x += known->width;
  }
  entry.half = static_cast<float>(x) / 2;
  Show(entry);
}

void UIHUDEffect::DeleteAll() {
  for (const Entry& entry : m_LstEntry)
    if (entry.widgetPanel) entry.widgetPanel->Object().SetActive(false);
}

void UIHUDEffect::SetVisible(bool bVisible) {
  m_IsVisible = bVisible;
  for (SceneObject* panel : Object().Children()) panel->SetActive(bVisible);
}

// --- Each frame ---

bool UIHUDEffect::Show(const Entry& entry) {
  const UIHUDConfig& style = *entry.style;
  const auto age = static_cast<float>(Clock::GetInstance().ExactRealTime() - entry.time), moved = age - entry.stay;
  const float scale = std::max(0.001f, style.scaleCurve.At(age)) * entry.nDisplaySize;
  SceneObject& panel = entry.widgetPanel->Object();
  panel.SetLocalScale({scale, scale, 1});
  panel.SetLocalPosition({style.x_offsetCurve.At(moved) - entry.half * scale, style.y_offsetCurve.At(moved), 0});
  entry.widgetPanel->SetAlpha(style.alphaCurve.At(moved));
  return moved <= std::max({style.x_offsetCurve.End(), style.y_offsetCurve.End(), style.alphaCurve.End(),
                            style.scaleCurve.End()});
}

void UIHUDEffect::OnLateFrame() {
  std::erase_if(m_LstEntry, [](const Entry& entry) {
    if (!entry.widgetPanel) return true;
    if (!entry.widgetPanel->Object().ActiveSelf() || Show(entry)) return false;
    if (entry.isNumber)
      entry.widgetPanel->Object().SetActive(false);
    else
      entry.widgetPanel->Object().Destroy();
    return !entry.isNumber;
  });
  if (!m_bUsePlayerPos) return;
  if (m_target)
    FollowTarget();
  else
    Object().Destroy(); // it ends with its creature
}

void UIHUDEffect::FollowTarget() {
  const Camera* eye = Camera::Main();
  const SceneObject* screen = GameData::GetInstance().m_GameMainUICamera.Get();
  const UiCamera* camera = screen ? screen->GetComponent<UiCamera>() : nullptr;
  if (!eye || !camera) return;
  const Vector3 pixels = eye->WorldToScreen(m_target->GetPos() + m_fOffsetFromTarget);
  const Vector2 size = Camera::Screen();
  const bool visible =
      !m_target->IsHide() && pixels.z > 0 && pixels.x > 0 && pixels.x < size.x && pixels.y > 0 && pixels.y < size.y;
  if (visible != m_IsVisible) SetVisible(visible);
  if (visible) Object().SetPosition(camera->ScreenToWorld({pixels.x, size.y - pixels.y}));
}

} // namespace orvane
