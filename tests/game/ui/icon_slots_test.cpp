// Icon slots, stars, buttons and texts that all windows fill in the same way.
#include "engine/config/globle_config.h"
#include "game/slots/hero_slots.h"
#include "game/tables/all_tables.h"
#include "game/tables/client_texts.h"
#include "game/tables/hero_tables.h"
#include "game/tables/treasure_table.h"
#include "game/ui/common/list_img.h"
#include "game/ui/ui_common.h"
#include "tests/game/ui/window_fixture.h"
#include "tests/support/fake_hero.h"

using namespace orvane;

namespace {

class IconSlotsTest : public WindowTest {
protected:
  IconSlotsTest() {
    std::string parts;
    for (const char* name : {"base_icon", "base_qa", "base_lock", "base_select"})
      parts += "<object name='" + std::string(name) + "'><Sprite/></object>";
    for (const char* name : {"base_cnt", "base_name", "base_reqlv"})
      parts += "<object name='" + std::string(name) + "'><Label text='old'/></object>";
    m_slot = Build("<object name='slot'>" + parts + "<object name='base_null'/><object name='base_add'/></object>");
    m_sword.ustItemID = 500;
    m_sword.strIconInItemBag = "sword";
    m_sword.ustLevel = 3;
    m_sword.ucItemType = ITEMTYPE_WEAPON;
    m_sword.bExclusive2 = 1;
    m_sword.ustNeedWearLevel = 20;
    LoadItems(m_sword);
    m_hero.bag = {500, 500, 500};
    HeroSlots::Get().purse = [] { return HeroPurse{.money = 70, .wuShiPoints = 9}; };
    CColor_Configure::Instance().LoadXML("<c><configure id='15' color='255,0,255,0'/>"
                                         "<configure id='16' color='255,255,0,0'/></c>");
  }
  // The text of a part, or "-" while it is hidden.
  std::string Text(const char* part) {
    SceneObject* object = m_slot->Child(part);
    return object->ActiveSelf() ? object->GetComponent<Label>()->Text() : "-";
  }
  std::string Picture(const char* part) {
    SceneObject* object = m_slot->Child(part);
    return object->ActiveSelf() ? object->GetComponent<Sprite>()->SpriteName() : "-";
  }

  FakeHero m_hero;
  SceneObject* m_slot;
  CItemEquip m_sword;
};

} // namespace

TEST_F(IconSlotsTest, AnItemSlotShowsWhatItIsAskedFor) {
  UICommon::SetItemBaseIcon(m_slot, 500, {.nCount = 5, .bIsShowCount = true, .bSelected = true});
  EXPECT_EQ(Picture("base_icon"), "sword");
  EXPECT_EQ(Picture("base_qa"), "Icon_3");
  EXPECT_EQ(Text("base_cnt"), "5");
  EXPECT_EQ(Text("base_name"), "-");
  EXPECT_EQ(Text("base_reqlv"), "-");
  EXPECT_FALSE(m_slot->Child("base_lock")->ActiveSelf());
  EXPECT_TRUE(m_slot->Child("base_select")->ActiveSelf());
  EXPECT_FALSE(m_slot->Child("base_null")->ActiveSelf());

  UICommon::SetItemBaseIcon(
      m_slot, 500, {.nQuality = 5, .nCount = 2, .bIsShowCount = true, .bShowCountEx = true, .bShowItemReqLv = true});
  EXPECT_EQ(Picture("base_qa"), "Icon_5");
  EXPECT_EQ(Text("base_cnt"), "X2");
  EXPECT_EQ(Text("base_reqlv"), "20");

  LogCapture log;
  UICommon::SetItemBaseIcon(m_slot, 501);
  EXPECT_TRUE(log.Has("error itemid : 501"));
  EXPECT_EQ(Picture("base_icon"), "sword");
  UICommon::SetItemBaseIcon(nullptr, 500);

  UICommon::ClearItemIcon(m_slot, true, true);
  EXPECT_EQ(Picture("base_icon"), "-");
  EXPECT_EQ(Picture("base_qa"), "Icon_1");
  EXPECT_TRUE(m_slot->Child("base_add")->ActiveSelf());
}

TEST_F(IconSlotsTest, AHeldItemSpeaksForItself) {
  CCharItem held;
  held.itembaseinfo = {.ustItemID = 500, .nOnlyInt = 9, .ustItemCount = 7};
  held.equipdata.sEquipAffixAttribute[0] = {1, 1};
  held.equipdata.m_szQualityES = 4;
  UICommon::SetItemBaseIcon(m_slot, &held, {.bIsShowCount = true});
  EXPECT_EQ(Text("base_cnt") + Picture("base_qa"), "7Icon_3");
  auto* icon = m_slot->AddComponent<S_ListImg>();
  icon->SetData(&held, 2, eIcon_Shop);
  EXPECT_EQ(icon->m_nQuality, 3);
  EXPECT_GT(icon->m_stItem.equipdata.usHP, 0);

  m_sword.ucItemType = ITEMTYPE_ARMOUR;
  m_sword.bExclusive2 = 0;
  LoadItems(m_sword);
  held.itembaseinfo.ustItemCount = 0;
  UICommon::SetItemBaseIcon(m_slot, &held, {.bIsShowCount = true});
  EXPECT_EQ(Text("base_cnt") + Picture("base_qa"), "-Icon_1");
  icon->SetData(&held, 2, eIcon_Shop);
  EXPECT_EQ(icon->m_nQuality, 4);
  icon->SetData(501, 1, 8, eIcon_Enable);
  EXPECT_EQ(icon->m_nIndex, 2);
  icon->Clear();
  EXPECT_EQ(icon->m_nIndex, -1);
}

