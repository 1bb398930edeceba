// Values of creatures in layers: a base, a bonus from each kind of source, and the final value that play uses.
#pragma once
#include "engine/core/number.h"
#include "engine/core/stream_wrapper.h"

#include <cstdint>

namespace orvane {

enum DataFlag { // whose layer it is
  DataFlag_Base,
  DataFlag_item,
  DataFlag_status,
  DataFlag_skill,
  DataFlag_other,
  DataFlag_auras,
  DataFlag_Max
};

namespace DataWeight {

inline int32_t Sum(int32_t a, int32_t b) { return WrapAdd(a, b); }
inline float Sum(float a, float b) { return a + b; }
inline bool Sum(bool a, bool b) { return a || b; }
// In single precision: above 2^24 a value loses its last digits even when the factor is 1.
inline int32_t Scale(int32_t value, float factor) { return Saturate<int32_t>(static_cast<float>(value) * factor); }
inline float Scale(float value, float factor) { return value * factor; }

// What all of them can do. A record lists its layers in the order of DataFlag, then its final value. That one may have
// come with a message and differ from the sum, until someone asks for a new one.
template <class Record, class T> class Layered {
public:
  T& Layer(int flag) { return Self().*Record::c_values[flag]; }
  const T& Layer(int flag) const { return const_cast<Layered*>(this)->Layer(flag); }
  void Clear() { Self() = Record(); }
  void UpdateFinal() { GetFinalVal(); }
  T GetFinalVal() {
    T sum{};
    for (int flag = 0; flag < DataFlag_Max; flag++) sum = Sum(sum, Layer(flag));
    return Layer(DataFlag_Max) = sum;
  }

  void Write(StreamWrapper& stream) const { // without the final value
    for (int flag = 0; flag < DataFlag_Max; flag++) WriteValue(stream, Layer(flag));
  }
  void Read(StreamWrapper& stream) {
    for (int flag = 0; flag < DataFlag_Max; flag++) ReadValue(stream, Layer(flag));
  }

  friend Record operator+(Record a, const Record& b) {
    for (int flag = 0; flag < DataFlag_Max; flag++) a.Layer(flag) = Sum(a.Layer(flag), b.Layer(flag));
    a.UpdateFinal();
    return a;
  }
  friend Record operator*(Record record, float factor) {
    for (int flag = 0; flag < DataFlag_Max; flag++) record.Layer(flag) = Scale(record.Layer(flag), factor);
    record.UpdateFinal();
    return record;
  }

  // The order of the values in a message.
  template <class Visitor> friend auto WireOf(Visitor& visit, Record& r) {
    return visit(r.Layer(0), r.Layer(1), r.Layer(2), r.Layer(3), r.Layer(4), r.Layer(5), r.Layer(6));
  }

private:
  Record& Self() { return static_cast<Record&>(*this); }
  static void WriteValue(StreamWrapper& stream, int32_t value) { stream.WriteInt(value); }
  static void WriteValue(StreamWrapper& stream, float value) { stream.WriteFloat(value); }
  static void WriteValue(StreamWrapper& stream, bool value) { stream.WriteBool(value); }
  static void ReadValue(StreamWrapper& stream, int32_t& value) { stream.ReadInt(value); }
  static void ReadValue(StreamWrapper& stream, float& value) { stream.ReadFloat(value); }
  static void ReadValue(StreamWrapper& stream, bool& value) { stream.ReadBool(value); }
};

struct SStoreIntData : Layered<SStoreIntData, int32_t> {
  int32_t nbase = 0, item_extra = 0, status_extra = 0, skill_extra = 0, other_extra = 0, auras_extra = 0, final = 0;

  using I = SStoreIntData;
  static constexpr int32_t I::*c_values[] = {&I::nbase,       &I::item_extra,  &I::status_extra, &I::skill_extra,
                                             &I::other_extra, &I::auras_extra, &I::final};
};
using SSignedStoreData = SStoreIntData;
using SUnsignedStoreData = SStoreIntData; // signed all the same

struct SStoreFloatData : Layered<SStoreFloatData, float> {
  float fBase = 0, fItem_Extra = 0, fStatus_Extra = 0, fSkill_Extra = 0, fOther_Extra = 0, fAuras_Extra = 0, fFinal = 0;

  using F = SStoreFloatData;
  static constexpr float F::*c_values[] = {&F::fBase,        &F::fItem_Extra,  &F::fStatus_Extra, &F::fSkill_Extra,
                                           &F::fOther_Extra, &F::fAuras_Extra, &F::fFinal};
};

struct SBoolStoreData : Layered<SBoolStoreData, bool> {
  bool bbase = false, item_extra = false, status_extra = false, skill_extra = false, other_extra = false,
       auras_extra = false, bfinal = false;

  using B = SBoolStoreData;
  static constexpr bool B::*c_values[] = {&B::bbase,       &B::item_extra,  &B::status_extra, &B::skill_extra,
                                          &B::other_extra, &B::auras_extra, &B::bfinal};
};

// Attack and defence of one element. Its layers are other ones, and a final value that play uses is never below 0.
class Element {
public:
  int32_t item_stAtt = 0, item_stDef = 0, exec_stAtt = 0, exec_stDef = 0, status_stAtt = 0, status_stDef = 0;
  int32_t other_stAtt = 0, other_stDef = 0, auras_stAtt = 0, auras_stDef = 0;

  void Clear() { *this = Element(); }
  void ClearAtt();
  void ClearDef();
  void UpdateFinal_Att();
  void UpdateFinal_Def();
  int32_t GetFinal_Att();
  int32_t GetFinal_Def();
  friend Element operator*(Element element, float factor);

  template <class Visitor> friend auto WireOf(Visitor& visit, Element& e) {
    return visit(e.item_stAtt, e.item_stDef, e.exec_stAtt, e.exec_stDef, e.status_stAtt, e.status_stDef, e.other_stAtt,
                 e.other_stDef, e.auras_stAtt, e.auras_stDef, e.final_Att, e.final_Def);
  }

private:
  int32_t final_Att = 0, final_Def = 0;
};

// One place of 64 bits, seen as any kind of number.
union SingleUnion {
  int64_t _lVal = 0;
  int8_t _sbVal;
  int16_t _shVal;
  int32_t _iVal;
  float _fVal;

  void Clear() { _lVal = 0; }
  void Write(StreamWrapper& stream) const { stream.WriteLong(_lVal); }
  void Read(StreamWrapper& stream) { stream.ReadLong(_lVal); }
  friend SingleUnion operator+(SingleUnion a, SingleUnion b) {
    a._lVal = WrapAdd(a._lVal, b._lVal);
    return a;
  }
};

} // namespace DataWeight
} // namespace orvane
