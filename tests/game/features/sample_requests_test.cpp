// What the windows of the heroes and of the game modes ask for is answered by the sample server, over the wire.
#include "net/messages/hero_requests.h"
#include "net/messages/mode_requests.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "tests/support/table_rows.h"
#include "tools/sample_server/frames.h"
#include "tools/sample_server/sample_game.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::Contains;
using testing::IsEmpty;

namespace {

template <class T, class... Values> std::string Frame(const Values&... values) {
  T request;
  detail::MemberFiller<Values...> fill{{values...}};
  if constexpr (sizeof...(Values) > 0) request.Wire(fill);
  request.m_sMsgHead.m_stMsgType = static_cast<int16_t>(T::Type);
  return WriteFrame(request);
}

} // namespace

TEST(SampleRequestsTest, EachIsAnsweredAndEndsNoConnection) {
  AllTableDefines::RegisteAllTables();
  for (eAllTables table :
       {eTable_MartialCheats, eTable_MartialCheats_Upgrade, eTable_Skill_TuPo_wz, eTable_TianFu_wz, eTable_MingGe_wz,
        eTable_TianShu_Lv, eTable_TianShu_ZS, eTable_YaBiao_wz, eTable_BabelTowerFloor, eTable_BabelTowerCheckPoint,
        eTable_ContendMines, eTable_ChallengeBoss, eTable_BiWuDaHui, eTable_Weapon, eTable_WeaponLevel,
        eTable_WeaponForge, eTable_Book_Equip_wz, eTable_RecruitShops_wz, eTable_MartialOfferRewardTask_wz})
    LoadContentTable(table);
  std::vector<int> heard;
  SampleGame game([&](int, const std::string& frame) { heard.push_back(FrameType(frame)); });
  game.EnterWorld(0);

  constexpr int64_t kHero = 101;
  const Array<int64_t, 30> heroes = {kHero};
  const std::pair<std::string, int> cases[] = {
      {Frame<Msg_C_S_Req_Tesk_Miji_Learn>(kHero, 1, false), 2900},
      {Frame<Msg_C_S_Req_Tesk_MIJI_UpLevel>(kHero, 1, false), 2899},
      {Frame<Msg_C_S_Req_Tesk_Hero_Miji_Upgrade>(kHero, 1), 2899},
      {Frame<Msg_C_S_Req_Tesk_Skill_AutoBreachTime>(heroes), 3000},
      {Frame<Msg_C_S_Req_Tesk_Miji_Delete>(kHero, 1), 2899},
      {Frame<Msg_C_S_Req_Tesk_Hero_TianFu_Reset>(kHero, Array<uint16_t, 2>()), 2938},
      {Frame<Msg_C_S_Req_Tesk_Hero_TianFu_Change>(kHero, 3, 1), 2939},
      {Frame<Msg_C_S_Req_TianShu_UpLevel>(kHero), 2855},
      {Frame<Msg_C_S_Req_TianShu_Reset>(true, kHero, 4), 2855},
      {Frame<Msg_C_S_Req_Tesk_MingGeRandom>(), 2851},
      {Frame<Msg_C_S_Req_Tesk_Miji_OfferReward_Reset>(true), 2995},
      {Frame<Msg_C_S_Req_BiWuZhiLu>(), 2856},
      {Frame<Msg_C_S_Req_BiWuDaHui_Refresh>(), 2665},
      {Frame<Msg_C_S_Req_BiWuDaHui_Top>(), 3009},
      {Frame<Msg_C_S_Req_BiWuDaHui_Fight>(7008), 3010},
      {Frame<Msg_C_S_Req_BiWuDaHui_Log>(), 3013},
      {Frame<Msg_C_S_Req_BiWuDaHui_Reward>(), 2664},
      {Frame<Msg_C_S_Req_ChallengeBoss>(1), 3123},
      {Frame<Msg_C_S_Req_ContendMines>(1, 2, 0), 3130},
      {Frame<Msg_C_S_Req_Tesk_YunBiao>(true), 2977},
      {Frame<Msg_C_S_Req_Tesk_ChongZhiBiaoChe>(), 2979},
      {Frame<Msg_C_S_Req_Tesk_ChongZhiQiangJieBiaoChe>(), 2981},
      {Frame<Msg_C_S_Req_Tesk_QiangJie>(8001), 2973},
      {Frame<Msg_C_S_Req_Tesk_Entry_BabelTower>(1), 2954},
      {Frame<Msg_C_S_Req_Tesk_NextFloor_BabelTower>(), 2955},
      {Frame<Msg_C_S_Req_Tesk_Escape_BabelTower>(), 2956},
      {Frame<Msg_C_S_Req_Tesk_Quit_BabelTower>(), 2959},
      {Frame<Msg_C_S_Req_WeaponTemplate>(2, 1, 0), 3126},
      {Frame<Msg_C_S_Req_Weapon_Forge>(1, 3), 3128},
      {Frame<Msg_C_S_Req_Tesk_Retain_Reward_BabelTower>(1), 2957},
      {Frame<Msg_C_S_Req_Tesk_Buy_ExitItem_BabelTower>(), 2969},
      {Frame<Msg_C_S_Req_Tesk_BiaoChePlayerName>(), 2987},
      {Frame<Msg_C_S_Req_Tesk_BiaoCheBeiJieLog>(), 2988},
      {Frame<Msg_C_S_Req_ChallengeBoss>(0), 3117},
      {Frame<Msg_C_S_Req_ChallengeBoss>(0), 3123},
      {Frame<Msg_C_S_Req_ChallengeBoss>(0), 3144},
      {Frame<Msg_C_S_Req_ContendMines>(0, 0, 0), 3129},
      {Frame<Msg_C_S_Req_ContendMines>(2, 4, 0), 3140},
      {Frame<Msg_C_S_Req_ContendMines>(3, 1, 7003), 3010},
      {Frame<Msg_C_S_Req_WeaponTemplate>(5, 1, 0), 3124},
      {Frame<Msg_C_S_Req_Weapon_Refined>(1, Array<uint8_t, 8>()), 3126},
      {Frame<Msg_C_S_Req_Weapon_Forge>(1, 3), 3127},
      {Frame<Msg_C_S_AutoHangup>(true, 1, Array<bool, 3>()), 3101},
      {Frame<Msg_C_S_Req_YueKa_Reward>(), 3015},
      {Frame<Msg_C_S_DyCreateGift>(false), 3102},
      {Frame<Msg_C_S_DyGetReward>(false), 3103},
      {Frame<Msg_C_S_Req_Tesk_MapLoaded>(1), 2888},
      {Frame<Msg_C_S_Req_Tesk_SaveMapElement>(), 2889},
      {Frame<Msg_C_S_Req_Tesk_Storage_Info>(1), 2927},
      {Frame<Msg_C_S_Req_Tesk_XunBao_Get>(), 2914},
      {Frame<Msg_C_S_Req_Tesk_Monthly_Calendar_ReSign>(), 2920},
      {Frame<Msg_C_S_Req_Tesk_Daily_Tasks_Get>(), 2921},
      {Frame<Msg_C_S_Req_Batch_Del_Items>(), 2991},
      {Frame<Msg_C_S_Req_Delete_Account>(), 2967},
  };
  for (const auto& [request, reply] : cases) {
    heard.clear();
    game.Answer(0, request);
    EXPECT_THAT(heard, Contains(reply)) << FrameType(request);
    ASSERT_THAT(game.Faults(), IsEmpty());
  }
}
