// The small map of a stage: ways out, people, herbs and ore, chests.
#pragma once
#include "game/features/minimap/map_picture.h"
#include "game/ui/window_ids/world.h"

namespace orvane {

class MiniMapLogic : public MapPictureLogic {
public:
  MiniMapLogic() : MapPictureLogic(eUI_MiniMap, "ScrollView_Worldmap", "Sprite_MapBg") {}
  static MiniMapLogic* GetInstance() { return dynamic_cast<MiniMapLogic*>(FindLogic(eUI_MiniMap)); }
  void Open(int32_t nArgument) override; // by the tab's button: the map of this place, large
  void UpdateUI(const FrameTime& time) override;

private:
  std::string WidgetTag() const override { return "UI/Map"; }
  Scales GetScales(bool big) const override;
  std::vector<CMapPointElement> CollectPoints() const override;
  std::optional<Vector2> ToPicture(Vector2 world) const override;
  void Refresh(const CWorldMapCfgPair& map) override;

  Bound<Label> Label_LoadTips{m_ui, "Label_LoadTips"}; // until the pictures have come
  Bound<Sprite> Sprite_Compass{m_ui, "Sprite_Compass"};
};

} // namespace orvane
