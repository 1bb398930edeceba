// The fighters of the battle screen. Each is a creature whose only model hangs in the window, so the same states move
// it that move the creatures of the world.
//
//   CPhotoMonster& wolf = GameMonsterPhotoMgr::GetInstance().CreatePhoto(1002, place, onlyId);
//   wolf.PushNewSkill(1001);
//   wolf.PushCommand(StateID_Attack);   // strikes whom it finds in m_Targets
//
// Their registries own them; everybody else keeps a Ref.
#pragma once
#include "game/battle/photo_anim.h"
#include "game/world/creature/visible_biology.h"
#include "net/records/battle.h"
#include "platform/single_instance.h"

#include <functional>
#include <vector>

namespace orvane {

struct CHeroPair;
struct CMonsterPair;

class CPhotoFighter : public CVisibleBiology {
public:
  CPhotoFighter(uint64_t uid, SceneObject& place, float scale);

  bool Red = false; // he belongs to the player
  int64_t Hp = 0, MaxHp = 0;
  float HpShare() const { return MaxHp > 0 ? static_cast<float>(Hp) / static_cast<float>(MaxHp) : 0; }

  // True as soon as there is nothing left to wait for, also when his model cannot be had.
  bool IsReady() const;
  SceneObject* Place() const { return m_place.Get(); }
  CPhotoAnim* Anim() const { return m_place ? m_place->GetComponent<CPhotoAnim>() : nullptr; }
  void ChangeEulerAngles(float dx); // turns him by the way of a finger, in degrees
  void ClearModelAngles();

  void PushNewSkill(uint32_t skill); // for the next attack; the plain one when the tables lack it
  // What a blow does to him. It is shown when that lands, and by itself when it never does; `landed` follows.
  void AddDamageResult(const SAttTargetResult& result, uint32_t skill, std::function<void()> landed);
  void After(float seconds, std::function<void()> show); // unless he is gone by then
  void OnSeeDamage(float fTime, bool bCheckTime) override;

  bool InitConfigureAndChangeModel() override;
  void Destroy() override;
  void Update(float fTime, float fElsp) override;
  void LeaveScene() override {} // who lies defeated may rise again
  bool IsNative() const override { return true; }
  bool IsInited() const override { return GetEntity() && GetEntity()->IsInited(); }
  bool IsDied() const override { return Hp <= 0; }
  uint32_t GetHp() const override { return Saturated(Hp); }
  uint32_t GetMaxHp() const override { return Saturated(MaxHp); }
  bool SyncStandAction(const Action& stand) override;
  bool SyncIdleAction(const Action& idle) override { return SyncStandAction(idle); }

protected:
  virtual int32_t ChooseModel() = 0; // its resource; below 1 for none
  virtual float BodyScale(float own) const { return own; }
  virtual Vector3 Turn() const = 0; // how he stands, in degrees
  virtual void OnModelLoaded() {}

private:
  static uint32_t Saturated(int64_t value);
  void ShowLater(float now);
  void TakeModel(Entity& entity);
  void PlaceInfo(const SceneObject& model, float height);

  Ref<SceneObject> m_place;
  float m_scale, m_angle = 0;
  struct Wound {
    float due = 0;
    SAttTargetResult result;
    std::function<void()> landed;
  };
  struct Later {
    float due = 0;
    std::function<void()> show;
  };
  std::vector<Wound> LstSeeDam;
  std::vector<Later> m_later;
};

class CPhotoMonster : public CPhotoFighter {
public:
  CPhotoMonster(int32_t nMonsterID, SceneObject& place, uint64_t uid, float scale);
  int32_t MonsterID() const { return m_nMonsterID; }

protected:
  int32_t ChooseModel() override;
  Vector3 Turn() const override;

private:
  int32_t m_nMonsterID;
};

// A hero, or a divine weapon, which the table of heroes lists too.
class CPhotoPlayer : public CPhotoFighter {
public:
  CPhotoPlayer(int32_t nHeroID, SceneObject& place, uint64_t uid, float scale, uint8_t byTianShuLv);

