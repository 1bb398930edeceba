// Small records that several tables and features share.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace orvane {

// What a hero brings along for one martial discipline.
struct SBronRepairData {
  int16_t stIndex = 0; // the discipline
  int16_t stVar = 0;
  float ftAptitude = 0; // in thousandths
  float GetAptitudeProportionalValue() const { return ftAptitude / 1000; }
};

struct SRefundMaterial {
  uint16_t ustItemId = 0; // 65535 for none, after DefInit
  int64_t nItemCount = 0;
  void DefInit() { *this = {65535, 0}; }
};

// What all NPCs have in common. Nothing fills it, so their functions read as 0.
struct NPCCommonProperty {
  uint32_t NPCID = 0;
  std::string strName;
  int32_t nLevel = 0, nType = 0, nAI = 0;
  int32_t nGuardDis = 0; // how far it sees
  int32_t nFunc = 0;
  int32_t nCollectTool = 0; // the item that gathering needs
  int32_t nCollectTime = 0; // milliseconds
  int32_t nDeadTime = 0;    // seconds
  int32_t nTrapTimes = 0;   // how often its trap triggers
  std::string strTrapTimesScript;
  int32_t nRandprobability = 0;           // per cent, of a shout
  std::string strRandompropaganda;        // at most three shouts, between "|"
  std::vector<std::string> lstPropaganda; // the same, one by one
};

} // namespace orvane
