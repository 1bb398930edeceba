// The keys under which per-frame singletons are registered.
#pragma once

namespace orvane {

struct SingletonName {
  static constexpr const char* s_ResMgr = "ResMgr";
  static constexpr const char* s_TaskMgr = "TaskMgr";
  static constexpr const char* s_CSVMgr = "CSVMgr";
  static constexpr const char* s_KeyMgr = "KeyMgr";
  static constexpr const char* s_MouseMgr = "MouseMgr";
  static constexpr const char* s_DownLoadHelper = "DownLoadHelper";
  static constexpr const char* s_NetMessage = "NetMessage";
  static constexpr const char* s_NetRuntime = "NetRuntime";
  static constexpr const char* s_SceneMgr = "SceneMgr";
  static constexpr const char* s_SoundMgr = "SoundMgr";
  static constexpr const char* s_EntityMgr = "EntityMgr";
  static constexpr const char* s_datablockMgr = "DatablockMgr";
  static constexpr const char* s_LogicMgr = "LogicMgr";
  static constexpr const char* s_CamEffect = "CamEffect";
  static constexpr const char* s_RTMgr = "RTMgr";
  static constexpr const char* s_SkillMgr = "SkillMgr";
  static constexpr const char* s_AurasMgr = "AurasMgr";
  static constexpr const char* s_ZoneMgr = "ZoneMgr";
  static constexpr const char* s_DecalMgr = "DecalMgr";
  static constexpr const char* s_DistortionMgr = "DistortMgr";
  static constexpr const char* s_UIOP = "LogicModuleMgr";
  static constexpr const char* s_UIMsgMgr = "UIMessageMgr";
  static constexpr const char* s_RoleResourceCache = "RoleResourceCache";
  static constexpr const char* s_ShaderMgr = "ShaderMgr";
  static constexpr const char* s_CmdRootManager = "CmdRootMgr";
  static constexpr const char* s_SimpleShowManger = "SimpleShowMgr";
  static constexpr const char* s_EffectManager = "EffectMgr";
  static constexpr const char* s_GameObjectResource = "GORMgr";
  static constexpr const char* s_PhotoManager = "PhotoStage";
  static constexpr const char* s_MeditionMgr = "Medition";
  static constexpr const char* s_DropItemMgr = "DropItemMgr";
  static constexpr const char* s_AnimationClipMgr = "AnimationClipMgr";
  static constexpr const char* s_SceneAnimationMgr = "SceneAnimationMgr";
  static constexpr const char* s_GamePointMgr = "GamePointMgr";
  static constexpr const char* s_FightMgr = "GameFightMgr";
  static constexpr const char* s_MsgMgr = "MsgMgr";
  static constexpr const char* s_GameRandEventMgr = "GameRandEventMgr";
};

} // namespace orvane
