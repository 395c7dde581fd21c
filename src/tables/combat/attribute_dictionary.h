// The attribute bonuses that a table row lists, looked up by their kind.
#pragma once

#include <google/protobuf/repeated_ptr_field.h>

class BaseEntity_AddBattleProp;
enum BaseEntity_AttributeType : int;
class HeroEntity;
class HeroGradeEntity;
class HeroStarEntity;
class MainHeroLevelEntity;

namespace lordward {

// The dictionary only looks into the row's own list: it costs nothing to make, keeps the list's order and may
// be used as long as the row.
class AttributeDictionary {
  public:
    using List = google::protobuf::RepeatedPtrField<BaseEntity_AddBattleProp>;

    // Raises std::invalid_argument when the list names a kind twice.
    explicit AttributeDictionary(const List& list);

    // The bonus of a kind, or none.
    const BaseEntity_AddBattleProp* Find(BaseEntity_AttributeType kind) const;

    auto begin() const { return list_.begin(); }
    auto end() const { return list_.end(); }

  private:
    const List& list_;
};

AttributeDictionary BaseBattlePropDic(const HeroEntity& hero);
AttributeDictionary AddBattlePropDic(const HeroEntity& hero);
AttributeDictionary AddBattlePropDic(const HeroGradeEntity& grade);
AttributeDictionary AddBattlePropDic(const HeroStarEntity& star);
AttributeDictionary AddLevelBattlePropDic(const HeroStarEntity& star);
AttributeDictionary BattlePropDic(const MainHeroLevelEntity& level);

}  // namespace lordward
