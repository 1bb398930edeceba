#include "game/features/developer/chat_command.h"

#include "engine/config/globle_config.h"
#include "engine/core/text.h"
#include "engine/world/scene_anim_cmd.h"
#include "game/account/login_net.h"
#include "game/account/purchase.h"
#include "game/core/game_main.h"
#include "game/core/logic_common.h"
#include "game/features/guide/guide_data.h"
#include "game/features/talk/npc_chat.h"
#include "game/slots/battle_slots.h"
#include "game/tables/task_tables.h"
#include "game/ui/message_tips.h"
#include "game/world/hero/hero_body.h"
#include "game/world/monster/summons.h"
#include "game/world/player/player_mgr.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/monster_mgr.h"
#include "game/world/registry/scene_points.h"
#include "net/messages/item_requests.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "platform/random.h"

#include <functional>
#include <span>
#include <utility>

namespace orvane {

namespace {
using Words = std::span<const std::string_view>; // behind the command

struct Command {
  std::string_view name;
  size_t words;
  bool (*run)(Words words);
};
} // namespace

template <class T> static bool WithNumber(std::string_view word, const std::function<void(T)>& use) {
  const auto number = ParseNumber<T>(word);
  if (number) use(*number);
  return number.has_value();
}

// Strangers who stand around the hero.
static bool AddPlayers(Words words) {
  const auto first = ParseNumber<uint32_t>(words[0]), count = ParseNumber<uint32_t>(words[1]);
  if (!first || !count) return false;
  const HeroBody* hero = HeroBody::Get();
  if (!hero) return true;
  for (uint32_t id = *first + 1; id != *first + *count + 1; id++) {
    auto* player = dynamic_cast<CPlayer*>(CreateBiology(tEntity_Class_Player, id));
    if (!player) continue;
    auto& shown = player->m_PropertyPublic;
    shown.nPDBID = static_cast<int32_t>(id + 1000);
    shown.nOccupation = 1;
    shown.nHPCur = shown.nMPCur = 100;
    shown.nHPMaxCur = shown.nMaxMP = 1000;
    shown.dwRidePetID = 0xFFFFFFFF;
    const auto cell = [](float at) {
      return static_cast<float>(static_cast<int32_t>(2 * at) + Random::Range(0, 15)) / 2;
    };
    EnterScene(*player, cell(hero->GetPos().x), cell(hero->GetPos().z), 0);
  }
  return true;
}

// An actor of a cut-scene: the one whose story names this person.
static bool AddActor(Words words) {
  const auto id = ParseNumber<uint64_t>(words[0]);
  const auto npc = ParseNumber<int32_t>(words[1]), type = ParseNumber<int32_t>(words[2]);
  if (!id || !npc || !type) return false;
  const HeroBody* hero = HeroBody::Get();
  for (const CstoryPair& story : CstoryTable::Rows()) {
    if (!hero || story.m_nNPCID != *npc) continue;
    SceneAnimCmdLogic::Get().CreateCreature(*id, static_cast<uint32_t>(story.m_nid), *type, hero->GetPos(), {}, 600,
                                            false);
    break;
  }
  return true;
}

// The hero's double in cut-scenes.
static bool AddDouble(Words words) {
  return WithNumber<uint64_t>(words[0], [](uint64_t id) {
    if (const HeroBody* hero = HeroBody::Get())
      SceneAnimCmdLogic::Get().CreatePlayerSelf(id, {hero->GetPos().x, hero->GetPos().z}, {}, false);
  });
}

// "/summon 1002 3 6 1": so many monsters of a row around the hero, by eSummonPlace. They come only without a server.
static bool Summon(Words words) {
  const auto monster = ParseNumber<int32_t>(words[0]), count = ParseNumber<int32_t>(words[1]);
  const auto radius = ParseNumber<float>(words[2]);
  const auto place = ParseNumber<int32_t>(words[3]);
  if (!monster || !count || !radius || !place) return false;
  SummonMonster(*monster, *count, *radius, *place);
  return true;
}

static bool SetSpeed(Words words) {
  return WithNumber<float>(words[0], [](float speed) {
    if (HeroBody* hero = HeroBody::Get()) hero->SetMoveSpeed(speed);
  });
}

static bool ShowFight(Words words) {
  if (words.empty()) return false; // the map; the battle is the same on all
  BattleSlots::Get().testFight();
  return true;
}

static bool TalkTo(Words words) {
  return WithNumber<int32_t>(words[0], [](int32_t npc) { WZ_NpcChatDialogData::GetInstance().SetTalkNpc(npc, 0); });
}

// "/guide 3 2": from the second step on.
static bool StartGuide(Words words) {
  const auto guide = ParseNumber<int32_t>(words.empty() ? "" : words[0]);
  const auto step = words.size() < 2 ? std::optional(0) : ParseNumber<int32_t>(words[1]);
  if (!guide || !step) return false;
  GuideData::GetInstance().Test_StartGuide(*guide, *step);
  return true;
}

// As if the phone had just told where this player comes from.
static bool SendAttribution(Words) {
  std::string data;
  if (ReadWholeFile("F://tmp.txt", data).empty()) Purchase::GetInstance().AtrData(data);
  return true;
}

static constexpr size_t kAnyWords = SIZE_MAX;

static constexpr Command kCommands[] = {
    {"/showfight", kAnyWords, ShowFight},
    {"/addplayer", 2, AddPlayers},
    {"/addsceneitem", 3, AddActor},
    {"/addsceneplayer", 1, AddDouble},
    {"/msg", 1,
     [](Words words) {
       return WithNumber<int32_t>(words[0], [](int32_t type) { GlobleConfig::g_iFilterMsg = type; });
     }},
    {"/timescale", 1,
     [](Words words) {
       return WithNumber<float>(words[0], [](float scale) { Clock::GetInstance().SetTimeScale(scale); });
     }},
    {"/summon", 4, Summon},
    {"/setspeed", 1, SetSpeed},
    {"/exit", 0, [](Words) { return GameMain::GetInstance().ExitGameCallBack(), true; }}, // to the login
    {"/hideplayers", 0, [](Words) { return GamePlayerMgr::GetInstance().ShieldNonNativePlayer(), true; }},
    {"/talknpc", 1, TalkTo},
    {"/guide", kAnyWords, StartGuide},
    {"/tmpasa", kAnyWords, SendAttribution},
    {"/randompos", 0,
     [](Words) {
       if (!ScenePoints::GetInstance().RandomExploreMapPos()) MessageTipsLogic::Toast("这张地图不是生成的");
       return true;
     }},
    {"/mapmonsters", 0,
     [](Words) {
       MessageTipsLogic::Toast("地图配置的怪物数：" + std::to_string(GameMonsterMgr::GetMapMonsterNum()));
       return true;
     }},
    {"/resetmap", kAnyWords, [](Words) { return ScenePoints::GetInstance().FillSceneMapPointRandom_Server(), true; }},
    {"/bwzl", kAnyWords, [](Words) { return SendValues<Msg_C_S_Req_BiWuZhiLu>(), true; }},
    {"/mglogin", kAnyWords,
     [](Words) { return LoginNet::ReqLogin_Plat(ChatCommand::platformLoginToken, "", false), true; }},
    {"/tapcert", kAnyWords, [](Words) { return LoginNet::ReqTapCert("qep:43433"), true; }},
};

bool ChatCommand::ClientCommand(const std::string& text) {
  const std::vector<std::string_view> words = Split(text, ' ');
  const std::string name = ToLower(words[0]);
  for (const Command& command : kCommands) {
    if (command.name != name) continue;
    const Words rest = Words(words).subspan(1);
    return (command.words == kAnyWords || command.words == rest.size()) && command.run(rest);
  }
  return true;
}

bool ChatCommand::ServerCommand(const std::string& text) {
  const HeroBody* hero = HeroBody::Get();
  const std::vector<std::string_view> words = Split(std::string_view(text).substr(1), ' ');
  if (hero && words.size() > 1 && words[0] == "TalkNpc") TalkTo(Words(words).subspan(1)); // the client opens the window
  if (hero && words[0] == "edition") LogicCommon::Instance().LeaveEdition();
  if (hero)
    SendRequest<MsgChat>([&](MsgChat& msg) {
      msg.chatHeader.szToName = hero->GetName();
      msg.SetString(text);
    });
  return hero;
}

bool ChatCommand::CheckCommand(const std::string& text) {
  if (text.starts_with('/')) return ClientCommand(text);
  return text.starts_with('#') && ServerCommand(text);
}

void ChatCommand::SendCommand() { CheckCommand(std::exchange(GlobleConfig::DefaultCommond, {})); }

} // namespace orvane
