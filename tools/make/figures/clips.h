// Movements written as key poses. A pose has a vector for each channel; what a channel means is the matter of the body
// that takes the pose.
//
//   pose guard hips=0,-.18,-.05 rhand=.05,-.42,.60       a pose to begin from
//   pose guard for=staff use=guard rhand=.3,-.5,.4       the same for one style of fighting; "for=sword,fan" for two
//   clip attack01 length=1.05 from=guard                 or loop=1.05, and with mirror=yes its second half is the first
//   0                                                    the pose at that second: as the row before but for what it
//   names .43 rhand=0,.02,.92 1.05 use=guard event .43 HitPoint                                   calls HitPoint with
//   the text "HitPoint", or with a further word same attack03 attack01                               another name for a
//   clip
#pragma once
#include "platform/animation/motion.h"
#include "tools/make/figures/recipe.h"

#include <array>
#include <map>

namespace orvane {

using Pose = std::array<Vector3, 17>;

struct Channel {
  std::string_view name;
  float lead = 0;      // seconds by which it runs ahead of the others
  bool swings = false; // a direction with a length: travels on an arc
  size_t mirror = 0;   // the channel of the other side, or itself
  bool isTurn = false; // degrees, which mirror differently
};
using Channels = std::vector<Channel>;

struct Clip {
  struct Key {
    float time;
    Pose pose;
  };
  std::string name;
  float length = 0;
  bool loops = false;
  bool mirrored = false; // its second half is the first with the sides changed
  float wind = 0;        // how fast the air passes by, for cloth
  std::vector<Key> keys;
  std::vector<Motion::Event> events;

  Pose At(float time, const Channels& channels) const;
};

// In the order of their first rows. Rows for other styles are left out.
std::vector<Clip> ReadClips(const std::vector<Recipe>& rows, const Channels& channels, std::string_view style);

} // namespace orvane
