// What the server tells of the jobs of the home base: recipes, smelting, smithing, alchemy, practice.
#include "game/data/cfg_data.h"
#include "game/features/home/craft_window.h"
#include "game/features/home/practice/practice_window.h"
#include "game/features/home/smelt_window.h"
#include "game/features/refusals.h"
#include "game/tables/text_ids/profile.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "net/messages/hero_replies.h"

namespace orvane {

static constexpr int16_t kFailed[] = {489, 489};
static constexpr int16_t kSmithReasons[] = {489, 693, 696, 697, 698, 694, 695, 700, 699, 701, 489};
static constexpr int16_t kTakeSmithReasons[] = {489, 697, 694, 489};
static constexpr int16_t kAlchemyReasons[] = {489, 702, 705, 706, 707, 703, 704, 709, 708, 710, 489};
static constexpr int16_t kTakeAlchemyReasons[] = {489, 706, 489};
static constexpr int16_t kStartPracticeReasons[] = {489, 489, 684, 685, 678, 681, 680, 687,
                                                    688, 689, 690, 691, 692, 0,   489};
static constexpr int16_t kTakePracticeReasons[] = {489, 683, 684, 685, 678, 686, 680, 687, 688, 689, 690, 691, 489};
static constexpr int16_t kSmithBookReasons[] = {489, 656, 654, 655, 653};
static constexpr int16_t kElixirBookReasons[] = {489, 657, 654, 655, 653};

template <class Window> static void LeaveResult(Window* window, int32_t result) {
  if (window && result != 0) window->LeaveResult();
}

void InstallJobReplies() {
  using F = SCharOtherDataClient_9;
  OnMessage<Msg_S_C_Ack_Buy_Equip_Book>(
      [](const auto& msg) { Replace(msg.m_emResualt, &F::Equip_Book, msg.cEquip_Book, kSmithBookReasons); });
  OnMessage<Msg_S_C_Ack_Buy_Elixir_Book>(
      [](const auto& msg) { Replace(msg.m_emResualt, &F::Elixir_Book, msg.cElixir_Book, kElixirBookReasons); });
  OnMessage<Msg_S_C_Ack_Tesk_Smelt>([](const auto& msg) {
    if (msg.m_emResualt != 0) return;
    TellWindow(&WZ_Home_SmeltLogic::ClearSelectedItem);
    RedrawAll();
  });
  OnMessage<Msg_S_C_Ack_Tesk_Start_Smith>(
      [](const auto& msg) { Replace(msg.m_emResualt, &F::sSmithPro, msg.stInfo, kSmithReasons); });
  OnMessage<Msg_S_C_Ack_Tesk_Result_Smith>([](const auto& msg) {
    if (msg.m_emResualt == 0) KeepForgedPieces(msg.stItems);
    Replace(msg.m_emResualt, &F::sSmithPro, msg.stInfo, kFailed);
  });
  OnMessage<Msg_S_C_Ack_Tesk_Take_Smith>([](const auto& msg) {
    Replace(msg.m_emResualt, &F::sSmithPro, msg.stInfo, kTakeSmithReasons);
    LeaveResult(CraftWindow::Find(eUI_WZ_Home_Smith), msg.m_emResualt);
  });
  OnMessage<Msg_S_C_Ack_Tesk_Start_Alchemy>(
      [](const auto& msg) { Replace(msg.m_emResualt, &F::sAlchemyPro, msg.stInfo, kAlchemyReasons); });
  OnMessage<Msg_S_C_Ack_Tesk_Result_Alchemy>(
      [](const auto& msg) { Replace(msg.m_emResualt, &F::sAlchemyPro, msg.stInfo, kFailed); });
  OnMessage<Msg_S_C_Ack_Tesk_Take_Alchemy>([](const auto& msg) {
    Replace(msg.m_emResualt, &F::sAlchemyPro, msg.stInfo, kTakeAlchemyReasons);
    LeaveResult(CraftWindow::Find(eUI_WZ_Home_Alchemy), msg.m_emResualt);
  });
  OnMessage<Msg_S_C_Ack_Tesk_Start_Practice>([](const auto& msg) {
    constexpr int32_t kTooFarAbove = 14; // the main hero
    Replace(msg.m_emResualt, &F::sPracticeHero, msg.stInfo, kStartPracticeReasons);
    if (msg.m_emResualt == kTooFarAbove)
      Say(UICommon::GetString(eEnumType_WZ_Profile_AddEXP_Condition_Err2,
                              Cfg_Data::Instance().HeroLevel_Difference_Value));
  });
  OnMessage<Msg_S_C_Ack_Tesk_Result_Practice>(
      [](const auto& msg) { Replace(msg.m_emResualt, &F::sPracticeHero, msg.stInfo, kFailed); });
  OnMessage<Msg_S_C_Ack_Tesk_Take_Practice>([](const auto& msg) {
    Replace(msg.m_emResualt, &F::sPracticeHero, msg.stInfo, kTakePracticeReasons);
    LeaveResult(WZ_Home_PracticeLogic::GetInstance(), msg.m_emResualt);
  });
  OnMessage<Msg_S_C_Ack_Tesk_Practice_Log>([](const auto& msg) { Replace(0, &F::sPracticeHeroLog, msg.stLog); });
}

} // namespace orvane
