// The character record of the local hero, and the values in it that the server changes one by one.
//
//   hero.m_values.UpdateData(TYPE_MONEY, 500);
//   if (hero.m_values.GetData(TYPE_LEVEL) >= 10) …
#pragma once
#include "game/world/update_types.h"
#include "net/records/battle.h"
#include "net/records/enter_world.h"

#include <string>

namespace orvane {

class CharacterValues {
public:
  static constexpr int64_t c_noValue = 0xFFFFFFFF; // of a type that cannot be read; storing it changes nothing

  void Init(const SCharInfoClient2& record); // as the server sent it when the hero entered the world

  SCharInfoClient2 m_charinfo;    // replies change it in place
  FightingDataLV2 m_sFightLV2;    // what battles, statuses and auras build on
  uint8_t m_nOccupation = 0;      // the profession that his body shows
  int64_t m_nGainedShengWang = 0; // reputation and pet fruit won last: an escort that arrives tells of them
  int64_t m_nGainedPetLevelup = 0;

  bool UpdateData(int32_t enType, int64_t dwValue, uint8_t btNoticeModel = ENOTIFICATION_MODEL::Default);
  int64_t GetData(int32_t enType) const;
  void ApplyAttr(const SCharAttrChange& change); // one attribute of message 2040

  // The currencies that are neither money nor silver, by eOtherCurrencyType. ItemID names the item that stands for one.
  int64_t GetCurrencyByType(int32_t nType) const { return Features().stCurrency.sTeamBattle.Get(nType); }
  void SetCurrencyByType(int32_t nType, int64_t nNum, uint8_t ItemID, uint8_t btNoticeModel);

  // What special skills cost. It stays between 0 and the most, and refills in some fights that are his alone.
  void ChangePower(int32_t power, int16_t max);
  void ChangePowerPoint(int16_t point, int16_t max);
  void CrossPower(int16_t value); // spends that much, or nothing when he has less
  void CheckAddPower();           // once a second

  uint32_t GetAllMoney() const { return Live().dwMoney + Live().dwBindMoney; }
  uint32_t GetAllSliver() const { return Live().dwSilver + Live().dwBindSilver; }

  // The parts of the record that are asked for most.
  SCharLiveInfo& Live() { return m_charinfo.baseinfo.liveinfo; }
  const SCharLiveInfo& Live() const { return m_charinfo.baseinfo.liveinfo; }
  SCharTemporaryInfo& Temporary() { return m_charinfo.baseinfo.TemporaryInfo; }
  const SCharTemporaryInfo& Temporary() const { return m_charinfo.baseinfo.TemporaryInfo; }
  SCharOtherDataClient_9& Features() { return m_charinfo.otherdataclient_9; }
  const SCharOtherDataClient_9& Features() const { return m_charinfo.otherdataclient_9; }

  // Tells the player of a change, if the model asks for it. Both texts take the name and the number.
  static void UpdateData_SimpleTips(uint8_t btNoticeModel, const std::string& strName, int64_t nDiffVal,
                                    int32_t eString_Up, int32_t eString_Down);

private:
  int16_t m_stPowerMax = 0;
};

} // namespace orvane
