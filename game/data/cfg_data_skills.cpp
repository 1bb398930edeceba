// Global parameters of martial arts and manuals.
#include "engine/core/lookups.h"
#include "engine/core/number.h"
#include "game/data/cfg_data.h"
#include "game/data/xml_settings.h"

#include <algorithm>

namespace orvane {

// Both must be there before either is read.
static void Need(XmlSettings& a, const char* first, const char* second, const char* error) {
  // One message covers both names, so it does not tell which of them was absent.
  if (!a.Has(first) || !a.Has(second)) a.Stop(error);
}

// The two comprehension tables treat a repeated key as an error, while the later tables let the
// last entry win. The sections that clear their maps drop the rows of an earlier reading; the
// comprehension tables keep them.
void Cfg_Data::ListSkills(XmlSettings& a) {
  a.Section("SkillLingWu", [&] {
    a.Attr("LingWumax", m_nLingWumax);
    a.Map(a.Any, m_mapSkillLingWuInfo, Repeat::Error, [&](int32_t& quality, SSkillLingWuInfo& info) {
      // The quality serves as the key and also stays in the record, so a record handed out by the
      // getter still tells which quality it belongs to.
      quality = a.Attr("pro", info.nIndex);
      a.Attr("exp", info.nExp);
      a.Attr("lingwu", info.nCount);
    });
  });
  a.Section("SkillLingWuNum", [&] {
    a.Map(a.Any, m_mapSkillLingWuNeedExp, Repeat::Error, [&](int32_t& step, SSkillLingWuNeedExp& need) {
      step = a.Attr("pro", need.nIndex);
      a.Attr("exp", need.nExp);
    });
  });
  a.Section("Tesk_Breach_UseItemList", [&] {
    a.Clear(m_mapBreach_UseItemList, m_mapUseItemTips_StrIDList);
    a.Attr("itemtid", m_nBreachTisItemID);
    // Each item carries two text ids, split over two maps under the same item id;
    // GetBreachStringClientID and GetBreachUseItemTipsID each read one of them.
    a.Pairs(a.Any, "id", Repeat::Replace, XmlColumn("String_client_ID", m_mapBreach_UseItemList),
            XmlColumn("UseItemTips_StrID", m_mapUseItemTips_StrIDList));
  });
  a.Section("Tesk_Wuxue", [&] { a.Children([&] { ListWuxue(a); }); });
  a.Section("Tesk_XiuWeiCfg", [&] {
    a.Clear(m_dcWuxue_XiuweiAddArrt);
    a.Pairs("element", "index", Repeat::Replace, XmlColumn("var", m_dcWuxue_XiuweiAddArrt));
  });
  a.Section("MijiJingYan_Effect", [&] {
    a.Clear(m_dcMijiJingYanLevelEffect);
    a.Pairs("item", "level", Repeat::Replace, XmlColumn("resname", m_dcMijiJingYanLevelEffect));
  });
}

// Runs inside Children of Tesk_Wuxue, so the names below are those of its child elements and mean
// nothing at the top level of the file.
void Cfg_Data::ListWuxue(XmlSettings& a) {
  a.Section("forgetFee", [&] {
    Need(a, "itemid", "value", "readin common.xml error! Tesk_Wuxue->forgetFee->itemid|value");
    a.Attr("itemid", m_ustTesk_Wuxue_ForgetFee_Itemid,
           {.error = "readin common.xml error! Tesk_Wuxue->forgetFee->itemid"});
    a.Attr("value", m_unTesk_Wuxue_ForgetFee_Value, {.error = "readin common.xml error! Tesk_Wuxue->forgetFee->value"});
  });
  a.Section("unlockSlots", [&] {
    a.Map(a.Any, m_mapTesk_Wuxue_UnlockSlots, Repeat::Replace, [&](uint16_t& cultivation, uint16_t& slots) {
      Need(a, "min_xiuwei_value", "slots",
           "readin common.xml error! Tesk_Wuxue->unlockSlots->item->min_xiuwei_value|slots");
      a.Attr("min_xiuwei_value", cultivation,
             {.error = "readin common.xml error! Tesk_Wuxue->unlockSlots->item->min_xiuwei_value"});
      a.Attr("slots", slots, {.error = "readin common.xml error! Tesk_Wuxue->unlockSlots->item->slots"});
      // The limit starts at 9 and follows the largest row: a row with 12 slots raises it to 12,
      // one with 6 leaves it alone.
      MaxCanUnlockSlots = std::max(MaxCanUnlockSlots, slots);
    });
  });
  a.Section("mijiUnlockShare", [&] {
    a.Attr("value", Tesk_Wuxue_MijiUnlockShare, true,
           {.flag = Form::OneText, .error = "readin common.xml error! Tesk_Wuxue->mijiUnlockShare->value"});
  });
}

SSkillLingWuInfo Cfg_Data::GetSkillLingWuInfobyQuality(int32_t quality) const {
  // A quality without an entry gives a record of zeros, not an error.
  return ValueOr(m_mapSkillLingWuInfo, quality);
}

SSkillLingWuNeedExp Cfg_Data::GetSkillLingWuNeedExpbyQuality(int32_t step) const {
  // The table is asked for the following step, so step 3 reads the entry of 4. At the last listed
  // step nothing follows, and the zeros of an empty record come back. WrapAdd keeps the addition
  // defined even at the largest step number.
  return ValueOr(m_mapSkillLingWuNeedExp, WrapAdd(step, 1));
}

// The file lists the slots by rising cultivation, so the first one out of reach ends the search.
uint16_t Cfg_Data::GetTeskWuxueUnlockSlots(uint16_t cultivation) const {
  uint16_t open = 0;
  for (const auto& [needed, slots] : m_mapTesk_Wuxue_UnlockSlots) {
    // A row counts as soon as its value is reached exactly. With 2 slots from 100 and 4 from 300,
    // a cultivation of 300 opens 4, one of 250 opens 2 and one of 50 opens none.
    if (needed > cultivation) break;
    open = slots;
  }
  return open;
}

uint16_t Cfg_Data::GetTeskWuxueUnlockSlotsNeedXiuWei(uint16_t slot) const {
  // The search wants a row with exactly this number of slots and takes the first. With 2 slots
  // from 100 and 4 from 300, slot 4 needs 300, while slot 3 matches no row and gets the fixed 1500
  // below.
  for (const auto& [needed, slots] : m_mapTesk_Wuxue_UnlockSlots)
    if (slots == slot) return needed;
  return 1500;
}

std::string Cfg_Data::GetMijiJingYanEffectResname(uint16_t level) const {
  return ValueOr(m_dcMijiJingYanLevelEffect, level);
}

// An unlisted index gives 0, unlike the equipment factor among the hero parameters, which falls
// back to 1.
float Cfg_Data::GetWuxue_XiuweiAddArrtValue(uint16_t index) const { return ValueOr(m_dcWuxue_XiuweiAddArrt, index); }

int32_t Cfg_Data::GetBreachStringClientID(int32_t itemId) const { return ValueOr(m_mapBreach_UseItemList, itemId); }

int32_t Cfg_Data::GetBreachUseItemTipsID(int32_t itemId) const { return ValueOr(m_mapUseItemTips_StrIDList, itemId); }

} // namespace orvane
