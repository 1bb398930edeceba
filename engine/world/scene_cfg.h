// The description of a hand-made scene: light, camera, mist, what stands in it and its map points. The packer writes
// it, the client reads it.
#pragma once
#include "engine/formats/datablock/data_block_file.h"
#include "engine/resources/resource.h"
#include "engine/world/entity_base_info.h"

namespace orvane {

class Camera;
class Light;

struct DirectionLightData : DataBlock {
  using DataBlock::DataBlock;
  Color m_Color{0, 0, 0, 0};
  float m_fIntensity = 0;
  uint32_t m_uCookie = 0, m_uCookieSize = 10;
  int32_t m_uCullMask = 0; // stored only, like the two before it
  uint32_t m_uLightMode = 2;
  Quaternion m_quat{0, 0, 0, 0}; // on the light's parent
  bool ReadBlockData(StreamWrapper& stream) override;
  bool WriteBlockData(StreamWrapper& stream) override;
};

struct ShadowData : DataBlock {
  using DataBlock::DataBlock;
  uint16_t m_uShadowMode = 1;
  float m_fShadowStrength = 0.3f, m_fShadowBias = 0.05f;
  float m_fSoftness = 4, m_fSoftnessFade = 1; // stored only
  bool ReadBlockData(StreamWrapper& stream) override;
  bool WriteBlockData(StreamWrapper& stream) override;
};

struct CamBlendSkyBoxData : DataBlock {
  using DataBlock::DataBlock;
  float m_fFov = 45, m_fFar = 60, m_fNear = 1;
  int32_t m_nCullingMask = 0;
  float m_fBlurSepred = 1.5f, m_fUseAlphaMask = 0.5f, m_fBloomIntensity = 1, m_fBloomThreshhold = 0.5f;
  int32_t m_nBlurInterations = 2;
  bool m_bBlendMode = false;
  Color m_colBGColor{0, 0, 0, 1};
  // How figures are shaded here.
  Color MainColor{0, 0, 0, 1}, RimColor{0, 0, 0, 1};
  float fPower = 0;
  Color ShadowColor{0, 0, 0, 1}, HighLightColor{0, 0, 0, 1};
  float fCutOff = 0;
  bool ReadBlockData(StreamWrapper& stream) override;
  bool WriteBlockData(StreamWrapper& stream) override;
};

struct RenderSettingData : DataBlock {
  using DataBlock::DataBlock;
  int32_t m_nTerrainLightIndex = -1;
  Color m_colorAmbientLight{0, 0, 0, 0};
  float m_fFlareStrength = 0;
  bool m_bFog = false;
  Color m_FogColor{0, 0, 0, 0};
  float m_fFogDensity = 0, m_fFogEndDistance = 0;
  uint16_t m_fogMode = 0;
  float m_fFogStartDistance = 0, m_fHaloStrength = 0;
  bool ReadBlockData(StreamWrapper& stream) override;
  bool WriteBlockData(StreamWrapper& stream) override;
  void Apply() const; // to what is drawn
  void Take();        // from there
};

using EntityInfoList = std::vector<std::shared_ptr<EntityBaseInfo>>;

struct EntityInfoListData : DataBlock {
  using DataBlock::DataBlock;
  EntityInfoList m_ListAllEntityBaseInfo;     // shown when they come into view
  EntityInfoList m_ListAllBoneEntityBaseInfo; // figures among them, kept for those who ask
  bool ReadBlockData(StreamWrapper& stream) override;
  bool WriteBlockData(StreamWrapper& stream) override;
};

struct MapPoint {
  Vector2 vCenter; // on the ground
  uint8_t type = 0;
  int32_t index = 0;
};

struct MapPointData : DataBlock {
  using DataBlock::DataBlock;
  std::vector<MapPoint> ListPoints;
  bool ReadBlockData(StreamWrapper& stream) override;
  bool WriteBlockData(StreamWrapper& stream) override;
};

class SceneCfg : public DataBlockFile {
public:
  static constexpr int32_t kFileType = 2147483647;
  explicit SceneCfg(std::string name = {}); // all blocks with their defaults
  static void RegisterBlocks();             // once, before the first one
  static void UnregisterBlocks();

  DirectionLightData& GetDirLightData() const { return Block<DirectionLightData>(eDB_Lights); }
  ShadowData& GetShadowData() const { return Block<ShadowData>(eDB_Shadow); }
  CamBlendSkyBoxData& GetCamBlendSkyBoxData() const { return Block<CamBlendSkyBoxData>(eDB_CameraData); }
  EntityInfoListData& GetEntityInfoListModel() const { return Block<EntityInfoListData>(eDB_EntityList); }
  RenderSettingData& GetRenderSettingBoxData() const { return Block<RenderSettingData>(eDB_RenderSetting); }
  MapPointData& GetMapPointDataBlock() const { return Block<MapPointData>(eDB_MapPoint); }

  void ApplyData(Camera* camera, Light* light) const; // needs both

protected:
  bool CheckType(int32_t fileType) const override { return fileType == kFileType; }

private:
  template <class T> T& Block(int32_t kind) const { return static_cast<T&>(*GetDataBlock(kind)); }
};

class SceneCfgResource : public TextResource {
public:
  using TextResource::TextResource;
  const std::shared_ptr<const SceneCfg>& GetSceneCfg() const { return m_scenecfg; }
  bool LoadResourceWhenDownloaded() override;

private:
  std::shared_ptr<const SceneCfg> m_scenecfg;
};

} // namespace orvane
