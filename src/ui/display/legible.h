// Texts on faces and items that are shown small.
#pragma once

#include <algorithm>

#include "engine/core/scene_object.h"
#include "engine/ui/label.h"

namespace lordward {

// Keeps a text readable on something that is drawn at a scale below 1.
inline void KeepLegible(const Label& label, float scale) {
    constexpr float smallest = 17;
    const float shown = label.FontSize() * std::max(scale, 0.3f);
    label.Owner()->SetLocalScale(Vector3(std::max(smallest / shown, 1.0f)));
}

}  // namespace lordward
