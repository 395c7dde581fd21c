// The guild's tables. The rows of the guild's boss and of the war's points are found by their numbers, all
// others by their place.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "config/row_index.h"

class SocietyBossEntity;
class SocietyBossLevelEntity;
class SocietyGiftEntity;
class SocietyItemEntity;
class SocietyLevelEntity;
class SocietyLogoEntity;
class SocietySignInEntity;
class SocietyWarPointEntity;
class SocietyWarPointRewardEntity;
class TechnologyEntity;
class TechnologyLevelEntity;
class TechnologySpeedUpEntity;

namespace lordward {

class SocietyTables {
  public:
    template <class Row>
    using Rows = std::vector<const Row*>;

    const Rows<SocietyLevelEntity>& GetSocietyLevelEntityList() const { return levels_; }
    // Levels begin at 1; null for a level that doesn't exist.
    const SocietyLevelEntity* GetSocietyLevelEntity(int level) const;
    int GetMaxNumberNum(int level) const;

    // The parts of badges by their kind (see GameUtil::societyLogoType); a single part by its place, from 0.
    const Rows<SocietyLogoEntity>& GetSocietyLogoListByType(int type) const;
    const SocietyLogoEntity* GetSocietyLogoList(int type, int sort) const;

    const SocietySignInEntity* GetSocietySignInEntity(int place) const;
    const SocietyGiftEntity* GetSocietyGift(int giftId) const { return gifts_.Get(giftId); }

    // Technologies by the page that shows them, a technology by its number, and its levels from 1.
    const Rows<TechnologyEntity>& GetTechnologyEntityList(int type) const;
    const TechnologyEntity* GetTechnologyEntity(int techId) const { return technologies_.Get(techId); }
    const TechnologyLevelEntity* GetTechnologyLevelEntity(int techId, int level) const;
    const Rows<TechnologySpeedUpEntity>& GetTechnologySpeedUpEntity() const { return speedUps_; }
    const TechnologySpeedUpEntity* GetTechnologySpeedUpEntity(int place) const;

    const Rows<SocietyWarPointEntity>& GetWarPointList() const { return warPoints_; }
    const SocietyWarPointEntity* GetWarPoint(int id) const;
    std::string GetWarPointName(int id) const;
    using WarPointRewards = RowIndex<int, const SocietyWarPointRewardEntity*>;
    const WarPointRewards& GetWarPointRewardDic() const { return warPointRewards_; }
    const SocietyWarPointRewardEntity* GetWarPointReward(int level) const {
        return warPointRewards_.Get(level);
    }

    const SocietyBossEntity* GetSocietyBossEntityById(int id) const { return bosses_.Get(id); }
    const SocietyBossLevelEntity* GetSocietyBossLevelEntityById(int id) const { return bossLevels_.Get(id); }
    // A kind of item in the warehouse.
    const SocietyItemEntity* GetSocietyItemEntity(int type, int quality) const {
        return items_.Get({type, quality});
    }

  protected:
    void LoadTables();

  private:
    Rows<SocietyLevelEntity> levels_;
    std::map<int, Rows<SocietyLogoEntity>> logos_;
    Rows<SocietySignInEntity> signIns_;
    RowIndex<int, const SocietyGiftEntity*> gifts_;
    RowIndex<int, const TechnologyEntity*> technologies_;
    std::map<int, Rows<TechnologyEntity>> technologyPages_;
    std::map<int, Rows<TechnologyLevelEntity>> technologyLevels_;
    Rows<TechnologySpeedUpEntity> speedUps_;
    Rows<SocietyWarPointEntity> warPoints_;
    WarPointRewards warPointRewards_;
    RowIndex<int, const SocietyBossEntity*> bosses_;
    RowIndex<int, const SocietyBossLevelEntity*> bossLevels_;
    RowIndex<std::pair<int, int>, const SocietyItemEntity*> items_;
};

}  // namespace lordward
