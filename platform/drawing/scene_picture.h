// All that one picture of the world shows, or one of figures in a window: gathered from the scene, then drawn by a
// ScenePainter that knows nothing of it.
#pragma once
#include "platform/drawing/camera.h"
#include "platform/drawing/renderer.h"

#include <memory>
#include <vector>

namespace orvane {

// Where a picture is seen from.
struct Eye {
  Vector3 position;
  Viewer axes;
  float fieldOfView = 0; // degrees, upright; 0 for a picture without perspective
  float unitsHigh = 0;   // that fit into a picture without perspective
  float near = 1, far = 90;
  float bend = 0; // how quickly the ground falls away
  float mistStart = 0, mistEnd = 0;
};

struct Lamplight;

struct ScenePicture {
  struct Piece {
    std::shared_ptr<const Mesh> mesh;
    Matrix place;
    int32_t firstBone = -1; // in `poses`; none for what does not bend
    uint32_t object = 0;    // which one it is: outlines part different ones
    Color pigment;          // its own colours are multiplied with it
    Renderer::Touch touch;
    float seenThrough = 0;     // 0 is solid, 1 invisible
    bool marked = false;       // its outline has the colour of its touch; one colour at a time
    bool throughWalls = false; // its shape is seen where something hides it
    bool shadow = false;       // lays a soft one on the ground below it
  };

  Eye eye;
  bool world = true;    // with mist, mountains and paper behind it; else only the figures themselves
  bool closeUp = false; // of somebody who fills a window
  Vector3 toSun;
  std::shared_ptr<const Lamplight> lamplight; // null under the sky
  bool night = false;                         // moonlight and lanterns
  std::vector<Piece> pieces;
  std::vector<Matrix> poses;
  std::vector<InkCorner> ink;
};

bool WorldIsEmpty(); // nothing in it can be drawn
ScenePicture GatherWorld(const Camera& camera);
// What hangs below an object of a window, around `middle`; so many of the window's units fit into the picture's height.
ScenePicture GatherFigures(const SceneObject& root, Vector3 middle, float unitsHigh);

// Tells everybody whose renderer is in view, whether or not a picture is made of it.
void TellSeenWatchers();

} // namespace orvane
