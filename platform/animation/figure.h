// What everything that moves a figure's bones has in common.
#pragma once
#include "platform/animation/motion_track.h"
#include "platform/animation/pose.h"
#include "platform/component.h"

namespace orvane {

class FigureMotion : public Component {
public:
  float m_speed = 1;
  bool m_animateAlways = false; // otherwise bones rest while nobody sees them; times and events go on

  void ForgetBones() { m_pose.Forget(); } // the figure has other bones now

protected:
  using Events = std::vector<const Motion::Event*>;

  void OnCreated() override { SetSteps(AdvanceStep); }
  void ReadFields(const TemplateFields& fields) override;
  void OnAdvance() override;

  virtual void Advance(float seconds, Events& passed) = 0;
  virtual void AddParts(std::vector<Pose::Part>& parts) const = 0; // what the bones show now

  std::shared_ptr<const MotionSet> m_motions;

private:
  void Send(const Events& events);

  Unshared<Pose> m_pose;
};

} // namespace orvane
