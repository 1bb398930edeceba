// The configuration files and their readers.
#include "game/tables/all_table_defines.h"

#include "engine/config/globle_config.h"
#include "engine/config/globle_config_ip.h"
#include "engine/formats/csv_manager.h"
#include "engine/formats/scene_info.h"
#include "game/slots/quest_facts.h"
#include "game/tables/all_tables.h"
#include "game/tables/arena_tables.h"
#include "game/tables/bag_tables.h"
#include "game/tables/boss_and_mine_tables.h"
#include "game/tables/client_texts.h"
#include "game/tables/crafting_tables.h"
#include "game/tables/creature_tables.h"
#include "game/tables/daily_tables.h"
#include "game/tables/effect_tables.h"
#include "game/tables/equipment_tables.h"
#include "game/tables/event_tables.h"
#include "game/tables/fate_stone_tables.h"
#include "game/tables/feature_table.h"
#include "game/tables/fight_speed_table.h"
#include "game/tables/gather_tables.h"
#include "game/tables/guide_tables.h"
#include "game/tables/heavenly_book_tables.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/jump_tables.h"
#include "game/tables/live_skill_tables.h"
#include "game/tables/manual_cost_tables.h"
#include "game/tables/manual_offer_tables.h"
#include "game/tables/manual_table.h"
#include "game/tables/map_point_tables.h"
#include "game/tables/meridian_tables.h"
#include "game/tables/npc_tables.h"
#include "game/tables/offer_tables.h"
#include "game/tables/pet_tables.h"
#include "game/tables/recharge_tables.h"
#include "game/tables/secret_realm_tables.h"
#include "game/tables/shop_tables.h"
#include "game/tables/skill_tables.h"
#include "game/tables/spawn_point_table.h"
#include "game/tables/start_tables.h"
#include "game/tables/talent_tables.h"
#include "game/tables/task_tables.h"
#include "game/tables/title_table.h"
#include "game/tables/tower_tables.h"
#include "game/tables/treasure_table.h"
#include "game/tables/ui_texts.h"
#include "game/tables/weapon_tables.h"
#include "game/tables/world_map_tables.h"
#include "platform/files.h"

#include <algorithm>
#include <filesystem>

namespace orvane {

namespace fs = std::filesystem;

using CSceneTable = SceneInfo; // the one table of the engine's own

std::span<const AllTableDefines::Table> AllTableDefines::Tables() {
  static constexpr Table tables[] = {
#define TABLE(id, name) {id, #name, "csv/" #name, C##name##Table::CreateTable},
      ORVANE_TABLES(TABLE)
#undef TABLE
  };
  return tables;
}

void AllTableDefines::RegisteAllTables() {
  for (const Table& table : Tables()) CsvManager::GetInstance().AddCSVCreate(table.id, table.create, table.file);
}

void AllIniDefines::RegisteAllTables() {
  IniManager::GetInstance().AddCreateIni(2, CItemDetail::CreateIni, "ini/item");
  if (s_createLoginConfig) IniManager::GetInstance().AddCreateIni(3, s_createLoginConfig, "ini/LoginConfig");
}

void AllQuestDefines::RegisteAllTables() {
  if (!s_createQuests) return;
  for (uint32_t id = QuestFacts::c_firstId; id <= QuestFacts::c_lastId; id++)
    QuestManager::GetInstance().AddCreateQuest(id, s_createQuests, "quest/quest" + std::to_string(id));
}

// The files below a folder whose names end so, by their path in it: those of its folders first.
static void CollectFiles(const fs::path& folder, const std::string& below, std::string_view ending,
                         std::vector<std::string>& names) {
  std::error_code ignored;
  std::vector<fs::path> entries;
  for (fs::directory_iterator entry(folder, ignored), end; entry != end; entry.increment(ignored))
    entries.push_back(entry->path());
  std::sort(entries.begin(), entries.end());
  for (const fs::path& entry : entries) {
    const std::string name = entry.filename();
    // A folder of the version control holds copies of the files.
    if (fs::is_directory(entry, ignored) && name.find(".svn") == std::string::npos)
      CollectFiles(entry, below + name + "/", ending, names);
  }
  for (const fs::path& entry : entries) {
    const std::string name = entry.filename();
    if (fs::is_regular_file(entry, ignored) && name.find(ending) + ending.size() == name.size())
      names.push_back(below + name);
  }
}

// Needed only while content is read from loose files.
static std::vector<std::string> LooseFiles(const std::string& folder, std::string_view ending) {
  std::vector<std::string> names;
  if (GlobleConfig::IsLoadRawResource())
    CollectFiles(ApplicationFolder().Path(std::string(GlobleConfig_IP::s_ConfigPath) + folder), "", ending, names);
  return names;
}

void AllXMLDefines::RegisteAllTables() {
  if (s_holder) XMLManager::GetInstance().SetXmlMgr(s_holder);
  for (const std::string& name : LooseFiles("config", ".xml")) XMLManager::GetInstance().AddCreateXML(name);
}

void AllLuaDefines::RegisteAllTables() {
  if (s_holder) LuaManager::GetInstance().SetLugMgr(s_holder);
  for (const std::string& name : LooseFiles("LuaRoot", ".lua")) LuaManager::GetInstance().AddCreateLua(name);
}

} // namespace orvane
