// For programs that draw pictures: what goes wrong is read on the console.
#pragma once

namespace orvane {

void PrintErrors();

} // namespace orvane
