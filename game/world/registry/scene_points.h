// The points of the present map and what stands on them: monsters, people, gates, chests, herbs. The server names them;
// on a generated map the client finds a place for each and tells the server.
#pragma once
#include "engine/world/generated_maps.h"
#include "game/data/auto_scene_data.h"

#include <span>

namespace orvane {

struct CWorldMapCfgPair;
struct Msg_S_C_AckMapElement;

class ScenePoints {
public:
  static ScenePoints& GetInstance();

  // The server's list for this map: all who stood there go, and these come. Maps of battles have none.
  void Fill(const Msg_S_C_AckMapElement& msg);

  // --- Generated maps ---
  // Before the hero goes there: one that he has been on comes back as it was, unless it is to be reset.
  void SetCurAutoSceneData(const CWorldMapCfgPair& map, bool bReset);
  void RemoveScenePoint(int32_t iTile);  // also from the hero's save
  void FillSceneMapPointRandom_Server(); // at random; the server keeps it
  std::optional<Vector3> TakePlace();    // where nothing stands yet; none when it is full
  static bool PlaceHero(Vector3 place);
  bool RandomExploreMapPos();                  // he stands somewhere else; false where no place is free
  bool IsFilled() const { return m_isFilled; } // the hero stands where he entered

private:
  using Elements = std::span<const TESK_SceneItemPoint>;
  static void FillOrdinary(Elements elements);
  void FillGenerated(Elements elements, const CWorldMapCfgPair& map, bool isKnown);
  std::optional<WalkableTile> TakeTile();

  std::vector<Vector3> m_lstTmpScenePoint; // places that are taken
  bool m_isFilled = false;
};

// What stands on a point comes into the scene.
void CreateBySceneItemPoint(SceneItemPoint& point);

} // namespace orvane
