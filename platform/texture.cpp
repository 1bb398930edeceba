// The registered image files.
#include "platform/texture.h"

#include "platform/single_instance.h"

#include <unordered_map>

namespace orvane {

namespace {
struct Image {
  ImageFile file;
  int users = 0; // how many have registered it
};
struct Images : std::unordered_map<std::string, Image> {};
} // namespace

void SetTexture(const std::string& name, std::string bytes) {
  Image& image = SingleInstance<Images>()[name];
  image.users++;
  if (!image.file || *image.file != bytes) image.file = std::make_shared<const std::string>(std::move(bytes));
}

void ForgetTexture(const std::string& name) {
  auto& images = SingleInstance<Images>();
  const auto found = images.find(name);
  if (found != images.end() && --found->second.users == 0) images.erase(found);
}

ImageFile FindTexture(const std::string& name) {
  const auto& images = SingleInstance<Images>();
  auto found = images.find(name);
  return found == images.end() ? nullptr : found->second.file;
}

} // namespace orvane
