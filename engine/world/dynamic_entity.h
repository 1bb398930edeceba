// What moves or plays motions. A place, a turn or a size that comes before the model or the scene waits for both.
#pragma once
#include "engine/world/animation_action.h"
#include "engine/world/entity.h"

namespace orvane {

class AnimatorControllerHelper;
class MotionPlayer;
class RigidBody;

class DynamicEntity : public Entity {
public:
  using Entity::Entity;

  // --- Place ---
  void SetPos(Vector3 position) override;
  void SetPos(float x, float z, float height);  // on the ground there, but not below the height
  void SetPosWithFloorHeight(float x, float z); // on the floor that it stands on now
  void SetDirection(Vector3 euler, float upAngle = 0, float verifyHeight = 0) override;
  void SetRot(Quaternion rotation) override;
  void SetScale(float x, float y, float z) override;
  void SetScale(float scale); // 1 leaves the size that the model was made with
  bool IsStaticEntity() const override { return false; }
  bool Update(float time, float dt) override;
  void Destroy() override;
  RigidBody* Simulation(bool on); // lets it fall, or holds it still

  // Hangs the model on a bone of another entity, which gives it back in its end.
  virtual void Bind(SceneObject* bone, Entity* parent);

  // --- Motions ---
  // An action is shared: the entity keeps it until its callback came.
  using Action = std::shared_ptr<AnimationAction>;
  virtual bool SyncAction(const Action& action);
  virtual void SyncCallbackAction(const Action& /*action*/) {}
  virtual void ResetAnimation();
  virtual bool HasAnimation(std::string_view /*name*/) const { return false; }
  virtual bool IsPlaying(std::string_view /*name*/) const { return false; }
  virtual bool AttachAnimation(const std::string& name); // a recorded motion, for a model that has none of its own
  size_t GetAnimationsCount() const;
  std::vector<std::string> GetAnimationNameList() const;
  float GetAnimationClipTime(const std::string& name) const;
  float GetNormalizedTime(std::string_view name) const; // of a motion that plays, 0 otherwise
  void SetNormalizedTime(std::string_view name, float share);
  bool IsPlayingSameAnimClip(); // as at the last call
  bool HasAnimator() const { return GetAnimator() != nullptr; }
  const AnimatorControllerHelper* GetAnimatorControllerHelper() const { return m_controller.get(); }

  // --- Look ---
  void ApplyMaterial(ShaderType kind) override;
  void RestoreMaterial() override;
  // In windows, models are shown larger or smaller. Their particles must be told.
  void SetPhotoScale(float scale) { m_fPhotoScale = scale; }
  float GetPhotoScale() const { return m_fPhotoScale; }
  virtual void SetPhotoEffectScale(float scale);

protected:
  void LoadGameObjectByRes(Resource& resource) override;
  void UpdateEntityInfo() override;

  // With an animator: into the state of the action. `jumps` says whether at once, or only to cut a transition short.
  bool SynAnimatorAction(const AnimationAction& action, bool jumps);
  bool CrossFade(const AnimationAction& action, float seconds); // to the whole body's motion, without an animator
  virtual bool SynAnimationAction(const Action& action);
  MotionPlayer* Player() const;

private:
  void UpdatePos();
  void UpdateRot();
  void UpdateScale();
  void UpdateStateParam();
  void StandOnFloor(float x, float z);

  std::shared_ptr<AnimatorControllerHelper> m_controller;
  std::string m_strCurPlayingAnimClipName;
  float m_fPhotoScale = 1;
  float m_upAngle = 0; // an extra turn about its own up axis
  bool m_posWaits = false, m_rotWaits = false, m_scaleWaits = false;
  bool m_waysWait = false; // it was placed before the scene had ways
};

void ScaleParticles(SceneObject& model, float scale); // of all below it, for a model in a window

} // namespace orvane
