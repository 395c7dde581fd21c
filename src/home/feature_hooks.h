#pragma once

namespace lordward {

// Sets the functions through which the layers below ask the features, and through which managers open their
// windows. Part of the start-up.
void FillFeatureHooks();

}  // namespace lordward
