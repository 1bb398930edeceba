// Calling a list of handlers that may change meanwhile.
#include "platform/ui/handlers.h"

#include "platform/scene.h"

namespace orvane {

void Handlers::Add(Handler handler) {
  if (handler) m_handlers.push_back(std::move(handler));
}

void Handlers::Set(Handler handler) {
  Clear();
  Add(std::move(handler));
}

void Handlers::Clear() {
  m_handlers.clear();
  m_clears++;
}

void Handlers::Call() const {
  const unsigned clears = m_clears;
  for (const Handler& handler : std::vector(m_handlers)) {
    if (m_clears != clears) return;
    Guarded("handler", handler);
  }
}

} // namespace orvane
