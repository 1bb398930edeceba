// What every window does with its widgets: client texts, icon slots, stars, buttons, red dots, scroll positions.
//
//   UICommon::SetItemBaseIcon(row.ItemBaseIcon.GetObject(), itemId, {.nCount = 5, .bIsShowCount = true});
//
// All of it takes the widget's object, for which a member of a WidgetSet may stand, and does nothing without one.
// A slot is an object whose parts are children with fixed names, "base_icon", "base_cnt" and so on. Parts that a layout
// leaves out are skipped, and so is a slot that is missing.
#pragma once
#include "engine/core/text.h"
#include "game/tables/color_configure.h"
#include "game/ui/common/icon_atlas.h"
#include "game/ui/row_list.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace orvane {

class CCharItem;

// Colours of a count that is reached or not.
enum eMeetColorType { eType_Default = 0, eType_MeetSet1 = 1, eType_MeetSet2 = 2 };

enum eButtonColorType {
  eType_MainBtn,
  eType_Button1,
  eType_NormalBtn,
  eType_YellowBtn,
  eType_SettingCheck,
  eType_SubPageBtn1,
  eType_ToggleBtn,
  eType_GrayBtn,
};

struct ItemIcon {
  int32_t nQuality = 0; // 0: the item's own
  int64_t nCount = 0;
  bool bIsShowCount = false;
  bool bShowCountEx = false;                 // as "X5"
  bool bShowBagCount = false;                // as "3/5": how many the hero has of the count that is needed
  eMeetColorType eMeetColor = eType_Default; // for that form
  bool bIsEffectEnable = false;              // the shine of quality also below 4
  bool bShowGray = false, bLocked = false, bSelected = false, bActive = false;
  bool bShowAdd = false; // a "+" when there is no icon
  bool bShowItemName = false, bHaveGodPro = false, bShowItemLv = false, bShowItemReqLv = false;
};

struct NamedIcon {
  int64_t nCount = 0;
  bool bIsShowCount = false, bShowPlusSymbol = false;
  bool bShowMinusNumber = false; // also a count of 0 or less
  bool bIsEffectEnable = false, bShowGray = false;
  std::string strName = {}; // to stand below it, in the colour of quality
};

struct HeroIcon {
  int32_t nQuality = 0; // 0: the hero's own
  int32_t nHeroLevel = 0;
  bool bIsEffectEnable = false, bShowGray = false, bShowAdd = false;
  bool bLocked = false, bSelected = false, bActived = false, bFight = false;
};

struct TreasureIcon {
  int64_t nCount = 0;
  bool bShowGray = false, bIsShowCount = false, bShowItemName = false, bDebrisIcon = false;
};

class UICommon {
public:
  // Names of the parts of a slot.
  static constexpr const char* s_strIcon = "base_icon";
  static constexpr const char* s_strCount = "base_cnt";
  static constexpr const char* s_strGround = "base_qa"; // the frame in the colour of quality
  static constexpr const char* s_strLevel = "base_lv";
  static constexpr const char* s_strReqLevel = "base_reqlv";
  static constexpr const char* s_strName = "base_name";
  static constexpr const char* s_strTextureEffect = "Texture_Effect";
  static constexpr const char* s_strAlert = "Sprite_TiShi"; // the red dot
  static constexpr const char* s_strLock = "base_lock";
  static constexpr const char* s_strNull = "base_null"; // shown while the slot is empty
  static constexpr const char* s_strSelect = "base_select";
  static constexpr const char* s_strActive = "base_active";
  static constexpr const char* s_strFight = "base_fight";
  static constexpr const char* s_strBtnLock = "BtnLock";
  static constexpr const char* s_strAdd = "base_add";
  static constexpr const char* s_strBtnTitle = "Label_Title";

  // Icon slots. An unknown id leaves the slot as it is, with a line in the log.
  static void SetItemBaseIcon(SceneObject* slot, uint16_t ustItemID, const ItemIcon& show = {});
  static void SetItemBaseIcon(SceneObject* slot, const CCharItem* pCharItem, ItemIcon show = {});
  static void SetItemBaseIcon(SceneObject* slot, std::string_view strIconName, int32_t nQuality,
                              eAtlasShowType eShowAtlasType, const NamedIcon& show = {});
  // How many there are of how many are needed, in the wording of the client texts. nRealCount is for those who count
  // something else than the bag.
  static void SetItemBaseIcon2(SceneObject* slot, uint16_t ustItemID, int32_t nQuality, int64_t nNeedCount,
                               int64_t nRealCount, const ItemIcon& show = {});
  static void SetHeroBaseIcon(SceneObject* slot, uint16_t ustHeroID, const HeroIcon& show = {});
  static void SetBaoWuBaseIcon(SceneObject* slot, uint16_t ustID, const TreasureIcon& show = {});
  static void SetUISpriteIcon(SceneObject* sprite, uint16_t ustItemID, bool bSetAtlas);
  static void ClearItemIcon(SceneObject* slot, bool bRetainBack, bool bShowAdd);
  static void ClearHeroIcon(SceneObject* slot, bool bRetainBack, bool bShowAdd) {
    ClearItemIcon(slot, bRetainBack, bShowAdd);
  }
  static void ClearItemIconEffect(SceneObject* slot);
  static void SetItemLock(SceneObject* slot, bool bLock);
  static void SetItemSelect(SceneObject* slot, bool bSelected);
  static void SetItemActive(SceneObject* slot, bool bActived);
  static void SetItemFight(SceneObject* slot, bool bFight);
  static void SetItemReqLv(SceneObject* slot, bool bFix); // its colour
  static void SetIconEnable(SceneObject* slot, bool bEnable, bool bOnlyIcon);

