/*
 * Builds star rows from protobuf's text format and looks up bonuses through the dictionaries made
 * from them. Each row is kept in a local variable, because the dictionary refers to its list.
 */
#include "tables/combat/attribute_dictionary.h"

#include <gmock/gmock.h>
#include <google/protobuf/text_format.h>

#include "hero_star_entity.pb.h"

namespace lordward {
namespace {

HeroStarEntity Star(const char* text) {
    HeroStarEntity star;
    // A typing error in the text fails the test but doesn't stop it; the row is returned as far as
    // it was read.
    EXPECT_TRUE(google::protobuf::TextFormat::ParseFromString(text, &star));
    return star;
}

TEST(AttributeDictionary, FindsBonusesByKindAndKeepsTheirOrder) {
    const HeroStarEntity star = Star(R"(addLevelBattleProp { attr: Attack value: 3 }
                                        addLevelBattleProp { attr: MaxHp value: 40 })");
    const AttributeDictionary growth = AddLevelBattlePropDic(star);

    ASSERT_NE(growth.Find(BaseEntity::MaxHp), nullptr);
    EXPECT_EQ(growth.Find(BaseEntity::MaxHp)->Value(), 40);
    EXPECT_EQ(growth.Find(BaseEntity::Defence), nullptr);
    std::vector<int> kinds;
    for (const auto& prop : growth) kinds.push_back(prop.Attr());
    EXPECT_THAT(kinds, testing::ElementsAre(BaseEntity::Attack, BaseEntity::MaxHp));
    // The row fills only its level list, so the other list must be empty: the two are never mixed.
    EXPECT_EQ(AddBattlePropDic(star).Find(BaseEntity::MaxHp), nullptr);
}

TEST(AttributeDictionary, RefusesAKindListedTwiceButNotTheOtherListOfItsRow) {
    const HeroStarEntity star = Star(R"(addBattleProp { attr: Attack value: 1 }
                                        addLevelBattleProp { attr: Attack value: 3 }
                                        addLevelBattleProp { attr: Attack value: 4 })");

    // Attack is twice in the level list, which is refused, and once in the other, which stays
    // usable.
    EXPECT_THROW(AddLevelBattlePropDic(star), std::invalid_argument);
    EXPECT_NE(AddBattlePropDic(star).Find(BaseEntity::Attack), nullptr);
}

}  // namespace
}  // namespace lordward
