// The tutorial takes a new player by the hand: each of its steps points at one widget that he has to tap, or has
// somebody speak to him. How far he is with a guide is the state of the guide's quest, which the server keeps.
#pragma once
#include "game/ui/window_id.h"
#include "platform/single_instance.h"

#include <cstdint>
#include <vector>

namespace orvane {

class SceneObject;
struct CGuidePair;
struct CGuideStepCfgPair;

class GuideData {
public:
  static GuideData& GetInstance() { return SingleInstance<GuideData>(); }

  void CheckGuide();            // shows the step that is due, if any: see UIUpdate::NowUpdateGuide
  void CheckAllGuideFinished(); // whoever has done the quests that a guide begins with does not need it
  void GuideClick();            // he taps where the guide points
  void Test_StartGuide(int32_t nGuideId, int32_t nStepId);
  static bool IsAllGuideFinished();

  // A step can let him go his way for a while. The next one comes when he sees the map of the world again.
  void OnWorldMap();
  void ClearShowTime(); // he is where the guide arrow points

  // A step can leave what follows to the window of its widget, which then asks here before it closes. True: the guide
  // goes on in it, and it stays.
  bool ContinueGuide(eAllUIs window);
  eAllUIs CurUIType() const { return m_window; } // the window that has such a step
  bool IsGuiding(eAllUIs window) const;          // so that nothing else there may lead him away

  // What one condition of the guides asks for. The battles keep it.
  struct LastFight {
    std::vector<int32_t> monsters; // rows of their table
    bool won = false;
  } m_lastFight;

private:
  const CGuidePair* CurGuidePair() const;
  int32_t DueIndex(const CGuidePair& guide) const;
  bool IsDue(const CGuidePair& guide) const;
  void RepeatLostStep();
  const CGuidePair* FindDue() const;
  void StartShowGuide(const CGuidePair& guide);
  bool ShowGuideStep(); // false when it cannot be shown now
  bool ShowGuideStep_NpcChat(const CGuidePair& guide, const CGuideStepCfgPair& step);
  void FinishGuideStep(const CGuidePair& guide,
                       int32_t index); // from now on he is there; behind the last step he is done

  int32_t m_guide = 0; // the one that was shown last
  int32_t m_step = 0;  // its place there, which the server need not know yet
  eAllUIs m_window = eUI_None;
  bool m_isShowTime = false; // the next step waits
};

} // namespace orvane
