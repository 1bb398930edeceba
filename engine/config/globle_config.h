// Switches and tuning values of the engine and of the game built on it. Each client starts with them as written here;
// start-up replaces a few from the first scene object's settings.
#pragma once
#include "engine/config/anim_state.h"
#include "engine/config/per_run.h"
#include "engine/core/ordered_map.h"
#include "platform/ref.h"

#include <string_view>

namespace orvane {

class Light;

// Whom automatic battle aims at.
enum EAUTOBATTLELOCKTAEGET : uint16_t {
  eAutoBattleLockTarget_Nearest,
  eAutoBattleLockTarget_MaxEnmity,
  eAutoBattleLockTarget_Priority,
  eAutoBattleLockTarget_ForwardRect,
};

enum eDqOperationMode : uint16_t { eDqOperation_Normal, eDqOperation_Touch };

class GlobleConfig {
public:
  // Extra log lines, by area.
  static inline PerRun<bool> m_bLogAction = false;     // the hero's skills, attacks and targets
  static inline PerRun<bool> m_bLogKeyAction = false;  // monsters' hit points and deaths
  static inline PerRun<bool> m_bLogState = false;      // state machines, buffs, pushed commands
  static inline PerRun<bool> m_bLogAllState = false;   // every order to every creature
  static inline PerRun<bool> m_bLogOtherInfo = false;  // scene loading, deleted entities
  static inline PerRun<bool> m_bLogMoveInfo = false;   // decisions to run and to move
  static inline PerRun<bool> m_bLogResource = false;   // resources loaded, unloaded, destroyed
  static inline PerRun<bool> m_bLogResDepend = false;  // bundles that others depend on
  static inline PerRun<bool> m_bLogAttackInfo = false; // targets, hits and their timing

  // Animation states, by name and by number.
#define STATE(number, enumerator, setting, name) static constexpr std::string_view setting = name;
  ORVANE_ANIM_STATES(STATE)
#undef STATE
  static constexpr std::string_view s_strEnterSceneJoy = s_strBorn;
  static constexpr std::string_view s_strPick = s_strStand;
  static constexpr std::string_view s_strDance = "dance";
  static constexpr std::string_view g_strStateAttack01 = "ComboAttack1.attack01";
  static constexpr std::string_view g_strStateAttack02 = "ComboAttack1.attack02";
  static constexpr std::string_view g_strStateAttack03 = "ComboAttack1.attack03";
  static constexpr std::string_view g_strBaseLayerName = "Base Layer";
  static constexpr std::string_view g_strComboAttack1LayerName = "ComboAttack1";
  static constexpr std::string_view g_strCameraShakeParamName = "fShakeCamera";
  static constexpr std::string_view g_strTimeScaleParamName = "fTimeScale";

  static const OrderedMap<std::string, eAnimStateType> g_DicState;
  static OrderedMap<int32_t, stAnimStateInfo> g_DicStateDetail; // by eAnimStateType, filled by Init
  static void Init();
  static eAnimStateType GetActionParam(std::string_view strAction); // eAnimStateType_Max for an unknown name
  static const stAnimStateInfo& GetStateInfo(eAnimStateType type);  // an empty record for an unknown state

  // Divisors of whole numbers in tables and messages.
  static constexpr float RatePer_100 = 100;
  static constexpr float RatePer_1000 = 1000;
  static constexpr float RatePer_10000 = 10000;
  static constexpr float Rate_INTchangetoFLOAT = 1000; // positions, heights, directions and move rates on the wire
  static constexpr float ServerMapTileSize = 1;        // a world coordinate is cell * 2 * this

  // Marks in texts and in cells with several values.
  static std::string Color_Prefix; // "["
  static std::string Color_Suffix; // "]"
  static constexpr std::string_view Color_Default = "[ffffff]";
  static constexpr char SplitSymbol_Part = '|';    // between entries
  static constexpr char SplitSymbol_Var = '#';     // between the values of an entry
  static constexpr char SplitSymbol_VarLink = '*'; // between the parts of a value

