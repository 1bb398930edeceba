#include "tools/make/figures/clips.h"

#include <algorithm>
#include <cmath>

namespace orvane {

// --- Reading ---

namespace {

class ClipReader {
public:
  ClipReader(const Channels& channels, std::string_view style) : m_channels(channels), m_style(style) {}
  void Read(const Recipe& row);
  std::vector<Clip> Take();

private:
  bool IsForOthers(std::string_view name) const;
  void BeginClip(const Recipe& row, const std::string& name);
  void AddKey(const Recipe& row);
  void AddEvent(const Recipe& row);
  void AddSame(const Recipe& row);
  Clip& Place(const std::string& name);
  const Pose& FindPose(const Recipe& row, const std::string& name) const;
  void Change(Pose& pose, const Recipe& row) const;

  const Channels& m_channels;
  std::string_view m_style;
  std::map<std::string, Pose> m_poses;
  std::vector<Clip> m_clips;
  size_t m_at = 0;       // the clip that is being read
  bool m_skips = false;  // it belongs to another style
  Pose m_pose{};
};

} // namespace

bool ClipReader::IsForOthers(std::string_view name) const {
  const size_t slash = name.find('/');
  return slash != name.npos && name.substr(slash + 1) != m_style;
}

const Pose& ClipReader::FindPose(const Recipe& row, const std::string& name) const {
  const auto found = m_poses.find(name);
  if (found == m_poses.end()) row.Fail("there is no pose " + name);
  return found->second;
}

void ClipReader::Change(Pose& pose, const Recipe& row) const {
  if (const std::string* used = row.Find("use")) pose = FindPose(row, *used);
  for (const auto& [key, value] : row.values) {
    if (key == "use") continue;
    const auto channel = std::ranges::find(m_channels, std::string_view(key), &Channel::name);
    if (channel == m_channels.end()) row.Fail("there is no channel " + key);
    pose[static_cast<size_t>(channel - m_channels.begin())] = ToVector(row, value);
  }
}

// A later clip of the same name takes the place of the earlier one.
Clip& ClipReader::Place(const std::string& name) {
  const auto found = std::ranges::find(m_clips, name, &Clip::name);
  m_at = static_cast<size_t>(found - m_clips.begin());
  if (found == m_clips.end()) m_clips.emplace_back();
  return m_clips[m_at] = {.name = name};
}

void ClipReader::BeginClip(const Recipe& row, const std::string& name) {
  Clip& clip = Place(name);
  clip.loops = row.Find("loop");
  clip.length = row.Number(clip.loops ? "loop" : "length", 0);
  clip.mirrored = row.Text("mirror") == "yes";
  clip.wind = row.Number("wind", 0);
  if (clip.length <= 0) row.Fail("a clip needs a length");
  m_pose = FindPose(row, std::string(row.Text("from")));
}

void ClipReader::AddKey(const Recipe& row) {
  if (m_clips.empty()) row.Fail("stands in no clip");
  Change(m_pose, row);
  m_clips[m_at].keys.push_back({ToNumber(row, row.Word(0)), m_pose});
}

void ClipReader::AddEvent(const Recipe& row) {
  if (m_clips.empty()) row.Fail("stands in no clip");
  const std::string operation(row.Word(2));
  const bool bare = operation.ends_with("OnGround"); // steps have no text
  const std::string text = row.words.size() > 3 ? row.words[3] : bare ? "" : operation;
  m_clips[m_at].events.push_back({ToNumber(row, row.Word(1)), operation, text});
}

void ClipReader::AddSame(const Recipe& row) {
  const auto found = std::ranges::find(m_clips, row.Word(2), &Clip::name);
  if (found == m_clips.end()) row.Fail("there is no clip " + std::string(row.Word(2)));
  Clip copy = *found;
  copy.name = row.Word(1);
  Place(copy.name) = std::move(copy);
}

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
  const std::string name(row.Word(1).substr(0, row.Word(1).find('/')));
  if (kind == "pose") {
    if (IsForOthers(row.Word(1))) return;
    Pose pose{};
    Change(pose, row);
    m_poses[name] = pose;
  } else if (kind == "clip") {
    m_skips = IsForOthers(row.Word(1));
    if (m_skips) return;
    BeginClip(row, name);
  } else if (kind == "same") {
    AddSame(row);
  } else if (!m_skips) {
    kind == "event" ? AddEvent(row) : AddKey(row);
  }
}

std::vector<Clip> ClipReader::Take() {
  for (Clip& clip : m_clips) {
    std::ranges::stable_sort(clip.events, {}, &Motion::Event::time);
    if (!clip.mirrored) continue;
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

// Monotone cubics: they rest at extremes, flow through passing keys and never overshoot.
static float SlopeAt(float before, float timeBefore, float after, float timeAfter) {
  if (before * after <= 0) return 0;
  const float a = 2 * timeAfter + timeBefore, b = timeAfter + 2 * timeBefore;
  return (a + b) / (a / before + b / after);
}

namespace {
struct Span { // two keys, and the ones around them
  std::array<float, 4> times;
  std::array<const Pose*, 4> poses;
  float share; // how far between the inner ones

  float Mix(const std::array<float, 4>& v) const {
    const float length = times[2] - times[1];
    const auto slope = [&](size_t i) { return times[i + 1] > times[i] ? (v[i + 1] - v[i]) / (times[i + 1] - times[i]) : 0; };
    const float from = SlopeAt(slope(0), times[1] - times[0], slope(1), length);
    const float to = SlopeAt(slope(1), length, slope(2), times[3] - times[2]);
    const float u = share, u2 = u * u, u3 = u2 * u;
    return v[1] * (2 * u3 - 3 * u2 + 1) + from * length * (u3 - 2 * u2 + u) + v[2] * (3 * u2 - 2 * u3) +
           to * length * (u3 - u2);
  }
  template <class Part> float Mix(size_t channel, Part part) const {
    return Mix({part((*poses[0])[channel]), part((*poses[1])[channel]), part((*poses[2])[channel]),
                part((*poses[3])[channel])});
  }
};
} // namespace

static Span SpanAt(const Clip& clip, float time) {
  const int count = static_cast<int>(clip.keys.size());
  if (clip.loops) time -= std::floor(time / clip.length) * clip.length;
  int at = count - 1;
  while (at > 0 && clip.keys[static_cast<size_t>(at)].time > time) at--;

  Span span{};
  for (int i = 0; i < 4; i++) {
    const int key = at - 1 + i;
    const int round = !clip.loops ? 0 : key < 0 ? -1 : key >= count ? 1 : 0;
    const Clip::Key& found = clip.keys[static_cast<size_t>(std::clamp(key - round * count, 0, count - 1))];
    span.times[static_cast<size_t>(i)] = found.time + static_cast<float>(round) * clip.length;
    span.poses[static_cast<size_t>(i)] = &found.pose;
  }
  const float length = span.times[2] - span.times[1];
  span.share = length > 1e-5f ? std::clamp((time - span.times[1]) / length, 0.f, 1.f) : 0;
  return span;
}

Pose Clip::At(float time, const Channels& channels) const {
  Pose pose{};
  for (size_t i = 0; i < channels.size(); i++) {
    const Span span = SpanAt(*this, time + channels[i].lead);
    pose[i] = {span.Mix(i, [](Vector3 v) { return v.x; }), span.Mix(i, [](Vector3 v) { return v.y; }),
               span.Mix(i, [](Vector3 v) { return v.z; })};
    if (channels[i].swings) pose[i] = pose[i].Normalized() * span.Mix(i, [](Vector3 v) { return v.Length(); });
  }
  return pose;
}

} // namespace orvane
