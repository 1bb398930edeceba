// The player's tasks, as the task window and the fight tab list them: made of his quest records, the quest scripts and
// the help table.
#pragma once
#include "engine/core/ordered_map.h"
#include "platform/math.h"
#include "platform/single_instance.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace orvane {

enum STaskType : int16_t { // m_nTaskType of the help table
  enum_Type_Masterstroke = 2,
  enum_Type_Lateral,
  enum_Type_Capitol,
  enum_Type_Adventure = 6,
};

enum eTaskShowType { eTask_Main, eTask_Achieve, eTask_Adventure, eTask_SkillLive }; // the pages

struct STaskData {
  int32_t nTaskID = 0;
  int16_t stTaskType = 0;
  bool bTrack = false;
  std::string strTaskName, strTaskIntro;
  std::string strTaskState, strDeliverNpc; // what is to be done; how far he is, how long he has, or who waits

  std::string Target() const { return strDeliverNpc.empty() ? strTaskState : strTaskState + "\n" + strDeliverNpc; }
};

class WZ_GameMain_TaskData {
public:
  static WZ_GameMain_TaskData& GetInstance() { return SingleInstance<WZ_GameMain_TaskData>(); }

  void Update(); // each frame: takes up what the server has changed
  void UpdateTaskList();
  void UpdateSingleTask(int32_t id);
  std::vector<STaskData> UpdateTaskList(eTaskShowType page, bool onlyTracked = false) const;
  static void GetTaskDeliverNpcName(STaskData& task); // its last two texts, as they are now

  // Those that the fight tab shows. What the player has chosen is kept with the hero's save.
  static constexpr int MAX_TRACK_TASK_NUM = 5;
  static bool IsTaskTracked(int32_t id);
  bool AddTaskTrack(int32_t id, bool bForce) const; // without force only if he has never decided
  static bool AddTaskUnTrack(int32_t id);
  void CheckTaskTrack() const; // forgets quests that are over

  std::optional<Vector3> InitGuildArrow() const; // where the guide arrow points

  // Where one of them goes on: what the arrow would show for it alone, or else a place on another map.
  struct Place {
    int32_t map = 0;
    Vector3 ground; // zero where only somebody who is there can tell
  };
  static std::optional<Place> WhereNext(int32_t task);

private:
  using TasksByType = OrderedMap<int16_t, std::vector<int32_t>>; // types and tasks in the order of their coming

  void AddUnderWay(int32_t id); // one that is not listed yet
  void UpdateTaskHelp();
  bool IsListed(int32_t id) const;

  TasksByType m_muTaskIDRecList;   // under way
  TasksByType m_muTaskIDAccepList; // that he could take
};

} // namespace orvane
