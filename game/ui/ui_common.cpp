// Texts, counts, buttons, stars and scroll positions. The icon slots are in icon_slots.cpp.
#include "game/ui/ui_common.h"

#include "engine/core/number.h"
#include "game/core/logic_common.h"
#include "game/slots/hero_slots.h"
#include "game/slots/hero_view.h"
#include "game/tables/client_texts.h"
#include "platform/ui/widgets.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static constexpr Color kBright{1, 1, 1, 1}, kOff{0, 0, 0, 1}, kHalf{0.5f, 0.5f, 0.5f, 1};

static Color ColorOf(int32_t id) { return CColor_Configure::Instance().getColorex(id); }

const std::string& UICommon::ClientText(int32_t id) { return CString_clientTable::GetString(id); }

std::string UICommon::QualityColorString(int32_t nQuality) {
  return CColor_Configure::Instance().getColorString(CC_CHATCHN_HYPER_QUALITY_0 + nQuality);
}

std::string UICommon::AnalyzeURLFromUILabel(std::string_view text) {
  constexpr std::string_view kStart = "[url=", kEnd = "][u]";
  const size_t start = text.find(kStart);
  const size_t end = start == text.npos ? text.npos : text.find(kEnd, start);
  if (end == text.npos) return {};
  const std::string_view url = text.substr(start + kStart.size(), end - start - kStart.size());
  return url.starts_with("http://") || url.starts_with("https://") ? std::string(url) : std::string();
}

template <class T> static T* On(const SceneObject* object) { return object ? object->GetComponent<T>() : nullptr; }

std::string UICommon::AnalyzeURLFromUILabel(const SceneObject* object) {
  const auto* label = On<Label>(object);
  return label ? AnalyzeURLFromUILabel(label->Text()) : std::string();
}

void UICommon::SetTextColor(SceneObject* object, eMeetColorType eType, bool bMeet) {
  auto* label = On<Label>(object);
  if (!label) return;
  if (eType == eType_MeetSet1) label->SetColor(ColorOf(bMeet ? CC_Meet_Color : CC_NotMeet_Color));
  if (eType == eType_MeetSet2) label->SetColor(ColorOf(bMeet ? CC_Meet2_Color : CC_NotMeet2_Color));
}

int64_t UICommon::GetItemCount(uint32_t unItemID) {
  const auto purse = HeroSlots::Get().purse();
  if (!purse) return 0;
  if (unItemID == 110) return purse->petGradeItems;
  if (unItemID == 109) return purse->petLevelItems;
  const HeroView* hero = HeroView::Get();
  return hero ? hero->GetItemCount(unItemID) : 0;
}

std::string UICommon::GetItemCountString(uint32_t unItemID) {
  return LogicCommon::FormatCommonNumString(GetItemCount(unItemID));
}

// The first five sprites below the grid; `shown` of them are lit, with the picture of their tier.
static void ShowStars(SceneObject* object, int32_t shown, int32_t stars, const char* picture, bool gray) {
  if (!object) return;
  const int32_t tier = std::min((std::max(stars, 1) - 1) / 5, 5) + 1;
  int32_t index = 0;
  for (Sprite* star : object->GetComponentsBelow<Sprite>(true)) {
    if (index == 5) break;
    star->Object().SetActive(index++ < shown);
    star->SetColor(gray ? kOff : kBright);
    if (!gray) star->SetSpriteName(picture + std::to_string(tier));
  }
  if (auto* grid = On<Grid>(object)) grid->Reposition();
}

void UICommon::SetGridStar(SceneObject* grid, int32_t nStarNum, bool bShowGray) {
  const int32_t shown = nStarNum >= 1 && nStarNum % 5 == 0 ? 5 : nStarNum % 5;
  ShowStars(grid, shown, nStarNum, "Star", bShowGray);
}

void UICommon::SetWeaponStar(SceneObject* grid, int32_t nStarCount, bool bShowGray) {
  const int32_t stars = nStarCount / 10;
  const int32_t shown = nStarCount > 9 && stars % 5 == 0 ? 5 : stars % 5;
  ShowStars(grid, shown, stars, "WeaponStar", bShowGray);
}

void UICommon::SetButtonColor(SceneObject* button, bool bIsEnable, eButtonColorType eBtnType) {
  auto* label = On<Label>(button ? button->Child(s_strBtnTitle) : nullptr);
  if (!label) return;
  const auto color = [&](Color enabled, Color disabled) { label->SetColor(bIsEnable ? enabled : disabled); };
  switch (eBtnType) {
  case eType_MainBtn: return color(ColorOf(CC_BUTTON_NORMAL), ColorOf(CC_BUTTON_SELECTL));
  case eType_Button1: return color(ColorOf(CC_TEXT_DEFAULT), ColorOf(CC_BUTTON_TYPE1));
  case eType_NormalBtn: return color(ColorOf(CC_BUTTON_NORMALTYPE), kHalf);
  case eType_YellowBtn: return color(ColorOf(CC_BUTTON_YELLOWTYPE), kBright);
  case eType_SettingCheck: return color(ColorOf(CC_TEXT_DEFAULT), kHalf);
  case eType_ToggleBtn: return color(ColorOf(CC_Toggle_SELECT), ColorOf(CC_Toggle_NORMAL));
  case eType_GrayBtn: return color(ColorOf(CC_TEXT_DEFAULT), ColorOf(CC_TEXT_GRAYCOLOR));
  case eType_SubPageBtn1:
    color(ColorOf(CC_BUTTON_NORMAL), kBright);
    if (bIsEnable)
      label->ClearGradient();
    else
      label->SetGradient(ColorOf(CC_TEXT_SUBPAGEBTN1_DISENABLE_START), ColorOf(CC_TEXT_SUBPAGEBTN1_DISENABLE_END));
    return SetSubBtnEnable(button, bIsEnable);
  }
}

