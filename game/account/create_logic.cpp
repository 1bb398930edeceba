// Making a character.
#include "game/account/create_logic.h"

#include "game/account/account_slots.h"
#include "game/account/login_logic.h"
#include "game/account/select_logic.h"
#include "game/account/select_net.h"
#include "game/core/logic_common.h"
#include "game/data/random_names.h"
#include "game/data/undue_names.h"
#include "game/tables/client_texts.h"
#include "game/tables/hero_tables.h"
#include "game/tables/text_ids/account.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"
#include "net/messages/login.h"
#include "net/messages/session_requests.h"
#include "net/on_message.h"
#include "net/send_request.h"
#include "net/unmanaged_helper.h"

#include <utility>

namespace orvane {

static constexpr int32_t kProfession = 1;  // there is one to begin with
static constexpr size_t kLongestName = 33; // bytes of a name in a request

void StoryLogic::InitData() {
  m_ui.Button_Next.OnClick([this] {
    SetVisible(false);
    if (auto* creation = CreateLogic::GetInstance()) creation->SetVisible(true);
  });
}

void CreateLogic::InitData() {
  m_ui.Btn_Enter.OnClick([this] { CheckName(); });
  m_ui.Btn_Random.OnClick([this] { ShowRandomName(); });
  m_ui.Btn_RandomPro.OnClick([this] { ShowRandomPro(); });
}

void CreateLogic::SetVisible(bool show) {
  Window::SetVisible(show);
  if (!show) return;
  WaitForAnswer(false);
  m_ui.Btn_Enter.SetActive(SelectNet::Instance().IsFirstLoad);
  ShowRandomName();
  ShowRandomPro();
}

// --- What chance gives him ---

static size_t RandomIndex(size_t count) {
  return static_cast<size_t>(UnManagedHelper::rand(static_cast<int32_t>(count)));
}

// Never the same name twice in a row, as far as there are others.
void CreateLogic::ShowRandomName() {
  const BaiJiaXingConfig& names = BaiJiaXingConfig::GetInstrance();
  const size_t surnames = names.GetXingCount(), given = names.GetMaleMingCount();
  std::string name;
  if (surnames > 0 && given > 0) {
    size_t surname = RandomIndex(surnames), second = RandomIndex(given);
    if (surname == m_shIndex_XingLast && second == m_shIndex_MingLast) {
      if (given > 1)
        second = (second + 1) % given;
      else
        surname = (surname + 1) % surnames;
    }
    m_shIndex_XingLast = surname;
    m_shIndex_MingLast = second;
    name = names.GetXingString(surname) + names.GetMaleMingString(second);
  }
  m_ui.input_usename->SetValue(name);
}

void CreateLogic::ShowRandomPro() {
  m_nBronProId = CHeroBronPro_wzTable::RandomProId();
  const CHeroBronPro_wzPair* born = CHeroBronPro_wzTable::GetHeroBronPro_wzPair(m_nBronProId);
  const int32_t values[] = {born ? born->m_nBiLi : 0, born ? born->m_nShenFa : 0, born ? born->m_nGengGu : 0,
                            born ? born->m_nNeiLi : 0};
  for (int i = 0; i < 4; i++) m_ui.Label_Pro[i]->SetText(born ? std::to_string(values[i]) : "");
}

// --- The server's part ---

void CreateLogic::CheckName() {
  LogicCommon::Instance().Info("chuangjianwanjia");
  const std::string& name = m_ui.input_usename->Value();
  const bool isGood = !name.empty() && name.size() <= kLongestName &&
                      UndueWordConfig::GetInstrance().CheckStringInLow(name, true) &&
                      UndueCharConfig::GetInstrance().CheckCharInLow(name, true);
  if (!isGood) return ShowNotice(UICommon::GetString(eEnumType_NameError));
  createPlayerName = name;
  WaitForAnswer(true);
  const LoginLogic* login = LoginLogic::GetInstance();
  SendRequest<MsgReqCreateCheckName>([&](MsgReqCreateCheckName& request) {
    request.szName = name;
    if (login) request.szAccountName = login->GetAccountID();
  });
}

void CreateLogic::ShowCreateSucc() {
  const SelectLogic* select = SelectLogic::GetInstance();
  const int32_t place = select ? select->GetNullIndex() : 0;
  if (place < 0) return ShowNotice(UICommon::GetString(eEnumType_PlayerCountIsFull));
  const std::string name = std::exchange(createPlayerName, "");
  if (name.empty()) return; // made already
  SendRequest<MsgCreateChar2>([&](MsgCreateChar2& request) {
    request.stWhichSlot = static_cast<int16_t>(place);
    request.create.szCharacterName = name;
    request.create.usProfession = kProfession;
    request.create.ucBronProId = static_cast<uint8_t>(m_nBronProId);
  });
  AccountSlots::Get().roleCreated();
}

void CreateLogic::WaitForAnswer(bool waits) {
  constexpr float kPatience = 10;
  m_patience = waits ? kPatience : 0;
  m_ui.Btn_Enter->SetEnabled(!waits);
}

void CreateLogic::UpdateUI(const FrameTime& time) {
  if (m_patience > 0 && (m_patience -= time.fDTime) <= 0) WaitForAnswer(false);
}

void InstallCreateReplies() {
  OnMessage<MsgAckCreateCheckName>([](const MsgAckCreateCheckName& msg) {
    auto* creation = CreateLogic::GetInstance();
    if (creation && msg.bResult) return creation->ShowCreateSucc();
    if (creation) creation->WaitForAnswer(false);
    ShowNotice(UICommon::GetString(eEnumType_CreateCheckNameNO));
  });
}

} // namespace orvane
