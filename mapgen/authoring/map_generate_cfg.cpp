#include "mapgen/authoring/map_generate_cfg.h"

#include "engine/config/globle_config.h"
#include "engine/core/text.h"
#include "engine/formats/csv_manager.h"
#include "engine/world/generated_maps.h"
#include "mapgen/cave_builder.h"
#include "platform/drawing/light.h"
#include "platform/drawing/scene_look.h"
#include "platform/scene.h"

#include <algorithm>
#include <filesystem>

namespace orvane {

static const char* const kSceneTable = "Config/csv/Scene.csv";
static const char* const kResourceTable = "Config/ResInfo.csv";

// --- What there is ---

// False when it was read before, since the tool may have changed it.
static bool ReadOnce(CsvExWrapper& table, const std::string& path) {
  if (table.IsLoaded()) return false;
  table.SetLoad(table.LoadFile(path));
  return table.IsLoaded();
}

void MapGenerateCfg::Init() {
  const bool newScenes = ReadOnce(m_scenes, m_data.Path(kSceneTable));
  const bool newResources = ReadOnce(m_resources, m_data.Path(kResourceTable));
  if (newScenes) {
    m_lstScenes.clear();
    for (const SceneData& scene : m_scenes.Scenes())
      if (scene.m_bAutoGenerateMap) m_lstScenes.push_back(std::to_string(scene.nMapID));
  }
  if (newResources) {
    m_lstResInfo.clear();
    for (const ResInfo::Ptr& info : m_resources.m_lstResinfo)
      if (info->strName.find(ResTypeString::g_ModelPrefix) != std::string::npos)
        m_lstResInfo.push_back(std::to_string(info->nResID) + "|" + info->strName);
    FilterLayerTexture();
  }
  if (newScenes || newResources) UpdateAutoSceneCfg(SaveSceneCfgPath);
}

void MapGenerateCfg::FilterLayerTexture() {
  m_layerNames.clear();
  for (const ResInfo::Ptr& info : m_resources.m_lstResinfo)
    if (info->iType == eRT_LightMap && info->strName.find("ltm_layer_") != std::string::npos)
      m_layerNames.push_back(info->strName);
}

int32_t MapGenerateCfg::GetResIndex(int32_t id) const {
  const auto found = std::ranges::find_if(
      m_lstResInfo, [&](const std::string& entry) { return ParseNumber<int32_t>(Split(entry, '|').front()) == id; });
  return found == m_lstResInfo.end() ? -1 : static_cast<int32_t>(found - m_lstResInfo.begin());
}

ResInfo::Ptr MapGenerateCfg::GetResInfo(std::string_view name) const {
  const auto known = std::ranges::find(m_layerNames, name);
  return known == m_layerNames.end() ? nullptr : m_resources.m_mapNameResInfo.at(*known);
}

ResInfo::Ptr MapGenerateCfg::GetResInfo(uint32_t id) const {
  for (const std::string& name : m_layerNames)
    if (const ResInfo::Ptr info = GetResInfo(name); info->nResID == id) return info;
  return nullptr;
}

void MapGenerateCfg::SaveSceneInfo() { m_scenes.SaveFile(m_data.Path(kSceneTable), false); }

void MapGenerateCfg::InitAllCsvTable() {
  GlobleConfig::SetLoadRawResource(true);
  CsvManager& tables = CsvManager::GetInstance();
  const auto* names = tables.GetTablesName();
  if (!names) return;
  for (const auto& [id, name] : *names)
    if (CsvExWrapper* table = tables.GetOrCreateGetCsv(id)) table->LoadFile(m_data.Path("Config/" + name + ".csv"));
}

// --- Stored settings ---

void MapGenerateCfg::SetAutoGenMapInfoCallBack(LoadAutoGenMapInfo read) {
  if (m_read) return;
  m_read = std::move(read);
  UpdateAutoSceneCfg(SaveSceneCfgPath);
}

void MapGenerateCfg::SetCreateAutoGenMapInfo(CreateAutoGenMapInfo write) {
  if (!m_write) m_write = std::move(write);
}

void MapGenerateCfg::UpdateAutoSceneCfg(const std::string& folder) {
  namespace fs = std::filesystem;
  GeneratedMaps& maps = GeneratedMaps::GetInstance();
  maps.ForgetSettings();
  m_cfgNames.clear();
  std::vector<std::string> files;
  std::error_code ignored;
  const fs::path root = m_data.Root();
  for (fs::recursive_directory_iterator entry(m_data.Path(folder), ignored), end; entry != end;
       entry.increment(ignored))
    if (entry->is_regular_file(ignored) && entry->path().filename().string().find(".meta") == std::string::npos)
      files.push_back("Assets/" + entry->path().lexically_relative(root).generic_string());
  std::ranges::sort(files);
  for (const std::string& file : files) {
    std::optional<AutoGenMapInfo> info = m_read ? m_read(file) : std::nullopt;
    if (!info) continue;
    m_cfgNames.push_back(info->name);
    maps.m_AutoGenMapInfo.push_back(std::move(*info));
  }
}

void MapGenerateCfg::SaveAutoSceneCfg(const std::string& path, const AutoGenMapInfo& info, const std::string& folder) {
  if (m_write) m_write(path, info);
  UpdateAutoSceneCfg(folder);
}

// --- The scene ---

static std::vector<AutoGenMapInfo::LightInfo> ReadLights() {
  std::vector<AutoGenMapInfo::LightInfo> lights;
  for (const SceneObject* root : Scene::GetInstance().Roots())
    for (const Light* light : root->GetComponentsBelow<Light>())
      if (AutoGenMapInfo::LightInfo info; info.SaveLight(*light)) lights.push_back(std::move(info));
  return lights;
}

AutoGenMapInfo MapGenerateCfg::ReadScene() const {
  AutoGenMapInfo info;
  info.m_lightData = ReadLights();
  info.m_RenderInfo.Take(); // no terrain here has a light map of its own
  if (m_selectTexture.m_resInfo) info.m_iLayerTextureResID = static_cast<int32_t>(m_selectTexture.m_resInfo->nResID);
  if (const CaveBuilder* builder = Object().GetComponent<CaveBuilder>()) {
    const AutoSceneCfgInfo& used = builder->Settings();
    AutoSceneCfgInfo& cfg = info.m_autoSceneCfgInfo;
    cfg.m_fSquareWidth = used.m_fSquareWidth;
    cfg.m_iWidth = used.m_iWidth;
    cfg.m_iBorderWidth = used.m_iBorderWidth;
    cfg.WalkableGridExpandWidth = used.WalkableGridExpandWidth;
    cfg.m_lstHeightCmp = used.m_lstHeightCmp;
  }
  info.m_autoSceneCfgInfo.m_lstResIDs = m_lstResID;
  return info;
}

void MapGenerateCfg::SaveRenderSetting(const std::string& name) {
  AutoGenMapInfo info = ReadScene();
  info.name = name;
  SaveAutoSceneCfg("Assets/" + SaveSceneCfgPath + "/" + name + ".asset", info, SaveSceneCfgPath);
}

void MapGenerateCfg::UpdateScene(const std::string& cfgName) {
  const AutoGenMapInfo* info = GeneratedMaps::GetInstance().GetAutoGenMapInfo(cfgName);
  if (!info) return;
  m_lstResID = info->m_autoSceneCfgInfo.m_lstResIDs;
  if (m_worldRuns) return;
  info->ApplyLight();
  info->ApplyRenderring();
  if (CaveBuilder* builder = Object().GetComponent<CaveBuilder>()) {
    builder->Create(info, m_selectTexture.m_texs, nullptr);
    builder->Show(true);
  }
}

} // namespace orvane
