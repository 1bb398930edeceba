// Makes the client's own files out of the readable sources in content/.
//
//   pack_content SOURCES PICTURES TARGET     TARGET/content        what the application brings along
//                                            TARGET/file_server    what the patcher fetches from
//                                            TARGET/loose_content  the same, unpacked, for the raw-resource mode
#include "engine/config/globle_config_ip.h"
#include "engine/core/string_helper.h"
#include "engine/core/text.h"
#include "engine/core/xml.h"
#include "engine/formats/csv_ex.h"
#include "engine/formats/csv_manager.h"
#include "engine/formats/layout_parts.h"
#include "engine/patcher/version_files.h"
#include "engine/resources/config_pack.h"
#include "engine/resources/res_infos_resource.h"
#include "game/tables/all_table_defines.h"
#include "game/tables/all_tables.h"
#include "game/tables/csv_table.h"
#include "platform/files.h"
#include "platform/log.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <map>

using namespace orvane;
using IP = GlobleConfig_IP;

namespace {

constexpr uint32_t kLoginConfigIni = 3;

struct Version {
  int32_t main = 0, patch = 0;
  int32_t Number() const { return ResInfo::CaclVersion(main, patch); }
};

// Turns the sources into bundles for the application and the server and into loose files. Run
// calls the steps in an order that they depend on, because they hand results on through the
// fields: the parts are needed to expand layouts, the version of the package for the paths on the
// server, the numbers for the resources, and the finished resources for the sizes in the patch
// lists. A fault only clears m_good, and the remaining steps still run.
class Packer {
public:
  Packer(const std::string& sources, const std::string& pictures, const std::string& target)
      : m_sources(sources), m_pictures(pictures), m_application(target + "/content"), m_server(target + "/file_server"),
        m_loose(target + "/loose_content") {}
  bool Run();

private:
  using File = std::pair<std::string, std::string>; // its name and its bytes

  void Fail(const std::string& why);
  std::string Source(const std::string& file);
  void Write(const Folder& folder, const std::string& file, const std::string& bytes);
  void WriteOnServer(const std::string& file, const std::string& bytes);
  void WriteConfig(std::string_view file, const std::string& asset, const std::string& bytes);

  void ReadParts();
  void ReadVersions();
  void PackTables();
  void PackIniFiles();
  void PackXmlFiles();
  void PackQuests();
  void PackLuaTexts();
  void ReadNumbers();
  void PackResources();
  void PackResource(const std::string& file, ResType type);
  void PackFirstScene();
  void FillAtlases(ObjectTemplate& object) const;
  File HeldFile(const std::string& folder, const std::string& name);
  std::vector<File> FilesOf(const std::string& source);
  void PackVersions();
  std::string PatchList(int32_t newestPatch);

  // Read once by ReadParts; FilesOf expands each layout with them.
  LayoutParts m_parts;
  Folder m_sources, m_pictures, m_application, m_server, m_loose;
  XMLElement m_patches; // as the sources tell them
  // The version that the application is packed with, and the highest one among it and its patches.
  // They are equal when there is no later patch.
  Version m_package, m_newest;
  // Decides two things in PackResource: the version that a bundle carries, and whether it goes to
  // the server at all.
  std::map<std::string, Version> m_patched;  // bundles by path: what changed them last
  std::map<std::string, uint32_t> m_numbers; // of resources that tables refer to
  uint32_t m_nextNumber = 100000;            // for all others
  // Filled by PackResource. It becomes the catalogue, and PatchList takes the sizes of the bundles
  // from it.
  std::vector<ResInfo> m_resources;
  bool m_good = true;
};

} // namespace

// --- Files ---

// Goes on, so that all that is wrong is told at once.
void Packer::Fail(const std::string& why) {
  WriteLog(LogLevel::Error, "content: " + why);
  m_good = false;
}

