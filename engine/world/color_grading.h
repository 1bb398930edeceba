// Recolours what the camera shows, by a strip of colours: a picture of n squares side by side, each n × n, where red
// grows to the right within a square, green downwards, and blue from square to square.
#pragma once
#include "platform/component.h"

#include <string>

namespace orvane {

// Template field: lut, the name of the picture. Without one the colours stay as they are.
class ColorGrading : public Component {
public:
  static bool ValidDimensions(const std::string& texture);
  void Convert(const std::string& texture); // one that is no such strip leaves the colours as they are now

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnEnabled() override;
  void OnDisabled() override;

private:
  std::string lutTexture;
};

} // namespace orvane
