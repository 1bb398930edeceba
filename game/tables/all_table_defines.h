// Tells the registries at start-up which object reads which configuration file.
#pragma once
#include "engine/formats/csv_manager.h"
#include "engine/formats/ini_manager.h"
#include "engine/formats/lua_manager.h"
#include "engine/formats/quest_manager.h"
#include "engine/formats/xml_manager.h"

#include <span>

namespace orvane {

class AllTableDefines {
public:
  struct Table {
    uint32_t id;
    const char *name, *file;
    CreateCSV create;
  };
  static std::span<const Table> Tables(); // the list of all_tables.h, for those who take them all
  static void RegisteAllTables();
};

// The objects below belong to other modules, which set them first. What is not set is not registered.
class AllIniDefines {
public:
  static inline CreateIni s_createLoginConfig = nullptr; // "ini/LoginConfig"
  static void RegisteAllTables();
};

class AllQuestDefines {
public:
  static inline CreateQuest s_createQuests = nullptr; // one object for the quests 3000 to 5999
  static void RegisteAllTables();
};

// While content is read from loose files, these two also name each file in their folder.
class AllXMLDefines {
public:
  static inline XMLWrapper* s_holder = nullptr;
  static void RegisteAllTables();
};

class AllLuaDefines {
public:
  static inline LuaWrapper* s_holder = nullptr;
  static void RegisteAllTables();
};

} // namespace orvane
