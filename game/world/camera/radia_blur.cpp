/*
 * Draws the scene object it belongs to into a square picture and saves that as a PNG. GetCapture
 * only schedules the work; CaptureCamera does it later, and does nothing where the device has no
 * means to take pictures.
 */
#include "game/world/camera/radia_blur.h"

#include "engine/core/debug_custom.h"
#include "platform/device.h"
#include "platform/draw_list.h"
#include "platform/drawing/camera.h"
#include "platform/files.h"
#include "platform/picture.h"

namespace orvane {

void RadiaBlur::OnMessage(const Message& message) {
  if (message.operation == "GetCapture") GetCapture();
}

void RadiaBlur::GetCapture() {
  CallAfter(1, [this] { CaptureCamera(); });
}

void RadiaBlur::CaptureCamera() const {
  constexpr int kSide = 1024;
  const Device& device = Device::GetInstance();
  if (!device.m_takePicture) return;
  const Vector2 size{kSide, kSide}, screen = Camera::Screen();
  const DrawList view{{.kind = DrawCommand::Scene, .rect = {0, 0, size.x, size.y}, .scene = &Object()}};
  Camera::SetScreen(size); // what is in view depends on it
  const Picture picture = device.m_takePicture(view, kSide, kSide);
  // The screen size is shared static state, so it is put back as soon as the picture is taken.
  Camera::SetScreen(screen);
  const std::string path = PersistentFolder().Path("Screenshot.png");
  if (SavePng(picture, path)) DebugCustom::Log("截屏了一张照片: " + path);
}

} // namespace orvane
