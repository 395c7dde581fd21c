// The ground of tests of what is touched: panels, boxes in them, and the pointer.
#pragma once

#include <gtest/gtest.h>

#include "engine/core/loop.h"
#include "engine/core/time.h"
#include "engine/ui/widgets.h"

namespace lordward {

// Each test starts with one panel and no input, and drives touch and time by hand through the
// helpers below. Boxes are plain widgets of 100 by 100 around their position, so one at the origin
// covers -50 to 50 both ways.
struct TouchTest : ::testing::Test {
    SceneObject* root = MakePanel("root", nullptr);

    ~TouchTest() override {
        Touch::Reset();
        Loop::Reset();
    }

    static SceneObject* MakePanel(const char* name, SceneObject* parent) {
        SceneObject* object = SceneObject::Create(name, parent);
        object->Add<Panel>();
        return object;
    }
    static SceneObject* MakeBox(const char* name, SceneObject* parent, Vector2 at = {0, 0}) {
        SceneObject* object = SceneObject::Create(name, parent);
        object->Add<Widget>();
        object->SetLocalPosition({at, 0});
        FitCollider(object);
        return object;
    }

    static void Point(Vector2 at, bool down) {
        InputState input;
        // The last state outlives the call and the test, so that a press or a release is told only
        // in the frame where it happens. A sequence must therefore end with the button up, or the
        // next press would look like one still held.
        static bool wasDown = false;
        input.pointer = {at, at, down && !wasDown, down, !down && wasDown};
        wasDown = down;
        Touch::Handle(input);
    }
    static void Tap(Vector2 at) {
        Point(at, true);
        Point(at, false);
    }
    static void Later(int tenths) {
        for (; tenths > 0; --tenths) {
            Loop::Step(0.1f);
            // The empty input lets touch act on the time that has just passed.
            Touch::Handle({});
        }
    }
    static void Drag(Vector2 from, Vector2 to) {
        for (int i = 0; i <= 10; ++i) {
            Point(glm::mix(from, to, static_cast<float>(i) / 10), true);
            Loop::Step(0.01f);
        }
        Point(to, false);
    }
    static void Type(const std::string& text, std::vector<int> keys = {}) {
        InputState input;
        input.text = text;
        input.keysDown = std::move(keys);
        Touch::Handle(input);
        Loop::Step(0.01f);
    }
    static std::string Hit(Vector2 at = {0, 0}) {
        SceneObject* object = Touch::At(at);
        return object ? object->Name() : "nothing";
    }
};

}  // namespace lordward