  // Battles and creatures.
  static inline PerRun<float> HitTargetHighLightShowTime = 0.1f; // seconds
  static inline PerRun<float> AutoBattleDistance = 20;
  static inline PerRun<EAUTOBATTLELOCKTAEGET> AutoBattleLockTarget = eAutoBattleLockTarget_Nearest;
  static inline PerRun<float> MonsterThinkIntervalMin = 1, MonsterThinkIntervalMax = 3; // seconds
  static inline PerRun<int32_t> m_nMonsterOnlyIDStart = 0; // raised before each monster that the client makes by itself
  static inline PerRun<int32_t> AITimerMaxCount = 20;      // timers of a monster that the client drives
  static inline PerRun<int32_t> AICount = 10;              // values of such a monster
  static inline PerRun<bool> OnlyUseAIThinking = false;
  static inline PerRun<float> Delay_Check_Status_Time = 0.25f; // seconds between two looks at a creature's buffs
  static inline PerRun<float> Delay_check_auras_time = 1;      // seconds between two searches for an aura's targets
  static inline PerRun<float> UpdateEnmityRate = 1;            // seconds between two steps of forgetting an attacker
  static inline PerRun<float> EffectScalRate = 10;             // an aura's radius divided by this sizes its effect
  static inline PerRun<float> NormalMoveRate = 5.5f;
  static inline PerRun<int32_t> FBLayerAndDfficulty = 0;      // layer and difficulty of the current dungeon
  static inline PerRun<int32_t> FBLayerAndDfficultyVar = 304; // the character variable that reports it
  static constexpr uint16_t s_nInvalidSkillID = 0;
  static constexpr int32_t m_nMonsterTableSkillNum = 3;
  static constexpr int32_t m_nHeroSkillNum = 4;

  // The world.
  static inline Ref<Light> s_MainLight;
  static inline PerRun<float> s_RayMaxDis = 1000; // how far a picking ray reaches
  static inline PerRun<float> s_fIntervalRandomMin = 5,
                              s_fIntervalRandomMax = 10;          // seconds between two background sounds
  static inline PerRun<float> VerifyHeight = 0.3f;                // added to the ground under an entity
  static inline PerRun<int32_t> m_iInActiveHeight = -10000;       // where inactive entities wait
  static inline PerRun<float> DefaultSendMoveMeassageTime = 0.5f; // seconds between two reports of the hero's place
  static constexpr float m_fDefaultSendPingMeassageTime = 5;
  static constexpr float m_fNeedVerifyDistance = 16.18f;
  static constexpr int32_t m_fDefaultFPS = 30;
  static constexpr int32_t FunsProcessDoneTime = 30; // work on a creature that takes so many milliseconds is logged
  static inline PerRun<bool> s_bTransparentEnabled = false; // see through what stands before the hero
  static uint32_t GetCurRenderTimes();                      // frames drawn so far

  // The screen and the player's input.
  static inline PerRun<bool> IsLoadUI = true; // show the main interface as soon as it arrives
  static inline PerRun<bool> m_bCloseHUD = false;
  static inline PerRun<bool> ShowHPProgress = true;
  static inline PerRun<int32_t> m_iPrefHUDNameNum = 15; // name panels made beforehand
  static std::string DefaultCommond;                    // a developer command for the hero to send
  static eDqOperationMode DqOperationMode() { return s_eDqOperationMode; }
  static void SetDqOperationMode(eDqOperationMode mode); // takes the way of aiming along

  // Start-up and resources.
  static inline PerRun<bool> LocalVersion = false; // the variant without a server
  static inline PerRun<bool> m_bInitCsvOk = false; // the tables are read
  static inline PerRun<bool> m_bInitResOk = false; // so is everything else that the first window needs
  static inline PerRun<bool> m_bLauncher = false;  // start-up loading is in progress
  static inline PerRun<bool> m_bDownLoadFailed = false;
  static void DownLoadFailed(bool bCheck = true);
  static inline PerRun<bool> m_bLoadServerData = false; // write the server's blocks into data files too
  static inline PerRun<bool> m_bOptimzieLoad = true;    // take instances from their resource's pool
  static inline PerRun<bool> m_bCanCreateEffect = true;
  static inline PerRun<bool> m_bOptimeshSkinMesh = false;
  static inline PerRun<bool> m_bAsyncResource = true;
  static constexpr std::string_view s_strMaterialsResName = "shd_package";
  static constexpr std::string_view s_strAnimationsResName = "anim_package";
  static constexpr std::string_view s_strSceneAnimationResName = "san_package";

