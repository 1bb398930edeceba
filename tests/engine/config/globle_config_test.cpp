// What the engine settings compute: animation states, file-server address, modes.
#include "engine/config/animator_has_id.h"
#include "engine/config/game_set.h"
#include "engine/config/globle_config.h"
#include "engine/config/globle_config_ip.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

using namespace orvane;

// Checks what the engine settings look up and compute: animation states, the aiming that goes with
// an operation mode, the download flag, the file server's address and the reseeding of the random
// numbers. The settings are static, so a value that one test leaves behind is there for the next.
// The tests therefore set what they depend on first, and some put values back at the end.
TEST(GlobleConfig, StatesAreFoundByNameAndNumber) {
  AnimatorHasID::Init();
  EXPECT_EQ(GlobleConfig::GetActionParam("attack01"), 17);
  EXPECT_EQ(GlobleConfig::GetStateInfo(eAnimStateType_Attack1).m_strFullStateName, "ComboAttack1.attack01");
  EXPECT_EQ(GlobleConfig::GetStateInfo(GlobleConfig::GetActionParam("skill")).m_strFullStateName, "Base Layer.skill");
  EXPECT_EQ(GlobleConfig::GetStateInfo(eAnimStateType_Stand).m_iStateHashID, AnimatorHasID::g_iStandHashID);
  EXPECT_EQ(GlobleConfig::g_DicState.size(), 36u);

  // Capturing starts only here, after the lookups that succeed. An unknown name gives
  // eAnimStateType_Max, and asking for that state gives one with hash 0; both are logged.
  LogCapture log;
  EXPECT_EQ(GlobleConfig::GetActionParam("walk"), eAnimStateType_Max);
  EXPECT_TRUE(log.Has("did not find action walk"));
  EXPECT_EQ(GlobleConfig::GetStateInfo(eAnimStateType_Max).m_iStateHashID, 0);
  EXPECT_TRUE(log.Has("did not find action eAnimStateType_Max"));
}

TEST(GlobleConfig, OperationModeTakesTheWayOfAimingAlong) {
  GlobleConfig::SetDqOperationMode(eDqOperation_Touch);
  EXPECT_EQ(GlobleConfig::AutoBattleLockTarget, eAutoBattleLockTarget_ForwardRect);
  // Mode 2 follows Touch and still reads ForwardRect. Normal comes last so that the change to
  // Nearest can be seen.
  GlobleConfig::SetDqOperationMode(static_cast<eDqOperationMode>(2));
  EXPECT_EQ(GlobleConfig::AutoBattleLockTarget, eAutoBattleLockTarget_ForwardRect);
  GlobleConfig::SetDqOperationMode(eDqOperation_Normal);
  EXPECT_EQ(GlobleConfig::AutoBattleLockTarget, eAutoBattleLockTarget_Nearest);
}

TEST(GlobleConfig, DownloadFailuresDuringStartUpAreLeftToTheirCallback) {
  // While m_bLauncher is set, passing true leaves the failure flag alone and passing false raises
  // it. Both flags are reset at the end because they are static.
  GlobleConfig::m_bLauncher = true;
  GlobleConfig::DownLoadFailed(true);
  EXPECT_FALSE(GlobleConfig::m_bDownLoadFailed);
  GlobleConfig::DownLoadFailed(false);
  EXPECT_TRUE(GlobleConfig::m_bDownLoadFailed);
  GlobleConfig::m_bLauncher = GlobleConfig::m_bDownLoadFailed = false;
}

TEST(InitGameCfg, TheFileServersAddressNamesPlatformAndVersion) {
  using IP = GlobleConfig_IP;
  IP::s_FileServer = "S";
  IP::s_FileServerIP = "127.0.0.1";
  IP::m_strProjectName = "P";
  IP::m_bResServerUseURL = true;
  IP::m_curPlatform = 11;
  EXPECT_EQ(InitGameCfg::UpdateFileServerBasePath(), "S/P/Android/");
  // The second call replaces the version folder instead of adding another: V3 becomes V4, not
  // V3/V4.
  InitGameCfg::AddFileServerBasePathVersion(3);
  InitGameCfg::AddFileServerBasePathVersion(4);
  EXPECT_EQ(IP::s_FileServerBasePath, "S/P/Android/V4/");
  // Without the URL the address starts with s_FileServerIP, and platform 1 adds no folder of its
  // own, unlike 11, which added Android.
  IP::m_bResServerUseURL = false;
  IP::m_curPlatform = 1;
  EXPECT_EQ(InitGameCfg::UpdateFileServerBasePath(), "127.0.0.1/P/");
  IP::m_curPlatform = 2;
}

TEST(GameSet, ReseedingRepeatsAfterAHundred) {
  // Reseed moves the seed on by one and restarts the generator from it. From 98 it goes to 99, and
  // a hundred more steps pass through 0 and end at 99 again, so the first number drawn is the
  // same.
  GameSet::seed = 98;
  GameSet::Reseed();
  const double first = GameSet::random.NextDouble();
  for (int i = 0; i < 100; i++) GameSet::Reseed();
  EXPECT_EQ(GameSet::seed, 99);
  EXPECT_EQ(GameSet::random.NextDouble(), first);
  GameSet::Reseed();
  EXPECT_EQ(GameSet::seed, 0);
  EXPECT_NE(GameSet::random.NextDouble(), first);
}
