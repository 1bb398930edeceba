// The images that sprites are cut from: whoever loads them registers an image file's bytes under the name by which draw
// commands ask for it. They are decoded when they are first drawn, so never without a screen.
#pragma once
#include <cstddef>
#include <memory>
#include <string>

namespace orvane {

using ImageFile = std::shared_ptr<const std::string>;

void SetTexture(const std::string& name, std::string bytes);
void ForgetTexture(const std::string& name);    // it goes with the last one who registered it
size_t TextureChanges();                        // grows whenever a name gets another image or none
ImageFile FindTexture(const std::string& name); // null when there is none

} // namespace orvane