TEST_F(IconSlotsTest, HeroesAndTreasuresHaveTheFacesOfTheirTables) {
  LoadTable("Hero", TableRow<CHeroPair>({{"ID", "7"}, {"Name", "柳"}, {"IconFile", "willow"}, {"Quality", "3"}}));
  UICommon::SetHeroBaseIcon(m_slot, 7, {.nHeroLevel = 12, .bSelected = true});
  EXPECT_EQ(Picture("base_icon") + Picture("base_qa") + Text("base_name"), "willowIcon_3柳");
  UICommon::SetHeroBaseIcon(m_slot, 8, {}); // nobody: the slot stays
  EXPECT_EQ(Picture("base_icon"), "willow");

  LoadTable("Treasure",
            TableRow<CTreasurePair>({{"ID", "4"}, {"Name", "佩"}, {"Icon", "jade"}, {"DebrisIcon", "shard"}}));
  UICommon::ClearItemIcon(m_slot, true, true);
  UICommon::SetBaoWuBaseIcon(m_slot, 4, {.bDebrisIcon = true});
  EXPECT_EQ(Picture("base_icon"), "shard");
  EXPECT_FALSE(m_slot->Child("base_null")->ActiveSelf()) << "it would cover the frame";
}

TEST_F(IconSlotsTest, HeldAndNeededAmounts) {
  struct Case {
    uint16_t id;
    int64_t needed;
    const char* text;
    bool enough;
  };
  const auto coin = [](uint16_t id) { return CItemCommon{.ustItemID = id, .ucItemType = ITEMTYPE_TASK}; };
  LoadItems(m_sword, coin(1), coin(3), coin(107));
  for (const Case& test : std::vector<Case>{{500, 3, "3/3", true},
                                            {500, 4, "3/4", false},
                                            {1, 71, "70文/71文", false},
                                            {3, 12, "12", true},
                                            {107, 9, "9/9", true}}) {
    UICommon::SetItemBaseIcon(
        m_slot, test.id,
        {.nCount = test.needed, .bIsShowCount = true, .bShowBagCount = true, .eMeetColor = eType_MeetSet1});
    EXPECT_EQ(Text("base_cnt"), test.text);
    const auto* label = m_slot->Child("base_cnt")->GetComponent<Label>();
    EXPECT_EQ(label->GetColor().g, test.enough ? 1 : 0) << test.text;
    EXPECT_EQ(UICommon::CheckNeed(test.id, test.needed), test.enough);
  }
  HeroSlots::Get().purse = [] { return std::nullopt; };
  EXPECT_FALSE(UICommon::CheckNeed(3, 0));
}

TEST_F(IconSlotsTest, StarsChangeTheirPictureAfterFive) {
  SceneObject* object = Build("<object name='stars'><Grid cellWidth='20'/></object>");
  for (int i = 0; i < 6; i++) AddChild(*object, "star")->AddComponent<Sprite>();
  const auto shown = [&] {
    std::string picture;
    int count = 0;
    for (SceneObject* star : object->Children()) {
      if (star == object->Children()[5]) break;
      count += star->ActiveSelf();
      picture = star->GetComponent<Sprite>()->SpriteName();
    }
    return std::to_string(count) + picture;
  };
  for (const auto& [stars, expected] : std::vector<std::pair<int, const char*>>{
           {0, "0Star1"}, {5, "5Star1"}, {7, "2Star2"}, {10, "5Star2"}, {27, "2Star6"}, {-3, "0Star1"}}) {
    UICommon::SetGridStar(object, stars);
    EXPECT_EQ(shown(), expected) << stars;
  }
  for (const auto& [stars, expected] : std::vector<std::pair<int, const char*>>{
           {9, "0WeaponStar1"}, {10, "1WeaponStar1"}, {50, "5WeaponStar1"}, {120, "2WeaponStar3"}}) {
    UICommon::SetWeaponStar(object, stars);
    EXPECT_EQ(shown(), expected) << stars;
  }
}

TEST_F(IconSlotsTest, TheRedDotHangsBesideTheButtonsPicture) {
  SceneObject* row = Build(R"(<object name="row"> <object name="picture"/> <object name="Sprite_TiShi"/>
      <object name="button"> <Button target="../picture"/> </object> </object>)");
  SceneObject* button = row->Child("button");
  UICommon::ShowAlert(button, false);
  EXPECT_FALSE(row->Child("Sprite_TiShi")->ActiveSelf());
  UICommon::ShowBtnLock(button, true);
  UICommon::ShowAlert(nullptr, true);
}

TEST_F(IconSlotsTest, OnlyWebLinksCountAndTextsAreFilledIn) {
  const auto link = [](const char* text) { return UICommon::AnalyzeURLFromUILabel(text); };
  EXPECT_EQ(link("see [url=https://a.b/c][u]here[/u][/url]"), "https://a.b/c");
  EXPECT_EQ(link("[url=file:///etc][u]here"), "");
  EXPECT_EQ(link("[url=https://a.b]here"), "");
  EXPECT_EQ(link("][u][url="), "");

  AllTableDefines::RegisteAllTables();
  CsvManager::GetInstance()
      .GetOrCreateGetCsv(eTable_String_client)
      ->Load("a,b,c,d\nID,EnumType,Info,InfoES\nint,string,string,string\n1,,{0} of {1}%s,\n", "texts");
  EXPECT_EQ(UICommon::GetString(1, "a", 2), "a of 2%s");
  EXPECT_EQ(UICommon::GetString(1), "{0} of {1}%s");
  EXPECT_EQ(UICommon::GetString(2, 5), "");
}
