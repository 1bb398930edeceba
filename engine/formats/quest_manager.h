// Quest scripts: what reads them, by the id of the quest.
#pragma once
#include "engine/core/singleton.h"
#include "engine/formats/id_registry.h"

namespace orvane {

class QuestWrapper {
public:
  virtual ~QuestWrapper() = default;
  virtual void Save() {}
  virtual void Clear() {}
  // A packed quest is kept as it came and parsed when it is first needed.
  virtual void Load(std::string_view bytes, uint32_t questId) { SetQuestRawByte(questId, bytes); }
  virtual void LoadFile(const std::string& path, uint32_t questId);
  virtual void ParseQuest(std::string_view /*text*/, uint32_t /*questId*/) {}
  virtual void SetQuestRawByte(uint32_t /*questId*/, std::string_view /*bytes*/) {}
  void ParseQuestFromBytes(std::string_view bytes, uint32_t questId);
};

using CreateQuest = std::shared_ptr<QuestWrapper> (*)();

class QuestManager : public Singleton {
public:
  static QuestManager& GetInstance();
  QuestManager() : Singleton(true) {}

  void AddCreateQuest(uint32_t id, CreateQuest create, std::string_view name) { m_quests.AddCreate(id, create, name); }
  QuestWrapper* GetOrCreateGetQuest(uint32_t id) { return m_quests.GetOrCreate(id); }
  template <class T> T* GetQuest(uint32_t id) const { return m_quests.Get<T>(id); }
  const std::string* GetQuestNameByType(uint32_t id) const { return m_quests.Name(id); }
  const OrderedMap<uint32_t, std::string>* GetQuestNames() const { return m_quests.AllNames(); }
  void RemoveQuest(uint32_t id) { m_quests.Forget(id); }
  void Destroy() { m_quests.ForgetAll(); }

private:
  IdRegistry<QuestWrapper> m_quests;
};

} // namespace orvane
