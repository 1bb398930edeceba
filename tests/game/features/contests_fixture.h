// A client with the sample content, whose battles are fought to their end, at Monday noon.
#pragma once
#include "game/data/cfg_data.h"
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/tables/item_detail.h"
#include "game/ui/window_ids/battle.h"
#include "game/ui/window_ids/boxes.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"

namespace orvane {

struct ContestsTest : PlayTest {
  ContestsTest() {
    LoadContentTables();
    const Folder built(InBuild("loose_content/config"));
    CItemDetail::GetTheItemDetail().Load(*built.Read("ini/item.pak"));
    SystemCommon::Instance().LoadXML(*built.Read("config/SystemCommon.xml"));
    Cfg_Data::Instance().LoadXML(*built.Read("config/common.xml"));
    SetTime("Mon Jan 05 12:00:00 2026");
  }

  void SetTime(const char* time) {
    CServerTime::Instance().SetServerTime(time);
    Frame();
  }

  static bool IsShown(eAllUIs window) { return FindLogic(window)->IsShow(); }
  static SceneObject* Find(eAllUIs window, std::string_view name) {
    return FindLogic(window)->GetRootObj()->FindBelow(name);
  }
  static std::string Text(eAllUIs window, std::string_view label) {
    const SceneObject* object = Find(window, label);
    return object && object->ActiveInHierarchy() ? object->GetComponent<Label>()->Text() : "";
  }
  void Press(eAllUIs window, std::string_view button) {
    Click(window, button);
    Frames(0.5); // the answer comes, and the next press is no double click
    FindLogic(eUI_GeneralGetItemTipsBox)->SetVisible(false);
  }
  void Enter(eAllUIs window) {
    FindLogic(window)->Open(0);
    Frames(0.2);
  }
  // Watches the battle to its end; false when none comes.
  bool Watch(std::string_view confirm) {
    const auto wait = [this](eAllUIs window) {
      for (int frame = 0; frame < 3000 && !IsShown(window); frame++) Frame();
      return IsShown(window);
    };
    if (!wait(eUI_MainBattle) || !wait(eUI_ResultReward)) return false;
    Press(eUI_ResultReward, confirm);
    return true;
  }
};

} // namespace orvane
