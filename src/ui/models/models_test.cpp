/*
 * Checks the model, effect and animation lookups against the packaged tables, including what they
 * give for unknown numbers.
 */
#include "effect_entity.pb.h"
#include "model_entity.pb.h"
#include "ui/interface_test.h"
#include "ui/models/model_animator_manager.h"
#include "ui/models/view_manager.h"

namespace lordward {
namespace {

struct ModelsTest : InterfaceTest {};

TEST_F(ModelsTest, ModelsAndEffectsAreFoundByTheirNumbers) {
    ViewManager& views = ViewManager::Instance();
    views.Init();
    const ModelEntity* row = views.GetModelConfigById(100);
    ASSERT_TRUE(row);
    SceneObject* stand = SceneObject::Create("stand", Open("panel")->Owner());
    SceneObject* lord = views.CreateUIModel(100, stand, 60, "UI", "UIHero");
    EXPECT_EQ(lord->Parent(), stand);
    EXPECT_EQ(lord->LocalScale(), Vector3(60));
    // The layer has to reach the children too, not just the root of the model.
    EXPECT_EQ(lord->Children()[0]->Layer(), Layers::Number("UI"));
    EXPECT_TRUE(row->PrefabUiHero().ends_with(lord->Name()));
    EXPECT_EQ(views.CreateUIModel(-1, stand, 60, "UI", "Hero"), nullptr);
    EXPECT_EQ(views.GetPathById(-1), "");
    EffectEntity edited;
    edited.set_id(77);
    edited.set_path("Effect/Skill/test");
    // The number 77 must lead to the edited row from now on, without another Init.
    views.SetEffectEntity(edited);
    EXPECT_EQ(views.GetPathById(77), "Effect/Skill/test");
}

TEST_F(ModelsTest, VariantsOfAModelShareTheLengthOfItsStates) {
    ModelAnimatorManager& animators = ModelAnimatorManager::Instance();
    // Has to run before Init, as it checks the fallback of an empty table.
    EXPECT_EQ(animators.GetAnimatorLength(100, "Attack"), 1) << "before the table is there";
    animators.Init();
    EXPECT_FLOAT_EQ(animators.GetAnimatorLength(100, "Attack"), 0.8f);
    // The digits of 21002 contain 100, so the length comes from that entry.
    EXPECT_FLOAT_EQ(animators.GetAnimatorLength(21002, "Attack"), 0.8f);
    EXPECT_EQ(animators.GetAnimatorLength(100, "Sing"), 1);
    EXPECT_TRUE(animators.HasAnimatorStateForName(100, "Attack"));
    // Presence needs the exact number, so the variant that just got a length has no state here.
    EXPECT_FALSE(animators.HasAnimatorStateForName(21002, "Attack"));
}

}  // namespace
}  // namespace lordward
