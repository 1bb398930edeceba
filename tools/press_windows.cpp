// Presses whatever can be pressed, and each thing twice, like an impatient player, who now and then has a full bag, no
// money or no connection. Answers come at once the first time, and 0.3 s later the second time.
//
//   press_windows [seed=N] [presses=N] [WINDOW[:ARGUMENT]...]   // else all windows; N presses without anything new end
//   it
//
// Tells how often one such double press was paid for twice, what the client logged as an error, and what the sample
// server took for a fault of the client.
#include "engine/core/text.h"
#include "game/core/game_main.h"
#include "game/ui/all_ui_defines.h"
#include "game/ui/logic.h"
#include "game/ui/window_table.h"
#include "net/network_msg.h"
#include "platform/log.h"
#include "platform/ui/ui_root.h"
#include "tests/support/sample_network.h"
#include "tests/support/temp_folders.h"
#include "tests/support/whole_client.h"
#include "tools/sample_server/frames.h"
#include "tools/sample_server/sample_bag.h"

#include <algorithm>
#include <cstdio>
#include <deque>
#include <map>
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

// By their numbers among the items: money, silver, potential, and the points of all modes.
static constexpr int32_t kCurrencies[] = {1,   2,   4,   107, 108, 109, 110, 111, 112, 113,
                                          114, 115, 116, 117, 118, 119, 120, 121, 122};

// All that can be spent.
static std::map<int32_t, int64_t> Holdings(SamplePlayer& player) {
  std::map<int32_t, int64_t> held;
  for (const int32_t id : kCurrencies) held[id] = CountThing(player, id);
  for (const SCharItem& slot : player.Part<SampleBag>().slots)
    if (!slot.IsNull()) held[slot.itembaseinfo.ustItemID] += slot.itembaseinfo.ustItemCount;
  return held;
}

static const char* NameOf(int type) {
  const MsgInfo* info = NetworkMsg::GetInfo(type);
  return info ? info->name : "?";
}

// What the client sends arrives a moment later, as from far away. Remembers which requests were paid for.
class SlowNetwork : public SampleNetwork {
public:
  explicit SlowNetwork(int delay) {
    m_peer = [this, delay, answer = m_peer](int32_t channel, std::string_view frame) {
      const int connection = Connection(channel);
      m_onTheWay.push_back({m_now + delay, [=, this, frame = std::string(frame)] {
                              if (connection != Connection(channel)) return;
                              const auto before = Holdings(Player());
                              answer(channel, frame);
                              auto after = Holdings(Player());
                              for (const auto& [id, count] : before)
                                if (after[id] < count) return m_paid.push_back(FrameType(frame));
                            }});
      if (delay == 0) Deliver();
    };
  }
  void Step() {
    m_now++;
    Deliver();
  }
  std::vector<int> TakePaid() { return std::exchange(m_paid, {}); }

private:
  void Deliver() {
    while (!m_onTheWay.empty() && m_onTheWay.front().first <= m_now) {
      const auto arrive = std::move(m_onTheWay.front().second);
      m_onTheWay.pop_front();
      arrive();
    }
  }

  int m_now = 0;
  std::deque<std::pair<int, std::function<void()>>> m_onTheWay;
  std::vector<int> m_paid; // the types of requests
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

// Whoever cannot pay does not pay twice, either.
static void FillPurse(SamplePlayer& player) {
  constexpr int64_t kEnough = 100000;
  for (const int32_t id : kCurrencies)
    if (CountThing(player, id) < kEnough) GiveThing(player, id, kEnough);
}

static void Advance(Client& client, SlowNetwork& network, int frames = 1) {
  for (; frames > 0; frames--) {
    client.Frame();
    network.Step();
  }
}

static void Press(Client& client, SlowNetwork& network, Vector2 pixels) {
  for (const bool down : {true, false}) {
    Input::GetInstance().FeedTouch(0, down, pixels);
    Advance(client, network);
  }
}

namespace {

class Player {
public:
  Player(unsigned seed, int delay, const std::string& content)
      : m_random(seed), m_delay(delay), m_network(delay), m_client(1, content) {
    while (m_client.Playing()) Advance(m_client, m_network);
    FillPurse(m_network.Player());
  }
  void Play(const std::string& window, int32_t argument, int presses);

  int m_paidTwice = 0;

private:
  const Place* Choose(std::vector<Place>& places, const std::string& window);
  void PressTwice(const Place& place);
  void TellFaults();

