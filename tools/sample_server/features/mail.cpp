// The post. The client asks for the whole mailbox once, and hears of each change after that.
#include "engine/core/text.h"
#include "game/features/home/mail/mail_net.h"
#include "game/features/home/mail/mail_store.h"
#include "game/tables/cell_reader.h"
#include "net/messages/item_requests.h"
#include "net/messages/mail_and_activities.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_mail.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

namespace {

struct Mailbox {
  Mailbox();
  SMailData& Add(int16_t type, std::string_view sender, std::string_view title, std::string_view text,
                 const std::vector<SCharItem>& enclosed);
  int16_t CountNew(int16_t type) const;

  std::vector<SMailData> mails;
  int64_t lastId = 4000;
  static constexpr std::string_view kKeptAs = "mail";
  WIRE(mails, lastId)
};

struct FirstMail {
  int16_t type;
  const char *sender, *title, *text, *enclosed;
  int32_t hoursAgo, task;
};

} // namespace

static constexpr int32_t kDays = 7; // a mail is kept for a week

static constexpr FirstMail kFirstMails[] = {
    {eMailType_NoticeMail, "柳如烟", "城外一叙",
     "{0}，洛阳一别，已是三月。\n\n　　酒馆中所托之事，我已查得些许眉目：断剑的主人，十年前曾在青城山下出现过。"
     "\n\n　　三日后子时，城外竹林一叙。切勿让旁人知晓。",
     "", 2, 0},
    {eMailType_NoticeMail, "老镖头", "谢礼", "镖局谢礼：经验丹两瓶，路上用得着。", "5701*2", 20, 0},
    {eMailType_NoticeMail, "城中捕快", "悬赏", "城西闹狼，悬赏已下，望少侠前往一探。", "", 30, 1},
    {eMailType_NoticeMail, "客栈掌柜", "修缮", "客栈近日修缮，少侠的行李已妥为保管。", "", 60, 0},
    {eMialType_SystemMail, "武林盟", "彩头", "比武大会第三名的彩头，请查收。", "5801*20|5711*3", 3, 0},
    {eMialType_SystemMail, "武林盟", "补偿", "昨夜驿路不通，奉上银钱聊表歉意。", "1*5000", 26, 0},
    {eMialType_SystemMail, "武林盟", "佩剑", "此剑锋利，赠与有缘人。", "7713*1", 166, 0},
};

static std::vector<SCharItem> MakeThings(std::string_view cellOfATable) {
  std::vector<SCharItem> things;
  for (const auto& [id, count] : ReadItemCounts(cellOfATable))
    things.push_back(SampleBag::Make(static_cast<uint16_t>(id), count));
  return things;
}

Mailbox::Mailbox() {
  for (const FirstMail& first : kFirstMails) {
    SMailData& mail = Add(first.type, first.sender, first.title, first.text, MakeThings(first.enclosed));
    mail.n64SendTime -= first.hoursAgo * kHour;
    mail.n64SaveExpireTime -= first.hoursAgo * kHour;
    mail.nTask = first.task;
  }
}

SMailData& Mailbox::Add(int16_t type, std::string_view sender, std::string_view title, std::string_view text,
                        const std::vector<SCharItem>& enclosed) {
  SMailData& mail = mails.emplace_back();
  mail.n64MailID = ++lastId;
  mail.sMailType = type;
  mail.szSendName = sender;
  mail.szMailTitle = title;
  mail.szMailContent = text;
  mail.n64SendTime = ServerNow();
  mail.n64SaveExpireTime = mail.n64SendTime + kDays * kDay;
  mail.stAnnexItemCount = static_cast<int16_t>(std::min(enclosed.size(), mail.itemData.size()));
  std::copy_n(enclosed.begin(), mail.stAnnexItemCount, mail.itemData.begin());
  return mail;
}

int16_t Mailbox::CountNew(int16_t type) const {
  return static_cast<int16_t>(std::ranges::count_if(
      mails, [&](const SMailData& mail) { return mail.sMailType == type && (!mail.bIsRead || CanTake(mail)); }));
}

// --- What the client hears ---

