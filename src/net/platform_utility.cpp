/*
 * Makes an id of 32 hexadecimal digits, eight from each random number, taking its lowest four bits
 * first.
 */
#include "net/platform_utility.h"

#include <random>

namespace lordward {

std::string PlatformUtility::GenerateGUID() {
    std::random_device device;
    std::string guid;
    while (guid.size() < 32) {
        for (unsigned bits = device(), digit = 0; digit < 8; ++digit, bits >>= 4)
            guid += "0123456789abcdef"[bits & 15];
    }
    return guid;
}

}  // namespace lordward
