// Texts of the interface: other wordings for the labels of windows, and the user agreement.
#pragma once
#include "game/tables/csv_table.h"

namespace orvane {

CSV_COLUMNS(CString_UIColumns, INT(m_nID), TEXT(m_strInfo), TEXT(m_strInfoES), TEXT(m_strPalorInfo))

struct CString_UIPair : CString_UIColumns {
  const std::string& strInfo() const; // what to show in the edition that runs now
};

class CString_UITable : public CsvTable {
  CSV_TABLE_BODY(String_UI)
public:
  static const CString_UIPair* GetString_UIPair(const std::string& text); // by the text that the layout carries
  void LoadPair(const CString_UIPair& row) { m_dicEx.emplace(row.m_strInfo, &row); }

private:
  std::unordered_map<std::string, const CString_UIPair*> m_dicEx;
};

enum class eUserAgreement_String_EnumType : int32_t {
  eEnumType_None,
  eEnumType_UserAgreement_Title_Arg1,
  eEnumType_UserAgreement_Title_Arg2,
  eEnumType_UserAgreement_Content_1,
  eEnumType_UserAgreement_Content_2,
  eEnumType_UserAgreement_NeedReadAndAgree,
  eEnumType_UserAgreement_FirstInstallTips,
  eEnumType_UserAgreement_FirstInstallTitle,
  eEnumType_UserAgreement_Title_Arg1_Hyperlink,
  eEnumType_UserAgreement_Title_Arg2_Hyperlink,
  eEnumType_UserAgreement_Reject_Tips,
  eEnumType_Max,
};

CSV_COLUMNS(CUserAgreement_StringPair, INT(m_nID), WORD(m_strEnumType), LINES(m_strInfo), LINES(m_strInfoES))

class CUserAgreement_StringTable : public CsvTable {
  CSV_TABLE_BODY(UserAgreement_String)
public:
  static const std::string& GetString(eUserAgreement_String_EnumType eType) {
    return GetString(static_cast<int32_t>(eType));
  }
  static const std::string& GetString(int32_t nID); // empty for an unknown number
};

} // namespace orvane
