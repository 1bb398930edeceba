// The account's character, between the login and the world. There is one character an account: as soon as the server
// has named it, the client asks to enter the world, so the player mostly sees this window pass.
#pragma once
#include "game/ui/common/model_view.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/account.h"
#include "net/records/character.h"
#include "platform/ui/widgets.h"

#include <list>

namespace orvane {

struct SPlayerInfo_SL {
  SCharBaseInfo baseinfo;
  SCharVisual visual;
  uint32_t SlotCharacterID = 0;
  bool SlotIsUsed = false; // it is a character of the account
  bool bIsDel = false;     // and the server has marked it as deleted
  int16_t stWhichSlot = 0;

  bool CanEnter() const { return SlotIsUsed && SlotCharacterID != 0; }
  std::string Name() const { return baseinfo.aptotic.szCharacterName; }
};

// The character's place in the window.
struct PlayerInfoCtrl : Row {
  WIDGETS(Button, Btn_Profession, btn_Create);
  WIDGETS(Label, Label_LevelPro, Label_PlayerName);
  WIDGETS(Sprite, Sprite_BtnBg);
  void UpdatePlayerInfo(const SPlayerInfo_SL* player, bool selected);
};

struct SelectUI : WidgetSet {
  WIDGETS(Button, ReturnSelect, btn_EnterOK, btn_BindUser);
  WIDGETS(SceneObject, Player_0);
  WIDGETS(ModelView, Figure_Player);
};

class SelectLogic : public Window<SelectLogic, eUI_Select, SelectUI> {
public:
  void SetVisible(bool bShow) override;
  void UpdateUI(const FrameTime& time) override;

  void AddPlayer(const SPlayerInfo_SL& player); // a character that is known already is brought up to date
  void ClearSelectLogicInfo();
  bool IsHavePlayer() const { return m_bIsHavePlayer; }
  const SPlayerInfo_SL* GetPlayerInfo(int32_t index) const;
  int32_t GetNullIndex() const; // the server's place for a new character; -1 when it is taken

  int32_t CurSelIndex() const { return m_nCurSelIndex; }
  void SetCurSelIndex(int32_t index); // remembered for the next run

  void OnCreateBtnClick();
  bool OnTryEnterWorld(); // with the selected character; false when it cannot
  // Enters, and covers the window until the server has answered or taken too long.
  void EnterWorldAtOnce();

  void SetBindAccountVisable(bool visible) { m_ui.btn_BindUser.SetActive(visible); }

private:
  void InitData() override;
  void RefeashUIRoleInfo();
  void SetCurSelUI(int32_t index);
  void EnableEnter(bool enabled);

  std::list<SPlayerInfo_SL> m_listPlayer; // as they came; the first one is shown
  Ref<PlayerInfoCtrl> m_row;
  bool m_bIsHavePlayer = false;
  float m_waited = 0; // seconds for the first one
  int32_t m_nCurSelIndex = -1;
};

int32_t BodyOfPlayer(int32_t profession); // the model, as he stands in the world

} // namespace orvane
