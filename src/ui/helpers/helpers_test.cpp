/*
 * Tests two interface helpers in a running loop: one ties a model's drawing order to its panel,
 * the other settles a paged view after a pull. Each test builds its scene by hand, lets time pass
 * with Run, and then reads the result.
 */
#include "engine/graphics/canvas.h"
#include "engine/stage/model.h"
#include "engine/ui/interface.h"
#include "ui/helpers/ui_centeron_child_ex.h"
#include "ui/interface_test.h"
#include "unused/render_queue_modifier.h"

namespace lordward {
namespace {

using HelpersTest = InterfaceTest;

TEST_F(HelpersTest, AModelFollowsThePlaceOfItsPanel) {
    auto canvas = CreateNullCanvas();
    Loop::SetDrawing([&] { Interface::Draw(*canvas); });
    Panel* panel = Open("panel")->GetPanel();
    SceneObject::Create("ground", panel->Owner())->Add<Sprite>()->SetSprite("panel");
    SceneObject* hero = SceneObject::Create("hero", panel->Owner());
    auto* model = SceneObject::Create("model", hero)->Add<Model>();
    auto* modifier = RenderQueueModifier::AddIfNullByPanel(hero, panel);
    modifier->offsetPanelDepth = 2;
    // The hero already has a modifier, so a second one is refused.
    EXPECT_FALSE(RenderQueueModifier::AddIfNull(hero, 5));
    Run(0.1f);
    EXPECT_GT(panel->FirstQueue(), 0);
    EXPECT_EQ(model->queue, panel->FirstQueue() + 2);
    // The callback holds a reference to the local canvas and must be gone before the canvas is.
    Loop::SetDrawing(nullptr);
}

TEST_F(HelpersTest, AShortPullGoesBackToThePageThatWasShown) {
    SceneObject* object = SceneObject::Create("view", Open("panel")->Owner());
    auto* window = object->Add<Panel>();
    window->SetClips(true);
    window->SetClipRegion({0, 0}, {400, 300});
    auto* view = object->Add<ScrollView>();
    view->movement = Movement::Horizontal;
    view->momentum = 0;
    SceneObject* pages = SceneObject::Create("pages", object);
    for (int i = 0; i < 3; ++i) {
        SceneObject* page = SceneObject::Create("page", pages);
        page->Add<Widget>()->SetSize({400, 300});
        // Pages lie at 0, 400 and 800, one width of the clip region apart.
        page->SetLocalPosition({400.0f * static_cast<float>(i), 0, 0});
    }
    auto* browser = pages->Add<UICenteronChildEx>();
    browser->nextPageThreshold = 100;
    Run(1);
    auto pull = [&](float way) {
        view->StartDrag();
        view->Drag({way, 0});
        view->FinishDrag();
        // Gives the view time to settle before the page is read.
        Run(2);
        return browser->Centered()->SiblingIndex();
    };
    EXPECT_EQ(browser->Centered()->SiblingIndex(), 0);
    EXPECT_EQ(pull(-260), 1);
    // 60 is below the threshold of 100, so page 1 stays.
    EXPECT_EQ(pull(-60), 1);
    // Shows that the view really moved back to page 1, instead of resting at -460.
    EXPECT_NEAR(object->LocalPosition().x, -400, 1);
    EXPECT_EQ(pull(-260), 2);
}

}  // namespace
}  // namespace lordward
