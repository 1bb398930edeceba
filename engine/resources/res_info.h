// Resource descriptors: what a piece of content is, where it lies and how it is loaded.
#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace orvane {

class SceneObject;
class StreamWrapper;
struct ObjectTemplate;
struct PrefabPoolSetting;

inline constexpr std::string_view kBundleExtension = ".vxpak";
inline constexpr std::string_view kTemplateExtension = ".object"; // of an object that lies unpacked

// Every resource type: number, enumerator, its name in the catalogue ("" when it never stands there).
#define ORVANE_RES_TYPES(TYPE)                                                                                         \
  TYPE(-1, eRT_UnKnown, "")                                                                                            \
  TYPE(0, eRT_VersionInfo, "")                                                                                         \
  TYPE(1, eRT_CsvList, "")                                                                                             \
  TYPE(2, eRT_ResInfos, "")                                                                                            \
  TYPE(3, eRT_Model, "模型")                                                                                           \
  TYPE(4, eRT_Tex, "纹理")                                                                                             \
  TYPE(5, eRT_Bone, "骨骼")                                                                                            \
  TYPE(6, eRT_Effect, "特效")                                                                                          \
  TYPE(7, eRT_Terrain, "地形")                                                                                         \
  TYPE(8, eRT_SceneCfg, "地图配置")                                                                                    \
  TYPE(9, eRT_Material, "材质")                                                                                        \
  TYPE(10, eRT_LightMap, "光照图")                                                                                     \
  TYPE(11, eRT_SkinnedCompenont, "蒙皮组件")                                                                           \
  TYPE(12, eRT_AttachCompenont, "挂点组件")                                                                            \
  TYPE(13, eRT_Sound, "声音")                                                                                          \
  TYPE(14, eRT_UI, "UI")                                                                                               \
  TYPE(15, eRT_AnimationClip, "动画")                                                                                  \
  TYPE(16, eRT_SceneAnim, "场景动画")                                                                                  \
  TYPE(17, eRT_MainVersionInfo, "")                                                                                    \
  TYPE(18, eRT_PatchVersionFileList, "")                                                                               \
  TYPE(19, eRT_AnimatorControlHelper, "动作配置")                                                                      \
  TYPE(20, eRT_StateMachineRes, "状态机")                                                                              \
  TYPE(21, eRT_MeshCookData, "模型配置")                                                                               \
  TYPE(22, eRT_IniRes, "")                                                                                             \
  TYPE(23, eRT_XMLRes, "")                                                                                             \
  TYPE(24, eRT_QuestRes, "")                                                                                           \
  TYPE(25, eRT_ConfigRes, "")                                                                                          \
  TYPE(26, eRT_uLuaRes, "")                                                                                            \
  TYPE(27, eRT_launch_ini, "")                                                                                         \
  TYPE(28, eRT_launch_serverlist, "")                                                                                  \
  TYPE(29, eRT_launch_verlog, "")                                                                                      \
  TYPE(30, eRT_launch_version, "")                                                                                     \
  TYPE(31, eRT_launch_localversion, "")                                                                                \
  TYPE(32, eRT_Dependence, "")                                                                                         \
  TYPE(33, eRT_launch_verlist, "")                                                                                     \
  TYPE(34, eRT_SingleFileCfg, "")                                                                                      \
  TYPE(35, eRT_NavMeshData, "导航配置")

enum ResType : int32_t {
#define TYPE(number, enumerator, name) enumerator = number,
  ORVANE_RES_TYPES(TYPE)
#undef TYPE
};

std::string ResTypeName(int32_t type); // the enumerator's name, for the log

