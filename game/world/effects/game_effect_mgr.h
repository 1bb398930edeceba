// All effects of the world, by their handles: those on creatures, those that stand somewhere, and bullets. Each ends
// when its row of the effect table says so, or when somebody deletes it; it is gone at the end of that frame.
#pragma once
#include "engine/core/ordered_map.h"
#include "engine/core/singleton.h"
#include "platform/math.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace orvane {

class CVisibleBiology;
class EffectObject;

class GameEffectMgr : public Singleton {
public:
  using OnEffectDestory = std::function<void(uint32_t handle)>;

  GameEffectMgr();
  ~GameEffectMgr() override;
  static GameEffectMgr& GetInstance();
  void UnInitModule() { DeleteAllEffect(false); }

  // Each answers the handle of the new effect, or 0. A duration above 0 takes the place of the row's own.
  uint32_t CreateEffect(uint32_t templateId, float duration);
  uint32_t CreateEffect(uint32_t templateId, Vector3 position, Quaternion rotation, float duration);
  uint32_t CreateEffect(uint32_t templateId, Vector3 position, Quaternion rotation, Vector3 scale, float duration);
  uint32_t CreateBindEffect(uint32_t templateId, CVisibleBiology& creature, float duration, float scaleX, float scaleY);
  uint32_t CreateBindEffect(uint32_t templateId, uint64_t creature, float duration, float scaleX, float scaleY);
  uint32_t CreatePhotoBindEffect(uint32_t templateId, CVisibleBiology& creature, float duration, float scale);

  // One that was made elsewhere, unless its handle is known already.
  void AddEffect(uint32_t handle, std::unique_ptr<EffectObject> effect);
  EffectObject* GetEffect(uint32_t handle) const; // null when there is none
  void DeleteEffect(uint32_t handle);
  void DeleteAllEffect(bool delayed); // at the end of the frame, or at once
  std::string PrintEffects() const;   // "name:count,name:count"

  std::map<uint32_t, OnEffectDestory> m_EffectDestoryEvent; // who hears that an effect is gone

  void SingletonUpdate(const FrameTime& time) override;
  void SingletonAfterUpdate(const FrameTime& time) override;

private:
  template <class T> T* Make(uint32_t templateId, float duration, const std::function<void(T&)>& prepare);
  void Remove(uint32_t handle);

  OrderedMap<uint32_t, std::unique_ptr<EffectObject>> m_mapEffect;
  std::vector<uint32_t> m_listDelay; // they go at the end of the frame
};

} // namespace orvane
