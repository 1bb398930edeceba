// Presses whatever can be pressed, like an impatient player with a full bag, no money and a poor connection.
//
//   press_windows [seed=N] [presses=N] WINDOW[:ARGUMENT]...
//
// Tells what the client logged as an error, and what the sample server took for a fault of the client.
#include "engine/core/text.h"
#include "game/core/game_main.h"
#include "game/ui/all_ui_defines.h"
#include "game/ui/logic.h"
#include "platform/log.h"
#include "platform/ui/ui_root.h"
#include "tests/support/sample_network.h"
#include "tests/support/temp_folders.h"
#include "tests/support/whole_client.h"
#include "tools/sample_server/sample_bag.h"

#include <algorithm>
#include <cstdio>
#include <deque>
#include <optional>
#include <random>
#include <set>

using namespace orvane;

namespace {

struct Place {
  Vector2 pixels;
  std::string name;
};

} // namespace

// The middle, or what is seen of it beside the things that lie over it.
static std::optional<Vector2> SeenPart(const SceneObject& object, const BoxCollider& box) {
  const UiRoot& root = UiRoot::GetInstance();
  for (const Vector2 part : {Vector2{0, 0}, {0, -0.46f}, {0, 0.46f}, {-0.46f, 0}, {0.46f, 0}}) {
    const Vector3 size = box.Size(),
                  place = object.ToWorld(box.Center() + Vector3{size.x * part.x, size.y * part.y, 0});
    const Vector2 pixels = root.ToPixels({place.x, place.y});
    const SceneObject* hit = root.ObjectAt(pixels);
    if (hit && hit->IsBelow(&object)) return pixels;
  }
  return std::nullopt;
}

// "WZ_Shops/Entry_Goods(Clone)/Button_Buy"
static std::string PathOf(const SceneObject& object) {
  std::string path = object.Name();
  int named = 0;
  for (const SceneObject* above = object.Parent(); above; above = above->Parent())
    if (!above->Name().empty() && (named++ == 0 || above->Name().starts_with("WZ_"))) path = above->Name() + "/" + path;
  return path;
}

static void CollectPlaces(const SceneObject& object, std::vector<Place>& places) {
  if (!object.ActiveSelf()) return;
  const BoxCollider* box = object.GetComponent<BoxCollider>();
  if (const auto pixels = box && box->Live() ? SeenPart(object, *box) : std::nullopt)
    places.push_back({*pixels, PathOf(object)});
  for (const SceneObject* child : object.Children()) CollectPlaces(*child, places);
}

static std::vector<Place> PlacesToPress() {
  std::vector<Place> places;
  for (const SceneObject* root : Scene::GetInstance().Roots()) CollectPlaces(*root, places);
  return places;
}

// What the client sends arrives a moment later, as from far away.
class SlowNetwork : public SampleNetwork {
public:
  SlowNetwork() {
    m_peer = [this, answer = m_peer](int32_t channel, std::string_view frame) {
      const int connection = Connection(channel);
      m_onTheWay.push_back({m_now + 12, [=, this, frame = std::string(frame)] {
                              if (connection == Connection(channel)) answer(channel, frame);
                            }});
    };
  }
  void Step() {
    m_now++;
    while (!m_onTheWay.empty() && m_onTheWay.front().first <= m_now) {
      const auto arrive = std::move(m_onTheWay.front().second);
      m_onTheWay.pop_front();
      arrive();
    }
  }

private:
  int m_now = 0;
  std::deque<std::pair<int, std::function<void()>>> m_onTheWay;
};

static void MakeTrouble(SampleNetwork& network, unsigned which) {
  SamplePlayer& player = network.Player();
  switch (which % 8) {
  case 0: return network.Cut(0);
  case 1: PaySilver(player, player.character.baseinfo.liveinfo.dwSilver); return;
  case 2: {
    SampleBag& bag = player.Part<SampleBag>();
    while (bag.HasRoom()) bag.Give(player, SampleBag::Make(7701), false);
    return;
  }
  case 3: return GiveSilver(player, 100000);
  }
}

static void Advance(Client& client, SlowNetwork& network) {
  client.Frame();
  network.Step();
}

int main(int argc, char** argv) {
  unsigned seed = 1;
  int presses = 200;
  std::vector<std::string> windows;
  for (const std::string word : std::vector(argv + 1, argv + argc))
    if (std::sscanf(word.c_str(), "seed=%u", &seed) != 1 && std::sscanf(word.c_str(), "presses=%d", &presses) != 1)
      windows.push_back(word);
  std::vector<std::string> last;
  SetLogSink([&](LogLevel level, std::string_view text) {
    if (level != LogLevel::Error) return;
    std::printf("Error: %.*s\n", static_cast<int>(text.size()), text.data());
  });
  UiRoot::GetInstance().SetScreen({720, 1280});
  const std::string content = ApplicationFolder().Root();
  const TempFolders folders;
  SlowNetwork network;
  Client client(1, content);
  std::mt19937 random(seed);
  size_t faults = 0;
  for (const std::string& window : windows) {
    const size_t colon = window.find(':');
    const int32_t argument =
        colon == std::string::npos ? 0 : ParseNumber<int32_t>(window.substr(colon + 1)).value_or(0);
    const eAllUIs id = AllUIDefines::GetType(window.substr(0, colon));
    std::printf("--- %s\n", window.c_str());
    std::fflush(stdout);
    std::set<std::string> pressed;
    for (int i = 0; i < presses; i++) {
      while (client.Playing()) Advance(client, network);
      if (Logic* logic = FindLogic(id); logic && !logic->IsShow() && i % 20 == 0) logic->Open(argument);
      for (unsigned frames = random() % 12; frames > 0; frames--) Advance(client, network);
      auto places = PlacesToPress();
      const auto leadsAway = [](const Place& place) { return place.name.starts_with("WZ_GameMain/"); };
      if (random() % 16) std::erase_if(places, leadsAway); // else it would soon look at other windows
      if (places.empty()) continue;
      const Place& place = places[random() % places.size()];
      last.push_back(place.name);
      pressed.insert(place.name);
      for (unsigned times = 1 + random() % 3; times > 0; times--)
        for (const bool down : {true, false}) {
          Input::GetInstance().FeedTouch(0, down, place.pixels);
          Advance(client, network);
        }
      if (random() % 40 == 0) MakeTrouble(network, random());
      if (network.Faults().size() == faults) continue;
      for (; faults < network.Faults().size(); faults++) std::printf("Fault: %s\n", network.Faults()[faults].c_str());
      std::printf("  after:");
      for (size_t j = last.size() > 8 ? last.size() - 8 : 0; j < last.size(); j++) std::printf(" %s", last[j].c_str());
      std::printf("\n");
      std::fflush(stdout);
    }
    std::printf("Pressed:");
    for (const std::string& name : pressed) std::printf(" %s", name.c_str());
    std::printf("\n");
  }
  return 0;
}