// After a fault the caller gets an empty string and goes on with it, so no step has to handle a
// missing file itself.
std::string Packer::Source(const std::string& file) {
  const auto bytes = m_sources.Read(file);
  if (!bytes || bytes->empty()) Fail("missing or empty: " + file);
  return bytes.value_or("");
}

void Packer::Write(const Folder& folder, const std::string& file, const std::string& bytes) {
  if (!folder.WriteDurable(file, bytes)) Fail("cannot write " + file);
}

// Below the address that InitGameCfg puts together.
void Packer::WriteOnServer(const std::string& file, const std::string& bytes) {
  // Needs m_package, so ReadVersions must have run. With main version 2 a file lands below
  // "orvane/Android/V2/".
  Write(m_server, "orvane/Android/V" + std::to_string(m_package.main) + "/" + file, bytes);
}

// The application and the server get the very same bundle, with `bytes` as its single file
// `asset`. The loose form is not written here: the callers that have one do it themselves.
void Packer::WriteConfig(std::string_view file, const std::string& asset, const std::string& bytes) {
  const std::string path = std::string(IP::s_ConfigPath) + std::string(file);
  const std::string bundle = PackArchive({{asset, bytes}});
  Write(m_application, path, bundle);
  WriteOnServer(path, bundle);
}

// --- Config packs ---

// A table that nobody has filled yet is the header of the columns that the client reads.
static std::string HeaderOf(uint32_t id) {
  auto* table = dynamic_cast<CsvTable*>(CsvManager::GetInstance().GetOrCreateGetCsv(id));
  if (!table) return "编号\nID\nint\n";
  std::string text;
  table->Save(text);
  return text;
}

void Packer::PackTables() {
  // The macro makes an id and a file name out of each entry of ORVANE_TABLES, so a table that is
  // added there is packed without a change here.
  static constexpr std::pair<uint32_t, const char*> tables[] = {
#define TABLE(id, name) {id, #name ".csv"},
      ORVANE_TABLES(TABLE)
#undef TABLE
  };
  // Comes before the loop, as HeaderOf asks CsvManager for the tables.
  AllTableDefines::RegisteAllTables();
  std::vector<std::string> sources = m_sources.List("csv/");
  ConfigPackWriter pack(kCsvPack);
  for (const auto& [id, file] : tables) {
    const std::string source = std::string("csv/") + file;
    // std::erase returns how many entries it took out: 1 means that there is a source, 0 that the
    // header must do. What remains in `sources` belongs to no table.
    const std::string text = std::erase(sources, source) ? Source(source) : HeaderOf(id);
    pack.Add(id, file, text);
    Write(m_loose, "config/" + source, text);
  }
  for (const std::string& source : sources) Fail("the client has no such table: " + source);
  WriteConfig(IP::s_CsvPackFile, "csv.bytes", pack.Bytes());
}

void Packer::PackIniFiles() {
  const std::string noItems(8, '\0'); // how many there are, and the size of their records
  const std::string login = Source("ini/LoginConfig.ini");
  ConfigPackWriter pack(kIniPack);
  pack.Add(kItemFileIni, "", noItems);
  pack.Add(kLoginConfigIni, "", login);
  WriteConfig(IP::s_IniPackFile, "ini.bytes", pack.Bytes());
  Write(m_loose, "config/ini/item.pak", noItems);
  Write(m_loose, "config/ini/LoginConfig.ini", login);
}

void Packer::PackXmlFiles() {
  ConfigPackWriter pack(kXmlPack);
  for (const std::string& file : m_sources.List("xml/")) {
    // Cuts off "xml/". The pack finds these texts by name, so each is added with the id 0.
    const std::string name = file.substr(4), text = Source(file);
    pack.Add(0, name, text);
    Write(m_loose, "config/config/" + name, text);
  }
  WriteConfig(IP::s_XMLPackFile, "xml.bytes", pack.Bytes());
}

