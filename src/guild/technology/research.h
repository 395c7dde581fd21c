#pragma once

#include <cstdint>
#include <string>

class TechnologyEntity;
class TechnologyLevelEntity;

namespace lordward {

class SocietyTechnologyInfo;

// What the windows show about a technology.
class Research {
  public:
    explicit Research(const TechnologyEntity& row);

    const SocietyTechnologyInfo* record;   // null: not researched yet
    int level = 0;                         // the level that holds now
    const TechnologyLevelEntity* current;  // null at level 0
    const TechnologyLevelEntity* next;     // null at the last level

    std::int64_t TimeLeft() const;
    // How far the running research has come, from 0 to 1.
    float Progress() const;
    // The technology's bonus now, and at the next level; at the last level both are the same.
    std::string CurrentText() const;
    std::string NextText() const;

  private:
    const TechnologyEntity* row_;
};

}  // namespace lordward
