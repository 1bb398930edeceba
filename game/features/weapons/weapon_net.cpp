// What the divine weapons ask of the server, and its answers.
#include "game/features/weapons/weapon_net.h"

#include "game/features/reply_row.h"
#include "game/features/weapons/weapon_window.h"
#include "game/ui/tell_window.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

void WZ_Net::Send_Msg_C_S_ReqWeapon_Refined(int32_t byID, std::span<const uint8_t> byLockIndex) {
  SendValues<Msg_C_S_Req_Weapon_Refined>(byID, Places<uint8_t, 8>(byLockIndex));
}

static void TakeWeapon(const Msg_S_C_Ack_Weapon_Template& msg) {
  if (HeroFeatures* features = FeaturesOfHero()) features->sWeaponData.sTemplate.Set(msg.byID - 1, msg.sData);
}

static void TakeForge(const Msg_S_C_Ack_Weapon_Forge& msg) {
  HeroFeatures* features = FeaturesOfHero();
  if (!features) return;
  features->sWeaponData.byForgeLevel = msg.byForgeLevel;
  features->sWeaponData.nForgeExp = msg.nForgeExp;
  features->sWeaponData.nForgeCount = msg.nForgeCount;
}

static void ShowForged(const Msg_S_C_Ack_Weapon_ForgeReward& msg) {
  std::vector<SRewardItemsData> rewards;
  std::ranges::copy_if(msg.sReward, std::back_inserter(rewards),
                       [](const auto& reward) { return reward.usItemID != 0; });
  TellWindow(&WZ_GameMain_WeaponLogic::RefreshMakeResult, rewards);
}

void InstallWeaponReplies() {
  using Equip = Msg_S_C_Ack_Weapon_Equip;
  OnReply<Equip>({.take = [](const Equip& msg) {
    if (HeroFeatures* features = FeaturesOfHero()) features->sWeaponData.bySelectID = msg.bySelectID;
  }});
  using Template = Msg_S_C_Ack_Weapon_Template;
  OnReply<Template>({.take = TakeWeapon, .then = [](const Template& msg) {
                       TellWindow(&WZ_GameMain_WeaponLogic::ShowEffect, msg.byType, msg.byID);
                     }});
  OnReply<Msg_S_C_Ack_Weapon_Forge>({.take = TakeForge});
  OnMessage<Msg_S_C_Ack_Weapon_ForgeReward>(ShowForged);
  OnMessage<Msg_S_C_Ack_Weapon_Data>([](const auto&) {}); // the single weapons come by themselves
}

} // namespace orvane
