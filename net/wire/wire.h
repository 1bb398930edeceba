// The order of a record's members on the wire, said once: the list in WIRE(...) reads, writes and sizes the record.
//
//   struct SRewardItemsData {
//     uint16_t usType = 0, usItemID = 0;
//     uint32_t dwDamage = 0;
//     WIRE(usType, usItemID, dwDamage)
//   };
//   static_assert(WireSize<SRewardItemsData> == 8);
//
// A list may hold numbers, bool (one byte), Array, Utf8, other records, and the words of namespace wire below.
#pragma once
#include "engine/core/number.h"
#include "net/wire/fields.h"
#include "net/wire/intptr_to_object.h"

#include <type_traits>

#define WIRE(...)                                                                                                      \
  static constexpr bool kBodyIsReceived = true;                                                                        \
  WIRE_LIST(Wire, __VA_ARGS__)

// For a message whose two directions differ. Without a received form, only its header is read.
#define WIRE_SENT(...)                                                                                                 \
  static constexpr bool kBodyIsReceived = false;                                                                       \
  WIRE_LIST(Wire, __VA_ARGS__)
#define WIRE_RECEIVED(...) WIRE_LIST(WireReceived, __VA_ARGS__)

#define WIRE_LIST(name, ...)                                                                                           \
  template <class Visitor> auto name(Visitor& visit) {                                                                 \
    using namespace ::orvane::wire;                                                                                    \
    return visit(__VA_ARGS__);                                                                                         \
  }

namespace orvane {

namespace wire {

// A value that travels as another type than it has in memory: as<int32_t>(bCanUse).
template <class W, class T> struct As { T& value; };
template <class W, class T> As<W, T> as(T& value) { return {value}; }

// The first `count` elements of a list, where the count is a member that came before. It keeps the value that came;
// the list itself says how many elements there are. A negative count means none.
enum class Over { Clamp, Reject }; // what becomes of a count above the list's capacity
template <class L, class N> struct Counted {
  L& list;
  N& count;
  Over over;
};
template <class L, class N> Counted(L&, N&, Over) -> Counted<L, N>;

// A text of as many bytes as a member says that came before.
template <class N> struct Sized {
  std::string& text;
  N& bytes;
};
template <class N> Sized(std::string&, N&) -> Sized<N>;

// The rest of the frame: a text, or a List<uint8_t, N> that takes at most N bytes.
template <class T> struct Rest { T& rest; };
template <class T> Rest(T&) -> Rest<T>;

// All members of the message that this one extends: Base<MsgAckLogin>{*this}.
template <class B> struct Base { B& body; };

} // namespace wire

namespace wire::detail {

struct Extent {
  int bytes = 0;     // what a list takes at least
  bool fixed = true; // and never more
  constexpr Extent operator+(Extent other) const { return {bytes + other.bytes, fixed && other.fixed}; }
};

// A type from elsewhere, which cannot hold its own list, has a function WireOf(visit, value).
template <class T, class V> auto VisitAll(T& record, V& visit) {
  if constexpr (requires { T::kBodyIsReceived; })
    return record.Wire(visit);
  else
    return WireOf(visit, record);
}

template <class T> struct Measure;
template <Extent E> struct Measured { static constexpr Extent extent = E; };
struct Sizer {
  template <class... F> Measured<(Extent() + ... + Measure<std::remove_reference_t<F>>::extent)> operator()(F&&...) {
    return {};
  }
};

template <class T> consteval Extent ExtentOf() {
  if constexpr (std::is_arithmetic_v<T>)
    return {sizeof(T)};
  else
    return decltype(VisitAll(std::declval<T&>(), std::declval<Sizer&>()))::extent;
}
template <class T> struct Measure : Measured<ExtentOf<T>()> {};
template <class T, int N> struct Measure<Array<T, N>> {
  static_assert(Measure<T>::extent.fixed);
  static constexpr Extent extent = {N * Measure<T>::extent.bytes};
};
template <int N> struct Measure<Utf8<N>> : Measured<Extent{N}> {};
template <class W, class T> struct Measure<As<W, T>> : Measured<Extent{sizeof(W)}> {};
template <class B> struct Measure<Base<B>> : Measure<B> {};
template <class L, class N> struct Measure<Counted<L, N>> : Measured<Extent{0, false}> {};
template <class N> struct Measure<Sized<N>> : Measured<Extent{0, false}> {};
template <class T> struct Measure<Rest<T>> : Measured<Extent{0, false}> {};

// Takes values out of bytes that are known to be there.
class Unpacker {
public:
  explicit Unpacker(const uint8_t* cursor) : m_cursor(cursor) {}
  template <class... F> void operator()(F&&... fields) { (Get(fields), ...); }

private:
  void Get(bool& v) { v = IntptrToObject::GetByte(m_cursor) != 0; }
  void Get(uint8_t& v) { v = IntptrToObject::GetByte(m_cursor); }
  void Get(int8_t& v) { v = IntptrToObject::GetSByte(m_cursor); }
  void Get(uint16_t& v) { v = IntptrToObject::GetUShort(m_cursor); }
  void Get(int16_t& v) { v = IntptrToObject::GetShort(m_cursor); }
  void Get(uint32_t& v) { v = IntptrToObject::GetUInt(m_cursor); }
  void Get(int32_t& v) { v = IntptrToObject::GetInt(m_cursor); }
  void Get(int64_t& v) { v = IntptrToObject::GetInt64(m_cursor); }
  void Get(float& v) { v = IntptrToObject::GetFloat(m_cursor); }
  template <int N> void Get(Utf8<N>& text) { text = IntptrToObject::GetString(m_cursor, N); }
  template <class T, int N> void Get(Array<T, N>& array) {
    for (T& element : array) Get(element);
  }
  template <class W, class T> void Get(As<W, T>& as) {
    W value;
    Get(value);
    as.value = static_cast<T>(value);
  }
  template <class B> void Get(Base<B>& base) { VisitAll(base.body, *this); }
  template <class T> void Get(T& record) {
    VisitAll(record, *this);
    if constexpr (requires { record.ParseData(); }) record.ParseData(); // what the record derives from its members
  }

