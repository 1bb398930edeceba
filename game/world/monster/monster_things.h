// Things that come and go as monsters do.
#pragma once
#include "game/world/monster/monster.h"

namespace orvane {

class CMonsterThing : public CMonster {
public:
  using CMonster::CMonster;
  // It does not move.
  bool SyncIdleAction(const Action&) override { return true; }
  bool SyncStandAction(const Action&) override { return true; }
  bool SyncDieAction(const Action&, bool) override { return false; }
};

class CBox : public CMonsterThing { // fades when it is opened
public:
  using CMonsterThing::CMonsterThing;
  bool SyncDieAction(const Action& ani, bool bRestore) override;
};

class CTrap : public CMonsterThing {
public:
  using CMonsterThing::CMonsterThing;
};

class CBlockItem : public CMonsterThing { // nobody walks where it stands
public:
  using CMonsterThing::CMonsterThing;
  void Destroy() override;
  void OnDead() override;

protected:
  void OnEntityLoaded() override;

private:
  void Block(bool on);
  bool bblocked = false;
  Bounds bound;
};

} // namespace orvane
