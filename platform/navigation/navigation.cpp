#include "platform/navigation/navigation.h"

#include "platform/clock.h"
#include "platform/log.h"
#include "platform/single_instance.h"

#include <utility>

namespace orvane {

static const int kSearchesAFrame = 20;

Navigation& Navigation::GetInstance() { return SingleInstance<Navigation>(); }

int32_t Navigation::Add(std::string_view file) {
  m_mesh = NavMesh::Read(file);
  m_id = m_mesh ? ++m_lastId : 0;
  if (!m_mesh) WriteLog(LogLevel::Error, "The navigation data is damaged");
  return m_id;
}

void Navigation::Remove(int32_t mesh) {
  if (!Valid(mesh)) return;
  m_mesh = nullptr;
  m_id = 0;
}

std::optional<Vector3> Navigation::Nearest(Vector3 point, float within) const {
  return m_mesh ? m_mesh->Nearest(point, within) : std::nullopt;
}

NavPath Navigation::FindPath(Vector3 from, Vector3 to) const { return m_mesh ? m_mesh->FindPath(from, to) : NavPath(); }

bool Navigation::TakeSearch() {
  const int64_t frame = Clock::GetInstance().Frame();
  if (std::exchange(m_frame, frame) != frame) m_searches = 0;
  return m_searches++ < kSearchesAFrame;
}

} // namespace orvane
