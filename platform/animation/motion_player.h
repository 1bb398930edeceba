// Plays motions by their names, several at once, faded into each other and in layers. For models without an animator,
// for cameras and for what moves in windows.
#pragma once
#include "platform/animation/figure.h"

#include <string>
#include <string_view>

namespace orvane {

// Template fields: motions (the name of a recorded set), automatic, clip (the one that plays first), speed.
class MotionPlayer : public FigureMotion {
public:
  struct Clip {
    std::string name;
    MotionTrack track;
    float speed = 1;
    int32_t layer = 0;
    std::string mixingBone; // it moves only this bone and everything below it; empty: all
    bool playing = false;
    float weight = 0, fade = 0; // change of the weight in a second

    float Length() const { return track.motion->length; }
  };

  bool m_playAutomatically = false;

  // In the order in which they were added; pointers are good until the next is added.
  std::vector<Clip>& Clips() { return m_clips; }
  Clip* FindClip(std::string_view name);
  void Add(std::string name, std::shared_ptr<const Motion> motion); // in place of one of that name

  // Each answers false when there is no such clip. Without a name the first one plays.
  bool Play(std::string_view name = {});
  bool CrossFade(std::string_view name, float seconds, bool stopAllLayers = false);
  void Stop();
  void Stop(std::string_view name);
  bool Playing() const;
  bool Playing(std::string_view name) const;

protected:
  void OnCreated() override;
  void OnStarted() override;
  void ReadFields(const TemplateFields& fields) override;
  void Advance(float seconds, Events& passed) override;
  void AddParts(std::vector<Pose::Part>& parts) const override;

private:
  std::vector<Clip> m_clips;
  std::string m_first;
};

} // namespace orvane
