// Showing the cities, and following the hero between them.
#include "game/features/main_screens/world_map.h"

#include "game/data/cfg_data.h"
#include "game/features/main_screens/city_detail.h"
#include "game/features/main_screens/city_trip.h"
#include "game/tables/hero_tables.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/ui_common.h"
#include "game/world/cities.h"
#include "game/world/main_role_player.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static constexpr int kTile = 512;
static constexpr float kScreenWidth = 720, kScreenHeight = 1280; // that the layout is made for
static constexpr float kDotStep = 20;

static const WZ_GameMain_FightData& Trip() { return WZ_GameMain_FightData::GetInstance(); }

void WorldMap::InitData() {
  Panel_CityBtn.OnCreate([](CityCellCtrl& cell) {
    cell.OnClick([&cell] {
      auto* detail = WZ_CityDetailLogic::GetInstance();
      if (detail && !Trip().IsMoving()) detail->ShowCityDetail(cell.m_nCityID);
    });
  });
}

void WorldMap::Refresh() {
  if (!m_bInitBigMapBg) InitBigMapBg();
  const auto cities = CWorldMapCfgTable::GetShowCityList();
  Panel_CityBtn.Fill(cities.size(), [&](CityCellCtrl& cell, size_t i) { cell.UpdateData(*cities[i]); });
  RefresheMapInfo();
  ShowMarker();
  ShowWay();
  UpdateRolePos();
}

void WorldMap::InitBigMapBg() {
  m_bInitBigMapBg = true;
  const int columns = std::max(Cfg_Data::Instance().m_nBigMapColumn, 1);
  const int count = std::max(Cfg_Data::Instance().m_nBigMapBgCount, 0);
  Sprite_CityBgCollider->SetSize(columns * kTile, (count + columns - 1) / columns * kTile);
  if (Grid* grid = Grid_CityBg.GetObject() ? Grid_CityBg.GetObject()->GetComponent<Grid>() : nullptr)
    grid->SetPerLine(columns);
  const auto* pictures = IconAtlasLogic::GetInstance();
  Grid_CityBg.Fill(static_cast<size_t>(count), [&](CityTile& tile, size_t i) {
    tile.Object().SetName("BigMap_" + std::to_string(i + 1));
    if (pictures) pictures->SetCityTextureBg(tile.Object().GetComponent<TextureWidget>(), tile.Object().Name());
  });
}

void CityCellCtrl::UpdateData(const CWorldMapCfgPair& city) {
  static constexpr Color kInk{0.23f, 0.19f, 0.165f, 1}, kPale{0.52f, 0.47f, 0.4f, 1}, kPaper{0.976f, 0.953f, 0.902f, 1};
  m_nCityID = city.m_nMapId;
  const bool locked = HeroCities::IsLockCity(&city), home = m_nCityID == HeroCities::GetHangMapID();
  Object().SetName("City_" + std::to_string(m_nCityID));
  Object().SetLocalPosition(city.m_vecMapBtnPos);
  if (const auto* atlases = IconAtlasLogic::GetInstance())
    atlases->SetSpriteInfo(Sprite_BtnBg.Get(), city.m_strMapSpriteName_shang, eShowType_BigMapIcon, true);
  const float light = locked ? 0 : 1;
  UICommon::ShowBtnColor(&Object(), light, light, light, 1);
  Label_title->SetText(city.m_strMapName);
  Label_title->SetColor(home ? kPaper : locked ? kPale : kInk);
  BtnLock.SetActive(locked);
  Sprite_Home.SetActive(home);
}

void WorldMap::RefresheMapInfo() {
  const CWorldMapCfgPair* city = CWorldMapCfgTable::GetWorldMapCfgPair(HeroCities::GetHangMapID());
  if (!city) return;
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const float more = 1 + (hero ? hero->m_welfare.GetVipAutomatic() : 0);
  const auto aMinute = [&](int32_t income) {
    return FormatText("{0}/分", {static_cast<int32_t>(more * static_cast<float>(income))});
  };
  Label_CityName->SetText(city->m_strMapName);
  Label_RewardMoney->SetText(aMinute(city->m_nSecondsMoney));
  Label_RewardPotential->SetText(aMinute(city->m_nSecondsPotential));
}

