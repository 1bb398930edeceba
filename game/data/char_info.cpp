// The local save in memory, and the three forms that its file has had.
//
//   version 2   version, then under a one-byte key: digest text, (the key itself), container
//   version 1   version, digest text, container
//   version 0   container, which begins with the number 0
#include "game/data/char_info.h"

#include "engine/core/hash_helper.h"

namespace orvane {

static constexpr size_t kScrambledAt = 4, kDigestAt = 8, kDigestSize = 32, kKeyAt = 40, kContainerAt = 41;

// The game's start registers the blocks too; the first one stays.
static DataBlockFactoryManager* Factories() {
  DataBlockFactoryManager& manager = DataBlockFactoryManager::GetInstance();
  manager.RegEntityFactory(strDBType::ms_AllType[eDB_AutoScene], eDB_AutoScene, CharInfo::CreateDataBlock_AutoScene);
  manager.RegEntityFactory(strDBType::ms_AllType[eDB_Other], eDB_Other, CharInfo::CreateDataBlock_Other);
  return &manager;
}

template <class Block> static Block& Make(CharInfo& file, int32_t kind) {
  file.CreateDataBlock(kind, 0, 0);
  return static_cast<Block&>(*file.GetDataBlock(kind));
}

CharInfo::CharInfo()
    : DataBlockFile("", 0, eDB_MaxData, Factories()), m_autoSceneinfo(Make<AutoSceneDataInfo>(*this, eDB_AutoScene)),
      m_otherinfo(Make<OtherDataInfo>(*this, eDB_Other)) {
  SetVersion(2);
}

std::unique_ptr<DataBlock> CharInfo::CreateDataBlock_AutoScene(int32_t, int32_t) {
  return std::make_unique<AutoSceneDataInfo>(strDBType::ms_AllType[eDB_AutoScene], eDB_AutoScene,
                                             &DataBlockFactoryManager::GetInstance());
}

std::unique_ptr<DataBlock> CharInfo::CreateDataBlock_Other(int32_t, int32_t) {
  return std::make_unique<OtherDataInfo>(strDBType::ms_AllType[eDB_Other], eDB_Other,
                                         &DataBlockFactoryManager::GetInstance());
}

void CharInfo::Clear() {
  m_autoSceneinfo.Clear();
  m_otherinfo.Clear();
}

void CharInfo::TakeContent(CharInfo& read) {
  read.m_autoSceneinfo.UseReadMaps();
  m_otherinfo = std::move(read.m_otherinfo);
}

static void Scramble(std::string& file, uint8_t key) {
  for (size_t at = kScrambledAt; at < file.size(); at++) file[at] = static_cast<char>(file[at] ^ key);
}

std::string EncodeCharInfo(CharInfo& charInfo, uint8_t key) {
  std::string file(kContainerAt, '\0');
  StreamWrapper stream(file);
  stream.Seek(kContainerAt);
  if (!charInfo.WriteFile(stream)) return {};
  stream.Seek(0);
  stream.WriteInt(c_charInfoVersion);
  stream.WriteString(HashHelper::GetMD5(std::string_view(file).substr(kContainerAt)));
  Scramble(file, key);
  file[kKeyAt] = static_cast<char>(key);
  return file;
}

static std::unique_ptr<CharInfo> ReadContainer(std::string_view bytes) {
  auto content = std::make_unique<CharInfo>();
  StreamWrapper stream(bytes);
  if (!content->Initialize(stream) || !content->IsComplete()) return nullptr;
  return content;
}

static bool HasDigest(std::string_view file, std::string_view container) {
  return file.substr(kDigestAt, kDigestSize) == HashHelper::GetMD5(container);
}

static void ReadData2(std::string file, DecodedCharInfo& decoded) {
  Scramble(file, static_cast<uint8_t>(file[kKeyAt]));
  const std::string_view container = std::string_view(file).substr(kContainerAt);
  decoded.isIntact = HasDigest(file, container);
  decoded.content = ReadContainer(container);
}

static void ReadData1(std::string_view file, DecodedCharInfo& decoded) {
  const std::string_view container = file.substr(kKeyAt); // there was no key yet
  decoded.isIntact = HasDigest(file, container);
  if (decoded.isIntact) decoded.content = ReadContainer(container);
}

static void ReadData0(std::string_view file, DecodedCharInfo& decoded) { decoded.content = ReadContainer(file); }

DecodedCharInfo DecodeCharInfo(std::string_view file) {
  DecodedCharInfo decoded;
  if (file.size() < kContainerAt) return decoded;
  StreamWrapper(file).ReadInt(decoded.version);
  if (decoded.version == 2) ReadData2(std::string(file), decoded);
  if (decoded.version == 1) ReadData1(file, decoded);
  if (decoded.version == 0) ReadData0(file, decoded);
  return decoded;
}

} // namespace orvane
