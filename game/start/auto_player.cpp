// The player that needs nobody.
#include "game/start/auto_player.h"

#include "game/core/game_main.h"
#include "game/ui/logic.h"
#include "platform/clock.h"
#include "platform/input.h"
#include "platform/ui/widgets.h"

#include <cstdio>
#include <optional>

namespace orvane {

static const float kBetweenPresses = 0.4f; // seconds

static bool IsShown(eAllUIs window) {
  const Logic* logic = FindLogic(window);
  return logic && logic->IsShow();
}

static const char* PlaceOf(eGameState state) {
  switch (state) {
  case eGameState::eLoadGameFirstData: return "loading";
  case eGameState::eLogin: return "login";
  case eGameState::eSelect: return "character select";
  case eGameState::eCreate: return "character creation";
  default: return "world";
  }
}

// Where a finger hits it; none when something else lies over it.
static std::optional<Vector2> PlaceToPress(const SceneObject& widget) {
  const BoxCollider* box = widget.GetComponent<BoxCollider>();
  if (!box || !box->Live() || !widget.ActiveInHierarchy()) return std::nullopt;
  const Vector3 middle = widget.ToWorld(box->Center());
  const UiRoot& root = UiRoot::GetInstance();
  const Vector2 pixels = root.ToPixels({middle.x, middle.y});
  const SceneObject* hit = root.ObjectAt(pixels);
  return hit && hit->IsBelow(&widget) ? std::optional(pixels) : std::nullopt;
}

void AutoPlayer::Reach(const std::string& place) {
  if (place == m_place) return;
  m_place = place;
  m_newsAt = Clock::GetInstance().RealTime();
  std::printf("Reached: %s\n", place.c_str());
  std::fflush(stdout);
}

bool AutoPlayer::Step() {
  const float now = Clock::GetInstance().RealTime();
  const GameMain& game = GameMain::GetInstance();
  const bool inCity = game.IsEnterWorld() && IsShown(eUI_WZ_GameMain_Home);
  Reach(inCity && m_isNew ? "city" : game.IsEnterWorld() ? "world" : PlaceOf(game.GetGameState()));
  m_entered = game.IsEnterWorld() && (inCity || !m_isNew);
  if (m_entered) return false;
  if (now - m_newsAt > m_patience) {
    m_missing = "nothing came after: " + m_place;
    return false;
  }
  if (std::exchange(m_pressed, false))
    Input::GetInstance().FeedTouch(0, false, m_finger);
  else if (now >= m_nextPressAt)
    PressNext();
  return true;
}

void AutoPlayer::PressNext() {
  struct Wish {
    eAllUIs window;
    const char* widget;
    const char* text = nullptr; // that belongs into it
  };
  static const Wish wishes[] = {
      {eUI_MessageBox, "Button_Confirm"},
      {eUI_MessageBox, "Button_Yes"},
      {eUI_MessageBox, "Button_Accept"},
      {eUI_UserAgreementBox, "Button_Accept"},
      {eUI_Login, "Button_Toggle_Agree"},
      {eUI_Login, "btn_login_ok"},
      {eUI_Select, "btn_EnterOK"},
      {eUI_WZ_IdentityCheck, "Name", "李明"},
      {eUI_WZ_IdentityCheck, "IDCard", "110101199003070011"},
      {eUI_WZ_IdentityCheck, "btn_Check"},
      {eUI_Story, "Button_Next"},
      {eUI_Create, "Btn_Enter"},
      {eUI_WZ_GameMain, "Button_Home"},
  };
  for (const Wish& wish : wishes) {
    const Logic* window = FindLogic(wish.window);
    SceneObject* widget = window && window->GetRootObj() ? window->GetRootObj()->FindBelow(wish.widget) : nullptr;
    if (!widget) continue;
    const Toggle* toggle = widget->GetComponent<Toggle>();
    const Button* button = widget->GetComponent<Button>();
    if ((toggle && toggle->Value()) || (button && !button->Enabled())) continue;
    if (const TextInput* input = wish.text ? widget->GetComponent<TextInput>() : nullptr) {
      if (!input->Value().empty()) continue;
      if (input->Selected()) return Input::GetInstance().FeedText(wish.text);
    }
    const auto place = PlaceToPress(*widget);
    if (!place) continue;
    m_finger = *place;
    m_pressed = true;
    m_nextPressAt = Clock::GetInstance().RealTime() + kBetweenPresses;
    Input::GetInstance().FeedTouch(0, true, m_finger);
    return;
  }
}

} // namespace orvane
