// What all messages share: the 14-byte header of a frame, and the four operations of a message.
//
//   struct MsgMoneyChange : Msg<MsgMoneyChange, 2031, To::BasePropertyNet> {
//     uint32_t dwNumber = 0xFFFFFFFF, dwNumberBind = 0xFFFFFFFF;
//     int32_t nChangeNum = 0;
//     WIRE(dwNumber, dwNumberBind, nChangeNum)
//   };
//
// A message without a list is a bare header, whatever members it has. A row in its family's table makes it known, here
// RECEIVED(MsgMoneyChange, 26), see message_table.h; a new family is added in network_msg.cpp. What happens with a
// received message: see on_message.h.
#pragma once
#include "net/receivers.h"
#include "net/wire/wire.h"

namespace orvane {

struct MsgHeader {
  int32_t m_nlength = 0;    // of the whole frame
  uint8_t m_byMsgFlag = 0;  // always 0
  int16_t m_stID = -1;      // the creature that the message is about
  int16_t m_stMsgType = 0;  // the dispatcher finds it at byte 7
  uint8_t m_byCrc8 = 0;     // always 0
  int32_t m_nServerID = -1; // login and gate requests name their server here
  WIRE(m_nlength, m_byMsgFlag, m_stID, m_stMsgType, m_byCrc8, m_nServerID)

  static constexpr int Size() { return 14; }
  void Init(int type, int length);
  void Init(WireReader& reader) { reader.Read(*this); }
  void Write(WireWriter& writer) const { writer.Write(*this); }

  int MsgLength() const { return m_nlength; }
  void SetMsgLength(int length) { m_nlength = length; }
  int MsgType() const { return m_stMsgType; }
  // Creature ids have 64 bits everywhere else; only their low half travels here.
  int64_t ID() const { return m_stID; }
  void SetID(int64_t id) { m_stID = static_cast<int16_t>(id); }
};
static_assert(WireSize<MsgHeader> == MsgHeader::Size());

struct MsgBase {
  MsgHeader m_sMsgHead;
  WIRE()

  virtual ~MsgBase() = default;
  virtual void Init(WireReader& reader) { m_sMsgHead.Init(reader); }
  virtual void Write(WireWriter& writer) const { m_sMsgHead.Write(writer); }
  virtual void Init(int length); // stamps the type; the members are at their defaults since the message was made
  virtual void ProcessMsg();     // hands the message to its feature; without one, logs that nobody took it

  int GetMsgLength() const { return m_sMsgHead.MsgLength(); }
};

// A message class `Self` with its type number and its group. One that begins with the members of another message
// derives from that one and starts its list with them.
template <class Self, int Number, To Receiver = To::Nobody, class Extends = MsgBase> struct Msg : Extends {
  static constexpr int Type = Number;
  static constexpr To Group = Receiver;

  void Init(WireReader& reader) override {
    this->m_sMsgHead.Init(reader);
    Self& self = static_cast<Self&>(*this);
    if constexpr (Self::kBodyIsReceived)
      reader.Read(self);
    else if constexpr (requires { self.WireReceived(reader); })
      self.WireReceived(reader);
  }
  void Write(WireWriter& writer) const override {
    this->m_sMsgHead.Write(writer);
    writer.Write(static_cast<const Self&>(*this));
  }
  void Init(int length) override { this->m_sMsgHead.Init(Type, length); }
  void ProcessMsg() override { HandOver(Number, Receiver, *this); }
};

// Bytes of the frame that a message makes; without its counted lists and open texts, if it has any.
template <class T> constexpr int FrameSize = MsgHeader::Size() + WireSize<T>;

} // namespace orvane
