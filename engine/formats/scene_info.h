// The table of scenes: what a map is made of and how it is loaded.
#pragma once
#include "engine/formats/csv_columns.h"
#include "engine/formats/csv_ex_wrapper.h"
#include "engine/formats/id_registry.h"
#include "platform/math.h"

#include <deque>

namespace orvane {

enum eScene_AutoGenMapType : int32_t {
  eAutoGenMapType_None,
  eAutoGenMapType_3D,
  eAutoGenMapType_2D,
  eAutoGenMapType_Max,
};

CSV_COLUMNS(SceneColumns, UINT(nMapID), TEXT(strName), BOOL(m_bAutoGenerateMap), TEXT(strSize), INT(iSceneCfgResID),
            INT(iTerrainResID), INT(iSkyBoxMaterialResID), TEXT(sRGB), UINT(uSceneStrategyType), INT(iLightMapResID),
            INT(iBigMiniMapResID), TEXT(strSounds), TEXT(strRess), UINT(uMiniDiv), FLOAT(fVisiableR), FLOAT(maxClimb),
            FLOAT(maxSlope), FLOAT(fDistance), FLOAT(fAngleY), FLOAT(fViewAngle), FLOAT(fOffsetY), TEXT(strOpeningAni),
            INT(nOpenLevel), TEXT(strOpenName), FLOAT(fMinLoadTime), FLOAT(fMaxLoadTime), BOOL(m_bTSR),
            TEXT(m_strAutoSceneCfgName), INT(iNavMeshDataResID))

// Resource ids of -1 stand for none.
struct SceneData : SceneColumns {
  SceneData();

  eScene_AutoGenMapType m_AutoGenMapType = eAutoGenMapType_3D;
  int32_t iSize_W = 0, iSize_D = 0, iSize_H = 0; // width, depth and height from strSize, "128x128x32"
  Color vGammaCorrection{0, 0, 0, 0};            // from sRGB, with alpha first
  std::vector<uint32_t> listSounds;              // of strSounds
  std::vector<uint32_t> listRess;                // needed before the scene shows, from strRess
  std::vector<uint32_t> listRessDyn;             // those of them that are marked with "$"
  uint32_t uType = 0, uEnvEffect = 0;

  void MakeSize();
  void MakeGammaCorrection();
  void MakeSounds();
  void MakeRess();
};

class SceneInfo : public CsvExWrapper {
public:
  static std::shared_ptr<CsvExWrapper> CreateTable() { return MakeNew<CsvExWrapper, SceneInfo>(); }
  void LoadRows() override;
  void SaveRows() override;
  void Clear() override;

  const std::deque<SceneData>& Scenes() const { return m_lst; }
  const SceneData* GetSceneData(int32_t id) const;
  SceneData* GetSceneData(int32_t id); // for tools, which save the table again
  static bool Is2DMap(const SceneData& scene) { return scene.m_AutoGenMapType == eAutoGenMapType_2D; }

private:
  std::deque<SceneData> m_lst;
  OrderedMap<int32_t, SceneData*> m_dic;
};

} // namespace orvane
