// Owns every window from the moment the layout stands until the client ends.
#pragma once
#include "engine/core/singleton.h"
#include "game/ui/window_id.h"

#include <memory>
#include <span>
#include <string_view>
#include <vector>

namespace orvane {

class Logic;

class AllUIDefines {
public:
  AllUIDefines(); // makes all windows, hidden
  ~AllUIDefines();
  AllUIDefines(const AllUIDefines&) = delete;
  AllUIDefines& operator=(const AllUIDefines&) = delete;

  void RegisterAllLogics(); // those that do not exist yet

  static eAllUIs GetType(std::string_view strName); // by the name of the root object; eUI_None when there is none
  static std::string_view GetName(eAllUIs eValue);  // of the root object; empty for an unknown id
  Logic* GetLogic(eAllUIs eType) const;             // null for an unknown id

  bool ChangeTo(eAllUIs eSrcType, eAllUIs eTargetType); // hides one and shows the other, or does nothing
  void CloseAllUI(std::span<const eAllUIs> except = {});
  void CloseWindowsOfMap();
  void Update(const FrameTime& time);

private:
  std::vector<std::unique_ptr<Logic>> m_dicLogics; // by id
};

} // namespace orvane
