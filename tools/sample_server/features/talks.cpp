// What the people of the maps say, and the quests that they give and take back.
#include "game/tables/npc_tables.h"
#include "game/tables/task_tables.h"
#include "game/ui/game_ui_manager.h"
#include "net/messages/item_requests.h"
#include "net/messages/world.h"
#include "net/messages/world_replies.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/guides.h"
#include "tools/sample_server/quest_monsters.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"
#include "tools/sample_server/tower_climb.h"
#include "tools/sample_server/villagers.h"

#include <algorithm>
#include <string>

namespace orvane {

// A window that an answer opens, or somebody's shop.
struct Opening {
  Tesk_OpenClientUI window = emWZOpenUI_None;
  int32_t argument = 0;
  void (*shop)(SamplePlayer& player) = nullptr;
};

static constexpr int32_t kPedlar = 52;
static void SellAsPedlar(SamplePlayer& player) { OpenVillagersShop(player, kPedlar); }

// A page: what is said, and the answers. In the protocol blanks part them.
static constexpr struct SmallTalk {
  int32_t npc;
  const char* page;
  const char* more = "";                                 // after the first answer
  MsgAckScript::EType kind = MsgAckScript::eAskQuestion; // of that page
  Opening openings[4] = {};                              // by the answer, in place of that
} kSmallTalk[] = {
    {kAltar, "炉火将熄未熄，香灰犹温。 上香祈福 离开", "青烟直上，心中安定。 继续前行"},
    {2, "马歇一歇，我也歇一歇。客官要过江？ 路上太平吗？ 告辞", "白天太平，夜里别走山脚那条道。 记下了"},
    {5, "里边请！热酒刚烫好，消息也是刚到的。 有什么消息？ 告辞", "东边林子里红叶正好，就是山贼也多了起来。 多谢掌柜"},
    {10, "等这一锤落下再说话，铁可不等人。 打的是什么？ 告辞", "一把锄头。刀剑哪有锄头卖得快！ 说得是"},
    {11, "站岗时不闲聊。城门辰时开，日落关。 今日可有异样？ 告辞", "炉烟往北飘，要变天了。别的没有。 辛苦了"},
    {12, "别踩，这一级刚扫干净。 雪还在下，何必扫？ 告辞", "雪下它的，我扫我的。 受教"},
    {13, "轻些，这株白芷再过两日才开花。 它治什么？ 告辞", "治头风，也治心急。你闻一闻便知。 果然清香"},
    {14, "搭把手？这一网沉得很！ 网到了什么？ 告辞", "半网是鱼，半网是水草。海从不白给人东西。 哈哈"},
    {15, "方才讲到：剑在手，理在心。你来说说，哪个先？ 理在先 剑在先", "先吃饭。空着肚子，什么理也听不进去。 山长高见"},
    {16, "别出声，我正背到要紧处。 背的是什么？ 告辞", "剑谱第三页。书上写着出剑要快，翻页要慢。 有意思"},
    {71, "这井水甜，泡茶最好。客官要喝一口吗？ 多谢姑娘 告辞", "柳掌柜的茶全靠它，可别告诉他我说了。 一定不说"},
    {72, "一二三四……哎呀，你一说话我就数乱了！ 数到几了？ 告辞", "九十八！昨天只有四十。 真厉害"},
    {73, "别挡着，这一树红叶我画了三年。 怎么还没画完？ 告辞", "叶子年年都不一样。等它一样了，我便画完了。 慢慢画"},
    {74, "缆绳浸了雨，比平日重一倍。 江上风大吗？ 告辞", "桥是船搭的，风大它就晃。走中间，别看水。 记下了"},
    {75, "师父说我力气有了，准头还差些。 练了多久？ 告辞", "三个月。砸过两回手，现在一回也不砸了。 好样的"},
    {76, "上好的刀剑，试过再买！ 能便宜些吗？ 告辞", "便宜的在那边炉子里，还没打成呢。 那我等等"},
    {77, "阿弥陀佛。师兄扫雪，我替他念经。 念的什么经？ 告辞", "求雪停的经。念了七天，越下越大。 再念念看"},
    {78, "嘘——浮子刚动了一下。 钓了几条？ 告辞", "一条也没有。雾里坐着不闷，鱼不过是个由头。 好雅兴"},
    {79, "这网补了又破，破了又补，跟日子一个样。 阿婆歇歇吧 告辞", "船天亮就要出海，歇不得哟。 您慢忙"},
    {80, "同一招我每天练一百遍，今天是第六十三遍。 为何不换一招？ 告辞", "山长说，一招练熟了，别的招自己会来。 有道理"},
    {81, "先生要考的那一句……你知道下一句吗？ 再想一想 告辞", "想起来了！你别告诉先生我停了这么久。 好"},
    {3, "山里近来不太平，你一个人走，刀别离手。 山贼在哪？ 告辞", "顺着火光往北走，寨子就在林子尽头。 多谢"},
    {6, "客官，夜里风大，要不要上船坐坐？ 听说桥上有人弹琴？ 告辞", "弹了三年，总是只弹一半。 原来如此"},
    {7, "曲子未完，客人请静坐。 为何只弹一半？ 告辞", "另一半，在听的人心里。你听，水声里就有。",
     MsgAckScript::eNpcDialog},
    {8, "施主从哪里来，又往哪里去？ 桥头的碑上写着什么？ 告辞",
     "碑上长满青苔，还认得出一行：过了这座桥，便是江湖。 记下了", MsgAckScript::eAskDialog},
    {.npc = 9, .page = "行李沉了走不快。存在小号，取用随意。 打开货栈 告辞", .openings = {{emWZOpenUI_Storage}}},
    {.npc = 17,
     .page = "书籍如故人，散了便难再聚。老夫正四处求书。 求一册拳谱 求《铁松棍法》 求五册名谱 告辞",
     .openings = {{emWZOpenUI_MijiOfferReward, 0}, {emWZOpenUI_MijiOfferReward, 1}, {emWZOpenUI_MijiOfferReward, 2}}},
    {.npc = 18,
     .page = "武学同源。几册旧书对着读，读得出一册新的。 参《听雨剑诀》 参《断水刀谱》 参《归元心法》 告辞",
     .openings = {{emWZOpenUI_MijiConvert, 1}, {emWZOpenUI_MijiConvert, 2}, {emWZOpenUI_MijiConvert, 3}}},
    {.npc = 42,
     .page = "练过的秘籍留着占地方，不如换成积分。 秘籍换点 积分换货 告辞",
     .openings = {{emWZOpenUI_MijiRecycle}, {emWZOpenUI_WuShiShop}}},
    {61, "别碰那块冰，里头冻着一把剑。我凿了十年，只凿到剑鞘。 狼是从哪来的？ 告辞",
     "洞底有块冰台，狼王就睡在上头。要去的话，先把手焐热。 多谢"},
    {62, "施主看见钟楼了吗？三十年前就塌了。可每到子时，它还响。 是谁在敲？ 告辞",
     "大殿里那位。他说等有人胜得过他，这口钟就可以歇了。 我去会会他"},
    {.npc = 51, .page = "侠士的名声，镇上人人都记着。 看看谢礼 告辞", .openings = {{emWZOpenUI_ShengWangShop}}},
    {.npc = kPedlar, .page = "针头线脑，丹药矿石，样样都有！ 看看货 告辞", .openings = {{.shop = SellAsPedlar}}},
    {.npc = 53, .page = "货只带了这几样，天黑前我就走。 看看货 告辞", .openings = {{.shop = OpenProfiteersShop}}},
};

static constexpr int8_t kQuestIsDone = -1;

// A step of a quest: who speaks of it, what he says, and the state that the first answer leads to.
static constexpr struct QuestTalk {
  int16_t quest;
  int8_t state;
  int32_t npc;
  const char* page;
  int8_t next;
  uint16_t item = 0; // that he wants to have first
  const char* notYet = "";
  int16_t after = 0; // the quest that has to be done before
} kQuestTalks[] = {
    {3004, 0, 2, "镖车要过江，岸边不太平。你替我押到老魏船上，镖局的生意往后也有你一份。 我来押车 改日再说", 1},
    {3004, 1, 74, "老周的镖车？推上来吧，一件不少！这是他托我给你的酬劳。 应该的 先点点数", kQuestIsDone},
    {3010, 0, 6, "亭子里的琴师每晚弹同一支曲子，却从不弹完。客官能替我问一问吗？ 包在我身上 改日再说", 1},
    {3010, 1, 7, "是阿菱让你来的？告诉她，等桥下的灯亮了，我便弹完。 我这就去说 再听一会", 2},
    {3010, 2, 6, "她真这么说？那我今晚就把灯点上。对了，她老盯着你腰间的断剑看，你去问问她。 我这就去 不急",
     kQuestIsDone},
    {3011, 0, 6, "爷爷咳了一冬，郎中说要枇杷叶入药。镇口就长着一丛。 我去采 抱歉，还有事", 1},
    {3011, 1, 6, "就是它！多谢客官，这两粒丹药请带上。 举手之劳 先留着", kQuestIsDone, 5814,
     "枇杷就在镇口，开着粉色的小花。 我这就去"},
    {3012, 0, 8, "入夜后桥北总有刀声，挑担的人都不敢过桥。施主可愿去看一看？ 我去会会他 改日再说", 1},
    {3012, 2, 8, "善哉。可惜他带着伤逃了，有人见他钻进了幽泉石窟。 追 让我歇歇", 3},
    {3012, 4, 8, "刀已入鞘，桥上又有人走了。这些请施主收下。 多谢大师 不急", kQuestIsDone},
    {3013, 0, 15, "昨夜藏书楼少了一页剑谱，多半是哪个书生拿去抄了。一炷香内能替我讨回来吗？ 我去问问 改日再说", 1},
    {3013, 1, 16, "嘘，我只是抄了一遍。你拿回去吧，别说是我。 放心 再抄一会", 2},
    {3013, 2, 15, "正是这一页，墨迹还没干透。这点心意请收下。 告辞 不急", kQuestIsDone},
    {.quest = 3014,
     .npc = 7,
     .page = "你腰间那半截剑，我见过另外半截。十年前，有人抱着它听完整支曲子，天不亮就走了。望江渡的老魏许还记得他。 "
             "我去问老魏 改日再说",
     .next = 1,
     .after = 3010},
    {3014, 1, 74, "抱断剑的人？渡过！他给我一锭银子，叫我忘了他。银子早喝光了，人我倒忘不掉。 多谢船家 再讲一遍",
     kQuestIsDone},
    {.quest = 3015,
     .npc = 74,
     .page = "他一上岸就钻进了幽泉石窟，再没出来。这几夜洞里又有凿石声，一下一下，像在敲我的船底。 我去看看 改日再说",
     .next = 1,
     .after = 3014},
    {3015, 2, 74, "一只空铁匣？你瞧匣底，刻着一座塔。他把剑藏上了通天塔，也不嫌腿酸！ 原来如此 再看看匣子",
     kQuestIsDone},
    {.quest = 3016,
     .npc = 74,
     .page = "起风的夜里，塔上有剑鸣，渡口的狗都跟着叫。你腰间那半截，昨夜是不是也响了？ 响了，我去登塔 我再睡一觉",
     .next = 1,
     .after = 3015},
    {3016, 2, 7,
     "两截合上了，一丝缝也没有。他说过，剑合之日，曲子便可弹完。坐下吧，今晚不收听曲的钱。 洗耳恭听 我还要赶路",
     kQuestIsDone},
};

// Steps that have to be done in time, in seconds.
static constexpr struct {
  int16_t quest;
  int8_t state;
  int16_t time;
} kTimes[] = {{3013, 1, 600}};

static constexpr struct {
  int16_t quest;
  const char* things;
} kRewards[] = {{3004, "1*800|4*300|5701*3"}, {3010, "1*100"},        {3011, "5701*2"},       {3012, "1*500|5702*2"},
                {3013, "1*300|5702*1"},       {3014, "1*300|5701*2"}, {3015, "1*500|5702*1"}, {3016, "1*800|5702*3"}};

static const int32_t kFirstServerID = 100; // of the people, as the maps tell it

namespace {
struct Talks {
  int32_t npc = 0;                  // whom he talks to
  const QuestTalk* quest = nullptr; // about what
  bool hasAsked = false;            // the first answer of small talk is given
  std::time_t readUntil = 0;        // the page that is there to be read; 0: none is
};
} // namespace

static void Say(SamplePlayer& player, MsgAckScript::EType type, const std::string& text = "") {
  constexpr uint32_t kTimeToRead = 10;
  MsgAckScript page;
  page.byType = static_cast<uint8_t>(type);
  page.bShowNext = type == MsgAckScript::eNpcDialog;
  page.dwTime = page.bShowNext ? kTimeToRead : 0;
  page.stNpcId = static_cast<int16_t>(kFirstServerID + player.Passing<Talks>().npc);
  player.Passing<Talks>().readUntil = page.bShowNext ? ServerNow() + kTimeToRead : 0;
  page.SetString(text);
  player.Send(page);
}

static void Chat(SamplePlayer& player) {
  Talks& talks = player.Passing<Talks>();
  talks.quest = nullptr;
  const auto talk = std::ranges::find(kSmallTalk, talks.npc, &SmallTalk::npc);
  if (talk == std::end(kSmallTalk)) return Say(player, MsgAckScript::eAskQuestion, "今日天气不错。 告辞");
  if (talks.hasAsked) return Say(player, talk->kind, talk->more);
  Say(player, MsgAckScript::eAskQuestion, talk->page);
}

static const Opening* OpeningOf(const Talks& talks, int32_t answer) {
  const auto talk = std::ranges::find(kSmallTalk, talks.npc, &SmallTalk::npc);
  const bool hasOne = talk != std::end(kSmallTalk) && answer < static_cast<int32_t>(std::size(talk->openings)) &&
                      (talk->openings[answer].window != emWZOpenUI_None || talk->openings[answer].shop);
  return hasOne && !talks.hasAsked ? &talk->openings[answer] : nullptr;
}

static bool IsAt(SamplePlayer& player, const QuestTalk& step) {
  auto& states = player.Part<SampleVariables>().values;
  return states[step.quest] == step.state && (step.after == 0 || states[step.after] == kQuestIsDone);
}

static bool HasAll(SamplePlayer& player, const QuestTalk& step) {
  return step.item == 0 || player.Part<SampleBag>().Count(step.item) > 0;
}

// The client lists the quests; a lone one that still lacks something is only asked after.
static void Greet(SamplePlayer& player) {
  const int32_t npc = player.Passing<Talks>().npc;
  const QuestTalk* waiting = nullptr;
  int count = 0;
  for (const QuestTalk& step : kQuestTalks) {
    if (step.npc != npc || !IsAt(player, step)) continue;
    count++;
    if (!HasAll(player, step)) waiting = &step;
  }
  if (count == 0) return Chat(player);
  if (count == 1 && waiting) return Say(player, MsgAckScript::eAskQuestion, waiting->notYet);
  Tell<MsgScriptReqShowQuestDlg>(player, static_cast<int16_t>(kFirstServerID + npc), std::string("客官，有什么事吗？"));
}

// Who tells of a main quest can pay in advance.
static void GiveAdvance(SamplePlayer& player, int32_t quest) {
  constexpr int32_t kPotential = 4;
  const CTask_AddExp_wzPair* extra = CTask_AddExp_wzTable::GetTask_AddExp_wzPair(quest);
  if (!extra) return;
  GiveMoney(player, static_cast<uint32_t>(extra->m_nAddMoney));
  GiveThing(player, kPotential, extra->m_nAddPotential);
  Tell<Msg_S_C_Ack_TaskSecondAddData>(player, extra->m_nAddExp, extra->m_nAddMoney, extra->m_nAddPotential, quest);
}

static void TellTimes(SamplePlayer& player) {
  Msg_S_C_AckTaskTimeInfo reply;
  reply.sQuestTimeData = RecordOf(player).sQuestTimeData;
  player.Send(reply);
}

// While the client knows of a time, it says that it has run out as soon as the quest goes on.
static void StopTime(SamplePlayer& player, int16_t quest) {
  auto& times = RecordOf(player).sQuestTimeData;
  const auto place = std::ranges::find(times, quest, &SQuestStateTime::stQuestID);
  if (place == times.end()) return;
  *place = {};
  TellTimes(player);
}

static void StartTime(SamplePlayer& player, int16_t quest) {
  auto& times = RecordOf(player).sQuestTimeData;
  const auto place = std::ranges::find(times, 0, &SQuestStateTime::stQuestID);
  const int8_t state = player.Part<SampleVariables>().values[quest];
  for (const auto& step : kTimes) {
    if (step.quest != quest || step.state != state || place == times.end()) continue;
    *place = {quest, step.time, ServerNow()};
    TellTimes(player);
  }
}

// Whoever comes too late has to ask for it again.
static void EndLateQuests(SamplePlayer& player) {
  for (const SQuestStateTime& time : RecordOf(player).sQuestTimeData) {
    if (time.stQuestID == 0 || ServerNow() < time.dwStartTime + time.nTime) continue;
    const int16_t quest = time.stQuestID;
    player.Part<SampleVariables>().Set(player, quest, 0);
    StopTime(player, quest);
  }
}

// Nobody has to press anything for the talk to go on.
static void LetTimePass(SamplePlayer& player) {
  EndLateQuests(player);
  const std::time_t end = player.Passing<Talks>().readUntil;
  if (end != 0 && ServerNow() >= end) Say(player, MsgAckScript::eCloseDlg);
}

static void GoOn(SamplePlayer& player, const QuestTalk& step) {
  if (!IsAt(player, step) || !HasAll(player, step)) return;
  if (step.item != 0) player.Part<SampleBag>().Take(player, step.item, 1);
  StopTime(player, step.quest);
  player.Part<SampleVariables>().Set(player, step.quest, step.next);
  if (step.state == 0) GiveAdvance(player, step.quest);
  StartTime(player, step.quest);
  TellQuestMonsters(player, static_cast<int32_t>(player.character.otherdataclient_1.sclient0.pos.dwMapID));
  if (step.next == kQuestIsDone)
    for (const auto& [quest, things] : kRewards)
      if (quest == step.quest) GiveThings(player, things);
}

static void Hear(SamplePlayer& player, const MsgReqScript& request) {
  Talks& talks = player.Passing<Talks>();
  if (request.chSelItem < 0) {
    talks = {.npc = request.stNpcId - kFirstServerID};
    if (!CNpcTable::GetNpcPair(talks.npc)) return Say(player, MsgAckScript::eCloseDlg); // a developer has made him up
    return Greet(player);
  }
  EndGuidedTalk(player);
  const QuestTalk* quest = std::exchange(talks.quest, nullptr);
  if (const Opening* opening = quest ? nullptr : OpeningOf(talks, request.chSelItem)) {
    Say(player, MsgAckScript::eCloseDlg);
    return opening->shop ? opening->shop(player) : Tell<MsgOpenUI>(player, opening->window, opening->argument);
  }
  if (request.chSelItem != 0) return Say(player, MsgAckScript::eCloseDlg);
  if (quest) return GoOn(player, *quest);
  if (std::exchange(talks.hasAsked, true)) return Say(player, MsgAckScript::eCloseDlg);
  if (talks.npc == kAltar) Pray(player);
  Chat(player);
}

static void HearQuest(SamplePlayer& player, const MsgScriptAckShowQuestDlg& request) {
  Talks& talks = player.Passing<Talks>();
  for (const QuestTalk& step : kQuestTalks) {
    if (step.quest != request.stQuestId || step.npc != talks.npc || !IsAt(player, step)) continue;
    if (!HasAll(player, step)) return Say(player, MsgAckScript::eAskQuestion, step.notYet);
    talks.quest = &step;
    return Say(player, MsgAckScript::eAskQuestion, step.page);
  }
  Chat(player);
}

static void TellPeople(SamplePlayer& player) {
  MsgAllNpcOnTheMap people;
  for (const CNpcPair& npc : CNpcTable::Rows()) {
    MsgAllNpcOnTheMap_SNpcInfo info;
    info.stNpcId = static_cast<int16_t>(kFirstServerID + npc.m_nNpcID);
    info.byNpcType = eNpcType_Normal;
    info.szName = npc.m_strNpcName;
    people.infos.push_back(info);
  }
  people.wNpcCount = static_cast<uint16_t>(people.infos.size());
  player.Send(people);
  for (const CNpcPair& npc : CNpcTable::Rows()) {
    MsgTellMapNpcQuest quests;
    for (const QuestTalk& step : kQuestTalks)
      if (step.npc == npc.m_nNpcID)
        quests.infos.push_back({step.quest, static_cast<int16_t>(kFirstServerID + step.npc), step.state});
    quests.byQuestCount = static_cast<uint8_t>(quests.infos.size());
    if (!quests.infos.empty()) player.Send(quests);
  }
}

static void EndTalk(SamplePlayer& player, const MsgScriptCancel&) {
  player.Passing<Talks>().readUntil = 0;
  EndGuidedTalk(player);
}

SampleFeature TalksFeature() { return {{Answer(Hear), Answer(HearQuest), Answer(EndTalk)}, TellPeople, LetTimePass}; }

} // namespace orvane
