// The images that sprites are cut from: whoever loads them registers an image file's bytes under the name by which draw
// commands ask for it. They are decoded when they are first drawn, so never without a screen.
#pragma once
#include <memory>
#include <string>

namespace orvane {

using ImageFile = std::shared_ptr<const std::string>;

// Without bytes it is given up, and forgotten once all have given it up who registered it.
void SetTexture(const std::string& name, std::string bytes);
ImageFile FindTexture(const std::string& name); // null when there is none

} // namespace orvane
