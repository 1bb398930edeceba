// When the local save is read and written. It belongs to the hero; until the world has heroes, it is held here.
#include "game/start/connect_save.h"

#include "game/account/login_logic.h"
#include "game/data/hero_save.h"
#include "game/data/rw_char_data.h"
#include "game/slots/hero_slots.h"
#include "game/slots/world_slots.h"
#include "platform/single_instance.h"

namespace orvane {

namespace {
// Of the character that entered the world last. It stays when he leaves, so that what he did since the last minute is
// still written, at the end or before the next one enters.
struct LastHero {
  std::optional<HeroSave> save;
};
} // namespace

static bool SaveHero() {
  std::optional<HeroSave>& save = SingleInstance<LastHero>().save;
  if (save) save->SaveData();
  return save.has_value();
}

// A save that did not get onto the disk is newer than the file there.
static bool KeepsUnsaved(const LoginLogic& login) {
  std::optional<HeroSave>& save = SingleInstance<LastHero>().save;
  if (!save || save->SaveData()) return false;
  const auto owner = RWCharData::Instance().GetOwner();
  return owner && owner->account == login.GetAccountID() && owner->server == login.ServerID();
}

static void EnterWorld() {
  LoginLogic* login = LoginLogic::GetInstance();
  if (!login || KeepsUnsaved(*login)) return;
  HeroSave& save = SingleInstance<LastHero>().save.emplace();
  if (save.AckLoginSucc({login->FirstAccountID(), login->LastServerID(), login->GetAccountID(), login->ServerID()}))
    login->SetLastServerID();
}

void ConnectSave() {
  WorldSlots::Get().enter = [](MsgAckEnterWorld2&) { EnterWorld(); };
  HeroSlots::Get().save = SaveHero;
}

} // namespace orvane
