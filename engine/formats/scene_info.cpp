// Reading and writing the table of scenes.
#include "engine/formats/scene_info.h"

#include "engine/core/debug_custom.h"
#include "engine/core/lookups.h"
#include "engine/core/source_line.h"
#include "engine/core/text.h"
#include "engine/formats/csv_ex.h"

#include <algorithm>

namespace orvane {

static constexpr int32_t s_mapTypeColumn = 29;
static constexpr std::string_view s_mapTypes[] = {"eAutoGenMapType_None", "eAutoGenMapType_3D", "eAutoGenMapType_2D",
                                                  "eAutoGenMapType_Max"};

SceneData::SceneData() {
  m_bAutoGenerateMap = true;
  strSize = "128x128x32";
  sRGB = "0|0|0|0";
  iSceneCfgResID = iTerrainResID = iSkyBoxMaterialResID = iLightMapResID = iBigMiniMapResID = iNavMeshDataResID = -1;
  uMiniDiv = 32;
  fVisiableR = 1.1f;
}

void SceneData::MakeSize() {
  const auto parts = Split(strSize, 'x');
  if (parts.size() != 3) DebugCustom::LogError("map size invalid");
  if (parts.size() < 3) return;
  iSize_W = ParseNumber<int32_t>(parts[0]).value_or(0);
  iSize_D = ParseNumber<int32_t>(parts[1]).value_or(0);
  iSize_H = ParseNumber<int32_t>(parts[2]).value_or(0);
}

void SceneData::MakeGammaCorrection() {
  const auto parts = Split(sRGB, '|');
  if (parts.size() != 4) DebugCustom::LogError("map GammaCorrection invalid");
  if (parts.size() < 4) return;
  const auto part = [&](size_t i) { return ParseNumber<float>(parts[i]).value_or(0); };
  vGammaCorrection = {part(1), part(2), part(3), part(0)};
}

void SceneData::MakeSounds() {
  for (std::string_view part : Split(strSounds, '|'))
    if (const auto id = ParseNumber<uint32_t>(part)) listSounds.push_back(*id);
}

void SceneData::MakeRess() {
  for (std::string_view part : Split(strRess, '|')) {
    const auto id = ParseNumber<uint32_t>(ReplaceAll(part, "$", ""));
    if (id) listRess.push_back(*id);
    if (part.find('$') != std::string_view::npos) listRessDyn.push_back(id.value_or(0));
  }
}

static void ReadMapType(std::string_view cell, eScene_AutoGenMapType& type) {
  if (cell == "3D" || cell == s_mapTypes[eAutoGenMapType_3D]) type = eAutoGenMapType_3D;
  if (cell == "2D" || cell == s_mapTypes[eAutoGenMapType_2D]) type = eAutoGenMapType_2D;
}

void SceneInfo::LoadRows() {
  if (!m_lst.empty()) return;
  for (int32_t row = 0; row < m_csv->GetRows(); row++) {
    SceneData& scene = m_lst.emplace_back();
    g_sourceLine = m_csv->GetLine(row);
    ReadCsvRow(*m_csv, row, SceneData::Columns(), static_cast<SceneColumns*>(&scene));
    ReadMapType(m_csv->GetData(row, s_mapTypeColumn), scene.m_AutoGenMapType);
    if (!m_dic.Add(static_cast<int32_t>(scene.nMapID), &scene)) {
      DebugCustom::LogError(FormatText("csv: SceneInfo has the key {0} twice, the first row stays", {scene.nMapID}));
      m_lst.pop_back();
      continue;
    }
    scene.MakeSize();
    scene.MakeGammaCorrection();
    scene.MakeSounds();
    scene.MakeRess();
  }
  g_sourceLine = 0;
}

void SceneInfo::SaveRows() {
  CsvExWrapper::SaveRows();
  for (const SceneData& scene : m_lst) {
    AddCsvRow(*m_csv, SceneData::Columns(), static_cast<const SceneColumns*>(&scene));
    const size_t type = std::min<size_t>(scene.m_AutoGenMapType, eAutoGenMapType_Max);
    m_csv->SetData(m_csv->GetRows() - 1, s_mapTypeColumn, s_mapTypes[type]);
  }
}

void SceneInfo::Clear() {
  CsvExWrapper::Clear();
  m_lst.clear();
  m_dic.clear();
}

const SceneData* SceneInfo::GetSceneData(int32_t id) const { return ValueOr(m_dic, id); }
SceneData* SceneInfo::GetSceneData(int32_t id) { return ValueOr(m_dic, id); }

} // namespace orvane
