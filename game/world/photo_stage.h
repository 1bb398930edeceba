// Stages on which windows show creatures: who stands at which place of each, and how the places are turned.
//
//   PhotoStage& arena = PhotoStageManager::GetInstance().CreatePhotoStage(eRTBG_Arena_Role1);
//   arena.AddObjectToStage(hero.GetUid(), 0, frame);
#pragma once
#include "engine/core/singleton.h"
#include "platform/math.h"
#include "platform/ref.h"

#include <cstdint>
#include <map>

namespace orvane {

class SceneObject;

enum PhotoStageIndex : int32_t {
  eRTBG_Role,
  eRTBG_Pet,
  eRTBG_Ride,
  eRTBG_RoleTop,
  eRTBG_PetTop,
  eRTBG_RideTop,
  eRTBG_Wing,
  eRTBG_Arena_Role1,
  eRTBG_Arena_Role2,
  eRTBG_Arena_Role3,
  eRTBG_Arena_Role4,
  eRTBG_Arena_ReadyRole1,
  eRTBG_Arena_ReadyRole2,
  eRTBG_RoleProperty,
  eRTGB_KnifeBoss,
  eRTGB_Pet_Battle1,
  eRTGB_Pet_Battle2,
  eRTGB_Pet_Assist1,
  eRTGB_Pet_Assist2,
  eRTGB_Pet_Assist3
};

struct PhotoStageObject {
  int32_t m_nPos = 0;
  Ref<SceneObject> m_PhotoParent; // the picture hangs below it
};

class PhotoStage {
public:
  // Only somebody who is in the world; he keeps the place that he has.
  void AddObjectToStage(uint64_t uHandle, int32_t uPos, SceneObject* parent);
  void RemoveObjectFromStage(uint64_t uHandle); // his copy for pictures goes, too
  void RemoveAllObjectFromStage();
  const PhotoStageObject* Find(uint64_t uHandle) const; // null for one who is not on it

  void SetObjectAngle(int32_t uPos, float fAngle) { m_mapCurStageObjectRotate[uPos] = Quaternion::FromYaw(fAngle); }
  Quaternion RotationAt(int32_t uPos) const;

private:
  std::map<uint64_t, PhotoStageObject> m_dicStageObject;
  std::map<int32_t, Quaternion> m_mapCurStageObjectRotate;
};

class PhotoStageManager : public Singleton {
public:
  PhotoStageManager() : Singleton(true) {}
  static PhotoStageManager& GetInstance();

  PhotoStage& CreatePhotoStage(PhotoStageIndex uIndex) { return m_mapGP[uIndex]; } // or the one that is there
  PhotoStage* GetGamePhotoStage(PhotoStageIndex uIndex);                           // null for none
  void DeleteAllPhoto() { m_mapGP.clear(); }

  void SingletonBeforeUpdate(const FrameTime& time) override; // the lamp of pictures does not shine into the world

private:
  std::map<PhotoStageIndex, PhotoStage> m_mapGP;
};

} // namespace orvane
