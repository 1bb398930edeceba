// Keys with handlers, alone or together with the left Control, Alt or Shift key.
#pragma once
#include "engine/core/singleton.h"
#include "platform/input.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

enum eInputKeyState { eKS_None = 0, eKS_Hold = 1, eKS_Down = 2, eKS_Up = 3 };

class HotKey {
public:
  using OnKey = std::function<void(const HotKey& key, const FrameTime& time)>;

  HotKey(bool bCtrl, bool bAlt, bool bShift, Key k1, eInputKeyState eIS)
      : m_bCtrl(bCtrl), m_bAlt(bAlt), m_bShift(bShift), m_Key1(k1), m_eIS(eIS) {}

  bool checkCombine() const; // the keys that belong to it are held
  bool IsHotKeyDown() const { return Input::GetInstance().Pressed(m_Key1) && checkCombine(); }
  bool IsHotKeyUp() const { return Input::GetInstance().Released(m_Key1) && checkCombine(); }
  bool IsHotKeyHold() const { return Input::GetInstance().Held(m_Key1) && checkCombine(); }

  std::string m_strName;
  bool m_bCtrl, m_bAlt, m_bShift;
  Key m_Key1;
  eInputKeyState m_eIS; // when it fires
  OnKey m_EventInvoker;

private:
  friend class HotKeyManager;
  bool m_armed = false; // some key was held since it was registered, so a release counts
};

class HotKeyManager : public Singleton {
public:
  static HotKeyManager& GetInstance();

  HotKey& AutoRegHotKey(bool bCtrl, bool bAlt, bool bShift, Key kCode, eInputKeyState eKeyState,
                        HotKey::OnKey FuncProcess, std::string_view strName);
  void PassKeyMessage(bool bPass) { m_bPass = bPass; } // suspends all of them
  bool IsPass() const { return m_bPass; }
  void SetLastHitUI(bool bLastHitUI) { m_bLastHitUI = bLastHitUI; }
  bool IsLastHitUI() const { return m_bLastHitUI; }
  void SingletonBeforeUpdate(const FrameTime& time) override;
  void Destroy() { m_mapFunHk.clear(); }

private:
  std::vector<std::shared_ptr<HotKey>> m_mapFunHk; // in the order of registration
  bool m_bPass = false, m_bLastHitUI = false;
};

} // namespace orvane
