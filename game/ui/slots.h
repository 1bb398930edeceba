// What the windows and the states of the game ask of the layers above them. Until its owner, named above each group,
// fills a slot in, it does nothing and answers that there is none: no hero, no battle, no sound.
#pragma once
#include "game/ui/hero_purse.h"
#include "game/ui/interface_sounds.h"
#include "platform/math.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace orvane {

class Singleton;
struct FrameTime;
struct MsgAckEnterWorld2;

struct GameSlots {
  // GameConnection
  std::function<void()> connectGateAgain = [] {}; // to the gate that the server named last

  // LoginLogic
  std::function<void()> onReLogin = [] {};         // log in again with the remembered account
  std::function<void()> requestServerInfo = [] {}; // connects, and asks the server which edition this is

  // SelectNet
  std::function<bool()> isCreatingFirstRole = [] { return false; };

  // Purchase
  std::function<void()> readPurchaseInfo = [] {}; // the receipts of earlier runs

  // The world: the character that the server let in, and a map that never finishes loading
  std::function<void(MsgAckEnterWorld2&)> enterWorld = [](MsgAckEnterWorld2&) {};
  std::function<void()> leaveStuckMap = [] {};

  // The creatures' registries, while there is a hero
  std::function<void(const FrameTime&)> updateCreatures = [](const FrameTime&) {};
  std::function<void()> pickInWorld = [] {}; // what hides the hero, and what the pointer is on
  std::function<void()> leaveWorld = [] {};  // the hero, all creatures and the scene are gone

  // The battle and the windows of the main screen: all that a new login must not find open
  std::function<void()> closeTransientWindows = [] {};

  // GameFightMgr: what the hero earned while his player was away
  std::function<void()> askOfflineReward = [] {};

  // GameMainCamera
  enum CameraView { LoginView, SelectView };
  std::function<void(CameraView view)> setCameraView = [](CameraView) {};

  // The local hero, CMainRolePlayer
  std::function<bool()> heroIsDead = [] { return false; };
  std::function<bool()> heroOnInstanceMap = [] { return false; };
  enum HeroState { StateID_Idle = 1, StateID_Stand = 2, StateID_Move = 3 }; // of StateID
  std::function<int32_t()> heroState = [] { return 0; };
  std::function<void(HeroState state)> heroCommand = [](HeroState) {};
  // By a distance on the ground, x and z. The second takes a direction as keys do, see JoyStickLogic::ControlModel.
  std::function<void(Vector2 distance)> heroMove = [](Vector2) {};
  std::function<void(Vector2 distance, int32_t direction)> heroWalk = [](Vector2, int32_t) {};
  std::function<bool()> saveHero = [] { return false; }; // false: there is nothing to save
  std::function<void()> heroSecond = [] {};              // once a second, while there is one
  std::function<std::optional<HeroPurse>()> heroPurse = [] { return std::nullopt; };

  // CItemBag2: how many of an item it holds, and the item in each slot; none until it has come
  std::function<int64_t(uint32_t id)> bagItemCount = [](uint32_t) { return 0; };
  std::function<const std::vector<uint16_t>*()> bagItems = [] { return nullptr; };

  // GameHeroMgr
  std::function<void()> checkHeroBreachTime = [] {};

  // MainBattleData
  std::function<bool()> isFight = [] { return false; };

  // GamePointMgr, which picks things in the world
  std::function<Singleton*()> gamePointMgr = [] { return nullptr; };

  // MiniMapLogic::InitWeightInfo
  std::function<void()> markMiniMap = [] {};

  // GuideData
  std::function<void()> checkGuide = [] {};

  // SoundManager; groups are those of SoundGroup
  std::function<uint32_t(uint32_t resource, int32_t group, float volume, bool loop)> playSound =
      [](uint32_t, int32_t, float, bool) { return kNoSound; };
  std::function<void(uint32_t handle, bool cache)> stopSound = [](uint32_t, bool) {};
  std::function<void(int32_t group)> stopSoundGroup = [](int32_t) {};
  std::function<bool(uint32_t handle)> isSoundPlaying = [](uint32_t) { return false; };
  std::function<void(bool close)> closeBgMusic = [](bool) {};
  std::function<void(bool close)> closeSoundEffect = [](bool) {};
};

GameSlots& Slots(); // one for the client's run

} // namespace orvane
