// The lines of each kind of item.
#include "game/features/items/item_rows.h"

#include "engine/core/text.h"
#include "game/core/tesk_module_cfg_mgr.h"
#include "game/data/equip_values.h"
#include "game/data/table_common.h"
#include "game/features/heroes/skill_rules.h"
#include "game/features/heroes/skill_texts.h"
#include "game/tables/color_configure.h"
#include "game/tables/equipment_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_table.h"
#include "game/tables/text_ids/items.h"
#include "game/tables/text_ids/profile.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

// Colours of a line

static std::string Plain(const std::string& text) {
  return UICommon::GetString(eEnumType_WZ_CommonItemTips_NormalDescript_Color, text);
}
static std::string Title(const std::string& text) {
  return UICommon::GetString(eEnumType_WZ_CommonItemTips_Title_Color, text);
}
static std::string Colored(const std::string& color, const std::string& text) {
  return color.empty() ? Plain(text) : "[" + color + "]" + text + "[-]";
}

namespace {

class Rows {
public:
  explicit Rows(std::vector<std::string>& rows) : m_rows(rows) {}
  void Add(std::string row) { m_rows.push_back(std::move(row)); }
  void AddPlain(const std::string& text) { Add(Plain(text)); }
  void AddSection(int32_t title) {
    Add("");
    Add(Title(UICommon::GetString(title)));
  }
  void AddCount(const SCharItem* held) {
    if (!held) return;
    Add("");
    const std::string count = Plain(std::to_string(held->itembaseinfo.ustItemCount));
    Add(Title(UICommon::GetString(eEnumType_ItemCount, count)));
  }

private:
  std::vector<std::string>& m_rows;
};

} // namespace

// Equipment

std::string DescribeAffix(const CEquipAffix_wzPair& affix, int32_t value) {
  constexpr int32_t kNeverPercent = 9; // fight attributes from here on are shares already
  const int32_t index = affix.AttriIndex();
  const bool isBase = affix.m_nAddAttr_Type == AttributeEffect::eType_BaseAttri;
  if (!isBase && affix.m_nAddAttr_Type != AttributeEffect::eType_FightAttri) return "";
  const bool isPercent = affix.IsPercent() && (isBase || index < kNeverPercent);
  return FormatText("{0} {1} +{2}{3}",
                    {affix.m_strItemName,
                     isBase ? TableCommon::GetBaseAttriTitle(index) : TableCommon::GetFightAttriTitle(index), value,
                     isPercent ? "%" : ""});
}

static void AddAttributes(Rows& rows, const CItemCommon& item, const SCharItem* held) {
  rows.AddSection(eEnumType_WZ_Equip_BaseAtt);
  const int32_t level = held ? held->equipdata.m_nIntensifyLevelES : 0;
  for (const auto& [type, gain] : GetEquipJingLianAddAttribute(item.ustItemID, level, held ? held->CountAffixNum() : 1))
    if (type >= 0 && type < eFightingLV2_Max)
      rows.AddPlain(TableCommon::GetFightAttriTitle(type) + " " + std::to_string(gain));
  if (!held) return;
  rows.AddSection(eEnumType_WZ_Equip_ExtraAtt);
  for (const SAffixAttribute& slot : held->equipdata.sEquipAffixAttribute) {
    const auto* affix = slot.IsNull() ? nullptr : CEquipAffix_wzTable::GetEquipAffix_wzPair(slot.ustAttriID);
    if (affix) rows.Add(Colored(affix->m_strColor, DescribeAffix(*affix, slot.ustAttriValue)));
  }
}

static size_t CountCharacters(std::string_view text) {
  return static_cast<size_t>(std::ranges::count_if(text, [](char c) { return (c & 0xC0) != 0x80; }));
}

// The names of a suit's parts fill lines of 60 characters, in columns of 20.
static void AddSuitParts(Rows& rows, const CEquipSuit_wzPair& suit, const std::vector<uint16_t>& worn) {
  constexpr size_t kLine = 60, kColumn = 20;
  const CColor_Configure& colors = CColor_Configure::Instance();
  std::string line;
  size_t length = 0;
  for (int32_t id : suit._lstSuitPartItemId) {
    const CItemCommon* part = CItemDetail::GetTheItemDetail().GetItemByID(id);
    if (!part) continue;
    const bool isWorn = std::ranges::count(worn, id) != 0;
    const std::string name =
        colors.getColorString(isWorn ? CC_EquipSuit_PartMeet_Color : CC_EquipSuit_PartNotMeet_Color) +
        part->strItemName + "[-]";
    const size_t width = CountCharacters(name);
    if (length + width > kLine) {
      rows.Add(std::exchange(line, ""));
      length = 0;
    }
    line += name + std::string(kColumn - std::min(width, kColumn), ' ');
    length += std::max(width, kColumn);
  }
  if (!line.empty()) rows.Add(line);
}

static void AddSuitEffects(Rows& rows, const CEquipSuit_wzPair& suit, size_t worn) {
  const CColor_Configure& colors = CColor_Configure::Instance();
  for (const auto& [parts, effects] : suit._dictSuitEffects) {
    const std::string color = colors.getColorString(
        static_cast<int32_t>(worn) >= parts ? CC_EquipSuit_EffectMeet_Color : CC_EquipSuit_EffectNotMeet_Color);
    std::string prefix = UICommon::GetString(eEnumType_WZ_EquipSuit_Part_Title, parts);
    for (const AttributeEffect& effect : effects) {
      const std::string text = TableCommon::GetEffectTextFmt1(effect);
      if (text.empty()) continue;
      rows.Add(color + std::exchange(prefix, std::string(17, ' ')) + text + "[-]");
    }
  }
}

