// The one list of all windows, in the order of their ids, without a gap. A feature puts its class into its line; one
// that needs none has the plain Logic.
#include "game/ui/window_table.h"

#include "game/account/bind_account.h"
#include "game/account/create_logic.h"
#include "game/account/login_logic.h"
#include "game/account/login_register.h"
#include "game/account/progress_bar.h"
#include "game/account/select_logic.h"
#include "game/account/user_agreement_box.h"
#include "game/account/user_agreement_content.h"
#include "game/battle/battle_window.h"
#include "game/battle/encounter_window.h"
#include "game/battle/hero_health_window.h"
#include "game/battle/result_window.h"
#include "game/features/account/identity_check.h"
#include "game/features/arena/arena_track.h"
#include "game/features/arena/arena_window.h"
#include "game/features/arena/boss_window.h"
#include "game/features/arena/climbing_window.h"
#include "game/features/arena/mines_window.h"
#include "game/features/escort/escort_window.h"
#include "game/features/gathering/gather_window.h"
#include "game/features/guide/guide_window.h"
#include "game/features/home/book_store_window.h"
#include "game/features/home/craft_window.h"
#include "game/features/home/mail/letter_window.h"
#include "game/features/home/mail/mail_window.h"
#include "game/features/home/practice/practice_window.h"
#include "game/features/home/smelt_window.h"
#include "game/features/items/batch_delete.h"
#include "game/features/items/buy_goods.h"
#include "game/features/items/item_details.h"
#include "game/features/items/item_lists.h"
#include "game/features/items/item_tips.h"
#include "game/features/items/pack_window.h"
#include "game/features/items/refine_window.h"
#include "game/features/items/sources_window.h"
#include "game/features/items/storage_window.h"
#include "game/features/main_screens/city_detail.h"
#include "game/features/main_screens/exploration_bag.h"
#include "game/features/main_screens/feature_notice.h"
#include "game/features/main_screens/fight_tab.h"
#include "game/features/main_screens/gift_code.h"
#include "game/features/main_screens/home_tab.h"
#include "game/features/main_screens/idle_rewards.h"
#include "game/features/main_screens/main_menu.h"
#include "game/features/main_screens/npc_card.h"
#include "game/features/main_screens/official_group.h"
#include "game/features/main_screens/role_info.h"
#include "game/features/main_screens/settings_window.h"
#include "game/features/manuals/convert_window.h"
#include "game/features/manuals/offer_window.h"
#include "game/features/manuals/recycle_window.h"
#include "game/features/minimap/big_minimap_window.h"
#include "game/features/minimap/minimap_window.h"
#include "game/features/pets/pet_window.h"
#include "game/features/profile/acupoint_window.h"
#include "game/features/profile/attribute_tips.h"
#include "game/features/profile/attribute_window.h"
#include "game/features/profile/elixir_window.h"
#include "game/features/profile/formation_window.h"
#include "game/features/profile/hero_info_box.h"
#include "game/features/profile/profile_window.h"
#include "game/features/profile/vein_window.h"
#include "game/features/realm/realm_window.h"
#include "game/features/realm/treasure_window.h"
#include "game/features/recruits/recruit_window.h"
#include "game/features/shops/discount_window.h"
#include "game/features/shops/mall_window.h"
#include "game/features/shops/npc_shop.h"
#include "game/features/shops/point_shop.h"
#include "game/features/shops/random_shop.h"
#include "game/features/shops/recharge_window.h"
#include "game/features/shops/turnplate_window.h"
#include "game/features/skills/level_up_window.h"
#include "game/features/skills/manual_book_window.h"
#include "game/features/skills/skill_info_window.h"
#include "game/features/skills/skill_queue_window.h"
#include "game/features/skills/skill_screen.h"
#include "game/features/stones/stone_shop_window.h"
#include "game/features/stones/stone_window.h"
#include "game/features/talents/book_window.h"
#include "game/features/talents/talent_window.h"
#include "game/features/talk/npc_chat_window.h"
#include "game/features/tasks/task_window.h"
#include "game/features/tower/auto_hangup_window.h"
#include "game/features/tower/tower_result_window.h"
#include "game/features/tower/tower_window.h"
#include "game/features/weapons/weapon_window.h"
#include "game/features/welfare/first_recharge_window.h"
#include "game/features/welfare/platform_gifts.h"
#include "game/features/welfare/vip_window.h"
#include "game/features/welfare/welfare_window.h"
#include "game/ui/common/bull.h"
#include "game/ui/common/center_effect.h"
#include "game/ui/common/help_tips.h"
#include "game/ui/common/icon_atlas.h"
#include "game/ui/common/input_message_box.h"
#include "game/ui/common/joy_stick.h"
#include "game/ui/common/loading_map.h"
#include "game/ui/common/wait_server.h"
#include "game/ui/common/waiting_reche.h"
#include "game/ui/message_box.h"
#include "game/ui/message_tips.h"
#include "game/world/hud/biology_hud_logic.h"

