// Draws how skills look on the battle screen: a row of moments for each.
//
//   show_blow PICTURE [step=SECONDS] [first=SECONDS] [wide] SKILL[@PLACE]...
//
// The hero on that place of the line-up, 0 to 4, uses the skill against the first monster:
//
//   show_blow sabre.png 1220@1 1221@1 1224@1
#include "engine/core/text.h"
#include "game/battle/battle.h"
#include "game/battle/fight_mgr.h"
#include "game/core/game_main.h"
#include "game/features/heroes/hero_roster.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/world_replies.h"
#include "platform/face.h"
#include "tests/support/console_errors.h"
#include "tests/support/sample_network.h"
#include "tests/support/temp_folders.h"
#include "tests/support/whole_client.h"

#include <algorithm>
#include <cstdio>

using namespace orvane;

namespace {

struct Move {
  uint16_t skill = 1000;
  int32_t place = 0;
};

struct Options {
  std::string picture;
  float first = 0.3f, step = 0.15f; // seconds after the turn begins
  bool wide = false;                // the whole screen
  std::vector<Move> moves;

  bool Read(int argc, char** argv);
};

} // namespace

static constexpr int kMoments = 6, kWidth = 360, kHeight = 640;

// The first word is the picture. Each later one is tried as `wide`, then as step= or first=, and
// whatever is left has to be a skill, so a misspelt option makes this fail.
bool Options::Read(int argc, char** argv) {
  for (int i = 1; i < argc; i++) {
    const std::string word = argv[i];
    const size_t at = word.find('@');
    if (i == 1)
      picture = word;
    else if (word == "wide")
      wide = true;
    else if (std::sscanf(argv[i], "step=%f", &step) != 1 && std::sscanf(argv[i], "first=%f", &first) != 1) {
      // "1220@1" gives skill 1220 and place 1. Without an "@" the position is npos, so substr
      // takes the whole word and the place is 0.
      const auto skill = ParseNumber<uint16_t>(word.substr(0, at));
      const auto place = at == word.npos ? 0 : ParseNumber<int32_t>(word.substr(at + 1));
      if (!skill || !place) return false;
      moves.push_back({*skill, *place});
    }
  }
  // The step has to be positive, or the moments would not follow one another.
  return !moves.empty() && step > 0;
}

template <class T> static void Tell(SampleNetwork& network, T msg) {
  msg.Init(0);
  network.Push(0, WriteFrame(msg));
}

// Plays the server's part: the enemies first, then the reply to the challenge, then the turns. The
// blow's target bears the id that the first enemy got, 7001, so these have to agree.
static void BeginBattle(SampleNetwork& network, const Move& move) {
  constexpr int64_t kMonsters = 7001;
  Msg_S_C_Ack_Tesk_BattleMonster enemies;
  for (int32_t i = 0; i < 3; i++) enemies.sMonsterID.lstMonster[static_cast<size_t>(i)] = {kMonsters + i, 1004 + i, i};
  Tell(network, enemies);
  Tell(network, MSG_S_C_ACK_CheckpointChallenge());
  Msg_S_C_Ack_CombatFlow flow;
  AttackData &turn = flow.TurnsData[0], &later = flow.TurnsData[1];
  turn.AttackerID = later.AttackerID = GameHeroMgr::GetInstance().GetBattleHeroIDByIndex(move.place);
  // So far away that the second turn doesn't begin while the first is filmed.
  later.StartTime = 1 << 30;
  turn.SkillID = move.skill;
  turn.Targets[turn.TargetCount++] = {.TargetID = kMonsters, .Damage = 412, .HP = 800};
  Tell(network, flow);
}

// The moments side by side, cut to where the blow is.
static void Film(SampleNetwork& network, Client& client, Face& face, const Options& options, const Move& move,
                 Picture& sheet) {
  BeginBattle(network, move);
  while (!GameFightMgr::GetInstance().IsFight()) client.Frame();
  // The cut takes 256 of the 640 lines, from 110 on.
  const int height = options.wide ? kHeight : kHeight * 2 / 5, top = options.wide ? 0 : 110;
  // Taken once the fight is on, so that the frames spent waiting for it don't count towards the
  // first moment.
  const float begin = Clock::GetInstance().Time();
  // Where this move's strip begins in the sheet, read before the pixels grow. All strips have the
  // same width, so a new one can simply be added at the end.
  const size_t row = sheet.pixels.size();
  sheet.width = kWidth * kMoments;
  sheet.height += height;
  sheet.pixels.resize(row + static_cast<size_t>(sheet.width) * static_cast<size_t>(height));
  for (int moment = 0; moment < kMoments; moment++) {
    // Each moment is measured from the beginning and not from the last one, so frames that
    // overshoot don't add up. By default they are at 0.3, 0.45 and so on to 1.05 seconds.
    while (Clock::GetInstance().Time() < begin + options.first + options.step * static_cast<float>(moment))
      client.Frame();
    DrawList list;
    UiRoot::GetInstance().Draw(list);
    const Picture now = face.Capture(list);
    // A line of the sheet is 2160 pixels wide, six moments of 360; the third moment begins at
    // pixel 720 of each.
    for (int y = 0; y < height; y++)
      std::copy_n(now.pixels.begin() + (top + y) * kWidth, kWidth,
                  sheet.pixels.begin() + static_cast<std::ptrdiff_t>(row) + y * sheet.width + moment * kWidth);
  }
  // Ends this battle before the next move begins its own.
  Battle().OnBattleResult(false);
}

// Answers 2 for a wrong command line, 1 when the picture can't be saved and 0 otherwise.
int main(int argc, char** argv) {
  Options options;
  if (!options.Read(argc, argv)) {
    std::fprintf(stderr, "Usage: %s PICTURE [step=SECONDS] [first=SECONDS] [wide] SKILL[@PLACE]...\n", argv[0]);
    return 2;
  }
  PrintErrors();
  // The same size as the face below, since Film copies lines of kWidth pixels from what it
  // captures.
  UiRoot::GetInstance().SetScreen({kWidth, kHeight});
  const std::string content = ApplicationFolder().Root();
  const TempFolders folders;
  SampleNetwork network;
  Client client(1, content); // the port is any
  while (client.Playing()) client.Frame();
  GameMain::GetInstance().SwitchGameState(eGameState::eGame);
  const std::unique_ptr<Face> face = OpenHeadless(kWidth, kHeight);
  // Begins empty and grows by one strip for each move, in the order of the command line.
  Picture sheet;
  for (const Move& move : options.moves) Film(network, client, *face, options, move, sheet);
  return SavePng(sheet, options.picture) ? 0 : 1;
}
