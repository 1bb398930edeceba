// For tools that make the settings of generated maps: lists what there is to choose from, takes the settings of the
// scene as it stands, and tries stored ones out. The tool says how settings are stored.
#pragma once
#include "engine/formats/csv_all_res_info.h"
#include "engine/formats/scene_info.h"
#include "engine/world/auto_scene_cfg.h"
#include "platform/component.h"
#include "platform/files.h"

#include <optional>

namespace orvane {

// Stands on the object of the generator.
class MapGenerateCfg : public Component {
public:
  using LoadAutoGenMapInfo = std::function<std::optional<AutoGenMapInfo>(const std::string& path)>;
  using CreateAutoGenMapInfo = std::function<void(const std::string& path, const AutoGenMapInfo& info)>;

  Folder m_data{""}; // where the authors' files lie; for the tool's two operations it is called "Assets"
  bool m_worldRuns = false;
  std::string SaveSceneCfgPath = "Data/ProducalMapGenerator/AutoSceneCfg";

  void Init(); // reads the tables, once
  void InitAllCsvTable();
  void SaveSceneInfo();

  // --- What there is ---
  const std::vector<std::string>& GetScenesID() const { return m_lstScenes; }  // of generated maps
  SceneData* GetSceneInfo(int32_t id) { return m_scenes.GetSceneData(id); }    // SaveSceneInfo stores what is changed
  const std::vector<std::string>& GetResInfos() const { return m_lstResInfo; } // models for borders: "id|name"
  int32_t GetResIndex(int32_t id) const;                                       // in that list; -1 for none
  const std::vector<std::string>& GetAllLayerTextureName() const { return m_layerNames; }
  ResInfo::Ptr GetResInfo(std::string_view name) const; // of the pictures for layers; null for none
  ResInfo::Ptr GetResInfo(uint32_t id) const;

  // --- Stored settings ---
  void SetAutoGenMapInfoCallBack(LoadAutoGenMapInfo read); // both only once
  void SetCreateAutoGenMapInfo(CreateAutoGenMapInfo write);
  void UpdateAutoSceneCfg(const std::string& folder); // makes those of a folder the ones that the scenes know
  const std::vector<std::string>& GetAutoSceneCfgs() const { return m_cfgNames; }
  void SaveAutoSceneCfg(const std::string& path, const AutoGenMapInfo& info, const std::string& folder);

  // --- The scene ---
  struct SelectTexture {
    std::vector<std::string> m_texs; // pictures of the layers
    ResInfo::Ptr m_resInfo;          // the resource that holds them
  } m_selectTexture;
  std::vector<int32_t> m_lstResID;                 // what stands along walls
  void SaveRenderSetting(const std::string& name); // stores them under this name
  void UpdateScene(const std::string& cfgName);    // makes a map of them, unless the world runs

private:
  AutoGenMapInfo ReadScene() const;
  void FilterLayerTexture();

  // A copied tool reads its own.
  struct SceneTable : SceneInfo {
    SceneTable() = default;
    SceneTable(const SceneTable&) : SceneInfo() {}
  } m_scenes;
  struct ResourceTable : CsvAllResInfo {
    ResourceTable() = default;
    ResourceTable(const ResourceTable&) : CsvAllResInfo() {}
  } m_resources;
  std::vector<std::string> m_lstScenes, m_lstResInfo, m_layerNames, m_cfgNames;
  LoadAutoGenMapInfo m_read;
  CreateAutoGenMapInfo m_write;
};

} // namespace orvane
