// Plays an effect in a window, by the name of its resource, for as long as it is switched on.
//
//   host->strResName = "vfx_levelup";
//   host->SetLifeTime(2);                                   // 0: until it is switched off
//   host->SetPlayComplateCallFun([this] { ShowReward(); }); // once, when the life time is over
//   host->SetEnabled(true);
#pragma once
#include "platform/ui/effect_host.h"

#include <string>
#include <string_view>

namespace orvane {

class Resource;
struct ResInfo;

// Layout fields: strResName, and those of EffectHost.
class UIEffectCtrl : public EffectHost {
public:
  std::string strResName;

  void TurnOff() { SetEnabled(false); }
  void AddCenterRes(std::string_view strRes, float fShowTime); // an effect that runs already goes on
  void SetPlayComplateCallFun(std::function<void()> fun) { OnFinished().Set(std::move(fun)); }
  SceneObject* GetUIEffect() const { return Effect(); }
  bool IsPlaying() const { return Effect() != nullptr; }
  bool IsInDelayTime() const; // the first tenth of the life time is over
  bool IsClearResName() const { return m_bClearResName; }
  void SetClearResName(bool clear) { m_bClearResName = clear; }

protected:
  void OnEnabled() override;
  void OnLateFrame() override;
  void OnDisabled() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  void Load();
  void Take(Resource* resource);

  Unshared<std::shared_ptr<ResInfo>> m_held; // of the effect that plays
  uint32_t m_request = 0;                    // the last one; answers to earlier ones are let go
  double m_startTime = 0;
  bool m_waitsForTables = false;
  bool m_bClearResName = false; // it forgets the name together with the effect
};

} // namespace orvane
