// What the packer can pack, as two tables in kinds.cpp. A new kind is a row there and a reader in a file of its own,
// which checks its sources and answers the bytes that the client reads.
#pragma once
#include "engine/resources/config_pack.h"
#include "engine/resources/res_info.h"
#include "tools/pack/sources.h"

namespace orvane {

// --- Resources: a bundle for each source whose name begins so ---

struct ResourceKind {
  std::string_view prefix;
  ResType type;
  std::vector<PackedFile> (*read)(Sources& sources, const std::string& file); // the resource itself comes first
  bool takesLong = false;                                                     // so what it made is kept, see kept.h
};
const ResourceKind* ResourceKindOf(std::string_view file); // null when it is none

std::vector<PackedFile> ReadFile(Sources& sources, const std::string& file); // as it is
std::vector<PackedFile> ReadPicture(Sources& sources, const std::string& file);
// An object, with what the holders on its root name: <Texture2DHolder texs="ink|bg"/> takes along these two pictures.
std::vector<PackedFile> ReadObject(Sources& sources, const std::string& file);
std::vector<PackedFile> ReadScene(Sources& sources, const std::string& file);
std::vector<PackedFile> ReadWays(Sources& sources,
                                 const std::string& file); // over the ground of the scene that it names
// A list of pictures, or, when it names a scene, where the ground of that lies in the shade.
std::vector<PackedFile> ReadLightMap(Sources& sources, const std::string& file);
void RegisterSceneParts(); // components that only scenes have

// --- What is missing ---

// Another model, effect or sound, which the log tells; the end of the sources' numbers when none fits.
Sources::Numbers::const_iterator FindStandIn(const Sources& sources, const std::string& file, int line,
                                             const std::string& name);
std::string ReplaceMissingEffects(const Sources& sources, const std::string& file, std::string text);

// --- Configuration: all texts of a kind in one pack ---

struct ConfigText {
  uint32_t id = 0;
  std::string name;
  std::string loose; // where it lies unpacked, below "config/"
  std::string text;
};
struct ConfigKind {
  std::string_view pack;
  const char* asset; // in the bundle
  const ConfigPackForm& form;
  std::vector<ConfigText> (*read)(Sources& sources);
};
std::vector<ConfigKind> ConfigKinds();

std::vector<ConfigText> ReadTables(Sources& sources);
std::vector<ConfigText> ReadIniFiles(Sources& sources);
std::string ReadItems(Sources& sources); // one of these
std::vector<ConfigText> ReadXmlFiles(Sources& sources);
std::vector<ConfigText> ReadQuests(Sources& sources);

} // namespace orvane