// What the names of resources begin with, by their type.
struct ResTypeString {
  static constexpr std::string_view g_ModelPrefix = "mdl_";
  static constexpr std::string_view g_TexturePrefix = "tex_";
  static constexpr std::string_view g_BonePrefix = "skn_";
  static constexpr std::string_view g_TerrainlPrefix = "te_";
  static constexpr std::string_view g_SceneCfgPrefix = "cfg_";
  static constexpr std::string_view g_FxPrefix = "vfx_";
  static constexpr std::string_view g_LightMapPrefix = "ltm_";
  static constexpr std::string_view g_AttachModelPrefix = "am_";
  static constexpr std::string_view g_SkinMeshPrefix = "sm_";
  static constexpr std::string_view g_MaterialPrefix = "shd_";
  static constexpr std::string_view g_SoundPrefix = "mus_";
  static constexpr std::string_view g_UIPrefix = "ui_";
  static constexpr std::string_view g_AnimPrefix = "anim_";
  static constexpr std::string_view g_ScenceAnimPrefix = "san_";
  static constexpr std::string_view g_AnimControlCfgPrefix = "ctr_";
  static constexpr std::string_view g_MeshCookPrefix = "cook_";
  static constexpr std::string_view g_Statemachines = "statemachines_";
  static constexpr std::string_view g_DependResFlag = "ResDpd_";
  static constexpr std::string_view g_NavMeshPrefix = "nav_";
};

// The more urgent, the larger.
enum ResLoadPriority : int32_t {
  eRLP_Lowest,
  eRLP_Low,
  eRLP_Normal,
  eRLP_High,
  eRLP_Highest,
  eRLP_TimeCritical,
  eRLP_Max,
};

// The pool that a resource's instances come from. The entity layer makes it through the slot below.
class CachInfo {
public:
  virtual ~CachInfo() = default;
  virtual SceneObject* Instantiate(const ObjectTemplate& object) = 0; // null when too many are out
  virtual bool DestroyInstance(SceneObject* /*object*/) { return false; } // false for one that is not from here
  virtual bool DestroyPool() = 0; // false for a shared pool, which stays

  using Builder = std::function<std::shared_ptr<CachInfo>(std::string_view name, SceneObject* persistParent,
                                                          SceneObject* otherParent, const PrefabPoolSetting* setting)>;
  static Builder m_build;
};

// The combined mesh of a resource's models, also of the entity layer.
class CookData {
public:
  virtual ~CookData() = default;
  virtual void UnloadResource() = 0;
};

// Shared by the catalogue, the resources made for it and the lists of dependencies: a change is seen by all.
class ResInfo {
public:
  using Ptr = std::shared_ptr<ResInfo>;

  ResLoadPriority resLoadPriority = eRLP_Normal;
  std::string strUrl;     // below the content's root, or a whole address without bNeedAppendURL
  std::string strFakeUrl; // taken instead while substitute addresses are on
  std::string strName;    // lower case; also that of the asset in the bundle
  int32_t iVersion = 0;
  int32_t iType = 0;        // a ResType
  int32_t iSize = 0;        // bytes
  uint32_t nCacheflags = 0; // not 0: from the file server, kept by name and version
  uint32_t nResID = 0;
  uint32_t nResExr = 0;
  bool bNeedAppendURL = true;
  bool m_bLoadFromLcoal = true;
  bool bOnlyDownload = false; // fetch the bundle and leave it
  std::shared_ptr<CachInfo> m_CacheInfo;
  std::shared_ptr<CookData> m_cookData;
  bool m_bAsyncLoadAsset = false; // take the asset out a frame after the bundle arrived

  static ResType String2Type(std::string_view name);
  static std::string Type2String(int32_t type);
  static int32_t CaclVersion(int32_t iMainVersion, int32_t iPatchVersion); // 2 and 15 give 2015

  // One record of the catalogue. Reading answers false for a damaged one; the stream then stands behind it.
  bool Load(StreamWrapper& stream);
  void Write(StreamWrapper& stream) const;

  const std::string& Path() const; // strUrl, or the one that stands for it

  void SetLoadFromLocal(bool local) { m_bLoadFromLcoal = local; }
  bool IsLoadFromLocal() const { return m_bLoadFromLcoal; }
  void BuildCacheInfo(SceneObject* persistParent, SceneObject* otherParent, const PrefabPoolSetting* setting);
};

} // namespace orvane
