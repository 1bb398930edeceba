// A talk with somebody of the world. The server leads it: it sends pages of text and choices, and hears which row the
// player took. Only the list of somebody's quests is made here.
#pragma once
#include "game/core/awaited.h"
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace orvane {

class CBiology;
class CNpc;

// A row that the player can choose.
struct TaskTextData {
  int32_t m_nID = -1; // a quest
  std::string m_strText;
};

struct NpcChatPage {
  std::string text;
  std::vector<TaskTextData> rows;
  bool showsHead = true; // with the speaker's portrait, name and level
  bool showsNext = false;
  bool isQuestList = false; // automatic play leaves it to the player
  uint32_t seconds = 0;     // until the server goes on by itself; 0: it waits
};

bool IsHeroBeside(const CBiology& speaker); // near enough to talk

class WZ_NpcChatDialogData {
public:
  static WZ_NpcChatDialogData& GetInstance() { return SingleInstance<WZ_NpcChatDialogData>(); }

  // --- Whom he talks to: a row of the NPC table, and what the server calls that one ---
  void SetNpc(int32_t nId, int64_t lOnlyId);
  void SetTalkNpc(int32_t nId, int64_t lOnlyId); // not met in the world
  int32_t NpcID() const { return m_nNpcId; }
  const std::string& GetNpcName();
  void TryTalkWithNpc(const CNpc& npc);
  void CheckTryTalkWithNpc(); // a quest has gone on: whom he stands with may have more to say

  // --- What the server says ---
  void BeginPage(int64_t speaker);
  void EndWaiting() { m_isAsked = false; } // it answers with something else than a page
  void SetDialogName(const std::string& name) { m_strNpcName = name; }
  void ShowDialog(NpcChatPage page, std::function<void(int32_t row)> choose);
  void ShowQuestInfo(int32_t npcId, const std::string& greeting);
  void CloseDialog() const;

  // --- What the player answers ---
  void SetCurSelItemIndex(int32_t row);
  void ReqScript(int32_t row = -1) const; // -1 begins the talk
  void CancelScript();
  void Leave();   // without an answer, if he talks at all
  bool HasLeft(); // he went away since he was asked last
  void GuideMonitorStep(int32_t step) const;

private:
  void Begin(int32_t nId, int64_t lOnlyId);
  void Ask();
  void AskAbout(int32_t quest);
  void WaitForPage();
  void ChooseQuest(int32_t quest);

  int32_t m_nNpcId = -1;
  int64_t m_lOnlyId = 0;
  bool m_isBeside = false; // some talks begin from afar
  std::string m_strNpcName;
  Awaited m_isAsked; // for a page, which is on its way
  double m_askedAt = 0;
  std::function<void(int32_t row)> m_choose;
};

} // namespace orvane
