// When the hero counts as having come up to something: he stands still near it.
#pragma once

namespace orvane {

class CMainRolePlayer;
class CBiology;

bool IsClimbingTower(const CMainRolePlayer& hero); // what stands on its floors can be met only then

bool IsMapSeen(); // neither the curtain nor a film is before it: what one meets has to wait for that

// What he has left still stands there, with him among it, until he enters the next map.
bool HasGoneHome();

// Fires once for each stay of the hero.
class Meeting {
public:
  void Restore() { m_bCheckMessage = false; } // fires again at the next stop
  void Disarm() { m_bCheckMessage = true; }   // not before he has gone away
  // True when he has just come to a stop within `range` of it.
  bool HasBegun(const CBiology& thing, float range);

private:
  bool m_bCheckMessage = false;
};

} // namespace orvane
