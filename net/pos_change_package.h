// Takes a MsgPosChange apart: first all heads, then all bodies in the same order, each as long as its type says.
#pragma once
#include "net/messages/world.h"
#include "platform/math.h"

namespace orvane {

struct POSCHANGEINFO {
  int64_t nID = 0, nTargetID = 0; // creatures
  int32_t nType = 0;              // CPosChangePackage::MsgType
  Vector3 vPos, vEndPos, vDir;
};

class CPosChangePackage {
public:
  enum MsgType {
    PACK_MSG_PLAYERMOVINGPOS,
    PACK_MSG_PLAYERMOVINGPOSANDDIR,
    PACK_MSG_PLAYERPOS,
    PACK_MSG_PLAYERDIR,
    PACK_MSG_PLAYERPOSANDDIR,
    PACK_MSG_PLAYERVERIFYPOS,
    PACK_MSG_UNPLAYERMOVINGTOPOS,
    PACK_MSG_UNPLAYERVERIFYPOS,
    PACK_MSG_UNPLAYERCLOSINGTOLOCKTARGET
  };

  // Appends the message's entries. False when it is refused or an entry does not fit; those before it stay.
  bool LoadPackMsg(const MsgPosChange& msg);
  void PushPosChangeInfo(const POSCHANGEINFO& info) { m_queue.push_back(info); }
  POSCHANGEINFO PopPosChangeInfo() { return m_queue[m_first++]; } // the oldest one
  bool IsEmpty() const { return m_first == m_queue.size(); }

private:
  std::vector<POSCHANGEINFO> m_queue;
  size_t m_first = 0;
};

// Handles one entry as the movement message of its type.
void ProcessPosChange(const POSCHANGEINFO& info);

} // namespace orvane
