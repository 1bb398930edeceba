// Timers for nested sections of code.
#include "engine/core/function_elsp_time.h"

#include "platform/files.h"

#include <algorithm>

namespace orvane {

void FunctionElspTime::Start(const std::string& strName, FunctionElspTime* uPa) {
  listChild.clear();
  uParent = uPa;
  if (uPa) uPa->listChild.push_back(this);
  m_strFunction = strName;
  m_Tick = std::chrono::steady_clock::now();
}

void FunctionElspTime::Stop() {
  using std::chrono::microseconds;
  const auto elapsed = std::chrono::duration_cast<microseconds>(std::chrono::steady_clock::now() - m_Tick);
  m_lElsp = static_cast<double>(elapsed.count());
}

void FunctionElspTime::GenElspInfo(const FunctionElspTime& curFunc, StreamWrapper& lf) {
  lf.WriteString(curFunc.m_strFunction);
  lf.WriteDouble(curFunc.m_lElsp);
  for (const FunctionElspTime* child : curFunc.listChild) GenElspInfo(*child, lf);
}

FunctionElspTimeManager::FunctionElspTimeManager(int32_t uMaxFunctionNums)
    : m_listFunc(static_cast<size_t>(std::max(uMaxFunctionNums, 0))) {}

int32_t FunctionElspTimeManager::Start(const std::string& strFun) {
  if (m_uCurIndex >= static_cast<int32_t>(m_listFunc.size()) - 1) return -1; // the last one is never used
  FunctionElspTime& section = m_listFunc[static_cast<size_t>(m_uCurIndex)];
  section.Start(strFun, m_nCurNode);
  m_nCurNode = &section;
  return m_uCurIndex++;
}

void FunctionElspTimeManager::Stop(int32_t uTick) {
  if (uTick < 0 || uTick >= m_uCurIndex) return;
  FunctionElspTime& section = m_listFunc[static_cast<size_t>(uTick)];
  section.Stop();
  m_nCurNode = section.Parent();
}

void FunctionElspTimeManager::SetWatchNums(int32_t uWatchNums, const std::string& strOutPath) {
  m_uWatchNums = uWatchNums;
  m_strOutPath = strOutPath;
}

void FunctionElspTimeManager::Reset(bool bGenWatchInfo) {
  if (bGenWatchInfo && m_uWatchNums > 0 && !m_strOutPath.empty()) {
    std::string report;
    StreamWrapper lf(report);
    GenWatchInfo(lf);
    TemporaryFolder().WriteDurable(std::to_string(m_uWatchNums) + m_strOutPath, report);
    m_uWatchNums--;
  }
  m_uCurIndex = 0;
  m_nCurNode = nullptr;
}

void FunctionElspTimeManager::GenWatchInfo(StreamWrapper& lf) const {
  for (int32_t i = 0; i < m_uCurIndex; i++) {
    const FunctionElspTime& section = m_listFunc[static_cast<size_t>(i)];
    if (!section.Parent()) FunctionElspTime::GenElspInfo(section, lf);
  }
}

} // namespace orvane
