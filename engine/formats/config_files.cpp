// Hands the texts of INI, quest, Lua and XML files to whatever reads them.
#include "engine/core/debug_custom.h"
#include "engine/formats/csv_manager.h"
#include "engine/formats/decode_text.h"
#include "engine/formats/ini_manager.h"
#include "engine/formats/lua_manager.h"
#include "engine/formats/quest_manager.h"
#include "engine/formats/xml_manager.h"
#include "platform/files.h"
#include "platform/single_instance.h"

#include <filesystem>

namespace orvane {

// Gives access to the one instance of each manager and carries file contents to the parsers. A
// LoadFile method reads the whole file through ReadLoose and, if that worked, hands the bytes on
// under the caller's name or id. Most bytes pass through DecodeText on the way, exactly once,
// whether they come from a file or from memory. When reading fails the parser is not called, so
// the wrapper keeps what it held.
CsvManager& CsvManager::GetInstance() { return SingleInstance<CsvManager>(); }
IniManager& IniManager::GetInstance() { return SingleInstance<IniManager>(); }
QuestManager& QuestManager::GetInstance() { return SingleInstance<QuestManager>(); }
LuaManager& LuaManager::GetInstance() { return SingleInstance<LuaManager>(); }
uLuaManager& uLuaManager::GetInstance() { return SingleInstance<uLuaManager>(); }
XMLManager& XMLManager::GetInstance() { return SingleInstance<XMLManager>(); }

static bool ReadLoose(const std::string& path, std::string& bytes, bool mustExist = false) {
  std::error_code ignored;
  // A missing file is passed over in silence unless it must exist; then the read below fails and
  // its problem is logged. A failing check of the path counts as missing too.
  if (!mustExist && !std::filesystem::exists(path, ignored)) return false;
  // An empty answer means success; anything else is the text for the log.
  const std::string problem = ReadWholeFile(path, bytes);
  if (!problem.empty()) DebugCustom::LogError(problem);
  return problem.empty();
}

void IniWrapper::Load(std::string_view bytes) { ParseIni(DecodeText(bytes)); }

void IniWrapper::LoadFile(const std::string& path) {
  std::string bytes;
  // INI files are the ones that must exist, so a missing one leaves an error in the log.
  if (ReadLoose(path, bytes, true)) ParseIni(DecodeText(bytes));
}

void QuestWrapper::LoadFile(const std::string& path, uint32_t questId) {
  std::string bytes;
  // The bytes go on undecoded because ParseQuestFromBytes decodes them itself; doing it here too
  // would decode twice.
  if (ReadLoose(path, bytes)) ParseQuestFromBytes(bytes, questId);
}

void QuestWrapper::ParseQuestFromBytes(std::string_view bytes, uint32_t questId) {
  ParseQuest(DecodeText(bytes), questId);
}

void LuaWrapper::Load(std::string_view bytes, const std::string& name) { AddLua(name, DecodeText(bytes)); }

void LuaWrapper::LoadFile(const std::string& path, const std::string& name) {
  std::string bytes;
  if (ReadLoose(path, bytes)) AddLua(name, DecodeText(bytes));
}

void uLuaWrapper::LoadFile(const std::string& path, const std::string& name) {
  std::string bytes;
  // Unlike in LuaWrapper, the bytes are handed on just as they stand in the file, without
  // DecodeText.
  if (ReadLoose(path, bytes)) AddLua(name, bytes);
}

void XMLWrapper::Load(std::string_view bytes, const std::string& name) { AddFile(name, DecodeText(bytes)); }

void XMLWrapper::LoadFile(const std::string& path, const std::string& name) {
  std::string bytes;
  if (ReadLoose(path, bytes)) AddFile(name, DecodeText(bytes));
}

} // namespace orvane
