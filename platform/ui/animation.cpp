// Playing recorded movement.
#include "platform/ui/animation.h"

#include "platform/clock.h"
#include "platform/log.h"
#include "platform/object_template.h"
#include "platform/scene_object.h"
#include "platform/ui/ui_rect.h"

#include <algorithm>
#include <sstream>

namespace orvane {

// --- Clips from layouts ---

// "position 0 0,0,0 0.5 0,40,0"; false when it cannot be read.
static bool ReadTrack(const std::string& text, AnimationClip::Track& track) {
  // One istringstream walks the words: first the channel, then pairs of time and value. An unknown
  // channel or a track without a readable key makes the result false.
  std::istringstream parts(text);
  std::string channel;
  parts >> channel;
  static const char* const channels[] = {"position", "rotation", "scale", "alpha"};
  const auto found = std::find(std::begin(channels), std::end(channels), channel);
  if (found == std::end(channels)) return false;
  // The position in the table becomes the enum value, so the table has to keep the order of
  // AnimationClip::Channel.
  track.channel = static_cast<AnimationClip::Channel>(found - std::begin(channels));
  AnimationClip::Key key;
  for (std::string value; parts >> key.time >> value; track.keys.push_back(key)) {
    // "0,40,0" becomes "0 40 0" so that the stream can split it. A lone number, as alpha has,
    // fills only x.
    std::replace(value.begin(), value.end(), ',', ' ');
    std::istringstream numbers(value);
    numbers >> key.value.x >> key.value.y >> key.value.z;
  }
  return !track.keys.empty();
}

// The piece before the first ';' holds name, length and perhaps "loop"; each later piece is a
// track, and one bad track rejects the whole clip. A last ';' with a space behind it counts as
// such a track.
static AnimationClipRef ReadClip(const std::string& text) {
  std::istringstream parts(text);
  auto clip = std::make_shared<AnimationClip>();
  std::string head, wrap;
  std::getline(parts, head, ';');
  std::istringstream headParts(head);
  if (!(headParts >> clip->name >> clip->length)) return nullptr;
  clip->loops = headParts >> wrap && wrap == "loop";
  for (std::string track; std::getline(parts, track, ';');)
    if (!ReadTrack(track, clip->tracks.emplace_back())) return nullptr;
  return clip;
}

// Clips are split at '|'. One that cannot be read is logged and skipped, and the others still
// load.
void Animation::ReadFields(const TemplateFields& fields) {
  fields.Get("automatic", m_automatic);
  std::string text;
  fields.Get("clips", text);
  std::istringstream clips(text);
  for (std::string clip; std::getline(clips, clip, '|');) {
    if (AnimationClipRef read = ReadClip(clip))
      Add(std::move(read));
    else
      WriteLog(LogLevel::Warning, "animation " + Object().Name() + ": cannot read the clip " + clip);
  }
}

// --- Playing ---

void Animation::Add(AnimationClipRef clip) {
  if (!clip) return;
  // Names stay unique in m_clips, which FindClip relies on, as it returns the first match.
  std::erase_if(m_clips, [&](const AnimationClipRef& known) { return known->name == clip->name; });
  // The first clip becomes the one that Play() starts. This comes before the move below, which
  // empties clip.
  if (!m_clip) m_clip = clip;
  m_clips.push_back(std::move(clip));
}

void Animation::SetClip(AnimationClipRef clip) {
  // Set before Add, so Add leaves it alone. A null clip clears the choice and adds nothing.
  m_clip = clip;
  Add(std::move(clip));
}

AnimationClipRef Animation::FindClip(std::string_view name) const {
  const auto found = std::find_if(m_clips.begin(), m_clips.end(), [&](const auto& clip) { return clip->name == name; });
  return found == m_clips.end() ? nullptr : *found;
}

bool Animation::Play(const AnimationClipRef& clip) {
  // Assigned before the check, so a Play that fails also ends the clip that was running.
  m_playing = Live() ? clip : nullptr;
  if (!m_playing) return false;
  m_time = 0;
  const Vector3 position = Object().LocalPosition();
  // Position keys are offsets from m_restPosition. An object resting at y 100 that a clip left at
  // 140 keeps 100 as its rest, or the next play would rise to 180. Had somebody moved it to 200,
  // that would be the new rest.
  if (!m_moved || position != m_lastPosition)
    m_restPosition = position; // otherwise it still stands where a clip left it
  Show(0);
  return true;
}

void Animation::OnFrame() {
  // OnEnabled only sets the flag; the automatic start waits for this frame.
  if (std::exchange(m_starts, false)) Play();
  if (!m_playing) return;
  const AnimationClip& clip = *m_playing;
  m_time += Clock::GetInstance().Delta();
  const bool over = m_time >= clip.length;
  // Keeps what ran past the end: at 2.1 seconds a loop of 2 goes on at 0.1. The length check
  // avoids fmod by zero.
  if (over && clip.loops && clip.length > 0) m_time = std::fmod(m_time, clip.length);
  Show(std::min(m_time, clip.length));
  if (!over || clip.loops) return;
  // Cleared before the handlers run, so they see Playing() as false and can start another clip
  // that lasts. The reference clip may be dangling from here on.
  m_playing = nullptr;
  m_onFinished.Call();
}

// Needs at least one key, and keys in rising time. Before the first key its value holds, after the
// last one the last. With y 0 at time 0 and 40 at 0.5, time 0.25 gives 20. Since from.time <= time
// < to.time, the division is never by zero.
static Vector3 ValueAt(const AnimationClip::Track& track, float time) {
  size_t next = 0;
  while (next < track.keys.size() && track.keys[next].time <= time) next++;
  if (next == 0) return track.keys.front().value;
  if (next == track.keys.size()) return track.keys.back().value;
  const AnimationClip::Key &from = track.keys[next - 1], &to = track.keys[next];
  return Lerp(from.value, to.value, (time - from.time) / (to.time - from.time));
}

void Animation::Show(float time) {
  for (const AnimationClip::Track& track : m_playing->tracks) {
    if (track.keys.empty()) continue;
    const Vector3 value = ValueAt(track, time);
    switch (track.channel) {
    case AnimationClip::Position:
      m_moved = true;
      m_lastPosition = m_restPosition + value;
      Object().SetLocalPosition(m_lastPosition);
      break;
    case AnimationClip::Rotation: Object().SetLocalRotation(Quaternion::FromEuler(value)); break;
    case AnimationClip::Scale: Object().SetLocalScale(value); break;
    case AnimationClip::Alpha:
      // Without a UiRect on the same object the alpha track has no effect.
      if (UiRect* rect = Object().GetComponent<UiRect>()) rect->SetAlpha(value.x);
      break;
    }
  }
}

// --- The trigger ---

Animation* PlayAnimation::Target() const { return m_target ? m_target.Get() : Object().GetComponent<Animation>(); }

void PlayAnimation::Play() {
  if (Animation* animation = Target()) {
    animation->SetEnabled(true);
    if (m_clipName.empty())
      animation->Play();
    else
      animation->Play(m_clipName);
  }
  // Set even when nothing was started: OnFrame then finds nothing playing and reports the end in
  // the next frame.
  m_waiting = true;
  SetSteps(FrameStep);
}

void PlayAnimation::OnFrame() {
  const Animation* animation = Target();
  if (m_waiting && animation && animation->Playing()) return;
  // Steps and flag are cleared before the handlers run, so a handler may call Play() again. If
  // OnDisabled has cleared the flag, the steps just end without a report.
  SetSteps(NoStep);
  if (std::exchange(m_waiting, false)) m_onFinished.Call();
}

void PlayAnimation::ReadFields(const TemplateFields& fields) {
  fields.Get("target", m_target);
  fields.Get("clip", m_clipName);
}

} // namespace orvane