#include <type_traits>

namespace orvane {

template <class T> static std::unique_ptr<Logic> Make(eAllUIs id) {
  if constexpr (std::is_constructible_v<T, eAllUIs>) // one class for several windows
    return std::make_unique<T>(id);
  else
    return std::make_unique<T>();
}

static constexpr bool kOfTheMap = true;

// clang-format off
static constexpr WindowEntry kWindows[] = {
    {eUI_BiologyHUD, "BiologyHUD", Make<BiologyHUDLogic>},
    {eUI_IconAtlas, "IconAtlas", Make<IconAtlasLogic>},
    {eUI_MessageBox, "MessageBox", Make<MessageBoxLogic>, kOfTheMap},
    {eUI_MessageTips, "MessageTips", Make<MessageTipsLogic>},
    {eUI_Create, "Create", Make<CreateLogic>},
    {eUI_Select, "Select", Make<SelectLogic>},
    {eUI_Login, "Login", Make<LoginLogic>},
    {eUI_LoginRegister, "LoginRegister", Make<LoginRegisterLogic>},
    {eUI_BindAccount, "BindAccount", Make<BindAccountLogic>},
    {eUI_Story, "Story", Make<StoryLogic>},
    {eUI_Guide, "Guide", Make<GuideLogic>, kOfTheMap},
    {eUI_WaitServer, "WaitServer", Make<WaitServerLogic>, kOfTheMap},
    {eUI_FirstLoading, "FirstLoading", Make<Logic>},
    {eUI_LoadingMap, "LoadingMap", Make<LoadingMapLogic>, kOfTheMap},
    {eUI_ProgressBar, "ProgressBar", Make<ProgressBarLogic>},
    {eUI_CenterEffect, "CenterEffect", Make<CenterEffectLogic>},
    {eUI_MainBattle, "MainBattle", Make<MainBattleLogic>, kOfTheMap},
    {eUI_ResultReward, "ResultReward", Make<ResultRewardLogic>, kOfTheMap},
    {eUI_JoyStick, "JoyStick", Make<JoyStickLogic>, kOfTheMap},
    {eUI_BigMinimap, "BigMinimap", Make<BigMinimapLogic>, kOfTheMap},
    {eUI_MiniMap, "MiniMap", Make<MiniMapLogic>, kOfTheMap},
    {eUI_WZ_Common_EquipInfo, "WZ_Common_EquipInfo", Make<WZ_Common_EquipInfoLogic>},
    {eUI_WZ_Common_EquipUpgrade, "WZ_Common_EquipUpgrade", Make<WZ_Common_EquipUpgradeLogic>},
    {eUI_WZ_Common_ItemsShow, "WZ_Common_ItemsShow", Make<WZ_Common_ItemsShowLogic>},
    {eUI_WZ_GeneralItemTipsBox, "WZ_GeneralItemTipsBox", Make<ItemTipsBox>},
    {eUI_WZ_GameMain, "WZ_GameMain", Make<WZ_GameMainLogic>},
    {eUI_WZ_GameMain_Home, "WZ_GameMain_Home", Make<WZ_GameMain_HomeLogic>},
    {eUI_WZ_GameMain_Fight, "WZ_GameMain_Fight", Make<WZ_GameMain_FightLogic>, kOfTheMap},
    {eUI_WZ_GameMain_Profile, "WZ_GameMain_Profile", Make<WZ_GameMain_ProfileLogic>},
    {eUI_WZ_GameMain_Task, "WZ_GameMain_Task", Make<WZ_GameMain_TaskLogic>},
    {eUI_WZ_GameMain_Pack, "WZ_GameMain_Pack", Make<WZ_GameMain_PackLogic>},
    {eUI_WZ_Home_Practice, "WZ_Home_Practice", Make<WZ_Home_PracticeLogic>},
    {eUI_WZ_Home_Alchemy, "WZ_Home_Alchemy", Make<CraftWindow>},
    {eUI_WZ_Home_Smith, "WZ_Home_Smith", Make<CraftWindow>},
    {eUI_WZ_Home_Smelt, "WZ_Home_Smelt", Make<WZ_Home_SmeltLogic>},
    {eUI_WZ_Home_BookStore, "WZ_Home_BookStore", Make<WZ_Home_BookStoreLogic>},
    {eUI_WZ_Home_Mail, "WZ_Home_Mail", Make<WZ_Home_MailLogic>},
    {eUI_WZ_Home_MailDetail, "WZ_Home_MailDetail", Make<WZ_Home_MailDetailLogic>},
    {eUI_WZ_Fight_HeroHealth, "WZ_Fight_HeroHealth", Make<WZ_Fight_HeroHealthLogic>},
    {eUI_WZ_Fight_MonsterInfo, "WZ_Fight_MonsterInfo", Make<WZ_Fight_MonsterInfoLogic>, kOfTheMap},
    {eUI_WZ_Profile_Attribute, "WZ_Profile_Attribute", Make<WZ_Profile_AttributeLogic>},
    {eUI_WZ_Profile_Skill, "WZ_Profile_Skill", Make<SkillScreen>},
    {eUI_WZ_Profile_SkillBook, "WZ_Profile_SkillBook", Make<WZ_Profile_SkillBookLogic>},
    {eUI_WZ_Profile_SkillInfo, "WZ_Profile_SkillInfo", Make<WZ_Profile_SkillInfoLogic>},
    {eUI_WZ_Profile_SkillLevelUp, "WZ_Profile_SkillLevelUp", Make<WZ_Profile_SkillLevelUpLogic>},
    {eUI_WZ_Profile_SkillQueue, "WZ_Profile_SkillQueue", Make<WZ_Profile_SkillQueueLogic>},
    {eUI_WZ_Profile_Vein, "WZ_Profile_Vein", Make<WZ_Profile_VeinLogic>},
    {eUI_WZ_Profile_VeinInfo, "WZ_Profile_VeinInfo", Make<WZ_Profile_VeinInfoLogic>},
    {eUI_WZ_Profile_VeinAcupoint, "WZ_Profile_VeinAcupoint", Make<WZ_Profile_VeinAcupointLogic>},
    {eUI_WZ_Profile_Tips, "WZ_Profile_Tips", Make<WZ_Profile_TipsLogic>},
    {eUI_WZ_SystemSetting, "WZ_SystemSetting", Make<WZ_SystemSettingLogic>},
    {eUI_WZ_SelectHeadIcon, "WZ_SelectHeadIcon", Make<WZ_SelectHeadIconLogic>},
    {eUI_WZ_CDKeyGift, "WZ_CDKeyGift", Make<WZ_CDKeyGiftLogic>},
    {eUI_WZ_Bull, "WZ_Bull", Make<WZ_BullLogic>},
    {eUI_WZ_JumpTo, "WZ_JumpTo", Make<WZ_JumpToLogic>},
    {eUI_WZ_OutLineReward, "WZ_OutLineReward", Make<WZ_OutLineRewardLogic>},
    {eUI_WZ_HangRewar, "WZ_HangRewar", Make<WZ_HangRewarLogic>},
    {eUI_WZ_CityDetail, "WZ_CityDetail", Make<WZ_CityDetailLogic>, kOfTheMap},
    {eUI_WZ_ItemDetail, "WZ_ItemDetail", Make<WZ_ItemDetailLogic>},
    {eUI_WZ_NpcDetail, "WZ_NpcDetail", Make<WZ_NpcDetailLogic>, kOfTheMap},
    {eUI_WZ_NpcChatDialog, "WZ_NpcChatDialog", Make<WZ_NpcChatDialogLogic>, kOfTheMap},
    {eUI_WZ_NpcCollect, "WZ_NpcCollect", Make<WZ_NpcCollectLogic>},
    {eUI_WZ_NpcShop, "WZ_NpcShop", Make<WZ_NpcShopLogic>, kOfTheMap},
    {eUI_WZ_QuickBattle, "WZ_QuickBattle", Make<WZ_QuickBattleLogic>},
    {eUI_WZ_HeroBattle, "WZ_HeroBattle", Make<WZ_HeroBattleLogic>},
    {eUI_WZ_Shops, "WZ_Shops", Make<WZ_ShopsLogic>},
    {eUI_WZ_Fuli, "WZ_Fuli", Make<WZ_FuliLogic>},
    {eUI_WZ_IdentityCheck, "WZ_IdentityCheck", Make<WZ_IdentityCheckLogic>},
    {eUI_WZ_GameMain_StoragePack, "WZ_GameMain_StoragePack", Make<WZ_GameMain_StoragePackLogic>},
    {eUI_WZ_NewFeatureNotice, "WZ_NewFeatureNotice", Make<WZ_NewFeatureNoticeLogic>},
    {eUI_WZ_MijiConvert, "WZ_MijiConvert", Make<WZ_MijiConvertLogic>},
    {eUI_WZ_Home_Lottery, "WZ_Home_Lottery", Make<WZ_Home_LotteryLogic>},
    {eUI_WZ_Discount, "WZ_Discount", Make<WZ_DiscountLogic>},
    {eUI_WZ_Home_RecruitHero, "WZ_Home_RecruitHero", Make<WZ_Home_RecruitHeroLogic>},
    {eUI_WZ_Hero_TianFu, "WZ_Hero_TianFu", Make<WZ_Hero_TianFuLogic>},
    {eUI_WZ_Profile_DanYao, "WZ_Profile_DanYao", Make<WZ_Profile_DanYaoLogic>},
    {eUI_WZ_Home_RandomShop, "WZ_Home_RandomShop", Make<WZ_Home_RandomShopLogic>},
    {eUI_WZ_Profile_Skill_SignleVer, "WZ_Profile_Skill_SignleVer", Make<SkillScreen>},
    {eUI_WZ_Fight_BabelTower, "WZ_Fight_BabelTower", Make<WZ_Fight_BabelTowerLogic>},
    {eUI_WZ_Fight_BabelTower_Result, "WZ_Fight_BabelTower_Result", Make<WZ_Fight_BabelTower_ResultLogic>, kOfTheMap},
    {eUI_WZ_GeneralHeroInfoBox, "WZ_GeneralHeroInfoBox", Make<WZ_GeneralHeroInfoBoxLogic>},
    {eUI_InputMessageBox, "InputMessageBox", Make<InputMessageBoxLogic>},
    {eUI_UserAgreementBox, "UserAgreementBox", Make<UserAgreementBoxLogic>},
    {eUI_UserAgreementContent, "UserAgreementContent", Make<UserAgreementContentLogic>},
    {eUI_GeneralGetItemTipsBox, "GeneralGetItemTipsBox", Make<GeneralGetItemTipsBoxLogic>},
    {eUI_WZ_ChongZhi, "WZ_ChongZhi", Make<WZ_ChongZhiLogic>},
    {eUI_WZ_BatchDelItem, "WZ_BatchDelItem", Make<WZ_BatchDelItemLogic>},
    {eUI_WZ_MijiOfferReward, "WZ_MijiOfferReward", Make<WZ_MijiOfferRewardLogic>},
    {eUI_WZ_MijiRecycle, "WZ_MijiRecycle", Make<WZ_MijiRecycleLogic>},
    {eUI_WZ_WuShiShop, "WZ_WuShiShop", Make<PointShop>},
    {eUI_WZ_ShengWangShop, "WZ_ShengWangShop", Make<PointShop>},
    {eUI_WZ_FirstCharge, "WZ_FirstChe", Make<WZ_FirstChargeLogic>},
    {eUI_WZ_GeneralBuyGoodsInfo, "WZ_GeneralByGoodsInfo", Make<WZ_GeneralBuyGoodsInfoLogic>},
    {eUI_WZ_YaBiao, "WZ_YaBiao", Make<WZ_YaBiaoLogic>},
    {eUI_WZ_APet, "WZ_APet", Make<WZ_APetLogic>},
    {eUI_WZ_Fight_PaTa, "WZ_Fight_PaTa", Make<WZ_Fight_PaTaLogic>},
    {eUI_WZ_Vip, "WZ_Vip", Make<WZ_VipLogic>},
    {eUI_WZ_Hero_MingGe, "WZ_Hero_MingGe", Make<WZ_Hero_MingGeLogic>},
    {eUI_WZ_Hero_MingGe_Shop, "WZ_Hero_MingGe_Shop", Make<WZ_Hero_MingGe_ShopLogic>},
    {eUI_HelpTips, "HelpTips", Make<HelpTipsLogic>},
    {eUI_WZ_Hero_TianShu, "WZ_Hero_TianShu", Make<WZ_Hero_TianShuLogic>},
    {eUI_WZ_Fight_BiWuZhiLu, "WZ_Fight_BiWuZhiLu", Make<WZ_Fight_BiWuZhiLuLogic>},
    {eUI_WZ_Fight_BiWuDaHui, "WZ_Fight_BiWuDaHui", Make<WZ_Fight_BiWuDaHuiLogic>},
    {eUI_WZ_OfficialQQ, "WZ_OfficialQQ", Make<WZ_OfficialQQLogic>},
    {eUI_WZ_OtherItemTips, "WZ_OtherItemTips", Make<ItemTipsBox>},
    {eUI_WZ_AutoHangup, "WZ_AutoHangup", Make<WZ_AutoHangupLogic>},
    {eUI_DyRuKou, "DyRuKou", Make<DyRuKouLogic>},
    {eUI_WZ_Fight_MiJing, "WZ_Fight_MiJing", Make<WZ_Fight_MiJingLogic>},
    {eUI_WZ_Home_Treasure, "WZ_Home_Treasure", Make<WZ_Home_TreasureLogic>},
    {eUI_WaitingReche, "WaitingReche", Make<WaitingRecheLogic>},
    {eUI_WZ_ChallengeBoss, "WZ_ChallengeBoss", Make<WZ_ChallengeBossLogic>},
    {eUI_WZ_GameMain_Weapon, "WZ_GameMain_Weapon", Make<WZ_GameMain_WeaponLogic>},
    {eUI_WZ_Fight_ContendMines, "WZ_Fight_ContendMines", Make<WZ_Fight_ContendMinesLogic>},
};
// clang-format on

static constexpr bool AreIdsInOrder() {
  int id = 0;
  for (const WindowEntry& entry : kWindows)
    if (entry.id != ++id) return false;
  return true;
}
static_assert(AreIdsInOrder(), "a new window takes the number behind the last line's");

constinit const std::span<const WindowEntry> kWindowTable = kWindows;

} // namespace orvane
