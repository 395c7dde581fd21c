// The lord who leads the player's battles, as the server last described it.
#pragma once

#include <cstdint>
#include <map>

class MainHeroLevelEntity;
class PlayerMainHeroEntity;

namespace lordward {

class JsonValue;

class PlayerMainHeroInfo {
  public:
    explicit PlayerMainHeroInfo(const JsonValue& json);

    int id = 0;  // a SuzerainType
    std::int64_t exp = 0;
    std::int64_t battleSword = 0;
    int skinId = 0;
    int talentPoint = 0;  // points that aren't spent yet
    int resetCount = 0;
    const PlayerMainHeroEntity* config = nullptr;
    int level = 0;
    const MainHeroLevelEntity* mainHeroLevelEntity = nullptr;

    const PlayerMainHeroEntity* GetConfig() const { return config; }
    int GetLevel() const { return level; }
    void SetLevel(int to) { level = to; }

    void InitBattleProp(const JsonValue& list);
    // The lord's values by attribute (see BaseEntity::AttributeType).
    const std::map<int, float>& GetBattlePropDic() const { return battlePropDic_; }
    float GetValueByType(int attribute) const;

  private:
    std::map<int, float> battlePropDic_;
};

}  // namespace lordward
