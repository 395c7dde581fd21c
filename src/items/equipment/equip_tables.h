// The tables of equipment. Unknown ids and rows give none.
#pragma once

#include <cstdint>
#include <map>
#include <tuple>
#include <utility>
#include <vector>

class EquipDevourEntity;
class EquipEntity;
class EquipStarEntity;
class EquipStrengthEntity;
class EquipSuitEntity;

namespace lordward {

class EquipTables {
  public:
    enum WeightType { WeightOfEquip = 1, WeightOfHero = 2 };
    // Pieces of this quality are strengthened by other talents than the rest, and they can devour.
    static constexpr int RedEquipQuality = 6;

    const EquipEntity* GetEquipConfigOfId(int id) const;
    // The cost of a level, by the part on which the piece is worn and its quality.
    const EquipStrengthEntity* GetEquipStrengthConfig(int part, int quality, int level) const;

    const EquipStarEntity* GetEquipStarConfig(int equipId, int star) const;
    // The experience gathered since a star, and the experience between that star and the next one.
    std::int64_t GetEquipStarExp(int equipId, std::int64_t exp, int star) const;
    std::int64_t GetUpLevelExp(int equipId, int star) const;

    // The weight of a piece, or the weight that a hero can carry, by quality.
    int GetWeight(WeightType type, int quality) const;

    // The bonuses of a suit for more and more of its pieces, in the table's order.
    using Suits = std::vector<const EquipSuitEntity*>;
    const Suits& GetEquipSuitConfigOfSuitId(int suitId) const;

    // Devouring leads from stage to stage: a few blessings, then a potential awakes.
    const EquipDevourEntity* GetEquipDevourEntity(int equipId, int stage) const;
    // The stage in which a potential awakes; and those of all potentials, by their level.
    const EquipDevourEntity* GetMaxBlessingEquipDevourEntity(int equipId, int potentialLevel) const;
    using Potentials = std::map<int, const EquipDevourEntity*>;
    Potentials GetAllPotentialByID(int equipId) const;
    bool IsLastLevel(const EquipDevourEntity& stage) const;
    // Whether the next blessing awakens the potential.
    bool IsShowNextActive(const EquipDevourEntity& stage) const;

  protected:
    void LoadTables();
    void ClearTables();

  private:
    using Stages = std::vector<const EquipDevourEntity*>;

    std::map<int, const EquipEntity*> equips_;
    std::map<std::tuple<int, int, int>, const EquipStrengthEntity*> strengths_;
    std::map<std::pair<int, int>, const EquipStarEntity*> stars_;
    std::map<int, Suits> suits_;
    std::map<std::pair<int, int>, int> weights_;
    std::map<int, Stages> devours_;
};

}  // namespace lordward
