#pragma once

#include <cstdint>

#include "foundation/json_value.h"

namespace lordward {

// How far the guild has come with one of its technologies. While a research runs, the server's level is
// already the one that it leads to.
class SocietyTechnologyInfo {
  public:
    SocietyTechnologyInfo() = default;
    explicit SocietyTechnologyInfo(const JsonValue& json);

    int id = 0;
    std::int64_t developEndTime = 0;

    // The level that holds now. It rises by itself once the running research is over.
    int Level() const;
    // Seconds until the running research is over; not positive when none runs.
    std::int64_t TimeLeft() const;

  private:
    int level_ = 0;
};

}  // namespace lordward
