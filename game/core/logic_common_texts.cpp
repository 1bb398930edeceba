// How numbers, money, times and kinds of tasks are written for the player.
#include "engine/core/number.h"
#include "engine/core/text.h"
#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/data/table_common.h"
#include "game/tables/client_texts.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/titles.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>

namespace orvane {

static std::string Printed(const char* format, auto... values) {
  char text[64];
  std::snprintf(text, sizeof text, format, values...);
  return text;
}

static uint64_t Magnitude(int64_t number) {
  return number < 0 ? 0 - static_cast<uint64_t>(number) : static_cast<uint64_t>(number);
}

std::string LogicCommon::FormatWholeNumber(int64_t lNum, bool bAddSymbol) {
  struct Unit {
    int64_t value;
    const char* name;
  };
  static const Unit units[] = {{100000000000, "千亿"}, {100000000, "亿"}, {10000, "万"}};
  for (const Unit& unit : units) {
    if (Magnitude(lNum) < static_cast<uint64_t>(unit.value)) continue;
    const int64_t hundredth = unit.value / 100; // two decimals, cut down towards the smaller number
    const int64_t hundredths = lNum / hundredth - (lNum % hundredth < 0 ? 1 : 0);
    const uint64_t shown = Magnitude(hundredths);
    return std::string(bAddSymbol ? "+" : "") + (lNum < 0 ? "-" : "") + std::to_string(shown / 100) +
           Printed(".%02d", static_cast<int>(shown % 100)) + unit.name;
  }
  return std::to_string(lNum);
}

std::string LogicCommon::FormatCommonNumString(double fNum, bool bPlusSymbol) {
  if (std::fabs(fNum) >= 10000) return FormatWholeNumber(Saturate<int64_t>(std::floor(fNum)), bPlusSymbol);
  return Printed("%.15g", fNum);
}

std::string LogicCommon::FormatMoneyString(int64_t lNum, bool bAddSymbol) {
  const uint64_t amount = Magnitude(lNum);
  const std::string sign = bAddSymbol && lNum < 0 ? "-" : "";
  const auto rounded = [&](float unit) {
    const double value = static_cast<float>(amount) / unit;
    return FormatArg(std::round(value * 1000) / 1000).Text(); // at most three decimals
  };
  if (amount >= 100000000000) return sign + rounded(100000000000.f) + "亿两";
  if (amount >= 10000000) return sign + rounded(10000000.f) + "万两";
  if (amount < 1000) return std::to_string(lNum) + "文";
  const std::string liang = sign + std::to_string(amount / 1000) + "两";
  return amount % 1000 == 0 ? liang : liang + std::to_string(amount % 1000) + "文";
}

std::string LogicCommon::GetItemColorName(int32_t itemId, int32_t nQuality) {
  const CItemDetail& items = CItemDetail::GetTheItemDetail();
  const CItemCommon* item = items.GetItemByID(itemId);
  return item ? items.GetQualityColor(itemId, nQuality) + item->strItemName : std::string();
}

std::string_view LogicCommon::GetEquipTypePicBg(int32_t nWeaponID) {
  static constexpr std::string_view kBadges[] = {"", "Weapon_Quan", "Weapon_Dao", "Weapon_Jian", "Weapon_Gun"};
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(nWeaponID);
  const CItemEquip* weapon = item ? item->Equip() : nullptr;
  if (!weapon || weapon->ustCanEquipPart != 0) return "";
  const auto kind = static_cast<size_t>(std::max<int16_t>(weapon->stEquipClass, 0));
  return kind < std::size(kBadges) ? kBadges[kind] : "";
}

std::string LogicCommon::FormatChronoTime(uint8_t nIndexChrono) {
  static const std::array strChrono{"子", "丑", "寅", "卯", "辰", "巳", "午", "未", "申", "酉", "戌", "亥"};
  return nIndexChrono < strChrono.size() ? strChrono[nIndexChrono] : "";
}

uint8_t LogicCommon::CalculateSecondToChrono(float fTimeSec) {
  const int32_t step = Cfg_Data::Instance().m_nChrono_Step;
  return step == 0 ? 0 : static_cast<uint8_t>(Saturate<int32_t>(fTimeSec) / step % 12);
}

int32_t LogicCommon::CalculateChronoToSecond(int32_t nChrono) {
  return Cfg_Data::Instance().m_nChrono_Step * (nChrono % 12);
}

std::string LogicCommon::GetTimeString(int32_t nTime) {
  const int32_t days = nTime / 86400, hours = nTime / 3600 % 24, minutes = nTime / 60 % 60;
  if (days >= 1) return FormatText(CString_clientTable::GetString(eEnumType_Shop_Time), {days, hours, minutes});
  return Printed("%02d:%02d:%02d", hours, minutes, nTime % 60);
}

std::string LogicCommon::FormatHealthStatus(uint16_t ustHealth) {
  return TableCommon::GetHealthStatusTitle(Cfg_Data::Instance().GetHealthStatus(ustHealth));
}

std::string LogicCommon::GetTaskTypeNameByType(int16_t stType) {
  static const std::array texts{eEnumType_Jackaroo,  eEnumType_TaskName_Activity, eEnumType_Masterstroke,
                                eEnumType_Lateral,   eEnumType_Capitol,           eEnumType_GuildType,
                                eEnumType_Adventure, eEnumType_challenge,         eEnumType_punish};
  const bool known = stType >= 0 && static_cast<size_t>(stType) < texts.size();
  return known ? CString_clientTable::GetString(texts[static_cast<size_t>(stType)]) : "";
}

} // namespace orvane
