// Makes the client's own files out of the readable sources in content/ and the assets that programs have made.
//
//   pack_content SOURCES MADE TARGET     TARGET/content        what the application brings along
//                                        TARGET/file_server    what the patcher fetches from
//                                        TARGET/loose_content  the same, unpacked, for the raw-resource mode
//
// What it can pack stands in kinds.cpp.
#include "engine/config/globle_config_ip.h"
#include "engine/core/string_helper.h"
#include "engine/core/text.h"
#include "engine/core/xml.h"
#include "engine/patcher/version_files.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/world/scene_anim_cmd.h"
#include "game/account/platform_login.h"
#include "game/start/connect_login.h"
#include "game/start/qy_m_game.h"
#include "game/tables/all_table_defines.h"
#include "game/ui/register_ui.h"
#include "game/world/scene_triggers.h"
#include "platform/archive.h"
#include "platform/object_template.h"
#include "platform/ui/widgets.h"
#include "tools/pack/kept.h"
#include "tools/pack/kinds.h"
#include "tools/pack/xml_lines.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <fstream>

using namespace orvane;
using IP = GlobleConfig_IP;

namespace {

struct Version {
  int32_t main = 0, patch = 0;
  int32_t Number() const { return ResInfo::CaclVersion(main, patch); }
};

class Packer {
public:
  Packer(const std::string& content, const std::string& made, const std::string& target)
      : m_sources(content, made), m_application(target + "/content"), m_server(target + "/file_server"),
        m_loose(target + "/loose_content"), m_kept(m_sources, target + "/kept") {}
  bool Run();

private:
  void Write(const Folder& folder, const std::string& file, const std::string& bytes);
  void WriteOnServer(const std::string& file, const std::string& bytes);
  void WriteConfig(std::string_view file, const std::string& asset, const std::string& bytes);

  void ReadVersions();
  void NumberResources();
  void PackConfig(const ConfigKind& kind);
  void PackResource(const std::string& file, const ResourceKind& kind);
  void PackCatalogue();
  void PackFirstScene();
  void PackVersions();
  std::string PatchList(int32_t newestPatch);

  Sources m_sources;
  Folder m_application, m_server, m_loose;
  Kept m_kept;
  XMLElement m_patches; // as the sources tell them
  Version m_package, m_newest;
  std::map<std::string, Version> m_patched; // bundles by path: what changed them last
  std::vector<ResInfo> m_resources;
};

} // namespace

// --- Files ---

// Not durably: that takes long for so many, and a broken run is done again.
void Packer::Write(const Folder& folder, const std::string& file, const std::string& bytes) {
  const std::filesystem::path path = folder.Path(file);
  std::error_code ignored;
  std::filesystem::create_directories(path.parent_path(), ignored);
  std::ofstream out(path, std::ios::binary);
  if (!out.write(bytes.data(), static_cast<std::streamsize>(bytes.size())).flush())
    m_sources.Fail(file, 0, "cannot be written");
}

// Below the address that InitGameCfg puts together.
void Packer::WriteOnServer(const std::string& file, const std::string& bytes) {
  Write(m_server, "orvane/Android/V" + std::to_string(m_package.main) + "/" + file, bytes);
}

void Packer::WriteConfig(std::string_view file, const std::string& asset, const std::string& bytes) {
  const std::string path = std::string(IP::s_ConfigPath) + std::string(file);
  const std::string bundle = PackArchive({{asset, bytes}});
  Write(m_application, path, bundle);
  WriteOnServer(path, bundle);
}

void Packer::PackConfig(const ConfigKind& kind) {
  ConfigPackWriter pack(kind.form);
  for (const ConfigText& text : kind.read(m_sources)) {
    pack.Add(text.id, text.name, text.text);
    Write(m_loose, std::string(IP::s_ConfigPath) + text.loose, text.text);
  }
  WriteConfig(kind.pack, kind.asset, pack.Bytes());
}

// --- Resources ---

static std::string NameOf(const std::string& file) {
  const std::string name = StringHelper::ConvFileName(file.substr(file.rfind('/') + 1));
  return name.substr(0, name.rfind('.'));
}

// In the order of their paths. Tables may refer to them, so they are numbered before anything is packed.
void Packer::NumberResources() {
  constexpr uint32_t kFirst = 100000;
  for (const std::string& file : m_sources.Below("")) {
    if (!ResourceKindOf(file)) continue;
    const uint32_t number = kFirst + static_cast<uint32_t>(m_sources.m_numbers.size());
    if (!m_sources.m_numbers.emplace(NameOf(file), number).second)
      m_sources.Fail(file, 0, "there is another resource of this name");
  }
}

void Packer::PackResource(const std::string& file, const ResourceKind& kind) {
  const std::vector<PackedFile> files = kind.takesLong ? m_kept.Read(kind, file) : kind.read(m_sources, file);
  const std::string bundle = PackArchive(files);
  const std::string folder = file.substr(0, file.rfind('/') + 1);
  ResInfo info;
  info.iType = kind.type;
  info.strName = NameOf(file);
  info.strUrl = StringHelper::ConvFileName(folder) + info.strName + std::string(kBundleExtension);
  info.iSize = static_cast<int32_t>(bundle.size());
  info.nResID = m_sources.m_numbers[info.strName];
  const auto patched = m_patched.find(info.strUrl);
  info.iVersion = (patched == m_patched.end() ? m_package : patched->second).Number();

  Write(m_application, info.strUrl, bundle);
  if (patched != m_patched.end()) WriteOnServer(info.strUrl, bundle);
  for (const auto& [name, bytes] : files) Write(m_loose, folder + name, bytes);
  m_resources.push_back(std::move(info));
}

