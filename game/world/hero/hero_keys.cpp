// The keyboard in the world.
#include "game/world/hero/hero_keys.h"

#include "engine/world/sound_manager.h"
#include "game/ui/hot_key_manager.h"
#include "game/ui/message_tips.h"
#include "game/world/game_slow_mgr.h"
#include "game/world/hero/game_point_mgr.h"
#include "game/world/hero/hero_body.h"
#include "net/messages/item_requests.h"
#include "net/send_request.h"
#include "platform/drawing/camera.h"
#include "platform/single_instance.h"
#include "platform/ui/ui_root.h"

#include <algorithm>

namespace orvane {

static constexpr float kStep = 1.5f; // units
static constexpr uint16_t kPickedByKey = 10737;

namespace {
struct WalkKey {
  Key key;
  uint32_t bit;
};
struct Direction {
  uint32_t keys;
  float ahead, right;
};
} // namespace

static constexpr WalkKey kWalkKeys[] = {
    {Key::W, eMST_Up}, {Key::A, eMST_Left}, {Key::S, eMST_Down}, {Key::D, eMST_Right}};

static constexpr Direction kDirections[] = {
    {eMST_Up, 1, 0},
    {eMST_Down, -1, 0},
    {eMST_Left, 0, -1},
    {eMST_Right, 0, 1},
    {eMST_Up | eMST_Left, 1, -1},
    {eMST_Left | eMST_Down, -1, -1},
    {eMST_Down | eMST_Right, -1, 1},
    {eMST_Up | eMST_Right, 1, 1},
};

KeyStep StepOfKeys(uint32_t keys, Vector3 cameraAhead) {
  const auto* direction = std::ranges::find(kDirections, keys, &Direction::keys);
  if (direction == std::end(kDirections)) return {};
  const Vector3 ahead = Vector3{cameraAhead.x, 0, cameraAhead.z}.Normalized(), right{ahead.z, 0, -ahead.x};
  const Vector3 way = (ahead * direction->ahead + right * direction->right).Normalized() * kStep;
  return {{way.x, way.z}, static_cast<int32_t>(direction - kDirections)};
}

namespace {
struct HeldKeys {
  uint32_t bits = eMST_None;
};
} // namespace
static uint32_t& Held() { return SingleInstance<HeldKeys>().bits; }

static bool PlayerTypes() { return UiRoot::GetInstance().HasInputFocus(); }

// A window over the middle of the picture, where the hero is, has to be answered first.
static bool IsHeroCovered() { return UiRoot::GetInstance().ObjectAt(UiRoot::GetInstance().ScreenSize() * 0.5f); }

static void Walk(uint32_t bit, bool pressed) {
  HeroBody* hero = HeroBody::Get();
  const Camera* camera = Camera::Main();
  if (!hero || !camera || PlayerTypes() || IsHeroCovered()) return;
  Held() |= bit;
  GamePointMgr::GetInstance().SetTarget(nullptr);
  const KeyStep step = StepOfKeys(Held(), camera->Object().Forward());
  const bool attacks = hero->m_skills.IsLockedAttack();
  if (step.direction < 0) {
    if (pressed || !attacks) Held() = eMST_None;
  } else if (pressed || !attacks) {
    hero->WalkBy(step.way, step.direction);
  }
}

static void AskForItem() {
  const HeroBody* hero = HeroBody::Get();
  SendRequest<MsgPickItemEx>([&](auto& msg) {
    msg.x = static_cast<int16_t>(hero->GetPos().x);
    msg.y = static_cast<int16_t>(hero->GetPos().y);
    msg.stItemCharID = static_cast<int16_t>(hero->GetUid());
    msg.usIndex = 0;
    msg.usItemID = kPickedByKey;
  });
}

static void Pause() {
  GameSlowMgr& time = GameSlowMgr::Instance();
  time.IsPause() ? time.Play() : time.Pause(true);
}

static void SwitchSound() {
  SoundManager& sound = SoundManager::GetInstance();
  sound.SetSoundSwitch(!sound.IsCloseMusic());
}

// --- Where the map is his alone ---

static void UseSkill(size_t slot) {
  HeroBody* hero = HeroBody::Get();
  if (!hero || PlayerTypes() || !hero->m_autoBattle.m_bIsExtypeMap) return;
  const std::vector<uint32_t> skills = hero->m_skills.GetActiveSkillsUnLock();
  if (slot < skills.size()) hero->m_skills.TryUseSkill(skills[slot]);
}

static void SwitchAutoBattle() {
  AutoBattle& fight = HeroBody::Get()->m_autoBattle;
  if (!fight.m_bIsExtypeMap) return;
  fight.SetAutoBattle(!fight.IsAutoBattle());
  MessageTipsLogic::Toast(fight.IsAutoBattle() ? "自动战斗开始" : "自动战斗停止");
}

void RegisterHeroKeys() {
  HotKeyManager& keys = HotKeyManager::GetInstance();
  const auto on = [&](Key key, eInputKeyState state, std::function<void()> call) {
    keys.AutoRegHotKey(
        false, false, false, key, state, [call](auto&&...) { call(); }, "");
  };
  for (const auto [key, bit] : kWalkKeys) {
    on(key, eKS_Down, [bit] { Walk(bit, true); });
    on(key, eKS_Up, [bit] { Held() &= ~bit; });
    on(key, eKS_Hold, [bit] { Walk(bit, false); });
  }
  const auto press = [&](Key key, void (*call)()) {
    on(key, eKS_Down, [call] {
      if (HeroBody::Get() && !PlayerTypes()) call();
    });
  };
  for (size_t slot = 0; slot < 9; slot++)
    on(static_cast<Key>(static_cast<size_t>(Key::Digit1) + slot), eKS_Down, [slot] { UseSkill(slot); });
  press(Key::B, SwitchAutoBattle);
  press(Key::O, AskForItem);
  press(Key::F6, Pause);
  press(Key::F10, SwitchSound);
}

} // namespace orvane
