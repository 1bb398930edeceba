// What the client asks of its mailbox. The answers change the store, see mail_net.cpp.
#pragma once
#include <cstdint>

namespace orvane {

enum enumMailOperator : int16_t { eMail_Update_HaveRead = 3, eMail_Update_GetAnnex = 4 };

class MailNet {
public:
  static bool MailReqMailList(int32_t type);
  static void MailReqUpdateMail(enumMailOperator MailOperator, int64_t nMailID);
  static void MailReqDeleteMail(int64_t nMailID);
};

} // namespace orvane