// --- The hero ---

void WorldMap::ShowMarker() {
  const CWorldMapCfgPair* city = CWorldMapCfgTable::GetWorldMapCfgPair(HeroCities::GetHangMapID());
  Sprite_MainRolePhoto.SetActive(city != nullptr);
  if (!city) return;
  Sprite_MainRolePhoto->SetLocalPosition(Trip().IsMoving() ? Trip().Place() : city->m_vecMapBtnPos);
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  const uint8_t head = player ? player->m_values.m_charinfo.baseinfo.aptotic.ucHeadPic : 0;
  const CHeroPair* face = CHeroTable::GetHeroPair(head ? head : 1);
  Sprite_MainRolePic.SetActive(face != nullptr);
  const auto* atlases = IconAtlasLogic::GetInstance();
  if (face && atlases) atlases->SetSpriteInfo(Sprite_MainRolePic.Get(), face->m_strIconFile, eShowType_Hero, false);
}

void WorldMap::UpdateRoleMovePos() {
  if (Trip().IsMoving()) Sprite_MainRolePhoto->SetLocalPosition(Trip().Place());
  const bool isResized = ScrollView_BigMap && ScrollView_BigMap->ViewSize() != m_viewShown;
  if (Trip().IsMoving() || isResized) UpdateRolePos();
  if (m_wayShown != Trip().GetMovePath().size()) ShowWay();
}

// Dots from his target back to him, so that they stay where they are while he comes nearer.
void WorldMap::ShowWay() {
  const std::vector<Vector3>& path = Trip().GetMovePath();
  m_wayShown = path.size();
  std::vector<Vector3> dots;
  float until = kDotStep;
  for (size_t i = path.size(); i-- > 0;) {
    const Vector3 from = path[i], to = i > 0 ? path[i - 1] : Trip().Place();
    const float dx = to.x - from.x, dy = to.y - from.y, length = std::hypot(dx, dy);
    for (; until < length; until += kDotStep)
      dots.push_back({from.x + dx * until / length, from.y + dy * until / length, 0});
    until -= length;
  }
  Panel_Way.Fill(dots.size(), [&](WayDot& dot, size_t i) { dot.Object().SetLocalPosition(dots[i]); });
}

float WorldMap::RoomBeside() const {
  if (!Sprite_CityBgCollider || !ScrollView_BigMap) return 0;
  const float seen = std::min(ScrollView_BigMap->ViewSize().x, static_cast<float>(Sprite_CityBgCollider->Width()));
  return std::max(seen - kScreenWidth, 0.0f) / 2;
}

// The map's upper left corner lies in that of the layout's screen; a higher screen shows more above and below.
void WorldMap::UpdateRolePos() {
  if (!Sprite_MainRolePhoto || !Sprite_CityBgCollider || !ScrollView_BigMap) return;
  const Vector3 place = Sprite_MainRolePhoto->LocalPosition();
  const Vector2 view = m_viewShown = ScrollView_BigMap->ViewSize();
  const float left = (view.x - kScreenWidth) / 2, top = (view.y - kScreenHeight) / 2;
  const auto width = static_cast<float>(Sprite_CityBgCollider->Width()),
             height = static_cast<float>(Sprite_CityBgCollider->Height());
  const float x = view.x > width ? (width - kScreenWidth) / 2 // in the middle of a wide screen
                                 : std::clamp(place.x - view.x / 2, 0.0f, width - view.x) + left;
  const float y = std::min(std::max(place.y + view.y / 2, view.y - height), 0.0f) - top;
  UICommon::SetScrollViewPos(Panel_BigMap, std::trunc(x), std::trunc(y));
}

} // namespace orvane