void Packer::PackQuests() {
  ConfigPackWriter pack(kQuestPack);
  for (const std::string& file : m_sources.List("quest/quest")) { // "quest/quest3001.quest"
    // "quest/quest" has 11 characters and the dot in "quest/quest3001.quest" is at 15, so 15 - 11
    // = 4 characters give 3001.
    const auto id = ParseNumber<uint32_t>(std::string_view(file).substr(11, file.rfind('.') - 11));
    const std::string text = Source(file);
    if (!id) Fail("a quest without a number: " + file);
    // A quest without a number still goes in, with the id 0, but the fault has already spoiled the
    // run.
    pack.Add(id.value_or(0), "", text);
    Write(m_loose, "config/" + file, text);
  }
  WriteConfig(IP::s_QuestPackFile, "quest.bytes", pack.Bytes());
}

// The client reads these packs, but nothing in it runs Lua.
void Packer::PackLuaTexts() {
  // Both packs are written without entries, so that the files exist where PackVersions says they
  // are.
  WriteConfig(IP::s_uLuaPackFile, "ulua.bytes", ConfigPackWriter(kuLuaPack).Bytes());
  WriteConfig(IP::s_LuaPackFile, "luainfo.bytes", ConfigPackWriter(kLuaPack).Bytes());
}

// --- Resources ---

static ResType TypeOf(const std::string& name) {
  // The first prefix that fits decides. A new prefix that begins with another one of the list must
  // therefore stand before it.
  static constexpr std::pair<std::string_view, ResType> types[] = {
      {ResTypeString::g_UIPrefix, eRT_UI},
      {ResTypeString::g_ModelPrefix, eRT_Model},
      {"mo_", eRT_Model},
      {ResTypeString::g_TexturePrefix, eRT_Tex},
      {ResTypeString::g_BonePrefix, eRT_Bone},
      {ResTypeString::g_TerrainlPrefix, eRT_Terrain},
      {ResTypeString::g_SceneCfgPrefix, eRT_SceneCfg},
      {ResTypeString::g_FxPrefix, eRT_Effect},
      {ResTypeString::g_LightMapPrefix, eRT_LightMap},
      {ResTypeString::g_AttachModelPrefix, eRT_AttachCompenont},
      {ResTypeString::g_SkinMeshPrefix, eRT_SkinnedCompenont},
      {ResTypeString::g_MaterialPrefix, eRT_Material},
      {ResTypeString::g_SoundPrefix, eRT_Sound},
      {ResTypeString::g_AnimPrefix, eRT_AnimationClip},
      {ResTypeString::g_ScenceAnimPrefix, eRT_SceneAnim},
      {ResTypeString::g_AnimControlCfgPrefix, eRT_AnimatorControlHelper},
      {ResTypeString::g_MeshCookPrefix, eRT_MeshCookData},
      {ResTypeString::g_Statemachines, eRT_StateMachineRes},
      {ResTypeString::g_NavMeshPrefix, eRT_NavMeshData},
  };
  for (const auto& [prefix, type] : types)
    if (name.starts_with(prefix)) return type;
  // PackResources skips such files, so notes and lists may lie among the sources.
  return eRT_UnKnown;
}

// Layouts need not know where the sprites of a painted picture lie.
void Packer::FillAtlases(ObjectTemplate& object) const {
  for (ObjectTemplate::Part& part : object.components) {
    // An atlas with further fields is taken as it was written, so sprites given by hand are kept.
    if (part.type != "Atlas" || part.fields.size() != 1) continue; // more than the name of its texture
    // The first field holds the name of the picture: for "ink" this looks for "ink.sprites".
    // Without such a file the part stays as it is.
    if (const auto sprites = m_pictures.Read(part.fields.front().second + ".sprites"))
      part.fields.emplace_back("sprites", *sprites);
  }
  for (ObjectTemplate& child : object.children) FillAtlases(child);
}

