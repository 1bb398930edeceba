// Look-ups of texts.
#include "game/slots/edition.h"
#include "game/tables/client_texts.h"
#include "game/tables/ui_texts.h"

namespace orvane {

static const std::string s_none;

const std::string& CString_clientTable::GetString(int32_t nID) {
  const CString_clientPair* row = GetString_clientPair(nID);
  return row ? row->m_strInfo : s_none;
}

const std::string& CString_UIPair::strInfo() const {
  return Edition::m_bPalor && !m_strPalorInfo.empty() ? m_strPalorInfo : m_strInfo;
}

const CString_UIPair* CString_UITable::GetString_UIPair(const std::string& text) {
  const auto& rows = Instance()->m_dicEx;
  const auto row = rows.find(text);
  return row == rows.end() ? nullptr : row->second;
}

const std::string& CUserAgreement_StringTable::GetString(int32_t nID) {
  const CUserAgreement_StringPair* row = GetUserAgreement_StringPair(nID);
  return row ? row->m_strInfo : s_none;
}

} // namespace orvane