  const uint8_t* m_cursor;
};

// Puts values into a place that is known to be large enough.
class Packer {
public:
  explicit Packer(uint8_t* cursor) : m_cursor(cursor) {}
  template <class... F> void operator()(F&&... fields) { (Set(fields), ...); }

private:
  void Set(bool v) { IntptrToObject::SetByte(m_cursor, v); }
  void Set(uint8_t v) { IntptrToObject::SetByte(m_cursor, v); }
  void Set(int8_t v) { IntptrToObject::SetSByte(m_cursor, v); }
  void Set(uint16_t v) { IntptrToObject::SetUShort(m_cursor, v); }
  void Set(int16_t v) { IntptrToObject::SetShort(m_cursor, v); }
  void Set(uint32_t v) { IntptrToObject::SetUInt(m_cursor, v); }
  void Set(int32_t v) { IntptrToObject::SetInt(m_cursor, v); }
  void Set(int64_t v) { IntptrToObject::SetInt64(m_cursor, v); }
  void Set(float v) { IntptrToObject::SetFloat(m_cursor, v); }
  template <int N> void Set(Utf8<N>& text) { IntptrToObject::SetString(m_cursor, N, text); }
  template <class T, int N> void Set(Array<T, N>& array) {
    for (T& element : array) Set(element);
  }
  template <class W, class T> void Set(As<W, T>& as) {
    if constexpr (std::is_floating_point_v<T>)
      Set(Saturate<W>(as.value));
    else
      Set(static_cast<W>(as.value));
  }
  template <class B> void Set(Base<B>& base) { VisitAll(base.body, *this); }
  template <class T> void Set(T& record) { VisitAll(record, *this); }

