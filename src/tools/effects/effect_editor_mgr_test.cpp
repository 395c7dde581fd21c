/*
 * Checks that effects changed out of order or twice land in the skill's row by place.
 */
#include "tools/effects/effect_editor_mgr.h"

#include <gmock/gmock.h>

#include "heroes/skill_manager.h"

namespace lordward {
namespace {

using testing::ElementsAre;

TEST(EffectEditor, EffectsKeepTheirPlaces) {
    constexpr int known = 15;  // an effect that the skill has already
    SkillManager::Instance().Init();
    EffectEditorMgr& editor = EffectEditorMgr::Instance();
    ASSERT_TRUE(editor.SetCurSkill(70003, 30004, 1));
    // Place 2 comes first and leaves a gap that place 1 fills; the second call for place 1 must
    // not add 3411 again.
    for (std::size_t place : {2, 1, 1}) editor.ChangeEffect(EffectGroup::Skill, place, {.name = "blast"});
    EXPECT_THAT(editor.Row().SkillEffect(), ElementsAre(known, 3411, 3421));
    editor.CutEffects(EffectGroup::Skill, 2);
    EXPECT_THAT(editor.Row().SkillEffect(), ElementsAre(known, 3411));
}

}  // namespace
}  // namespace lordward
