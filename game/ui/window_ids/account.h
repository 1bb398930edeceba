// From the login to the character.
#pragma once
#include "game/ui/window_id.h"

namespace orvane {

constexpr eAllUIs eUI_Create{5};
constexpr eAllUIs eUI_Select{6};
constexpr eAllUIs eUI_LoginRegister{8};
constexpr eAllUIs eUI_BindAccount{9};
constexpr eAllUIs eUI_Story{10};
constexpr eAllUIs eUI_WZ_IdentityCheck{68};
constexpr eAllUIs eUI_UserAgreementBox{83};
constexpr eAllUIs eUI_UserAgreementContent{84};

} // namespace orvane