void Packer::PackCatalogue() {
  const std::string catalogue = ResInfosResource::Write(m_resources);
  WriteConfig(IP::s_ResInfoFile, "res.bytes", catalogue);
  Write(m_loose, "config/res.bytes", catalogue);
}

// It stands before there is a catalogue, and tells the client which form the other files have.
void Packer::PackFirstScene() {
  std::vector<PackedFile> files = ReadObject(m_sources, "first_scene.object");
  Write(m_application, "first_scene.vxpak", PackArchive(files));
  std::string& scene = files.front().second;
  scene = ReplaceAll(scene, "<QyMGame", "<QyMGame m_bLoadRawResource=\"true\"");
  Write(m_loose, "first_scene.vxpak", PackArchive(files));
}

// --- Versions ---

static Version VersionOf(const XMLElement& element) {
  const auto number = [&](const char* name) {
    const std::string* text = element.Attribute(name);
    return text ? ParseNumber<int32_t>(*text).value_or(0) : 0;
  };
  return {number("MainVersion"), number("PatchVersion")};
}

void Packer::ReadVersions() {
  const std::string file = "patches.xml", text = m_sources.Read(file);
  CheckXml(m_sources, file, text);
  m_patches = XML::Read(text).value_or(XMLElement());
  m_package = m_newest = VersionOf(m_patches);
  if (m_package.main < 1) m_sources.Fail(file, m_patches.Line, "does not tell the version of the application");
  for (const XMLElement& patch : m_patches.Children) {
    const Version version = VersionOf(patch);
    if (version.Number() > m_newest.Number()) m_newest = version;
    for (const XMLElement& bundle : patch.Children)
      if (const std::string* path = bundle.Attribute("Path")) m_patched[*path] = version;
  }
}

// The list of all patches up to one, with the sizes of their files.
std::string Packer::PatchList(int32_t newestPatch) {
  XMLElement list = m_patches;
  std::erase_if(list.Children, [&](const XMLElement& patch) { return VersionOf(patch).patch > newestPatch; });
  for (XMLElement& patch : list.Children)
    for (XMLElement& file : patch.Children) {
      const std::string path = file.Attribute("Path") ? *file.Attribute("Path") : "";
      const auto info = std::ranges::find(m_resources, path, &ResInfo::strUrl);
      if (info == m_resources.end()) m_sources.Fail("patches.xml", file.Line, "there is no bundle " + path);
      if (info != m_resources.end()) file.Attributes.emplace_back("Size", std::to_string(info->iSize));
    }
  return XML::Write(list);
}

void Packer::PackVersions() {
  static constexpr std::string_view files[MainVersionResource::kEntries] = {
      IP::s_ResInfoFile,       IP::s_CsvPackFile,    IP::s_IniPackFile, IP::s_XMLPackFile,
      IP::s_QuestPackFile,     IP::s_uLuaPackFile,   IP::s_LuaPackFile, IP::s_strSingleFileCfgFile,
      IP::m_strPathchFileList, IP::m_strVersionsFile};
  std::array<std::string, MainVersionResource::kEntries> addresses;
  for (size_t i = 0; i < addresses.size(); i++)
    addresses[i] = std::string(files[i]) + ":" + std::string(IP::s_ConfigPath) + std::string(files[i]);
  WriteConfig(IP::m_strMainVerInfo, "mainversion.bytes",
              MainVersionResource::Write(m_package.main, m_package.patch, addresses));

  VersionResource::m_iCsvVersion = VersionResource::m_iResVersion = m_newest.Number();
  VersionResource::m_iMainVersion = m_newest.main;
  VersionResource::m_iPatchVersion = m_newest.patch;
  WriteConfig(IP::m_strVersionsFile, "versions.bytes", VersionResource::Write());
  const std::string editions = m_sources.Read("filecfg.xml");
  CheckXml(m_sources, "filecfg.xml", editions);
  WriteConfig(IP::s_strSingleFileCfgFile, "filecfg.xml", editions);

  // The application knows the patches that it contains.
  const std::string path = std::string(IP::s_ConfigPath) + std::string(IP::m_strPathchFileList);
  Write(m_application, path, PackArchive({{"patchfilelist.xml", PatchList(m_package.patch)}}));
  WriteOnServer(path, PackArchive({{"patchfilelist.xml", PatchList(m_newest.patch)}}));
}

bool Packer::Run() {
  ReadVersions();
  NumberResources();
  for (const ConfigKind& kind : ConfigKinds()) PackConfig(kind);
  for (const std::string& file : m_sources.Below(""))
    if (const ResourceKind* kind = ResourceKindOf(file)) PackResource(file, *kind);
  PackCatalogue();
  PackFirstScene();
  PackVersions();
  return m_sources.Good();
}

// As the client does at its start, so that it can read the sources.
static void RegisterReaders() {
  RegisterWidgets();
  RegisterUiComponents();
  RegisterSceneTriggers();
  RegisterSceneParts();
  RegisterSceneAnimCmds();
  RegisterPlatformLogin();
  RegisterComponent<QyMGame>("QyMGame");
  ConnectLogin();
  AllTableDefines::RegisteAllTables();
  AllIniDefines::RegisteAllTables();
}

int main(int argc, char** argv) {
  if (argc != 4) {
    std::fprintf(stderr, "Usage: %s SOURCES MADE TARGET\n", argv[0]);
    return 2;
  }
  RegisterReaders();
  return Packer(argv[1], argv[2], argv[3]).Run() ? 0 : 1;
}
