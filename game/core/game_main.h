// The state that the game is in, and what happens in each: the update of the world, the watch over the connection, the
// way into the world.
#pragma once
#include "engine/core/singleton.h"
#include "engine/world/load_process_info.h"
#include "game/core/game_state.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

namespace orvane {

struct MsgAckEnterWorld2;

// How the client starts; the first scene behaviour fills it in. Most of it makes the hero of the variant without
// server.
struct stChangeLandInfo {
  int32_t m_uSceneID = 0;      // the map
  int32_t m_x = 150, m_y = 90; // x and z there
  float m_dir = 0;
  int32_t m_iProfessional = 2, m_iSex = 1;
  int32_t m_iHP = 1000, m_iMP = 1000, m_iLV = 50, m_iMaxHP = 1000, m_iMaxMP = 1000;
  int32_t m_iMoveSpeed = 0;               // units a second; 0 for that of the settings
  int32_t m_singlePlayerMonsterId = 1001; // stands beside the hero
  int32_t m_singlePlayerSkill1 = 600001, m_singlePlayerSkill2 = 600002, m_singlePlayerSkill3 = 600003;
  int32_t m_singlePlayerSkill4 = 600015, m_singlePlayerSkill5 = 600021, m_singlePlayerSkill6 = 600031;
  int32_t m_singlePlayerSkill7 = 600100, m_singlePlayerSkill8 = 601072, m_singlePlayerSkill9 = 600505;
  bool m_bLogState = true, m_bLogAction = false; // of GlobleConfig, from the way into the world on
  bool m_bLoadRawResource = true, m_bLoadLocalBundle = true;
  std::string m_strPlatformLoadPath;
};

class GameMain : public Singleton {
public:
  static GameMain& GetInstance();
  GameMain() : Singleton(true) {}

  void SwitchGameState(eGameState state); // and show the windows of the new one
  eGameState GetGameState() const { return m_eGameState; }

  void SetChangeLandInfo(const stChangeLandInfo& info);
  const stChangeLandInfo& ChangeLandInfo() const { return m_stChangeLandInfo; }

  LoadProcessInfo& SceneProcess() { return m_sceneProcessInfo; }
  const std::string& GetLoadInfo() const { return m_sceneProcessInfo.strCurInfo; }
  bool IsWorldLoaded() const { return m_sceneProcessInfo.m_bDone; }
  void CloseLogo();
  void SetGameDownLoadWarm(bool bVisable); // the notice while a download is tried again

  // The load chain's last step: settings are read, and the login opens, or without a server the world.
  void OnDataLoaded();

  void SingletonBeforeUpdate(const FrameTime& time) override;
  void SingletonUpdate(const FrameTime& time) override;
  void SingletonAfterUpdate(const FrameTime& time) override;

  // The watch over the connection. It logs in again by itself.
  bool IsSendReLoginMsg() const { return m_bIsSendReLoginMsg; } // on the way to the login server
  bool IsReLogining() const { return m_bIsReLogining; } // the world's server has been asked to take the player back
  void SetReLogining(bool bReLogining) { m_bIsReLogining = bReLogining; }
  bool IsReSelect() const { return m_bIsReSelect; } // lost while a character was chosen or made
  void SetReSelect(bool bReSelect) { m_bIsReSelect = bReSelect; }
  bool IsComingBack() const { return m_bIsReSelect || m_bStartConnectLogin || m_bIsSendReLoginMsg; } // any of these
  bool IsServerSilent() const { return m_isServerSilent; } // the connection stands, but nothing is answered
  void NotePing() { m_answersPings = true; }               // one has come back
  void SetConnectServerData();                             // a new connection has begun
  void ReLoginClearUI();                                   // the server has taken the player back
  void ExitGameCallBack();                                 // out of the world, to the login

  // Asks to enter the world with a character. Without an answer in 5 s the callback is called, once.
  using ReqEnterWorldTimeoutCheck = std::function<void()>;
  void ReqEnterWorld(int16_t shWhichSlot, uint32_t ulCharacterID, ReqEnterWorldTimeoutCheck callback = nullptr);
  void RefEnterWorldInfo(); // forgets the request
  void AckEnterWorld(MsgAckEnterWorld2& pAckCharData);
  bool IsEnterWorld() const { return m_bEnterWorld; }

  // An account must prove its owner's age before it makes a character.
  bool NeedIDCardCheck() const;
  void SetNeedIDCardCheck(bool bNeed) { m_bNeedIDCardCheck = bNeed; }

  using TestInUserInfo = std::function<void(const std::string& strUserInfo)>;
  void SetCallBackOnTestInUserInfo(TestInUserInfo callback) { m_CallBackTestInUserInfo = std::move(callback); }
  void CallBackOnTestInUserInfo(const std::string& strUserInfo);

  void SetLoadMap(bool loaded) { m_bIsLoadMap = loaded; } // the map stands: the loading state may end
  bool IsLoginingMap() const { return m_bIsLoginingMap; } // the first map after the login is loading
  void SetLoginingMap(bool bLogining) { m_bIsLoginingMap = bLogining; }

  bool CanProcessInput = true; // a tap may pick something in the world; not while two fingers zoom

private:
  void Update(const FrameTime& time);
  void UpdateLoading(const FrameTime& time);
  bool WatchConnection(const FrameTime& time); // false: this frame only waits for the connection
  bool Reconnect(int64_t now);
  void SecondStep(int64_t now);
  void GiveUpHangingConnection(int64_t now);
  void ForgetReconnect();
  void NetWork_Ping(const FrameTime& time);
  void WatchServer(const FrameTime& time, bool received);
  void CheckReqEnterWorldTimeout();

  eGameState m_eGameState = eGameState::eLoadGameFirstData;
  stChangeLandInfo m_stChangeLandInfo;
  LoadProcessInfo m_sceneProcessInfo;
  TestInUserInfo m_CallBackTestInUserInfo;

  bool m_bIsLoadMap = false, m_bIsLoginingMap = false;
  float m_fEnterMap = -1; // seconds in the loading state, from -1

  // Milliseconds of the clock of all time-outs.
  int64_t dwReLoginTime = 0, dwReLoginMsgSend = 0, m_dwStartConnectLoginTime = 0;
  int64_t m_lnConnectingSince = 0; // when the client began to move the channel; 0 while it does not
  bool bCanConnect = false, m_bStartConnectLogin = false;
  bool m_bIsSendReLoginMsg = false, m_bIsReLogining = false, m_bIsReSelect = false;
  float m_fTime_SendPingMsg = 0;
  std::optional<float> m_unansweredSince; // the first ping after the last sign of life
  bool m_answersPings = false, m_isServerSilent = false;

  bool m_bClickReqEnterWorld = false;
  int64_t m_lnClickReqEnterWorldTime = 0;
  ReqEnterWorldTimeoutCheck m_FunCallReqEnterWorldTimeoutCheckInvoker;
  bool m_bEnterWorld = false, m_bNeedIDCardCheck = false;
};

} // namespace orvane
