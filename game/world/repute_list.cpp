// Which titles are earned, and what they say.
#include "game/world/repute_list.h"

#include "game/tables/client_text_id.h"
#include "game/tables/title_table.h"
#include "game/ui/ui_common.h"
#include "net/messages/item_requests.h"
#include "net/send_request.h"

namespace orvane {

bool ReputeListMgr::HasReputeID(int32_t nReputeID) const {
  if (nReputeID < 1 || nReputeID > c_maxTitle || !CreputelistTable::GetReputeById(nReputeID)) return false;
  const uint32_t word = m_values.Live().dwTitleStorage.Get((nReputeID - 1) / 32); // so 32 is the first bit of its word
  return word >> (nReputeID % 32) & 1;
}

void ReputeListMgr::SendMsg_changeTitle(int32_t nReputeID) const {
  if (!HasReputeID(nReputeID)) return;
  constexpr uint32_t kShowsTitle = 1;
  if (!(m_values.Live().ownAttribute & kShowsTitle)) SendValues<MsgReqChangeOwnAttribute>(0);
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
