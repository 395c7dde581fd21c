/*
 * Checks the triangulator by the area it covers, the object helpers by the state they leave, and
 * the render queue modifiers by the queues they give to an effect's models. The modifier test also
 * draws the interface to a null canvas while time runs.
 */
#include "engine/graphics/canvas.h"
#include "engine/stage/model.h"
#include "engine/ui/interface.h"
#include "ui/interface_test.h"
#include "ui/toolkit/triangulator.h"
#include "ui/toolkit/wix_utility.h"
#include "unused/widget_render_queue_modifier.h"

namespace lordward {
namespace {

using ToolkitTest = InterfaceTest;

// Adds up the areas of the triangles without their signs, so that both gaps and overlaps change
// the sum.
float Covered(const std::vector<Vector2>& corners) {
    std::vector<int> indices = Triangulator(corners).Triangulate();
    float area = 0;
    for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
        auto corner = [&](std::size_t at) { return At(corners, indices[i + at]); };
        Vector2 a = corner(1) - corner(0), b = corner(2) - corner(0);
        area += std::abs(a.x * b.y - a.y * b.x) / 2;
    }
    return area;
}

TEST_F(ToolkitTest, PolygonsAreCoveredWhicheverWayTheyTurn) {
    // The corner (2, 1) is a dent: the triangle of the other three has an area of 8, and the dent
    // takes away 2, which leaves 6.
    std::vector<Vector2> arrow{{0, 0}, {4, 0}, {4, 4}, {2, 1}};
    EXPECT_FLOAT_EQ(Covered(arrow), 6);
    std::reverse(arrow.begin(), arrow.end());
    EXPECT_FLOAT_EQ(Covered(arrow), 6);
    EXPECT_EQ(Covered({{0, 0}, {1, 1}, {2, 2}}), 0);
    // The sides cross, so no area is promised. Five corners give at most three triangles, or 9
    // indices; the point is that the search stops.
    EXPECT_LT(Triangulator({{0, 0}, {2, 2}, {2, 0}, {0, 2}, {1, 3}}).Triangulate().size(), 10)
        << "it comes to an end";
}

TEST_F(ToolkitTest, AnObjectComesStraightToItsNewParent) {
    SceneObject* parent = SceneObject::Create("parent");
    SceneObject* object = SceneObject::Create("object");
    object->SetLocalPosition({5, 6, 0});
    object->SetLocalScale({2, 2, 2});
    object->SetLocalEuler({0, 0, 30});
    WixUtility::SetParent(object, parent);
    EXPECT_EQ(object->LocalPosition(), Vector3(5, 6, 0));
    EXPECT_EQ(object->LocalScale(), Vector3(2));
    EXPECT_EQ(object->LocalEuler(), Vector3(0));
    for (int i = 0; i < 4; ++i) SceneObject::Create("child", parent);
    // The parent has five children here, the object and four more. A negative count leaves them
    // all, and 2 keeps the first two, the object among them.
    WixUtility::ClearChildren(parent, -1);
    WixUtility::ClearChildren(parent, 2);
    EXPECT_EQ(parent->Children().size(), 2);
    EXPECT_EQ(parent->Children()[0], object);
}

TEST_F(ToolkitTest, EffectsKeepTheirPlaceBesideAWidget) {
    auto canvas = CreateNullCanvas();
    Loop::SetDrawing([&] { Interface::Draw(*canvas); });
    Panel* panel = Open("panel")->GetPanel();
    auto* frame = SceneObject::Create("frame", panel->Owner())->Add<Sprite>();
    SceneObject* effect = SceneObject::Create("effect", panel->Owner());
    std::vector<Model*> parts;
    for (int queue : {3000, 3002, 3005}) {
        parts.push_back(SceneObject::Create("part", effect)->Add<Model>());
        parts.back()->queue = queue;
    }
    EXPECT_FALSE(WidgetRenderQueueModifierChange::AddIfNull(effect, nullptr, 1));
    WidgetRenderQueueModifierChange::AddIfNull(effect, frame, 1);
    Run(0.1f);
    // The parts keep their distances: the first comes right after the frame, and the third 3005 -
    // 3000 = 5 further on.
    int place = frame->Queue() + 1;
    EXPECT_EQ(parts[0]->queue, place);
    EXPECT_EQ(parts[2]->queue, place + 5);
    effect->Get<WidgetRenderQueueModifierChange>()->SetEnabled(false);
    WidgetRenderQueueModifier::AddIfNull(effect, frame, 2);
    // A sprite put in front of the others raises the frame's own queue, and the effect has to
    // follow it.
    SceneObject::Create("before", panel->Owner())->Add<Sprite>()->Owner()->SetSiblingIndex(0);
    Run(0.1f);
    EXPECT_EQ(parts[2]->queue, frame->Queue() + 2);
    EXPECT_GT(frame->Queue(), place);
    // The drawing callback refers to the local canvas, so it must be taken off before the test
    // returns.
    Loop::SetDrawing(nullptr);
}

}  // namespace
}  // namespace lordward
