// sample_server [OPTION...] [PORT]: a game to play on this machine, until it is ended.
//   --with-parent  ends it with the program that started it
//   --new          whoever is new makes a character first
//   --adults       and need not prove his age
//   --monday       the clock begins on a Monday at noon
//   --data DIR     the client's folder for saves, where it is not the usual one
//   --keep         the players stay there from one time to the next
//   --anew         those of earlier times are set aside
#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "game/data/game_xml_mgr.h"
#include "game/tables/all_table_defines.h"
#include "game/tables/csv_table.h"
#include "game/tables/item_detail.h"
#include "platform/files.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_server.h"

#include <csignal>
#include <cstdio>
#include <optional>
#include <sys/prctl.h>

using namespace orvane;

// The server works with the same content as the client: what heroes wear counts towards their strength, and maps are
// filled with what the tables say.
static void LoadContent(const Folder& content) {
  DebugCustom::EnableLog = false; // whoever starts the server reads the port from its first line
  if (const auto items = content.Read("config/ini/item.pak"))
    CItemDetail::GetTheItemDetail().Load(*items);
  else
    std::fprintf(stderr, "There are no items in %s\n", content.Root().c_str());
  AllTableDefines::RegisteAllTables();
  for (const AllTableDefines::Table& table : AllTableDefines::Tables()) {
    const std::string file = std::string(table.file) + ".csv"; // some look at its name
    const auto text = content.Read("config/" + file);
    if (!text || !CsvManager::GetInstance().GetOrCreateGetCsv(table.id)->Load(*text, file.substr(file.rfind('/') + 1)))
      std::fprintf(stderr, "The table %s cannot be used\n", table.name);
  }
  for (const std::string& file : content.List("config/config/"))
    GameXMLMgr::Instance().AddFile(file.substr(file.rfind('/') + 1), content.Read(file).value_or(""));
  GameXMLMgr::Instance().InitAllXml();
}

// Another server may still be writing its last words there. If it stays, this one keeps nobody.
static void KeepPlayers(SampleServer& server, const Folder& folder, std::optional<FolderLock>& lock, bool anew) {
  constexpr timespec kPause = {.tv_nsec = 100'000'000};
  for (int tries = 0; tries < 50 && lock.emplace(folder).IsTaken(); tries++) nanosleep(&kPause, nullptr);
  if (lock->IsTaken()) {
    std::fprintf(stderr, "Another sample server uses %s, so nobody's progress is kept\n", folder.Root().c_str());
    return;
  }
  if (anew) {
    for (const std::string& file : folder.List("player_"))
      if (file.ends_with(".bytes")) folder.RenameReplace(file, folder.FreeName(file + ".former"));
    // The client's own say which offers are over, and accounts keep their names.
    const Folder& client = PersistentFolder();
    if (client.Exists("save")) client.RenameReplace("save", client.FreeName("save.former"));
  }
  server.KeepIn(folder);
}

namespace {
struct Options {
  bool withParent = false, isNew = false, areAdults = false, keeps = false, isAnew = false;
  std::string_view port = "10000";
};
} // namespace

static Options ReadOptions(int argc, char** argv) {
  Options options;
  for (int i = 1; i < argc; i++) {
    const std::string_view word = argv[i];
    if (word == "--with-parent")
      options.withParent = true;
    else if (word == "--new")
      options.isNew = true;
    else if (word == "--adults")
      options.areAdults = true;
    else if (word == "--monday")
      BeginOnMondayNoon();
    else if (word == "--keep")
      options.keeps = true;
    else if (word == "--anew")
      options.isAnew = true;
    else if (word == "--data" && i + 1 < argc)
      PersistentFolder().SetRoot(argv[++i]);
    else
      options.port = word;
  }
  return options;
}

int main(int argc, char** argv) {
  const Options options = ReadOptions(argc, argv);
  const auto port = ParseNumber<uint16_t>(options.port);
  if (!port) {
    std::fprintf(stderr, "Usage: %s [OPTION...] [PORT]; its main.cpp lists the options\n", argv[0]);
    return 2;
  }
  if (options.withParent) prctl(PR_SET_PDEATHSIG, SIGTERM);
  LoadContent(Folder(ApplicationFolder().Root() + "/../loose_content"));
  sigset_t ends;
  sigemptyset(&ends);
  sigaddset(&ends, SIGINT);
  sigaddset(&ends, SIGTERM);
  struct sigaction hangUp {};
  sigaction(SIGHUP, nullptr, &hangUp);
  if (hangUp.sa_handler != SIG_IGN) sigaddset(&ends, SIGHUP); // with nohup it outlives its terminal
  sigprocmask(SIG_BLOCK, &ends, nullptr);                     // for all threads; this one waits for them
  SampleServer server(
      *port, [](const std::string& fault) { std::fprintf(stderr, "Fault of the client: %s\n", fault.c_str()); });
  if (server.Port() == 0) {
    std::fprintf(stderr, "Port %d is taken\n", *port);
    return 1;
  }
  std::optional<FolderLock> lock;
  if (options.keeps) KeepPlayers(server, PersistentFolder().Below("server"), lock, options.isAnew);
  if (options.isNew) server.ForgetCharacter();
  if (options.areAdults) server.TrustAges();
  std::printf("The sample server listens on port %d\n", server.Port());
  std::fflush(stdout);
  constexpr timespec kBeat = {.tv_sec = 2};
  constexpr int kBeatsBetweenSaves = 5;
  for (int beats = 1; sigtimedwait(&ends, nullptr, &kBeat) < 0; beats++) {
    server.Beat();
    if (beats % kBeatsBetweenSaves == 0) server.Save();
  }
  server.Save();
  return 0;
}
