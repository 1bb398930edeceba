// What stands in a scene and does not move by itself. It takes its description once, when its model arrives.
#pragma once
#include "engine/world/entity.h"

namespace orvane {

class StaticEntity : public Entity {
public:
  using Entity::Entity;

  // Without a model these do nothing; the description is what the model will take.
  void SetActive(bool active) override;
  void SetPos(Vector3 position) override;
  void SetDirection(Vector3 euler, float upAngle = 0, float verifyHeight = 0) override;
  void SetRot(Quaternion rotation) override;
  void SetScale(float x, float y, float z) override;

  bool IsStaticEntity() const override { return true; }
  void ApplyMaterial(ShaderType kind) override;
  void RestoreMaterial() override;
  void Destroy() override;

protected:
  void LoadGameObjectByRes(Resource& resource) override;
  void UpdateEntityInfo() override;
};

} // namespace orvane
