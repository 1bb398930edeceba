#include "mapgen/behaviours/small_effects.h"

#include "platform/clock.h"
#include "platform/drawing/camera.h"
#include "platform/drawing/renderer.h"
#include "platform/object_template.h"

#include <cmath>
#include <utility>

namespace orvane {

// --- Delay ---

void Delay::ReadFields(const TemplateFields& fields) { fields.Get("delayTime", delayTime); }

// The object sleeps meanwhile and would hold up its own routine, so that of the camera counts the time.
void Delay::OnEnabled() {
  Camera* camera = Camera::Main();
  if (std::exchange(m_past.begun, true) || !camera) return;
  Object().SetActive(false);
  camera->CallAfter(delayTime, [self = Ref(this)] {
    if (self) self->DelayFunc();
  });
}

void Delay::DelayFunc() { Object().SetActive(true); }

// --- Facing the camera ---

void MyBillBoard::ReadFields(const TemplateFields& fields) { fields.Get("isLookAtCamera", isLookAtCamera); }

void MyBillBoard::OnLateFrame() {
  const Camera* camera = Camera::Main();
  if (!camera) return;
  Vector3 from = camera->Object().Position();
  if (!isLookAtCamera) from.y = Object().Position().y;
  const Vector3 away = (Object().Position() - from).Normalized();
  if (away != Vector3()) Object().SetRotation(Quaternion::LookRotation(away));
}

// --- Moving textures ---

void UVAnimCtrl::ReadFields(const TemplateFields& fields) {
  fields.Get("loop", loop);
  fields.Get("isOffset", isOffset);
  fields.Get("scrollSpeed", scrollSpeed);
  fields.Get("countX", countX);
  fields.Get("countY", countY);
  fields.Get("ox", ox);
  fields.Get("oy", oy);
}

void UVAnimCtrl::OnCreated() {
  countX = std::max(countX, 1.f);
  countY = std::max(countY, 1.f);
  SetSteps(FrameStep);
  Apply();
}

void UVAnimCtrl::SetIsEnable(bool enable) { SetSteps(enable ? FrameStep : NoStep); }

void UVAnimCtrl::UpdateFrame() {
  if (isOffset ? StepScroll() : StepSheet()) Apply();
}

bool UVAnimCtrl::StepSheet() {
  if (m_stepy >= countY) {
    if (!loop) return false;
    m_stepy = 0;
  }
  m_frame += Clock::GetInstance().Delta();
  m_stepx = std::floor(m_frame * scrollSpeed);
  m_offset.x = m_stepx / countX;
  if (m_stepx >= countX) {
    m_stepy++;
    m_frame = 0;
  }
  m_offset.y = m_stepy / countY;
  return true;
}

bool UVAnimCtrl::StepScroll() {
  for (float* offset : {&m_offset.x, &m_offset.y}) {
    const float back = *offset < -1 ? 1.f : *offset > 1 ? -1.f : 0.f;
    if (back != 0 && !loop) return false;
    *offset += back;
  }
  m_offset = m_offset + Vector2{ox, oy};
  return true;
}

void UVAnimCtrl::Apply() const {
  Renderer* renderer = Object().GetComponent<Renderer>();
  for (size_t part = 0; renderer && part < renderer->SharedMaterials().size(); part++)
    if (const auto material = renderer->OwnMaterial(part))
      material->colors[kPlace] = {1 / countX, 1 / countY, m_offset.x, m_offset.y};
}

} // namespace orvane
