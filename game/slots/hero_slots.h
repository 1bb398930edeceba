// What the windows ask of the local hero, CMainRolePlayer. Until there is one, nothing happens.
#pragma once
#include "game/slots/hero_purse.h"
#include "platform/math.h"
#include "platform/single_instance.h"

#include <functional>
#include <optional>

namespace orvane {

struct HeroSlots {
  static HeroSlots& Get() { return SingleInstance<HeroSlots>(); }

  std::function<bool()> isDead = [] { return false; };
  std::function<bool()> isOnInstanceMap = [] { return false; };
  enum State { StateID_Idle = 1, StateID_Stand = 2, StateID_Move = 3 }; // of StateID
  std::function<int32_t()> state = [] { return 0; };
  std::function<void(State state)> command = [](State) {};
  // By a distance on the ground, x and z. The second takes a direction as keys do, see JoyStickLogic::ControlModel.
  std::function<void(Vector2 distance)> move = [](Vector2) {};
  std::function<void(Vector2 distance, int32_t direction)> walk = [](Vector2, int32_t) {};
  std::function<std::optional<HeroPurse>()> purse = [] { return std::nullopt; };
  // Below 1 stands for the main hero. 0 for one who is not in the roster.
  std::function<int32_t(int64_t heroOnlyId)> levelOf = [](int64_t) { return 0; };

  std::function<void()> saveFormation = [] {}; // tells the server, when its window closes

  std::function<bool()> save = [] { return false; }; // false: there is nothing to save
  std::function<void()> second = [] {};              // once a second
  std::function<void()> checkBreachTime = [] {};     // GameHeroMgr, likewise
};

} // namespace orvane
