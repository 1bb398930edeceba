// The server's settings for features: a number says whose, and the text is for that feature to read.
#include "game/account/account_slots.h"
#include "game/account/login_net.h"
#include "game/core/logic_common.h"
#include "game/core/server_controls.h"
#include "game/core/tesk_module_cfg_mgr.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/account.h"
#include "game/ui/common/bull.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_update.h"

namespace orvane {

static void ReadRecharge(const std::string& text) {
  bool closed = false;
  if (ReadSwitches(text, {&closed})) LogicCommon::Instance().IsOpenRc = !closed;
}

void LoginNet::OnMsgAckControl_ModelEx(int32_t index, const std::string& text) {
  UIUpdate::Instance().NeedUpdateUI(); // in the next frame open windows offer only what is left
  ServerControls& controls = ServerControls::Instance();
  const auto switches = [&](std::initializer_list<bool*> fields) { ReadSwitches(text, fields); };
  switch (index) {
  case 1024:
  case 1025:
  case 1101:
  case 1103:
  case 1104:
  case 1211: return; // of older clients
  case 1100:
    if (auto* bull = WZ_BullLogic::GetInstance()) bull->ShowBull(UICommon::GetString(eEnumType_Notice), text, false);
    return;
  case 1102: GameLogicManager::GetInstance().GroupNubmer = text; return;
  case 1201: return AccountSlots::Get().parseVersionByServerContorl(text);
  case 1204: return AccountSlots::Get().parseAdsStrategyConfig(text);
  case 1311: return AccountSlots::Get().parseVipConfig(text);
  case 1312: return GameLogicManager::GetInstance().ParseMingGeConfig(text);
  case 1315: return ReadRecharge(text);
  case 1316: return switches({&controls.Control_BiWuDaHuiForceClose});
  case 1317: return switches({&controls.Control_TianShuForceClose});
  case 1318: return switches({&controls.Control_QQTipsForceClose});
  case 1322: return switches({&controls.bCloseAutoHangup});
  case 1323: return switches({&controls.IsOpenEntranceReward, &controls.IsOpenShortcutReward});
  case 1324: return switches({&controls.m_bControl_TreasureClose, &controls.m_bControl_MiJingClose});
  case 1325: return switches({&controls._bControl_ChallengeBossClose});
  case 1326: return switches({&controls._bControl_WeaponClose, &controls._bControl_ContendMinesClose});
  default: TeskModuleCfgMgr::GetInstance().Analyze(text);
  }
}

} // namespace orvane
