// The services of this machine: none.
#include "platform/services.h"

#include "platform/single_instance.h"

namespace orvane {

PhoneServices& PhoneServices::GetInstance() { return SingleInstance<PhoneServices>(); }

} // namespace orvane
