// What the states of the game ask of the world and its creatures. Until they are there, nothing happens.
#pragma once
#include "platform/single_instance.h"

#include <functional>

namespace orvane {

struct FrameTime;
struct MsgAckEnterWorld2;

struct WorldSlots {
  static WorldSlots& Get() { return SingleInstance<WorldSlots>(); }

  std::function<void(MsgAckEnterWorld2&)> enter = [](MsgAckEnterWorld2&) {}; // with the character that was let in
  std::function<void()> enterAlone = [] {};    // without a server: with the one that the start describes
  std::function<void()> leave = [] {};         // the hero, all creatures and the scene are gone
  std::function<void()> leaveStuckMap = [] {}; // it never finishes loading

  std::function<void()> askForMap = [] {};                    // again: the server has not told what stands there
  std::function<void()> mapFilled = [] {};                    // all that stands on it has come
  std::function<bool()> isViewComplete = [] { return true; }; // what stands around the hero can be seen
  std::function<void()> mapShown = [] {};                     // nothing covers the map any more

  // While there is a hero
  std::function<void(const FrameTime&)> updateCreatures = [](const FrameTime&) {};
  std::function<void()> pick = [] {}; // what hides the hero, and what the pointer is on

  enum CameraView { LoginView, SelectView };
  std::function<void(CameraView view)> setCameraView = [](CameraView) {}; // GameMainCamera
};

} // namespace orvane
