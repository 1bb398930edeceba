// Vectors, rotations and colours of the 3D world: left-handed, y up, +z forward; a positive yaw turns +z towards +x.
#pragma once
#include <cmath>

namespace orvane {

struct Vector2 {
  float x = 0, y = 0;

  bool operator==(const Vector2&) const = default;
  Vector2 operator+(Vector2 o) const { return {x + o.x, y + o.y}; }
  Vector2 operator-(Vector2 o) const { return {x - o.x, y - o.y}; }
  Vector2 operator*(float f) const { return {x * f, y * f}; }
  float SqrLength() const { return x * x + y * y; }
  float Length() const { return std::sqrt(SqrLength()); }
};

struct Vector3 {
  float x = 0, y = 0, z = 0;

  bool operator==(const Vector3&) const = default;
  Vector3 operator+(Vector3 o) const { return {x + o.x, y + o.y, z + o.z}; }
  Vector3 operator-(Vector3 o) const { return {x - o.x, y - o.y, z - o.z}; }
  Vector3 operator-() const { return {-x, -y, -z}; }
  Vector3 operator*(float f) const { return {x * f, y * f, z * f}; }
  Vector3& operator+=(Vector3 o) { return *this = *this + o; }
  float SqrLength() const { return x * x + y * y + z * z; }
  float Length() const { return std::sqrt(SqrLength()); }
  // Zero for a vector too short to have a direction.
  Vector3 Normalized() const {
    float length = Length();
    return length > 0.00001f ? *this * (1 / length) : Vector3();
  }
};

inline float Dot(Vector3 a, Vector3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
inline Vector3 Cross(Vector3 a, Vector3 b) {
  return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline Vector3 Scaled(Vector3 a, Vector3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
inline Vector3 Lerp(Vector3 a, Vector3 b, float t) { return a + (b - a) * t; }

// A rotation. All zeros reads as "no rotation".
struct Quaternion {
  float x = 0, y = 0, z = 0, w = 1;

  bool operator==(const Quaternion&) const = default;
  Quaternion operator*(Quaternion o) const; // first `o`, then this
  Vector3 operator*(Vector3 v) const;
  Quaternion Inverse() const;
  Quaternion Normalized() const;
  Vector3 Euler() const; // degrees about x, y and z

  static Quaternion FromEuler(Vector3 degrees); // about z first, then x, then y
  static Quaternion FromYaw(float degrees) { return FromEuler({0, degrees, 0}); }
  static Quaternion LookRotation(Vector3 forward, Vector3 up = {0, 1, 0}); // no rotation for a zero vector
};

// From one rotation to another on the shortest way; a share of 1 or more has arrived.
Quaternion Slerp(Quaternion from, Quaternion to, float share);

struct Color {
  float r = 1, g = 1, b = 1, a = 1;
  bool operator==(const Color&) const = default;
  Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
};

struct Rect {
  float x = 0, y = 0, width = 0, height = 0;
  bool operator==(const Rect&) const = default;
  bool Contains(Vector2 p) const { return p.x >= x && p.y >= y && p.x < x + width && p.y < y + height; }
};

Rect Union(Rect a, Rect b); // a rectangle without size counts for nothing
Rect Intersection(Rect a, Rect b);

} // namespace orvane
