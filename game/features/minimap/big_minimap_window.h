// The map of a generated place, drawn as far as the hero has seen it, with what there is to find.
#pragma once
#include "game/features/minimap/map_picture.h"
#include "game/ui/window_ids/world.h"

namespace orvane {

class BigMinimapLogic : public MapPictureLogic {
public:
  BigMinimapLogic() : MapPictureLogic(eUI_BigMinimap, "ScrollView_BigMinimap", "Sprite_BigMinimap") {}
  static BigMinimapLogic* GetInstance() { return dynamic_cast<BigMinimapLogic*>(FindLogic(eUI_BigMinimap)); }
  void UpdateUI(const FrameTime& time) override;

private:
  Scales GetScales(bool big) const override;
  std::vector<CMapPointElement> CollectPoints() const override;
  std::optional<Vector2> ToPicture(Vector2 world) const override;
  void Refresh(const CWorldMapCfgPair& map) override;
  void DrawMap();

  Vector2 m_drawnAt; // where the hero was then
};

} // namespace orvane
