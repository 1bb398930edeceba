// sample_server [--with-parent] [--new] [--monday] [PORT]: a game to play on this machine, until it is ended, or until
// the program that started it has ended. With --new the account has no character yet; with --monday its clock begins on
// a Monday at noon.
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
  for (const AllTableDefines::Table& table : AllTableDefines::Tables())
    if (const auto text = content.Read("config/" + std::string(table.file) + ".csv"))
      CsvManager::GetInstance().GetOrCreateGetCsv(table.id)->Load(*text, table.name);
  for (const char* file : {"SystemCommon.xml", "FightCfg.xml", "QiangHu.xml", "common.xml"})
    GameXMLMgr::Read(file, content.Read(std::string("config/config/") + file).value_or(""));
}

int main(int argc, char** argv) {
  int next = 1;
  const auto takes = [&](std::string_view option) { return next < argc && argv[next] == option && ++next; };
  const bool withParent = takes("--with-parent"), isNew = takes("--new");
  if (takes("--monday")) BeginOnMondayNoon();
  const char* const wanted = next < argc ? argv[next] : "10000";
  const auto port = ParseNumber<uint16_t>(wanted);
  if (!port) {
    std::fprintf(stderr, "Usage: %s [--with-parent] [--new] [PORT]\n", argv[0]);
    return 2;
  }
  if (withParent) prctl(PR_SET_PDEATHSIG, SIGTERM);
  LoadContent(Folder(ApplicationFolder().Root() + "/../loose_content"));
  sigset_t ends;
  sigemptyset(&ends);
  sigaddset(&ends, SIGINT);
  sigaddset(&ends, SIGTERM);
  sigprocmask(SIG_BLOCK, &ends, nullptr); // for all threads; this one waits for them
  SampleServer server(
      *port, [](const std::string& fault) { std::fprintf(stderr, "Fault of the client: %s\n", fault.c_str()); });
  if (server.Port() == 0) {
    std::fprintf(stderr, "Port %s is taken\n", wanted);
    return 1;
  }
  if (isNew) server.ForgetCharacter();
  std::printf("The sample server listens on port %d\n", server.Port());
  std::fflush(stdout);
  constexpr timespec kBeat = {.tv_sec = 2};
  while (sigtimedwait(&ends, nullptr, &kBeat) < 0) server.Beat();
  return 0;
}