static void AddSuits(Rows& rows, const CItemCommon& item, const CHero* hero) {
  auto wornSuits = hero ? hero->GetHeroEquipSuit() : std::map<int32_t, std::vector<uint16_t>>();
  for (int32_t id : CEquipSuit_wzTable::GetSuitIdsByItemId(item.ustItemID)) {
    rows.Add("");
    const CEquipSuit_wzPair* suit = CEquipSuit_wzTable::GetEquipSuit_wzPair(id);
    if (!suit) continue;
    const std::vector<uint16_t>& worn = wornSuits[id];
    rows.Add(Title(FormatText("{0} ({1}/{2})", {suit->m_strName, worn.size(), suit->SuitPartCount()})));
    AddSuitParts(rows, *suit, worn);
    AddSuitEffects(rows, *suit, worn.size());
  }
}

static void DescribeEquip(ItemRows& text, const CItemEquip& equip, const SCharItem* held, const CHero* hero) {
  text.part = Plain("【" + TableCommon::GetEquipTitle(equip.ustCanEquipPart) + "】");
  text.subtitle = Plain(held ? TableCommon::GetJingLianTitle(CCharItem(*held)) : "");
  Rows rows(text.rows);
  rows.AddPlain(equip.strItemDesc);
  AddAttributes(rows, equip, held);
  AddSuits(rows, equip, hero);
  rows.AddSection(eEnumType_WZ_Equip_Condition);
  rows.AddPlain(UICommon::GetString(eEnumType_WZ_LevelName) + " " + std::to_string(equip.ustNeedWearLevel));
  for (const SAttributeData& need : equip.sNeedWearPro)
    if (need.fVar > 0) rows.AddPlain(TableCommon::GetBaseAttriTitle(need.stIndex) + " " + std::to_string(need.fVar));
}

// Manuals

static void DescribeManual(ItemRows& text, const CItemReel& reel) {
  Rows rows(text.rows);
  rows.AddPlain(reel.strItemDesc);
  const CItemSkill* skill = CItemDetail::GetTheItemDetail().GetSkillByID(reel.ustAddSkillID);
  const CMartialCheatsPair* manual = WZ_SkillTool::GetMijiCfgBySkill(reel.ustAddSkillID);
  if (!skill || !manual) return;
  text.subtitle = Plain(TableCommon::GetSkillPinjin(reel.ustLevel));

  rows.AddSection(eEnumType_WZ_MijiWuXue_BeiDongShuXing);
  const TESKHeroSkillData beginner = {.ustSkillID = skill->ustItemID, .ustBreach = 1, .ustAdvanced = 1};
  for (int32_t i = 0; i < 3; i++)
    if (const std::string gain = SkillGainText(*skill, beginner, i); !gain.empty()) rows.AddPlain(gain);

  rows.AddSection(eEnumType_WZ_MijiWuXue_ZhaoShiXiaoGuo);
  rows.AddPlain(SkillEffectText(*manual, *skill, beginner));
  rows.Add("");
  for (const auto& entry : manual->m_pArrBreachSkills)
    if (entry.ustUnlockBreach != 0)
      rows.Add(UICommon::GetString(eEnumType_WZ_MijiWuXue_JieSuo, ConvertChineseNumString(entry.ustUnlockBreach),
                                   entry.strUnlockDesc));
}

// All else

static void AddElixirUse(Rows& rows, const CItemCommon& elixir, const CHero& hero) {
  if (elixir.nLimitUseCount < 1) return;
  const int32_t used = hero.m_HeroItemUseInfo.GetDanYaoUseCount(elixir.ustItemID);
  rows.Add("");
  rows.Add(Title(UICommon::GetString(eEnumType_WZ_HeroUseDanYao_NowUseCountTitle)) +
           Plain(UICommon::GetString(eEnumType_WZ_HeroUseDanYao_NowUseCount, used, elixir.nLimitUseCount)));
}

ItemRows DescribeItem(const CItemCommon& item, const SCharItem* held, const CHero* hero) {
  ItemRows text;
  if (const CItemEquip* equip = item.Equip()) {
    DescribeEquip(text, *equip, held, hero);
    return text;
  }
  if (const CItemReel* reel = item.Reel()) {
    DescribeManual(text, *reel);
    return text;
  }
  Rows rows(text.rows);
  if (const CCreateMaterial* material = item.Material())
    text.subtitle = Plain(TableCommon::GetMaterialTypeName(material->stMaterialType));
  rows.AddPlain(item.strItemDesc);
  rows.AddCount(held);
  if (item.IsRestore() && !held && hero) AddElixirUse(rows, item, *hero);
  return text;
}

std::string GetItemDetailInfoByID(int32_t nItemID, bool bShowCount) {
  static constexpr int32_t kOfSkill[] = {eEnumType_SkillLevelTitle, eEnumType_SkillAddProTitle,
                                         eEnumType_SkillAddTrickTitle};
  static constexpr int32_t kOfEquip[] = {eEnumType_EquipNeedTitle, eEnumType_BaseProTitle, eEnumType_CiZhuiProTitle};
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(nItemID);
  if (!item) return {};
  std::string text = item->strItemDesc;
  if (item->IsSkill() || item->IsArmour()) {
    const std::string none = UICommon::GetString(eEnumType_NoHaveItem);
    for (int32_t title : item->IsSkill() ? kOfSkill : kOfEquip)
      if (!none.empty()) text += "\n\n" + UICommon::GetString(title) + "\n      " + none;
  } else if (bShowCount && !item->IsRestore()) {
    text += "\n\n" + UICommon::GetString(eEnumType_ItemCount, UICommon::GetItemCount(item->ustItemID));
  }
  return text;
}

} // namespace orvane
