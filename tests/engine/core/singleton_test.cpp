// The order in which a frame visits its managers.
#include "engine/core/singleton_manager.h"

#include <gtest/gtest.h>

#include <vector>

using namespace orvane;

namespace {

using Calls = std::vector<std::string>;

// Writes each phase call into a list shared by several managers, so that one comparison shows the
// order across all of them. The list is held by reference and must outlive the recorder.
class Recorder : public Singleton {
public:
  Recorder(std::string name, bool bAutoUpdate, Calls& calls)
      : Singleton(bAutoUpdate), m_name(std::move(name)), m_calls(calls) {}
  void SingletonBeforeUpdate(const FrameTime&) override { m_calls.push_back(m_name + " before"); }
  void SingletonUpdate(const FrameTime& time) override {
    m_calls.push_back(m_name + " update");
    EXPECT_EQ(time.fTime, 20.0f);
    EXPECT_EQ(time.fDTime, 0.5f);
  }
  void SingletonAfterUpdate(const FrameTime&) override { m_calls.push_back(m_name + " after"); }

private:
  std::string m_name;
  Calls& m_calls;
};

// Runs the three phases in the order of a frame. The times 20 and 0.5 are the ones that
// Recorder::SingletonUpdate expects.
void RunFrame(SingletonManager& manager) {
  const FrameTime time{20.0f, 0.5f};
  manager.SingletonsBeforeUpdate(time);
  manager.SingletonsUpdate(time);
  manager.SingletonAfterUpdate(time);
}

} // namespace

TEST(SingletonManager, PhasesRunInOrderOfRegistration) {
  Calls calls;
  // The false keeps this manager out of all three phases, although it can still be found by its
  // key.
  Recorder z("z", true, calls), a("a", true, calls), second("second", true, calls), polled("polled", false, calls);
  SingletonManager manager;
  manager.AddSingleton("Z", &z);
  manager.AddSingleton("MouseMgr", &polled);
  manager.AddSingleton("A", &a);
  // The key Z is taken, so this registration has no effect: no call of second is recorded and z
  // stays behind the key.
  manager.AddSingleton("Z", &second);
  // The hooks are set with entities first, yet resources are expected first. The order is the
  // manager's own, and both hooks follow the update of the registered managers.
  manager.m_entityManagers.SingletonUpdate = [&](const FrameTime&) { calls.push_back("entities update"); };
  manager.m_resourceManagers.SingletonUpdate = [&](const FrameTime&) { calls.push_back("resources update"); };

  RunFrame(manager);
  EXPECT_EQ(calls, Calls({"z before", "a before", "z update", "a update", "resources update", "entities update",
                          "z after", "a after"}));
  EXPECT_EQ(manager.GetSingleton("Z"), &z);
  EXPECT_EQ(manager.GetSingleton("MouseMgr"), &polled);
  EXPECT_EQ(manager.GetSingleton("z"), nullptr);
}

TEST(SingletonManager, APhaseMayRemoveManagers) {
  // Removes itself, the manager after it and a key that nobody registered, all while the manager
  // is walking through its list.
  struct Remover : Singleton {
    explicit Remover(SingletonManager& manager) : Singleton(true), m_manager(manager) {}
    void SingletonBeforeUpdate(const FrameTime&) override {
      for (const char* key : {"Remover", "Other", "Unknown"}) m_manager.RemoveSingleton(key);
    }
    SingletonManager& m_manager;
  };
  Calls calls;
  SingletonManager manager;
  Remover remover(manager);
  Recorder other("other", true, calls), last("last", true, calls);
  manager.AddSingleton("Remover", &remover);
  manager.AddSingleton("Other", &other);
  manager.AddSingleton("Last", &last);

  RunFrame(manager);
  // Other is gone before its turn in the same phase, so it records nothing. Last must not be
  // skipped when the entries before it disappear.
  EXPECT_EQ(calls, Calls({"last before", "last update", "last after"}));
  EXPECT_EQ(manager.GetSingleton("Other"), nullptr);
}
