// Which mails there are, and how many of them are new.
#include "game/features/home/mail/mail_store.h"

#include "game/ui/game_logic_manager.h"
#include "platform/single_instance.h"

namespace orvane {

MailMgr& MailMgr::Instance() { return SingleInstance<MailMgr>(); }

const MailMgr::Mails& MailMgr::GetMailList(int32_t eMailType) const {
  return eMailType == eMailType_NoticeMail ? m_NoticeMailData : m_SystemMailData;
}

void MailMgr::UpdateMail(const SMailData& info, bool bInit) {
  if (!m_mapMailList.Contains(info.n64MailID)) GameLogicManager::AutoSound(eRC_Sound_Warm);
  m_mapMailList[info.n64MailID] = info;
  if (!bInit) ChangeMail();
}

void MailMgr::DeleteMail(int64_t lMailID) {
  if (m_mapMailList.Remove(lMailID)) ChangeMail();
}

void MailMgr::EndInit() {
  m_bInited = true;
  ChangeMail();
}

void MailMgr::ChangeMail() {
  m_NoticeMailData.clear();
  m_SystemMailData.clear();
  New_PriMailCnt = New_SysMailCnt = 0;
  for (const auto& [id, mail] : m_mapMailList) {
    const bool isNotice = mail.sMailType == eMailType_NoticeMail;
    if (!isNotice && mail.sMailType != eMialType_SystemMail) continue;
    (isNotice ? m_NoticeMailData : m_SystemMailData).push_back(&mail);
    if (!mail.bIsRead || CanTake(mail)) (isNotice ? New_PriMailCnt : New_SysMailCnt)++;
  }
}

} // namespace orvane
