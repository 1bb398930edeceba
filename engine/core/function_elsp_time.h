// Timers for nested sections of code, and the file with their times.
#pragma once
#include "engine/core/stream_wrapper.h"

#include <chrono>
#include <string>
#include <vector>

namespace orvane {

// One section that is or was timed.
class FunctionElspTime {
public:
  void Start(const std::string& strName, FunctionElspTime* uPa);
  void Stop();
  FunctionElspTime* Parent() const { return uParent; }

  // The name and the time of a section, then the same of everything nested in it.
  static void GenElspInfo(const FunctionElspTime& curFunc, StreamWrapper& lf);

private:
  FunctionElspTime* uParent = nullptr;
  std::vector<FunctionElspTime*> listChild; // in the order of their start
  std::string m_strFunction;
  double m_lElsp = 0; // of the last run, in whole microseconds
  std::chrono::steady_clock::time_point m_Tick;
};

// A fixed pool of sections that is used anew after each Reset, usually once a frame.
class FunctionElspTimeManager {
public:
  static inline FunctionElspTimeManager* Inst = nullptr; // for whoever measures the whole process

  explicit FunctionElspTimeManager(int32_t uMaxFunctionNums);
  FunctionElspTimeManager(const FunctionElspTimeManager&) = delete;
  FunctionElspTimeManager& operator=(const FunctionElspTimeManager&) = delete;

  // Nests under the section that runs. Answers what Stop wants; -1 when the pool is used up, which Stop ignores.
  int32_t Start(const std::string& strFun);
  void Stop(int32_t uTick);

  // The next `uWatchNums` resets may each write a report, in the temporary folder, named by the count left and the
  // path: "2times.bin", then "1times.bin".
  void SetWatchNums(int32_t uWatchNums, const std::string& strOutPath);
  void Reset(bool bGenWatchInfo);
  void GenWatchInfo(StreamWrapper& lf) const;

private:
  std::string m_strOutPath;
  int32_t m_uWatchNums = 0;
  int32_t m_uCurIndex = 0; // the next free section
  FunctionElspTime* m_nCurNode = nullptr;
  std::vector<FunctionElspTime> m_listFunc;
};

} // namespace orvane
