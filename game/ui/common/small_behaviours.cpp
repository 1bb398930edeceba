// Small things that layouts put on their widgets.
#include "game/ui/common/small_behaviours.h"

#include "engine/core/text.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/world/sound_manager.h"
#include "game/tables/color_configure.h"
#include "platform/clock.h"
#include "platform/material.h"
#include "platform/object_template.h"
#include "platform/ui/sprite.h"
#include "platform/ui/ui_root.h"

#include <algorithm>
#include <utility>

namespace orvane {

// Gives widgets their small movements and timed changes: pulsing, scaling to the screen,
// destruction, music, countdown bars, typed text, sprite masks, anchors and grids. The components
// do not call one another; ReadFields lets a layout replace their defaults, and those that change
// over time go on in OnFrame or OnLateFrame. Delays are sums of Delta, except in the typewriter,
// which compares times of the real clock. The countdown bar does not count by itself: its owner
// has to pass the time left to UpdateCoolTime. The grid appears only when CreateObject is called.
static float Delta() { return Clock::GetInstance().Delta(); }

// --- UIAlphaCtrl ---

void UIAlphaCtrl::OnFrame() {
  auto* sprite = Object().GetComponent<Sprite>();
  if (!sprite) return;
  // Without m_autoPlay the sprite still gets m_curAlpha in each frame, so an alpha set on it from
  // elsewhere does not last.
  if (m_autoPlay) {
    m_curAlpha += (isBate ? -1 : 1) * Delta() * m_speed;
    // Only the limit ahead is tested, so a frame that overshoots turns the direction once and not
    // back again. With the defaults alpha starts at 1, falls for half a second to just below 0.5,
    // and from then on swings between 0.5 and 0.7.
    if (isBate ? m_curAlpha < m_minAlpha : m_curAlpha > m_maxAlpha) isBate = !isBate;
  }
  sprite->SetAlpha(std::clamp(m_curAlpha, 0.0f, 1.0f));
}

void UIAlphaCtrl::ReadFields(const TemplateFields& fields) {
  fields.Get("m_autoPlay", m_autoPlay);
  fields.Get("m_speed", m_speed);
  fields.Get("m_minAlpha", m_minAlpha);
  fields.Get("m_maxAlpha", m_maxAlpha);
}

// --- UIFitScreen ---

void UIFitScreen::OnLateFrame() {
  const float scale = UiRoot::GetInstance().LayoutScale();
  // m_scale starts at 0, so the first late frame sets the scale; later ones touch the object only
  // when the layout scale has changed.
  if (std::exchange(m_scale, scale) != scale) Object().SetLocalScale({scale, scale, scale});
}

// --- Destruction ---

void UIAutoDestroy::DestroyEffect() { (m_object ? *m_object : Object()).Destroy(); }
void UIAutoDestroy::ReadFields(const TemplateFields& fields) { fields.Get("m_object", m_object); }
void UIAutoDestroyByTime::OnFrame() {
  m_curTime += Delta();
  if (m_curTime > m_autoDestroyTime) Object().Destroy();
}

void UIAutoDestroyByTime::ReadFields(const TemplateFields& fields) {
  fields.Get("m_autoDestroyTime", m_autoDestroyTime);
}

// --- UIMusic ---

void UIMusic::OnEnabled() {
  // An unknown name plays nothing and leaves m_playing at kNoSound, which is also what OnDisabled
  // puts back after stopping a piece.
  if (const auto piece = ResInfosResource::GetResInfo(m_music))
    m_playing = SoundManager::GetInstance().PlaySound(piece->nResID, eSG_BG, {}, 1, true);
}

void UIMusic::OnDisabled() { SoundManager::GetInstance().StopSound(std::exchange(m_playing, kNoSound)); }
void UIMusic::ReadFields(const TemplateFields& fields) { fields.Get("music", m_music); }

// --- UISliderEffect ---

void UISliderEffect::SetCoolTime(float fCoolTime) {
  // A negative time counts as 0, and 0 ends the countdown at once: UpdateCoolTime then hides the
  // bar and calls the finished handlers.
  fShowCoolTime = std::max(fCoolTime, 0.0f);
  UpdateCoolTime(fShowCoolTime);
}

void UISliderEffect::UpdateCoolTime(float fCurCoolTime) {
  m_nCoolNowTime = fCurCoolTime;
  SetCoolTimeActive(fCurCoolTime <= 0);
}

void UISliderEffect::SetSliderCoolTimeFinishedCallBack(std::function<void(SceneObject*)> callBack) {
  // There is one callback at a time: a new one replaces the old, and an empty one just removes it.
  m_finished.Clear();
  if (callBack) m_finished.Add([this, callBack = std::move(callBack)] { callBack(&Object()); });
}

void UISliderEffect::SetCoolTimeActive(bool bActive) {
  if (m_Slider && m_Slider->Foreground()) m_Slider->Foreground()->Object().SetActive(!bActive);
  if (m_progressLabel) {
    m_progressLabel->Object().SetActive(!bActive);
    if (bActive) m_progressLabel->SetText("");
    const auto& colors = CColor_Configure::Instance();
    m_progressLabel->SetColor(colors.getColorex(CC_SKILL_CD));
    m_progressLabel->SetOutline(colors.getColorex(CC_SKILL_CD_OUTLINE), {0.8f, 0.8f});
  }
  if (!bActive) return;
  // The whole time is cleared before the handlers run, so a callback can start the next countdown
  // with SetCoolTime and its value stays.
  fShowCoolTime = 0;
  m_finished.Call();
}

void UISliderEffect::OnFrame() {
  if (fShowCoolTime <= 0) return;
  if (m_nCoolNowTime <= 0) return SetCoolTimeActive(true);
  // Cutting off the fraction and adding one shows 3 for 2.3 seconds and 1 for 0.4, so a running
  // bar never shows 0.
  if (m_progressLabel) m_progressLabel->SetText(std::to_string(static_cast<int32_t>(m_nCoolNowTime) + 1));
  if (m_Slider) m_Slider->SetValue(m_nCoolNowTime / fShowCoolTime);
}

void UISliderEffect::ReadFields(const TemplateFields& fields) {
  fields.Get("m_Slider", m_Slider);
  fields.Get("m_progressLabel", m_progressLabel);
}

// --- UITypewriterEffect ---

void UITypewriterEffect::OnCreated() {
  auto* label = Object().GetComponent<Label>();
  if (!label) return;
  // The whole text is kept here and the label emptied, so whatever the label is to show must be in
  // it before this component is created. Markup goes off because OnFrame hands the label
  // unfinished pieces of the processed text.
  mText = label->ProcessedText();
  label->SetMarkup(false);
  label->SetText("");
  SetSteps(FrameStep);
}

void UITypewriterEffect::OnFrame() {
  constexpr double kPause = 4; // as long as so many characters, after a sentence
  auto* label = Object().GetComponent<Label>();
  if (!label) return;
  if (mOffset >= mText.size()) {
    // Until somebody registers for the end, the component stays and asks again in each frame, so a
    // late RegisterTypewriterEnd is still answered. After that it destroys itself.
    if (m_endEvent.Empty()) return; // somebody may still want to know
    label->SetText(mText);
    Destroy();
    return m_endEvent.Call();
  }
  const double now = Clock::GetInstance().ExactRealTime();
  if (charsPerSecond == -1) {
    // The whole text shows in this frame; the end is reported in the next one, when the offset is
    // found at the end.
    mOffset = mText.size();
  } else if (now >= mNextChar) {
    // Zero and negative speeds other than -1 become 1, which also keeps the division below from
    // dividing by zero.
    charsPerSecond = std::max(charsPerSecond, 1);
    // NextCodePoint moves mOffset past the character it returns, so the text grows by whole
    // characters and not by bytes. At most one is added in a frame, however long the frame took.
    const char32_t shown = NextCodePoint(mText, mOffset);
    const bool sentence = shown == '\n' || shown == '!' || shown == '.' || shown == '?';
    // At 10 characters a second the next one follows after 0.1 seconds, but after 0.4 when this
    // one ends a sentence or a line.
    mNextChar = now + (sentence ? kPause : 1) / charsPerSecond;
  }
  label->SetText(std::string_view(mText).substr(0, mOffset));
}

void UITypewriterEffect::ReadFields(const TemplateFields& fields) { fields.Get("charsPerSecond", charsPerSecond); }

// --- UISpriteMask ---

void UISpriteMask::OnFrame() {
  auto* sprite = Object().GetComponent<Sprite>();
  if (!sprite || !sprite->GetMaterial()) return;
  // The sprite gets its own copy of the material once, since the values written below would
  // otherwise reach everything that shares it. A sprite without a material is tried again in the
  // next frame.
  if (!std::exchange(m_bInitMaterial, true)) {
    auto own = std::make_shared<Material>(*sprite->GetMaterial());
    own->name = "spriteMask";
    sprite->SetMaterial(own);
  }
  const Atlas* atlas = sprite->GetAtlas();
  if (!atlas || !atlas->GetMaterial() || atlas->Sprites().empty()) return;
  Material& material = *sprite->GetMaterial();
  if (auto picture = atlas->GetMaterial()->textures.find("_MainTex"); picture != atlas->GetMaterial()->textures.end())
    material.textures["_MainTex"] = picture->second;

  // Only the first sprite is measured, with its padding, so the rates suit an atlas whose cells
  // all have that size.
  const AtlasSprite& first = atlas->Sprites().front();
  const int width = first.padding.left + first.width + first.padding.right;
  const int height = first.padding.top + first.height + first.padding.bottom;
  const Vector2 texture = atlas->TextureSize();
  if (texture.x < 1 || texture.y < 1) return;
  const int rows = height > 0 ? static_cast<int>(texture.y) / height : 0;
  // For a texture of 256 by 256, cells of 62 by 62 and a padding of 1 there are 4 rows: both rates
  // are 63/256, and the offset is (256 + 1 - 4 * 63) / 256 = 5/256.
  const Vector3 rates{
      static_cast<float>(width + m_nAtlasPadding) / texture.x, static_cast<float>(height + m_nAtlasPadding) / texture.y,
      height > 0 ? (texture.y + static_cast<float>(m_nAtlasPadding - rows * (height + m_nAtlasPadding))) / texture.y
                 : 0};
  if (rates == m_last) return;
  m_last = rates;
  material.floats["_WidthRate"] = rates.x;
  material.floats["_HeightRate"] = rates.y;
  material.floats["_YOffset"] = rates.z;
}

void UISpriteMask::ReadFields(const TemplateFields& fields) { fields.Get("m_nAtlasPadding", m_nAtlasPadding); }

// --- UIWidgeAnchorsShow ---

void UIWidgeAnchorsShow::SetWidge(Widget* pWidge, bool bIsUpdate) {
  m_pWidge = pWidge;
  m_bIsUpdate = bIsUpdate;
}

void UIWidgeAnchorsShow::OnFrame() {
  // Time passes only while the widget can be seen, so one that opens later still gets its full
  // m_fShowTime to settle before its anchors go.
  if (!m_bIsUpdate || !m_pWidge || !m_pWidge->Object().ActiveInHierarchy()) return;
  m_fCurTime += Delta();
  if (m_fCurTime < m_fShowTime) return;
  m_bIsUpdate = false;
  m_pWidge->ClearAnchors();
  m_pWidge->SetFitsCollider(false);
}

void UIWidgeAnchorsShow::ReadFields(const TemplateFields& fields) {
  fields.Get("m_pWidge", m_pWidge);
  fields.Get("m_bIsUpdate", m_bIsUpdate);
  fields.Get("m_fShowTime", m_fShowTime);
}

// --- ET_CreateGrid ---

void ET_CreateGrid::CreateObject() {
  if (!m_copy) return;
  int index = 0;
  for (int row = 0; row < m_rows; row++)
    for (int column = 0; column < m_columns; column++) {
      SceneObject* item = SceneObject::Instantiate(*m_copy, &Object());
      // Numbers run along the rows. With the defaults, row 1, column 2 is number 7 and stands at x
      // 32, y -16, since a step is 14 + 2 and rows go downwards. A second call adds another full
      // set with the same names.
      item->SetName(Object().Name() + "_" + std::to_string(index++));
      item->SetLocalPosition({static_cast<float>(column) * (m_itemSize.x + m_itemGap.x),
                              -static_cast<float>(row) * (m_itemSize.y + m_itemGap.y), m_itemZPos});
      item->SetLocalScale(m_itemSize);
    }
}

void ET_CreateGrid::ReadFields(const TemplateFields& fields) {
  fields.Get("m_copy", m_copy);
  fields.Get("m_columns", m_columns);
  fields.Get("m_rows", m_rows);
  fields.Get("m_itemSize", m_itemSize);
  fields.Get("m_itemGap", m_itemGap);
  fields.Get("m_itemZPos", m_itemZPos);
}

} // namespace orvane
