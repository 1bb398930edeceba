// The registered image files.
#include "platform/texture.h"

#include "platform/single_instance.h"

#include <unordered_map>

namespace orvane {

using ImageFiles = std::unordered_map<std::string, ImageFile>;

void SetTexture(const std::string& name, std::string bytes) {
  if (bytes.empty())
    SingleInstance<ImageFiles>().erase(name);
  else
    SingleInstance<ImageFiles>()[name] = std::make_shared<const std::string>(std::move(bytes));
}

ImageFile FindTexture(const std::string& name) {
  const auto& files = SingleInstance<ImageFiles>();
  auto found = files.find(name);
  return found == files.end() ? nullptr : found->second;
}

} // namespace orvane
