// The special rules of each publishing edition: a row in edition.cpp.
#pragma once

#include "publishing/platform_type.h"

namespace lordward {

struct Edition {
    // Editions of one family have the same special rules.
    enum Family : unsigned {
        publishers = 1 << 0,  // with legal texts that the player must accept
        partners = 1 << 1,    // partners of the publisher
        yy = 1 << 2,
        zeroPointOne = 1 << 3,
        tondel = 1 << 4,
        varsk = 1 << 5,
        corvane = 1 << 6,
        plessa = 1 << 7,
        quick = 1 << 8,  // their advertisements are counted
        pc = 1 << 9,
    };

    PlatformType type;
    unsigned families = 0;
    int vipLevelToTalk = 0;  // 0: the player's own level counts

    static const Edition& Current();
    static bool Is(PlatformType type) { return Current().type == type; }
    static bool Is(Family family) { return Current().families & family; }
};

}  // namespace lordward
