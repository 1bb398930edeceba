// Escorts: the player's own cart, and those of others, which he may rob.
#include "game/data/system_common.h"
#include "game/tables/event_tables.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/mode_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

namespace {

struct Escort {
  std::vector<TESK_YaBiao> others; // whom he may rob
};

} // namespace

static const std::string kOffices[] = {"1.福威镖局", "1.长风镖局", "1.四海镖局", "1.顺风镖局",
                                       "1.威远镖局", "1.龙门镖局", "1.虎头镖局"};

static int32_t NextQuality(SamplePlayer& player) { return player.Part<SampleVariables>().values[kCartQuality]; }

static TESK_YaBiao CartOf(const std::vector<TESKHeroInfo>& heroes, int64_t owner, std::string name, int32_t quality) {
  const auto* row = CYaBiao_wzTable::GetYaBiao_wzPair(quality);
  TESK_YaBiao cart;
  cart.n64CharacterID = owner;
  cart.szCharName = std::move(name);
  cart.nCharLevel = 30;
  cart.n64CreateTime = ServerNow();
  cart.n64EndTime = cart.n64CreateTime + (row ? row->m_nYbTime : 0);
  cart.nEscortQuality = static_cast<uint8_t>(quality);
  std::copy_n(heroes.begin(), std::min(heroes.size(), cart.stHeroInfo.HeroInfo.size()),
              cart.stHeroInfo.HeroInfo.begin());
  return cart;
}

// A cart does not stay unseen for long.
static constexpr int64_t kUnseen = 30;
static bool IsRobbed(const SMyYaBiaoLog& cart) {
  return cart.n64StartTime != 0 && ServerNow() >= cart.n64StartTime + kUnseen;
}

static void PayReward(SamplePlayer& player, const CYaBiao_wzPair& cart, bool isRobbed) {
  constexpr int64_t kStolen = 5; // one of so many
  for (const auto& [id, count] : cart.m_dicRewardItem)
    GiveThing(player, id, isRobbed ? count - count / kStolen : count,
              id != kReputation && id != kPetFruit); // the client tells of these when the cart arrives
}

static void Escorting(SamplePlayer& player, const Msg_C_S_Req_Tesk_YunBiao& request) {
  using Begun = Msg_S_C_ACK_TESK_YunBiao;
  using Ended = Msg_S_C_ACK_TESK_WanChengYaBiao;
  SMyYaBiaoLog& log = RecordOf(player).m_sYaBiao;
  if (request.bYaYun) {
    if (log.n64StartTime != 0) return Tell<Begun>(player, Begun::emRE_InProgress, TESK_YaBiao());
    const SystemCommon& rules = SystemCommon::Instance();
    if (TimesTaken(player, rules.m_nTaskid_yb) >= rules.m_nCount_yb)
      return Tell<Begun>(player, Begun::emRE_NotCount, TESK_YaBiao());
    const TESK_YaBiao cart = CartOf(HeroesInLineUp(player), SamplePlayer::kCharacter,
                                    player.character.baseinfo.aptotic.szCharacterName, NextQuality(player));
    log.SetMyYaBiaoLog(cart.nEscortQuality, cart.n64CreateTime);
    CountTaken(player, rules.m_nTaskid_yb);
    return Tell<Begun>(player, Begun::emRE_Success, cart);
  }
  const auto* row = CYaBiao_wzTable::GetYaBiao_wzPair(log.ustEscortQuality);
  if (!row || ServerNow() < log.n64StartTime + row->m_nYbTime) return Tell<Ended>(player, Ended::emRE_NotTime, 0);
  PayReward(player, *row, IsRobbed(log));
  log.SetMyYaBiaoLog(0, 0);
  player.Part<SampleVariables>().Set(player, kCartQuality, 1);
  Tell<Ended>(player, Ended::emRE_Success, 1);
}

static void ImproveCart(SamplePlayer& player, const Msg_C_S_Req_Tesk_ChongZhiBiaoChe&) {
  using Reply = Msg_S_C_ACK_TESK_ChongZhiBiaoChe;
  const auto price = static_cast<uint32_t>(SystemCommon::Instance().m_nShengPinZhi_yb);
  int32_t quality = NextQuality(player);
  int32_t result = Reply::emRE_QualityMax;
  if (quality < eWZ_YaBiao_QualityMax)
    result = PaySilver(player, price) ? Reply::emRE_Success : Reply::emRE_MoneyNotEnough;
  if (result == Reply::emRE_Success) player.Part<SampleVariables>().Set(player, kCartQuality, ++quality);
  Tell<Reply>(player, result, quality);
}

