// Who plays in cut-scenes: people of the stories, and the hero's double.
#pragma once
#include "game/world/monster/npc_property.h"
#include "game/world/player/player.h"

namespace orvane {

struct CstoryPair;

class CSceneItem : public CVisibleBiology {
public:
  explicit CSceneItem(uint64_t uid) : CVisibleBiology(uid) { m_classId = tEntity_Class_SceneItem; }

  S_NpcProperty m_PropertyPublic;
  int32_t m_nStoryID = 0; // its row

  // Plays a motion so many times, each behind the end of the one before. While it does, the effect that its model asks
  // for is shown on it, if it is this one.
  void Play(const Action& motion, int32_t count, int32_t effect);

  // --- CBiology ---
  bool InitConfigureAndChangeModel() override;
  void Update(float fTime, float fElsp) override;
  bool IsNative() const override { return true; }
  bool IsDied() const override { return m_PropertyPublic.nHPCur < 1; }
  int32_t GetLevel() const override { return m_PropertyPublic.nLevel; }
  uint32_t GetHp() const override { return m_PropertyPublic.Hp(); }
  uint32_t GetMaxHp() const override { return m_PropertyPublic.MaxHp(); }
  float CalcTimePerTile() const override { return m_PropertyPublic.TimePerTile(); }
  void SetName() override;

private:
  void CheckEffect();

  const CstoryPair* m_pStoryPair = nullptr;
  Action m_pRepeat_Anim;
  int32_t m_nRepeat_Count = 0, m_nRepeat_EffectID = -1;
};

class CScenePlayer : public CPlayer {
public:
  explicit CScenePlayer(uint64_t uid) : CPlayer(tEntity_Class_SceneItem, uid) {}
  bool IsNative() const override { return true; }
};

} // namespace orvane
