// A file for each player: the digest of his bytes, and these.
#include "tools/sample_server/sample_accounts.h"

#include "engine/core/hash_helper.h"
#include "engine/core/text.h"

#include <algorithm>

namespace orvane {

static constexpr uint32_t kFirstAccount = 1001;

SamplePlayer& SampleAccounts::Add(uint32_t id) {
  SamplePlayer& player = m_players.emplace_back();
  player.id = id;
  player.accounts = this;
  player.hasCharacter = m_haveCharacters;
  return player;
}

SamplePlayer& SampleAccounts::Newcomer() {
  const auto found = std::ranges::find(m_players, std::string(), &SamplePlayer::account);
  if (found != m_players.end()) return *found;
  return Add(m_players.empty() ? kFirstAccount : m_players.back().id + 1);
}

SamplePlayer& SampleAccounts::Named(const std::string& account) {
  const auto found = std::ranges::find(m_players, account, &SamplePlayer::account);
  if (found != m_players.end()) return *found;
  SamplePlayer& player = Newcomer();
  player.account = account;
  return player;
}

bool SampleAccounts::Has(const std::string& account) const {
  return std::ranges::count(m_players, account, &SamplePlayer::account) > 0;
}

SamplePlayer* SampleAccounts::Find(uint32_t id) {
  const auto found = std::ranges::find(m_players, id, &SamplePlayer::id);
  return found == m_players.end() ? nullptr : &*found;
}

void SampleAccounts::ForgetCharacters() {
  m_haveCharacters = false;
  Newcomer().hasCharacter = false;
}

// --- Their files ---

static constexpr size_t kDigest = 32; // characters

static constexpr std::string_view kFile = "player_";
static std::string FileOf(uint32_t id) { return std::string(kFile) + std::to_string(id) + ".bytes"; }

void SampleAccounts::Restore(const std::string& file) {
  const auto id = ParseNumber<uint32_t>(Split(std::string_view(file).substr(kFile.size()), '.')[0]);
  if (!id || file != FileOf(*id)) return; // something else, such as one that was set aside
  const std::string bytes = m_folder->Read(file).value_or("");
  const std::string digest = bytes.substr(0, kDigest);
  SamplePlayer& player = Add(*id);
  if (bytes.size() > kDigest && HashHelper::GetMD5(std::string_view(bytes).substr(kDigest)) == digest &&
      player.Restore(std::string_view(bytes).substr(kDigest))) {
    m_saved[*id] = digest;
    return;
  }
  m_players.pop_back();
  damaged.push_back(m_folder->SetAside(file));
}

void SampleAccounts::KeepIn(const Folder& folder) {
  m_folder = folder;
  m_players.clear();
  for (const std::string& file : folder.List(kFile)) Restore(file);
  Newcomer();
}

void SampleAccounts::Save() {
  if (!m_folder) return;
  for (SamplePlayer& player : m_players) {
    if (player.account.empty() || !player.hasCharacter) continue;
    const std::string bytes = player.Keep(), digest = HashHelper::GetMD5(bytes);
    std::string& saved = m_saved[player.id];
    if (digest != saved && m_folder->WriteDurable(FileOf(player.id), digest + bytes)) saved = digest;
  }
}

} // namespace orvane
