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

  void SetCallbackTime(CallbackTime callback) { Plug(&WeatherInstance::SetTime, std::move(callback)); }
  void SetCallbackRain(CallbackLevel callback) { Plug(&WeatherInstance::SetRain, std::move(callback)); }
  void SetCallbackWind(CallbackLevel callback) { Plug(&WeatherInstance::SetWind, std::move(callback)); }
  void SetCallbacLighting(std::function<void(float)> callback) {
    Plug(&WeatherInstance::SetLighting, std::move(callback));
  }
  void SetCallbacGetTime(std::function<float()> callback) { Plug(&WeatherInstance::GetTime, std::move(callback)); }
  void SetCallbackGetRainLevel(CallbackRange callback) { Plug(&WeatherInstance::GetRainLevel, std::move(callback)); }
  void SetCallbackPauseSun(CallbackPause callback) { Plug(&WeatherInstance::PauseSun, std::move(callback)); }
  void SetCallbackPauseWeather(CallbackPause callback) { Plug(&WeatherInstance::PauseWeather, std::move(callback)); }

  CallbackTime SetTime = [](bool, float, bool, float, float) {};
  CallbackLevel SetRain = [](float, float) {}, SetWind = [](float, float) {};
  std::function<void(float lighting)> SetLighting = [](float) {};
  std::function<float()> GetTime = [] { return 12.f; }; // noon
  CallbackRange GetRainLevel = [](float&, float&) {};
  CallbackPause PauseSun = [](bool) {}, PauseWeather = [](bool) {};

private:
  // Whoever leaves plugs in none.
  template <class T> void Plug(T WeatherInstance::*place, T callback) {
    this->*place = callback ? std::move(callback) : WeatherInstance().*place;
  }
};

} // namespace orvane
