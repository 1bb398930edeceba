// A creature with models: its body, and what goes with it. While it rides or has taken another shape, those stand in
// for the body; which one answers what is told once, in visible_biology.cpp.
#pragma once
#include "engine/world/component_entity.h"
#include "engine/world/entity_manager.h"
#include "game/world/creature/biology.h"
#include "game/world/hud/biology_hud.h"

#include <array>

namespace orvane {

class BindEffectObject;
struct CurvePoint;

class CVisibleBiology : public CBiology {
public:
  enum Model {
    Body,
    Placeholder, // until the body has come
    TargetMark,
    Copy, // for portraits
    Ride,
    OtherBody, // that it has taken on
    Companion,
    QuestMark,
    FootShadow,
    DirectionMark,
    ModelCount
  };

  using CBiology::CBiology;
  CVisibleBiology* Figure() override { return this; }
  void Destroy() override;
  void Update(float fTime, float fElsp) override;

  // Reads what it is and asks for its body. False when the tables do not know it.
  virtual bool InitConfigureAndChangeModel() = 0;
  void ReInitConfigure(); // a new body where it stands
  bool IsInited() const override;
  bool IsBiologyNotified() const override;
  void SetActive(bool bActive) override;
  void SetHide(bool bNeedHide, bool bNative) override;

  DynamicEntity* ModelOf(Model model) const { return m_models[model].Get<DynamicEntity>(); }
  Entity* GetEntity() const { return ModelOf(IsHeroPhoto() ? Copy : Body); }

  // --- Place: of the mount, the other body or the body ---
  Vector3 GetPos() const override;
  Vector3 GetScale() const;
  float GetEularAngle() const; // yaw in degrees
  void SetPos(float x, float z, float fHeight) override;
  void SetPosWithFloorHeight(float x, float z) override;
  void SetScale(float scale);
  Quaternion GetRotate() const override;
  void SetRot(Quaternion rotation) override;
  void SetDirection(Vector3 eularAngle, float fRotateAngel = 0, float fVerifyHeight = 0);
  Vector3 GetBindPos(std::string_view bone) const;

  // --- What its states ask of it ---
  NavAgent* GetNav() const override;
  Animator* GetAnimator() const override;
  GameObjectHelper* GetObjectHelper() const override;
  BiologyObjectHelper* GetBlackboard() const;
  bool SyncAction(const Action& uAction) override;
  bool IsPlaying(std::string_view strName) const override;
  float GetAnimationClipLength(std::string_view strAction) const override;
  bool HasAnimation(std::string_view name) const;
  void SetBodyLayer(int32_t layer);
  void ChangeSize(const std::vector<CurvePoint>& curve, float fTime); // from now on along the curve, which must stay

  // --- Its look ---
  // One replacement at a time, on all its bodies; switching off another than the present one does nothing.
  void SetMaterialEnable(ShaderType type, bool bEnable, Color color = {0, 0, 0, 1}, float alpha = 1);
  void RestoreMaterial();
  void SetDeathFade(bool on);
  void ShowTargetMark(std::string_view effect); // below its feet; none for no effect
  void ShowQuestMark(std::string_view effect);  // over its head

  // --- Effects on its bones, which end with it; one that comes before the body waits for it ---
  void BindEffect(BindEffectObject& effect) { AddEffect(effect, Body); }
  void PhotoBindEffect(BindEffectObject& effect) { AddEffect(effect, Copy); }

  // --- Its copy, which windows show: one for all of them, made when the first one asks ---
  DynamicEntity* GetPhotoObject(); // null for one that has none
  void ShowPhotoObject();          // it stands; to be called until it does
  void DestoryPhotoObject();

  // --- What stands over its head; the local hero shows none ---
  BiologyHUD* GetCreatureTitleModule() const { return m_NameModule.Get(); } // null for none
  void ShowName(bool bShow);
  void HideLabel();          // until it is placed again
  void ShowLive(bool bShow); // its bar
  void UpdateHp();
  void UpdatePlayerUIInfo();               // each frame
  virtual float GetHeadNameHeight() const; // over its feet

protected:
  // The body is a figure of one resource.
  bool CreateBody(eEntityType type, uint32_t resource, float scale = 1);
  // Makes it once, and the name; later it only comes back. False, and a line in the log, without such a model.
  bool ShowBody(const std::string& kind, eEntityType type, int32_t resource, float scale = 1);
  virtual void OnEntityLoaded() {}                  // its body has come
  virtual float GetNameOffset() const { return 0; } // of its name over its head, in units of the screen; 0 for no label
  virtual uint32_t GetPhotoResource() const { return 0; } // of the copy's model; 0 for none
  virtual void OnCopyLoaded() {}
  virtual void PhotoSync() {}                                                  // it has come to a stand
  void ChangeCreatureName() const;                                             // it has another one
  void CreateFootShadow(uint32_t resource) { LayBelow(FootShadow, resource); } // 0 for none
  void BindEffects(Model model); // to be called when a portrait's copy has come

  std::array<OwnedEntity, ModelCount> m_models;
  OwnedHUD m_NameModule;

private:
  struct BoundEffect {
    Ref<BindEffectObject> effect;
    Model model = Body;
  };
  void TakeBody(Entity& entity);
  void LayBelow(Model model, uint32_t resource); // an effect, at its feet
  void BindToFeet(Model model);
  void AddEffect(BindEffectObject& effect, Model model);
  void MeasureBody(const SceneObject& body);
  void FollowSizeCurve(float fTime);
  void InitNameModule();

  std::vector<BoundEffect> m_bindEffects;
  ShaderType m_replaceSt = ST_MAX;
  const std::vector<CurvePoint>* m_Curve = nullptr; // of its size, while that changes
  float m_fCurveScaleStartTime = 0;
  Vector3 m_ownScale;
  bool m_copyEntActionSync = false; // the copy stands
};

} // namespace orvane
