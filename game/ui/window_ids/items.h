// The bag and all about single items.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

constexpr eAllUIs eUI_WZ_Common_EquipInfo{22};
constexpr eAllUIs eUI_WZ_Common_EquipUpgrade{23};
constexpr eAllUIs eUI_WZ_GeneralItemTipsBox{25};
constexpr eAllUIs eUI_WZ_GameMain_Pack{31};
constexpr eAllUIs eUI_WZ_JumpTo{55};
constexpr eAllUIs eUI_WZ_ItemDetail{59};
constexpr eAllUIs eUI_WZ_GameMain_StoragePack{69};
constexpr eAllUIs eUI_WZ_BatchDelItem{87};
constexpr eAllUIs eUI_WZ_GeneralBuyGoodsInfo{93};
constexpr eAllUIs eUI_WZ_OtherItemTips{105};

} // namespace orvane
