// The heroes of the game, and those that the player owns.
#pragma once

#include <map>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "heroes/hero_info.h"

class BuffEntity;
class HeroLevelPropExperimentsEntity;

namespace lordward {

class JsonValue;

class HeroManager : public ISingletonManager<HeroManager>, public IBaseManager {
  public:
    void Init() override;
    void Clear() override;

    const std::map<int, const HeroEntity*>& GetHeroConfig() const { return configs_; }
    // None for an unknown hero.
    const HeroEntity* GetHeroConfigById(int heroId) const;

    // Takes the login's list in place of the heroes known so far.
    void InitHeroInfo(const JsonValue& heroes);
    const std::map<int, HeroInfo>& GetHeroInfo() const { return heroes_; }
    // One that the player owns, or that was lent to him for the running battle; none otherwise.
    const HeroInfo* GetHeroInfoById(int heroId) const;

    const BuffEntity* GetBuffConfigById(int id) const;
    // Attributes that testers fight with.
    const HeroLevelPropExperimentsEntity* GetmHeroLevelPropExperimentEntity(int level) const;

  private:
    std::map<int, const HeroEntity*> configs_;
    std::map<int, const BuffEntity*> buffs_;
    std::map<int, const HeroLevelPropExperimentsEntity*> experiments_;
    std::map<int, HeroInfo> heroes_;
};

}  // namespace lordward
