// Which parts of a picture to paint when some of it has changed. For any kind of rectangle that has Union and SizeOf.
#pragma once
#include <cstddef>
#include <vector>

namespace orvane {

// Each part costs something for itself, as much as so many pixels. So neighbours become one, and many become the whole.
template <class Part> std::vector<Part> JoinedParts(std::vector<Part> parts, const Part& whole) {
  const auto cost = SizeOf(whole) / 50;
  for (size_t i = 0; i < parts.size(); i++)
    for (size_t other = i + 1; other < parts.size(); other++) {
      const Part both = Union(parts[i], parts[other]);
      if (SizeOf(both) > SizeOf(parts[i]) + SizeOf(parts[other]) + cost) continue;
      parts[i] = both;
      parts.erase(parts.begin() + static_cast<std::ptrdiff_t>(other));
      other = i; // the larger one may reach others
    }
  auto all = SizeOf(whole) * 0;
  for (const Part& part : parts) all += SizeOf(part);
  return all > SizeOf(whole) * 3 / 4 ? std::vector{whole} : parts;
}

} // namespace orvane
