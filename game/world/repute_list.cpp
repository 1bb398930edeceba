// Which titles are earned, and what they say.
#include "game/world/repute_list.h"

#include "game/tables/text_ids/world.h"
#include "game/tables/title_table.h"
#include "game/ui/ui_common.h"
#include "net/messages/item_requests.h"
#include "net/send_request.h"

namespace orvane {

static uint32_t BitOf(int32_t title) { return 1u << (title % 32); } // so 32 is the first bit of its word

uint32_t* ReputeListMgr::WordOf(int32_t title) const {
  const bool isLegal = title >= 1 && title <= c_maxTitle;
  return isLegal ? &m_values.Live().dwTitleStorage[static_cast<size_t>(title - 1) / 32] : nullptr;
}

bool ReputeListMgr::HasReputeID(int32_t nReputeID) const {
  const uint32_t* word = WordOf(nReputeID);
  return word && *word & BitOf(nReputeID) && CreputelistTable::GetReputeById(nReputeID);
}

// Of one that he has.
std::string ReputeListMgr::TextOf(int32_t title) const {
  return HasReputeID(title) ? CreputelistTable::GetReputeById(title)->m_strReputeName : std::string();
}

std::string ReputeListMgr::set_repute_ex(int32_t title, bool bUpdateCurTitle) {
  uint32_t* word = WordOf(title);
  if (!word) return {};
  const bool isNew = !HasReputeID(title);
  *word |= BitOf(title);
  if (bUpdateCurTitle) m_values.Live().chCurTitleIndex = static_cast<uint8_t>(title);
  if (bUpdateCurTitle && isNew) SendMsg_changeTitle(title);
  return TextOf(title);
}

void ReputeListMgr::del_repute_ex(int32_t title, int32_t current) {
  uint32_t* word = WordOf(title);
  if (!word) return;
  *word &= ~BitOf(title);
  m_values.Live().chCurTitleIndex = static_cast<uint8_t>(current);
}

void ReputeListMgr::SendMsg_changeTitle(int32_t nReputeID) const {
  if (!HasReputeID(nReputeID)) return;
  if (!IsShown()) SendValues<MsgReqChangeOwnAttribute>(0);
  SendValues<Msg_C_S_TitleReqSetCurTitleIndex>(nReputeID);
}

std::string ReputeListMgr::get_player_reputname_byindex(const std::string& prefix, int32_t title, int32_t sex) {
  switch (title) {
  case 1: return prefix + UICommon::GetString(sex == 0 ? eEnumType_marry_husband : eEnumType_marry_wife);
  case 2: return prefix;
  case 3: return prefix + UICommon::GetString(eEnumType_prentice);
  }
  const CreputelistPair* row = title > 0 && title <= c_maxTitle ? CreputelistTable::GetReputeById(title) : nullptr;
  return row ? row->m_strReputeName : "";
}

} // namespace orvane