// A painted picture, or a file beside the object that names it.
Packer::File Packer::HeldFile(const std::string& folder, const std::string& name) {
  // A painted picture goes before a file of the same name beside the object.
  if (const auto picture = m_pictures.Read(name + ".png")) return {name + ".png", *picture};
  // The dot keeps "ink" from finding "ink_dark.png". The first match is taken, and its name is
  // given without the folder: "ui/ink.png" becomes "ink.png".
  for (const std::string& beside : m_sources.List(folder + name + "."))
    return {beside.substr(folder.size()), Source(beside)};
  return {name, Source(folder + name)}; // which reports it
}

// An object's bundle also holds what the holders on its root name: <Texture2DHolder texs="ink|morning"/> takes along
// the pictures "ink" and "morning".
std::vector<Packer::File> Packer::FilesOf(const std::string& source) {
  // A source without a slash has an empty folder, since rfind then gives npos and npos + 1 is 0.
  const std::string folder = source.substr(0, source.rfind('/') + 1);
  // The source itself is always the first file; PackFirstScene relies on that.
  std::vector<File> files = {{source.substr(folder.size()), Source(source)}};
  // Other kinds of files are packed alone and with their bytes unchanged.
  if (AssetKindOf(source) != AssetKind::Template) return files;
  LayoutParts::Errors errors;
  // The parts are expanded before parsing, so ParseTemplate sees plain objects. The errors carry
  // lines and are told with the path of the source.
  files.front().second = m_parts.Expand(files.front().second, errors);
  for (const auto& [line, why] : errors) Fail(source + ":" + std::to_string(line) + ": " + why);
  auto object = ParseTemplate(files.front().second);
  if (!object) Fail("cannot read " + source);
  if (!object) return files;

  FillAtlases(*object);
  // What is packed is the object written anew, with the sprites that FillAtlases has put in, and
  // no longer the text of the source.
  files.front().second = WriteTemplate(*object);
  // Only the components of the root are searched for holders, while FillAtlases also goes down
  // into the children.
  for (const ObjectTemplate::Part& part : object->components) {
    if (!part.type.ends_with("Holder")) continue;
    for (const auto& [field, value] : part.fields)
      for (std::string_view name : Split(value, '|')) files.push_back(HeldFile(folder, std::string(Trim(name))));
  }
  return files;
}

void Packer::PackResource(const std::string& file, ResType type) {
  const std::vector<File> files = FilesOf(file);
  const std::string bundle = PackArchive(files);
  ResInfo info;
  info.iType = type;
  // The path loses its ending, passes through ConvFileName and gets the ending of bundles. The
  // name is its last piece without that ending, so "ui/ui_login.object" leads to a name like
  // "ui_login".
  info.strUrl = StringHelper::ConvFileName(file.substr(0, file.rfind('.'))) + std::string(kBundleExtension);
  info.strName = info.strUrl.substr(info.strUrl.rfind('/') + 1);
  info.strName.resize(info.strName.size() - kBundleExtension.size());
  info.iSize = static_cast<int32_t>(bundle.size());
  const auto patched = m_patched.find(info.strUrl);
  // A bundle that no patch names has the version of the package. Otherwise it has that of the
  // patch, even if the package does not contain this patch yet.
  info.iVersion = (patched == m_patched.end() ? m_package : patched->second).Number();
  // The name must stand in resource_numbers.csv just as ConvFileName leaves it, or the resource
  // gets the next free number instead.
  const auto number = m_numbers.find(info.strName);
  info.nResID = number == m_numbers.end() ? m_nextNumber++ : number->second;

  Write(m_application, info.strUrl, bundle);
  // The server needs only the bundles that a patch names; the application gets all of them.
  if (patched != m_patched.end()) WriteOnServer(info.strUrl, bundle);
  const std::string folder = file.substr(0, file.rfind('/') + 1);
  for (const auto& [name, bytes] : files) Write(m_loose, folder + name, bytes);
  m_resources.push_back(std::move(info));
}

