// General helpers for single numbers: limits, mapping, easing, and their texts.
#pragma once
#include "engine/core/number.h"
#include "platform/math.h"

#include <cstdint>
#include <string>

namespace orvane::MathEx {

template <class T> T Min(T a, T b) { return a < b ? a : b; }
template <class T> T Max(T a, T b) { return a > b ? a : b; }
inline float Abs(float a) { return std::fabs(a); }
inline int32_t Abs(int32_t a) { return a < 0 ? WrapSub(0, a) : a; }
template <class T> T Sign(T a) { return a < 0 ? T(-1) : T(1); }
template <class T> T Clamp(T a, T b, T c) { return a > c ? c : a < b ? b : a; }
inline float Clamp01(float a) { return Clamp(a, 0.0f, 1.0f); }
inline int32_t Clamp01(int32_t a) { return a >= 1 ? 1 : 0; }
inline float Lerp(float a, float b, float t) { return a + (b - a) * Clamp01(t); }
template <class T> int32_t RoundToInt(T v) { return Saturate<int32_t>(v + T(0.5)); } // -1.6 gives -1
inline int32_t Repeat(int32_t i, int32_t n) { return n > 0 && i >= n ? i % n : i; }
inline int32_t Bit(int32_t a, int32_t b) { return static_cast<int32_t>(static_cast<uint32_t>(a) >> (b & 31) & 1); }

inline void LimitNumber(int32_t& l, int32_t m = 1, int32_t n = 1) { l = l < n ? m : l; }
inline void MinZeroNumber(int32_t& l) { LimitNumber(l, 0, 0); }
inline void MinOneNumber(int32_t& l) { LimitNumber(l); }

// Where the value lies between the two ends, 0 to 1; the longer form answers the same place between two others.
inline float MapTo(float startMin, float startMax, float value) {
  return Clamp01((value - startMin) / (startMax - startMin));
}
inline float MapToRange(float targetMin, float targetMax, float value) {
  return targetMin + (targetMax - targetMin) * value;
}
inline float MapTo(float startMin, float startMax, float targetMin, float targetMax, float value) {
  return MapToRange(targetMin, targetMax, MapTo(startMin, startMax, value));
}
inline float Hermite(float start, float end, float value) { return Lerp(start, end, value * value * (3 - 2 * value)); }
// For numbers and for points.
template <class T> T CubicBezier(T p0, T p1, T p2, T p3, float t) {
  t = Clamp01(t);
  const float u = 1 - t;
  return p0 * (u * u * u) + p1 * (3 * u * u * t) + p2 * (3 * u * t * t) + p3 * (t * t * t);
}

std::string FormatBytes(int64_t bytes);       // "12 bytes", "1.5 kb", in steps of 1000
std::string FormatBytesBinary(int64_t bytes); // "12 bytes", "0.5 mb", in steps of 1024

Color IntToColor(int32_t i, float a); // one of 64 colours
int32_t ComputeVertexHash(int32_t x, int32_t y, int32_t z);

namespace Random {
inline bool Range(int32_t /*nMin*/, int32_t /*nMax*/) { return false; }
// The number between both limits that lies where fPs does between 0 and 1; near a half it is the middle.
inline float Seed(float fPs, float fEps = 0.01f, float fCMin = 0, float fCMax = 1) {
  return std::fabs(0.5f - fPs) <= fEps ? (fCMin + fCMax) / 2 : MapToRange(fCMin, fCMax, fPs);
}
} // namespace Random

} // namespace orvane::MathEx
