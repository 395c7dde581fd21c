#pragma once

namespace lordward {

// Gives the layers below what they ask of the features, and the managers the windows that show their news.
// Part of the start-up.
void FillFeatureHooks();

}  // namespace lordward
