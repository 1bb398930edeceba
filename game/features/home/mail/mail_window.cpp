// The list of mails, and what can be done with each.
#include "game/features/home/mail/mail_window.h"

#include "engine/core/number.h"
#include "game/data/server_time.h"
#include "game/features/home/mail/letter_window.h"
#include "game/features/home/mail/mail_net.h"
#include "game/features/items/item_tips.h"
#include "game/features/main_screens/main_menu.h"
#include "game/features/reply_row.h"
#include "game/tables/text_ids/home.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

void WZ_Home_MailLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_GetAll.OnClick([this] { TakeAll(); });
  m_tabs.Add(m_ui.Toggle_NoticeMail, eMailType_NoticeMail);
  m_tabs.Add(m_ui.Toggle_NormalMail, eMialType_SystemMail);
  m_tabs.OnChoose([this](int32_t type) { Open(type); });
  m_ui.Grid_MailList.OnCreate([this](Entry_MailItemInfoCtrl& row) {
    row.Button_get.OnClick([&row] { MailNet::MailReqUpdateMail(eMail_Update_GetAnnex, row.MailID); });
    row.Button_read.OnClick([this, &row] { Read(row.MailID); });
    row.Button_delete.OnClick([&row] { MailNet::MailReqDeleteMail(row.MailID); });
    row.Button_goGet.OnClick([&row] {
      MailNet::MailReqUpdateMail(eMail_Update_HaveRead, row.MailID); // it has no other button that reads it
      if (auto* menu = WZ_GameMainLogic::GetInstance()) menu->ClickTab(WZ_GameMainLogic::eType_Task);
    });
    row.MailItem.OnClick([&row] {
      const SMailData* mail = MailMgr::Instance().GetMail(row.MailID);
      if (mail && !mail->itemData[0].IsNull()) ShowItemInfo(mail->itemData[0]);
    });
  });
}

void WZ_Home_MailLogic::Open(int32_t eMailType) {
  if (!IsShow()) SetVisible(true);
  RequestList();
  const MailMgr& store = MailMgr::Instance();
  if (eMailType == eMailType_NoticeMail || eMailType == eMialType_SystemMail)
    CurMailType = eMailType;
  else if (store.HasNewMail())
    CurMailType = store.New_PriMailCnt >= 1 ? eMailType_NoticeMail : eMialType_SystemMail;
  Refresh();
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_MailList.GetObject());
}

void WZ_Home_MailLogic::RequestList() {
  if (FeaturesOfHero() && !MailMgr::Instance().IsInited() && !bSendInitMsg)
    bSendInitMsg = MailNet::MailReqMailList(CurMailType);
}

void WZ_Home_MailLogic::EnterWorld() {
  m_batch.reset();
  if (!IsShow()) return;
  RequestList();
  Refresh();
}

void WZ_Home_MailLogic::Clear() {
  m_batch.reset();
  CurMailType = eMailType_NoticeMail;
}

// --- The list ---

void WZ_Home_MailLogic::Refresh() {
  m_tabs.Show(CurMailType);
  MailMgr::Mails mails = MailMgr::Instance().GetMailList(CurMailType);
  std::ranges::stable_sort(mails, {}, &SMailData::bIsRead);
  m_ui.Label_NoMailWarm.SetActive(mails.empty());
  m_ui.Label_NoMailWarm->SetText(UICommon::GetString(eEnumType_NoMailWarm));
  m_ui.Grid_MailList.Fill(mails.size(), [&](Entry_MailItemInfoCtrl& row, size_t i) { ShowRow(row, *mails[i]); });
}

std::string RemainingHoursText(int32_t hours) {
  hours = std::max(hours, 0);
  return hours > 23 ? UICommon::GetString(eEnumType_DataTime_Data, hours / 24, hours % 24)
                    : UICommon::GetString(eEnumType_DataTime_Hour, hours);
}

// The list is told once, and the player may stay for days.
static int32_t HoursLeft(const SMailData& mail) {
  const CServerTime& clock = CServerTime::Instance();
  if (mail.n64SaveExpireTime < 1 || !clock.IsInitedTime()) return mail.stSaveTimeRemaining;
  return Saturate<int32_t>((mail.n64SaveExpireTime - clock.GetNowTime()) / 3600);
}

void WZ_Home_MailLogic::ShowRow(Entry_MailItemInfoCtrl& row, const SMailData& mail) const {
  const bool hasItems = mail.stAnnexItemCount >= 1, leadsToTask = mail.nTask >= 1;
  row.MailID = mail.n64MailID;
  row.MailItem.SetActive(hasItems);
  if (hasItems) {
    const CCharItem item(mail.itemData[0]);
    UICommon::ClearItemIcon(row.MailItem, true, false);
    UICommon::SetItemBaseIcon(
        row.MailItem, &item,
        {.nCount = item.itembaseinfo.ustItemCount, .bIsShowCount = true, .eMeetColor = eType_MeetSet1});
  }
  row.Label_MailName->SetText(mail.szMailContent);
  row.Label_MailRemainTime->SetText(RemainingHoursText(HoursLeft(mail)));
  row.Label_MaiSendTime->SetText(CServerTime::Instance().DayToDataTime(mail.n64SendTime));
  row.Button_goGet.SetActive(leadsToTask);
  row.Button_read.SetActive(!hasItems && !leadsToTask);
  row.Button_get.SetActive(CanTake(mail));
  row.Button_delete.SetActive(!CanTake(mail) && mail.sMailType == eMialType_SystemMail);
  row.Sprite_Read.SetActive(mail.bReceived);
}

// Official mail says all that it has to say in its row.
void WZ_Home_MailLogic::Read(int64_t mailId) const {
  if (CurMailType == eMialType_SystemMail) return;
  MailNet::MailReqUpdateMail(eMail_Update_HaveRead, mailId);
  if (auto* letter = WZ_Home_MailDetailLogic::GetInstance()) letter->ShowMailDetail(mailId);
}

// --- All at once ---

void WZ_Home_MailLogic::TakeAll() {
  m_batch = {.type = CurMailType};
  TakeNext();
}

bool WZ_Home_MailLogic::TakeNext() {
  for (const SMailData* mail : MailMgr::Instance().GetMailList(m_batch->type)) {
    if (!CanTake(*mail) || !m_batch->asked.insert(mail->n64MailID).second) continue;
    m_batch->waitsFor = mail->n64MailID;
    MailNet::MailReqUpdateMail(eMail_Update_GetAnnex, mail->n64MailID);
    return true;
  }
  m_batch.reset();
  return false;
}

bool WZ_Home_MailLogic::CheckNeedUpdate(int64_t answeredMail) { return !WaitsFor(answeredMail) || !TakeNext(); }

} // namespace orvane
