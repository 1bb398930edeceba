// What the game asks of running effects, whatever draws them. A component of that kind also derives from this.
#pragma once

namespace orvane {

class ParticleSystem {
public:
  enum Mode { Billboard, Stretched, Mesh }; // what a particle looks like

  virtual ~ParticleSystem() = default;
  virtual Mode GetMode() const { return Billboard; }
  virtual void Stop() = 0;  // no new particles
  virtual void Clear() = 0; // none at all, as before its start

  float m_startSize = 1, m_startLifetime = 1; // factors
};

} // namespace orvane
