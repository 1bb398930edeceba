// One mail.
#pragma once
#include "net/records/item.h"

namespace orvane {

// Holds one mail with its text, times, money and up to five attached items, and fixes the order in
// which these cross the wire.
struct SMailData {
  int64_t n64MailID = 0;
  uint32_t dwMasterDBID = 0xFFFFFFFF, dwSendDBID = 0xFFFFFFFF; // receiver and sender
  Utf8<33> szMasterName, szSendName;
  int16_t sMailType = -1;
  Utf8<128> szMailTitle;
  Utf8<512> szMailContent;
  int64_t n64SendTime = 0, n64SaveExpireTime = 0;
  int16_t stSaveTimeRemaining = -1;
  bool bIsRead = false;
  Array<SCharItem, 5> itemData; // attachments
  int16_t stAnnexItemCount = 0;
  // Unset is all bits set here and in dwSilver, so a mail with 0 money differs from an unfilled
  // one.
  uint32_t dwMoney = 0xFFFFFFFF;
  int32_t nPostage = 0;
  uint32_t dwSilver = 0xFFFFFFFF;
  int32_t nTask = 0;
  bool bReceived = false;
  WIRE(n64MailID, dwMasterDBID, dwSendDBID, szMasterName, szSendName, sMailType, szMailTitle, szMailContent,
       n64SendTime, n64SaveExpireTime, stSaveTimeRemaining, bIsRead, itemData, stAnnexItemCount, dwMoney, nPostage,
       dwSilver, nTask, bReceived)
};
// The five item slots take 345 of these bytes, used or not.
static_assert(WireSize<SMailData> == 1107);

} // namespace orvane
