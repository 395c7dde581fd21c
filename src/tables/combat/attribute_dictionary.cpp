/*
 * Gives read access by kind to the bonus lists of hero tables. Each free function picks one list
 * of a row and wraps it, and the constructor checks that list before anyone can search it. Nothing
 * is copied, so a row passed as a temporary would leave the dictionary with a dangling reference.
 */
#include "tables/combat/attribute_dictionary.h"

#include <algorithm>
#include <stdexcept>
#include <string>

#include "hero_entity.pb.h"
#include "hero_grade_entity.pb.h"
#include "hero_star_entity.pb.h"
#include "main_hero_level_entity.pb.h"

namespace lordward {

AttributeDictionary::AttributeDictionary(const List& list) : list_(list) {
    for (const auto& prop : list) {
        // Find() returns the first entry of a kind, so a later one of the same kind has another
        // address. With Attack, MaxHp, Attack the third entry finds the first and is refused.
        if (Find(prop.Attr()) != &prop) {
            throw std::invalid_argument("attribute " + std::to_string(prop.Attr()) + " is listed twice");
        }
    }
}

// Searches from the front; the pointer leads into the row itself.
const BaseEntity_AddBattleProp* AttributeDictionary::Find(BaseEntity_AttributeType kind) const {
    auto found = std::find_if(begin(), end(), [kind](const auto& prop) { return prop.Attr() == kind; });
    return found == end() ? nullptr : &*found;
}

AttributeDictionary BaseBattlePropDic(const HeroEntity& hero) {
    return AttributeDictionary(hero.BaseBattleProp());
}

AttributeDictionary AddBattlePropDic(const HeroEntity& hero) {
    return AttributeDictionary(hero.AddBattleProp());
}

AttributeDictionary AddBattlePropDic(const HeroGradeEntity& grade) {
    return AttributeDictionary(grade.AddBattleProp());
}

AttributeDictionary AddBattlePropDic(const HeroStarEntity& star) {
    return AttributeDictionary(star.AddBattleProp());
}

AttributeDictionary AddLevelBattlePropDic(const HeroStarEntity& star) {
    return AttributeDictionary(star.AddLevelBattleProp());
}

AttributeDictionary BattlePropDic(const MainHeroLevelEntity& level) {
    return AttributeDictionary(level.BattleProp());
}

}  // namespace lordward
