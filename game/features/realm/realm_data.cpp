// The hero's records of the realm.
#include "game/features/realm/realm_data.h"

#include "game/data/server_time.h"
#include "game/features/reply_row.h"

namespace orvane {

template <class Record> static const Record& Read(Record HeroFeatures::*record) {
  static const Record none;
  const HeroFeatures* features = FeaturesOfHero();
  return features ? features->*record : none;
}

const SAncientSecretAreaData& MiJingData::GetAncientSecretAreaData() {
  return Read(&HeroFeatures::sAncientSecretAreaData);
}
const SecretAreaPassData& MiJingData::GetAreaPassData() { return Read(&HeroFeatures::sSecretAreaPassData); }
const SChessboard& MiJingData::GetChessboardData() { return Read(&HeroFeatures::sChessboardData); }

bool MiJingData::IsCloseTime(bool bDaily) {
  constexpr int32_t kMonday = 1;
  const LocalDate now = CServerTime::Instance().GetServerTime().Parts();
  return now.hour == 22 && now.minute < 10 && (bDaily || now.dayOfWeek == kMonday);
}

} // namespace orvane
