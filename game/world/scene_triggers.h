// What the objects of a scene do as the hero comes and goes: markers that lead a beginner, gates that wait for a quest,
// zones that the server wants to hear of, and bridges. The scenes' templates name them; they need a trigger collider.
#pragma once
#include "platform/component.h"

#include <string>

namespace orvane {

void RegisterSceneTriggers(); // once at the start, with what else scenes can carry

// Hears when the hero's own model comes into its volume, and when it leaves it.
class HeroTrigger : public Component {
protected:
  virtual void OnHeroEnter() = 0;
  virtual void OnHeroLeave() = 0;
  void OnMessage(const Message& message) override;
};

// How far the hero has come along a row of markers.
class GuideColliderList : public Component {
public:
  int32_t CurIndex() const { return m_nIndex; }
  void SetCurIndex(int32_t nIndex);

private:
  int32_t m_nIndex = -2;
};

// Its effect ends as the hero arrives, and it is gone once he has left. Template fields: effect, chain, index.
class GuideColliderCtrl : public HeroTrigger {
protected:
  void OnHeroEnter() override;
  void OnHeroLeave() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  Ref<SceneObject> m_pEffCtrl;
  Ref<GuideColliderList> guideParentObj;
  int32_t m_nIndex = -1;
};

// Its barrier stands until a row of the table MapCollider lets the hero pass. Template fields: barrier, row.
class TriggerController : public HeroTrigger {
protected:
  void OnHeroEnter() override;
  void OnHeroLeave() override;
  void OnCreated() override { SetSteps(FrameStep); }
  void OnFrame() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  Ref<SceneObject> Appliiance;
  int32_t m_nMapColliderID = 0;
  bool IsIn = false, m_bShowTips = false, m_bCanPass = false;
};

// Template fields: enter and leave, the numbers that the server hears.
class ZoneColliderCtrl : public HeroTrigger {
protected:
  void OnHeroEnter() override;
  void OnHeroLeave() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  int32_t m_nEnterZoneID = 0, m_nLeaveZoneID = 0;
};

// Lies over the water or stands upright. Its scene calls it by name.
class BridgeController : public Component {
public:
  void IsOn();
  void IsOff();

protected:
  void OnMessage(const Message& message) override;
};

// Calls an operation of another object by name. Template fields: target, enter and leave.
class TriggerCall : public HeroTrigger {
protected:
  void OnHeroEnter() override { Call(m_enter); }
  void OnHeroLeave() override { Call(m_leave); }
  void ReadFields(const TemplateFields& fields) override;

private:
  void Call(const std::string& operation);

  Ref<SceneObject> m_target;
  std::string m_enter, m_leave;
};

} // namespace orvane