// It stands before there is a catalogue, and tells the client which form the other files have.
void Packer::PackFirstScene() {
  // The scene is written twice under one name. The application gets it as it is, and the loose
  // form gets the attribute that turns on raw resources, so the replacement must come after the
  // first Write.
  std::vector<File> files = FilesOf("first_scene.object");
  Write(m_application, "first_scene.vxpak", PackArchive(files));
  std::string& scene = files.front().second;
  // Works on the text that WriteTemplate made, in which the component must appear as an element
  // that begins with "<QyMGame".
  scene = ReplaceAll(scene, "<QyMGame", "<QyMGame m_bLoadRawResource=\"true\"");
  Write(m_loose, "first_scene.vxpak", PackArchive(files));
}

// Tables refer to some resources by number.
void Packer::ReadNumbers() {
  CsvEx list;
  if (!list.Load(Source("resource_numbers.csv"))) Fail("cannot read resource_numbers.csv");
  // Column 0 holds the number and column 1 the name. If a name is listed twice, the first row
  // counts, since emplace does not overwrite.
  for (int32_t row = 0; row < list.GetRows(); row++) m_numbers.emplace(list.GetData(row, 1), list.GetUintData(row, 0));
}

// Every file whose name begins like one is a resource of that type.
void Packer::PackResources() {
  namespace fs = std::filesystem;
  std::vector<std::string> files;
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(m_sources.Root()))
    if (entry.is_regular_file()) files.push_back(fs::relative(entry.path(), m_sources.Root()).generic_string());
  // A directory is walked in no fixed order. Sorting makes the numbers that PackResource hands out
  // the same for the same files, though a new file can shift those of the files after it.
  std::sort(files.begin(), files.end());
  for (const std::string& file : files) {
    const ResType type = TypeOf(file.substr(file.rfind('/') + 1));
    if (type != eRT_UnKnown) PackResource(file, type);
  }
  // Only now is m_resources complete. The loose form gets the bare catalogue, the other two get it
  // in a bundle.
  const std::string catalogue = ResInfosResource::Write(m_resources);
  WriteConfig(IP::s_ResInfoFile, "res.bytes", catalogue);
  Write(m_loose, "config/res.bytes", catalogue);
}

// --- Versions ---

static Version VersionOf(const XMLElement& element) {
  const auto number = [&](const char* name) {
    const std::string* text = element.Attribute(name);
    // An attribute that is missing or is no number counts as 0, which ReadVersions turns into a
    // fault for the main version of the package.
    return text ? ParseNumber<int32_t>(*text).value_or(0) : 0;
  };
  return {number("MainVersion"), number("PatchVersion")};
}

void Packer::ReadVersions() {
  m_patches = XML::Read(Source("patches.xml")).value_or(XMLElement());
  // The root of patches.xml tells the version of the package and its children are the patches. The
  // newest version starts as that of the package, so it can never be lower.
  m_package = m_newest = VersionOf(m_patches);
  if (m_package.main < 1) Fail("patches.xml does not tell the version of the application");
  for (const XMLElement& patch : m_patches.Children) {
    const Version version = VersionOf(patch);
    if (version.Number() > m_newest.Number()) m_newest = version;
    // When several patches change one bundle, the one that stands last in the file wins, whatever
    // its number. So patches must be listed from the oldest to the newest.
    for (const XMLElement& file : patch.Children)
      if (const std::string* path = file.Attribute("Path")) m_patched[*path] = version;
  }
}

