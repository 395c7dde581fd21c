#include "engine/ui/way_out.h"

namespace lordward {

REGISTER_COMPONENT(WayOut);

}  // namespace lordward
