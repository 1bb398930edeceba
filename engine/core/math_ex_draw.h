// Outlines of skill ranges, for development views.
#pragma once
#include "platform/math.h"

namespace orvane {

class SceneObject;

namespace MathEx {

// Where the lines go. Without a view that shows them, nothing is drawn.
inline void (*DrawLine)(Vector3 from, Vector3 to, Color color) = nullptr;

constexpr Color kRed{1, 0, 0, 1};

// A fan of fAngle degrees around the forward axis.
void DrawAreaEx(Vector3 vOrig, Quaternion qOrig, float distance, float fAngle, Color defaultColor);
void DrawAreaEx(const SceneObject& transform, float distance, float fAngle);
// Its forward axis and its ends only, fAngle degrees to each side.
void DrawArea(Vector3 vOrig, Quaternion qOrig, float distance, float fAngle);
void DrawArea(const SceneObject& transform, float distance, float fAngle);
// A rectangle whose centre lies fdistance ahead.
void DrawRect(Vector3 vOrig, Quaternion qOrig, float fHalfWidth, float fHalfHeight, float fdistance = 0);
void DrawRect(const SceneObject& transform, float fHalfWidth, float fHalfHeight, float fdistance = 0);

} // namespace MathEx
} // namespace orvane
