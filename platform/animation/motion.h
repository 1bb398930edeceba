// Recorded movements of figures: for each bone its turns, and its places where it leaves them, at a fixed rate, with
// the events that happen on the way. Tools bake them, the client reads them.
#pragma once
#include "platform/math.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

struct Motion {
  struct Event { // calls an operation of the model's components by its name
    float time = 0;
    std::string operation, argument;
  };
  struct Track {
    std::string bone;                  // the name of its scene object
    std::vector<Quaternion> rotations; // local, one a frame
    std::vector<Vector3> positions;    // local, one a frame; none for a bone that stays where it is
  };

  std::string name;
  float length = 0; // seconds; the first frame is at 0, the last one at the end
  bool loops = false;
  std::vector<Track> tracks;
  std::vector<Event> events; // by their time

  size_t Frames() const { return tracks.empty() ? 0 : tracks.front().rotations.size(); }
};

// The motions of one kind of figure, in their order.
using MotionSet = std::vector<Motion>;

std::string WriteMotions(const MotionSet& motions);
std::optional<MotionSet> ReadMotions(std::string_view bytes); // none for damaged bytes

void SetMotions(const std::string& name, std::string bytes);
void ForgetMotions(const std::string& name); // they go with the last one who registered them
std::shared_ptr<const MotionSet> FindMotions(const std::string& name);

} // namespace orvane
