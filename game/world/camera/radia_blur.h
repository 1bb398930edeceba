// Photographs the world as the camera beside it sees it. Whatever in the scene wants a picture calls "GetCapture"; a
// second later it lies in the client's data, as Screenshot.png.
#pragma once
#include "platform/component.h"

namespace orvane {

class RadiaBlur : public Component {
public:
  void GetCapture();

protected:
  void OnMessage(const Message& message) override;

private:
  void CaptureCamera() const;
};

} // namespace orvane
