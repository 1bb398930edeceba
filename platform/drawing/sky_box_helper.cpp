#include "platform/drawing/sky_box_helper.h"

#include "platform/clock.h"
#include "platform/single_instance.h"

namespace orvane {

namespace {
struct LastSeen {
  int64_t frame = -1;
};
} // namespace

bool SkyBoxHelper::InView() { return SingleInstance<LastSeen>().frame == Clock::GetInstance().Frame(); }
void SkyBoxHelper::OnWillBeDrawn() { SingleInstance<LastSeen>().frame = Clock::GetInstance().Frame(); }

} // namespace orvane
