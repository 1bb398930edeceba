// Positions and directions in records: three floats.
#pragma once
#include "net/wire/wire.h"
#include "platform/math.h"

namespace orvane {

template <class Visitor> auto WireOf(Visitor& visit, Vector3& v) { return visit(v.x, v.y, v.z); }

} // namespace orvane
