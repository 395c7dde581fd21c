/*
 * Checks that the picture follows its text when the text gets longer.
 */
#include "engine/ui/before_text.h"

#include <gtest/gtest.h>

#include "engine/core/loop.h"
#include "engine/core/scene_object.h"
#include "engine/ui/widgets.h"

namespace lordward {
namespace {

TEST(BeforeText, APictureStandsBeforeItsTextHoweverLongThatGets) {
    SceneObject* button = SceneObject::Create("button");
    auto* text = SceneObject::Create("text", button)->Add<Label>();
    auto* picture = SceneObject::Create("picture", button)->Add<Sprite>();
    text->SetSize({200, 30});
    picture->SetSize({30, 30});
    picture->Owner()->Add<BeforeText>();
    for (const char* shown : {"Go", "Go on, my lord"}) {
        text->SetText(shown);
        Loop::Step(0.02f);
        // The picture's right edge: its centre and half of its width of 30.
        const float end = picture->Owner()->LocalPosition().x + 15;
        // The text is centred on 0, so it begins at minus half its width; the default gap of 10
        // comes before that.
        EXPECT_NEAR(end, -text->TextSize().x / 2 - 10, 0.01f) << shown;
    }
    Loop::Reset();
}

}  // namespace
}  // namespace lordward
