// The windows of each state of the game, and what the manager of windows does in a frame.
#include "game/ui/game_logic_manager.h"

#include "engine/config/globle_config.h"
#include "engine/config/globle_config_ip.h"
#include "engine/core/helper.h"
#include "engine/core/text.h"
#include "engine/world/sound_manager.h"
#include "game/core/game_data.h"
#include "game/core/game_main.h"
#include "game/core/logic_common.h"
#include "game/slots/login_slots.h"
#include "game/slots/quest_slots.h"
#include "game/slots/window_slots.h"
#include "game/slots/world_slots.h"
#include "game/ui/common/loading_map.h"
#include "game/ui/game_ui_manager.h"
#include "game/ui/logic.h"
#include "game/ui/ui_message_manager.h"
#include "game/ui/ui_update.h"
#include "game/ui/window_ids/account.h"
#include "game/ui/window_ids/boxes.h"
#include "game/ui/window_ids/everywhere.h"
#include "game/ui/window_ids/main_screens.h"
#include "net/messages/item_requests.h"
#include "net/messages/world.h"
#include "net/on_message.h"
#include "platform/single_instance.h"
#include "platform/ui/widget_events.h"

#include <typeinfo>

namespace orvane {

GameLogicManager::GameLogicManager() : Singleton(true) {
  WindowSlots& slots = WindowSlots::Get();
  slots.show = [](eGameState state) { GetInstance().SwitchGameStateUI(state); };
  slots.update = [] { UIUpdate::Instance().NeedUpdateUI(); };
  slots.showLoading = [](const std::string& text, float part) {
    auto* window = LoadingMapLogic::GetInstance();
    if (window) window->SetLoadingInfo(text, part, false);
    return window != nullptr;
  };
  slots.needNoAge = [] { return GetInstance().WindowsEditorIgnoreIDCheck(); };
}

GameLogicManager& GameLogicManager::GetInstance() { return SingleInstance<GameLogicManager>(); }
Logic* FindLogic(eAllUIs eLogic) { return GameLogicManager::GetInstance().FindLogicModule(eLogic); }

bool IsBuilt(eAllUIs eLogic) {
  const Logic* logic = FindLogic(eLogic);
  return logic && typeid(*logic) != typeid(Logic);
}

void GameLogicManager::InitAllLogicsData() {
  if (m_pAllUIDefines) return;
  Helper::PrintGameLog("GameLogicManage Lua Init");
  Helper::PrintGameLog("RegisterAllLogics");
  m_pAllUIDefines = std::make_unique<AllUIDefines>();
  OnMessage<MsgOpenUI>([](const auto& msg) {
    QuestSlots::Get().talkAnswered();
    GameUIManager::GetInstance().OpenSpecifiedUI(msg.uiFlag, msg.uiEx);
  });
  // It is not shown, but it is an answer.
  OnMessage<MsgChat>([](const auto&) { UIUpdate::Instance().ShowWait(false); });
  Helper::PrintGameLog("InitAllUIData");
}

void GameLogicManager::SingletonUpdate(const FrameTime& time) {
  if (m_pAllUIDefines) m_pAllUIDefines->Update(time);
}

void GameLogicManager::SetUIVisable(eAllUIs eShowType, bool bVisable) {
  Logic* logic = FindLogicModule(eShowType);
  if (logic && logic->IsShow() != bVisable) logic->SetVisible(bVisable);
}

static void Open(eAllUIs window, int32_t argument = 0) {
  if (Logic* logic = FindLogic(window)) logic->Open(argument);
}

static void Show(eAllUIs window) {
  if (Logic* logic = FindLogic(window)) logic->SetVisible(true);
}

static bool AreMainScreensShown() {
  const Logic* hub = FindLogic(eUI_WZ_GameMain);
  return hub && hub->IsShow();
}

// On a journey they have stayed, and with them whatever the player has opened.
static void ShowMainScreens(void (*open)(Logic& hub)) {
  Logic* hub = FindLogic(eUI_WZ_GameMain);
  if (!hub) return;
  AreMainScreensShown() ? hub->OnDataChanged() : open(*hub);
}

static bool IsOfWorld(eGameState state) {
  return state == eGameState::eLoading || state == eGameState::eGame || state == eGameState::eProbe;
}

static void CloseFormerWindows(AllUIDefines& windows, eGameState state) {
  // What he has earned while he was away is told before he sees the world.
  static constexpr eAllUIs kGains[] = {eUI_GeneralGetItemTipsBox, eUI_WZ_OutLineReward};
  if (!IsOfWorld(state))
    windows.CloseAllUI();
  else if (AreMainScreensShown())
    windows.CloseWindowsOfMap();
  else
    windows.CloseAllUI(kGains);
}

// In the variant without a server the hero enters the world at once, so no window of the login opens there, nor the
// main screens, where everything is asked of the server.
void GameLogicManager::SwitchGameStateUI(eGameState state) {
  constexpr int32_t kFightTab = 1;
  GameMain& game = GameMain::GetInstance();
  const bool online = !GlobleConfig::LocalVersion;
  if (!game.IsReLogining() && m_pAllUIDefines) CloseFormerWindows(*m_pAllUIDefines, state);

  switch (state) {
  case eGameState::eLogin:
    if (online) {
      WorldSlots::Get().setCameraView(WorldSlots::LoginView);
      Show(eUI_Login);
    }
    SoundManager::GetInstance().StopSound(eSG_Effect);
    SoundManager::GetInstance().StopSound(eSG_Speak);
    break;
  case eGameState::eSelect:
    if (!online) break;
    WorldSlots::Get().setCameraView(WorldSlots::SelectView);
    if (!LoginSlots::Get().isCreatingFirstRole()) Show(eUI_Select);
    break;
  case eGameState::eCreate:
    if (!online) break;
    WorldSlots::Get().setCameraView(WorldSlots::SelectView);
    OpenCreation();
    break;
  case eGameState::eLoading:
    Show(eUI_LoadingMap);
    if (game.IsReLogining()) break;
    game.SetLoginingMap(true);
    GameData::GetInstance().SetGameMainLightActive(true);
    break;
  case eGameState::eGame:
    game.SetReLogining(false);
    if (online) ShowMainScreens([](Logic& hub) { hub.SetVisible(true); });
    break;
  case eGameState::eProbe:
    game.SetReLogining(false);
    if (online) ShowMainScreens([](Logic& hub) { hub.Open(kFightTab); });
    break;
  default: break;
  }
}

// A player of the alternate edition goes straight to the creation; others see who they are going to be first.
void GameLogicManager::OpenCreation() {
  const bool alternate = Edition::m_bRecvedLoginInfo && Edition::m_bPalor;
  const bool straight =
      alternate || Edition::bAlwaysSkin || GlobleConfig::IsDebugMoney() || WindowsEditorIgnoreIDCheck();
  SetUIVisable(eUI_Create, straight);
  if (straight) return;
  if (GameMain::GetInstance().NeedIDCardCheck())
    Open(eUI_WZ_IdentityCheck);
  else
    Show(eUI_Story);
}

void GameLogicManager::SimulationButtonEventFromGameObject(SceneObject* go, std::string_view strEventType, bool bEXB) {
  auto& events = UIMessageManager::GetInstance();
  if (go && (strEventType == "Click" || strEventType == "click"))
    SendEvent(*go, [](WidgetEvents& widget) { widget.OnClick(); }); // a toggle changes, too
  if (strEventType == "Press" || strEventType == "press") events.OnPress(go, bEXB);
  if (strEventType == "Hover" || strEventType == "hover") events.OnHover(go, bEXB);
}

void GameLogicManager::ParseMingGeConfig(std::string_view strData) {
  const auto parts = Split(strData, GlobleConfig::SplitSymbol_Part);
  const auto closed = parts.size() >= 2 ? ParseNumber<int32_t>(parts[1]) : std::nullopt;
  if (closed) Control_ShowMingGeForceClose = *closed != 0;
}

bool GameLogicManager::WindowsEditorIgnoreIDCheck() const {
  constexpr int32_t kEditor = 7;
  return _bWindowsEditorIgnoreIDCheck && GlobleConfig_IP::m_curPlatform == kEditor;
}

uint32_t GameLogicManager::AutoSound(eSound_Type eSoundID, bool bLoop) {
  return LogicCommon::PlaySound(eSoundID, bLoop);
}

uint32_t GameLogicManager::AutoSound(uint32_t uResID, int32_t eSG, float fValue, bool bLoop) {
  return SoundManager::GetInstance().PlaySound(uResID, static_cast<SoundGroup>(eSG), {}, fValue, bLoop);
}

void GameLogicManager::ForceSound(uint32_t eSoundEntID, bool /*bCache*/) {
  SoundManager::GetInstance().StopSound(eSoundEntID);
}
bool GameLogicManager::IsSounding(uint32_t eSoundEntID) { return SoundManager::GetInstance().IsPlaying(eSoundEntID); }

} // namespace orvane
