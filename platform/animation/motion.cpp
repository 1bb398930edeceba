/*
 * Turns sets of motions into bytes and back, and keeps the sets under their names. WriteMotions
 * and ReadMotions go through the same fields in the same order, so a change to one needs the same
 * change in the other. ReadMotions is also the reader that NamedFiles is given for the registered
 * bytes.
 */
#include "platform/animation/motion.h"

#include "platform/bytes.h"
#include "platform/named_files.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace orvane {

static const uint32_t kMotionMark = 0x3141564F; // "OVA1"

// Turns lie in 16 bits a value: a hundredth of a degree, at a quarter of the room.
using PackedTurn = std::array<int16_t, 4>;

// The clamp keeps the product within 16 bits: 0.5 becomes 16384, and 1.2 becomes 32767 like 1.
static int16_t Pack(float value) { return static_cast<int16_t>(std::lround(std::clamp(value, -1.f, 1.f) * 32767)); }

static std::vector<PackedTurn> Pack(const std::vector<Quaternion>& turns) {
  std::vector<PackedTurn> packed;
  packed.reserve(turns.size());
  for (Quaternion q : turns) packed.push_back({Pack(q.x), Pack(q.y), Pack(q.z), Pack(q.w)});
  return packed;
}

static std::vector<Quaternion> Unpack(const std::vector<PackedTurn>& packed) {
  std::vector<Quaternion> turns;
  turns.reserve(packed.size());
  for (const PackedTurn& p : packed) {
    const Quaternion q{float(p[0]), float(p[1]), float(p[2]), float(p[3])};
    // Dividing by the length takes out the factor 32767 and the rounding in one step, so the turn
    // is a unit again; four zeros have no length and give the default turn.
    const float length = std::sqrt(q.x * q.x + q.y * q.y + q.z * q.z + q.w * q.w);
    turns.push_back(length > 0 ? Quaternion{q.x / length, q.y / length, q.z / length, q.w / length} : Quaternion());
  }
  return turns;
}

std::string WriteMotions(const MotionSet& motions) {
  ByteWriter file;
  file.Value(kMotionMark);
  file.Value(static_cast<uint32_t>(motions.size()));
  for (const Motion& motion : motions) {
    file.Text(motion.name);
    file.Value(motion.length);
    file.Value(motion.loops);
    file.Value(static_cast<uint32_t>(motion.tracks.size()));
    for (const Motion::Track& track : motion.tracks) {
      file.Text(track.bone);
      file.List(Pack(track.rotations));
      file.List(track.positions);
    }
    file.Value(static_cast<uint32_t>(motion.events.size()));
    for (const Motion::Event& event : motion.events) {
      file.Value(event.time);
      file.Text(event.operation);
      file.Text(event.argument);
    }
  }
  return file.Take();
}

// The pose takes one frame number for all tracks of a motion and reads turns and places with it,
// so each track must have as many turns as the first, at least one, and either no places or just
// as many. A motion without tracks passes.
static bool Sound(const Motion& motion) {
  return std::isfinite(motion.length) && motion.length >= 0 &&
         std::ranges::all_of(motion.tracks, [&](const Motion::Track& track) {
           return !track.rotations.empty() && track.rotations.size() == motion.Frames() &&
                  (track.positions.empty() || track.positions.size() == motion.Frames());
         });
}

std::optional<MotionSet> ReadMotions(std::string_view bytes) {
  ByteReader file(bytes);
  if (file.Value<uint32_t>() != kMotionMark) return std::nullopt;
  MotionSet motions(file.Count(3 * sizeof(uint32_t)));
  for (Motion& motion : motions) {
    motion.name = file.Text();
    motion.length = file.Value<float>();
    motion.loops = file.Value<uint8_t>() != 0;
    motion.tracks.resize(file.Count(3 * sizeof(uint32_t)));
    for (Motion::Track& track : motion.tracks) {
      track.bone = file.Text();
      track.rotations = Unpack(file.List<PackedTurn>());
      track.positions = file.List<Vector3>();
    }
    motion.events.resize(file.Count(3 * sizeof(uint32_t)));
    for (Motion::Event& event : motion.events) {
      event.time = file.Value<float>();
      event.operation = file.Text();
      event.argument = file.Text();
    }
  }
  // Looked at once, after everything is read, so one bad motion refuses the whole set.
  if (file.Failed() || !std::ranges::all_of(motions, Sound)) return std::nullopt;
  return motions;
}

using AllMotions = NamedFiles<MotionSet, ReadMotions>;

void SetMotions(const std::string& name, std::string bytes) {
  SingleInstance<AllMotions>().Set(name, std::move(bytes));
}
void ForgetMotions(const std::string& name) { SingleInstance<AllMotions>().Forget(name); }
// Who holds the pointer keeps the set alive, whatever happens to its name.
std::shared_ptr<const MotionSet> FindMotions(const std::string& name) {
  return SingleInstance<AllMotions>().Find(name);
}

} // namespace orvane
