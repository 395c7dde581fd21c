/*
 * Gives each IDBuilder a random id and a name made of P00 and the file time at its construction.
 */
#include "foundation/id_builder.h"

#include <random>

#include "foundation/qz_utility.h"

namespace lordward {

std::string NewGuid() {
    std::random_device random;
    std::string digits;
    for (int i = 0; i < 4; ++i) digits += FormatText("{0:x8}", random());
    return digits;
}

IDBuilder::IDBuilder() : id_(NewGuid()), name_("P00" + std::to_string(QZUtility::GetStandardFileTime())) {}

}  // namespace lordward
