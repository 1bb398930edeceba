#include "game/features/minimap/map_picture.h"

#include "engine/core/number.h"
#include "engine/core/text.h"
#include "game/core/game_data.h"
#include "game/slots/hero_view.h"
#include "game/tables/world_map_tables.h"
#include "game/world/creature/biology.h"
#include "game/world/hero/hero_body.h"
#include "game/world/registry/npc_mgr.h"
#include "platform/ui/window_look.h"

#include <algorithm>

namespace orvane {

void MapPictureLogic::InitData() {
  m_ui.Button_Minimap.OnClick([this] { Enlarge(); });
  m_ui.Button_Close.OnClick([this] { Shrink(); });
  m_ui.Sprite_Bg.OnClick([this] { Shrink(); });
}

// While the map is held, nothing zooms the world behind it.
void MapPictureLogic::OnBtnPress(SceneObject* obj, bool bIsPressDown) {
  const bool closes = obj == m_ui.Button_Close.GetObject() || obj == m_ui.Sprite_Bg.GetObject();
  closes ? OnBtnCloseWindowPress(obj, bIsPressDown) : Logic::OnBtnPress(obj, bIsPressDown);
  GameData::GetInstance().m_bMovingUI = bIsPressDown;
}

// --- Small and large ---

static int32_t MapOfHero() {
  const HeroView* hero = HeroView::Get();
  return hero ? hero->GetMapID() : 0;
}

void MapPictureLogic::SetVisible(bool show) {
  if (m_enlarged && m_enlargedOn == MapOfHero()) return;
  m_enlarged = false;
  Logic::SetVisible(show);
  if (show)
    LayOut();
  else
    GameData::GetInstance().m_bMovingUI = false;
}

void MapPictureLogic::Enlarge() {
  m_enlarged = true;
  m_enlargedOn = MapOfHero();
  LayOut();
}

void MapPictureLogic::Shrink() {
  m_enlarged = false;
  LayOut();
}

void MapPictureLogic::LayOut() {
  const HeroView* hero = HeroView::Get();
  const CWorldMapCfgPair* map = hero ? CWorldMapCfgTable::GetWorldMapCfgPair(hero->GetMapID()) : nullptr;
  if (!map) {
    m_enlarged = false;
    return Logic::SetVisible(false);
  }
  m_ui.Label_MapName->SetText(map->m_strMapName);
  m_ui.Label_MapName.SetActive(m_enlarged);
  m_ui.Label_CloseTips.SetActive(m_enlarged);
  m_ui.Sprite_Bg.SetActive(m_enlarged);
  m_ui.Button_Close.SetActive(m_enlarged);
  m_ui.Button_Minimap.SetActive(!m_enlarged);
  FitView();
  Refresh(*map);
  InitWeightInfo();
}

const SceneObject* MapPictureLogic::Frame() const {
  return m_enlarged ? m_ui.Sprite_Bg.GetObject() : m_ui.Button_Minimap.GetObject();
}

// The view fills the small map's frame, or that of the large one.
void MapPictureLogic::FitView() {
  constexpr float kSmallEdge = 5, kLargeEdge = 26;
  ClipPanel* panel = m_ui.m_view ? m_ui.m_view->Panel() : nullptr;
  const SceneObject* frame = Frame();
  const Widget* border = frame ? frame->GetComponent<Widget>() : nullptr;
  if (!panel || !border) return;
  const float edge = 2 * (m_enlarged ? kLargeEdge : kSmallEdge);
  panel->SetViewSize({static_cast<float>(border->Width()) - edge, static_cast<float>(border->Height()) - edge});
  if (SceneObject* holder = panel->Object().Parent()) holder->SetPosition(frame->Position());
  const float scale = GetScales(m_enlarged).picture;
  m_ui.m_picture->Object().SetLocalScale({scale, scale, 1});
}

// --- What is marked ---

int32_t MapPictureLogic::TipOf(int32_t nNpcID) {
  const int32_t id = GameNpcMgr::GetInstance().GetNpcServerID(nNpcID);
  return id < 1 ? eNpcTips_None : CNpcInfoMgr::Instance().UpdateNpcTipsType(id);
}

static std::string_view SpriteOf(const CMapPointElement& point) {
  switch (point.m_eType) {
  case eMatchType_None: return "17";
  case eMatchType_NPC: return point.m_eNpcTipsType == eNpcTips_None ? "" : "18";
  case eMatchType_BornPoint: return "14";
  case eMatchType_Transport: return "15";
  case eMatchType_TreasureBox: return "22";
  case eMatchType_BOSS: return "16";
  case eMatctType_CaiJi: return "20";
  case eMatctType_WaKuang: return "21";
  default: return "";
  }
}

namespace {
struct Place {
  Vector2 middle, size;
  bool Covers(const Place& other) const {
    return std::abs(middle.x - other.middle.x) < (size.x + other.size.x) / 2 &&
           std::abs(middle.y - other.middle.y) < (size.y + other.size.y) / 2;
  }
};
} // namespace

// Below its sign, above it or beside it; one without room is hidden. The first ones choose first.
void MapPictureLogic::PartLabels() const {
  constexpr float kAbove = 34, kGap = 4; // from the middle of the sign, and between what stands there
  const float scale = GetScales(m_enlarged).marks;
  const auto placeOf = [&](const MapPointWeight& mark, Vector2 beside, Vector2 size) {
    const Vector3 at = mark.Object().LocalPosition();
    return Place{Vector2{at.x, at.y} + beside * scale, size * scale};
  };
  const auto signOf = [](const MapPointWeight& mark) {
    return Vector2{static_cast<float>(mark.m_sprite->Width()), static_cast<float>(mark.m_sprite->Height())};
  };
  std::vector<Place> taken;
  for (const Ref<MapPointWeight>& mark : m_named)
    if (mark && mark->m_sprite) taken.push_back(placeOf(*mark, {}, signOf(*mark)));
  for (const Ref<MapPointWeight>& mark : m_named) {
    if (!mark || !mark->m_label || !mark->m_sprite) continue;
    mark->m_label.SetActive(false);
    const Vector2 text = mark->m_label->PrintedSize() + Vector2{kGap, kGap};
    const float aside = (signOf(*mark).x + text.x) / 2 + 1; // just clear of its own sign
    for (const Vector2 beside : {Vector2{0, -kAbove}, {0, kAbove}, {aside, 0}, {-aside, 0}}) {
      const Place place = placeOf(*mark, beside, text);
      if (std::ranges::any_of(taken, [&](const Place& other) { return place.Covers(other); })) continue;
      mark->m_label->Object().SetLocalPosition({beside.x, beside.y, 0});
      mark->m_label.SetActive(true);
      taken.push_back(place);
      break;
    }
  }
}

void MapPictureLogic::InitWeightInfo() {
  const HeroBody* hero = HeroBody::Get();
  if (!hero) return m_ui.m_marks.Fill(0, [](auto&, size_t) {});
  std::vector<CMapPointElement> points = CollectPoints();
  points.push_back({eMatchType_None, {hero->GetPos().x, hero->GetPos().z}, {}, {}}); // before all others
  m_named.clear();
  m_ui.m_marks.Fill(points.size(), [&](MapPointWeight& mark, size_t i) {
    ShowPoint(mark, points[i]);
    const bool isFirst = points[i].m_eType == eMatchType_None || !points[i].m_strName.empty();
    if (m_enlarged && !SpriteOf(points[i]).empty())
      m_named.insert(isFirst ? m_named.begin() : m_named.end(), Ref(&mark));
  });
  PartLabels();
  m_centers = true;
  FollowHero();
}

static std::string TextOf(std::string_view name, Vector2 world) {
  return FormatText("{0}({1},{2})", {name, Saturate<int32_t>(world.x), Saturate<int32_t>(world.y)});
}

void MapPictureLogic::ShowPoint(MapPointWeight& mark, const CMapPointElement& point) {
  const std::string_view picture = SpriteOf(point);
  mark.m_sprite.SetActive(!picture.empty());
  mark.m_label.SetActive(false); // see PartLabels
  mark.m_sprite->SetSpriteName(picture);
  if (const AtlasSprite* known = mark.m_sprite->AtlasEntry()) mark.m_sprite->SetSize(known->width, known->height);
  mark.m_label->SetText(TextOf(point.m_strName, point.world));
  const float scale = GetScales(m_enlarged).marks;
  mark.Object().SetLocalScale({scale, scale, 1});
  if (const auto place = ToPicture(point.world)) mark.Object().SetLocalPosition({place->x, place->y, 0});
  if (point.m_eType == eMatchType_None) m_heroMark = &mark;
}

// --- Where the hero is ---

void MapPictureLogic::UpdateUI(const FrameTime&) {
  constexpr Color kPaper, kPaperAtNight{0.42f, 0.44f, 0.54f, 1};
  if (!IsShow()) return;
  m_ui.m_picture->SetColor(WindowLook::GetInstance().m_dark ? kPaperAtNight : kPaper);
  const Vector3 place = Frame() ? Frame()->Position() : Vector3();
  if (std::exchange(m_framePlace, place) != place) FitView(); // the screen has another size, as of some frames ago
  FollowHero();
}

// The small one goes with him. The player may drag the large one, so it only begins where he is.
void MapPictureLogic::FollowHero() {
  const HeroBody* hero = HeroBody::Get();
  const Vector2 world = hero ? Vector2{hero->GetPos().x, hero->GetPos().z} : Vector2();
  const auto place = hero ? ToPicture(world) : std::nullopt;
  if (!place || !m_heroMark) return;
  const Vector3 at{place->x, place->y, 0};
  if (m_heroMark->Object().LocalPosition() != at) {
    m_heroMark->Object().SetLocalPosition(at);
    m_heroMark->m_label->SetText(TextOf({}, world));
    PartLabels();
  }
  if (std::exchange(m_centers, false) || !m_enlarged) CenterOn(*place);
}

void MapPictureLogic::CenterOn(Vector2 place) {
  ClipPanel* panel = m_ui.m_view ? m_ui.m_view->Panel() : nullptr;
  if (!panel) return;
  const float scale = m_ui.m_picture->Object().LocalScale().x;
  const auto inside = [scale](float at, int length, float seen) { // the view never leaves the picture
    const float room = std::max(0.f, (scale * static_cast<float>(length) - seen) / 2);
    return std::clamp(scale * at, -room, room);
  };
  const Vector2 offset{inside(place.x, m_ui.m_picture->Width(), panel->ViewSize().x),
                       inside(place.y, m_ui.m_picture->Height(), panel->ViewSize().y)};
  panel->SetClipOffset(offset);
  panel->Object().SetLocalPosition({-offset.x, -offset.y, 0});
}

} // namespace orvane
