// Lets an object fall, fly and slide until it rests. Bodies never tumble: whoever wants a turn sets it.
#pragma once
#include "platform/collision/collider.h"

namespace orvane {

// Template fields: mass, drag, gravity, kinematic, constraints.
class RigidBody : public Component, public MovesItself {
public:
  // What holds still, as bits.
  enum Constraint : int32_t {
    FreezePositionX = 2,
    FreezePositionY = 4,
    FreezePositionZ = 8,
    FreezeRotation = 112,
    FreezeAll = 126
  };

  static constexpr Vector3 kGravity{0, -9.81f, 0};

  float m_mass = 1;
  float m_drag = 0; // share of the speed that is lost in a second
  bool m_useGravity = true;
  bool m_detectCollisions = true;
  bool m_kinematic = false; // only the game moves it
  int32_t m_constraints = 0;

  void SetVelocity(Vector3 velocity);
  void AddImpulse(Vector3 impulse); // a lighter body flies faster
  void Sleep();
  void WakeUp();
  bool Sleeping() const { return m_sleeping; }

protected:
  void OnCreated() override;
  void OnFixedStep() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  void MoveBy(Vector3 way);

  Vector3 m_velocity;
  float m_restTime = 0;
  bool m_sleeping = false;
};

} // namespace orvane
