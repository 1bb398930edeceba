// Where the world is seen from. In each frame, after all else has moved, it stands around the creature that it follows.
//
// The way onto a map, for whoever changes it:
//
//   if (GameMainCamera* camera = GameMainCamera::getSingleton()) {
//     camera->TakeMap(GameMainCamera::FightMap); // what kind of map it is
//     camera->TakeScene(sceneData);              // distance and angles of its row
//     camera->Follow(hero);                      // any time; it lets go by itself when the creature ends
//   }
#pragma once
#include "game/world/camera/glide.h"
#include "platform/component.h"
#include "platform/drawing/camera.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class CBiology;
class SceneObject;
struct SceneData;

// Distances are units of the world, angles degrees. At 270 the camera stands south of what it looks at.
class GameMainCamera : public Component {
public:
  enum RoamMode : int32_t {
    NormalReal, // as the map says; what players see
    Normal,
    HalfRoam, // turns around the reference object
    FullRoam, // flies by keys, or to a place
    PathMove, // along a path, with the eye on one point
  };
  enum MapKind { OrdinaryMap, FightMap, ExploreMap }; // the last is seen from one distance only

  static GameMainCamera* getSingleton(); // null before there is one

  // --- Whom it follows, on which map ---
  void Follow(CBiology* creature);
  void TakeMap(MapKind kind);
  void TakeScene(const SceneData& scene);
  void CompetionView();
  void FightView();
  void UpdateScrollWheelView();       // glides to the far end of the free distances
  void SetEditorReferenceTransform(); // takes the scene's "tree root node" to look at where nobody is followed
  void SetPlayer(SceneObject& object) { player = &object; } // or this one
  Vector3 GetPlayerPosition() const;                        // of what it follows, with the push of a blow

  // --- The view ---
  // An orthographic view is painted with a vanishing point, too, but the player can come nearer: at a size of 10 it
  // shows as much as the map's row says, at 20 twice as much.
  bool Orthographic() const { return m_orthographic; }
  float OrthographicSize() const { return m_orthographicSize; }
  void SetOrthographicSize(float size) { m_orthographicSize = size; }
  void SetView(float value) const { refCamera->SetFieldOfView(value); }
  float m_SelectFileOfView = 30, m_LoginFileOfView = 60;
  float viewMin = 40, viewMax = 60; // fields of view at the two ends of the free distances

  // --- Shakes ---
  void Shake(float seconds, float distanceFactor) { m_shake = seconds, m_shakeDis = distanceFactor; }
  // The push of an attack: the camera slides along the hero's facing, and back.
  void FreezePlayerPos(bool bFreeze, float fSpeed, float fDistance);
  void OnShakePoint(std::string_view strActionName); // the same, from an event of the hero's motion

  // --- Its ways to move ---
  RoamMode ThisRoamMode() const { return m_mode; }
  void SetRoamMode(RoamMode mode);
  void LockView(bool bLocked);
  bool IsLockView() const { return m_isLockView; }
  void MoveTo(Vector3 vDestPos, Quaternion q, float moveSpeed);
  // Along the children of the scene object with that name. Back again, it returns to the way it moved before.
  void StartPathMove(const std::string& strPathName, Vector3 vlookTarget, std::function<void()> callback, bool bReverse,
                     float fTime, Ease easyType);

  struct Lock { // of NormalReal
    float _ViewAngleYLock = 45, _ViewAngleXLock = 45;
    float _CurDistance = 12;
    float roleCentreOffsetYLock = 0.8f; // how far above the feet it looks
  };
  Lock m_lock;
  void SaveInitSet() { m_savedLock = m_lock; }
  void ResetCameraSet() { m_lock = m_savedLock; }

protected:
  void OnCreated() override;
  void OnLateFrame() override;

private:
  struct Range {
    float min, max;
  };

  bool HasTarget() const;
  Vector3 PlayerPos() const;
  void ReadRoamKeys();
  void ReadWheel(Range range);
  void RollTo(float distance);
  void ShowDistance(float distance);
  void StepGlides();
  void StandAround(float yaw);
  void StepHalfRoam();
  void StepFullRoam();
  void StepPath();

  Ref<Camera> refCamera;
  Ref<CBiology> m_followed;
  Ref<SceneObject> player; // looked at while nobody is followed
  RoamMode m_mode = NormalReal, SavedRoamMode = NormalReal;
  bool m_isLockView = true, m_orthographic = false;
  float m_orthographicSize = 10;

  Lock m_savedLock;
  Range m_free{4, 12}, m_locked{12, 4};
  float m_targetDistance = 12;
  float ViewAngle = 43, m_angleY = 15.40001f, roleCentreOffsetY = 0.8f; // in use; the second in radians but when locked
  float tempFar = 45;                                                   // as it was before the view was unlocked

  float m_shake = 0, m_shakeDis = 1;
  Vector3 m_vShakePos;
  Glide<float> m_roll, m_pathMove;
  Glide<Vector3> m_push;

  float Full_MoveRate = 10; // units a second
  bool vAutoMove = false;
  Vector3 v_Dest;
  Quaternion q_forward;

  std::vector<Vector3> m_path;
  bool m_pathBack = false;
  Vector3 m_vLookTarget;
  std::function<void()> m_OniTweenCompleted;
};

} // namespace orvane
