// What the last character variables from the server mean for the task panel.
#pragma once
#include "platform/single_instance.h"

#include <cstdint>
#include <vector>

namespace orvane {

struct CharVar {
  static CharVar& Instance() { return SingleInstance<CharVar>(); }

  bool CharVar_UpdateTaskUI = false;      // something has changed for the tasks: all of them, or only those below
  bool m_bNeedRebuild = false;            // a quest has begun, gone on or ended, so that all lists are made anew
  std::vector<int32_t> NeedRefTaskIDList; // tasks whose entries must be refreshed, each once
  bool FirstEnterWorld = false;           // the variables came with the entry into the world
  int64_t Time_OpenTheServer = 0;         // when the server was opened first; 0 until it has said so

  void AddNeedRefTasks(const std::vector<int32_t>& tasks);
  // Tasks that watch an item which has just come into the bag.
  void CheckTaskItem(int32_t nItemID);
};

} // namespace orvane