  int32_t HeroID() const { return m_nHeroID; }
  uint16_t HeroCamp = 0;
  bool IsBattleRival = false;
  std::string TianShuName; // of his heavenly book

  void ShowFootShadow(bool b) override; // the mark of the book below him comes and goes in turn

protected:
  int32_t ChooseModel() override;
  float BodyScale(float own) const override;
  Vector3 Turn() const override;
  void OnModelLoaded() override;

private:
  int32_t m_nHeroID;
  uint8_t m_byTianShuLevel;
};

// Owns fighters of one kind, in the order in which they came.
template <class Fighter> class PhotoRegistry {
public:
  void RemovePhoto(const Fighter* photo) {
    for (size_t i = 0; photo && i < m_lstHeroPhoto.size(); i++)
      if (m_lstHeroPhoto[i].get() == photo) return Remove(i);
  }
  Fighter* Get(uint64_t id) const {
    for (const auto& photo : m_lstHeroPhoto)
      if (photo->GetUid() == id) return photo.get();
    return nullptr;
  }
  size_t Count() const { return m_lstHeroPhoto.size(); }

  void Update(float fTime, float fElsp) {
    m_gone.clear();
    for (size_t i = 0; i < m_lstHeroPhoto.size(); i++) m_lstHeroPhoto[i]->Update(fTime, fElsp);
    for (size_t i = m_lstHeroPhoto.size(); i-- > 0;)
      if (m_lstHeroPhoto[i]->Killed()) Remove(i);
  }
  void UpdateAfter(float fTime, float fElsp) {
    for (size_t i = 0; i < m_lstHeroPhoto.size(); i++) m_lstHeroPhoto[i]->MakeSureStateProcessInOneFrame(fTime, fElsp);
  }
  void CleanUp() {
    while (!m_lstHeroPhoto.empty()) Remove(m_lstHeroPhoto.size() - 1);
  }

protected:
  Fighter& Add(std::unique_ptr<Fighter> photo) {
    photo->InitConfigureAndChangeModel();
    return *m_lstHeroPhoto.emplace_back(std::move(photo));
  }

private:
  void Remove(size_t index) {
    std::unique_ptr<Fighter> photo = std::move(m_lstHeroPhoto[index]);
    m_lstHeroPhoto.erase(m_lstHeroPhoto.begin() + static_cast<std::ptrdiff_t>(index));
    photo->Destroy();
    m_gone.push_back(std::move(photo)); // it may be what is running
  }

  std::vector<std::unique_ptr<Fighter>> m_lstHeroPhoto, m_gone;
};

class GameHeroPhotoMgr : public PhotoRegistry<CPhotoPlayer> {
public:
  static constexpr float c_scale = 0.7f;
  static GameHeroPhotoMgr& GetInstance() { return SingleInstance<GameHeroPhotoMgr>(); }
  CPhotoPlayer& CreatePhoto(int32_t nHeroID, SceneObject& place, uint64_t uid, uint8_t byTianShuLevel = 0) {
    return Add(std::make_unique<CPhotoPlayer>(nHeroID, place, uid, c_scale, byTianShuLevel));
  }

  static inline int32_t s_nMainHeroResID = 6; // the one body of all heroes in the alternate edition
  static void RandMainHeroID();
};

class GameMonsterPhotoMgr : public PhotoRegistry<CPhotoMonster> {
public:
  static GameMonsterPhotoMgr& GetInstance() { return SingleInstance<GameMonsterPhotoMgr>(); }
  CPhotoMonster& CreatePhoto(int32_t nMonsterID, SceneObject& place, uint64_t uid) {
    return Add(std::make_unique<CPhotoMonster>(nMonsterID, place, uid, GameHeroPhotoMgr::c_scale));
  }
};

} // namespace orvane
