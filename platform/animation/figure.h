// What everything that moves a figure's bones has in common.
#pragma once
#include "platform/animation/motion_track.h"
#include "platform/animation/pose.h"
#include "platform/component.h"
#include "platform/drawing/renderer.h"

namespace orvane {

class FigureMotion : public Component, public SeenWatcher {
public:
  float m_speed = 1;
  bool m_animateAlways = false; // otherwise bones rest while nobody sees them; times and events go on

  void OnWillBeDrawn() override;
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
  bool Seen() const;
  void Send(const Events& events);

  int64_t m_seenAt = 0; // frame

  Unshared<Pose> m_pose;
};

} // namespace orvane
