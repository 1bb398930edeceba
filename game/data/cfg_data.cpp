// The global parameters as a whole, and those of the world. The other sections stand in cfg_data_*.cpp.
#include "game/data/cfg_data.h"

#include "game/data/xml_settings.h"
#include "platform/single_instance.h"

namespace orvane {

Cfg_Data& Cfg_Data::Instance() { return SingleInstance<Cfg_Data>(); }

// The parentheses clear every value, those too that stand in no list.
Cfg_Data::Cfg_Data() : Cfg_DataValues() { SetDefaults(*this); }

void Cfg_Data::LoadXML(std::string_view text) { ReadXml(*this, "common.xml", text); }

void Cfg_Data::List(XmlSettings& a) {
  ListWorld(a);
  ListBatchDelete(a);
  ListHeroes(a);
  ListPractice(a);
  ListSkills(a);
  ListGifts(a);
  ListLottery(a);
  ListShops(a);
  ListModes(a);
  ListTower(a);
}

void Cfg_Data::ListWorld(XmlSettings& a) {
  a.Section("RoleEffect", [&] {
    a.Attr("rolesj", m_nRoleSjEffectID);
    a.Attr("roleroll", m_nRoleRollEffectID);
  });
  a.Section("BigMap", [&] {
    a.Attr("column", m_nBigMapColumn);
    a.Attr("count", m_nBigMapBgCount);
  });
  a.Section("Tesk_Chrono", [&] {
    a.Attr("Offset", m_nChrono_Offset, 5);
    a.Attr("Step", m_nChrono_Step, 600);
  });
  a.Section("MoveSpeed", [&] {
    a.Attr("speed", m_fRoleMoveSpeed, 8);
    a.Attr("use_server_value", m_bUseServerSpeedValue, {.flag = Form::Word});
  });
  a.Section("DungeonMapScale", [&] {
    a.Attr("SmallMapIconScale", SmallMapIconScale, 1);
    a.Attr("BigMapIconScale", BigMapIconScale, 1);
    a.Attr("SmallMiniMapScale", SmallMiniMapScale, 0.5f);
    a.Attr("BigMiniMapScale", BigMiniMapScale, 1);
  });
  a.Section("NormalMapScale", [&] {
    a.Attr("SmallMapIconScale", Normal_SmallMapIconScale, 1);
    a.Attr("BigMapIconScale", Normal_BigMapIconScale, 1);
    a.Attr("SmallMiniMapScale", Normal_SmallMiniMapScale, 0.5f);
    a.Attr("BigMiniMapScale", Normal_BigMiniMapScale, 1);
  });
  a.Section("CheckRange", [&] {
    a.Attr("CommonCheckRange", CommonCheckRange, 1);
    a.Attr("NPCCommonCheckRange", NPCCommonCheckRange, 1);
  });
  a.Section("Tesk_EventMonitor", [&] {
    a.Attr("monitorvar_guide", m_stEventMonitor_GuideVar1);
    a.Attr("npcid", m_stEventMonitor_GuideNpcId1);
    a.Attr("sysvar_guide", m_stEventMonitor_GuideSysVar1);
  });
  a.Section("IDCardCheckFromServer", [&] {
    a.Attr("open", IDCardCheckFromServer, true);
    a.Attr("checkname", IDCardCheckFromServer_CheckName, true);
  });
}

template <class Element, class F>
static void ListOptions(XmlSettings& a, const char* error, OrderedMap<uint16_t, Element>& options, F&& own) {
  a.Map("element", options, Repeat::Error, [&](uint16_t& id, Element& option) {
    id = a.Attr("ID", option.ID);
    a.Attr("String_csv_id", option.String_csv_id);
    own(option);
    a.Attr("DefSel", option.DefSel, {.flag = Form::One});
    if (options.Contains(id)) a.Stop(error);
  });
}

void Cfg_Data::ListBatchDelete(XmlSettings& a) {
  a.Section("Tesk_BatchDelItem", [&] {
    a.Children([&] {
      a.Section("ZhuZao", [&] {
        a.Attr("Title_String_csv_id", m_BatchDel_ZhuZao.Title_String_csv_id);
        a.Attr("Child_Title_String_csv_id", m_BatchDel_ZhuZao.Child_Title_String_csv_id);
        ListOptions(a, "common.xml Tesk_BatchDelItem->ZhuZao Error.", m_BatchDel_ZhuZao.m_dcZhuZao, [&](auto& option) {
          a.Attr("MinLev", option.MinLev);
          a.Attr("MaxLev", option.MaxLev);
        });
      });
      a.Section("DanYao", [&] {
        a.Attr("Title_String_csv_id", m_BatchDel_DanYao.Title_String_csv_id);
        a.Attr("Child_Title_String_csv_id", m_BatchDel_DanYao.Child_Title_String_csv_id);
        ListOptions(a, "common.xml Tesk_BatchDelItem->DanYao Error.", m_BatchDel_DanYao.m_dcDanYao, [&](auto& option) {
          uint16_t type = static_cast<uint16_t>(option.RestoreType);
          option.RestoreType = a.Attr("DanYaoType", type);
        });
      });
      a.Section("CommonQuality", [&] {
        a.Attr("Child_Title_String_csv_id", m_BatchDel_CommonQuality.Child_Title_String_csv_id);
        ListOptions(a, "common.xml Tesk_BatchDelItem->CommonQuality Error.", m_BatchDel_CommonQuality.m_dcCommonQuality,
                    [&](auto& option) { a.Attr("Quality", option.Quality); });
      });
    });
  });
}

} // namespace orvane
