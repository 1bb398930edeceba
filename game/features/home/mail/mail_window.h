// The post: letters and official mail, with what is enclosed.
#pragma once
#include "game/core/awaited.h"
#include "game/features/home/mail/mail_store.h"
#include "game/ui/logic.h"
#include "game/ui/page_tabs.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/home.h"
#include "platform/ui/widgets.h"

#include <optional>
#include <string>
#include <unordered_set>

namespace orvane {

struct Entry_MailItemInfoCtrl : Row {
  SLOTS(MailItem);
  WIDGETS(Label, Label_MailName, Label_MaiSendTime, Label_MailRemainTime);
  WIDGETS(Button, Button_goGet, Button_read, Button_get, Button_delete);
  WIDGETS(SceneObject, Sprite_Read);
  int64_t MailID = 0;
};

struct WZ_Home_MailUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_GetAll);
  WIDGETS(Toggle, Toggle_NoticeMail, Toggle_NormalMail);
  WIDGETS(Label, Label_NoMailWarm);
  ROWS(Entry_MailItemInfoCtrl, Grid_MailList, Entry_MailItemInfo);
};

class WZ_Home_MailLogic : public Window<WZ_Home_MailLogic, eUI_WZ_Home_Mail, WZ_Home_MailUI> {
public:
  void Open(int32_t eMailType) override; // any other kind leaves the choice to the window
  void OnDataChanged() override { Refresh(); }
  bool HasAlert(int32_t) const override { return MailMgr::Instance().HasNewMail(); }

  // What is enclosed in all mails of a tab is asked for one mail after the other. The list is redrawn at the end.
  bool CheckNeedUpdate(int64_t answeredMail); // asks for the next one; false while an answer is to come
  bool WaitsFor(int64_t mail) const { return m_batch && m_batch->waitsFor == mail; }

  void EnterWorld(); // with a store that is empty
  void Clear();      // the character has left

private:
  void InitData() override;
  void RequestList();
  void Refresh();
  void ShowRow(Entry_MailItemInfoCtrl& row, const SMailData& mail) const;
  void Read(int64_t mailId) const;
  void TakeAll();
  bool TakeNext();

  int32_t CurMailType = eMailType_NoticeMail;
  PageTabs<int32_t> m_tabs;
  Awaited bSendInitMsg;

  struct Batch {
    int32_t type = 0; // of the tab on which it began
    int64_t waitsFor = 0;
    std::unordered_set<int64_t> asked;
  };
  std::optional<Batch> m_batch;
};

std::string RemainingHoursText(int32_t hours); // "1天6小时"

} // namespace orvane
