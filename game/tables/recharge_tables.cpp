// Reading what money buys.
#include "game/tables/recharge_tables.h"

#include "engine/core/debug_custom.h"
#include "engine/patcher/file_cfg.h"
#include "game/slots/edition.h"
#include "game/slots/hero_view.h"
#include "game/slots/task_facts.h"
#include "game/tables/cell_reader.h"

namespace orvane {

static float ReadPrice(std::string_view text, std::string_view sign) {
  // The sign is taken out before parsing, so "$4.99" gives 4.99. A text that is still no number
  // gives 0.
  return ParseNumber<float>(ReplaceAll(text, sign, "")).value_or(0);
}

void CDiamondPair::Init() {
  m_fRMB = ReadPrice(m_strRMB, "￥");
  m_fRMBES = ReadPrice(m_strRMBES, "$");
}

uint16_t CDiamondPair::GetItemID() const { return ParseNumber<uint16_t>(m_strName).value_or(0); }

bool CDiamondTable::CanLoad() {
  // Tables without "diamond" in their name are not held back. Of the others, only the one
  // configured for this bundle loads. Just the configured name is put into lower case, so
  // m_strName has to be in lower case already.
  if (m_strName.find("diamond") == std::string::npos) return true;
  const SFileUse files = LauncherCfg::Instance().m_sSingleFileCfg.GetUseFile(Edition::m_strBundleID);
  return m_strName == ToLower(files.strDiamondCSV);
}

const CDiamondPair* CDiamondTable::GetDiamondByVIPLevel(int32_t nLevel) {
  // The check for a card keeps level 0 from finding ordinary goods, which have that level too.
  for (const CDiamondPair& row : Rows())
    if (row.IsMonthlyCard() && row.m_nVipLevel == nLevel) return &row;
  return nullptr;
}

const CDiamondPair* CDiamondTable::GetDiamondPairBySendString(std::string_view strSendString) {
  // Without this, an empty string would match the first row that has no send string.
  if (strSendString.empty()) return nullptr;
  for (const CDiamondPair& row : Rows())
    if (row.m_strSendString == strSendString) return &row;
  return nullptr;
}

std::vector<std::string> CDiamondTable::GetProducts() {
  std::vector<std::string> products;
  for (const CDiamondPair& row : Rows())
    if (GetDiamondPairBySendString(row.m_strSendString) == &row) products.push_back(row.m_strSendString);
  return products;
}

void CDiscount_wzPair::Init() {
  if (!ReadContents()) DebugCustom::LogError(FormatText("Discount_wz is ERROR!!! MCID={0}", {m_nID}));
}

// False at an entry of a wrong size, which ends all of it.
bool CDiscount_wzPair::ReadContents() {
  // A bad item list returns before the camps are read, which leaves that map empty.
  if (!ReadItemSlots(m_strItem, ustItemIDs, ustItemCounts)) return false;
  CellReader camps(m_strProfessionItem, WrongCount::Stop);
  int32_t camp;
  for (ProfessionItem content; camps.Next(camp, content.nItemID, content.nItemCount);)
    m_mapProfessionItem.Add(camp, content);
  return !camps.Stopped();
}

int32_t CDiscount_wzPair::TimesBought() const {
  const HeroView* hero = HeroView::Get();
  // IDs from 6000 on are counted by TaskFacts, lower ones are variables of the hero. Without a
  // hero those count as 0.
  return m_nTaskID > 5999 ? TaskFacts::Count(m_nTaskID) : hero ? hero->GetCharVar(m_nTaskID) : 0;
}

// Without the check for a hero, a pack with a count of 0 would pass as bought while nobody plays.
bool CDiscount_wzPair::IsBuy() const { return HeroView::Get() && TimesBought() >= m_nCount; }

void CDiscount_wzTable::LoadPair(const CDiscount_wzPair& row) {
  m_mapMapCSV.Add(row.m_nShowType, row);
  // Keeps the address of the row, so the rows must not move while the table is in use. A free pack
  // is also listed under its show type.
  if (row.m_nBuckshee >= 1) m_mapBuckshee.push_back(&row);
}

CDiscount_wzTable::Packs CDiscount_wzTable::GetMapDiscountCSV(int32_t nShowType) {
  return Instance()->m_mapMapCSV.Find(nShowType);
}

// A view of the table's own list, not a copy.
CDiscount_wzTable::Packs CDiscount_wzTable::GetBuckshee() { return Instance()->m_mapBuckshee; }

} // namespace orvane
