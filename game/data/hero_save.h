// The hero's own part of the local save: which file is his when he enters the world, and when it is written.
#pragma once
#include "game/data/char_info.h"

namespace orvane {

// What the login knows of accounts and servers.
struct LoginFacts {
  std::string FirstAccountID; // remembered from the run before; empty on a new device
  int32_t LastServerID = 1;
  std::string AccountID;
  int32_t ServerID = 0;
};

class HeroSave {
public:
  CharInfo m_charinfo;
  CharInfo& GetCharInfo() { return m_charinfo; }

  // The hero has entered the world. With another account, or on another server, the file of the one before becomes an
  // archive, and that of this one comes back. True when the login is to remember the server as the last one.
  bool AckLoginSucc(const LoginFacts& login);

  bool LoadDataFile();
  void SaveDataFile() { SaveData(); }
  bool SaveData();                       // false when it is not on the disk
  void ClearCharData(bool bDelSaveFile); // the file is moved aside, not deleted
};

} // namespace orvane
