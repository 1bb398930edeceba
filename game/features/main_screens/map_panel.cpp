// The small and the large form of a map, and what is marked on it.
#include "game/features/main_screens/map_panel.h"

#include "game/slots/creature_slots.h"
#include "game/ui/ui_common.h"
#include "game/world/creature/biology.h"

#include <algorithm>
#include <cmath>

namespace orvane {

void MapPanel::InitData(std::function<void(bool big)> change) {
  Button_Minimap.OnClick([change] { change(true); });
  Button_Close.OnClick([change] { change(false); });
  Sprite_Bg.OnClick([change] { change(false); }); // anywhere beside the map
}

void MapPanel::SetBig(bool big, const Scales& scales) {
  m_big = big;
  m_isCentred = false;
  for (const Bound<SceneObject>* shown : {&Label_CloseTips, &Sprite_Bg}) shown->SetActive(big);
  Label_MapName.SetActive(big);
  Button_Close.SetActive(big);
  Button_Minimap.SetActive(!big);
  const float scale = big ? scales.big : scales.small, icon = (big ? scales.bigIcon : scales.smallIcon) / scale;
  Picture->Object().SetLocalScale({scale, scale, 1});
  if (SceneObject* points = Panel_Points.GetObject())
    for (SceneObject* point : points->Children()) point->SetLocalScale({icon, icon, 1});

  SceneObject* frame = big ? Sprite_Bg.GetObject() : Button_Minimap.GetObject();
  if (!frame || !View || !View->Object().Parent()) return;
  View->Object().Parent()->SetPosition(frame->Position());
  const float rim = big ? 14 : 4;
  View->SetAnchors(frame, rim, rim, -rim, -rim);
}

// --- The markers ---

static const char* PictureOf(const CMapPointElement& point) {
  switch (point.m_eType) {
  case eMatchType_None: return "17";
  case eMatchType_NPC: return point.hasQuest ? "18" : "";
  case eMatchType_BornPoint: return "14";
  case eMatchType_Transport: return "15";
  case eMatchType_TreasureBox: return "22";
  case eMatchType_BOSS: return "16";
  case eMatctType_CaiJi: return "20";
  case eMatctType_WaKuang: return "21";
  default: return "";
  }
}

void MapPanel::ShowPoints(std::vector<CMapPointElement> points, Transform place) {
  m_points = std::move(points);
  m_transform = std::move(place);
  m_hero = {};
  Panel_Points.Fill(m_points.size(), [&](MapPointRow& row, size_t i) {
    const CMapPointElement& point = m_points[i];
    const Vector2 at = m_transform(point.WorldPos);
    row.Object().SetLocalPosition({at.x, at.y, 0});
    const std::string picture = PictureOf(point);
    row.m_Sprite.SetActive(!picture.empty());
    row.m_Sprite->SetSpriteName(picture);
    row.m_Sprite->SetDepth(i == 0 ? 1 : 0);
    const bool isNamed = point.m_eType == eMatchType_Transport;
    row.m_Label.SetActive(m_big && !picture.empty());
    row.m_Label->SetText(
        FormatText("{0}({1},{2})", {isNamed ? point.m_strName : "", static_cast<int32_t>(point.WorldPos.x),
                                    static_cast<int32_t>(point.WorldPos.y)}));
    if (i == 0) m_hero = &row.Object();
  });
}

void MapPanel::Follow(bool keepInside) {
  const CBiology* body = CreatureSlots::Get().hero();
  if (!m_hero) return;
  if (body) m_points[0].WorldPos = {body->GetPos().x, body->GetPos().z};
  const Vector2 at = m_transform(m_points[0].WorldPos);
  m_hero->SetLocalPosition({at.x, at.y, 0});
  if (!m_big || !m_isCentred) Centre(keepInside);
  m_isCentred = true;
}

void MapPanel::Centre(bool keepInside) {
  if (!View || !Picture) return;
  const float scale = Picture->Object().LocalScale().x;
  Vector2 at = m_transform(m_points[0].WorldPos) * scale;
  if (keepInside) {
    const auto within = [&](float value, int size, float seen) {
      const float room = std::max(0.0f, (scale * static_cast<float>(size) - seen) / 2);
      return std::clamp(value, -room, room);
    };
    at = {within(at.x, Picture->Width(), View->ViewSize().x), within(at.y, Picture->Height(), View->ViewSize().y)};
  }
  View->Object().SetLocalPosition({-at.x, -at.y, 0});
  View->SetClipOffset(at);
}

} // namespace orvane
