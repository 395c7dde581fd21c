#pragma once

#include <cstdint>
#include <string>

class TechnologyEntity;
class TechnologyLevelEntity;

namespace lordward {

class SocietyTechnologyInfo;

// A technology as its windows tell of it.
class Research {
  public:
    explicit Research(const TechnologyEntity& row);

    const SocietyTechnologyInfo* record;   // none: nobody has looked into it yet
    int level = 0;                         // that holds now
    const TechnologyLevelEntity* current;  // none at level 0
    const TechnologyLevelEntity* next;     // none at the last level

    std::int64_t TimeLeft() const;
    // From 0 to 1.
    float Progress() const;
    // What it brings now, and at the next level, or still when there is none.
    std::string CurrentText() const;
    std::string NextText() const;

  private:
    const TechnologyEntity* row_;
};

}  // namespace lordward