static void Arm(TESK_HeroData_PVP& guards, int32_t weapon) {
  guards.byWeaponID = static_cast<uint8_t>(weapon);
  guards.ustWeaponLevel = static_cast<uint16_t>(10 * weapon);
  guards.byWeaponStar = static_cast<uint8_t>(weapon);
}

static void ShowCarts(SamplePlayer& player, const Msg_C_S_Req_Tesk_ChongZhiQiangJieBiaoChe&) {
  constexpr int64_t kFirstOwner = 8000;
  const SystemCommon& rules = SystemCommon::Instance();
  std::vector<TESK_YaBiao>& others = player.Passing<Escort>().others;
  Msg_S_C_ACK_TESK_ChongZhiQiangJieBiaoChe reply;
  if (TimesTaken(player, rules.m_nTaskid_jbsx) >= rules.m_nCount_jbsx) {
    reply.emResualt = reply.emRE_NotCount;
    return player.Send(reply);
  }
  others.clear();
  CountTaken(player, rules.m_nTaskid_jbsx);
  reply.emResualt = 0;
  for (int32_t i = 0; i < eWZ_YaBiao_Max; i++) {
    others.push_back(CartOf(MakeRivals(12 + i), kFirstOwner + i, kOffices[i], 1 + i % eWZ_YaBiao_QualityMax));
    if (i % 2) Arm(others.back().stHeroInfo, i);
    reply.stOtherBiaoChe.stYaBiao.Set(i, others.back());
  }
  player.Send(reply);
}

static void Rob(SamplePlayer& player, const Msg_C_S_Req_Tesk_QiangJie& request) {
  using Reply = Msg_S_C_ACK_TESK_QiangJie;
  auto& others = player.Passing<Escort>().others;
  const auto cart = std::ranges::find(others, request.n64CharacterID, &TESK_YaBiao::n64CharacterID);
  if (cart == others.end()) return Tell<Reply>(player, Reply::emRE_NotBiaoChe);
  const SystemCommon& rules = SystemCommon::Instance();
  if (TimesTaken(player, rules.m_nTaskid_jb) >= rules.m_nCount_jb) return Tell<Reply>(player, Reply::emRE_NotCount);
  Tell<Reply>(player, Reply::emRE_Success);
  Tell<Msg_S_C_Ack_Tesk_PVPHeroInfo>(player, cart->stHeroInfo);
  FightHeroes(player, {cart->stHeroInfo.HeroInfo.begin(), cart->stHeroInfo.HeroInfo.end()});
  others.erase(cart);
  CountTaken(player, rules.m_nTaskid_jb);
}

static void NameBest(SamplePlayer& player, const Msg_C_S_Req_Tesk_BiaoChePlayerName&) {
  Msg_S_C_ACK_TESK_BiaoChePlayerName reply;
  reply.szInfo[0] = "1.金刀镖局";
  reply.szInfo[1] = kOffices[eWZ_YaBiao_QualityMax - 1];
  player.Send(reply);
}

static void ShowRobbers(SamplePlayer& player, const Msg_C_S_Req_Tesk_BiaoCheBeiJieLog&) {
  const SMyYaBiaoLog& cart = RecordOf(player).m_sYaBiao;
  Msg_S_C_ACK_TESK_BiaoCheBeiJieLog reply;
  reply.log.Set(0, {ServerNow() - 93000, "1.一阵风", true, 3}); // it was defended
  reply.nRobbingEscort = IsRobbed(cart);
  if (reply.nRobbingEscort)
    reply.log.Set(1, {cart.n64StartTime + kUnseen, "1.草上飞", false, static_cast<uint8_t>(cart.ustEscortQuality)});
  player.Send(reply);
}

SampleFeature EscortFeature() {
  return {{
      Answer(Escorting),
      Answer(ImproveCart),
      Answer(ShowCarts),
      Answer(Rob),
      Answer(NameBest),
      Answer(ShowRobbers),
  }};
}

} // namespace orvane