  // Content comes as loose files, from the application's own packs, or else from the file server.
  static bool IsLoadRawResource() { return m_bLoadRawResource; }
  static void SetLoadRawResource(bool raw) { m_bLoadRawResource = raw; }
  static bool IsLoadResourceFromLocalBundle() { return m_bLoadResourceFromLocalPackage; }
  static void SetLoadResourceFromLocalBundle(bool local) { m_bLoadResourceFromLocalPackage = local; }
  static bool IsLoadResourceFromHttp() { return !m_bLoadRawResource && !m_bLoadResourceFromLocalPackage; }
  static const std::string& GetPlatformLoadPath() { return m_strPlatformLoadPath; }
  static void SetPlatformLoadPath(std::string_view path) { m_strPlatformLoadPath = path; }

  static bool IsUpdating() { return m_bUpdating; } // entities are made and deleted later
  static void SetUpdating(bool updating) { m_bUpdating = updating; }
  static bool IsDebugMoney() { return m_bDebugMoney; }
  static void SetDebugMoney(bool debug) { m_bDebugMoney = debug; }

  // Stored by settings files and commands, or only declared; nothing acts on them.
  static inline PerRun<int32_t> g_iFilterMsg = -1;
  static inline PerRun<bool> SellEquipQuality1 = false, SellEquipQuality2 = false;
  static inline PerRun<bool> SellEquipQuality3 = false, SellEquipQuality4 = false;
  static inline PerRun<bool> CloseChat = false, s_bXRayEnabled = true, m_bProcessMsg = true,
                             m_bEnableEditorModel = true;
  static inline PerRun<bool> m_bCloseDamage = false, g_bLogTag = false, m_bCheckBugFlag = false;
  static inline PerRun<bool> m_bOpenTimeManger = false, m_bOpenTimeManger_Hero = false;
  static inline PerRun<float> s_fWarnTimeRandomMin = 1, s_fWarnTimeRandomMax = 2, m_fClickTimeRate = 0.25f;
  static inline PerRun<float> s_fSlowAttackTime = 1.5f, s_fNormalAttackTime = 1, s_fFastAttackTime = 0.2f;
  static inline PerRun<float> m_fNormalAttackInterval = 0.5f, m_fAutoRotAttackView = 4;
  static inline PerRun<int32_t> s_MaxActiveSkillCount = 6, m_iCaclLoopTime = 1, FBMonserAddPro = 0,
                                m_nTaskDfficulty = 0;
  static inline PerRun<int32_t> HeroPhotoItemId = 7200;
  static inline PerRun<uint64_t> m_ulHeroPhotoOnlyId = 123456789;
  static inline PerRun<uint32_t> m_dwLastFrameBeginTime = 0;
  enum eAngerFlag : int32_t { eAnger_AttackAndFightTime = 3 };
  static inline PerRun<eAngerFlag> m_enumAngerFlag = eAnger_AttackAndFightTime;
  static constexpr std::string_view s_RideBoneName = "ride_link", s_FootShadowResName = "vfx_footshadow";
  static constexpr std::string_view m_strEvent_Thinking = "Event_Thinking", m_strEvent_OnTimer = "Event_OnTimer";
  static constexpr std::string_view m_strEvent_Beattacked = "Event_Beattacked", m_strBoundSymbol = "_";

private:
  static inline PerRun<eDqOperationMode> s_eDqOperationMode = eDqOperation_Normal;
  static inline PerRun<bool> m_bLoadRawResource = false;
  static inline PerRun<bool> m_bLoadResourceFromLocalPackage = false;
  static std::string m_strPlatformLoadPath;
  static inline PerRun<bool> m_bUpdating = false;
  static inline PerRun<bool> m_bDebugMoney = false;
};

} // namespace orvane
