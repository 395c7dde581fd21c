#pragma once

namespace lordward {

// Gives the layers below what they ask of the features. Part of the start-up.
void FillFeatureHooks();

}  // namespace lordward