static void TellMail(SamplePlayer& player, SMailData mail, int32_t result) {
  mail.szMailContent = FormatText(mail.szMailContent, {player.character.baseinfo.aptotic.szCharacterName});
  mail.stSaveTimeRemaining = static_cast<int16_t>((mail.n64SaveExpireTime - ServerNow()) / kHour);
  Tell<Msg_S_C_MailAckUpdateMail>(player, mail, result);
}

static void TellNewMail(SamplePlayer& player) {
  const Mailbox& box = player.Part<Mailbox>();
  Tell<Msg_S_C_MailTelReceivedNewMail>(player, box.CountNew(eMailType_NoticeMail), box.CountNew(eMialType_SystemMail));
}

void SendMail(SamplePlayer& player, std::string_view title, std::string_view text,
              const std::vector<SCharItem>& enclosed) {
  TellMail(player, player.Part<Mailbox>().Add(eMialType_SystemMail, "武林盟", title, text, enclosed), eMailMsg_Success);
  TellNewMail(player); // the client may know no other mails yet
}

static void SendMails(SamplePlayer& player, const Msg_C_S_MailReqMailList&) {
  for (const SMailData& mail : player.Part<Mailbox>().mails) TellMail(player, mail, eMailMsg_Init);
  Tell<Msg_S_C_MailAckUpdateMail>(player, SMailData(), int32_t{eMailMsg_InitEnd});
}

static void DropOldMails(SamplePlayer& player) {
  std::vector<SMailData>& mails = player.Part<Mailbox>().mails;
  const auto isOver = [now = ServerNow()](const SMailData& mail) { return mail.n64SaveExpireTime <= now; };
  if (std::ranges::none_of(mails, isOver)) return;
  for (const SMailData& mail : mails)
    if (isOver(mail)) TellMail(player, {.n64MailID = mail.n64MailID}, eMailMsg_DeleteMailFail); // its name misleads
  std::erase_if(mails, isOver);
  TellNewMail(player);
}

// --- What it asks for ---

static bool TakeOutEnclosed(SamplePlayer& player, const SMailData& mail) {
  constexpr uint16_t kFirstItem = 1000; // what stands below are currencies
  SampleBag& bag = player.Part<SampleBag>();
  const auto needsRoom = [](const SCharItem& item) {
    return !item.IsNull() && item.itembaseinfo.ustItemID >= kFirstItem;
  };
  if (!FindRoom(player, std::ranges::count_if(mail.itemData, needsRoom))) return false;
  for (const SCharItem& item : mail.itemData) {
    if (needsRoom(item))
      bag.Give(player, item);
    else if (!item.IsNull())
      GiveThing(player, item.itembaseinfo.ustItemID, item.itembaseinfo.ustItemCount);
  }
  return true;
}

static void ChangeMail(SamplePlayer& player, const Msg_C_S_MailReqUpdateMail& request) {
  std::vector<SMailData>& mails = player.Part<Mailbox>().mails;
  const auto mail = std::ranges::find(mails, request.nMailID, &SMailData::n64MailID);
  if (mail == mails.end()) return TellMail(player, {.n64MailID = request.nMailID}, eMailMsg_Fail);
  if (request.sOperatorType == eMail_Update_GetAnnex) {
    if (!CanTake(*mail)) return TellMail(player, *mail, eMailMsg_GetAnnexFail);
    if (!TakeOutEnclosed(player, *mail)) return TellMail(player, *mail, eMailMsg_BagSpaceNotEnough);
    mail->bReceived = true;
  }
  mail->bIsRead = true;
  TellMail(player, *mail, eMailMsg_Success);
}

static void DeleteMail(SamplePlayer& player, const Msg_C_S_MailReqDeleteMail& request) {
  std::erase_if(player.Part<Mailbox>().mails, [&](const SMailData& mail) { return mail.n64MailID == request.nMailID; });
  TellMail(player, {.n64MailID = request.nMailID}, eMailMsg_DeleteMailFail);
}

static void EnterMail(SamplePlayer& player) {
  DropOldMails(player);
  TellNewMail(player);
}

SampleFeature MailFeature() {
  return {{Answer(SendMails), Answer(ChangeMail), Answer(DeleteMail)}, EnterMail, DropOldMails};
}

} // namespace orvane
