#pragma once

#include "foundation/json_value.h"

namespace lordward {

// A guild's badge. Each value is the place of a part among the parts of its layer, from 1.
struct SocietyBadge {
    int icon = 1;
    int iconBg = 1;  // the colour of the icon
    int frame = 1;
    int frameBg = 2;  // the colour of the frame

    static SocietyBadge Read(const JsonValue& json) {
        return {json.Get("icon").GetInt(), json.Get("iconBg").GetInt(), json.Get("frame").GetInt(),
                json.Get("frameBg").GetInt()};
    }
    bool operator==(const SocietyBadge&) const = default;
};

}  // namespace lordward
