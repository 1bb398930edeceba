// Owns the creatures of one kind: there is a registry for monsters, one for players and so on, each derived from this.
//
//   class GameNpcMgr : public CreatureRegistry {
//   public:
//     static GameNpcMgr& GetInstance() { return SingleInstance<GameNpcMgr>(); }
//     GameNpcMgr() : CreatureRegistry(Npcs) {}
//     CNpc* Create(uint64_t uid) { return Make<CNpc>(uid, uid); }
//     CNpc* Get(uint64_t uid) const { return Find<CNpc>(uid); }
//   };
//
// That is all it takes to be updated in each frame, to be found by id beside all other kinds, and to be emptied with
// them. Whoever wants a creature gone marks it, SetKilled(true), and the next pass drops it. From then on every Ref to
// it reads as null; its memory stays until the frame's passes are over, so one that is dropped may still be what is
// running.
#pragma once
#include "game/world/creature/biology.h"

#include <memory>

namespace orvane {

class CreatureRegistry {
public:
  // In the order in which the frame updates them.
  enum Kind {
    Monsters,
    Players,
    Npcs,
    Pets,
    Items,
    SceneItems,
    Collects,
    KindCount
  };

  explicit CreatureRegistry(Kind kind);
  virtual ~CreatureRegistry();
  CreatureRegistry(const CreatureRegistry&) = delete;
  CreatureRegistry& operator=(const CreatureRegistry&) = delete;

  // --- Of all kinds ---
  static CBiology* FindBiology(uint64_t uid); // players first; neither pets nor scene items
  static CBiology* FindBiologyByName(std::string_view wszName);
  static CBiology* FindBiology(Kind kind, uint64_t uid);
  static const CreatureRegistry* Of(Kind kind); // null while there is none
  template <class F> static void ForEach(Kind kind, F visit) {
    if (const CreatureRegistry* registry = Of(kind)) registry->ForEach(visit);
  }
  static void UpdateAll(float fTime, float fElsp);
  static void CleanUpAll(bool bNative);
  static void CleanUp(Kind kind, bool bNative);
  static void SetHide(Kind kind, bool hide); // also who comes later

  // --- Of this kind ---
  CBiology* Find(uint64_t uid) const { return FindBiology(m_kind, uid); }
  template <class T> T* Find(uint64_t uid) const { return dynamic_cast<T*>(Find(uid)); }
  CBiology* FindByName(std::string_view name) const; // the first one, in whatever case
  size_t Count() const { return m_slots.size() - m_free.size(); }

  // All of them, in the order in which they came; one that came after others had gone has the place of the last gone.
  template <class F> void ForEach(F visit) const {
    for (size_t i = 0; i < m_slots.size(); i++)
      if (CBiology* creature = m_slots[i].get()) visit(*creature);
  }

  // The first one of that class for which the test holds, or null.
  template <class T, class F> T* First(F test) const {
    for (const std::unique_ptr<CBiology>& creature : m_slots)
      if (T* found = dynamic_cast<T*>(creature.get()); found && test(*found)) return found;
    return nullptr;
  }

  void Update(float fTime, float fElsp);
  void UpdateAfter(float fTime, float fElsp); // states that were made in this frame begin in it
  virtual void CleanUp(bool bNative);         // bNative: those that are the client's own may stay

protected:
  // The creature under the id, made when there is none; null when one of another class is there.
  template <class T, class... Args> T* Make(uint64_t uid, Args&&... args) {
    if (CBiology* known = Find(uid)) return dynamic_cast<T*>(known);
    auto made = std::make_unique<T>(std::forward<Args>(args)...);
    T* creature = made.get();
    Add(std::move(made));
    return creature;
  }
  void Add(std::unique_ptr<CBiology> creature); // its id must be free

  virtual bool IsUpdated(const CBiology& /*creature*/) const { return true; }
  virtual void OnUpdated() {}                       // behind the updates of all, before the killed ones go
  virtual void OnRemoved(CBiology& /*creature*/) {} // it goes now; it still has all it had
  virtual bool Stays(const CBiology& /*creature*/, bool /*bNative*/) const { return false; } // when all are cleaned up

private:
  void Remove(size_t slot);

  Kind m_kind;
  std::vector<std::unique_ptr<CBiology>> m_slots;
  std::vector<size_t> m_free;             // the one that became free last is taken first
  std::vector<Ref<CBiology>> m_beUpdates; // in the present pass
};

} // namespace orvane
