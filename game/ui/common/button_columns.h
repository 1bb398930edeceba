// Columns of round buttons lie over the world and its map. Names behind them step aside, so that they can be read.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

namespace orvane {

// On the object that holds the buttons, at one side of the screen.
class ButtonColumn : public Component {
protected:
  void OnEnabled() override;
  void OnDisabled() override;
};

// How far something of half this size has to go to the side that belongs so high above the middle of an object.
float StepAside(const SceneObject& object, float height, Vector2 half);

// Lets its object do so. Layout fields: width, height.
class StepsAside : public Component {
protected:
  void OnCreated() override { SetSteps(LateStep); }
  void OnLateFrame() override;
  void ReadFields(const TemplateFields& fields) override;

  Vector2 m_size;
};

// On a place of the map, house and name in one. Both go when the buttons cover the house: nobody could tell what a name
// beside an empty spot belongs to. Layout fields: width, height of the name that steps aside.
class FadesAside : public StepsAside {
protected:
  void OnLateFrame() override;
};

} // namespace orvane
