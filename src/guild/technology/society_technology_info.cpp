/*
 * Reads the state of one technology from JSON and derives its level and time left from the clock
 * at each call, so nothing needs an update when a research ends.
 */
#include "guild/technology/society_technology_info.h"

#include "net/game_manager.h"

namespace lordward {

SocietyTechnologyInfo::SocietyTechnologyInfo(const JsonValue& json)
    : id(json.Get("id").GetInt()),
      developEndTime(json.Get("developEndTime").GetLong()),
      level_(json.Get("level").GetInt()) {}

// With a stored level of 5 this gives 4 while 60 seconds are left, and 5 from 0 seconds on.
int SocietyTechnologyInfo::Level() const { return TimeLeft() > 0 ? level_ - 1 : level_; }

std::int64_t SocietyTechnologyInfo::TimeLeft() const {
    return developEndTime - GameManager::Instance().GetCurrentTime();
}

}  // namespace lordward
