// Which requests cost something, or may not come twice, and what answers them.
#include "game/ui/answer_wait.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/character_updates.h"
#include "net/messages/combat_requests.h"
#include "net/messages/enhancement.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "net/messages/item_requests.h"
#include "net/messages/mail_and_activities.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "net/messages/pets.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"

namespace orvane {

// The server may also answer with a text that says why not.
template <class Request, class... Answers> static constexpr PaidRequest Paid() {
  // The fold tests the group of each listed answer while compiling, so a wrong entry in the table
  // stops the build here instead of leaving a request whose answer goes unnoticed at run time. One
  // failing answer is enough: a request with three answers needs all three groups to pass. An
  // empty list would pass too, since a fold over && with nothing in it is true, and the entry
  // would then hold the text message alone. MsgShowText is added below and is not part of this
  // test.
  static_assert((IsAnswer(Answers::Group) && ...), "nobody is told of it");
  // Only the type ids go into the entry, not the message classes, so entries with different
  // numbers of answers share one type and fit in one array. MsgShowText comes first in each of
  // them and need not be listed in the table. Msg_C_S_Req_Tesk_XunBao_Push with its two answers
  // thus becomes its own id plus three answer ids: the text, the Ack and the Tell. The longest
  // entry below, Msg_C_S_Req_ContendMines, names four answers and so needs room for five ids in
  // PaidRequest.
  return {Request::Type, {MsgShowText::Type, Answers::Type...}};
}

// Each line names the request first and then its answers; swapping them would still have to pass
// the group test, but would describe another request. An answer does not identify its request:
// Msg_S_C_Ack_Tesk_HeroData_Single stands for three hero requests, and
// Msg_S_C_Tell_Tesk_Hero_MijiSkillData for six. The request's id is therefore the key, and each
// request has one line. MsgUseGoods is request and answer at once, so its id alone does not tell
// which way it travels. A new request that costs something needs a line here and the headers of
// its messages above.
static constexpr PaidRequest kPaidRequests[] = {
    // Shops
    Paid<Msg_C_S_Req_Tesk_BuyNpcShopItem, Msg_S_C_Ack_Tesk_BuyNpcShopItem>(),
    Paid<Msg_C_S_Req_Tesk_Shops_Buy, Msg_S_C_Ack_Tesk_Shops_Buy>(),
    Paid<Msg_C_S_Req_Tesk_JumpToShop_Buy, Msg_S_C_Ack_Tesk_JumpToShop_Buy>(),
    Paid<MsgReqAliOrder, MsgAckAliOrder>(),
    Paid<Msg_C_S_Req_Tesk_Discount, Msg_S_C_Ack_Tesk_Discount>(),
    Paid<Msg_C_S_Req_Tesk_RandomShop_Buy, Msg_S_C_Ack_Tesk_RandomShop_Buy>(),
    Paid<Msg_C_S_Req_Tesk_RandomShop_Reset, Msg_S_C_Ack_Tesk_RandomShop_Reset>(),
    Paid<Msg_C_S_Req_Tesk_WuShiShop_Buy, Msg_S_C_Ack_Tesk_WuShiShop_Buy>(),
    Paid<Msg_C_S_Req_Tesk_WuShiShop_Reset, Msg_S_C_Ack_Tesk_WuShiShop_Reset>(),
    Paid<Msg_C_S_Req_Tesk_ShengWangShopBy, Msg_S_C_Ack_Tesk_ShengWangShop_By>(),
    Paid<Msg_C_S_Req_Tesk_ShengWangShop_Reset, Msg_S_C_Ack_Tesk_ShengWangShop_Reset>(),
    Paid<Msg_C_S_Req_Tesk_RecruitHero_Buy, Msg_S_C_Ack_Tesk_RecruitHero_Buy>(),
    Paid<Msg_C_S_Req_Tesk_RecruitHero_Reset, Msg_S_C_Ack_Tesk_RecruitHero_Reset>(),
    Paid<Msg_C_S_Req_Tesk_RelationHero_GiveGift, Msg_S_C_Ack_Tesk_RelationHero_GiveGift>(),
    Paid<Msg_C_S_Req_Tesk_RelationHero_Recruit, Msg_S_C_Ack_Tesk_RelationHero_Recruit>(),
    Paid<Msg_C_S_Req_Tesk_Lottery_Item, Msg_S_C_Ack_Tesk_Lottery_Item>(),
    Paid<Msg_C_S_Req_Tesk_Lottery_Reset, Msg_S_C_Ack_Tesk_Lottery_Reset>(),
    Paid<Msg_C_S_Req_Tesk_XunBao_Push, Msg_S_C_Ack_Tesk_XunBao_Push, Msg_S_C_Tell_Tesk_XunBao_Info>(),
    Paid<Msg_C_S_Req_Tesk_XunBao_Refresh, Msg_S_C_Tell_Tesk_XunBao_Info>(),
    Paid<Msg_C_S_Req_Tesk_Monthly_Calendar_ReSign, Msg_S_C_Ack_Tesk_Monthly_Calendar_ReSign>(),
    // Items and the home base
    Paid<Msg_C_S_Req_Tesk_UseItem, Msg_S_C_Ack_Tesk_UseItem>(),
    Paid<MsgUseGoods, MsgUseGoods>(),
    Paid<Msg_C_S_Req_Tesk_ThrowAwayItems, MsgRemoveItem>(),
    Paid<Msg_C_S_Req_Batch_Del_Items, Msg_S_C_Ack_Batch_Del_Items>(),
    Paid<Msg_C_S_MailReqDeleteMail, Msg_S_C_MailAckUpdateMail>(), // the next mail takes its place
    Paid<Msg_C_S_Req_Tesk_Change_PackSize, Msg_S_C_Ack_Tesk_Change_PackSize>(),
    Paid<Msg_C_S_Req_Tesk_Storage_Unlock, Msg_S_C_Ack_Tesk_Storage_Unlock>(),
    Paid<Msg_C_S_Req_Tesk_Equip_Refine, Msg_S_C_Ack_Tesk_Equip_Refine>(),
    Paid<Msg_C_S_Req_Tesk_Smelt, Msg_S_C_Ack_Tesk_Smelt>(),
    Paid<Msg_C_S_Req_Tesk_Buy_Equip_Book, Msg_S_C_Ack_Buy_Equip_Book>(),
    Paid<Msg_C_S_Req_Tesk_Buy_Elixir_Book, Msg_S_C_Ack_Buy_Elixir_Book>(),
    Paid<Msg_C_S_Req_Tesk_Start_Smith, Msg_S_C_Ack_Tesk_Start_Smith>(),
    Paid<Msg_C_S_Req_Tesk_Start_Alchemy, Msg_S_C_Ack_Tesk_Start_Alchemy>(),
    Paid<Msg_C_S_Req_Tesk_Start_Practice, Msg_S_C_Ack_Tesk_Start_Practice>(),
    Paid<Msg_C_S_Req_Treasure_UpStar, Msg_S_C_Ack_SingleTreasureInfo>(),
    // Heroes
    Paid<Msg_C_S_Req_Tesk_Hero_ResetBit, Msg_S_C_Ack_Tesk_HeroData_Single>(),
    Paid<Msg_C_S_Req_Tesk_Hero_Medicine_HealthState, Msg_S_C_Ack_Tesk_HeroData_Single>(),
    Paid<Msg_C_S_Req_Tesk_Hero_Medicine_Exp, Msg_S_C_Ack_Tesk_HeroData_Single>(),
    Paid<Msg_C_S_Req_Tesk_Hero_JingMai_Grasp, Msg_S_C_Ack_Tesk_JingMai_Grasp>(),
    Paid<Msg_C_S_Req_Tesk_Hero_JingMai_Practice, Msg_S_C_Ack_Tesk_JingMai_Practice>(),
    Paid<Msg_C_S_Req_Tesk_Miji_Unlock, Msg_S_C_Tell_Tesk_Unlock_Miji>(),
    Paid<Msg_C_S_Req_Tesk_Miji_Learn, Msg_S_C_Tell_Tesk_Hero_MijiSkillData>(),
    Paid<Msg_C_S_Req_Tesk_MIJI_UpLevel, Msg_S_C_Tell_Tesk_Hero_MijiSkillData, Msg_S_C_Ack_Tesk_HeroBreachTime>(),
    Paid<Msg_C_S_Req_Tesk_MIJI_UpLevel_OverTime, Msg_S_C_Tell_Tesk_Hero_MijiSkillData,
         Msg_S_C_Ack_Tesk_HeroBreachTime>(),
    Paid<Msg_C_S_Req_Tesk_Miji_Breach, Msg_S_C_Tell_Tesk_Hero_MijiSkillData, Msg_S_C_Ack_Tesk_HeroBreachTime>(),
    Paid<Msg_C_S_Req_Tesk_Miji_Delete, Msg_S_C_Tell_Tesk_Hero_MijiSkillData>(),
    Paid<Msg_C_S_Req_Tesk_Hero_Miji_Upgrade, Msg_S_C_Tell_Tesk_Hero_MijiSkillData>(),
    Paid<Msg_C_S_Req_Tesk_Convert_Miji, Msg_S_C_Ack_Tesk_Convert_Miji>(),
    Paid<Msg_C_S_Req_Tesk_Miji_OfferReward_Reset, Msg_S_C_Ack_Tesk_Miji_OfferReward_Reset>(),
    Paid<Msg_C_S_Req_Tesk_Miji_OfferReward_Exchange, Msg_S_C_Ack_Tesk_Miji_OfferReward_Exchange>(),
    Paid<Msg_C_S_Req_Tesk_Miji_Recycle, Msg_S_C_Ack_Tesk_Miji_Recycle>(),
    Paid<Msg_C_S_Req_Tesk_Hero_TianFu_Reset, Msg_S_C_Ack_Tesk_TianFu>(),
    Paid<Msg_C_S_Req_Tesk_Hero_TianFu_Change, Msg_S_C_Ack_Tesk_TianFu_Change>(),
    Paid<Msg_C_S_Req_TianShu_Reset, Msg_S_C_Ack_TianShu_Data>(),
    Paid<Msg_C_S_Req_TianShu_ChangeName, Msg_S_C_Ack_TianShu_Data>(),
    Paid<Msg_C_S_Req_Tesk_MingGeRandom, Msg_S_C_Ack_Tesk_MingGeRandom>(),
    Paid<Msg_C_S_Req_Tesk_MingGeUpLevel, Msg_S_C_Ack_Tesk_MingGeUpLevel>(),
    Paid<Msg_C_S_Req_WeaponTemplate, Msg_S_C_Ack_Weapon_Template, Msg_S_C_Ack_Weapon_Equip>(),
    Paid<Msg_C_S_Req_Weapon_Refined, Msg_S_C_Ack_Weapon_Template>(),
    Paid<Msg_C_S_Req_Weapon_Forge, Msg_S_C_Ack_Weapon_Forge>(),
    Paid<Msg_C_S_Req_TESK_APet_Upgrade_Level, Msg_S_C_TESK_Ack_APet_Upgrade_Level>(),
    Paid<Msg_C_S_Req_TESK_APet_Upgrade_GradeLevel, Msg_S_C_TESK_Ack_APet_Upgrade_GradeLevel>(),
    // Journeys, battles and what belongs to their modes
    Paid<MSG_C_S_REQ_QuickBattle, MSG_S_C_ACK_QuickBattle>(),
    Paid<Msg_C_S_ReturnMainCity, Msg_S_C_AckReturnMainCity>(),
    Paid<Msg_C_S_Req_Tesk_YunBiao, Msg_S_C_ACK_TESK_YunBiao, Msg_S_C_ACK_TESK_WanChengYaBiao>(),
    Paid<Msg_C_S_Req_Tesk_ChongZhiBiaoChe, Msg_S_C_ACK_TESK_ChongZhiBiaoChe>(),
    Paid<Msg_C_S_Req_Tesk_ChongZhiQiangJieBiaoChe, Msg_S_C_ACK_TESK_ChongZhiQiangJieBiaoChe>(),
    Paid<Msg_C_S_Req_Tesk_QiangJie, Msg_S_C_ACK_TESK_QiangJie>(),
    Paid<Msg_C_S_Req_BiWuDaHui_Refresh, Msg_S_C_Ack_BiWuDaHui_Refresh>(),
    Paid<Msg_C_S_Req_BiWuDaHui_Fight, Msg_S_C_Ack_CombatFlow, Msg_S_C_Ack_BiWuDaHui_Log, MsgTellCharVar>(),
    Paid<Msg_C_S_Req_ChallengeBoss, Msg_S_C_Ack_ChallengeBossData>(),
    Paid<Msg_C_S_Req_ContendMines, Msg_S_C_Ack_ContendMines_All, Msg_S_C_Ack_CombatFlow,
         Msg_S_C_Ack_ContendMines_DesignatedPlayer, Msg_S_C_Ack_MyContendMinesData>(),
    Paid<Msg_C_S_REQ_PaTaSaoDang, MsgTellCharVar, Msg_S_C_Ack_TaskCount_Change>(),
    Paid<Msg_C_S_Req_Tesk_Entry_BabelTower, Msg_S_C_Ack_Tesk_Entry_BabelTower>(),
    Paid<Msg_C_S_Req_Tesk_Buy_ExitItem_BabelTower, Msg_S_C_Ack_Tesk_Buy_ExitItem_BabelTower>(),
    Paid<Msg_C_S_Req_Tesk_Retain_Reward_BabelTower, Msg_S_C_Ack_Tesk_Retain_Reward_BabelTower>(),
    Paid<Msg_C_S_Req_Treasure_MiJing, Msg_S_C_Ack_AncientSecretArea>(),
    Paid<Msg_C_S_Req_MiJing_ShopBuy, Msg_S_C_Ack_MiJing_ShopBuy>(),
    Paid<Msg_C_S_Req_PassBuyVip, Msg_S_C_Ack_PassBuyVip>(),
    Paid<Msg_C_S_Req_OpenTreasurEchest, Msg_S_C_Ack_SingleChessboard>(),
};

// The span takes its length from the array, so a line added to the table or removed from it needs
// no change here. It copies nothing and owns nothing, yet may be kept for as long as the program
// runs, because the array has static storage. Being constexpr, the table is complete before any
// code runs, so even the initialiser of another static object can read it. The elements are const:
// callers can search them but not alter them.
std::span<const PaidRequest> PaidRequests() { return kPaidRequests; }

} // namespace orvane