// The list of all patches up to one, with the sizes of their files.
std::string Packer::PatchList(int32_t newestPatch) {
  // Works on a copy, because PackVersions asks for two lists out of the same m_patches.
  XMLElement list = m_patches;
  // With patches 1, 2 and 3 and a newest patch of 2, patches 1 and 2 stay.
  std::erase_if(list.Children, [&](const XMLElement& patch) { return VersionOf(patch).patch > newestPatch; });
  for (XMLElement& patch : list.Children)
    for (XMLElement& file : patch.Children) {
      const std::string path = file.Attribute("Path") ? *file.Attribute("Path") : "";
      // The paths must be written like strUrl, with the ending of bundles. As the sizes come from
      // m_resources, PackResources has to run first.
      const auto info = std::ranges::find(m_resources, path, &ResInfo::strUrl);
      if (info == m_resources.end()) Fail("patches.xml: there is no bundle " + path);
      if (info != m_resources.end()) file.Attributes.emplace_back("Size", std::to_string(info->iSize));
    }
  return XML::Write(list);
}

void Packer::PackVersions() {
  // The array is as long as MainVersionResource wants it, so an entry too many does not compile.
  // Each becomes a text of the form name:path, and the order is handed on as it stands.
  static constexpr std::string_view files[MainVersionResource::kEntries] = {
      IP::s_ResInfoFile,       IP::s_CsvPackFile,    IP::s_IniPackFile, IP::s_XMLPackFile,
      IP::s_QuestPackFile,     IP::s_uLuaPackFile,   IP::s_LuaPackFile, IP::s_strSingleFileCfgFile,
      IP::m_strPathchFileList, IP::m_strVersionsFile};
  std::array<std::string, MainVersionResource::kEntries> addresses;
  for (size_t i = 0; i < addresses.size(); i++)
    addresses[i] = std::string(files[i]) + ":" + std::string(IP::s_ConfigPath) + std::string(files[i]);
  WriteConfig(IP::m_strMainVerInfo, "mainversion.bytes",
              MainVersionResource::Write(m_package.main, m_package.patch, addresses));

  // VersionResource::Write takes no arguments and gets its values from these static fields, so
  // they are set first. They tell the newest version, while the main version file above tells that
  // of the package.
  VersionResource::m_iCsvVersion = VersionResource::m_iResVersion = m_newest.Number();
  VersionResource::m_iMainVersion = m_newest.main;
  VersionResource::m_iPatchVersion = m_newest.patch;
  WriteConfig(IP::m_strVersionsFile, "versions.bytes", VersionResource::Write());
  WriteConfig(IP::s_strSingleFileCfgFile, "filecfg.xml", Source("filecfg.xml"));

  // The application knows the patches that it contains.
  const std::string path = std::string(IP::s_ConfigPath) + std::string(IP::m_strPathchFileList);
  // WriteConfig will not do here, because the two lists differ. If the package is at patch 1 and
  // the newest is 3, the application knows patch 1 and the server offers patches 1 to 3.
  Write(m_application, path, PackArchive({{"patchfilelist.xml", PatchList(m_package.patch)}}));
  WriteOnServer(path, PackArchive({{"patchfilelist.xml", PatchList(m_newest.patch)}}));
}

void Packer::ReadParts() {
  // Each fault is told with its line, and FilesOf then works with whatever parts could be read.
  for (const auto& [line, why] : m_parts.Read(Source("ui/parts.xml")))
    Fail("ui/parts.xml:" + std::to_string(line) + ": " + why);
}

bool Packer::Run() {
  ReadParts();
  ReadVersions();
  PackTables();
  PackIniFiles();
  PackXmlFiles();
  PackQuests();
  PackLuaTexts();
  ReadNumbers();
  PackResources();
  PackFirstScene();
  PackVersions();
  return m_good;
}

int main(int argc, char** argv) {
  if (argc != 4) {
    std::fprintf(stderr, "Usage: %s SOURCES PICTURES TARGET\n", argv[0]);
    return 2;
  }
  // The program ends with 0 when all went well, with 1 after a fault in the contents and with 2
  // after a wrong call, so a build can stop on either.
  return Packer(argv[1], argv[2], argv[3]).Run() ? 0 : 1;
}
