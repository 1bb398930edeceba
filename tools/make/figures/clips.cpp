/*
 * Reads clips of key poses from rows and gives the pose at a time between the keys. ClipReader
 * goes through the rows once, in order: poses are kept by name, a clip row starts from one of
 * them, and the key rows after it change a running pose. Take then sorts events and adds mirrored
 * halves. Clip::At picks the four keys around a time for each channel and runs a curve through
 * them, straight or along an arc.
 */
#include "tools/make/figures/clips.h"

#include "tools/make/figures/curve.h"

#include <algorithm>
#include <cmath>

namespace orvane {

// --- Reading ---

namespace {

class ClipReader {
public:
  // Channels and style are not copied and must outlive the reader.
  ClipReader(const Channels& channels, std::string_view style) : m_channels(channels), m_style(style) {}
  void Read(const Recipe& row);
  std::vector<Clip> Take();

private:
  void BeginClip(const Recipe& row, const std::string& name);
  void AddKey(const Recipe& row);
  void AddEvent(const Recipe& row);
  void AddSame(const Recipe& row);
  Clip& Place(const std::string& name);
  const Pose& FindPose(const Recipe& row, const std::string& name) const;
  void Change(Pose& pose, const Recipe& row) const;

  const Channels& m_channels;
  std::string_view m_style;
  // A later pose of the same name replaces the earlier one, which is how a row for one style
  // overrides the common one.
  std::map<std::string, Pose> m_poses;
  std::vector<Clip> m_clips;
  size_t m_at = 0;      // the clip that is being read
  bool m_skips = false; // it belongs to another style
  // Carried from key to key, so a row needs to name only what changes.
  Pose m_pose{};
};

} // namespace

const Pose& ClipReader::FindPose(const Recipe& row, const std::string& name) const {
  const auto found = m_poses.find(name);
  if (found == m_poses.end()) row.Fail("there is no pose " + name);
  return found->second;
}

void ClipReader::Change(Pose& pose, const Recipe& row) const {
  // The used pose is laid down first, wherever "use" stands in the row, so that the channels named
  // beside it still win.
  if (const std::string* used = row.Find("use")) pose = FindPose(row, *used);
  for (const auto& [key, value] : row.values) {
    if (key == "use" || key == "for") continue;
    const auto channel = std::ranges::find(m_channels, std::string_view(key), &Channel::name);
    if (channel == m_channels.end()) row.Fail("there is no channel " + key);
    // A channel's place in the list is its index in the pose. The whole vector is replaced.
    pose[static_cast<size_t>(channel - m_channels.begin())] = ToVector(row, value);
  }
}

// A later clip of the same name takes the place of the earlier one.
Clip& ClipReader::Place(const std::string& name) {
  const auto found = std::ranges::find(m_clips, name, &Clip::name);
  // Reusing the old place keeps clips in the order of their first rows, and the rows that follow
  // are added here.
  m_at = static_cast<size_t>(found - m_clips.begin());
  if (found == m_clips.end()) m_clips.emplace_back();
  return m_clips[m_at] = {.name = name};
}

void ClipReader::BeginClip(const Recipe& row, const std::string& name) {
  Clip& clip = Place(name);
  // The key that gives the length also tells whether the clip loops: "loop=1.05" does,
  // "length=1.05" does not.
  clip.loops = row.Find("loop");
  clip.length = row.Number(clip.loops ? "loop" : "length", 0);
  clip.mirrored = row.Text("mirror") == "yes";
  clip.wind = row.Number("wind", 0);
  if (clip.length <= 0) row.Fail("a clip needs a length");
  // The pose must stand in an earlier row.
  m_pose = FindPose(row, std::string(row.Text("from")));
}

void ClipReader::AddKey(const Recipe& row) {
  if (m_clips.empty()) row.Fail("stands in no clip");
  Change(m_pose, row);
  // Keys are not sorted later and SpanAt relies on rising times, so the rows must stand in that
  // order.
  m_clips[m_at].keys.push_back({ToNumber(row, row.Word(0)), m_pose});
}

void ClipReader::AddEvent(const Recipe& row) {
  if (m_clips.empty()) row.Fail("stands in no clip");
  const std::string operation(row.Word(2));
  const bool bare = operation.ends_with("OnGround"); // steps have no text
  // "event .43 HitPoint" gets the text "HitPoint", "event .2 RightFootOnGround" gets none, and a
  // fourth word goes before both.
  const std::string text = row.words.size() > 3 ? row.words[3] : bare ? "" : operation;
  m_clips[m_at].events.push_back({ToNumber(row, row.Word(1)), operation, text});
}

void ClipReader::AddSame(const Recipe& row) {
  const auto found = std::ranges::find(m_clips, row.Word(2), &Clip::name);
  if (found == m_clips.end()) row.Fail("there is no clip " + std::string(row.Word(2)));
  // Copied before Place is called, since that may grow the list and leave `found` pointing
  // nowhere.
  Clip copy = *found;
  copy.name = row.Word(1);
  Place(copy.name) = std::move(copy);
}

// Takes each channel from its other side. A place of .3,-.5,.4 becomes -.3,-.5,.4, while a turn
// keeps x and changes the signs of y and z.
static Pose Mirrored(const Pose& pose, const Channels& channels) {
  Pose other{};
  for (size_t i = 0; i < channels.size(); i++) {
    const Vector3 v = pose[channels[i].mirror];
    other[i] = channels[i].isTurn ? Vector3{v.x, -v.y, -v.z} : Vector3{-v.x, v.y, v.z};
  }
  return other;
}

void ClipReader::Read(const Recipe& row) {
  const std::string_view kind = row.Word(0);
  const std::string name(row.Word(1));
  if (kind == "pose") {
    if (!row.IsFor(m_style)) return;
    Pose pose{};
    Change(pose, row);
    m_poses[name] = pose;
  } else if (kind == "clip") {
    // Stays set until the next clip row, so the keys and events of a clip for another style are
    // passed over with it.
    m_skips = !row.IsFor(m_style);
    if (m_skips) return;
    BeginClip(row, name);
  } else if (kind == "same") {
    if (row.IsFor(m_style)) AddSame(row);
  } else if (!m_skips) {
    // What is no known word is taken as a key, and its first word must then be a time.
    kind == "event" ? AddEvent(row) : AddKey(row);
  }
}

std::vector<Clip> ClipReader::Take() {
  for (Clip& clip : m_clips) {
    // Stable, so events at the same time keep the order of their rows.
    std::ranges::stable_sort(clip.events, {}, &Motion::Event::time);
    if (!clip.mirrored) continue;
    // A copy, because adding to the keys while going through them could move them. In a clip of
    // 1.05 a key at 0.2 comes again at 0.725, so written keys belong in the first half.
    const std::vector<Clip::Key> half = clip.keys;
    for (const Clip::Key& key : half) clip.keys.push_back({key.time + clip.length / 2, Mirrored(key.pose, m_channels)});
  }
  return std::move(m_clips);
}

std::vector<Clip> ReadClips(const std::vector<Recipe>& rows, const Channels& channels, std::string_view style) {
  ClipReader reader(channels, style);
  for (const Recipe& row : rows) reader.Read(row);
  return reader.Take();
}

// --- The pose at any time ---

namespace {
// Points into the keys of the clip, which must not change while it is in use.
struct Span { // two keys, and the ones around them
  std::array<float, 4> times;
  std::array<const Pose*, 4> poses;
  float share; // how far between the inner ones

