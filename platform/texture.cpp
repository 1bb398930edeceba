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
struct Images : std::unordered_map<std::string, Image> {
  size_t changes = 0;
};
} // namespace

void SetTexture(const std::string& name, std::string bytes) {
  auto& images = SingleInstance<Images>();
  Image& image = images[name];
  // Counted even when the bytes are the same, so each call needs its own ForgetTexture.
  image.users++;
  // The same bytes again keep the file that is there and do not count as a change.
  if (image.file && *image.file == bytes) return;
  image.file = std::make_shared<const std::string>(std::move(bytes));
  images.changes++;
}

void ForgetTexture(const std::string& name) {
  auto& images = SingleInstance<Images>();
  const auto found = images.find(name);
  // An unknown name is ignored; a known one stays until its last user forgets it.
  if (found == images.end() || --found->second.users > 0) return;
  images.erase(found);
  images.changes++;
}

// Grows when a name gets other bytes or disappears, so comparing it with an earlier value shows
// whether to look again.
size_t TextureChanges() { return SingleInstance<Images>().changes; }

ImageFile FindTexture(const std::string& name) {
  const auto& images = SingleInstance<Images>();
  auto found = images.find(name);
  return found == images.end() ? nullptr : found->second.file;
}

} // namespace orvane
