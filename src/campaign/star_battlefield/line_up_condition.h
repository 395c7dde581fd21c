// The condition that a line-up of the star battlefield has to meet. It either limits how many heroes have a
// certain trait, or how many different camps they are of.
#pragma once

#include <string>

class HeroEntity;
class StarChapterConditionEntity;

namespace lordward {

struct StarBattlefieldType {
    enum : int {
        AtMostSpecialTypeNum = 1,  // heroes of a camp
        AtLeastSpecialTypeNum = 2,
        CanNotSpecialType = 3,  // no heroes of a camp
        AtMostTypeNum = 4,      // different camps
        AtLeastTypeNum = 5,
        AtMostAttackTypeNum = 6,
        AtLeastAttackTypeNum = 7,
        AtMostQualityNum = 8,  // heroes below a quality
        AtLeastQualityNum = 9,
    };
};

class LineUpCondition {
  public:
    explicit LineUpCondition(const StarChapterConditionEntity& row);

    // Whether a hero may take the place of another one, or an empty place.
    bool MayPlace(const HeroEntity& hero, const HeroEntity* replaced) const;
    // Whether the heroes on the field meet the condition.
    bool IsMet() const;

    bool IsBanned(const HeroEntity& hero) const;
    std::string Text() const;
    // Why a hero may not be placed, and why the battle can't start.
    std::string TipForPlacing() const;
    std::string TipForStart() const;
    // The hero's trait that the condition is about.
    std::string TraitOf(const HeroEntity& hero) const;

  private:
    bool CountsCamps() const;
    bool IsMost() const;
    bool HasTrait(const HeroEntity& hero) const;
    std::string TraitName() const;
    int Count() const;

    const StarChapterConditionEntity& row_;
    const int type_;
    int limit_ = 0, trait_ = 0;
};

}  // namespace lordward
