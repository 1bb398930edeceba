// Sits on an entity's object and hands on what happens to it: the events of its motions, colliders that enter and
// leave, and that it is about to be drawn.
#pragma once
#include "engine/world/biology_object_helper.h"

#include <functional>

namespace orvane {

// What the entity hears from its object.
class EntityEvents : public Referable {
public:
  virtual void WillDraw() {}
  virtual void OnEnter(Collider& /*other*/) {} // another collider came into the object's trigger
  virtual void OnExit(Collider& /*other*/) {}
};

class GameObjectHelper : public Component {
public:
  static constexpr std::string_view m_FxStartPointName = "FXStart";
  static constexpr std::string_view m_HitPointName = "HitPoint";
  static constexpr std::string_view m_InterruptPointName = "Interrupt";
  static constexpr std::string_view m_ExitAnimmPointName = "SearchPoint";
  static constexpr std::string_view m_FreezeAnimmPointName = "FreezeAnim";
  static constexpr std::string_view m_ShakeCameraStartPointName = "ShakePointStart";
  static constexpr std::string_view m_ShakeCameraEndPointName = "ShakePointEnd";

  // The time of the event, the clock (for shakes: the length of the last frame), and the event with its arguments.
  using AnimPoint = std::function<void(float eventTime, float time, const std::string& name)>;
  using HitPoint = std::function<void(float eventTime, float time, const std::string& name, bool interrupt)>;
  void SetCallBackOnHitPoint(HitPoint call) { m_calls.hit = std::move(call); }
  void SetCallBackOnFreezePoint(AnimPoint call) { m_calls.freeze = std::move(call); }
  void SetCallBackOnSearchAnimPoint(AnimPoint call) { m_calls.search = std::move(call); }
  void SetCallBackOnShakeCameraAnimPoint(AnimPoint call) { m_calls.shake = std::move(call); }
  void SetCallBackOnGeneralAnimPoint(AnimPoint call) { m_calls.general = std::move(call); }
  void SetCallBackFootOnGround(std::function<void()> call) { m_calls.foot = std::move(call); }

  void SetActionRecord(float time, const std::string& name, bool interrupt);
  const ActionRecord& GetActionRecord() const { return m_ActionRecord; }
  bool NeedProcessNewRecord() const { return !m_ActionRecord.IsSame(m_LastProcesedActionRecord); }
  void SetLastProcessedActionRecord(float time, std::string name) {
    m_LastProcesedActionRecord = {time, std::move(name)};
  }
  void SetComboPointStart(bool start);
  bool IsComboPointStarted() const { return m_ActionRecord.m_bCombPointStart; }

  int32_t story_effectid() const { return m_nStory_EffectID; } // 0 for none
  void story_clear() { m_nStory_EffectID = 0; }

  void SetHelpObject(EntityEvents* entity) { m_HelpObject = entity; }
  EntityEvents* GetHelpObject() const { return m_HelpObject.Get(); }
  void AsyncCall(Routine routine) { StartRoutine(std::move(routine)); }

protected:
  void OnMessage(const Message& message) override;

private:
  struct Calls {
    HitPoint hit;
    AnimPoint freeze, search, shake, general;
    std::function<void()> foot;
  };
  Unshared<Calls> m_calls;
  Ref<EntityEvents> m_HelpObject;
  ActionRecord m_ActionRecord, m_LastProcesedActionRecord;
  int32_t m_nStory_EffectID = 0;
};

} // namespace orvane
