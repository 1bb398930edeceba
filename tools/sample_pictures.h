// The pictures of the sample content: ink on paper, painted when the content is packed.
#pragma once
#include <map>
#include <string>

namespace orvane {

// Writes them as PNG files into a folder, which exists. Answers them by name; one that holds sprites says which, as an
// Atlas component of a layout does.
std::map<std::string, std::string> PaintSamplePictures(const std::string& folder);

} // namespace orvane