void UICommon::SetSubBtnEnable(SceneObject* obj, bool bEnable) {
  if (!obj) return;
  for (Button* button : obj->GetComponentsBelow<Button>(true)) button->SetEnabled(bEnable);
}

void UICommon::SetButtonPicBg(SceneObject* object, std::string_view strSpriteName, std::string_view strDisSpriteName) {
  auto* button = On<Button>(object);
  if (!button) return;
  for (auto state : {Button::Normal, Button::Hover, Button::Pressed}) button->SetSpriteName(state, strSpriteName);
  button->SetSpriteName(Button::Disabled, strDisSpriteName);
}

void UICommon::ShowBtnColor(SceneObject* object, float r, float g, float b, float a) {
  auto* button = On<Button>(object);
  if (!button) return;
  if (auto* widget = On<Widget>(button->Target())) widget->SetColor({r, g, b, a});
  button->SetColors({r, g, b, a});
}

// A toggle has no picture of its own: what belongs to it stands on it.
static void ShowBeside(SceneObject* object, const char* mark, bool show) {
  const auto* button = On<Button>(object);
  SceneObject* target = button ? button->Target() : nullptr;
  SceneObject* place = button ? (target ? target->Parent() : nullptr) : object;
  SceneObject* found = place ? place->Child(mark) : nullptr;
  if (found && found->ActiveSelf() != show) found->SetActive(show);
}

void UICommon::ShowAlert(SceneObject* button, bool bShow) { ShowBeside(button, s_strAlert, bShow); }
void UICommon::ShowBtnLock(SceneObject* button, bool bShow) { ShowBeside(button, s_strBtnLock, bShow); }

void UICommon::ShowAlertEx(SceneObject* obj, bool bShow) {
  if (SceneObject* alert = obj ? obj->Child(s_strAlert) : nullptr) alert->SetActive(bShow);
}

void UICommon::PlayAnimation(SceneObject* obj) {
  if (!obj) return;
  if (auto* animation = obj->GetComponent<Animation>()) animation->SetEnabled(true);
  if (auto* trigger = obj->GetComponent<orvane::PlayAnimation>()) trigger->Play();
}

void UICommon::ResetPosition_ScrollViewInParent(SceneObject* obj) {
  if (auto* view = obj ? obj->GetComponentAbove<ScrollView>() : nullptr) view->ResetPosition();
}

static ClipPanel* PanelAbove(const SceneObject* object) {
  return object && object->Parent() ? object->Parent()->GetComponent<ClipPanel>() : nullptr;
}

void UICommon::SetScrollViewInitPos(SceneObject* objParent, bool bResetZ) {
  ClipPanel* panel = PanelAbove(objParent);
  if (!panel) return;
  panel->Object().SetLocalPosition({0, 0, bResetZ ? 0 : panel->Object().LocalPosition().z});
  panel->SetClipOffset({});
  if (auto* mover = panel->Object().GetComponent<SpringMover>()) mover->SetTarget({});
}

void UICommon::SetScrollViewPos(SceneObject* objParent, float x, float y) {
  ClipPanel* panel = PanelAbove(objParent);
  if (!panel) return;
  panel->Object().SetLocalPosition({-x, -y, panel->Object().LocalPosition().z});
  panel->SetClipOffset({x, y});
}

void UICommon::ShowListNum(SceneObject* parent, size_t num) {
  if (!parent || parent->Children().size() < num) return;
  size_t index = 0;
  for (SceneObject* child : std::vector(parent->Children())) child->SetActive(index++ < num);
}

int32_t UICommon::GetBaseHarm(const float (&nCoefficient)[4], int32_t nHarm, int32_t nSkillLevel) {
  const auto level = static_cast<float>(nSkillLevel);
  const float factor = nCoefficient[0] * level * level + nCoefficient[1] * level - nCoefficient[2] + 1;
  return Saturate<int32_t>(std::ceil(nCoefficient[3] * (level - 1) + factor * static_cast<float>(nHarm)));
}

float UICommon::GetEffectScaleValue(float fEffectBaseScale, float fBaseScreenWidth, float fBaseScreenHeight) {
  const Vector2 screen = UiRoot::GetInstance().ScreenSize();
  const float scaled = fEffectBaseScale * (screen.x / screen.y) / (fBaseScreenWidth / fBaseScreenHeight);
  return std::min(scaled, fEffectBaseScale);
}

Vector3 UICommon::MouseFollow(float x, float y, float z) {
  const Vector2 pointer = UiRoot::GetInstance().Pointer();
  return {pointer.x + x, pointer.y + y, z};
}

} // namespace orvane
