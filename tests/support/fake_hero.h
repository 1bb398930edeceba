// A hero in the world, as long as it lives, with what a test gives him.
#pragma once
#include "game/slots/hero_view.h"

#include <algorithm>
#include <map>

namespace orvane {

struct FakeHero : HeroView {
  FakeHero() { Set(this); }
  ~FakeHero() override { Set(nullptr); }

  std::map<int32_t, Quest> quests;
  std::map<int32_t, int32_t> variables;
  int32_t level = 1, profession = 1, map = 1, doubleHour = 0;
  std::vector<uint16_t> bag; // an item in two slots is there twice

  std::optional<Quest> FindQuestInfoById(int32_t id) const override {
    const auto quest = quests.find(id);
    return quest == quests.end() ? std::nullopt : std::optional(quest->second);
  }
  int32_t GetCharVar(int32_t id) const override { return variables.contains(id) ? variables.at(id) : 0; }
  int32_t GetLevel() const override { return level; }
  int32_t GetProfession() const override { return profession; }
  int32_t GetMapID() const override { return map; }
  int32_t GetChrono() const override { return doubleHour; }
  int64_t GetItemCount(uint32_t item) const override { return std::ranges::count(bag, item); }
  const std::vector<uint16_t>* GetBagItems() const override { return &bag; }
};

} // namespace orvane
