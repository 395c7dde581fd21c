/*
 * Works out the next limit for level or power from steps and ends in the global settings. No state
 * is kept, and a settings list that is too short gives the limit back unchanged.
 */
#include "guild/members/limit_steps.h"

#include "config/global_config.h"

namespace lordward {

namespace {

template <class Number>
Number Wrap(Number limit, int lowest, int highest) {
    // Going past an end lands exactly on the other one, without carrying the rest of the step
    // over.
    if (limit < lowest) return highest;
    return limit > highest ? lowest : limit;
}

}  // namespace

int NextLevelLimit(int limit, bool isMore) {
    const std::vector<int>& setting = GlobalConfig::Instance().societyLevelLimit;
    if (setting.size() < 3) return limit;
    return Wrap(limit + (isMore ? setting[2] : -setting[2]), setting[0], setting[1]);
}

std::int64_t NextSwordLimit(std::int64_t limit, bool isMore) {
    const std::vector<int>& setting = GlobalConfig::Instance().societySwordLimit;
    if (setting.size() < 5) return limit;
    const int threshold = setting[3];
    const int step = (isMore ? limit >= threshold : limit > threshold) ? setting[4] : setting[2];
    return Wrap(limit + (isMore ? step : -step), setting[0], setting[1]);
}

}  // namespace lordward
