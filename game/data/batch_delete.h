// What the batch-delete window of the bag is set to throw away: options that the player ticks, kept as one line of
// text.
#pragma once
#include "engine/core/ordered_map.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <tuple>

namespace orvane {

struct BatchDelElement_Base {
  uint16_t ID = 0;
  int32_t String_csv_id = 0; // its label
  bool DefSel = false;       // ticked
};

// Numbers() are the values that the text holds behind those of the base.
struct BatchDelElement_ZhuZao : BatchDelElement_Base {
  uint16_t MinLev = 0, MaxLev = 0; // levels of forging materials, both included
  auto Numbers() { return std::tie(MinLev, MaxLev); }
  std::string ToString() const;
};
struct BatchDelElement_DanYao : BatchDelElement_Base {
  int32_t RestoreType = 0; // the kind of elixir
  auto Numbers() { return std::tie(RestoreType); }
  std::string ToString() const;
};
struct BatchDelElement_CommonQuality : BatchDelElement_Base {
  uint16_t Quality = 0;
  auto Numbers() { return std::tie(Quality); }
  std::string ToString() const;
};

struct BatchDelBase {
  int32_t Title_String_csv_id = 0, Child_Title_String_csv_id = 0;
};

// "20*21#1*30*True*1*10|2*31*False*11*20|": the titles, then each option. What does not read so gives none.
struct BatchDel_ZhuZao : BatchDelBase {
  OrderedMap<uint16_t, BatchDelElement_ZhuZao> m_dcZhuZao;
  static std::optional<BatchDel_ZhuZao> ToObject(std::string_view text);
  std::string ToString() const;
  bool IsSelLev(uint16_t level) const;
  int32_t NowSelCount() const;
};
struct BatchDel_DanYao : BatchDelBase {
  OrderedMap<uint16_t, BatchDelElement_DanYao> m_dcDanYao;
  static std::optional<BatchDel_DanYao> ToObject(std::string_view text);
  std::string ToString() const;
  bool IsSelType(int32_t type) const;
  int32_t NowSelCount() const;
};
struct BatchDel_CommonQuality : BatchDelBase {
  OrderedMap<uint16_t, BatchDelElement_CommonQuality> m_dcCommonQuality;
  static std::optional<BatchDel_CommonQuality> ToObject(std::string_view text);
  std::string ToString() const;
  bool IsSelQuality(uint16_t quality) const;
  int32_t NowSelCount() const;
};

} // namespace orvane
