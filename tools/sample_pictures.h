// The pictures of the sample content: ink on paper, painted by the packer itself.
#pragma once
#include <map>
#include <string>

namespace orvane {

std::map<std::string, std::string> DrawSamplePictures(); // PNG files by the names under which layouts ask for them

} // namespace orvane
