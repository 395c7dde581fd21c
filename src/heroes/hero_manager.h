// The heroes of the game, and those that the player owns.
#pragma once

#include <map>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "heroes/hero_info.h"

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

  private:
    std::map<int, const HeroEntity*> configs_;
    std::map<int, HeroInfo> heroes_;
};

}  // namespace lordward
