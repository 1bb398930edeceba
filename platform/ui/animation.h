// Recorded movement: clips of keys, the component that plays them, and the trigger that windows start them with.
#pragma once
#include "platform/component.h"
#include "platform/math.h"
#include "platform/ui/handlers.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

struct AnimationClip {
  enum Channel { Position, Rotation, Scale, Alpha }; // of the object; positions are added to where it stood
  struct Key {
    float time = 0;
    Vector3 value; // Alpha uses x
  };
  struct Track {
    Channel channel = Position;
    std::vector<Key> keys;
  };
  std::string name;
  float length = 0; // seconds
  bool loops = false;
  std::vector<Track> tracks; // may be empty: the clip then only takes its time
};
using AnimationClipRef = std::shared_ptr<const AnimationClip>;

// Layout fields: automatic (plays the first clip whenever it is shown), and clips, where each key is a time and its
// value:
//
//   clips="rise 0.5; position 0 0,0,0 0.5 0,40,0; alpha 0 1 0.5 0 | turn 2 loop; rotation 0 0,0,0 2 0,0,360"
class Animation : public Component {
public:
  const AnimationClipRef& Clip() const { return m_clip; } // the one that Play() starts
  void SetClip(AnimationClipRef clip);                    // known by its name from now on
  AnimationClipRef FindClip(std::string_view name) const;
  void Add(AnimationClipRef clip);

  bool Play() { return Play(m_clip); } // from its start; false without a clip, or while it is hidden
  bool Play(std::string_view clip) { return Play(FindClip(clip)); }
  void Stop() { m_playing = nullptr; }
  bool Playing() const { return m_playing != nullptr; }
  Handlers& OnFinished() { return m_onFinished; } // a clip that does not loop reached its end

protected:
  void OnCreated() override { SetSteps(FrameStep); }
  void OnEnabled() override { m_starts = m_automatic; }
  void OnFrame() override;
  void OnDisabled() override { Stop(); }
  void ReadFields(const TemplateFields& fields) override;

private:
  bool Play(const AnimationClipRef& clip);
  void Show(float time);

  std::vector<AnimationClipRef> m_clips;
  AnimationClipRef m_clip, m_playing;
  float m_time = 0;
  Vector3 m_restPosition, m_lastPosition;
  bool m_moved = false;
  bool m_automatic = false, m_starts = false;
  Handlers m_onFinished;
};

// Starts an animation and says when it is over: once for each play that reaches its end, and never for one that was
// hidden or started anew. Without an animation or a clip that is in the next frame.
//
// Layout fields: target (object with the animation; its own at first), clip (the animation's own when empty).
class PlayAnimation : public Component {
public:
  Animation* Target() const;
  void SetTarget(Animation* target) { m_target = target; }
  const std::string& ClipName() const { return m_clipName; }
  void SetClipName(std::string_view name) { m_clipName = name; }
  void Play();
  Handlers& OnFinished() { return m_onFinished; }

protected:
  void OnFrame() override;
  void OnDisabled() override { m_waiting = false; }
  void ReadFields(const TemplateFields& fields) override;

private:
  Ref<Animation> m_target;
  std::string m_clipName;
  bool m_waiting = false;
  Handlers m_onFinished;
};

} // namespace orvane
