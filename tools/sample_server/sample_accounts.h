// Everybody who has an account at the sample server, each with a player of his own, and the files that they are kept
// in.
#pragma once
#include "platform/files.h"
#include "tools/sample_server/sample_player.h"

#include <list>

namespace orvane {

class SampleAccounts {
public:
  SampleAccounts() { Newcomer(); } // All() is never empty
  SampleAccounts(const SampleAccounts&) = delete;
  SampleAccounts& operator=(const SampleAccounts&) = delete;

  // Brings back everybody from this folder, and keeps them there from now on; without it they end with the server.
  void KeepIn(const Folder& folder);
  void Save();                      // those who have changed
  bool areAdults = false;           // nobody is asked for his papers
  std::vector<std::string> damaged; // files that could not be read and were set aside: nobody has been told yet

  SamplePlayer& Named(const std::string& account); // with an unknown name, the newcomer
  SamplePlayer* Find(uint32_t id);                 // null for none
  bool Has(const std::string& account) const;
  SamplePlayer& Newcomer(); // who will get the next account
  std::list<SamplePlayer>& All() { return m_players; }
  void ForgetCharacters(); // of all newcomers: they have to make one

private:
  SamplePlayer& Add(uint32_t id);
  void Restore(const std::string& file);

  std::list<SamplePlayer> m_players; // by their ids
  bool m_haveCharacters = true;
  std::optional<Folder> m_folder;
  std::map<uint32_t, std::string> m_saved; // what their files hold, as digests
};

} // namespace orvane
