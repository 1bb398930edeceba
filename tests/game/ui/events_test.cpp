// Widget events on their way to the handlers of windows.
#include "game/ui/row_list.h"
#include "game/ui/ui_message_manager.h"
#include "game/ui/window_ids/shops.h"
#include "tests/game/ui/window_fixture.h"
#include "tests/support/heard_sounds.h"

using namespace orvane;

namespace {

class EventsTest : public WindowTest {
protected:
  // A button of 100 by 100 units.
  SceneObject* Button(const std::string& name, int x = 0) {
    return Build("<object name='" + name + "' position='" + std::to_string(x) +
                 " 0 0'><Widget fitCollider='true'/><BoxCollider/><Button/></object>");
  }
  auto Note(const std::string& what) {
    return [this, what](SceneObject*, bool on) { m_calls += what + (on ? "+ " : "- "); };
  }
  std::string TakeCalls() { return std::exchange(m_calls, {}); }

  UIMessageManager& m_events = UIMessageManager::GetInstance();
  std::string m_calls;
};

} // namespace

TEST_F(EventsTest, HandlersMayChangeTheListsThatCallThem) {
  SceneObject* button = Button("a");
  m_events.AddClickNotify(button, [&](SceneObject* widget) {
    m_calls += "first ";
    m_events.AddClickNotify(widget, [&](SceneObject*) { m_calls += "late "; });
  });
  m_events.AddClickNotify(button, [&](SceneObject* widget) {
    m_calls += "second ";
    m_events.RemoveClickNotify(widget);
  });
  m_events.AddClickNotify(button, [&](SceneObject*) { m_calls += "third "; });
  m_events.OnClick(button);
  EXPECT_EQ(TakeCalls(), "first second ");
  m_events.OnClick(button);
  EXPECT_EQ(TakeCalls(), "");

  m_events.AddClickNotify(button, [&](SceneObject* widget) { widget->DestroyNow(); });
  m_events.AddClickNotify(button, [&](SceneObject*) { m_calls += "gone "; });
  m_events.OnClick(button);
  EXPECT_EQ(TakeCalls(), "");
  m_events.AddClickNotify(nullptr, [](SceneObject*) {});
  m_events.OnClick(nullptr);
}

TEST_F(EventsTest, ALongPressIsAHoldAndNoClick) {
  SceneObject* button = Button("a");
  m_events.AddPressNotify(button, Note("press"));
  m_events.AddHoldNotify(button, Note("hold"));
  m_events.AddClickNotify(button, [&](SceneObject*) { m_calls += "click "; });
  Click(button);
  EXPECT_EQ(TakeCalls(), "press+ press- click ");
  Press(button);
  for (int i = 0; i < 10; i++) Frame(0.1);
  EXPECT_EQ(TakeCalls(), "press+ hold+ ");
  Release();
  EXPECT_EQ(TakeCalls(), "press- hold- ");
}

TEST_F(EventsTest, APressClosesWhatHoveringOpened) {
  SceneObject* tip = Button("tip");
  SceneObject* other = Button("other", 200);
  LoadTable("creaturesound", "1,0,101,,0\n2,0,102,,0\n");
  m_events.AddHoverTipsNotify(tip, Note("tips"));
  m_events.AddPressNotify(other, Note("press"));
  m_events.OnHover(tip, true);
  m_events.OnPress(other, true);
  m_events.OnPress(other, false);
  EXPECT_EQ(TakeCalls(), "tips+ tips- press+ press- ");
  EXPECT_EQ(HeardSounds(), std::vector<uint32_t>{102});

  m_events.AddHoverNotify(tip, Note("hover"));
  m_events.OnHover(tip, true);
  m_events.OnPress(other, true);
  EXPECT_EQ(TakeCalls(), "hover+ press+ "); // these close by themselves
  m_events.OnHover(tip, true);
  tip->DestroyNow();
  m_events.OnPress(other, true);
}

TEST_F(EventsTest, ADropIsHeardByItsTarget) {
  SceneObject* dragged = Button("dragged");
  SceneObject* target = Button("target", 200);
  m_events.AddDragEndNotify(dragged, [&](SceneObject*, SceneObject*) { m_calls += "wrong "; });
  m_events.AddDragEndNotify(target, [&](SceneObject* from, SceneObject* to) { m_calls += from->Name() + to->Name(); });
  m_events.OnDropEnd(dragged, target);
  EXPECT_EQ(TakeCalls(), "draggedtarget");
}

TEST_F(EventsTest, TheTutorialPressesForThePlayerUnlessEventsAreOff) {
  SceneObject* button = Button("a");
  m_events.AddClickNotify(button, [&](SceneObject*) { m_calls += "click "; });
  m_events.AddPressNotify(button, Note("press"));
  auto& manager = GameLogicManager::GetInstance();
  manager.SimulationButtonEventFromGameObject(button, "Click", false);
  manager.SimulationButtonEventFromGameObject(button, "press", true);
  manager.SimulationButtonEventFromGameObject(button, "nonsense", true);
  EXPECT_EQ(TakeCalls(), "click press+ ");
  CDqGlobalCfg::bHeadoffNGUI = true;
  manager.SimulationButtonEventFromGameObject(button, "Click", false);
  Click(button);
  EXPECT_EQ(TakeCalls(), "");
}

// --- Lists of rows ---

namespace {

struct GoodsRow : Row {
  WIDGETS(Label, Label_Name);
  WIDGETS(orvane::Button, Button_Buy);
  int goods = -1;
};

struct ShopUI : WidgetSet {
  ROWS(GoodsRow, Grid_Goods, Entry_Goods);
  WIDGETS(Label, Label_Name); // the rows have one too
};

class ShopLogic : public Window<ShopLogic, eUI_WZ_Shops, ShopUI> {
public:
  int m_made = 0, m_bought = -1;
  void Show(int first, size_t count) {
    m_ui.Grid_Goods.Fill(count, [&](GoodsRow& row, size_t i) {
      row.goods = first + static_cast<int>(i);
      row.Label_Name->SetText(std::to_string(row.goods));
    });
  }

protected:
  void InitData() override {
    m_ui.Grid_Goods.OnCreate([this](GoodsRow& row) {
      m_made++;
      row.Button_Buy.OnClick([this, &row] { m_bought = row.goods; });
    });
  }
};

} // namespace

TEST_F(EventsTest, RowsAreMadeOnceAndUsedAgain) {
  ShopLogic shop;
  shop.InitLogic("WZ_Shops");
  shop.SetVisible(true);
  EXPECT_TRUE(shop.GetUI()->Label_Name);
  SceneObject* list = m_mainUI->FindBelow("Grid_Goods");
  EXPECT_FALSE(m_mainUI->FindBelow("Entry_Goods")->ActiveSelf());
  const auto shown = [&] {
    std::string texts;
    for (SceneObject* row : list->Children())
      if (row->ActiveSelf()) texts += row->GetComponent<GoodsRow>()->Label_Name->Text() + " ";
    return texts;
  };
  shop.Show(10, 3);
  EXPECT_EQ(shown(), "10 11 12 ");
  shop.Show(20, 2);
  EXPECT_EQ(shown(), "20 21 ");
  shop.Show(30, 4);
  EXPECT_EQ(shown(), "30 31 32 33 ");
  EXPECT_EQ(shop.m_made, 4);
  Frame();
  Click(list->Children()[1]->GetComponent<GoodsRow>()->Button_Buy.GetObject());
  EXPECT_EQ(shop.m_bought, 31);
  EXPECT_LT(list->Children()[3]->LocalPosition().y, list->Children()[0]->LocalPosition().y);
}
