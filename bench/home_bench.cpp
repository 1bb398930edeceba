// The home windows with as much as they can hold: 150 recipes of four materials each, 540 pieces in the bag, and 200
// mails.
#include "game/data/server_time.h"
#include "game/features/home/craft_window.h"
#include "game/features/home/mail/mail_window.h"
#include "game/features/home/smelt_window.h"
#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "game/ui/ui_message_manager.h"
#include "platform/files.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"
#include "tools/sample_server/sample_bag.h"

#include <benchmark/benchmark.h>

using namespace orvane;

namespace {

struct HomePlayer : PlayTest {
  void TestBody() override {}
  HomePlayer() {
    CItemDetail::GetTheItemDetail().Load(*Folder(InBuild("loose_content/config/ini")).Read("item.pak"));
    std::string recipes;
    for (int id = 1; id <= 150; id++)
      recipes +=
          std::to_string(id) + "," + std::to_string(7701 + id % 20) + ",1,1,1,5801|5802|5803|5811,1,1,60,1,7701,1|2,\n";
    LoadTable("Book_Equip_wz", recipes);
    auto& books = FeaturesOfHero()->Equip_Book;
    for (size_t i = 0; i < books.size(); i++) books[i] = static_cast<uint8_t>(i + 1);
    CItemBag2& bag = CItemBag2::GetInstance();
    bag.SetPackSize(CItemBag2::c_capacity);
    for (int32_t place = 0; place < CItemBag2::c_capacity; place++)
      bag.SetItem(SampleBag::Make(static_cast<uint16_t>(7701 + place % 20)), place);
    Frame();
  }
  static SceneObject* Object(eAllUIs window, std::string_view name) {
    return FindLogic(window)->GetRootObj()->FindBelow(name);
  }
  static void Press(SceneObject* object) { UIMessageManager::GetInstance().OnClick(object); }
};

} // namespace

static void ClickOnRecipe(benchmark::State& state) {
  const HomePlayer player;
  FindLogic(eUI_WZ_Home_Smith)->Open(0);
  HomePlayer::Press(HomePlayer::Object(eUI_WZ_Home_Smith, "Button_ShowSelector"));
  const auto rows = HomePlayer::Object(eUI_WZ_Home_Smith, "Grid_EntryListSmith")->GetComponentsBelow<RecipeRow>();
  state.counters["recipes"] = static_cast<double>(rows.size());
  size_t next = 0;
  for (auto _ : state) HomePlayer::Press(&rows[next++ % rows.size()]->Object());
}
BENCHMARK(ClickOnRecipe)->Unit(benchmark::kMicrosecond);

static void FillSmeltingSelector(benchmark::State& state) {
  const HomePlayer player;
  FindLogic(eUI_WZ_Home_Smelt)->Open(0);
  SceneObject* place = HomePlayer::Object(eUI_WZ_Home_Smelt, "Button_SmithItem1");
  HomePlayer::Press(place);
  const auto rows =
      HomePlayer::Object(eUI_WZ_Home_Smelt, "Grid_EntryList")->GetComponentsBelow<Entry_SmeltMaterialCtrl>();
  state.counters["pieces"] = static_cast<double>(rows.size());
  for (auto _ : state) HomePlayer::Press(place);
}
BENCHMARK(FillSmeltingSelector)->Unit(benchmark::kMicrosecond);

static void RedrawMailbox(benchmark::State& state) {
  const HomePlayer player;
  for (int64_t id = 1; id <= 200; id++) {
    SMailData mail;
    mail.n64MailID = id;
    mail.sMailType = eMailType_NoticeMail;
    mail.szMailContent = "镖局谢礼：此剑锋利，赠与有缘人。";
    mail.itemData[0] = SampleBag::Make(7701);
    mail.stAnnexItemCount = 1;
    MailMgr::Instance().UpdateMail(mail, true);
  }
  MailMgr::Instance().EndInit();
  Logic* post = FindLogic(eUI_WZ_Home_Mail);
  post->Open(eMailType_NoticeMail);
  for (auto _ : state) post->OnDataChanged();
}
BENCHMARK(RedrawMailbox)->Unit(benchmark::kMicrosecond);

// A frame of the crafts and of practice while two of them run; the argument tells whether their windows are shown.
static void WatchJob(benchmark::State& state) {
  const HomePlayer player;
  Product_Smith& job = FeaturesOfHero()->sSmithPro;
  job.ustBookID = 1;
  job.ustNum = 10;
  job.nStartTime = CServerTime::Instance().GetNowTime() + 1;
  FeaturesOfHero()->sPracticeHero = {.nOnlyHeroID = 102, .ustItemID = 5734, .nStartTime = job.nStartTime};
  Logic* const rooms[] = {FindLogic(eUI_WZ_Home_Smith), FindLogic(eUI_WZ_Home_Practice),
                          FindLogic(eUI_WZ_Home_Alchemy)};
  for (Logic* room : {rooms[0], rooms[1]}) {
    room->Open(0);
    room->SetVisible(state.range(0) != 0);
  }
  for (auto _ : state)
    for (Logic* room : rooms) room->UpdateUI({0, 0.02f});
}
BENCHMARK(WatchJob)->Arg(0)->Arg(1)->Unit(benchmark::kNanosecond);
