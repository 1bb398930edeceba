// What path searches and hit tests sort by, and short work on whole arrays.
#pragma once
#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <list>
#include <span>
#include <vector>

namespace orvane {

// Base of the nodes of a path search, which takes the one with the smallest cost first.
struct Node {
  int32_t f = 0;
};

class Util {
public:
  // Base of hits that are sorted by their distance.
  struct DistanceWrapper {
    float distance = 0;
  };
  // The farthest first.
  template <class T> static void QuickSort(std::vector<T>& wrappers) {
    std::stable_sort(wrappers.begin(), wrappers.end(),
                     [](const DistanceWrapper& a, const DistanceWrapper& b) { return a.distance > b.distance; });
  }
  template <class T> static std::vector<T> LnkLst2Arr(const std::list<T>& linkedList) {
    return {linkedList.begin(), linkedList.end()};
  }
};

class Memory {
public:
  template <class T> static void MemSet(std::span<T> array, T value) { std::fill(array.begin(), array.end(), value); }
};

class Arrays {
public:
  template <class T> static std::vector<T> InitializeWithDefaultInstances(size_t n) { return std::vector<T>(n); }
};

} // namespace orvane
