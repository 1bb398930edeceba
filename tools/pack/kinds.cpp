// The kinds of content.
#include "tools/pack/kinds.h"

#include "engine/config/globle_config_ip.h"

namespace orvane {

using IP = GlobleConfig_IP;

// The order matters: the first prefix that fits wins, so a prefix that is the beginning of another
// has to stand after it. A row that ends in true sets takesLong.
static constexpr ResourceKind kResources[] = {
    {ResTypeString::g_UIPrefix, eRT_UI, ReadObject},
    {ResTypeString::g_ModelPrefix, eRT_Model, ReadObject},
    {"mo_", eRT_Model, ReadObject},
    {ResTypeString::g_TexturePrefix, eRT_Tex, ReadPicture},
    {ResTypeString::g_BonePrefix, eRT_Bone, ReadObject},
    {ResTypeString::g_TerrainlPrefix, eRT_Terrain, ReadObject},
    {ResTypeString::g_SceneCfgPrefix, eRT_SceneCfg, ReadScene, true},
    {ResTypeString::g_FxPrefix, eRT_Effect, ReadObject},
    {ResTypeString::g_LightMapPrefix, eRT_LightMap, ReadLightMap, true},
    {ResTypeString::g_AttachModelPrefix, eRT_AttachCompenont, ReadObject},
    {ResTypeString::g_SkinMeshPrefix, eRT_SkinnedCompenont, ReadObject},
    {ResTypeString::g_MaterialPrefix, eRT_Material, ReadObject},
    {ResTypeString::g_SoundPrefix, eRT_Sound, ReadObject},
    {ResTypeString::g_AnimPrefix, eRT_AnimationClip, ReadFile},
    {ResTypeString::g_ScenceAnimPrefix, eRT_SceneAnim, ReadObject},
    {ResTypeString::g_AnimControlCfgPrefix, eRT_AnimatorControlHelper, ReadObject},
    {ResTypeString::g_Statemachines, eRT_StateMachineRes, ReadObject},
    {ResTypeString::g_NavMeshPrefix, eRT_NavMeshData, ReadWays, true},
};

// Folders do not count: "models/mo_cart" is looked up as "mo_cart". Without a slash rfind gives
// npos, and adding 1 wraps it to 0, so the whole text is the name. The pointer leads into the
// constant table and stays valid.
const ResourceKind* ResourceKindOf(std::string_view file) {
  const std::string_view name = file.substr(file.rfind('/') + 1);
  for (const ResourceKind& kind : kResources)
    if (name.starts_with(kind.prefix)) return &kind;
  return nullptr;
}

// The client reads packs of Lua texts, but nothing in it runs them.
static std::vector<ConfigText> NoTexts(Sources&) { return {}; }

// Each row joins a pack, its asset, its form and the reader of its texts. The form is held by
// reference, so it must outlive the list. A kind whose reader is NoTexts still has its row, with
// an empty list of texts.
std::vector<ConfigKind> ConfigKinds() {
  return {
      {IP::s_CsvPackFile, "csv.bytes", kCsvPack, ReadTables},
      {IP::s_IniPackFile, "ini.bytes", kIniPack, ReadIniFiles},
      {IP::s_XMLPackFile, "xml.bytes", kXmlPack, ReadXmlFiles},
      {IP::s_QuestPackFile, "quest.bytes", kQuestPack, ReadQuests},
      {IP::s_uLuaPackFile, "ulua.bytes", kuLuaPack, NoTexts},
      {IP::s_LuaPackFile, "luainfo.bytes", kLuaPack, NoTexts},
  };
}

} // namespace orvane
