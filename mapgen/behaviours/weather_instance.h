// Where a system of day and weather can plug in: who asks for rain needs not know it, and without one nothing happens.
#pragma once
#include "platform/single_instance.h"

#include <functional>

namespace orvane {

class WeatherInstance {
public:
  static WeatherInstance& GetInstance() { return SingleInstance<WeatherInstance>(); }

  using CallbackTime =
      std::function<void(bool bSetTime, float time, bool useLerpTime, float lerpToTime, float fTimeLerpTime)>;
  using CallbackLevel = std::function<void(float lerpToLevel, float fTimeLerpTime)>;
  using CallbackRange = std::function<void(float& fMin, float& fMax)>;
  using CallbackPause = std::function<void(bool bPause)>;

  void SetCallbackTime(CallbackTime callback) { SetTime = std::move(callback); }
  void SetCallbackRain(CallbackLevel callback) { SetRain = std::move(callback); }
  void SetCallbackWind(CallbackLevel callback) { SetWind = std::move(callback); }
  void SetCallbacLighting(std::function<void(float)> callback) { SetLighting = std::move(callback); }
  void SetCallbacGetTime(std::function<float()> callback) { GetTime = std::move(callback); }
  void SetCallbackGetRainLevel(CallbackRange callback) { GetRainLevel = std::move(callback); }
  void SetCallbackPauseSun(CallbackPause callback) { PauseSun = std::move(callback); }
  void SetCallbackPauseWeather(CallbackPause callback) { PauseWeather = std::move(callback); }

  CallbackTime SetTime = [](bool, float, bool, float, float) {};
  CallbackLevel SetRain = [](float, float) {}, SetWind = [](float, float) {};
  std::function<void(float lighting)> SetLighting = [](float) {};
  std::function<float()> GetTime = [] { return 12.f; }; // noon
  CallbackRange GetRainLevel = [](float&, float&) {};
  CallbackPause PauseSun = [](bool) {}, PauseWeather = [](bool) {};
};

} // namespace orvane
