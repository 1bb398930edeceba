// The file of receipts: a record begins with the line that names its transaction and may go on over several lines.
#include "game/account/receipts.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "platform/files.h"

#include <utility>

namespace orvane {

static constexpr const char* kReceiptFile = "Check.ini";
static constexpr std::string_view kTransaction = "TransID",
                                  kServer = "ServerID:", kPlayer = "PlayerName:", kDetail = "Detail:";

void Receipts::Read() {
  m_configInfo.clear();
  const auto file = PersistentFolder().Read(kReceiptFile);
  if (!file) return void(PersistentFolder().Exists(kReceiptFile) || Save());
  std::string_view text = *file;
  if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
  std::string record;
  for (std::string_view line : Split(text, '\n')) {
    if (line.ends_with('\r')) line.remove_suffix(1);
    if (line.find(kTransaction) != line.npos) AddRecord(std::exchange(record, {}));
    record += line;
  }
  AddRecord(record);
}

void Receipts::AddRecord(std::string_view record) {
  const size_t transaction = record.find(kTransaction), server = record.find(kServer), player = record.find(kPlayer),
               detail = record.find(kDetail);
  if (transaction > server || server > player || player > detail || detail == record.npos) return;
  const auto between = [&](size_t from, std::string_view tag, size_t to) {
    return record.substr(from + tag.size(), to - from - tag.size());
  };
  const auto id = ParseNumber<int32_t>(between(server, kServer, player));
  if (!id) return DebugCustom::LogError("A receipt of an unknown server is left out");
  m_configInfo.Add(std::string(between(transaction, kTransaction, server)),
                   CheckInfo{std::string(record.substr(detail + kDetail.size())), *id,
                             std::string(between(player, kPlayer, detail))});
}

bool Receipts::Save() const {
  std::string text;
  for (const auto& [transaction, info] : m_configInfo) {
    for (std::string_view part : {kTransaction, std::string_view(transaction), kServer}) text += part;
    text += std::to_string(info.m_iServerID);
    for (std::string_view part : {kPlayer, std::string_view(info.m_PlayerName), kDetail}) text += part;
    text += info.m_strDetail + "\n";
  }
  return PersistentFolder().WriteDurable(kReceiptFile, text, FileAccess::OwnerOnly);
}

bool Receipts::Add(const std::string& transaction, const std::string& detail) {
  return m_configInfo.Add(transaction, CheckInfo{detail}) && Save();
}

void Receipts::Remove(const std::string& transaction) {
  if (m_configInfo.Remove(transaction)) Save();
}

} // namespace orvane
