// The player's mailbox as the server last told it.
#pragma once
#include "engine/core/ordered_map.h"
#include "net/records/mail.h"

#include <vector>

namespace orvane {

enum enumMailType : int16_t { eMialType_SystemMail = 2, eMailType_NoticeMail = 7 }; // others are listed nowhere

class MailMgr {
public:
  using Mails = std::vector<const SMailData*>; // good until the next reply

  static MailMgr& Instance();

  const Mails& GetMailList(int32_t eMailType) const;
  const SMailData* GetMail(int64_t lMailID) const { return m_mapMailList.Find(lMailID); }

  void UpdateMail(const SMailData& info, bool bInit); // one of the first list waits for its end
  void DeleteMail(int64_t lMailID);
  void EndInit();
  bool IsInited() const { return m_bInited; }

  // Unread, or with something to take. The server's push sets them too; whoever spoke last holds.
  int32_t New_PriMailCnt = 0, New_SysMailCnt = 0;
  bool HasNewMail() const { return New_PriMailCnt >= 1 || New_SysMailCnt >= 1; }

private:
  void ChangeMail();

  OrderedMap<int64_t, SMailData> m_mapMailList;
  Mails m_NoticeMailData, m_SystemMailData;
  bool m_bInited = false;
};

inline bool CanTake(const SMailData& mail) { return mail.stAnnexItemCount >= 1 && !mail.bReceived; }

} // namespace orvane
