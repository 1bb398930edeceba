// What stands on the generated maps, where the client has put it.
#pragma once
#include "net/records/map_elements.h"

namespace orvane {

class SamplePlayer;

const TESK_SceneItemPoint* FindElement(SamplePlayer& player, int32_t map, int32_t element); // null when it is gone
void RemoveElement(SamplePlayer& player, int32_t map, int32_t element);
void ForgetMap(SamplePlayer& player, int32_t map); // it is another one at the next visit
void LeaveMap(SamplePlayer& player);               // if a day has begun while he was there, it is full again

} // namespace orvane
