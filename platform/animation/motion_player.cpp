/*
 * Keeps a list of clips, each with its own time, weight and rate of fading, and blends those that
 * play. Play and CrossFade only set these values; Advance then moves times and weights, and
 * AddParts passes the playing clips on to the pose.
 */
#include "platform/animation/motion_player.h"

#include "platform/object_template.h"

#include <algorithm>

namespace orvane {

void MotionPlayer::ReadFields(const TemplateFields& fields) {
  FigureMotion::ReadFields(fields);
  fields.Get("automatic", m_playAutomatically);
  fields.Get("clip", m_first);
}

void MotionPlayer::OnCreated() {
  FigureMotion::OnCreated();
  if (!m_motions || !m_clips.empty()) return; // a copy has them already
  // The pointer is to one motion but shares ownership of the whole set, so the set lives as long
  // as a clip uses it.
  for (const Motion& motion : *m_motions) Add(motion.name, {m_motions, &motion});
}

void MotionPlayer::OnStarted() {
  if (m_playAutomatically && !Playing()) Play(m_first);
}

MotionPlayer::Clip* MotionPlayer::FindClip(std::string_view name) {
  if (name.empty()) return m_clips.empty() ? nullptr : &m_clips.front();
  const auto found = std::find_if(m_clips.begin(), m_clips.end(), [&](const Clip& clip) { return clip.name == name; });
  return found == m_clips.end() ? nullptr : &*found;
}

// A known name keeps its place in the list, but the clip starts from defaults: speed, layer,
// mixing bone and weight are lost. An empty name is refused because FindClip takes it for the
// first clip.
void MotionPlayer::Add(std::string name, std::shared_ptr<const Motion> motion) {
  if (!motion || name.empty()) return;
  Clip* known = FindClip(name);
  Clip& clip = known ? *known : m_clips.emplace_back();
  clip = {.name = std::move(name), .track = {.motion = std::move(motion)}};
}

bool MotionPlayer::Play(std::string_view name) { return CrossFade(name, 0); }

bool MotionPlayer::CrossFade(std::string_view name, float seconds, bool stopAllLayers) {
  Clip* wanted = FindClip(name);
  if (!wanted) return false;
  // Asked before the loop changes who plays. Over 0.5 seconds the wanted clip gains 2 a second and
  // the others lose 2; with nothing playing it is at full weight at once.
  const bool others = seconds > 0 && Playing();
  for (Clip& clip : m_clips) {
    if (&clip == wanted || !clip.playing || (!stopAllLayers && clip.layer != wanted->layer)) continue;
    clip.fade = others ? -1 / seconds : 0;
    clip.playing = others;
  }
  // One that is still running goes on from its time and weight.
  if (!wanted->playing || wanted->track.Ended()) {
    wanted->track.SetNormalizedTime(0);
    wanted->weight = 0;
  }
  wanted->playing = true;
  wanted->fade = others ? 1 / seconds : 0;
  if (!others) wanted->weight = 1;
  return true;
}

void MotionPlayer::Stop() {
  for (Clip& clip : m_clips) clip.playing = false;
}

void MotionPlayer::Stop(std::string_view name) {
  if (Clip* clip = FindClip(name)) clip->playing = false;
}

bool MotionPlayer::Playing() const { return std::ranges::any_of(m_clips, &Clip::playing); }

bool MotionPlayer::Playing(std::string_view name) const {
  return std::ranges::any_of(m_clips, [&](const Clip& clip) { return clip.playing && clip.name == name; });
}

void MotionPlayer::Advance(float seconds, Events& passed) {
  for (Clip& clip : m_clips) {
    // The last moment of one that ends was shown in the frame before.
    if (clip.playing && clip.track.Ended() && clip.track.wrap != WrapMode::ClampForever) clip.playing = false;
    if (!clip.playing) continue;
    Events own;
    clip.track.Advance(seconds * clip.speed, own);
    if (clip.fade >= 0) passed.insert(passed.end(), own.begin(), own.end()); // one that fades out has no say any more
    clip.weight = std::clamp(clip.weight + clip.fade * std::fabs(seconds), 0.f, 1.f);
    if (clip.weight >= 1) clip.fade = 0;
    if (clip.weight <= 0 && clip.fade < 0) clip.playing = false;
  }
}

// The parts point into the clips, so they are good only while m_clips stays as it is.
void MotionPlayer::AddParts(std::vector<Pose::Part>& parts) const {
  for (const Clip& clip : m_clips)
    if (clip.playing)
      parts.push_back({clip.track.motion.get(), clip.track.Moment(), clip.weight, clip.layer,
                       clip.mixingBone.empty() ? nullptr : &clip.mixingBone});
}

} // namespace orvane
