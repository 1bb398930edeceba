// The map of a generated place: what there is to find, and the line of its walls.
#pragma once
#include "game/features/minimap/map_picture.h"

namespace orvane {

struct MapBorderPiece : Row {};

class BigMinimapLogic : public MapPictureLogic {
public:
  BigMinimapLogic() : MapPictureLogic(eUI_BigMinimap, "ScrollView_BigMinimap", "Sprite_BigMinimap") {}
  static BigMinimapLogic* GetInstance() { return dynamic_cast<BigMinimapLogic*>(FindLogic(eUI_BigMinimap)); }
  void BuildBorder(); // once the map has been generated

private:
  Scales GetScales(bool big) const override;
  std::vector<CMapPointElement> CollectPoints() const override;
  std::optional<Vector2> ToPicture(Vector2 world) const override;
  void Refresh(const CWorldMapCfgPair& map) override;

  RowList<MapBorderPiece> m_border{m_ui, "Sprite_Bian", "Sprite_Line"};
};

} // namespace orvane
