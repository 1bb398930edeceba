// Companion pets.
#pragma once
#include "net/message.h"
#include "net/records/hero.h"

namespace orvane {

// Requests.

struct Msg_C_S_Req_TESK_APet_Data : Msg<Msg_C_S_Req_TESK_APet_Data, 1912> {
  uint8_t byAPetCsvID = 0;
  // Follows a one byte field without padding on the wire: 14 + 1 + 8 = 23.
  int64_t n64APetOnlyID = 0;
  WIRE(byAPetCsvID, n64APetOnlyID)
};

struct Msg_C_S_Req_TESK_APet_Show : Msg<Msg_C_S_Req_TESK_APet_Show, 1913> {
  int64_t n64APetOnlyID = 0; // 0 hides the pet
  WIRE(n64APetOnlyID)
};

struct Msg_C_S_Req_TESK_APet_Upgrade_Level : Msg<Msg_C_S_Req_TESK_APet_Upgrade_Level, 1914> {
  int64_t n64APetOnlyID = 0;
  WIRE(n64APetOnlyID)
};

struct Msg_C_S_Req_TESK_APet_Upgrade_GradeLevel : Msg<Msg_C_S_Req_TESK_APet_Upgrade_GradeLevel, 1915> {
  int64_t n64APetOnlyID = 0;
  WIRE(n64APetOnlyID)
};

struct Msg_C_S_Req_TESK_APet_Wear : Msg<Msg_C_S_Req_TESK_APet_Wear, 1916> {
  int64_t n64APetOnlyID = 0, n64TargetHeroOnlyID = 0; // both 0 take the pet off
  WIRE(n64APetOnlyID, n64TargetHeroOnlyID)
};

// Replies.

struct Msg_S_C_TESK_Tell_APet_Data : Msg<Msg_S_C_TESK_Tell_APet_Data, 2982, To::WZ_APetDataNet> {
  // Bounds both the index array and the pet list, so the two grow together. Raising it also
  // changes the fixed size in the table.
  enum { em_MaxCount = 50 };
  bool bCleanCache = false;
  // How many pet records follow. It has to come before aPetData in WIRE, because the list takes
  // its length from it.
  uint8_t byCount = 0;
  Array<uint8_t, em_MaxCount> byArr_Idx; // where each pet belongs in the client's store, from 1
  int64_t n64NowShowAPetOnlyID = 0;
  List<STesk_AttributePetData, em_MaxCount> aPetData;
  // byArr_Idx takes all 50 bytes even when byCount is 3, whereas aPetData then holds just three
  // records. The table's 74 is the part without the list: 14 + 1 + 1 + 50 + 8. A count above 50 is
  // clamped to the list's bound.
  WIRE(bCleanCache, byCount, byArr_Idx, n64NowShowAPetOnlyID, Counted{aPetData, byCount, Over::Clamp})
};

struct Msg_S_C_TESK_Ack_APet_Show : Msg<Msg_S_C_TESK_Ack_APet_Show, 2983, To::WZ_APetDataNet> {
  int64_t n64APetOnlyID = 0;
  bool bRef = false;
  WIRE(n64APetOnlyID, bRef)
};

struct Msg_S_C_TESK_Ack_APet_Upgrade_Level : Msg<Msg_S_C_TESK_Ack_APet_Upgrade_Level, 2984, To::WZ_APetDataNet> {
  int64_t n64APetOnlyID = 0;
  bool bRef = false;
  WIRE(n64APetOnlyID, bRef)
};

struct Msg_S_C_TESK_Ack_APet_Upgrade_GradeLevel
    : Msg<Msg_S_C_TESK_Ack_APet_Upgrade_GradeLevel, 2985, To::WZ_APetDataNet> {
  int64_t n64APetOnlyID = 0;
  bool bRef = false;
  WIRE(n64APetOnlyID, bRef)
};

struct Msg_S_C_TESK_Ack_APet_Wear : Msg<Msg_S_C_TESK_Ack_APet_Wear, 2986, To::WZ_APetDataNet> {
  // Both ids come back in the order of the request, with bRef after them, hence 31 bytes against
  // the request's 30.
  int64_t n64APetOnlyID = 0, n64TargetHeroOnlyID = 0;
  bool bRef = false;
  WIRE(n64APetOnlyID, n64TargetHeroOnlyID, bRef)
};

} // namespace orvane
