// What each publishing edition is and does differently: a row in edition.cpp.
#pragma once

#include "publishing/platform_type.h"

namespace lordward {

struct Edition {
    // Editions of one family share what their publisher asks for.
    enum Family : unsigned {
        publishers = 1 << 0,  // with legal texts that the player agrees to
        partners = 1 << 1,    // of the publisher's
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
