// Starts routines that have no object of their own; they survive scene loads.
#pragma once

#include "engine/core/routine.h"

namespace lordward {

class OrdoCoroutine {
  public:
    static RoutineHandle DispatchService(Routine routine);
    static void StopService(RoutineHandle handle) { handle.Stop(); }
};

}  // namespace lordward
