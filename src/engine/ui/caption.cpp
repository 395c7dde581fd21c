#include "engine/ui/caption.h"

namespace lordward {

REGISTER_COMPONENT(Caption);

}  // namespace lordward
