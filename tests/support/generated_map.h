// A generated map of the packed content, made at once from a number, without the game that plants it bit by bit.
#pragma once
#include "engine/world/generated_maps.h"

#include <map>
#include <string>

namespace orvane {

class GeneratedMap {
public:
  static bool Exists(const std::string& settings); // in the first scene
  GeneratedMap(const std::string& settings, int seed);
  ~GeneratedMap();
  GeneratedMap(const GeneratedMap&) = delete;
  GeneratedMap& operator=(const GeneratedMap&) = delete;

  SceneObject& Root() const { return m_builder->Object(); }
  Vector3 Spot(float part) const; // where one can walk, from the near end of the map to the far one
  void Plant(Vector3 hero);       // what he would see from there
  void WearPathTo(Vector3 place) { m_builder->WearPaths({place}); }
  void LightFrom(Vector3 hero) { m_builder->MoveHeroTo(hero); }
  Picture DrawMap(int side) const { return m_builder->DrawMap(side); }

private:
  AutoGenMapInfo& m_info;
  MapBuilder* m_builder = nullptr;
  std::map<int32_t, SceneObject*> m_models; // by the number that stands for their name here
};

} // namespace orvane