  float Length(size_t part) const { return times[part + 1] - times[part]; }
  float Mix(const std::array<float, 4>& values) const;
  Vector3 Mix(size_t channel) const;
  Vector3 Swing(size_t channel) const;
};
} // namespace

float Span::Mix(const std::array<float, 4>& values) const { return CurveThrough(times, values, share); }

Vector3 Span::Mix(size_t channel) const {
  const auto part = [&](float Vector3::*axis) {
    return Mix({(*poses[0])[channel].*axis, (*poses[1])[channel].*axis, (*poses[2])[channel].*axis,
                (*poses[3])[channel].*axis});
  };
  return {part(&Vector3::x), part(&Vector3::y), part(&Vector3::z)};
}

// Along the arc from key to key; the speed drops where the way turns off.
Vector3 Span::Swing(size_t channel) const {
  std::array<Vector3, 4> ways;
  std::array<float, 4> lengths;
  for (size_t i = 0; i < 4; i++) {
    lengths[i] = (*poses[i])[channel].Length();
    ways[i] = (*poses[i])[channel].Normalized();
  }
  // Length and direction are worked out apart, so a hand that swings round does not cut through
  // the middle of its arc.
  const float length = Mix(lengths);
  // A vector of almost no length has no direction to swing from, so these are mixed straight.
  if (lengths[1] < 0.01f || lengths[2] < 0.01f) return Mix(channel).Normalized() * length;

  std::array<float, 3> speeds;
  std::array<Vector3, 3> axes;
  for (size_t i = 0; i < 3; i++) {
    const Vector3 axis = Cross(ways[i], ways[i + 1]);
    axes[i] = axis.Normalized();
    // The angle between two keys over the time between them. Repeated keys at the end of a clip
    // have no time between them and count as standing still.
    speeds[i] = Length(i) > 0 ? std::atan2(axis.Length(), Dot(ways[i], ways[i + 1])) / Length(i) : 0;
  }
  const auto slope = [&](size_t i) {
    // Turning on about the same axis keeps the speed; a turn at a right angle or back again brings
    // it to zero at the key.
    return SlopeAt(speeds[i], Length(i), speeds[i + 1], Length(i + 1)) * std::max(0.f, Dot(axes[i], axes[i + 1]));
  };
  const float angle = CurveAt(0, slope(0), speeds[1] * Length(1), slope(1), Length(1), share);
  // Turns the first direction about the axis by the angle reached. The two are at right angles, so
  // sine and cosine are enough.
  return (ways[1] * std::cos(angle) + Cross(axes[1], ways[1]) * std::sin(angle)) * length;
}

// Expects at least one key.
static Span SpanAt(const Clip& clip, float time) {
  const int count = static_cast<int>(clip.keys.size());
  // Also brings times before zero into the clip, as a channel that lags asks for: -0.05 in a loop
  // of 1 is 0.95.
  if (clip.loops) time -= std::floor(time / clip.length) * clip.length;
  int at = count - 1;
  while (at > 0 && clip.keys[static_cast<size_t>(at)].time > time) at--;

  Span span{};
  for (int i = 0; i < 4; i++) {
    const int key = at - 1 + i;
    // A loop borrows from the round before or after, with the time moved by a whole length: with 3
    // keys, key -1 is key 2 one length earlier. Without a loop the end keys are repeated.
    const int round = !clip.loops ? 0 : key < 0 ? -1 : key >= count ? 1 : 0;
    const Clip::Key& found = clip.keys[static_cast<size_t>(std::clamp(key - round * count, 0, count - 1))];
    span.times[static_cast<size_t>(i)] = found.time + static_cast<float>(round) * clip.length;
    span.poses[static_cast<size_t>(i)] = &found.pose;
  }
  const float length = span.times[2] - span.times[1];
  // Two keys at one time give 0 instead of a division by zero. Before the first key and after the
  // last one of a clip that does not loop, this holds the end pose.
  span.share = length > 1e-5f ? std::clamp((time - span.times[1]) / length, 0.f, 1.f) : 0;
  return span;
}

Pose Clip::At(float time, const Channels& channels) const {
  Pose pose{};
  for (size_t i = 0; i < channels.size(); i++) {
    // A channel with a lead looks that much further ahead, so channels of one pose may lie between
    // different keys.
    const Span span = SpanAt(*this, time + channels[i].lead);
    pose[i] = channels[i].swings ? span.Swing(i) : span.Mix(i);
  }
  return pose;
}

} // namespace orvane
