/*
 * Joins four random numbers, each padded to eight hexadecimal digits so that the length is fixed.
 */
#include "foundation/guid.h"

#include <random>

#include "foundation/text_format.h"

namespace lordward {

std::string NewGuid() {
    std::random_device random;
    std::string digits;
    for (int i = 0; i < 4; ++i) digits += FormatText("{0:x8}", random());
    return digits;
}

}  // namespace lordward
