// What hangs on people and follows late: sleeves, hair, beard and the skirt of the robe.
#pragma once
#include "tools/make/figures/skeleton.h"

#include <array>

namespace orvane {

class Cloth {
public:
  // One step of so many seconds. `stance` comes with the body solved and gets the turns of the cloth's bones.
  void Step(Stance& stance, float seconds, Vector3 wind);

private:
  struct Spring { // an angle in degrees that strives for another one
    float angle = 0, speed = 0;
    void Step(float wanted, float pull, float damping, float seconds);
  };
  struct Strand { // hair, beard: a weight on a thread
    Vector3 tip, before;
  };
  struct Panel { // a quarter of the skirt: swings out at the hips and once more at the knee
    std::array<Spring, 2> swing;
  };

  void StepSleeve(Stance& stance, bool right, float seconds, Vector3 wind);
  void StepStrand(Stance& stance, bool hair, float seconds, Vector3 wind);
  void StepSkirt(Stance& stance, float seconds, Vector3 wind);
  void TurnSkirt(Quaternion hips, float seconds);
  void HangPanel(Stance& stance, int panel) const;

  bool m_hangs = false; // after the first step
  float m_time = 0;
  std::array<std::array<Spring, 2>, 2> m_sleeves; // around the arm, and along it
  std::array<Vector3, 2> m_sleeveAt;
  std::array<Strand, 2> m_strands;
  std::array<Panel, 4> m_panels;
  Vector3 m_hipsAt;
  float m_hipsYaw = 0, m_skirtYaw = 0, m_skirtYawSpeed = 0; // the skirt turns later than the hips
};

} // namespace orvane
