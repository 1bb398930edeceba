// Owns the windows: makes them once their layout stands, steps them each frame, and shows those that belong to the
// state of the game. Also keeps a few values from the server that windows read, and plays sounds by their id.
#pragma once
#include "engine/core/singleton.h"
#include "game/core/game_state.h"
#include "game/slots/interface_sounds.h"
#include "game/ui/all_ui_defines.h"
#include "platform/math.h"

#include <memory>
#include <string>
#include <string_view>

namespace orvane {

class SceneObject;

class GameLogicManager : public Singleton {
public:
  GameLogicManager();
  static GameLogicManager& GetInstance();

  void InitAllLogicsData(); // when the main layout stands
  bool IsInited() const { return m_pAllUIDefines != nullptr; }
  AllUIDefines* UILogic() { return m_pAllUIDefines.get(); }
  Logic* FindLogicModule(eAllUIs eLogic) const { return m_pAllUIDefines ? m_pAllUIDefines->GetLogic(eLogic) : nullptr; }
  void SingletonUpdate(const FrameTime& time) override;

  void SetUIVisable(eAllUIs eShowType, bool bVisable); // only when that changes something
  void SwitchGameStateUI(eGameState state);
  // The tutorial presses buttons for the player: "Click", "Press" or "Hover", with a small or a large first letter.
  void SimulationButtonEventFromGameObject(SceneObject* go, std::string_view strEventType, bool bEXB);

  void ParseMingGeConfig(std::string_view strData); // "name|0" or "name|1"
  bool Control_ShowMingGeForceClose = false;        // the server closed the fate stones
  std::string GroupNubmer = "100000000";            // of the official chat group
  int32_t VersionByServerContorl = 0;

  // Only in the editor on a desktop, where nobody has to prove an age.
  bool WindowsEditorIgnoreIDCheck() const;
  void SetWindowsEditorIgnoreIDCheck(bool ignore) { _bWindowsEditorIgnoreIDCheck = ignore; }

  // Each answers the handle of the sound, or kNoSound.
  static uint32_t AutoSound(eSound_Type eSoundID, bool bLoop = false);
  static uint32_t AutoSound(uint32_t uResID, int32_t eSG, float fValue, bool bLoop);
  static void ForceSound(uint32_t eSoundEntID, bool bCache); // ends it
  static bool IsSounding(uint32_t eSoundEntID);

private:
  void OpenCreation();

  std::unique_ptr<AllUIDefines> m_pAllUIDefines;
  bool _bWindowsEditorIgnoreIDCheck = false;
};

} // namespace orvane