  // Counts. Some ids stand for money, points and the like.
  static bool CheckNeed(uint32_t nId, int64_t nNums); // the hero has that many
  static int64_t GetItemCount(uint32_t unItemID);
  static std::string GetItemCountString(uint32_t unItemID);
  static void SetTextColor(SceneObject* label, eMeetColorType eType, bool bMeet);

  // A client text, filled in with the arguments.
  template <class... Args> static std::string GetString(int32_t emStringType, const Args&... args) {
    if constexpr (sizeof...(args) == 0)
      return ClientText(emStringType);
    else
      return FormatText(ClientText(emStringType), {FormatArg(args)...});
  }
  static std::string QualityColorString(int32_t nQuality); // to put before a name
  // The web address that a text's mark-up links to; empty when there is none, or one of another scheme.
  static std::string AnalyzeURLFromUILabel(std::string_view text);
  static std::string AnalyzeURLFromUILabel(const SceneObject* label);

  // Stars, five sprites in a row; more than five change their picture.
  static void SetGridStar(SceneObject* grid, int32_t nStarNum, bool bShowGray = false);
  static void SetQualityStar(SceneObject* grid, int32_t nStarCount, bool bShowGray = false) {
    SetGridStar(grid, nStarCount, bShowGray);
  }
  static void SetWeaponStar(SceneObject* grid, int32_t nStarCount, bool bShowGray = false); // counted in tens

  // Buttons and toggles. Those of a window's pages: page_tabs.h.
  static void SetButtonColor(SceneObject* button, bool bIsEnable, eButtonColorType eBtnType); // of its caption
  static void SetSubBtnEnable(SceneObject* obj, bool bEnable);
  static void SetButtonPicBg(SceneObject* button, std::string_view strSpriteName, std::string_view strDisSpriteName);
  static void ShowBtnColor(SceneObject* button, float r, float g, float b, float a);
  static void ShowAlert(SceneObject* button, bool bShow); // the red dot beside its picture
  static void ShowBtnLock(SceneObject* button, bool bShow);
  static void ShowAlertEx(SceneObject* obj, bool bShow); // the one directly on the object
  static void PlayAnimation(SceneObject* obj);

  // Lists that scroll.
  static void ResetPosition_ScrollViewInParent(SceneObject* obj); // of the nearest scroll view at or above the object
  static void SetScrollViewInitPos(SceneObject* objParent, bool bResetZ); // the object's parent has the clip panel
  static void SetScrollViewPos(SceneObject* objParent, float x, float y); // the same
  static void ShowListNum(SceneObject* parent, size_t num);

  // The rows of a list that is no RowList: the components that are there, then copies of the original.
  template <class T>
  static std::vector<T*> FillingComponents(SceneObject* source, size_t nFillingCount, SceneObject* parent,
                                           const SceneObject* original, bool bIncludeInactive = true) {
    std::vector<SceneObject*> present;
    if (source)
      for (T* row : source->GetComponentsBelow<T>(bIncludeInactive)) present.push_back(&row->Object());
    return Rows<T>(FillRows(present, nFillingCount, parent, original, RowTypeOf<T>()));
  }
  template <class T>
  static std::vector<T*> FillingComponentsExcludedChild(SceneObject* source, size_t nFillingCount, SceneObject* parent,
                                                        const SceneObject* original) {
    return Rows<T>(FillRows(source ? source->Children() : std::vector<SceneObject*>(), nFillingCount, parent, original,
                            RowTypeOf<T>()));
  }

  // What a skill does on its own at a level, by the numbers of its record.
  static int32_t GetBaseHarm(const float (&nCoefficient)[4], int32_t nHarm, int32_t nSkillLevel);
  static float GetEffectScaleValue(float fEffectBaseScale, float fBaseScreenWidth, float fBaseScreenHeight);
  static Vector3 MouseFollow(float x, float y, float z); // a place that far from the pointer

private:
  static const std::string& ClientText(int32_t id);
  template <class T> static std::vector<T*> Rows(const std::vector<Component*>& found) {
    std::vector<T*> rows;
    for (Component* row : found) rows.push_back(static_cast<T*>(row));
    return rows;
  }
};

} // namespace orvane
