// The local hero: what the server knows of the one character that the player has brought into the world, in parts:
//   if (CMainRolePlayer* hero = CMainRolePlayer::Get()) hero->m_values.Features().sSmithPro = msg.stInfo;
// Every entry into the world makes a new one, so nobody keeps him over a frame. Also of the hero are:
//   HeroBody::Get()              his figure on the map, which walks and fights there
//   HeroView::Get()              himself, for the folders below that may not know this class
//   GameHeroMgr's GetMainHero()  his place in the roster of those who fight the battles for the player
#pragma once
#include "game/data/hero_save.h"
#include "game/slots/hero_purse.h"
#include "game/slots/hero_view.h"
#include "game/world/character_values.h"
#include "game/world/feature_records.h"
#include "game/world/player_suits.h"
#include "game/world/quest_states.h"
#include "game/world/repute_list.h"
#include "game/world/welfare_records.h"

#include <memory>
#include <span>

namespace orvane {

struct MsgAckEnterWorld2;

enum eBattleStage { eBattleStage_Req, eBattleStage_Ing, eBattleStage_Max };

class CMainRolePlayer : public HeroView {
public:
  static CMainRolePlayer* Get(); // null while there is none
  static CMainRolePlayer& EnterWorld(const MsgAckEnterWorld2& msg);
  static void LeaveWorld();

  explicit CMainRolePlayer(const MsgAckEnterWorld2& msg);
  ~CMainRolePlayer() override;
  CMainRolePlayer(const CMainRolePlayer&) = delete;
  CMainRolePlayer& operator=(const CMainRolePlayer&) = delete;

  CharacterValues m_values;
  QuestStates m_quests;
  FeatureRecords m_features{m_values};
  WelfareRecords m_welfare{m_values, m_quests};
  ReputeListMgr m_titles{m_values};
  std::unique_ptr<HeroSave> m_save = std::make_unique<HeroSave>(); // a hero who comes back may get his old one

  int64_t ID() const { return m_id; }        // of the creature, in messages
  int64_t GetDBid() const { return m_dbId; } // of the character, in the server's books
  void ApplyAttrs(std::span<const SCharAttrChange> changes);

  // What the server says of a quest, or of a character variable. True when it was 0 before.
  bool ChangeQuestState(int32_t nQuestId, int32_t chState);

  // What he has of an item, or of what the first seven ids stand for: money, silver, and the like.
  int64_t GetMaterial(int32_t nItemID) const;
  HeroPurse Purse() const;

  // Between asking for a battle and its end no other one is asked for.
  int32_t GetBattleStage() const { return m_battleStage; }
  void SetBattleStage(int32_t stage);
  bool CanReqBattle() const;

  void UpdateSuits(); // what he wears has changed
  const CPlayerSuits& GetSuits() const { return m_cEquipSuits; }

  void SetMapID(int32_t nMapID); // also of the world: MapState
  void SetChrono(int32_t nChrono);

  std::optional<Quest> FindQuestInfoById(int32_t id) const override;
  int32_t GetCharVar(int32_t id) const override { return m_quests.GetCharVar(id); }
  int32_t GetLevel() const override { return m_values.Live().ustLevel; }
  int32_t GetProfession() const override;
  int32_t GetMapID() const override { return m_nMapID; }
  int32_t GetChrono() const override;
  int64_t GetItemCount(uint32_t item) const override;
  const std::vector<uint16_t>* GetBagItems() const override;

private:
  int64_t m_id = 0, m_dbId = 0;
  CPlayerSuits m_cEquipSuits;
  int32_t m_nMapID = 0;
  int32_t m_battleStage = eBattleStage_Max;
  float m_fLastReqBattleTime = 0;
  float m_fChronoStart = 0; // when the first double-hour of his day began
};

} // namespace orvane
