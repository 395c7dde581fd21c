// The base of tests that open panels: the packaged resources, an interface root, and a player's taps.
#pragma once

#include <gtest/gtest.h>

#include "engine/core/checked.h"
#include "engine/core/loop.h"
#include "engine/core/scenes.h"
#include "engine/core/time.h"
#include "engine/templates/templates.h"
#include "engine/ui/widgets.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/singleton_manager.h"
#include "ui/hooks.h"
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

// The base constructor runs before the members of a derived fixture are initialised, so a member
// such as one made with Open already finds "_Main" in place.
struct InterfaceTest : ::testing::Test {
    InterfaceTest() { Templates::Create("_Main"); }
    // Touch, the loop, the templates, the dispatcher and the managers are shared by the whole
    // process; what one test leaves in them would reach the next.
    ~InterfaceTest() override {
        Touch::Reset();
        Loop::Reset();
        Templates::Reload();
        QZMsgDispatcher::Clear();
        DisposeManagers();
    }

    static UIManager& Panels() { return UIManager::GetInstance(); }

    static void Run(float seconds) {
        InputState input = Touch::Input();
        // Steps are whole, so the time is rounded up: 0.05 seconds take three steps, and 0 takes
        // none. Input is handled before each step.
        for (float left = seconds; left > 0; left -= 0.02f) {
            input.NextFrame();
            Touch::Handle(input);
            Loop::Step(0.02f);
        }
    }

    // Press and release come at the same place with no loop step between them; work that the loop
    // does afterwards needs a call of Run.
    static void Tap(Vector2 at) {
        InputState input;
        input.pointer = {at, at, true, true, false};
        Touch::Handle(input);
        input.pointer = {at, at, false, false, true};
        Touch::Handle(input);
    }
    static void Tap(const SceneObject* object) { Tap(Vector2(object->Position())); }

    // A panel without a template, with a button in its middle.
    static UIComponent* Open(const char* name, void (*setFlags)(UIComponent&) = nullptr) {
        SceneObject* object = SceneObject::Create(name);
        object->SetLayer(Layers::Number("UI"));
        // Stays inactive until the flags and the button are there, so activation finds the panel
        // complete.
        object->SetActive(false);
        object->Add<Panel>();
        auto* panel = object->Add<UIComponent>();
        if (setFlags) setFlags(*panel);
        SceneObject* button = SceneObject::Create("button", object);
        button->Add<Widget>();
        FitCollider(button);
        object->SetActive(true);
        return panel;
    }

    // Whether a tap in the middle of the screen reaches a panel.
    static bool TakesTaps(UIComponent* panel) {
        SceneObject* hit = Touch::At({0, 0});
        // The tap lands on the button, a child of the panel, hence the question about descent.
        return hit && hit->IsBelow(panel->Owner());
    }
    static bool IsVisible(const UIComponent* panel) {
        // An active panel that was moved to another layer counts as hidden.
        return panel->Owner()->IsActive() && panel->Owner()->Layer() == Layers::Number("UI");
    }
};

}  // namespace lordward
