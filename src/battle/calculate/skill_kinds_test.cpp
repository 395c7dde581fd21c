/*
 * Walks through the skill types from 0 to MONSTER_SKILL and expects a table row exactly where an
 * action can be created.
 */
#include "battle/calculate/skill_kinds.h"

#include <gtest/gtest.h>

#include "battle/skill_damage_type.h"
#include "battle/skills/action_base.h"

namespace lordward {
namespace {

TEST(SkillKinds, EveryActionHasARow) {
    for (int type = 0; type <= SkillDamageType::MONSTER_SKILL; ++type) {
        EXPECT_EQ(FindSkillKind(type) != nullptr, ActionTypes::Create(type) != nullptr) << type;
    }
}

}  // namespace
}  // namespace lordward
