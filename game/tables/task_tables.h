// What the client adds to the quests of the server: names, guides and the rewards shown; and the story that is told.
#pragma once
#include "engine/core/flat_map.h"
#include "game/tables/csv_table.h"
#include "platform/math.h"

namespace orvane {

CSV_COLUMNS(CTaskHelpColumns, TEXT(m_strRace), KEY(m_nId), TEXT(m_strName), INT(m_nLevel), INT(m_nTaskType),
            INT(m_nNewTaskPicType), TEXT(m_strTaskPicFile), INT(m_nNpcId), TEXT(m_strNpcName), INT(m_nFinishNpcId),
            INT(m_nUseItemID), INT(m_nUseItemMapID), TEXT(m_strUseItemPos), INT(m_nUseItemRadius),
            INT(m_nTrafficRouteID), INT(m_nbConTalkWithNpc), TEXT(m_strTaskDescript), INT(m_nbIsShowMove),
            TEXT(m_strGuide), TEXT(m_strGuideNpc))

struct CTaskHelpPair : CTaskHelpColumns {
  // Where the guide arrow points while the quest is in a state.
  struct GuidePos {
    int32_t nMapID = 0, nStatus = 0, nPosX = 0, nPosY = 0;
  };
  struct GuideNpc {
    int32_t nMapID = 0, nStatus = 0;
    int32_t nType = 0;  // an eMapPoint_MatchType
    int32_t nNpcID = 0; // of a boss none: whoever leads there
  };
  FlatMap<int32_t, GuidePos> m_mapGuidePos; // by the state
  FlatMap<int32_t, GuideNpc> m_mapGuideNpc;

  Vector3 GetGuildPos(int32_t nMapID, int32_t nStatus) const;  // zero when there is none on the map
  GuideNpc GetGuildNpc(int32_t nMapID, int32_t nStatus) const; // whatever its map is; all 0 for none
  bool IsTalk() const { return m_nTaskType == 0 || m_nTaskType == 2 || m_nbConTalkWithNpc > 0; } // goes on by a talk
  void Init();
};

class CTaskHelpTable : public CsvTable {
  CSV_TABLE_BODY(TaskHelp)
public:
  static int32_t GetTaskHelpCount() { return static_cast<int32_t>(Rows().size()); }
  static const CTaskHelpPair* GetTaskByIndex(int32_t nIndex) { return Rows().At(nIndex); }
  static const CTaskHelpPair* GetTaskHelpById(int32_t nId) { return nId < 0 ? nullptr : GetTaskHelpPair(nId); }
  static int16_t GetTaskTypeByID(int32_t nId); // of the low 16 bits; -1 for an unknown quest
};

CSV_PLAIN_TABLE(Task_AddExp_wz, INT(m_nID), INT(m_nAddMoney), INT(m_nAddPotential), INT(m_nAddExp))

// A line of the story, or an actor in it.
CSV_PLAIN_TABLE(story, INT(m_nid), INT(m_nNPCID), TEXT(m_strName), TEXT(m_strNameES), TEXT(m_strContext),
                TEXT(m_strContextES), INT(m_nNextFlag), INT(m_nResID), TEXT(m_strnameplate), BOOL(m_bShowTextObj),
                TEXT(m_strBgPic))

} // namespace orvane
