// A layer of fog over a map that somebody made: a plane that hides what nobody has seen, and a camera that looks
// straight down on it. Scenes put these on its objects. Generated maps have their own, see MapLight.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

#include <string>
#include <vector>

namespace orvane {

class SceneObject;

// How far the ground of the present scene reaches, for the small map. Without such a layer nobody says.
struct CAdjustSceneInfo {
  Vector3 m_vecSceneSize, m_vecSceneMin;
  static CAdjustSceneInfo& Current();
  Rect Area() const { return {m_vecSceneMin.x, m_vecSceneMin.z, m_vecSceneSize.x, m_vecSceneSize.z}; }
};

// What the camera of the layer sees, and whether it forgets the last picture.
struct FogOfWarCamera : Component {
  float orthographicSize = 5;
  bool clearsColor = true;
};

// Fits camera and plane to the ground. Template fields: m_SceneModel (a model, or an object with several below it),
// m_Camera, m_MaskPlane, m_vecOffset (of the plane), TerrainObj (ground with a collider, which alone counts then).
class AdjusFogOfWar : public Component {
public:
  void Adjust();

  std::vector<Ref<SceneObject>> m_SceneModel;
  Ref<SceneObject> m_Camera, m_MaskPlane, TerrainObj;
  Vector3 m_vecOffset;

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnEnabled() override { Adjust(); }
  void OnStarted() override { Adjust(); }
  void OnDestroyed() override { CAdjustSceneInfo::Current() = {}; }

private:
  void FitToTerrain();
  void FitToModel(const SceneObject& model);
  void FitToModels();
};

// Tells the plane's material where a player stands. Template fields: FogOfWarPlane, Number.
class FogOfWarPlayer : public Component {
public:
  Ref<SceneObject> FogOfWarPlane;
  int32_t Number = 1;

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnCreated() override { SetSteps(FrameStep); }
  void OnFrame() override;
};

// From its second picture on, the camera keeps what it has drawn. Template field: NoClearAfterStart (it does not).
class AutoClearRT : public Component {
public:
  bool NoClearAfterStart = false;

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnStarted() override;
  void OnLateFrame() override;
};

// The picture of the small map that belongs to a scene. Template fields: its members.
class UIMiniMapHolder : public Component {
public:
  int32_t mapId = -1;
  std::string minimap; // an atlas
  float uOffset = 0, vOffset = 0, fAngle = 0;

protected:
  void ReadFields(const TemplateFields& fields) override;
};

} // namespace orvane
