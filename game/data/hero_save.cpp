// Whose save is whose.
#include "game/data/hero_save.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "game/data/rw_char_data.h"
#include "game/data/server_time.h"
#include "platform/clock.h"

namespace orvane {

static constexpr size_t kMaxArchives = 100;

bool HeroSave::AckLoginSucc(const LoginFacts& login) {
  RWCharData& file = RWCharData::Instance();
  const RWCharData::Owner before =
      file.GetOwner().value_or(RWCharData::Owner{login.FirstAccountID, login.LastServerID});
  const RWCharData::Owner now{login.AccountID, login.ServerID < 1 ? before.server : login.ServerID};
  const bool hasChanged =
      !before.account.empty() && (before.account != now.account || (before.server >= 1 && before.server != now.server));

  if (hasChanged) {
    // Maps belong to the process and offers outlive Clear: neither may get into the save of someone else.
    m_charinfo.Clear();
    m_charinfo.m_otherinfo.m_dictDiscountTime.clear();
    m_charinfo.m_autoSceneinfo.RefreshSceneDataOnTime(-1);
    const int64_t time = ConvertDataTimeHelper::DateTimeToLongTimeStamp(DateTime::Local());
    if (!file.ChangOldDataName(before.account, time, before.server)) {
      file.SetOwner(before); // whom the login will have forgotten in the next run
      return true;
    }
  }
  // In this order a crash in between leaves no file with the wrong owner, and the next login restores the right one.
  const bool isHis = before.account == now.account && !hasChanged;
  if (!file.SetOwner(now) && !isHis && (hasChanged || file.HasCharData())) return hasChanged;
  file.FindNewDataName(now.account, now.server);
  LoadDataFile();
  if (hasChanged) file.CheckFileCount(kMaxArchives);
  return hasChanged;
}

bool HeroSave::LoadDataFile() {
  RWCharData::Instance().ReadCharData(m_charinfo);
  return true;
}

bool HeroSave::SaveData() {
  const int64_t start = Clock::GetInstance().Milliseconds();
  DebugCustom::Log("SaveData Start");
  const bool saved = RWCharData::Instance().WriteCharData(m_charinfo, false);
  DebugCustom::Log(FormatText("SaveDataEnd,Time = {0}ms", {Clock::GetInstance().Milliseconds() - start}));
  return saved;
}

void HeroSave::ClearCharData(bool bDelSaveFile) {
  m_charinfo.Clear();
  if (bDelSaveFile) RWCharData::Instance().DeleteCharData();
}

} // namespace orvane
