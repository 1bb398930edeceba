// The player that needs nobody.
#include "game/start/auto_player.h"

#include "engine/core/math_ex.h"
#include "game/core/game_main.h"
#include "game/features/reply_row.h"
#include "game/features/tasks/task_data.h"
#include "game/features/tower/auto_hangup.h"
#include "game/tables/task_tables.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/account.h"
#include "game/ui/window_ids/arena.h"
#include "game/ui/window_ids/battle.h"
#include "game/ui/window_ids/boxes.h"
#include "game/ui/window_ids/everywhere.h"
#include "game/ui/window_ids/main_screens.h"
#include "game/ui/window_ids/tabs.h"
#include "game/ui/window_ids/tower.h"
#include "game/ui/window_ids/waiting.h"
#include "game/ui/window_ids/world.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/map_state.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/monster_mgr.h"
#include "platform/clock.h"
#include "platform/drawing/camera.h"
#include "platform/input.h"
#include "platform/ui/widgets.h"

#include <algorithm>
#include <cstdio>
#include <vector>

namespace orvane {

static const float kBetweenPresses = 0.4f; // seconds; sooner, he would seem to press on and on
static const float kLongestFrame = 0.1f;   // in a longer one he has seen nothing new

static bool IsShown(eAllUIs window) {
  const Logic* logic = FindLogic(window);
  return logic && logic->IsShow();
}

static bool IsSeen(eAllUIs window, std::string_view widget) {
  const Logic* logic = FindLogic(window);
  const SceneObject* object = logic && logic->GetRootObj() ? logic->GetRootObj()->FindBelow(widget) : nullptr;
  return object && object->ActiveInHierarchy();
}

static const char *const kArena = "arena", *const kContestOver = "contest over";

static std::string PlaceNow() {
  const GameMain& game = GameMain::GetInstance();
  switch (game.GetGameState()) {
  case eGameState::eLoadGameFirstData: return "loading";
  case eGameState::eLogin: return "login";
  case eGameState::eSelect: return "character select";
  case eGameState::eCreate: return "character creation";
  case eGameState::eLoading: return "on the way to a map";
  default: break;
  }
  const CWorldMapCfgPair* map = MapState::GetMapPair(MapState::GetInstance().CurMapID);
  const bool isOutside = map && !map->IsMainCity() && !IsShown(eUI_LoadingMap);
  if (IsSeen(eUI_ResultReward, "Panel_BiWuDaHui")) return kContestOver;
  if (IsShown(eUI_ResultReward)) return IsSeen(eUI_ResultReward, "Panel_Shengli") ? "battle won" : "battle lost";
  if (IsShown(eUI_MainBattle)) return "battle";
  if (IsShown(eUI_WZ_Fight_BiWuDaHui)) return kArena;
  if (isOutside) return IsShown(eUI_WZ_Fight_MonsterInfo) ? "monster" : "map " + map->m_strMapName;
  return IsShown(eUI_WZ_GameMain_Home) ? "city" : "world";
}

std::optional<Vector2> PlaceToPress(const SceneObject& widget) {
  const BoxCollider* box = widget.GetComponent<BoxCollider>();
  if (!box || !box->Live() || !widget.ActiveInHierarchy()) return std::nullopt;
  const Vector3 middle = widget.ToWorld(box->Center());
  const UiRoot& root = UiRoot::GetInstance();
  const Vector2 pixels = root.ToPixels({middle.x, middle.y});
  const SceneObject* hit = root.ObjectAt(pixels);
  return hit && hit->IsBelow(&widget) ? std::optional(pixels) : std::nullopt;
}

// --- What it wants ---

struct AutoPlayer::Wish {
  eAllUIs window;
  const char* widget;
  const char* text = nullptr; // that belongs into it
  eAllUIs opens = eUI_None;   // it need not be pressed while this one is shown
  bool (*isDone)() = nullptr; // nor while this holds
  bool off = false;           // a toggle that is to be switched off
};

// A part of the journey. The first wish that can be pressed is.
struct AutoPlayer::Chapter {
  std::vector<Wish> wishes;
  bool (*isOver)(const AutoPlayer& player);
  bool walks = false; // when there is nothing to press
};

// One after the other: two battles on the way to a city, one in the arena, and a floor of the tower by automatic play.
const std::vector<AutoPlayer::Chapter>& AutoPlayer::Journey() {
  static const std::vector<Chapter> chapters = {
      {{{eUI_WZ_CityDetail, "Button_Enter"},
        {eUI_WZ_CityDetail, "Button_Go"},
        {eUI_WZ_GameMain, "Button_Fight", nullptr, eUI_WZ_GameMain_Fight},
        {eUI_WZ_GameMain_Fight, "City_12"}},
       [](const AutoPlayer& player) { return player.m_won && player.m_lost; },
       true},
      {{{eUI_WZ_Fight_BiWuDaHui, "Button_ReqFight"},
        {eUI_WZ_Fight_BiWuDaHui, "Button_Fight"},
        {eUI_WZ_GameMain_Fight, "Button_BiWu"}},
       [](const AutoPlayer& player) { return player.m_contested && player.m_place == kArena; }},
      {{{eUI_WZ_Fight_BiWuDaHui, "Button_BgMark"},
        {eUI_WZ_Fight_BabelTower, "Entry_FloorTypeItem(Clone)"}, // the lowest floors
        {eUI_WZ_Fight_BabelTower, "Entry_TowerFloorItem(Clone)"},
        {.window = eUI_WZ_AutoHangup, .widget = "CheckBox_Task2", .off = true}, // mining is enough
        {eUI_WZ_AutoHangup, "Button_Start"},
        {eUI_WZ_GameMain_Fight, "Button_AutoHangup", nullptr, eUI_None, AutoHangupData::IsAutoHangupIng},
        {eUI_WZ_GameMain_Fight, "Button_BabelTower"}},
       [](const AutoPlayer& player) { return player.m_floorsSeen > 1; }},
  };
  return chapters;
}

// --- How it goes on ---

static void Tell(const std::string& news) {
  std::printf("Reached: %s\n", news.c_str());
  std::fflush(stdout);
}

void AutoPlayer::Reach(const std::string& place) {
  if (place == m_place) return;
  m_place = place;
  m_newsAt = Clock::GetInstance().RealTime();
  Tell(place);
}

// The tutorial has quests, too, but nobody is told of them.
static int CountQuestsHandedIn() {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  if (!player) return 0;
  return static_cast<int>(std::ranges::count_if(player->m_quests.GetDoneQuestList(), [](int32_t quest) {
    return CTaskHelpTable::GetTaskHelpById(quest) != nullptr;
  }));
}

void AutoPlayer::CheckQuests() {
  const int quests = CountQuestsHandedIn();
  if (!m_place.starts_with("map ")) {
    m_questsBefore = quests - m_quests;
  } else if (quests - m_questsBefore > m_quests) {
    m_quests = quests - m_questsBefore;
    m_newsAt = Clock::GetInstance().RealTime();
    Tell(std::to_string(m_quests) + " handed in");
  }
}

void AutoPlayer::CountFloor() {
  const HeroFeatures* features = FeaturesOfHero();
  const int32_t floor = features ? features->m_sBabelTowerLog.m_stBabelTowerProg.m_ustCurFloorNum : 0;
  if (floor <= m_floor) return;
  m_floor = floor;
  m_floorsSeen++;
  m_newsAt = Clock::GetInstance().RealTime();
}

bool AutoPlayer::Step() {
  const float now = Clock::GetInstance().RealTime();
  m_nextPressAt += std::max(0.f, Clock::GetInstance().RealDelta() - kLongestFrame);
  const std::string place = PlaceNow();
  Reach(place);
  if (m_goal == Quests) CheckQuests();
  const bool inWorld = GameMain::GetInstance().IsEnterWorld();
  m_won = m_won || place == "battle won";
  m_lost = m_lost || place == "battle lost";
  m_contested = m_contested || place == kContestOver;
  CountFloor();
  if (m_goal == Battles && Journey()[m_chapter].isOver(*this)) m_chapter++;
  m_arrived = inWorld && (m_goal == World || m_chapter == Journey().size() || m_quests == 2);
  if (m_arrived) return false;
  constexpr float kLonger = 4; // times as long as anything else: a battle, and whatever a floor holds by the way
  const bool isLong = place == "battle" || AutoHangupData::IsAutoHangupIng();
  if (now - m_newsAt > m_patience * (isLong ? kLonger : 1)) {
    m_missing = "nothing came after: " + m_place;
    return false;
  }
  if (std::exchange(m_pressed, false)) {
    Input::GetInstance().FeedTouch(0, false, m_finger);
    m_nextPressAt = std::max(m_nextPressAt, now + kBetweenPresses);
  } else if (now >= m_nextPressAt) {
    if (!PressNext() && inWorld && Journey()[m_chapter].walks) Walk();
  }
  return true;
}

void AutoPlayer::Touch(Vector2 place) {
  m_finger = place;
  m_pressed = true;
  m_nextPressAt = Clock::GetInstance().RealTime() + kBetweenPresses;
  Input::GetInstance().FeedTouch(0, true, m_finger);
}

bool AutoPlayer::Press(const Wish& wish) {
  const Logic* window = FindLogic(wish.window);
  SceneObject* widget = window && window->GetRootObj() ? window->GetRootObj()->FindBelow(wish.widget) : nullptr;
  if (!widget || (wish.opens != eUI_None && IsShown(wish.opens)) || (wish.isDone && wish.isDone())) return false;
  const Toggle* toggle = widget->GetComponentBelow<Toggle>();
  const Button* button = widget->GetComponent<Button>();
  if ((toggle && toggle->Value() != wish.off) || (button && !button->Enabled())) return false;
  if (const TextInput* input = wish.text ? widget->GetComponent<TextInput>() : nullptr) {
    if (!input->Value().empty()) return false;
    if (input->Selected()) {
      Input::GetInstance().FeedText(wish.text);
      return true;
    }
  }
  const auto place = PlaceToPress(*widget);
  if (place) Touch(*place);
  return place.has_value();
}

// False when there is nothing to press.
bool AutoPlayer::PressNext() {
  static const Wish wishes[] = {
      {eUI_Guide, "Sprite_GuildCutOutBg"},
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
      {eUI_GeneralGetItemTipsBox, "Button_Close"},
      {eUI_Create, "Btn_Enter"},
  };
  static const Wish quests[] = {
      {eUI_WZ_NpcChatDialog, "AskInfo(Clone)"},
      {eUI_WZ_NpcChatDialog, "Button_Close"},
      {eUI_WZ_NpcCollect, "Button_ResultOk"},
      {eUI_WZ_NpcCollect, "Button_Start"},
  };
  static const Wish battles[] = {
      {eUI_WZ_Fight_MonsterInfo, "Button_OK"},
      {eUI_ResultReward, "Button_ResultRewardSucc"},
      {eUI_ResultReward, "Button_ResultRewardFail"},
      {eUI_ResultReward, "Button_ResultRewardBw"},
      // What it happens to stand beside lies over its buttons. Automatic play answers that by itself.
      {eUI_WZ_NpcChatDialog, "AskInfo(Clone)", nullptr, eUI_None, AutoHangupData::IsAutoHangupIng},
      {eUI_WZ_NpcChatDialog, "Button_Close", nullptr, eUI_None, AutoHangupData::IsAutoHangupIng},
      {eUI_WZ_NpcCollect, "Button_ResultOk", nullptr, eUI_None, AutoHangupData::IsAutoHangupIng},
      {eUI_WZ_NpcCollect, "Button_Close", nullptr, eUI_None, AutoHangupData::IsAutoHangupIng},
  };
  const auto press = [this](const Wish& wish) { return Press(wish); };
  if (std::ranges::any_of(wishes, press)) return true;
  if (m_goal == Quests) return std::ranges::any_of(quests, press);
  return m_goal == Battles &&
         (std::ranges::any_of(battles, press) || std::ranges::any_of(Journey()[m_chapter].wishes, press));
}

// The nearest one first; once that is beaten, the strongest.
static const CMonster* ChooseMonster(const CBiology& hero, bool strongest) {
  const auto distance = [&](const CBiology& b) { return MathEx::SqrMagnitudeXZ(b.GetPos(), hero.GetPos()); };
  const CMonster* chosen = nullptr;
  GameMonsterMgr::GetInstance().ForEach([&](const CBiology& creature) {
    const auto* monster = dynamic_cast<const CMonster*>(&creature);
    if (!monster || monster->IsDied() || !IsTargetCanBeAttacked(*monster)) return;
    const bool better =
        !chosen || (strongest ? monster->GetLevel() > chosen->GetLevel() : distance(*monster) < distance(*chosen));
    if (better) chosen = monster;
  });
  return chosen;
}

void AutoPlayer::Walk() {
  const HeroBody* hero = HeroBody::Get();
  if (!hero) return;
  if (m_goal == Quests) {
    if (const auto place = WZ_GameMain_TaskData::GetInstance().InitGuildArrow()) WalkTo(*place, 0);
  } else if (const CMonster* monster = ChooseMonster(*hero, m_won)) {
    WalkTo(monster->GetPos(), 0.8f);
  }
}

// It taps there, or on the ground on the way while that is out of the picture.
void AutoPlayer::WalkTo(Vector3 goal, float height) {
  const HeroBody* hero = HeroBody::Get();
  const Camera* camera = Camera::Main();
  if (!hero || !camera) return;
  const Vector2 screen = Camera::Screen();
  for (float share = 1; share > 0.05f; share *= 0.7f) {
    const Vector3 place = hero->GetPos() + (goal - hero->GetPos()) * share;
    const Vector3 seen = camera->WorldToScreen(place + Vector3{0, share == 1 ? height : 0, 0});
    const Vector2 finger{seen.x, screen.y - seen.y};
    const bool inPicture = seen.z > 0 && seen.x > 0 && seen.y > 0 && seen.x < screen.x && seen.y < screen.y;
    if (!inPicture || UiRoot::GetInstance().ObjectAt(finger)) continue;
    Touch(finger);
    m_nextPressAt += 1; // he needs time to get there
    return;
  }
}

} // namespace orvane
