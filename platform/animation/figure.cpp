#include "platform/animation/figure.h"

#include "platform/clock.h"
#include "platform/drawing/camera.h"
#include "platform/object_template.h"
#include "platform/scene_object.h"

#include <charconv>

namespace orvane {

void FigureMotion::ReadFields(const TemplateFields& fields) {
  std::string name;
  if (fields.Get("motions", name)) m_motions = FindMotions(name);
  fields.Get("speed", m_speed);
  fields.Get("animateAlways", m_animateAlways);
}

void FigureMotion::OnAdvance() {
  Events passed;
  const std::shared_ptr<const MotionSet> motions = m_motions; // an event may end this figure
  Advance(Clock::GetInstance().Delta() * m_speed, passed);
  if (Seen()) {
    static std::vector<Pose::Part> parts;
    parts.clear();
    AddParts(parts);
    if (!parts.empty()) m_pose.Show(Object(), parts);
  }
  Send(passed);
}

void FigureMotion::OnWillBeDrawn() { m_seenAt = Clock::GetInstance().Frame(); }

// What has no renderer of its own, like a camera, always moves; and so does everything where nobody looks for it.
bool FigureMotion::Seen() const {
  return m_animateAlways || Clock::GetInstance().Frame() - m_seenAt <= 1 || !Camera::Main() ||
         !Object().GetComponent<Renderer>();
}

void FigureMotion::Send(const Events& events) {
  for (const Motion::Event* event : events) {
    if (!Live()) return;
    Message message{.operation = event->operation, .text = event->argument};
    std::from_chars(event->argument.data(), event->argument.data() + event->argument.size(), message.number);
    Object().Send(message);
  }
}

} // namespace orvane
