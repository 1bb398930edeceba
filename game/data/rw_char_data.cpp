// The file of the local save. Whatever happens while it is written, the next start finds the old one or the new one.
#include "game/data/rw_char_data.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "platform/credentials.h"
#include "platform/files.h"
#include "platform/random.h"
#include "platform/single_instance.h"

#include <cstdio>
#include <cstring>

namespace orvane {

static const char* const kSaveFile = "save/charinfo.bytes";
static const char* const kTempFile = "save/tempfile.bytes";
static const char* const kOwner = "SaveOwner";
static constexpr std::string_view kArchive = "save/charinfo_old_", kExtension = ".bytes";

// "charinfo_old_{account}_{server}_{time}.bytes". An account may have a "_" of its own, so names are read from the end.
struct OldSave {
  std::string name, owner;
  std::optional<int64_t> time;
};

static std::vector<OldSave> ListArchives() {
  std::vector<OldSave> archives;
  for (const std::string& name : PersistentFolder().List(kArchive)) {
    const std::string stem = name.substr(kArchive.size(), name.rfind('.') - kArchive.size());
    const size_t end = stem.rfind('_');
    if (end == std::string::npos)
      archives.push_back({name, "", {}});
    else
      archives.push_back({name, stem.substr(0, end), ParseNumber<int64_t>(stem.substr(end + 1))});
  }
  return archives;
}

// Accounts that can be a part of a file name stay as they are.
static std::string OwnerPart(std::string_view account, int32_t server) {
  std::string part;
  for (const char c : account) {
    const bool isSafe = static_cast<unsigned char>(c) >= ' ' && !std::strchr("%/\\:*?\"<>|\x7F", c);
    char code[4] = {c};
    if (!isSafe) std::snprintf(code, sizeof code, "%%%02X", static_cast<unsigned char>(c));
    part += code;
  }
  return part + "_" + std::to_string(server);
}

RWCharData& RWCharData::Instance() { return SingleInstance<RWCharData>(); }

uint8_t RWCharData::RandKey() { return static_cast<uint8_t>(Random::Range(1, 256)); }

bool RWCharData::HasCharData() const { return PersistentFolder().Exists(kSaveFile); }

bool RWCharData::WriteCharData(CharInfo& charInfo, bool bServerData) {
  if (m_bSaveing || !(m_bCanSave || bServerData) || m_live == LiveFile::OfSomeoneElse) return false;
  const struct Saving {
    bool& flag;
    explicit Saving(bool& saving) : flag(saving) { flag = true; }
    ~Saving() { flag = false; }
  } saving(m_bSaveing);

  if (!WriteTempFile(charInfo)) {
    DebugCustom::LogError(PersistentFolder().Path(kTempFile) + " save error!");
    return false;
  }
  if (m_live == LiveFile::Doubtful && HasCharData() && !KeepCopy()) return false;
  m_live = LiveFile::Known;
  m_nMainVersion = c_charInfoVersion;
  return PersistentFolder().RenameReplace(kTempFile, kSaveFile);
}

bool RWCharData::WriteTempFile(CharInfo& charInfo) const {
  const std::string file = EncodeCharInfo(charInfo, RandKey());
  return !file.empty() && PersistentFolder().WriteDurable(kTempFile, file) &&
         PersistentFolder().Read(kTempFile) == file;
}

bool RWCharData::ReadCharData(CharInfo& charInfo) {
  m_live = LiveFile::Known;
  if (!HasCharData()) return true;
  const std::optional<std::string> file = PersistentFolder().Read(kSaveFile);
  if (file && file->empty()) return true;

  const DecodedCharInfo decoded = DecodeCharInfo(file.value_or(""));
  m_nMainVersion = decoded.version;
  if (!decoded.isIntact) DebugCustom::LogError("RWCharData md5 err");
  const bool isWhole = decoded.isIntact && decoded.content && !decoded.content->m_autoSceneinfo.IsOfOtherClient();
  if (!isWhole) m_live = LiveFile::Doubtful;
  if (!decoded.isIntact && decoded.version == 1) ErrorData();
  if (decoded.content) charInfo.TakeContent(*decoded.content);
  return decoded.content != nullptr;
}

std::optional<RWCharData::Owner> RWCharData::GetOwner() const {
  const std::optional<std::string> stored = Credentials::GetInstance().Get(kOwner);
  const size_t end = stored ? stored->rfind('\n') : std::string::npos;
  if (end == std::string::npos) return {};
  return Owner{stored->substr(0, end), ParseNumber<int32_t>(stored->substr(end + 1)).value_or(0)};
}

bool RWCharData::SetOwner(const Owner& owner) {
  if (Credentials::GetInstance().Set(kOwner, owner.account + "\n" + std::to_string(owner.server))) return true;
  m_live = LiveFile::OfSomeoneElse;
  return false;
}

void RWCharData::SetAsideUnowned() {
  if (!HasCharData() || GetOwner() || !Credentials::GetInstance().IsReadable()) return;
  DebugCustom::LogError("Nobody knows whose save this is, so it is set aside");
  ErrorData();
}

bool RWCharData::ChangOldDataName(std::string_view oldAccount, int64_t timestampMs, int32_t serverId) {
  m_live = LiveFile::Known;
  if (!HasCharData()) return true;
  const std::string name = std::string(kArchive) + OwnerPart(oldAccount, serverId) + "_" + std::to_string(timestampMs);
  if (PersistentFolder().RenameReplace(kSaveFile, name + std::string(kExtension))) return true;
  DebugCustom::LogError("ChangOldDataName, copy fail");
  m_live = LiveFile::OfSomeoneElse;
  return false;
}

bool RWCharData::FindNewDataName(std::string_view account, int32_t serverId) {
  if (HasCharData()) return false;
  const std::string owner = OwnerPart(account, serverId);
  std::optional<OldSave> newest;
  for (const OldSave& archive : ListArchives())
    if (archive.owner == owner && (!newest || archive.time > newest->time)) newest = archive;
  if (!newest) return false;
  if (PersistentFolder().RenameReplace(newest->name, kSaveFile)) return true;
  DebugCustom::LogError("FindNewDataName, copy fail");
  return false;
}

void RWCharData::CheckFileCount(size_t maxCount) {
  const std::vector<OldSave> archives = ListArchives();
  if (archives.size() <= maxCount) return;
  const OldSave* oldest = nullptr;
  for (const OldSave& archive : archives)
    if (archive.time && (!oldest || archive.time < oldest->time)) oldest = &archive;
  if (oldest) PersistentFolder().Delete(oldest->name);
}

// "save/charinfo_error.bytes", or the next one that is free.
static std::string ErrorName() {
  std::string name = "save/charinfo_error.bytes";
  for (int n = 1; PersistentFolder().Exists(name); n++) name = "save/charinfo_error" + std::to_string(n) + ".bytes";
  return name;
}

bool RWCharData::ErrorData() {
  if (HasCharData() && !PersistentFolder().RenameReplace(kSaveFile, ErrorName())) return false;
  m_live = LiveFile::Known;
  return true;
}

// A copy leaves no moment without the file. One that cannot be read can still be moved.
bool RWCharData::KeepCopy() const {
  const std::string name = ErrorName();
  return PersistentFolder().Copy(kSaveFile, name) || PersistentFolder().RenameReplace(kSaveFile, name);
}

void RWCharData::DeleteCharDataEx() { PersistentFolder().Delete(kSaveFile); }

void RWCharData::CoverSaveData() {
  if (m_pServerCharData.byServerData.empty()) return;
  m_bCanSave = false;
  ClearData();
}

bool RWCharData::ChangeAccount() {
  m_bCanSave = false;
  AutoSceneDataInfo::AllAutoSceneData().clear();
  CharInfo empty;
  return WriteCharData(empty, true);
}

} // namespace orvane
