#include "game/data/quests/quest_script.h"

#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "engine/core/text.h"
#include "game/data/quests/script_words.h"
#include "game/tables/item_detail.h"

#include <algorithm>
#include <span>

namespace orvane {

using Quest = CQuestMgr::Quest;
using QuestState = CQuestMgr::QuestState;
using Reward = CQuestMgr::Reward;

namespace {

// One line, with what its keys have to know of the quest.
struct Line {
  const CScriptWords2& words;
  Quest& quest;
  bool isBroken = false; // a word stands where a number should: nothing of the quest can be trusted

  QuestState& State() const { return quest.stState.back(); }
  const std::string& Word(size_t i) const { return words.GetWord(i); }
  bool Has(size_t i) const { return i < words.GetWordCount(); }

  int32_t Number(size_t i) {
    const auto number = ParseNumber<int32_t>(Word(i));
    isBroken |= !number;
    return number.value_or(0);
  }
  int16_t Low(size_t i) { return static_cast<int16_t>(Number(i)); } // of a larger number, its low half
  uint8_t Byte(size_t i) {
    const int32_t number = Number(i);
    isBroken |= number < 0 || number > 255;
    return static_cast<uint8_t>(number);
  }
  int32_t Count(size_t i) { return std::max(Number(i), 1); }

