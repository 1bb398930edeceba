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
#include "game/world/camera/follow_camera.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class CBiology;
struct SceneData;

// Distances are units of the world, angles degrees. At 270 the camera stands south of what it looks at.
class GameMainCamera : public FollowCamera {
public:
  enum MapKind { OrdinaryMap, FightMap, ExploreMap }; // the last is seen from one distance only

  static GameMainCamera* getSingleton(); // null before there is one

  // --- Whom it follows, on which map ---
  void Follow(CBiology* creature);
  void TakeMap(MapKind kind);
  void TakeScene(const SceneData& scene);
  void CompetionView();
  void FightView();
  void SetEditorReferenceTransform(); // takes the scene's "tree root node" to look at where nobody is followed
  void SetPlayer(SceneObject& object) { player = &object; } // or this one

  // --- The view ---
  // An orthographic view is painted with a vanishing point, too, but the player can come nearer: at a size of 10 it
  // shows as much as the map's row says, at 20 twice as much.
  bool Orthographic() const { return m_orthographic; }
  float OrthographicSize() const { return m_orthographicSize; }
  void SetOrthographicSize(float size) { m_orthographicSize = size; }
  float m_SelectFileOfView = 30, m_LoginFileOfView = 60;

  // --- Shakes ---
  void ShakeAt(Vector3 place, float seconds); // of a blow there
  void Shake(float seconds, float distanceFactor) { m_shake = seconds, m_shakeDis = distanceFactor; }
  // The push of an attack: the camera slides along the hero's facing, and back.
  void FreezePlayerPos(bool bFreeze, float fSpeed, float fDistance);
  void OnShakePoint(std::string_view strActionName); // the same, from an event of the hero's motion

  // Along the children of the scene object with that name. Back again, it returns to the way it moved before.
  void StartPathMove(const std::string& strPathName, Vector3 vlookTarget, std::function<void()> callback, bool bReverse,
                     float fTime, Ease easyType);

  // How a locked view stands, and how far away.
  void SaveInitSet() { m_savedLock = m_lock, m_savedDistance = m_distance; }
  void ResetCameraSet() { m_lock = m_savedLock, m_distance = m_savedDistance; }

protected:
  void OnCreated() override;
  void OnLateFrame() override;
  Vector3 GetPlayerPosition() const override; // with the push of a blow

private:
  Vector3 PlayerPos() const;
  void Stand(float yaw);
  void StepPath();

  Ref<CBiology> m_followed; // or else the reference object
  bool m_orthographic = false;
  float m_orthographicSize = 10;

  View m_lock{45, 45, 0.8f}, m_savedLock; // the yaw is in degrees, too
  float m_savedDistance = 0;
  Range m_locked{12, 4};

  float m_shake = 0, m_shakeDis = 1;
  Vector3 m_vShakePos;
  Glide<Vector3> m_push;

  std::vector<Vector3> m_path;
  Glide<float> m_pathMove;
  bool m_pathBack = false;
  Vector3 m_vLookTarget;
  std::function<void()> m_OniTweenCompleted;
};

} // namespace orvane