  std::mt19937 m_random;
  const int m_delay;
  SlowNetwork m_network;
  Client m_client;
  std::map<std::string, int> m_pressed; // how often
  std::vector<std::string> m_last;
  size_t m_faults = 0;
};

} // namespace

// One that was pressed seldom, so that buttons behind others get their turn. The main screens lead away.
const Place* Player::Choose(std::vector<Place>& places, const std::string& window) {
  std::shuffle(places.begin(), places.end(), m_random);
  const Place* chosen = nullptr;
  for (const Place& place : places) {
    if (place.name.starts_with("WZ_GameMain") && !place.name.starts_with(window + "/")) continue;
    if (!chosen || m_pressed[place.name] < m_pressed[chosen->name]) chosen = &place;
  }
  return chosen;
}

// Between the two lies what a quick finger needs. Whoever pays by both has not seen what the first one brought.
void Player::PressTwice(const Place& place) {
  const std::set<std::string> kMeantSo = {"WZ_Hero_TianShu/Pane_Button/Button_UpLevel"}; // small steps, one a tap
  m_network.TakePaid();
  Press(m_client, m_network, place.pixels);
  Advance(m_client, m_network, static_cast<int>(4 + m_random() % 16));
  Press(m_client, m_network, place.pixels);
  Advance(m_client, m_network, m_delay + 24);
  const std::vector<int> paid = m_network.TakePaid();
  if (paid.size() < 2 || kMeantSo.contains(place.name)) return;
  m_paidTwice++;
  std::printf("Paid twice: %s:", place.name.c_str());
  for (const int type : paid) std::printf(" %s", NameOf(type));
  std::printf("\n");
}

void Player::TellFaults() {
  if (m_network.Faults().size() == m_faults) return;
  for (; m_faults < m_network.Faults().size(); m_faults++)
    std::printf("Fault: %s\n", m_network.Faults()[m_faults].c_str());
  std::printf("  after:");
  for (size_t i = m_last.size() > 8 ? m_last.size() - 8 : 0; i < m_last.size(); i++)
    std::printf(" %s", m_last[i].c_str());
  std::printf("\n");
}

// Until so many presses have led to nothing new.
void Player::Play(const std::string& window, int32_t argument, int presses) {
  Logic* logic = FindLogic(AllUIDefines::GetType(window));
  for (int idle = 0; idle < presses; idle++) {
    while (m_client.Playing()) Advance(m_client, m_network);
    Advance(m_client, m_network, static_cast<int>(1 + m_random() % 12));
    auto places = PlacesToPress();
    const Place* place = Choose(places, window);
    if (!place && logic) {
      logic->Open(argument);
      Advance(m_client, m_network, m_delay + 30);
      places = PlacesToPress();
      place = Choose(places, window);
    }
    if (!place) continue;
    if (m_pressed[place->name]++ == 0) idle = 0;
    if (m_random() % 8 == 0) FillPurse(m_network.Player());
    m_last.push_back(place->name);
    PressTwice(*place);
    if (m_random() % 40 == 0) MakeTrouble(m_network, m_random());
    TellFaults();
  }
  std::printf("Pressed:");
  for (const auto& [name, count] : m_pressed)
    if (count > 0) std::printf(" %s", name.c_str());
  std::printf("\n");
}

// Those that a player can have open in the world. What a hero's sheet opens shows what was chosen there.
static std::vector<std::string> AllWindows() {
  std::vector<std::string> windows;
  for (const WindowEntry& window : kWindowTable)
    if (const std::string_view name = window.rootName; name.starts_with("WZ_") && !name.starts_with("WZ_Profile_"))
      windows.emplace_back(name);
  return windows;
}

int main(int argc, char** argv) {
  unsigned seed = 1;
  int presses = 30;
  std::vector<std::string> windows;
  for (const std::string word : std::vector(argv + 1, argv + argc))
    if (std::sscanf(word.c_str(), "seed=%u", &seed) != 1 && std::sscanf(word.c_str(), "presses=%d", &presses) != 1)
      windows.push_back(word);
  SetLogSink([&](LogLevel level, std::string_view text) {
    if (level != LogLevel::Error) return;
    std::printf("Error: %.*s\n", static_cast<int>(text.size()), text.data());
  });
  UiRoot::GetInstance().SetScreen({720, 1280});
  const std::string content = ApplicationFolder().Root();
  if (windows.empty()) windows = AllWindows();
  int paidTwice = 0;
  for (const std::string& window : windows) {
    const size_t colon = window.find(':');
    const int32_t argument =
        colon == std::string::npos ? 0 : ParseNumber<int32_t>(window.substr(colon + 1)).value_or(0);
    for (const int delay : {0, 19}) { // frames: none, and 0.3 s
      std::printf("--- %s, answers after %.1f s\n", window.c_str(), delay * 0.016);
      std::fflush(stdout);
      const TempFolders folders;
      UiRoot::GetInstance().SetScreen({720, 1280});
      Player player(seed, delay, content);
      player.Play(window.substr(0, colon), argument, presses);
      paidTwice += player.m_paidTwice;
    }
  }
  std::printf("%d impatient double presses paid twice.\n", paidTwice);
  return paidTwice > 0;
}
