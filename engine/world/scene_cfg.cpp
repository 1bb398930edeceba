/*
 * Turns the blocks of a scene description into bytes and back, and carries their values over to
 * the camera, the light and the look of the scene. One field list per block serves both
 * directions, so reading and writing can't drift apart. A table ties each block kind to the
 * function that makes it; registration and the SceneCfg constructor both walk it. Blocks must be
 * registered before a description is read, and a resource parses its bytes once and then hands out
 * the shared result.
 */
#include "engine/world/scene_cfg.h"

#include "engine/core/debug_custom.h"
#include "engine/world/terrain_data.h"
#include "platform/drawing/camera.h"
#include "platform/drawing/light.h"
#include "platform/drawing/scene_look.h"

namespace orvane {

// --- Blocks: the order of their fields, once for reading and writing ---

namespace {
// The overload is picked by the type of the field, so changing a member's type in the header also
// changes what is read from the stream. A new field type needs an overload here and in Writer.
struct Reader {
  StreamWrapper& stream;
  void operator()(bool& v) const { stream.ReadBool(v); }
  void operator()(uint8_t& v) const { stream.ReadByte(v); }
  void operator()(uint16_t& v) const { stream.ReadUShort(v); }
  void operator()(int32_t& v) const { stream.ReadInt(v); }
  void operator()(uint32_t& v) const { stream.ReadUInt(v); }
  void operator()(float& v) const { stream.ReadFloat(v); }
  void operator()(Color& v) const { stream.ReadColor(v); }
  void operator()(Vector2& v) const { stream.ReadVector2(v); }
  void operator()(Quaternion& v) const { stream.ReadVector4(v); }
};
struct Writer {
  StreamWrapper& stream;
  void operator()(bool v) const { stream.WriteBool(v); }
  void operator()(uint8_t v) const { stream.WriteByte(v); }
  void operator()(uint16_t v) const { stream.WriteUShort(v); }
  void operator()(int32_t v) const { stream.WriteInt(v); }
  void operator()(uint32_t v) const { stream.WriteUInt(v); }
  void operator()(float v) const { stream.WriteFloat(v); }
  void operator()(const Color& v) const { stream.WriteColor(v); }
  void operator()(const Vector2& v) const { stream.WriteVector2(v); }
  void operator()(const Quaternion& v) const { stream.WriteVector4(v); }
};
} // namespace

// Defines both block methods from one field list. The fold over the comma operator runs from left
// to right, so the order of the arguments is the order in the file. The arguments are written with
// b because that is the parameter name inside ForFields.
#define SCENE_BLOCK(Type, ...)                                                                                         \
  template <class Each> static void ForFields(Type& b, const Each& each) {                                             \
    const auto all = [&](auto&... fields) { (each(fields), ...); };                                                    \
    all(__VA_ARGS__);                                                                                                  \
  }                                                                                                                    \
  bool Type::ReadBlockData(StreamWrapper& stream) {                                                                    \
    ForFields(*this, Reader{stream});                                                                                  \
    return true;                                                                                                       \
  }                                                                                                                    \
  bool Type::WriteBlockData(StreamWrapper& stream) {                                                                   \
    ForFields(*this, Writer{stream});                                                                                  \
    return true;                                                                                                       \
  }

// These lists are the file format: moving, adding or dropping a field shifts everything behind it
// in the block, and files already written no longer match. The order of declaration in the header
// has no effect.
SCENE_BLOCK(DirectionLightData, b.m_Color, b.m_fIntensity, b.m_uCookie, b.m_uCookieSize, b.m_uCullMask, b.m_uLightMode,
            b.m_quat)
SCENE_BLOCK(ShadowData, b.m_uShadowMode, b.m_fShadowStrength, b.m_fShadowBias, b.m_fSoftness, b.m_fSoftnessFade)
SCENE_BLOCK(CamBlendSkyBoxData, b.m_fFov, b.m_fFar, b.m_fNear, b.m_nCullingMask, b.m_fBlurSepred, b.m_fUseAlphaMask,
            b.m_fBloomIntensity, b.m_fBloomThreshhold, b.m_nBlurInterations, b.m_bBlendMode, b.m_colBGColor,
            b.MainColor, b.RimColor, b.fPower, b.ShadowColor, b.HighLightColor, b.fCutOff)
SCENE_BLOCK(RenderSettingData, b.m_nTerrainLightIndex, b.m_colorAmbientLight, b.m_fFlareStrength, b.m_bFog,
            b.m_FogColor, b.m_fFogDensity, b.m_fFogEndDistance, b.m_fogMode, b.m_fFogStartDistance, b.m_fHaloStrength)

bool EntityInfoListData::ReadBlockData(StreamWrapper& stream) {
  // One count covers both lists; the type of each loaded record decides where it goes. The check
  // for failure ends the loop early when the stream breaks off before the count is used up.
  for (int32_t left = stream.ReadCount(EntityBaseInfo::kSmallestRecord); left > 0 && !stream.Failed(); left--) {
    auto info = std::make_shared<EntityBaseInfo>();
    info->Load(stream);
    (info->m_eResType == eRT_Bone ? m_ListAllBoneEntityBaseInfo : m_ListAllEntityBaseInfo).push_back(std::move(info));
  }
  return true;
}

bool EntityInfoListData::WriteBlockData(StreamWrapper& stream) {
  // The sum of both lists, as the reader expects: 3 plain entities and 2 bone ones give 5. Plain
  // ones are written first, so the order between the two lists is not kept, only the order within
  // each.
  stream.WriteInt(static_cast<int32_t>(m_ListAllEntityBaseInfo.size() + m_ListAllBoneEntityBaseInfo.size()));
  for (const EntityInfoList* list : {&m_ListAllEntityBaseInfo, &m_ListAllBoneEntityBaseInfo})
    for (const auto& info : *list) info->Save(stream);
  return true;
}

bool MapPointData::ReadBlockData(StreamWrapper& stream) {
  // Bytes of one point: 8 for the two floats of the centre, 1 for the type and 4 for the index. It
  // has to follow any change to the fields read below.
  const int32_t kRecordSize = 13;
  for (int32_t left = stream.ReadCount(kRecordSize); left > 0; left--) {
    MapPoint& point = ListPoints.emplace_back();
    stream.ReadVector2(point.vCenter);
    stream.ReadByte(point.type);
    stream.ReadInt(point.index);
  }
  return true;
}

bool MapPointData::WriteBlockData(StreamWrapper& stream) {
  stream.WriteInt(static_cast<int32_t>(ListPoints.size()));
  for (const MapPoint& point : ListPoints) {
    stream.WriteVector2(point.vCenter);
    stream.WriteByte(point.type);
    stream.WriteInt(point.index);
  }
  return true;
}

// --- The file ---

template <class T, int32_t kind> static std::unique_ptr<DataBlock> MakeBlock(int32_t, int32_t) {
  // The two sizes are ignored; they are there so that the function fits the same pointer type as
  // MakeOfSize. The kind is a template argument because a plain function pointer can't carry it
  // along.
  return std::make_unique<T>(strDBType::ms_AllType[kind], kind, &DataBlockFactoryManager::GetInstance());
}
template <class T> static std::unique_ptr<DataBlock> MakeOfSize(int32_t width, int32_t depth) {
  return std::make_unique<T>(width, depth);
}

namespace {
struct BlockKind {
  eDBType kind;
  CreateBlock make;
  bool ofScene = true; // otherwise only known by its name
};
} // namespace

// The last two need a width and a depth, so they are registered for the factory but left out of a
// new SceneCfg. A kind must be paired with the class its getter in SceneCfg names, since that
// getter casts without a check.
static constexpr BlockKind kBlocks[] = {
    {eDB_CameraData, MakeBlock<CamBlendSkyBoxData, eDB_CameraData>},
    {eDB_Shadow, MakeBlock<ShadowData, eDB_Shadow>},
    {eDB_Lights, MakeBlock<DirectionLightData, eDB_Lights>},
    {eDB_EntityList, MakeBlock<EntityInfoListData, eDB_EntityList>},
    {eDB_RenderSetting, MakeBlock<RenderSettingData, eDB_RenderSetting>},
    {eDB_MapPoint, MakeBlock<MapPointData, eDB_MapPoint>},
    {eDB_Heights, MakeOfSize<TerrainHeightData>, false},
    {eDB_Block, MakeOfSize<TerrainBlockData>, false},
};

void SceneCfg::RegisterBlocks() {
  for (const BlockKind& block : kBlocks)
    DataBlockFactoryManager::GetInstance().RegEntityFactory(strDBType::ms_AllType[block.kind], block.kind, block.make);
}

void SceneCfg::UnregisterBlocks() {
  for (const BlockKind& block : kBlocks)
    DataBlockFactoryManager::GetInstance().UnRegEntityFactory(strDBType::ms_AllType[block.kind], block.kind);
}

SceneCfg::SceneCfg(std::string name)
    : DataBlockFile(std::move(name), kFileType, eDB_MaxData, &DataBlockFactoryManager::GetInstance()) {
  // Every block with a getter exists from here on, so the getters can dereference without a test,
  // even when a file lacks one of them.
  for (const BlockKind& block : kBlocks)
    if (block.ofScene) CreateDataBlock(block.make(0, 0));
}

bool SceneCfgResource::LoadResourceWhenDownloaded() {
  // A second call keeps the parsed description and doesn't need the bytes any more.
  if (m_scenecfg) return true;
  if (m_byte.empty()) return false;
  auto config = std::make_shared<SceneCfg>();
  // The stream only views m_byte, so the bytes must stay untouched until Initialize is done; that
  // is why the unloading comes last.
  StreamWrapper stream{std::string_view(m_byte)};
  config->Initialize(stream); // a damaged one keeps the blocks before the damage
  m_scenecfg = std::move(config);
  UnloadParesedResource();
  return true;
}

// --- What it does to the scene ---

void SceneCfg::ApplyData(Camera* camera, Light* light) const {
  if (!camera || !light) return;
  const CamBlendSkyBoxData& view = GetCamBlendSkyBoxData();
  // Only reported: the two distances are still set as they are. The defaults, 60 and 1, differ by
  // 59 and pass.
  if (view.m_fFar - view.m_fNear < 0.1f) DebugCustom::LogError("Camera Far - Near < 0.1f");
  camera->SetNear(view.m_fNear);
  camera->SetFar(view.m_fFar);
  camera->SetBackground(view.m_colBGColor);

  const DirectionLightData& sun = GetDirLightData();
  const ShadowData& shadow = GetShadowData();
  light->shadowBias = shadow.m_fShadowBias;
  light->shadowType = shadow.m_uShadowMode;
  light->shadowStrength = shadow.m_fShadowStrength;
  light->intensity = sun.m_fIntensity;
  light->renderMode = static_cast<int32_t>(sun.m_uLightMode);
  light->color = sun.m_Color;
  // A fixed mask, whatever m_uCullMask holds. Its top bit is set, so the value doesn't fit a
  // positive int32_t and the cast keeps the bits.
  light->cullingMask = static_cast<int32_t>(0xE001BF11);
  light->Object().SetLocalRotation(sun.m_quat);
}

// Copies to the one shared look, so the last description applied wins. m_nTerrainLightIndex has no
// counterpart there and is left out.
void RenderSettingData::Apply() const {
  SceneLook& look = SceneLook::GetInstance();
  look.fog = m_bFog;
  look.ambient = m_colorAmbientLight;
  look.fogColor = m_FogColor;
  look.fogDensity = m_fFogDensity;
  look.fogEnd = m_fFogEndDistance;
  look.fogStart = m_fFogStartDistance;
  look.flareStrength = m_fFlareStrength;
  look.haloStrength = m_fHaloStrength;
  look.fogMode = m_fogMode;
}

// The reverse of Apply; a field added to one belongs in the other. m_nTerrainLightIndex keeps its
// value, and the fog mode is narrowed to the 16 bits it has in the file.
void RenderSettingData::Take() {
  const SceneLook& look = SceneLook::GetInstance();
  m_bFog = look.fog;
  m_colorAmbientLight = look.ambient;
  m_FogColor = look.fogColor;
  m_fFogDensity = look.fogDensity;
  m_fFogEndDistance = look.fogEnd;
  m_fFogStartDistance = look.fogStart;
  m_fFlareStrength = look.flareStrength;
  m_fHaloStrength = look.haloStrength;
  m_fogMode = static_cast<uint16_t>(look.fogMode);
}

} // namespace orvane
