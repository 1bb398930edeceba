// What the start of the game loads and shows: resources that stay for the whole run, tips, and features to come.
#pragma once
#include "game/tables/csv_table.h"

#include <functional>

namespace orvane {

class SceneObject;

// Without these resources the game does not start.
CSV_PLAIN_TABLE(NecessaryRes, INT(m_nID), TEXT(m_strName), TEXT(m_strintro))

// An entity that stands for a resource so that it stays loaded.
struct PreloadEntity {
  enum Kind : int32_t { Static = 0, Bone = 2, Effect = 6 }; // of eEntityType
  Kind kind = Effect;
  int32_t m_eResType = 0;
  int32_t ilayer = 0;
  uint32_t m_nResID = 0;
};

CSV_COLUMNS(CPreloadResourcePair, INT(m_nID), TEXT(m_strResName))

class CPreloadResourceTable : public CsvTable {
  CSV_TABLE_BODY(PreloadResource)
public:
  // The entity layer fills these in.
  struct EntitySlots {
    static constexpr uint32_t kFailed = UINT32_MAX;
    // The object that keeps the pools of such entities over all scenes
    std::function<SceneObject*(PreloadEntity::Kind)> persistentParent = [](PreloadEntity::Kind) { return nullptr; };
    // A handle, or kFailed. The entity hides as soon as it stands.
    std::function<uint32_t(const PreloadEntity&)> createHidden = [](const PreloadEntity&) { return kFailed; };
    std::function<void(uint32_t handle)> keepForTheRun = [](uint32_t) {};
  };
  static EntitySlots& Entities();

  static void ParseData(); // once, at the end of the start. Rows are found by their key only from then on.

private:
  void PreLoadResource() const;

  FlatMap<int32_t, std::vector<uint32_t>> m_preloadTable; // resources by type
};

CSV_COLUMNS(CLoadingTipsPair, INT(m_id), TEXT(m_strinfo), TEXT(m_strinfoES))

class CLoadingTipsTable : public CsvTable {
  CSV_TABLE_BODY(LoadingTips)
public:
  static std::vector<std::string> GetTips(); // those numbered from 0 up to the count of rows
};

// A quest unlocks the feature with its state: -1 done, 1 accepted.
CSV_PLAIN_TABLE(NewFeatureNotice, INT(m_nID), TEXT(m_strTitle), TEXT(m_strContent), INT(m_nUnlockTaskID),
                INT(m_nUnlockTaskStatus))

} // namespace orvane