  void Log(std::initializer_list<std::string_view> pieces) const {
    std::string text = "Error:" + std::to_string(quest.stId);
    for (const std::string_view piece : pieces) text += piece;
    DebugCustom::Log(text);
  }
  template <class T> void Add(std::vector<T>& list, T entry, std::initializer_list<std::string_view> full) {
    if (list.size() < CQuestMgr::QUEST_MAX)
      list.push_back(std::move(entry));
    else
      Log(full);
  }
};

} // namespace

// --- Words for kinds ---

static constexpr std::string_view kRewardTypes[] = {"Money", "Exp",         "SkillExp", "Item",
                                                    "Var",   "NoBindMoney", "Honor",    "QianNeng"};
static constexpr std::string_view kLinkTypes[] = {"OpenUI", "NPC", "MonsterPos"};

static std::optional<uint8_t> FindKind(Line& line, std::span<const std::string_view> names, std::string_view end = "") {
  const auto found = std::ranges::find_if(names, [&](std::string_view name) { return line.words.Compare(1, name); });
  if (found != names.end()) return static_cast<uint8_t>(found - names.begin());
  line.Log({"can`t find type", end, line.Word(1)});
  return std::nullopt;
}

static uint16_t ItemNamed(const std::string& name) {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByName(name);
  return item ? item->ustItemID : CItemDetail::c_none;
}

// --- Rewards and needs ---

static void ReadReward(Line& line, std::vector<Reward>& list) {
  const auto type = FindKind(line, kRewardTypes, " ");
  if (!type) return;
  Reward reward{.byType = *type, .wszItem = {}};
  if (reward.byType == CQuestMgr::eReward_Var) {
    line.Log({"can`t find type ", line.Word(1)});
  } else if (reward.byType != CQuestMgr::eReward_Item) {
    reward.nValue = line.Number(2);
  } else {
    reward.wszItem = line.Word(2);
    reward.ustItemID = ItemNamed(reward.wszItem);
    reward.nValue = line.Count(3);
    if (line.Has(4)) reward.usProfession = line.Low(4);
    if (line.Has(5)) reward.stQuality = line.Low(5);
    if (line.Has(6)) reward.stIntensifyLevel = line.Low(6);
    if (line.Has(7)) reward.bBind = line.Number(7) > 0;
  }
  if (list.size() < Quest::c_mostRewards) list.push_back(std::move(reward));
}

// A number in place of the kind is a character variable.
static std::optional<Reward> ReadNeed(Line& line) {
  Reward need;
  if (CScriptWords2::IsNumber(line.Word(1))) {
    need.byType = CQuestMgr::eReward_Var;
    need.wVar = line.Number(1);
  } else if (const auto type = FindKind(line, kRewardTypes)) {
    need.byType = *type;
  } else {
    return std::nullopt;
  }
  need.nValue = line.Count(3);
  return need;
}

static void ReadNextStateNeed(Line& line) {
  std::optional<Reward> need = ReadNeed(line);
  if (!need) return;
  if (CScriptWords2::IsNumber(line.Word(2))) {
    need->ustItemID = static_cast<uint16_t>(line.Number(2));
    if (const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(need->ustItemID))
      need->wszItem = item->strItemName;
  } else {
    need->wszItem = line.Word(2);
    need->ustItemID = ItemNamed(need->wszItem);
  }
  line.Add(line.State().stNextState, std::move(*need),
           {"add quest state:", line.Word(2), "the max quest state count:", "4"});
}

static void ReadNextStateNeedEx(Line& line) {
  std::optional<Reward> need = ReadNeed(line);
  if (!need) return;
  need->wszItem = line.Word(2);
  need->ustItemID = ItemNamed(need->wszItem);
  line.Add(line.State().sNextStateEX, {std::move(*need), line.Word(4)},
           {"add quest needex:", line.Word(2), "the max quest need count:", "4"});
}

static void ReadLevelUpNeedInfo(Line& line) {
  const bool isNumber = CScriptWords2::IsNumber(line.Word(1));
  const auto type = isNumber ? line.Byte(1) : FindKind(line, kLinkTypes);
  if (!type) return;
  line.Add(line.State().sLevelUpNeedTips, {*type, line.Count(3), line.Word(2)}, {"the max quest need count:", "4"});
}

// --- Steps ---

// One too many takes what the following lines say of it, and is dropped in the end.
static void ReadState(Line& line) {
  const int16_t id = line.Low(1);
  if (line.quest.stState.size() >= Quest::c_mostStates)
    line.Log({"add quest state:", line.words.Joined(2), "the max quest state count:", "20"});
  QuestState& state = line.quest.stState.emplace_back();
  state.stId = id;
  state.wszState = line.words.Joined(2);
}

static void ShowNpcs(Line& line, bool show) {
  for (const std::string_view piece : Split(line.Word(1), '|')) {
    const auto npc = ParseNumber<int32_t>(piece);
    line.isBroken |= !npc;
    if (npc.value_or(0) > 0) line.State().dicNpcShow[*npc] = show;
  }
}

static void ReadPrerequisites(Line& line) {
  for (size_t i = 0; i < std::size(line.quest.sQuest) && line.Has(i + 1); i++) line.quest.sQuest[i] = line.Low(i + 1);
}

// A switch that has to be a number.
static void ReadCanCancel(Line& line) {
  if (!CScriptWords2::IsNumber(line.Word(1))) return line.Log({"can`t find type", line.Word(1)});
  line.quest.bCanCancel = line.Number(1) > 0;
}

static void ReadCounterTask(Line& line) {
  if (!CScriptWords2::IsNumber(line.Word(1))) return line.Log({"can`t find type", line.Word(1)});
  line.quest.shCounterTask = line.Low(1);
}

// --- Keys ---

static constexpr struct {
  std::string_view name;
  size_t words; // at least, the key among them
  void (*read)(Line& line);
} kKeys[] = {
    {"[Name]", 2, [](Line& line) { line.quest.wszName = line.Word(1); }},
    {"[Intro]", 2, [](Line& line) { line.quest.wszIntro += line.words.Joined(1); }},
    {"[Talk]", 2, [](Line& line) { line.quest.wszTalkInfo += line.words.Joined(1); }},
    {"[Level]", 2, [](Line& line) { line.quest.byLevel = line.Byte(1); }},
    {"[Repeat]", 2, [](Line& line) { line.quest.bRepeate = line.Number(1) != 0; }},
    {"[RepeatCount]", 2, [](Line& line) { line.quest.stRepeateCount = line.Low(1); }},
    {"[PlayerLevel]", 2, [](Line& line) { line.quest.byPlayerLevel = line.Byte(1); }},
    {"[PlayerLevelMin]", 2, [](Line& line) { line.quest.byPlayerLevelMin = line.Byte(1); }},
    {"[PlayerLevelMax]", 2, [](Line& line) { line.quest.byPlayerLevelMax = line.Byte(1); }},
    {"[Reputation]", 2, [](Line& line) { line.quest.wReputation = line.Number(1); }},
    {"[Profession]", 2, [](Line& line) { line.quest.byProfession = line.Byte(1); }},
    {"[Quest]", 2, ReadPrerequisites},
    {"[CharVar]", 2,
     [](Line& line) {
       line.quest.sCharVar = line.Low(1);
       line.quest.sCharVarValue = line.Low(2);
     }},
    {"[Reward]", 2, [](Line& line) { ReadReward(line, line.quest.stReward); }},
    {"[Show]", 2, [](Line& line) { ReadReward(line, line.quest.stShow); }},
    {"[Functional]", 2, [](Line& line) { line.quest.bIsFunctional = line.Number(1) != 0; }},
    {"[CanChooseReward]", 2, [](Line&) {}}, // known, and of no use to the client
    {"[CancenPunish]", 2, [](Line&) {}},
    {"[CanCancel]", 2, ReadCanCancel},
    {"[CounterTask]", 2, ReadCounterTask},
    {"[State]", 2, ReadState},
    {"[DeliverNpc]", 2, [](Line& line) { line.State().wszDeliverNpc = line.Word(1); }},
    {"[OpenUI]", 2,
     [](Line& line) {
       line.State().wszOpenUI = line.Word(1);
       line.State().wszOpenUIInfo = line.Word(2);
     }},
    {"[StateInfo]", 2, [](Line& line) { line.State().wszStateInfo = line.Word(1); }},
    {"[StateDoneInfo]", 2, [](Line& line) { line.State().wszStateDoneInfo = line.Word(1); }},
    {"[NextStateNeed]", 4, ReadNextStateNeed},
    {"[NextStateNeedEx]", 5, ReadNextStateNeedEx},
    {"[LevelUpNeedInfo]", 4, ReadLevelUpNeedInfo},
    {"[ShowNpc]", 2, [](Line& line) { ShowNpcs(line, true); }},
    {"[HideNpc]", 2, [](Line& line) { ShowNpcs(line, false); }},
    {"[Time]", 3,
     [](Line& line) {
       line.State().m_nTime = line.Number(1);
       line.State().wszEndTimeInfo = line.Word(2);
     }},
};

std::optional<Quest> CreateQuestFromScript(std::string_view script, int32_t nQuestId) {
  Quest quest;
  quest.stId = static_cast<int16_t>(nQuestId);
  const std::string text = ReplaceAll(script, "\r", "\n");
  for (const std::string_view row : Split(text, '\n')) {
    const CScriptWords2 words(row);
    if (words.GetWordCount() < 2) continue;
    Line line{words, quest};
    const auto key = std::ranges::find_if(kKeys, [&](const auto& known) { return words.Compare(0, known.name); });
    if (key == std::end(kKeys))
      line.Log({"row:", words.GetWord(0)});
    else if (words.GetWordCount() < key->words)
      line.Log({words.GetWord(0)});
    else
      key->read(line);
    if (line.isBroken) return std::nullopt;
  }
  if (quest.stState.size() > Quest::c_mostStates) quest.stState.resize(Quest::c_mostStates);
  return quest;
}

} // namespace orvane
