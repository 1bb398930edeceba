// Reads and writes the version files and the list of patches.
#include "engine/patcher/version_files.h"

#include "engine/core/debug_custom.h"
#include "engine/core/stream_wrapper.h"
#include "engine/core/text.h"
#include "engine/core/xml.h"
#include "platform/single_instance.h"

#include <map>

namespace orvane {

// Turns downloaded bytes into values that the whole program reads through static members. Each
// LoadResourceWhenDownloaded parses m_byte, stores what it found and then unloads the resource, so
// the values outlive the object that read them. The two binary formats are read into locals first
// and stored only when the stream has not failed. Their Write functions must keep the same field
// order, since nothing in the bytes names a field.
std::string VersionResource::m_strComCoreAndroid;
std::string VersionResource::m_strComCoreIOS;

namespace {
// std::less<> lets find take a string_view without building a string.
struct CfgFakePair : std::map<std::string, std::string, std::less<>> {};
struct PatchDictionary : std::vector<VersionFileList> {};
} // namespace

// --- The application's version ---

std::string MainVersionResource::GetCfgFakeURL(std::string_view strName) {
  const auto& addresses = SingleInstance<CfgFakePair>();
  if (const auto found = addresses.find(strName); found != addresses.end()) return found->second;
  DebugCustom::LogError(std::string(strName) + " not find fake path");
  return "";
}

// Needs exactly one colon: "a:b" is stored, while "a:b:c" splits in three and is only logged.
void MainVersionResource::ParseCfgFakeURL(std::string_view entry) {
  const auto parts = Split(entry, ':');
  if (parts.size() == 2)
    SingleInstance<CfgFakePair>().emplace(parts[0], parts[1]);
  else
    DebugCustom::LogError("ParseCfgFakeURL error ");
}

bool MainVersionResource::LoadResourceWhenDownloaded() {
  StreamWrapper stream{std::string_view(m_byte)};
  // The declarators are evaluated from left to right, so the main version is read first, as Write
  // puts it.
  const int32_t mainVersion = stream.ReadInt(), patchVersion = stream.ReadInt();
  std::array<std::string, kEntries> entries;
  for (std::string& entry : entries) stream.ReadString(entry);
  if (stream.Failed()) return false;

  m_iPackMainVersion = mainVersion;
  m_iPackPatchVersion = patchVersion;
  for (const std::string& entry : entries) ParseCfgFakeURL(entry);
  UnloadParesedResource();
  return true;
}

// No count goes before the entries, so reader and writer must agree on kEntries.
std::string MainVersionResource::Write(int32_t mainVersion, int32_t patchVersion,
                                       const std::array<std::string, kEntries>& entries) {
  std::string bytes;
  StreamWrapper stream(bytes);
  stream.WriteInt(mainVersion);
  stream.WriteInt(patchVersion);
  for (const std::string& entry : entries) stream.WriteString(entry);
  return bytes;
}

// --- The file server's versions ---

bool VersionResource::LoadResourceWhenDownloaded() {
  StreamWrapper stream{std::string_view(m_byte)};
  int32_t versions[4];
  std::string addresses[2];
  for (int32_t& version : versions) stream.ReadInt(version);
  for (std::string& address : addresses) stream.ReadString(address);
  if (stream.Failed()) return false;

  m_iCsvVersion = versions[0];
  m_iResVersion = versions[1];
  m_iMainVersion = versions[2];
  m_iPatchVersion = versions[3];
  m_strComCoreAndroid = addresses[0];
  m_strComCoreIOS = addresses[1];
  UnloadParesedResource();
  return true;
}

// Takes its values from the static members, so they must be set before the call.
std::string VersionResource::Write() {
  std::string bytes;
  StreamWrapper stream(bytes);
  for (int32_t version : {m_iCsvVersion, m_iResVersion, m_iMainVersion, m_iPatchVersion}) stream.WriteInt(version);
  stream.WriteString(m_strComCoreAndroid);
  stream.WriteString(m_strComCoreIOS);
  return bytes;
}

// --- The patches ---

const std::vector<VersionFileList>& PathchFileList::GetFileDictionary() { return SingleInstance<PatchDictionary>(); }

// A missing attribute and one that is no number both give the fallback.
static int32_t Number(const XMLElement& element, std::string_view name, int32_t otherwise) {
  const std::string* text = element.Attribute(name);
  return text ? ParseNumber<int32_t>(*text).value_or(otherwise) : otherwise;
}

// The reference holds only until the next patch is added, because emplace_back may move the
// vector's elements.
static VersionFileList& FilesOf(int32_t mainVersion, int32_t patchVersion) {
  auto& patches = SingleInstance<PatchDictionary>();
  for (VersionFileList& patch : patches)
    if (patch.m_nMainVersion == mainVersion && patch.m_nPatchVersion == patchVersion) return patch;
  return patches.emplace_back(VersionFileList{mainVersion, patchVersion, {}});
}

void PathchFileList::ParseFileList(std::string_view text) {
  const auto root = XML::Read(text);
  if (!root) return;
  for (const XMLElement& patch : root->Children) {
    if (patch.Tag != "Patch") continue;
    const int32_t mainVersion = Number(patch, "MainVersion", -1), patchVersion = Number(patch, "PatchVersion", -1);
    if (mainVersion < 0 || patchVersion < 0) {
      DebugCustom::LogError("patch file list: patch without a version");
      continue;
    }
    // The entry is made on the first valid file, so a patch without any gets none. Two Patch
    // elements of version 1.2 with 3 and 4 files end up as one entry of 7.
    for (const XMLElement& file : patch.Children) {
      const std::string* path = file.Attribute("Path");
      if (file.Tag == "File" && path)
        FilesOf(mainVersion, patchVersion).m_listFileList.push_back({*path, Number(file, "Size", 0)});
    }
  }
}

bool PathchFileList::LoadResourceWhenDownloaded() {
  if (m_byte.empty()) return false;
  // ParseFileList reads m_byte through a view, so unloading has to wait until it is done.
  ParseFileList(m_byte);
  UnloadParesedResource();
  return true;
}

} // namespace orvane
