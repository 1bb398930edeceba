// Which hot keys fire in a frame.
#include "game/ui/hot_key_manager.h"

#include "platform/single_instance.h"

namespace orvane {

HotKeyManager& HotKeyManager::GetInstance() { return SingleInstance<HotKeyManager>(); }

bool HotKey::checkCombine() const {
  const Input& input = Input::GetInstance();
  return (!m_bCtrl || input.Held(Key::LeftControl)) && (!m_bAlt || input.Held(Key::LeftAlt)) &&
         (!m_bShift || input.Held(Key::LeftShift));
}

HotKey& HotKeyManager::AutoRegHotKey(bool bCtrl, bool bAlt, bool bShift, Key kCode, eInputKeyState eKeyState,
                                     HotKey::OnKey FuncProcess, std::string_view strName) {
  auto key = std::make_shared<HotKey>(bCtrl, bAlt, bShift, kCode, eKeyState);
  key->m_EventInvoker = std::move(FuncProcess);
  key->m_strName = strName;
  m_mapFunHk.push_back(key);
  return *key;
}

void HotKeyManager::SingletonBeforeUpdate(const FrameTime& time) {
  if (m_bPass) return;
  const bool anyHeld = Input::GetInstance().AnyHeld();
  const auto keys = m_mapFunHk; // a handler may register others, or end them all
  for (const auto& key : keys) {
    key->m_armed |= anyHeld;
    const bool fires = key->m_eIS == eKS_Down ? key->IsHotKeyDown() : key->m_eIS == eKS_Hold && key->IsHotKeyHold();
    if (fires && key->m_EventInvoker) key->m_EventInvoker(*key, time);
  }
  // Releases come after all presses: the hero turns to the new key before the old one lets go.
  for (const auto& key : keys) {
    if (key->m_eIS != eKS_Up || !key->m_armed || !key->IsHotKeyUp()) continue;
    key->m_armed = false;
    if (key->m_EventInvoker) key->m_EventInvoker(*key, time);
  }
}

} // namespace orvane
