// The file of the local save, its owner, and the archives of other accounts and servers.
#pragma once
#include "game/data/char_info.h"

#include <optional>
#include <string>

namespace orvane {

// Save data that came from a server; none does at present.
struct CClientData {
  int32_t nMaxLength = 0, nCurLength = 0, m_nIndex = -1;
  std::string byServerData;

  void Clear() { *this = CClientData(); }
};

class RWCharData {
public:
  static RWCharData& Instance();

  // False when the file is not on the disk, whole; then the one before it still is.
  bool WriteCharData(CharInfo& charInfo, bool bServerData);
  // False when there is a file that cannot be read. It changes nothing then, and the file is kept.
  bool ReadCharData(CharInfo& charInfo);
  bool HasCharData() const;

  // Whose save the file is. The login changes its own memory of accounts earlier than the file changes.
  struct Owner {
    std::string account;
    int32_t server = 0;
  };
  std::optional<Owner> GetOwner() const;
  bool SetOwner(const Owner& owner);
  // Nobody is remembered on this device. A save that lies there all the same belongs to somebody else than who comes
  // now.
  void SetAsideUnowned();

  // Makes the file an archive of its owner. Until that is done nothing takes its place.
  bool ChangOldDataName(std::string_view oldAccount, int64_t timestampMs, int32_t serverId);
  // Makes the newest archive of the account and the server the file again; false when there is none.
  bool FindNewDataName(std::string_view account, int32_t serverId);
  void CheckFileCount(size_t maxCount); // deletes the oldest archive when there are more

  bool ErrorData(); // moves the file aside as "charinfo_error.bytes", or with a number
  bool DeleteCharData() { return ErrorData(); }
  void DeleteCharDataEx();

  // Data of the server takes the place of regular saves, which end for this run.
  void CoverSaveData();
  void CancelServerData() { ClearData(); }
  void ClearData() { m_pServerCharData.Clear(); }
  bool ChangeAccount(); // the same, with an empty save

  int32_t m_nMainVersion = 0; // of the file that was read or written last
  CClientData m_pServerCharData;
  bool m_bCanSave = true; // clear: only data of the server is written

private:
  enum class LiveFile {
    Known,        // may be replaced
    Doubtful,     // damaged, or of a newer client: a copy is kept before it is replaced
    OfSomeoneElse // could not be archived: is not replaced
  };
  static uint8_t RandKey();
  bool WriteTempFile(CharInfo& charInfo) const;
  bool KeepCopy() const;

  LiveFile m_live = LiveFile::Known;
  bool m_bSaveing = false;
};

} // namespace orvane
