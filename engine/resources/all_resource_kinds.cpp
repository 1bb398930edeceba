// One line for each resource type, in the order in which their managers work.
#include "engine/resources/all_resource_kinds.h"

#include "engine/config/globle_config.h"
#include "engine/core/singleton_manager.h"
#include "engine/patcher/file_cfg.h"
#include "engine/patcher/version_files.h"
#include "engine/resources/config_pack_resources.h"
#include "engine/resources/content_resources.h"
#include "engine/resources/loose_assets.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/resources/resource_manager_factory.h"
#include "engine/world/scene_cfg.h"

namespace orvane {

// Feeds a table of resource types to the manager factory and ties the resource system to the rest
// of the engine. RegisterAllResourceInstance goes through the rows from top to bottom, then hooks
// up the reader for loose assets and the update function, so it belongs before the first request
// for a resource. Each row pairs a type with the function that creates its object, and several
// types share one class. Separately, ResourceAsync starts an endless routine that hands over heavy
// resources bit by bit.
static const bool kStays = false, kGoes = true; // when nobody holds it any more
// Set in the eRT_Bone row alone; all other rows write false in that column.
static const bool kAsync = true;
// Takes the place of a fixed priority in the eRT_Model and eRT_SceneAnim rows; the other rows name
// one of their own.
static const ResLoadPriority kOfDescriptor = eRLP_Max;

// clang-format off
static const ResourceKind kKinds[] = {
  {eRT_ResInfos, "ResInfosResourceManager", 1, kGoes, false, eRLP_Highest, CreateResource<ResInfosResource>},
  {eRT_CsvList, "CsvListResourceManager", 0.1f, kGoes, false, eRLP_Highest, CreateResource<CSVListResource>},
  {eRT_IniRes, "IniResourceManager", 0.1f, kGoes, false, eRLP_Highest, CreateResource<IniResource>},
  {eRT_Dependence, "AssetDependenceResourceManager", 30, kGoes, false, eRLP_Highest, CreateResource<Resource>},
  {eRT_XMLRes, "XMLResourceManager", 0.1f, kGoes, false, eRLP_Highest, CreateResource<XMLResource>},
  {eRT_QuestRes, "QuestResourceManager", 30, kStays, false, eRLP_Highest, CreateResource<QuestResource>},
  {eRT_Model, "ModelResourceManager", 30, kGoes, false, kOfDescriptor, CreateResource<ModelResource>},
  {eRT_Material, "MaterialResourceManager", 30, kStays, false, eRLP_High, CreateResource<MaterialResource>},
  {eRT_Tex, "TextureResourceManager", 60, kGoes, false, eRLP_Normal, CreateResource<TextureResource>},
  {eRT_Effect, "EffectResourceManager", 180, kGoes, false, eRLP_High, CreateResource<ModelResource>},
  {eRT_AnimationClip, "AnimationResourceManager", 60, kGoes, false, eRLP_Normal, CreateResource<Resource>},
  {eRT_SceneAnim, "SceneAnimationResourceManager", 30, kStays, false, kOfDescriptor, CreateResource<ModelResource>},
  {eRT_MainVersionInfo, "MainVersionResourceManager", 1, kGoes, false, eRLP_Highest, CreateResource<MainVersionResource>},
  {eRT_PatchVersionFileList, "PathFileListResourceManager", 1, kGoes, false, eRLP_Highest, CreateResource<PathchFileList>},
  {eRT_VersionInfo, "VersionResourceManager", 30, kStays, false, eRLP_Highest, CreateResource<VersionResource>},
  {eRT_SceneCfg, "SceneCfgResourceManager", 180, kGoes, false, eRLP_High, CreateResource<SceneCfgResource>},
  {eRT_Terrain, "TerrainResourceManager", 180, kGoes, false, eRLP_High, CreateResource<ModelResource>},
  {eRT_LightMap, "LightMapResourceManager", 60, kGoes, false, eRLP_Normal, CreateResource<LightMapResource>},
  {eRT_Bone, "BoneResourceManager", 60, kGoes, kAsync, eRLP_High, CreateResource<ModelResource>},
  {eRT_SkinnedCompenont, "SkinnedCompenontResourceManager", 60, kGoes, false, eRLP_High, CreateResource<SkinnedCompenontResource>},
  {eRT_AttachCompenont, "AttachCompenontResourceManager", 60, kGoes, false, eRLP_High, CreateResource<ModelResource>},
  {eRT_UI, "UIResourceManager", 60, kGoes, false, eRLP_High, CreateResource<UIResource>},
  {eRT_Sound, "SoundResourceManager", 60, kGoes, false, eRLP_Highest, CreateResource<ModelResource>},
  {eRT_AnimatorControlHelper, "AnimatorControllerHelperResourceManager", 30, kStays, false, eRLP_Highest, CreateResource<AnimatorControllerHelperResource>},
  {eRT_MeshCookData, "MeshCookResourceManager", 30, kGoes, false, eRLP_Highest, CreateResource<MeshCookResource>},
  {eRT_StateMachineRes, "StateMachineResourceManager", 30, kStays, false, eRLP_Highest, CreateResource<StateMachineResource>},
  {eRT_ConfigRes, "ConfigPackManager", 0.1f, kGoes, false, eRLP_Highest, CreateResource<ConfigResource>},
  {eRT_uLuaRes, "uLuaPackManager", 0.1f, kGoes, false, eRLP_Highest, CreateResource<uLuaResource>},
  {eRT_launch_ini, "LauncherINIResourceManager", 0.1f, kGoes, false, eRLP_Highest, CreateResource<Resource>},
  {eRT_launch_serverlist, "LauncherServerListResourceManager", 0.1f, kGoes, false, eRLP_Highest, CreateResource<Resource>},
  {eRT_launch_verlog, "LauncherVerLogResourceManager", 0.1f, kGoes, false, eRLP_Highest, CreateResource<Resource>},
  {eRT_SingleFileCfg, "SingleFileCfgResourceManager", 0.1f, kGoes, false, eRLP_Highest, CreateResource<SingleFileCfg>},
  {eRT_NavMeshData, "NavMeshDataResourceManager", 1, kGoes, false, eRLP_Normal, CreateResource<NavMeshResource>},
};
// clang-format on

void RegisterAllResourceInstance() {
  // Registration follows the rows, so moving a row changes the order in which the managers work.
  // kKinds has static storage, so a reference to a row stays valid for the whole run.
  for (const ResourceKind& kind : kKinds) ResourceManagerFactory::RegManager(kind);
  RegisterComponent<Texture2DHolder>("Texture2DHolder");
  // From here on Resource has ReadLooseAsset as its way to read local assets.
  Resource::SetReadSetLocalResourceCallBack(ReadLooseAsset);
  // Stores the function itself and does not call it; the factory's update runs when this slot is
  // called.
  SingletonManager::GetInstance().m_resourceManagers.SingletonUpdate = ResourceManagerFactory::SingletonUpdate;
}

// The parameter is a copy held by the coroutine, so changing ResourceAsync::waitSecond later has
// no effect on a running loop.
static Routine Deliver(float waitSecond) {
  for (;;) {
    // Waiting comes first, so with the default nothing is delivered in the first 0.05 s. At one
    // resource a round, 40 of them take at least 40 * 0.05 = 2 s.
    co_await Seconds(waitSecond);
    // Asked anew in each round, so the switch can be turned while the routine runs; while it is
    // off, the rounds go on and deliver nothing.
    if (GlobleConfig::m_bAsyncResource) ResourceManagerFactory::AfterResLoadeAsyc();
  }
}

// waitSecond is read here once, so another interval has to be set before the component starts.
void ResourceAsync::OnStarted() { StartRoutine(Deliver(waitSecond)); }

} // namespace orvane
