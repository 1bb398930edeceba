// The windows by their ids. An error in one window never keeps the others from working.
#include "game/ui/all_ui_defines.h"

#include "game/ui/logic.h"
#include "game/ui/window_table.h"
#include "platform/scene.h"

#include <algorithm>

namespace orvane {

AllUIDefines::AllUIDefines() : m_dicLogics(kWindowTable.size() + 1) {
  RegisterAllLogics();
  CloseAllUI();
}

AllUIDefines::~AllUIDefines() = default;

void AllUIDefines::RegisterAllLogics() {
  for (const WindowEntry& entry : kWindowTable) {
    if (m_dicLogics[entry.id]) continue;
    m_dicLogics[entry.id] = entry.make(entry.id);
    Guarded(entry.rootName, [&] { m_dicLogics[entry.id]->InitLogic(entry.rootName); });
  }
}

eAllUIs AllUIDefines::GetType(std::string_view strName) {
  for (const WindowEntry& entry : kWindowTable)
    if (entry.rootName == strName) return entry.id;
  return eUI_None;
}

std::string_view AllUIDefines::GetName(eAllUIs eValue) {
  return eValue > eUI_None && eValue <= std::ssize(kWindowTable) ? kWindowTable[eValue - 1].rootName
                                                                 : std::string_view();
}

Logic* AllUIDefines::GetLogic(eAllUIs eType) const {
  return eType > eUI_None && eType <= std::ssize(kWindowTable) ? m_dicLogics[eType].get() : nullptr;
}

bool AllUIDefines::ChangeTo(eAllUIs eSrcType, eAllUIs eTargetType) {
  Logic* from = GetLogic(eSrcType);
  Logic* to = GetLogic(eTargetType);
  if (!from || !to) return false;
  from->SetVisible(false);
  to->SetVisible(true);
  return true;
}

void AllUIDefines::CloseAllUI(std::span<const eAllUIs> except) {
  for (const WindowEntry& entry : kWindowTable)
    if (std::ranges::find(except, entry.id) == except.end())
      Guarded(entry.rootName, [&] { m_dicLogics[entry.id]->SetVisible(false); });
}

void AllUIDefines::CloseWindowsOfMap() {
  for (const WindowEntry& entry : kWindowTable)
    if (entry.ofTheMap) Guarded(entry.rootName, [&] { m_dicLogics[entry.id]->SetVisible(false); });
}

void AllUIDefines::Update(const FrameTime& time) {
  for (const WindowEntry& entry : kWindowTable) Guarded(entry.rootName, [&] { m_dicLogics[entry.id]->UpdateUI(time); });
}

} // namespace orvane