  uint8_t* m_cursor;
};

} // namespace wire::detail

// Bytes that a record takes on the wire; without its counted lists and open texts, if it has any.
template <class T> constexpr int WireSize = wire::detail::Measure<T>::extent.bytes;
template <class T> constexpr bool HasFixedWireSize = wire::detail::Measure<T>::extent.fixed;

// Reads one frame and never past its end. After the first thing that does not fit, nothing more is read and Error()
// says why.
class WireReader {
public:
  WireReader(const uint8_t* frame, int size) : m_cursor(frame), m_end(frame + size) {}
  const char* Error() const { return m_error; } // null while all is well
  int Left() const { return static_cast<int>(m_end - m_cursor); }

  template <class T> void Read(T& record) {
    if constexpr (!HasFixedWireSize<T>) {
      record.Wire(*this);
    } else if (const uint8_t* bytes = Take(WireSize<T>)) {
      wire::detail::Unpacker unpack{bytes};
      unpack(record);
    }
  }
  template <class... F> void operator()(F&&... fields) { (Read(fields), ...); }

  template <class T, int N, class C> void Read(wire::Counted<List<T, N>, C>& counted) {
    int64_t count = counted.count < 0 ? 0 : static_cast<int64_t>(counted.count);
    if (count > N && counted.over == wire::Over::Reject) return Fail("more entries than the message can hold");
    count = count < N ? count : N;
    const uint8_t* bytes = Take(count * WireSize<T>);
    if (!bytes) return;
    counted.list.resize(static_cast<size_t>(count));
    wire::detail::Unpacker unpack{bytes};
    for (T& element : counted.list) unpack(element);
  }
  template <class C> void Read(wire::Sized<C>& sized) { ReadText(sized.text, sized.bytes); }
  void Read(wire::Rest<std::string>& rest) { ReadText(rest.rest, Left()); }
  template <int N> void Read(wire::Rest<List<uint8_t, N>>& rest) {
    const int count = Left() < N ? Left() : N;
    if (const uint8_t* bytes = Take(count)) rest.rest.assign(bytes, bytes + count);
  }

private:
  const uint8_t* Take(int64_t bytes); // null when the frame does not hold them
  void ReadText(std::string& text, int64_t bytes);
  void Fail(const char* why);

  const uint8_t* m_cursor;
  const uint8_t* m_end;
  const char* m_error = nullptr;
};

// Writes one frame into a buffer and never past its end.
class WireWriter {
public:
  WireWriter(uint8_t* buffer, int capacity) : m_begin(buffer), m_cursor(buffer), m_end(buffer + capacity) {}
  const char* Error() const { return m_error; }
  int Size() const { return static_cast<int>(m_cursor - m_begin); }

  // A list changes nothing when it is only read from, so one form of it serves constant records too.
  template <class T> void Write(const T& record) {
    T& members = const_cast<T&>(record);
    if constexpr (!HasFixedWireSize<T>) {
      members.Wire(*this);
    } else if (uint8_t* bytes = Take(WireSize<T>)) {
      wire::detail::Packer pack{bytes};
      pack(members);
    }
  }
  template <class... F> void operator()(F&&... fields) { (Write(fields), ...); }

  template <class T, int N, class C> void Write(const wire::Counted<List<T, N>, C>& counted) {
    for (int64_t i = 0; i < N && i < static_cast<int64_t>(counted.count); i++) {
      const size_t index = static_cast<size_t>(i);
      Write(index < counted.list.size() ? counted.list[index] : T());
    }
  }
  template <class C> void Write(const wire::Sized<C>& sized) { WriteText(sized.text, sized.bytes); }
  void Write(const wire::Rest<std::string>& rest) { WriteText(rest.rest, static_cast<int64_t>(rest.rest.size())); }
  template <int N> void Write(const wire::Rest<List<uint8_t, N>>& rest) {
    for (uint8_t byte : rest.rest) Write(byte);
  }

private:
  uint8_t* Take(int64_t bytes); // null when the buffer has no room for them
  void WriteText(const std::string& text, int64_t bytes);

  uint8_t* m_begin;
  uint8_t* m_cursor;
  uint8_t* m_end;
  const char* m_error = nullptr;
};

} // namespace orvane
