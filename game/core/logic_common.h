// What the whole client shares beside the game's state: the edition, the background music, reports of steps, and how
// numbers, money, times and names are written.
#pragma once
#include "engine/core/ordered_map.h"
#include "engine/core/singleton.h"
#include "game/slots/edition.h"
#include "game/slots/interface_sounds.h"

#include <concepts>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace orvane {

class LogicCommon {
public:
  static LogicCommon& Instance();

  // Editions. The server says once which one this client is; type 2642 may say so again.
  enum EditionMessage { CDCode, CDCodeEx, CDCodeEx1 }; // 2642, 2666, 2674
  void OnEdition(EditionMessage message, int32_t workType, bool openResServer = true);
  void PalorCallback();
  void LeaveEdition(); // back to the normal one, which only a developer asks for: no message does that
  // Called once when an edition message has come: the start goes on. It stays until it answers true.
  std::function<bool()> m_CallbackCheckMsg;
  std::function<void()> m_CallbackRepeat; // called once, in the alternate edition
  std::function<void(bool bChange)> m_CallbackPalor;
  bool m_bVerifyResource = true; // patches may come from the resource server

  // Writes a line to the log. The alternate edition also reports it to the server as a step.
  void Info(const std::string& text);

  std::string GetIDFA() const { return m_strIDFA; } // of the device, for advertising; the purchase glue knows it
  std::string GetBundleID() const { return Edition::m_strBundleID; }
  std::string m_strIDFA;
  static bool InWifi(); // or any other net that costs nothing
  static void SetTextToClipBoard(const std::string& text);

  static uint32_t PlaySound(eSound_Type eType, bool loop = false); // answers its handle, or kNoSound
  // Music that starts again by itself after a pause. A true first argument only ends it.
  void PlayFrontBgSound(bool bStop, eSound_Type eType);
  void Update(const FrameTime& time);

  void CheckOutLineTimeEarnings(); // at the first server time after the world was entered
  bool m_bFirstEnterWorld = false;

  bool IsOpenRc = true;             // money can be spent
  bool m_bAutoGoIntoBattle = false; // a toggle beside a monster

  // Versions of features, by number, in the form "3*1|4*2".
  void ParseVersionByServerContorl(std::string_view text);
  int32_t GetVersionInfo(int32_t nModel) const;

  // 12345 as "1.23万". Plus signs only when wanted.
  static std::string FormatCommonNumString(std::integral auto lNum, bool bAddSymbol = false) {
    return FormatWholeNumber(static_cast<int64_t>(lNum), bAddSymbol);
  }
  static std::string FormatCommonNumString(double fNum, bool bPlusSymbol = false);
  static std::string FormatMoneyString(int64_t lNum, bool bAddSymbol = true); // 1234 wen as "1两234文"
  static std::string FormatChronoTime(uint8_t nIndexChrono);                  // the double-hours of a day, 0 to 11
  static uint8_t CalculateSecondToChrono(float fTimeSec);
  static int32_t CalculateChronoToSecond(int32_t nChrono);
  static std::string GetTimeString(int32_t nTime); // "00:01:30", or days, hours and minutes
  static std::string FormatHealthStatus(uint16_t ustHealth);
  static std::string GetTaskTypeNameByType(int16_t stType);
  // An item's name in the colour of its quality; without one it is the item's own. Empty for an unknown item.
  static std::string GetItemColorName(int32_t itemId, int32_t nQuality = 0);
  static std::string_view GetEquipTypePicBg(int32_t nWeaponID); // the sprite that shows its kind; empty without one

private:
  static std::string FormatWholeNumber(int64_t lNum, bool bAddSymbol);
  void CheckUpdateSound(float fDTime);
  void StopSound();

  bool m_RepeatbaCalled = false;
  uint32_t m_curBGSoundHandler = kNoSound;
  float m_fTimeIntelVal = 0; // seconds until the music starts again
  bool m_bNeedPlay = false;
  eSound_Type m_eLastType = eRC_SoundNone;
  OrderedMap<int32_t, int32_t> m_dicVersionByServerContorl;
};

} // namespace orvane
