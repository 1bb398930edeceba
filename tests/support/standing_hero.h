// The local hero as long as it lives, as others see him: without a model, where a test puts him.
#pragma once
#include "game/world/hero/hero_body.h"

namespace orvane {

struct StandingHero : HeroBody {
  explicit StandingHero(Vector3 at = {}) : HeroBody(1), place(at) {}
  bool IsDied() const override { return isDead; }
  bool IsInited() const override { return true; }
  int32_t GetDBid() const override { return 500; }
  Vector3 GetPos() const override { return place; }
  Vector3 place;
  bool isDead = false;
};

} // namespace orvane
