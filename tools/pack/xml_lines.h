// Where in an XML file something stands.
#pragma once
#include "tools/pack/sources.h"

namespace orvane {

// Malformed text is a fault of the file, and false. Otherwise each element is shown with its line.
bool CheckXml(Sources& sources, const std::string& file, std::string_view text,
              const std::function<void(std::string_view element, int line)>& show = {});

} // namespace orvane
